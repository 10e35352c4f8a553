import { Listeners } from '@/core/Listeners';
import { appStore } from '@/core/store/appStore';

/** The login ran out, or the account signed in on another device. */
export type SessionEnd = 'expired' | 'elsewhere';

const listeners = new Listeners<[reason: SessionEnd]>();
let endedToken = '';

/** Calls a listener when the server has ended the user's session, once for each session. */
export const onSessionEnd = listeners.add;

let renewals = 0;
/** The end of the old session, if it came during a new sign-in. */
let heldBack: [reason: SessionEnd, token: string] | undefined;

/**
 * Signs in again during a running session. The server may end the old session before its answer arrives. The user is told of that only
 * if the sign-in fails.
 */
export async function renewSession<Answer>(signIn: () => Promise<Answer>): Promise<Answer> {
  renewals += 1;
  try {
    return await signIn().finally(() => (renewals -= 1));
  } catch (refusal) {
    if (heldBack) endSession(...heldBack);
    throw refusal;
  }
}

/** Reports the end of a session only once, although a screen has several requests under way. Some may belong to an earlier account. */
export function endSession(reason: SessionEnd, token = ''): void {
  if (!token || token === endedToken || token !== appStore.getState().account.token) return;
  if (renewals) {
    heldBack = [reason, token];
    return;
  }
  endedToken = token;
  listeners.tell(reason);
}

/** Whether the server has ended the session of the user who is signed in here, or was until then. */
export function isSessionOver(): boolean {
  const { token } = appStore.getState().account;
  return endedToken !== '' && (!token || token === endedToken);
}

/**
 * Waits until the user of the ended session has a new one. Rejects with an empty text once they have left. Somebody who signs in above
 * their open work may be the same person with another account, or think better of it.
 */
export const userBack = (): Promise<void> =>
  new Promise((resolve, reject) => {
    const { uname } = appStore.getState().account.userInfo;
    const look = (): void => {
      const { token, userInfo } = appStore.getState().account;
      const hasLeft = userInfo.uname === undefined;
      const isBack = userInfo.uname === uname && token && token !== endedToken;
      if (!hasLeft && !isBack) return;
      stop();
      if (hasLeft) reject('');
      else resolve();
    };
    const stop = appStore.subscribe(look);
    look();
  });
