import { call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import type { SupplierAccount, SupplierBalance, SupplierCut } from '@/api/records/zezeva/supplierAccounts';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { labelOf } from '@/components/form/entries';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { getPayTerm } from '@/vocabulary/orders';
import { natures } from '@/screens/vodidi/marketing/records/cutBills';
import { OrderCard } from '@/orders/OrderCard';
import { goodsOf, withState } from '@/orders/orderGoods';
import { boughtLine } from '../orders/purchaseOrders';
import { amountText, bySupplier, supplierOwner } from './supplierFields';

// The company's balances with its suppliers, which can only be read.

const balance = (title: string, type: '0' | '1') =>
  tab({
    title,
    value: type,
    list: call(vodidiPurchase.getAvailableBalancePage, { type }),
    detail: noDetail,
    owner: supplierOwner,
    headFacts: ({ payTerm, limitMoney }) => [
      ['付款条件', getPayTerm(payTerm)],
      ...(limitMoney ? [['信用限额', amountText(limitMoney)] as [string, string]] : []),
    ],
    sum: ({ availableBalance }) => `${title}：${amountText(availableBalance)}`,
  });

export const availableBalances: Kind<SupplierBalance> = { title: '可用余额', tabs: [balance('可用下单', '0'), balance('可用发货', '1')] };

export const availableOrders: Kind<Order> = {
  title: '可用订单',
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiPurchase.getAvailableOrderPage, {}),
      detail: noDetail,
      search: bySupplier,
      Card: OrderCard,
      lines: (order, page) => goodsOf(order).map((line) => withState(boughtLine)(line, page)),
      facts: ({ orderNo, supplierName, payTerm }) => [
        ['订单号', orderNo],
        ['供应商', supplierName],
        ['付款条件', getPayTerm(payTerm)],
      ],
    }),
  ],
};

const cut = (title: string, type: '0' | '1') =>
  tab({
    title,
    value: type,
    list: call(vodidiPurchase.getCutBillPage, { type }),
    detail: noDetail,
    search: bySupplier,
    owner: supplierOwner,
    headFacts: ({ billNo, natureCnValue, cutBillComments }) =>
      type === '0'
        ? []
        : [
            ['单号', billNo],
            ['性质', labelOf(natures, natureCnValue)],
            ['备注', cutBillComments],
          ],
    sum: ({ price }) => `割账金额：${amountText(price)}`,
  });

export const cuts: Kind<SupplierCut> = { title: '割账', tabs: [cut('汇总', '0'), cut('明细', '1')] };

export const accountCheck: Kind<SupplierAccount> = {
  title: '账款核对',
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiPurchase.getAccountCheckPage, {}),
      detail: noDetail,
      search: bySupplier,
      owner: supplierOwner,
      headFacts: ({ orderMoney, paidMoney }) => [
        ['订单金额', amountText(orderMoney)],
        ['已付金额', amountText(paidMoney)],
      ],
      sum: ({ unpaidMoney }) => `未付金额：${amountText(unpaidMoney)}`,
    }),
  ],
};
