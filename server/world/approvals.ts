import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
import { byThen, dateTime, daysAgo } from './dates';
import { refuse } from './record';
import { findStaff, staff } from './staff';

interface Step {
  staffName: string;
  auditState: 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL' | 'ALREADY_REJECT';
  auditTime?: WrittenDate;
  approvalRemark?: string;
}

interface Application {
  userName: string;
  date: string;
}

/** Who applied for a bill. */
const applications = new Map<string, Application>();
let served = '';

/** Whoever is being answered applies for the bills that are entered or submitted meanwhile. */
export const serve = (userName: string): void => void (served = userName);

const apply = (billNo: string): void => {
  if (served) applications.set(billNo, { userName: served, date: dateTime() });
};

/** What records say to somebody else. */
export function readAs<Answer>(userName: string, read: () => Answer): Answer {
  const reader = served;
  served = userName;
  try {
    return read();
  } finally {
    served = reader;
  }
}

/** A member of staff as bills name one. */
export interface Named {
  staffId?: Id;
  employeeId?: Id;
}

/** Bills that wait for a decision since somebody was answered, or got theirs. */
export interface ApprovalNews {
  billNo: string;
  result?: string;
  /** What it asks of others once it was approved, and of whom. */
  task?: { title: string; people: Named[] };
}
let news: ApprovalNews[] = [];
export function takeNews(): ApprovalNews[] {
  const taken = news;
  news = [];
  return taken;
}
const report = (about: ApprovalNews): void => {
  if (served) news.push(about);
};

/** Who entered the bills that were there at first, unless these say so themselves. */
const authors = ['sunjiayi', 'zhoujianguo', 'linjianjun', 'zhaomingxuan'];

/** The bills that were there at first have their day in their numbers. */
export function applicationOf(billNo: string, author?: string): Application {
  const [, year, month, day] = /(20\d\d)(\d\d)(\d\d)/.exec(billNo) ?? [];
  const date = year ? byThen(`${year}-${month}-${day} 09:00:00`) : dateTime(daysAgo(1));
  const found = applications.get(billNo) ?? { userName: authors[Number(billNo.at(-1)) % authors.length] ?? authors[0]!, date };
  return author ? { ...found, userName: author } : found;
}

/** What was decided on bills, also before they were submitted again. */
const courses = new Map<string, Step[]>();
/** Those that wait for nobody. All others do. */
const settled = new Set<string>();
/** Who decides when nobody else does. */
export const approver = 'shenguoping';

/** Decides on what somebody has applied for: whoever leads their department. What leaders want is decided above them. */
export function leaderOf(userName: string): string {
  const { departmentId } = staff.find((member) => member.userName === userName) ?? {};
  const [leader, next] = staff.filter((member) => member.departmentId === departmentId);
  if (!leader) return approver;
  return leader.userName !== userName ? leader.userName : userName !== approver ? approver : next!.userName;
}

/** With this account everything can be tried: it is asked together with everybody who is. */
const deputy = 'wangfang';
export const askedBy = (applicant: string): string[] =>
  [...new Set([leaderOf(applicant), deputy])].filter((userName) => userName !== applicant);

/** Whether whoever is being answered may decide on what somebody has applied for. Other companies see to themselves. */
export const isAsked = (applicant: string, asked = askedBy(applicant)): boolean =>
  !staff.some(({ userName }) => userName === served) || asked.includes(served);

interface Applied {
  createUser?: string;
  isAudit?: boolean;
}

/**
 * Everybody reads on a bill whether they are asked about it, wherever it is listed.
 * One that says `isAudit: false` from the start waits for the general manager alone. Told again, it has got another number.
 */
export function tellAsked<Row extends object>(row: Row & Applied, billNo: string): Row {
  let mayDecide: Applied['isAudit'] = Object.getOwnPropertyDescriptor(row, 'isAudit')?.value;
  return Object.defineProperty(row, 'isAudit', {
    enumerable: true,
    configurable: true,
    get: () => {
      const { userName: applicant } = applicationOf(billNo, row.createUser);
      if (mayDecide === false) return served === approver && applicant !== approver;
      return isAsked(applicant) ? mayDecide : false;
    },
    // Clients may send all that they were shown: that they aren't asked says nothing of others.
    set: (given: Applied['isAudit']) => {
      if (!served || given !== false) mayDecide = given;
    },
  });
}

/** Refuses whoever isn't asked about a bill. It stands before anything becomes of it. */
export function requireAsked<Row extends object>(bill: Row & Applied): Row {
  return bill.isAudit === false ? refuse('您不是该单据的审批人') : bill;
}

/** The approval course of a bill; at first it waits. */
export function approvalsOf(billNo: string, author?: string): Step[] {
  const past = courses.get(billNo) ?? [];
  if (settled.has(billNo)) return past;
  return [...past, { staffName: findStaff(leaderOf(applicationOf(billNo, author).userName))!.staffName, auditState: 'WAIT_AUDIT' }];
}

/** Whether more is known of a bill's course than that it waits. */
export const hasCourse = (billNo: string): boolean => settled.has(billNo);

/** Nobody has been asked about the bill yet. */
export function withhold(billNo: string): void {
  settled.add(billNo);
  apply(billNo);
}

/** From now on it waits for a decision. */
export function askFor(billNo: string): void {
  settled.delete(billNo);
  apply(billNo);
  report({ billNo });
}

/** People hear that something approved is theirs to do, or to come to. */
export const involve = (billNo: string, title: string, people: Named[]): void => report({ billNo, task: { title, people } });

/** One of several has agreed to it: it waits for the next one. */
export const passOn = (billNo: string): void => report({ billNo });

/** A bill that was withdrawn waits for nobody any more. What was decided on it stays. */
export const recall = (billNo: string): void => void settled.add(billNo);

/** Another number leads to the same course. */
export function shareCourse(billNo: string, number: string): void {
  courses.set(number, approvalsOf(billNo));
  settled.add(number);
}

/** Keeps who decided on a bill, how, and what was said to it. `result` is what the approval dialog sends. */
export function decide(billNo: string, userName: string, result: string, date = new Date(), approvalRemark = ''): void {
  const auditState = result.toUpperCase() as Step['auditState'];
  const step = { staffName: findStaff(userName)?.staffName ?? userName, auditState, auditTime: dateTime(date), approvalRemark };
  courses.set(billNo, [...(courses.get(billNo) ?? []), step]);
  settled.add(billNo);
  report({ billNo, result });
}

/** The approvals behind a bill of some days ago, by the state that it is in. */
export function passTo(state: string | undefined, billNo: string, days: number): void {
  if (state === 'Submit_Wait' || state === 'Wait_Submit') return;
  if (state === 'Approval_Wait' || state === 'Wait_Approval') askFor(billNo);
  else decide(billNo, approver, state === 'Already_Fail' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
}
