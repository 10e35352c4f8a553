import { type Tab, valueOf } from '@/documents/kind';
import type { Operation } from '@/documents/operation';

/** Tabs of records that nobody approves, each with what is done in its state. */
export const inItsState = <Doc>(tabs: Tab<Doc>[], offered: { [state: string]: readonly Operation<Doc>[] }): Tab<Doc>[] =>
  tabs.map((tab) => ({ ...tab, operations: offered[valueOf(tab)] }));
