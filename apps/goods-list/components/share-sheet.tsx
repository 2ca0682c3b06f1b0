/*
 * Draws the two steps of sharing a goods: a sheet with the commission to be earned, then the
 * poster in `ShareModal`. The store holds all the state. `showShare` asks for the sheet and
 * `shareModalVisible` for the poster, and while the second is set the sheet gives way. Both work
 * on `checkedSku`, which a row of the list has stored before.
 */
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { isDistributor } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { addZero } from '../../../core/util';
import { ShareModal, shareType } from '../../../zokit/biz/share-modal';
import { Check } from '../../../zokit/form/check';
import { Icon } from '../../../zokit/basic/icon';
import { Overlay } from '../../../zokit/overlay/overlay';
import { useBottomSpace } from '../../../zokit/page/safe-area';
import { Touch } from '../../../zokit/basic/touch';
import type { GoodsListStore } from '../store';

const read = relaxed<GoodsListStore>()({
  showShare: 'showShare',
  checkedSku: 'checkedSku',
  addSelfShop: 'addSelfShop',
  shareModalVisible: 'shareModalVisible',
  changeShowShare: noop,
  changeAddSelfShop: noop,
  toggleShareModal: noop,
});

/** Tells distributors what they earn by sharing a goods, and leads to its poster. */
export const GoodsListShareSheet = Relax(({ relaxProps }) => {
  // With `showShare` alone the sheet is up; with both flags the poster is, provided there is a
  // `checkedSku`. Closing the poster changes only `shareModalVisible`, so a `showShare` that is
  // still set brings the sheet back.
  const { showShare, checkedSku, addSelfShop, shareModalVisible, changeShowShare, changeAddSelfShop, toggleShareModal } = relaxProps;
  const bottom = useBottomSpace();
  // Runs on every render, also while the sheet is hidden and no SKU has been chosen yet, hence the
  // `?.`.
  const commission = addZero(checkedSku?.distributionCommission);
  // `isDistributor()` is asked at the moment of the press, so a login state that changed after the
  // last render counts; for anyone else the press does nothing. Ticking the box only updates
  // `addSelfShop`, which the poster is given later. The poster is mounted just while it is
  // visible, so each opening starts it afresh.
  return (
    <>
      {/* Comes back when the poster closes: an iPhone shows one of them at a time. */}
      <Overlay visible={showShare && !shareModalVisible} label="分享赚" onClose={changeShowShare}>
        <View style={[styles.panel, { paddingBottom: bottom }]}>
          <Text role="heading" style={styles.earn}>
            赚 {commission}
          </Text>
          <Text style={styles.note}>好友通过你分享的链接购买商此商品，你就能赚{commission}的利润~</Text>
          <Touch onPress={() => isDistributor() && toggleShareModal()} style={styles.target}>
            <View style={styles.disc}>
              <Icon name="image-outline" size={26} color={theme.color.main} />
            </View>
            <Text style={styles.label}>图文分享</Text>
          </Touch>
          <View style={styles.own}>
            <Check checked={addSelfShop} onCheck={changeAddSelfShop} label="分享此商品后添加至我的店铺" />
            <Text style={styles.label}>分享此商品后添加至我的店铺</Text>
          </View>
          <Touch onPress={changeShowShare} style={styles.cancel}>
            <Text style={styles.cancelText}>取消分享</Text>
          </Touch>
        </View>
      </Overlay>
      {checkedSku && shareModalVisible ? (
        <ShareModal shareType={shareType.mall} shareModalVisible goodsInfo={checkedSku} addSelfShop={addSelfShop} closeVisible={toggleShareModal} />
      ) : null}
    </>
  );
}, read);

/**
 * The panel rounds its upper corners only, as it stands on the lower edge of the screen and pads
 * its foot by `bottom`. The disc is a circle because its radius of 26 is half its side of 52.
 */
const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: theme.space.md,
    paddingTop: theme.space.xl,
    borderTopLeftRadius: theme.radius.lg,
    borderTopRightRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  earn: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.price },
  // Breaks the line behind its comma.
  note: { width: 212, fontSize: theme.font.sm, lineHeight: 18, textAlign: 'center', color: theme.color.textThird },
  target: { alignItems: 'center', gap: theme.space.sm, padding: theme.space.md },
  disc: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center', borderRadius: 26, backgroundColor: theme.color.mainLight },
  own: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  label: { fontSize: theme.font.sm, color: theme.color.textSecond },
  cancel: { alignSelf: 'stretch', height: 50, alignItems: 'center', justifyContent: 'center', borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  cancelText: { fontSize: theme.font.lg, color: theme.color.text },
});
