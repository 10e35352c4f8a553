import { yavelCommon } from '@/api/yavelCommon';
import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { chatMessage } from './chatMessage';
import { currentClient, isCurrent, retryInterval } from './client';
import { parseRecord } from './previews';
import type { DecodedMessage } from './records';
import { chatDb } from './store/chatDb';
import { getChatUserId } from './store/storage';
import { inOrder, storeMessage } from './storeMessage';

const pageSize = 100;

/** Red envelopes are a matter of the ERP. */
export const checkSysId = (): boolean => appStore.getState().account.sysId === 1;

const idOf = ({ commMessage, systemMessage }: DecodedMessage): string => (commMessage ?? systemMessage)?.msgId ?? '';

/**
 * What could not be fetched or stored waits at the server. It is asked for again while the connection stands, each time after
 * twice as long: a device may be full for hours.
 */
export function pullAgain(fault: string, error: unknown): void {
  warn(fault, error);
  const client = currentClient();
  // An empty text says that there was nothing to store.
  if (error === '' || !client || client.willPull) return;
  client.willPull = true;
  setTimeout(() => {
    client.willPull = false;
    if (isCurrent(client)) void pullOfflineMessage();
  }, client.pullPause);
  client.pullPause *= 2;
}

/** Stores a pulled message that is not there yet. Gives the id under which it counts as handled; rejects when it has to come again. */
export async function getOffMessage(message: DecodedMessage): Promise<string> {
  const msgId = idOf(message);
  const uid = getChatUserId();
  if (!(await chatDb.checkChatMsgExist({ msgId, uid }))) await storeMessage(message, uid);
  return msgId;
}

/** Handles pulled messages in their order and gives the ids of those that are done with. */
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

/** Messages wait at the server as the protocol's records, or as their JSON texts. */
const readMessages = (records: (object | string)[] = []): DecodedMessage[] =>
  records
    .map((record) => (typeof record === 'string' ? parseRecord<DecodedMessage>(record) : record))
    .filter((message): message is DecodedMessage => Boolean(message && idOf(message)));

/** Pulls the red-envelope messages that arrived meanwhile. Reported ones leave the server's first page. */
export async function pullOfflineSystemMsg(): Promise<void> {
  while (checkSysId()) {
    const page = await yavelCommon.getRedEnvelopeSystemMessage({ currentPage: 1, pageSize });
    const msgIds = await handle(readMessages(page.records), checkSysId);
    // What cannot be handled would come again and again.
    if (!msgIds.length) return;
    await yavelCommon.redEnvelopeOfflineSuccess({ msgIds });
    if (!page.pages) return;
  }
}

async function pullPages(): Promise<void> {
  const uid = getChatUserId();
  const isSameUser = (): boolean => uid === getChatUserId();
  // The next page begins after this one even when some of its messages could not be handled and stay at the server.
  let offset: string | undefined = '';
  while (offset !== undefined && isSameUser()) {
    const page = await yavelCommon.pullOfflineMessage({ pullCount: pageSize, offset });
    const handled = await handle(readMessages(page.msgContent), isSameUser);
    if (handled.length && isSameUser()) await yavelCommon.offlineSuccess(handled);
    offset = page.msgContent?.length && page.offset !== offset ? page.offset : undefined;
  }
}

let waiting: Promise<void> | undefined;

/** Pulls what arrived while the user was away. Asked for again before it has begun, it is the same pull. */
export function pullOfflineMessage(): Promise<void> {
  waiting ??= inOrder(async () => {
    waiting = undefined;
    chatMessage.freshNewMessage({ type: 'offline', value: 'receiving' });
    try {
      await pullPages();
      await pullOfflineSystemMsg();
    } catch (error) {
      pullAgain('回执失败', error);
    }
    const client = currentClient();
    if (client && !client.willPull) client.pullPause = retryInterval;
    chatMessage.freshNewMessage({ type: 'offline', value: 'completed' });
  });
  return waiting;
}
