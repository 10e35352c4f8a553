import { refuse } from '../handlers/handler';
import { type ChatUser, users } from './state';

/** The messaging users who signed in by phone, by their ERP accounts. */
export const signedIn = new Map<string, ChatUser>();

/** The messaging user of an ERP account. */
export function userOf(userName: string): ChatUser {
  return signedIn.get(userName) ?? users.find((candidate) => candidate.userName === userName) ?? refuse('当前用户没有开通岚信账户');
}

/** Makes a handler that gets the messaging user instead of the ERP account. */
export const asUser =
  <Given, Answer>(answer: (me: ChatUser, body: Given) => Answer) =>
  (body: Given, userName: string): Answer =>
    answer(userOf(userName), body);
