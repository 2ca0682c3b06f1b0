/*
 * Draws the drawer in which a buyer narrows the goods list by service, brand, area and property.
 * Presses edit `choice`, a local draft that starts as the store's `filters`; the store receives it
 * whole from `confirm`. A new `relaxProps` object throws the draft away and starts again from the
 * store. The small helpers return new arrays rather than changing the old ones, because the draft
 * at first shares its arrays with the store.
 */
import { produce } from 'immer';
import { Children, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { GoodsPropVO } from '../../../api/goods/lists';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { ifIphoneX } from '../../../core/util';
import { AreaPicker } from '../../../zokit/form/area/area-picker';
import { Icon } from '../../../zokit/basic/icon';
import { useBottomSpace, useTopSpace } from '../../../zokit/page/safe-area';
import { Touch } from '../../../zokit/basic/touch';
import { noFilters, type GoodsFilters } from '../actor';
import { areaOf } from '../areas';
import type { GoodsListStore } from '../store';
import { Drawer } from '../../../zokit/overlay/drawer';

/**
 * A chip holds no state of its own: the caller passes `isChosen` and changes it in `onPress`.
 */
interface ChipProps {
  text: string;
  isChosen: boolean;
  /** Colour of a chosen one. */
  color?: string;
  onPress: () => void;
}

/**
 * The border of an unchosen chip has the colour of its background. It is there all the time, so
 * choosing a chip recolours it without changing its size.
 */
const Chip = ({ text, isChosen, color = theme.color.main, onPress }: ChipProps) => (
  <Touch role="checkbox" aria-checked={isChosen} reach={4} onPress={onPress} style={[styles.chip, isChosen && { borderColor: color }]}>
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.chipText, isChosen && { fontWeight: '700', color }]}>
      {text}
    </Text>
  </Touch>
);

/** Chips that a long section shows until it is opened. */
const FEW = 9;

/**
 * The caller owns `isExpanded`. Without `onExpand` a section shows all its chips and no arrow,
 * however long it is.
 */
interface SectionProps {
  title: string;
  isExpanded?: boolean;
  /** Makes a long section start short. */
  onExpand?: (isExpanded: boolean) => void;
  children: ReactNode;
}

/**
 * `Children.toArray` drops null and false children, so chips left out by a condition do not count
 * towards `FEW`. With `onExpand`, 12 chips start as 9 and an arrow, and expanding shows all 12; 9
 * chips get no arrow, and the slice keeps them all.
 */
const Section = ({ title, isExpanded = false, onExpand, children }: SectionProps) => {
  const chips = Children.toArray(children);
  return (
    <View role="group" aria-label={title} style={styles.section}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {onExpand && chips.length > FEW ? (
          <Touch aria-label={`${isExpanded ? '收起' : '展开'}${title}`} reach={12} onPress={() => onExpand(!isExpanded)}>
            <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={18} color={theme.color.textThird} />
          </Touch>
        ) : null}
      </View>
      <View style={styles.chips}>{onExpand && !isExpanded ? chips.slice(0, FEW) : chips}</View>
    </View>
  );
};

/**
 * Removes the entry if it is there and appends it if not: [3, 5] becomes [3] with 5, and [3, 5, 8]
 * with 8. The result is a new array in both cases.
 */
const toggled = <T,>(list: readonly T[], entry: T): T[] => (list.includes(entry) ? list.filter((one) => one !== entry) : [...list, entry]);

/**
 * Flips one detail of one property. Immer copies just the changed path and leaves the passed array
 * as it was, which matters because the store may still hold it.
 */
const withToggled = (props: readonly GoodsPropVO[], propId: number, detailId: number): readonly GoodsPropVO[] =>
  produce(props, (draft) => {
    // With an unknown property or detail nothing is changed, and `produce` returns the same array.
    // A `checked` that was never set counts as off, so the first press turns it on.
    const detail = draft.find((prop) => prop.propId === propId)?.goodsPropDetails?.find((one) => one.detailId === detailId);
    if (detail) detail.checked = !detail.checked;
  });

/**
 * Unchecks everything for the reset button, but keeps the properties themselves: their sections
 * are drawn from this same array, and an empty one would leave nothing to choose from.
 */
const withNoneChecked = (props: readonly GoodsPropVO[]): readonly GoodsPropVO[] =>
  produce(props, (draft) => {
    // The flattened details are still Immer drafts, so setting `checked` on them ends up in the
    // new copy.
    for (const detail of draft.flatMap((prop) => prop.goodsPropDetails ?? [])) detail.checked = false;
  });

const read = relaxed<GoodsListStore>()({
  tabName: 'tabName',
  filters: 'filters',
  brandList: 'brandList',
  isDistributor: 'isDistributor',
  iep: 'iepInfo',
  closeShade: noop,
  handleFilterChange: noop,
});

/** Narrows the list down. What is chosen here reaches the list with "确定" only. */
export const GoodsListFilter = Relax(({ relaxProps }) => {
  const { tabName, filters, brandList, isDistributor, iep, closeShade, handleFilterChange } = relaxProps;
  // Remembers which `relaxProps` the draft was made from. This relies on the object staying the
  // same while only local state changes; a fresh one at each render would wipe out every press.
  const [seen, setSeen] = useState(relaxProps);
  const [choice, setChoice] = useState(filters);
  // Setting state while rendering makes React run this component again before it draws the
  // children, so chips of an outdated draft never appear. `setSeen` has to be part of it, or the
  // condition would stay true and the rendering would not end.
  if (seen !== relaxProps) {
    setSeen(relaxProps);
    setChoice(filters);
  }
  // Merges into the `choice` of the current render. Two calls from one press would both start from
  // that same value and the second would undo the first, so fields that change together belong in
  // one call.
  const change = (next: Partial<GoodsFilters>) => setChoice({ ...choice, ...next });
  const { selectSelfCompany, selectShareProfits, isIep, selectedBrandIds, areas, goodsProps, expandProp } = choice;
  // Closing first does not endanger the draft: `choice` is a constant of this render, and
  // `handleFilterChange` gets it even if the store's update has already replaced the state. What
  // is passed on includes which sections are expanded.
  const confirm = () => {
    closeShade();
    handleFilterChange(choice);
  };

  const top = useTopSpace(ifIphoneX(30, 20));
  const bottom = useBottomSpace(theme.space.sm);
  const { info } = theme.color;
  // Areas can be added here but not taken away one by one, since their chips take no press. The
  // reset button changes the draft alone, so the list stays as it is until the choice is
  // confirmed. An empty enterprise price name falls back to the general label, as a missing one
  // does.
  return (
    <Drawer isOpen={tabName === 'goodsFilter'} label="筛选" onClose={closeShade}>
      <ScrollView style={styles.scroll} contentContainerStyle={[styles.sections, { paddingTop: top }]}>
        <Section title="商城服务">
          <Chip text="自营商品" color={info} isChosen={selectSelfCompany} onPress={() => change({ selectSelfCompany: !selectSelfCompany })} />
          {isDistributor ? (
            <Chip text="只看分享赚" isChosen={selectShareProfits} onPress={() => change({ selectShareProfits: !selectShareProfits })} />
          ) : null}
          {iep.isIepAuth ? (
            <Chip text={iep.iepInfo?.enterprisePriceName || '企业价'} isChosen={isIep} onPress={() => change({ isIep: !isIep })} />
          ) : null}
        </Section>
        {brandList?.length ? (
          <Section title="品牌" isExpanded={choice.brandExpanded} onExpand={(brandExpanded) => change({ brandExpanded })}>
            {brandList.map(({ brandId, brandName }) => (
              <Chip
                key={brandId}
                text={brandName}
                color={info}
                isChosen={selectedBrandIds.includes(brandId)}
                onPress={() => change({ selectedBrandIds: toggled(selectedBrandIds, brandId) })}
              />
            ))}
          </Section>
        ) : null}
        <Section title="服务范围">
          {areas.map(({ name }) => (
            <View key={name} style={[styles.chip, styles.area, { borderColor: info }]}>
              <Text allowFontScaling={false} numberOfLines={1} style={[styles.chipText, { fontWeight: '700', color: info }]}>
                {name}
              </Text>
            </View>
          ))}
          <AreaPicker
            title="选择地址"
            filterFlag
            onChange={(codes) => {
              // Areas are compared by name because the name is also their React key; picking the
              // same area again changes nothing.
              const area = areaOf(codes);
              if (!areas.some(({ name }) => name === area.name)) change({ areas: [...areas, area] });
            }}
          >
            <AddArea />
          </AreaPicker>
        </Section>
        {goodsProps.map(({ propId, propName, goodsPropDetails = [] }) => (
          <Section
            key={propId}
            title={propName}
            isExpanded={expandProp[propId]}
            onExpand={(isExpanded) => change({ expandProp: { ...expandProp, [propId]: isExpanded } })}
          >
            {goodsPropDetails.map(({ detailId, detailName, checked = false }) => (
              <Chip
                key={detailId}
                text={detailName}
                isChosen={checked}
                onPress={() => change({ goodsProps: withToggled(goodsProps, propId, detailId) })}
              />
            ))}
          </Section>
        ))}
      </ScrollView>
      <View style={[styles.foot, { paddingBottom: bottom }]}>
        <Touch onPress={() => setChoice({ ...noFilters, goodsProps: withNoneChecked(goodsProps) })} style={[styles.button, styles.reset]}>
          <Text style={styles.buttonText}>重置</Text>
        </Touch>
        <Touch onPress={confirm} style={[styles.button, styles.confirm]}>
          <Text style={[styles.buttonText, { color: theme.color.onMain }]}>确定</Text>
        </Touch>
      </View>
    </Drawer>
  );
}, read);

/** The picker gives it its press. */
const AddArea = ({ onPress }: { onPress?: () => void }) => (
  <Touch reach={4} onPress={onPress} style={[styles.chip, styles.area]}>
    <Text allowFontScaling={false} style={styles.chipText}>
      添加新的地区
    </Text>
  </Touch>
);

/**
 * Three chips fill a row: 3 × 31.33% plus two gaps of 3% make 99.99%. A slightly larger width
 * would pass 100% and wrap the third chip.
 */
const styles = StyleSheet.create({
  scroll: { flex: 1 },
  sections: { gap: theme.space.xl, paddingHorizontal: theme.space.md, paddingBottom: theme.space.xl },
  section: { gap: theme.space.md },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  chips: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10, columnGap: '3%' },
  chip: {
    width: '31.33%',
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: theme.space.xs,
    borderWidth: 1,
    borderColor: theme.color.fill,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.fill,
  },
  area: { width: '100%' },
  chipText: { fontSize: theme.font.sm, color: theme.color.text },
  foot: {
    flexDirection: 'row',
    paddingTop: theme.space.sm,
    paddingHorizontal: theme.space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  button: { flex: 1, height: 40, alignItems: 'center', justifyContent: 'center' },
  reset: { borderTopLeftRadius: 20, borderBottomLeftRadius: 20, backgroundColor: theme.color.mainLight },
  confirm: { borderTopRightRadius: 20, borderBottomRightRadius: 20, backgroundColor: theme.color.main },
  buttonText: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.main },
});
