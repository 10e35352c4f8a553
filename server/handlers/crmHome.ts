import type { MessageType } from '@/vocabulary/crmMessages';
import type { VisitGroup } from '@/api/records/crm/visits';
import { messages, recordOf } from '../world/crmMessages';
import { visitRecords, visits } from '../world/crmVisits';
import { isWithin, search, unique } from './collection';
import type { Handlers } from './handler';
import { page } from './page';

/** They share a tab. */
const others: (MessageType | null | undefined)[] = ['CLUE', 'CUSTOMER', 'RECEIPT'];

/** What the home of customer relations shows, and the records of visits among the documents. */
export const crmHome = {
  crmCustomerVisit: {
    getInfoNews: ({ newsType: asked, customerName, startTime, endTime, ...paging }) =>
      page(
        search(messages(), { customerName })
          .filter(({ newsType }) => !asked || (asked === 'OTHER' ? others.includes(newsType) : newsType === asked))
          .filter(({ dateTime }) => isWithin({ startTime, endTime })({ createDate: dateTime })),
        paging,
      ),
    statisticsEmployeeRecord: (_asked, userName) => recordOf(userName),
    getFileVisitResult: ({ responsibleType, customerName, staffName, ...paging }) => {
      const written = visits.filter(({ id }) => visitRecords.some(({ visitId }) => visitId === id));
      const found = search(written, { customerName, staffName });
      const groups: VisitGroup[] =
        responsibleType === 'EMPLOYEE'
          ? unique(found, 'staffId').map((visit) => ({ staffId: visit.staffId, staffName: visit.staffName }))
          : unique(found, 'customerId').map((visit) => ({ customerId: visit.customerId!, customerName: visit.customerName }));
      return page(groups, paging);
    },
  },
} satisfies Handlers;
