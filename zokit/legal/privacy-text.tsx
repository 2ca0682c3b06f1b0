/*
 * Draws the privacy policy as a column of texts, each styled by the level of its paragraph.
 * Splitting a text at its braces puts what stood between them at the odd places: `{1. a}b` gives
 * an empty run, `1. a` and `b`, and place 1 is highlighted.
 */
import { memo } from 'react';
import { StyleSheet, Text, View, type TextStyle } from 'react-native';

import { theme } from '../../core/layout';
import type { Level } from './outline';
import { privacyPolicy } from './privacy';

/** The privacy policy in full. Goes into a scroll view. */
export const PrivacyText = memo(() => (
  <View style={{ padding: theme.space.lg, paddingBottom: theme.space.xxl }}>
    {privacyPolicy.map(({ level, text }, index) => (
      <Text key={index} {...(headings.has(level) && { role: 'heading', 'aria-level': 2 })} style={[styles.text, looks[level]]}>
        {text.split(/[{}]/).map((run, place) => (place % 2 ? <Text key={place} style={styles.highlight}>{run}</Text> : run))}
      </Text>
    ))}
  </View>
));
PrivacyText.displayName = 'PrivacyText';

/**
 * Screen readers get these as headings of level 2, whatever their size on the screen.
 */
const headings = new Set<Level>(['#', '##', '=']);

const styles = StyleSheet.create({
  text: { marginTop: theme.space.sm, fontSize: theme.font.md, lineHeight: 23, color: theme.color.textSecond },
  highlight: { color: '#1aabfe' },
});

/**
 * Laid over the plain style; `--` and unmarked paragraphs have no look and keep it.
 */
const looks: Partial<Record<Level, TextStyle>> = {
  '#': { marginTop: theme.space.xxl, fontSize: theme.font.title, lineHeight: 26, fontWeight: '600', color: theme.color.text },
  '##': { marginTop: theme.space.xl, fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  '=': { marginTop: theme.space.xl, fontWeight: '600', color: theme.color.text },
  '-': { color: theme.color.text },
};
