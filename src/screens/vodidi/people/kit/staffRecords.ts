import { type Call, call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { HrRecord, NamedStaff, RecordQuery } from '@/api/records/people/hrRecord';
import type { StaffRecord } from '@/api/records/people/staff';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import type { Chosen, FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import type { Drawing, Fact, Owner, Tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { staffLabel } from '@/vocabulary/staff';
import { foundBy, tabsByState } from '@/documents/tabsByState';

/** What the company keeps about its people: all of it is listed by state and found by the same names. */

/** Whom a record is about, and since when it is there. Two people of a department may have one name. */
export const staffOwner = ({ staffName, staffNo, departmentName, createDate }: HrRecord<string>): Owner => ({
  person: {
    staffName: staffName || '-',
    departmentName: unit.getFormatShowName([departmentName, staffNo]),
    date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm'),
  },
});

/** Of many people, only the first are named, unless there is room for all. Two of them may have one name. */
export function namesOf(people: readonly Pick<NamedStaff, 'staffName' | 'staffNo'>[], isWhole = false): string {
  const shown = isWhole ? people : people.slice(0, 3);
  const rest = people.length > shown.length ? `等${people.length}人` : '';
  return shown.map((person) => staffLabel(person) || '-').join('、') + rest;
}

/** Those who have a record under a tab. Without a look-up of its own, a kind offers everybody. */
type StaffSource = (value?: string) => Call<PageOf<StaffRecord>>;

const everybody: StaffSource = () => call(vodidiHuman.staffListSearchByNameAdd, {});

/** Searches by the person whom a record is about, and by its time. */
export const searchByStaff =
  (value: string, from: StaffSource = everybody) =>
  (): FormField[] => [staffField('员工姓名', 'staffName', { from: from(value === all ? undefined : value) }), periodField];

const all = 'total';

/** What states are called in most kinds. */
const commonStates = {
  待提交: 'WAIT_SUBMIT',
  已驳回: 'ALREADY_REJECT',
  审批中: 'CONDUCT',
  取消中: 'PENDING',
  已生效: 'RATIFY',
  已结束: 'FINISH',
  已失效: 'ABATE',
};

/** How far a record is. `states` are those that its kind has besides, or calls otherwise, by their titles. */
export const stateFact = (status?: string, states: Record<string, string> = {}): Fact => [
  '状态',
  [...Object.entries(states), ...Object.entries(commonStates)].find(([, value]) => value === status)?.[0],
];

/** The same where tabs are states: only what the tab's title doesn't say already. */
export const stateBeside = (tabValue: string, status: string | undefined, { isDetail }: Page, states?: Record<string, string>): Fact[] =>
  isDetail || status !== tabValue ? [stateFact(status, states)] : [];

interface Listing<Doc, IdName extends string> extends Omit<Drawing<Doc>, 'facts'>, Pick<Tab<Doc>, 'onDetail' | 'searchNames'> {
  list: Endpoint<RecordQuery<IdName>, PageOf<Doc>>;
  /** More that the list is asked with. A single record is found without. */
  asked?: object;
  /** By which field the server knows a record. */
  id: IdName;
  approvalType?: string;
  /** It is about nobody of the staff: whoever made it stands above it. */
  isOfMaker?: boolean;
  /** The tabs by their titles: each lists the records of one state, or of one type. */
  tabs: Record<string, string>;
  by?: 'status' | 'type';
  /** What states are called that are no tabs. */
  states?: Record<string, string>;
  staff?: StaffSource;
  search?: (value: string) => Tab<Doc>['search'];
  /** Where its number has another name, or it has several. */
  numberOf?: (doc: Doc) => Fact;
  facts: (doc: Doc, page: Page) => Fact[];
}

/** The tabs of a list of records, which are all found and shown in the same way. */
export function recordTabs<Doc extends HrRecord<string>, IdName extends keyof Doc & string>(given: Listing<Doc, IdName>): Tab<any>[] {
  const { list, asked, id, isOfMaker, by = 'status', states, staff, search, numberOf, facts, ...more } = given;
  const ask = (query: object): Call<PageOf<Doc>> => call(list, query as RecordQuery<IdName>);
  const numberFact = numberOf ?? (({ billNo }: Doc): Fact => ['单号', billNo]);
  return tabsByState<Doc, string>({
    list: (value) => ask({ ...asked, ...(value !== all && { [by]: value }) }),
    detail: foundBy(ask, id, 'billNo'),
    search: (value) => search?.(value) ?? searchByStaff(value, staff),
    searchNames: { staffName: 'staffId' },
    numberOf: ({ billNo }) => billNo,
    owner: isOfMaker ? undefined : staffOwner,
    facts: (doc, page, value) => [
      numberFact(doc),
      ...facts(doc, page),
      ...stateBeside(value, doc.status, page, { ...given.tabs, ...states }),
    ],
    ...more,
  });
}

/** The usual tabs of what is approved. */
export const approvalTabs = (passed: string, more: Record<string, string> = {}): Record<string, string> => ({
  全部: all,
  待提交: 'WAIT_SUBMIT',
  审批中: 'CONDUCT',
  已生效: passed,
  ...more,
  已失效: 'ABATE',
});

/** A row for somebody of the staff, whatever their department. */
export const anybodyField = <Name extends string>(name: Name) => staffField('员工姓名', name, { from: everybody() });

/** Somebody who was chosen, as the server wants them named. */
export const namedStaff = (person: Chosen<NamedStaff> = {}): NamedStaff => ({
  staffId: person.value,
  staffName: person.staffName ?? '',
  staffNo: person.staffNo ?? '',
  departmentId: person.departmentId ?? '',
  departmentName: person.departmentName ?? '',
});

/** While a record is approved, its own word on the button counts, and not what the page grants. */
export const byRecord = <Doc>(operation?: Operation<Doc>): Operation<Doc> | undefined => operation && { ...operation, needed: 'never' };
