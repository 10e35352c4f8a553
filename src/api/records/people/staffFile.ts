import type { StaffInfo } from '@/core/store/records';

type Day = string | number;

/** What the company knows of the signed-in person. */
export interface OwnRecord extends StaffInfo {
  sex?: 'MAN' | 'GIRL';
  birthDate?: Day;
  identityCard?: string;
  inductionTime?: Day;
  marry?: string;
  province?: string;
  provinceCode?: string;
  market?: string;
  marketCode?: string;
  distinguish?: string;
  distinguishCode?: string;
  address?: string;
}

export interface Education {
  staDate?: Day;
  endDate?: Day;
  schoolName?: string;
  specialty?: string;
  educationalBackground?: string;
}

export interface Qualification {
  qualificationName?: string;
  level?: string;
  institution?: string;
  datetime?: Day;
}

export interface WorkExperience {
  staDate?: Day;
  endDate?: Day;
  corporateName?: string;
  department?: string;
  position?: string;
}

export interface SocialRelation {
  family?: string;
  relation?: string;
  age?: number | string;
  corporateName?: string;
  position?: string;
  phone?: string;
}

export interface PositionChange {
  createDate?: Day;
  staffNo?: string;
  staffName?: string;
  originalPositionName?: string;
  positionName?: string;
  approveStaffName?: string;
}

/** The signed-in person's file in the company. */
export interface StaffFile {
  staff?: OwnRecord;
  educationalList?: Education[];
  qualificationList?: Qualification[];
  workExperienceList?: WorkExperience[];
  socialRelationsList?: SocialRelation[];
  positionChangeList?: PositionChange[];
}
