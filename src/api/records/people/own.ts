import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { Department } from './departments';

/** A department with the number of its staff, including the departments below it. */
export interface CountedDepartment extends Pick<Department, 'departmentId' | 'departmentName'> {
  count?: number;
}

/** 1: everybody in the user's departments, 0: only the staff of this department itself. */
export interface OwnStaffQuery {
  submit?: 0 | 1;
  departmentId?: Id;
  staffId?: Id;
  staffName?: string;
}

/** A reward or a penalty for an employee's work. */
export interface Reward {
  examineId?: Id;
  billNo?: string;
  type?: 'REAWARD' | 'NEGATIVE_EXAMINATION' | 'OTHER' | 'DEDUCT_PERCENTAGE';
  price?: Amount;
  createDate?: WrittenDate;
}
