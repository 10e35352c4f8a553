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

/** Adds `staff` to each row if the server has not done so. Rejects with a text for the user, and then leaves the rows unchanged. */
async function addStaff<Row extends { staff?: object }>(
  rows: Rows<Row>,
  key: PropertyKey,
  ask: (ids: Id[]) => Promise<StaffRecord[] | undefined>,
  id: keyof StaffRecord,
): Promise<(Row & { staff: Staff })[]> {
  const records = (rows ?? []).map((row) => row ?? ({} as Row));
  const ids = idsOf(records, key);
  const found = ids.length ? ((await ask(ids)) ?? []) : [];
  const staff = new Map(found.map((record) => [String(record[id]), toStaff(record)]));
  return records.map((row) => Object.assign(row, { staff: staff.get(String(Reflect.get(row, key) ?? '')) ?? row.staff ?? {} }));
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
