import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { CommonState, NamedStaff, HrRecord } from './hrRecord';

// Wages

export interface SalaryPayment extends HrRecord<'ADOPT' | 'CONFIRMED'> {
  salaryPayment?: {
    billNo?: string;
    /** "2026-11" */
    month?: string;
    payable?: Amount;
    deducted?: Amount;
    paid?: Amount;
  };
}

/** The state of a calculation. It can be corrected until it is closed. */
export type ReckoningState = 'PendingClosure' | 'Closed';

/** Work that is paid by the piece. */
export interface Workload extends HrRecord<ReckoningState> {
  reckonOngoingId: Id;
  processName?: string;
  workload?: Amount;
  workloadUnit?: string;
  price?: Amount;
}

export interface SalesCommission extends HrRecord<ReckoningState> {
  salesCommissionId: Id;
  customerName?: string;
  orderNo?: string;
  money?: Amount;
  /** In percent. */
  royaltyRate?: Amount;
}

// What is taken into account for taxes

export type ApprovedState = CommonState | 'ADOPT';

export interface SpecialDeduction extends HrRecord<ApprovedState> {
  specialDeductionId: Id;
  type?: string;
  money?: Amount;
  /** Only for continuing education. */
  educationType?: string;
  timeLimit?: string;
}

export interface DeductionEntry extends NamedStaff {
  type: string;
  money: Typed;
  educationType?: string;
  timeLimit?: string;
  pageId: number;
}

/** A company that pays wages for another. */
export interface AgencyUnit extends HrRecord<ApprovedState> {
  agencyCompanyId: Id;
  unitId?: Id;
  unitName?: string;
}

export interface PayingUnit {
  unitId?: Id;
  unitName?: string;
  contactsType?: string;
}

export interface PayingUnitQuery {
  selectStr?: string;
  type: 'Paying_Unit' | 'Foreign_Investment' | 'Bank';
}

// Subsidies, welfare and assessments

export interface SubsidyType {
  staffSubsidyTypeId?: Id;
  staffSubsidyTypeName?: string;
}

export interface StaffSubsidy extends HrRecord<ApprovedState>, SubsidyType {
  staffSubsidyId: Id;
  money?: Amount;
}

export interface SubsidyEntry extends NamedStaff, SubsidyType {
  money: Typed;
}

/** Goods for a department. A saved line has an id. */
export interface GrantLine {
  staffWealProductId?: Id;
  departmentId?: Id;
  departmentName?: string;
  planCount?: Amount;
  productId?: Id;
  productCode?: string;
  productName?: string;
  goodsName?: string;
  className?: string;
  brandName?: string;
  stardName?: string;
  modelName?: string;
  colorName?: string;
  gradeName?: string;
  /** Stored path. */
  productImg?: string;
  unitId?: Id;
  unitName?: string;
  unitType?: string;
  productType?: string;
  sourceProductId?: Id;
  sourceCompanyId?: Id;
  subjectId?: Id;
  subjectName?: string;
  unitConversionJson?: string;
}

/** When the goods of a grant have arrived, they can be handed out. PENDING: an approved grant that is being cancelled. */
export type GrantState = ApprovedState | 'INSTOCK' | 'PUBLISHED' | 'PENDING';

export interface WelfareGrant extends HrRecord<GrantState> {
  staffWealId: Id;
  wealProductList?: GrantLine[];
}

export type AssessmentType = 'NEGATIVE_EXAMINATION' | 'REAWARD';

export interface Assessment extends HrRecord<ApprovedState> {
  examineId: Id;
  /** The subject of the assessment. */
  examineType?: string;
  type?: AssessmentType;
  price?: Amount;
}

export interface AssessmentEntry extends Partial<NamedStaff> {
  examineType: string;
  type: AssessmentType;
  price: Typed;
  pageId: number;
}
