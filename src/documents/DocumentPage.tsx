import React from 'react';
import type { Call, Params } from '@/api/endpoint';
import { type ApprovalStep, vodidiControl } from '@/api/vodidiControl';
import { AboveBar } from '@/components/base/SafeBottom';
import type { FormValues } from '@/components/form/formField';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { PhaseView } from '@/components/list/PhaseView';
import { ListPage } from '@/components/list/ListPage';
import { mapRows, type PageAnswer } from '@/components/list/readPage';
import { DetailView } from '@/components/page/DetailView';
import type { RouteParams } from '@/components/page/pageProps';
import { saidByList, tellUnread } from '@/core/overlay/unread';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { BatchBar } from './BatchBar';
import { documentsChanged, documentsVersion, figuresVersion, ReadAgain } from './changes';
import { DocumentBody } from './DocumentBody';
import { DocumentCard } from './DocumentCard';
import { type ChosenLine, isOwn, type Kind, operationsOf, type Tab, valueOf } from './kind';
import type { Operation, Page } from './operation';
import { buttonsOf, isGranted, open, run, send, titleOf } from './run';
import type { Entered } from './sendOnce';
import { inTab, isOnlyNamed, type Standing, standingOf, tabCalled } from './standing';

/** Why there is no document although the server has answered. Reading again would not bring it back. */
const gone = '单据不存在或已被处理';

interface State<Doc> {
  /** The document of a detail; nothing before it has been read. */
  item?: Doc;
  /** Why it could not be read the last time. */
  fault?: string;
  /** The course of its approval. */
  auditList: ApprovalStep[];
  /** Which of its lines are ticked. */
  ticks: boolean[];
  /** Several documents are being chosen, these so far; of their lines the places, where single ones are. */
  batch?: ReadonlyMap<Doc, readonly number[]>;
}

/**
 * A tab of a list of documents, or the details of one. The kind's table says what stands there and what can be done; the
 * rest is the same for all.
 */
export class DocumentPage<Doc extends object = any, Props = object>
  extends ListPage<Doc, Props & { kind: Kind<Doc>; kinds?: readonly Kind<Doc>[] }, State<Doc>>
  implements Page
{
  readonly isDetail = this.props.tabValue === undefined;
  override state: State<Doc> = { auditList: [], ticks: [] };
  /** Unknown until the first answer. */
  private figure?: unknown;
  private askedFigure?: Promise<unknown>;
  private isSearched = false;
  /** By what the tab's head narrows the list down. */
  private narrowed: Params = {};
  /** Counts how often it was given up: the head begins anew, with what was typed there. */
  private widened = 0;
  /** Which changes what stands here shows already. */
  private seen = { documents: documentsVersion(), figures: figuresVersion() };
  private hasLeft = false;
  /** Something was done since the detail was opened: its document may have left the state that it was opened under. */
  private isChanged = false;
  /** It has. Unless it says where it is now, nobody knows what can be done with it. */
  private hasMoved = false;
  private prepared?: Promise<unknown>;
  /** Counts how often the document of a detail was read: an earlier answer may come last, and tells what is over. */
  private newest = 0;
  entered: object = {};

  override list = this.createList({
    load: async (params) => {
      const { method, body } = this.asked;
      const { tab } = this;
      const answer = await this.whenPrepared(method({ ...body, ...this.narrowed, ...params }));
      return mapRows(answer, (doc) => inTab(this.kind, tab, doc));
    },
    method: () => this.asked.method,
    enrich: async (rows) => this.tab.complete?.(rows, this) ?? rows,
    ...(this.tab.paging ?? this.props.kind.paging),
  });

  private standing(doc?: Doc, route = this.routeParams): Standing<Doc> {
    return standingOf({ ...this.props, route }, doc);
  }

  get kind(): Kind<Doc> {
    return this.standing(this.state.item).kind;
  }

  get tab(): Tab<Doc> {
    const { kind, tabValue } = this.props;
    return this.isDetail ? this.standing(this.state.item).tab : (tabCalled(kind, tabValue) ?? kind.tabs[0]!);
  }

  /** Where its list comes from. */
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

  read = <Answer,>(call: Call<Answer>): Promise<Answer> => send(call, this.perSearchRel);

  chosen = <Line,>(lines: Line[]): Line[] =>
    this.isDetail && this.tab.picksLines ? lines.filter((_line, index) => this.state.ticks[index]) : lines;

  enter = (values: object): void => {
    this.entered = { ...this.entered, ...values };
    // Buttons and what stands above them may depend on it.
    this.forceUpdate();
  };

  whole = (doc: Doc): Promise<Doc> | undefined => {
    // What is done may be about one of its lines alone.
    if (this.isDetail || !this.list.rows.includes(doc)) return undefined;
    const { tab } = this;
    const call = tab.detail({ ...this.routeTo(doc), tabValue: valueOf(tab) });
    const { path } = call.method;
    if (call.isAnswered || (path && path === this.asked.method.path)) return undefined;
    const { complete } = { ...tab, ...tab.onDetail };
    return this.read(call).then(async (found) => {
      // Somebody was faster.
      if (!found) {
        documentsChanged();
        throw gone;
      }
      const known = inTab(this.kind, tab, found, doc);
      return (await complete?.([known], this))?.[0] ?? known;
    });
  };

  leave = (): void => {
    const { subject, listRoute } = this.kind;
    const path = this.routeParams.path ?? listRoute;
    if (!this.isDetail || !path) return;
    this.detailGoback(path, { subject: subject?.value });
    this.hasLeft = true;
  };

  // Reading

  override componentDidMount(): void {
    const { search, searchNames = {} } = this.tab;
    if (!this.isDetail && search) this.searchList = search(this);
    this.searchNames = searchNames;
    super.componentDidMount();
  }

  /** Hands an answer on once the kind has what it needs beside it. After a failure that is asked for again. */
  private async whenPrepared<Answer>(answer: Promise<Answer>): Promise<Answer> {
    this.prepared ??= this.props.kind.prepare?.(this).catch((reason: unknown) => {
      this.prepared = undefined;
      throw reason;
    });
    await Promise.all([answer, this.prepared]);
    saidByList();
    return answer;
  }

  override getList(again = true): Promise<void> {
    if (again) this.seen.documents = documentsVersion();
    if (this.isDetail) return this.getData();
    if (again) void this.getFigure();
    return super.getList(again);
  }

  /** The list is complete without it, so a failure leaves the last one. */
  private async getFigure(): Promise<void> {
    this.seen.figures = figuresVersion();
    const asked = this.tab.figure?.(this, { ...this.narrowed, ...this.list.searchParams }).catch(() => undefined);
    this.askedFigure = asked;
    const figure = await asked;
    // One under earlier conditions may come last.
    if (figure === undefined || asked !== this.askedFigure) return;
    this.figure = figure;
    this.forceUpdate();
  }

  /**
   * Reads the document of a detail, by what that was opened with. Once something was done it may have left the state that stands there,
   * and is only found without it.
   */
  private async find(): Promise<{ found: Doc; hasMoved?: boolean }> {
    const { tabValue: _tabValue, auditState: _auditState, _status, ...named } = this.routeParams;
    const ask = (by: RouteParams) => this.whenPrepared(this.read(this.tab.detail(by as Doc & RouteParams)));
    // A task names the state that its record was in when the task was made.
    const isOfTask = named._sourceType === 'workTasks';
    const inState =
      !isOfTask &&
      (await ask(this.routeParams).catch((reason: unknown) => {
        if (!this.isChanged || isUnanswered(reason)) throw reason;
      }));
    const found = inState || ((isOfTask || this.isChanged) && (await ask(named)));
    if (!found) throw gone;
    if (!inState && !isOfTask) return { found, hasMoved: true };
    // What a list has opened is of its kind. Of which kind a notice speaks, the document itself may tell.
    const isFromList = !isOnlyNamed(named);
    const { kind, tab, toldBy } = standingOf(
      { ...this.props, kinds: isFromList ? undefined : this.props.kinds, route: this.routeParams },
      found,
    );
    if (toldBy !== 'route') return { found };
    // The list knows best what it held.
    return { found: inTab(kind, tab, found, isFromList && !this.isChanged ? (this.routeParams as Doc) : undefined) };
  }

  /** Reads the document of a detail. */
  getData = async (): Promise<void> => {
    const request = ++this.newest;
    try {
      const { found, hasMoved = false } = await this.find();
      const { tab } = this.standing(found);
      const { complete } = { ...tab, ...tab.onDetail };
      const [item = found] = (await complete?.([found], this)) ?? [];
      if (request !== this.newest) return;
      this.hasMoved = hasMoved;
      this.show(item);
      if (this.hasMovedOn(found)) this.tellLists();
    } catch (message) {
      if (request !== this.newest) return;
      // A notice or a task names a document, but holds none that could be shown in its place.
      const hasRow = this.tab.showsRow && this.routeParams.tabValue && !isOnlyNamed(this.routeParams);
      if (this.state.item || hasRow) tellUnread(message);
      if (hasRow && !this.state.item) this.show(this.routeParams as Doc);
      else this.setState({ fault: failureText(message) });
      if (!isUnanswered(message)) this.tellLists();
    }
  };

  /** The list from which the document was opened shows it in another state. Approvals and tasks have names of their own for it. */
  private hasMovedOn(found: Doc): boolean {
    if (isOnlyNamed(this.routeParams)) return false;
    const [listed, current] = [this.routeParams as Doc, found].map((doc) => this.standing(doc, {}));
    return !this.isChanged && Boolean(listed!.toldBy && current!.toldBy && listed!.tab !== current!.tab);
  }

  /** Somebody was faster, so the lists that still show the document are out of date, unlike this. */
  private tellLists(): void {
    documentsChanged();
    this.seen.documents = documentsVersion();
  }

  private show(item: Doc): void {
    const { picksLines } = this.standing(item).tab;
    const first = typeof picksLines === 'function' ? picksLines(item) : [];
    const ticks = unit.isEqual(item, this.state.item) ? this.state.ticks : first;
    this.setState({ item, fault: undefined, ticks }, () => {
      const { check, rel } = this.perSearchRel;
      const approvals = this.tab.approvals?.(item, this.routeParams);
      if (approvals?.billNo) void this.auditStaffSearch({ ...approvals, ...(check && { rel }) });
    });
  }

  /** Loads the approval course of what stands there. A detail is complete without it, so a failure says nothing. */
  private async auditStaffSearch(params: { billNo?: string; approvalType?: string; rel?: string }): Promise<void> {
    const { item } = this.state;
    const auditList = await vodidiControl.auditStaffSearch(params).catch(() => undefined);
    if (Array.isArray(auditList) && item === this.state.item) this.setState({ auditList });
  }

  /** What stands here could not be read the last time. */
  private get hasFailed(): boolean {
    const { fault } = this.state;
    return this.isDetail ? fault !== undefined && isUnanswered(fault) : this.list.phase === 'error';
  }

  /** Something has changed while this lay behind another screen or tab, or was done here. */
  private readAgain = async (): Promise<void> => {
    if (this.hasLeft) return;
    this.isChanged = true;
    if (this.isDetail) await this.getList();
    else {
      const isOutdated = this.seen.documents !== documentsVersion();
      this.seen.documents = documentsVersion();
      if (this.seen.figures !== figuresVersion()) void this.getFigure();
      // Where only the next page could not be had, the user keeps those to which they have scrolled.
      await (isOutdated ? this.list.readAgain() : this.list.retry());
    }
    // After a refusal those that have not moved on are still chosen.
    const { batch } = this.state;
    if (!batch?.size) return;
    const chosen = [...batch];
    const left = this.list.rows.flatMap((row) => {
      const [, places] = chosen.find(([doc]) => unit.isEqual(doc, row)) ?? [];
      return places ? [[row, places] as const] : [];
    });
    this.setState({ batch: new Map(left) });
  };

  /** `ReadAgain` hears of all changes. Whoever comes back without one finds the list as it was. */
  override _onUpdate = (): void => {};

  override getSearch(values: FormValues): void {
    this.isSearched = true;
    super.getSearch(values);
    void this.getFigure();
  }

  override onRefresh = (): void => (this.kind.keepsSearch ? void this.getList() : this.giveUpSearch());

  private giveUpSearch(): void {
    this.isSearched = false;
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
    const told = this.figure === undefined ? undefined : this.tab.counted?.(this.figure, this.isSearched);
    return told ?? super.counted();
  }

  override headerTotal(total: number): string {
    const { figure, total: describe } = this.tab;
    if (figure && this.figure === undefined) return '';
    return describe?.(total, this.figure ?? 0, this.isSearched, this, this.list.rows) ?? super.headerTotal(total);
  }

  // Adding, and choosing several

  showAdd(): void {
    const add = this.tab.add ?? this.props.kind.add;
    if (add) void this.begin(add);
  }

  /** Does what needs no document. */
  async begin(operation: Operation<undefined>): Promise<void> {
    if (!isGranted(operation, this)) {
      unit.Toast.show(operation.denied ?? `您没有${titleOf(operation)}权限，请联系管理员`);
      return;
    }
    const sent: Entered = {};
    const isDone = await run(operation, undefined, this, sent);
    // Where only the new row tells whether it was done, an earlier search must not hide that.
    if (this.isSearched && (sent.isInDoubt || (isDone && operation.isSilent))) this.giveUpSearch();
  }

  /** What is chosen of the rows that stand there. Nothing while nothing can be. */
  private get batch(): State<Doc>['batch'] {
    return this.state.batch ?? (this.tab.batch?.isOpen ? new Map() : undefined);
  }

  /** Chooses a document, or takes that back. */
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

  private runBatch = async (operation: Operation<any[]>): Promise<void> => {
    const { batch } = this;
    // A list that was read again since holds other records.
    const docs = this.list.rows.filter((doc) => batch?.has(doc));
    const chosen = this.tab.batch?.ofLines ? docs.flatMap((doc) => (batch?.get(doc) ?? []).map((place) => ({ doc, place }))) : docs;
    if (!(await run(operation, chosen, this))) return;
    if (operation.stays) this.beginBatch();
    else this.endBatch();
  };

  // Drawing

  /** What its detail is opened with. */
  private routeTo = (doc: Doc): Doc & RouteParams => ({
    ...doc,
    ...(this.kind.subject && { subject: this.kind.subject.value }),
    ...(isOwn(this) && { _sourceType: 'mySelf' }),
    ...(this.isSearched && { searchData: this.list.searchParams }),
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
    return <Card doc={item} tab={this.tab} page={this} onOpen={this.open} {...choice} />;
  }

  private renderDetail(): React.ReactNode {
    const { item, fault, ticks, auditList } = this.state;
    const { tab } = this;
    const { Body = DocumentBody } = tab;
    const { title: ownTitle = this.kind.detailTitle, HeaderRight, Footer } = tab.onDetail ?? {};
    const title = typeof ownTitle !== 'function' ? ownTitle : item ? ownTitle(item) : this.kind.detailTitle;
    // Nothing can be done with what the server does not give any more. What was entered here can be sent once more, if it still exists.
    const isEntered = fault !== gone && Object.values(this.entered).some(Boolean);
    const isLost = this.hasMoved && item && this.standing(item).toldBy !== 'document';
    const isWithdrawn = isLost || (fault !== undefined && !isUnanswered(fault) && !isEntered);
    return (
      <DetailView
        title={title}
        right={item && HeaderRight && <HeaderRight doc={item} page={this} />}
        // A card's first button stands rightmost. So it does here.
        buttons={item && !isWithdrawn ? buttonsOf(operationsOf(tab, item), item, this).reverse() : undefined}
        footer={item && !isWithdrawn && Footer && <Footer doc={item} page={this} />}
        onRefresh={this.getData}
        onBack={() => this.props.navigation.goBack()}
      >
        {item ? (
          <Body doc={item} tab={tab} page={this} steps={auditList} ticks={ticks} onTick={(changed) => this.setState({ ticks: changed })} />
        ) : fault === gone ? (
          <KtListEmptyView desc={gone} />
        ) : (
          <PhaseView phase={fault === undefined ? 'before' : 'error'} reason={fault} />
        )}
      </DetailView>
    );
  }

  override renderContent(): React.ReactNode {
    const { tab } = this;
    const { Companion } = this.kind;
    const { Footer } = tab;
    const hasRows = !this.isDetail && this.list.rows.length > 0;
    const list = (): React.ReactNode => (tab.batch || Footer ? <AboveBar>{super.renderContent()}</AboveBar> : super.renderContent());
    return (
      <>
        {Companion && <Companion page={this} tab={tab} />}
        {this.isDetail ? this.renderDetail() : list()}
        {hasRows && tab.batch && (
          <BatchBar
            batch={tab.batch}
            page={this}
            isChoosing={Boolean(this.batch)}
            isChosen={Boolean(this.batch?.size)}
            onBegin={this.beginBatch}
            onEnd={this.endBatch}
            onRun={(operation) => void this.runBatch(operation)}
          />
        )}
        {hasRows && Footer && <Footer page={this} rows={this.list.rows} />}
        <ReadAgain
          isActive={this.props.isActive}
          readAt={() => this.seen.documents}
          hasFailed={() => this.hasFailed}
          onOutdated={() => void this.readAgain()}
        />
      </>
    );
  }
}
