import type { ProductNames } from '@/core/productTexts';
import type { Connection, PayTerm } from '@/vocabulary/orders';
import type { OrderType } from './orders';

type Id = string | number;
type Text = string | null;
type Amount = number | string;

/** A product as it is offered for demands, quotations and samples. */
export interface OfferedProduct extends ProductNames {
  productId?: Id;
  productCode?: Text;
  productName?: Text;
  classId?: Id;
  unitType?: Text;
  /** Stored path of its picture. */
  pic1?: Text;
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
  companyName?: Text;
  relationId?: Id;
}

/** Which classes of goods are looked for. */
export interface ClassQuery {
  className?: string;
  excludeFixedAssets: true;
  commodityType: 'Routine_Merchandise';
  level: 'ONE';
}

/** A demand is entered, approved, handled and closed; or it lapses. */
export type DemandState = 'Submit_Wait' | 'Approval_Wait' | 'Approval_Agree' | 'Already_Handle' | 'Already_Close' | 'Already_Fail';

/** How a demand is met. */
export type DemandScheme =
  | 'Existing_Products'
  | 'Update_Products'
  | 'Transfer_Quotation'
  | 'New_Products_Asset'
  | 'New_Products_Asset_Not'
  | 'Already_Fail';

export interface DemandTerms {
  payTerm: PayTerm | null;
  /** Spelt so by the server: the day on which they were agreed. */
  createOderTime?: string;
  maxPayDayAfterReceipt: Amount | null;
  firstPayTime: Text;
  firstPayMoney: Amount;
  secondPayTime: Text;
  secondPayMoney: Amount;
  thirdPayTime: Text;
  thirdPayMoney: Amount;
}

/** A product by which a demand is met. */
export interface DemandProduct extends OfferedProduct {
  materialId?: Id;
  materialCode?: Text;
  orderQuantity?: Amount;
  unitPrice?: Amount;
  businessDealTotalPrice?: number;
}

/** Somebody wants goods of a class, and says what they should be like. */
export interface Demand {
  orderDemandId?: Id;
  approveNo?: string;
  state?: DemandState;
  createDate?: string | number;
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: Text;
  relationId?: Id;
  classId?: Id;
  className?: Text;
  performanceDesc?: Text;
  priceDesc?: Text;
  /** Set when the customer's system is connected. */
  zezevaDemandConnection?: Connection | null;
  unitPriceDecimal?: number | null;

  /** What was decided when it was handled. */
  schemeType?: DemandScheme | null;
  orderDemandMerchandiseDTOS?: DemandProduct[] | null;
  paymentTerms?: DemandTerms | null;
}

export interface DemandQuery {
  orderType: OrderType;
  workflowFlag: DemandState;
  purchaseEnterpriseName?: string;
  className?: string;
  startTime?: string;
  endTime?: string;
}

/** A demand as it is entered. One that has a number already is changed. */
export interface DemandEntry extends Pick<Demand, 'classId' | 'className' | 'relationId' | 'orderDemandId' | 'approveNo'> {
  orderType: OrderType;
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
  paymentTerms: DemandTerms;
}
