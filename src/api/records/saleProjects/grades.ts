import type { Amount } from '@/core/unit/money';
import type { Id, PageQuery } from '@/api/endpoint';

/** The lengths or the diameters that belong to a grade. */
export interface GradeRange {
  minValue?: Amount;
  maxValue?: Amount;
  unitName?: string;
}

/** Goods that are sold by what they measure, such as timber: a grade holds those of certain lengths and diameters. */
export interface GradeGroup {
  groupName?: string;
  /** The id by which lines refer to the group. */
  sameIdentity?: Id;
  lengthRangeList?: GradeRange[];
  diameterRangeList?: GradeRange[];
}

export interface GradeQuery extends PageQuery<'current' | 'size'> {
  classId?: Id;
  groupName?: string;
  sameIdentity?: Id;
}

/** The grade of a line, with the part of its ranges that the customer wants. */
export interface LineGrade {
  /** The `sameIdentity` of the grade's group. */
  groupId?: Id;
  groupName?: string;
  lengthMin?: Amount;
  lengthMax?: Amount;
  diameterMin?: Amount;
  diameterMax?: Amount;
}
