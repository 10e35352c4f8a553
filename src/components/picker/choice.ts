import type { Paged, Params } from '@/api/endpoint';
import type { PageAnswer } from '../list/readPage';

/** One choice of a picker. */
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
  /** Returns the ticked choices after a press, if some choices exclude others. */
  afterTick?: (ticked: Choice[], pressed: Choice) => Choice[];
  showSearchBar?: boolean;
  showAll?: boolean;
  /** Stands above the choices in place of the row's title. */
  title?: string;
  /** The text if there are no choices. It says why. */
  emptyText?: string;
  /** Whether the choice can be removed. Default: yes, unless the row is required or marked. */
  canClear?: boolean;
  /** Offers the typed text itself as a choice. */
  showAdd?: boolean;
  /** Open forms to add or change a record. They return true if that was done: then the list is loaded again. */
  onAdd?: () => Promise<boolean>;
  onEdit?: (entry: any) => Promise<boolean>;
}

/** The choices whose label contains the text, for pickers whose server doesn't search. */
export function matching<Entry extends Choice>(entries: Entry[], text: unknown): Entry[] {
  const typed = String(text ?? '').toLowerCase();
  return entries.filter(({ label }) => `${label ?? ''}`.toLowerCase().includes(typed));
}
