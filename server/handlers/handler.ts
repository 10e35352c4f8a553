import type { MethodEntry } from '@/api/endpoint';
import type { Groups } from '../groups';
import type { Body } from '../world/record';

export { refuse } from '../world/record';
export type { Body };

/** The form data without the fields that name the page. */
export const entryOf = ({ rel: _rel, moduleId: _moduleId, ...entry }: Body): Body => entry;

/** The type of a request. It is `any` if the client's types leave it open. */
type Sent<Given> = string extends keyof Given ? any : Given extends object ? Given : any;

/**
 * Answers a method for the user with this login name. It is empty before signing in.
 * To refuse the call, a handler throws a text, which the user reads. An answer of bytes is a picture.
 */
export type Handler<Given = any, Answer = unknown> = (body: Given, userName: string) => Answer | Promise<Answer> | Uint8Array;

/** Handlers by the names of groups and methods. */
export type Handlers<Group = Groups> = {
  [Name in keyof Group]?: Group[Name] extends MethodEntry<infer Given, infer Answer>
    ? Handler<Sent<NonNullable<Given[0]>>, Answer>
    : Handlers<Group[Name]>;
};
