import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { Order, OrderLine } from '../ordering/orders';

/** Approved orders differ in whether their payment was requested. */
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

/** A service order that is priced or placed. */
export interface ServiceOrderEntry {
  /** The id of the relation with the customer. */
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
