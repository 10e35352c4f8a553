import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Consignment, ConsignmentLine, Order, OrderLine, OrderType } from './orders';

/** Which orders or consignments are listed. */
export interface OrderQuery {
  orderType: OrderType;
  orderStatus?: string;
  /** In place of one state. */
  orderStatusArray?: readonly string[];
  /** Only orders of one kind, such as those for fixed assets. */
  orderCategory?: string;
  /** Those that wait for an approval. Some methods take it as a text. */
  pendingFlag?: boolean | 'true';
}

/** What orders or consignments come to. */
export interface OrderSum {
  totalNumber?: number;
  sumBusinessMoney?: number;
  /** Pieces, of returns. */
  sumBusinessQuantity?: number;
}

/** Lines whose delivery is asked for. */
export interface DatesQuery {
  purchaseNo?: string;
  sourceFromSn?: string;
  items: Pick<OrderLine, 'itemId'>[];
}

/** When lines of an order will be there. */
export interface DatedOrder {
  purchaseNo?: string;
  sourceFromSn?: string;
  items?: Pick<OrderLine, 'itemId' | 'planDate'>[];
}

/** A product by which orders are searched. */
export interface SoldProduct extends ProductNames {
  materialId?: Id;
  unitId?: Id;
  smallestUnitId?: Id;
  materialCode?: string;
  productName?: string;
  packageValueList?: string | string[];
}

/** Verdict on orders, each with those of its lines that are open to it. */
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
  /** An agent asks for it. */
  zezevaApply?: boolean;
  /** The line's place. */
  onlyMark: number;
}

/** Cubic metres and kilograms of a line. */
export interface LineFigures {
  orderMerchandiseId?: Id;
  shipVolume?: number;
  shipWeight?: number;
}

/** The terms of a transport by the platform's own logistics. */
export interface TransportTerms {
  /** 1 for a vehicle of its own. */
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

/** A vehicle, and whose it is. */
export type Carrier = Pick<
  Consignment,
  'logisticsCompanyType' | 'numberPlate' | 'numberPlateId' | 'driverName' | 'driverPhone' | 'driverId'
>;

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

/** Lines of orders on their way. Each end of it is named twice, and their coordinates the wrong way round. */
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
  /** Whether a supplier is to send, or the company itself to its customer. */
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

/** Another vehicle for a consignment. */
export interface DriverChange extends ConsignmentIds, Carrier {
  logisticsId: '';
  lgsCompanyId: '';
  lgsCompany: '';
}

/**
 * Another address for a consignment. The buyer changes where it leaves from, the seller where it goes to: the server tells
 * them apart by the coordinates.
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
  /** Longitude and latitude with a comma between them. */
  coordinate?: string;
  /** That of the warehouse where it is. */
  type?: string;
  /** Set where another system keeps the address. */
  addressSourceType?: string;
}

/** The same to add or to change. */
export interface PartnerAddressEntry extends Omit<PartnerAddress, 'addressId' | 'addressSourceType'> {
  /** The whole region in one text. */
  AreaName: string;
  deliverName?: string;
  supplierId?: Id;
  deliveryAddressId?: Id;
  customerId?: Id;
  receivingAddressId?: Id;
}

/** An address of the own company's warehouses, from which goods leave ("DELIVER") or where they come in ("OBTAIN"). */
export interface WarehouseAddress extends Region {
  addressId?: Id;
  addressType?: string;
  addressSourceType?: string;
  /** The kind of the warehouse that stands there. */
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

/** An order for processing that somebody else carries out, with the products that it needs. */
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
