/*
 * Draws a titled row of gradient tiles from the tiles table. Each entry brings its own open
 * function, so the component just hands it to Touch and needs no knowledge of the pages behind it.
 */
import { StyleSheet, Text, View } from 'react-native';

import { config } from '../../../core/config';
import { screenWidth, theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { Gradient } from '../../../zokit/basic/gradient';
import { Icon, type IconName } from '../../../zokit/basic/icon';
import { SectionTitle } from '../../../zokit/basic/section-title';
import { Touch } from '../../../zokit/basic/touch';

/**
 * The label is also the React key and has to be unique. The function in open runs on the press,
 * not when the table is made.
 */
interface Tile {
  label: string;
  icon: IconName;
  colors: readonly string[];
  open: () => void;
}

const tiles: readonly Tile[] = [
  {
    label: '移动商城',
    icon: 'storefront',
    colors: ['#5cb8ff', theme.color.info],
    open: () => dealNotLogin('Portal', { pageType: 'article', pageCode: '1673226149667', storeId: '' }),
  },
  {
    label: '商砼报单',
    icon: 'document-text',
    colors: theme.gradientHead,
    open: () => dealNotLogin('ShowImage', { titleName: '商砼报单', imgUrl: `${config.PICTURES}/poster-mixer-5.png` }),
  },
];

export const HomeSpecialServices = () => (
  <View style={{ gap: theme.space.md }}>
    <SectionTitle title="专项服务" />
    <View style={styles.row}>
      {tiles.map(({ label, icon, colors, open }) => (
        <Touch key={label} onPress={open}>
          <Gradient colors={colors} style={styles.tile}>
            <Text allowFontScaling={false} style={styles.label}>
              {label}
            </Text>
            <View style={styles.icon}>
              <Icon name={icon} size={WIDTH * 0.42} color={theme.color.onMain} />
            </View>
          </Gradient>
        </Touch>
      ))}
    </View>
  </View>
);

/**
 * The component above reads this only when it renders, after the module has run; code that read it
 * while the module loads, above this line, would throw. A screen of 390 gives (390 - 42) / 2 =
 * 174, for 14 of padding on either side and a gap of 14, and a tile 88 high.
 */
const WIDTH = (screenWidth - 42) / 2;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 14 },
  tile: {
    width: WIDTH,
    height: WIDTH / 2 + 1,
    justifyContent: 'center',
    paddingHorizontal: theme.space.lg,
    overflow: 'hidden',
    borderRadius: theme.radius.lg,
  },
  label: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.onMain },
  icon: { position: 'absolute', right: -8, bottom: -10, opacity: 0.35 },
});
