import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
/** A company, as records of all subjects name it. */
export interface CompanyInfo {
  companyId?: Id;
  companyName?: string;
  logoUrl?: string;
  phone?: string;
}

/** A company as its sign-up fills it in, step by step. */
export interface CompanyRecord {
  companyStatus?: string;
  companyRateType?: string;
  companyName?: string;
  shortname?: string;
  phone?: string;
  socalCode?: string;
  province?: string;
  city?: string;
  area?: string;
  address?: string;
  longitude?: Amount;
  latitude?: Amount;
  companyType?: string;
  companyNature?: string;
  minBusinessHours?: string | number;
  maxBusinessHours?: string | number;
  regCapital?: Amount;
  coinPartId?: Id;
  businessScope?: string;
  taxPersonType?: string;
  taxRate?: Amount;
  microType?: string;
  legalPerson?: string;
  businessLicenseUrl?: string;
  logoUrl?: string;
  accountName?: string;
  accountBankCard?: string;
  lineNumber?: string;
  toExamine?: boolean;
}

export const isMissing = (record: CompanyRecord, fields: (keyof CompanyRecord)[]): boolean => fields.some((field) => !record[field]);
