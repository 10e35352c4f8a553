import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { Consignment, ManagedOrder, Order, OrderType } from '../ordering/orders';
import type { OrderApproval, OrderQuery, TransportTerms } from '../ordering/shipping';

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
  recipientName?: string;
  recipientPhone?: string;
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

/** A line of which some leaves. */
export interface ShippedLine {
  id?: Id;
  shipmentsUnitId?: Id;
  shipmentsUnitName?: string;
  shipmentsQuantity?: Amount;
  businessQuantity?: Amount;
  packageName?: string;
  packageQuantity?: Amount;
  volume: Typed;
  weight: Typed;
}

/** What a seller sends of configured orders. Each end of the way is named twice, and their coordinates the wrong way round. */
export interface ConfiguredShipment {
  supplierEnterpriseId: Id;
  supplierEnterpriseName: string;
  supplierId?: Id;
  supplierName: string;
  customerEnterpriseId?: Id;
  customerEnterpriseName?: string;
  agentCompanyId?: Id;
  customerId?: Id;
  customerName?: string;
  departmentEnum: 'sale_customer';
  status: 'IN_THE_WAREHOUSE_ORDER_STATUS';
  orderMerchandiseDTOS: ShippedLine[];

  senderName?: string;
  senderAddress: string;
  senderPhone?: string;
  senderProvinceCode: string;
  senderCityCode: string;
  senderAreaCode: string;
  senderId?: Id;
  senderAddressId: Id;
  province?: string;
  market?: string;
  distinguish?: string;
  address?: string;
  toLng?: Amount;
  toLat?: Amount;

  recipientName?: string;
  recipientPhone: string;
  recipientProvinceCode: string;
  recipientCityCode: string;
  /** The area's code. */
  recipientAreaName: string;
  recipientAddress: string;
  recipientAddressId: Id;
  toProvince?: string;
  toMarket?: string;
  toDistinguish?: string;
  toAddress?: string;
  fromLng?: Amount;
  fromLat?: Amount;

  logisticsCompanyType?: string;
  volume: Typed;
  weight: Typed;
  shipperPubDTO: TransportTerms | Record<string, never>;
  numberPlate?: string;
  numberPlateId?: Id;
  driverName?: string;
  driverPhone?: string;
  driverId?: Id;
}
