import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { ItemReading, TestedItem } from './inspectionItems';

/** Whether goods are inspected for a customer's order, as purchased, or as made. */
export type InspectionSubject = 'DELIVERY_INSPECTION' | 'PURCHASED_INSPECTION' | 'PRODUCT_INSPECTION';

/** HANDLE_NO: it waits for its results. So it does again when an approver has refused them. */
export type InspectionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'HANDLE_NO' | 'WAIT_AUDIT' | 'HANDLE_OK';

/** What is inspected, in how many samples, and what was found. */
export interface InspectionDocument {
  /** By this one it is submitted, by the other one everything else is done. */
  id: Id;
  documentsId: Id;
  businessNo?: string;
  businessType?: InspectionSubject;
  status?: InspectionState;
  orderNo?: string;
  customerId?: Id;
  customerName?: string;
  productSimpleDTO?: { productId?: Id; productName?: string; unitName?: string };
  /** How much there is of the product, and how many samples are taken. */
  productQuantity?: Amount;
  inspectionQuantity?: Amount;
  judge?: string;
  operateName?: string;
  /** Of own products only. */
  manufactureSn?: string;
  schedulingName?: string;
  productionLineName?: string;
  productionTeam?: string;
  itemBOList?: TestedItem[];
  createDate?: WrittenDate;
  /** Login name. */
  createUser?: string;
}

export type InspectionDocumentQuery = PageQuery<'current' | 'size'> & {
  businessType: InspectionSubject;
  status: InspectionState;
  productName?: string;
  startTime?: string;
  endTime?: string;
};

export interface InspectionDocumentEntry {
  customerId?: Id;
  customerName?: string;
  orderNo?: string;
  productId?: Id;
  productName?: string;
  productQuantity?: Amount;
  inspectionQuantity: Typed;
  businessType: 'DELIVERY_INSPECTION';
}

/** An order's product, and how much of it is still to be inspected. */
export interface ProductToInspect {
  productId?: Id;
  productName?: string;
  quantity?: Amount;
  unitName?: string;
}

export interface InspectionResults {
  documentsId: Id;
  inspectionQuantity?: Amount;
  testQuantity?: Amount;
  judge: string;
  itemList: ItemReading[];
}
