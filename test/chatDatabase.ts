import fs from 'node:fs';
import util from 'node:util';
import type { Database, SqlValue } from '@/platform/database';

const library = '../node_modules/expo-sqlite/web/wa-sqlite';
const rowFound = 100;

type Sqlite = Record<string, (...given: unknown[]) => any>;

async function load(): Promise<Sqlite> {
  const wasmBinary = fs.readFileSync(require.resolve(`${library}/wa-sqlite.wasm`));
  const { TextDecoder } = globalThis;
  // The library also needs a decoder for UTF-16, which phones lack.
  globalThis.TextDecoder = util.TextDecoder as typeof TextDecoder;
  const module = await require(`${library}/wa-sqlite.js`)({ wasmBinary });
  globalThis.TextDecoder = TextDecoder;
  return require(`${library}/sqlite-api.js`).Factory(module);
}

/** The database of the web build, in memory. In tests it takes the place of `@/platform/database`. */
export async function openDatabase(): Promise<Database> {
  const sqlite = await load();
  const database: number = await sqlite['open_v2']!(':memory:');
  const statements = new Map<string, number>();

  const prepare = async (sql: string): Promise<number> => {
    const { value } = await sqlite['statements']!(database, sql, { unscoped: true }).next();
    statements.set(sql, value);
    return value;
  };

  return {
    close: async () => undefined,
    exec: (script) => sqlite['exec']!(database, script),
    async run<Row>(sql: string, values: SqlValue[] = []) {
      const statement = statements.get(sql) ?? (await prepare(sql));
      const columns: string[] = sqlite['column_names']!(statement);
      const rows: Row[] = [];
      sqlite['bind_collection']!(statement, values);
      try {
        while ((await sqlite['step']!(statement)) === rowFound) {
          const row: SqlValue[] = sqlite['row']!(statement);
          rows.push(Object.fromEntries(columns.map((column, index) => [column, row[index]])) as Row);
        }
      } finally {
        // Resetting reports the statement's error a second time.
        sqlite['reset']!(statement).catch(() => undefined);
      }
      return rows;
    },
  };
}
