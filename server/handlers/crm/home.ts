/*
 * Provides the news on the home page, the record of the current user, and the results of visits.
 * Messages are narrowed down by customer, tab and time, visits by whether a record exists, and
 * both lists are then cut into pages.
 */
import type { MessageType } from '@/vocabulary/crmMessages';
import { messages, recordOf } from '../../world/crm/messages';
import { visitRecords, visits } from '../../world/crm/visits';
import { isWithin, search } from '../collection';
import { grouped } from './visits';
import type { Handlers } from '../handler';
import { page } from '../page';

/** The types of messages that share the tab "other". */
const others: (MessageType | undefined)[] = ['CLUE', 'CUSTOMER', 'RECEIPT'];

/** The home of customer relations, and the records of visits. */
export const crmHome = {
  crmCustomerVisit: {
    // The tab OTHER stands for three types, while another tab must match exactly. The time of a
    // message is passed on as createDate, the field that isWithin looks at.
    getInfoNews: ({ newsType: asked, customerName, startTime, endTime, ...paging }) =>
      page(
        search(messages(), { customerName })
          .filter(({ newsType }) => !asked || (asked === 'OTHER' ? others.includes(newsType) : newsType === asked))
          .filter(({ dateTime }) => isWithin({ startTime, endTime })({ createDate: dateTime })),
        paging,
      ),
    statisticsEmployeeRecord: (_asked, userName) => recordOf(userName),
    getFileVisitResult: ({ responsibleType, customerName, staffName, ...paging }) => {
      // Keeps visits with at least one record, before they are grouped.
      const written = visits.filter(({ id }) => visitRecords.some(({ visitId }) => visitId === id));
      // A group that belongs to a customer is reduced to the customer's id in the answer, while
      // other groups are sent whole.
      const groups = grouped(search(written, { customerName, staffName }), responsibleType);
      return page(
        groups.map((group) => (group.customerId ? { customerId: group.customerId } : group)),
        paging,
      );
    },
  },
} satisfies Handlers;
