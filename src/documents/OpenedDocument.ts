import type { RouteParams } from '@/components/page/pageProps';
import { isFresh } from '@/core/outdated';
import { tellUnread } from '@/core/overlay/unread';
import { isUnanswered } from '@/core/requests/requestClient';
import { failureText } from '@/core/unit/texts';
import { documentsChanged, documentsVersion } from './changes';
import { onceReady } from './onceReady';
import type { Page } from './operation';
import { hasMovedOn, inTab, isDecided, isOnlyNamed, type Opened, type Standing, standingOf } from './standing';
import { isUnchanged } from './unchanged';
import { idsIn, withRow } from './withRow';

/** The server has answered, but without a document. Reading again wouldn't bring it back. */
export const gone = '单据不存在或已被处理';
/** The document has changed since the user has read it, so nothing is done with it. The new one stands there by then. */
export const changed = '单据已有变化，请核对后再处理';

/** Waits five seconds at most: with a weak network the user goes on with the document as it stands there, and the server checks it. */
export const soon = (reading: Promise<void>): Promise<void> =>
  Promise.race([reading, new Promise<void>((resolve) => void setTimeout(resolve, 5000))]);

/** The document of a detail: reads it, and knows where it stands by now. */
export class OpenedDocument<Doc extends object> {
  /** Undefined until it was read. */
  doc?: Doc;
  /** Why it could not be read the last time. */
  fault?: string;
  /** Up to which change it is up to date. */
  seen = documentsVersion();
  /** Documents have changed since it was opened, so it may have left the state under which it was opened. */
  private isChanged = false;
  /** It has left that state. Unless it names its new one, nobody knows what can be done with it. */
  private hasMoved = false;
  /** The first answer. Once a later one differs, or something was done here, the row from which it was opened is out of date. */
  private first?: Doc;
  private isRowOutdated = false;
  /** The document couldn't be read, for this reason, and the row from which it was opened stands in its place. */
  private unread?: string;
  private readAt = 0;
  /** Counts the requests: an earlier one may be answered last, and is out of date then. */
  private newest = 0;
  private readonly whenReady: ReturnType<typeof onceReady>;

  constructor(
    private readonly opened: Opened<Doc>,
    private readonly page: Page,
    /** Takes the document as it was before. */
    private readonly onChange: (before?: Doc) => void,
  ) {
    this.whenReady = onceReady(opened.kind, page);
  }

  get standing(): Standing<Doc> {
    return this.standingFor(this.doc, this.hasMoved);
  }

  /** A document that has left its state doesn't stand in the tab from which it was opened, even if that `keepsTab`. */
  private standingFor(doc?: Doc, hasMoved = false): Standing<Doc> {
    const { route } = this.opened;
    return standingOf({ ...this.opened, route: hasMoved ? { ...route, tabValue: undefined } : route }, doc);
  }

  /** The last reading got no answer: the next one might. */
  get hasFailed(): boolean {
    const { fault = this.unread } = this;
    return fault !== undefined && isUnanswered(fault);
  }

  /** The server doesn't give the document any more, so it has no buttons. If it still exists, what was entered here can be sent again. */
  get isWithdrawn(): boolean {
    if (this.hasMoved && this.standing.toldBy !== 'document') return true;
    const isEntered = this.fault !== gone && Object.values(this.page.entered ?? {}).some(Boolean);
    return this.fault !== undefined && !this.hasFailed && !isEntered;
  }

  /** Documents have changed: here, or while this one lay behind another screen. */
  readAgain(): Promise<void> {
    this.isChanged = true;
    return this.read();
  }

  read = async (): Promise<void> => {
    this.seen = documentsVersion();
    const request = ++this.newest;
    const before = this.doc;
    try {
      const { found, hasMoved = false } = await this.find();
      const { tab } = this.standingFor(found, hasMoved);
      const { complete } = { ...tab, ...tab.onDetail };
      const [doc = found] = (await complete?.([found], this.page)) ?? [];
      if (request !== this.newest) return;
      this.hasMoved = hasMoved;
      this.unread = undefined;
      this.readAt = Date.now();
      this.show(doc);
      if (this.isElsewhere(found)) this.tellLists();
    } catch (message) {
      if (request !== this.newest) return;
      const { route } = this.opened;
      // The route of a notice or a task only names the document: there is no row that could be shown in its place.
      const hasRow = this.standing.tab.showsRow && route.tabValue && !isOnlyNamed(route);
      if (before || hasRow) tellUnread(message);
      if (hasRow && (!before || this.unread !== undefined)) {
        this.unread = failureText(message);
        this.show(route as Doc);
      } else {
        this.fault = failureText(message);
        this.onChange(before);
      }
      if (!isUnanswered(message)) this.tellLists();
    }
  };

  /**
   * The whole document as it is now, for operations that send all of it. Undefined if it is up to date already, which `isAlwaysRead`
   * never assumes. Without a network the user goes on with the document as it stands there: the server checks it.
   */
  whole(isAlwaysRead = false): Promise<Doc> | undefined {
    const hasRow = this.unread !== undefined;
    const { tab } = this.standing;
    const isKept = tab.onDetail?.isReadOnce || (!isAlwaysRead && isFresh(this.readAt));
    if (!hasRow && isKept) return undefined;
    return (hasRow ? this.read() : soon(this.readAgain())).then(() => {
      const fault = this.unread ?? this.fault;
      if (fault !== undefined && (hasRow || !isUnanswered(fault))) throw fault;
      if (!hasRow && this.standing.tab !== tab) throw gone;
      return this.doc!;
    });
  }

  /** Something was done with the document here, so the row from which it was opened no longer holds. */
  outdateRow(): void {
    this.isRowOutdated = true;
  }

  private show(doc: Doc): void {
    const before = this.doc;
    this.doc = doc;
    this.fault = undefined;
    this.onChange(before);
  }

  /** Asks by the route parameters. Once documents have changed, it may have left the state that these name: then it is asked for without. */
  private async find(): Promise<{ found: Doc; hasMoved?: boolean }> {
    const { opened, isChanged, page } = this;
    const { route } = opened;
    const { tabValue: _tabValue, auditState: _auditState, _status, ...named } = route;
    const { detail } = this.standing.tab;
    const ask = (by: RouteParams) => this.whenReady(page.read(detail(by as Doc & RouteParams)));
    // A task names the state in which its record was when the task was made.
    const isOfTask = route._sourceType === 'workTasks';
    const inState =
      !isOfTask &&
      (await ask(route).catch((reason: unknown) => {
        if (!isChanged || isUnanswered(reason)) throw reason;
      }));
    const answer = inState || ((isOfTask || isChanged) && (await ask(named)));
    if (!answer) throw gone;
    const isFromList = Boolean(route.tabValue) && !isOnlyNamed(route);
    this.first ??= answer;
    this.isRowOutdated ||= !isUnchanged(answer, this.first);
    const { body: asked } = detail(route as Doc & RouteParams);
    const row = isFromList && !this.isRowOutdated ? (route as Doc) : undefined;
    // A notice or a task calls the id otherwise than the document does.
    const found = withRow(answer, row ?? idsIn(isFromList ? route : asked, asked), opened.kind.stateName);
    if (!inState && !isOfTask) return { found, hasMoved: true };
    // A list opens documents of its own kind. For a notice, the document itself may tell its kind.
    const { kind, tab, toldBy } = standingOf({ ...opened, kinds: isFromList ? undefined : opened.kinds }, found);
    if (toldBy !== 'route') return { found };
    // The document doesn't name its state: that of the row holds, or that of the tab.
    return { found: inTab(kind, tab, found, row) };
  }

  /** The list from which it was opened shows it in another state. Approvals and tasks only say whether it still waits for the user. */
  private isElsewhere(found: Doc): boolean {
    const { opened, isChanged } = this;
    if (isChanged) return false;
    const { kind, route } = opened;
    if (!isOnlyNamed(route)) return hasMovedOn({ ...opened, route: {} }, route as Doc, found);
    // The task of an approver names the waiting state, or none. Other tasks begin once the document is approved.
    const isForApprover = route._sourceType === 'workTasks' && (!route.tabValue || route.tabValue === kind.states?.waiting);
    return (isForApprover || route.auditState === 'Wait_Audit') && isDecided(kind, found);
  }

  /** A colleague was faster, so all lists are out of date. This document isn't. */
  private tellLists(): void {
    documentsChanged();
    this.seen = documentsVersion();
  }
}
