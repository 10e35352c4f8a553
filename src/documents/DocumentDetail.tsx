import React from 'react';
import { type ApprovalStep, vodidiControl } from '@/api/vodidiControl';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { PhaseView } from '@/components/list/PhaseView';
import { BasePage } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { identityOf } from '@/core/trees';
import { unit } from '@/core/unit';
import { ReadAgain } from './changes';
import { DocumentBody } from './DocumentBody';
import { type Kind, operationsOf, type Tab } from './kind';
import { linePlaces } from './linePlaces';
import { changed, gone, OpenedDocument } from './OpenedDocument';
import type { Page } from './operation';
import { buttonsOf } from './run';
import type { Entered } from './sendOnce';
import { StateRow } from './StateRow';

interface State {
  /** The course of its approval. */
  steps: ApprovalStep[];
  /** Which of its lines are ticked. */
  ticks: boolean[];
}

/** The details of a document. The kind's table says what stands there and what can be done; the rest is the same for all. */
export class DocumentDetail<Doc extends object = any>
  extends BasePage<{ kind: Kind<Doc>; kinds?: readonly Kind<Doc>[] }, State>
  implements Page
{
  readonly isDetail = true;
  override state: State = { steps: [], ticks: [] };
  private readonly sent: Entered = {};
  private hasLeft = false;
  /** What its buttons are for. After an answer, a slow phone draws the new document a moment later. */
  private drawn?: Doc;
  /** The ticks at the time when an operation began: reading the document again while its dialog is open doesn't change them. */
  private held?: { ticks?: boolean[] };
  /** Something was done with the ticked lines. */
  private isDone = false;

  get kind(): Kind<Doc> {
    return this.opened.standing.kind;
  }

  get tab(): Tab<Doc> {
    return this.opened.standing.tab;
  }

  // What operations ask of their page

  override get pageId(): number {
    return super.pageId || (this.kind.pageId ?? 0);
  }

  /** Undefined if operations are for all lines. */
  private get ticks(): boolean[] | undefined {
    return this.tab.picksLines ? this.state.ticks : undefined;
  }

  override chosen = <Line,>(lines: Line[]): Line[] => {
    const { ticks } = this.held ?? { ticks: this.ticks };
    return ticks ? lines.filter((_line, index) => ticks[index]) : lines;
  };

  holdTicks = (): ((isDone: boolean) => void) => {
    this.held = { ticks: this.ticks };
    return (isDone) => {
      this.held = undefined;
      if (!isDone) return;
      this.isDone = true;
      this.opened.outdateRow();
    };
  };

  whole = (doc: Doc): Promise<Doc> | undefined => {
    const ticks = this.held?.ticks;
    const reading = doc === this.opened.doc ? this.opened.whole() : undefined;
    return reading?.then((now) => {
      if (!ticks || now === doc) return now;
      // A line may stand at another place by now: its tick moves with it.
      this.held = { ticks: this.ticksOn(now, doc, { ticks }) };
      // The ticked lines are gone. Going on without a tick would mean all lines.
      if (ticks.includes(true) && !this.held.ticks?.includes(true)) throw changed;
      return now;
    });
  };

  reader = (doc: Doc): (() => Promise<Doc>) | undefined =>
    [this.opened.doc, this.drawn].includes(doc) ? async () => (await this.opened.whole(true)) ?? this.opened.doc! : undefined;

  shownNow = (before: Doc): Doc | undefined => {
    const { doc } = this.opened;
    return doc && identityOf(doc) === identityOf(before) ? doc : undefined;
  };

  get sending(): Entered | undefined {
    return this.tab.onDetail?.isReadOnce ? this.sent : undefined;
  }

  leave = (): void => {
    const { subject, listRoute } = this.kind;
    const path = this.routeParams.path ?? listRoute;
    if (!path) return;
    this.detailGoback(path, { subject: subject?.value });
    this.hasLeft = true;
  };

  // Reading

  private onRead = (before?: Doc): void => {
    const { doc, fault } = this.opened;
    if (!doc || fault !== undefined) return this.forceUpdate();
    if (!unit.isEqual(doc, before)) {
      const ticks = this.ticksOn(doc, this.isDone ? undefined : before);
      this.isDone = false;
      this.setState({ ticks });
    } else this.forceUpdate();
    void this.findSteps(doc);
  };

  /** The ticks for a document that was just read: those of the tab, but for the lines on which the user has changed them since `before`. */
  private ticksOn(doc: Doc, before?: Doc, { ticks }: Pick<State, 'ticks'> = this.state): boolean[] {
    const { picksLines } = this.tab;
    const atFirst = (read: Doc): boolean[] => (typeof picksLines === 'function' ? picksLines(read) : []);
    const first = atFirst(doc);
    const places = before && linePlaces(before, doc, ticks.length);
    if (!places) return first;
    const old = atFirst(before);
    return places.map((place, now) => Boolean(place >= 0 && ticks[place] !== Boolean(old[place]) ? ticks[place] : first[now]));
  }

  private readonly opened = new OpenedDocument<Doc>({ ...this.props, route: this.routeParams }, this, this.onRead);

  override componentDidMount(): void {
    void this.opened.read();
  }

  /** Loads the course of the document's approval. A detail is complete without it, so the user isn't told of a failure. */
  private async findSteps(doc: Doc): Promise<void> {
    const { check, rel } = this.perSearchRel;
    const approvals = this.tab.approvals?.(doc, this.routeParams);
    const { _sourceType, dispatchNo } = this.routeParams;
    // An approval opens its document by `dispatchNo`, and the document doesn't always repeat that number.
    const billNo = approvals?.billNo || (_sourceType === 'approval' ? dispatchNo : undefined);
    if (!approvals || !billNo) return;
    const steps = await vodidiControl.auditStaffSearch({ ...approvals, billNo, ...(check && { rel }) }).catch(() => undefined);
    if (Array.isArray(steps) && doc === this.opened.doc) this.setState({ steps });
  }

  private readAgain = (): void => {
    const { opened, tab } = this;
    const isKept = tab.onDetail?.isReadOnce && opened.doc && !opened.hasFailed;
    if (!this.hasLeft && !isKept) void opened.readAgain();
  };

  // Drawing

  private renderDocument(): React.ReactNode {
    const { kind, tab, opened } = this;
    const { steps, ticks } = this.state;
    const { doc, fault, isWithdrawn } = opened;
    this.drawn = doc;
    const { Body = DocumentBody } = tab;
    const { title: ownTitle = kind.detailTitle, HeaderRight, Footer } = tab.onDetail ?? {};
    const title = typeof ownTitle !== 'function' ? ownTitle : doc ? ownTitle(doc) : kind.detailTitle;
    return (
      <DetailView
        title={title}
        right={doc && HeaderRight && <HeaderRight doc={doc} page={this} />}
        // The first button stands rightmost, as on a card.
        buttons={doc && !isWithdrawn ? buttonsOf(operationsOf(tab, doc), doc, this).reverse() : undefined}
        footer={doc && !isWithdrawn && Footer && <Footer doc={doc} page={this} />}
        onRefresh={opened.read}
        onBack={() => this.props.navigation.goBack()}
      >
        {doc ? (
          <>
            <StateRow kind={kind} tab={tab} doc={doc} page={this} />
            <Body doc={doc} tab={tab} page={this} steps={steps} ticks={ticks} onTick={(changed) => this.setState({ ticks: changed })} />
          </>
        ) : fault === gone ? (
          <KtListEmptyView desc={gone} />
        ) : (
          <PhaseView phase={fault === undefined ? 'before' : 'error'} reason={fault} />
        )}
      </DetailView>
    );
  }

  override renderContent(): React.ReactNode {
    const { kind, tab, opened } = this;
    const { Companion } = kind;
    return (
      <>
        {Companion && <Companion page={this} tab={tab} />}
        {this.renderDocument()}
        <ReadAgain readAt={() => opened.seen} hasFailed={() => opened.hasFailed} onOutdated={this.readAgain} />
      </>
    );
  }
}
