import type { Call } from '@/api/endpoint';
import type { ButtonProps } from '@/components/base/Button';
import type { TextRow } from '@/components/card/KtTextItem';
import { behindWait, waitToOpen } from '@/components/overlay/waitFor';
import { permissionFor } from '@/components/page/granted';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { movedOn } from '@/core/outdated';
import { leaveUnsaid } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { aboutOf } from './about';
import { AsRead } from './AsRead';
import { ask, askedAbout, askedUnder, confirmation, type Question } from './ask';
import { documentsChanged } from './changes';
import { operationsOf } from './kind';
import { changed } from './OpenedDocument';
import type { Opener, Operation, Page } from './operation';
import { type Entered, sendOnce, tell } from './sendOnce';

/** Sends a request under a permission. */
export const send = <Answer>({ method, body }: Call<Answer>, permission: PermissionRecord): Promise<Answer> =>
  method(withRel(body as Record<string, unknown>, permission));

/** Whether the user may do it on this page. */
export const isGranted = <Doc>({ point, buttonPoint = point, needed }: Operation<Doc>, page: Page): boolean =>
  needed === 'never' || permissionFor(page.routeParams, buttonPoint).check;

/** Makes the question. If it has to look something up first, the wait toast is shown meanwhile. */
function prepare<Doc>(question: NonNullable<Operation<Doc>['ask']>, doc: Doc, page: Page): Question<unknown> | Promise<Question<unknown>> {
  if (typeof question === 'string') return confirmation(question);
  const prepared = question(doc, page);
  return prepared instanceof Promise ? waitToOpen('正在加载中...', () => prepared) : prepared;
}

/**
 * Whether its question is made of the document. One without arguments is the same for all documents. Most batches are only confirmed, and
 * the server checks them.
 */
const asksOf = <Doc>({ ask: question, changesNothing }: Operation<Doc>, shown: Doc): boolean =>
  typeof question === 'function' && question.length > 0 && !Array.isArray(shown) && !changesNothing;

/** The document with which an operation begins: read anew if its question or request is made of the whole document. */
function asItIsNow<Doc>(operation: Operation<Doc>, shown: Doc, page: Page): Doc | Promise<Doc> {
  const reading: Promise<Doc> | undefined = (operation.ofWhole ?? asksOf(operation, shown)) ? page.whole?.(shown) : undefined;
  return reading ? waitToOpen('正在加载中...', () => reading) : shown;
}

/** Whether it can still be done with a document that was read again. */
const isPossible = <Doc>({ isFor, allows }: Operation<Doc>, doc: Doc, page: Page): boolean =>
  isFor?.(doc, page) !== false && allows?.(doc, page) !== false;

/** An operation that was begun with a document. */
interface Begun<Doc> {
  operation: Operation<Doc>;
  page: Page;
  entered: Entered;
  /** The document as it stood on the page. */
  shown: Doc;
  /** The one with which the operation is done: the same, or read anew. */
  doc: Doc;
  asRead: AsRead<Doc>;
  /** It sends the whole document, as it is known here. */
  overwrites: boolean;
}

/** Reads, asks and sends. Gives what to tell the user then, or false when they have thought better of it. */
async function carryOut<Doc>(operation: Operation<Doc>, shown: Doc, page: Page, entered: Entered): Promise<string | false> {
  const { ask: question, isVerdict } = operation;
  // A question that reads the document itself isn't made of the one that is known here.
  const overwrites = Boolean(operation.overwrites) && operation.ofWhole !== false && asksOf(operation, shown);
  // Once it has been read again, the page doesn't know `shown` any more.
  const readAgain: (() => Promise<Doc>) | undefined = page.reader?.(shown, overwrites);
  // A question that is ready opens with the press, not after it: only what has to be loaded is awaited.
  const now = asItIsNow(operation, shown, page);
  const doc = now instanceof Promise ? await now : now;
  if (doc !== shown && !isPossible(operation, doc, page)) {
    documentsChanged();
    throw changed;
  }
  const asRead = new AsRead(isVerdict ? shown : doc, isVerdict || overwrites ? readAgain : undefined, isVerdict);
  const begun = { operation, page, entered, shown, doc, asRead, overwrites };
  if (!question) return (await submit(begun)) && doneText(operation);
  // The last message would cover the question.
  unit.Toast.Toast.hide();
  const prepared = prepare(question, doc, page);
  const ready = prepared instanceof Promise ? await prepared : prepared;
  // What the page can't read again is a part of a document.
  const subject = aboutOf(doc, page, Boolean(readAgain));
  return askAndSubmit(begun, askedAbout(subject, askedUnder(page.permissions.perSearchRel, ready)));
}

/** Asks until an answer was accepted, or the user goes back. */
async function askAndSubmit<Doc>(begun: Begun<Doc>, question: Question<unknown>): Promise<string | false> {
  const { operation, entered, asRead } = begun;
  const isInDoubt = (): boolean => Boolean(entered.isInDoubt);
  let answered: unknown;
  let hasChanged = false;
  const isClosed = await ask(
    (asked) => question({ ...asked, isInDoubt, checkAsRead: asRead.check }),
    async (answer) => {
      answered = answer;
      try {
        return await submit(begun, answer);
      } catch (refusal) {
        tell(refusal);
        // The question closes, so that the user sees what has changed.
        hasChanged = refusal === changed;
        return hasChanged;
      }
    },
  );
  return isClosed && !hasChanged && doneText(operation, answered);
}

/** Sends what the operation makes of the answer. False when the user has thought better of it. */
async function submit<Doc>(begun: Begun<Doc>, answer?: unknown): Promise<boolean> {
  const { operation, page, doc, asRead } = begun;
  const request = operation.send?.(doc, answer, page);
  // A dialog that sends by itself answers once that was accepted.
  const isSent = !request || (await sendIfUnchanged(begun, request, answer));
  // The page shows by now the document that was read for the operation, or for the check, not `shown`.
  if (isSent && !operation.changesNothing) outdate([doc, asRead.latest], page);
  return isSent;
}

/** Sends a request. Before a verdict, or what overwrites the document, it looks whether colleagues have changed that meanwhile. */
async function sendIfUnchanged<Doc>(begun: Begun<Doc>, request: Call, answer: unknown): Promise<boolean> {
  const { operation, page, entered, shown, doc, asRead, overwrites } = begun;
  const { ask: question, point, wait = '正在提交中...', isSilent, changesNothing } = operation;
  // After a lost answer, it may be the user's own change.
  if (overwrites && entered.isInDoubt) asRead.isKnown = true;
  const text = typeof wait === 'function' ? wait(answer) : wait;
  // The last message has to go: it would read as if it were about this try. What a scan has told stays, although its work is sent.
  if (question || isSilent) unit.Toast.Toast.hide();
  const checkAndSend = async (): Promise<unknown> => {
    await asRead.check();
    return send(request, permissionFor(page.routeParams, point));
  };
  try {
    return await sendOnce(entered, () => behindWait(text, checkAndSend));
  } catch (refusal) {
    // After a lost answer the server may have moved the document on, so nothing can be done with the old one.
    if (entered.isInDoubt && !changesNothing && !page.sending) outdate([shown, doc, asRead.latest], page);
    // The refusal may mean that a colleague was faster.
    documentsChanged();
    throw refusal;
  }
}

const doneText = ({ done = '操作成功' }: Operation<any>, answer?: unknown): string => (typeof done === 'function' ? done(answer) : done);

/** Opens a screen. Nothing changes by that, so nothing is told, and nothing read again. */
export async function open<Doc>(opens: Opener<Doc>, doc: Doc, page: Page): Promise<false> {
  try {
    const target = opens(doc, page);
    page.openRoute(...(target instanceof Promise ? await waitToOpen('数据加载中...', () => target) : target));
  } catch (reason) {
    tell(reason);
  }
  return false;
}

/** The documents that an operation is for: one, several, or those to which chosen lines belong. */
const documentsIn = (doc: unknown): object[] =>
  [doc]
    .flat(2)
    .filter((each): each is object => each instanceof Object)
    .map((each) => ('place' in each && 'doc' in each ? (each.doc as object) : each));

const outdate = (doc: unknown, page: Page): void =>
  documentsIn(doc).forEach((each) => [each, page.shownNow?.(each)].forEach((shown) => shown && movedOn.add(shown)));
const isOutdated = (doc: unknown): boolean => documentsIn(doc).some((each) => movedOn.has(each));

/**
 * Waits for a document that has moved on: whoever reports piece after piece presses before the list was read again. Throws if nothing would
 * be asked about it, since the user has to see it first.
 */
async function readNewest<Doc>(operation: Operation<Doc>, doc: Doc, page: Page): Promise<Doc> {
  const read: (() => Promise<Doc>) | undefined = asksOf(operation, doc) ? page.reader?.(doc) : undefined;
  const now = read ? await waitToOpen('正在加载中...', read) : doc;
  if (isOutdated(now)) throw '单据正在更新，请稍候或下拉刷新';
  // What was offered for its last state may not be for the new one. It was the user who has moved it on.
  const isOffered = (each: Doc): boolean => operationsOf(page.tab ?? {}, each).includes(operation);
  if (!isPossible(operation, now, page) || (isOffered(doc) && !isOffered(now))) throw '单据已更新，请核对后再处理';
  return now;
}

/**
 * Does something with a document: asks, sends, tells the user, and has all that shows the document read it again. True when it was
 * done. What was entered without a dialog, and is still there after a lost answer, is handed in as `entered`.
 */
export async function run<Doc>(operation: Operation<Doc>, doc: Doc, page: Page, entered: Entered = page.sending ?? {}): Promise<boolean> {
  if (isOutdated(doc)) return readNewest(operation, doc, page).then((now) => run(operation, now, page, entered), tell);
  if (operation.opens) return open(operation.opens, doc, page);
  const done = await unlessBusy(page, async () => {
    page.gestureEnabled(false);
    const endTicks = page.holdTicks?.();
    const result = await carryOut(operation, doc, page, entered).catch(tell);
    endTicks?.(result !== false);
    page.gestureEnabled(true);
    return result;
  });
  if (!done) {
    // After a lost answer, reading again may have failed as well: it is tried once more.
    if (entered.isInDoubt) documentsChanged();
    return false;
  }
  if (!operation.changesNothing) outdate(doc, page);
  if (!operation.isSilent) unit.Toast.show(done);
  else if (operation.send) leaveUnsaid(done);
  if (!operation.stays) page.leave?.();
  documentsChanged(operation.keepsFigure);
  return true;
}

/** Whether it can be done with this document now. */
const isAllowed = <Doc>(operation: Operation<Doc>, doc: Doc, page: Page): boolean =>
  isGranted(operation, page) && operation.allows?.(doc, page) !== false;

/** Lets the user change a fact by a press on it: `{ label, value, ...changedBy(…) }`. Undefined if the operation isn't possible now. */
export const changedBy = <Doc>(operation: Operation<Doc>, doc: Doc, page: Page): Pick<TextRow, 'edit' | 'onPress'> | undefined =>
  operation.isFor?.(doc, page) === false || !isAllowed(operation, doc, page)
    ? undefined
    : { edit: true, onPress: () => void run(operation, doc, page) };

export const titleOf = ({ title, point }: Operation<any>): string => title ?? [point].flat()[0]!;

/** A button for each operation of a document. One stands out: the first that moves the document on, so neither a white one nor 修改. */
export function buttonsOf<Doc>(operations: readonly Operation<Doc>[], doc: Doc, page: Page): ButtonProps[] {
  const shown = operations.filter(({ isFor }) => isFor?.(doc, page) ?? true);
  const plain = shown.filter(({ type }) => !type);
  const main = plain.find((operation) => titleOf(operation) !== '修改') ?? plain[0];
  return shown.map((operation) => ({
    title: titleOf(operation),
    icon: operation.icon,
    type: operation === main ? undefined : 'white',
    disabled: !isAllowed(operation, doc, page),
    onPress: () => void run(operation, doc, page),
  }));
}
