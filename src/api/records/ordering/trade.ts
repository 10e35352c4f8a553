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
  /** "vodidi" for companies that have their own account. */
  accountType?: string;
  taxRate?: Amount;
  /** The id of the relation with the company. In orders, this is the customer's id. */
  relationId?: Id;
  supplierCompanyId?: Id;
  connectionFlag?: Connection;
  resourceType?: ResourceType;
  zezevaFlag?: boolean;
}

/** A company that sells a product. "FORBIDDEN": nobody may buy from it. */
export interface ProductSupplier extends Pick<TradePartner, 'companyId' | 'companyName' | 'relationId'> {
  useTypeEnum?: string;
  isZezeva?: boolean;
}

export interface PartnerQuery {
  shortname?: string;
  connectionFlag?: Connection;
  /** "NOT_AGENT" leaves out companies that agents serve. */
  resourceType?: string;
}

/** The ids by which the server finds the other side of an order: the relation with it, and the company for which an agent orders. */
export interface PartnerKeys {
  customerId?: Id;
  tradeCompanyId?: Id;
}

/** The payment term that was agreed on with a partner. */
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

/** A product that can be ordered, or that is on a shelf of the mall. */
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
  /** The packings as the server stores them. */
  packageJsonValue?: string;
  /** "FORBIDDEN": the product can be seen, but not bought. */
  useTypeEnum?: string;
  taxRate?: Amount;
  price?: Amount;
  discountedPrices?: Amount;
  basePolicyDTOS?: { basePolicyId?: Id; policyType?: string }[];
  selectedPolicyList?: string[];
}

/** Searches products that can be traded with a partner, or that are on the partner's shelves in the mall. */
export interface ProductQuery {
  condition?: string;
  classId?: Id;
  /** Fixed assets are found by their accounting subject. */
  subjectId?: Id;
  orderType?: OrderType;
  supplierId?: Id;
  purchaserId?: Id;
  /** The company for which an agent orders. */
  tradeCompanyId?: Id;
  enterpriseId?: Id;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
  /** Asks the server to say of each product whether it may be bought. */
  accessVerifyFlag?: boolean;
  warehouseType?: string;
  warehouseId?: Id;
  flag?: boolean;
  /** "TECHNOLOGY" only finds goods that are sold by grade. */
  type?: string;
}

export interface ProductClass {
  classId?: Id;
  className?: string;
}

/** Asks for the packings of a product for a partner. */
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
  /** Lines of one group share the products that can be tied to them. */
  productGroups?: string;
  /** The largest quantity that the policy grants. */
  maxTyNum?: Amount;
  /** Pieces of the tied product for each piece of the main one. */
  ratio?: Amount;
  /** The price of the tied product. */
  reBate?: Amount;
  taxRate?: Amount;
  tyingId?: Id;
  tyingInfoId?: Id;
}

/** Each kind of policy has its own field for the id. */
export type PolicyId = 'initialPolicyId' | 'tyingId' | 'numId' | 'policyId' | 'basePolicyId' | 'pointId' | 'commissionPolicyId';

export interface Policy extends Partial<Record<PolicyId, Id>> {
  policyDesc?: string;
  /** The part of the price that must be paid. */
  rebate?: Amount;
  tyingPolicyDetailList?: Policy[];
}

export type Policies = Record<string, Policy[] | undefined>;

/** A policy that was used to price a product in the cart. */
export interface PolicyInUse {
  productId?: Id;
  enterpriseId?: Id;
  basePolicyId?: Id;
}

/** The products that can be tied to a product. */
export interface TyingOffer {
  materialId?: Id;
  optionPolicyList?: { Tying?: TyingProduct[] };
}

/** The policies for a product. */
export interface Merchandise {
  unitPrice?: Amount;
  /** Policies that always apply, and are not shown. */
  hidePolicyList?: Policies;
  /** Policies of which the user can choose one. */
  optionPolicyList?: Policies;
  /** Policies that apply automatically. */
  otherPolicyList?: Policies;
}

/** Asks for the policies for products of an order. */
export interface PolicyQuery extends PartnerKeys {
  merchandiseDTOList: { materialId?: Id; materialCode?: string; orderQuantity?: Amount }[];
}

/** For sales, the policies to choose from are beside `merchandise`, not in it. */
export type MerchandisePolicies = (Merchandise & { merchandise?: Merchandise })[];
