import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '@/api/endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Staff } from '../people/staff';

/** The state of a document about an installation. */
export type InstallState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING_APPROVAL' | 'APPROVED' | 'EXPIRED';

/** The number and the author of a document that is entered and approved. */
export interface InstallBill {
  billNo?: string;
  createUser?: string;
  staff?: Staff;
  createDate?: WrittenDate;
}

/** The fields that identify an installation. */
export interface InstallSite {
  projectName?: string;
  projectNo?: string;
  /** The payment to which the installation belongs: one project can be installed in several parts. */
  projectBatch?: string;
}

/** An installation, with the names that most look-ups use. */
export type SiteChoice = Omit<InstallSite, 'projectBatch'> & { payBatch?: string };

/** The product that is installed. */
export interface InstallProduct {
  productId?: Id;
  productName?: string;
}

export interface Installer {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
}

export type BillQuery<State, IdName extends string> = { status?: State; billNo?: string; projectName?: string } & {
  [Name in IdName]?: Id;
};

export interface Submission {
  idList: (Id | undefined)[];
  moduleId: number;
}

export interface InstallVerdict {
  approvalResult: 'AGREE' | 'DISAGREE' | 'REJECT';
  approvalRemark: string;
}

// Teams

/** The team members from one department. */
export interface TeamLine {
  departmentId?: Id;
  departmentName?: string;
  installTeamItemList?: Installer[];
}

/** The team that installs a project, and its leader. */
export interface TeamEntry extends InstallSite, Installer {
  installTeamItemDTOList?: TeamLine[];
}

export interface InstallTeam extends TeamEntry, InstallBill {
  installTeamId?: Id;
  status?: InstallState;
}

// Materials

export interface InstallMaterial extends ProductNames, InstallProduct {
  unitType?: string;
  unitId?: Id;
  baseUnitId?: Id;
  picturePath?: string;
  pic1?: string;
}

/** Searches goods that the company buys. */
export interface BoughtProductQuery {
  condition?: string;
  excludeFixedAssets?: boolean;
  status?: 'Enable';
  type?: 'OUTSOURCING';
}

/** A material that the product needs, and how much of it. */
export interface InstallBomLine {
  productId?: Id;
  productName?: string;
  dosage?: number;
  dosageUnitId?: Id;
  dosageUnitName?: string;
  dosageUnitType?: string;
}

/** The materials that are needed to install one product of a project. */
export interface InstallBomEntry extends InstallSite, InstallProduct {
  installBomItemList?: InstallBomLine[];
}

export interface InstallBom extends InstallBomEntry, InstallBill {
  installBomId?: Id;
  status?: InstallState;
}

export interface InstallReceiptLine extends InstallMaterial {
  planQuantity?: number;
}

/** Materials that an employee fetches from the warehouse for a project. */
export interface InstallReceiptEntry extends InstallSite, Installer {
  departmentId?: Id;
  departmentName?: string;
  productList?: InstallReceiptLine[];
}

/** WAIT_RECEIVE: the warehouse has issued the materials, and they wait for the employee. */
export type InstallReceiptState = InstallState | 'WAIT_RECEIVE';

export interface InstallReceipt extends InstallReceiptEntry, InstallBill {
  installReceiveId?: Id;
  status?: InstallReceiptState;
}

/** A project for which materials can be fetched. */
export interface ReceiptSite extends InstallSite {
  /** Whether the project has a list of these materials. */
  installBomExists?: boolean;
}

// Projects

export type InstallType = 'AUTONOMOUS_INSTALL' | 'OUTSOURCE_INSTALL';

export type InstallProjectState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'WAIT_APPROVE'
  | 'WAIT_START'
  | 'INSTALL'
  | 'ENDED'
  | 'TO_BE_ACCEPTED'
  | 'ACCEPTED'
  | 'EXPIRED';

/** The installation of one product of a customer's project. */
export interface InstallProjectEntry extends SiteChoice, InstallProduct {
  customerId?: Id;
  customerName?: string;
  installType?: InstallType;
  /** The company's own staff who install it. `outsourceCompanyId` is set if another company does it. */
  installStaffList?: Installer[];
  outsourceCompanyId?: Id;
  outsourceCompanyName?: string;
}

export interface ReceivedMaterial {
  productName?: string;
  quantity?: number;
  unitName?: string;
  totalAmount?: number;
}

/** What was agreed when the work was accepted. */
export interface Acceptance {
  revisePrice?: string;
  acceptanceOpinion?: string;
  costName?: string;
  settlement?: string;
}

export interface InstallProject extends InstallProjectEntry, Acceptance, InstallBill {
  projectManagementId?: Id;
  status?: InstallProjectState;
  receiveList?: ReceivedMaterial[];
}

/** Searches the products that can be installed. Only the fields that are already chosen are set. */
export interface ProjectProductQuery extends PageQuery<'current' | 'size'> {
  customerId?: Id;
  projectName?: string;
  projectNo?: string;
  payBatch?: string;
}

export interface OutsourceCompany {
  unitId?: Id;
  unitName?: string;
}

/** A kind of work for which a company is paid. */
export interface PayType {
  payTypeId?: Id;
  payTypeName?: string;
}

// Tasks

export type InstallTaskState = 'WAIT_START' | 'INSTALL' | 'END';

export interface InstallComponent {
  rackMountingSetName?: string;
  number?: Amount;
  /** The product to which the component belongs. */
  affirmedProducts?: string;
}

export interface InstallReport {
  reportTime?: string;
  /** How much was installed at the time of the report, in percent. */
  reportInstallation?: Amount;
}

/** A dispatched piece of installation work. */
export interface InstallTask {
  id?: Id;
  customerName?: string;
  createDate?: WrittenDate;
  manufactureSn?: string;
  orderSn?: string;
  programName?: string;
  projectLeaderName?: string;
  constructionStartTime?: WrittenDate;
  constructionEndTime?: WrittenDate;
  installType?: InstallType;
  outsourceCompanyName?: string;
  staffInfo?: Installer[];
  taskName?: string;
  /** How many days the task is late. */
  lateTime?: Amount | null;
  productInfo?: InstallComponent[];
  rackMountingSetInfo?: InstallReport[];
}

export interface InstallTaskQuery {
  dispatcherState?: InstallTaskState;
  programName?: string;
}
