import { Text } from 'react-native';

import { theme } from '../../core/layout';
import { useAction } from '../basic/button';
import { Touch } from '../basic/touch';

interface Props {
  text: string;
  /** While a promise it returns is pending, further presses do nothing. */
  onPress: () => unknown;
}

/** A word in the title bar that does the page's main thing. Goes into `renderRight`. */
export const HeaderAction = ({ text, onPress }: Props) => {
  const { busy, run } = useAction(onPress);
  return (
    <Touch aria-busy={busy} reach={12} onPress={() => void run()} style={busy && { opacity: 0.5 }}>
      <Text allowFontScaling={false} style={{ fontSize: theme.font.md, color: theme.color.main }}>
        {text}
      </Text>
    </Touch>
  );
};
