import { type Database, fastJournal, openDatabase as open } from './database.ts';

export type { Database, SqlValue } from './database.ts';

/** Browsers support the fast journal only for a database that no other tab uses. */
const settings = `PRAGMA locking_mode = EXCLUSIVE; ${fastJournal}`;

/** Only one tab can have a database open. A second tab waits until the first is closed, and continues with the same data. */
export const openDatabase = (name: string): Promise<Database> =>
  new Promise((resolve, reject) => {
    const work = async (): Promise<void> => {
      const database = await open(name, settings);
      // The lock is held until the database or the page is closed.
      await new Promise<void>((release) => resolve({ ...database, close: () => database.close().finally(release) }));
    };
    navigator.locks.request(name, work).catch(reject);
  });
