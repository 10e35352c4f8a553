import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Connection } from '@/vocabulary/orders';
import type { AssetOrder } from '../issuing/assetOrders';
import type { OrderLine, PaymentTerms } from '../ordering/orders';
import type { Staff } from '../people/staff';

type Text = string | null;
type Amount = number | string;

export type RequestState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

/** How the server words the state of a request. */
export type RequestLabel = '待提交' | '已驳回' | '待审批' | '审批中' | '已批准' | '已失效' | '已领用';

/** Goods of a request as they are kept: in the smallest unit. */
export interface RequestedGoods extends ProductNames {
  classId?: Id;
  brandId?: Id;
  productId?: Id;
  productName?: Text;
  materialCode?: Text;
  smallUnitName?: Text;
  unitType?: Text;
  shopNum?: Amount | null;
  singleShopPrice?: Amount | null;
  taxRate?: Amount | null;
  shopPic?: Text;
  /** How they are packed: as it is read, and a list of packings as JSON text. */
  packingStard?: Text;
  packingUnitList?: Text;
}

interface Terms {
  maxPayDayAfterReceipt?: Amount | null;
  /** Who pays for the company at first. */
  advanceStaffId?: Id | null;
  advanceStaffName?: Text;
  advanceStaffNo?: Text;
}

/** Somebody wants to buy from a supplier with whom there is no contract. */
export interface NonContractPurchase extends Terms {
  id?: Id;
  dispatchNo?: string;
  billNo?: string;
  auditState?: RequestLabel;
  createDate?: string | number;
  staffId?: Id;
  staff?: Staff;
  /** The supplier: its company, and the relation with it. */
  customerId?: Id;
  customerName?: Text;
  relationId?: Id;
  connectionFlag?: Connection;
  relationTypeEnum?: Text;
  /** The numbers to which it is tied, with commas between them. */
  otherNo?: Text;
  /** In words. Orders have a `payTerm`. */
  paymentState?: Text;
  payTerm?: Text;
  notTreatyShopList?: RequestedGoods[] | null;
  money?: Amount | null;
}

export interface NonContractEntry extends Terms {
  pageId: number;
  customerId?: Id;
  customerName?: Text;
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
  productName?: Text;
  materialId?: Id;
  materialCode?: Text;
  classId?: Id;
  className?: Text;
  sizeType?: Text;
  sizeId?: Id;
  sizeValue?: Text;
  unitType?: Text;
  unitId?: Id;
  unitName?: Text;
  smallUnitId?: Id;
  smallUnitName?: Text;
  picturePath?: Text;
  orderQuantity?: Amount | null;
  dealPrice?: Amount | null;
}

interface OfficeTerms extends Terms {
  supplierEnterpriseId?: Id;
  /** The relation with that company. */
  supplierId?: Id;
  supplierName?: Text;
  connectionFlag?: Connection;
  zezevaFlag?: boolean | null;
  payTerms?: Text;
}

export interface OfficeSupplies extends OfficeTerms {
  id?: Id;
  applyNo?: string;
  businessStatus?: RequestState;
  createDate?: string | number;
  createUser?: Text;
  staff?: Staff;
  merchandiseList?: OfficeGoods[] | null;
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
  orderMerchandiseDTO: (OrderLine & { shopPic?: Text; smallUnitId?: Id; smallUnitName?: Text })[];
}

/** A project of research or of building to which a purchase is tied. */
export interface LinkedProject {
  researchNo?: Text;
  projectNo?: Text;
  projectName?: Text;
  staffName?: Text;
  applyDate?: string | number | null;
  remark?: Text;
  /** Stored paths with commas between them. */
  fileUrl?: Text;
}
