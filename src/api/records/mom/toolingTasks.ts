/** A piece of tooling. Some have no number. */
export interface TaskTooling {
  toolingId?: string;
  toolingNo?: string | null;
  toolingName?: string | null;
  toolingType?: string | null;
}

/** Tooling that has to be changed at a station, because its line makes another product. */
export interface ToolingTask {
  id?: string;
  equipmentName?: string | null;
  /** Stored path. */
  equipmentImage?: string | null;
  productionLineName?: string | null;
  departmentName?: string | null;
  groupName?: string | null;
  createDate?: string | null;
  schedulingName?: string | null;
  toolingType?: string | null;
  /** What is on the equipment, and what it gets. */
  currentItemList?: TaskTooling[] | null;
  replaceItemList?: TaskTooling[] | null;
  /** Minutes. */
  timeConsuming?: number | null;
}

/** What a code stands for. `flag`: it is one of those that are taken off. */
export interface ScannedTooling extends TaskTooling {
  flag?: boolean | null;
  toolingBarcode?: string;
}

/** What was taken off for a task, and what was put on. */
export interface ToolingChange {
  toolingReplaceId?: string;
  currentItemList: TaskTooling[];
  replaceItemList: TaskTooling[];
}
