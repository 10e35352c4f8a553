import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Connection } from '@/vocabulary/orders';
import type { PackingUnit, PaymentDates, PaymentTerms } from '../ordering/orders';
import type { OrderQuery } from '../ordering/shipping';

/** Fixed assets are bought by orders of a category for each kind. */
export type AssetOrderCategory = 'OrderCategory_Purchase_Forklift_FixedAssets_Order' | 'OrderCategory_Purchase_Equipment_FixedAssets_Order';

/** A fixed asset as suppliers offer it. */
export interface AssetProduct {
  productId?: Id;
  productCode?: string;
  productName?: string;
  specificationName?: string;
  unitName?: string;
  baseUnitName?: string;
  unitType?: string;
  pic1?: string;
  /** Less should not be paid for it. */
  minPrice?: Amount;
}

/** For which supplier, and of which asset category, they are looked up. A connected supplier goes by another name. */
export interface AssetProductQuery {
  supplierId?: Id;
  enterpriseId?: Id;
  connectionFlag?: Connection;
  warehouseType: 'LOCAL_WAREHOUSE';
  subjectId?: Id;
}

/** Somebody who sells fixed assets. */
export interface AssetSupplier {
  relationId?: Id;
  companyId?: Id;
  shortname?: string;
  connectionFlag?: Connection;
}

export interface AssetOrderLine extends AssetProduct {
  id?: Id;
  materialId?: Id;
  materialCode?: string;
  stardName?: string;
  packageName?: string;
  picturePath?: string;
  pic?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  orderQuantity?: Amount;
  businessQuantity?: Amount;
  unitPrice?: Amount;
  businessDealPrice?: Amount;
  /** Its asset category. */
  subjectName?: string;
  /** What the server has made of quantity and price. */
  dealPrice?: Amount;
  dealTotalPrice?: Amount;
  totalTax?: Amount;
  taxRate?: Amount;
  /** The asset that has come of it, once it was received. */
  fixedAssetsItemId?: Id;
  orderNo?: string;
  useStatus?: string;
}

export interface AssetOrder extends PaymentDates {
  orderId?: Id;
  orderNo?: string;
  orderStatus?: string;
  supplierId?: Id;
  supplierEnterpriseId?: Id;
  supplierName?: string;
  /** Orders have one of these names for it. */
  connectionFlag?: Connection;
  zezevaDemandConnection?: Connection;
  createDate?: WrittenDate;
  createUser?: string;
  /** Who has asked for it. */
  staff?: Staff;
  orderMerchandiseDTO?: AssetOrderLine[];
  orderDealTotalPrice?: Amount;
  discountTotalPrice?: Amount;
  /** Settled with what the supplier owes. */
  ordercutbillTotalPrice?: Amount;
  tax?: Amount;
  isPayed?: string | boolean;
  earnestMoney?: Amount;
  /** Number of the project that it is bought for. */
  itemNumber?: string;
  payTerm?: string;
  maxPayDayAfterReceipt?: Amount;
}

export interface AssetOrderQuery extends OrderQuery {
  orderCategory: AssetOrderCategory;
  orderNo?: string;
}

/** A line as it is priced, and as it is submitted afterwards. */
interface AssetEntryLine {
  materialId?: Id;
  productName?: string;
  materialCode?: string;
  unitPrice?: Amount;
  orderQuantity?: Amount;
  finalTotalTax?: Amount;
  finalDealTotalPrice?: Amount;
  packageValueList: '';
  packingUnitDTOList: PackingUnit[];
}

/** An order to be priced, placed or changed. */
export interface AssetOrderEntry {
  customerId?: Id;
  paymentTerms: PaymentTerms;
  orderMerchandiseDTO: AssetEntryLine[];
}

export interface AssetOrderSubmission extends AssetOrderEntry {
  orderType: 'Purchase';
  purchasePageId: number;
  salePageId?: number;
  orderId?: Id;
  orderNo?: string;
  /** "0" settles it with what the supplier owes. */
  useCutBillFlag?: '0' | '1';
}

export interface AssetPaymentTerms {
  orderId?: Id;
  orderNo?: string;
  paymentTerms: PaymentTerms;
}

/** Something that the company owns and uses. */
export interface FixedAsset {
  fixedId?: Id;
  assetsName?: string;
  assetsNo?: string;
  /** Its category. */
  subjectName?: string;
  useStatus?: string;
  /** How the company came by it. */
  sourceInformation?: string;
  providerId?: Id;
  providerName?: string;
  /** What it has cost, and what it has lost of that since. */
  originValue?: Amount;
  accumulatedDepreciation?: Amount;
  assetsReduce?: Amount;
  /** Who uses it, and who answers for it. */
  departmentName?: string;
  staffName?: string;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
}

export interface FixedAssetQuery {
  useStatus?: string;
  assetsNo?: string;
}

/** To whom an asset is given. */
export interface AssetPlace {
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
  staffId?: Id;
  staffName?: string;
}

export interface AssetMove extends AssetPlace {
  fixedId?: Id;
}

/** From then on it loses its value: all but `remainsRate`, within so many years. */
export interface AssetUse extends AssetMove {
  remainsRate: number;
  depreciationTerm: Typed;
  invokingService: 'basicInfoInvoking';
  /** Of several that came with one order. */
  fixedIdList?: (Id | undefined)[];
  purchaseOrderNo?: string;
}
