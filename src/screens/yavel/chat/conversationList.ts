import { loadChat } from '@/chat/loadChat';
import type { ChatListItem } from '@/chat/records';
import { ListLoader } from '@/components/list/ListLoader';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';

/** The user's conversations on this device. They can be searched by `name`. */
export const conversationList = (onChange: () => void): ListLoader<ChatListItem> =>
  new ListLoader<ChatListItem>(
    {
      load: async ({ current, ...asked }) => {
        const { chatDb } = await loadChat();
        const { data, page, total } = await chatDb.getMsgList({
          ...(asked as { size: number }),
          index: Number(current),
          uid: String(chatUser().chatUserId),
        });
        return { itemList: data, currentPage: page, totalPage: total };
      },
      onError: (message) => unit.warn(['getMsgList', message]),
    },
    onChange,
  );
