import { isSpecial } from '../world/specialConsignments';
import { purchasedOrdersFor } from './administrativePurchases';
import { customersOfPrincipal } from './agentOrders';
import { entrustingCompanies } from './fiduciaryOrders';
import { forkliftOrdersFor, forkliftSellers, forkliftSuppliers } from './forklifts';
import type { Body, Handlers } from './handler';
import { page } from './page';
import { customers } from './specialOrders';
import { orderFor } from './tradedOrders';

/** Methods that several subjects have in common: only what they are sent tells which one is meant. */
export const sharedMethods = {
  vodidiOrder: {
    // Forklifts are asked for by their category, of all other orders one by its number.
    getOrderInfoByParam: (body: Body, userName) =>
      page(purchasedOrdersFor(body) ?? (body['orderCategory'] ? forkliftOrdersFor(body) : orderFor(body, userName)), body),
    getCustomerOrSupplier: (body: Body) => (isSpecial(body) ? customers(body) : forkliftSuppliers(body)),
  },
  vodidiSale: {
    getDeviceSupplier: (body: Body) => {
      if (body['departmentEnum'] === 'supplier') return customersOfPrincipal(body);
      return body['processType'] ? entrustingCompanies(body) : forkliftSellers(body);
    },
  },
} satisfies Handlers;
