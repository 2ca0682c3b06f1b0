import { Text } from 'react-native';

import { theme } from '../../core/layout';

interface Props {
  /** Stands above it already. */
  spec?: string | null;
  /** The answer of `pourSummary`. */
  children: string;
}

/** What concrete must be like, below the name of the goods; left out where its spec says it all. */
export const PourSummary = ({ spec, children }: Props) =>
  children === (spec ?? '').replace(/\s/g, '') ? null : (
    <Text numberOfLines={3} style={{ fontSize: theme.font.sm, lineHeight: 17, color: theme.color.textSecond }}>
      {children}
    </Text>
  );
