import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { type Database, openDatabase } from '@/platform/database';
import { inTurn } from '../inTurn';
import { schema } from './schema';

let database: Promise<Database> | undefined;
const inOrder = inTurn();

async function openStore(): Promise<Database> {
  const opened = await openDatabase('chat.db');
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

/** One piece of work after the other, so that nobody sees another's half-done work. */
export const read = <T>(work: (db: Database) => Promise<T>): Promise<T> => inOrder(async () => work(await open()));

/** Work that leaves the database unchanged when it fails. */
export const write = <T>(work: (db: Database) => Promise<T>): Promise<T> =>
  read(async (db) => {
    await db.exec('BEGIN IMMEDIATE');
    try {
      const result = await work(db);
      await db.exec('COMMIT');
      return result;
    } catch (error) {
      await db.exec('ROLLBACK');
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
