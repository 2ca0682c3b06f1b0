import type { StyleProp, ViewStyle } from 'react-native';

import { BottomBar } from '../page/bottom-bar';

interface Props {
  onReset: () => void;
  onConfirm: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Below a choice of filters: takes it back, or hands it to the list. */
export const ChoiceBar = ({ onReset, onConfirm, style }: Props) => (
  <BottomBar
    style={style}
    buttons={[
      { text: '重置', isSecond: true, onClick: onReset },
      { text: '确定', onClick: onConfirm },
    ]}
  />
);
