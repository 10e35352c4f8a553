import { type Tab, valueOf } from '@/documents/kind';
import type { Operation } from '@/documents/operation';

/** The tabs of records without an approval, each with the operations of its state. */
export const inItsState = <Doc>(tabs: Tab<Doc>[], offered: { [state: string]: readonly Operation<Doc>[] }): Tab<Doc>[] =>
  tabs.map((tab) => ({ ...tab, operations: offered[valueOf(tab)] }));
