import { alert } from '@/components/overlay/alert';
import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { type Database, openDatabase } from '@/platform/database';
import { currentClient } from '../client';
import { inTurn } from '../inTurn';
import { schema, startCounting } from './schema';

const name = 'chat.db';
let database: Promise<Database> | undefined;
const inOrder = inTurn();

async function openStore(): Promise<Database> {
  const opened = await openDatabase(name);
  await opened.exec(schema);
  const [counted] = await opened.run<{ user_version: number }>('PRAGMA user_version');
  if (!counted?.user_version) await opened.exec(startCounting);
  return opened;
}

/** Opens the database once for all callers. After a failure, the next call tries again. */
export function open(): Promise<Database> {
  database ??= openStore().catch((error: unknown) => {
    database = undefined;
    warn('DB error', error);
    throw error;
  });
  return database;
}

/** The database file is damaged, as a whole or in parts. Trying again would not help. */
const isDamage = (error: unknown): boolean => /is not a database|malformed/.test(String(error));

/** Replaces a damaged database with a new one. The old messages are lost, but new ones can be stored. */
async function startAnew(): Promise<void> {
  const damaged = await database?.catch(() => undefined);
  database = undefined;
  await damaged?.close().catch((error: unknown) => warn('DB error', error));
  const { setAside } = await import('@/platform/setAside');
  await setAside(name);
  // The connection remembers row ids of the old database, so a new connection is made.
  currentClient()?.giveUp();
  const text = '本机的聊天记录已损坏，无法读取，现已重新建立。新消息可以正常收发。尚未发出的消息已丢失，请重新发送。';
  alert('', text, [{ text: '确定' }]);
}

/** Runs one piece of work after the other, so that none sees the half-done changes of another. */
export const read = <T>(work: (db: Database) => Promise<T>): Promise<T> =>
  inOrder(async () => {
    try {
      return await work(await open());
    } catch (error) {
      if (!isDamage(error)) throw error;
      await startAnew();
      return work(await open());
    }
  });

/** Changes the database. If the work fails, nothing is changed. */
export const write = <T>(work: (db: Database) => Promise<T>): Promise<T> =>
  read(async (db) => {
    await db.exec('BEGIN IMMEDIATE');
    try {
      const result = await work(db);
      await db.exec('COMMIT');
      return result;
    } catch (error) {
      // After some errors, SQLite has already ended the transaction.
      await db.exec('ROLLBACK').catch(() => undefined);
      throw error;
    }
  });

/** Changes the database. A failure is only logged, because no caller could do anything about it. */
export const writeQuietly = (work: (db: Database) => Promise<unknown>): Promise<void> =>
  write(work).then(
    () => undefined,
    (error: unknown) => warn('DB error', error),
  );

/** The chat user id of the signed-in user. Empty until the messaging user is known. */
export const getChatUserId = (): string => String(appStore.getState().yavel.userInfo.chatUserId ?? '');
