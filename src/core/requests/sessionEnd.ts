import { appStore } from '@/core/store/appStore';

/** The login ran out, or the account signed in on another device. */
export type SessionEnd = 'expired' | 'elsewhere';

const listeners = new Set<(reason: SessionEnd) => void>();
let endedToken = '';

/** Tells, once for each session, that the server has ended the signed-in user's. */
export function onSessionEnd(listener: (reason: SessionEnd) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** A screen has several requests under way, and some may still belong to the account before. */
export function endSession(reason: SessionEnd, token = ''): void {
  if (!token || token === endedToken || token !== appStore.getState().account.token) return;
  endedToken = token;
  listeners.forEach((listener) => listener(reason));
}
