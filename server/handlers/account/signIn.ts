/*
 * Lets users in by password or by SMS code, and tells what a signed-in user may do. The steps hand
 * on proof through collections in memory: a correctly read picture gives a pass, a pass lets an
 * SMS go out, and a correct SMS code gives a grant, with which loginSwitch enters an account of
 * that mobile number. Both ways end in enter, which opens the session. Failures are thrown as
 * plain texts.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type { Authority, UserInfo } from '@/core/store/records';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { drawCaptcha } from '../../captcha';
import { type Account, accountsOf, findAccount, smsCode } from '../../world/account/accounts';
import { findCompany } from '../../world/companies';
import { openSession } from '../../world/account/sessions';
import type { Handlers } from '../handler';

/** The digits of the last picture that each client got. */
const captchas = new Map<string, string>();
/** Tokens that prove a correctly read picture. Each is good for one SMS. */
const passes = new Set<string>();
/** The mobile numbers that were confirmed by an SMS code. */
const grants = new Map<string, string>();

function getCaptcha({ uniqueCode }: { uniqueCode: string }): Uint8Array {
  // The upper bound is excluded, so the text has four digits, from 1000 to 9999. A new picture for
  // the same client replaces the old digits.
  const text = String(randomInt(1000, 10_000));
  captchas.set(uniqueCode, text);
  return drawCaptcha(text);
}

function checkPicCode({ uniqueCode, picCode }: { uniqueCode: string; picCode: string }): string {
  if (captchas.get(uniqueCode) !== picCode) throw '图形验证码错误';
  // A correctly read picture is used up. A wrong answer leaves the digits in place for another
  // try.
  captchas.delete(uniqueCode);
  const pass = randomUUID();
  passes.add(pass);
  return pass;
}

function sendMessage({ uniquePic, mobile }: { uniquePic: string; mobile: string }): void {
  // The result of delete tells whether the pass was there, so checking it and using it up are one
  // step.
  if (!passes.delete(uniquePic)) throw '图形验证码已失效，请重新获取';
  console.log(`SMS to ${mobile}: ${smsCode}`);
}

/**
 * Note the direction of adminFlag: '0' marks the main account of a company, '1' the others. The
 * session is opened under the user name, which handlers later receive as userName.
 */
function enter({ userName, companyId, isMain, sysId, mobile }: Account): UserInfo {
  const company = findCompany(companyId);
  return {
    token: openSession(userName),
    uname: userName,
    cid: companyId,
    cname: company?.companyName,
    adminFlag: isMain ? '0' : '1',
    sysId,
    companyStatus: company?.companyStatus,
    registrationType: company?.registrationType,
    mobile,
    userType: 'op',
  };
}

function loginByCode(mobile: string, code: string) {
  // One mobile number can belong to several accounts, so this step opens no session but returns
  // the choices.
  const accountList = accountsOf(mobile).map(({ userName, sysId }) => ({ userName, sysId }));
  if (!accountList.length) throw '该手机号还没有注册';
  if (code !== smsCode) throw '验证码错误';
  const authorizationCode = randomUUID();
  grants.set(authorizationCode, mobile);
  return { accountList, authorizationCode };
}

/** The authorities of each user. The list has some thousand entries, and building it for each login would be slow. */
const granted = new Map<string, Authority[]>();

function authoritiesFor(userName: string): Authority[] {
  const { routes, points, isMain } = findAccount(userName)!;
  if (isMain) return [];
  // Users with the same routes and points share one list, so nobody may change the returned array.
  // Changed rights give a new key and thus a new list.
  const key = JSON.stringify([routes, points]);
  // Points limit only entries of the type POINT. Without points, nothing is filtered out.
  const isGranted = ({ authorityType, authorityName }: Authority): boolean =>
    authorityType !== 'POINT' || !points || points.includes(authorityName);
  const authorities = granted.get(key) ?? authoritiesOf(menuTables, routes).filter(isGranted);
  granted.set(key, authorities);
  return authorities;
}

/** Signing in, by password or by SMS code, and going on in another company. */
export const signIn = {
  account: {
    getCaptcha,
    checkPicCode,
    sendMessage,
    login: ({ username, password, messageTypeEnum }) => {
      // In this case the two fields carry a mobile number and an SMS code.
      if (messageTypeEnum) return loginByCode(username, password);
      const account = findAccount(username);
      if (!account || account.password !== password) throw '账号或密码错误';
      return enter(account);
    },
    loginSwitch: ({ username, authorizationCode = '' }, userName) => {
      const account = findAccount(username);
      // Without a grant, the number of the signed-in account counts, so a user can switch between
      // accounts of one number.
      const mobile = grants.get(authorizationCode) ?? findAccount(userName)?.mobile;
      if (!account || account.mobile !== mobile) throw '没有登录该账号的权限';
      return enter(account);
    },
    getListByMobile: (_body, userName) =>
      accountsOf(findAccount(userName)?.mobile).map(({ companyId, userName: name, isMain }) => {
        const { companyName = '', logoUrl } = findCompany(companyId) ?? {};
        return { companyId, companyName, logoUrl, userName: name, adminFlag: isMain ? '0' : '1' };
      }),
    getUserAuthorityById: (_body, userName) => authoritiesFor(userName),
    addPushDevice: () => undefined,
  },
  yavelAccount: { getCaptcha },
} satisfies Handlers;
