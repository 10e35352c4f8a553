import { refuse } from '../handlers/handler';
import { type ChatUser, users } from './state';

/** Who signed in to the messaging side by phone, by their ERP accounts. */
export const signedIn = new Map<string, ChatUser>();

/** The messaging side of whoever is signed in. */
export function userOf(userName: string): ChatUser {
  return signedIn.get(userName) ?? users.find((candidate) => candidate.userName === userName) ?? refuse('当前用户没有开通岚信账户');
}

/** Lets handlers speak of the messaging user instead of the ERP account. */
export const asUser =
  <Given, Answer>(answer: (me: ChatUser, body: Given) => Answer) =>
  (body: Given, userName: string): Answer =>
    answer(userOf(userName), body);
