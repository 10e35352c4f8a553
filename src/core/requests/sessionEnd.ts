import { Listeners } from '@/core/Listeners';
import { appStore } from '@/core/store/appStore';

/** The login ran out, or the account signed in on another device. */
export type SessionEnd = 'expired' | 'elsewhere';

const listeners = new Listeners<[reason: SessionEnd]>();
let endedToken = '';

/** Tells, once for each session, that the server has ended the signed-in user's. */
export const onSessionEnd = listeners.add;

let renewals = 0;
/** What was heard of meanwhile. */
let heldBack: [reason: SessionEnd, token: string] | undefined;

/**
 * Signs in anew from a running session. The server may end that one before its answer arrives: this is news to the user only if nothing
 * comes of the sign-in.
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

/** A screen has several requests under way, and some may still belong to the account before. */
export function endSession(reason: SessionEnd, token = ''): void {
  if (!token || token === endedToken || token !== appStore.getState().account.token) return;
  if (renewals) {
    heldBack = [reason, token];
    return;
  }
  endedToken = token;
  listeners.tell(reason);
}
