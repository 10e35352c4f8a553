import type { Params } from '@/api/endpoint';
import { yavelBusiness } from '@/api/yavelBusiness';
import { groupTypes } from '@/chat/chatTypes';
import { loadChat } from '@/chat/loadChat';
import type { ChatListRow } from '@/chat/records';
import { ListLoader } from '@/components/list/ListLoader';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';

/** A group about a business record. The platform creates it with the first message. */
export interface BusinessGroup extends Partial<ChatListRow> {
  groupId?: string | number;
  groupName?: string;
  customerLogo?: string;
  groupType?: number;
  msgCount?: number;
  msgDate?: number;
  billNo?: string;
  title?: string;
  createDate?: string;
}

const sources: Record<number, ((params: Params) => Promise<unknown>) | undefined> = {
  [groupTypes.shipment]: yavelBusiness.storageOutPlanFilter,
  [groupTypes.consultation]: yavelBusiness.beforeSellFilter,
  [groupTypes.afterSales]: yavelBusiness.afterRoleFilter,
};

/** The server knows the groups, this device what was said in them. */
async function withChats(groups: BusinessGroup[], gourpType: number): Promise<BusinessGroup[]> {
  const uid = String(chatUser().chatUserId);
  const { chatDb } = await loadChat();
  const { data } = await chatDb.getBusGroupList({ uid, gourpType, index: 1, size: 1000 });
  const chats = new Map(data.map((chat) => [chat.groupId, chat]));
  return groups.map((group) => {
    const chat = chats.get(String(group.groupId));
    return { ...chat, ...group, msgCount: chat?.chat_num ?? 0, msgDate: chat && chat.chat_last_msg_date * 1000 };
  });
}

export const businessGroupList = (sourceType: number, onChange: () => void): ListLoader<BusinessGroup> =>
  new ListLoader<BusinessGroup>(
    {
      pageNames: ['currentPage', 'pageSize'],
      load: async (params) => {
        const load = sources[sourceType] ?? yavelBusiness.storageOutPlanFilter;
        const { rows, page, total } = readPage((await load(params)) as PageAnswer<BusinessGroup>);
        // What the server calls its total is the number of pages.
        return { itemList: rows, currentPage: page, totalPage: total };
      },
      enrich: (rows) => withChats(rows, sourceType),
      onError: unit.Toast.show,
    },
    onChange,
  );
