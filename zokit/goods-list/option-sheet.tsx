import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import type { GoodsBrandVO, GoodsCateVO } from '../../api/goods/lists';
import { theme } from '../../core/layout';
import { Chip, chipStyles } from './chip';
import { ChoiceBar } from './choice-bar';
import { DropDown } from './drop-down';

interface Option {
  id: number;
  text: string;
}

/** A brand by both its names. */
export const brandText = ({ brandName, nickName }: GoodsBrandVO): string => (nickName ? `${brandName}(${nickName})` : brandName);

export const brandOption = (brand: GoodsBrandVO): Option => ({ id: brand.brandId, text: brandText(brand) });
export const cateOption = ({ cateId, cateName }: Pick<GoodsCateVO, 'cateId' | 'cateName'>): Option => ({ id: cateId, text: cateName });

export const toggled = <T,>(list: readonly T[], entry: T): T[] => (list.includes(entry) ? list.filter((one) => one !== entry) : [...list, entry]);

interface Props {
  isOpen: boolean;
  options: readonly Option[];
  /** The ids that narrow the list down now. */
  chosen: readonly number[];
  /** Gets the chosen ids in the order of the options. */
  onConfirm: (ids: number[]) => void;
  onClose: () => void;
}

const Options = ({ options, chosen, onConfirm }: Props) => {
  const [choice, setChoice] = useState(chosen);
  return (
    <>
      <ScrollView style={{ maxHeight: 234 }} contentContainerStyle={[chipStyles.chips, { padding: theme.space.md }]}>
        {options.map(({ id, text }) => (
          <Chip key={id} isWide text={text} isChosen={choice.includes(id)} onPress={() => setChoice(toggled(choice, id))} />
        ))}
      </ScrollView>
      <ChoiceBar
        onReset={() => setChoice([])}
        onConfirm={() => onConfirm(options.map(({ id }) => id).filter((id) => choice.includes(id)))}
        style={{ paddingBottom: theme.space.sm }}
      />
    </>
  );
};

/** Categories or brands to narrow a list down by, below its bar. What isn't confirmed is forgotten. */
export const OptionSheet = (props: Props) => (
  <DropDown isOpen={props.isOpen} onClose={props.onClose}>
    <View>
      <Options {...props} />
    </View>
  </DropDown>
);
