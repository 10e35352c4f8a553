import { answered, type Call } from '@/api/endpoint';
import { getBtnBusAuth } from '@/components/page/permissions';
import type { Question } from './ask';
import type { Operation, Page } from './operation';

interface Adding<Answer> extends Partial<Omit<Operation<undefined, Answer>, 'ask' | 'send'>> {
  ask?: (page: Page) => Question<Answer> | Promise<Question<Answer>>;
  send?: (entered: Answer, page: Page) => Call;
}

/** Adds a document, or begins something else that needs none. Users without the permission are told so. */
export const adding = <Answer = void>({ ask, send, ...own }: Adding<Answer>): Operation<undefined> => ({
  point: '新增',
  ...own,
  ask: ask && ((_nothing, page) => ask(page)),
  send: send && ((_nothing, entered: Answer, page) => send(entered, page)),
});

/** Changes a document as a whole. Its detail stays open, and shows the changed document. */
export const editing = <Doc, Answer = void>(own: Partial<Operation<Doc, Answer>>): Operation<Doc> => ({
  point: '修改',
  stays: true,
  overwrites: true,
  ...own,
});

/** Further operations that many kinds have. A kind takes one over and adds its request: `{ ...deleting, send: … }`. */

export const deleting = { point: '删除', ask: '您确认要删除吗?' } satisfies Partial<Operation<never>>;
export const cancelling = {
  point: '取消',
  type: 'white',
  ask: '您确认要取消吗?',
  // Many servers cancel by the same request what waits and what was approved.
  isVerdict: true,
} satisfies Partial<Operation<never>>;
export const closing = { point: '结案', ask: '您确认要结案吗?' } satisfies Partial<Operation<never>>;
export const submitting = { point: '提交' } satisfies Partial<Operation<never>>;
export const approving = {
  point: '审批',
  isVerdict: true,
  // Whoever isn't asked about a document doesn't decide on it.
  allows: (doc: object): boolean => !getBtnBusAuth(doc).approvalDisabled,
} satisfies Partial<Operation<never>>;

/** For operations that no permission of their own guards: the server looks after itself who may do what. */
export const free = { point: [], needed: 'never' } as const;

/** In place of a request if the user has changed nothing: nothing is sent. */
export const nothing: Call = answered(undefined);
