import { yavelCommon } from '@/api/yavelCommon';
import { isFull } from '@/core/unit/texts';
import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { chatMessage } from './chatMessage';
import { currentClient, isCurrent, retryInterval } from './client';
import { parseRecord } from './previews';
import { tellUntold } from './reading';
import type { DecodedMessage } from './records';
import { chatDb } from './store/chatDb';
import { getChatUserId } from './store/storage';
import { inOrder, storeMessage } from './storeMessage';

const pageSize = 100;

/** Only the ERP has red envelopes. */
export const checkSysId = (): boolean => appStore.getState().account.sysId === 1;

const idOf = ({ commMessage, systemMessage }: DecodedMessage): string => (commMessage ?? systemMessage)?.msgId ?? '';

/**
 * Pulls messages again that could not be fetched or stored: they still wait at the server. Each time the pause is twice as long, because a
 * device may be full for hours.
 */
export function pullAgain(fault: string, error: unknown): void {
  warn(fault, error);
  if (isFull(error)) appStore.dispatch({ type: 'GET_YAVEL_FULL', isFull: true });
  const client = currentClient();
  // An empty text means that there was nothing to store.
  if (error === '' || !client || client.willPull) return;
  client.willPull = true;
  setTimeout(() => {
    client.willPull = false;
    if (isCurrent(client)) void pullOfflineMessage();
  }, client.pullPause);
  client.pullPause *= 2;
}

/** Stores a pulled message if it is new, and returns its id as handled. Rejects if the message has to be pulled again. */
export async function getOffMessage(message: DecodedMessage): Promise<string> {
  const msgId = idOf(message);
  const uid = getChatUserId();
  if (!(await chatDb.checkChatMsgExist({ msgId, uid }))) await storeMessage(message, uid);
  return msgId;
}

/** Handles pulled messages in their order. Returns the ids of those that the server can delete. */
async function handle(messages: DecodedMessage[], isWanted = (): boolean => true): Promise<string[]> {
  const handled: string[] = [];
  for (const message of messages) {
    if (!isWanted()) break;
    await getOffMessage(message).then(
      (id) => handled.push(id),
      (error: unknown) => pullAgain('getOffMessage err', error),
    );
  }
  return handled;
}

/** The server keeps waiting messages as records of the protocol, or as their JSON texts. */
const readMessages = (records: (object | string)[] = []): DecodedMessage[] =>
  records
    .map((record) => (typeof record === 'string' ? parseRecord<DecodedMessage>(record) : record))
    .filter((message): message is DecodedMessage => Boolean(message && idOf(message)));

/** Pulls the red-envelope messages of the time offline. The server removes those that are reported as handled from its first page. */
export async function pullOfflineSystemMsg(): Promise<void> {
  while (checkSysId()) {
    const page = await yavelCommon.getRedEnvelopeSystemMessage({ currentPage: 1, pageSize });
    const msgIds = await handle(readMessages(page.records), checkSysId);
    // Messages that can't be handled would otherwise be pulled again without end.
    if (!msgIds.length) return;
    await yavelCommon.redEnvelopeOfflineSuccess({ msgIds });
    if (!page.pages) return;
  }
}

async function pullPages(): Promise<void> {
  const uid = getChatUserId();
  const isSameUser = (): boolean => uid === getChatUserId();
  // The next page begins after this one, even if some messages of this page stay at the server because they could not be handled.
  let offset: string | undefined = '';
  while (offset !== undefined && isSameUser()) {
    const page = await yavelCommon.pullOfflineMessage({ pullCount: pageSize, offset });
    const handled = await handle(readMessages(page.msgContent), isSameUser);
    if (handled.length && isSameUser()) await yavelCommon.offlineSuccess(handled);
    // After a holiday there are many pages: what has come can be read meanwhile.
    chatMessage.freshNewMessage({});
    offset = page.msgContent?.length && page.offset !== offset ? page.offset : undefined;
  }
}

let waiting: Promise<void> | undefined;

/** Pulls the messages of the time offline. Calls before the pull has begun share the same pull. */
export function pullOfflineMessage(): Promise<void> {
  waiting ??= inOrder(async () => {
    waiting = undefined;
    chatMessage.freshNewMessage({ type: 'offline', value: 'receiving' });
    try {
      await pullPages();
      // In a hall, the line often breaks while Wi-Fi stays connected. Then only this shows that it is back.
      tellUntold();
      await pullOfflineSystemMsg();
    } catch (error) {
      pullAgain('回执失败', error);
    }
    const client = currentClient();
    if (client && !client.willPull) {
      client.pullPause = retryInterval;
      appStore.dispatch({ type: 'GET_YAVEL_FULL', isFull: false });
    }
    chatMessage.freshNewMessage({ type: 'offline', value: 'completed' });
  });
  return waiting;
}
