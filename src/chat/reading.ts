import { yavelCommon } from '@/api/yavelCommon';
import { onRecovered } from '@/core/connection';
import { events } from '@/core/events';
import { isUnanswered } from '@/core/requests/requestClient';
import { chatDb } from './store/chatDb';
import type { Chat } from './store/messages';
import { getChatUserId } from './store/storage';

type Reading = Chat & { upTo: number };

/** What was read while the server could not be reached. It is told once the device is connected again. */
const untold = new Map<string, Reading>();

async function tell(reading: Reading): Promise<void> {
  const [chatType, readObjectId] = [String(reading.msgType), String(reading.friend)];
  try {
    await yavelCommon.messageRead({ chatType, readObjectId });
  } catch (failure) {
    if (isUnanswered(failure)) untold.set(`${chatType}/${readObjectId}`, reading);
    throw failure;
  }
  await chatDb.setRead(reading);
  events.post('msgListRead', '');
}

/** Marks a conversation as read, at the server and on this device. What comes meanwhile stays unread: the user may have left. */
export const markRead = async (chat: Chat): Promise<void> => tell({ ...chat, upTo: await chatDb.getLastId() });

/** Tells what could not be told before. What fails again is kept for the next time. */
export function tellUntold(): void {
  const readings = [...untold.values()];
  untold.clear();
  // oxlint-disable-next-line local/unknown-is-not-none -- see above.
  for (const reading of readings) if (reading.uid === getChatUserId()) void tell(reading).catch(() => undefined);
}

onRecovered(tellUntold);
