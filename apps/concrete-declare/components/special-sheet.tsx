import { StyleSheet, Text, View } from 'react-native';

import { settingType, type ConcreteSettingVO } from '../../../api/declarations/records';
import { settingsOf } from '../../../api/declarations/rules';
import { sameId } from '../../../api/ids';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Chip, chipStyles } from '../../../zokit/goods-list/chip';
import { Sheet } from '../../../zokit/overlay/sheet';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { grades, withGrade, withOther } from '../special';
import type { DeclareStore } from '../store';

interface SectionProps {
  label: string;
  options: readonly ConcreteSettingVO[];
  isChosen: (option: ConcreteSettingVO) => boolean;
  onPress: (option: ConcreteSettingVO) => void;
}

const Section = ({ label, options, isChosen, onPress }: SectionProps) =>
  options.length ? (
    <View role="group" aria-label={label} style={{ gap: theme.space.sm }}>
      <Text style={styles.label}>{label}</Text>
      <View style={chipStyles.chips}>
        {options.map((option) => (
          <Chip key={option.settingId} isWide text={option.settingValue} isChosen={isChosen(option)} onPress={() => onPress(option)} />
        ))}
      </View>
    </View>
  ) : null;

/** Special requirements of the concrete, five at most. */
export const SpecialSheet = Relax(
  ({ relaxProps: { special, settings, choose, closeSpecial, confirmSpecial } }) => (
    <Sheet visible={!!special} title="特殊类型" onClose={closeSpecial} footer={<BottomBar buttons={[{ text: '确定', onClick: confirmSpecial }]} />}>
      {special ? (
        <>
          {grades.map(({ field, label, type }) => (
            <Section
              key={field}
              label={label}
              options={settingsOf(settings, type)}
              isChosen={({ settingId }) => sameId(settingId, special[field])}
              onPress={({ settingId }) => choose(withGrade(special, field, settingId))}
            />
          ))}
          <Section
            label="其他"
            options={settingsOf(settings, settingType.other)}
            isChosen={({ settingId }) => special.others.includes(String(settingId))}
            onPress={({ settingId }) => choose(withOther(special, settingId))}
          />
        </>
      ) : null}
    </Sheet>
  ),
  relaxed<DeclareStore>()({ special: 'special', settings: 'settings', choose: noop, closeSpecial: noop, confirmSpecial: noop }),
);

const styles = StyleSheet.create({
  label: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
});
