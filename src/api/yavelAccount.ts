import type { YavelUser } from '@/core/store/records';
import { change, form, get, group, json } from './endpoint';
import type { Person } from './yavelFriend';

export interface Login {
  /** The phone number. */
  username: string;
  password: string;
  sysId: number;
  clientName: string;
  clientNo?: string;
}

export interface Registration {
  nickname: string;
  phone: string;
  code: string;
  province?: string;
  provinceCode?: string;
  /** The name of the city. */
  market?: string;
  marketCode?: string;
  /** All chosen regions, separated by blanks. */
  address?: string;
}

export const yavelAccount = group('yavelAccount', {
  getCaptcha: get<{ uniqueCode: string }, string>('chat/userLogin/getCaptcha', { buffer: true }),
  /** Sends the SMS code. */
  sendMessage: get<{ uniqueCode: string; picCode: string; mobile: string }, void>('chat/userLogin/sendMessage'),
  registerUser: change<Registration>('chat/userLogin/registerUser'),
  login: json<Login, { token?: string }>('chat/userLogin/login'),

  /** The user of a messaging token. Without a token, the signed-in user. */
  queryUserById: form<{ token?: string }, YavelUser | undefined>('chat/user/queryUserById'),
  queryUserInfo: json<{ phone: string }, Person | undefined>('chat/user/queryUserInfo'),
  queryUserMessageBatch: json('chat/user/queryUserMessageBatch'),
  /** Searches by phone number, or by the user's number in messaging. */
  searchFriendAdd: json<{ condition: string }, Person[] | Person | undefined>('chat/user/searchFriendAdd'),
  modifyUser: json('chat/user/modifyUser'),
  userAccountCancel: json('chat/user/cancel'),
  complainAdvice: change<{ chatUserId?: string; content: string; images: string[]; phone: string }>(
    'chat/complainFeedback/addComplainFeedback',
  ),
});
