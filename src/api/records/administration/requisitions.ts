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

/** A request for goods for a department. */
export interface Requisition {
  id?: Id;
  /** The state. Some answers have it as `materialState`. */
  auditState?: RequestLabel | RequestState;
  materialState?: RequestLabel | RequestState;
  receiveNo?: string;
  dispatchNo?: string;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  receiveDepartId?: Id;
  receiveDepartName?: string;
  /** The number of the project for which the goods are. `correlationKindName` is its name. */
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
