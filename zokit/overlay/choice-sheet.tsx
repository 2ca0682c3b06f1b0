/*
 * A sheet of choices whose visibility the caller holds: it keeps no state, and can only ask to be
 * closed through `onClose`. A choice closes it and then acts, while "取消" just closes it.
 */
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Touch } from '../basic/touch';
import { useBottomSpace } from '../page/safe-area';
import { Overlay } from './overlay';

interface Props {
  visible: boolean;
  /** Its name for screen readers. */
  label: string;
  /**
   * The texts also serve as React keys, so no two choices of one sheet may share a text.
   */
  choices: readonly { text: string; onPress: () => void }[];
  /** Also called before the choice is carried out. */
  onClose: () => void;
}

/** A few things to do, one below the other, and "取消". */
export const ChoiceSheet = ({ visible, label, choices, onClose }: Props) => {
  const paddingBottom = useBottomSpace();
  return (
    <Overlay visible={visible} label={label} onClose={onClose}>
      <View style={[styles.sheet, { paddingBottom }]}>
        {choices.map(({ text, onPress }) => (
          <Touch
            key={text}
            onPress={() => {
              // Closing comes first, so that a choice which opens something through the same state
              // of the caller isn't undone by `onClose` afterwards.
              onClose();
              onPress();
            }}
            style={styles.choice}
          >
            <Text style={styles.text}>{text}</Text>
          </Touch>
        ))}
        <Touch onPress={onClose} style={[styles.choice, styles.cancel]}>
          <Text style={styles.text}>取消</Text>
        </Touch>
      </View>
    </Overlay>
  );
};

/**
 * `overflow` clips the rows to the rounded top corners. `cancel` follows `choice` in the style
 * array, so its thick border in the page's colour replaces the hairline and looks like a gap.
 */
const styles = StyleSheet.create({
  sheet: {
    overflow: 'hidden',
    backgroundColor: theme.color.card,
    borderTopLeftRadius: theme.radius.lg,
    borderTopRightRadius: theme.radius.lg,
  },
  choice: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: theme.color.line,
  },
  cancel: { borderTopWidth: theme.space.sm, borderTopColor: theme.color.page },
  text: { fontSize: theme.font.lg, color: theme.color.text },
});
