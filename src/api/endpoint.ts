import type { RequestOptions, Transport } from '@/core/requests/transport';

let transport: Transport | undefined;

/** The groups know no transport of their own, so that whoever only reads their paths loads nothing else. */
export const connectApi = (connected: Transport): void => void (transport = connected);

/** Parameters whose names come from elsewhere, as those of a search do. */
export type Params = Record<string, unknown>;

type Arrange = (...given: any[]) => [body: unknown, pathEnd?: string];

/** What a method calls the page that it is asked for, and its size. */
export type PageNames<Page extends string = string, Size extends string = string> = readonly [page: Page, size: Size, ...same: string[]];

/** What answers page by page. */
export interface Paged {
  /** Where they are not `usualPages`. */
  pageNames?: PageNames;
}

export const usualPages: PageNames = ['current', 'size'];

declare const types: unique symbol;

/** One method of a group, to be handed over. */
export interface MethodEntry<Arguments extends unknown[], Answer> extends Paged {
  /** Only the checker reads it. */
  readonly [types]: (...given: Arguments) => Promise<Answer>;
  path: string;
  sysId?: number;
  /** Makes the body, and what follows the path, of the arguments. */
  arrange?: Arrange;
}

/** A method that can also be called. It works detached from the group. */
export interface Method<Arguments extends unknown[], Answer> extends MethodEntry<Arguments, Answer> {
  (...given: Arguments): Promise<Answer>;
}

/**
 * A method that takes one record or list, and an empty record when called without. `rel` names the permission used.
 * Whoever first sends it something gives it its types.
 */
export type Endpoint<Body = never, Answer = unknown> = Method<[body?: Body & { rel?: string }], Answer>;

/**
 * A method that changes something. It is never called: `call(method, body)` hands it to what sends it, which knows what to do
 * about a second press, a refusal and a lost answer.
 */
export type Change<Body = never, Answer = void> = MethodEntry<[body?: Body & { rel?: string }], Answer>;

/** A method with what it is asked. Whoever sends it adds page and permission. */
export interface Call<Answer = unknown> {
  /** A method of a group, or what calls some in a way of its own. */
  method: ((body?: any) => Promise<Answer>) & Paged & { path?: string };
  body: object;
  /** Nothing is sent for it. */
  isAnswered?: true;
}

/** Has the checker compare the body with what the method takes. */
export const call = <Body extends object, Answer>(method: Change<Body, Answer>, body: NoInfer<Body>): Call<Answer> => ({
  method: method as Endpoint<any, Answer>,
  body,
});

/**
 * A call for which something has to be asked first. `prepare` gives it, or throws the reason why it can't be made. Both are sent under
 * the same permission.
 */
export const prepared = <Answer>(prepare: (permission: { rel?: string }) => Promise<Call<Answer>>): Call<Answer> => ({
  method: async (permission: { rel?: string }) => {
    const { method, body } = await prepare(permission).catch((reason: unknown) => {
      // As a text of its own it could read as a lost answer to the change, which was not sent yet.
      throw typeof reason === 'string' ? { message: reason } : reason;
    });
    return method({ ...body, ...permission });
  },
  body: {},
});

/** A call with something that is only done once the server has accepted it. */
export const onceAccepted = <Answer>({ method, body }: Call<Answer>, next: () => void): Call<Answer> => ({
  method: async (asked) => {
    const answer = await method(asked);
    next();
    return answer;
  },
  body,
});

/** A call whose answer is known already: nothing is sent. */
export const answered = <Answer>(answer: Answer): Call<Answer> => ({ method: async () => answer, body: {}, isAnswered: true });

type Define<More = unknown> = <Body = never, Answer = unknown>(path?: string, options?: RequestOptions) => Endpoint<Body & More, Answer>;

const oneRecord: Arrange = (body: unknown) => [body ?? {}];

function define(verb: keyof Transport, path?: string, options?: RequestOptions): Endpoint<any, any> {
  const method = (...given: unknown[]): Promise<unknown> => {
    const { arrange = oneRecord, sysId } = method as Method<unknown[], unknown>;
    if (!transport) throw new Error(`${method.path} was called before the application started`);
    const [body, pathEnd = ''] = arrange(...given);
    return transport[verb](method.path + pathEnd, body, { sysId, ...options });
  };
  method.path = path!;
  return method as Endpoint<any, any>;
}

/** A GET with its parameters in the address. */
export const get: Define = (path, options) => define('get', path, options);
/** A POST with a form-encoded body. */
export const form: Define = (path, options) => define('post', path, options);

const raw = { raw: true };
/** A POST with a JSON body. */
export const json: Define = (path, options) => define('post', path, options ? { ...raw, ...options } : raw);

/**
 * A POST that changes something. Few of them answer more than that they have done so. What may be sent any number of times, such as a
 * check or a setting of the user's own, is a `json` that answers nothing.
 */
export const change = <Body = never, Answer = void>(path?: string, options?: RequestOptions): Change<Body, Answer> =>
  json<Body, Answer>(path, options);

/** The same for the few that are sent in another way. */
export const changing = <Body, Answer>(method: Endpoint<Body, Answer>): Change<Body, Answer> => method;

/** A method that has names of its own for the page and its size. */
export const paged = <Body, Answer, Page extends string, Size extends string>(
  method: Endpoint<Body, Answer>,
  page: Page,
  size: Size,
): Endpoint<Body & PageQuery<Page | Size>, Answer> => pagedAs({ pageNames: [page, size] }, method as Endpoint<any, Answer>);

/** `json` for the many methods that count their pages by `currentPage`, and take a `pageSize`. */
export const byPage: Define<PageQuery> = (path, options) => paged(json(path, options), 'currentPage', 'pageSize');
/** The same for those that count them by `pageIndex`. */
export const byIndex: Define<PageQuery<'pageIndex' | 'pageSize'>> = (path, options) => paged(json(path, options), 'pageIndex', 'pageSize');

/** The same for those whose page and size are sent under other names, too. */
const underBoth =
  ([page, size]: PageNames, otherPage: string, otherSize: string): Define<any> =>
  (path, options) => {
    const arrange: Arrange = (asked) => [{ ...asked, [otherPage]: asked[page], [otherSize]: asked[size] }];
    return pagedAs({ pageNames: [page, size, otherPage, otherSize] }, Object.assign(json<any, any>(path, options), { arrange }));
  };

/** Some take both. */
export const byBoth: Define<PageQuery<'current' | 'size'>> = underBoth(usualPages, 'pageIndex', 'pageSize');
/** Of others it isn't known which name counts. */
export const byEither: Define<PageQuery> = underBoth(['currentPage', 'pageSize'], 'pageIndex', 'pageSize');

/** Has what asks a method in a way of its own be asked for pages as that is. */
export const pagedAs = <Asking extends object>({ pageNames }: Paged, asking: Asking): Asking & Paged =>
  Object.assign(asking, { pageNames });

/** A method whose request or answer is altered on the way. It keeps its path, and the names of its pages. */
export const altered = <Body, Answer, Altered>(
  { path, pageNames }: Endpoint<Body, Answer>,
  asking: (body: Body & { rel?: string }) => Promise<Altered>,
): Endpoint<Body, Altered> => Object.assign(asking, { path, pageNames }) as Endpoint<any, Altered>;

/** For the few methods that are not called with one record. */
export const called = <Arguments extends unknown[], Answer>(
  method: Method<any, Answer>,
  arrange: (...given: Arguments) => [body: unknown, pathEnd?: string],
): Method<Arguments, Answer> => Object.assign(method, { arrange });

/** Messaging and manufacturing keep to their own rules, whichever system the user is in. */
function systemOf(group: string): number | undefined {
  if (group.startsWith('yavel')) return 7;
  return group.startsWith('mom') ? 16 : undefined;
}

/**
 * Makes a group of its methods: `name: json()` is all that a new one needs. They stand in the order of what they are about.
 *
 * A method without a path is found under the group's `base` and its own name. Most of the server's real paths are not known
 * yet; the default base stands in for them.
 */
export function group<Methods extends Record<string, MethodEntry<any, unknown>>>(
  name: string,
  methods: Methods,
  base = `${name}/app/`,
): Methods {
  const sysId = systemOf(name);
  for (const key in methods) {
    const method = methods[key]!;
    method.path ??= base + key;
    if (sysId) method.sysId = sysId;
  }
  return methods;
}

/**
 * What the server knows a record by. It writes some as numbers: answers have texts, but for 0, which some methods use for none and others
 * for a record, and for the `value` of a choice. These are compared by `isSame`.
 */
export type Id = string;

/** A figure as a form sends it: the text that was typed, or the number that stood there. Answers have an `Amount`. */
export type Typed = string | number;

/** What is sent with null where there is nothing. In answers, what is null is left out. */
export type OrNull<Sent> = { [Name in keyof Sent]: Sent[Name] | null };

/** One page asked for. Each method has its own names for the page and its size. */
export type PageQuery<Names extends string = 'currentPage' | 'pageSize'> = { [Name in Names]?: number };

/** One page of records, in either of the server's two shapes. */
export interface PageOf<Row> {
  records?: Row[];
  current?: number;
  pages?: number;
  total?: number;
  itemList?: Row[];
  currentPage?: number;
  totalPage?: number;
  totalNum?: number;
  totalNumber?: number;
}
