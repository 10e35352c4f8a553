import { loadChat } from '@/chat/loadChat';
import type { ChatListItem } from '@/chat/records';
import { ListLoader } from '@/components/list/ListLoader';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';

/** The user's conversations on this device, the latest first. While `isHeld`, the shown ones keep their places, and others join at the end. */
export function conversationList(onChange: () => void, isHeld: () => boolean): ListLoader<ChatListItem> {
  const list: ListLoader<ChatListItem> = new ListLoader<ChatListItem>(
    {
      load: async ({ current, ...asked }) => {
        const { chatDb } = await loadChat();
        const { data, page, total } = await chatDb.getMsgList({
          ...(asked as { size: number }),
          index: Number(current),
          uid: String(chatUser().chatUserId),
        });
        const places = new Map(list.rows.map(({ chat_lid }, place) => [chat_lid, place]));
        const placeOf = ({ chat_lid }: ChatListItem): number => places.get(chat_lid) ?? places.size;
        const itemList = isHeld() ? [...data].sort((one, other) => placeOf(one) - placeOf(other)) : data;
        return { itemList, currentPage: page, totalPage: total };
      },
      onError: (message) => unit.warn(['getMsgList', message]),
    },
    onChange,
  );
  return list;
}
