import { isYes } from '@/core/flags';
import { account } from '@/api/account';
import { type PageOf, pagedAs } from '@/api/endpoint';
import type { AvailableQuery, Order, OrderIds, OrderLine, OrderType, PackingUnit } from '@/api/records/ordering/orders';
import { product as productApi } from '@/api/product';
import type { PaymentKind, PolicyQuery, ProductQuery, TradedProduct, TradePartner, UnitQuery } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import { partnerName } from '@/vocabulary/partners';
import { getShowLine } from '../goods/orderLines';
import { productsOf } from '../goods/tying';
import { keysOf, type Partner } from '../goods/orderRecords';
import type { CutBill, Product, Warehouse, WithRel } from './orderSide';

/** Look-ups that both sides of an order make, each with its own parameters. */

/** The warehouses that may serve the order; the partner's own comes first where it is allowed. */
export async function downLimit(params: Omit<Parameters<typeof account.downLimit>[0] & object, 'auditStatus'>): Promise<Warehouse[]> {
  const answer = (await account.downLimit({ auditStatus: 'Already_Ratify', ...params })) ?? {};
  const remote = (answer.storageWarehouseList ?? []).map((warehouse) => ({
    ...warehouse,
    label: `${warehouse.warehouseName}  异地仓`,
    value: warehouse.warehouseId,
  }));
  return answer.limitFlag === 'LIMIT_NO' ? [{ label: '本仓', value: '0' }, ...remote] : remote;
}

/** Partners as the picker shows them. */
export const partnerPage = (answer?: PageOf<TradePartner> | null) => ({
  ...answer,
  itemList: (answer?.itemList ?? []).map((partner): Partner => ({ ...partner, label: partnerName(partner), value: partner.companyId })),
});

/** Products as the picker shows them. One that may not be bought is seen but not chosen. */
export const productPage = pagedAs(productApi.pageQueryAuthorizedProduct, async (params: ProductQuery) => {
  const answer = readPage<TradedProduct>(await productApi.pageQueryAuthorizedProduct(params));
  const itemList = answer.rows.map((item): Product => {
    const text = unit.getFormatProductAttrs(item.packingUnitDTO);
    return {
      ...item,
      label: getShowLine([item.productName, text]),
      value: item.productId,
      packageValueList: text,
      disabled: isYes(params.accessVerifyFlag) && item.useTypeEnum === 'FORBIDDEN',
    };
  });
  return { itemList, currentPage: answer.page, totalPage: answer.pages, totalNum: answer.total };
});

/** Suppliers from whom the company does not buy are listed, and cannot be chosen. */
export const withoutForbidden = (load: ChoiceLoader): ChoiceLoader =>
  pagedAs(load, async (params) => {
    const answer = (await load(params)) as { itemList: (Choice & { useTypeEnum?: string })[] };
    return { ...answer, itemList: answer.itemList.map((row) => ({ ...row, disabled: row.useTypeEnum === 'FORBIDDEN' })) };
  });

export const authorizedUnits = async (params: UnitQuery): Promise<PackingUnit[]> =>
  (await productApi.getAuthorizedProductUnit(params)) ?? [];

/** The server states credit limits in units of ten thousand yuan. */
export function lastPaymentKind(kinds: PaymentKind[] | undefined, isLimited: (kind: PaymentKind) => boolean): PaymentKind {
  const kind = kinds?.at(-1) ?? {};
  return isLimited(kind) ? { ...kind, limitMoney: unit.math.multiply(kind.limitMoney ?? 0, 10000) } : kind;
}

export const noCutBill: CutBill = { money: 0, disabled: true, useCutBillFlag: '1', checked: false };

/** A balance can be used as long as there is one. */
export const cutBillOf = (money: unknown): CutBill =>
  Number(money) > 0
    ? { money: Number(money), disabled: false, useCutBillFlag: '0', checked: true }
    : { ...noCutBill, money: Number(money) || 0 };

/** An amount that the server may not know. */
export const amountOf = (amount: unknown): number | '' => (amount === undefined || amount === null || amount === '' ? '' : Number(amount));

/** The balance, as the first record tells it. */
export function balanceIn(answer?: PageOf<{ availableBalance?: number }>): number | '' {
  const [first] = answer?.itemList ?? [];
  return first ? (first.availableBalance ?? 0) : '';
}

export const availableBalance = async (query: Omit<AvailableQuery, 'currentPage' | 'pageSize'>): Promise<number | ''> =>
  balanceIn(await vodidiOrder.getAvailableOrderInfo({ currentPage: 1, pageSize: 20, ...query }));

/** The calls that both sides make in the same way. */
export const sharedLookups = (withRel: WithRel, orderType: OrderType) => ({
  orderType,
  load: async (order: OrderIds): Promise<Order> => (await vodidiOrder.pusrchaseUpdateSearch(withRel(order))) ?? {},
  lastPrice: ({ companyId = '' }: Partner, { productId, materialId }: Product): Promise<Amount> =>
    vodidiOrder.getDemandLastPrice(withRel({ productId: productId ?? materialId, orderType, customerId: companyId })),
  tyingOffers: async (partner: Partner, lines: OrderLine[]) => {
    const query = { ...keysOf(partner), merchandiseDTOList: productsOf(lines) };
    return (await vodidiSale.salePolicyMerchandiseQuery(withRel(query)))?.merchandiseDTOList ?? [];
  },
  credit: async ({ companyId }: Partner, price: number) =>
    amountOf(await vodidiOrder.getCustomerUnShippedAmount(withRel({ price, orderType, customerId: companyId }))),
  firstPayment: async ({ companyId }: Partner, orderAmount: number) => {
    const answer = await vodidiOrder.querySupplierPaymentAmount(withRel({ supplierId: companyId, orderAmount }));
    return Number(answer?.paymentAmount) || 0;
  },
});

/** For which product and partner policies are asked for. */
export const merchandiseQuery = (partner: Partner, { productId, materialId, productCode }: Product): PolicyQuery => ({
  ...keysOf(partner),
  merchandiseDTOList: [{ materialId: productId ?? materialId, materialCode: productCode }],
});
