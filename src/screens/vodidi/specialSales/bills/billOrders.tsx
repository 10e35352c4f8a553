import React from 'react';
import type { BillOrder, BillState, SoldLine } from '@/api/records/specialSales/billOrders';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choiceField } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { type Amount, knownCurrency } from '@/core/unit/money';
import { type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { saleSide } from '@/orders/entry/saleSide';
import { goodsOf, priceText } from './billLines';
import { add, cancel, changeRemarks, collect, editIn, issue, orderIn, remove, submit } from './billOperations';
import { LinePrice } from './LinePrice';

const search = ({ permissions }: Page): FormField[] => {
  const { partners } = saleSide((body) => withRel(body, permissions.perSearchRel));
  return [choiceField('客户名称', 'customer', 'shortname', partners, { placeholder: '请选择客户名称' }), periodField];
};

const money = (amount: Amount): string | undefined => knownCurrency(amount, { format: true });

const soldLine = (line: SoldLine): ProductLine => ({
  ...goodsOf(line),
  price: priceText(line),
  quantity: `${line.orderQuantity ?? '--'}${line.unitName || line.smallUnitName || ''}`,
});

const issuedLine = (line: SoldLine): ProductLine => ({
  ...soldLine(line),
  quantity: `${line.stockOutQuantity ?? '--'}${line.smallUnitName ?? ''}`,
});

/** How much of a line is in stock, and how much has left, as far as that matters in a state. */
function stockFacts({ stockQuantity, stockOutQuantity, smallUnitName }: SoldLine, state: BillState): ProductLine['expandList'] {
  const inUnit = (quantity: number | string): string => (quantity === '' ? '' : `${quantity}${smallUnitName ?? ''}`);
  const left = { label: '已出库量', value: inUnit(stockOutQuantity ?? 0) };
  const inStock = { label: '订单当前在库量', value: inUnit(stockQuantity ?? '') };
  if (state === 'Stock_Out') return [left];
  return state === 'Payment_Received' ? [inStock, left] : [inStock];
}

/** Some of the goods of a paid order may have left before the others were there. */
const paidLine = (line: SoldLine): ProductLine => ({
  ...soldLine(line),
  ...(Number(line.stockOutQuantity) > 0 && { expandList: stockFacts(line, 'Stock_Out') }),
});

const lineOnCard: Partial<Record<BillState, typeof soldLine>> = { Payment_Received: paidLine, Stock_Out: issuedLine };

function paymentFacts({ receivingNo, orderNo, receivingAccountName, dealTotalPrice }: BillOrder, state: BillState): Fact[] {
  if (state !== 'Payment_Received' && state !== 'Stock_Out') return [];
  return [
    ...(state === 'Stock_Out' ? [['收款单号', receivingNo || '--'] as Fact] : []),
    ['订单号', orderNo || '--'],
    ['收款账号', receivingAccountName || '--'],
    ['收款金额', money(dealTotalPrice)],
  ];
}

function remarksFact(order: BillOrder, state: BillState, page: Page): Fact {
  const change = state === 'Wait_Submit' ? changedBy(changeRemarks, order, page) : undefined;
  return { label: '备注', value: order.orderRemarks || (change ? '添加' : '--'), ...change };
}

function ordersIn(title: string, state: BillState, operations: Operation<BillOrder>[], own: Partial<Tab<BillOrder>> = {}): Tab<any> {
  return tab<BillOrder>({
    title,
    value: state,
    list: call(vodidiOrder.prepareQueryPage, { businessType: 'Order_Sales', businessStatus: state }),
    search,
    searchNames: { customer: 'purchaseEnterpriseId' },
    detail: (named) => orderIn(state, named),
    owner: ({ purchaseName, date }) => ({ company: { name: purchaseName, date: date && unit.formatDate(date, 'YYYY-MM-DD HH:mm') } }),
    caption: ({ applyNo, superiorStaffName }) => ({
      left: `申请单号:${applyNo ?? ''}`,
      right: superiorStaffName && `主管:${superiorStaffName}`,
    }),
    lines: ({ merchandiseList }) => (merchandiseList ?? []).map(lineOnCard[state] ?? soldLine),
    sum: ({ discountTotalPrice }) => `总额：${money(discountTotalPrice) ?? '--'}`,
    operations,
    ...own,
    onDetail: {
      lines: ({ merchandiseList }) => (merchandiseList ?? []).map((line) => ({ ...soldLine(line), expandList: stockFacts(line, state) })),
      facts: (order, page) => [
        ...paymentFacts(order, state),
        remarksFact(order, state, page),
        ['付款条件', '有款发货'],
        ['销项税额', money(order.totalTax)],
      ],
      ...own.onDetail,
    },
  });
}

/** Sales that are paid before the goods leave. */
export const billOrders: Kind<BillOrder> = {
  title: '开单销售',
  tabs: [
    ordersIn('待提交', 'Wait_Submit', [cancel, editIn('Wait_Submit'), submit]),
    ordersIn('待收款', 'Wait_Receive', [cancel, editIn('Wait_Receive'), collect], {
      onDetail: { lineRight: (order, index, page) => <LinePrice order={order} line={order.merchandiseList![index]!} page={page} /> },
    }),
    ordersIn('已收款', 'Payment_Received', [issue], { picksLines: true }),
    ordersIn('已出库', 'Stock_Out', []),
    ordersIn('已失效', 'Already_Fail', [remove]),
  ],
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  add,
};
