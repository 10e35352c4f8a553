import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Connection } from '@/vocabulary/orders';
import type { PackingUnit, PaymentDates, PaymentTerms } from '../ordering/orders';
import type { OrderQuery } from '../ordering/shipping';

/** The categories of orders for fixed assets, one for each kind of asset. */
export type AssetOrderCategory = 'OrderCategory_Purchase_Forklift_FixedAssets_Order' | 'OrderCategory_Purchase_Equipment_FixedAssets_Order';

/** A fixed asset that suppliers offer. */
export interface AssetProduct {
  productId?: Id;
  productCode?: string;
  productName?: string;
  specificationName?: string;
  unitName?: string;
  baseUnitName?: string;
  unitType?: string;
  pic1?: string;
  /** The lowest price that should be paid. */
  minPrice?: Amount;
}

/** Asks for the assets of a supplier in an asset category. Connected suppliers are given in another field. */
export interface AssetProductQuery {
  supplierId?: Id;
  enterpriseId?: Id;
  connectionFlag?: Connection;
  warehouseType: 'LOCAL_WAREHOUSE';
  subjectId?: Id;
}

/** A seller of fixed assets. */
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
  /** The asset category. */
  subjectName?: string;
  /** The prices that the server has calculated from quantity and price. */
  dealPrice?: Amount;
  dealTotalPrice?: Amount;
  totalTax?: Amount;
  taxRate?: Amount;
  /** The id of the new asset, after the product was received. */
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
  /** Some orders have this in `zezevaDemandConnection`. */
  connectionFlag?: Connection;
  zezevaDemandConnection?: Connection;
  createDate?: WrittenDate;
  createUser?: string;
  /** The employee who has asked for the asset. */
  staff?: Staff;
  orderMerchandiseDTO?: AssetOrderLine[];
  orderDealTotalPrice?: Amount;
  discountTotalPrice?: Amount;
  /** The amount that is settled with the supplier's debts. */
  ordercutbillTotalPrice?: Amount;
  tax?: Amount;
  isPayed?: string | boolean;
  earnestMoney?: Amount;
  /** The number of the project for which the asset is bought. */
  itemNumber?: string;
  payTerm?: string;
  maxPayDayAfterReceipt?: Amount;
}

export interface AssetOrderQuery extends OrderQuery {
  orderCategory: AssetOrderCategory;
  orderNo?: string;
}

/** A line of an order that is first priced and then submitted. */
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

/** An order that is priced, placed or changed. */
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
  /** "0": the order is settled with the supplier's debts. */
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
  /** The asset category. */
  subjectName?: string;
  useStatus?: string;
  /** How the company got the asset. */
  sourceInformation?: string;
  providerId?: Id;
  providerName?: string;
  /** The original value. `accumulatedDepreciation` is what the asset has lost since. */
  originValue?: Amount;
  accumulatedDepreciation?: Amount;
  assetsReduce?: Amount;
  /** The department that uses the asset. `staffName` is the responsible employee. */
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

/** The department and the employee who get an asset. */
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

/** Puts an asset into use. Within some years, it then loses all of its value except `remainsRate`. */
export interface AssetUse extends AssetMove {
  remainsRate: number;
  depreciationTerm: Typed;
  invokingService: 'basicInfoInvoking';
  /** The ids, if several assets came with one order. */
  fixedIdList?: (Id | undefined)[];
  purchaseOrderNo?: string;
}
