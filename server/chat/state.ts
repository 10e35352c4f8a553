import type { CipherKey } from '@/chat/ciphers';
import settings from '../../settings/dev.json';
import { idsAfter } from '../world/record';

export interface ChatUser {
  chatUserId: string;
  /** The ERP account of the same person. */
  userName: string;
  /** The nickname. The client spells the field like this. */
  nikeName: string;
  headPortrait: string;
  phone: string;
  companyName: string;
}

interface GroupMember {
  chatUserId: string;
  groupNickName: string;
  disturbFlag: '0' | '1';
  saveFlag: '0' | '1';
}

export interface ChatGroup {
  groupId: string;
  groupName: string;
  /** 4: shipment, 5: made by its members, 6: consultation, 7: complaint. */
  groupType: number;
  groupNotice: string;
  headPortrait: string;
  ownerUser: string;
  members: GroupMember[];
  /** The business record of the group. */
  subject?: { billNo?: string; title: string; createDate: string };
}

/** The cipher of all messages. Signed-in users get it by HTTP. */
export const messageKey = { key: settings.yavelSettings.secret.key, type: 'DES' } as const satisfies CipherKey;

export const users: ChatUser[] = [];
export const groups: ChatGroup[] = [];
/** Pairs of users, each pair once. */
const friendships = new Set<string>();

const pairOf = (one: string, other: string): string => [one, other].toSorted().join();

export const areFriends = (one: string, other: string): boolean => friendships.has(pairOf(one, other));
export const befriend = (one: string, other: string): void => void friendships.add(pairOf(one, other));
export const unfriend = (one: string, other: string): void => void friendships.delete(pairOf(one, other));

export const findUser = (chatUserId: unknown): ChatUser | undefined => users.find((user) => user.chatUserId === String(chatUserId));
export const findGroup = (groupId: unknown): ChatGroup | undefined => groups.find((group) => group.groupId === String(groupId));
export const isMember = (group: ChatGroup | undefined, chatUserId: string): boolean =>
  group?.members.some((member) => member.chatUserId === chatUserId) ?? false;

const nextId = idsAfter(1000);

export function addUser(given: Omit<ChatUser, 'chatUserId'>): ChatUser {
  const user = { ...given, chatUserId: nextId() };
  users.push(user);
  return user;
}

const asMember = (chatUserId: string): GroupMember => ({
  chatUserId,
  groupNickName: findUser(chatUserId)?.nikeName ?? '',
  disturbFlag: '0',
  saveFlag: '0',
});

export function addMembers(group: ChatGroup, ids: string[]): void {
  const added = [...new Set(ids)].filter((id) => findUser(id) && !isMember(group, id));
  group.members.push(...added.map(asMember));
}

export function addGroup(ownerUser: string, members: string[], given: Partial<ChatGroup> = {}): ChatGroup {
  const group = { groupId: nextId(), groupName: '', groupType: 5, groupNotice: '', headPortrait: '', ownerUser, members: [], ...given };
  addMembers(group, [ownerUser, ...members]);
  groups.push(group);
  return group;
}

/** Finds the login name of a token. The HTTP side provides this function, since it issues the tokens. */
let userNameOf = (_token: string): string | undefined => undefined;
export const connectSessions = (find: typeof userNameOf): void => void (userNameOf = find);

export const findUserByToken = (token: string): ChatUser | undefined => {
  const userName = userNameOf(token);
  return users.find((user) => user.userName === userName);
};
