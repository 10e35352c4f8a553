import type { CrmMessage } from '@/api/records/crm/messages';
import { crmCustomers, type CrmRecord, dueOf, leads } from './customers';
import { visits } from './visits';
import { daysAgo } from '../dates';
import { orders } from '../ordering/orders';
import { findStaff } from '../staff';

type Message = CrmMessage & { dateTime: number };

const today = (time: string): number => daysAgo(0, time).getTime();

const about = ({ companyId: customerId, companyName: customerName }: CrmRecord): CrmMessage => ({ customerId, customerName });

/** What happened to customers or leads: they came, somebody has been in touch with them, or has to be today. */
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
/** From the first day. Some have no customer, or lack what leads to their record. */
const others: Message[] = [
  { newsType: 'TASK', ...about(first!), staffName: '陈静', dateTime: today('08:40') },
  { newsType: 'TASK', customerName: undefined, staffName: '赵明轩', dateTime: today('08:20') },
  { newsType: 'RECEIPT', ...about(second!), staffName: '陈静', dateTime: today('08:45') },
  { newsType: 'ORDER', ...about(second!), orderNo: undefined, dateTime: today('08:10') },
  { newsType: undefined, customerName: undefined, staffName: undefined, dateTime: today('07:50') },
];

/** A visit that is still planned bears the day of its plan, and nobody is told of it before. */
const isTold = ({ createDate }: { createDate: number }): boolean => createDate <= today('23:59');

/** All that customer relations tell their users, the latest first. It follows from the records, and changes with them. */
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

/** What somebody has to do with customers and leads, and has done. */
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
