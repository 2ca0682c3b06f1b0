import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Submit } from '../../zokit/basic/button';
import { Layer } from '../../zokit/overlay/layer';

interface Props {
  /** Name of the control and, after it, of the states shown. */
  title: string;
  /** Side by side instead of one below the other. */
  row?: boolean;
  /** Without the margin, for controls that fill a page's width. */
  wide?: boolean;
  children: ReactNode;
}

/** A card with one control in its states. */
export const Sample = ({ title, row, wide, children }: Props) => (
  <View role="region" aria-label={title} style={{ borderRadius: theme.radius.md, overflow: 'hidden', backgroundColor: theme.color.card }}>
    <Text style={{ padding: theme.space.md, fontSize: theme.font.sm, color: theme.color.textThird }}>{title}</Text>
    <View
      style={[
        !wide && { paddingHorizontal: theme.space.md, paddingBottom: theme.space.md, gap: theme.space.md },
        row && { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
      ]}
    >
      {children}
    </View>
  </View>
);

interface FullSamplesProps {
  title: string;
  /** By name; each gets what closes it. */
  samples: Readonly<Record<string, (close: () => void) => ReactNode>>;
  children?: ReactNode;
}

/** As `Sample`, for what takes a whole screen: a button for each opens it. */
export const FullSamples = ({ title, samples, children }: FullSamplesProps) => {
  const [open, setOpen] = useState<string | null>(null);
  const close = () => setOpen(null);
  return (
    <Sample title={title} row>
      {Object.keys(samples).map((name) => (
        <Submit key={name} text={name} onClick={() => setOpen(name)} />
      ))}
      {children}
      {open ? <Layer onClose={close}>{samples[open]!(close)}</Layer> : null}
    </Sample>
  );
};
