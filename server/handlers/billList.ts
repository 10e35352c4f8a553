import type { WrittenDate } from '@/core/unit/dates';
import { isWithin, search, withRejected } from './collection';
import type { Body } from './handler';
import { page } from './page';

/** One page of the bills in a state, or the bill with a given number. */
export const billList =
  <Row extends { createDate?: WrittenDate }>(rows: Row[], state = 'status', entered = 'WAIT_SUBMIT') =>
  ({ [state]: status, ...asked }: Body) =>
    page(search(rows.filter(isWithin(asked)), { ...asked, [state]: withRejected(status, entered) }), asked);
