import type { OrderType } from '@/api/records/ordering/orders';
import type {
  DeliveredProductQuery,
  InvoiceStatus,
  InvoiceStatusQuery,
  Returnable,
  ReturnableQuery,
  TaxNumber,
  TaxNumberQuery,
} from '@/api/records/afterSale/returns';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { vodidiSale } from '@/api/vodidiSale';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Chosen } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { partnerName } from '@/vocabulary/partners';

/** Sold goods come back from a customer, bought ones go back to a supplier. */
export interface Side {
  orderType: OrderType;
  /** What requests call the other company. */
  partner: 'purchaserId' | 'supplierId';
  partnerTitle: string;
  orderTitle: string;
}

export const sold: Side = { orderType: 'Sale', partner: 'purchaserId', partnerTitle: '客户名称', orderTitle: '订单号' };
export const bought: Side = { orderType: 'Purchase', partner: 'supplierId', partnerTitle: '供应商名称', orderTitle: '采购单号' };

/** The other company. Its value is its company's id. */
export function partnerField<Name extends string>({ orderType, partnerTitle }: Side, name: Name): Named<Name> {
  const load = orderType === 'Sale' ? vodidiSale.getAuthSupplierNew : vodidiPurchase.purchaseAuthorizeCompanyInfoFilter;
  return choiceField(partnerTitle, name, 'shortname', choices(load, partnerName, 'companyId'));
}

/** One of the orders that were delivered to, or by, the company that is chosen in another row of the form. */
export const orderField = <Name extends string>({ orderType, partner, orderTitle }: Side, name: Name, partnerRow: string): Named<Name> => ({
  ...choiceField(orderTitle, name, 'condition', choices(vodidiOrder.pageQueryDeliveredOrder, 'orderNo', 'orderNo', { orderType })),
  within: { row: partnerRow, as: partner },
});

/** What was delivered, with what it is called. */
export const deliveredProducts = (query: () => DeliveredProductQuery): ChoiceLoader =>
  choices(vodidiOrder.pageQueryDeliveredProduct, getDistinctProductName, 'materialCode', query);

/** Whether the warehouse still has to take in something of a purchase. */
export async function isComing({ orderType }: Side, purchaseNo: string | undefined, rel: PermissionRecord): Promise<boolean> {
  if (orderType === 'Sale') return false;
  const open = await vodidiStorage.getNoClosedOrderByPurchaseNo(withRel({ purchaseNo }, rel));
  return Boolean(open?.length);
}

/** A price at which a product may still go back. */
export type PriceChoice = Chosen<Returnable>;

export async function returnablePrices(query: ReturnableQuery, rel: PermissionRecord, decimals: number): Promise<PriceChoice[]> {
  const rows = (await vodidiOrder.queryCanAfterSaleMerchandiseQuantity(withRel(query, rel))) ?? [];
  const prices = rows.map(({ businessDealPrice }) => unit.currency(businessDealPrice, { fixed: decimals }));
  return rows.map((row, index) => {
    const price = prices[index]!;
    // Two purchases at one price are told apart by what is left of them.
    const isShared = prices.indexOf(price) !== prices.lastIndexOf(price) && row.businessQuantity !== undefined;
    return { ...row, label: isShared ? `${price}（可退${row.businessQuantity}）` : price, value: row.businessDealPrice };
  });
}

/** How far an order is invoiced, the first state being that which counts, and the invoices of which one has to be named. */
export interface Invoices {
  statuses: InvoiceStatus[];
  numbers: TaxNumber[];
}

export const noInvoices: Invoices = { statuses: [], numbers: [] };

export const isCertified = (status: { value?: string } | undefined): boolean => status?.value === 'Certified_Invoice_Return_Goods';

const refuse = (fault: unknown): never => {
  throw fault;
};

/** `onUnknown` may answer for the server, if it can't say how far the order is invoiced. */
export async function readInvoices(
  order: InvoiceStatusQuery,
  numbers: TaxNumberQuery,
  rel: PermissionRecord,
  onUnknown: (fault: unknown) => InvoiceStatus[] = refuse,
): Promise<Invoices> {
  // oxlint-disable-next-line local/unknown-is-not-none -- whoever asks says what can do without an answer.
  const statuses = (await vodidiOrder.getTaxType(withRel(order, rel)).catch(onUnknown)) ?? [];
  if (!isCertified(statuses[0])) return { statuses, numbers: [] };
  return { statuses, numbers: (await vodidiOrder.getTaxNo(withRel(numbers, rel))) ?? [] };
}
