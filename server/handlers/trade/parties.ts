import {
  countries,
  currencies,
  findParty,
  addParty,
  parties,
  payConditions,
  payWays,
  tradedGoods,
  tradeTerms,
} from '../../world/trade/parties';
import { search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const inUse = ({ companyType, customerName }: Body) => search(parties, { companyType, customerName, status: 'USE' });
const products = ({ productName, ...body }: Body) => page(search(tradedGoods(), { productName }), body);

/** Foreign companies, and the terms that can be agreed on with them. */
export const foreignTrade = {
  common: { getCountry: () => countries },
  vodidiFinance: { getRateByName: ({ name }) => currencies.find(({ currencyUnit }) => currencyUnit === name) },
  product: { getProductSoldAbroadPage: products },
  vodidiInternational: {
    internationalCustomerPage: (body) => page(search(parties, body), body),
    internationalCustomerCreate: (party) => void addParty(party),
    internationalCustomerModify: (party) => void Object.assign(findParty(party.customerId), party),
    internationalCustomerUseModify: ({ customerId, status }) => void Object.assign(findParty(customerId), { status }),

    internationalCustomerPullDown: (body) => page(inUse(body), body),
    internationalTransactionCurrencyPullDown: ({ customerId, ...body }) =>
      page(customerId ? findParty(customerId).currencies : currencies, body),
    internationalTransactionConditionPullDown: (body) => page(tradeTerms, body),
    internationalPayWayPullDown: ({ paymentName, ...body }: Body) => page(search(payWays, { paymentName }), body),
    internationalPayConditionPullDown: ({ paymentTypeName, ...body }: Body) => page(search(payConditions, { paymentTypeName }), body),
    internationalGoodsMessPullDown: ({ supplierId, ...body }) => {
      if (!parties.some(({ sourceId }) => sourceId === supplierId)) throw '供应商不存在';
      return products(body);
    },
    findCustomerAuthorizationProduct: products,
  },
} satisfies Handlers;
