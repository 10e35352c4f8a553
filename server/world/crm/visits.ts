/*
 * Keeps the visits to customers and the reports about them in two lists in memory, and fills both
 * when the module loads. A visit in state `UNDERWAY` expects a sign-in and then a sign-out, and
 * `signVisit` checks each step against the visit's `sign` field before `arrive` or `depart`
 * changes it. Signing out finishes the visit. Reports go through `writeRecord` and `changeRecord`,
 * which first check with `ownVisit` that the visit belongs to the user. Rule violations are thrown
 * as messages, before anything is stored.
 */
import type { SignRecord, Visit, VisitDetail, VisitRecord, VisitReport, VisitSign } from '@/api/records/crm/visits';
import { crmCustomers, type CrmRecord } from './customers';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findPartner } from '../partners';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/**
 * Signing is possible only in `UNDERWAY`, and `depart` moves a visit from there to `FINISH`.
 */
export type VisitState = 'WAIT' | 'UNDERWAY' | 'FINISH';

export interface StoredVisit extends Visit {
  id: string;
  staffId: string;
  status: VisitState;
  /** 0: during a business trip, 1: any other visit. */
  source: 0 | 1;
  /**
   * The user name of the owner. `ownVisit` compares it with the user of the request.
   */
  createUser: string;
  createDate: number;
  /**
   * Empty until the sign-in, which replaces it as a whole. The sign-out then adds its own fields
   * to it.
   */
  signs: SignRecord;
}

export interface StoredRecord extends VisitRecord {
  id: string;
  visitId: string;
}

const nextVisit = idsAfter(8100);
const nextSign = idsAfter(88_100);
/**
 * `newRecordNumber` falls back to the same 86,100 when there are no records, so both numbers must
 * change together.
 */
const nextRecord = idsAfter(86_100);

/** The place of a customer, as visits name it. In a municipality, there is an additional level above the districts. */
function placeOf({ companyId, address }: CrmRecord) {
  const { provinceName, cityName, areaName } = findPartner(companyId) ?? refuse('客户不存在');
  // Where the city has the same name as the province, the middle part becomes 市辖区, so the text
  // still has three levels.
  return { endLocation: [provinceName, cityName === provinceName ? '市辖区' : cityName, areaName].join(' '), addressDetail: address };
}

function visitTo(customer: CrmRecord, userName: string, status: VisitState, source: 0 | 1, days: number): StoredVisit {
  const { staffId, staffName } = findStaff(userName)!;
  const id = nextVisit();
  const { companyId: customerId, companyName: customerName, concatName } = customer;
  // The visit starts unsigned: `sign` names the step that is expected next. A customer without a
  // contact name is met at the front desk, and `intervieweeList` is then empty. The purpose is
  // missing only for visits outside a business trip with an odd number of days.
  return {
    id,
    status,
    source,
    staffId,
    staffName,
    customerId,
    customerName,
    createUser: userName,
    visitNo: billNumber('CC', id, daysAgo(days)),
    createDate: daysAgo(days, '08:30').getTime(),
    startTime: daysAgo(days).getTime(),
    interviewee: concatName ?? '前台',
    intervieweeList: concatName ? [concatName, '前台'] : [],
    ...placeOf(customer),
    purpose: source && days % 2 ? undefined : '了解年度用量，介绍新品',
    sign: 'SIGN_IN',
    signs: {},
  };
}

/**
 * Seeded visits sign in and out at the customer's own address and coordinates.
 */
const place = (customer: CrmRecord): SignRecord => ({
  inAddressDetail: customer.address,
  outAddressDetail: customer.address,
  inLongitude: customer.longitude,
  inLatitude: customer.latitude,
  outLongitude: customer.longitude,
  outLatitude: customer.latitude,
});

/** A finished visit, from half past nine to five past eleven. */
function finished(customer: CrmRecord, userName: string, source: 0 | 1, days: number): StoredVisit {
  const visit = visitTo(customer, userName, 'FINISH', source, days);
  const [signInTime, signOutTime] = [daysAgo(days, '09:30').getTime(), daysAgo(days, '11:05').getTime()];
  const signId = nextSign();
  const signs = { id: signId, signInTime, signOutTime, photo: 'goods/tiles.png', ...place(customer) };
  // The explicit `undefined` is needed to remove the `SIGN_IN` that `visitTo` has set, since a
  // finished visit expects no further step.
  return Object.assign(visit, { sign: undefined, signId, signInTime, signOutTime, time: signOutTime, signs });
}

export const visits: StoredVisit[] = [];
/**
 * The latest entry is first, and `newRecordNumber` relies on this when it takes the id at place 0
 * as the highest.
 */
export const visitRecords: StoredRecord[] = [];

/** The fields of a record that the client doesn't send. */
type Kept = Pick<VisitRecord, 'time' | 'updateFlag'>;

/**
 * No date is passed, so the number carries today's date, even for the record of an older visit.
 */
const numberOf = (id: string): string => billNumber('BF', id);

function record(visit: StoredVisit, report: VisitReport, more: Kept = {}): void {
  const id = nextRecord();
  // The presence of details decides the template. An empty list of details still counts as
  // detailed.
  const isDetailed = Boolean(report.visitDetailDTOS);
  // `more` is spread last, so a seeded record can replace the current time and the open
  // `updateFlag`.
  const stored: StoredRecord = {
    id,
    visitId: visit.id,
    recordNumber: numberOf(id),
    templateType: isDetailed ? 'DETAILED' : 'SIMPLIFIED',
    time: Date.now(),
    updateFlag: true,
    ...report,
    ...more,
  };
  visitRecords.unshift(stored);
  // `writeRecord` refuses a second report for the visit because of this mark.
  visit.isVisitResult = true;
}

/**
 * Records share these objects, so a change has to replace the list instead of editing it in place.
 */
const details: VisitDetail[] = [
  { visitDetailType: 'CONTACT_PERSON', staffName: '沈立', job: '采购经理', phone: '0571-88886666' },
  { visitDetailType: 'PARTICIPANT_INFO', staffId: '601', staffName: '陈静', job: '副总经理', phone: '13900138037' },
  { visitDetailType: 'VISIT_CONTENT', content: '看了新展厅，确定三季度的用量' },
  {
    visitDetailType: 'FOLLOW_UP_PLAN',
    todoContent: '送样品',
    staffName: '陈静',
    staffId: '601',
    priority: '高',
    planCompletionTime: dateTime(daysAgo(-7)).slice(0, 10),
    content: '新款瓷砖两箱',
  },
];

/** Different reports of visits: short and long ones, with and without a time, and one that is locked. */
const reports: ((day: string) => [report: VisitReport, more?: Kept])[] = [
  (dataStr) => [
    {
      dataStr,
      timeStr: '09:30 ~ 11:00',
      visitType: '其他',
      visitOther: '陪同验厂',
      productName: '瓷砖',
      result: 'ALL_CONCLUDE',
      visitDetailDTOS: details,
    },
  ],
  (dataStr) => [{ interviewee: '章国荣', info: '价格还要再谈', dataStr, timeStr: '09:30-11:00', result: 'PART_CONCLUDE' }],
  // Reports that are entered on the customer's page have no time.
  () => [{ interviewee: '前台', info: '负责人不在，留下样本', result: 'NO_CONCLUDE' }],
  (dataStr) => [
    { interviewee: '沈立', info: '合同已签', dataStr, timeStr: `${dataStr} 09:30 ~ ${dataStr} 11:00`, result: 'ALL_CONCLUDE' },
    { updateFlag: false },
  ],
  (dataStr) => [
    { dataStr, timeStr: '14:00 ~ 15:00', visitType: '例行回访', result: 'PART_CONCLUDE', visitDetailDTOS: details.slice(0, 3) },
    { updateFlag: false },
  ],
];

function enterVisits(): void {
  const customers = crmCustomers();
  const at = (index: number): CrmRecord => customers[index % customers.length]!;
  const users = ['chenjing', 'wangfang', 'zhaomingxuan'];
  for (let index = 0; index < 60; index += 1) {
    // The visits go back from yesterday to 60 days ago. Customers repeat after 24 visits, and
    // every fourth visit is outside a business trip.
    const visit = finished(at(index % 24), users[index % 3]!, index % 4 === 3 ? 1 : 0, 1 + index);
    visits.push(visit);
    // All other visits have no report yet.
    if (index % 2 === 0 || index % 5 === 3) {
      // Halving the index lets the even visits go through all five reports: 0, 2, 4, 6 and 8 give
      // reports 0 to 4, and 10 starts again. The extra odd visits, such as 3 and 13, reuse the
      // report of the even visit before them.
      const [report, more] = reports[Math.floor(index / 2) % reports.length]!(dateTime(daysAgo(1 + index)).slice(0, 10));
      record(visit, report, { time: visit.signOutTime, ...more });
    }
  }
  const open: [userName: string, state: VisitState, source: 0 | 1][] = [
    ['chenjing', 'UNDERWAY', 0],
    ['chenjing', 'UNDERWAY', 0],
    ['wangfang', 'UNDERWAY', 0],
    ['chenjing', 'UNDERWAY', 1],
    ['zhaomingxuan', 'UNDERWAY', 1],
    ['chenjing', 'WAIT', 0],
    ['wangfang', 'WAIT', 0],
  ];
  // Open visits go in front of the finished ones, so the last entry of `open` ends up first. The
  // two waiting ones, at places 5 and 6, start in 7 and 8 days.
  open.forEach(([userName, state, source], index) =>
    visits.unshift(visitTo(at(index), userName, state, source, state === 'WAIT' ? -2 - index : 0)),
  );
  // Somebody has already signed in for this visit.
  const [there] = visits.filter(({ status, createUser }) => status === 'UNDERWAY' && createUser === 'chenjing').slice(-1);
  // Because of the reversed order, `there` is the visit that was entered first in `open`.
  if (there) arrive(there, { visitId: there.id, sign: 'SIGN_IN', photo: 'goods/paint.png', inAddressDetail: there.addressDetail });
}

function arrive(visit: StoredVisit, { visitId: _visit, sign: _sign, ...where }: VisitSign): void {
  const signId = nextSign();
  const signInTime = Date.now();
  // The same id goes into the visit and into `signs`, and `depart` asks for it later. The next
  // expected step becomes the sign-out.
  Object.assign(visit, { signId, signInTime, sign: 'SIGN_OUT', signs: { id: signId, signInTime, ...where } });
}

function depart(visit: StoredVisit, { id, visitId: _visit, sign: _sign, ...where }: VisitSign): void {
  // The sign-out must name the sign-in it belongs to. Both ids are compared as text, because a
  // request may send a number.
  if (String(id) !== String(visit.signId)) throw '签到记录不存在';
  const signOutTime = Date.now();
  Object.assign(visit.signs, { signOutTime, ...where });
  Object.assign(visit, { signOutTime, time: signOutTime, sign: undefined, status: 'FINISH' });
}

/**
 * Returns the stored object itself, so what the callers change in it stays in `visits`.
 */
const ownVisit = (id: unknown, userName: string): StoredVisit => {
  const visit = visits.find((each) => each.id === String(id)) ?? refuse('拜访任务不存在');
  if (visit.createUser !== userName) throw '不属于本账号拜访任务';
  return visit;
};

/** Signs a visitor in, or out if they are already signed in. */
export function signVisit(signed: VisitSign, userName: string): void {
  const visit = ownVisit(signed.visitId, userName);
  // A repeated sign-in fails here: after the first one, `sign` is already `SIGN_OUT`. Waiting and
  // finished visits are refused by their status.
  if (visit.status !== 'UNDERWAY' || visit.sign !== signed.sign) throw '拜访状态已变更，请刷新后重试';
  if (signed.sign === 'SIGN_IN') arrive(visit, signed);
  else depart(visit, signed);
}

export function writeRecord({ visitId, ...report }: VisitReport & { visitId?: string }, userName: string): void {
  const visit = ownVisit(visitId, userName);
  if (visit.isVisitResult) throw '拜访记录已存在';
  record(visit, report);
}

export function changeRecord(changed: VisitReport & { id?: string; visitId?: string }, userName: string): void {
  ownVisit(changed.visitId, userName);
  const stored = visitRecords.find(({ id }) => id === String(changed.id)) ?? refuse('拜访记录不存在');
  if (!stored.updateFlag) throw '拜访记录已锁定';
  // The stored ids are put back last, so a change can't move the record to another visit or turn
  // its id into a number.
  Object.assign(stored, changed, { id: stored.id, visitId: stored.visitId });
}

/** The number of the next record. */
export const newRecordNumber = (): string => numberOf(String(Number(visitRecords[0]?.id ?? 86_100) + 1));

/** Adds a visit that is not part of a business trip. */
export function addVisit(entered: Partial<StoredVisit>, userName: string): void {
  const { staffId, staffName } = findStaff(userName)!;
  // Also serves as the customer id if `entered` brings none: visit 8170 would get customer 98170.
  const id = nextVisit();
  const now = Date.now();
  visits.unshift({
    id,
    staffId,
    staffName,
    status: 'UNDERWAY',
    source: 1,
    createUser: userName,
    createDate: now,
    startTime: now,
    visitNo: billNumber('WC', id),
    sign: 'SIGN_IN',
    signs: {},
    customerId: `9${id}`,
    ...entered,
  });
}

// Has to run after the counters, lists and reports above are set up, since constants can't be read
// before their line has run.
enterVisits();
