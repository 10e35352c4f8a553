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

interface Found {
  staff?: Staff;
  at: number;
}

/** Who was found within the last minutes. Lists are read again with each operation, and wait for the names of those who made their records. */
const found = new Map<string, Found>();

/** Finds people by one of their ids. Nobody is asked for twice within five minutes. */
async function findStaff(
  ids: Id[],
  by: keyof StaffRecord,
  ask: (ids: Id[]) => Promise<StaffRecord[] | undefined>,
): Promise<(id: unknown) => Staff | undefined> {
  const keyOf = (id: unknown): string => `${by} ${String(id)}`;
  const now = Date.now();
  const unknown = ids.filter((id) => now - (found.get(keyOf(id))?.at ?? 0) > 300_000);
  const records = unknown.length ? ((await ask(unknown)) ?? []) : [];
  for (const id of unknown) found.set(keyOf(id), { at: now });
  for (const record of records) found.set(keyOf(record[by]), { staff: toStaff(record), at: now });
  return (id) => found.get(keyOf(id))?.staff;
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
