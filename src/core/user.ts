import {
  getAuthByName,
  getAuthByPageId,
  getAuthMenuList,
  getPointRelPath,
  getSameLevelAuthMenuList,
  getVodidiMenu,
  isMainAccount,
  pointsOf,
} from './user/authorities';
import { getVodidiMainTab } from './user/landing';
import { getJumpUrl, getUserType, isCommercial, isForComputers, isOrvikAdmin, keepLogin, logout } from './user/session';
import { getParamsSign, getSign, getTimestamp } from './requests/signing';
import { getTempRel } from './requests/tempRel';

/** The signed-in user: the session, what the account may open, and how its requests are signed. */
export const user = {
  // Session
  keepLogin,
  getJumpUrl,
  getVodidiMainTab,
  logout,
  getUserType,
  isCommercial,
  isOrvikAdmin,
  isForComputers,
  isMainAccount,

  // Menus and authorities
  getVodidiMenu,
  getAuthMenuList,
  getSameLevelAuthMenuList,
  getAuthByPageId,
  getAuthByName,
  getPointRelPath,
  pointsOf,

  // Hooks of the request client
  getTempRel,
  getSign,
  getParamsSign,
  getTimestamp,
};
