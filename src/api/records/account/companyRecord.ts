import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
/** The fields by which records of all subjects name a company. */
export interface CompanyInfo {
  companyId?: Id;
  companyName?: string;
  logoUrl?: string;
  phone?: string;
}

/** The data that a company enters step by step when it signs up. */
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
