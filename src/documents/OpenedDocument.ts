import type { RouteParams } from '@/components/page/pageProps';
import { tellUnread } from '@/core/overlay/unread';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { documentsChanged, documentsVersion } from './changes';
import { onceReady } from './onceReady';
import type { Page } from './operation';
import { hasMovedOn, inTab, isOnlyNamed, type Opened, type Standing, standingOf } from './standing';
import { idsIn, withRow } from './withRow';

/** Why there is no document although the server has answered. Reading again would not bring it back. */
export const gone = '单据不存在或已被处理';
/** Why nothing is done with a document that no longer is what the user has read. It stands there anew. */
export const changed = '单据已有变化，请核对后再处理';

/** Colleagues work on it, too: after half a minute it may be another one than stands there. */
export const isFresh = (readAt: number): boolean => Date.now() - readAt < 30_000;
/** In halls with a weak network nobody is kept from their work for that: soon what stands there has to do, and the server checks it. */
export const soon = (reading: Promise<void>): Promise<void> =>
  Promise.race([reading, new Promise<void>((resolve) => void setTimeout(resolve, 5000))]);

/** The document of a detail: reads it, and knows where it stands by now. */
export class OpenedDocument<Doc extends object> {
  /** Nothing before it has been read. */
  doc?: Doc;
  /** Why it could not be read the last time. */
  fault?: string;
  /** Which changes it shows already. */
  seen = documentsVersion();
  /** Something was done since it was opened: it may have left the state that it was opened under. */
  private isChanged = false;
  /** It has. Unless it says where it is now, nobody knows what can be done with it. */
  private hasMoved = false;
  /** What was read first. Once that has changed, or something was done here, the row of the list is out of date. */
  private first?: Doc;
  private isRowOutdated = false;
  /** Why the row of the list stands in its place: it could not be read. */
  private unread?: string;
  private readAt = 0;
  /** Counts how often it was read: an earlier answer may come last, and tells what is over. */
  private newest = 0;
  private readonly whenReady: ReturnType<typeof onceReady>;

  constructor(
    private readonly opened: Opened<Doc>,
    private readonly page: Page,
    /** Gets what it was before. */
    private readonly onChange: (before?: Doc) => void,
  ) {
    this.whenReady = onceReady(opened.kind, page);
  }

  get standing(): Standing<Doc> {
    return this.standingFor(this.doc, this.hasMoved);
  }

  /** What has left the tab that it was opened from doesn't stand there, whatever stays otherwise. */
  private standingFor(doc?: Doc, hasMoved = false): Standing<Doc> {
    const { route } = this.opened;
    return standingOf({ ...this.opened, route: hasMoved ? { ...route, tabValue: undefined } : route }, doc);
  }

  /** It could not be read the last time, and might be now. */
  get hasFailed(): boolean {
    const { fault = this.unread } = this;
    return fault !== undefined && isUnanswered(fault);
  }

  /** Nothing can be done with what the server does not give any more. What was entered here can be sent once more, if it still exists. */
  get isWithdrawn(): boolean {
    if (this.hasMoved && this.standing.toldBy !== 'document') return true;
    const isEntered = this.fault !== gone && Object.values(this.page.entered ?? {}).some(Boolean);
    return this.fault !== undefined && !this.hasFailed && !isEntered;
  }

  /** Something has changed while it lay behind another screen, or was done here. */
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
      // A notice or a task names a document, but holds none that could be shown in its place.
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
   * What is done with all of a document begins neither with the row that stands in its place, nor with what it was a while ago. Who has
   * no network begins with that: the server checks it. With `isAlwaysRead` it does not matter how long ago that was.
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

  /** Something was done with it here. */
  outdateRow(): void {
    this.isRowOutdated = true;
  }

  private show(doc: Doc): void {
    const before = this.doc;
    this.doc = doc;
    this.fault = undefined;
    this.onChange(before);
  }

  /** Asks by what it was opened with. Once something was done it may have left the state that stands there, and is only found without it. */
  private async find(): Promise<{ found: Doc; hasMoved?: boolean }> {
    const { opened, isChanged, page } = this;
    const { route } = opened;
    const { tabValue: _tabValue, auditState: _auditState, _status, ...named } = route;
    const { detail } = this.standing.tab;
    const ask = (by: RouteParams) => this.whenReady(page.read(detail(by as Doc & RouteParams)));
    // A task names the state that its record was in when the task was made.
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
    this.isRowOutdated ||= !unit.isEqual(answer, this.first);
    const { body: asked } = detail(route as Doc & RouteParams);
    const row = isFromList && !this.isRowOutdated ? (route as Doc) : undefined;
    // A notice or a task has names of its own for the id.
    const found = withRow(answer, row ?? idsIn(isFromList ? route : asked, asked), opened.kind.stateName);
    if (!inState && !isOfTask) return { found, hasMoved: true };
    // What a list has opened is of its kind. Of which kind a notice speaks, the document itself may tell.
    const { kind, tab, toldBy } = standingOf({ ...opened, kinds: isFromList ? undefined : opened.kinds }, found);
    if (toldBy !== 'route') return { found };
    // The list knows best what it held.
    return { found: inTab(kind, tab, found, row) };
  }

  /** The list that it was opened from shows it in another state. Approvals and tasks have names of their own for it. */
  private isElsewhere(found: Doc): boolean {
    const { opened, isChanged } = this;
    if (isChanged || isOnlyNamed(opened.route)) return false;
    return hasMovedOn({ ...opened, route: {} }, opened.route as Doc, found);
  }

  /** Somebody was faster, so the lists that still show it are out of date, unlike this. */
  private tellLists(): void {
    documentsChanged();
    this.seen = documentsVersion();
  }
}
