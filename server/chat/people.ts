/*
 * Handles messaging accounts, friendships and friend requests. Signing in finds a user by phone
 * and records them both by token and by account name, which later requests use to find the caller.
 * A friendship starts as a pending request from `askForFriendship` and comes into force in
 * `agree`; both tell the people concerned through `notify`. What one user sees of another is built
 * by `personFor`, which adds the viewer's private label and the letter for sorting.
 */
import { systemTypes } from '@/chat/chatTypes';
import type { Login, Registration } from '@/api/yavelAccount';
import { type Handlers, refuse } from '../handlers/handler';
import { page } from '../handlers/page';
import { asUser, signedIn, userOf } from './answers';
import { notify } from './messages';
import { reportSignIn } from './serveClient';
import { addUser, areFriends, befriend, type ChatUser, findGroup, findUser, isMember, unfriend, users } from './state';

interface FriendRequest {
  id: string;
  from: string;
  to: string;
  message: string;
  /** "0": waits for an answer, "1": accepted. */
  status: '0' | '1';
}

/**
 * Newest first. Answered requests stay, which keeps the ids derived from the length unique.
 */
const requests: FriendRequest[] = [];
/** The names that users gave their friends. */
const labels = new Map<string, string>();

/**
 * Each letter belongs to the character at the same index in `firstCharacters`, so both must change
 * together. I, U and V are absent because no pinyin syllable starts with them.
 */
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ';
/** The first character for each letter, in the order of pronunciation. */
const firstCharacters = '阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥仨它穵夕丫帀';

/**
 * Finds the last boundary character that doesn't sort after the name. 李 (li) comes after 垃 (la)
 * but before 妈 (ma), so index 10 gives "L". A name that sorts before the first boundary, such as
 * an empty one, gives "#". Latin names use their own first letter.
 */
function letterOf(name: string): string {
  if (/^[a-z]/i.test(name)) return name[0]!.toUpperCase();
  const place = firstCharacters.split('').findLastIndex((first) => first.localeCompare(name, 'zh-CN') <= 0);
  return letters[place] ?? '#';
}

/** The data of a user that another user sees. */
const personFor = (me: ChatUser, { userName: _userName, ...person }: ChatUser) => {
  // The key runs from viewer to friend, so a label is visible to the user who gave it and not to
  // the friend.
  const friendsLabel = labels.get(`${me.chatUserId},${person.chatUserId}`) ?? '';
  return {
    ...person,
    friendsId: person.chatUserId,
    friendsLabel,
    mailNo: person.chatUserId,
    sortKey: letterOf(friendsLabel || person.nikeName),
  };
};

/**
 * The sort is stable: friends under the same letter stay in the order of `users`.
 */
const friendsOf = (me: ChatUser) =>
  users
    .filter(({ chatUserId }) => areFriends(me.chatUserId, chatUserId))
    .map((friend) => personFor(me, friend))
    .toSorted((one, other) => one.sortKey.localeCompare(other.sortKey));

export function askForFriendship(from: ChatUser, to: string, message: string): void {
  if (!findUser(to)) throw '用户不存在';
  if (areFriends(from.chatUserId, to)) throw '对方已经是你的好友';
  // Asking again while a request is pending does nothing, so the other user isn't told twice. An
  // accepted request doesn't block a new one after the friendship has ended.
  if (requests.some((request) => request.from === from.chatUserId && request.to === to && request.status === '0')) return;
  requests.unshift({ id: String(requests.length + 1), from: from.chatUserId, to, message, status: '0' });
  notify(to, systemTypes.FriendAdd, { friendUserId: from.chatUserId, friendName: from.nikeName, headPortrait: from.headPortrait });
}

/** Accepts a friend request, and tells both users the other's name. */
function agree(me: ChatUser, id: string): void {
  // A request can be accepted only by the user it is addressed to; for others it doesn't exist.
  const request = requests.find((candidate) => candidate.id === id && candidate.to === me.chatUserId);
  const other = findUser(request?.from);
  if (!request || !other) throw '好友申请不存在';
  request.status = '1';
  befriend(me.chatUserId, other.chatUserId);
  // The pair is walked in both directions, so that each reader gets the other's name and picture.
  for (const [reader, friend] of [
    [me, other],
    [other, me],
  ] as const) {
    const news = { friendUserId: friend.chatUserId, friendName: friend.nikeName, headPortrait: friend.headPortrait };
    notify(reader.chatUserId, systemTypes.FriendAgree, news);
  }
}

/** The tokens of users who signed in to the messaging system itself. */
const tokens = new Map<string, ChatUser>();
/** The stand-in sends no SMS, so the code is always the same. */
const smsCode = '123456';

/**
 * `userName` is the account through which the request came, and may differ from the messaging user
 * found by phone. `signedIn` links the two, so a later sign-in with another phone replaces the
 * link.
 */
function signIn({ username, password, clientNo = '', clientName }: Login, userName = '') {
  const user = users.find(({ phone }) => phone === username) ?? refuse('该手机号还没有注册');
  if (password !== smsCode) throw '验证码错误';
  // Tokens are never removed, so the size grows with every sign-in and repeated sign-ins of one
  // user get different tokens.
  const token = `yavel-${user.chatUserId}-${tokens.size}`;
  tokens.set(token, user);
  signedIn.set(userName, user);
  reportSignIn(user.chatUserId, clientNo, clientName);
  return { token };
}

function register({ phone, nickname, code }: Registration): void {
  if (code !== smsCode) throw '验证码错误';
  if (users.some((user) => user.phone === phone)) throw '该手机号已经注册';
  // The phone number doubles as the account name. Registering doesn't sign the user in.
  addUser({ userName: phone, nikeName: nickname, phone, headPortrait: '', companyName: '' });
}

export const yavelAccount = {
  login: signIn,
  sendMessage: () => undefined,
  registerUser: register,
  complainAdvice: () => undefined,
  // A known token takes precedence over the account. `userName` is taken out of the answer in both
  // cases.
  queryUserById: ({ token = '' }, userName) => {
    const { userName: _userName, ...user } = tokens.get(token) ?? userOf(userName);
    return user;
  },
  queryUserInfo: asUser((me, { phone }) => {
    const user = users.find((candidate) => candidate.phone === phone);
    return user && personFor(me, user);
  }),
  searchFriendAdd: asUser((me, { condition }) =>
    users.filter(({ phone, chatUserId }) => phone === condition || chatUserId === condition).map((user) => personFor(me, user)),
  ),
  modifyUser: asUser(
    (me, { nikeName, headPortrait }) => void Object.assign(me, nikeName && { nikeName }, headPortrait && { headPortrait }),
  ),
} satisfies Handlers['yavelAccount'];

export const yavelFriend = {
  /** The user's friends. If a group is given, its members are left out. */
  queryFriendList: asUser((me, { currPage, pageSize, groupId }) => {
    // Leaving out the members must come before paging, or pages would be short and the totals too
    // high.
    const friends = friendsOf(me).filter(({ friendsId }) => !isMember(findGroup(groupId), String(friendsId)));
    const { records, current, pages, total } = page(friends, { current: currPage, pageSize });
    return { dataList: records, currPage: current, totalPage: pages, totalSize: total };
  }),
  queryNewFriendList: asUser((me, { currPage, pageSize }) => {
    const asked = requests.filter(({ to }) => to === me.chatUserId);
    // The request's fields come after the person's, so `id` is the one that `agree` looks for.
    const rows = asked.map(({ from, id, message, status }) => ({ ...personFor(me, findUser(from)!), id, message, status }));
    return page(rows, { current: currPage, pageSize });
  }),
  addToFriends: asUser((me, { friendsId, applyMessage }) => askForFriendship(me, friendsId, applyMessage)),
  applyFriendAgree: asUser((me, { id }) => agree(me, id)),
  modifyFriendSet: asUser((me, { friendsId, friendsLabel }) => void labels.set(`${me.chatUserId},${friendsId}`, friendsLabel)),
  removeFriend: asUser((me, { friendsId }) => {
    // The friend is told, but the caller isn't, having asked for it. Requests and labels stay as
    // they are.
    unfriend(me.chatUserId, friendsId);
    notify(friendsId, systemTypes.FriendDelete, { friendUserId: me.chatUserId });
  }),
  queryUserBatch: asUser((me, { chatUserIds }) => chatUserIds.flatMap((id) => findUser(id) ?? []).map((user) => personFor(me, user))),
  checkUserIsFriends: asUser((me, { chatUserId }) => areFriends(me.chatUserId, chatUserId)),
} satisfies Handlers['yavelFriend'];
