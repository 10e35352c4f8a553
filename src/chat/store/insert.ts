import type { Database, SqlValue } from '@/platform/database';

/** Adds a row, given as its columns. What follows says what to do about a row that is there, and what to answer. */
export function insert<Answer = never>(db: Database, table: string, row: Record<string, SqlValue>, more = ''): Promise<Answer[]> {
  const columns = Object.keys(row);
  const places = columns.map(() => '?');
  return db.run<Answer>(`INSERT INTO ${table} (${columns.join(', ')}) VALUES (${places.join(', ')}) ${more}`, Object.values(row));
}
