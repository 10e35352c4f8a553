import type { EntrustingQuery } from '@/api/records/specialSales/fiduciaryOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { lastPaymentKind, productPage } from '@/orders/entry/lookups';
import type { OrderSide, WithRel } from '@/orders/entry/orderSide';
import { saleSide } from '@/orders/entry/saleSide';
import { call, pagedAs } from '@/api/endpoint';
import { partnerName } from '@/vocabulary/partners';

/** The query for customers who have their own goods processed. */
const entrusting: Pick<EntrustingQuery, 'processType'> = { processType: 'RECEIVE' };

/** Companies that give out such work, or take it, as the order form chooses them: with all known fields. */
export const companiesFor = (processType: EntrustingQuery['processType'], withRel: WithRel): ChoiceLoader => {
  const list = choices(vodidiSale.getDeviceSupplier, partnerName, 'companyId', () => withRel({ processType }));
  return pagedAs(list, ({ shortname: customerName, ...params }) => list({ ...params, customerName }));
};

/** The customers who have their own goods processed, by the id of the relation with them. */
export const entrustingCustomers = (withRel: WithRel): ChoiceLoader =>
  choices(vodidiSale.getDeviceSupplier, partnerName, 'relationId', () => withRel(entrusting));

/** A company works on goods of its customer, and gets a fee for each unit. */
export const fiduciarySide = (withRel: WithRel): OrderSide => ({
  ...saleSide(withRel),
  partnerTitle: '客户名称',
  isDraft: true,
  partners: companiesFor('RECEIVE', withRel),
  products: ({ companyId, connectionFlag }, warehouse) =>
    pagedAs(productPage, (params) =>
      productPage(withRel({ ...params, purchaserId: companyId, orderType: 'Sale', level: 'THREE', connectionFlag, ...warehouse })),
    ),
  // No price is proposed: the fee is agreed on for each order.
  lastPrice: async () => '',
  paymentKind: async ({ relationId }) =>
    lastPaymentKind(await vodidiSale.payKindSearchByCondition(withRel({ customerId: relationId })), () => true),
  price: (body) => vodidiOrder.saleOrderProcessAddition(withRel(body)),
  load: async (order) => (await vodidiOrder.updateSearch(withRel(order))) ?? {},
  submit: (body, isChange) => call(isChange ? vodidiOrder.saleOrderProcessUpdate : vodidiOrder.saleOrderProcessCreate, body),
});
