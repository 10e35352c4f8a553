import { type Paged, type Params, usualPages } from '@/api/endpoint';
import { isFresh } from '@/core/outdated';
import { failureText } from '@/core/unit/texts';
import { readAll } from './readAll';
import { type PageAnswer, type ReadPage, readPage } from './readPage';
import { isSet } from './searchParams';

export interface ListSource<Row> {
  /** Asks the server for one page. */
  load: ((params: Params) => Promise<PageAnswer<Row>>) & Paged;
  /** The method that `load` will call, if that is known only at the time of the request. */
  method?: () => Paged;
  pageSize?: number;
  /** Further parameters, read anew for every page: the tab's filter, the permission. */
  params?: () => Params;
  /** Completes new rows, with company or user names for example. */
  enrich?: (rows: Row[]) => Promise<Row[]>;
  /** A failure removes the rows, for lists where people would act on outdated rows. Otherwise they stay. */
  dropsRows?: boolean;
  /** Called with a failure that the user should see. */
  onError?: (message: string) => void;
}

/** "before" the first answer, "after" an answer, or the last request ended in an "error". */
export type ListPhase = 'before' | 'after' | 'error';

/** Lists of rows that were loaded again without the user asking for it: what is as it was stays ticked. */
export const readByItself = new WeakSet<readonly unknown[]>();

/**
 * The paging rules of every list.
 *
 * A reload is always sent, even while other requests are under way: only the answer to the newest request counts. Only one next page is
 * asked for at a time. After a failure, nothing is asked for until the user tries again. Then the failed page is asked for again, not
 * skipped.
 */
export class ListLoader<Row> {
  rows: Row[] = [];
  total = 0;
  phase: ListPhase = 'before';
  /** The total is known: the server has told it, or all rows are there. */
  isCounted = false;
  /** The first page is being fetched. */
  reloading = false;
  /** A next page is being fetched. */
  loading = false;
  /** The search conditions, in the server's names. */
  searchParams: Params = {};
  /** When the first page was loaded. */
  readAt = 0;
  /** How often other rows were asked for. The user sees them from the first one on. */
  searches = 0;
  /** The last page that was loaded, and the number of all pages. */
  page = 0;
  pages = 1;

  private newest = 0;
  /** What the shown rows were asked for by, as a text. */
  private asked = '';
  /** The search conditions of the shown rows. */
  private searchedBy: Params = {};
  /** How many pages the last reload has asked for, and whether that was `readAgain`. */
  private begun = 1;
  private isByItself = false;
  /** The next page, while it is being fetched. */
  private coming?: Promise<void>;
  /** The user has reached the end of the list meanwhile. A FlatList tells it only once. */
  private isAtEnd = false;
  /** The first page of the current search is not loaded yet: the rows are those of an earlier search. */
  private isOutdated = true;

  constructor(
    private source: ListSource<Row>,
    /** Runs after every change of the fields above. */
    private onChange: () => void,
  ) {}

  /** The rows were read so long ago that colleagues may have changed them. */
  get isOld(): boolean {
    return this.phase === 'after' && !this.reloading && !isFresh(this.readAt);
  }

  /** False, too, once all conditions of a search were taken back. */
  get isSearched(): boolean {
    return Object.values(this.searchParams).some(isSet);
  }

  /** Whether what stands there was found by a search: before its answer comes, there are other rows. */
  get showsFinds(): boolean {
    return Object.values(this.rows.length ? this.searchedBy : this.searchParams).some(isSet);
  }

  /** False while the rows of an earlier search stand there. */
  get isAnswered(): boolean {
    return !this.rows.length || this.searchParams === this.searchedBy;
  }

  get hasMore(): boolean {
    return this.page < this.pages;
  }

  /** Loads the first page again, with the same search conditions. */
  reload = (): Promise<void> => this.begin(1);

  /** Loads all shown pages again after a change. With fewer rows the user would lose their place, and might press the wrong row. */
  readAgain = (): Promise<void> => this.begin(this.shownPages, true);

  /** How many pages to load again. After a reload that is still under way, or has failed, the next one asks for as many pages. */
  private get shownPages(): number {
    return this.isOutdated ? this.begun : this.page;
  }

  /** Loads the first `count` pages in one request. */
  private begin(count: number, isByItself = false): Promise<void> {
    this.begun = count;
    this.isByItself = isByItself;
    this.reloading = true;
    this.isAtEnd ||= this.loading;
    this.loading = false;
    this.isOutdated = true;
    return this.fetch(1, count);
  }

  /** The properties of a drawn list that concern its paging. */
  get paging() {
    const hasFailed = this.phase === 'error';
    return {
      phase: this.phase,
      searches: this.searches,
      refreshing: this.reloading && this.rows.length > 0,
      loading: this.loading || (this.reloading && hasFailed),
      hasMore: this.hasMore,
      onEndReached: (): void => void this.next(),
      onRetry: hasFailed ? (): void => void this.retry() : undefined,
    };
  }

  /** Loads the next page, but not after a failure: lists call this with every redraw, so it would go on for ever. */
  next = async (): Promise<void> => {
    this.isAtEnd ||= this.reloading && this.rows.length > 0;
    if (this.phase !== 'error') await this.fetchNext();
  };

  /** The user asks again for a page that could not be loaded. */
  retry = (): Promise<void> => this.fetchNext();

  private async fetchNext(): Promise<void> {
    if (this.reloading) return;
    if (this.loading) return this.coming;
    if (this.isOutdated) return this.begin(this.begun, this.isByItself);
    if (!this.hasMore) return;
    this.loading = true;
    this.coming = this.fetch(this.page + 1);
    await this.coming;
  }

  search = (conditions: Params): Promise<void> => {
    this.searchParams = conditions;
    return this.reload();
  };

  /** Leads the user to the first row, for what was just added there. */
  showFirst = (): void => {
    this.searches += 1;
    this.onChange();
  };

  /** A pull to refresh drops the search conditions. */
  refresh = (): Promise<void> => this.search({});

  /** Removes the rows, if they belong to something that is no longer shown. */
  clear = (): void => {
    this.stop();
    this.drop();
    this.phase = 'before';
    this.reloading = false;
    this.loading = false;
    this.onChange();
  };

  /** Removes the rows. The next request asks for the first page again. */
  private drop(): void {
    this.rows = [];
    this.isCounted = false;
    this.isOutdated = true;
    this.begun = 1;
    this.isAtEnd = false;
  }

  /** Answers that are still under way will be dropped. */
  stop = (): void => {
    this.newest += 1;
  };

  private async fetch(page: number, count = 1): Promise<void> {
    const request = ++this.newest;
    const isNewest = (): boolean => request === this.newest;
    const { load, method, enrich, params, pageSize = 20 } = this.source;
    if (page === 1 && !this.rows.length) this.phase = 'before';
    this.onChange();
    let asked = '';
    try {
      asked = JSON.stringify({ ...params?.(), ...this.searchParams });
      const [pageName, sizeName] = (method?.() ?? load).pageNames ?? usualPages;
      const ask = async (wanted: number, size: number): Promise<ReadPage<Row>> =>
        readPage(await load({ [pageName]: wanted, [sizeName]: size, ...params?.(), ...this.searchParams }));
      const size = pageSize * count;
      let answer = await ask(page, size);
      /** How many pages the server takes for one. */
      let joined = count;
      // Some servers don't send that many rows at once: then each page is asked for, and all are shown together.
      if (count > 1 && answer.rows.length < Math.min(size, answer.total ?? (answer.pages > 1 ? size : 0))) {
        joined = 1;
        const rows = await readAll(async (each) => {
          answer = await ask(each, pageSize);
          return { records: answer.rows, pages: isNewest() ? Math.min(answer.pages, count) : 0 };
        });
        answer = { ...answer, rows };
      }
      // If names cannot be loaded, the rows are shown without them.
      const rows = enrich && isNewest() ? await enrich(answer.rows).catch(() => answer.rows) : answer.rows;
      if (!isNewest()) return;
      if (page > 1 && this.isCounted && answer.total !== undefined && answer.total !== this.total) {
        // Rows have gone or come since, and moved the others: some would never be shown, or twice.
        this.loading = false;
        return await this.begin(page, true);
      }
      this.rows = page === 1 ? rows : [...this.rows, ...rows];
      if (page === 1) {
        this.readAt = Date.now();
        // What was searched for may only come once the list is read again by itself: after a lost connection, for example.
        if (this.searchParams !== this.searchedBy || (!this.isByItself && asked !== this.asked)) this.searches += 1;
        this.asked = asked;
        this.searchedBy = this.searchParams;
      }
      if (this.isByItself) readByItself.add(this.rows);
      this.page = count > 1 ? count : answer.page || page;
      // If the total is unknown, there may be fewer pages: the next request tells.
      const pages = answer.pages * joined;
      this.pages = joined > 1 && answer.total !== undefined ? Math.ceil(answer.total / pageSize) : pages;
      this.total = answer.total ?? this.rows.length;
      this.isCounted = answer.total !== undefined || !this.hasMore;
      this.phase = 'after';
      this.isOutdated = false;
    } catch (failure) {
      if (!isNewest()) return;
      // The rows of an earlier search would be taken for those of this one.
      if (this.source.dropsRows || asked !== this.asked) this.drop();
      this.phase = 'error';
      this.source.onError?.(failureText(failure));
    }
    this.reloading = false;
    this.loading = false;
    this.onChange();
    const { isAtEnd } = this;
    this.isAtEnd = false;
    if (isAtEnd) void this.next();
  }
}
