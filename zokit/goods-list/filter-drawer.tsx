import { produce } from 'immer';
import { Children, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { GoodsBrandVO, GoodsPropVO } from '../../api/goods/lists';
import { theme } from '../../core/layout';
import { ifIphoneX } from '../../core/util';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { AreaPicker } from '../form/area/area-picker';
import { Drawer } from '../overlay/drawer';
import { useBottomSpace, useTopSpace } from '../page/safe-area';
import { areaOf } from './areas';
import { Chip, chipStyles } from './chip';
import { ChoiceBar } from './choice-bar';
import { clearedFilters, type GoodsFilters } from './filters';
import { toggled } from './option-sheet';

/** A kind of goods that the shop can be asked for alone. */
export interface FilterService {
  field: 'selectSelfCompany' | 'selectShareProfits' | 'isIep' | 'selectHideGoods';
  text: string;
}

/** Chips that a long section shows until it is opened. */
const FEW = 9;

interface SectionProps {
  title: string;
  isExpanded?: boolean;
  /** Makes a long section start short. */
  onExpand?: (isExpanded: boolean) => void;
  children: ReactNode;
}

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
      <View style={chipStyles.chips}>{onExpand && !isExpanded ? chips.slice(0, FEW) : chips}</View>
    </View>
  );
};

const withToggled = (props: readonly GoodsPropVO[], propId: number, detailId: number): readonly GoodsPropVO[] =>
  produce(props, (draft) => {
    const detail = draft.find((prop) => prop.propId === propId)?.goodsPropDetails?.find((one) => one.detailId === detailId);
    if (detail) detail.checked = !detail.checked;
  });

export interface FilterDrawerProps {
  isOpen: boolean;
  /** What narrows the list down now. */
  filters: GoodsFilters;
  services: readonly FilterService[];
  brandList?: readonly GoodsBrandVO[] | null;
  /** What a brand is called here; its name unless given. */
  brandText?: (brand: GoodsBrandVO) => string;
  /** Offers areas that the goods can be delivered to. */
  hasAreas?: boolean;
  onConfirm: (filters: GoodsFilters) => void;
  onClose: () => void;
}

const nameOf = ({ brandName }: GoodsBrandVO): string => brandName;

const Sections = (props: FilterDrawerProps) => {
  const { filters, services, brandList, brandText = nameOf, hasAreas, onConfirm } = props;
  const [choice, setChoice] = useState(filters);
  const change = (next: Partial<GoodsFilters>) => setChoice({ ...choice, ...next });
  // The category's properties may come while the drawer is open already.
  const [known, setKnown] = useState(filters.goodsProps);
  if (known !== filters.goodsProps) {
    setKnown(filters.goodsProps);
    change({ goodsProps: filters.goodsProps });
  }
  const { selectedBrandIds, areas, goodsProps, expandProp } = choice;
  const top = useTopSpace(ifIphoneX(30, 20));
  const paddingBottom = useBottomSpace(theme.space.sm);
  return (
    <>
      <ScrollView style={{ flex: 1 }} contentContainerStyle={[styles.sections, { paddingTop: top }]}>
        <Section title="商城服务">
          {services.map(({ field, text }) => (
            <Chip key={field} text={text} isChosen={choice[field]} onPress={() => change({ [field]: !choice[field] })} />
          ))}
        </Section>
        {brandList?.length ? (
          <Section title="品牌" isExpanded={choice.brandExpanded} onExpand={(brandExpanded) => change({ brandExpanded })}>
            {brandList.map((brand) => (
              <Chip
                key={brand.brandId}
                text={brandText(brand)}
                isChosen={selectedBrandIds.includes(brand.brandId)}
                onPress={() => change({ selectedBrandIds: toggled(selectedBrandIds, brand.brandId) })}
              />
            ))}
          </Section>
        ) : null}
        {hasAreas ? (
          <Section title="服务范围">
            {areas.map(({ name }) => (
              <View key={name} style={[chipStyles.chip, styles.area, { borderColor: theme.color.main }]}>
                <Text allowFontScaling={false} numberOfLines={1} style={[chipStyles.text, { fontWeight: '700', color: theme.color.main }]}>
                  {name}
                </Text>
              </View>
            ))}
            <AreaPicker
              title="选择地址"
              filterFlag
              onChange={(codes) => {
                const area = areaOf(codes);
                if (!areas.some(({ name }) => name === area.name)) change({ areas: [...areas, area] });
              }}
            >
              <AddArea />
            </AreaPicker>
          </Section>
        ) : null}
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
      <ChoiceBar onReset={() => setChoice(clearedFilters(choice))} onConfirm={() => onConfirm(choice)} style={{ paddingBottom }} />
    </>
  );
};

/** The picker gives it its press. */
const AddArea = ({ onPress }: { onPress?: () => void }) => (
  <Touch reach={4} onPress={onPress} style={[chipStyles.chip, styles.area]}>
    <Text allowFontScaling={false} style={chipStyles.text}>
      添加新的地区
    </Text>
  </Touch>
);

/** Narrows a goods list down. What is chosen here reaches the list with "确定" only, and is forgotten otherwise. */
export const FilterDrawer = (props: FilterDrawerProps) => {
  const { isOpen, onClose } = props;
  const [openings, setOpenings] = useState({ isOpen, count: 0 });
  if (openings.isOpen !== isOpen) setOpenings({ isOpen, count: openings.count + Number(isOpen) });
  return (
    <Drawer isOpen={isOpen} label="筛选" onClose={onClose}>
      <Sections key={openings.count} {...props} />
    </Drawer>
  );
};

const styles = StyleSheet.create({
  sections: { gap: theme.space.xl, paddingHorizontal: theme.space.md, paddingBottom: theme.space.xl },
  section: { gap: theme.space.md },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  area: { width: '100%' },
});
