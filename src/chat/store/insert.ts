import type { Database, SqlValue } from '@/platform/database';

/** Inserts a row, given by its columns. `more` is SQL after the values: what to do if the row exists, and what to return. */
export function insert<Answer = never>(db: Database, table: string, row: Record<string, SqlValue>, more = ''): Promise<Answer[]> {
  const columns = Object.keys(row);
  const places = columns.map(() => '?');
  return db.run<Answer>(`INSERT INTO ${table} (${columns.join(', ')}) VALUES (${places.join(', ')}) ${more}`, Object.values(row));
}
