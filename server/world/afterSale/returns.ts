import type { Id } from '@/api/endpoint';
import type { OrderType } from '@/api/records/ordering/orders';
import type {
  ReturnReason,
  ReturnItem,
  InvoiceStatus,
  ReturnState,
  Returnable,
  ReturnableQuery,
  ReturnKind,
  ReturnMethod,
} from '@/api/records/afterSale/returns';
import { type Amount, math } from '@/core/unit/money';
import { askFor, tellAsked } from '../approvals';
import { billNumber } from '../dates';
import { deliveries, type Delivery } from './deliveries';
import { findPartner } from '../partners';
import { idsAfter, refuse } from '../record';

/** Returned goods, from the request to the end. */

/** The goods of a return, and the reason. */
export interface ReturnContent extends ReturnReason {
  orderType: OrderType;
  /** The id of the customer or supplier. */
  partnerId?: Id;
  /** Undefined if the goods may come from any order of this company. */
  orderNo?: string;
  method: ReturnMethod;
  invoiceStatus?: ReturnKind;
  invoiceNo?: string;
  lines: { materialCode?: string; price?: Amount; quantity?: Amount }[];
  /** The complaint that led to this return. */
  sourceComplaintBillId?: Id;
  sourceComplaintBillNo?: string;
}

interface ReturnedLine {
  id: string;
  /** The quantities that were counted during the return. */
  counted?: Pick<
    ReturnItem,
    'newToGoodsNum' | 'newTheActuaQuantity' | 'newQualifiedQuantity' | 'newFailedQuantity' | 'actualStorageQuantity'
  >;
  product: Delivery['product'];
  orderNo: string;
  price: number;
  quantity: number;
  /** The quantities by delivery. */
  parts: { delivery: string; quantity: number }[];
}

export interface StoredReturn extends Omit<ReturnContent, 'lines'> {
  id: string;
  returnNo: string;
  kind: ReturnKind;
  state: ReturnState;
  /** The number under which the return was settled with the partner's account. */
  cutNo?: string;
  createUser: string;
  createDate: number;
  isAudit?: boolean;
  lines: ReturnedLine[];
}

export const returns: StoredReturn[] = [];
const nextId = idsAfter(81_000);

/** Whether a return was refused or deleted. */
const isVoid = ({ state }: StoredReturn): boolean => /_(Expired|Remove)$/.test(state);

type Source = Pick<ReturnContent, 'orderType' | 'partnerId' | 'orderNo' | 'invoiceNo'>;

/** The deliveries with the quantities that can still be returned. The return with the number `except` is ignored. */
export function leftOf({ orderType, partnerId, orderNo, invoiceNo }: Source, except?: string): Delivery[] {
  const parts = returns
    .filter((each) => !isVoid(each) && each.returnNo !== except)
    .flatMap(({ lines }) => lines.flatMap((line) => line.parts));
  return deliveries()
    .filter((delivery) => delivery.orderType === orderType && (!partnerId || delivery.partnerId === String(partnerId)))
    .filter((delivery) => (!orderNo || delivery.orderNo === orderNo) && (!invoiceNo || delivery.invoiceNo === invoiceNo))
    .map((delivery) => {
      const returned = parts.filter((part) => part.delivery === delivery.id).map(({ quantity }) => quantity);
      return { ...delivery, quantity: math.subtract(delivery.quantity, ...returned) };
    })
    .filter(({ quantity }) => quantity > 0);
}

/** The quantity of each product and price that can still be returned. For purchases, each line of an order is separate. */
export function returnables({
  purchaserId,
  supplierId = purchaserId,
  productCodes,
  filterReturnNo,
  ...source
}: ReturnableQuery): Returnable[] {
  const rows = new Map<string, Returnable>();
  for (const { id, product, price, quantity } of leftOf({ ...source, partnerId: supplierId }, filterReturnNo)) {
    const { materialCode, unitType } = product;
    if (!productCodes.includes(materialCode)) continue;
    // Returns use other ids for products than orders do.
    const own = source.orderType === 'Purchase' ? { purchaseProductId: `P${id}`, itemId: id } : { saleProductId: `S${id}` };
    const key = [materialCode, price, own.itemId].join();
    const businessQuantity = math.add(rows.get(key)?.businessQuantity, quantity);
    rows.set(key, { materialCode, unitType, ...own, businessDealPrice: price, businessQuantity });
  }
  return [...rows.values()];
}

/** The possible states of an order's invoices. */
export function invoiceStatuses(orderNo: string | undefined): InvoiceStatus[] {
  const sold = deliveries().filter((delivery) => delivery.orderNo === orderNo);
  return [
    ...(sold.some(({ invoiceNo }) => invoiceNo) ? [{ label: '已认证', value: 'Certified_Invoice_Return_Goods' } as const] : []),
    ...(sold.some(({ invoiceNo }) => !invoiceNo) ? [{ label: '未开票', value: 'Return_Goods' } as const] : []),
  ];
}

/** Takes a quantity from the deliveries with this price, the oldest first. */
function takeBack({ materialCode, price, quantity }: ReturnContent['lines'][number], left: Delivery[]): ReturnedLine {
  const found = left.filter(({ product, price: paid }) => product['materialCode'] === materialCode && paid === Number(price));
  const most = math.add(...found.map((delivery) => delivery.quantity));
  const [first] = found;
  if (!first || Number(quantity) > most) throw `退货量不能大于商品信息带出的退货量${most}`;
  let open = Number(quantity);
  const parts = found.flatMap((delivery) => {
    const part = Math.min(open, delivery.quantity);
    open = math.subtract(open, part);
    delivery.quantity = math.subtract(delivery.quantity, part);
    return part > 0 ? [{ delivery: delivery.id, quantity: part }] : [];
  });
  return { id: nextId(), product: first.product, orderNo: first.orderNo, price: first.price, quantity: Number(quantity), parts };
}

/** The content of a return. When it is changed, `except` is its own number. */
function contentOf(
  { lines, ...content }: ReturnContent,
  except?: string,
): Omit<StoredReturn, 'id' | 'returnNo' | 'state' | 'createUser' | 'createDate'> {
  if (!findPartner(content.partnerId)) throw content.orderType === 'Sale' ? '客户不存在' : '供应商不存在';
  if (!lines.length) throw '请添加商品信息';
  // Goods on an invoice can only be returned under the number of the invoice.
  const isUninvoiced = content.method === 'Return_Goods' && content.invoiceStatus === 'Return_Goods';
  const left = leftOf(content, except).filter(({ invoiceNo }) => !isUninvoiced || !invoiceNo);
  const isCertified = content.method === 'Return_Goods' && content.invoiceStatus === 'Certified_Invoice_Return_Goods';
  return {
    ...content,
    kind: isCertified ? 'Certified_Invoice_Return_Goods' : content.method,
    lines: lines.map((line) => takeBack(line, left)),
  };
}

/** Adds a return. Its goods can't be returned a second time unless it is refused. */
export function addReturn(content: ReturnContent, createUser: string, date = new Date()): StoredReturn {
  const id = nextId();
  const returnNo = billNumber(content.method === 'Exchange_Goods' ? 'HH' : 'TH', id.slice(-4), date);
  const state = `${content.orderType}_Return_Pending` as const;
  const added = { ...contentOf(content), id, returnNo, state, createUser, createDate: date.getTime() };
  askFor(returnNo);
  returns.unshift(tellAsked(added, returnNo));
  return added;
}

/** Finds a return by its id or number. Its state must be right. */
export function findReturn(
  { id, returnNo }: { id?: Id; returnNo?: string },
  isFit: (state: ReturnState) => boolean = () => true,
): StoredReturn {
  const found = returns.find((each) => each.id === String(id) || each.returnNo === returnNo) ?? refuse('单据不存在或已被删除');
  if (!isFit(found.state)) throw '单据的状态已变更，请刷新后重试';
  return found;
}

export const isPending = (state: ReturnState): boolean => state.endsWith('_Return_Pending');

export function changeReturn(id: Id | undefined, content: ReturnContent): void {
  const found = findReturn({ id }, isPending);
  Object.assign(found, contentOf(content, found.returnNo));
}
