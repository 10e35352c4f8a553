import React from 'react';
import type { ChangedGoods, DeliveryChange, OrderChange } from '@/api/records/saleProjects/orderChanges';
import { getDocumentProductName } from '@/core/productTexts';
import { isKnown, knownCurrency } from '@/core/unit/money';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { moneyOn } from '@/orders/secrecy';
import { getPaymentTerms, getType, stateText } from './changeVocabulary';
import { StateCell } from './StateCell';

/** A quantity with its unit. Empty if there is none. */
export const withUnit = (quantity: unknown, unitName?: string, separator = ' '): string =>
  isKnown(quantity) ? `${String(quantity)}${separator}${unitName ?? ''}` : '';

export const goodsText = (goods: ChangedGoods | DeliveryChange): string =>
  [getDocumentProductName(goods), goods.diameterRangeStr, goods.lengthRangeStr].filter(Boolean).join(' ');

export const statesOf = ({ statusQuantityMap, unitName }: ChangedGoods): string[] =>
  Object.entries(statusQuantityMap ?? {}).map(([state, quantity]) => stateText(state, quantity, unitName));

/** An approved request has the number of its approval. */
const numberFact = ({ businessNo, tabValue }: OrderChange): Fact => [tabValue === 'Already_Ratify' ? '批准单号' : '申请单号', businessNo];
const customerFact = ({ customerName }: OrderChange): Fact => ['客户名称', customerName];
const orderFact = ({ orderNo }: OrderChange): Fact => ['订单号', orderNo];
const goodsFact = (change: OrderChange): Fact => [
  '商品信息',
  goodsText(change) || (change.orderChangeDeliveryList ?? []).map(goodsText).join('、'),
];

/** The facts of a request about one line, or about several that change in the same way. */
export const cardFacts = (change: OrderChange): Fact[] => [numberFact(change), customerFact(change), goodsFact(change)];

/** The facts of a request whose other facts stand at its lines. */
export const orderFacts = (change: OrderChange): Fact[] => [numberFact(change), customerFact(change), orderFact(change)];

/** The facts of a request that changes a term of an order. */
export function termFacts(change: OrderChange): Fact[] {
  const { orderQuantity, unitName, changeQuantity, smallestUnitName, changeType } = change;
  const type: Fact = ['变更类型', getType(changeType)];
  if (changeType === 'Payment_Change') return [...orderFacts(change), type];
  return [
    ...orderFacts(change),
    goodsFact(change),
    ['订单量', withUnit(orderQuantity, unitName)],
    ['可变更量', withUnit(changeQuantity, smallestUnitName, '')],
    type,
    { label: '当前订单状态', render: () => <StateCell states={statesOf(change)} /> },
  ];
}

const money = (price: OrderChange['sufChangePrice']): string => knownCurrency(price) ?? '';

/** The old value and the new one. Whoever decides on a new price has to know both prices, and nobody else. */
export function getTextData(change: OrderChange, page: Page): Fact[] {
  const { changeType, unitName, preChangeQuantity, sufChangeQuantity, preChangePrice, sufChangePrice, tabValue } = change;
  const show = moneyOn(page);
  if (changeType === 'Quantity_Change') {
    return [
      ['原', withUnit(preChangeQuantity, unitName)],
      ['现', withUnit(sufChangeQuantity, unitName)],
      ['单价', show(money(sufChangePrice))],
    ];
  }
  if (changeType === 'Price_Change') {
    const prices = [money(preChangePrice), money(sufChangePrice)];
    const [before, after] = tabValue === 'Wait_Audit' ? prices : prices.map(show);
    return [
      ['原', before],
      ['现', after],
    ];
  }
  if (changeType !== 'Payment_Change') return [];
  const { preChangePayment, sufChangePayment, maxPayDayAfterReceipt } = change;
  const days = sufChangePayment === 'CashOnDelivery' ? `时间${maxPayDayAfterReceipt || 0}天` : '';
  return [
    ['原', getPaymentTerms(preChangePayment)],
    ['现', getPaymentTerms(sufChangePayment) + days],
  ];
}
