import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '../people/staff';

/** Buildings and installations consist of parts. The other two types are about one piece of equipment. The server spells them like this. */
export type ProjectType = 'constructionProject' | 'installProject' | 'finacingEquipment' | 'equipmentImprove';

/** Whether a department of the company does the work, or another company. */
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

/** The budget of a project or of its part, and what was spent so far. */
export interface Expenses {
  budgetAmount?: Amount;
  otherExpense?: Amount;
  /** Spent on requisitioned material. */
  receiveExpense?: Amount;
  /** Spent on the work of other companies. */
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
  /** The responsible employee of the company. */
  employeeName?: string;
}

/** A part of a project that is carried out separately. */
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

/** What was entered when a project was accepted: the data of the new asset. */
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
  /** The remaining value of an improved piece of equipment. */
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

/** A project in a list of choices: its name, or its equipment. */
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

/** The value of a piece of equipment before it is improved. */
export interface ImprovedAsset {
  originValue?: Amount;
  accumulatedDepreciation?: Amount;
  assetsReduce?: Amount;
}

/** Takes the equipment off the books, at its remaining value. */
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
  /** The price of the work of other companies. */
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

/** Work of the company's own department, by one employee. */
export interface HandlingItem {
  conductId?: Id;
  projectId?: Id;
  implementId?: Id;
  content?: string;
  /** The employee who should do the work. */
  staffId?: Id;
  /** The employee who has done the work. */
  employeeId?: Id;
  employeeName?: string;
  employeeNo?: string;
  departmentId?: Id;
  departmentName?: string;
  departmentType?: string | number;
}

/** A project that must be carried out. For buildings and installations, this is one part that a department of the company does. */
export interface ProjectTask extends ProjectPart, ProjectEquipment {
  projectNo?: string;
  projectName?: string;
  projectState?: ProjectState;
  businessDate?: WrittenDate;
  createDate?: WrittenDate;
  createUser?: string;
  staff?: Staff;
  /** The parts that other companies carry out. */
  parts?: ProjectPart[];
  /** The work of the company's own department. */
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
