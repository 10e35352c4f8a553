import { account } from '@/api/account';
import { renewSession } from '@/core/requests/sessionEnd';
import { appStore } from '@/core/store/appStore';
import type { Company } from '@/core/store/records';
import { unit } from '@/core/unit';
import { isMain } from '@/core/user/authorities';
import type { Landing } from '@/core/user/session';
import { bindPushDevice } from '../push/bindPushDevice';
import { enterWithoutRights, signIn } from './signIn';

export type CompanyEntry = Company & { label: string; value: string };

const toEntry = (company: Company): CompanyEntry => ({ label: company.companyName, value: company.companyId, ...company });

/** The companies to which the signed-in person's mobile number belongs. */
export async function getCompanyList(): Promise<CompanyEntry[]> {
  const { companyList, userInfo } = appStore.getState().account;
  if (companyList.length) return companyList.map(toEntry);
  const list = (await account.getListByMobile({ username: userInfo.uname, loginTypeEnum: 'MOBILE_AFTER_LOGIN' })) ?? [];
  if (list.length) appStore.dispatch({ type: 'SET_COMPANYLIST', list });
  return list.map(toEntry);
}

/** Goes on as the user's account in another company. */
export async function loginSwitch(company: Pick<Company, 'userName' | 'adminFlag'>): Promise<Landing> {
  // Like every refusal of the server, a text that the caller shows.
  if (isMain(company)) return Promise.reject('主账户不允许登录！');
  const result = await renewSession(() => account.loginSwitch({ username: company.userName }));
  // The new login counts from here on, so nothing of the company before may stay open.
  const landing = await signIn(result, () => unit.Toast.show('公司切换中……')).catch((failure: unknown) =>
    enterWithoutRights(result, failure),
  );
  // Notifications are sent to accounts, and this is another one.
  void bindPushDevice();
  return landing;
}

/** Whom an opened notification is for. */
export interface PushAddress {
  /** Login name; without one the notification is for whoever is signed in. */
  userName?: string;
  companyId?: string;
}

/** A person has an account in each company, and all of them count as the signed-in one. */
export async function checkSameAccountPushMsg({ userName }: PushAddress): Promise<boolean> {
  const { token, userInfo } = appStore.getState().account;
  if (!token) return false;
  if (!userName || userName === userInfo.uname) return true;
  return (await getCompanyList()).some((company) => company.userName === userName);
}

export const checkSameCompanyPushMsg = ({ companyId }: PushAddress): boolean =>
  !companyId || String(companyId) === String(appStore.getState().account.userInfo.cid);
