import type { HrRecord } from '@/api/records/people/hrRecord';
import { staff } from '../../world/staff';
import { isWithin, search, unique } from '../collection';
import type { Body } from '../handler';
import { page } from '../page';

/** The states that belong to a tab: returned records are listed with the new ones. */
export const stateOf = ({ status }: Body): string | string[] | undefined =>
  status === 'WAIT_SUBMIT' ? [status, 'ALREADY_REJECT'] : status;

/** Records about the staff, by state and other conditions. */
export const listed =
  <Row extends HrRecord<string>>(rows: Row[]) =>
  (asked: Body) =>
    page(search(rows, { ...asked, status: stateOf(asked) }).filter(isWithin(asked)), asked);

/** The people in the records that fit the request. */
export const peopleIn =
  <Row extends HrRecord<string>>(rows: Row[]) =>
  ({ staffName, ...asked }: Body) => {
    const fitting = search(rows, { ...asked, status: stateOf(asked) });
    const people = staff.filter(({ staffId }) => fitting.some((row) => row.staffId === staffId));
    return page(unique(search(people, { staffName }), 'staffId'), asked);
  };
