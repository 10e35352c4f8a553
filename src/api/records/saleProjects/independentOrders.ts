import type { Connection } from '@/vocabulary/orders';
import type { Id } from '@/api/endpoint';
import type { ManagedOrder, Order, OrderIds, OrderType, PaymentTerms } from '../ordering/orders';
import type { OrderQuery } from '../ordering/shipping';

/** Whether the goods are sold by grades. */
export type PricingSubject = 'GENERAL_ORDER' | 'GRADE_GROUP';

/** A sales order whose prices were typed. Until it is approved it is an application, which has a number of its own. */
export interface IndependentOrder extends Order, ManagedOrder {
  sourceBillNo?: string;
  approvalType?: string;
  discountTotalPrice?: number;
  isPayed?: string | boolean;
  /** It can be deleted. */
  deleteSign?: boolean;
  /** On the first row of a page: what all orders of the list come to. */
  statisticsOrderInfoVO?: { sumBusinessMoney?: number };
}

/** Which of these orders are looked for. */
export interface IndependentQuery extends Partial<OrderQuery> {
  pageType?: PricingSubject;
  isQueryAuto?: true;
  pendingFlag?: false;
}

/** A customer that has such orders. */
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
