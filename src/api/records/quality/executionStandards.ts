import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '@/api/endpoint';

export type StandardState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'APPROVED' | 'INVALID';

export interface StandardProduct {
  productId?: Id;
  productName?: string;
}

/** Under which standard products are made and inspected. */
export interface ExecutionStandard {
  id: Id;
  billNo?: string;
  status?: StandardState;
  standard?: string;
  itemList?: StandardProduct[];
  createDate?: WrittenDate;
  /** Login name. */
  createUser?: string;
}

export interface StandardEntry {
  standard: string;
  itemList: StandardProduct[];
}

export type ExecutionStandardQuery = PageQuery<'current' | 'size'> & {
  status: StandardState;
  productId?: Id;
  startTime?: string;
  endTime?: string;
};

/** Which products a standard can be given to. Those of the standard that is being changed are named. */
export interface StandardProductQuery {
  type?: string;
  status?: string;
  commodityTypes?: string[];
  filterProductId?: (Id | undefined)[];
}

export interface StandardApproval {
  ids: Id[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}
