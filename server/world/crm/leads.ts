/*
 * Keeps the leads that users enter and assign, and sets up the rewards for leads with their
 * approvals. `addLead` refuses a known name, builds the record and hands it to `assign` if a
 * supervisor was chosen; `assign` can also be called later to change the supervisor. The person
 * who entered a lead is kept beside the record, in `enteredBy`, and read back by `adderOf`.
 */
import type { IncentiveState, LeadEntry, LeadIncentive } from '@/api/records/crm/leads';
import { approver, decide } from '../approvals';
import { type CrmRecord, crmCustomers, leads, sellers } from './customers';
import { billNumber, daysAgo } from '../dates';
import { idsAfter, refuse } from '../record';
import { staff } from '../staff';

const nextId = idsAfter(6800);

/**
 * From the lead's `companyId` to the `staffId` of the person. Only `addLead` fills it.
 */
const enteredBy = new Map<string, string>();

/** The person who has entered a lead. */
export function adderOf({ companyId }: CrmRecord) {
  // Leads that nobody entered here get a seller by the remainder of their id, so the answer stays
  // the same between calls.
  const { staffName: addPeople, staffId: addPeopleId } =
    staff.find(({ staffId }) => staffId === enteredBy.get(companyId)) ?? sellers[Number(companyId) % sellers.length]!;
  return { addPeople, addPeopleId };
}

/** Assigns a lead to a person, until a deadline or without one. */
export function assign(lead: CrmRecord, saleSupervisorId: unknown, trackDeadline?: string | number | null): void {
  // The person is looked up before the lead is touched, so a refused assignment leaves it
  // unchanged.
  const person = staff.find(({ staffId }) => staffId === String(saleSupervisorId)) ?? refuse('销售主管不存在');
  const named = { saleSupervisor: person.staffName, saleSupervisorId: person.staffId };
  Object.assign(lead, { ...named, saleSupervisorCode: person.staffNo, saleSupervisorPhone: person.phone, status: 'TRACKING' });
  // The list is replaced, not extended: a lead has one supervisor at a time. No deadline is stored
  // as the text 'null', not as a null value.
  lead.saleSupervisorDTOS = [{ ...named, staffStatusEnum: 'INCUMBENCY', trackDeadline: trackDeadline ?? 'null' }];
}

/**
 * `saleSupervisorId` is taken out of the entry, because only `assign` may set it, together with
 * the name, phone and status.
 */
export function addLead({ saleSupervisorId, ...entry }: LeadEntry, userName: string): void {
  if ([...crmCustomers(), ...leads].some(({ companyName }) => companyName === entry.companyName)) refuse('该客户已存在');
  const companyId = String(nextId());
  const now = Date.now();
  // The entry is spread first, so it can't override the id, dates or status set below.
  const lead: CrmRecord = {
    ...entry,
    companyId,
    crmCompanyId: `7${companyId}`,
    longitude: 0,
    latitude: 0,
    createDate: now,
    updateDate: now,
    status: 'TO_BE_ASSIGNED',
    saleSupervisorDTOS: [],
    trackings: [],
  };
  enteredBy.set(companyId, staff.find((member) => member.userName === userName)?.staffId ?? '');
  // This must come before the lead joins the list. If the supervisor is unknown, the refusal stops
  // here and no half-made lead is listed.
  if (saleSupervisorId) assign(lead, saleSupervisorId);
  leads.unshift(lead);
}

/**
 * `own` is spread last, so even an explicit undefined replaces a default. Without it, index 4 gets
 * 300 + 4 * 150 = 900 yuan.
 */
const incentiveOf = (
  index: number,
  createUser: string,
  approvalStatus: IncentiveState,
  own: Partial<LeadIncentive> = {},
): LeadIncentive => ({
  incentiveId: String(8801 + index),
  incentiveNo: billNumber('XSJL', 8801 + index, daysAgo(index)),
  approvalStatus,
  companyName: leads[index]?.companyName,
  incentiveReason: '提供有效线索',
  money: 300 + index * 150,
  remark: undefined,
  createUser,
  createDate: daysAgo(index, '14:10').getTime(),
  ...own,
});

export const leadIncentives: LeadIncentive[] = [
  incentiveOf(0, 'chenjing', 'Approval_Wait'),
  incentiveOf(1, 'wangfang', 'Approval_Wait', { incentiveReason: '线索转为合作客户，首单金额超过五十万元', money: 12_800.5 }),
  incentiveOf(2, 'yuhongbo', 'Approval_Wait', { money: undefined, incentiveReason: undefined }),
  // A record that another user has to approve
  incentiveOf(3, 'chenjing', 'Approval_Wait', { isAudit: false }),
  incentiveOf(4, 'wangfang', 'Approval_Agree'),
  incentiveOf(5, 'chenjing', 'Approval_Agree', { remark: '随八月工资发放' }),
  incentiveOf(6, 'yuhongbo', 'Already_Fail', { companyName: undefined }),
];
// Decided records also need an entry in the approvals, under their number. 'Approval_Agree' is
// entered there as 'Already_Ratify'; waiting records get no entry.
for (const { incentiveNo, approvalStatus } of leadIncentives) {
  if (approvalStatus === 'Approval_Agree') decide(incentiveNo, approver, 'Already_Ratify', daysAgo(1));
  if (approvalStatus === 'Already_Fail') decide(incentiveNo, approver, 'Already_Fail', daysAgo(1), '该客户已由他人登记');
}
