import { isSpecial } from '../world/specialSales/consignments';
import { purchasedOrdersFor } from './administration/purchases';
import { customersOfPrincipal } from './zezeva/agentOrders';
import { entrustingCompanies } from './specialSales/fiduciary';
import { forkliftOrdersFor, forkliftSellers, forkliftSuppliers } from './issuing/forklift';
import type { Body, Handlers } from './handler';
import { page } from './page';
import { customers } from './specialSales/configured';
import { orderFor } from './zezeva/orders';

/** Methods that several subjects share. The request shows which subject is meant. */
export const sharedMethods = {
  vodidiOrder: {
    // Requests for forklifts name a category. All other requests name the number of an order.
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
