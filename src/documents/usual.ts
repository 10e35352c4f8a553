import { answered, type Call } from '@/api/endpoint';
import type { Operation } from './operation';

/** What is done with documents of all kinds. A kind takes one over and adds its request: `{ ...deleting, send: … }`. */

export const deleting = { point: '删除', ask: '您确认要删除吗?' } satisfies Partial<Operation<never>>;
export const cancelling = { point: '取消', type: 'white', ask: '您确认要取消吗?' } satisfies Partial<Operation<never>>;
export const closing = { point: '结案', ask: '您确认要结案吗?' } satisfies Partial<Operation<never>>;
export const submitting = { point: '提交' } satisfies Partial<Operation<never>>;
export const approving = { point: '审批' } satisfies Partial<Operation<never>>;

/** For operations that no permission of their own guards: the server looks after itself who may do what. */
export const free = { point: [], needed: 'never' } as const;

/** What is sent when the user has changed nothing. */
export const nothing: Call = answered(undefined);
