import type { Collected } from '@/api/yavelCollection';
import { messageTypes } from '@/chat/chatTypes';
import { type Handlers, refuse } from '../handlers/handler';
import { page } from '../handlers/page';
import { asUser } from './answers';
import { dateText, findMessage } from './messages';
import { type ChatUser, findGroup, findUser } from './state';

const collected: (Collected & { owner: string })[] = [];

const kinds: Record<number, string | undefined> = { [messageTypes.image]: 'image', [messageTypes.file]: 'file' };

function collect(me: ChatUser, msgId: unknown): void {
  const found = findMessage(msgId) ?? refuse('该消息不能收藏');
  const { type, message, sender, groupId, takenAt } = found;
  const user = findUser(sender);
  const { text, fileName, address, reminderContent } = message;
  collected.unshift({
    owner: me.chatUserId,
    collectId: String(collected.length + 1),
    collectDate: dateText(),
    msgSources: findGroup(groupId)?.groupName || user?.nikeName || '群聊',
    collectMessage: [
      {
        sendUserNick: user?.nikeName ?? '',
        sendUserHeadPortrait: user?.headPortrait ?? '',
        msgType: kinds[type] ?? 'text',
        sendContent: text ?? reminderContent ?? fileName ?? address ?? '',
        msgDate: dateText(new Date(takenAt)),
      },
    ],
  });
}

export const yavelCollection = {
  addCollection: asUser((me, { msgId }) => collect(me, msgId)),
  queryCollection: asUser((me, body) => {
    const own = collected.filter(({ owner }) => owner === me.chatUserId);
    return page(own, body);
  }),
  deleteCollection: asUser((me, { collectId }) => {
    const index = collected.findIndex((entry) => entry.owner === me.chatUserId && entry.collectId === String(collectId));
    if (index >= 0) collected.splice(index, 1);
  }),
} satisfies Handlers['yavelCollection'];
