import type { Amount } from '@/core/unit/money';
import type { Consignment, ManagedOrder, Order, OrderType } from '../ordering/orders';
import type { OrderApproval, OrderQuery } from '../ordering/shipping';

/** Asks for orders of a special kind. */
export interface SpecialQuery extends OrderQuery {
  /** Only for accepted orders: whether somebody has confirmed how they are made. */
  businessStatus?: 'Wait_Submit' | 'Submit_Complete';
  customOrderType?: string | number;
}

/** The fields that only orders and consignments of special kinds have. */
interface Special extends ManagedOrder {
  approvalType?: string;
  businessStatus?: SpecialQuery['businessStatus'];
  discountTotalPrice?: Amount;
  tax?: number;
}

export interface SignedContract {
  contractName?: string;
  contractNo?: string;
  /** The stored path of the contract's file. */
  wordPath?: string;
}

/** An order for goods that are made or put together for its customer. */
export interface SpecialOrder extends Order, Special {
  /** The order's number among the orders for work on customers' goods. */
  saleProcessNo?: string;
  tax?: number;
  isPayed?: string | boolean;
  contractEditDTO?: SignedContract;
}

/** The goods of a special order on their way. The server uses the sender's fields for the place to which the goods go. */
export interface SpecialConsignment extends Consignment, Special {
  lgsCompany?: string;
  /** The number of pieces. */
  qutity?: Amount;
}

/** Identifies the order or the consignment that is read. */
export type SpecialOrderNumber = SpecialQuery & Pick<Order, 'orderNo'>;
export type SpecialConsignmentNumber = SpecialQuery & Pick<Consignment, 'deliveryApplyNo'>;

export interface SpecialSubmission {
  orderNoList: (string | undefined)[];
  moduleId: number;
}

export interface SpecialApproval extends OrderApproval {
  orderType: OrderType;
  orderCategory: string;
}
