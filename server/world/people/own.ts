import type { DepartmentNode } from '@/api/records/people/departments';
import type { CountedDepartment, Reward } from '@/api/records/people/own';
import { getCascaderValue } from '@/core/trees';
import { billNumber, daysAgo } from '../dates';
import { departmentTree, findStaff, staffOf } from '../staff';
import { assessments } from './pay';

/** People who are responsible for further departments. */
const answersFor: Record<string, string[] | undefined> = { chenjing: ['502', '507'] };

const tree = departmentTree();
const nodeAt = (id: unknown): DepartmentNode | undefined => getCascaderValue(tree, id).at(-1);

const counted = ({ value, label }: DepartmentNode): CountedDepartment => ({
  departmentId: value,
  departmentName: label,
  count: staffOf(value).length,
});

export const ownDepartments = (userName: string): string[] => answersFor[userName] ?? [findStaff(userName)?.departmentId ?? ''];

/** A user's departments, or those directly below one of them. */
export const departmentsOf = (userName: string, above?: unknown): CountedDepartment[] =>
  (above ? (nodeAt(above)?.children ?? []) : ownDepartments(userName).flatMap((id) => nodeAt(id) ?? [])).map(counted);

const reward = (serial: number, days: number, userName: string, given: Reward) => ({
  examineId: String(8700 + serial),
  billNo: billNumber('KH', serial, daysAgo(days)),
  createDate: daysAgo(days).getTime(),
  userName,
  ...given,
});

const rewards = [
  reward(4, 6, 'wangfang', { type: 'REAWARD', price: 500 }),
  reward(3, 20, 'wangfang', { type: 'DEDUCT_PERCENTAGE', price: '3268.5' }),
  reward(2, 48, 'wangfang', { type: 'NEGATIVE_EXAMINATION', price: 50 }),
  reward(1, 90, 'wangfang', { type: 'OTHER', price: undefined }),
  reward(5, 11, 'zhoujianguo', { type: 'REAWARD', price: 200 }),
];

/** A user's rewards and deductions, with those that approved assessments have brought. */
export const rewardsOf = (userName: string): Reward[] => [
  ...assessments.filter(
    ({ staffId, examineType, status }) => examineType === 'MANPOWER' && status === 'ADOPT' && staffId === findStaff(userName)?.staffId,
  ),
  ...rewards.filter((given) => given.userName === userName),
];
