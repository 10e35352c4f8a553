import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SwitchProduct, SwitchStation } from '@/api/records/mom/changeovers';
import { Icon } from '@/components/base/Icon';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtTextItems } from '@/components/card/KtTextItem';
import { type OneTick, useTick } from '@/components/list/oneTick';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';

interface ProductProps {
  product: SwitchProduct;
  station: SwitchStation;
  ticks: OneTick<SwitchProduct>;
}

/** A product that the station could make. A press anywhere on it ticks it. */
function ProductChoice({ product, station, ticks }: ProductProps): React.ReactNode {
  const [isTicked, press] = useTick(ticks, product, station);
  const { productName, unitName } = product;
  const orders = product.orders ?? [];
  return (
    <Touch
      accessibilityRole="radio"
      accessibilityState={{ checked: isTicked }}
      accessibilityLabel={`选择${productName ?? ''}`}
      onPress={press}
      style={[styles.product, isTicked && styles.chosen]}
    >
      <Tick isChosen={isTicked} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.name}>{productName || '-'}</Text>
          <Text style={styles.sum}>{withUnitName(unit.math.add(...orders.map(({ orderNum }) => orderNum)), unitName)}</Text>
        </View>
        {orders.map(({ manufactureSn, orderSn, orderNum }, index) => (
          <View key={index} style={styles.line}>
            <Text style={styles.order}>{[manufactureSn, orderSn].filter(Boolean).join('\n') || '-'}</Text>
            <Text style={styles.quantity}>{withUnitName(orderNum ?? 0, unitName)}</Text>
          </View>
        ))}
      </View>
    </Touch>
  );
}

const factsOf = (station: SwitchStation): Fact[] => [
  ['生产线名称', station.prodLineName],
  ['班组名称', station.groupName],
  ['当前产品名称', station.productName],
  ['计划量', withUnitName(station.planQuantity, station.unitName)],
  ['生产量', withUnitName(station.productionQuantity, station.unitName)],
];

/** A station with what it makes, and what it could make next. */
export function StationCard({ station, ticks }: Omit<ProductProps, 'product'>): React.ReactNode {
  const products = (station.prodSwitchOrderDto?.switchProducts ?? []).filter(({ orders }) => orders?.length);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Icon name="prod-line" style={styles.icon} />
        <Text style={styles.station}>{station.deviceName || '-'}</Text>
        <Text style={styles.branch}>{station.lineBranchType === 'MAIN' ? '主线' : '支线'}</Text>
      </View>
      <KtTextItems rows={factsOf(station).map(toRow)} />
      {products.length > 0 && (
        <View style={styles.products}>
          <Text style={styles.caption}>当前可换型产品名称</Text>
          {products.map((product, index) => (
            <ProductChoice key={product.id ?? index} product={product} station={station} ticks={ticks} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingTop: 12, paddingBottom: 4 },
  icon: { fontSize: 22, color: role.action },
  station: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  branch: { fontSize: 14, color: role.quiet },
  products: { gap: 8, paddingHorizontal: 12, paddingBottom: 12 },
  caption: { fontSize: 14, lineHeight: 20, color: role.quiet },
  product: { minHeight: 44, flexDirection: 'row', gap: 12, padding: 12, borderRadius: 6, borderWidth: 1, borderColor: role.line },
  chosen: { borderColor: role.action, backgroundColor: role.chosen },
  texts: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', gap: 12 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  sum: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.amount },
  order: { flex: 1, fontSize: 14, lineHeight: 20, color: role.quiet },
  quantity: { fontSize: 14, lineHeight: 20, color: role.ink },
});
