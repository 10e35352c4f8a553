import { checkChange, customersOf } from '../world/agentOrders';
import { changeBetween, orderBetween, priceBetween, principals } from '../world/partnerOrders';
import { findPartner } from '../world/partners';
import { search } from './collection';
import type { Body, Handlers } from './handler';
import { page } from './page';

/** To whom a company sells whose goods the own one may sell. */
export const customersOfPrincipal = ({ customerId, companyName, ...body }: Body) =>
  page(search(customersOf(customerId), { companyName }), body);

/** Entering orders for the customers of others. */
export const agentOrders = {
  vodidiSale: {
    getManagerDownList: ({ resourceName, ...asked }) => {
      const rows = principals.map(({ companyId, shortname, zezevaFlag }) => ({
        ...{ resourceId: companyId, enterpriseId: companyId, resourceName: shortname, zezevaFlag },
      }));
      return page(search(rows, { resourceName }), asked);
    },
  },
  vodidiOrder: {
    agentOrderAddition: (body) => priceBetween(body),
    orderAdditionAgent: (body) => {
      checkChange(body);
      return priceBetween(body);
    },
    agentCreateOrder: (body, userName) => void orderBetween(body, userName, true),
    agentUpdateOrder: (body) => {
      checkChange(body);
      changeBetween(body);
    },
    updateVerify: checkChange,
    getAvailableOrderInfoZezeva: ({ customerEnterpriseId }) => ({
      itemList: [{ availableBalance: findPartner(customerEnterpriseId)?.available }],
    }),
  },
} satisfies Handlers;
