/*
 * Runs the store's newMessageList as a vertical carousel beside a fixed label. The index that the
 * carousel reports through onSnap becomes current, and renderText draws the other slides faded and
 * smaller. While the list is undefined the bar stands there with its label alone, but an empty
 * list removes the whole bar.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { Relax, relaxed } from '../../../core/quorra';
import { Carousel } from '../../../zokit/media/carousel';
import { Icon } from '../../../zokit/basic/icon';
import type { AppStore } from '../store';

/**
 * A text of 18 stays whole; one of 19 becomes its first 18 and three dots.
 */
const LONGEST = 18;
const HEIGHT = 42;

const shortened = (text: string) => (text.length > LONGEST ? `${text.slice(0, LONGEST)}...` : text);

/** News of the shop, one after the other. */
export const HomeNewsTicker = Relax(({ relaxProps: { newMessageList } }) => {
  const [current, setCurrent] = useState(0);
  // Made anew in each render because it reads current; a function outside the component couldn't
  // tell which slide is at rest.
  const renderText = (text: string, index: number) => (
    <View style={[styles.slide, index !== current && styles.passing]}>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
        {shortened(text)}
      </Text>
    </View>
  );
  // Has to come after useState: hooks must run in the same order in each render, also when the
  // list turns empty.
  if (newMessageList?.length === 0) return null;
  return (
    <View style={styles.line}>
      <Icon name="megaphone" size={18} color={theme.color.main} />
      <Text allowFontScaling={false} style={styles.label}>
        快讯
      </Text>
      <View style={styles.divider} />
      {newMessageList ? (
        <Carousel data={newMessageList} renderItem={renderText} onSnap={setCurrent} vertical loop autoplay style={styles.texts} />
      ) : null}
    </View>
  );
}, relaxed<AppStore>()({ newMessageList: 'newMessageList' }));

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.xs,
    height: HEIGHT,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.card,
  },
  label: { fontSize: theme.font.md, fontWeight: '700', color: theme.color.main },
  divider: { width: 1, height: 16, marginHorizontal: theme.space.xs, backgroundColor: theme.color.line },
  texts: { flex: 1, height: HEIGHT },
  slide: { flex: 1, justifyContent: 'center' },
  passing: { opacity: 0.5, transform: [{ scale: 0.9 }] },
  text: { fontSize: theme.font.sm, color: theme.color.text },
});
