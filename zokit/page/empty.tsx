import { Text, View, type ImageStyle, type StyleProp, type TextStyle } from 'react-native';

import { screenHeight } from '../../core/layout';
import { msg } from '../../core/msg';
import type { PageName } from '../../core/pages';
import type { MarkSource } from '../basic/mark';
import { Notice } from './notice';

export interface ZOEmptyProps {
  emptyImg?: MarkSource;
  desc?: string;
  /** Words that were searched for: with any the result is empty, not the list. */
  searchedFor?: string | null;
  /** Adds a button that leads to the goods, or to `goUrl`. */
  isToGoodsList?: boolean;
  goUrl?: PageName;
  /** What the block leaves free of the screen's height; 200 unless given. */
  marginTop?: number;
  imgStyle?: StyleProp<ImageStyle>;
  tipStyle?: StyleProp<TextStyle>;
}

/** What a page shows in place of an empty list or result. */
export const ZOEmpty = ({ emptyImg = 'file-tray-outline', desc, searchedFor, isToGoodsList, goUrl, marginTop, ...styles }: ZOEmptyProps) => {
  const go = () => msg.emit('router: goToNext', { routeName: goUrl || 'GoodsList', showGoBack: true });
  return (
    <View style={{ height: screenHeight - (marginTop || 200) }}>
      <Notice
        icon={searchedFor ? 'search-outline' : emptyImg}
        iconStyle={styles.imgStyle}
        text={<Text style={styles.tipStyle}>{searchedFor ? '没有搜到相关内容' : desc}</Text>}
        actions={isToGoodsList && !searchedFor ? [{ label: '逛逛商品', onPress: go }] : []}
      />
    </View>
  );
};
