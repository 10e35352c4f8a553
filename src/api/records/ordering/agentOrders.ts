import type { Id } from '@/api/endpoint';
import type { Order, OrderIds } from './orders';
import type { TradePartner } from './trade';

/** A company whose goods others may sell. The server has two names for its id. */
export interface Principal {
  resourceId?: Id;
  enterpriseId?: Id;
  resourceName?: string;
  zezevaFlag?: boolean;
}

export interface PrincipalQuery {
  resourceName?: string;
  state: 'open';
}

/** Asks for the customers of a company whose goods others may sell. */
export interface PrincipalCustomerQuery {
  customerId: Principal['resourceId'];
  departmentEnum: 'supplier';
  companyName?: string;
}

export type PrincipalCustomer = Pick<TradePartner, 'resourceType'>;

/** Asks how much money a customer can still spend on orders from a company whose goods others may sell. */
export interface AgentBalanceQuery {
  departmentEnum: 'supplier';
  supplierEnterpriseId: Principal['enterpriseId'];
  customerEnterpriseId: Id | undefined;
}

/** Identifies an order that is changed. */
export type AgentOrderIds = OrderIds & Pick<Order, 'agentCompanyId'>;
