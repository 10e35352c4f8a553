import { dateText } from '@/core/unit/dates';
import { call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { TrackedCustomer } from '@/api/records/crm/customers';
import type { DueCustomer, DueQuery, TrackingDue } from '@/api/records/crm/leads';
import { tellUnread } from '@/core/overlay/unread';
import { type Tab, tab } from '@/documents/kind';
import { type Opener, operation, type Page } from '@/documents/operation';
import { customerOwner, phoneText } from '../kit/CustomerCard';
import { Supervisors } from './CustomerLines';
import { track } from './tracking';

/** The title of the details that show tracking records instead of the customer. Also the `type` of their route. */
export const trackingRecords = '查看跟踪记录';

/**
 * What was agreed with a customer last, read from their tracking records. The detail leaves it out, and a colleague may have talked to them
 * since the list was read.
 */
export const lastAgreed = (
  records: Endpoint<Pick<TrackedCustomer, 'companyId'>, TrackedCustomer | undefined>,
  { companyId }: DueCustomer,
  { read }: Page,
): Promise<Pick<DueCustomer, 'nextClueTime' | 'clueResult'> | void> =>
  read(call(records, { companyId })).then((found) => {
    const [last] = found?.clueTrackDetailDTOS ?? [];
    return last && { nextClueTime: last.nextClueTime, clueResult: last.clueResult };
  }, tellUnread);

interface Due extends Partial<Tab<DueCustomer>> {
  from: Endpoint<DueQuery, PageOf<DueCustomer>>;
  detail: Tab<DueCustomer>['detail'];
  /** Opens the tracking records of a customer in one of the tabs. */
  records: (due: TrackingDue) => Opener<DueCustomer>;
}

/** The tabs for customers or leads, grouped by the day on which they must be contacted again. */
export const dueTabs = ({ from, records, ...own }: Due): Tab<DueCustomer>[] =>
  (
    [
      ['本日跟踪', 'TODAY_TRACK'],
      ['即将跟踪', 'TO_BE_TRACKED'],
      ['待跟踪', 'WAIT_TRACKED'],
    ] as const
  ).map(([title, due]) =>
    tab<DueCustomer>({
      title,
      value: due,
      list: call(from, { customerTrackType: due }),
      owner: customerOwner,
      facts: ({ concatName, phone, nextClueTime, clueResult }) => [
        ['联系人', concatName],
        ['联系方式', phoneText(phone)],
        ['下次跟踪时间', dateText(nextClueTime)],
        ['跟踪内容', clueResult],
      ],
      CardExtra: Supervisors,
      operations: [
        operation({
          point: '查询',
          needed: 'never',
          title: trackingRecords,
          type: 'white',
          isFor: (_customer, { isDetail }) => !isDetail,
          opens: records(due),
        }),
        track,
      ],
      ...own,
    }),
  );
