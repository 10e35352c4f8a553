import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id } from '@/api/endpoint';

export type ReformState = 'WAIT_SUBMIT' | 'WAIT_AUDIT' | 'APPROVED' | 'INVALID';

/** A product that is made from other products, with the days until it is in the warehouse. */
export interface ReformedProduct extends OfferedProduct {
  warehouseTime?: Amount;
}

/** Which products may be made into which others. */
export interface ReformProducts {
  orderProductReformAttributeMainItemSaveDtoList: OfferedProduct[];
  orderProductReformAttributeItemSaveDtoList: ReformedProduct[];
}

export interface ReformSetting extends Partial<{ [List in keyof ReformProducts]: ReformProducts[List] }> {
  id?: Id;
  billNo?: string;
  status?: ReformState;
  createDate?: WrittenDate;
  /** The author's login name. */
  createUser?: string;
}

export type ReformQuery = { status: ReformState; productName?: string; startTime?: string; endTime?: string };

export interface ReformApproval {
  ids: (Id | undefined)[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}
