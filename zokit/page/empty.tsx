import { Text, View, type ImageStyle, type StyleProp, type TextStyle } from 'react-native';

import { screenHeight } from '../../core/layout';
import { msg } from '../../core/msg';
import type { PageName } from '../../core/pages';
import type { MarkSource } from '../basic/mark';
import { Notice } from './notice';

export interface ZOEmptyProps {
  emptyImg?: MarkSource;
  desc?: string;
  /** Adds a button that leads to the goods, or to `goUrl`. */
  isToGoodsList?: boolean;
  goUrl?: PageName;
  /** What the block leaves free of the screen's height; 200 unless given. */
  marginTop?: number;
  imgStyle?: StyleProp<ImageStyle>;
  tipStyle?: StyleProp<TextStyle>;
}

/** What a page shows in place of an empty list or result. */
export const ZOEmpty = ({ emptyImg = 'file-tray-outline', desc, isToGoodsList, goUrl, marginTop, ...styles }: ZOEmptyProps) => {
  const go = () => msg.emit('router: goToNext', { routeName: goUrl || 'GoodsList', showGoBack: true });
  return (
    <View style={{ height: screenHeight - (marginTop || 200) }}>
      <Notice
        icon={emptyImg}
        iconStyle={styles.imgStyle}
        text={<Text style={styles.tipStyle}>{desc}</Text>}
        actions={isToGoodsList ? [{ label: '逛逛商品', onPress: go }] : []}
      />
    </View>
  );
};
