import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, OrNull } from '../../endpoint';
import type { CompanyInfo } from '@/api/records/account/companyRecord';
import type { ProductNames } from '@/core/productTexts';
import type { Connection } from '@/vocabulary/orders';
import type { Staff } from '../people/staff';
import type { LineGrade } from '../saleProjects/grades';

/** A packing of a product: how many smaller units are in one larger unit. */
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
  /** "Indefinite_Packing": the pack holds as much as fits in. */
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
  /** The packings that consist of this one. */
  childList?: PackingUnit[];
}

/** What a policy grants on a line. */
export interface EnjoyedPolicy {
  orderEnjoymentValue?: number;
  policyName?: string;
  policyDesc?: string;
  label?: string;
}

/** A line of an order. Main lines contain their gifts and tied products. */
export interface OrderLine extends ProductNames {
  id?: Id;
  itemId?: Id;
  orderNo?: string;
  orderStatus?: string;
  /** How the line is paid, if the whole order has no term. */
  payTerm?: string;
  /** Whether the line can be approved. */
  approvalFlag?: boolean;

  materialId?: Id;
  materialCode?: string;
  productId?: Id;
  purchaseProductId?: Id;
  productName?: string;
  classId?: Id;
  brandId?: Id;
  supplierEnterpriseId?: Id;
  /** The customer of the line, if the order passes through several companies. */
  customerEnterpriseId?: Id;
  picturePath?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  orderProductGradeDTOS?: LineGrade[];

  /** The quantity in the chosen packings. `businessQuantity` is in the smallest unit. */
  orderQuantity?: Amount;
  businessQuantity?: Amount;
  /** "3*20+5" means three packs of twenty, and five more. */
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
  /** The packings as JSON text from the server. `producePackageJson` is sent to the server. */
  packageJsonValue?: string;
  producePackageJson?: string;
  /** Only for orders whose packing is decided later. */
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
  /** The total of a submitted line. `finalTotalTax` is its tax. */
  finalDealTotalPrice?: Amount;
  finalTotalTax?: Amount;

  /** "1" for a gift or a tied product. `policyType` is the policy that grants it. */
  kind?: string;
  policyType?: string | string[];
  policyId?: Id;
  policyInfoId?: Id;
  selectedPolicyList?: string[];
  otherPolicyList?: Record<string, EnjoyedPolicy[] | undefined>;
  basePolicyDTOS?: { basePolicyId?: Id; policyType?: string }[];
  /** Lines of one group share the products that can be tied to them. */
  productGroups?: string;
  tyingRatio?: Amount;
  orderMerchandiseDTOList?: OrderLine[];

  warehouseType?: string;
  warehouseId?: Id;
  warehouseName?: string;
  subjectId?: Id;
  subjectName?: string;
  /** Null if the order is sent without it. */
  demandDeliveryTime?: WrittenDate | null;
  /** The planned time of delivery, if there is one. */
  planDate?: WrittenDate;

  /** The quantity that is sent now. `shipVolume` is its volume. */
  shipmentsQuantity?: Amount;
  shipVolume?: number;
  shipWeight?: number;

  /** Set by the application: whether this is a main line. `check`: whether the user has ticked it. */
  isMain?: boolean;
  check?: boolean;
}

/** The buyer and the seller. Orders have the id of the company's relation with the other side, and the ids of both companies. */
interface Parties {
  supplierId?: Id;
  supplierName?: string;
  supplierEnterpriseId?: Id;
  supplierEnterpriseShortName?: string;
  customerId?: Id;
  /** The id of the relation, in some orders with typed prices. */
  relationId?: Id;
  customerName?: string;
  customerEnterpriseId?: Id;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseShortName?: string;
  purchaseEnterpriseName?: string;
  agentCompanyId?: Id;
  /** The other side's company, if it was looked up. */
  companyInfo?: CompanyInfo;
  zezevaFlag?: boolean;
  /** Whether the other side's system is connected. Consignments have this in `connectionFlag`. */
  zezevaDemandConnection?: Connection;
  connectionFlag?: Connection;
}

export interface Instalment {
  /** 1 for the first. */
  payNumber: number;
  payTime?: WrittenDate;
  payMoney: number;
}

/** The dates of the first three payments. */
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
  /** The number of the term, and its name in `codeListName`. In orders, the two are exchanged. */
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
  /** The name of the voucher. `money` is its value. */
  name?: string;
  money?: number;
  description?: string;
  endDate?: WrittenDate;
  /** How many coupons can still be used for the order. */
  enableQuantity?: number;
}

export interface CutBillPart {
  orderNo?: string;
  cutbillPrice?: Amount;
}

/** The volume of all lines in cubic metres, and their weight in kilograms. Set by the application. */
interface Measures {
  sumVolume?: number;
  sumWeight?: number;
}

/** An order, or the server's answer to a pricing request. */
export interface Order extends Parties, PaymentDates, Measures {
  orderId?: Id;
  /** How the shipper measures the goods. */
  shipperPubDTO?: { unit?: string };
  orderNo?: string;
  orderStatus?: string;
  orderCategory?: string;
  sourceOrderEnum?: string;
  packingConfirm?: string;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  senderAddressId?: Id;
  orderMerchandiseDTO?: OrderLine[];

  /** Whether the buyer can still cancel the order. */
  whetherCancle?: boolean;
  /** If true, the seller may not ship the order. */
  flag?: boolean;
  /** What the user may do about the order's approval. */
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;

  orderDealTotalPrice?: number;
  /** The total price, in orders with typed prices. */
  orderTotalPrice?: number;
  orderDealTotalPoint?: number;
  tax?: number;
  ordercutbillTotalPrice?: number;
  /** "Not_UseCutBill": the partner's balance is not used. */
  useCutBillFlag?: string;
  /** The part of the balance that each of the partner's bills has paid. */
  orderCutbillDTOS?: CutBillPart[];
  payTerm?: string;
  /** Days from the arrival of the goods to the payment. Only for payment on delivery. */
  maxPayDayAfterReceipt?: Amount;
  paymentTerms?: PaymentTerms;
  policyCouponInfoDTOList?: Voucher[];
  promoPolicyGetDTOS?: Voucher[];
  earnestMoney?: Amount;

  orderRemarks?: string;
  /** The stored path and the name of the attachment. */
  orderAccessory?: string;
  orderAccessoryName?: string;
  /** The stored path of the document that the receiver has signed. */
  deliveryCertificate?: string;
  /** The number of the project to which the order belongs. */
  itemNumber?: string;

  /** Set if a successful answer contains a refusal. */
  code?: string | number;
  msg?: string;
}

/** The staff who look after the customer: the first one, and all of them. */
export interface ManagedOrder {
  staffName?: string;
  /** For suppliers, these are business managers. */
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

/** An order that is priced, placed or changed. */
export interface OrderEntry extends Pick<Order, Entered> {
  paymentTerms?: OrNull<PaymentTerms>;
  /** The id of the relation with the other side. */
  customerId?: Id;
  /** The company for which an agent orders. */
  tradeCompanyId?: Id;
  zezevaFlag?: boolean | '';
  /** Only for trading accounts whose order is paid in parts. */
  zezevaInstallment?: true;
  /** The ids of the pages to which the order belongs. */
  purchasePageId?: number;
  salePageId?: number;
}

/** Asks for the coupons of a priced order. */
export type CouponQuery = Pick<Order, 'supplierEnterpriseId' | 'purchaseEnterpriseId' | 'orderMerchandiseDTO' | 'policyCouponInfoDTOList'>;

/** Asks how much money is available for orders with a partner. */
export interface AvailableQuery {
  departmentEnum: 'supplier' | 'sale_customer';
  customerId?: Id;
  purchaseEnterpriseId?: Id;
}

/** The product that is delivered, and the supplier or warehouse from which it comes. */
export interface DeliveryQuery {
  productId?: Id;
  supplierId?: Id;
  warehouseId?: Id;
  quantity?: Amount;
  /** Identifies the calculation in the server's messages. */
  uuid?: string;
}

/** The part of an order's line that was sent with a consignment. */
export interface ConsignmentLine extends OrderLine {
  orderConsignmentBillId?: Id;
}

/** The server's data about the first order in a consignment. */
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
  /** The sender's position. */
  toLng?: Amount;
  toLat?: Amount;
  /** The receiver's position. */
  fromLng?: Amount;
  fromLat?: Amount;
}
