import type { Amount } from '@/core/unit/money';
import type { ProductNames } from '@/core/productTexts';
import type { Connection, ResourceType } from '@/vocabulary/orders';
import type { Id } from '@/api/endpoint';
import type { OrderType, PackingUnit } from './orders';

/** A company with which orders are placed, or which places them. */
export interface TradePartner {
  companyId?: Id;
  companyName?: string;
  companyLogoUrl?: string;
  shortname?: string;
  /** "vodidi" for companies that keep their own account. */
  accountType?: string;
  taxRate?: Amount;
  /** The relation with that company; orders name it as their customer. */
  relationId?: Id;
  supplierCompanyId?: Id;
  connectionFlag?: Connection;
  resourceType?: ResourceType;
  zezevaFlag?: boolean;
}

/** Who sells a product. "FORBIDDEN" may not be bought from. */
export interface ProductSupplier extends Pick<TradePartner, 'companyId' | 'companyName' | 'relationId'> {
  useTypeEnum?: string;
  isZezeva?: boolean;
}

export interface PartnerQuery {
  shortname?: string;
  connectionFlag?: Connection;
  /** "NOT_AGENT" leaves out whom agents serve. */
  resourceType?: string;
}

/** By what the server knows the other side of an order: the relation with it and, where an agent orders, for whom. */
export interface PartnerKeys {
  customerId?: Id;
  tradeCompanyId?: Id;
}

/** The payment kind agreed with a partner. */
export interface PaymentKind {
  /** Number of the term: "0" 有款下单, "1" 有款发货, "2" 货到付款, "4" 分期付款. */
  codeListId?: string;
  codeListName?: string;
  /** Credit limit, in units of ten thousand yuan. */
  limitMoney?: number;
}

/** The warehouses that may serve an order, and whether the partner's own is one of them ("LIMIT_NO"). */
export interface WarehouseLimits {
  limitFlag?: string;
  storageWarehouseList?: { warehouseId: Id | 0; warehouseName: string }[];
}

/** A product as it is offered for an order, or on a shelf of the mall. */
export interface TradedProduct extends ProductNames {
  productId?: Id;
  materialId?: Id;
  productCode?: string;
  productName?: string;
  classId?: Id;
  brandId?: Id;
  pic1?: string;
  unitType?: string;
  lowVolume?: Amount;
  smallestUnitName?: string;
  baseUnitId?: Id;
  sizeType?: string;
  regularSizeId?: Id;
  regularSizeValue?: string;
  subjectId?: Id;
  subjectName?: string;
  packingUnitDTO?: PackingUnit;
  /** The same as the server keeps it. */
  packageJsonValue?: string;
  /** "FORBIDDEN" may be seen but not bought. */
  useTypeEnum?: string;
  taxRate?: Amount;
  price?: Amount;
  discountedPrices?: Amount;
  basePolicyDTOS?: { basePolicyId?: Id; policyType?: string }[];
  selectedPolicyList?: string[];
}

/** Which products are looked for: those that may be traded with a partner, or stand on its shelves in the mall. */
export interface ProductQuery {
  condition?: string;
  classId?: Id;
  /** Fixed assets are found by their accounting subject. */
  subjectId?: Id;
  orderType?: OrderType;
  supplierId?: Id;
  purchaserId?: Id;
  /** For whom an agent orders. */
  tradeCompanyId?: Id;
  enterpriseId?: Id;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
  /** Tells of each whether it may be bought. */
  accessVerifyFlag?: boolean;
  warehouseType?: string;
  warehouseId?: Id;
  flag?: boolean;
  /** "TECHNOLOGY" leaves only goods that are sold by grades. */
  type?: string;
}

export interface ProductClass {
  classId?: Id;
  className?: string;
}

/** For whom the packings of a product are asked. */
export interface UnitQuery {
  productId?: Id;
  classId?: Id;
  orderType: OrderType;
  supplierId?: Id;
  purchaserId?: Id;
  enterpriseId?: Id;
  zezevaFlag?: boolean;
  connectionFlag?: Connection;
  checkBuyOrderUnitAttr?: boolean;
  level?: string;
}

/** A product that a tying policy offers with a main line. */
export interface TyingProduct {
  sonProductId?: Id;
  materialId?: Id;
  materialCode?: string;
  productId?: Id;
  classId?: Id;
  productName?: string;
  packageValue?: Amount;
  packingName?: string;
  unitName?: string;
  /** Lines of one group share what may be tied to them. */
  productGroups?: string;
  /** The most that the policy grants. */
  maxTyNum?: Amount;
  /** Pieces of the tied product for each piece of the main one. */
  ratio?: Amount;
  /** The price at which it is tied. */
  reBate?: Amount;
  taxRate?: Amount;
  tyingId?: Id;
  tyingInfoId?: Id;
}

/** Each kind of policy has its id under a name of its own. */
export type PolicyId = 'initialPolicyId' | 'tyingId' | 'numId' | 'policyId' | 'basePolicyId' | 'pointId' | 'commissionPolicyId';

export interface Policy extends Partial<Record<PolicyId, Id>> {
  policyDesc?: string;
  /** Part of the price that is paid. */
  rebate?: Amount;
  tyingPolicyDetailList?: Policy[];
}

export type Policies = Record<string, Policy[] | undefined>;

/** A policy with which a product of the cart was priced. */
export interface PolicyInUse {
  productId?: Id;
  enterpriseId?: Id;
  basePolicyId?: Id;
}

/** What may be tied to a product. */
export interface TyingOffer {
  materialId?: Id;
  optionPolicyList?: { Tying?: TyingProduct[] };
}

/** What the server knows of the policies for a product. */
export interface Merchandise {
  unitPrice?: Amount;
  /** Always apply, and are not named. */
  hidePolicyList?: Policies;
  /** One of them can be chosen. */
  optionPolicyList?: Policies;
  /** Apply by themselves. */
  otherPolicyList?: Policies;
}

/** For which products of an order policies are asked. */
export interface PolicyQuery extends PartnerKeys {
  merchandiseDTOList: { materialId?: Id; materialCode?: string; orderQuantity?: Amount }[];
}

/** For sales the policies to choose from stand beside the merchandise. */
export type MerchandisePolicies = (Merchandise & { merchandise?: Merchandise })[];
