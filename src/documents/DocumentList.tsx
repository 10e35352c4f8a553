import React from 'react';
import type { Call, Params } from '@/api/endpoint';
import { renewRights } from '@/api/ownRights';
import { AboveBar } from '@/components/base/SafeBottom';
import type { FormValues } from '@/components/form/formField';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import { mapRows, type PageAnswer } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import type { RouteParams } from '@/components/page/pageProps';
import { isFresh } from '@/core/outdated';
import { inTime } from '@/core/requests/inTime';
import { isUnanswered } from '@/core/requests/requestClient';
import { identityOf, isIdentity } from '@/core/trees';
import { unit } from '@/core/unit';
import { BatchBar } from './BatchBar';
import { documentsChanged, documentsVersion, figuresVersion, ReadAgain } from './changes';
import { DocumentCard } from './DocumentCard';
import { type ChosenLine, isOwn, type Kind, type Tab, valueOf } from './kind';
import { onceReady } from './onceReady';
import { changed, gone, soon } from './OpenedDocument';
import type { Operation, Page } from './operation';
import { isGranted, open, run, titleOf } from './run';
import { searchIn } from './searchIn';
import type { Entered } from './sendOnce';
import { hasMovedOn, inTab, tabCalled } from './standing';
import { saidBy } from './unchanged';
import { withRow } from './withRow';

interface State<Doc> {
  /** The documents that are chosen so far, while several are. If single lines are chosen, the places of these in their document. */
  batch?: ReadonlyMap<Doc, readonly number[]>;
}

/** A tab of a list of documents. The kind's table says what stands there and what can be done; the rest is the same for all. */
export class DocumentList<Doc extends object = any, Props = object>
  extends ListPage<Doc, Props & { kind: Kind<Doc> }, State<Doc>>
  implements Page
{
  readonly isDetail = false;
  override state: State<Doc> = {};
  /** What the tab's `figure` has answered. Undefined before the first answer. */
  private figure?: unknown;
  /** The search for which that figure was asked. */
  private figureOf?: Params;
  private askedFigure?: Promise<unknown>;
  /** The conditions by which the tab's head narrows the list down. */
  private narrowed: Params = {};
  /** Counts how often these conditions were given up. Each time the head is drawn anew, so that it is empty. */
  private widened = 0;
  /** The rows whose buttons can be pressed. After an answer, a slow phone draws the new ones a moment later. */
  private drawn: readonly Doc[] = [];
  /** The rows among which the chosen ones were last looked for. */
  private chosenAmong: readonly Doc[] = [];
  /** Up to which change the rows and the figure are up to date. */
  private seen = { documents: documentsVersion(), figures: figuresVersion() };
  private readonly whenReady = onceReady(this.props.kind, this);

  override list = this.createList({
    load: async (params) => {
      const { method, body } = this.asked;
      const { tab } = this;
      const answer = await this.whenReady(method({ ...body, ...params }));
      return mapRows(answer, (doc) => inTab(this.kind, tab, doc));
    },
    method: () => this.asked.method,
    params: () => this.narrowed,
    enrich: async (rows) => this.tab.complete?.(rows, this) ?? rows,
    ...(this.tab.paging ?? this.props.kind.paging),
  });

  get kind(): Kind<Doc> {
    return this.props.kind;
  }

  get tab(): Tab<Doc> {
    const { kind, tabValue } = this.props;
    return tabCalled(kind, tabValue) ?? kind.tabs[0]!;
  }

  /** The request for the tab's list. */
  private get asked(): Call<PageAnswer<Doc>> {
    const { list } = this.tab;
    return typeof list === 'function' ? list(this) : list;
  }

  // What operations ask of their page

  override get pageId(): number {
    return super.pageId || (this.kind.pageId ?? 0);
  }

  get listed(): Page['listed'] {
    return this.list;
  }

  whole = (chosen: Doc | Doc[]): Promise<Doc | Doc[]> | undefined =>
    Array.isArray(chosen) ? Promise.all(chosen.map(async (doc) => (await this.wholeOf(doc)) ?? doc)) : this.wholeOf(chosen);

  private wholeOf(doc: Doc): Promise<Doc> | undefined {
    // An operation may be for a single line, which is no document of the list.
    if (!this.list.rows.includes(doc)) return undefined;
    const call = this.detailOf(doc);
    if (!call) return isFresh(this.list.readAt) ? undefined : this.reader(doc)?.();
    return this.readWhole(doc, call).catch((reason: unknown) => {
      // A colleague may have been faster: then the list is out of date.
      if (!isUnanswered(reason)) documentsChanged();
      throw reason;
    });
  }

  /** Without the conditions of the search, by which a detail may show some of its lines only. */
  private askedBy = (doc: Doc): ReturnType<Tab<Doc>['detail']> =>
    this.tab.detail({ ...this.routeTo(doc), tabValue: valueOf(this.tab), searchData: undefined });

  /** The request for the detail of a row. Undefined if that would only give the row once more. */
  private detailOf(doc: Doc): ReturnType<Tab<Doc>['detail']> | undefined {
    const call = this.askedBy(doc);
    const { path } = call.method;
    return call.isAnswered || (path && path === this.asked.method.path) ? undefined : call;
  }

  private async readWhole(doc: Doc, call: ReturnType<Tab<Doc>['detail']>): Promise<Doc> {
    const { kind, tab } = this;
    const found = await this.read(call);
    const known = found && inTab(kind, tab, withRow(found, doc, kind.stateName), doc);
    if (!known || hasMovedOn({ kind, route: { tabValue: valueOf(tab) } }, doc, known)) throw gone;
    // What the list has completed, such as names, comes with the row. The detail may lack more.
    return (await tab.onDetail?.complete?.([known], this))?.[0] ?? known;
  }

  reader<Shown extends Doc | Doc[]>(shown: Shown, isWhole = false): (() => Promise<Shown>) | undefined {
    const docs = [shown].flat() as Doc[];
    if (!docs.every((doc) => this.list.rows.includes(doc) || this.drawn.includes(doc))) return undefined;
    const call = isWhole && !Array.isArray(shown) ? this.detailOf(docs[0]!) : undefined;
    // With a weak network the user's change doesn't wait for it: the server checks it.
    if (call) return () => inTime(5000, '', () => this.readWhole(docs[0]!, call) as Promise<Shown>);
    return async () => {
      await soon(this.readRows());
      // A new document may have pushed one onto the next page.
      if (!docs.every(this.shownNow)) await soon(this.list.next());
      return (Array.isArray(shown) ? docs.map(this.rowNow) : this.rowNow(docs[0]!)) as Shown;
    };
  }

  /** The ids by which the detail of a row is asked for: its own, and not those of a person or thing that it names. */
  private ownIds = (doc: Doc): string =>
    Object.entries(this.askedBy(doc).body)
      .flatMap(([name, id]) => (isIdentity(name) && id ? [String(id)] : []))
      .join(' ');

  shownNow = (doc: Doc): Doc | undefined => {
    const { rows } = this.list;
    // Rows without an id differ in their figures alone, so an equal row is looked for first.
    const equal = rows.find((row) => unit.isEqual(row, doc));
    if (equal) return equal;
    for (const idsOf of [identityOf, this.ownIds]) {
      const same = idsOf(doc) ? rows.filter((row) => idsOf(row) === idsOf(doc)) : [];
      if (same.length === 1) return same[0];
    }
    return undefined;
  };

  private rowNow = (doc: Doc): Doc => {
    // Without a network the user goes on with the row as it stands there: the server checks it.
    const now = this.list.phase === 'error' ? doc : this.shownNow(doc);
    if (!now) throw changed;
    return now;
  };

  // Reading

  override componentDidMount(): void {
    const { kind, tab } = this;
    this.searchList = searchIn(kind, tab, this);
    this.searchNames = tab.searchNames ?? {};
    super.componentDidMount();
  }

  override getList(again = true): Promise<void> {
    if (again) {
      this.seen.documents = documentsVersion();
      void this.getFigure();
    }
    return super.getList(again);
  }

  private get hasFigure(): boolean {
    return this.figure !== undefined && unit.isEqual(this.figureOf, this.list.searchParams);
  }

  /**
   * The list is complete without its figure, so a failure leaves the last one, unless that was for another search. It is asked for again
   * with the rows.
   */
  private async getFigure(): Promise<void> {
    this.seen.figures = figuresVersion();
    const { searchParams } = this.list;
    const asked = this.tab.figure?.(this, { ...this.narrowed, ...searchParams }).catch(() => void (this.seen.figures = -1));
    this.askedFigure = asked;
    const figure = await asked;
    // An earlier request may be answered last.
    if (asked !== this.askedFigure) return;
    if (figure === undefined && (this.hasFigure || this.figure === undefined)) return;
    this.figure = figure;
    this.figureOf = searchParams;
    this.forceUpdate();
  }

  /** Documents have changed: here, or while the list lay behind another screen or tab. */
  protected override readAgain(): Promise<void> {
    const { isOld } = this.list;
    const isOutdated = isOld || this.seen.documents !== documentsVersion();
    if (isOld || this.seen.figures !== figuresVersion()) void this.getFigure();
    // If only the next page failed, the user keeps the pages to which they have scrolled.
    return this.readRows(isOutdated ? this.list.readAgain : this.list.retry);
  }

  private async readRows(read = this.list.readAgain): Promise<void> {
    this.seen.documents = documentsVersion();
    await read();
  }

  override componentDidUpdate(before: this['props']): void {
    super.componentDidUpdate(before);
    this.keepChosen();
  }

  /** What was chosen stays so wherever it is listed again unchanged: after a refusal or a search, or on a further page. */
  private keepChosen(): void {
    const { rows } = this.list;
    if (rows === this.chosenAmong) return;
    this.chosenAmong = rows;
    const { batch } = this.state;
    if (!batch?.size) return;
    const away = [...batch].filter(([doc]) => !rows.includes(doc)).map(([doc, places]) => ({ doc, said: saidBy(doc), places }));
    if (!away.length) return;
    const chosen = new Map(batch);
    for (const row of rows) {
      const said = saidBy(row);
      const before = away.find((other) => unit.isEqual(other.said, said));
      if (!before) continue;
      chosen.delete(before.doc);
      chosen.set(row, before.places);
    }
    this.setState({ batch: chosen });
  }

  /** `ReadAgain` hears of all changes, so coming back to the list needs no reading by itself. */
  override _onUpdate = (): void => {};

  override getSearch(values: FormValues): void {
    super.getSearch(values);
    void this.getFigure();
  }

  override onRefresh = (): void => (this.kind.keepsSearch ? void this.getList() : this.showAll());

  protected override showAll(): void {
    this.searchDialogRef?.clearSearch();
    this.widen();
    void this.list.refresh();
    void this.getFigure();
  }

  private narrow = (conditions: Params): void => {
    this.narrowed = conditions;
    void this.list.reload();
    void this.getFigure();
  };

  private widen(): void {
    const { keptByPull } = this.tab;
    if (!keptByPull) return;
    this.narrowed = Object.fromEntries(Object.entries(this.narrowed).filter(([name]) => keptByPull.includes(name)));
    this.widened += 1;
  }

  override listProps(): KtDataListProps<Doc> {
    const { Head, total } = this.tab;
    const props = super.listProps();
    if (!Head) return props;
    const head = <Head key={this.widened} page={this} figure={this.figure} narrowed={this.narrowed} onNarrow={this.narrow} />;
    return { ...props, ...(!total && { headerTotal: '' }), HeaderComponent: head };
  }

  protected override counted(): number | undefined {
    const told = this.figure === undefined ? undefined : this.tab.counted?.(this.figure, this.list.isSearched);
    return told ?? super.counted();
  }

  override headerTotal(total: number): string {
    const { figure, total: describe } = this.tab;
    // The line has its place before its figure comes: the rows must not move under the finger.
    if (figure && !this.hasFigure) return ' ';
    return describe?.(total, this.figure ?? 0, this.list.isSearched, this, this.list.rows) ?? super.headerTotal(total);
  }

  // Adding, and choosing several

  showAdd(): void {
    const add = this.tab.add ?? this.props.kind.add;
    if (add) void this.begin(add);
  }

  /** Carries out an operation that needs no document, such as adding one. */
  async begin(operation: Operation<undefined>): Promise<void> {
    // It may have been granted meanwhile.
    if (!isGranted(operation, this) && !(await waitFor('正在加载中...', renewRights))) return;
    if (!isGranted(operation, this)) {
      unit.Toast.show(operation.denied ?? `您没有${titleOf(operation)}权限，请联系管理员`);
      return;
    }
    const sent: Entered = {};
    const isDone = await run(operation, undefined, this, sent);
    if (!isDone && !sent.isInDoubt) return;
    // An earlier search would hide the new row, also in the tab in which it stands.
    if (this.list.isSearched) this.showAll();
    // Where nothing else tells that it was added, the user is led to the new row.
    if (sent.isInDoubt || operation.isSilent) this.list.showFirst();
  }

  /** The chosen rows. Undefined while none can be chosen. */
  private get batch(): State<Doc>['batch'] {
    return this.state.batch ?? (this.tab.batch?.isOpen ? new Map() : undefined);
  }

  /** Chooses a document, or takes the choice back. */
  private choose = (doc: Doc): void =>
    this.setState(({ batch }) => {
      const chosen = new Map(batch);
      if (!chosen.delete(doc)) chosen.set(doc, []);
      return { batch: chosen };
    });

  private chooseLine = ({ doc, place }: ChosenLine<Doc>): void =>
    this.setState(({ batch }) => {
      const places = batch?.get(doc) ?? [];
      const changed = places.includes(place) ? places.filter((other) => other !== place) : [...places, place].sort((a, b) => a - b);
      return { batch: new Map(batch).set(doc, changed) };
    });

  private beginBatch = (): void => this.setState({ batch: new Map() });

  private endBatch = (): void => this.setState({ batch: undefined });

  /** The chosen documents that are still listed. */
  private get chosenDocs(): Doc[] {
    const ticked = this.list.rows.filter((doc) => this.batch?.has(doc));
    // A new document pushes others onto the next page, where they stand once more.
    return ticked.filter((doc, place) => ticked.findIndex((other) => unit.isEqual(other, doc)) === place);
  }

  private runBatch = async (operation: Operation<any[]>): Promise<void> => {
    const { batch, chosenDocs: docs } = this;
    const { rows } = this.list;
    const chosen = this.tab.batch?.ofLines ? docs.flatMap((doc) => (batch?.get(doc) ?? []).map((place) => ({ doc, place }))) : docs;
    if (!(await run(operation, chosen, this))) return;
    // What a search has hidden wasn't sent, and stays chosen.
    const hidden = this.list.isSearched ? [...(batch ?? [])].filter(([doc]) => !rows.includes(doc)) : [];
    if (hidden.length) this.setState({ batch: new Map(hidden) });
    else if (operation.stays) this.beginBatch();
    else this.endBatch();
  };

  // Drawing

  /** The route parameters with which a document's detail is opened. */
  private routeTo = (doc: Doc): Doc & RouteParams => ({
    ...doc,
    ...(this.kind.subject && { subject: this.kind.subject.value }),
    ...(isOwn(this) && { _sourceType: 'mySelf' }),
    ...(this.list.isSearched && { searchData: this.list.searchParams }),
  });

  private open = (doc: Doc): void => {
    if (this.tab.opens) return void open(this.tab.opens, doc, this);
    this.openDetail(this.routeTo(doc), valueOf(this.tab), this.kind.detailRoute);
  };

  override renderItem({ item }: { item: Doc }): React.ReactElement {
    const { Card = DocumentCard } = this.tab;
    const { batch, tab } = this;
    const choice =
      batch &&
      (tab.batch?.ofLines
        ? { chosenLines: batch.get(item), onChooseLine: this.chooseLine }
        : { isChosen: batch.has(item), onChoose: this.choose });
    return <Card doc={item} tab={this.tab} page={this} onOpen={this.open} isFound={this.isFoundByLines} {...choice} />;
  }

  override renderContent(): React.ReactNode {
    const { tab } = this;
    const { Companion } = this.kind;
    const { Footer } = tab;
    this.drawn = this.list.rows;
    const hasRows = this.list.rows.length > 0;
    const list = super.renderContent();
    return (
      <>
        {Companion && <Companion page={this} tab={tab} />}
        {tab.batch || Footer ? <AboveBar>{list}</AboveBar> : list}
        {hasRows && tab.batch && (
          <BatchBar
            batch={tab.batch}
            page={this}
            isChoosing={Boolean(this.batch)}
            chosen={this.chosenDocs.length}
            onBegin={this.beginBatch}
            onEnd={this.endBatch}
            onRun={(operation) => void this.runBatch(operation)}
          />
        )}
        {hasRows && Footer && <Footer page={this} rows={this.list.rows} />}
        <ReadAgain
          isActive={this.props.isActive}
          readAt={() => this.seen.documents}
          hasFailed={() => this.list.phase === 'error'}
          onOutdated={() => void this.readAgain()}
        />
      </>
    );
  }
}
