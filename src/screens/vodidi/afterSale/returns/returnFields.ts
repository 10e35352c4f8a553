import type { FormField } from '@/components/form/formField';
import type { Entered } from '@/components/form/LinesDialog';
import { choiceField } from '@/components/form/lookup';
import { knownPriceDecimals } from '@/components/page/companySettings';
import type { PermissionRecord } from '@/components/page/permissions';
import { getBaseUnitName } from '@/core/productTexts';
import { deliveredProducts, isCertified, isComing, noInvoices, orderField, partnerField } from '../returnable/lookups';
import {
  type EnteredLine,
  type GivenReturn,
  invoiceOf,
  invoicesOf,
  isInvoiced,
  type LineForm,
  onlyNumber,
  pricesOf,
  proposedQuantity,
  type ReturnHead,
} from './returnEntry';
import type { ReturnSide } from './returnSides';

interface Given {
  side: ReturnSide;
  /** The page's permission to search. */
  rel: PermissionRecord;
  /** The return that is changed. */
  given?: GivenReturn;
  /** The orders whose invoices the server couldn't tell. */
  unanswered: Set<unknown>;
}

type EnteredSoFar = Entered<ReturnHead, EnteredLine>;

/** Reads the invoices of an order. Throws if its goods are still on their way: they cannot go back. */
async function followOrder(head: ReturnHead, { side, rel, unanswered }: Given): Promise<Partial<ReturnHead>> {
  const { returnMethod, order } = head;
  if (!returnMethod?.value || !order?.value) return { invoices: noInvoices, invoiceStatus: undefined, taxNo: undefined };
  /** The first failure is told, and the user chooses the order again. If that fails, too, the goods go back without an invoice. */
  const onUnknown = (fault: unknown): [] => {
    if (unanswered.has(order.value)) return [];
    unanswered.add(order.value);
    throw fault;
  };
  const [invoices, isOpen] = await Promise.all([invoicesOf(head, side, rel, onUnknown), isComing(side, order.label, rel)]);
  if (isOpen) throw '该采购单还有未结案的入库单，不能退货';
  const [invoiceStatus] = invoices.statuses;
  return { invoices, invoiceStatus, taxNo: onlyNumber({ ...head, invoices, invoiceStatus }) };
}

/** The fields for the other company and the order. They are locked as soon as there is a line. */
export function headFields({ head, lines }: EnteredSoFar, given: Given): FormField<ReturnHead>[] {
  const { side } = given;
  const { statuses, numbers } = head.invoices ?? noInvoices;
  const follow = (held: ReturnHead): Promise<Partial<ReturnHead>> => followOrder(held, given);
  const isSettled = lines.length > 0;
  // If only a part of the order is invoiced, a single number needs no choice, and its row is hidden.
  const hasNumbers = isCertified(head.invoiceStatus) && numbers.length > (statuses.length > 1 ? 1 : 0);
  const waitsFor = head.returnMethod?.value ? isInvoiced(head) && !head.order?.value && side.orderTitle : '退货方式';
  const fields: FormField<ReturnHead>[] = [
    { ...partnerField(side, 'customer'), required: true, disabled: isSettled },
    {
      type: 'picker',
      title: '退货方式',
      name: 'returnMethod',
      required: true,
      disabled: isSettled,
      attr: { items: [...side.methods] },
      follow,
    },
    {
      ...orderField(side, 'order', 'customer'),
      required: side.orderType === 'Sale',
      disabled: isSettled,
      waitsFor: !head.customer?.value && side.partnerTitle,
      follow,
    },
    {
      type: 'picker',
      title: '发票状态',
      name: 'invoiceStatus',
      // Required, since goods on an invoice cannot be chosen without it.
      required: isInvoiced(head) && statuses.length > 0,
      disabled: isSettled || !isInvoiced(head) || !statuses.length,
      waitsFor,
      attr: { items: statuses, placeholder: isInvoiced(head) && statuses.length ? undefined : '无' },
      follow: (held) => ({ taxNo: onlyNumber(held) }),
    },
  ];
  const number: FormField<ReturnHead> = {
    type: 'picker',
    title: '发票号码',
    name: 'taxNo',
    required: isCertified(head.invoiceStatus),
    disabled: isSettled || !hasNumbers,
    waitsFor,
    attr: { items: numbers, placeholder: hasNumbers ? undefined : '无' },
  };
  return isInvoiced(head) ? [...fields, number] : fields;
}

/** Why no product can be chosen yet. Goods that are settled with the account need no order. */
function reasonToWait(head: ReturnHead, { side }: Given): string | undefined {
  const { customer, returnMethod, order } = head;
  if (!customer?.value) return `请先选择${side.partnerTitle}`;
  if (!returnMethod?.value) return '请先选择退货方式';
  if (!order?.value) return returnMethod.value === 'Cut_Account_Return_Of_Goods' ? undefined : `请先选择${side.orderTitle}`;
  return isInvoiced(head) && isCertified(head.invoiceStatus) && !invoiceOf(head) ? '请先选择发票号码' : undefined;
}

/** The fields for a product of the order, and for one of its prices. */
export function lineFields({ head, lines, begun }: EnteredSoFar & { begun: Partial<LineForm> }, given: Given): FormField<LineForm>[] {
  const { side, rel } = given;
  const { prices = [] } = begun;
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
      empties: ['price', 'orderNum'],
      follow: async ({ product }) => {
        if (!product?.materialCode) return undefined;
        const found = await pricesOf(head, [product.materialCode], side, rel, knownPriceDecimals(), given.given?.changed);
        return { prices: found, price: found.length === 1 ? found[0] : undefined };
      },
    },
    {
      type: 'picker',
      title: '成交价',
      name: 'price',
      required: true,
      disabled: !isPriced,
      waitsFor,
      attr: { items: prices },
      propose: (held) => ({ orderNum: proposedQuantity(lines, held, side) }),
    },
    {
      type: 'input',
      title: '数量',
      name: 'orderNum',
      required: true,
      disabled: !isPriced,
      waitsFor,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: getBaseUnitName(begun.product) },
    },
  ];
}
