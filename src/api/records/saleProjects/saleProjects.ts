import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Id, PageQuery } from '@/api/endpoint';

/** Services and products are both sold by projects. Requests that both share need the kind. */
export interface ProjectKind {
  projectManageType: 'SERVICE_PROJECT' | 'PRODUCT_PROJECT';
}

/** The period in which the documents were made. */
interface Period {
  startTime?: string;
  endTime?: string;
}

// Who and what a project is about

/** A customer who can be chosen for a project. */
export interface ProjectCompany {
  companyId?: Id;
  companyName?: string;
  shortname?: string;
  /** The customer's id in customer relations. */
  crmCompanyId?: Id;
}

export type CustomerRole = 'PURCHASER' | 'STAKEHOLDER';

/** A company that takes part in a project, and the contact person there. */
export interface ProjectCustomer {
  customerId?: Id;
  customerName?: string;
  crmCompanyId?: Id;
  customerRole?: CustomerRole;
  liaisonMan?: string;
  phone?: string;
  /** The contact person's role in the company. */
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

/** Searches the products of a customer. */
export interface ProjectProductQuery {
  condition?: string;
  customerId?: Id;
}

/** Searches the products that a project of the pool needs. */
export interface NeededProductQuery extends PageQuery<'current' | 'size'> {
  condition?: string;
  approveNo?: string;
}

/** A product that a project needs, and the quantity. */
export interface ProductNeed extends ProjectProduct {
  quantity?: Amount;
}

// The pool

/** A project that is entered. Nobody has applied for it yet. */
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
  /** The customer who buys. */
  customerId?: Id;
  customerName?: string;
  poolCustomerDTOS?: ProjectCustomer[];
  poolProductDTOS?: ProductNeed[];
}

export interface PoolProject extends PoolProjectEntry {
  projectPoolId?: Id;
  /** The project's number in the pool. */
  approveNo?: string;
  createDate?: WrittenDate;
}

export interface PoolQuery extends ProjectKind, Period {
  /** Whether somebody has applied for the project. */
  applyFlag?: boolean;
  projectName?: string;
  customerId?: Id;
}

// Applications

export type ApplicationState = 'TO_BE_PROJECT' | 'TO_BE_PROJECT_IN' | 'BARGAINING' | 'WAIT_APPROVAL' | 'AGREE_APPROVAL';

/** An application is approved twice: before it is priced, and afterwards. */
export type ApprovalStage = 'PROJECT_APPLY_APPROVAL' | 'PROJECT_FINAL_APPROVAL';

export interface ProjectApprover {
  /** The approver's login name. */
  userName?: string;
  staffName?: string;
  departmentName?: string;
  approvalType?: ApprovalStage;
  /** The position among the approvers of the same stage, starting with 1. */
  serialNo?: string | number;
  /** Whether it is this approver's turn. */
  isApprove?: boolean;
  approvalResult?: 'AGREE' | 'NOT_AGREE';
  approvalContent?: string;
  /** The conclusion of a stage, which its last approver writes. */
  approvalConclusion?: string;
  approvalDate?: WrittenDate;
  projectApplyBookId?: Id;
  projectApplyId?: Id;
}

/** Whether there is already a product, or one has to be changed or designed. */
export type ProductScheme = 'EXISTING_SCHEME' | 'UPDATE_SCHEME' | 'DESIGN_NEW_SCHEME';

/** The state of the application book, which is written on a computer. */
export type BookState = 'NOT_EDIT' | 'HAS_EDIT' | 'REJECT_EDIT' | 'REJECT_PRICE';

/** A price that was offered to the customer. */
export interface ProjectQuote {
  createDate?: WrittenDate;
  staffName?: string;
  quatePrice?: Amount;
  quateUnitName?: string;
  quateProfit?: Amount;
}

/** A planned price. */
export interface BudgetPrice {
  date?: WrittenDate;
  staffName?: string;
  price?: Amount;
  unitName?: string;
  profit?: Amount;
}

/** The product of an application. A new product is described by the properties that it should have. */
export interface AppliedProduct extends ProjectProduct {
  dimensionId?: Id;
  materialId?: Id;
  projectType?: ProductScheme;
  /** The type of the goods: the path of nodes to it, as JSON. */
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
  /** The number that the project has in the pool. */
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
  /** The applicant's login name. `staff` is their staff record. */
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
  /** The id of the application book. */
  id?: Id;
  projectApplyId?: Id;
  projectNo?: string;
  projectApprovalType: ApprovalStage;
  projectApplyApprovalDTOS: ProjectApprover[];
}

export interface QuoteEntry extends Pick<ProjectQuote, 'quateUnitName'> {
  projectApplyId?: Id;
  projectNo?: string;
  /** YES for the last offer. */
  lastFlag: 'YES' | 'NO';
  quatePrice: number;
  quateProfit: number;
  contractNo?: string;
}

/** The content of the application book. */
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
  /** The costs of one unit. */
  costList?: { label?: string; value?: string | number }[];
  /** The factor by which lost material raises the price. */
  materialFactor?: Amount;
  phaseList?: { phaseName?: string; startDate?: WrittenDate; endDate?: WrittenDate; content?: string }[];
}

// What is looked up for new products

/** The values that an attribute can have in a class of products. */
export interface ClassAttribute {
  attrId?: Id;
  attrs?: { attrValueId?: Id; attrName?: string }[];
}

/** A node on the path to a type of goods. */
export interface DecodeNode {
  id?: Id;
  attrName?: string;
  groupName?: string;
  ruleList?: DecodeNode[];
}

/** A product, or the properties that a new one should have. */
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

/** The quantities of an order's goods in each place. */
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

/** The order that an approved product project has become. */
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
  /** "ADD" for documents that a user has added. */
  createType?: string;
  deleteSign?: boolean;
  createDate?: WrittenDate;
  /** What the user may do about the document's approval. */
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
