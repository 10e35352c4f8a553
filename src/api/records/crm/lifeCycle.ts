import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { CrmCustomer, LifeStage } from './customers';

export type CustomerSize = 'Super_Large_Size' | 'Large_Size' | 'Middle_Large_Size' | 'Middle_Size' | 'Middle_Small_Size' | 'Small_Size';

/** A product that a customer may want. */
export interface OfferedProduct extends ProductNames {
  productId?: Id;
  productCode?: string;
  productName?: string;
  classId?: Id;
  unitId?: Id;
}

/** What a customer buys from another supplier. */
export interface CompetingProduct {
  customerSupplierName?: string;
  classId?: Id;
  className?: string;
  /** The estimated price of a unit. */
  sales?: Typed;
  unitId?: Id;
  unitName?: string;
}

/** A product that a customer wants, and when they will order it. */
export interface WantedProduct {
  productCode: string;
  productId: Id;
  classId: Id;
  className: string;
  unitId: Id;
  unitName: string;
  purchaseIntention: string;
  estimatedOrderTime: string;
}

/** A wanted product, with the prices that the customer accepts. */
export interface SurveyedProduct extends WantedProduct {
  minPrice: Typed;
  maxPrice: string;
}

/** What was found out about a customer: what competitors sell to them, or what they want. */
export interface Definition {
  customerAnalysisDetailId?: Id;
  createDate?: WrittenDate;
  addPeople?: string;
  companyName?: string;
  logoUrl?: string;
  customerSizeType?: CustomerSize;
  vieProductList?: CompetingProduct[];
  /** Stored path. */
  demandDocument?: string;
  demandProductList?: (Partial<SurveyedProduct> & OfferedProduct)[];
}

export interface DefinitionQuery {
  customerId?: Id;
  analysisType: 'Vie_Product_Analysis' | 'Demand_Survey';
  definitionFlag: 'DEFINITION';
  customerLifeStatus?: LifeStage;
}

/** A change of the products that are to be sold to a customer. */
export interface TargetChange {
  updateDate?: WrittenDate;
  operateStaffName?: string;
  purchaseIntention?: string;
  estimatedOrderTime?: WrittenDate;
  targetProductList?: OfferedProduct[];
}

export interface TargetEntry {
  crmCompanyId: Id;
  customerAnalysisDetailId: Id;
  customerProductDTOs: WantedProduct[];
}

/** What a customer expects of the company. */
export interface Expectation {
  /** UNKNOWN can't be combined with other expectations. */
  expectationEnum: string;
  expectationType: string;
  expectationInfo: string;
  customerId: Id;
  customerName: string;
}

/** Expectations that were entered together, and how the company will meet them. */
export interface ExpectationGroup {
  /** The id of the group. */
  operateFlag?: Id;
  crmCompanyId?: Id;
  customerId?: Id;
  companyName?: string;
  createDate?: WrittenDate;
  /** The name of the customer is in `customerName` or in `companyName`. */
  customerExpectationDTOS?: (Partial<Expectation> & { companyName?: string })[];
  improveMethod?: string;
}

/** A customer in a stage of its life cycle. */
export interface LifeCustomer extends CrmCustomer {
  customerLifeStatus?: LifeStage;
  /** Only for customers with a definition. */
  customerAnalysisDetailId?: Id;
  departmentName?: string;
  purchaseIntention?: string;
  estimatedOrderTime?: WrittenDate;
  targetProductList?: OfferedProduct[];
}

export type Adjustment = 'TARGET_TO_INTEREST' | 'EARLY_TO_STABLE' | 'STABLE_TO_STRATEGIC' | 'STABLE_TO_EARLY' | 'STRATEGIC_TO_STABLE';

/** A chance to win a customer, and how it was used. */
export interface SuccessChance {
  id?: Id;
  crmCompanyId?: Id;
  chanceName?: string;
  explanation?: string;
  createDate?: WrittenDate;
  utilizationType?: string;
  utilizationMethod?: string;
}

export interface ChanceEntry extends Omit<SuccessChance, 'crmCompanyId' | 'createDate'> {
  customerId?: Id;
  customerLifeStatus: LifeStage;
}

/** A contact with the managers of a customer. */
export interface Interaction {
  id?: Id;
  crmCompanyId?: Id;
  departId?: Id;
  leaderId?: Id;
  leaderName?: string;
  activityPlan?: string;
  createDate?: WrittenDate;
  contactStartTime?: WrittenDate;
  contactPerson?: string;
  contactResult?: string;
}

export type InteractionEntry = Omit<Interaction, 'crmCompanyId' | 'departId' | 'createDate'> & { customerId?: Id };

/** `state`: 0 for records with which nothing was done yet, 1 for the others. */
export type ProgressQuery = { customerId?: Id; state: 0 | 1; customerLifeStatus?: LifeStage };

/** One layer of the funnel, with its number of customers. */
export interface FunnelLayer {
  layer: 'CLUE' | 'SEED' | 'TARGET' | 'COOPERATION' | 'LOST';
  num?: number;
}

export type ProblemState = 'TO_BE_ALLOCATED' | 'ASSIGNED';

/** A customer with whom there is a problem. */
export interface ProblemCustomer {
  id?: Id;
  companyName?: string;
  logoUrl?: string;
  phone?: string;
  createDate?: WrittenDate;
  problemType?: string;
  problemInfo?: string;
  status?: ProblemState;
  saleSupervisorDTOS?: CrmCustomer['saleSupervisorDTOS'];
  /** The employee who handles the problem. `handlingResult` is the result. */
  handlerName?: string;
  handlingResult?: string;
  handleDate?: WrittenDate;
}
