import { randomUUID } from 'node:crypto';

/** Logins by their tokens. */
const sessions = new Map<string, { userName: string; isReplaced: boolean }>();

/** Signs an account in, and out wherever it was signed in before. */
export function openSession(userName: string): string {
  for (const session of sessions.values()) if (session.userName === userName) session.isReplaced = true;
  const token = randomUUID();
  sessions.set(token, { userName, isReplaced: false });
  return token;
}

export const findSession = (token: string) => sessions.get(token);
