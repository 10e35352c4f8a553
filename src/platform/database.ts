export type SqlValue = string | number | null;

/** A local SQL database. */
export interface Database {
  /** Runs statements that take no values. */
  exec: (script: string) => Promise<unknown>;
  /** Runs one statement and gives its rows. Values are bound, never written into the SQL. */
  run: <Row>(sql: string, values?: SqlValue[]) => Promise<Row[]>;
  close: () => Promise<void>;
}

/** With this journal, a change needs one write to the disk, not several. */
export const fastJournal = 'PRAGMA journal_mode = WAL';

/** Opens a database. `settings` are SQL statements that run first. The library is loaded with the first call. */
export async function openDatabase(name: string, settings = fastJournal): Promise<Database> {
  const { openDatabaseAsync } = await import('expo-sqlite');
  const database = await openDatabaseAsync(name);
  const opened: Database = {
    exec: (script) => database.execAsync(script),
    run: <Row>(sql: string, values: SqlValue[] = []) => database.getAllAsync<Row>(sql, values),
    close: () => database.closeAsync(),
  };
  try {
    await opened.exec(settings);
  } catch (error) {
    await opened.close().catch(() => undefined);
    throw error;
  }
  return opened;
}
