/*
 * Types for the personnel file of the signed-in person: one personal record, and lists for
 * education, qualifications, earlier work, relations and changes of position. The fields declared
 * here are all optional, so a page must cope with a missing record, list or value.
 */
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { StaffInfo } from '@/core/store/records';

/** What the company knows of the signed-in person. */
export interface OwnRecord extends StaffInfo {
  sex?: 'MAN' | 'GIRL';
  birthDate?: WrittenDate;
  identityCard?: string;
  inductionTime?: WrittenDate;
  marry?: string;
  /**
   * Three parts of a place, each a name with its code in a separate field. A change has to set
   * both, or they disagree.
   */
  province?: string;
  provinceCode?: string;
  market?: string;
  marketCode?: string;
  distinguish?: string;
  distinguishCode?: string;
  address?: string;
}

export interface Education {
  staDate?: WrittenDate;
  endDate?: WrittenDate;
  schoolName?: string;
  specialty?: string;
  educationalBackground?: string;
}

export interface Qualification {
  qualificationName?: string;
  level?: string;
  institution?: string;
  datetime?: WrittenDate;
}

export interface WorkExperience {
  staDate?: WrittenDate;
  endDate?: WrittenDate;
  corporateName?: string;
  department?: string;
  position?: string;
}

export interface SocialRelation {
  family?: string;
  relation?: string;
  age?: Amount;
  corporateName?: string;
  position?: string;
  phone?: string;
}

/**
 * A move from `originalPositionName` to `positionName`, which a later change may have replaced.
 */
export interface PositionChange {
  createDate?: WrittenDate;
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
