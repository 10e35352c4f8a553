import type { Id } from '../../endpoint';
import type { OfferedProduct } from '../purchasing/demands';
import type { PackingUnit } from '../ordering/orders';

type Text = string | null;

/** An application is entered, submitted and approved; or it lapses. */
export type SampleState = 'Submit_Wait' | 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';

/** A product of which samples can be had. */
export interface SampleProduct extends OfferedProduct {
  brandId?: Id;
  gradeId?: Id;
  stardId?: Id;
  modelId?: Id;
  colorId?: Id;
  baseUnitId?: Id;
  smallestUnitId?: Id;
  packingUnitDTO?: PackingUnit | null;
}

/** A product on an application. */
export interface SampleItem {
  classId?: Id;
  className?: Text;
  brandId?: Id;
  brandName?: Text;
  gradeId?: Id;
  gradeName?: Text;
  /** Spelt so by the server: the product's specification. */
  start_id?: Id;
  startName?: Text;
  modelId?: Id;
  modelName?: Text;
  colorName?: Text;
  colorId?: Id;
  baseUnitName?: Text;
  baseUnitId?: Id;
  productId?: Id;
  productName?: Text;
  productCode?: Text;
  quantity?: number | string | null;
  productImg?: Text;
  unitType?: Text;
}

/** Samples that are asked for on behalf of a customer. */
export interface SampleApplication {
  id?: Id;
  billNo?: string;
  status?: SampleState;
  createDate?: string | number;
  companyId?: Id;
  customerId?: Id;
  customerName?: Text;
  shortName?: Text;
  items?: SampleItem[] | null;
  comments?: Text;
}

/** An application as it is entered. One that has an id already is changed. */
export interface SampleEntry extends Pick<SampleApplication, 'id' | 'companyId' | 'customerId'> {
  shortName: string;
  customerName: string;
  items: SampleItem[];
  comments: string;
}

export interface SampleQuery {
  status: SampleState;
  customerId?: Id;
  /** Finds products by their name. */
  condition?: string;
  customerName?: string;
  productId?: Id;
  startTime?: string;
  endTime?: string;
}

/** A customer for whom samples can be asked. */
export interface SampleCustomer {
  companyId?: Id;
  companyName?: Text;
  shortname?: Text;
  /** Of a supplier's taxes. */
  scale?: Text;
}

export interface SampleCustomerQuery {
  accountType: 'sale_customer' | 'supplier';
  companyName?: string;
}

export interface SampleApproval {
  approvalNos: (string | undefined)[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}
