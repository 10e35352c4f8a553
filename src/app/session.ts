import { insist } from '@/components/overlay/alert';
import { holdsWork } from '@/components/overlay/openWork';
import { user } from '@/core/user';
import { checkSameAccountPushMsg, checkSameCompanyPushMsg, getCompanyList, loginSwitch } from './session/companies';
import { resumeSession, signIn } from './session/signIn';
import { checkAppVersion } from './session/version';

/** The server has ended the session. What is being entered stays, below the login: whoever signs in as the same user goes on with it. */
async function end(): Promise<void> {
  if (await holdsWork()) (await import('./account/loginAbove')).showLoginAbove();
  else user.logout();
}

export function logoutDevice(): void {
  const text = '您的账号已在其他设备登录，如果不是本人操作，密码可能已经泄漏，请及时修改登录密码！';
  insist('登录提示', text, { text: '好', onPress: () => void end() });
}

/** How a session begins, goes on in another company, and ends from elsewhere. What everybody may ask of it is in `user`. */
export const session = {
  end,
  signIn,
  resumeSession,
  getCompanyList,
  loginSwitch,
  checkSameAccountPushMsg,
  checkSameCompanyPushMsg,
  checkAppVersion,
  logoutDevice,
};
