import { onRecovered } from '@/core/connection';
import { onReturn } from '@/core/outdated';
import { rightsAsked } from '@/core/requests/rights';
import { appStore } from '@/core/store/appStore';
import type { Authority } from '@/core/store/records';
import { account } from './account';

const signedIn = () => appStore.getState().account;
const isSame = (rights: Authority[], others: Authority[]): boolean =>
  rights.length === others.length && JSON.stringify(rights) === JSON.stringify(others);

/** Reads what the signed-in user may do. An answer that comes after they have logged out, or gone to another company, is dropped. */
export async function readRights(): Promise<void> {
  const { userInfo } = signedIn();
  const granted = ((await account.getUserAuthorityById({})) ?? []).filter((authority) => authority.hasAuthFlag);
  // It is compared with `authorityId`. Ids are texts in answers, and this name is one's elsewhere.
  const auth = granted.map((authority) => ({ ...authority, parentId: Number(authority.parentId) }));
  if (signedIn().userInfo !== userInfo) return;
  // What depends on them is drawn and read again.
  if (!isSame(auth, signedIn().authorities)) appStore.dispatch({ type: 'SET_AUTHORITIES', auth });
}

/** Asks for the rights again, as some may have been granted or taken meanwhile. After a failure, those that are known go on holding. */
export async function renewRights(): Promise<void> {
  if (signedIn().token) await (rightsAsked() ?? readRights()).catch(() => undefined);
}

const renew = (): void => void renewRights();
onReturn(renew);
onRecovered(renew);
