import { yavelAccount } from '@/api/yavelAccount';
import { yavelCommon } from '@/api/yavelCommon';
import { config } from '@/core/config/config';
import { events } from '@/core/events';
import { accountKey } from '@/core/accountKey';
import { appStore } from '@/core/store/appStore';
import type { YavelUser } from '@/core/store/records';
import { store } from '@/core/unit/store';
import type { CipherKey } from './ciphers';

/** Returns an answer only if the same account is still signed in: meanwhile, the user may have changed to another company. */
export async function own<Answer>(asked: Promise<Answer>): Promise<Answer> {
  const { token } = appStore.getState().account;
  const answer = await asked;
  if (appStore.getState().account.token !== token) throw '公司已切换';
  return answer;
}

/** The key under which the device keeps the account's messaging user. */
const keptUser = (): string => `messagingUser:${accountKey()}`;

/**
 * Restores the account's last messaging user from the device. On a weak network, their chats can be read long before the server has
 * answered.
 */
export async function recallYavelUser(): Promise<void> {
  const userInfo = JSON.parse((await own(store.get(keptUser()))) ?? '{}') as YavelUser;
  if (!userInfo.chatUserId || appStore.getState().yavel.userInfo.chatUserId) return;
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo });
  events.post('freshNewMessage', {});
}

/** Asks the server for the messaging user of the signed-in account, and puts it into the store. */
export async function findYavelUser(): Promise<YavelUser | null | undefined> {
  const { token } = appStore.getState().yavel;
  // A user who signed in to the messaging side by phone has a separate session there.
  const userInfo = await own(yavelAccount.queryUserById(token ? { token } : {}));
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: userInfo ?? {} });
  if (!token) await store.set(keptUser(), JSON.stringify(userInfo ?? {}));
  return userInfo;
}

/**
 * Prepares the messaging side for the signed-in user and returns the cipher of its messages. Put it into `chatMessage.secretKey` before the
 * socket connects. Rejects with a text if the user has no messaging account.
 */
export async function initYavelData(): Promise<CipherKey> {
  if (!appStore.getState().account.token) throw '用户TOKEN信息为空';
  if (!(await findYavelUser())?.chatUserId) throw `当前用户没有开通${config.yavel.chatName}账户`;
  const keys = await own(yavelCommon.getMessageSecretKey({}));
  appStore.dispatch({ type: 'GET_YAVEL_SECRETKEY', keys });
  return keys as CipherKey;
}

/** Whether `initYavelData` or the server refused because the user has no messaging account or is not signed in. */
export const isNoYavelAccount = (message: unknown): boolean => /当前用户没有开通.+账户|用户TOKEN信息为空/.test(String(message));

const systems = { erp: 1, messaging: 7 };

/** Leaves the messaging side. Users who came from a screen of another system stay in that system. */
export function initVodidiData(): void {
  if (appStore.getState().account.sysId === systems.messaging) appStore.dispatch({ type: 'SET_SYSID', sysId: systems.erp });
}
