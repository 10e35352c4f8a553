import type { Id } from '../../endpoint';
import type { Staff } from '../people/staff';

type Text = string | null;
type Amount = number | string;

export type RequisitionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT' | 'CONFIRM' | 'CANCEL';

/** Who draws material, and for which project. */
export interface RequisitionHead {
  receiveId?: Id;
  receiveNo?: string;
  receiveStatus?: RequisitionState;
  /** Number of the project. */
  comeNo?: Text;
  departmentId?: Id;
  departmentName?: Text;
  userId?: Id;
  userName?: Text;
  createDate?: string | number;
  createUser?: string;
  deleteSign?: boolean | null;
  isStart?: boolean | null;
  isAudit?: boolean | null;
}

/** A project for which material can be drawn. */
export interface RequisitionSource extends Pick<RequisitionHead, 'comeNo'> {
  projectName?: Text;
}

export interface ProjectMaterial {
  productCode?: Text;
  productName?: Text;
  productImg?: Text;
  goodsName?: Text;
  goodsId?: Id;
  brandName?: Text;
  gradeName?: Text;
  modelName?: Text;
  colorName?: Text;
  specificationName?: Text;
  unitName?: Text;
  unitId?: Id;
  unitType?: Text;
  planNum?: Amount | null;
  productId?: Id;
  subjectId?: Id;
  subjectName?: Text;
  sourceProductId?: Id;
}

export interface RequisitionRecord {
  receiveInfo?: RequisitionHead | null;
  goodsList?: ProjectMaterial[] | null;
}

/** A requisition with its head beside its lines. */
export interface ProjectRequisition extends RequisitionHead, RequisitionRecord {
  staff?: Staff;
}

/** A material as it is offered. */
export interface OfferedMaterial {
  productId?: Id;
  productCode?: Text;
  productName?: Text;
  pic1?: Text;
  className?: Text;
  classId?: Id;
  brandName?: Text;
  gradeName?: Text;
  modelName?: Text;
  colorName?: Text;
  stardName?: Text;
  baseUnitName?: Text;
  baseUnitId?: Id;
  unitType?: Text;
  subjectId?: Id;
  subjectName?: Text;
}

export interface RequisitionEntry extends Pick<RequisitionHead, 'receiveId' | 'departmentId' | 'userId'> {
  comeNo?: string;
  departmentName?: string;
  userName?: Text;
  goodsInfoList: ProjectMaterial[];
  pageId: number;
}
