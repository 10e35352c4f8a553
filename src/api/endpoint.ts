import type { RequestOptions, Transport } from '@/core/requests/transport';

let transport: Transport | undefined;

/** Connects the methods with the code that sends them. The groups don't import that code, so that their paths can be read without it. */
export const connectApi = (connected: Transport): void => void (transport = connected);

/** Parameters whose names are not known in advance, such as those of a search. */
export type Params = Record<string, unknown>;

type Arrange = (...given: any[]) => [body: unknown, pathEnd?: string];

/** A method's names for the page number and the page size. */
export type PageNames<Page extends string = string, Size extends string = string> = readonly [page: Page, size: Size, ...same: string[]];

/** A method or function that answers in pages. */
export interface Paged {
  /** The names for page number and page size, if they are not `usualPages`. */
  pageNames?: PageNames;
  /** The conditions under which a look-up always asks. */
  asked?: object | (() => object);
}

export const usualPages: PageNames = ['current', 'size'];

declare const types: unique symbol;

/** One method of a group. It can be passed on, but not called. */
export interface MethodEntry<Arguments extends unknown[], Answer> extends Paged {
  /** Exists only for the type checker. */
  readonly [types]: (...given: Arguments) => Promise<Answer>;
  path: string;
  sysId?: number;
  /** Makes the body, and the end of the path, from the arguments. */
  arrange?: Arrange;
}

/** A method that can be called. It also works without its group. */
export interface Method<Arguments extends unknown[], Answer> extends MethodEntry<Arguments, Answer> {
  (...given: Arguments): Promise<Answer>;
}

/**
 * A method that takes one record or list. Without an argument, it sends an empty record. `rel` is the permission for the request. If a
 * method has no types yet, add them when you first use it.
 */
export type Endpoint<Body = never, Answer = unknown> = Method<[body?: Body & { rel?: string }], Answer>;

/**
 * A method that changes something. It can't be called directly: `call(method, body)` hands it to the code that sends changes, which handles
 * a second press, a refusal and a lost answer.
 */
export type Change<Body = never, Answer = void> = MethodEntry<[body?: Body & { rel?: string }], Answer>;

/** A method with its body. The code that sends it adds the page and the permission. */
export interface Call<Answer = unknown> {
  /** A method of a group, or a function that calls such methods. */
  method: ((body?: any) => Promise<Answer>) & Paged & { path?: string };
  body: object;
  /** The answer is already known, so nothing is sent. */
  isAnswered?: true;
}

/** Makes a `Call`. The type checker compares the body with what the method takes. */
export const call = <Body extends object, Answer>(method: Change<Body, Answer>, body: NoInfer<Body>): Call<Answer> => ({
  method: method as Endpoint<any, Answer>,
  body,
});

/** Why a call could not be made. A plain text could be taken for a lost answer to the change, although that was not sent yet. */
class Unsent {
  constructor(readonly message: string) {}
}

/**
 * A call that needs other answers first. `prepare` asks for them, and returns the call or throws the reason why it can't be made. Both use
 * the same permission.
 */
export const prepared = <Answer>(prepare: (permission: { rel?: string }) => Promise<Call<Answer>>): Call<Answer> => ({
  method: async (permission: { rel?: string }) => {
    const { method, body } = await prepare(permission).catch((reason: unknown) => {
      throw typeof reason === 'string' ? new Unsent(reason) : reason;
    });
    return method({ ...body, ...permission });
  },
  body: {},
});

/** Adds a function to a call. It runs once the server has accepted the call. */
export const onceAccepted = <Answer>({ method, body }: Call<Answer>, next: () => void): Call<Answer> => ({
  method: async (asked) => {
    const answer = await method(asked);
    next();
    return answer;
  },
  body,
});

/** A call whose answer is already known: nothing is sent. */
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
 * A POST that changes something. Most return nothing. Requests that may be sent any number of times, such as a check or a user's own
 * setting, are a `json` without an answer.
 */
export const change = <Body = never, Answer = void>(path?: string, options?: RequestOptions): Change<Body, Answer> =>
  json<Body, Answer>(path, options);

/** Makes a `Change` of one of the few methods that aren't sent as JSON. */
export const changing = <Body, Answer>(method: Endpoint<Body, Answer>): Change<Body, Answer> => method;

/** A method with its own names for the page number and the page size. */
export const paged = <Body, Answer, Page extends string, Size extends string>(
  method: Endpoint<Body, Answer>,
  page: Page,
  size: Size,
): Endpoint<Body & PageQuery<Page | Size>, Answer> => pagedAs({ pageNames: [page, size] }, method as Endpoint<any, Answer>);

/** `json` for the many methods that take `currentPage` and `pageSize`. */
export const byPage: Define<PageQuery> = (path, options) => paged(json(path, options), 'currentPage', 'pageSize');
/** `json` for methods that take `pageIndex` and `pageSize`. */
export const byIndex: Define<PageQuery<'pageIndex' | 'pageSize'>> = (path, options) => paged(json(path, options), 'pageIndex', 'pageSize');

/** `json` for methods that get the page number and the page size under two names each. */
const underBoth =
  ([page, size]: PageNames, otherPage: string, otherSize: string): Define<any> =>
  (path, options) => {
    const arrange: Arrange = (asked) => [{ ...asked, [otherPage]: asked[page], [otherSize]: asked[size] }];
    return pagedAs({ pageNames: [page, size, otherPage, otherSize] }, Object.assign(json<any, any>(path, options), { arrange }));
  };

/** `json` for methods that take `current` and `size`, but also need `pageIndex` and `pageSize`. */
export const byBoth: Define<PageQuery<'current' | 'size'>> = underBoth(usualPages, 'pageIndex', 'pageSize');
/** `json` for methods that read `currentPage` or `pageIndex`: nobody knows which, so both are sent. */
export const byEither: Define<PageQuery> = underBoth(['currentPage', 'pageSize'], 'pageIndex', 'pageSize');

/** Gives a function the page names and the conditions of the method or look-up that it calls. */
export const pagedAs = <Asking extends object>({ pageNames, asked }: Paged, asking: Asking): Asking & Paged =>
  Object.assign(asking, { pageNames, asked });

/** Changes the request or the answer of a method. The path and the page names stay the same. */
export const altered = <Body, Answer, Altered>(
  { path, pageNames }: Endpoint<Body, Answer>,
  asking: (body: Body & { rel?: string }) => Promise<Altered>,
): Endpoint<Body, Altered> => Object.assign(asking, { path, pageNames }) as Endpoint<any, Altered>;

/** For the few methods that take other arguments than one record. */
export const called = <Arguments extends unknown[], Answer>(
  method: Method<any, Answer>,
  arrange: (...given: Arguments) => [body: unknown, pathEnd?: string],
): Method<Arguments, Answer> => Object.assign(method, { arrange });

/** Messaging and manufacturing always use their own system's rules, whichever system the user is in. */
function systemOf(group: string): number | undefined {
  if (group.startsWith('yavel')) return 7;
  return group.startsWith('mom') ? 16 : undefined;
}

/**
 * Makes a group of methods. A new method only needs `name: json()`. The methods are sorted by subject.
 *
 * A method without a path has the group's `base` and its own name as path. Most of the server's real paths are not known yet, so there is a
 * default base.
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
 * The id of a record. The server sends some ids as numbers. In answers they are converted to texts, except for 0, which means "none" for
 * some methods and a record for others, and for the `value` of a choice. Compare these by `isSame`.
 */
export type Id = string;

/** A number in a form: the typed text, or the number that was there before. Answers have an `Amount`. */
export type Typed = string | number;

/** Empty fields are sent as null. In answers, fields with null are left out. */
export type OrNull<Sent> = { [Name in keyof Sent]: Sent[Name] | null };

/** Asks for one page. Each method has its own names for the page number and the page size. */
export type PageQuery<Names extends string = 'currentPage' | 'pageSize'> = { [Name in Names]?: number };

/** One page of records. The server sends it in one of two forms. */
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
