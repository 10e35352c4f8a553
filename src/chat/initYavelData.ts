import { yavelAccount } from '@/api/yavelAccount';
import { yavelCommon } from '@/api/yavelCommon';
import { config } from '@/core/config/config';
import { events } from '@/core/events';
import { appStore } from '@/core/store/appStore';
import type { YavelUser } from '@/core/store/records';
import { store } from '@/core/unit/store';
import { warn } from '@/core/unit/warn';
import type { CipherKey } from './ciphers';

/** What is answered to the signed-in account. The user may be in another company by then. */
export async function own<Answer>(asked: Promise<Answer>): Promise<Answer> {
  const { token } = appStore.getState().account;
  const answer = await asked;
  if (appStore.getState().account.token !== token) throw '公司已切换';
  return answer;
}

/** Where the device keeps who an account is on the messaging side. */
const keptUser = (): string => {
  const { cid = '', uname = '' } = appStore.getState().account.userInfo;
  return `messagingUser:${cid}:${uname}`;
};

/**
 * The messaging user that the account had last time. The device holds their chats: on a weak network these can be read long before the
 * server has answered.
 */
export async function recallYavelUser(): Promise<void> {
  const userInfo = JSON.parse((await own(store.get(keptUser()))) ?? '{}') as YavelUser;
  if (!userInfo.chatUserId || appStore.getState().yavel.userInfo.chatUserId) return;
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo });
  events.post('freshNewMessage', {});
}

/** The messaging user of the signed-in account, which the store keeps. */
export async function findYavelUser(): Promise<YavelUser | null | undefined> {
  const { token } = appStore.getState().yavel;
  // Whoever signed in to the messaging side by phone has a session of its own there.
  const userInfo = await own(yavelAccount.queryUserById(token ? { token } : {}));
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: userInfo ?? {} });
  if (!token) await store.set(keptUser(), JSON.stringify(userInfo ?? {})).catch((error: unknown) => warn('keptUser error', error));
  return userInfo;
}

/**
 * Readies the signed-in user's messaging side and gives the cipher of its messages, which `chatMessage.secretKey` wants before
 * the socket connects. Rejects with a text for whoever has no messaging account.
 */
export async function initYavelData(): Promise<CipherKey> {
  if (!appStore.getState().account.token) throw '用户TOKEN信息为空';
  if (!(await findYavelUser())?.chatUserId) throw `当前用户没有开通${config.yavel.chatName}账户`;
  const keys = await own(yavelCommon.getMessageSecretKey({}));
  appStore.dispatch({ type: 'GET_YAVEL_SECRETKEY', keys });
  return keys as CipherKey;
}

/** Whether `initYavelData`, or the server in its place, refused because the user has no messaging account or is not signed in. */
export const isNoYavelAccount = (message: unknown): boolean => /当前用户没有开通.+账户|用户TOKEN信息为空/.test(String(message));

const systems = { erp: 1, messaging: 7 };

/** Leaves the messaging side. Whoever came from another system's screen is still in that system. */
export function initVodidiData(): void {
  if (appStore.getState().account.sysId === systems.messaging) appStore.dispatch({ type: 'SET_SYSID', sysId: systems.erp });
}
