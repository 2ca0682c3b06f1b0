import { StyleSheet, Text, View, type ImageStyle, type StyleProp, type TextStyle } from 'react-native';

import { screenHeight, theme } from '../../core/layout';
import { msg } from '../../core/msg';
import type { PageName } from '../../core/pages';
import { Mark, type MarkSource } from '../basic/mark';
import { Touch } from '../basic/touch';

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
export const ZOEmpty = (props: ZOEmptyProps) => {
  const { emptyImg = 'file-tray-outline', desc, isToGoodsList, goUrl, marginTop } = props;
  const drawn = typeof emptyImg === 'string';
  return (
    <View style={[styles.block, { height: screenHeight - (marginTop || 200) }]}>
      <View style={drawn && styles.disc}>
        <Mark
          source={emptyImg}
          size={drawn ? 56 : 150}
          color={theme.color.textDisabled}
          style={props.imgStyle}
        />
      </View>
      <Text allowFontScaling={false} style={[styles.text, props.tipStyle]}>
        {desc}
      </Text>
      {isToGoodsList ? (
        <Touch
          reach={6}
          onPress={() => msg.emit('router: goToNext', { routeName: goUrl || 'GoodsList', showGoBack: true })}
          style={styles.button}
        >
          <Text allowFontScaling={false} style={{ fontSize: theme.font.md, color: theme.color.text }}>
            逛逛商品
          </Text>
        </Touch>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { alignItems: 'center', justifyContent: 'center', gap: theme.space.lg, paddingHorizontal: theme.space.xl },
  disc: {
    width: 120,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 60,
    backgroundColor: theme.color.fill,
  },
  text: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: theme.color.textThird },
  button: {
    height: 34,
    justifyContent: 'center',
    paddingHorizontal: theme.space.xl,
    borderRadius: theme.radius.round,
    borderWidth: 1,
    borderColor: theme.color.textDisabled,
    backgroundColor: theme.color.card,
  },
});
