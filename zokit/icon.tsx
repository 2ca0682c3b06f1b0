import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';

import { theme } from '../core/layout';

export type IconName = ComponentProps<typeof Ionicons>['name'];

interface Props {
  name: IconName;
  size?: number;
  color?: string;
}

/** The client's one icon set. Decorative: the control around it carries the label. */
export const Icon = ({ name, size = 20, color = theme.color.text }: Props) => (
  <Ionicons name={name} size={size} color={color} aria-hidden />
);
