import { ownCompany } from '../companies';

/** A company of the group. Its head office uses group management. */
export interface MemberUnit {
  companyId: string;
  companyName: string;
  logoUrl?: string;
  phone?: string;
  /** Whether the company was accepted. Only accepted ones can be chosen. */
  approvalStatus: 'EFFECTIVE' | 'PENDING_APPROVAL';
  /** The amount that the company can pay at once. */
  balance: number;
}

export const memberUnits: MemberUnit[] = [
  { companyId: ownCompany, companyName: '上海筑和建材有限公司', phone: '021-59570118', approvalStatus: 'EFFECTIVE', balance: 8e5 },
  { companyId: '1002', companyName: '杭州筑和贸易有限公司', phone: '0571-88230216', approvalStatus: 'EFFECTIVE', balance: 12e4 },
  // A company with a long name, but without a logo or a phone number
  { companyId: '1011', companyName: '苏州筑和新型建筑装饰材料制造有限公司昆山分公司', approvalStatus: 'EFFECTIVE', balance: 50_000 },
  // A company that can't pay
  { companyId: '1012', companyName: '无锡筑和门窗有限公司', phone: '0510-82750166', approvalStatus: 'EFFECTIVE', balance: 0 },
  // A company that was not accepted yet
  { companyId: '1013', companyName: '合肥筑和物流有限公司', phone: '0551-62830199', approvalStatus: 'PENDING_APPROVAL', balance: 30_000 },
];

export const findMember = (id: unknown): MemberUnit | undefined => memberUnits.find(({ companyId }) => companyId === String(id));
