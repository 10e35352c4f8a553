import { workingLines } from './lines';
import type { OfferedLine, RollCall, TeamReceipt, TeamReceiptBody } from '@/api/records/production/teams';
import { getFlatData } from '@/core/trees';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { findGoods } from '../goods';
import { idsAfter } from '../record';
import { workProduct } from './rework';
import { departmentAt, departmentTree, shiftsOf, staffOf } from '../staff';

/** The teams of production: their attendance, and their auxiliary materials. */

const nextId = idsAfter(86_000);

/** The roll calls of a day, one for each team on its first shift. */
const callsOn = (days: number): RollCall[] =>
  getFlatData(departmentTree('product'))
    .filter(({ isTeam }) => isTeam)
    .flatMap(({ value: groupId, label: groupName }) => {
      const [{ currentShift: schedulingName, startTime, endTime } = {}] = shiftsOf(groupId);
      const staffList = staffOf(groupId).map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo }));
      return {
        rollCallId: nextId(),
        rollCallState: 'Roll_CALL',
        groupId,
        groupName,
        workDate: inDays(days),
        departmentName: departmentAt(groupId).splitDepartmentName?.split(' > ').slice(0, -1).join(' / '),
        schedulingName,
        startTime,
        endTime,
        staffList,
      };
    });

export const rollCalls: RollCall[] = [
  ...callsOn(0),
  ...callsOn(-1).map((call, index): RollCall => ({
    ...call,
    rollCallState: 'Already_Roll_CALL',
    rollCallTime: dateTime(daysAgo(1, '08:05')),
    presentList: index ? call.staffList : call.staffList?.slice(1),
  })),
];
// A new team without members
rollCalls.unshift({
  ...rollCalls[0],
  rollCallId: nextId(),
  groupId: undefined!,
  groupName: '夜间抢修及设备临时支援班组',
  staffList: undefined,
});

/** The lines that can use auxiliary materials. */
export const receivingLines = (): OfferedLine[] =>
  workingLines().map(({ productionLineId, productionLineName, productionClassifyId }) => ({
    productionLineId,
    productionLineName,
    productionClassifyId,
  }));

export type StoredReceipt = TeamReceipt & { isStart?: boolean; isAudit?: boolean; deleteSign?: boolean };

export function receiptOf(body: TeamReceiptBody, createUser: string, date = new Date()): StoredReceipt {
  const processIngredientsReceiveId = nextId();
  const billNo = billNumber('FL', processIngredientsReceiveId.slice(-4), date);
  return { ...body, processIngredientsReceiveId, billNo, status: 'WAIT_SUBMIT', createUser, createDate: dateTime(date) };
}

const receipt = (days: number, groupId: string, lines: number, materials: string, more: Partial<StoredReceipt> = {}): StoredReceipt => {
  const team = departmentAt(groupId);
  const above = departmentAt(groupId.slice(0, -2));
  const body: TeamReceiptBody = {
    departmentId: above.departmentId,
    departmentName: above.departmentName,
    groupId,
    groupName: team.departmentName,
    lineDTOList: receivingLines()
      .slice(0, lines)
      .map(({ productionLineId, productionLineName, productionClassifyId }) => ({
        prodLineId: productionLineId,
        prodLineName: productionLineName,
        classifyId: productionClassifyId,
      })),
    productDTOList: materials.split(', ').map((entry) => {
      const [productId, quantity] = entry.split(' ');
      return { ...workProduct(findGoods(productId)!), quantity };
    }),
  };
  const made = receiptOf(body, 'yuanliqun', daysAgo(days, '09:40'));
  if (more.status === 'APPROVED') decide(made.billNo!, approver, 'Already_Ratify', daysAgo(days - 1));
  if (more.status === 'EXPIRED') decide(made.billNo!, approver, 'Already_Fail', daysAgo(days - 1), '用量超出定额');
  return { ...made, ...more };
};

export const teamReceipts: StoredReceipt[] = [
  receipt(0, '5060101', 2, '7003 2.5, 7005 3', { departmentName: undefined }),
  receipt(2, '50603', 1, '7005 40', { status: 'ALREADY_REJECT' }),
  receipt(1, '5060102', 3, '7004 1, 7003 12.25', { status: 'WAIT_APPROVE' }),
  // A record that another user has to approve
  receipt(1, '5060201', 1, '7003 6', { status: 'WAIT_APPROVE', isAudit: false, isStart: false }),
  receipt(9, '5060101', 1, '7005 2', { status: 'APPROVED' }),
  receipt(20, '5060102', 0, '7003 80', { status: 'EXPIRED', lineDTOList: undefined, createUser: undefined }),
  receipt(22, '5060102', 1, '7003 60', { status: 'EXPIRED', deleteSign: false }),
];
