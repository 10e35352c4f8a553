import { chatDb } from '@/chat/store/chatDb';
import { write } from '@/chat/store/storage';

jest.mock('@/platform/database', () => jest.requireActual('./chatDatabase'));

const friend = '2';
const page = { index: 1, size: 20 };

/** Gives a user this number of messages from one friend. One in ten is a notice. */
const fill = (uid: string, messages: number): Promise<unknown> =>
  write((db) =>
    db.exec(`
      INSERT INTO chat_friend VALUES (NULL, '${uid}', '${friend}', '王芳', '', 1, 1, 0);
      INSERT INTO chat_list VALUES (NULL, '${uid}', '${friend}', 1, 0, '', 1, 0, 0, 0, NULL);
      WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < ${messages})
      INSERT INTO chat_message
        SELECT NULL, '${uid}', '${uid} ' || i, '${friend}', '第' || i || '条', i, 1, 1, iif(i % 10, NULL, 441 + i % 5), 1, 1, 1, 5, 1, NULL FROM n`),
  );

async function medianOf(work: () => Promise<unknown>): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < 101; run++) {
    const start = process.hrtime.bigint();
    await work();
    times.push(Number(process.hrtime.bigint() - start) / 1e6);
  }
  return times.toSorted((one, other) => one - other)[50]!;
}

test('opening a conversation, with few and with many stored messages', async () => {
  for (const messages of [200, 200_000]) {
    const uid = String(messages);
    await fill(uid, messages);
    const times = {
      conversation: await medianOf(() => chatDb.getMsgDetailList({ uid, friend, msgType: 1, ...page })),
      list: await medianOf(() => chatDb.getMsgList({ uid, ...page })),
      notices: await medianOf(() => chatDb.getNoticeList({ uid, busType: 440, ...page })),
    };
    const shown = Object.entries(times).map(([name, time]) => `${name} ${time.toFixed(2)} ms`);
    process.stdout.write(`${messages} messages: ${shown.join(', ')}\n`);
  }
}, 60_000);
