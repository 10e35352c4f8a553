import type { WrittenDate } from '@/core/unit/dates';
/** A piece of tooling. Some have no number. */
export interface TaskTooling {
  toolingId?: string;
  toolingNo?: string;
  toolingName?: string;
  toolingType?: string;
}

/** Tooling that has to be changed at a station, because its line makes another product. */
export interface ToolingTask {
  id?: string;
  equipmentName?: string;
  /** Stored path. */
  equipmentImage?: string;
  productionLineName?: string;
  departmentName?: string;
  groupName?: string;
  createDate?: WrittenDate;
  schedulingName?: string;
  toolingType?: string;
  /** The tooling that is on the equipment. `replaceItemList` is the tooling that replaces it. */
  currentItemList?: TaskTooling[];
  replaceItemList?: TaskTooling[];
  /** Minutes. */
  timeConsuming?: number;
}

/** The tooling that belongs to a scanned code. `flag`: it is one of the pieces that are taken off. */
export interface ScannedTooling extends TaskTooling {
  flag?: boolean;
  toolingBarcode?: string;
}

/** The tooling that was taken off for a task, and the tooling that was put on. */
export interface ToolingChange {
  toolingReplaceId?: string;
  currentItemList: TaskTooling[];
  replaceItemList: TaskTooling[];
}
