import { App } from '@/core/App';
import { config } from '@/core/config/config';
import { appStore } from '@/core/store/appStore';
import type { UserInfo } from '@/core/store/records';
import { removeSecret, setSecret } from '@/platform/secrets';
import { navigationHelper } from '../navigationHelper';
import { unit } from '../unit';
import { isMain } from './authorities';
import { landingRoute } from './landing';

/** The route to open after a login; empty if the user may not go on. */
export interface Landing {
  pathname: string;
}

const signedIn = () => appStore.getState().account;

/** A main account of the commercial edition works with the application itself; others only manage their staff, on a computer. */
export function isOrvikAdmin(): boolean {
  const { userInfo } = signedIn();
  return isMain(userInfo) && userInfo.registrationType === 'COMMERCIAL';
}

/** Whether the login refuses the account, as it only manages its company's staff, on a computer. */
export const isForComputers = (result: UserInfo): boolean => isMain(result) && !result.sysId?.includes(2) && !isOrvikAdmin();

export const isCommercial = (): boolean => signedIn().userInfo.registrationType === 'COMMERCIAL';

/** "op" works with the menus, "common" only looks at them. */
export const getUserType = (): 'op' | 'common' => signedIn().userInfo.userType ?? 'op';

export interface KeptLogin extends UserInfo {
  /** The system in which the user was. */
  workedIn?: number;
}

/**
 * Keeps the session after the application is closed. Its token opens the account, so it is stored where the device keeps credentials.
 * If the device refuses, the session ends when the application is closed.
 */
export function keepLogin(result: UserInfo): Promise<void> {
  const kept: KeptLogin = { ...result, workedIn: signedIn().sysId };
  return setSecret(config.store.token, JSON.stringify(kept)).catch(() => undefined);
}

/** Removes the kept login. If a full phone refuses, the next start opens that account again, whoever it belongs to: the user is told. */
export const forgetLogin = (): Promise<void> =>
  removeSecret(config.store.token).catch(() =>
    unit.Toast.show('手机存储空间不足，下次打开应用时可能仍是之前的账号，请清理后重新登录', { duration: unit.Toast.Toast.durations.LONG }),
  );

/** Ends the user's messaging, also after a sign-in by phone. From then on, the server keeps new messages for them. */
export function leaveMessaging(): void {
  appStore.dispatch({ type: 'GET_YAVEL_LOGOUT' });
  void unit.store.remove(config.store.yavelToken);
  const { client } = App;
  // If the current connection closes, it is opened again. So it must not be the current one any more.
  App.client = null;
  client?.destroy();
  if (App.soketHeartBeat) clearInterval(App.soketHeartBeat);
  App.soketHeartBeat = null;
}

export function logout(): void {
  // The chat connects again after a close as long as there is a token, so the token goes first.
  appStore.dispatch({ type: 'SET_LOGOUT' });
  void forgetLogin();
  leaveMessaging();
  if (App.navigator) navigationHelper.reset(App.navigator, 'Login');
}

export function getJumpUrl(result: UserInfo): Landing {
  const { companyStatus, registrationType } = result;
  const system = signedIn().sysId;
  if (companyStatus !== 'examine_pass') return { pathname: 'RegReview' };
  if (isForComputers(result)) {
    unit.Toast.show('主账户不允许登录，如果您是首次注册，请登录电脑端添加员工账户后再登录！');
    logout();
    return { pathname: '' };
  }
  return { pathname: landingRoute(system, registrationType) };
}
