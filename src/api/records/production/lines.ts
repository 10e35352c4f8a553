import type { Id } from '../../endpoint';

type Text = string | null;

export type ProductionLineState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

/** What is made on a line, and in what that is counted. */
export interface ProductionClass {
  classifyId?: Id;
  classifyName?: string;
  unitId?: Id;
  unitName?: Text;
  unitType?: string;
}

/** A team that works on a line, with its department. */
export interface LineTeam {
  groupId?: Id;
  groupName?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface LineDevice {
  deviceId?: Id;
  deviceName?: Text;
  deviceNum?: Text;
  departmentId?: Id;
  departmentName?: Text;
  departmentType?: Text;
}

/** A device as the company owns it. */
export interface OwnedDevice {
  fixedId?: Id;
  assetsName?: string;
  assetsNo?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string;
}

/** What is entered of a line. */
export interface ProductionLineEntry {
  productionLineName?: string;
  productionClassifyId?: Id;
  productionClassifyName?: Text;
  productionCapacity?: Id | null;
  capacityUnitId?: Id;
  capacityUnit?: Text;
  groups?: LineTeam[] | null;
  devices?: LineDevice[] | null;
}

export interface ProductionLine extends ProductionLineEntry {
  productionLineId?: Id;
  billNo?: string;
  approvalStatus?: ProductionLineState;
  /** When it was approved. */
  businessTime?: Text;
  createDate?: string | number | null;
  createUser?: string;
}

export interface ProductionLineApproval {
  idList: (Id | undefined)[];
  approvalResult: 'AGREE' | 'DISAGREE' | 'REJECT';
  approvalRemark: string;
}

/** Lines that can be chosen: those that make one class of goods, or that one team works on. */
export interface LineQuery {
  productionClassifyId?: Id;
  groupId?: Id;
}

export type LineJobState = 'WAIT_START' | 'UNDER_WAY' | 'FINISHED';

/** What a team makes on a line. */
export interface LineJob {
  manufactureId?: Id;
  manufactureSn?: string;
  productionLineId?: Id;
  productionLineName?: Text;
  groupName?: Text;
  departmentName?: Text;
  schedulingName?: Text;
  startWorkTime?: Text;
  endWorkTime?: Text;
  items?: { productName?: Text; scheduleQuantity?: Id | null; productionQuantity?: Id | null; unitName?: Text }[] | null;
}

/** Something that a line's devices have reported. */
export interface LineAlarm {
  alarmType?: Text;
  alarmMessage?: Text;
  alarmDate?: Text;
}
