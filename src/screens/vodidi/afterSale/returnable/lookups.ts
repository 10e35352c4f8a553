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

/** The settings in which returns from customers and returns to suppliers differ. */
export interface Side {
  orderType: OrderType;
  /** The query field for the other company. */
  partner: 'purchaserId' | 'supplierId';
  partnerTitle: string;
  orderTitle: string;
}

export const sold: Side = { orderType: 'Sale', partner: 'purchaserId', partnerTitle: '客户名称', orderTitle: '订单号' };
export const bought: Side = { orderType: 'Purchase', partner: 'supplierId', partnerTitle: '供应商名称', orderTitle: '采购单号' };

/** The field for the other company. Its value is the company's id. */
export function partnerField<Name extends string>({ orderType, partnerTitle }: Side, name: Name): Named<Name> {
  const load = orderType === 'Sale' ? vodidiSale.getAuthSupplierNew : vodidiPurchase.purchaseAuthorizeCompanyInfoFilter;
  return choiceField(partnerTitle, name, 'shortname', choices(load, partnerName, 'companyId'));
}

/** The field for a delivered order of the company that is chosen in another row. */
export const orderField = <Name extends string>({ orderType, partner, orderTitle }: Side, name: Name, partnerRow: string): Named<Name> => ({
  ...choiceField(orderTitle, name, 'condition', choices(vodidiOrder.pageQueryDeliveredOrder, 'orderNo', 'orderNo', { orderType })),
  within: { row: partnerRow, as: partner },
});

/** Delivered products as choices, with their names. */
export const deliveredProducts = (query: () => DeliveredProductQuery): ChoiceLoader =>
  choices(vodidiOrder.pageQueryDeliveredProduct, getDistinctProductName, 'materialCode', query);

/** Whether a part of a purchase hasn't reached the warehouse yet. */
export async function isComing({ orderType }: Side, purchaseNo: string | undefined, rel: PermissionRecord): Promise<boolean> {
  if (orderType === 'Sale') return false;
  const open = await vodidiStorage.getNoClosedOrderByPurchaseNo(withRel({ purchaseNo }, rel));
  return Boolean(open?.length);
}

/** A price at which a product can still go back. */
export type PriceChoice = Chosen<Returnable>;

export async function returnablePrices(query: ReturnableQuery, rel: PermissionRecord, decimals: number): Promise<PriceChoice[]> {
  const rows = (await vodidiOrder.queryCanAfterSaleMerchandiseQuantity(withRel(query, rel))) ?? [];
  const prices = rows.map(({ businessDealPrice }) => unit.currency(businessDealPrice, { fixed: decimals }));
  return rows.map((row, index) => {
    const price = prices[index]!;
    // If two purchases have the same price, the quantity that is left of each is shown, too.
    const isShared = prices.indexOf(price) !== prices.lastIndexOf(price) && row.businessQuantity !== undefined;
    return { ...row, label: isShared ? `${price}（可退${row.businessQuantity}）` : price, value: row.businessDealPrice };
  });
}

/** The invoice states of an order, of which the first counts, and the invoices from which one has to be chosen. */
export interface Invoices {
  statuses: InvoiceStatus[];
  numbers: TaxNumber[];
}

export const noInvoices: Invoices = { statuses: [], numbers: [] };

export const isCertified = (status: { value?: string } | undefined): boolean => status?.value === 'Certified_Invoice_Return_Goods';

const refuse = (fault: unknown): never => {
  throw fault;
};

/** Reads the invoices of an order. `onUnknown` can answer if the server doesn't tell their state. */
export async function readInvoices(
  order: InvoiceStatusQuery,
  numbers: TaxNumberQuery,
  rel: PermissionRecord,
  onUnknown: (fault: unknown) => InvoiceStatus[] = refuse,
): Promise<Invoices> {
  // oxlint-disable-next-line local/unknown-is-not-none -- `onUnknown` decides what happens without an answer.
  const statuses = (await vodidiOrder.getTaxType(withRel(order, rel)).catch(onUnknown)) ?? [];
  if (!isCertified(statuses[0])) return { statuses, numbers: [] };
  return { statuses, numbers: (await vodidiOrder.getTaxNo(withRel(numbers, rel))) ?? [] };
}
