import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { ItemReading, TestedItem } from './inspectionItems';

/** Whether goods are inspected for a customer's order, as purchased, or as made. */
export type InspectionSubject = 'DELIVERY_INSPECTION' | 'PURCHASED_INSPECTION' | 'PRODUCT_INSPECTION';

/** HANDLE_NO: the inspection waits for its results, also after an approver has refused them. */
export type InspectionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'HANDLE_NO' | 'WAIT_AUDIT' | 'HANDLE_OK';

/** The inspected goods, the number of samples, and the results. */
export interface InspectionDocument {
  /** The id by which the document is submitted. All other methods need `documentsId`. */
  id: Id;
  documentsId: Id;
  businessNo?: string;
  businessType?: InspectionSubject;
  status?: InspectionState;
  orderNo?: string;
  customerId?: Id;
  customerName?: string;
  productSimpleDTO?: { productId?: Id; productName?: string; unitName?: string };
  /** The quantity of the product. `inspectionQuantity` is the number of samples. */
  productQuantity?: Amount;
  inspectionQuantity?: Amount;
  judge?: string;
  operateName?: string;
  /** Only for the company's own products. */
  manufactureSn?: string;
  schedulingName?: string;
  productionLineName?: string;
  productionTeam?: string;
  itemBOList?: TestedItem[];
  createDate?: WrittenDate;
  /** The author's login name. */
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

/** A product of an order, and the quantity that still has to be inspected. */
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
