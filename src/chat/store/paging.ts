import type { Database, SqlValue } from '@/platform/database';
import type { ChatPage, ChatTemplateRow } from '../records';

export interface PageAsked {
  /** From 1 on. */
  index: number;
  size: number;
}

/** One page of a query. `amount` is the number of rows that the whole query would give. */
export async function getPage<Row>(
  db: Database,
  { index, size }: PageAsked,
  amount: number,
  sql: string,
  values: SqlValue[],
): Promise<ChatPage<Row>> {
  const data = await db.run<Row>(`${sql} LIMIT ? OFFSET ?`, [...values, size, (index - 1) * size]);
  return { data, page: index, total: Math.max(1, Math.ceil(amount / size)) };
}

/** The template beside its owner, as the screens read it. */
export const withTemplate = <Row extends { chat_uuid: string; template: string | null }>(
  row: Row,
): Omit<Row, 'template'> & { template: ChatTemplateRow | null } => ({
  ...row,
  template: row.template === null ? null : { temp_uuid: row.chat_uuid, temp_msg: row.template },
});
