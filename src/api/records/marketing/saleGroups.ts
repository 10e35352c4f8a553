import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '@/api/records/people/staff';
import type { Id } from '@/api/endpoint';

export type GroupCategory = 'Customer' | 'Merchandise';

/** A named group of customers or of products. */
export interface SaleGroup {
  groupId?: Id;
  groupName?: string;
  groupCategory?: GroupCategory;
  /** What the group is used for. */
  groupApplicationModule?: string;
  /** The names of the group's customers or products. */
  memberNames?: string[];
  createDate?: WrittenDate;
  /** The author. */
  createUser?: string;
  regUser?: string;
  staff?: Staff;
}

export interface GroupQuery {
  groupName?: string;
  groupDTO: Pick<SaleGroup, 'groupId' | 'groupName' | 'groupCategory' | 'groupApplicationModule'> & {
    pageTabQueryType?: string;
    startTime?: string;
    endTime?: string;
  };
}
