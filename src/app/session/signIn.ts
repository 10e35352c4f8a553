import { readRights } from '@/api/ownRights';
import { learnStaff } from '@/api/ownStaff';
import { reconnectMessaging } from '@/chat/messagingStart';
import { config } from '@/core/config/config';
import { isUnanswered } from '@/core/requests/requestClient';
import { goWithoutRights, waitForRights } from '@/core/requests/rights';
import { appStore } from '@/core/store/appStore';
import type { UserInfo } from '@/core/store/records';
import { unit } from '@/core/unit';
import { isMain } from '@/core/user/authorities';
import { landingRoute } from '@/core/user/landing';
import { getSecret } from '@/platform/secrets';
import { mallRecord } from '@/screens/vodidi/ordering/mall/mallRecord';
import { forgetLogin, getJumpUrl, type KeptLogin, keepLogin, type Landing, leaveMessaging } from '@/core/user/session';

const signedIn = () => appStore.getState().account;

/** Stays in the current system when the account holds it, else goes to the account's first. */
function chooseSystem(held: number[] = []): void {
  const { sysId: current } = signedIn();
  const sysId = held.includes(current) ? current : held[0];
  if (!sysId) return;
  appStore.dispatch({ type: 'SET_SYSID', sysId });
  appStore.dispatch({ type: 'SET_STAFFINFO', info: {} });
  leaveMessaging();
}

/** False when the user has meanwhile logged out or gone to another company. */
async function askRights(result: UserInfo): Promise<boolean> {
  if (signedIn().userInfo !== result) return false;
  await Promise.all([readRights(), learnStaff()]);
  return signedIn().userInfo === result;
}

/** Makes this account the signed-in one and tells where it lands. `onChosen` runs before the server is asked for its rights. */
async function enter(result: UserInfo, onChosen?: () => void): Promise<Landing> {
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: result });
  chooseSystem(result.sysId);
  onChosen?.();
  const rights = askRights(result);
  waitForRights(rights);
  return (await rights) ? getJumpUrl(result) : { pathname: '' };
}

/** Goes on although the rights could not be had, and tells why. Those of the company before name other pages. */
export function enterWithoutRights(result: UserInfo, failure: unknown): Landing {
  if (signedIn().userInfo !== result) return { pathname: '' };
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: [] });
  goWithoutRights(() => askRights(result));
  unit.Toast.show(failure);
  return getJumpUrl(result);
}

/** What follows every login that the server accepted. */
export function signIn(result: UserInfo, onChosen?: () => void): Promise<Landing> {
  // A full phone can't replace the last login, which may be somebody else's, and Android doesn't tell.
  void forgetLogin().then(() => keepLogin(result));
  // The mall was left open when the application ended: its supplier and its prices are those of the company before.
  void mallRecord.clearStore();
  return enter(result, onChosen);
}

/** The same user, whose session had run out. What they have open stays. */
export function signInAgain(result: UserInfo): void {
  void keepLogin(result);
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: result });
  const rights = askRights(result);
  waitForRights(rights);
  rights.catch(() => goWithoutRights(() => askRights(result)));
  // Whoever has no messaging account works on without.
  reconnectMessaging().catch(() => undefined);
}

/** Before another user signs in: nothing that the last one was told may reach them, such as the companies to choose from. */
export function forgetUser(): void {
  appStore.dispatch({ type: 'SET_LOGOUT' });
  leaveMessaging();
}

/** The login that the last run of the application kept, unless it is damaged or its company was still under review. */
async function readKeptLogin(): Promise<KeptLogin | undefined> {
  try {
    const kept = JSON.parse((await getSecret(config.store.token)) ?? 'null') as KeptLogin | null;
    const isWhole = typeof kept?.token === 'string' && Array.isArray(kept.sysId) && kept.companyStatus === 'examine_pass';
    return isWhole ? kept : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Takes up the kept session, in the system in which the user was. Without one, or when the server refuses it, the login comes
 * first. `onFound` hears where a session leads as soon as there is one, so that the user sees it while the server is asked.
 */
export async function resumeSession(onFound?: (route: string) => void): Promise<Landing> {
  const kept = await readKeptLogin();
  if (!kept) return { pathname: 'Login' };
  if (kept.workedIn) appStore.dispatch({ type: 'SET_SYSID', sysId: kept.workedIn });
  try {
    const { pathname } = await enter(kept, () => {
      // A main account may have to leave again.
      if (!isMain(kept)) onFound?.(landingRoute(signedIn().sysId, kept.registrationType));
    });
    return { pathname: pathname || 'Login' };
  } catch (failure) {
    const { pathname } = isUnanswered(failure) ? enterWithoutRights(kept, failure) : { pathname: '' };
    if (pathname) return { pathname };
    // The record stays: the server may think better of it.
    appStore.dispatch({ type: 'SET_LOGOUT' });
    unit.Toast.show(failure);
    return { pathname: 'Login' };
  }
}
