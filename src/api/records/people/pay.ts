import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { CommonState, NamedStaff, HrRecord, Text } from './hrRecord';

// Wages

export interface SalaryPayment extends HrRecord<'ADOPT' | 'CONFIRMED'> {
  salaryPayment?: {
    billNo?: Text;
    /** "2026-11" */
    month?: Text;
    payable?: Amount;
    deducted?: Amount;
    paid?: Amount;
  } | null;
}

/** Until it is closed, what was reckoned can be corrected. */
export type ReckoningState = 'PendingClosure' | 'Closed';

/** Work that is paid by the piece. */
export interface Workload extends HrRecord<ReckoningState> {
  reckonOngoingId: Id;
  processName?: Text;
  workload?: Amount;
  workloadUnit?: Text;
  price?: Amount;
}

export interface SalesCommission extends HrRecord<ReckoningState> {
  salesCommissionId: Id;
  customerName?: Text;
  orderNo?: Text;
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
  /** Of continuing education only. */
  educationType?: Text;
  timeLimit?: Text;
}

export interface DeductionEntry extends NamedStaff {
  type: string;
  money: string;
  educationType?: string;
  timeLimit?: string;
  pageId: number;
}

/** A company that pays wages for another. */
export interface AgencyUnit extends HrRecord<ApprovedState> {
  agencyCompanyId: Id;
  unitId?: Id;
  unitName?: Text;
}

export interface PayingUnit {
  unitId?: Id;
  unitName?: Text;
  contactsType?: Text;
}

export interface PayingUnitQuery {
  selectStr?: string;
  type: 'Paying_Unit' | 'Foreign_Investment' | 'Bank';
}

// Subsidies, welfare and assessments

export interface SubsidyType {
  staffSubsidyTypeId?: Id;
  staffSubsidyTypeName?: Text;
}

export interface StaffSubsidy extends HrRecord<ApprovedState>, SubsidyType {
  staffSubsidyId: Id;
  money?: Amount;
}

export interface SubsidyEntry extends NamedStaff, SubsidyType {
  money: string;
}

/** Goods for a department. One that was saved has an id. */
export interface GrantLine {
  staffWealProductId?: Id;
  departmentId?: Id;
  departmentName?: Text;
  planCount?: number | Text;
  productId?: Id;
  productCode?: Text;
  productName?: Text;
  goodsName?: Text;
  className?: Text;
  brandName?: Text;
  stardName?: Text;
  modelName?: Text;
  colorName?: Text;
  gradeName?: Text;
  /** Stored path. */
  productImg?: Text;
  unitId?: Id;
  unitName?: Text;
  unitType?: Text;
  productType?: Text;
  sourceProductId?: Id;
  sourceCompanyId?: Id;
  subjectId?: Id;
  subjectName?: Text;
  unitConversionJson?: string;
}

/** Once its goods have come they can be handed out. One that is cancelled after its approval waits for that. */
export type GrantState = ApprovedState | 'INSTOCK' | 'PUBLISHED' | 'PENDING';

export interface WelfareGrant extends HrRecord<GrantState> {
  staffWealId: Id;
  wealProductList?: GrantLine[] | null;
}

export type AssessmentType = 'NEGATIVE_EXAMINATION' | 'REAWARD';

export interface Assessment extends HrRecord<ApprovedState> {
  examineId: Id;
  /** What is assessed. */
  examineType?: string;
  type?: AssessmentType;
  price?: Amount;
}

export interface AssessmentEntry extends Partial<NamedStaff> {
  examineType: string;
  type: AssessmentType;
  price: string;
  pageId: number;
}
