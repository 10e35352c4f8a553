import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

/** Of insurances, and of the claims that are made on them. */
export type InsuranceState =
  | ('WAIT_SUBMIT' | 'Wait_Audit' | 'Already_Audit' | 'Already_Insurance' | 'Be_Overdue' | 'Invalid' | 'ALREADY_REJECT')
  | ('Wait_Compensate' | 'Already_Compensate');

export interface InsuredAsset {
  /** Its name and its number. */
  assetsInfo?: Text;
  assetsCode?: Text;
  deptId?: Id;
  deptName?: Text;
}

/** What an asset is found by when it is to be insured. */
export interface InsurableAsset {
  assetsName?: Text;
  assetsNo?: Text;
  departmentId?: Id;
  departmentName?: Text;
}

export interface InsuranceEntry {
  insuranceName?: Text;
  insuranceType?: Text;
  insuranceCompanyId?: Id;
  insuranceCompanyName?: Text;
  insuranceStartTime?: Text;
  insuranceEndTime?: Text;
  insuranceMoney?: Amount;
  assetsList?: InsuredAsset[] | null;
  moduleId?: number;
}

export interface Insurance extends InsuranceEntry {
  insuranceManageId?: Id;
  /** Of the one from which it derives. */
  parentInsuranceManageId?: Id | null;
  state?: InsuranceState;
  billNo?: Text;
  /** Of a claim: the policy or the claim behind it. */
  sourceNo?: Text;
  contractNo?: Text;
  compensateMoneySum?: Amount;
  compensateMoneyPayment?: Amount;
  /** Whether it can be renewed: a text, or a code with its text. */
  optionState?: Text;
  optionStateName?: Text;
  createDate?: string | number | null;
  createUser?: Text;
}

export type InsuranceRenewal = Pick<Insurance, 'insuranceManageId' | 'insuranceMoney' | 'insuranceStartTime' | 'insuranceEndTime'>;
