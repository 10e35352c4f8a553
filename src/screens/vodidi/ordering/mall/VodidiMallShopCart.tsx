import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtProductItem } from '@/components/card/KtProductItem';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { role } from '@/components/theme';
import { productLine } from '@/orders/orderGoods';
import { cartOf } from './CartDraft';
import { MallBasePage } from './MallBasePage';
import { type CartRow, type MallSupplier, warehouseFact } from './mallRecord';

interface Group {
  com: MallSupplier;
  /** Each main row with the gifts and tied products under it. */
  lines: CartRow[][];
}

function groupsOf(cart: CartRow[]): Group[] {
  const suppliers = new Map(cart.map(({ com }) => [com?.companyId, com ?? {}]));
  return [...suppliers.values()].map((com) => {
    const lines: CartRow[][] = [];
    for (const row of cartOf(com, cart)) {
      if (row.isMain || !lines.length) lines.push([row]);
      else lines.at(-1)?.push(row);
    }
    return { com, lines };
  });
}

const keyOf = ([row]: CartRow[]): string =>
  [row?.m_companyId, row?.materialId, row?.packageValueList, row?.warehouseType, row?.warehouseId].join('|');

/** The cart, supplier by supplier. Each order goes to one supplier. */
export default class VodidiMallShopCart extends MallBasePage<{ left: string[] }> {
  /** The lines that are left out of the next order. */
  override state = { left: [] as string[] };

  private toggle(key: string): void {
    const { left } = this.state;
    this.setState({ left: left.includes(key) ? left.filter((other) => other !== key) : [...left, key] });
  }

  private remove({ com, lines }: Group, line: CartRow[]): void {
    const rows = lines.filter((other) => other !== line).flat();
    ktOperateBtn.delete(() => void this.setCart(com, rows));
  }

  private order({ com, lines }: Group): void {
    const isChosen = (line: CartRow[]): boolean => !this.state.left.includes(keyOf(line));
    const rest = lines.filter((line) => !isChosen(line)).flat();
    this.placeCart(com, lines.filter(isChosen).flat(), rest);
  }

  private renderLine(group: Group, line: CartRow[]): React.ReactNode {
    const key = keyOf(line);
    const isChosen = !this.state.left.includes(key);
    const [main, ...others] = line;
    const name = main?.productName ?? '';
    return (
      <View key={key} style={styles.line}>
        <Touch accessibilityRole="checkbox" aria-checked={isChosen} accessibilityLabel={name} onPress={() => this.toggle(key)}>
          <Tick isChosen={isChosen} />
        </Touch>
        <View style={styles.products}>
          <KtProductItem data={{ ...productLine(main ?? {}), expandList: [warehouseFact(main ?? {})] }} />
          {others.map((row, index) => (
            <KtProductItem key={index} data={productLine(row)} />
          ))}
        </View>
        <Touch accessibilityRole="button" accessibilityLabel={`删除 ${name}`} onPress={() => this.remove(group, line)}>
          <Icon name="delete" style={styles.delete} />
        </Touch>
      </View>
    );
  }

  private renderGroup = (group: Group): React.ReactNode => {
    const { com, lines } = group;
    const count = lines.filter((line) => !this.state.left.includes(keyOf(line))).length;
    return (
      <View key={com.companyId} style={styles.group}>
        <Text style={styles.supplier}>{com.companyName}</Text>
        {lines.map((line) => this.renderLine(group, line))}
        <View style={styles.bar}>
          <Button title={`去下单 (${count})`} disabled={!count} onPress={() => this.order(group)} />
        </View>
      </View>
    );
  };

  override renderContent(): React.ReactNode {
    const groups = groupsOf(this.record.cardInfo ?? []);
    return (
      <>
        <Header title="购物车" onBack={this.props.navigation.goBack} />
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={groups.length ? undefined : styles.empty}>
          {groups.length ? groups.map(this.renderGroup) : <KtListEmptyView desc="购物车还是空的" />}
          <SafeBottom />
        </ScrollView>
        <FocusRefresh onUpdate={this._onUpdate} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1 },
  group: { marginBottom: 8, backgroundColor: role.surface },
  supplier: { paddingHorizontal: 12, paddingVertical: 12, fontSize: 16, fontWeight: '600', color: role.ink },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  products: { flex: 1 },
  delete: { fontSize: 20, color: role.quiet },
  bar: { flexDirection: 'row', justifyContent: 'flex-end', padding: 12 },
});
