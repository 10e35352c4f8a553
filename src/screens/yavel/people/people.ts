import type { Person } from '@/api/yavelFriend';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import type { YavelUser } from '@/core/store/records';

export const chatUser = (): YavelUser => appStore.getState().yavel.userInfo;

/** The id of a person. Some receivers of a mail only have a mail number. */
export const personId = ({ friendsId, chatUserId, mailNo }: Person): string => String(friendsId ?? chatUserId ?? mailNo ?? '');

export const personName = ({ groupNickName, friendsLabel, nikeName }: Person): string => groupNickName || friendsLabel || nikeName || '';

/** The address of a person's picture, or else of the default picture. If there is neither, the avatar shows the name. */
export const portrait = (path = ''): string =>
  unit.getUploadUrl(path ? config.oss[config.environment].baseUrl + path : config.yavel.defaultAvatar);

/** How the user came to know somebody: `sid` is the `source` in the route's parameters, `name` is the server's name. */
export const friendSources = [
  { sid: 1, label: '扫一扫', name: 'QR_CODE' },
  { sid: 2, label: '手机号搜索', name: 'PHONE_NUMBER' },
  { sid: 3, label: `${config.yavel.chatName}号搜索`, name: 'CHAT_USER_NO' },
  { sid: 4, label: '群聊', name: 'GROUP' },
  { sid: 5, label: '个人名片', name: 'CARD' },
  { sid: 6, label: '', name: 'COMPANY' },
];

export interface Section {
  sortKey: string;
  data: Person[];
}

/** People grouped by their initial letters. */
export function toSections(people: Person[]): Section[] {
  const letters = [...new Set(people.map(({ sortKey }) => sortKey ?? ''))];
  return letters.map((sortKey) => ({ sortKey, data: people.filter((person) => (person.sortKey ?? '') === sortKey) }));
}

/** The name of a group without one: the first fifty characters of its members' names. */
export const namesOf = (names: (string | undefined)[] = []): string => names.filter(Boolean).join('、').slice(0, 50);
