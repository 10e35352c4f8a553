import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { Department } from './departments';

/** With how many people work there, and below it. */
export interface CountedDepartment extends Pick<Department, 'departmentId' | 'departmentName'> {
  count?: number;
}

/** 1: everybody in the user's departments. 0: who belongs to this one itself. */
export interface OwnStaffQuery {
  submit?: 0 | 1;
  departmentId?: Id;
  staffId?: Id;
  staffName?: string;
}

/** What somebody got, or lost, for their work. */
export interface Reward {
  examineId?: Id;
  billNo?: string;
  type?: 'REAWARD' | 'NEGATIVE_EXAMINATION' | 'OTHER' | 'DEDUCT_PERCENTAGE';
  price?: Amount;
  createDate?: WrittenDate;
}
