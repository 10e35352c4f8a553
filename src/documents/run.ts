import type { Call } from '@/api/endpoint';
import type { ButtonProps } from '@/components/base/Button';
import type { TextRow } from '@/components/card/KtTextItem';
import { behindWait } from '@/components/overlay/waitFor';
import { permissionFor, type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { ask, confirmation, type Question } from './ask';
import { documentsChanged } from './changes';
import type { Operation, Page } from './operation';

/** Sends a request under a permission. */
export const send = <Answer>({ method, body }: Call<Answer>, permission: PermissionRecord): Promise<Answer> =>
  method(withRel(body as Record<string, unknown>, permission));

/** Whether the user may do it on this page. */
export function isGranted<Doc>({ point, needed = 'always' }: Operation<Doc>, page: Page): boolean {
  const isFree = needed === 'never' || (needed === 'listed' && !page.routeParams.pointList?.length);
  return isFree || permissionFor(page.routeParams, point).check;
}

/** What has to be known before a question can be asked is asked for behind the wait toast. */
function prepare<Doc>(question: NonNullable<Operation<Doc>['ask']>, doc: Doc, page: Page): Question<unknown> | Promise<Question<unknown>> {
  if (typeof question === 'string') return confirmation(question);
  const prepared = question(doc, page);
  return prepared instanceof Promise ? behindWait('正在加载中...', () => prepared) : prepared;
}

/** Asks and sends. False when the user has thought better of it. */
async function carryOut<Doc>(operation: Operation<Doc>, doc: Doc, page: Page): Promise<boolean> {
  const { ask: question, send: request, point, wait = '正在提交中...' } = operation;
  const submit = async (answer?: unknown): Promise<void> => {
    if (!request) return;
    const asked = request(doc, answer, page);
    await behindWait(wait, () => send(asked, permissionFor(page.routeParams, point))).catch((refusal: unknown) => {
      // Somebody may have been faster, and nobody knows what became of a request without an answer.
      documentsChanged();
      throw refusal;
    });
  };
  if (!question) return submit().then(() => true);
  const prepared = prepare(question, doc, page);
  // A question that is ready opens with the press, not after it.
  return ask(prepared instanceof Promise ? await prepared : prepared, (answer) =>
    submit(answer).then(
      () => true,
      (refusal: unknown) => tell(refusal),
    ),
  );
}

function tell(refusal: unknown): false {
  unit.Toast.show(refusal);
  return false;
}

/** Documents that have moved on, as they were before: what is drawn of them is out of date until it has been read again. */
const outdated = new WeakSet<object>();

/** Does something with a document: asks, sends, tells the user, and has all that shows the document read it again. True when it was done. */
export async function run<Doc>(operation: Operation<Doc>, doc: Doc, page: Page): Promise<boolean> {
  if (outdated.has(Object(doc) as object)) return tell('单据正在更新，请稍候或下拉刷新');
  const isDone = await unlessBusy(page, async () => {
    page.gestureEnabled(false);
    const result = await carryOut(operation, doc, page).catch(tell);
    page.gestureEnabled(true);
    return result;
  });
  if (!isDone) return false;
  if (doc) outdated.add(doc);
  if (!operation.isSilent) unit.Toast.show(operation.done ?? '操作成功');
  if (!operation.stays) page.leave?.();
  documentsChanged(operation.keepsFigure);
  return true;
}

/** Whether it can be done with this document now. */
const isAllowed = <Doc>(operation: Operation<Doc>, doc: Doc, page: Page): boolean =>
  isGranted(operation, page) && operation.allows?.(doc, page) !== false;

/** Has a fact changed by a press on it: `{ label, value, ...changedBy(…) }`. Nothing while that cannot be done. */
export const changedBy = <Doc>(operation: Operation<Doc>, doc: Doc, page: Page): Pick<TextRow, 'edit' | 'onPress'> | undefined =>
  operation.isFor?.(doc, page) === false || !isAllowed(operation, doc, page)
    ? undefined
    : { edit: true, onPress: () => void run(operation, doc, page) };

export const titleOf = ({ title, point }: Operation<any>): string => title ?? [point].flat()[0]!;

/** The buttons of a document, by its operations. One stands out: the first that is not white itself, and moves the document on. */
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
