import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { OrderType } from '../ordering/orders';
import type { ReturnKind, ReturnMethod, ReturnReason } from './returns';

/** Complaints wait for quality control, have passed it, were handled, or were withdrawn. Complaints to suppliers are approved first. */
export type ComplaintState =
  | 'SALE_COMPLAINTS_PENDING'
  | 'SALE_QUALITY_CONTROL_PASS'
  | 'SALE_HAS_DONE'
  | 'SALE_QUALITY_CONTROL_Expired'
  | 'PURCHASE_COMPLAINTS_PENDING'
  | 'PURCHASE_QUALITY_CONTROL_PENDING'
  | 'PURCHASE_QUALITY_CONTROL_PASS'
  | 'PURCHASE_HAS_DONE'
  | 'PURCHASE_COMPLAINTS_Expired';

/** The product that a complaint is about, and what is wrong with it. */
export interface ComplaintLine extends ProductNames, ReturnReason {
  id?: Id;
  complaintBillNo?: string;
  materialCode?: string;
  productName?: string;
  picturePath?: string;
  packageValueList?: string;
  smallestUnitName?: string;
  saleOrderNo?: string;
  purchaseOrderNo?: string;
  /** 1 after the line was handled. The server spells the name like this. */
  dealWithFalg?: number;
}

/** What is done with goods after a complaint. */
export type HandlingMethod = ReturnMethod | 'Rework_Goods' | 'Not_Processed';

/** The quantity of a product that is handled, at the price that was paid. */
export interface HandledLine {
  /** The id of the complaint's line. */
  orderSaleComplaintBillDetailId?: Id;
  returnOfGoodsType?: HandlingMethod;
  plannedReturnQuantity?: number;
  materialCode?: string;
  saleProductId?: Id;
  purchaseProductId?: Id;
  businessDealPrice?: Amount;
}

/** How a complaint is handled. */
export interface ComplaintHandling {
  sourceComplaintBillId?: Id;
  sourceComplaintBillNo?: string;
  moduleId: number | '';
  staffMessageDTOList?: [];
  returnOfGoodsBillDetailBOList: HandledLine[];
  purchaseEnterpriseId?: Id;
  orderNo: string;
  returnOfGoodsType?: HandlingMethod;
  invoiceStatus?: ReturnKind;
  invoiceNo?: string;
}

/** A customer's complaint about goods of an order, or the company's complaint to a supplier. */
export interface Complaint {
  id?: Id;
  complaintBillNo?: string;
  tabValue?: string;
  returnWorkflowFlag?: ComplaintState;
  orderNo?: string;
  /** The buyer of the goods. */
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  /** The seller of the goods. */
  saleEnterpriseId?: Id;
  saleEnterpriseName?: string;
  /** How many decimals the prices have. */
  unitPriceDecimal?: number;
  /** The complaint is about custom-made goods. */
  customFlag?: boolean;
  /** How the complaint was handled. The list has the quantities. */
  returnOfGoodsType?: string;
  returnOfGoodsBillDetailDTOList?: HandledLine[];
  /** The buyer's rating of how the complaint was handled: up to five stars. */
  star?: number;
  comment?: string;
  createDate?: WrittenDate;
  complaintBillDetailDTOList?: ComplaintLine[];
}

export interface ComplaintQuery {
  orderType: OrderType;
  returnWorkflowFlag?: ComplaintState;
}

export interface ComplaintEntry {
  moduleId: number;
  orderNo?: string;
  orderType: OrderType;
  /** The customer who complains. For a complaint to a supplier, `supplierEnterpriseId` is set. */
  purchaseEnterpriseId?: Id;
  supplierEnterpriseId?: Id;
  complaintBillDetailBOList: (ReturnReason & Pick<ComplaintLine, 'materialCode'>)[];
}

export interface ComplaintApproval {
  pageId: number;
  approvalType: 'Product_Complaint_Approval';
  approvalEnum: string;
  complaintBillDTOList: Pick<Complaint, 'complaintBillNo'>[];
  approvalRemark: string;
}

export type ComplaintEvaluation = Required<Pick<Complaint, 'star' | 'comment'>> & Pick<Complaint, 'id' | 'complaintBillNo'>;
