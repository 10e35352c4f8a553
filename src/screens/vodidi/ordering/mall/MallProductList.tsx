import React from 'react';
import { type FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, Text, View } from 'react-native';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { KtDataList } from '@/components/list/KtDataList';
import type { ListLoader } from '@/components/list/ListLoader';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { GesturesUpDown } from './GesturesUpDown';
import { MallProductItem } from './MallProductItem';

interface Props {
  list: ListLoader<TradedProduct>;
  title?: string;
  canBuy?: boolean;
  /** Called when the list is pulled down, if more than the products has to be read. */
  onRefresh?: () => void;
  onPress: (product: TradedProduct) => void;
  onAdd: (product: TradedProduct) => void;
}

/** Products of the mall, with a button to the end of the list and back. */
export class MallProductList extends React.Component<Props, { direction: 'up' | 'down' }> {
  override state = { direction: 'down' as 'up' | 'down' };
  private rows = React.createRef<FlatList<TradedProduct>>();

  private onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const { contentOffset, layoutMeasurement } = nativeEvent;
    const direction = contentOffset.y > layoutMeasurement.height / 2 ? 'up' : 'down';
    if (direction !== this.state.direction) this.setState({ direction });
  };

  private jump = (): void => {
    if (this.state.direction === 'up') this.rows.current?.scrollToOffset({ offset: 0, animated: true });
    else this.rows.current?.scrollToEnd({ animated: true });
  };

  override render(): React.ReactNode {
    const { list, title = '商品列表', canBuy, onRefresh = () => void list.refresh(), onPress, onAdd } = this.props;
    const { rows, total, paging, phase } = list;
    return (
      <View style={styles.list}>
        <View style={styles.header}>
          <Text style={styles.title}>{title}</Text>
          {list.isCounted && <Text style={styles.total}>共有{total}款商品</Text>}
        </View>
        <KtDataList
          ref={this.rows}
          data={rows}
          extraData={canBuy}
          {...paging}
          emptyText={unit.emptyData(phase)}
          onRefresh={onRefresh}
          onScroll={this.onScroll}
          scrollEventThrottle={100}
          {...(rows.length > 0 && { contentContainerStyle: styles.rows })}
          renderItem={({ item }) => (
            <MallProductItem product={item} canBuy={canBuy} onPress={() => onPress(item)} onAdd={() => onAdd(item)} />
          )}
        />
        {rows.length > 6 && <GesturesUpDown direction={this.state.direction} onPress={this.jump} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  /** The last products can be scrolled above the floating buttons. */
  rows: { paddingBottom: 220 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12, height: 40 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  total: { fontSize: 14, color: role.quiet },
});
