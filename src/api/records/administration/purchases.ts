import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Connection } from '@/vocabulary/orders';
import type { AssetOrder } from '../issuing/assetOrders';
import type { OrderLine, PaymentTerms } from '../ordering/orders';
import type { Staff } from '../people/staff';

export type RequestState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

/** How the server words the state of a request, where it doesn't write its code. */
export type RequestLabel = '待提交' | '已驳回' | '待审批' | '审批中' | '已批准' | '已失效' | '已领用';

/** Goods of a request as they are kept: in the smallest unit. */
export interface RequestedGoods extends ProductNames {
  classId?: Id;
  brandId?: Id;
  productId?: Id;
  productName?: string;
  materialCode?: string;
  smallUnitName?: string;
  unitType?: string;
  shopNum?: Amount;
  singleShopPrice?: Amount;
  taxRate?: Amount;
  shopPic?: string;
  /** How they are packed: as it is read, and a list of packings as JSON text. */
  packingStard?: string;
  packingUnitList?: string;
}

interface Terms {
  maxPayDayAfterReceipt?: Amount;
  /** Who pays for the company at first. */
  advanceStaffId?: Id;
  advanceStaffName?: string;
  advanceStaffNo?: string;
}

/** Somebody wants to buy from a supplier with whom there is no contract. */
export interface NonContractPurchase extends Terms {
  id?: Id;
  dispatchNo?: string;
  billNo?: string;
  auditState?: RequestLabel | RequestState;
  createDate?: WrittenDate;
  staffId?: Id;
  staff?: Staff;
  /** The supplier: its company, and the relation with it. */
  customerId?: Id;
  customerName?: string;
  relationId?: Id;
  connectionFlag?: Connection;
  relationTypeEnum?: string;
  /** The numbers to which it is tied, with commas between them. */
  otherNo?: string;
  /** In words. Orders have a `payTerm`. */
  paymentState?: string;
  payTerm?: string;
  notTreatyShopList?: RequestedGoods[];
  money?: Amount;
}

export interface NonContractEntry extends Terms {
  pageId: number;
  customerId?: Id;
  customerName?: string;
  relationId?: Id;
  connectionFlag?: Connection;
  relationTypeEnum?: string;
  otherNo: string;
  paymentState: string;
  notTreatyShopList: RequestedGoods[];
}

export interface RequestQuery {
  auditState?: RequestState;
  /** Whose requests. */
  staffId?: Id;
}

export interface RequestVerdict {
  auditState: RequestState;
  ids: (Id | undefined)[];
  approvalRemark: string;
}

/** Goods of an application for office supplies. */
export interface OfficeGoods {
  productName?: string;
  materialId?: Id;
  materialCode?: string;
  classId?: Id;
  className?: string;
  sizeType?: string;
  sizeId?: Id;
  sizeValue?: string;
  unitType?: string;
  unitId?: Id;
  unitName?: string;
  smallUnitId?: Id;
  smallUnitName?: string;
  picturePath?: string;
  orderQuantity?: Amount;
  dealPrice?: Amount;
}

interface OfficeTerms extends Terms {
  supplierEnterpriseId?: Id;
  /** The relation with that company. */
  supplierId?: Id;
  supplierName?: string;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
  payTerms?: string;
}

export interface OfficeSupplies extends OfficeTerms {
  id?: Id;
  applyNo?: string;
  businessStatus?: RequestState;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  merchandiseList?: OfficeGoods[];
}

export interface OfficeEntry extends OfficeTerms {
  businessType: 'Office_Supplies_Purchase';
  managementType: 'PURCHASE';
  merchandiseList: OfficeGoods[];
}

export interface SuppliesVerdict {
  businessType: 'Office_Supplies_Purchase';
  businessStatus: RequestState;
  approvalRemark?: string;
  applyNoList: (string | undefined)[];
}

/** What the orders are called that come of either kind of request. */
export type PurchasedCategory = 'OrderCategory_No_Contract_Order' | 'OrderCategory_Office_Supplies_Order';

/** Such an order. Some name the request that they come from. */
export interface PurchasedOrder extends AssetOrder, Pick<NonContractPurchase, 'dispatchNo' | 'relationTypeEnum' | 'otherNo'> {}

export interface PurchasedQuery {
  orderType: 'Purchase';
  orderCategory?: PurchasedCategory;
  orderStatus: 'STORAGE_ORDER_STATUS';
  orderNo?: string;
  paymentStatus?: 'Paid';
  staffId?: Id;
}

/** Lines that the server is to price together. */
export interface LinePricing {
  /** The relation with the supplier. */
  customerId?: Id;
  paymentTerms: PaymentTerms;
  orderMerchandiseDTO: (OrderLine & { shopPic?: string; smallUnitId?: Id; smallUnitName?: string })[];
}

/** A project of research or of building to which a purchase is tied. */
export interface LinkedProject {
  researchNo?: string;
  projectNo?: string;
  projectName?: string;
  staffName?: string;
  applyDate?: WrittenDate;
  remark?: string;
  /** Stored paths with commas between them. */
  fileUrl?: string;
}
