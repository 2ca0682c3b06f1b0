import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { useAction } from '../basic/action';
import { BusyWord } from '../basic/busy-word';
import { Touch } from '../basic/touch';

interface Props {
  text: string;
  /** While a promise it returns is pending, further presses do nothing. */
  onPress: () => unknown;
  /** Leads elsewhere or changes the view; without it the word is the way on, and stands out. */
  isPlain?: boolean;
}

/** A word in the title bar, as for the page's main thing. Goes into `renderRight`. */
export const HeaderAction = ({ text, onPress, isPlain }: Props) => {
  const { busy, run } = useAction(onPress);
  return (
    <Touch aria-busy={busy} reach={12} onPress={() => void run()}>
      <BusyWord busy={busy} color={(isPlain ? styles.plain : styles.strong).color}>
        <Text allowFontScaling={false} style={isPlain ? styles.plain : styles.strong}>
          {text}
        </Text>
      </BusyWord>
    </Touch>
  );
};

const styles = StyleSheet.create({
  plain: { fontSize: theme.font.md, color: theme.color.text },
  strong: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.main },
});
