import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Staff } from '../people/staff';
import type { RequestLabel } from './purchases';

type Text = string | null;

/** Goods that are asked for. */
export interface RequisitionLine extends ProductNames {
  classId?: Id;
  brandId?: Id;
  productId?: Id;
  productName?: Text;
  materialCode?: Text;
  unitId?: Id;
  smallUnitName?: Text;
  unitType?: Text;
  subjectId?: Id;
  subjectName?: Text;
  shopNum?: number | string | null;
  shopPic?: Text;
  unitJson?: Text;
}

/** Somebody asks for goods for a department. */
export interface Requisition {
  id?: Id;
  /** Its state. Some answers call it otherwise. */
  auditState?: RequestLabel;
  materialState?: RequestLabel;
  receiveNo?: string;
  dispatchNo?: string;
  createDate?: string | number;
  createUser?: Text;
  staff?: Staff;
  receiveDepartId?: Id;
  receiveDepartName?: Text;
  /** The project for which they are, and what it is called. */
  correlationNo?: Text;
  correlationKindName?: Text;
  receiveShopList?: RequisitionLine[] | null;
  isStart?: boolean | null;
  isAudit?: boolean | null;
  deleteSign?: boolean | null;
}

export interface RequisitionEntry {
  pageId: 363;
  receiveDepartId?: Id;
  receiveDepartName?: Text;
  receiveShopList: RequisitionLine[];
  correlationNo?: string;
}
