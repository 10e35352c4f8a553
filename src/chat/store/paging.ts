import type { Database, SqlValue } from '@/platform/database';
import type { ChatPage, ChatTemplateRow } from '../records';

export interface PageAsked {
  /** The page number, starting with 1. */
  index: number;
  size: number;
}

/** One page of a query. `amount` is the number of rows in all pages. */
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

/** Adds the owner to the template, in the form that the screens read. */
export const withTemplate = <Row extends { chat_uuid: string; template: string | null }>(
  row: Row,
): Omit<Row, 'template'> & { template: ChatTemplateRow | null } => ({
  ...row,
  template: row.template === null ? null : { temp_uuid: row.chat_uuid, temp_msg: row.template },
});
