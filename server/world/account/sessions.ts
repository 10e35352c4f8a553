import { randomUUID } from 'node:crypto';

/** The sessions by token. */
const sessions = new Map<string, { userName: string; isReplaced: boolean }>();

/** Signs an account in, and ends its other sessions. */
export function openSession(userName: string): string {
  for (const session of sessions.values()) if (session.userName === userName) session.isReplaced = true;
  const token = randomUUID();
  sessions.set(token, { userName, isReplaced: false });
  return token;
}

export const findSession = (token: string) => sessions.get(token);
