import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Connection, PayTerm } from '@/vocabulary/orders';
import type { Id, OrNull, Typed } from '@/api/endpoint';
import type { Instalment, OrderType } from '../ordering/orders';

/** A product as it is offered for demands, quotations and samples. */
export interface OfferedProduct extends ProductNames {
  productId?: Id;
  productCode?: string;
  productName?: string;
  classId?: Id;
  unitType?: string;
  /** Stored path of its picture. */
  pic1?: string;
}

/** Which products are looked for. */
export interface OfferedQuery {
  status: 'Enable';
  excludeFixedAssets: true;
  queryParam?: string;
  classId?: Id;
  productId?: Id;
}

/** A customer as pickers offer it: as a company, and by the relation with it. */
export interface CustomerCompany {
  companyId?: Id;
  companyName?: string;
  relationId?: Id;
}

/** Which classes of goods are looked for. */
export interface ClassQuery {
  className?: string;
  excludeFixedAssets: true;
  commodityType: 'Routine_Merchandise';
  level: 'ONE';
}

/** A demand is entered, approved, handled and closed; or it lapses. Purchasing may compare prices before it buys. */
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
  /** Spelt so by the server: the day on which they were agreed. */
  createOderTime?: WrittenDate;
  maxPayDayAfterReceipt?: Amount;
  firstPayTime?: WrittenDate;
  firstPayMoney: Typed;
  secondPayTime?: WrittenDate;
  secondPayMoney: Typed;
  thirdPayTime?: WrittenDate;
  thirdPayMoney: Typed;
}

/** A product by which a demand is met. */
export interface DemandProduct extends OfferedProduct {
  materialId?: Id;
  materialCode?: string;
  orderQuantity?: Amount;
  unitPrice?: Amount;
  businessDealTotalPrice?: number;
}

/** How a supplier is paid. Instalments stand in a list, or one by one. */
export interface PurchaseTerms extends Partial<DemandTerms> {
  /** What the condition is called. */
  payTermStr?: string;
  payDetailList?: Instalment[];
}

/** What a demand became when it was transferred to purchase. */
export interface PurchaseLine extends Omit<DemandProduct, 'productId'> {
  productId?: Id;
  unitId?: Id;
  supplierEnterpriseId?: Id;
  supplierEnterpriseName?: string;
  relationId?: Id;
  zezevaFlag?: boolean;
  /** After how many days it is delivered, or on which day. */
  deliveryDate?: Amount;
  demandDeliveryTime?: WrittenDate | null;
  paymentTerms?: PurchaseTerms;
}

/** A product that a department asks for. */
export interface DemandedProduct {
  itemId?: Id;
  materialId?: Id;
  productName?: string;
  unitId?: Id;
  unitName?: string;
  orderQuantity?: Amount;
  unitType?: string;
  /** The company that buys it. */
  enterpriseId?: Id;
}

/** Products that are known, or goods of a class that are yet to be found. */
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
  /** Prices are compared first. */
  workflowFlag?: 'TRANSFER_PRICE';
  orderDemandMerchandiseDTO?: PurchaseLine;
  orderDemandMerchandiseDTOS?: (Omit<PurchaseLine, 'paymentTerms'> & { paymentTerms?: OrNull<PurchaseTerms> })[];
  paymentTerms?: OrNull<PurchaseTerms>;
}

/** Somebody wants goods of a class, and says what they should be like. */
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

  /** What was decided when it was handled. */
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
  /** Of purchasing. */
  departmentId?: Id;
  classId?: Id;
  materialId?: Id;
  startTime?: string;
  endTime?: string;
}

/** Looks up what the demands of a state name. */
export interface PurchaseDemandQuery {
  workflowFlag: DemandState;
  demandType?: DemandType;
  departmentId?: Id;
  orderType?: 'Purchase';
}

/** A demand as it is entered. One that has a number already is changed. */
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
