/*
 * Shows the release notes that come with an event and a button that opens the download address for
 * the platform. The payload is kept whole as state. Whether the dialog can be put off is decided
 * by `mayPostponeUpgrade`; if not, the button for it is left out, and neither the mask nor the
 * update button closes the dialog.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { AppUpgradeGetResponse } from '../../api/system/records';
import { mayPostponeUpgrade } from '../../api/system/rules';
import { isAndroid, screenWidth, theme } from '../../core/layout';
import type { MsgEvents } from '../../core/msg';
import { useMsg } from '../../core/page';
import { openLink } from '../../platform/open-link';
import { Gradient } from '../basic/gradient';
import { Icon } from '../basic/icon';
import { Overlay } from '../overlay/overlay';
import { Touch } from '../basic/touch';

/**
 * The render reads the info and the notes while hidden too, so both need a value before the first
 * event: `replaceAll` on a missing text would throw.
 */
const hidden: MsgEvents['upgrade-modal:visible'][0] = { modalVisible: false, upgradeInfo: {}, upgradeDesc: '' };

/** Offers a newer version of the client, or insists on it. Opened by event. */
export const UpdateModal = () => {
  const [offer, setOffer] = useState(hidden);
  useMsg('upgrade-modal:visible', setOffer);
  const { androidAddress, appAddress }: Partial<AppUpgradeGetResponse> = offer.upgradeInfo;
  // May be missing, as in the state before an event; pressing the update button then does nothing.
  const address = isAndroid ? androidAddress : appAddress;
  // Putting it off only changes the state of this copy, and nothing is stored: the next event with
  // `modalVisible` set shows the dialog again.
  return (
    <Overlay visible={offer.modalVisible} place="center" label="发现新版本" maskCloses={false}>
      <View style={styles.box}>
        <Gradient colors={['#5CB8FF', theme.color.info]} direction="down" style={styles.head}>
          <View style={[styles.cloud, { left: -WIDTH * 0.12, bottom: -WIDTH * 0.3 }]} />
          <View style={[styles.cloud, { right: -WIDTH * 0.1, bottom: -WIDTH * 0.34 }]} />
          <View style={{ transform: [{ rotate: '-45deg' }] }}>
            <Icon name="rocket" size={84} color={theme.color.onMain} />
          </View>
        </Gradient>
        <View style={styles.panel}>
          <ScrollView style={{ flex: 1, alignSelf: 'stretch' }}>
            {/* The notes come from outside: whatever else looks like markup in them is text. */}
            <Text style={styles.notes}>{offer.upgradeDesc.replaceAll('<br/>', '\n')}</Text>
          </ScrollView>
          <Touch reach={4} onPress={() => address && openLink(address)} style={styles.button}>
            <Text style={{ fontSize: theme.font.lg, color: theme.color.onMain }}>立即更新</Text>
          </Touch>
          {mayPostponeUpgrade(offer.upgradeInfo) ? (
            <Touch reach={8} onPress={() => setOffer({ ...offer, modalVisible: false })}>
              <Text style={{ fontSize: theme.font.md, lineHeight: 28, color: theme.color.textThird }}>暂不更新</Text>
            </Touch>
          ) : null}
        </View>
      </View>
    </Overlay>
  );
};

/**
 * Whole pixels, from which the other sizes follow: a screen 375 wide gives 292, a head about 162
 * high and a panel about 260. It has to stay above `styles`, which reads it as the module loads.
 */
const WIDTH = Math.floor(screenWidth * 0.78);

/**
 * The panel's height is fixed, so the notes get what the buttons leave and scroll within it. The
 * clouds hang below the head, whose `overflow` cuts them: of a height of 0.46 widths, the left one
 * shows 0.16 and the right one 0.12.
 */
const styles = StyleSheet.create({
  box: { alignSelf: 'center', width: WIDTH, overflow: 'hidden', borderRadius: 10 },
  head: { height: WIDTH / 1.8, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  cloud: {
    position: 'absolute',
    width: WIDTH * 0.72,
    height: WIDTH * 0.46,
    borderRadius: WIDTH,
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
  panel: {
    height: WIDTH / 1.121,
    alignItems: 'center',
    gap: theme.space.sm,
    padding: theme.space.lg,
    backgroundColor: theme.color.card,
  },
  notes: { fontSize: theme.font.md, lineHeight: 22, color: theme.color.text },
  button: {
    width: 240,
    maxWidth: '100%',
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: theme.color.info,
  },
});
