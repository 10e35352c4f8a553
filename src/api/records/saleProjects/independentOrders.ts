import type { Connection } from '@/vocabulary/orders';
import type { Id } from '@/api/endpoint';
import type { ManagedOrder, Order, OrderIds, OrderType, PaymentTerms } from '../ordering/orders';
import type { OrderQuery } from '../ordering/shipping';

/** Whether the goods are sold by grade. */
export type PricingSubject = 'GENERAL_ORDER' | 'GRADE_GROUP';

/** A sales order with typed prices. Until it is approved, it is an application with a number of its own. */
export interface IndependentOrder extends Order, ManagedOrder {
  sourceBillNo?: string;
  approvalType?: string;
  discountTotalPrice?: number;
  isPayed?: string | boolean;
  /** Whether the order can be deleted. */
  deleteSign?: boolean;
  /** Only on the first row of a page: the sum of all orders in the list. */
  statisticsOrderInfoVO?: { sumBusinessMoney?: number };
}

/** Searches orders with typed prices. */
export interface IndependentQuery extends Partial<OrderQuery> {
  pageType?: PricingSubject;
  isQueryAuto?: true;
  pendingFlag?: false;
}

/** A customer who has orders with typed prices. */
export interface IndependentCustomer {
  companyId?: Id;
  customerId?: Id;
  shortname?: string;
  purchaseEnterpriseName?: string;
}

export interface DealPriceQuery {
  productId?: Id;
  customerId?: Id;
  orderType: OrderType;
  orderCategory: string;
  connectionFlag?: Connection;
}

type Application = Pick<IndependentOrder, 'orderNo' | 'sourceBillNo' | 'payTerm'>;

export interface IndependentSubmission {
  orderDTOList: Application[];
  pageId: number;
}

export interface IndependentApproval {
  approvalEnum: string;
  approvalRemark: string;
  orderDTOList: (Application & { orderMerchandiseDTO?: { itemId?: Id }[] })[];
}

export interface TermsDefinition extends OrderIds {
  customerId?: Id;
  paymentTerms: PaymentTerms;
}
