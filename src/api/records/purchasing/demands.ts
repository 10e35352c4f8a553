import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Connection, PayTerm } from '@/vocabulary/orders';
import type { Id, OrNull, Typed } from '@/api/endpoint';
import type { Instalment, OrderType } from '../ordering/orders';

/** A product in the list of choices for demands, quotations and samples. */
export interface OfferedProduct extends ProductNames {
  productId?: Id;
  productCode?: string;
  productName?: string;
  classId?: Id;
  unitType?: string;
  /** The stored path of the picture. */
  pic1?: string;
}

/** Searches products. */
export interface OfferedQuery {
  status: 'Enable';
  excludeFixedAssets: true;
  queryParam?: string;
  classId?: Id;
  productId?: Id;
}

/** A customer in a list of choices: the company, and the relation with it. */
export interface CustomerCompany {
  companyId?: Id;
  companyName?: string;
  relationId?: Id;
}

/** Searches classes of goods. */
export interface ClassQuery {
  className?: string;
  excludeFixedAssets: true;
  commodityType: 'Routine_Merchandise';
  level: 'ONE';
}

/** A demand is entered, approved, handled and closed, or it is no longer valid. Purchasing may compare prices before it buys. */
export type DemandState =
  | 'Submit_Wait'
  | 'Approval_Wait'
  | 'Approval_Agree'
  | 'TRANSFER_PRICE'
  | 'Already_Handle'
  | 'Already_Close'
  | 'Already_Fail';

/** How a demand is met. */
export type DemandScheme =
  | 'Existing_Products'
  | 'Update_Products'
  | 'Transfer_Quotation'
  | 'New_Products_Asset'
  | 'New_Products_Asset_Not'
  | 'Already_Fail';

export interface DemandTerms {
  payTerm?: PayTerm;
  /** The day on which the terms were agreed. The server spells the name like this. */
  createOderTime?: WrittenDate;
  maxPayDayAfterReceipt?: Amount;
  firstPayTime?: WrittenDate;
  firstPayMoney: Typed;
  secondPayTime?: WrittenDate;
  secondPayMoney: Typed;
  thirdPayTime?: WrittenDate;
  thirdPayMoney: Typed;
}

/** A product that meets a demand. */
export interface DemandProduct extends OfferedProduct {
  materialId?: Id;
  materialCode?: string;
  orderQuantity?: Amount;
  unitPrice?: Amount;
  businessDealTotalPrice?: number;
}

/** How a supplier is paid. Instalments are in a list, or in fields of their own. */
export interface PurchaseTerms extends Partial<DemandTerms> {
  /** The name of the payment term. */
  payTermStr?: string;
  payDetailList?: Instalment[];
}

/** The purchase that was made from a demand. */
export interface PurchaseLine extends Omit<DemandProduct, 'productId'> {
  productId?: Id;
  unitId?: Id;
  supplierEnterpriseId?: Id;
  supplierEnterpriseName?: string;
  relationId?: Id;
  zezevaFlag?: boolean;
  /** Days until the delivery. `demandDeliveryTime` is used if a day was chosen instead. */
  deliveryDate?: Amount;
  demandDeliveryTime?: WrittenDate | null;
  paymentTerms?: PurchaseTerms;
}

/** A product that a department needs. */
export interface DemandedProduct {
  itemId?: Id;
  materialId?: Id;
  productName?: string;
  unitId?: Id;
  unitName?: string;
  orderQuantity?: Amount;
  unitType?: string;
  /** The company that buys the product. */
  enterpriseId?: Id;
}

/** Known products, or goods of a class that still have to be found. */
export type DemandType = 'Sure_Product' | 'Not_Sure_Product';

/** What a department asks purchasing to buy. */
export interface PurchaseDemand extends Pick<
  Demand,
  'orderDemandId' | 'approveNo' | 'state' | 'createDate' | 'classId' | 'className' | 'performanceDesc' | 'priceDesc'
> {
  demandType?: DemandType;
  departmentId?: Id;
  departmentName?: string;
  staffId?: Id;
  staffName?: string;
  purpose?: string;
  /** The company that buys. */
  enterpriseId?: Id;
  /** Stored paths, joined by ",". */
  orderAccessory?: string;
  orderAccessoryName?: string;
  orderDemandItemDTOS?: DemandedProduct[];
  orderDemandMerchandiseDTOS?: PurchaseLine[];
}

export interface PurchaseDemandEntry extends Omit<PurchaseDemand, 'state' | 'createDate' | 'enterpriseId' | 'orderDemandMerchandiseDTOS'> {
  orderType: 'Purchase';
  moduleId: number;
}

/** What is to be bought for a demand, from whom and on which terms: one line for a class, any number for products. */
export interface DemandTransfer extends Pick<Demand, 'orderDemandId' | 'approveNo' | 'performanceDesc' | 'priceDesc' | 'relationId'> {
  orderType: 'Purchase';
  resourceType?: 'COMMON';
  connectionFlag?: 'no_connect';
  zezevaFlag?: boolean;
  /** Set if prices are compared before the purchase. */
  workflowFlag?: 'TRANSFER_PRICE';
  orderDemandMerchandiseDTO?: PurchaseLine;
  orderDemandMerchandiseDTOS?: (Omit<PurchaseLine, 'paymentTerms'> & { paymentTerms?: OrNull<PurchaseTerms> })[];
  paymentTerms?: OrNull<PurchaseTerms>;
}

/** A demand for goods of a class, with a description of what they should be like. */
export interface Demand {
  orderDemandId?: Id;
  approveNo?: string;
  state?: DemandState;
  createDate?: WrittenDate;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  relationId?: Id;
  classId?: Id;
  className?: string;
  performanceDesc?: string;
  priceDesc?: string;
  /** Set when the customer's system is connected. */
  zezevaDemandConnection?: Connection;
  unitPriceDecimal?: number;

  /** The decision that was made when the demand was handled. */
  schemeType?: DemandScheme;
  orderDemandMerchandiseDTOS?: DemandProduct[];
  paymentTerms?: DemandTerms;
}

export interface DemandQuery {
  orderType: OrderType;
  demandType?: DemandType;
  workflowFlag: DemandState;
  purchaseEnterpriseName?: string;
  className?: string;
  /** The purchasing department. */
  departmentId?: Id;
  classId?: Id;
  materialId?: Id;
  startTime?: string;
  endTime?: string;
}

/** Searches customers, products and others that appear in the demands of a state. */
export interface PurchaseDemandQuery {
  workflowFlag: DemandState;
  demandType?: DemandType;
  departmentId?: Id;
  orderType?: 'Purchase';
}

/** A demand that is entered. If it already has a number, the existing demand is changed. */
export interface DemandEntry extends Pick<Demand, 'classId' | 'className' | 'relationId' | 'orderDemandId' | 'approveNo'> {
  orderType: 'Sale';
  performanceDesc: string;
  priceDesc: string;
  moduleId: number;
}

export type DemandCancellation = Pick<Demand, 'orderDemandId' | 'approveNo'> & { workflowFlag?: DemandState };

export interface DemandApproval {
  orderType: OrderType;
  approveNos: (string | undefined)[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}

export interface DemandHandling extends Pick<Demand, 'approveNo' | 'orderDemandId' | 'performanceDesc' | 'priceDesc' | 'relationId'> {
  schemeType: DemandScheme;
  connectionFlag: Connection;
  resourceType: 'COMMON';
  orderType: OrderType;
  orderDemandMerchandiseDTO: DemandProduct;
  paymentTerms: OrNull<DemandTerms>;
}
