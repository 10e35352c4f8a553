import React from 'react';
import type { Params } from '@/api/endpoint';
import { tellUnread } from '@/core/overlay/unread';
import type { FormField, FormValues } from '../form/formField';
import { BasePage } from '../page/BasePage';
import { FocusRefresh } from '../page/FocusRefresh';
import type { TabPageProps } from '../page/pageProps';
import { withRel } from '../page/permissions';
import { KtDataList, type KtDataListProps } from './KtDataList';
import { ListLoader, type ListSource } from './ListLoader';
import { isSet, type SearchNames, searchParams } from './searchParams';
import { goesAlong } from './TabSearch';

/**
 * A paged list: a tab of a list screen, or a screen with one list.
 *
 * A subclass makes its `list` with `createList` and draws a row in `renderItem`. What the search sheet holds
 * (`searchList`) goes to the server under the names of `searchNames`.
 */
export abstract class ListPage<Row, Props = object, State = object> extends BasePage<Props, State> {
  abstract list: ListLoader<Row>;
  searchNames: SearchNames = {};

  abstract renderItem(row: { item: Row; index: number }): React.ReactElement | null;

  /** Every request carries the permission to search, when the page grants it. */
  protected createList(source: ListSource<Row>): ListLoader<Row> {
    const params = (): Params => withRel({ ...source.params?.() }, this.perSearchRel);
    return new ListLoader({ onError: tellUnread, ...source, params }, () => this.forceUpdate());
  }

  override componentDidMount(): void {
    this.takeSearch();
    void this.getList();
  }

  override componentWillUnmount(): void {
    this.list.stop();
  }

  override getList(again = true): Promise<void> {
    return again ? this.list.reload() : this.list.next();
  }

  /** Whether rows were found by a search that nothing but its sheet would show. What was typed into a bar above the list can be seen there. */
  protected get isNarrowed(): boolean {
    return this.list.showsFinds && this.searchList.length > 0;
  }

  /** The conditions by which the rows were found, as the search sheet shows them. Until the answer comes, the rows are those of the last search. */
  private get searchedFor(): string {
    if (!this.list.isAnswered) return '';
    return this.enteredConditions.map(({ name }) => this.searchedBy[name]?.label).join('、');
  }

  private get enteredConditions(): FormField[] {
    return this.searchList.filter(({ name }) => isSet(this.searchedBy[name]?.value ?? this.searchedBy[name]?.label));
  }

  /** A document may have been found by its last line, unless only a partner or days were searched for. */
  protected get isFoundByLines(): boolean {
    return this.list.showsFinds && !this.enteredConditions.every(goesAlong);
  }

  /** Reads what stands there once more. The user keeps the pages to which they have scrolled, and their search. */
  protected readAgain(): Promise<void> {
    return this.list.readAgain();
  }

  /** A tab behind another one is read again when it is chosen again. */
  override _onUpdate = (wasAway = false): void => {
    const isInFront = this.props.isActive !== false;
    const isNeeded = wasAway ? isInFront : this.routeParams.refresh || (isInFront && this.list.isOld);
    if (isNeeded && this.list.phase !== 'before') void this.readAgain();
  };

  override componentDidUpdate({ isActive }: TabPageProps): void {
    if (!this.props.isActive || isActive) return;
    if (this.takeSearch()) void this.getList();
    else if (this.list.isOld || this.list.phase === 'error') void this.readAgain();
  }

  get searchedBy(): FormValues {
    return this.searchDialogRef?.values ?? this.firstSearch ?? {};
  }

  /** Whoever looks for a customer's documents goes from tab to tab. */
  protected takeSearch(): boolean {
    const values = this.props.tabSearch?.take(this);
    if (!values) return false;
    this.firstSearch = values;
    if (this.searchDialogRef) this.searchDialogRef.values = values;
    this.list.searchParams = searchParams(values, this.searchList, this.searchNames);
    return true;
  }

  override getSearch(values: FormValues): void {
    void this.list.search(searchParams(values, this.searchList, this.searchNames));
  }

  /** Ends the search. */
  protected showAll(): void {
    this.searchDialogRef?.clearSearch();
    void this.list.refresh();
  }

  onRefresh = (): void => this.showAll();

  /** The number of all records, once it is known. */
  protected counted(): number | undefined {
    return this.list.isCounted ? this.list.total : undefined;
  }

  /** The line above the rows. */
  headerTotal(total: number): string {
    return `共有${total}条业务信息`;
  }

  listProps(): KtDataListProps<Row> {
    const { rows, phase, paging } = this.list;
    const total = this.counted();
    return {
      data: rows,
      extraData: this.state,
      ...paging,
      headerTotal: phase === 'before' || total === undefined ? '' : this.headerTotal(total),
      // A list that could not be read asks the user to pull it down and try again. Otherwise a pull ends the search.
      onRefresh: phase === 'error' && !rows.length ? () => void this.getList() : this.onRefresh,
      onShowAll: this.isNarrowed ? () => this.showAll() : undefined,
      searchedFor: this.searchedFor,
      renderItem: (row) => this.renderItem(row),
    };
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <KtDataList {...this.listProps()} />
        <FocusRefresh onUpdate={this._onUpdate} />
      </>
    );
  }
}
