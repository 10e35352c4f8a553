import dayjs from 'dayjs';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LatestOrder, RankedProduct } from '@/api/records/crm/sales';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Touch } from '@/components/base/Touch';
import { KtProductList } from '@/components/card/KtProductList';
import { KtProductListBottom } from '@/components/card/KtProductListBottom';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import { color, role } from '@/components/theme';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { knownCurrency } from '@/core/unit/money';
import { productLine } from '@/orders/orderGoods';
import { currentPeriod } from '@/orders/periods';
import { afterSecrecy, moneyOn } from '@/orders/secrecy';
import { pagedAs } from '@/api/endpoint';

/** The ranges of time to choose from. A range without days shows the latest order, the others the products that were bought most. */
const ranges: { title: string; days?: () => { startTime: string; endTime: string } }[] = [
  { title: '最近一次' },
  {
    title: '三十天内',
    days: () => ({ startTime: dayjs().subtract(29, 'day').format('YYYY-MM-DD 00:00:00'), endTime: dayjs().format('YYYY-MM-DD 23:59:59') }),
  },
  { title: '本年', days: () => currentPeriod('year') },
];

type Row = LatestOrder & RankedProduct;

type Secrecy = Pick<Page, 'secrecyFlag'>;

/** "--" if the server leaves out a sum, which is not 0. */
const moneyText = (amount: RankedProduct['sumMoney'], page: Secrecy): string =>
  moneyOn(page)(knownCurrency(amount, { format: true }) ?? '--');

const LatestCard = ({ order, page }: { order: LatestOrder; page: Secrecy }): React.ReactNode => {
  const lines = order.orderMerchandiseDTO ?? [];
  const quantity = unit.math.add(0, ...lines.map(({ businessQuantity }) => Number(businessQuantity) || 0));
  return (
    <View style={styles.order}>
      <KtProductList
        atOnce
        title={{ left: `订单号：${order.orderNo ?? ''}`, right: unit.formatDate(order.createDate, 'YYYY.MM.DD') }}
        list={lines.map((line) => productLine(line, page))}
      />
      <KtProductListBottom
        total={moneyText(order.orderTotalPrice, page)}
        totalFormat={false}
        totalQuantity={unit.currency(quantity, { prefix: '' })}
      />
    </View>
  );
};

const ProductRow = ({ product, place, page }: { product: RankedProduct; place: number; page: Secrecy }): React.ReactNode => (
  <View style={styles.product}>
    <Text style={styles.place}>{String(place).padStart(2, '0')}</Text>
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.name}>
        {getDistinctProductName(product) || '-'}
      </Text>
      <Text style={styles.note}>
        {`${product.businessQuantity ?? 0}${getUnitName(product)}  金额：${moneyText(product.businessDealTotalPrice, page)}`}
      </Text>
    </View>
  </View>
);

interface Customer {
  customerId?: string;
}

/** A customer's latest order, or the products that they bought most in a period. */
export class CustomerOrders extends ListPage<Row, Customer, { range: number }> {
  override state = { range: 0 };
  secrecyFlag?: boolean;

  list = this.createList({
    load: pagedAs(vodidiOrder.querySaleOrderInfoLately, async (asked) => {
      const { days } = ranges[this.state.range]!;
      const query = { ...asked, customerIds: [this.props.customerId ?? ''] };
      if (days) return vodidiOrder.querySaleOrderInfoForCrm({ ...query, moneyRankingType: 0, queryType: '2', ...days() });
      const order = await vodidiOrder.querySaleOrderInfoLately(query);
      return order?.orderNo ? [order] : [];
    }),
    enrich: (rows) => afterSecrecy(rows, this),
  });

  private choose = (range: number): void => {
    this.setState({ range }, () => {
      // The old figures must not stand under the new range if the server doesn't answer.
      this.list.clear();
      void this.list.reload();
    });
  };

  override headerTotal(): string {
    const [first] = this.list.rows;
    return ranges[this.state.range]!.days && first ? `总额：${moneyText(first.sumMoney, this)}` : '';
  }

  override listProps(): KtDataListProps<Row> {
    const { range } = this.state;
    const chips = (
      <View style={styles.ranges}>
        {ranges.map(({ title }, index) => (
          <Touch
            key={title}
            accessibilityRole="tab"
            aria-selected={index === range}
            onPress={() => this.choose(index)}
            style={[styles.range, index === range && styles.chosen]}
          >
            <Text style={[styles.rangeText, index === range && styles.chosenText]}>{title}</Text>
          </Touch>
        ))}
      </View>
    );
    return { ...super.listProps(), HeaderComponent: chips };
  }

  renderItem({ item, index }: { item: Row; index: number }): React.ReactElement {
    return item.orderNo ? <LatestCard order={item} page={this} /> : <ProductRow product={item} place={index + 1} page={this} />;
  }
}

const styles = StyleSheet.create({
  ranges: { flexDirection: 'row', gap: 8, padding: 8 },
  range: { flex: 1, borderRadius: 22, alignItems: 'center', backgroundColor: role.surface },
  chosen: { backgroundColor: role.action },
  rangeText: { fontSize: 14, color: role.quiet },
  chosenText: { fontWeight: '600', color: color.white },
  order: { marginBottom: 8, backgroundColor: role.surface },
  product: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 1,
    paddingHorizontal: 12,
    paddingVertical: 12,
    backgroundColor: role.surface,
  },
  place: { width: 28, fontSize: 18, fontWeight: '600', color: role.action },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, color: role.ink },
  note: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
