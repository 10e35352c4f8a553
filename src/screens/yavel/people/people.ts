import type { Person } from '@/api/yavelFriend';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import type { YavelUser } from '@/core/store/records';

export const chatUser = (): YavelUser => appStore.getState().yavel.userInfo;

/** Of the receivers of a mail some are known by their mail number alone. */
export const personId = ({ friendsId, chatUserId, mailNo }: Person): string => String(friendsId ?? chatUserId ?? mailNo ?? '');

export const personName = ({ groupNickName, friendsLabel, nikeName }: Person): string => groupNickName || friendsLabel || nikeName || '';

/** Pictures of people lie in the object storage. Without one, and without a picture for all who have none, the avatar shows the name. */
export const portrait = (path = ''): string =>
  unit.getUploadUrl(path ? config.oss[config.environment].baseUrl + path : config.yavel.defaultAvatar);

/** How the user came to know somebody: the `source` of the information page, and the server's name for it. */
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

/** People under their letters, each letter once. */
export function toSections(people: Person[]): Section[] {
  const letters = [...new Set(people.map(({ sortKey }) => sortKey ?? ''))];
  return letters.map((sortKey) => ({ sortKey, data: people.filter((person) => (person.sortKey ?? '') === sortKey) }));
}

/** Fifty characters of the members' names stand for a group that has none. */
export const namesOf = (names: (string | undefined)[] = []): string => names.filter(Boolean).join('、').slice(0, 50);
