import { useState } from 'react';
import { Text, View } from 'react-native';

import { theme } from '../../../../core/layout';
import { GoodsNum } from '../../../../zokit/biz/goods-num';
import { MiniPurchase } from '../../../../zokit/biz/mini-purchase';
import { Sample } from '../../sample';

export const PurchaseList = () => {
  const [taken, setTaken] = useState<number>();
  return (
    <Sample title="GoodsNum: stock 5, none in stock; MiniPurchase" row>
      <GoodsNum goodsInfoId="sku1001-1" value={0} max={5} onAfterClick={setTaken} />
      <GoodsNum goodsInfoId="sku1002-1" value={0} max={0} disableNumberInput />
      <Text style={{ color: theme.color.textSecond }}>{taken === undefined ? '未修改' : `已记录 ${taken}`}</Text>
      <View style={{ height: 60, width: '100%' }}>
        <MiniPurchase bottom={8} />
      </View>
    </Sample>
  );
};
