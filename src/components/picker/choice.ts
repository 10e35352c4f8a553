import type { Paged, Params } from '@/api/endpoint';
import type { PageAnswer } from '../list/readPage';

/** An entry of a picker. */
export interface Choice {
  label?: string;
  value?: any;
  disabled?: boolean;
  children?: Choice[];
  childList?: Choice[];
}

export type ChoiceLoader = ((params: Record<string, any>) => Promise<PageAnswer<any>>) & Paged;

/** Settings of a `select` row's picker. */
export interface SelectSettings {
  /** A loader of pages, or the fixed choices. */
  list?: ChoiceLoader | Choice[];
  searchName?: string;
  params?: Params;
  pageSize?: number;
  multiple?: boolean;
  /** What is ticked after a press, where some entries exclude others. */
  afterTick?: (ticked: Choice[], pressed: Choice) => Choice[];
  showSearchBar?: boolean;
  showAll?: boolean;
  /** Says why nothing is offered. */
  emptyText?: string;
  /** The choice can be taken back. So it is in a row that is neither required nor marked, unless this says otherwise. */
  canClear?: boolean;
  /** Offers the typed text itself as a choice. */
  showAdd?: boolean;
  /** Enter a new record, and change one, in a form of their own. True when that was done: then the list is read again. */
  onAdd?: () => Promise<boolean>;
  onEdit?: (entry: any) => Promise<boolean>;
}

/** Those whose label holds the text: the search of a picker whose server does not search. */
export function matching<Entry extends Choice>(entries: Entry[], text: unknown): Entry[] {
  const typed = String(text ?? '').toLowerCase();
  return entries.filter(({ label }) => `${label ?? ''}`.toLowerCase().includes(typed));
}
