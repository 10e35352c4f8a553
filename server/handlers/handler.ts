import type { MethodEntry } from '@/api/endpoint';
import type { Groups } from '../groups';
import type { Body } from '../world/record';

export { refuse } from '../world/record';
export type { Body };

/** What somebody has entered, without what says from which page it comes. */
export const entryOf = ({ rel: _rel, moduleId: _moduleId, ...entry }: Body): Body => entry;

/** What a method is sent; anything where the client's types leave it open. */
type Sent<Given> = string extends keyof Given ? any : Given extends object ? Given : any;

/**
 * Answers one method to the user of that login name, which is empty before anybody has signed in.
 * What it throws as a text refuses the call, and the user reads it. Bytes are a picture.
 */
export type Handler<Given = any, Answer = unknown> = (body: Given, userName: string) => Answer | Promise<Answer> | Uint8Array;

/** Handlers by the names of groups and methods. */
export type Handlers<Group = Groups> = {
  [Name in keyof Group]?: Group[Name] extends MethodEntry<infer Given, infer Answer>
    ? Handler<Sent<NonNullable<Given[0]>>, Answer>
    : Handlers<Group[Name]>;
};
