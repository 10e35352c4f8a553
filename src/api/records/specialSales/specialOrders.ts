import type { Amount } from '@/core/unit/money';
import type { Consignment, ManagedOrder, Order, OrderType } from '../ordering/orders';
import type { OrderApproval, OrderQuery } from '../ordering/shipping';

/** Which orders of a special kind are asked for. */
export interface SpecialQuery extends OrderQuery {
  /** Of accepted orders: whether somebody has confirmed how they are made. */
  businessStatus?: 'Wait_Submit' | 'Submit_Complete';
  customOrderType?: string | number;
}

/** What orders and consignments of special kinds say besides. */
interface Special extends ManagedOrder {
  approvalType?: string;
  businessStatus?: SpecialQuery['businessStatus'];
  discountTotalPrice?: Amount;
  tax?: number;
}

export interface SignedContract {
  contractName?: string;
  contractNo?: string;
  /** Stored path of its file. */
  wordPath?: string;
}

/** An order for goods that are made or put together for its customer. */
export interface SpecialOrder extends Order, Special {
  /** Its number among the orders for goods that belong to the customer. */
  saleProcessNo?: string;
  tax?: number;
  isPayed?: string | boolean;
  contractEditDTO?: SignedContract;
}

/** Its goods on their way. The server calls the place to which they go the sender's. */
export interface SpecialConsignment extends Consignment, Special {
  lgsCompany?: string;
  /** Pieces. */
  qutity?: Amount;
}

/** An order or a consignment that is read. */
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
