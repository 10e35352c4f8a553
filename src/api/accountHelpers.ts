import { account as accountApi } from '@/api/account';
import { vodidiHuman } from '@/api/vodidiHuman';

/** The person behind a record, as cards show them. Empty when the server knows none. */
export interface Staff {
  staffId?: string;
  staffName?: string;
  staffNo?: string;
  departmentName?: string;
  positionName?: string;
  phone?: string;
  /** Stored path of the picture. */
  avatar?: string;
  /** Login name. */
  sid?: string;
}

export interface CompanyInfo {
  companyId?: string | number;
  companyName?: string;
  logoUrl?: string;
  phone?: string;
}

/** A staff record as the server holds it. */
interface StaffRecord extends Staff {
  userAccountName?: string;
  userAccountId?: string | number;
  picture?: string;
}

/** An answer that holds nothing may stand in a list, too. */
type Rows<Row> = (Row | null | undefined)[] | null | undefined;

type Id = string | number | null | undefined;

const fieldOf = (row: object, key: string): Id => (row as Record<string, Id>)[key];

const idsOf = (rows: object[], key: string): Id[] => [...new Set(rows.map((row) => fieldOf(row, key)).filter(Boolean))];

/** The login name that a row holds under a field. */
export const getUser = (row: object, key: string): string => String(fieldOf(row, key) ?? '');

/** The name under which a person is shown. */
export const getUserName = ({ staffName, userAccountName }: StaffRecord): string => staffName || userAccountName || '';

const toStaff = (found: StaffRecord): Staff => ({
  ...found,
  staffName: getUserName(found),
  avatar: found.picture || found.avatar || '',
  sid: found.userAccountName ?? '',
});

/** Gives each row the person whose id it holds. Rejects with a text to show, and leaves the rows as they were. */
async function addStaff<Row extends object>(
  rows: Rows<Row>,
  key: string,
  ask: (ids: Id[]) => Promise<unknown>,
  id: keyof StaffRecord,
): Promise<(Row & { staff: Staff })[]> {
  const records = (rows ?? []).map((row) => row ?? ({} as Row));
  const ids = idsOf(records, key);
  const found = ids.length ? (((await ask(ids)) ?? []) as StaffRecord[]) : [];
  const staff = new Map(found.map((record) => [String(record[id]), toStaff(record)]));
  return records.map((row) => Object.assign(row, { staff: staff.get(getUser(row, key)) ?? {} }));
}

export const account = {
  /** By login name. */
  getUserInfoList: <Row extends object>(rows: Rows<Row>, key?: string) =>
    addStaff(
      rows,
      key || 'createUser',
      (userAccountNames) => vodidiHuman.selectMyUserByUserName({ userAccountNames, flag: true }),
      'userAccountName',
    ),
  getUserByStaffId: <Row extends object>(rows: Rows<Row>, key = 'staffId') =>
    addStaff(rows, key, (staffIds) => vodidiHuman.selectMyUserByStaffId({ staffIds, flag: true }), 'staffId'),
  selectMyUserByUserId: <Row extends object>(rows: Rows<Row>, key = 'userId') =>
    addStaff(rows, key, (userAccountIds) => vodidiHuman.selectMyUserByUserId({ userAccountIds, flag: true }), 'userAccountId'),
};

/** Gives each row the company whose id it holds. Never rejects: after a failure the rows are as they were. */
async function getCompanyListByIds<Row extends object>(
  rows: Row[] | null | undefined,
  key = 'companyId',
): Promise<(Row & { companyInfo?: CompanyInfo })[]> {
  const list: (Row & { companyInfo?: CompanyInfo })[] = rows ?? [];
  try {
    const companies = ((await accountApi.getCompanyListByIds({ companyIdList: idsOf(list, key) })) ?? []) as CompanyInfo[];
    for (const row of list) row.companyInfo = companies.find(({ companyId }) => companyId === fieldOf(row, key)) ?? {};
  } catch {
    // The names of companies are an addition: a list is shown without them.
  }
  return list;
}

export const company = { getCompanyListByIds };
export const accountHelpers = { account, company, getCompanyListByIds };
