import type { FormField } from '@/components/form/formField';
import type { Entered } from '@/components/form/LinesDialog';
import { choiceField } from '@/components/form/lookup';
import {
  deliveredProducts,
  type Invoices,
  isCertified,
  noInvoices,
  orderField,
  partnerField,
  type PriceChoice,
} from '../returnable/lookups';
import { type EnteredLine, invoiceOf, isInvoiced, type LineForm, type ReturnHead } from './returnEntry';
import type { ReturnSide } from './returnSides';

/** What was found out about an order and one of its products. */
export interface Known {
  /** Nothing while they are being read: what may go back depends on them. */
  invoices?: Invoices;
  prices: PriceChoice[];
}

interface Given extends Known {
  side: ReturnSide;
}

type EnteredSoFar = Entered<ReturnHead, EnteredLine>;

/** Whose goods go back, and from which order. That is settled with the first line. */
export function headFields({ head, lines }: EnteredSoFar, { side, invoices = noInvoices }: Given): FormField<ReturnHead>[] {
  const { statuses, numbers } = invoices;
  const isSettled = lines.length > 0;
  // With one number there is nothing to choose as long as part of the order has no invoice.
  const hasNumbers = isCertified(head.invoiceStatus) && numbers.length > (statuses.length > 1 ? 1 : 0);
  const waitsFor = head.returnMethod?.value ? isInvoiced(head) && !head.order?.value && side.orderTitle : '退货方式';
  const fields: FormField<ReturnHead>[] = [
    { ...partnerField(side, 'customer'), required: true, disabled: isSettled },
    { type: 'picker', title: '退货方式', name: 'returnMethod', required: true, disabled: isSettled, attr: { items: [...side.methods] } },
    {
      ...orderField(side, 'order', 'customer'),
      required: side.orderType === 'Sale',
      disabled: isSettled,
      waitsFor: !head.customer?.value && side.partnerTitle,
    },
    {
      type: 'picker',
      title: '发票状态',
      name: 'invoiceStatus',
      disabled: isSettled || !isInvoiced(head) || !statuses.length,
      waitsFor,
      attr: { items: statuses, placeholder: isInvoiced(head) && statuses.length ? undefined : '无' },
    },
  ];
  const number: FormField<ReturnHead> = {
    type: 'picker',
    title: '税号',
    name: 'taxNo',
    required: isCertified(head.invoiceStatus),
    disabled: isSettled || !hasNumbers,
    waitsFor,
    attr: { items: numbers, placeholder: hasNumbers ? undefined : '无' },
  };
  return isInvoiced(head) ? [...fields, number] : fields;
}

/** Why no product can be chosen yet. Goods that are settled with the account need no order. */
function reasonToWait(head: ReturnHead, { side, invoices }: Given): string | undefined {
  const { customer, returnMethod, order } = head;
  if (!customer?.value) return `请先选择${side.partnerTitle}`;
  if (!returnMethod?.value) return '请先选择退货方式';
  if (!order?.value) return returnMethod.value === 'Cut_Account_Return_Of_Goods' ? undefined : `请先选择${side.orderTitle}`;
  if (!invoices) return '正在查询发票状态';
  return isInvoiced(head) && isCertified(head.invoiceStatus) && !invoiceOf(head) ? '请先选择税号' : undefined;
}

/** One of the order's products at one of its prices. */
export function lineFields({ head, begun }: EnteredSoFar & { begun: Partial<LineForm> }, given: Given): FormField<LineForm>[] {
  const { side, prices } = given;
  const { orderType, partner } = side;
  const wait = reasonToWait(head, given);
  const waitsFor = !begun.product && '商品信息';
  const isPriced = Boolean(begun.product && prices.length);
  const products = deliveredProducts(() => ({
    [partner]: head.customer?.value,
    invoice: orderType === 'Sale' ? '' : 0,
    orderType,
    orderNo: head.order?.value,
    ...(isCertified(head.invoiceStatus) && { invoiceNo: invoiceOf(head) }),
  }));
  return [
    {
      ...choiceField('商品信息', 'product', 'condition', products, { placeholder: wait ?? '请选择商品信息' }),
      required: true,
      disabled: Boolean(wait),
    },
    { type: 'picker', title: '成交价', name: 'price', required: true, disabled: !isPriced, waitsFor, attr: { items: prices } },
    {
      type: 'input',
      title: '数量',
      name: 'orderNum',
      required: true,
      disabled: !isPriced,
      waitsFor,
      number: 'byScreen',
      attr: { placeholder: '请填写' },
    },
  ];
}
