import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Id, PageQuery } from '@/api/endpoint';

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
  companyName?: string;
  shortname?: string;
  /** Its id in customer relations. */
  crmCompanyId?: Id;
}

export type CustomerRole = 'PURCHASER' | 'STAKEHOLDER';

/** A company that has to do with a project, and whom to ask there. */
export interface ProjectCustomer {
  customerId?: Id;
  customerName?: string;
  crmCompanyId?: Id;
  customerRole?: CustomerRole;
  liaisonMan?: string;
  phone?: string;
  /** What that person does in the company. */
  role?: string;
}

export interface ProjectProduct extends ProductNames {
  productId?: Id;
  productName?: string;
  unitType?: string;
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
  approveNo?: string;
}

/** A product that a project needs, with how much of it. */
export interface ProductNeed extends ProjectProduct {
  quantity?: Amount;
}

// The pool

/** A project as it is entered: nobody has applied for it yet. */
export interface PoolProjectEntry {
  projectName?: string;
  departmentId?: Id;
  departmentName?: string;
  managerId?: Id;
  managerName?: string;
  managerCode?: string;
  province?: string;
  provinceCode?: string;
  city?: string;
  cityCode?: string;
  area?: string;
  areaCode?: string;
  addressDetail?: string;
  latitude?: number;
  longitude?: number;
  otherDemand?: string;
  /** The one that buys. */
  customerId?: Id;
  customerName?: string;
  poolCustomerDTOS?: ProjectCustomer[];
  poolProductDTOS?: ProductNeed[];
}

export interface PoolProject extends PoolProjectEntry {
  projectPoolId?: Id;
  /** Its number in the pool. */
  approveNo?: string;
  createDate?: WrittenDate;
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
  userName?: string;
  staffName?: string;
  departmentName?: string;
  approvalType?: ApprovalStage;
  /** The place among those who decide on the same stage, from 1. */
  serialNo?: string | number;
  /** It is this one's turn. */
  isApprove?: boolean;
  approvalResult?: 'AGREE' | 'NOT_AGREE';
  approvalContent?: string;
  /** What the last one of a stage sums up. */
  approvalConclusion?: string;
  approvalDate?: WrittenDate;
  projectApplyBookId?: Id;
  projectApplyId?: Id;
}

/** Whether there is a product already, or one has to be changed or designed. */
export type ProductScheme = 'EXISTING_SCHEME' | 'UPDATE_SCHEME' | 'DESIGN_NEW_SCHEME';

/** How far the application book is, which is written on a computer. */
export type BookState = 'NOT_EDIT' | 'HAS_EDIT' | 'REJECT_EDIT' | 'REJECT_PRICE';

/** A price that was offered to the customer. */
export interface ProjectQuote {
  createDate?: WrittenDate;
  staffName?: string;
  quatePrice?: Amount;
  quateUnitName?: string;
  quateProfit?: Amount;
}

/** A price that was planned with. */
export interface BudgetPrice {
  date?: WrittenDate;
  staffName?: string;
  price?: Amount;
  unitName?: string;
  profit?: Amount;
}

/** What an application says of its product. New ones are described by what they are to be like. */
export interface AppliedProduct extends ProjectProduct {
  dimensionId?: Id;
  materialId?: Id;
  projectType?: ProductScheme;
  /** The type of the goods: the nodes on the way to it, as JSON. */
  productType?: string;
  /** The planned price of one unit. */
  unitPrice?: Amount;
  orderQuantity?: Amount;
  payBatch?: string | number;
}

interface Applied extends AppliedProduct {
  projectName?: string;
  managerId?: Id;
  managerName?: string;
  managerCode?: string;
  departmentId?: Id;
  departmentName?: string;
  customerId?: Id;
  customerName?: string;
  /** The number in the pool of the project that it is made for. */
  projectPoolNo?: string;
}

export interface ProjectApplicationEntry extends Applied {
  moduleId: number;
  projectApplyId?: Id;
}

export interface ProjectApplication extends Applied {
  projectApplyId?: Id;
  projectNo?: string;
  workflowFlag?: ApplicationState;
  editStatus?: BookState;
  managerNo?: string;
  projectStartDate?: WrittenDate;
  projectEndDate?: WrittenDate;
  installType?: 'INSTALL_TRUE' | 'INSTALL_FALSE';
  /** In days. */
  installCycle?: Amount;
  contractNo?: string;
  createDate?: WrittenDate;
  /** Login name of the applicant, and who that is. */
  createUser?: string;
  staff?: Staff;
  projectApplyApprovalDTOS?: ProjectApprover[];
  projectQuateDTOS?: ProjectQuote[];
  projectBudgetDTOS?: BudgetPrice[];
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
  projectNo?: string;
  projectApprovalType: ApprovalStage;
  projectApplyApprovalDTOS: ProjectApprover[];
}

export interface QuoteEntry extends Pick<ProjectQuote, 'quateUnitName'> {
  projectApplyId?: Id;
  projectNo?: string;
  /** Nothing is offered after this one. */
  lastFlag: 'YES' | 'NO';
  quatePrice: number;
  quateProfit: number;
  contractNo?: string;
}

/** What the application book says. */
export interface ProjectBook {
  projectNo?: string;
  projectName?: string;
  customerName?: string;
  managerName?: string;
  departmentName?: string;
  createDate?: WrittenDate;
  projectStartDate?: WrittenDate;
  projectEndDate?: WrittenDate;
  background?: string;
  productName?: string;
  orderQuantity?: Amount;
  unitName?: string;
  unitPrice?: Amount;
  /** What one unit costs. */
  costList?: { label?: string; value?: string | number }[];
  /** What is lost of the material makes it dearer. */
  materialFactor?: Amount;
  phaseList?: { phaseName?: string; startDate?: WrittenDate; endDate?: WrittenDate; content?: string }[];
}

// What is looked up for new products

/** The values that an attribute can have in a class of products. */
export interface ClassAttribute {
  attrId?: Id;
  attrs?: { attrValueId?: Id; attrName?: string }[];
}

/** A node on the way to a type of goods. */
export interface DecodeNode {
  id?: Id;
  attrName?: string;
  groupName?: string;
  ruleList?: DecodeNode[];
}

/** A product, or what a new one is to be like. */
export interface DecodeQuery {
  productId?: Id;
  classId?: Id;
  stardName?: string | number;
  modelName?: string | number;
  colorName?: string | number;
  dimension?: string | number;
  material?: string | number;
}

// Orders

/** How much of an order's goods is where. */
export interface ProjectOrderGoods {
  unitName?: string;
  pendingQuantity?: Amount;
  inProductionQuantity?: Amount;
  inStockQuantity?: Amount;
  committedQuantity?: Amount;
  loadingQuantity?: Amount;
  waitInstallQuantity?: Amount;
  installingQuantity?: Amount;
  checkingQuantity?: Amount;
}

/** What an approved product project has become. */
export interface ProjectOrder extends Pick<
  ProjectApplication,
  'projectName' | 'projectNo' | 'customerName' | 'installType' | 'editStatus' | 'contractNo' | 'createDate'
> {
  orderNo?: string;
  version?: string;
  orderStatus?: string;
  projectOrderMerchandiseDTOS?: ProjectOrderGoods[];
}

export interface ProjectOrderQuery extends Period {
  statusList: string[];
  orderNo?: string;
  projectName?: string;
}

// Tasks and documents

export interface StageFile {
  fileName?: string;
  filePath?: string;
}

export interface TaskStage {
  id?: Id;
  stageName?: string;
  endDate?: WrittenDate;
  fileList?: StageFile[];
}

export interface ProjectTask {
  projectTaskId?: Id;
  taskName?: string;
  taskStatus?: 'WAIT_START' | 'HAVE_IN' | 'END';
  projectName?: string;
  projectNo?: string;
  staffName?: string;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  createDate?: WrittenDate;
  projectTaskStageDTOS?: TaskStage[];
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
  approveNo?: string;
  documentStatus?: DocumentState;
  documentType?: 'PROJECT_APPLY' | 'UPLOAD';
  documentName?: string;
  wordPath?: string;
  /** "ADD" for what a user has added. */
  createType?: string;
  deleteSign?: boolean;
  createDate?: WrittenDate;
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
