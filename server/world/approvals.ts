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
  /** Whom they have chosen to decide, where they do. */
  approverId?: Id;
}

/** The application for each bill, with its author. */
const applications = new Map<string, Application>();
let served = '';

/** Sets the current user, who becomes the author of bills that are entered or submitted meanwhile. */
export const serve = (userName: string): void => void (served = userName);
export const servedUser = (): string => served;

const apply = (billNo: string, approverId?: Id): void => {
  if (served) applications.set(billNo, { userName: served, date: dateTime(), approverId });
};

/** Reads records as another user sees them. */
export function readAs<Answer>(userName: string, read: () => Answer): Answer {
  const reader = served;
  served = userName;
  try {
    return read();
  } finally {
    served = reader;
  }
}

/** A member of the staff, as bills name them. */
export interface Named {
  staffId?: Id;
  employeeId?: Id;
}

/** A bill that was submitted or decided on since the last request. */
export interface ApprovalNews {
  billNo: string;
  result?: string;
  /** A task that follows from the approval, and the people who have to do it. */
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

/** The authors of the first bills, unless a bill has its own. */
const authors = ['sunjiayi', 'zhoujianguo', 'linjianjun', 'zhaomingxuan'];

/** The application for a bill. For the first bills, the date is read from the number. */
export function applicationOf(billNo: string, author?: string): Application {
  const [, year, month, day] = /(20\d\d)(\d\d)(\d\d)/.exec(billNo) ?? [];
  const date = year ? byThen(`${year}-${month}-${day} 09:00:00`) : dateTime(daysAgo(1));
  const found = applications.get(billNo) ?? { userName: authors[Number(billNo.at(-1)) % authors.length] ?? authors[0]!, date };
  return author ? { ...found, userName: author } : found;
}

/** All decisions on each bill, also those from before it was submitted again. */
const courses = new Map<string, Step[]>();
/** The bills that don't wait for an approval. All others do. */
const settled = new Set<string>();
/** The general manager, who decides if nobody else does. */
export const approver = 'shenguoping';

/** The approver for a user's applications: the head of the department. For heads, it is the general manager. */
export function leaderOf(userName: string): string {
  const { departmentId } = staff.find((member) => member.userName === userName) ?? {};
  const [leader, next] = staff.filter((member) => member.departmentId === departmentId);
  if (!leader) return approver;
  return leader.userName !== userName ? leader.userName : userName !== approver ? approver : next!.userName;
}

/** This account is a second approver for everything, so that all can be tried with it. */
const deputy = 'wangfang';
export const askedBy = (applicant: string, leader = leaderOf(applicant)): string[] =>
  [...new Set([leader, deputy])].filter((userName) => userName !== applicant);

const deciderOn = ({ userName, approverId }: Application): string =>
  staff.find(({ staffId }) => staffId === approverId)?.userName ?? leaderOf(userName);

/** Who is asked about a bill. */
export function askedAbout(billNo: string, author?: string): string[] {
  const application = applicationOf(billNo, author);
  return askedBy(application.userName, deciderOn(application));
}

/** Whether the current user may decide on somebody's application. Other companies make their own rules. */
export const isAsked = (applicant: string, asked = askedBy(applicant)): boolean =>
  !staff.some(({ userName }) => userName === served) || asked.includes(served);

interface Applied {
  createUser?: string;
  isAudit?: boolean;
}

/**
 * Adds `isAudit` to a bill, which tells each user whether they may approve it.
 * A bill that has `isAudit: false` from the start only waits for the general manager. A bill with a new number is passed again.
 */
export function tellAsked<Row extends object>(row: Row & Applied, billNo: string): Row {
  let mayDecide: Applied['isAudit'] = Object.getOwnPropertyDescriptor(row, 'isAudit')?.value;
  return Object.defineProperty(row, 'isAudit', {
    enumerable: true,
    configurable: true,
    get: () => {
      const { userName: applicant } = applicationOf(billNo, row.createUser);
      if (mayDecide === false) return served === approver && applicant !== approver;
      return isAsked(applicant, askedAbout(billNo, row.createUser)) ? mayDecide : false;
    },
    // Clients may send back the flag that they got. A `false` only belongs to that user, so it is ignored.
    set: (given: Applied['isAudit']) => {
      if (!served || given !== false) mayDecide = given;
    },
  });
}

/** Refuses users who may not approve a bill. To be called before anything is changed. */
export function requireAsked<Row extends object>(bill: Row & Applied): Row {
  return bill.isAudit === false ? refuse('您不是该单据的审批人') : bill;
}

/** The steps of a bill's approval. A new bill has one step, which waits. */
export function approvalsOf(billNo: string, author?: string): Step[] {
  const past = courses.get(billNo) ?? [];
  if (settled.has(billNo)) return past;
  return [...past, { staffName: findStaff(deciderOn(applicationOf(billNo, author)))!.staffName, auditState: 'WAIT_AUDIT' }];
}

/** Whether a bill was already decided on or withheld. */
export const hasCourse = (billNo: string): boolean => settled.has(billNo);

/** Marks a bill as not submitted, so that nobody is asked to approve it. */
export function withhold(billNo: string): void {
  settled.add(billNo);
  apply(billNo);
}

/** Submits a bill for approval. */
export function askFor(billNo: string, approverId?: Id): void {
  settled.delete(billNo);
  apply(billNo, approverId);
  report({ billNo });
}

/** Tells people about a task that follows from an approved bill. */
export const involve = (billNo: string, title: string, people: Named[]): void => report({ billNo, task: { title, people } });

/** Asks the next approver, after one of several has agreed. */
export const passOn = (billNo: string): void => report({ billNo });

/** Ends the approval of a cancelled bill. Earlier decisions are kept. */
export const recall = (billNo: string): void => void settled.add(billNo);

/** Makes the approval steps of a bill available under another number, too. */
export function shareCourse(billNo: string, number: string): void {
  courses.set(number, approvalsOf(billNo));
  settled.add(number);
}

/** Saves a decision with its author and remark. `result` is the value from the approval dialog. */
export function decide(billNo: string, userName: string, result: string, date = new Date(), approvalRemark = ''): void {
  const auditState = result.toUpperCase() as Step['auditState'];
  const step = { staffName: findStaff(userName)?.staffName ?? userName, auditState, auditTime: dateTime(date), approvalRemark };
  courses.set(billNo, [...(courses.get(billNo) ?? []), step]);
  settled.add(billNo);
  report({ billNo, result });
}

/** Adds the approval steps that a bill of some days ago needs for its state. */
export function passTo(state: string | undefined, billNo: string, days: number): void {
  if (state === 'Submit_Wait' || state === 'Wait_Submit') return;
  if (state === 'Approval_Wait' || state === 'Wait_Approval') askFor(billNo);
  else decide(billNo, approver, state === 'Already_Fail' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
}
