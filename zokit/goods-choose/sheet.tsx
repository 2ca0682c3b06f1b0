import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useRef, useState, useSyncExternalStore, type ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, TextInput, View, useWindowDimensions, type HostInstance } from 'react-native';

import type { Goods } from '../../api/goods/records';
import { isIOS, theme } from '../../core/layout';
import { useMsg } from '../../core/page';
import { Submit } from '../basic/button';
import { deliverEdits } from '../form/edits';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';
import { Overlay } from '../overlay/overlay';
import { useBottomSpace, useTopSpace } from '../page/safe-area';
import { Touch } from '../basic/touch';
import type { ChooserProps, Spec } from './records';

/** Whether no other page covers the one around the caller. */
function usePageOnTop(): boolean {
  const page = useContext(NavigationContext);
  const subscribe = useCallback(
    (changed: () => void) => {
      const stops = [page?.addListener('focus', changed), page?.addListener('blur', changed)];
      return () => stops.forEach((stop) => stop?.());
    },
    [page],
  );
  return useSyncExternalStore(subscribe, () => page?.isFocused() ?? true);
}

interface SheetProps<S> extends ChooserProps {
  state: S | undefined;
  /** Closes what lies over the sheet, while there is anything: that goes first. */
  closeInner?: () => void;
  /** Draws the `SheetPanel`, only while the sheet is open. */
  children: (state: S, close: () => void) => ReactNode;
}

/** The sheet of a chooser. It belongs to its page: where that leads to another one, it stays behind with it. */
export const ChooseSheet = <S extends { goods: Goods }>(props: SheetProps<S>) => {
  const { state, visible = false, changeSpecVisible, closeInner, children } = props;
  const onTop = usePageOnTop();
  const close = () => {
    Keyboard.dismiss();
    changeSpecVisible?.(false);
  };
  // An iPhone would draw the login dialog beneath an open sheet.
  useMsg('loginModal:toggleVisible', () => {
    if (visible) close();
  });
  return (
    <Overlay visible={visible && onTop && !!state} label={state?.goods.goodsName} onClose={closeInner ?? close}>
      {state ? children(state, close) : null}
    </Overlay>
  );
};

/** Keeps a sheet between the keyboard and the top of the screen, with the focused field in sight. */
function useRoom() {
  const { height } = useWindowDimensions();
  const top = useTopSpace();
  const [keyboard, setKeyboard] = useState(0);
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  useEffect(() => {
    const reveal = () => {
      const field = TextInput.State.currentlyFocusedInput() as HostInstance | null;
      if (content.current) field?.measureLayout(content.current, (_, y) => scroll.current?.scrollTo({ y: y - 2 * theme.touch }));
    };
    const listeners = [
      Keyboard.addListener(isIOS ? 'keyboardWillShow' : 'keyboardDidShow', (event) => setKeyboard(event.endCoordinates.height)),
      Keyboard.addListener('keyboardDidShow', reveal),
      Keyboard.addListener(isIOS ? 'keyboardWillHide' : 'keyboardDidHide', () => setKeyboard(0)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return { maxHeight: Math.min(height * 0.8, height - keyboard - top), scroll, content };
}

interface PanelProps {
  picture?: string;
  name?: string;
  /** Beside the picture, under the name. */
  head: ReactNode;
  footer: ReactNode;
  /** Lies over everything but the footer. */
  over?: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/** Picture, name and price on top, the choice scrolling below them, the button always in reach. */
export const SheetPanel = ({ picture, name, head, footer, over, onClose, children }: PanelProps) => {
  const { maxHeight, scroll, content } = useRoom();
  const paddingBottom = useBottomSpace(theme.space.sm);
  return (
    <View style={[styles.panel, { maxHeight, paddingBottom }]}>
      <View style={styles.shrink}>
        <View style={styles.head}>
          <ZOImage src={picture} style={styles.picture} resizeMode="cover" />
          <View style={styles.facts}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            {head}
          </View>
        </View>
        <Touch aria-label="关闭" onPress={onClose} style={styles.close}>
          <Icon name="close" size={20} color={theme.color.textThird} />
        </Touch>
        <ScrollView ref={scroll} style={styles.shrink} keyboardShouldPersistTaps="handled">
          <View ref={content} style={styles.body}>
            {children}
          </View>
        </ScrollView>
        {over}
      </View>
      <View style={styles.footer}>{footer}</View>
    </View>
  );
};

interface ChipsProps {
  spec: Spec;
  /** The values go sideways instead of into further rows. */
  sideways?: boolean;
  onChoose: (value: number | null) => void;
}

/** A spec with its values to press. The chosen one clears the spec. */
export const SpecChips = ({ spec, sideways, onChoose }: ChipsProps) => {
  const chips = spec.specDetails.map(({ specDetailId, detailName, disabled }) => {
    const chosen = specDetailId === spec.defaultVal;
    const choose = () => {
      // A count typed just now is meant for the SKU that was chosen until now.
      deliverEdits();
      Keyboard.dismiss();
      onChoose(chosen ? null : specDetailId);
    };
    return (
      <Touch
        key={specDetailId}
        role="radio"
        aria-checked={chosen}
        disabled={disabled && !chosen}
        reach={5}
        onPress={choose}
        style={[styles.chip, disabled && styles.offChip, chosen && styles.chosenChip]}
      >
        <Text style={[styles.chipText, disabled && styles.offText, chosen && styles.chosenText]}>{detailName}</Text>
      </Touch>
    );
  });
  return (
    <View role="radiogroup" aria-label={spec.specName} style={styles.spec}>
      <Text style={styles.title}>{spec.specName}</Text>
      {sideways ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.sideways} contentContainerStyle={styles.sidewaysChips}>
          {chips}
        </ScrollView>
      ) : (
        <View style={styles.chips}>{chips}</View>
      )}
    </View>
  );
};

interface QuantityProps {
  /** A testing supplier's goods are counted in groups. */
  inGroups: boolean;
  note?: string;
  /** The stepper. */
  children: ReactNode;
}

export const QuantityRow = ({ inGroups, note, children }: QuantityProps) => (
  <View style={styles.quantity}>
    <View style={styles.quantityTexts}>
      <Text style={styles.title}>{inGroups ? '组数' : '数量'}</Text>
      {note ? <Text style={styles.note}>{note}</Text> : null}
    </View>
    {children}
  </View>
);

interface Limits {
  /** As "最小购买量:5". */
  least?: string | null;
  most?: number | null;
  stock?: number | null;
  unit?: string;
}

/** "最小购买量:5，可购100  库存1000吨". */
export const limitsText = ({ least, most, stock, unit = '' }: Limits): string =>
  [[least, most == null ? null : `可购${most}`].filter(Boolean).join('，'), `库存${stock ?? 0}${unit}`].filter(Boolean).join('\u00a0\u00a0');

/** Stands in for the limits while no SKU is chosen, so that the sheet doesn't jump between two presses. */
export const NO_LIMITS = '\u00a0';

interface MainButtonProps {
  text: ReactNode;
  /** Looks disabled; the action judges for itself, as it knows what was typed a moment ago. */
  dim?: boolean;
  onClick: () => unknown;
}

/** The one strong button of a sheet. */
export const MainButton = ({ text, dim, onClick }: MainButtonProps) => (
  <Submit
    text={text}
    aotuFixed
    boxStyle={[styles.button, dim && { backgroundColor: theme.color.line }]}
    btnTextStyle={[styles.buttonText, dim && { color: theme.color.textThird }]}
    onClick={onClick}
  />
);

const PICTURE = 96;
const CHIP = 34;

const styles = StyleSheet.create({
  panel: { backgroundColor: theme.color.card, borderTopLeftRadius: theme.radius.lg, borderTopRightRadius: theme.radius.lg },
  head: { flexDirection: 'row', gap: theme.space.md, padding: theme.space.lg, paddingBottom: theme.space.md },
  picture: { width: PICTURE, height: PICTURE, borderRadius: theme.radius.md },
  facts: { flex: 1, minWidth: 0, gap: theme.space.xs, justifyContent: 'center' },
  name: { marginRight: theme.space.xl, fontSize: theme.font.md, color: theme.color.text },
  close: { position: 'absolute', top: 0, right: 0, width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  shrink: { flexGrow: 0, flexShrink: 1 },
  body: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg, gap: theme.space.lg },
  footer: { flexDirection: 'row', paddingHorizontal: theme.space.md, paddingTop: theme.space.sm },
  button: { height: theme.touch, borderRadius: theme.touch / 2 },
  buttonText: { fontSize: theme.font.lg, lineHeight: 18, fontWeight: '600' },
  spec: { gap: theme.space.md },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  sideways: { marginHorizontal: -theme.space.lg },
  sidewaysChips: { gap: 10, paddingHorizontal: theme.space.lg },
  chip: {
    minWidth: 56,
    minHeight: CHIP,
    maxWidth: '100%',
    paddingHorizontal: theme.space.md,
    paddingVertical: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: theme.color.fill,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.fill,
  },
  chosenChip: { borderColor: theme.color.main, borderStyle: 'solid', backgroundColor: theme.color.mainLight },
  offChip: { borderColor: theme.color.line, borderStyle: 'dashed', backgroundColor: theme.color.card },
  chipText: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  chosenText: { fontWeight: '600', color: theme.color.main },
  offText: { color: theme.color.textDisabled },
  quantity: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  quantityTexts: { flex: 1, gap: theme.space.xs },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
