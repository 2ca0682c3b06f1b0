import type { ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Goods } from '../../api/goods/records';
import { theme } from '../../core/layout';
import { useNewCustomer } from '../../core/page';
import { Touch } from '../basic/touch';
import { deliverEdits } from '../form/edits';
import { ZOImage } from '../media/image';
import { Overlay } from '../overlay/overlay';
import type { ChooserProps, Spec } from './records';

interface SheetProps<S> extends ChooserProps {
  state: S | undefined;
  /** Closes what lies over the sheet, while there is anything: that goes first. */
  closeInner?: () => void;
  /** Draws the `SheetPanel`, only while the sheet is open. */
  children: (state: S, close: () => void) => ReactNode;
}

/** The sheet of a chooser. */
export const ChooseSheet = <S extends { goods: Goods }>(props: SheetProps<S>) => {
  const { state, visible = false, changeSpecVisible, closeInner, children } = props;
  const close = () => {
    Keyboard.dismiss();
    changeSpecVisible?.(false);
  };
  // Whoever has logged in over the sheet may have other prices than it shows.
  useNewCustomer(() => visible && close());
  return (
    <Overlay visible={visible && !!state} label={state?.goods.goodsName} onClose={closeInner ?? close}>
      {state ? children(state, close) : null}
    </Overlay>
  );
};

interface HeadProps {
  picture?: string;
  name?: string;
  /** Price and labels, beside the picture. */
  children: ReactNode;
}

/** In place of what would buy a SKU that has been taken off the shelf. */
export const offShelf = { text: '已下架', disabled: true } as const;

/** Picture, name and price of the goods, in place of a sheet's title. */
export const GoodsHead = ({ picture, name, children }: HeadProps) => (
  <View style={styles.head}>
    <ZOImage src={picture} style={styles.picture} resizeMode="cover" />
    <View style={styles.facts}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {children}
    </View>
  </View>
);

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

const PICTURE = 96;
const CHIP = 34;

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: theme.space.md, padding: theme.space.lg, paddingBottom: theme.space.md },
  picture: { width: PICTURE, height: PICTURE, borderRadius: theme.radius.md },
  facts: { flex: 1, minWidth: 0, gap: theme.space.xs, justifyContent: 'center' },
  name: { marginRight: theme.space.xl, fontSize: theme.font.md, color: theme.color.text },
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
  chosenText: { fontWeight: '600', color: theme.color.mainDark },
  offText: { color: theme.color.textDisabled },
  quantity: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  quantityTexts: { flex: 1, gap: theme.space.xs },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
