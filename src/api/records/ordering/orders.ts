import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, OrNull } from '../../endpoint';
import type { CompanyInfo } from '@/api/records/account/companyRecord';
import type { ProductNames } from '@/core/productTexts';
import type { Connection } from '@/vocabulary/orders';
import type { LineGrade } from '../saleProjects/grades';

/** A packing of a product: how many of the smaller unit one of the larger holds. */
export interface PackingUnit {
  packingId?: Id;
  packingInfoId?: Id;
  packingUnitId?: Id;
  supplierPackingId?: Id;
  supplierCompanyId?: Id;
  enterpriseId?: Id;
  productId?: Id;
  classId?: Id;
  companyName?: string;
  shortName?: string;
  packageValue?: Amount;
  packingName?: string;
  /** "Indefinite_Packing" holds as much as fits. */
  packingConfirm?: string;
  smallUnitId?: Id;
  smallUnitName?: string;
  smallUnitType?: string;
  bigUnitId?: Id;
  bigUnitName?: string;
  bigUnitType?: string;
  volumeUnitId?: Id;
  volumeValue?: Amount;
  weightUnitId?: Id;
  weightValue?: Amount;
  statusFlag?: string;
  type?: string;
  sort?: string;
  /** The packings that are made of this one. */
  childList?: PackingUnit[];
}

/** What a policy gives on a line. */
export interface EnjoyedPolicy {
  orderEnjoymentValue?: number;
  policyName?: string;
  policyDesc?: string;
  label?: string;
}

/** A line of an order. Main lines hold their gifts and tied products. */
export interface OrderLine extends ProductNames {
  id?: Id;
  itemId?: Id;
  orderNo?: string;
  orderStatus?: string;
  /** How it is paid, where that isn't said of the whole order. */
  payTerm?: string;
  /** The line is open to approval. */
  approvalFlag?: boolean;

  materialId?: Id;
  materialCode?: string;
  productId?: Id;
  purchaseProductId?: Id;
  productName?: string;
  classId?: Id;
  brandId?: Id;
  supplierEnterpriseId?: Id;
  /** For whom it is, in an order that passes through several companies. */
  customerEnterpriseId?: Id;
  picturePath?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  orderProductGradeDTOS?: LineGrade[];

  /** In packings as they were chosen, and in the smallest unit. */
  orderQuantity?: Amount;
  businessQuantity?: Amount;
  /** "3*20+5" are three packs of twenty, and five more. */
  calculationFormula?: string;
  smallestUnitId?: Id;
  unitId?: Id;
  smallestUnitName?: string;
  unitType?: string;
  lowVolume?: Amount;
  stockQuantity?: Amount;
  packageValue?: Amount;
  packageValueList?: string;
  packingUnitDTOList?: PackingUnit[];
  /** The same packings as JSON texts: from the server, and to it. */
  packageJsonValue?: string;
  producePackageJson?: string;
  /** Of an order whose packing is settled later. */
  packingConfirm?: string;
  volume?: Amount;
  weight?: Amount;

  unitPrice?: Amount;
  dealPrice?: Amount;
  businessDealPrice?: Amount;
  /** The surcharge of another warehouse. */
  makeUpPrice?: Amount;
  totalMakeUpPrice?: Amount;
  dealTotalPrice?: Amount;
  taxRate?: Amount;
  totalTax?: Amount;
  /** Total and tax, as a submitted line names them. */
  finalDealTotalPrice?: Amount;
  finalTotalTax?: Amount;

  /** "1" for a gift or a tied product, with the policy that grants it. */
  kind?: string;
  policyType?: string | string[];
  policyId?: Id;
  policyInfoId?: Id;
  selectedPolicyList?: string[];
  otherPolicyList?: Record<string, EnjoyedPolicy[] | undefined>;
  basePolicyDTOS?: { basePolicyId?: Id; policyType?: string }[];
  /** Lines of one group share what may be tied to them. */
  productGroups?: string;
  tyingRatio?: Amount;
  orderMerchandiseDTOList?: OrderLine[];

  warehouseType?: string;
  warehouseId?: Id;
  warehouseName?: string;
  subjectId?: Id;
  subjectName?: string;
  /** Null where an order is sent without it. */
  demandDeliveryTime?: WrittenDate | null;
  /** When it will be there, as far as that is planned. */
  planDate?: WrittenDate;

  /** How much of it goes now, and what that measures. */
  shipmentsQuantity?: Amount;
  shipVolume?: number;
  shipWeight?: number;

  /** Set by the client: a main line, and whether the user has ticked it. */
  isMain?: boolean;
  check?: boolean;
}

/** The buyer and the seller. Orders name the other side by its relation with the own company, and both by their companies. */
interface Parties {
  supplierId?: Id;
  supplierName?: string;
  supplierEnterpriseId?: Id;
  supplierEnterpriseShortName?: string;
  customerId?: Id;
  /** The same, as some orders with typed prices name it. */
  relationId?: Id;
  customerName?: string;
  customerEnterpriseId?: Id;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseShortName?: string;
  purchaseEnterpriseName?: string;
  agentCompanyId?: Id;
  /** Of the other side, where somebody has looked it up. */
  companyInfo?: CompanyInfo;
  zezevaFlag?: boolean;
  /** Whether the other side's system is connected: of the order, and of a consignment. */
  zezevaDemandConnection?: Connection;
  connectionFlag?: Connection;
}

export interface Instalment {
  /** 1 for the first. */
  payNumber: number;
  payTime?: WrittenDate;
  payMoney: number;
}

/** The first three of several payments. */
export interface PaymentDates {
  firstPayTime?: WrittenDate;
  firstPayMoney?: Amount;
  secondPayTime?: WrittenDate;
  secondPayMoney?: Amount;
  thirdPayTime?: WrittenDate;
  thirdPayMoney?: Amount;
}

/** How an order is paid. */
export interface PaymentTerms extends PaymentDates {
  payTerm?: string;
  /** An order has the term's name where partners have its number, and the other way round. */
  codeListId?: string;
  codeListName?: string;
  /** Credit limit in yuan. */
  limitMoney?: number;
  maxPayDayAfterReceipt?: Amount;
  payDetailList?: Instalment[];
}

/** A coupon or red packet with which an order is paid. */
export interface Voucher {
  id?: Id;
  /** What it is called, and what it grants. */
  name?: string;
  money?: number;
  description?: string;
  endDate?: WrittenDate;
  /** How many coupons the order may still use. */
  enableQuantity?: number;
}

export interface CutBillPart {
  orderNo?: string;
  cutbillPrice?: Amount;
}

/** Cubic metres and kilograms of all lines, set by the client. */
interface Measures {
  sumVolume?: number;
  sumWeight?: number;
}

/** An order, or the server's answer to a pricing request. */
export interface Order extends Parties, PaymentDates, Measures {
  orderId?: Id;
  /** How its shipper measures what travels. */
  shipperPubDTO?: { unit?: string };
  orderNo?: string;
  orderStatus?: string;
  orderCategory?: string;
  sourceOrderEnum?: string;
  packingConfirm?: string;
  createDate?: WrittenDate;
  createUser?: string;
  senderAddressId?: Id;
  orderMerchandiseDTO?: OrderLine[];

  /** Its buyer may still cancel it. */
  whetherCancle?: boolean;
  /** Its seller may not ship it. */
  flag?: boolean;
  /** What the user may do about its approval. */
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;

  orderDealTotalPrice?: number;
  /** The same, as orders with typed prices name it. */
  orderTotalPrice?: number;
  orderDealTotalPoint?: number;
  tax?: number;
  ordercutbillTotalPrice?: number;
  /** "Not_UseCutBill" leaves the partner's balance alone. */
  useCutBillFlag?: string;
  /** The part of the balance that each of the partner's bills has paid. */
  orderCutbillDTOS?: CutBillPart[];
  payTerm?: string;
  /** Days after the goods arrive, when it is paid on delivery. */
  maxPayDayAfterReceipt?: Amount;
  paymentTerms?: PaymentTerms;
  policyCouponInfoDTOList?: Voucher[];
  promoPolicyGetDTOS?: Voucher[];
  earnestMoney?: Amount;

  orderRemarks?: string;
  /** Stored path and name of the attachment. */
  orderAccessory?: string;
  orderAccessoryName?: string;
  /** Stored path of what the receiver has signed. */
  deliveryCertificate?: string;
  /** Number of the project that it belongs to. */
  itemNumber?: string;

  /** A refusal inside a successful answer. */
  code?: string | number;
  msg?: string;
}

/** Who looks after the customer: the first of them, and all. */
export interface ManagedOrder {
  staffName?: string;
  /** Those of suppliers are business managers. */
  staffDTOS?: { staffName?: string; businessManagerName?: string }[];
}

export type OrderType = 'Purchase' | 'Sale';

export type OrderIds = Pick<Order, 'orderId' | 'orderNo'>;

type Entered =
  | keyof OrderIds
  | 'useCutBillFlag'
  | 'orderMerchandiseDTO'
  | 'policyCouponInfoDTOList'
  | 'promoPolicyGetDTOS'
  | 'earnestMoney'
  | 'itemNumber'
  | 'orderRemarks'
  | 'orderAccessory'
  | 'orderAccessoryName';

/** An order as it is sent: to be priced, placed or changed. */
export interface OrderEntry extends Pick<Order, Entered> {
  paymentTerms?: OrNull<PaymentTerms>;
  /** The relation with the other side. */
  customerId?: Id;
  /** For whom an agent orders. */
  tradeCompanyId?: Id;
  zezevaFlag?: boolean | '';
  /** Of a trading account, whose order is paid in parts. */
  zezevaInstallment?: true;
  /** The pages to which it belongs. */
  purchasePageId?: number;
  salePageId?: number;
}

/** For which priced order coupons are asked. */
export type CouponQuery = Pick<Order, 'supplierEnterpriseId' | 'purchaseEnterpriseId' | 'orderMerchandiseDTO' | 'policyCouponInfoDTOList'>;

/** Whose means are asked for. */
export interface AvailableQuery {
  departmentEnum: 'supplier' | 'sale_customer';
  customerId?: Id;
  purchaseEnterpriseId?: Id;
}

/** What is to be delivered, and where from. */
export interface DeliveryQuery {
  productId?: Id;
  supplierId?: Id;
  warehouseId?: Id;
  quantity?: Amount;
  /** Names the calculation in the server's messages. */
  uuid?: string;
}

/** A line of an order as far as it has left with a consignment. */
export interface ConsignmentLine extends OrderLine {
  orderConsignmentBillId?: Id;
}

/** What the server tells of the first order whose goods travel. */
type Ordered = Pick<Order, 'orderNo' | 'orderDealTotalPrice' | 'payTerm' | 'orderRemarks' | 'deliveryCertificate'>;

/** Goods of one or more orders on one vehicle, or on their way back. */
export interface Consignment extends Parties, Ordered, Measures {
  deliveryApplyNo?: string;
  returnApplyNo?: string;
  orderStatus?: string;
  createDate?: WrittenDate;
  orderMerchandiseDTOS?: ConsignmentLine[];
  orderConsignmentBillId?: Id;
  remoteTransferId?: Id;

  logisticsCompanyType?: string;
  numberPlate?: string;
  numberPlateId?: Id;
  driverId?: Id;
  driverName?: string;
  driverPhone?: string;

  senderId?: Id;
  senderName?: string;
  senderPhone?: string;
  senderAddressId?: Id;
  senderAddress?: string;
  senderProvinceCode?: string;
  senderCityCode?: string;
  senderAreaCode?: string;
  recipientName?: string;
  recipientPhone?: string;
  recipientAddressId?: Id;
  recipientAddress?: string;
  recipientProvinceCode?: string;
  recipientCityCode?: string;
  /** The area's code. */
  recipientAreaName?: string;
  /** Where the sender is. */
  toLng?: Amount;
  toLat?: Amount;
  /** Where the receiver is. */
  fromLng?: Amount;
  fromLat?: Amount;
}
