import { appStore } from '@/core/store/appStore';
import type { Id } from './endpoint';
import { account as accountApi } from './account';
import type { CompanyInfo } from './records/account/companyRecord';
import type { Staff, StaffRecord } from './records/people/staff';
import { vodidiHuman } from './vodidiHuman';

/** Some rows of a list may be undefined, for answers without a record. */
type Rows<Row> = (Row | undefined)[] | undefined;

/** Reads an id from the field `key` of a record. */
const idOf = (row: object, key: PropertyKey): Id | undefined => Reflect.get(row, key);

const idsOf = (rows: object[], key: PropertyKey): Id[] => [...new Set(rows.flatMap((row) => idOf(row, key) || []))];

const toStaff = (found: StaffRecord): Staff => ({
  ...found,
  staffName: found.staffName || found.userAccountName || '',
  avatar: found.picture || found.avatar || '',
  sid: found.userAccountName ?? '',
});

let known = { since: 0, by: {}, staff: new Map<string, Staff | undefined>() };

/**
 * Who was looked up within the last minutes. Lists are read again with each operation, and wait for the names of those who made their
 * records. Another account, or a new picture of the user's own, comes with another staff record: then everybody is asked for anew.
 */
function knownStaff(): Map<string, Staff | undefined> {
  const { staffInfo } = appStore.getState().account;
  if (known.by !== staffInfo || Date.now() - known.since > 300_000) known = { since: Date.now(), by: staffInfo, staff: new Map() };
  return known.staff;
}

/** Finds people by one of their ids. */
async function findStaff(
  ids: Id[],
  by: keyof StaffRecord,
  ask: (ids: Id[]) => Promise<StaffRecord[] | undefined>,
): Promise<(id: unknown) => Staff | undefined> {
  const staff = knownStaff();
  const keyOf = (id: unknown): string => `${by} ${String(id)}`;
  const unknown = ids.filter((id) => !staff.has(keyOf(id)));
  const found = unknown.length ? ((await ask(unknown)) ?? []) : [];
  for (const id of unknown) staff.set(keyOf(id), undefined);
  for (const record of found) staff.set(keyOf(record[by]), toStaff(record));
  return (id) => (id ? staff.get(keyOf(id)) : undefined);
}

/** Adds `staff` to each row if the server has not done so. Rejects with a text for the user, and then leaves the rows unchanged. */
async function addStaff<Row extends { staff?: object }>(
  rows: Rows<Row>,
  key: PropertyKey,
  ask: (ids: Id[]) => Promise<StaffRecord[] | undefined>,
  id: keyof StaffRecord,
): Promise<(Row & { staff: Staff })[]> {
  const records = (rows ?? []).map((row) => row ?? ({} as Row));
  const staffOf = await findStaff(idsOf(records, key), id, ask);
  return records.map((row) => Object.assign(row, { staff: staffOf(Reflect.get(row, key)) ?? row.staff ?? {} }));
}

export const account = {
  /** Finds the staff by the login names in the rows. */
  getUserInfoList: <Row extends object>(rows: Rows<Row>, key?: keyof Row | '') =>
    addStaff(
      rows,
      key || 'createUser',
      (userAccountNames) => vodidiHuman.selectMyUserByUserName({ userAccountNames, flag: true }),
      'userAccountName',
    ),
  getUserByStaffId: <Row extends object>(rows: Rows<Row>, key: keyof Row | 'staffId' = 'staffId') =>
    addStaff(rows, key, (staffIds) => vodidiHuman.selectMyUserByStaffId({ staffIds, flag: true }), 'staffId'),
  selectMyUserByUserId: <Row extends object>(rows: Rows<Row>, key: keyof Row | 'userId' = 'userId') =>
    addStaff(rows, key, (userAccountIds) => vodidiHuman.selectMyUserByUserId({ userAccountIds, flag: true }), 'userAccountId'),
};

/** Adds the company to each row by its id. Never rejects: after a failure, the rows stay unchanged. */
async function getCompanyListByIds<Row extends object>(
  rows: Row[] | undefined,
  key: keyof Row | 'companyId' = 'companyId',
): Promise<(Row & { companyInfo?: CompanyInfo })[]> {
  const list: (Row & { companyInfo?: CompanyInfo })[] = rows ?? [];
  try {
    const companies = (await accountApi.getCompanyListByIds({ companyIdList: idsOf(list, key) })) ?? [];
    for (const row of list) row.companyInfo = companies.find(({ companyId }) => companyId === idOf(row, key)) ?? {};
  } catch {
    // The list can be shown without the names of the companies.
  }
  return list;
}

export const company = { getCompanyListByIds };
export const accountHelpers = { account, company, getCompanyListByIds };
