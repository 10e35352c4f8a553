import type { Id } from '@/api/endpoint';
import type { Order, OrderIds } from './orders';
import type { TradePartner } from './trade';

/** A company whose goods others may sell. Its id goes by two names. */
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

/** The customers of such a company. */
export interface PrincipalCustomerQuery {
  customerId: Principal['resourceId'];
  departmentEnum: 'supplier';
  companyName?: string;
}

export type PrincipalCustomer = Pick<TradePartner, 'resourceType'>;

/** What a customer may still order from such a company for. */
export interface AgentBalanceQuery {
  departmentEnum: 'supplier';
  supplierEnterpriseId: Principal['enterpriseId'];
  customerEnterpriseId: Id | undefined;
}

/** An order that somebody wants to change. */
export type AgentOrderIds = OrderIds & Pick<Order, 'agentCompanyId'>;
