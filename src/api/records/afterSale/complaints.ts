import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { OrderType } from '../ordering/orders';
import type { ReturnKind, ReturnMethod, ReturnReason } from './returns';

/** Wait for quality control, have passed it, are dealt with, or have been withdrawn. Ours are approved before they go there. */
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
  /** 1 once it has been dealt with. The server spells it so. */
  dealWithFalg?: number;
}

/** What becomes of goods that somebody has complained about. */
export type HandlingMethod = ReturnMethod | 'Rework_Goods' | 'Not_Processed';

/** How much of a product is dealt with, at the price that was paid. */
export interface HandledLine {
  /** The complaint's line. */
  orderSaleComplaintBillDetailId?: Id;
  returnOfGoodsType?: HandlingMethod;
  plannedReturnQuantity?: number;
  materialCode?: string;
  saleProductId?: Id;
  purchaseProductId?: Id;
  businessDealPrice?: Amount;
}

/** How a complaint is dealt with. */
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

/** A customer's complaint about goods of an order, or ours to a supplier. */
export interface Complaint {
  id?: Id;
  complaintBillNo?: string;
  tabValue?: string;
  returnWorkflowFlag?: ComplaintState;
  orderNo?: string;
  /** Who has bought the goods. */
  purchaseEnterpriseId?: Id;
  purchaseEnterpriseName?: string;
  /** Who has sold them. */
  saleEnterpriseId?: Id;
  saleEnterpriseName?: string;
  /** How many decimals its prices have. */
  unitPriceDecimal?: number;
  /** About goods that were made for their customer. */
  customFlag?: boolean;
  /** How it was dealt with, and with how much of the goods. */
  returnOfGoodsType?: string;
  returnOfGoodsBillDetailDTOList?: HandledLine[];
  /** What the buyer thinks of how it was dealt with: up to five stars. */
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
  /** The customer who complains, or the supplier about whom we do. */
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
