import type { Id } from './endpoint';
import { account as accountApi } from './account';
import type { CompanyInfo } from './records/account/companyRecord';
import type { Staff, StaffRecord } from './records/people/staff';
import { vodidiHuman } from './vodidiHuman';

/** An answer that holds nothing may stand in a list, too. */
type Rows<Row> = (Row | undefined)[] | undefined;

/** The id that a record holds in the field that the caller names. */
const idOf = (row: object, key: PropertyKey): Id | undefined => Reflect.get(row, key);

const idsOf = (rows: object[], key: PropertyKey): Id[] => [...new Set(rows.flatMap((row) => idOf(row, key) || []))];

const toStaff = (found: StaffRecord): Staff => ({
  ...found,
  staffName: found.staffName || found.userAccountName || '',
  avatar: found.picture || found.avatar || '',
  sid: found.userAccountName ?? '',
});

/** Gives each row the person whose id it holds, unless the server has done so. Rejects with a text to show, and leaves the rows as they were. */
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
  /** By login name. */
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

/** Gives each row the company whose id it holds. Never rejects: after a failure the rows are as they were. */
async function getCompanyListByIds<Row extends object>(
  rows: Row[] | undefined,
  key: keyof Row | 'companyId' = 'companyId',
): Promise<(Row & { companyInfo?: CompanyInfo })[]> {
  const list: (Row & { companyInfo?: CompanyInfo })[] = rows ?? [];
  try {
    const companies = (await accountApi.getCompanyListByIds({ companyIdList: idsOf(list, key) })) ?? [];
    for (const row of list) row.companyInfo = companies.find(({ companyId }) => companyId === idOf(row, key)) ?? {};
  } catch {
    // The names of companies are an addition: a list is shown without them.
  }
  return list;
}

export const company = { getCompanyListByIds };
export const accountHelpers = { account, company, getCompanyListByIds };
