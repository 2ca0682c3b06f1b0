/*
 * Draws the drawer for store type and regions and turns what is chosen there into filters for the
 * store list. The choice is local state until confirm sends it through filtersOf to applyFilters,
 * whereas visible belongs to StoreListStore. Checked codes are matched against the loaded regions,
 * so a code that is not among them never reaches the filters. Reset touches the local choice only,
 * and the list keeps its filters until the next confirm.
 */
import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { noop, Relax, relaxed } from '../../core/quorra';
import { ifIphoneX } from '../../core/util';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { FindArea } from '../../zokit/form/area/find-area';
import { useRegions } from '../../zokit/form/area/use-regions';
import { Chip, chipStyles } from '../../zokit/goods-list/chip';
import { ChoiceBar } from '../../zokit/goods-list/choice-bar';
import { toggled } from '../../zokit/goods-list/option-sheet';
import { Drawer } from '../../zokit/overlay/drawer';
import { LoadFailed } from '../../zokit/page/load-failed';
import { useBottomSpace, useTopSpace } from '../../zokit/page/safe-area';
import type { StoreFilters, StoreListStore } from './store';

export interface Choice {
  /**
   * 0 narrows the list to self-run stores and null leaves the type open, so test it against 0 or
   * null and not for truth.
   */
  companyType: StoreFilters['companyType'];
  /** The province whose cities show; empty for "所有地区". */
  selProvinceId: string;
  /** Codes of whole provinces and of single cities, independent of each other. */
  checked: readonly string[];
}

/**
 * Both the first state and what reset goes back to.
 */
export const nothing: Choice = { companyType: null, selProvinceId: '', checked: [] };

type Provinces = ReturnType<typeof FindArea.findProvinceCity>;

/** What a choice narrows the list down to. "所有地区" takes back all that was checked. */
export function filtersOf({ companyType, selProvinceId, checked }: Choice, provinces: Provinces): StoreFilters {
  // Walks the areas and not the checked codes, so the order is that of the region list: 130200,
  // 110100 and 130000 checked give the cities 110100, 130200. An empty selProvinceId fails the
  // test for every code and leaves both lists empty.
  const codes = (areas: readonly { code: string }[]) => areas.map(({ code }) => code).filter((code) => selProvinceId && checked.includes(code));
  // A province does not swallow its cities: with 130000 and 130200 both checked, both are sent,
  // each in its own list.
  return { companyType, provinceIds: codes(provinces), cityIds: codes(provinces.flatMap(({ children }) => children)) };
}

interface RowProps {
  text: string;
  /**
   * For a city, that it is checked itself; for a province, that it or one of its cities is.
   */
  isMarked: boolean;
  /** Its cities show beside it. */
  isCurrent?: boolean;
  onPress: () => void;
}

/**
 * A tab and not a checkbox: tapping it changes which cities show and checks nothing. A whole
 * province is checked with "全部" in the other column.
 */
const ProvinceRow = ({ text, isMarked, isCurrent, onPress }: RowProps) => (
  <Touch role="tab" aria-selected={isCurrent} onPress={onPress} style={[styles.row, isCurrent && styles.current]}>
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, (isCurrent || isMarked) && styles.marked]}>
      {text}
    </Text>
  </Touch>
);

const CityRow = ({ text, isMarked, onPress }: RowProps) => (
  <Touch role="checkbox" aria-checked={isMarked} onPress={onPress} style={styles.row}>
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, isMarked && styles.marked]}>
      {text}
    </Text>
    {isMarked ? <Icon name="checkmark" size={16} color={theme.color.main} /> : null}
  </Touch>
);

/** Store type and regions. What is chosen stays in the panel, and reaches the list with "确定" only. */
export const StoreFilterPanel = Relax(
  ({ relaxProps: { visible, clickFilter, applyFilters } }) => {
    const { phase, retry } = useRegions();
    // Names come with the region lists.
    const provinces = useMemo(() => (phase === 'ready' ? FindArea.findProvinceCity() : []), [phase]);
    const [choice, setChoice] = useState(nothing);
    const { companyType, selProvinceId, checked } = choice;
    // Builds on the choice of this render. Two calls in one handler would keep only the changes of
    // the second, so fields that change together belong in one call.
    const change = (next: Partial<Choice>) => setChoice({ ...choice, ...next });
    const check = (code: string) => change({ checked: toggled(checked, code) });
    const confirm = () => {
      // Under "所有地区" earlier checks are still in the state, though ignored. They are cleared here,
      // or they would count again as soon as a province is tapped. filtersOf below still works on
      // the old choice, which gives the same result because selProvinceId is empty.
      if (!selProvinceId) change({ checked: [] });
      applyFilters(filtersOf(choice, provinces));
    };
    const top = useTopSpace(ifIphoneX(30, 20));
    const paddingBottom = useBottomSpace(theme.space.sm);
    // Undefined under "所有地区" and while the regions are not there, which leaves the city column
    // empty.
    const current = provinces.find(({ code }) => code === selProvinceId);
    return (
      <Drawer isOpen={visible} label="筛选" onClose={() => clickFilter(false)}>
        <View style={[styles.section, { paddingTop: top }]}>
          <Text style={styles.title}>店铺类型</Text>
          <View style={chipStyles.chips}>
            <Chip text="自营店铺" isChosen={companyType === 0} onPress={() => change({ companyType: companyType === 0 ? null : 0 })} />
          </View>
          <Text style={styles.title}>所在地区</Text>
        </View>
        {phase === 'failed' ? <LoadFailed onRetry={retry} /> : null}
        <View style={styles.columns}>
          <ScrollView role="tablist" style={styles.provinces} showsVerticalScrollIndicator={false}>
            <ProvinceRow text="所有地区" isMarked={false} isCurrent={!selProvinceId} onPress={() => change({ selProvinceId: '' })} />
            {provinces.map(({ code, name, children }) => (
              <ProvinceRow
                key={code}
                text={name}
                isCurrent={code === selProvinceId}
                isMarked={[code, ...children.map((city) => city.code)].some((one) => checked.includes(one))}
                onPress={() => change({ selProvinceId: code })}
              />
            ))}
          </ScrollView>
          {/* The cities of another province start at their top. */}
          <ScrollView key={selProvinceId} style={{ flex: 1 }}>
            {current ? <CityRow text="全部" isMarked={checked.includes(current.code)} onPress={() => check(current.code)} /> : null}
            {current?.children.map(({ code, name }) => (
              <CityRow key={code} text={name} isMarked={checked.includes(code)} onPress={() => check(code)} />
            ))}
          </ScrollView>
        </View>
        <ChoiceBar onReset={() => setChoice(nothing)} onConfirm={confirm} style={{ paddingBottom }} />
      </Drawer>
    );
  },
  relaxed<StoreListStore>()({ visible: 'visible', clickFilter: noop, applyFilters: noop }),
);

/**
 * A ScrollView grows by default, so the province column needs flexGrow 0 to keep to its 45
 * percent; the cities take the rest.
 */
const styles = StyleSheet.create({
  section: { gap: theme.space.md, paddingHorizontal: theme.space.md, paddingBottom: theme.space.md },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  columns: { flex: 1, flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  provinces: { flexGrow: 0, width: '45%', backgroundColor: theme.color.page },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: theme.touch, paddingHorizontal: theme.space.md },
  current: { backgroundColor: theme.color.card },
  text: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.textSecond },
  marked: { fontWeight: '600', color: theme.color.main },
});
