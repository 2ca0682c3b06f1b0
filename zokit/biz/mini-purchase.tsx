import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Badge } from '../basic/badge';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { usePurchaseCount } from './purchase-count';

interface Props {
  /** Distance from the bottom of the page. */
  bottom?: number;
}

const openList = () => goTo('PurchaseOrderWithoutBottom');

/** Round button over a page that opens the purchase list and shows how many kinds are on it. */
export const MiniPurchase = memo(({ bottom = 60 }: Props) => {
  const count = usePurchaseCount();
  return (
    <Touch aria-label={`购物车，${count}种商品`} reach={2} onPress={openList} style={[styles.button, { bottom }]}>
      <Badge text={count}>
        <Icon name="cart-outline" size={22} />
      </Badge>
    </Touch>
  );
});
MiniPurchase.displayName = 'MiniPurchase';

const SIZE = 42;

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 20,
    zIndex: 1,
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.textDisabled,
    borderRadius: SIZE / 2,
    backgroundColor: theme.color.card,
  },
});
