import type { Database } from '@/platform/database';
import { insert } from './insert';
import { read, writeQuietly } from './storage';

interface Counter {
  uid: string;
  /** "contact_new_friend" counts new friend requests. */
  type: string;
}

export const getStatistics = async ({ uid, type }: Counter): Promise<number> => {
  const sql = 'SELECT count_num FROM chat_statistics WHERE count_uid = ? AND count_type = ?';
  const rows = await read((db) => db.run<{ count_num: number }>(sql, [uid, type]));
  return rows[0]?.count_num ?? 0;
};

export type CounterChange = Counter & { tag: 'update' | 'reset' };

export async function changeCounter(db: Database, { uid, type, tag }: CounterChange): Promise<void> {
  const row = { count_uid: uid, count_type: type, count_num: tag === 'update' ? 1 : 0 };
  const next = tag === 'update' ? 'count_num + 1' : '0';
  await insert(db, 'chat_statistics', row, `ON CONFLICT (count_uid, count_type) DO UPDATE SET count_num = ${next}`);
}

/** Adds 1 to a counter, or sets it to 0. */
export const setStatistics = (change: CounterChange): Promise<void> => writeQuietly((db) => changeCounter(db, change));
