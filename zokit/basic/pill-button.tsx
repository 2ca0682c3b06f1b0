import type { TextStyle, ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { Button, type ButtonProps } from './button';

const button: ViewStyle = {
  height: 32,
  minWidth: 80,
  paddingHorizontal: theme.space.md,
  borderWidth: 1,
  borderRadius: 16,
  borderColor: theme.color.textDisabled,
};
const label: TextStyle = { fontSize: theme.font.md, lineHeight: 18, color: theme.color.text };

const plain = { button, label, greyLabel: { color: theme.color.textDisabled } };
const main = {
  button: { ...button, borderColor: theme.color.main, backgroundColor: theme.color.main },
  label: { ...label, fontWeight: '600', color: theme.color.onMain } as const,
  greyButton: { borderColor: theme.color.textDisabled, backgroundColor: theme.color.textDisabled },
};

interface Props extends Pick<ButtonProps, 'text' | 'disabled' | 'onClick'> {
  /** The one step that a card is waiting for. */
  isMain?: boolean;
  /** No wider than its text needs, for four in a row. */
  isSlim?: boolean;
}

/** Small button of a card, for one of the things that can be done with what it shows. A double tap counts once. */
export const PillButton = ({ isMain, isSlim, ...props }: Props) => (
  <Button {...props} look={isMain ? main : plain} lock={600} btnStyle={isSlim ? { minWidth: 0 } : null} />
);
