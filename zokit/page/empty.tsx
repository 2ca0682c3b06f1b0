import { Text, View, type ImageStyle, type StyleProp, type TextStyle } from 'react-native';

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
  imgStyle?: StyleProp<ImageStyle>;
  tipStyle?: StyleProp<TextStyle>;
}

/** What a page shows in place of an empty list or result, in the middle of the room that is left. */
export const ZOEmpty = ({ emptyImg = 'file-tray-outline', desc, searchedFor, isToGoodsList, goUrl, ...styles }: ZOEmptyProps) => {
  const go = () => msg.emit('router: goToNext', { routeName: goUrl || 'GoodsList', showGoBack: true });
  return (
    <View style={{ flexGrow: 1 }}>
      <Notice
        icon={searchedFor ? 'search-outline' : emptyImg}
        iconStyle={styles.imgStyle}
        text={<Text style={styles.tipStyle}>{searchedFor ? '没有搜到相关内容' : desc}</Text>}
        actions={isToGoodsList && !searchedFor ? [{ label: '逛逛商品', onPress: go }] : []}
      />
    </View>
  );
};
