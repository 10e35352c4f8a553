import type { DeliveredProduct, GoodsReturn, Returnable, ReturnEntry, ReturnItem, ReturnMethod } from '@/api/records/afterSale/returns';
import type { TradePartner } from '@/api/records/ordering/trade';
import { knownText, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PermissionRecord } from '@/components/page/permissions';
import { type Invoices, isCertified, noInvoices, type PriceChoice, readInvoices, returnablePrices } from '../returnable/lookups';
import { givenReason, type ReasonForm, toReason } from '../returnable/reason';
import { addLine, checkLines, openBeside, type QuantityRule, type ReturnLine } from '../returnable/returnLines';
import { methodOf, type ReturnSide } from './returnSides';

/** The other company, the way of the return, and the order. */
export interface ReturnHead {
  customer?: Chosen<TradePartner>;
  returnMethod?: { label?: string; value?: ReturnMethod };
  order?: Choice;
  invoiceStatus?: Choice;
  taxNo?: Choice;
  /** The invoices of the order. They have no row of their own. */
  invoices?: Invoices;
}

export interface LineForm {
  product?: Chosen<DeliveredProduct>;
  /** The prices at which the product can go back. They have no row of their own. */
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

/** The rule for the quantity. Purchased goods without a unit type are measured. */
export const ruleOf = ({ orderType }: ReturnSide): QuantityRule => ({ ...returnRule, measuresUnknown: orderType === 'Purchase' });

/** The id of an order's line. In purchases each line stays separate; in sales only product and price matter. */
const itemOf = ({ itemId }: Pick<Returnable, 'itemId'>, { orderType }: ReturnSide) => (orderType === 'Purchase' ? itemId : undefined);

/** The price and the quantity of a choice. Its other fields may be those of another product. */
const atPrice = ({ businessDealPrice, businessQuantity }: Returnable) => ({ businessDealPrice, businessQuantity });

const lineOf = ({ product = {}, price = {}, orderNum }: Partial<LineForm>, side: ReturnSide): EnteredLine => ({
  ...product,
  saleProductId: product.materialId,
  // Without its unit type, a weighed product would count as pieces.
  unitType: product.unitType ?? price.unitType,
  ...atPrice(price),
  itemId: itemOf(price, side) ?? itemOf(product, side),
  quantity: textOf(orderNum),
});

/** The lines with the entered product. */
export const addReturned = (lines: EnteredLine[], entered: Partial<LineForm>, side: ReturnSide): EnteredLine[] =>
  addLine(lines, lineOf(entered, side), ruleOf(side));

/** The quantity that is proposed for the entered product: all that no line has yet. */
export const proposedQuantity = (lines: EnteredLine[], entered: Partial<LineForm>, side: ReturnSide): string =>
  String((entered.price && openBeside(lines, lineOf(entered, side))) ?? '');

// The order and its invoices

/** Whether the return changes the invoice. An exchange doesn't. */
export const isInvoiced = ({ returnMethod }: ReturnHead): boolean => returnMethod?.value === 'Return_Goods';

/** The number of the invoice with the goods, once it is known. */
export const invoiceOf = ({ invoiceStatus, taxNo }: ReturnHead): string => (isCertified(invoiceStatus) && taxNo?.value) || '';

/** The invoice, if there is only one to choose. */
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

/** Reads the prices at which these products can go back. `changed` is the return that is changed, whose own lines don't count. */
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

// Reading and sending a return

/** The first values of the dialog for a return that is changed. */
export interface GivenReturn extends EnteredReturn {
  changed: GoodsReturn;
}

/**
 * The price for each line of a return. If several lines have the same product and price, it may be unclear which price belongs to which
 * line. Then the largest quantity gets the price of which the most is left.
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

/** Reads the values of a return that can still be changed. */
export async function toGiven(changed: GoodsReturn, side: ReturnSide, rel: PermissionRecord, decimals: number): Promise<GivenReturn> {
  const method = methodOf(changed.returnOfGoodsType);
  const head: ReturnHead = {
    customer: { label: (changed.customerName ?? changed.saleEnterpriseName) || '-', value: changed[side.company] },
    returnMethod: side.methods.find(({ value }) => value === method),
    order: knownText(changed.orderNo),
  };
  const invoices = head.order ? await invoicesOf(head, side, rel) : noInvoices;
  head.invoices = invoices;
  // If only a part of an order is invoiced, both parts can go back.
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
    // If the rest has gone back with another return, nothing is left.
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
