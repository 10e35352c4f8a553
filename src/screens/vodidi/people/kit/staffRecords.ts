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

/** What records about the staff share: they are listed by state, and have the same search fields. */

/** The person whom a record is about, and its date. */
export const staffOwner = ({ staffName, staffNo, departmentName, createDate }: HrRecord<string>): Owner => ({
  person: { staffName: staffName || '-', staffNo, departmentName, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
});

/** The first names of several people, or all if `isWhole`. Their numbers are shown, since two may have the same name. */
export function namesOf(people: readonly Pick<NamedStaff, 'staffName' | 'staffNo'>[], isWhole = false): string {
  const shown = isWhole ? people : people.slice(0, 3);
  const rest = people.length > shown.length ? `等${people.length}人` : '';
  return shown.map((person) => staffLabel(person) || '-').join('、') + rest;
}

/** Reads the people with a record in a tab. Kinds without such a look-up offer all staff. */
type StaffSource = (value?: string) => Call<PageOf<StaffRecord>>;

const everybody: StaffSource = () => call(vodidiHuman.staffListSearchByNameAdd, {});

/** The search fields: the person whom a record is about, and its time. */
export const searchByStaff =
  (value: string, from: StaffSource = everybody) =>
  (): FormField[] => [staffField('员工姓名', 'staffName', { from: from(value === all ? undefined : value) }), periodField];

const all = 'total';

/** The titles of states that most kinds share. */
const commonStates = {
  待提交: 'WAIT_SUBMIT',
  已驳回: 'ALREADY_REJECT',
  审批中: 'CONDUCT',
  取消中: 'PENDING',
  已生效: 'RATIFY',
  已结束: 'FINISH',
  已失效: 'ABATE',
};

/** The state of a record. `states` are the titles that only its kind has. */
export const stateFact = (status?: string, states: Record<string, string> = {}): Fact => [
  '状态',
  [...Object.entries(states), ...Object.entries(commonStates)].find(([, value]) => value === status)?.[0],
];

/** The state of a record, unless the tab's title says it already. */
export const stateBeside = (tabValue: string, status: string | undefined, { isDetail }: Page, states?: Record<string, string>): Fact[] =>
  isDetail || status !== tabValue ? [stateFact(status, states)] : [];

interface Listing<Doc, IdName extends string> extends Omit<Drawing<Doc>, 'facts'>, Pick<Tab<Doc>, 'onDetail' | 'searchNames'> {
  list: Endpoint<RecordQuery<IdName>, PageOf<Doc>>;
  /** Further query fields for the list, which a single record doesn't need. */
  asked?: object;
  /** The field with the record's id. */
  id: IdName;
  approvalType?: string;
  /** The record isn't about a member of the staff, so its author is shown above it. */
  isOfMaker?: boolean;
  /** The tabs by their titles. Each has the records of one state, or of one type. */
  tabs: Record<string, string>;
  by?: 'status' | 'type';
  /** The titles of states that have no tab. */
  states?: Record<string, string>;
  staff?: StaffSource;
  search?: (value: string) => Tab<Doc>['search'];
  /** The number of a record, if its title isn't the usual one, or if there are several. */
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

/** The usual tabs of records with an approval. */
export const approvalTabs = (passed: string, more: Record<string, string> = {}): Record<string, string> => ({
  全部: all,
  待提交: 'WAIT_SUBMIT',
  审批中: 'CONDUCT',
  已生效: passed,
  ...more,
  已失效: 'ABATE',
});

/** A row for any member of the staff, whatever their department. */
export const anybodyField = <Name extends string>(name: Name) => staffField('员工姓名', name, { from: everybody() });

/** A chosen person with the field names that the server expects. */
export const namedStaff = (person: Chosen<NamedStaff> = {}): NamedStaff => ({
  staffId: person.value,
  staffName: person.staffName ?? '',
  staffNo: person.staffNo ?? '',
  departmentId: person.departmentId ?? '',
  departmentName: person.departmentName ?? '',
});

/** While a record is being approved, the record itself tells whether the button can be used, and not the page's permissions. */
export const byRecord = <Doc>(operation?: Operation<Doc>): Operation<Doc> | undefined => operation && { ...operation, needed: 'never' };
