import React from 'react';
import {
  ActivityIndicator,
  FlatList,
  RefreshControl,
  StyleSheet,
  Text,
  View,
  type FlatListProps,
  type StyleProp,
  type TextStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ErrorBoundary } from '@/core/ErrorBoundary';
import { removing } from '@/core/overlay/OverlayHost';
import { identityOf } from '@/core/trees';
import { Scrolled } from '@/platform/scrolled';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { role } from '../theme';
import { KtListFooterView } from './KtListFooterView';
import { PhaseView } from './PhaseView';
import type { ListPhase } from './ListLoader';
import { SettledCell, SettledRows } from './SettledRows';
import { drawnAtFirst, useFilledScreen } from './useFilledScreen';
import { useWindowSize } from './useWindowSize';

export interface KtDataListProps<Row> extends Omit<FlatListProps<Row>, 'data' | 'renderItem' | 'onRefresh'> {
  data: readonly Row[];
  renderItem: (row: { item: Row; index: number }) => React.ReactElement | null;
  /** For rows from a server: an empty list says whether it is loading, has no rows, or could not be loaded. */
  phase?: ListPhase;
  /** Grows when other rows were asked for, which are shown from the first one on. */
  searches?: number;
  /** A next page is being fetched. */
  loading?: boolean;
  hasMore?: boolean;
  /** The shown rows are being loaded again, after a pull, a search or an operation. */
  refreshing?: boolean;
  /** Asks again for a page that could not be loaded. */
  onRetry?: () => void;
  onRefresh?: () => void;
  /** The text if the server has no rows. */
  emptyText?: string;
  /** The line above the rows, with their total. */
  headerTotal?: string;
  headerTotalStyle?: StyleProp<TextStyle>;
  HeaderComponent?: React.ReactNode;
  /** While a search is on: a line above the rows says so, and a press on it ends the search. */
  onShowAll?: () => void;
  /** The conditions of that search. */
  searchedFor?: string;
  ref?: React.Ref<FlatList<Row>>;
}

/** The rows of the list in which a card stands. */
export const ListRows = React.createContext<readonly unknown[] | undefined>(undefined);

/**
 * The keys of rows. Each row has its own, so that a finger on one never presses the next, which comes to its place. If a row has none, or
 * one that is taken, as bookings of one room have, its place tells it apart.
 */
function keysOf<Row>(rows: readonly Row[], keyOf = (row: Row, _place: number): string => identityOf(row ?? {})): string[] {
  const taken = new Set(['']);
  return rows.map((row, place) => {
    const own = keyOf(row, place);
    const unique = taken.has(own) ? `${own} ${place}` : own;
    taken.add(unique);
    return unique;
  });
}

interface RowProps<Row> {
  row: { item: Row; index: number };
  draw: KtDataListProps<Row>['renderItem'];
}

const DrawnRow = <Row,>({ row, draw }: RowProps<Row>): React.ReactNode => draw(row);

/** If a record cannot be drawn, only its row shows the fault, and the list stays. */
export const GuardedRow = <Row,>(props: RowProps<Row>): React.ReactElement => (
  <ErrorBoundary place="列表" record={props.row.item} fallback={() => <Text style={styles.undrawn}>这条记录无法显示，问题已上报</Text>}>
    <DrawnRow {...props} />
  </ErrorBoundary>
);

/** The paged list of a screen. Only this component tunes long lists: it draws few rows at first, and keeps few of them. */
export function KtDataList<Row>(props: KtDataListProps<Row>): React.ReactNode {
  const {
    data,
    phase,
    searches = 0,
    loading,
    hasMore,
    onRetry,
    onRefresh,
    refreshing = false,
    emptyText,
    headerTotal,
    headerTotalStyle,
    HeaderComponent,
    onShowAll,
    searchedFor,
    renderItem,
    onScroll,
    onEndReached,
    keyExtractor,
    ref,
    ...rest
  } = props;
  const list = React.useRef<FlatList<Row>>(null);
  React.useImperativeHandle(ref, () => list.current!);
  React.useLayoutEffect(() => {
    // The first rows may come below a head in which the user has scrolled meanwhile.
    if (searches > 1) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [searches]);
  const windowSize = useWindowSize(data.length > 0);
  const sizes = useFilledScreen(data.length, () => {
    if (hasMore) onEndReached?.({ distanceFromEnd: 0 });
  });
  const { bottom } = useSafeAreaInsets();
  const [followers] = React.useState(() => new Set<() => void>());
  const keys = React.useMemo(() => keysOf(data, keyExtractor), [data, keyExtractor]);
  return (
    <View style={styles.list}>
      {HeaderComponent}
      {Boolean(headerTotal) && <Text style={[styles.total, headerTotalStyle]}>{headerTotal}</Text>}
      {onShowAll && (
        <Touch accessibilityRole="button" onPress={removing(onShowAll)} style={styles.searched}>
          <Icon name="search" style={styles.searchedText} />
          <View style={styles.searchedTexts}>
            <Text style={styles.searchedText}>已按条件搜索，点击显示全部</Text>
            {Boolean(searchedFor) && (
              <Text numberOfLines={2} style={styles.searchedFor}>
                条件：{searchedFor}
              </Text>
            )}
          </View>
        </Touch>
      )}
      {refreshing && (
        <View style={styles.refreshing} pointerEvents="none">
          <ActivityIndicator accessibilityLabel="正在更新" color={role.action} style={styles.spinner} />
        </View>
      )}
      <Scrolled value={followers}>
        <ListRows value={data}>
          <SettledRows keys={keys}>
            <FlatList
              windowSize={windowSize}
              initialNumToRender={drawnAtFirst}
              maxToRenderPerBatch={6}
              CellRendererComponent={SettledCell}
              keyExtractor={(_row, index) => keys[index]!}
              keyboardShouldPersistTaps="handled"
              onEndReachedThreshold={0.3}
              refreshControl={
                // The spinner above replaces the one of `RefreshControl`, which would push the rows away from the finger.
                onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} colors={[role.action]} tintColor={role.action} />
              }
              ListEmptyComponent={<PhaseView phase={phase ?? 'after'} emptyText={emptyText || undefined} />}
              ListFooterComponent={<KtListFooterView isLoading={loading} data={data} hasMore={hasMore} onRetry={onRetry} />}
              contentContainerStyle={data.length ? { paddingBottom: 16 + bottom } : styles.empty}
              {...rest}
              ref={list}
              {...sizes}
              onEndReached={onEndReached}
              onScroll={(event) => {
                onScroll?.(event);
                followers.forEach((look) => look());
              }}
              data={data as Row[]}
              renderItem={({ item, index }) => <GuardedRow row={{ item, index }} draw={renderItem} />}
            />
          </SettledRows>
        </ListRows>
      </Scrolled>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  total: { paddingHorizontal: 12, paddingTop: 8, paddingBottom: 4, fontSize: 12, lineHeight: 16, color: role.quiet },
  searched: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, backgroundColor: role.chosen },
  searchedTexts: { flex: 1 },
  searchedFor: { fontSize: 12, lineHeight: 18, color: role.ink },
  searchedText: { fontSize: 14, lineHeight: 20, color: role.action },
  /** The spinner lies over the first row. */
  refreshing: { height: 0, zIndex: 1, alignItems: 'center' },
  spinner: { marginTop: 8, padding: 8, borderRadius: 20, borderWidth: 1, borderColor: role.line, backgroundColor: role.surface },
  undrawn: { margin: 10, padding: 16, borderRadius: 12, fontSize: 14, color: role.quiet, backgroundColor: role.surface },
  empty: { flexGrow: 1 },
});
