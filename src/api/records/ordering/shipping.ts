import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Consignment, ConsignmentLine, Order, OrderLine, OrderType } from './orders';

/** Asks for orders or consignments. */
export interface OrderQuery {
  orderType: OrderType;
  orderStatus?: string;
  /** Several states, instead of a single one. */
  orderStatusArray?: readonly string[];
  /** Only orders of one kind, such as those for fixed assets. */
  orderCategory?: string;
  /** If true, only orders that wait for an approval are found. Some methods take the text 'true'. */
  pendingFlag?: boolean | 'true';
}

/** The sums of orders or consignments. */
export interface OrderSum {
  totalNumber?: number;
  sumBusinessMoney?: number;
  /** The number of pieces, for returns. */
  sumBusinessQuantity?: number;
}

/** Asks for the delivery dates of lines. */
export interface DatesQuery {
  purchaseNo?: string;
  sourceFromSn?: string;
  items: Pick<OrderLine, 'itemId'>[];
}

/** The delivery dates of an order's lines. */
export interface DatedOrder {
  purchaseNo?: string;
  sourceFromSn?: string;
  items?: Pick<OrderLine, 'itemId' | 'planDate'>[];
}

/** A product in the search for orders. */
export interface SoldProduct extends ProductNames {
  materialId?: Id;
  unitId?: Id;
  smallestUnitId?: Id;
  materialCode?: string;
  productName?: string;
  packageValueList?: string | string[];
}

/** A decision on orders, each with its lines that can be approved. */
export interface OrderApproval {
  approvalEnum: string;
  approvalRemark: string;
  pageId: number;
  payTerms?: string;
  orderDTOList: { orderNo?: string; orderMerchandiseDTO?: { itemId: Id | number }[] }[];
  orderCategory?: string;
}

/** Goods of an accepted order that the supplier has ready. */
export interface OrderInStock extends Pick<Order, 'orderId' | 'orderNo'> {
  orderMerchandiseIdList: (Id | undefined)[];
}

/** A line of a consignment that is taken back before it leaves. */
export interface CancelledBill
  extends
    Pick<Consignment, 'deliveryApplyNo' | 'connectionFlag' | 'customerEnterpriseId'>,
    Pick<ConsignmentLine, 'orderConsignmentBillId'> {
  orderType: OrderType;
}

/** A quantity of a line whose volume and weight are asked for. */
export interface MeasuredLine {
  classId?: Id;
  shipment: Typed;
  orderMerchandiseId?: Id;
  supplierEnterpriseId?: Id;
  packingConfirm?: string;
  /** Whether an agent asks for the figures. */
  zezevaApply?: boolean;
  /** The index of the line. */
  onlyMark: number;
}

/** The volume of a line in cubic metres, and its weight in kilograms. */
export interface LineFigures {
  orderMerchandiseId?: Id;
  shipVolume?: number;
  shipWeight?: number;
}

/** The terms of a transport by the platform's own logistics. */
export interface TransportTerms {
  /** 1: the goods have a vehicle of their own. */
  transType: 1 | 2;
  transQuantity: Typed;
  unit: string;
  pubTransFee: Typed;
}

type Sender =
  | 'senderName'
  | 'senderPhone'
  | 'senderAddressId'
  | 'senderAddress'
  | 'senderProvinceCode'
  | 'senderCityCode'
  | 'senderAreaCode';

/** A vehicle and its owner. */
export type Carrier = Pick<
  Consignment,
  'logisticsCompanyType' | 'numberPlate' | 'numberPlateId' | 'driverName' | 'driverPhone' | 'driverId'
>;

/** A line of which a quantity is sent. */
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

/** Lines of orders that are sent. Sender and receiver are each named twice, and their coordinates are exchanged. */
export interface Shipment extends Carrier {
  supplierEnterpriseId: Id;
  supplierEnterpriseName: string;
  supplierId?: Id;
  supplierName: string;
  customerEnterpriseId?: Id;
  customerEnterpriseName?: string;
  agentCompanyId?: Id;
  customerId?: Id;
  customerName?: string;
  /** Whether a supplier sends the goods, or the company itself to its customer. */
  departmentEnum: 'supplier' | 'sale_customer';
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

  volume: Typed;
  weight: Typed;
  shipperPubDTO: TransportTerms | Record<string, never>;
  /** The outsourced processing to which the goods go. */
  outsideAssistCname?: string;
  outsideAssistNo?: string;
}

type ConsignmentIds = Pick<Consignment, 'orderConsignmentBillId' | 'deliveryApplyNo'>;

/** Changes the vehicle of a consignment. */
export interface DriverChange extends ConsignmentIds, Carrier {
  logisticsId: '';
  lgsCompanyId: '';
  lgsCompany: '';
}

/**
 * Changes an address of a consignment. The buyer changes the sender's address, the seller the receiver's. The server distinguishes them by
 * the coordinates.
 */
export interface AddressChange extends ConsignmentIds, Pick<Consignment, Sender | 'senderId' | 'remoteTransferId'> {
  senderCountryCode?: '';
  recipientCountryCode?: '';
  toLng?: Amount;
  toLat?: Amount;
  fromLng?: Amount;
  fromLat?: Amount;
}

interface Region {
  phone?: string;
  address?: string;
  provinceCode?: string;
}

/** An address of a supplier or a customer, as the accounts keep it. */
export interface PartnerAddress extends Region {
  addressId?: Id;
  receiverName?: string;
  provinceName?: string;
  cityCode?: string;
  cityName?: string;
  areaCode?: string;
  areaName?: string;
  /** Longitude and latitude, separated by a comma. */
  coordinate?: string;
  /** The type of the warehouse at this address. */
  type?: string;
  /** Set if another system manages the address. */
  addressSourceType?: string;
}

/** A partner's address that is added or changed. */
export interface PartnerAddressEntry extends Omit<PartnerAddress, 'addressId' | 'addressSourceType'> {
  /** The whole region in one text. */
  AreaName: string;
  deliverName?: string;
  supplierId?: Id;
  deliveryAddressId?: Id;
  customerId?: Id;
  receivingAddressId?: Id;
}

/** An address of the company's own warehouses. Goods leave from "DELIVER" addresses, and arrive at "OBTAIN" addresses. */
export interface WarehouseAddress extends Region {
  addressId?: Id;
  addressType?: string;
  addressSourceType?: string;
  /** The type of the warehouse at this address. */
  type?: string;
  sourceType?: 'ECTOCYST';
  makeUse?: 'ENABLE';
  linkmanId?: Id;
  linkmanName?: string;
  province?: string;
  marketCode?: string;
  market?: string;
  distinguishCode?: string;
  distinguish?: string;
  longitude?: Amount;
  latitude?: Amount;
}

/** An order for processing by another company, with the products that it needs. */
export interface OutsideOrder {
  entrustOrderNo?: string;
  productIds?: Id[];
}

/** A vehicle with its driver. */
export interface Vehicle {
  vehicleId?: Id;
  plateNumber?: string;
  logisticsCompanyType?: string;
  driverId?: Id;
  driverName?: string;
  driverPhone?: string;
  phone?: string;
  motorcycleType?: string;
  loadingVolume?: Amount;
  loadCount?: Amount;
  vehicleFrontImg?: string;
  vehicleBackImg?: string;
  vehicleSideImg?: string;
  makeUse?: 'ENABLE';
}
