import type { DeliveredProduct, GoodsReturn, Returnable, ReturnEntry, ReturnItem, ReturnMethod } from '@/api/records/afterSale/returns';
import type { TradePartner } from '@/api/records/ordering/trade';
import { knownText, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';
import { type Invoices, isCertified, noInvoices, type PriceChoice, readInvoices, returnablePrices } from '../returnable/lookups';
import { givenReason, type ReasonForm, toReason } from '../returnable/reason';
import { addLine, checkLines, type QuantityRule, type ReturnLine } from '../returnable/returnLines';
import { methodOf, type ReturnSide } from './returnSides';

/** Whose goods go back, how, and from which order. */
export interface ReturnHead {
  customer?: Chosen<TradePartner>;
  returnMethod?: { label?: string; value?: ReturnMethod };
  order?: Choice;
  invoiceStatus?: Choice;
  taxNo?: Choice;
  /** What was found out about the order. It has no row of its own. */
  invoices?: Invoices;
}

export interface LineForm {
  product?: Chosen<DeliveredProduct>;
  /** At which it may go back. They have no row of their own. */
  prices?: PriceChoice[];
  price?: PriceChoice;
  orderNum?: Choice;
}

export type EnteredLine = DeliveredProduct & ReturnLine;

export interface EnteredReturn {
  head: ReturnHead;
  lines: EnteredLine[];
  reason: ReasonForm;
}

const returnRule: QuantityRule = {
  counted: '数量：大于零11位以下的正整数',
  measured: '数量：大于零11位以下的数字(四位小数)',
  decimals: 4,
  excess: '退货量不能大于商品信息带出的退货量',
};

/** Bought goods without a kind of unit are measured. */
export const ruleOf = ({ orderType }: ReturnSide): QuantityRule => ({ ...returnRule, measuresUnknown: orderType === 'Purchase' });

/** Of purchases each line of an order stands for itself. What was sold is told apart by its product and price alone. */
const itemOf = ({ itemId }: Pick<Returnable, 'itemId'>, { orderType }: ReturnSide) => (orderType === 'Purchase' ? itemId : undefined);

/** What a price says of a line. It names a product, too, but not always the one that was chosen. */
const atPrice = ({ businessDealPrice, businessQuantity }: Returnable) => ({ businessDealPrice, businessQuantity });

/** The lines with what was entered. */
export function addReturned(
  lines: EnteredLine[],
  { product = {}, price = {}, orderNum }: Partial<LineForm>,
  side: ReturnSide,
): EnteredLine[] {
  const line = {
    ...product,
    saleProductId: product.materialId,
    // Weighed goods that don't say so would pass for pieces.
    unitType: product.unitType ?? price.unitType,
    ...atPrice(price),
    itemId: itemOf(price, side) ?? itemOf(product, side),
    quantity: textOf(orderNum),
  };
  return addLine(lines, line, ruleOf(side));
}

// What belongs to an order

/** An exchange leaves the invoice alone. */
export const isInvoiced = ({ returnMethod }: ReturnHead): boolean => returnMethod?.value === 'Return_Goods';

/** The invoice that the goods are on, once it is known. */
export const invoiceOf = ({ invoiceStatus, taxNo }: ReturnHead): string => (isCertified(invoiceStatus) && taxNo?.value) || '';

/** With a single invoice there is nothing to choose. */
export const onlyNumber = (head: ReturnHead): Choice | undefined => {
  const { numbers } = head.invoices ?? noInvoices;
  return isInvoiced(head) && isCertified(head.invoiceStatus) && numbers.length === 1 ? numbers[0] : undefined;
};

export const invoicesOf = (
  { returnMethod, customer, order }: ReturnHead,
  side: ReturnSide,
  rel: PermissionRecord,
  onUnknown?: Parameters<typeof readInvoices>[3],
): Promise<Invoices> =>
  readInvoices(
    { handling: returnMethod?.value, [side.invoicedOrder]: order?.value },
    { customerId: customer?.value, orderOn: order?.value, invoiceNo: '' },
    rel,
    onUnknown,
  );

/** At which prices these products may go back. `changed` is the return whose own lines don't count. */
export const pricesOf = (
  head: ReturnHead,
  codes: (string | undefined)[],
  side: ReturnSide,
  rel: PermissionRecord,
  decimals: number,
  changed?: GoodsReturn,
) =>
  returnablePrices(
    {
      orderNo: head.order?.value,
      [side.partner]: head.customer?.value,
      orderType: side.orderType,
      invoiceNo: invoiceOf(head),
      productCodes: codes,
      ...(changed && { filterReturnNo: changed.returnOfGoodsBillNo }),
    },
    rel,
    decimals,
  );

// From a return, and to it

/** A return as the dialog begins with it. */
export interface GivenReturn extends EnteredReturn {
  changed: GoodsReturn;
}

/**
 * The price at which each line goes back. Lines of one product at one price don't always say which is whose: each takes one of its own,
 * the largest quantity that which leaves the most.
 */
function pricesFor(items: ReturnItem[], prices: PriceChoice[], side: ReturnSide): Map<ReturnItem, PriceChoice | undefined> {
  const free = [...prices].sort((one, other) => Number(other.businessQuantity ?? 0) - Number(one.businessQuantity ?? 0));
  const largestFirst = [...items].sort((one, other) => Number(other.plannedReturnQuantity ?? 0) - Number(one.plannedReturnQuantity ?? 0));
  return new Map(
    largestFirst.map((item) => {
      const ownId = itemOf(item, side);
      const fits = (choice: PriceChoice): boolean =>
        choice.materialCode === item.materialCode &&
        Number(choice.value) === Number(item.returnPrice) &&
        (ownId === undefined || (itemOf(choice, side) ?? ownId) === ownId);
      const place = free.findIndex(fits);
      return [item, place < 0 ? prices.find(fits) : free.splice(place, 1)[0]];
    }),
  );
}

/** Finds out what of a return may still be changed. */
export async function toGiven(changed: GoodsReturn, side: ReturnSide, rel: PermissionRecord, decimals: number): Promise<GivenReturn> {
  const method = methodOf(changed.returnOfGoodsType);
  const head: ReturnHead = {
    customer: { label: (changed.customerName ?? changed.saleEnterpriseName) || '-', value: changed[side.company] },
    returnMethod: side.methods.find(({ value }) => value === method),
    order: knownText(changed.orderNo),
  };
  const invoices = head.order ? await invoicesOf(head, side, rel) : noInvoices;
  head.invoices = invoices;
  // Of an order that is invoiced in part, either part may go back.
  head.invoiceStatus = invoices.statuses.find(({ value }) => value === changed.returnOfGoodsType) ?? invoices.statuses[0];
  if (changed.invoiceNo) head.taxNo = { label: changed.invoiceNo, value: changed.invoiceNo };
  else head.taxNo = onlyNumber(head);
  const items = changed.returnOfGoodsBillDetailDTOList ?? [];
  const codes = items.map(({ materialCode }) => materialCode);
  const prices = await pricesOf(head, codes, side, rel, decimals, changed);
  const priceOf = pricesFor(items, prices, side);
  const lines = items.map((item): EnteredLine => {
    const ownId = itemOf(item, side);
    const price = priceOf.get(item);
    // What has gone back otherwise since leaves nothing.
    const most = price ? atPrice(price) : { businessDealPrice: item.returnPrice ?? 0, businessQuantity: 0 };
    return {
      ...item,
      saleProductId: item.saleProductId ?? item.materialId,
      unitType: item.unitType ?? price?.unitType,
      ...most,
      itemId: ownId ?? itemOf(price ?? {}, side),
      quantity: item.plannedReturnQuantity,
    };
  });
  return { head, lines, reason: givenReason(changed), changed };
}

/** The return as it is sent. Throws what is wrong with it. */
export function toEntry({ head, lines, reason }: EnteredReturn, side: ReturnSide, moduleId: number, changed?: GoodsReturn): ReturnEntry {
  const { customer, returnMethod, order, invoiceStatus, taxNo } = head;
  if (!lines.length) throw '请添加商品信息';
  if (returnMethod?.value !== 'Cut_Account_Return_Of_Goods' && !order?.value) throw '不选采购单号的只能做割账退货';
  checkLines(lines, ruleOf(side));
  const { complaintItem, issueDescription, issuePic } = toReason(reason);
  if (Boolean(complaintItem) !== Boolean(issueDescription)) throw '投诉项目、不良信息不能同时为空';
  return {
    orderNo: order?.value,
    [side.company]: customer?.value,
    orderType: side.orderType,
    returnOfGoodsType: returnMethod?.value,
    returnOfGoodsBillDetailDTOList: lines.map(
      ({
        businessDealPrice: returnPrice,
        quantity: plannedReturnQuantity,
        materialCode,
        businessQuantity,
        saleProductId,
        purchaseProductId,
      }) => ({
        returnPrice,
        plannedReturnQuantity,
        materialCode,
        businessQuantity,
        ...(side.orderType === 'Sale' ? { saleProductId } : { purchaseProductId }),
      }),
    ),
    ...(taxNo?.value && { invoiceNo: taxNo.value }),
    ...(invoiceStatus?.value && { invoiceStatus: invoiceStatus.value }),
    ...(side.hasReason && { complaintItem, issueDescription, issuePic }),
    ...(changed && { id: changed.id, returnOfGoodsBillNo: changed.returnOfGoodsBillNo }),
    moduleId,
  };
}
