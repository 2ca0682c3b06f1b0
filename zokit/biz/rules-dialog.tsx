/*
 * Shows operators' HTML in a centred box that scrolls when the text is long, with a cross below
 * the box. It holds no state: the page owns `visible`. Missing or empty HTML gives way to a line
 * that says there is nothing yet.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { screenHeight, screenWidth, theme } from '../../core/layout';
import { Overlay } from '../overlay/overlay';
import { rulesCss } from '../page/rules-page';
import { HtmlView } from '../web/html-view';
import { DialogClose } from './dialog-close';

interface Props {
  visible: boolean;
  title?: string;
  /** Text of the shop's operators. */
  html?: string | null;
  /**
   * Called by the overlay and by the cross alike; the dialog goes only when the page then clears
   * `visible`.
   */
  onClose: () => void;
}

/** Rules of a promotion or programme, over the page that they are for. Pages of their own show them in an `HtmlView`. */
export const RulesDialog = ({ visible, title = '规则说明', html, onClose }: Props) => (
  <Overlay visible={visible} place="center" label={title} onClose={onClose}>
    <View style={styles.box}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.text}>
        <HtmlView html={html || '<p style="text-align:center">暂无说明</p>'} css={rulesCss} />
      </ScrollView>
    </View>
    <DialogClose size={36} style={styles.close} onPress={onClose} />
  </Overlay>
);

/**
 * `flexGrow` 0 lets short rules make a short box; long ones stop at 56% of the screen's height,
 * 448 of 800, and scroll.
 */
const styles = StyleSheet.create({
  box: { alignSelf: 'center', width: screenWidth * 0.84, borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  title: { padding: theme.space.lg, fontSize: theme.font.title, fontWeight: '600', textAlign: 'center', color: theme.color.text },
  scroll: { flexGrow: 0, maxHeight: screenHeight * 0.56 },
  text: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg },
  close: { alignSelf: 'center', marginTop: theme.space.lg },
});
