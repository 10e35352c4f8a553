import type { Id, PageQuery } from '@/api/endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Staff } from '../people/staff';

type Text = string | null;

/** In which state a document of an installation is. */
export type InstallState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING_APPROVAL' | 'APPROVED' | 'EXPIRED';

/** What is entered and approved has a number and an author. */
export interface InstallBill {
  billNo?: string;
  createUser?: string;
  staff?: Staff;
  createDate?: Text;
}

/** Which installation is meant. */
export interface InstallSite {
  projectName?: Text;
  projectNo?: Text;
  /** The payment to which it belongs: one project can be installed in several parts. */
  projectBatch?: Text;
}

/** The same, as most look-ups name it. */
export type SiteChoice = Omit<InstallSite, 'projectBatch'> & { payBatch?: Text };

/** What is installed there. */
export interface InstallProduct {
  productId?: Id;
  productName?: Text;
}

export interface Installer {
  staffId?: Id;
  staffName?: Text;
  staffNo?: Text;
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

/** The members who come from one department. */
export interface TeamLine {
  departmentId?: Id;
  departmentName?: Text;
  installTeamItemList?: Installer[] | null;
}

/** Who installs a project, with the one who leads them. */
export interface TeamEntry extends InstallSite, Installer {
  installTeamItemDTOList?: TeamLine[] | null;
}

export interface InstallTeam extends TeamEntry, InstallBill {
  installTeamId?: Id;
  status?: InstallState;
}

// Materials

export interface InstallMaterial extends ProductNames, InstallProduct {
  unitType?: Text;
  unitId?: Id;
  baseUnitId?: Id;
  picturePath?: Text;
  pic1?: Text;
}

/** Goods that the company buys. */
export interface BoughtProductQuery {
  condition?: string;
  excludeFixedAssets?: boolean;
  status?: 'Enable';
  type?: 'OUTSOURCING';
}

/** A material that the product needs, and how much of it. */
export interface InstallBomLine {
  productId?: Id;
  productName?: Text;
  dosage?: number | null;
  dosageUnitId?: Id;
  dosageUnitName?: Text;
  dosageUnitType?: Text;
}

/** What it takes to install one product of a project. */
export interface InstallBomEntry extends InstallSite, InstallProduct {
  installBomItemList?: InstallBomLine[] | null;
}

export interface InstallBom extends InstallBomEntry, InstallBill {
  installBomId?: Id;
  status?: InstallState;
}

export interface InstallReceiptLine extends InstallMaterial {
  planQuantity?: number | null;
}

/** Materials that somebody fetches from the warehouse for a project. */
export interface InstallReceiptEntry extends InstallSite, Installer {
  departmentId?: Id;
  departmentName?: Text;
  productList?: InstallReceiptLine[] | null;
}

/** Once the warehouse has issued them, they wait for that person. */
export type InstallReceiptState = InstallState | 'WAIT_RECEIVE';

export interface InstallReceipt extends InstallReceiptEntry, InstallBill {
  installReceiveId?: Id;
  status?: InstallReceiptState;
}

/** A project for which materials can be fetched. */
export interface ReceiptSite extends InstallSite {
  /** Its list of materials says which these are. */
  installBomExists?: boolean | null;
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
  customerName?: Text;
  installType?: InstallType;
  /** Own staff, or the company that does it. */
  installStaffList?: Installer[] | null;
  outsourceCompanyId?: Id;
  outsourceCompanyName?: Text;
}

export interface ReceivedMaterial {
  productName?: Text;
  quantity?: number | null;
  unitName?: Text;
  totalAmount?: number | null;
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
  receiveList?: ReceivedMaterial[] | null;
}

/** What an installation may be of, as far as that is settled. */
export interface ProjectProductQuery extends PageQuery<'current' | 'size'> {
  customerId?: Id;
  projectName?: Text;
  projectNo?: Text;
  payBatch?: Text;
}

export interface OutsourceCompany {
  unitId?: Id;
  unitName?: Text;
}

/** For what a company is paid. */
export interface PayType {
  payTypeId?: Id;
  payTypeName?: Text;
}

// Tasks

export type InstallTaskState = 'WAIT_START' | 'INSTALL' | 'END';

export interface InstallComponent {
  rackMountingSetName?: Text;
  number?: Id | null;
  /** The product to which it belongs. */
  affirmedProducts?: Text;
}

export interface InstallReport {
  reportTime?: Text;
  /** How much is installed by then, in percent. */
  reportInstallation?: Id | null;
}

/** A dispatched piece of installation work. */
export interface InstallTask {
  id?: Id;
  customerName?: Text;
  createDate?: Text;
  manufactureSn?: Text;
  orderSn?: Text;
  programName?: Text;
  projectLeaderName?: Text;
  constructionStartTime?: Text;
  constructionEndTime?: Text;
  installType?: InstallType | null;
  outsourceCompanyName?: Text;
  staffInfo?: Installer[] | null;
  taskName?: Text;
  /** Days by which it is late. */
  lateTime?: Id | null;
  productInfo?: InstallComponent[] | null;
  rackMountingSetInfo?: InstallReport[] | null;
}

export interface InstallTaskQuery {
  dispatcherState?: InstallTaskState;
  programName?: string;
}
