import React from 'react';
import type { Call } from '@/api/endpoint';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormValues } from '@/components/form/formField';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { PhaseView } from '@/components/list/PhaseView';
import { ListPage } from '@/components/list/ListPage';
import { baseState, type BaseState } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import type { RouteParams } from '@/components/page/pageProps';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { documentsVersion, figuresVersion, ReadAgain } from './changes';
import { DocumentBody } from './DocumentBody';
import { DocumentCard } from './DocumentCard';
import { type Kind, operationsOf, type Tab, valueOf } from './kind';
import type { Operation, Page } from './operation';
import { buttonsOf, isGranted, run, send, titleOf } from './run';

/** Why there is no document although the server has answered. Reading again would not bring it back. */
const gone = '单据不存在或已被处理';

interface State<Doc> {
  /** The document of a detail; nothing before it has been read. */
  item?: Doc;
  /** Why it could not be read the last time. */
  fault?: string;
  /** Which of its lines are ticked. */
  ticks: boolean[];
  /** Several documents are being chosen, these so far. */
  batch?: Doc[];
}

/**
 * A tab of a list of documents, or the details of one. The kind's table says what stands there and what can be done; the
 * rest is the same for all.
 */
export class DocumentPage<Doc extends object = any, Props = object>
  extends ListPage<Doc, Props & { kind: Kind<Doc> }, State<Doc>>
  implements Page
{
  readonly isDetail = !this.isTab;
  override state: State<Doc> & BaseState = { ...baseState, ticks: [] };
  /** Unknown until the first answer. */
  private figure?: unknown;
  private isSearched = false;
  /** Which changes what stands here shows already. */
  private seen = { documents: documentsVersion(), figures: figuresVersion() };
  private hasLeft = false;
  private prepared?: Promise<unknown>;

  override list = this.createList({
    load: async (params) => {
      const { method, body } = this.tab.list;
      return this.whenPrepared(method({ ...body, ...params }));
    },
    enrich: async (rows) => this.tab.complete?.(rows, this) ?? rows,
    ...(this.tab.paging ?? this.props.kind.paging),
  });

  get tab(): Tab<Doc> {
    const { tabs, stateOf } = this.props.kind;
    const state = this.isDetail ? (stateOf?.(this.state.item ?? {}, this.routeParams) ?? this.routeParams.tabValue) : this.props.tabValue;
    return tabs.find((entry) => valueOf(entry) === state) ?? tabs[0]!;
  }

  // What operations ask of their page

  read = <Answer,>(call: Call<Answer>): Promise<Answer> => send(call, this.perSearchRel);

  chosen = <Line,>(lines: Line[]): Line[] =>
    this.isDetail && this.tab.picksLines ? lines.filter((_line, index) => this.state.ticks[index]) : lines;

  leave = (): void => {
    const { subject, listRoute } = this.props.kind;
    const path = this.routeParams.path ?? listRoute;
    if (!this.isDetail || !path) return;
    this.hasLeft = true;
    this.detailGoback(path, { subject: subject?.value });
  };

  // Reading

  override componentDidMount(): void {
    const { search, searchNames = {} } = this.tab;
    if (!this.isDetail && search) this.searchList = search(this);
    this.searchNames = searchNames;
    super.componentDidMount();
  }

  /** Hands an answer on once the kind has what it needs beside it. */
  private async whenPrepared<Answer>(answer: Promise<Answer>): Promise<Answer> {
    this.prepared ??= this.props.kind.prepare?.(this);
    await Promise.all([answer, this.prepared]);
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
    const figure = await this.tab.figure?.(this, this.list.searchParams).catch(() => undefined);
    if (figure === undefined) return;
    this.figure = figure;
    this.forceUpdate();
  }

  /** Reads the document of a detail. */
  getData = async (): Promise<void> => {
    const { detail, onDetail } = this.tab;
    try {
      const found = await this.whenPrepared(this.read(detail(this.routeParams as Doc & RouteParams)));
      if (!found) throw gone;
      const [item = found] = (await onDetail?.complete?.([found], this)) ?? [];
      this.show(item);
    } catch (message) {
      // A notice names a document, but holds none that could be shown in its place.
      const hasRow = this.tab.showsRow && this.routeParams.tabValue;
      if (this.state.item || hasRow) unit.Toast.show(message);
      if (hasRow && !this.state.item) this.show(this.routeParams as Doc);
      else this.setState({ fault: String(message) });
    }
  };

  private show(item: Doc): void {
    const { picksLines } = this.tab;
    const first = typeof picksLines === 'function' ? picksLines(item) : [];
    const ticks = unit.isEqual(item, this.state.item) ? this.state.ticks : first;
    this.setState({ item, fault: undefined, ticks }, () => {
      const { check, rel } = this.perSearchRel;
      const approvals = this.tab.approvals?.(item, this.routeParams);
      if (approvals?.billNo) void this.auditStaffSearch({ ...approvals, ...(check && { rel }) });
    });
  }

  /** Something has changed while this lay behind another screen or tab, or was done here. */
  private readAgain = async (): Promise<void> => {
    if (this.hasLeft) return;
    if (this.isDetail || this.seen.figures !== figuresVersion()) await this.getList();
    else {
      this.seen.documents = documentsVersion();
      await this.list.reload();
    }
    // After a refusal those that have not moved on are still chosen.
    const { batch } = this.state;
    if (batch?.length) this.setState({ batch: this.list.rows.filter((row) => batch.some((doc) => unit.isEqual(doc, row))) });
  };

  /** `ReadAgain` hears of all changes. Whoever comes back without one finds the list as it was. */
  override _onUpdate = (): void => {};

  override getSearch(values: FormValues): void {
    this.isSearched = true;
    super.getSearch(values);
    void this.getFigure();
  }

  override onRefresh = (): void => {
    this.isSearched = false;
    this.searchDialogRef?.clearSearch();
    void this.list.refresh();
    void this.getFigure();
  };

  override headerTotal(total: number): string {
    const { figure, total: describe } = this.tab;
    if (figure && this.figure === undefined) return '';
    return describe?.(total, this.figure ?? 0, this.isSearched, this, this.list.rows) ?? super.headerTotal(total);
  }

  // Adding, and choosing several

  override showAdd(): void {
    const add = this.tab.add ?? this.props.kind.add;
    if (add) this.begin(add);
  }

  /** Does what needs no document. */
  begin(operation: Operation<undefined>): void {
    if (isGranted(operation, this)) void run(operation, undefined, this);
    else unit.Toast.show(`您没有${titleOf(operation)}权限，请联系管理员`);
  }

  private choose = (doc: Doc): void =>
    this.setState(({ batch = [] }) => ({ batch: batch.includes(doc) ? batch.filter((other) => other !== doc) : [...batch, doc] }));

  private endBatch = (): void => this.setState({ batch: undefined });

  private runBatch = async (operation: Operation<Doc[]>): Promise<void> => {
    // A list that was read again since holds other records.
    const batch = this.list.rows.filter((doc) => this.state.batch?.includes(doc));
    if (!(await run(operation, batch, this))) return;
    if (operation.stays) this.setState({ batch: [] });
    else this.endBatch();
  };

  private renderBatch({ title, operation, others = [] }: NonNullable<Tab<Doc>['batch']>): React.ReactNode {
    const buttons = this.state.batch
      ? [
          { title: '取消', type: 'white' as const, onPress: this.endBatch },
          ...[...others, operation].map((each) => ({
            title: each.title,
            disabled: !isGranted(each, this),
            onPress: () => void this.runBatch(each),
          })),
        ]
      : [{ title, onPress: () => this.setState({ batch: [] }) }];
    return <KtDetailButton list={buttons.map((button) => ({ ...button, font: 13, allowFontScaling: false }))} />;
  }

  // Drawing

  private open = (doc: Doc): void => {
    const { subject } = this.props.kind;
    this.openDetail(subject ? { ...doc, subject: subject.value } : doc, valueOf(this.tab));
  };

  override renderItem({ item }: { item: Doc }): React.ReactElement {
    const { Card = DocumentCard } = this.tab;
    const { batch } = this.state;
    const choice = batch && { isChosen: batch.includes(item), onChoose: this.choose };
    return <Card doc={item} tab={this.tab} page={this} onOpen={this.open} {...choice} />;
  }

  private renderDetail(): React.ReactNode {
    const { item, fault, ticks, auditList } = this.state;
    const { tab } = this;
    const { Body = DocumentBody } = tab;
    const { title = this.props.kind.detailTitle, HeaderRight } = tab.onDetail ?? {};
    // Nothing can be done with what the server does not give any more.
    const isWithdrawn = fault !== undefined && !isUnanswered(fault);
    return (
      <DetailView
        title={title}
        right={item && HeaderRight && <HeaderRight doc={item} page={this} />}
        buttons={item && !isWithdrawn ? buttonsOf(operationsOf(tab, item), item, this) : undefined}
        onRefresh={this.getData}
        onBack={() => this.props.navigation.goBack()}
      >
        {item ? (
          <Body doc={item} tab={tab} page={this} steps={auditList} ticks={ticks} onTick={(changed) => this.setState({ ticks: changed })} />
        ) : fault === gone ? (
          <KtListEmptyView desc={gone} />
        ) : (
          <PhaseView phase={fault ? 'error' : 'before'} reason={fault} />
        )}
      </DetailView>
    );
  }

  override renderContent(): React.ReactNode {
    const { tab } = this;
    const { Companion } = this.props.kind;
    const { Footer } = tab;
    const hasRows = !this.isDetail && this.list.rows.length > 0;
    return (
      <>
        {Companion && <Companion page={this} tab={tab} />}
        {this.isDetail ? this.renderDetail() : super.renderContent()}
        {hasRows && tab.batch && this.renderBatch(tab.batch)}
        {hasRows && Footer && <Footer page={this} />}
        <ReadAgain isActive={this.props.isActive} readAt={() => this.seen.documents} onOutdated={() => void this.readAgain()} />
      </>
    );
  }
}
