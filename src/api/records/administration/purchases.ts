import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Connection } from '@/vocabulary/orders';
import type { AssetOrder } from '../issuing/assetOrders';
import type { OrderLine, PaymentTerms } from '../ordering/orders';
import type { Staff } from '../people/staff';

export type RequestState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail';

/** The state of a request in words, which some answers have instead of the code. */
export type RequestLabel = '待提交' | '已驳回' | '待审批' | '审批中' | '已批准' | '已失效' | '已领用';

/** Goods of a request, as the server stores them: in the smallest unit. */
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
  /** The packing as a text for the user. `packingUnitList` is a list of packings as JSON text. */
  packingStard?: string;
  packingUnitList?: string;
}

interface Terms {
  maxPayDayAfterReceipt?: Amount;
  /** The employee who advances the money. */
  advanceStaffId?: Id;
  advanceStaffName?: string;
  advanceStaffNo?: string;
}

/** A request to buy from a supplier without a contract. */
export interface NonContractPurchase extends Terms {
  id?: Id;
  dispatchNo?: string;
  billNo?: string;
  auditState?: RequestLabel | RequestState;
  createDate?: WrittenDate;
  staffId?: Id;
  staff?: Staff;
  /** The supplier's company. `relationId` is the relation with it. */
  customerId?: Id;
  customerName?: string;
  relationId?: Id;
  connectionFlag?: Connection;
  relationTypeEnum?: string;
  /** The numbers of the linked documents, separated by commas. */
  otherNo?: string;
  /** The payment terms in words. Orders have `payTerm` instead. */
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
  /** The employee whose requests are asked for. */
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
  /** The id of the relation with the supplier. */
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

/** The categories of the orders that are made from the two kinds of requests. */
export type PurchasedCategory = 'OrderCategory_No_Contract_Order' | 'OrderCategory_Office_Supplies_Order';

/** An order that was made from a request. Some orders have the number of the request. */
export interface PurchasedOrder extends AssetOrder, Pick<NonContractPurchase, 'dispatchNo' | 'relationTypeEnum' | 'otherNo'> {}

export interface PurchasedQuery {
  orderType: 'Purchase';
  orderCategory?: PurchasedCategory;
  orderStatus: 'STORAGE_ORDER_STATUS';
  orderNo?: string;
  paymentStatus?: 'Paid';
  staffId?: Id;
}

/** Lines whose prices the server calculates together. */
export interface LinePricing {
  /** The id of the relation with the supplier. */
  customerId?: Id;
  paymentTerms: PaymentTerms;
  orderMerchandiseDTO: (OrderLine & { shopPic?: string; smallUnitId?: Id; smallUnitName?: string })[];
}

/** A research or building project to which a purchase belongs. */
export interface LinkedProject {
  researchNo?: string;
  projectNo?: string;
  projectName?: string;
  staffName?: string;
  applyDate?: WrittenDate;
  remark?: string;
  /** The stored paths of the files, separated by commas. */
  fileUrl?: string;
}
