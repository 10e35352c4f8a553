/** How figures of production lines are asked for. Departments are named in one of two ways. */
export interface LineQuery {
  prodLineName?: string;
  departmentIds?: string;
  departmentIdList?: string[];
  startTime?: string;
  endTime?: string;
}

interface LineFigures {
  prodLineName?: string | null;
  groupName?: string | null;
  startTime?: string | null;
  endTime?: string | null;
}

/** How far a line has got. Shares are parts of 1, here and below. */
export interface LineProgress extends LineFigures {
  productionSchedule?: number | null;
  productItems?: { productName?: string | null; productionQuantity?: number | null; planQuantity?: number | null }[] | null;
}

/** How well a line's equipment was used. Times are hours. */
export interface LineOee extends LineFigures {
  oee?: number | null;
  timeRate?: number | null;
  performanceRate?: number | null;
  qualifiedRate?: number | null;
  planTime?: number | null;
  runTime?: number | null;
  stopTime?: number | null;
}

export interface LineQuality extends LineFigures {
  inspectionRate?: number | null;
  qualifiedRate?: number | null;
  productionQuantity?: number | null;
  inspectionQuantity?: number | null;
  qualifiedQuantity?: number | null;
  unqualifiedQuantity?: number | null;
}

interface TasksDone {
  totalNum?: number | null;
  alreadyNum?: number | null;
  notNum?: number | null;
}

type Done<Rate extends string> = (TasksDone & { [Name in Rate]?: number | null }) | null;

/** What is regularly done on a line, and how much of it. */
export interface LineTasks extends LineFigures {
  staffDtoList?: { staffName?: string | null; staffNo?: string | null }[] | null;
  stopCheckDto?: Done<'stopCheckRate'>;
  toolingVerificationDto?: Done<'toolingVerificationRate'>;
  regularMaintenanceDto?: Done<'regularMaintenanceRate'>;
  inspectDto?: Done<'stopCheckRate'>;
  replaceRegularlyDto?: Done<'replaceRegularlyRate'>;
}
