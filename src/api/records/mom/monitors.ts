import type { WrittenDate } from '@/core/unit/dates';
/** Asks for figures of production lines. The methods have two different names for the department. */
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

/** The progress of a line. All shares in this file are parts of 1. */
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

/** The regular tasks on a line, and how much of them was done. */
export interface LineTasks extends LineFigures {
  staffDtoList?: { staffName?: string; staffNo?: string }[];
  stopCheckDto?: Done<'stopCheckRate'>;
  toolingVerificationDto?: Done<'toolingVerificationRate'>;
  regularMaintenanceDto?: Done<'regularMaintenanceRate'>;
  inspectDto?: Done<'stopCheckRate'>;
  replaceRegularlyDto?: Done<'replaceRegularlyRate'>;
}
