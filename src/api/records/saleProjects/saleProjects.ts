import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Id, PageQuery } from '@/api/endpoint';

type Text = string | null;

/** Services and products are sold by projects alike. Requests that both share say which are meant. */
export interface ProjectKind {
  projectManageType: 'SERVICE_PROJECT' | 'PRODUCT_PROJECT';
}

/** When the documents that are looked for were made. */
interface Period {
  startTime?: string;
  endTime?: string;
}

// Who and what a project is about

/** A customer, as projects choose one. */
export interface ProjectCompany {
  companyId?: Id;
  companyName?: Text;
  shortname?: Text;
  /** Its id in customer relations. */
  crmCompanyId?: Id;
}

export type CustomerRole = 'PURCHASER' | 'STAKEHOLDER';

/** A company that has to do with a project, and whom to ask there. */
export interface ProjectCustomer {
  customerId?: Id;
  customerName?: Text;
  crmCompanyId?: Id;
  customerRole?: CustomerRole;
  liaisonMan?: Text;
  phone?: Text;
  /** What that person does in the company. */
  role?: Text;
}

export interface ProjectProduct extends ProductNames {
  productId?: Id;
  productName?: Text;
  unitType?: Text;
  classId?: Id;
  brandId?: Id;
  stardId?: Id;
  modelId?: Id;
  gradeId?: Id;
  colorId?: Id;
}

/** Which of a customer's products are looked for. */
export interface ProjectProductQuery {
  condition?: string;
  customerId?: Id;
}

/** The same for the products that a project of the pool needs. */
export interface NeededProductQuery extends PageQuery<'current' | 'size'> {
  condition?: string;
  approveNo?: Text;
}

/** A product that a project needs, with how much of it. */
export interface ProductNeed extends ProjectProduct {
  quantity?: Id | null;
}

// The pool

/** A project as it is entered: nobody has applied for it yet. */
export interface PoolProjectEntry {
  projectName?: Text;
  departmentId?: Id;
  departmentName?: Text;
  managerId?: Id;
  managerName?: Text;
  managerCode?: Text;
  province?: Text;
  provinceCode?: Text;
  city?: Text;
  cityCode?: Text;
  area?: Text;
  areaCode?: Text;
  addressDetail?: Text;
  latitude?: number | null;
  longitude?: number | null;
  otherDemand?: Text;
  /** The one that buys. */
  customerId?: Id;
  customerName?: Text;
  poolCustomerDTOS?: ProjectCustomer[] | null;
  poolProductDTOS?: ProductNeed[] | null;
}

export interface PoolProject extends PoolProjectEntry {
  projectPoolId?: Id;
  /** Its number in the pool. */
  approveNo?: Text;
  createDate?: Text;
}

export interface PoolQuery extends ProjectKind, Period {
  /** Whether somebody has applied for it. */
  applyFlag?: boolean;
  projectName?: string;
  customerId?: Id;
}

// Applications

export type ApplicationState = 'TO_BE_PROJECT' | 'TO_BE_PROJECT_IN' | 'BARGAINING' | 'WAIT_APPROVAL' | 'AGREE_APPROVAL';

/** An application is approved twice: before it is priced, and afterwards. */
export type ApprovalStage = 'PROJECT_APPLY_APPROVAL' | 'PROJECT_FINAL_APPROVAL';

export interface ProjectApprover {
  /** Login name. */
  userName?: Text;
  staffName?: Text;
  departmentName?: Text;
  approvalType?: ApprovalStage;
  /** The place among those who decide on the same stage, from 1. */
  serialNo?: Id;
  /** It is this one's turn. */
  isApprove?: boolean | null;
  approvalResult?: 'AGREE' | 'NOT_AGREE' | null;
  approvalContent?: Text;
  /** What the last one of a stage sums up. */
  approvalConclusion?: Text;
  approvalDate?: Text;
  projectApplyBookId?: Id;
  projectApplyId?: Id;
}

/** Whether there is a product already, or one has to be changed or designed. */
export type ProductScheme = 'EXISTING_SCHEME' | 'UPDATE_SCHEME' | 'DESIGN_NEW_SCHEME';

/** How far the application book is, which is written on a computer. */
export type BookState = 'NOT_EDIT' | 'HAS_EDIT' | 'REJECT_EDIT' | 'REJECT_PRICE';

/** A price that was offered to the customer. */
export interface ProjectQuote {
  createDate?: Text;
  staffName?: Text;
  quatePrice?: Id | null;
  quateUnitName?: Text;
  quateProfit?: Id | null;
}

/** A price that was planned with. */
export interface BudgetPrice {
  date?: Text;
  staffName?: Text;
  price?: Id | null;
  unitName?: Text;
  profit?: Id | null;
}

/** What an application says of its product. New ones are described by what they are to be like. */
interface AppliedProduct extends ProjectProduct {
  dimensionId?: Id;
  materialId?: Id;
  projectType?: ProductScheme | null;
  /** The type of the goods: the nodes on the way to it, as JSON. */
  productType?: Text;
  /** The planned price of one unit. */
  unitPrice?: Id | null;
  orderQuantity?: Id | null;
  payBatch?: Id | null;
}

interface Applied extends AppliedProduct {
  projectName?: Text;
  managerId?: Id;
  managerName?: Text;
  managerCode?: Text;
  departmentId?: Id;
  departmentName?: Text;
  customerId?: Id;
  customerName?: Text;
  /** The number in the pool of the project that it is made for. */
  projectPoolNo?: Text;
}

export interface ProjectApplicationEntry extends Applied {
  moduleId: Id;
  projectApplyId?: Id;
}

export interface ProjectApplication extends Applied {
  projectApplyId?: Id;
  projectNo?: Text;
  workflowFlag?: ApplicationState;
  editStatus?: BookState | null;
  managerNo?: Text;
  projectStartDate?: Text;
  projectEndDate?: Text;
  installType?: 'INSTALL_TRUE' | 'INSTALL_FALSE' | null;
  /** In days. */
  installCycle?: Id | null;
  contractNo?: Text;
  createDate?: Text;
  /** Login name of the applicant, and who that is. */
  createUser?: Text;
  staff?: Staff;
  projectApplyApprovalDTOS?: ProjectApprover[] | null;
  projectQuateDTOS?: ProjectQuote[] | null;
  projectBudgetDTOS?: BudgetPrice[] | null;
}

export interface ApplicationQuery extends Period {
  workflowFlag?: ApplicationState;
  projectName?: string;
  customerId?: Id;
}

export interface ApplicationApproval {
  /** The application book. */
  id?: Id;
  projectApplyId?: Id;
  projectNo?: Text;
  projectApprovalType: ApprovalStage;
  projectApplyApprovalDTOS: ProjectApprover[];
}

export interface QuoteEntry extends Pick<ProjectQuote, 'quateUnitName'> {
  projectApplyId?: Id;
  projectNo?: Text;
  /** Nothing is offered after this one. */
  lastFlag: 'YES' | 'NO';
  quatePrice: number;
  quateProfit: number;
  contractNo?: string;
}

/** What the application book says. */
export interface ProjectBook {
  projectNo?: Text;
  projectName?: Text;
  customerName?: Text;
  managerName?: Text;
  departmentName?: Text;
  createDate?: Text;
  projectStartDate?: Text;
  projectEndDate?: Text;
  background?: Text;
  productName?: Text;
  orderQuantity?: Id | null;
  unitName?: Text;
  unitPrice?: Id | null;
  /** What one unit costs. */
  costList?: { label?: Text; value?: Id | null }[] | null;
  /** What is lost of the material makes it dearer. */
  materialFactor?: Id | null;
  phaseList?: { phaseName?: Text; startDate?: Text; endDate?: Text; content?: Text }[] | null;
}

// What is looked up for new products

/** The values that an attribute can have in a class of products. */
export interface ClassAttribute {
  attrId?: Id;
  attrs?: { attrValueId?: Id; attrName?: Text }[] | null;
}

/** A node on the way to a type of goods. */
export interface DecodeNode {
  id?: Id;
  attrName?: Text;
  groupName?: Text;
  ruleList?: DecodeNode[] | null;
}

/** A product, or what a new one is to be like. */
export interface DecodeQuery {
  productId?: Id;
  classId?: Id;
  stardName?: Id;
  modelName?: Id;
  colorName?: Id;
  dimension?: Id;
  material?: Id;
}

// Orders

/** How much of an order's goods is where. */
export interface ProjectOrderGoods {
  unitName?: Text;
  pendingQuantity?: Id | null;
  inProductionQuantity?: Id | null;
  inStockQuantity?: Id | null;
  committedQuantity?: Id | null;
  loadingQuantity?: Id | null;
  waitInstallQuantity?: Id | null;
  installingQuantity?: Id | null;
  checkingQuantity?: Id | null;
}

/** What an approved product project has become. */
export interface ProjectOrder extends Pick<
  ProjectApplication,
  'projectName' | 'projectNo' | 'customerName' | 'installType' | 'editStatus' | 'contractNo' | 'createDate'
> {
  orderNo?: Text;
  version?: Text;
  orderStatus?: string;
  projectOrderMerchandiseDTOS?: ProjectOrderGoods[] | null;
}

export interface ProjectOrderQuery extends Period {
  statusList: string[];
  orderNo?: string;
  projectName?: string;
}

// Tasks and documents

export interface StageFile {
  fileName?: Text;
  filePath?: Text;
}

export interface TaskStage {
  id?: Id;
  stageName?: Text;
  endDate?: Text;
  fileList?: StageFile[] | null;
}

export interface ProjectTask {
  projectTaskId?: Id;
  taskName?: Text;
  taskStatus?: 'WAIT_START' | 'HAVE_IN' | 'END';
  projectName?: Text;
  projectNo?: Text;
  staffName?: Text;
  startDate?: Text;
  endDate?: Text;
  createDate?: Text;
  projectTaskStageDTOS?: TaskStage[] | null;
}

export interface TaskQuery extends ProjectKind, Period {
  taskStatus?: ProjectTask['taskStatus'];
  projectName?: string;
}

export type DocumentState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_APPROVAL' | 'APPROVED' | 'INVALID';

/** A file of a project, or its application book. */
export interface ProjectDocument extends Pick<
  ProjectApplication,
  | 'projectApplyId'
  | 'projectNo'
  | 'projectName'
  | 'customerId'
  | 'customerName'
  | 'managerId'
  | 'managerName'
  | 'projectStartDate'
  | 'projectEndDate'
> {
  id?: Id;
  approveNo?: Text;
  documentStatus?: DocumentState;
  documentType?: 'PROJECT_APPLY' | 'UPLOAD';
  documentName?: Text;
  wordPath?: Text;
  /** "ADD" for what a user has added. */
  createType?: Text;
  deleteSign?: boolean | null;
  createDate?: Text;
  /** What its approval lets the user do. */
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
}

export interface DocumentQuery extends ProjectKind, Period {
  documentStatus?: DocumentState;
  documentName?: string;
  projectNo?: string;
}

export interface DocumentApproval extends ProjectKind {
  approveNos: ProjectDocument['approveNo'][];
  approvalStatusEnum: 'APPROVED' | 'INVALID' | 'Reject';
  approvalRemark: string;
}
