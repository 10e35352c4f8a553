import type { Id } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { Connection } from '@/vocabulary/orders';
import type { PackingUnit, PaymentTerms } from '../ordering/orders';
import type { OrderQuery } from '../ordering/shipping';

type Text = string | null;
type Amount = number | string;

/** Fixed assets are bought by orders of a category for each kind. */
export type AssetOrderCategory = 'OrderCategory_Purchase_Forklift_FixedAssets_Order' | 'OrderCategory_Purchase_Equipment_FixedAssets_Order';

/** A fixed asset as suppliers offer it. */
export interface AssetProduct {
  productId?: Id;
  productCode?: Text;
  productName?: Text;
  specificationName?: Text;
  unitName?: Text;
  baseUnitName?: Text;
  unitType?: string;
  pic1?: Text;
  /** Less should not be paid for it. */
  minPrice?: Amount | null;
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
  shortname?: Text;
  connectionFlag?: Connection;
}

export interface AssetOrderLine extends AssetProduct {
  id?: Id;
  materialId?: Id;
  materialCode?: Text;
  stardName?: Text;
  packageName?: Text;
  picturePath?: Text;
  pic?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  orderQuantity?: Amount;
  businessQuantity?: Amount | null;
  unitPrice?: Amount;
  businessDealPrice?: Amount | null;
  /** Its asset category. */
  subjectName?: Text;
  /** What the server has made of quantity and price. */
  dealPrice?: Amount | null;
  dealTotalPrice?: Amount | null;
  totalTax?: Amount | null;
  taxRate?: Amount | null;
  /** The asset that has come of it, once it was received. */
  fixedAssetsItemId?: Id;
  orderNo?: string;
  useStatus?: Text;
}

export interface AssetOrder {
  orderId?: Id;
  orderNo?: string;
  orderStatus?: string;
  supplierId?: Id;
  supplierEnterpriseId?: Id;
  supplierName?: Text;
  connectionFlag?: Connection;
  createDate?: string | number;
  createUser?: string;
  /** Who has asked for it. */
  staff?: Staff;
  orderMerchandiseDTO?: AssetOrderLine[] | null;
  orderDealTotalPrice?: Amount | null;
  discountTotalPrice?: Amount | null;
  /** Settled with what the supplier owes. */
  ordercutbillTotalPrice?: Amount | null;
  tax?: Amount | null;
  isPayed?: string | boolean | null;
  earnestMoney?: Amount | null;
  /** Number of the project that it is bought for. */
  itemNumber?: Text;
  payTerm?: Text;
  firstPayTime?: Text;
  firstPayMoney?: Amount | null;
  secondPayTime?: Text;
  secondPayMoney?: Amount | null;
  thirdPayTime?: Text;
  thirdPayMoney?: Amount | null;
  maxPayDayAfterReceipt?: Amount | null;
}

export interface AssetOrderQuery extends OrderQuery {
  orderCategory: AssetOrderCategory;
  orderNo?: string;
}

/** A line as it is priced, and as it is submitted afterwards. */
interface AssetEntryLine {
  materialId?: Id;
  productName?: Text;
  materialCode?: Text;
  unitPrice?: Amount | null;
  orderQuantity?: Amount;
  finalTotalTax?: Amount | null;
  finalDealTotalPrice?: Amount | null;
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
  assetsName?: Text;
  assetsNo?: Text;
  /** Its category. */
  subjectName?: Text;
  useStatus?: string;
  /** How the company came by it. */
  sourceInformation?: string;
  providerId?: Id;
  providerName?: Text;
  /** What it has cost, and what it has lost of that since. */
  originValue?: Amount | null;
  accumulatedDepreciation?: Amount | null;
  assetsReduce?: Amount | null;
  /** Who uses it, and who answers for it. */
  departmentName?: Text;
  staffName?: Text;
  createDate?: string | number;
  createUser?: string;
  staff?: Staff;
}

export interface FixedAssetQuery {
  useStatus?: string;
  assetsNo?: Text;
}

/** To whom an asset is given. */
export interface AssetPlace {
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
  staffId?: Id;
  staffName?: Text;
}

export interface AssetMove extends AssetPlace {
  fixedId?: Id;
}

/** From then on it loses its value: all but `remainsRate`, within so many years. */
export interface AssetUse extends AssetMove {
  remainsRate: number;
  depreciationTerm: string;
  invokingService: 'basicInfoInvoking';
  /** Of several that came with one order. */
  fixedIdList?: (Id | undefined)[];
  purchaseOrderNo?: string;
}
