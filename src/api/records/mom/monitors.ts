import type { WrittenDate } from '@/core/unit/dates';
/** How figures of production lines are asked for. Departments are named in one of two ways. */
export interface LineQuery {
  prodLineName?: string;
  departmentIds?: string;
  departmentIdList?: string[];
  startTime?: string;
  endTime?: string;
}

interface LineFigures {
  prodLineName?: string;
  groupName?: string;
  startTime?: WrittenDate;
  endTime?: WrittenDate;
}

/** How far a line has got. Shares are parts of 1, here and below. */
export interface LineProgress extends LineFigures {
  productionSchedule?: number;
  productItems?: { productName?: string; productionQuantity?: number; planQuantity?: number }[];
}

/** How well a line's equipment was used. Times are hours. */
export interface LineOee extends LineFigures {
  oee?: number;
  timeRate?: number;
  performanceRate?: number;
  qualifiedRate?: number;
  planTime?: number;
  runTime?: number;
  stopTime?: number;
}

export interface LineQuality extends LineFigures {
  inspectionRate?: number;
  qualifiedRate?: number;
  productionQuantity?: number;
  inspectionQuantity?: number;
  qualifiedQuantity?: number;
  unqualifiedQuantity?: number;
}

interface TasksDone {
  totalNum?: number;
  alreadyNum?: number;
  notNum?: number;
}

type Done<Rate extends string> = TasksDone & { [Name in Rate]?: number };

/** What is regularly done on a line, and how much of it. */
export interface LineTasks extends LineFigures {
  staffDtoList?: { staffName?: string; staffNo?: string }[];
  stopCheckDto?: Done<'stopCheckRate'>;
  toolingVerificationDto?: Done<'toolingVerificationRate'>;
  regularMaintenanceDto?: Done<'regularMaintenanceRate'>;
  inspectDto?: Done<'stopCheckRate'>;
  replaceRegularlyDto?: Done<'replaceRegularlyRate'>;
}
