import { yuan } from '@/core/unit/money';
import React from 'react';
import { call } from '@/api/endpoint';
import type { Order, OrderType } from '@/api/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { filePaths } from '@/components/form/uploads';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { AccessoryPreview } from '../entry/AccessoryPreview';
import { depositFault, depositFields, depositOf } from '../kit/dialogs/DepositModal';
import { remarksFields } from '../kit/dialogs/RemarksModal';
import { uploadFields } from '../kit/dialogs/UploadFile';
import { voucherNames } from '../kit/vouchers';
import { CutBillMoney, type Money, PaymentTerm } from './OrderCells';

/** What is said of an order in words and pictures, as long as it can be changed. */
export function noteChanges(orderType: OrderType, shared: Pick<Operation<Order>, 'needed' | 'isFor'>) {
  const change = { ...shared, point: '修改', stays: true, keepsFigure: true } as const;
  return {
    remarks: operation({
      ...change,
      ask: ({ orderRemarks }: Order) => form('备注', remarksFields, { remarks: orderRemarks }),
      send: ({ orderNo }, { remarks }) =>
        call(vodidiOrder.updateOrderRemarks, { orderNo, orderRemarks: String(remarks?.value ?? ''), orderType }),
    }),
    accessory: operation({
      ...change,
      ask: ({ orderAccessory, orderAccessoryName }: Order) =>
        form('上传附件', uploadFields, { file: orderAccessory ? [orderAccessory] : [], orderAccessoryName }),
      send: ({ orderNo }, { file, orderAccessoryName }) => {
        const [orderAccessory] = filePaths(file);
        if (!orderAccessory) throw '请上传附件后提交';
        const name = String(orderAccessoryName?.value ?? '');
        return call(vodidiOrder.updateOrderAccessory, { orderNo, orderAccessory, orderAccessoryName: name, orderType });
      },
    }),
  };
}

/** Remarks and attachment of an order. What is missing can be added until `changes` end. */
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

/** What the receiver has signed, once the goods have come. */
export const certificateFacts = ({ deliveryCertificate }: Pick<Order, 'deliveryCertificate'>): Fact[] =>
  deliveryCertificate ? [{ label: '到货凭证', render: () => <AccessoryPreview files={[deliveryCertificate]} /> }] : [];

/** What can still be said of an order while it waits for its approval. The server leaves purchases open to everyone who sees them. */
const additions = (orderType: OrderType) => {
  const needed = orderType === 'Purchase' ? 'never' : 'always';
  const isFor = ({ orderStatus }: Order): boolean => orderStatus === 'PENDING_REVIEW_ORDER_STATUS';
  return {
    deposit: operation({
      ...{ point: '修改', needed, isFor, stays: true, keepsFigure: true },
      ask: (_order: Order) => form('订金', depositFields),
      send: ({ orderNo }, values) => {
        const orderDeposit = depositOf(values);
        const fault = depositFault(orderDeposit);
        if (fault) throw fault;
        return call(vodidiOrder.orderAddDeposit, { orderNo, orderDeposit });
      },
    }),
    notes: noteChanges(orderType, { needed, isFor }),
  };
};

const operations = { Purchase: additions('Purchase'), Sale: additions('Sale') };

/** What an order says beside its lines, under the names that its entry gives it. */
export function orderTerms(order: Order, orderType: OrderType, page: Page, money: Money = yuan): Fact[] {
  const { itemNumber, earnestMoney, tax } = order;
  const vouchers: [label: string, names: string][] = [
    ['抵用券', voucherNames(order.policyCouponInfoDTOList)],
    ['红包', voucherNames(order.promoPolicyGetDTOS)],
  ];
  const { deposit, notes } = operations[orderType];
  const isBalanceUsed = order.useCutBillFlag !== 'Not_UseCutBill';
  const balance = isBalanceUsed ? money(order.ordercutbillTotalPrice) : '未使用';
  const hasDeposit = Number(earnestMoney) > 0;
  const addDeposit = hasDeposit ? undefined : changedBy(deposit, order, page);
  return [
    { label: '付款条件', render: () => <PaymentTerm order={order} money={money} /> },
    ['项目单号', itemNumber],
    ...noteFacts(order, notes, page),
    { label: '订金', value: hasDeposit ? money(earnestMoney) : addDeposit && '添加', ...addDeposit },
    { label: '割账金额', render: () => <CutBillMoney order={order} text={balance} money={money} /> },
    ...vouchers.filter(([, names]) => names),
    ['销项税额', money(tax)],
  ];
}
