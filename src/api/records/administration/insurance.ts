import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

/** Of insurances, and of the claims that are made on them. */
export type InsuranceState =
  | ('WAIT_SUBMIT' | 'Wait_Audit' | 'Already_Audit' | 'Already_Insurance' | 'Be_Overdue' | 'Invalid' | 'ALREADY_REJECT')
  | ('Wait_Compensate' | 'Already_Compensate');

export interface InsuredAsset {
  /** Its name and its number. */
  assetsInfo?: string;
  assetsCode?: string;
  deptId?: Id;
  deptName?: string;
}

/** What an asset is found by when it is to be insured. */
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
  /** Of the one from which it derives. */
  parentInsuranceManageId?: Id;
  state?: InsuranceState;
  billNo?: string;
  /** Of a claim: the policy or the claim behind it. */
  sourceNo?: string;
  contractNo?: string;
  compensateMoneySum?: Amount;
  compensateMoneyPayment?: Amount;
  /** Whether it can be renewed: a text, or a code with its text. */
  optionState?: string;
  optionStateName?: string;
  createDate?: WrittenDate;
  createUser?: string;
}

export type InsuranceRenewal = Pick<Insurance, 'insuranceManageId' | 'insuranceMoney' | 'insuranceStartTime' | 'insuranceEndTime'>;
