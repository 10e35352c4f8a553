import type { StaffInfo } from '@/core/store/records';

type Text = string | null;
type Day = string | number | null;

/** What the company knows of the signed-in person. */
export interface OwnRecord extends StaffInfo {
  sex?: 'MAN' | 'GIRL' | null;
  birthDate?: Day;
  identityCard?: Text;
  inductionTime?: Day;
  marry?: Text;
  province?: Text;
  provinceCode?: Text;
  market?: Text;
  marketCode?: Text;
  distinguish?: Text;
  distinguishCode?: Text;
  address?: Text;
}

export interface Education {
  staDate?: Day;
  endDate?: Day;
  schoolName?: Text;
  specialty?: Text;
  educationalBackground?: Text;
}

export interface Qualification {
  qualificationName?: Text;
  level?: Text;
  institution?: Text;
  datetime?: Day;
}

export interface WorkExperience {
  staDate?: Day;
  endDate?: Day;
  corporateName?: Text;
  department?: Text;
  position?: Text;
}

export interface SocialRelation {
  family?: Text;
  relation?: Text;
  age?: number | Text;
  corporateName?: Text;
  position?: Text;
  phone?: Text;
}

export interface PositionChange {
  createDate?: Day;
  staffNo?: Text;
  staffName?: Text;
  originalPositionName?: Text;
  positionName?: Text;
  approveStaffName?: Text;
}

/** The signed-in person's file in the company. */
export interface StaffFile {
  staff?: OwnRecord;
  educationalList?: Education[] | null;
  qualificationList?: Qualification[] | null;
  workExperienceList?: WorkExperience[] | null;
  socialRelationsList?: SocialRelation[] | null;
  positionChangeList?: PositionChange[] | null;
}
