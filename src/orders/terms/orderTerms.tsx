import React from 'react';
import { call } from '@/api/endpoint';
import type { Order, OrderType } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { filePaths } from '@/components/form/uploads';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { editing } from '@/documents/usual';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { depositFault, depositFields, depositOf, remarksFields } from './entryRows';
import { fileFields, uploadFields } from '@/components/form/uploadFields';
import { voucherNames } from '../goods/vouchers';
import { leavesBalance } from '@/vocabulary/orders';
import { CutBillMoney, PaymentTerm } from '../OrderCells';
import { yuanOn } from '../secrecy';

interface NoteSettings {
  /** What the server needs beside the number to find the order. */
  named?: (order: Order) => { enterpriseId?: Order['supplierEnterpriseId'] };
  /** False: the server keeps no name of an attachment, so that nobody is asked for one. */
  isTitled?: boolean;
}

/** What is said of an order in words and pictures, as long as it can be changed. */
export function noteChanges(
  orderType: OrderType,
  shared: Pick<Operation<Order>, 'needed' | 'isFor'>,
  { named = () => ({}), isTitled = true }: NoteSettings = {},
) {
  const change = { ...shared, point: '修改', stays: true, keepsFigure: true } as const;
  return {
    remarks: operation({
      ...change,
      ask: ({ orderRemarks }: Order) => form('备注', remarksFields, { remarks: orderRemarks }),
      send: (order, { remarks }) =>
        call(vodidiOrder.updateOrderRemarks, {
          orderNo: order.orderNo,
          orderRemarks: String(remarks?.value ?? ''),
          orderType,
          ...named(order),
        }),
    }),
    accessory: operation({
      ...change,
      ask: ({ orderAccessory, orderAccessoryName }: Order) =>
        form('上传附件', isTitled ? uploadFields : fileFields, { file: orderAccessory ? [orderAccessory] : [], orderAccessoryName }),
      send: (order, { file, orderAccessoryName }) => {
        const [orderAccessory] = filePaths(file);
        if (!orderAccessory) throw '请上传附件后提交';
        const title = isTitled && { orderAccessoryName: String(orderAccessoryName?.value ?? '') };
        return call(vodidiOrder.updateOrderAccessory, { orderNo: order.orderNo, orderAccessory, ...title, orderType, ...named(order) });
      },
    }),
  };
}

/** Remarks and attachment of an order. What is missing can be added as long as the order can be changed. */
export function noteFacts(order: Order, { remarks, accessory }: ReturnType<typeof noteChanges>, page: Page): Fact[] {
  const { orderRemarks, orderAccessory, orderAccessoryName } = order;
  const editRemarks = changedBy(remarks, order, page);
  const editAccessory = changedBy(accessory, order, page);
  return [
    { label: '备注', value: orderRemarks || (editRemarks ? '添加' : '--'), ...editRemarks },
    {
      label: '附件',
      value: editAccessory ? '添加' : '--',
      ...(orderAccessory && { render: () => <AccessoryPreview files={[orderAccessory]} name={orderAccessoryName} /> }),
      ...editAccessory,
    },
  ];
}

/** What the receiver has signed, once the goods have come. Who may replace it does so with `change`. */
export const certificateFacts = (
  { deliveryCertificate }: Pick<Order, 'deliveryCertificate'>,
  change?: ReturnType<typeof changedBy>,
): Fact[] =>
  deliveryCertificate || change
    ? [{ label: '到货凭证', render: () => <AccessoryPreview files={deliveryCertificate ? [deliveryCertificate] : []} />, ...change }]
    : [];

/** What can still be added to an order, and what its buyer calls coupons. */
export interface OrderAdditions {
  couponName?: string;
  /** Some orders have no deposit. */
  deposit?: Operation<Order>;
  notes: ReturnType<typeof noteChanges>;
}

export const addDeposit = (shared: Pick<Operation<Order>, 'needed' | 'isFor'>) =>
  editing({
    ...shared,
    keepsFigure: true,
    ask: () => form('订金', depositFields),
    send: ({ orderNo }: Order, values) => {
      const orderDeposit = depositOf(values);
      const fault = depositFault(orderDeposit);
      if (fault) throw fault;
      return call(vodidiOrder.orderAddDeposit, { orderNo, orderDeposit });
    },
  });

/** What can be said of an order while it waits for its approval, by everyone who sees it. */
export function additionsTo(orderType: OrderType): OrderAdditions {
  const shared = { needed: 'never', isFor: ({ orderStatus }: Order) => orderStatus === 'PENDING_REVIEW_ORDER_STATUS' } as const;
  return { deposit: addDeposit(shared), notes: noteChanges(orderType, shared) };
}

/** What an order says beside its lines, under the names that its entry gives it. */
export function orderTerms(order: Order, { deposit, notes, couponName = '抵用券' }: OrderAdditions, page: Page): Fact[] {
  const money = yuanOn(page);
  const { itemNumber, earnestMoney, tax } = order;
  const vouchers: [label: string, names: string][] = [
    [couponName, voucherNames(order.policyCouponInfoDTOList)],
    ['红包', voucherNames(order.promoPolicyGetDTOS)],
  ];
  const isBalanceUsed = !leavesBalance(order.useCutBillFlag);
  const balance = isBalanceUsed ? money(order.ordercutbillTotalPrice) : '未使用';
  const hasDeposit = Number(earnestMoney) > 0;
  const change = hasDeposit || !deposit ? undefined : changedBy(deposit, order, page);
  return [
    { label: '付款条件', render: () => <PaymentTerm order={order} money={money} /> },
    ['项目单号', itemNumber],
    ...noteFacts(order, notes, page),
    { label: '订金', value: hasDeposit ? money(earnestMoney) : change && '添加', ...change },
    { label: '割账金额', render: () => <CutBillMoney order={order} text={balance} money={money} /> },
    ...vouchers.filter(([, names]) => names),
    ['销项税额', money(tax)],
  ];
}
