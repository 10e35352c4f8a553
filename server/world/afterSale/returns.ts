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

/** Goods that go back to where they came from, from the request to its end. */

/** What is to go back, and why. */
export interface ReturnContent extends ReturnReason {
  orderType: OrderType;
  /** The company that has bought the goods, or has sold them. */
  partnerId?: Id;
  /** Nothing: whatever that company has delivered. */
  orderNo?: string;
  method: ReturnMethod;
  invoiceStatus?: ReturnKind;
  invoiceNo?: string;
  lines: { materialCode?: string; price?: Amount; quantity?: Amount }[];
  /** The complaint that was handled so. */
  sourceComplaintBillId?: Id;
  sourceComplaintBillNo?: string;
}

interface ReturnedLine {
  id: string;
  /** What was counted on its way. */
  counted?: Pick<
    ReturnItem,
    'newToGoodsNum' | 'newTheActuaQuantity' | 'newQualifiedQuantity' | 'newFailedQuantity' | 'actualStorageQuantity'
  >;
  product: Delivery['product'];
  orderNo: string;
  price: number;
  quantity: number;
  /** How much of which delivery it takes back. */
  parts: { delivery: string; quantity: number }[];
}

export interface StoredReturn extends Omit<ReturnContent, 'lines'> {
  id: string;
  returnNo: string;
  kind: ReturnKind;
  state: ReturnState;
  /** Under which it was settled with the partner's account. */
  cutNo?: string;
  createUser: string;
  createDate: number;
  isAudit?: boolean;
  lines: ReturnedLine[];
}

export const returns: StoredReturn[] = [];
const nextId = idsAfter(81_000);

/** Nothing goes back after all. */
const isVoid = ({ state }: StoredReturn): boolean => /_(Expired|Remove)$/.test(state);

type Source = Pick<ReturnContent, 'orderType' | 'partnerId' | 'orderNo' | 'invoiceNo'>;

/** What was delivered, as far as it hasn't gone back. `except` is the number of a return that doesn't count. */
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

/** How much of some products may still go back at which price. Of purchases each line of an order stands for itself. */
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
    // Prices name products by other ids than orders do.
    const own = source.orderType === 'Purchase' ? { purchaseProductId: `P${id}`, itemId: id } : { saleProductId: `S${id}` };
    const key = [materialCode, price, own.itemId].join();
    const businessQuantity = math.add(rows.get(key)?.businessQuantity, quantity);
    rows.set(key, { materialCode, unitType, ...own, businessDealPrice: price, businessQuantity });
  }
  return [...rows.values()];
}

/** In which states the invoices of an order are. */
export function invoiceStatuses(orderNo: string | undefined): InvoiceStatus[] {
  const sold = deliveries().filter((delivery) => delivery.orderNo === orderNo);
  return [
    ...(sold.some(({ invoiceNo }) => invoiceNo) ? [{ label: '已认证', value: 'Certified_Invoice_Return_Goods' } as const] : []),
    ...(sold.some(({ invoiceNo }) => !invoiceNo) ? [{ label: '未开票', value: 'Return_Goods' } as const] : []),
  ];
}

/** Takes a quantity from the deliveries at that price, the oldest first. */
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

/** What a return consists of. `except` is its own number when it is changed. */
function contentOf(
  { lines, ...content }: ReturnContent,
  except?: string,
): Omit<StoredReturn, 'id' | 'returnNo' | 'state' | 'createUser' | 'createDate'> {
  if (!findPartner(content.partnerId)) throw content.orderType === 'Sale' ? '客户不存在' : '供应商不存在';
  if (!lines.length) throw '请添加商品信息';
  // What is on an invoice goes back under its number alone.
  const isUninvoiced = content.method === 'Return_Goods' && content.invoiceStatus === 'Return_Goods';
  const left = leftOf(content, except).filter(({ invoiceNo }) => !isUninvoiced || !invoiceNo);
  const isCertified = content.method === 'Return_Goods' && content.invoiceStatus === 'Certified_Invoice_Return_Goods';
  return {
    ...content,
    kind: isCertified ? 'Certified_Invoice_Return_Goods' : content.method,
    lines: lines.map((line) => takeBack(line, left)),
  };
}

/** Asks for goods to go back. From now on they can't be returned a second time, unless it is refused. */
export function addReturn(content: ReturnContent, createUser: string, date = new Date()): StoredReturn {
  const id = nextId();
  const returnNo = billNumber(content.method === 'Exchange_Goods' ? 'HH' : 'TH', id.slice(-4), date);
  const state = `${content.orderType}_Return_Pending` as const;
  const added = { ...contentOf(content), id, returnNo, state, createUser, createDate: date.getTime() };
  askFor(returnNo);
  returns.unshift(tellAsked(added, returnNo));
  return added;
}

/** The return of that id or number, as long as it is in a state in which this can be done with it. */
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
