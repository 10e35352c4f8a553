import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { Order, OrderLine } from '../ordering/orders';

/** Approved orders are told apart by whether their money is being asked for. */
export interface ServiceState {
  orderStatus: 'PENDING_APPROVAL' | 'ALREADY_APPROVED';
  paymentStatus?: 'UnReceive' | 'WaitReceive';
}

export type ServiceLine = OrderLine & { discount?: Amount };

export interface ServiceOrder extends Order {
  orderMerchandiseDTO?: ServiceLine[];
}

type EnteredField =
  | 'id'
  | 'materialId'
  | 'materialCode'
  | 'orderQuantity'
  | 'unitPrice'
  | 'businessDealPrice'
  | 'discount'
  | 'packageValueList'
  | 'packingUnitDTOList';

/** An order as it is sent, to be priced or placed. */
export interface ServiceOrderEntry {
  /** The relation with the customer. */
  customerId?: Id;
  customerName?: string;
  orderMerchandiseDTO: Pick<ServiceLine, EnteredField>[];
}

export interface ServiceOrderQuery extends ServiceState {
  customerId?: Id;
  materialId?: Id;
  startTime?: string;
  endTime?: string;
}
