import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

/** The state of an insurance, or of a claim. */
export type InsuranceState =
  | ('WAIT_SUBMIT' | 'Wait_Audit' | 'Already_Audit' | 'Already_Insurance' | 'Be_Overdue' | 'Invalid' | 'ALREADY_REJECT')
  | ('Wait_Compensate' | 'Already_Compensate');

export interface InsuredAsset {
  /** The name and the number of the asset. */
  assetsInfo?: string;
  assetsCode?: string;
  deptId?: Id;
  deptName?: string;
}

/** The fields by which an asset is found for a new insurance. */
export interface InsurableAsset {
  assetsName?: string;
  assetsNo?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface InsuranceEntry {
  insuranceName?: string;
  insuranceType?: string;
  insuranceCompanyId?: Id;
  insuranceCompanyName?: string;
  insuranceStartTime?: string;
  insuranceEndTime?: string;
  insuranceMoney?: Amount;
  assetsList?: InsuredAsset[];
  moduleId?: number;
}

export interface Insurance extends InsuranceEntry {
  insuranceManageId?: Id;
  /** The id of the insurance from which this one was made. */
  parentInsuranceManageId?: Id;
  state?: InsuranceState;
  billNo?: string;
  /** For a claim, the number of the policy or of the claim before it. */
  sourceNo?: string;
  contractNo?: string;
  compensateMoneySum?: Amount;
  compensateMoneyPayment?: Amount;
  /** Whether the insurance can be renewed: as a text, or as a code whose text is `optionStateName`. */
  optionState?: string;
  optionStateName?: string;
  createDate?: WrittenDate;
  createUser?: string;
}

export type InsuranceRenewal = Pick<Insurance, 'insuranceManageId' | 'insuranceMoney' | 'insuranceStartTime' | 'insuranceEndTime'>;
