import type { CrmMessage } from '@/api/records/crm/messages';
import { crmCustomers, type CrmRecord, dueOf, leads } from './customers';
import { visits } from './visits';
import { daysAgo } from '../dates';
import { orders } from '../ordering/orders';
import { findStaff } from '../staff';

type Message = CrmMessage & { dateTime: number };

const today = (time: string): number => daysAgo(0, time).getTime();

const about = ({ companyId: customerId, companyName: customerName }: CrmRecord): CrmMessage => ({ customerId, customerName });

/** Messages about customers or leads: new ones, contacts, and contacts that are due today. */
const tracked = (records: CrmRecord[], newsType: 'CLUE' | 'CUSTOMER', customerTrackType: CrmMessage['customerTrackType']): Message[] =>
  records.flatMap((record) => {
    const { createDate, trackings, saleSupervisor: staffName } = record;
    const tracking: CrmMessage = { newsType: 'TRACK', ...about(record), customerTrackType, staffName };
    return [
      { newsType, ...about(record), staffName, dateTime: Number(createDate) },
      ...trackings.map((each) => ({ ...tracking, staffName: each.saleSupervisor, dateTime: Number(each.createDate) })),
      ...(dueOf(record) === 'TODAY_TRACK' ? [{ ...tracking, dateTime: today('08:00') }] : []),
    ];
  });

const [first, second] = crmCustomers();
/** Made-up messages. Some have no customer, or lack the number of their record. */
const others: Message[] = [
  { newsType: 'TASK', ...about(first!), staffName: '陈静', dateTime: today('08:40') },
  { newsType: 'TASK', customerName: undefined, staffName: '赵明轩', dateTime: today('08:20') },
  { newsType: 'RECEIPT', ...about(second!), staffName: '陈静', dateTime: today('08:45') },
  { newsType: 'ORDER', ...about(second!), orderNo: undefined, dateTime: today('08:10') },
  { newsType: undefined, customerName: undefined, staffName: undefined, dateTime: today('07:50') },
];

/** Whether a message was already sent. Planned visits have the date of their plan, and are announced on that day. */
const isTold = ({ createDate }: { createDate: number }): boolean => createDate <= today('23:59');

/** All messages of customer relations, the latest first. They are made from the present records. */
export function messages(): Message[] {
  const customers = crmCustomers();
  return [
    ...orders
      .filter(({ orderType }) => orderType === 'Sale')
      .map(({ orderNo, createDate: dateTime, purchaseEnterpriseId: customerId, customerName }) => ({
        newsType: 'ORDER' as const,
        orderNo,
        customerId,
        customerName,
        dateTime,
      })),
    ...visits
      .filter(isTold)
      .map(({ id, customerId, customerName, staffName, createDate, status, source }) => ({
        newsType: 'VISIT' as const,
        id,
        customerId,
        customerName,
        staffName,
        dateTime: createDate,
        businessTripStatusEnum: status,
        visitSource: source,
      })),
    ...tracked(customers, 'CUSTOMER', 'HAS_COOPERATION'),
    ...tracked(leads, 'CLUE', 'CLUE'),
    ...others,
  ].sort((one, other) => other.dateTime - one.dateTime);
}

/** The user's contacts with customers and leads: the open and the finished ones. */
export function recordOf(userName: string) {
  const { staffId } = findStaff(userName) ?? {};
  const [customers, tracks] = [crmCustomers(), leads.filter(({ status }) => status === 'TRACKING')].map((records) =>
    records.filter(({ saleSupervisorDTOS }) => saleSupervisorDTOS?.some(({ saleSupervisorId }) => saleSupervisorId === staffId)),
  ) as [CrmRecord[], CrmRecord[]];
  const month = new Date().toLocaleDateString('sv').slice(0, 7);
  return {
    flag: customers.length + tracks.length > 0,
    customerNum: customers.length,
    clueNum: tracks.length,
    todayTrackNum: [...customers, ...tracks].filter((record) => dueOf(record) === 'TODAY_TRACK').length,
    visitNum: visits.filter((visit) => visit.staffId === staffId && new Date(visit.createDate).toLocaleDateString('sv').startsWith(month))
      .length,
  };
}
