import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '@/api/endpoint';

export type StandardState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_AUDIT' | 'APPROVED' | 'INVALID';

export interface StandardProduct {
  productId?: Id;
  productName?: string;
}

/** A standard by which products are made and inspected. */
export interface ExecutionStandard {
  id: Id;
  billNo?: string;
  status?: StandardState;
  standard?: string;
  itemList?: StandardProduct[];
  createDate?: WrittenDate;
  /** The author's login name. */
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

/** Searches products that can get a standard. The products of the standard that is being changed are given. */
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
