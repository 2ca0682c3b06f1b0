import { memo, useCallback, useEffect, useEffectEvent, useMemo, useRef, useState, type ReactElement, type ReactNode } from 'react';
import {
  Animated,
  FlatList,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { isWeb, theme } from '../../core/layout';
import { keeper } from '../../core/selection';
import { RefreshControl } from '../../platform/refresh-control';
import { EntryGuard } from '../basic/entry-guard';
import { Busy } from '../page/busy';
import { LoadFailed } from '../page/load-failed';
import { Loading } from '../page/loading';
import type { RowSource } from './paged-rows';
import { usePinnedHeader } from './pinned-header';
import { usePagedRows } from './use-paged-rows';

type Values = Readonly<Record<string, unknown>>;

/** Draws one row. Best defined outside the component: rows are drawn again when it is another function. */
type RenderRow<Row, Extra> = (row: Row, extraData: Extra, index: number, otherPropsObject: Values, serverTime: number) => ReactNode;

export interface ZoListViewProps<Row extends object, Answer, Extra extends object> extends Partial<RowSource<Row, Answer>> {
  renderRow: RenderRow<Row, Extra>;
  /** The row field that tells rows apart. */
  keyProps?: string;
  /**
   * What scrolls with the rows, above and below them. A page that scrolls as a whole is a list with a header: inside
   * another scroll view a list cannot tell what is in sight, and loads all pages at once.
   */
  renderHeader?: () => ReactNode;
  /** Below the header, as tabs; stays at the top when that has scrolled away. */
  renderPinned?: () => ReactNode;
  renderFooter?: ReactNode;
  /** Stands above the first of the rows that fit, as where older ones begin. */
  divider?: { fits: (row: Row) => boolean; content: ReactNode };
  /** Points kept free at the end, for what floats over the list. */
  endSpace?: number;
  /** Shown when there are no rows. */
  renderEmpty?: () => ReactNode;
  /** Handed to the rows. Whenever its `toRefresh` turns true, the list loads anew; clear it in `onDataReached`. */
  extraData?: Extra & { readonly toRefresh?: boolean };
  /** Gets the operation that loads the list anew, and the one that brings its rows up to date where they are. */
  toRefresh?: (reload: (changes?: Partial<RowSource<Row, Answer>>) => void, renew: () => Promise<void>) => void;
  /** Pull to refresh. */
  needRefresh?: boolean;
  /** Brings the rows up to date, where they are, each time the page is on top again. */
  isFreshOnReturn?: boolean;
  numColumns?: number;
  horizontal?: boolean;
  /** How many screens before the end the next page is asked for; 0.3 unless given. */
  onEndReachedThreshold?: number;
  style?: StyleProp<ViewStyle>;
  /** Each line of columns. */
  columnWrapperStyle?: StyleProp<ViewStyle>;
  /** What holds the wheel of the first load. */
  loadingStyle?: StyleProp<ViewStyle>;
  /** The end line. */
  noMoreStyle?: StyleProp<TextStyle>;
}

// Takes native scroll events too; its own type turns every field of a row into an animated one.
const AnimatedList = Animated.createAnimatedComponent(FlatList) as unknown as typeof FlatList;

/** Milliseconds after which new rows have their length. */
const LAID_OUT_BY = 300;

const nothing = {};
const none: readonly never[] = [];

/** One text per row. The back-end may send a row twice when others were added meanwhile. */
function keysOf(rows: readonly object[], field: string): readonly string[] {
  const seen = new Map<string, number>();
  return rows.map((row) => {
    const key = String((row as Values)[field]);
    const before = seen.get(key) ?? 0;
    seen.set(key, before + 1);
    return before ? `${key}#${before}` : key;
  });
}

interface RowProps {
  draw: RenderRow<object, object>;
  row: object;
  extraData: object;
  index: number;
  otherPropsObject: Values;
  serverTime: number;
}

const Row = memo(
  ({ draw, row, extraData, index, otherPropsObject, serverTime }: RowProps) => draw(row, extraData, index, otherPropsObject, serverTime),
  // What a later page has brought along is nothing to draw the rows before it again for: they have their own page's.
  (old, { draw, row, extraData, index, serverTime }) =>
    draw === old.draw && row === old.row && extraData === old.extraData && index === old.index && serverTime === old.serverTime,
);
Row.displayName = 'Row';

/** The client's paged list: posts for one page of rows after the other as the user scrolls, and draws them. */
export function ZoListView<Row extends object, Answer = unknown, Extra extends object = object>(
  props: ZoListViewProps<Row, Answer, Extra>,
): ReactElement {
  const { renderRow, keyProps = 'id', numColumns = 1, horizontal, renderHeader, renderPinned, renderEmpty, renderFooter, needRefresh } = props;
  const source: RowSource<Row, Answer> = {
    url: props.url ?? '',
    params: props.params ?? nothing,
    moreParams: props.moreParams,
    pageSize: props.pageSize ?? 10,
    isPagination: props.isPagination ?? true,
    dataPropsName: props.dataPropsName ?? '',
    otherProps: props.otherProps ?? none,
    getServerTime: props.getServerTime ?? false,
    dataSource: props.dataSource ?? none,
    onDataReached: props.onDataReached,
    onRenewed: props.onRenewed,
    losses: props.losses,
    onAsked: props.onAsked,
  };
  const view = useRef<FlatList<Row>>(null);
  const header = renderHeader?.();
  const pinned = usePinnedHeader(header, renderPinned?.());
  const { state, list } = usePagedRows(source, {
    isWanted: !!props.extraData?.toRefresh,
    handOver: props.toRefresh,
    isFreshOnReturn: props.isFreshOnReturn,
    onFiltered: () => {
      // With a header the user has chosen a filter there, and wants to keep it in sight.
      const offset = renderPinned ? pinned.firstRows() : renderHeader ? undefined : 0;
      if (offset !== undefined && view.current?.getScrollResponder()) view.current.scrollToOffset({ offset, animated: false });
    },
  });
  const { dataSource, noMore, failed, refreshing, serverTime, otherPropsObject } = state;

  // Pages give a new record at every drawing; the rows care for its values only.
  const [keep] = useState(keeper);
  const extraData = keep(props.extraData ?? nothing);
  const { divider } = props;
  const dividedAt = divider ? dataSource.findIndex(divider.fits) : -1;
  const dividing = dividedAt < 0 ? null : divider!.content;
  const drawRow = useCallback(
    ({ item, index }: { item: Row; index: number }) => (
      <>
        {index === dividedAt ? dividing : null}
        <EntryGuard record={item}>
          <Row draw={renderRow as RenderRow<object, object>} row={item} {...{ extraData, index, otherPropsObject, serverTime }} />
        </EntryGuard>
      </>
    ),
    [renderRow, extraData, otherPropsObject, serverTime, dividedAt, dividing],
  );
  const keys = useMemo(() => keysOf(dataSource, keyProps), [dataSource, keyProps]);
  const reload = () => void list.load();
  const loadNext = () => void list.loadNext();
  const threshold = props.onEndReachedThreshold ?? 0.3;
  // The list itself asks for more once for each length of its content, and misses one that has never filled the screen.
  const lengths = useRef({ view: -1, content: -1 });
  // A covered page has no height in a browser, and would seem to be at its end.
  const isLaidOut = () => !!lengths.current.view && !!lengths.current.content;
  const fillUp = (known: Partial<(typeof lengths)['current']>) => {
    const { view: seen, content } = Object.assign(lengths.current, known);
    if (failed !== 'page' && isLaidOut() && content < seen * (1 + threshold)) loadNext();
  };
  // Rows that the page leaves out, as what is sold out, change no length.
  const fillUpLate = useEffectEvent(() => fillUp({}));
  useEffect(() => {
    const timer = setTimeout(fillUpLate, LAID_OUT_BY);
    return () => clearTimeout(timer);
  }, [dataSource]);

  const firstLoading = (
    <View style={props.loadingStyle ?? styles.loading}>
      <Loading />
    </View>
  );
  // A header is there from the start.
  if (state.isFirstLoading && !renderHeader) return firstLoading;

  const empty = () => {
    if (state.isFirstLoading) return firstLoading;
    // What failed must not look empty.
    return failed === 'load' ? <LoadFailed onRetry={() => list.load()} /> : renderEmpty?.();
  };

  const endLine = () => {
    if (failed === 'page') return <LoadFailed isLine onRetry={loadNext} />;
    if (noMore) return <Text style={[styles.end, props.noMoreStyle]}>没有更多了</Text>;
    return source.isPagination && source.url ? <Loading /> : null;
  };

  const end = () => {
    const line = dataSource.length ? endLine() : null;
    // Always as high: a list whose length changes asks for its next page again, for one that fails without end.
    return line && <View style={styles.line}>{line}</View>;
  };

  return (
    <View style={[styles.fill, props.style]}>
      <AnimatedList<Row>
        // A list cannot change its number of columns.
        key={numColumns}
        ref={view}
        data={dataSource}
        renderItem={drawRow}
        keyExtractor={(_, index) => keys[index]!}
        numColumns={numColumns}
        columnWrapperStyle={numColumns > 1 ? props.columnWrapperStyle : undefined}
        horizontal={horizontal}
        initialNumToRender={source.pageSize}
        // Keeps up with the fastest flick without blank areas, and mounts half as many rows as usual.
        windowSize={11}
        maxToRenderPerBatch={20}
        updateCellsBatchingPeriod={16}
        onViewableItemsChanged={list.onSeen}
        onEndReached={() => isLaidOut() && loadNext()}
        onEndReachedThreshold={threshold}
        onLayout={({ nativeEvent: { layout } }) => fillUp({ view: horizontal ? layout.width : layout.height })}
        onContentSizeChange={(width, height) => fillUp({ content: horizontal ? width : height })}
        ListHeaderComponent={renderPinned ? pinned.header : renderHeader ? <>{header}</> : null}
        ListHeaderComponentStyle={renderPinned ? [styles.header, pinned.style] : null}
        // Android would take a header that is scrolled away off the screen, and its pinned part with it.
        removeClippedSubviews={renderPinned ? false : undefined}
        ListEmptyComponent={<View style={{ flexGrow: 1 }}>{empty()}</View>}
        ListFooterComponent={
          <>
            {renderFooter}
            {end()}
          </>
        }
        contentContainerStyle={{ flexGrow: dataSource.length ? undefined : 1, paddingBottom: props.endSpace }}
        refreshControl={
          needRefresh ? <RefreshControl refreshing={refreshing && !state.isFirstLoading} onRefresh={reload} tintColor={theme.color.main} /> : undefined
        }
        onScroll={renderPinned && pinned.onScroll}
        scrollEventThrottle={16}
        // A browser takes any scrolling for a drag, also when the rows change under a search field.
        keyboardDismissMode={isWeb ? 'none' : 'on-drag'}
        keyboardShouldPersistTaps="handled"
        scrollIndicatorInsets={{ right: 1 }}
      />
      {refreshing && !needRefresh && !state.isFirstLoading ? <Busy /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  loading: { flex: 1, minHeight: 160 },
  // The rows go under the pinned part.
  header: { zIndex: 1 },
  line: { height: 60, justifyContent: 'center' },
  end: { fontSize: theme.font.sm, textAlign: 'center', color: '#999' },
});
