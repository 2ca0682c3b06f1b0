import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { msg } from '../../../core/msg';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Header } from '../../../zokit/header';
import { Icon } from '../../../zokit/icon';
import { Touch } from '../../../zokit/touch';
import type { GoodsListStore } from '../store';

const read = relaxed<GoodsListStore>()({ showGoBack: 'showGoBack', queryString: 'queryString', listView: 'listView', changeLayout: noop });

/** Back arrow, search box and the switch between small and big pictures. */
export const GoodsListHeader = Relax(({ relaxProps: { showGoBack, queryString, listView, changeLayout } }) => {
  const search = () => msg.emit('router: goToNext', { routeName: 'Search', queryString });
  const bar = () => (
    <View style={styles.bar}>
      {showGoBack ? (
        <Touch aria-label="返回" onPress={() => msg.emit('router: back')} style={styles.side}>
          <Icon name="chevron-back" size={24} />
        </Touch>
      ) : (
        <View style={{ width: theme.space.md }} />
      )}
      <Touch reach={4} aria-label={queryString ? `搜索商品，${queryString}` : '搜索商品'} onPress={search} style={styles.box}>
        <Icon name="search" size={16} color={theme.color.textThird} />
        <Text numberOfLines={1} style={[styles.words, !queryString && { color: theme.color.textThird }]}>
          {queryString || '搜索商品'}
        </Text>
      </Touch>
      <Touch aria-label={listView ? '显示大图' : '显示小图'} onPress={changeLayout} style={styles.side}>
        <Icon name={listView ? 'grid-outline' : 'list-outline'} size={20} />
      </Touch>
    </View>
  );
  return <Header renderTitle={bar} renderLeft={() => null} />;
}, read);

const styles = StyleSheet.create({
  bar: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  side: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 36,
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.fill,
  },
  words: { flex: 1, fontSize: theme.font.md, color: theme.color.text },
});
