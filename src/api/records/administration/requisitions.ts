import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Staff } from '../people/staff';
import type { RequestLabel, RequestState } from './purchases';

/** Goods that are asked for. */
export interface RequisitionLine extends ProductNames {
  classId?: Id;
  brandId?: Id;
  productId?: Id;
  productName?: string;
  materialCode?: string;
  unitId?: Id;
  smallUnitName?: string;
  unitType?: string;
  subjectId?: Id | number;
  subjectName?: string;
  shopNum?: Amount;
  shopPic?: string;
  unitJson?: string;
}

/** Somebody asks for goods for a department. */
export interface Requisition {
  id?: Id;
  /** Its state. Some answers call it otherwise. */
  auditState?: RequestLabel | RequestState;
  materialState?: RequestLabel | RequestState;
  receiveNo?: string;
  dispatchNo?: string;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  receiveDepartId?: Id;
  receiveDepartName?: string;
  /** The project for which they are, and what it is called. */
  correlationNo?: string;
  correlationKindName?: string;
  receiveShopList?: RequisitionLine[];
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export interface RequisitionEntry {
  pageId: 363;
  receiveDepartId?: Id;
  receiveDepartName?: string;
  receiveShopList: RequisitionLine[];
  correlationNo?: string;
}
