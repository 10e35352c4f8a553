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
  /** What is on the equipment, and what it gets. */
  currentItemList?: TaskTooling[];
  replaceItemList?: TaskTooling[];
  /** Minutes. */
  timeConsuming?: number;
}

/** What a code stands for. `flag`: it is one of those that are taken off. */
export interface ScannedTooling extends TaskTooling {
  flag?: boolean;
  toolingBarcode?: string;
}

/** What was taken off for a task, and what was put on. */
export interface ToolingChange {
  toolingReplaceId?: string;
  currentItemList: TaskTooling[];
  replaceItemList: TaskTooling[];
}
