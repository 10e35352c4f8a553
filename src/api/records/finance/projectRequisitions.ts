import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Staff } from '../people/staff';

export type RequisitionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT' | 'CONFIRM' | 'CANCEL';

/** Who requests material, and for which project. */
export interface RequisitionHead {
  receiveId?: Id;
  receiveNo?: string;
  receiveStatus?: RequisitionState;
  /** The number of the project. */
  comeNo?: string;
  departmentId?: Id;
  departmentName?: string;
  userId?: Id;
  userName?: string;
  createDate?: WrittenDate;
  createUser?: string;
  deleteSign?: boolean;
  isStart?: boolean;
  isAudit?: boolean;
}

/** A project for which material can be requested. */
export interface RequisitionSource extends Pick<RequisitionHead, 'comeNo'> {
  projectName?: string;
}

export interface ProjectMaterial {
  productCode?: string;
  productName?: string;
  productImg?: string;
  goodsName?: string;
  goodsId?: Id;
  brandName?: string;
  gradeName?: string;
  modelName?: string;
  colorName?: string;
  specificationName?: string;
  unitName?: string;
  unitId?: Id;
  unitType?: string;
  planNum?: Amount;
  productId?: Id;
  subjectId?: Id;
  subjectName?: string;
  sourceProductId?: Id;
}

export interface RequisitionRecord {
  receiveInfo?: RequisitionHead;
  goodsList?: ProjectMaterial[];
}

/** A requisition, with the fields of its head beside its lines. */
export interface ProjectRequisition extends RequisitionHead, RequisitionRecord {
  staff?: Staff;
}

/** A material in a list of choices. */
export interface OfferedMaterial {
  productId?: Id;
  productCode?: string;
  productName?: string;
  pic1?: string;
  className?: string;
  classId?: Id;
  brandName?: string;
  gradeName?: string;
  modelName?: string;
  colorName?: string;
  stardName?: string;
  baseUnitName?: string;
  baseUnitId?: Id;
  unitType?: string;
  subjectId?: Id;
  subjectName?: string;
}

export interface RequisitionEntry extends Pick<RequisitionHead, 'receiveId' | 'departmentId' | 'userId'> {
  comeNo?: string;
  departmentName?: string;
  userName?: string;
  goodsInfoList: ProjectMaterial[];
  pageId: number;
}
