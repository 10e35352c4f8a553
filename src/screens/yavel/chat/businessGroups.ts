import { type BusinessGroup, yavelBusiness } from '@/api/yavelBusiness';
import { chatTypes, groupTypes } from '@/chat/chatTypes';
import { loadChat } from '@/chat/loadChat';
import type { BusinessGroupItem } from '@/chat/records';
import { ListLoader } from '@/components/list/ListLoader';
import { readPage } from '@/components/list/readPage';
import { tellUnread } from '@/core/overlay/unread';
import { isUnanswered } from '@/core/requests/requestClient';
import { store } from '@/core/unit/store';
import { pagedAs } from '@/api/endpoint';
import { chatUser } from '../people/people';
import { templateOf } from './conversationTexts';

/** A business group with its conversation, if it is stored on this device. */
export interface ListedGroup extends BusinessGroup {
  chat?: BusinessGroupItem;
}

const sources: Record<number, typeof yavelBusiness.storageOutPlanFilter | undefined> = {
  [groupTypes.shipment]: yavelBusiness.storageOutPlanFilter,
  [groupTypes.consultation]: yavelBusiness.beforeSellFilter,
  [groupTypes.afterSales]: yavelBusiness.afterRoleFilter,
};

const getUid = (): string => String(chatUser().chatUserId);

/** Groups that the user has deleted on this device. The server still lists them. A deleted group appears again with its next message. */
const deleted = {
  key: (): string => `deletedGroups ${getUid()}`,
  read: async (): Promise<string[]> => JSON.parse((await store.get(deleted.key())) ?? '[]') as string[],
  write: (ids: string[]): Promise<unknown> => store.set(deleted.key(), JSON.stringify(ids)),
};

export async function deleteGroup(groupId: string): Promise<void> {
  const { chatDb } = await loadChat();
  await chatDb.delMsgList({ friend: groupId, uid: getUid(), msgType: chatTypes.GROUP });
  await deleted.write([...new Set([...(await deleted.read()), groupId])]);
}

/** The groups with messages on this device. */
async function storedGroups(gourpType: number): Promise<BusinessGroupItem[]> {
  const uid = getUid();
  const { chatDb } = await loadChat();
  return (await chatDb.getBusGroupList({ uid, gourpType, index: 1, size: 1000 })).data;
}

/** Adds the conversations on this device to the server's groups. Deleted groups are left out. */
export async function withChats(groups: BusinessGroup[], gourpType: number): Promise<ListedGroup[]> {
  const chats = new Map((await storedGroups(gourpType)).map((chat) => [chat.groupId, chat]));
  const before = await deleted.read();
  const absent = before.filter((id) => !chats.has(id));
  if (absent.length < before.length) await deleted.write(absent);
  const shown = groups.filter(({ groupId }) => !absent.includes(String(groupId)));
  return shown.map((group) => {
    const chat = chats.get(String(group.groupId));
    return { groupName: chat?.groupName, customerLogo: chat?.customerLogo, ...group, chat };
  });
}

/** A group, described by its last message. */
function groupOf({ groupId, groupName, customerLogo, template }: BusinessGroupItem, groupType: number): ListedGroup {
  const { billNo, title, sendDate: createDate } = templateOf(template);
  return { groupId, groupName, customerLogo, groupType, billNo, title, createDate };
}

const isSameGroup = (one: BusinessGroup, other: BusinessGroup): boolean =>
  Boolean(one.groupId) && String(one.groupId) === String(other.groupId);

/**
 * Puts the groups with unread messages first. The server may list them far below, or not at all any more. So they stay there, by their ids
 * in `brought`, once they are read: whoever has read one comes back to answer.
 */
async function unreadFirst(rows: BusinessGroup[], sourceType: number, brought: Set<string>): Promise<BusinessGroup[]> {
  const stored = await storedGroups(sourceType);
  stored.filter(({ chat_num }) => chat_num > 0).forEach(({ groupId }) => brought.add(groupId));
  const first = stored.filter(({ groupId }) => brought.has(groupId)).map((group) => groupOf(group, sourceType));
  return [...new Set([...first.map((group) => rows.find((row) => isSameGroup(row, group)) ?? group), ...rows])];
}

export function businessGroupList(sourceType: number, onChange: () => void): ListLoader<ListedGroup> {
  const brought = new Set<string>();
  const groups: ListLoader<ListedGroup> = new ListLoader<ListedGroup>(
    {
      load: pagedAs(yavelBusiness.storageOutPlanFilter, async (params) => {
        const load = sources[sourceType] ?? yavelBusiness.storageOutPlanFilter;
        try {
          const { rows, page, total } = readPage(await load(params));
          // The server's `total` is the number of pages here.
          return { itemList: rows, currentPage: page, totalPage: total };
        } catch (failure) {
          // Without a network, the user can still read and write in the groups that are stored on this device.
          const stored = isUnanswered(failure) && !groups.rows.length ? await storedGroups(sourceType) : [];
          if (!stored.length) throw failure;
          tellUnread(failure);
          // oxlint-disable-next-line local/unknown-is-not-none -- the user has just been told.
          return { itemList: stored.map((group) => groupOf(group, sourceType)), currentPage: 1, totalPage: 1 };
        }
      }),
      enrich: async (rows) => {
        const isNew = (row: BusinessGroup): boolean => !groups.rows.some((shown) => isSameGroup(shown, row));
        return withChats(groups.reloading ? await unreadFirst(rows, sourceType, brought) : rows.filter(isNew), sourceType);
      },
      onError: tellUnread,
    },
    onChange,
  );
  return groups;
}
