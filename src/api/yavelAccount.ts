import type { YavelUser } from '@/core/store/records';
import { form, get, group, json, type Params } from './endpoint';

export const yavelAccount = group('yavelAccount', {
  getCaptcha: get<{ uniqueCode: string }, string>('chat/userLogin/getCaptcha', { buffer: true }),
  /** Sends the SMS code. */
  sendMessage: get('chat/userLogin/sendMessage'),
  registerUser: json('chat/userLogin/registerUser'),
  login: json<Params, { token?: string }>('chat/userLogin/login'),

  /** The user of a messaging token, or without one the signed-in user. */
  queryUserById: form<{ token?: string }, YavelUser | undefined>('chat/user/queryUserById'),
  queryUserInfo: json('chat/user/queryUserInfo'),
  queryUserMessageBatch: json('chat/user/queryUserMessageBatch'),
  searchFriendAdd: json('chat/user/searchFriendAdd'),
  modifyUser: json('chat/user/modifyUser'),
  userAccountCancel: json('chat/user/cancel'),
  complainAdvice: json('chat/complainFeedback/addComplainFeedback'),
});
