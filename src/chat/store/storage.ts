import { alert } from '@/components/overlay/alert';
import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { type Database, openDatabase } from '@/platform/database';
import { currentClient } from '../client';
import { inTurn } from '../inTurn';
import { schema } from './schema';

const name = 'chat.db';
let database: Promise<Database> | undefined;
const inOrder = inTurn();

async function openStore(): Promise<Database> {
  const opened = await openDatabase(name);
  await opened.exec(schema);
  return opened;
}

/** Opened once for all callers. After a failure the next call tries again. */
export function open(): Promise<Database> {
  database ??= openStore().catch((error: unknown) => {
    database = undefined;
    warn('DB error', error);
    throw error;
  });
  return database;
}

/** The file is not a database any more, or some of its pages are not. No other attempt would end better. */
const isDamage = (error: unknown): boolean => /is not a database|malformed/.test(String(error));

/** There is no room for what was to be written. */
export const isFull = (error: unknown): boolean => /disk is full/.test(String(error));

/** What was in a damaged database is lost to the user. What comes from now on must not be. */
async function startAnew(): Promise<void> {
  const damaged = await database?.catch(() => undefined);
  database = undefined;
  await damaged?.close().catch((error: unknown) => warn('DB error', error));
  const { setAside } = await import('@/platform/setAside');
  await setAside(name);
  // The connection knows how far it has sent by the numbers of the old one.
  currentClient()?.giveUp();
  const text = '本机的聊天记录已损坏，无法读取，现已重新建立。新消息可以正常收发。尚未发出的消息已丢失，请重新发送。';
  alert('', text, [{ text: '确定' }]);
}

/** One piece of work after the other, so that nobody sees another's half-done work. */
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

/** Work that leaves the database unchanged when it fails. */
export const write = <T>(work: (db: Database) => Promise<T>): Promise<T> =>
  read(async (db) => {
    await db.exec('BEGIN IMMEDIATE');
    try {
      const result = await work(db);
      await db.exec('COMMIT');
      return result;
    } catch (error) {
      // Some faults have ended it already.
      await db.exec('ROLLBACK').catch(() => undefined);
      throw error;
    }
  });

/** The same for changes whose failure no caller can do anything about. */
export const writeQuietly = (work: (db: Database) => Promise<unknown>): Promise<void> =>
  write(work).then(
    () => undefined,
    (error: unknown) => warn('DB error', error),
  );

/** The chat user id of the signed-in user; empty before the messaging side knows it. */
export const getChatUserId = (): string => String(appStore.getState().yavel.userInfo.chatUserId ?? '');
