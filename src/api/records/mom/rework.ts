import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { CheckItem } from './inspections';

/** The state of defective goods that a procedure has to rework. */
export type DefectState = 'WAIT_HANDLE' | 'WAIT_REWORKED' | 'ALREADY_REWORKED';

/** The quality of reworked goods. */
export type ReworkQuality = 'QUALITY_PRODUCT' | 'REJECTS_PRODUCT';

/** Defective goods of a procedure. */
export interface ProcedureDefect {
  id?: string;
  defectiveProductName?: string;
  manufactureProductId?: string;
  /** The quantity that must be dispatched. `dispatchQuantity` was dispatched, but not reworked yet. */
  defectivePlanQuantity?: Amount;
  dispatchQuantity?: Amount;
  defectiveReworkQuantity?: Amount;
  unitType?: string;
  unitName?: string;
  reportType?: string;
  manufactureSn?: string;
  sortNo?: string;
  departmentId?: string;
  prodLineId?: string;
  productionLineName?: string;
  schedulingId?: string;
  procedureAttributeId?: string;
  prodLineNodeId?: string;
  procedureName?: string;
  /** How the procedure's output is inspected, and how it is loaded. */
  inspectionTypeEnum?: string;
  loadingReportType?: string;
  groupName?: string;
  staffName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  /** Only set after the rework. */
  rejectsEnum?: ReworkQuality;
  reworkDate?: WrittenDate;
}

/** The fields by which a procedure's check items are found. */
export interface DefectQuery extends Pick<ProcedureDefect, 'id' | 'procedureAttributeId' | 'prodLineNodeId' | 'procedureName' | 'sortNo'> {
  lineSchedulingId?: string;
  productId?: string;
}

/** Who reworks which quantity. */
export interface DefectDispatch {
  id?: string;
  lineSchedulingId?: string;
  quantity: number;
  groupName?: string;
  groupId?: string;
  /** The id of the team's own work on its line. */
  prodLineSchedulingId?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  staffName?: string;
  staffId?: string;
  procedureAttributeId?: string;
  procedureName?: string;
  procedureNo?: string;
}

/** The result of a rework. Without check items, it only has the quantity and the quality. */
export interface ReworkResult extends ProcedureDefect {
  rejectsEnum: ReworkQuality;
  prodSelfInspectionItemDtoList?: CheckItem[];
}

/** An inspection that will be continued later. */
export interface UnfinishedInspection {
  id?: string;
  prodSelfInspectionItemDtoList?: CheckItem[];
}

/** Defective goods of a whole line. */
export interface LineDefect extends Omit<ProcedureDefect, 'defectivePlanQuantity'> {
  status?: 'ALREADY_DISPATCHED' | 'ALREADY_REWORKED';
}

/** A team that works on a line today. */
export interface LineTeam {
  /** The id of the team's work on the line. */
  id?: string;
  groupId?: string;
  groupName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
}

export interface TeamProcedure {
  procedureAttributeId?: string;
  procedureName?: string;
  procedureNo?: string;
}

export interface TeamMember {
  staffId?: string;
  staffName?: string;
}
