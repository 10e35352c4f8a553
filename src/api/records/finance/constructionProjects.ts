import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '../people/staff';

/** Buildings and installations consist of parts. The other two are about one piece of equipment. The server spells them so. */
export type ProjectType = 'constructionProject' | 'installProject' | 'finacingEquipment' | 'equipmentImprove';

/** By an own department, or by another company. */
export type ImplementWay = 'INSIDE_WAYS' | 'OTHER_WAYS';

export type ProjectState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'WAIT'
  | 'CONFIRM'
  | 'UNDERWAY'
  | 'END'
  | 'ACCEPT'
  | 'SETTLEMENT'
  | 'CLEAR'
  | 'CANCEL';

/** What a project or a part of it may cost, and what was spent so far. */
export interface Expenses {
  budgetAmount?: Amount;
  otherExpense?: Amount;
  /** On material that was drawn for it. */
  receiveExpense?: Amount;
  /** On work of others. */
  outExpense?: Amount;
}

export interface ProjectEquipment {
  equipmentName?: string;
  equipmentNo?: string;
}

/** Who carries out a project or a part of it. */
export interface Implementation {
  implementWays?: ImplementWay;
  implementUnit?: string;
  /** Who answers for it in the own company. */
  employeeName?: string;
}

/** A part of a project, which is carried out by itself. */
export interface ProjectPart extends Expenses, Implementation {
  implementId?: Id;
  projectId?: Id;
  sonProjectId?: Id;
  sonProjectNo?: string;
  projectStartDate?: WrittenDate;
  projectEndDate?: WrittenDate;
  arrEquipmentInfo?: ProjectEquipment[];
}

interface Attachment {
  attUrl?: string;
  attName?: string;
}

/** What was settled when a project was accepted: the asset that has come of it. */
export interface Settlement {
  attList?: Attachment[];
  className?: string;
  assetsCategory?: string;
  /** A fraction. */
  residualsRate?: Amount;
  /** In months. */
  useTime?: Amount;
  departmentName?: string;
  staffName?: string;
  sumBudgetAmount?: Amount;
  sumOtherExpense?: Amount;
  sumReceiveExpense?: Amount;
  sumOutExpense?: Amount;
}

export interface ConstructionProject extends Expenses, Implementation, ProjectEquipment, Settlement {
  projectId?: Id;
  projectType?: ProjectType;
  projectState?: ProjectState;
  applyNo?: string;
  projectNo?: string;
  projectName?: string;
  projectStartDate?: WrittenDate;
  projectEndDate?: WrittenDate;
  arrImplementInfo?: Implementation[];
  implementInfoList?: ProjectPart[];
  settlement?: Settlement;
  /** What an improved piece of equipment was still worth. */
  clearAmount?: Amount;
  deleteSign?: boolean;
  isStart?: boolean;
  isAudit?: boolean;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
}

export interface ProjectQuery {
  projectType: ProjectType;
  projectState?: ProjectState;
}

/** A project as pickers offer it: by its name, or by its equipment. */
export interface ProjectName extends ProjectEquipment {
  projectName?: string;
}

export interface ImplementUnit {
  implementUnit?: string;
  implementUnitNo?: string;
}

export interface ProjectKey {
  projectId?: Id;
  projectType?: ProjectType;
  pageId: number;
}

export interface ProjectApproval extends ProjectKey {
  projectState: ProjectState;
  approvalRemark: string;
}

/** What a piece of equipment is worth before it is improved. */
export interface ImprovedAsset {
  originValue?: Amount;
  accumulatedDepreciation?: Amount;
  assetsReduce?: Amount;
}

/** It is taken off the books at what it is still worth. */
export interface ProjectClearing extends ProjectKey {
  clearAmount: Typed;
}

interface AssetTerms {
  /** In months. */
  useTime: Typed;
  /** A fraction. */
  residualsRate: Typed;
  departmentId: Id;
  departmentName: string;
  departmentType: string;
  staffId?: Id;
  staffName?: string;
}

export interface EquipmentSettlement extends ProjectKey, AssetTerms {
  /** Of work that others have done. */
  closeAmount?: Typed;
}

export interface ProjectSettlement extends ProjectKey, AssetTerms {
  assetsCategory?: string | number;
  classId?: Id;
  className?: string;
  unitId?: Id;
  unitName?: string;
  implementSettlements: { implementId?: Id; settlementMoney: string }[];
}

// Carrying out

export interface TaskQuery {
  projectType: ProjectType;
  implementWays: ImplementWay;
  projectState?: ProjectState;
}

/** Work that an own department does, by one of its people. */
export interface HandlingItem {
  conductId?: Id;
  projectId?: Id;
  implementId?: Id;
  content?: string;
  /** Who is meant to do it. */
  staffId?: Id;
  /** Who has done it. */
  employeeId?: Id;
  employeeName?: string;
  employeeNo?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string | number;
}

/** A project that is to be carried out; of buildings and installations one part, where an own department does it. */
export interface ProjectTask extends ProjectPart, ProjectEquipment {
  projectNo?: string;
  projectName?: string;
  projectState?: ProjectState;
  businessDate?: WrittenDate;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  /** Its parts that others carry out. */
  parts?: ProjectPart[];
  /** The work of an own department. */
  items?: HandlingItem[];
}

export interface TaskKey extends Omit<TaskQuery, 'projectState'> {
  projectId?: Id;
  sonProjectId?: Id;
}

export interface TaskEnd extends Omit<TaskQuery, 'projectState'> {
  projectId?: Id;
  implementId?: Id;
  arrConductContent: Omit<HandlingItem, 'content' | 'staffId' | 'projectId' | 'implementId'>[];
}
