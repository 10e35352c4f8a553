import type { Amount } from '@/core/unit/money';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id } from '@/api/endpoint';

/** An outlet that sells from one of the company's warehouses. */
export interface Store {
  storeId?: Id;
  storeName?: string;
  /** The sales department that is responsible for the store. */
  departmentId?: Id;
  departmentName?: string;
  warehouseId?: Id;
  warehouseName?: string;
  province?: string;
  city?: string;
  area?: string;
  storeAddress?: string;
}

/** A store that is entered. If it already has an id, the existing store is changed. */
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
  /** The price of one pack. */
  price?: Amount;
  /** In percent of the price. Undefined if no discount was authorised. */
  discountRate?: Amount;
}

export interface StoreProductQuery {
  storeId?: Id;
  storeName?: string;
  productName?: string;
  /** If true, only products with a discount are found. */
  discountFlag?: boolean;
}

/** Sets the same values for products at several stores. */
export interface StoreProductEntry extends Pick<SaleUnit, 'packingInfoId' | 'packingName' | 'packageValue'> {
  storeIds: Id[];
  merchandiseBatchs: Pick<StoreProduct, 'classId' | 'brandId' | 'productId'>[];
}

/** Changes one product at one store. */
export type StoreProductChange = Pick<
  StoreProduct,
  'storeId' | 'productId' | 'classId' | 'brandId' | 'storeMerchandiseId' | 'packingInfoId' | 'packingName' | 'packageValue'
>;

/** A promotion waits for approval, runs, and expires. */
export type PromotionState = 'PENDING' | 'ENABLED' | 'EXPIRED';

/** Each kind of promotion has its own field for the id. */
export type PromotionId = { [Name in 'fullSubtractId' | 'buySendId' | 'fullSendId']?: Id };

/** The amount from which an order costs less, and the reduction. */
export interface Reduction {
  fullPrice?: Amount;
  subtractPrice?: Amount;
}

/** The terms of a promotion. */
interface PromotionTerms {
  storeId?: Id;
  storeName?: string;
  storeMerchandiseId?: Id;
  productId?: Id;
  /** The product that must be bought. `sendProductId` is given away with it. */
  masterProductId?: Id;
  sendProductId?: Id;
  fullPrice?: Amount;
  buyNum?: Amount;
  sendRatio?: Amount;
  fullSubtractNoList?: Reduction[];
}

/** A promotion that a store runs for one of its products. */
export interface Promotion extends PromotionTerms, PromotionId, SaleUnit {
  applyNo?: string;
  /** Applications that have become a policy may have "Approval_Agree". */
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

/** A promotion that is entered. If it already has an id, the existing promotion is changed. */
export interface PromotionEntry extends PromotionTerms, PromotionId, Omit<SaleUnit, 'rate' | 'baseUnitName'> {
  startDate: string;
  endDate: string;
  moduleId?: number;
}

export interface PromotionApproval extends PromotionId {
  approvalStatus: 'ENABLED' | 'EXPIRED';
  approvalRemark: string;
}
