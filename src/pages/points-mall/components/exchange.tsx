import { StyleSheet, Text } from 'react-native';

import { theme } from '../../../../core/layout';
import { PayPassword } from '../../../../zokit/biz/pay-password';
import { Points } from '../../../../zokit/biz/points';
import { PointsCoupon } from '../../../../zokit/coupons/points-coupon';
import { DialogCard } from '../../../../zokit/overlay/dialog';
import { Overlay } from '../../../../zokit/overlay/overlay';
import { useActions, usePage } from '../actions';

/** Shows the coupon with what it costs, before the password is asked for. */
export const PointsExchangeModal = () => {
  const { pointsCoupon, visible, pwdModalVisible } = usePage(({ main }) => main);
  const { setVisible, setPwdModalVisible, exchangeCoupon } = useActions();
  const close = () => setVisible(false);
  return (
    <>
      <Overlay visible={visible} place="center" label="兑换商品" onClose={close}>
        <DialogCard
          title="兑换商品"
          buttons={[
            { text: '取消', onPress: close },
            { text: '立即兑换', onPress: () => setPwdModalVisible(true) },
          ]}
        >
          {pointsCoupon?.couponInfoVO ? <PointsCoupon coupon={pointsCoupon.couponInfoVO} isOnWhite /> : null}
          <Text style={styles.price}>
            消耗 <Points points={pointsCoupon?.points} />
          </Text>
        </DialogCard>
      </Overlay>
      <PayPassword visible={pwdModalVisible} onClose={() => setPwdModalVisible(false)} onAccepted={exchangeCoupon} />
    </>
  );
};

const styles = StyleSheet.create({
  price: { textAlign: 'center', fontSize: theme.font.md, color: theme.color.text },
});
