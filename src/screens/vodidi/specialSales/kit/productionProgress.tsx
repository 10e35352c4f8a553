import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { MadeSoFar, OrderProgress } from '@/api/records/specialSales/fiduciaryOrders';
import type { OrderLine } from '@/api/records/ordering/orders';
import type { SpecialOrder } from '@/api/records/specialSales/specialOrders';
import { vodidiProduction } from '@/api/vodidiProduction';
import { KtProgress } from '@/components/card/KtProgress';
import { role } from '@/components/theme';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { goodsOf, linesOf } from '@/orders/orderGoods';
import { shownQuantity } from '@/vocabulary/quantities';

/** A line with the quantity that has been made. */
export type MadeLine = OrderLine & Pick<MadeSoFar, 'quantity'>;

/** Adds the known progress of production to the lines of an order. The other lines stay as they are. */
export function withProgress(order: SpecialOrder, progress: OrderProgress[]): SpecialOrder {
  const items = progress.find(({ purchaseNo }) => purchaseNo === order.orderNo)?.items;
  if (!items) return order;
  const follow = (line: OrderLine): OrderLine => ({ ...line, ...items.find(({ itemId }) => isSame(itemId, line.itemId)) });
  return {
    ...order,
    orderMerchandiseDTO: linesOf(order).map((line) => ({
      ...follow(line),
      orderMerchandiseDTOList: line.orderMerchandiseDTOList?.map(follow),
    })),
  };
}

export async function readProgress(orders: SpecialOrder[], page: Page): Promise<SpecialOrder[]> {
  const itemList = orders.map((order) => ({ purchaseNo: order.orderNo, items: goodsOf(order).map(({ itemId }) => ({ itemId })) }));
  const answer = await page.read(call(vodidiProduction.getInSystemDeliveryPeriod, { itemList }));
  return orders.map((order) => withProgress(order, answer?.itemList ?? []));
}

/** The values of the progress bar: the percentage that is made, with two decimals, and the marks below the bar. */
export function progressOf({ quantity, businessQuantity, unitName }: MadeLine) {
  const all = Number(businessQuantity) || 0;
  const percent = all ? unit.percent(Number(quantity) / all, { rate: '', mult: true }) : '0.00';
  return { percent, marks: [0, Math.floor(all / 2), all].map((mark) => `${mark}${unitName ?? ''}`) };
}

function Progress({ line }: { line: MadeLine }): React.ReactNode {
  const { quantity, businessQuantity, planDate } = line;
  const { percent, marks } = progressOf(line);
  return (
    <View style={styles.tips}>
      <Text style={styles.text}>
        生产进度：{shownQuantity(quantity)}/{shownQuantity(businessQuantity)}
      </Text>
      <KtProgress percent={Number(percent)} strokeWidth={9} radius={2} showInfo={false} top={`${percent}%`} bottom={marks} />
      <Text style={styles.text}>预计结束时间：{unit.formatDate(planDate!, 'YYYY-MM-DD HH:mm')}</Text>
    </View>
  );
}

/** The day when a line will be made. A press shows its progress. */
export const progressFacts = (line: MadeLine, pattern = 'YYYY-MM-DD') =>
  line.planDate ? [{ label: '预计交期', value: unit.formatDate(line.planDate, pattern), Tips: () => <Progress line={line} /> }] : [];

const styles = StyleSheet.create({ tips: { gap: 8 }, text: { fontSize: 14, lineHeight: 20, color: role.ink } });
