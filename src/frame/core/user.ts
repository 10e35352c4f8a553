import { getAuthByPageId, getAuthMenuList, getPointRelPath, getSameLevelAuthMenuList, getVodidiMenu } from './user/authorities';
import { checkSameAccountPushMsg, checkSameCompanyPushMsg, getCompanyList, loginSwitch } from './user/companies';
import { getVodidiMainTab } from './user/landing';
import { getJumpUrl, getUserType, isCommercial, isOrvikAdmin, keepLogin, logout, logoutDevice } from './user/session';
import { resumeSession, signIn } from './user/signIn';
import { getParamsSign, getSign, getTimestamp } from './user/signing';
import { getTempRel } from './user/tempRel';
import { checkAppVersion } from './user/version';

/** The signed-in user: the session, what the account may open, and how its requests are signed. */
export const user = {
  // Session
  signIn,
  resumeSession,
  keepLogin,
  getJumpUrl,
  getVodidiMainTab,
  logout,
  logoutDevice,
  getUserType,
  isCommercial,
  isOrvikAdmin,
  checkAppVersion,

  // Companies
  getCompanyList,
  loginSwitch,
  checkSameAccountPushMsg,
  checkSameCompanyPushMsg,

  // Menus and authorities
  getVodidiMenu,
  getAuthMenuList,
  getSameLevelAuthMenuList,
  getAuthByPageId,
  getPointRelPath,

  // Hooks of the request client
  getTempRel,
  getSign,
  getParamsSign,
  getTimestamp,
};
