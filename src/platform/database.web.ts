import { type Database, fastJournal, openDatabase as open } from './database.ts';

export type { Database, SqlValue } from './database.ts';

/** Browsers have that journal only for a database that nobody shares. */
const settings = `PRAGMA locking_mode = EXCLUSIVE; ${fastJournal}`;

/** Only one tab can have a database open. Another one waits until that is closed, and goes on with the same data. */
export const openDatabase = (name: string): Promise<Database> =>
  new Promise((resolve, reject) => {
    const work = async (): Promise<void> => {
      const database = await open(name, settings);
      // The lock is held until the database closes, or the page goes.
      await new Promise<void>((release) => resolve({ ...database, close: () => database.close().finally(release) }));
    };
    navigator.locks.request(name, work).catch(reject);
  });
