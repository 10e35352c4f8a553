import { changeAgentOrder, findChangeable } from '../../world/zezeva/agentOrders';
import { availableOf } from '../../world/ordering/orders';
import { placeBetween, priceBetween } from '../../world/ordering/partnerOrders';
import { buyersFrom, connectionOf, principals, relationOf } from '../../world/zezeva/partnerRelations';
import { findPartner } from '../../world/partners';
import { search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** The customers of a company for which we act as an agent, or of all such companies. */
export function customersOfPrincipal({ customerId, companyName, ...body }: Body) {
  const rows = principals
    .filter(({ companyId }) => !customerId || companyId === String(customerId))
    .flatMap((seller) =>
      buyersFrom(seller.companyId).map((buyer) => ({
        companyId: buyer.companyId,
        companyName: buyer.shortname,
        shortname: buyer.shortname,
        relationId: relationOf(seller, buyer),
        ...connectionOf(buyer),
        resourceType: 'COMMON',
      })),
    );
  return page(search(rows, { companyName }), body);
}

/** Orders that an agent enters for the customers of other companies. */
export const agentOrders = {
  vodidiSale: {
    getManagerDownList: ({ resourceName, ...asked }) => {
      const rows = principals.map(({ companyId, shortname, zezevaFlag }) => ({
        resourceId: companyId,
        enterpriseId: companyId,
        resourceName: shortname,
        zezevaFlag,
      }));
      return page(search(rows, { resourceName }), asked);
    },
  },
  vodidiOrder: {
    agentOrderAddition: (body) => priceBetween(body),
    orderAdditionAgent: (body) => {
      findChangeable(body);
      return priceBetween(body);
    },
    agentCreateOrder: (body, createUser) => void placeBetween(body, true, { createUser }),
    agentUpdateOrder: changeAgentOrder,
    updateVerify: (body) => void findChangeable(body),
    getAvailableOrderInfoZezeva: ({ customerEnterpriseId }) => {
      const customer = findPartner(customerEnterpriseId);
      return { itemList: [{ availableBalance: customer && availableOf(customer) }] };
    },
  },
} satisfies Handlers;
