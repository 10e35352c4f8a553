import { formatDate } from '@/core/unit/dates';
import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { chatMessage } from './chatMessage';
import { systemTypes } from './chatTypes';
import { type Client, isCurrent } from './client';
import { pullAgain, pullOfflineMessage } from './offline';
import type { DecodedMessage } from './records';
import { chatDb } from './store/chatDb';
import { inOrder, storeMessage } from './storeMessage';

/** Tells the server that a message has arrived, so that it isn't sent again. */
export function setResponse(client: Client, session: string): void {
  try {
    const recvDate = formatDate(Date.now(), 'YYYY-MM-DD HH:mm:ss');
    client.write(chatMessage.setResponse({ code: 0, msg: '成功', recvDate }, session));
  } catch (error) {
    warn('getMessage resMsg error', error);
  }
}

/** A group's last messages may arrive after the message that deletes the group. */
const waitForRest = (): Promise<void> => new Promise((done) => setTimeout(done, 1000));

/** Stores a pushed message, tells the screens, and acknowledges it. A message without acknowledgement comes again with the next pull. */
export async function getMessage(message: DecodedMessage, client: Client, session: string): Promise<void> {
  const { msgId, systemMsgType } = { ...message.commMessage, ...message.systemMessage };
  if (systemMsgType === systemTypes.GroupDelete) await waitForRest();
  await inOrder(async () => {
    if (!isCurrent(client)) return;
    if (msgId && (await chatDb.checkChatMsgExist({ msgId, uid: client.uid }))) return;
    const news = await storeMessage(message, client.uid);
    if (!news) return;
    chatMessage.freshNewMessage(news);
    setResponse(client, session);
    // There is room again: what has waited for it is pulled at once.
    if (appStore.getState().yavel.isFull) {
      appStore.dispatch({ type: 'GET_YAVEL_FULL', isFull: false });
      void pullOfflineMessage();
    }
  }).catch((error: unknown) => pullAgain('getMessage error', error));
}
