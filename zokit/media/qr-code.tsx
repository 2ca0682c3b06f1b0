import { useMemo } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { toQR } from 'toqr';

interface Props {
  /** What it leads to. */
  text: string;
  size: number;
  /** For screen readers. */
  label: string;
}

/** Dark modules that lie beside each other, as one bar each. */
function barsOf(text: string) {
  const modules = toQR(text);
  const count = Math.sqrt(modules.length);
  const bars: { x: number; y: number; length: number }[] = [];
  modules.forEach((isDark, place) => {
    const x = place % count;
    if (!isDark) return;
    if (x && modules[place - 1]) bars.at(-1)!.length += 1;
    else bars.push({ x, y: Math.floor(place / count), length: 1 });
  });
  return { count, bars };
}

/** A QR code, drawn here. Readers need a light frame around it. */
export const QrCode = ({ text, size, label }: Props) => {
  const { count, bars } = useMemo(() => barsOf(text), [text]);
  // Whole pixels: a hair between two bars would blur the code.
  const scale = PixelRatio.get();
  const unit = Math.floor((size * scale) / count) / scale;
  const start = Math.floor(((size - count * unit) / 2) * scale) / scale;
  return (
    <View role="img" aria-label={label} style={{ width: size, height: size, backgroundColor: '#fff' }}>
      {bars.map(({ x, y, length }, place) => (
        <View
          key={place}
          style={[styles.bar, { left: start + x * unit, top: start + y * unit, width: length * unit, height: unit }]}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ bar: { position: 'absolute', backgroundColor: '#000' } });
