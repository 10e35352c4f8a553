import type { Amount } from '@/core/unit/money';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id } from '@/api/endpoint';

/** An outlet that sells from one of the company's warehouses. */
export interface Store {
  storeId?: Id;
  storeName?: string;
  /** The sale department that answers for it. */
  departmentId?: Id;
  departmentName?: string;
  warehouseId?: Id;
  warehouseName?: string;
  province?: string;
  city?: string;
  area?: string;
  storeAddress?: string;
}

/** A store as it is entered. One that has an id already is changed. */
export type StoreEntry = Omit<Store, 'departmentName' | 'warehouseName'>;

/** The unit in which a store sells a product: a pack, or the base unit itself. */
export interface SaleUnit {
  packingInfoId?: Id;
  packingName?: string;
  /** How many base units a pack holds. */
  packageValue?: Amount;
  baseUnitName?: string;
  /** The lowest discount that can be authorised, as a part of the price. */
  rate?: Amount;
}

/** A product that a store sells. */
export interface StoreProduct extends SaleUnit {
  storeMerchandiseId?: Id;
  storeId?: Id;
  storeName?: string;
  productId?: Id;
  classId?: Id;
  brandId?: Id;
  productDTO?: OfferedProduct;
  /** Of one pack. */
  price?: Amount;
  /** In percent of the price. Nothing: no discount has been authorised. */
  discountRate?: Amount;
}

export interface StoreProductQuery {
  storeId?: Id;
  storeName?: string;
  productName?: string;
  /** Only those with a discount. */
  discountFlag?: boolean;
}

/** Products for which the same is settled at several stores. */
export interface StoreProductEntry extends Pick<SaleUnit, 'packingInfoId' | 'packingName' | 'packageValue'> {
  storeIds: Id[];
  merchandiseBatchs: Pick<StoreProduct, 'classId' | 'brandId' | 'productId'>[];
}

/** What is changed of one product at one store. */
export type StoreProductChange = Pick<
  StoreProduct,
  'storeId' | 'productId' | 'classId' | 'brandId' | 'storeMerchandiseId' | 'packingInfoId' | 'packingName' | 'packageValue'
>;

/** An activity waits for approval, runs, and expires. */
export type PromotionState = 'PENDING' | 'ENABLED' | 'EXPIRED';

/** Each kind of activity has its id under a name of its own. */
export type PromotionId = { [Name in 'fullSubtractId' | 'buySendId' | 'fullSendId']?: Id };

/** From which amount on an order costs less, and by how much. */
export interface Reduction {
  fullPrice?: Amount;
  subtractPrice?: Amount;
}

/** What an activity promises. */
interface PromotionTerms {
  storeId?: Id;
  storeName?: string;
  storeMerchandiseId?: Id;
  productId?: Id;
  /** The product that has to be bought, and the one that is given away with it. */
  masterProductId?: Id;
  sendProductId?: Id;
  fullPrice?: Amount;
  buyNum?: Amount;
  sendRatio?: Amount;
  fullSubtractNoList?: Reduction[];
}

/** An activity that a store runs on one of its products for a while. */
export interface Promotion extends PromotionTerms, PromotionId, SaleUnit {
  applyNo?: string;
  /** An application that has become a policy may say so itself. */
  tabValue?: PromotionState | 'Approval_Agree';
  productDTO?: OfferedProduct;
  masterProductDTO?: OfferedProduct;
  sendProductDTO?: OfferedProduct;
  eventStart?: string | number;
  eventEnd?: string | number;
}

export interface PromotionQuery {
  tabValue: PromotionState;
  storeName?: string;
}

/** An activity as it is entered. One that has an id already is changed. */
export interface PromotionEntry extends PromotionTerms, PromotionId, Omit<SaleUnit, 'rate' | 'baseUnitName'> {
  startDate: string;
  endDate: string;
  moduleId?: number;
}

export interface PromotionApproval extends PromotionId {
  approvalStatus: 'ENABLED' | 'EXPIRED';
  approvalRemark: string;
}
