import { insist } from '@/components/overlay/alert';
import { user } from '@/core/user';
import { checkSameAccountPushMsg, checkSameCompanyPushMsg, getCompanyList, loginSwitch } from './session/companies';
import { resumeSession, signIn } from './session/signIn';
import { checkAppVersion } from './session/version';

export function logoutDevice(): void {
  const text = '您的账号已在其他设备登录，如果不是本人操作，密码可能已经泄漏，请及时修改登录密码！';
  insist('登录提示', text, { text: '好', onPress: user.logout });
}

/** How a session begins, goes on in another company, and ends from elsewhere. What everybody may ask of it is in `user`. */
export const session = {
  signIn,
  resumeSession,
  getCompanyList,
  loginSwitch,
  checkSameAccountPushMsg,
  checkSameCompanyPushMsg,
  checkAppVersion,
  logoutDevice,
};
