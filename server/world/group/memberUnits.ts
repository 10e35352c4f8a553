import { ownCompany } from '../companies';

/** A company of the group whose head office works in group management. */
export interface MemberUnit {
  companyId: string;
  companyName: string;
  logoUrl?: string;
  phone?: string;
  /** Only those that were accepted can be chosen. */
  approvalStatus: 'EFFECTIVE' | 'PENDING_APPROVAL';
  /** What it can pay at once. */
  balance: number;
}

export const memberUnits: MemberUnit[] = [
  { companyId: ownCompany, companyName: '上海筑和建材有限公司', phone: '021-59570118', approvalStatus: 'EFFECTIVE', balance: 8e5 },
  { companyId: '1002', companyName: '杭州筑和贸易有限公司', phone: '0571-88230216', approvalStatus: 'EFFECTIVE', balance: 12e4 },
  // A long name, and neither a logo nor a phone number.
  { companyId: '1011', companyName: '苏州筑和新型建筑装饰材料制造有限公司昆山分公司', approvalStatus: 'EFFECTIVE', balance: 50_000 },
  // Can't pay.
  { companyId: '1012', companyName: '无锡筑和门窗有限公司', phone: '0510-82750166', approvalStatus: 'EFFECTIVE', balance: 0 },
  // Has not been accepted yet.
  { companyId: '1013', companyName: '合肥筑和物流有限公司', phone: '0551-62830199', approvalStatus: 'PENDING_APPROVAL', balance: 30_000 },
];

export const findMember = (id: unknown): MemberUnit | undefined => memberUnits.find(({ companyId }) => companyId === String(id));
