/*
 * Lays out two cards side by side from the cards table, each with a picture, a title and two
 * buttons. A press goes through dealNotLogin with OrderList and the card's tabKey. Titles and
 * labels are also the React keys, so titles must differ between cards and labels within a card.
 */
import { StyleSheet, Text, View } from 'react-native';

import { config } from '../../../core/config';
import { screenWidth, theme } from '../../../core/layout';
import { dealNotLogin } from '../../../core/login-state';
import { Picture } from '../../../platform/picture';
import { resizeUrl } from '../../../zokit/media/image-url';
import { Touch } from '../../../zokit/basic/touch';

/**
 * What is left after 14 of page padding on either side and the gap of 14 is shared by two: (390 -
 * 42) / 2 = 174. A change to that padding or gap has to be made here too.
 */
const WIDTH = (screenWidth - 42) / 2;

/**
 * The first of the buttons gets the filled style, by its index, so their order matters to the
 * look.
 */
const cards = [
  { title: '商砼业务', buttons: ['去报单', '查报单'], tabKey: '1', picture: 'mixer-0', ground: '#fdf3ea' },
  { title: '建材业务', buttons: ['去要货', '查要货'], tabKey: '2', picture: 'brick-11', ground: '#eaf2fb' },
] as const;

/** The buyer's orders in the shop's two lines of business. */
export const HomeBusinessBlock = () => (
  <View style={styles.row}>
    {cards.map(({ title, buttons, tabKey, picture, ground }) => (
      <View key={title} style={[styles.card, { backgroundColor: ground }]}>
        <View style={styles.picture}>
          <Picture uri={resizeUrl({ src: `${config.PICTURES}/${picture}.png`, width: WIDTH, devicePixelRatio: 2 })} fit="cover" />
        </View>
        <Text allowFontScaling={false} style={styles.title}>
          {title}
        </Text>
        <View style={styles.buttons}>
          {buttons.map((label, index) => (
            <Touch
              key={label}
              reach={6}
              onPress={() => dealNotLogin('OrderList', { tabKey })}
              style={[styles.button, index === 0 && styles.main]}
            >
              <Text allowFontScaling={false} style={[styles.label, index === 0 && { color: theme.color.onMain }]}>
                {label}
              </Text>
            </Touch>
          ))}
        </View>
      </View>
    ))}
  </View>
);

/**
 * The picture lies outside the flow and is moved up by a tenth of its height, 17.4 for a card of
 * 174. The card's overflow cuts off what sticks out, and title and buttons are drawn over the
 * rest.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 14 },
  card: { width: WIDTH, height: WIDTH + 1, justifyContent: 'space-between', overflow: 'hidden', borderRadius: theme.radius.lg },
  picture: { position: 'absolute', top: -WIDTH * 0.1, width: WIDTH, height: WIDTH },
  title: { padding: theme.space.md, fontSize: theme.font.lg, fontWeight: '700', color: theme.color.text },
  buttons: { flexDirection: 'row', gap: theme.space.sm, padding: theme.space.sm, backgroundColor: theme.color.card },
  button: {
    flex: 1,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.mainLight,
  },
  main: { backgroundColor: theme.color.main },
  label: { fontSize: theme.font.sm, fontWeight: '600', color: theme.color.mainDark },
});
