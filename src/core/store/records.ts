/** Which edition of the ERP a company has. */
export type Edition = 'COMMERCIAL' | 'INDUSTRY' | 'PLATFORM';

/** The login result, as the server returns it. Fields that nothing reads are left out. */
export interface UserInfo {
  token?: string;
  /** Login name. */
  uname?: string;
  /** Company id and name. */
  cid?: string;
  cname?: string;
  /** "0" marks the company's main account. */
  adminFlag?: string;
  /** Ids of the systems that the account holds. */
  sysId?: number[];
  /** "examine_pass" once the company's sign-up has been approved. */
  companyStatus?: string;
  registrationType?: Edition;
  mobile?: string;
  /** What the account may do with the ERP menus; "op" when absent. */
  userType?: 'op' | 'common';
}

/** The signed-in user's staff record; empty for a main account. */
export interface StaffInfo {
  staffId?: string;
  staffName?: string;
  staffNo?: string;
  userName?: string;
  userAccountId?: string;
  companyId?: string;
  cname?: string;
  departmentId?: string;
  departmentName?: string;
  departmentProperty?: string;
  positionName?: string;
  avatar?: string;
  picture?: string;
  phone?: string;
}

/** A menu group ("MENU"), a page ("MID_MENU") or an operation on a page ("POINT") that the account is granted. */
export interface Authority {
  authorityId: number;
  authorityName: string;
  authorityType: 'MENU' | 'MID_MENU' | 'POINT';
  accessUrl?: string;
  authorityUrl?: string;
  parentId?: number;
  /** Bit value of a "POINT". */
  authorityNum?: number;
  /** Bit set of the operations granted on a page. */
  authorityNumAmount?: number;
  hasAuthFlag?: boolean;
}

/** A company to which the signed-in person's mobile number belongs. */
export interface Company {
  companyId: string;
  companyName: string;
  userName: string;
  adminFlag?: string;
  logoUrl?: string;
}

export interface YavelUser {
  chatUserId?: string;
  /** Spelt so by the server. */
  nikeName?: string;
  headPortrait?: string;
}

/** A cipher of the messaging side. */
export interface SecretKey {
  key?: string;
  type?: 'DES' | 'DESede' | 'AES';
}
