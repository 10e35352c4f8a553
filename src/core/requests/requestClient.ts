import { config } from '@/core/config/config';
import { missAnswer } from '@/core/connection';
import { getParamsSign, jsonContent } from '@/core/requests/signing';
import { getTempRel } from '@/core/requests/tempRel';
import { appStore } from '@/core/store/appStore';
import { upload } from '@/platform/upload';
import { inTime } from './inTime';
import { toRecord } from './records';
import { rightsAsked } from './rights';
import type { RequestOptions, Transport } from './transport';
import { endSession, type SessionEnd } from './sessionEnd';

const patience = 30_000;

const offline = '网络连接失败，请检查网络后重试';
const late = '服务器响应超时，请稍后重试';
const overloaded = '服务器繁忙，请稍后重试';
const unreadable = '服务器返回的数据有误，请稍后重试';

/** True if nobody knows, after this failure, whether the server carried the request out. */
export const isUnanswered = (failure: unknown): boolean => [offline, late, overloaded, unreadable].includes(String(failure));

/** The messages if the server ends the session without a text of its own. */
export const sessionEnds: Record<string, { reason: SessionEnd; text: string } | undefined> = {
  401: { reason: 'expired', text: '登录已过期，请重新登录' },
  402: { reason: 'elsewhere', text: '您的账号已在其他设备登录' },
};

/** The JSON of values that count as missing. Numbers that are not finite are "null", too. */
const absent = [undefined, 'null', '{}'];

/** Form-encoded parameters. A list repeats its name; missing values are left out. */
function toForm(params: object): string {
  const form = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) {
    for (const item of Array.isArray(value) ? value : [value]) {
      if (absent.includes(JSON.stringify(item))) continue;
      form.append(name, typeof item === 'object' ? JSON.stringify(item) : String(item));
    }
  }
  return form.toString();
}

interface Envelope {
  code?: string | number;
  msg?: unknown;
  data?: unknown;
}

/** The server wraps every answer. An answer without this wrapping comes from another machine, such as a proxy. */
function parse(text: string): Envelope | undefined {
  try {
    const answer = JSON.parse(text) as Envelope | null;
    return answer?.code === undefined ? undefined : answer;
  } catch {
    return undefined;
  }
}

/** Failures reach the screens as one text that they show unchanged. */
function unwrap(text: string, status: number, token?: string, nullable?: readonly string[]): unknown {
  const answer = parse(text) ?? (sessionEnds[status] && { code: status });
  if (!answer) throw status >= 500 ? overloaded : status >= 400 ? `服务器拒绝了请求（${status}）` : unreadable;
  const { code, msg, data } = answer;
  if (String(code) === '0') return toRecord(data ?? undefined, nullable);
  const end = sessionEnds[String(code)];
  if (end) endSession(end.reason, token);
  throw typeof msg === 'string' && msg.trim() ? msg : (end?.text ?? '操作失败，请稍后重试');
}

async function toPictureAddress(response: Response): Promise<string> {
  const bytes = new Uint8Array(await response.arrayBuffer());
  const binary = Array.from(bytes, (byte) => String.fromCharCode(byte)).join('');
  return `data:${response.headers.get('Content-Type') ?? 'image/png'};base64,${btoa(binary)}`;
}

type Verb = 'GET' | 'POST';

interface Prepared {
  headers: Record<string, string>;
  /** The query after the path. */
  query: string;
  body?: BodyInit;
}

/** Gives a request its permission, its signature and its form. */
function prepare(verb: Verb, given: object, options: RequestOptions): Prepared {
  const { token, sysId } = appStore.getState().account;
  const isJson = verb === 'POST' && options.raw;
  const isForm = verb === 'POST' && !options.raw && !options.file;
  const own: Record<string, string> = { sysId: String(options.sysId ?? sysId) };
  if (token) own['Authorization'] = `Bearer ${token}`;
  if (isJson) own['Content-Type'] = jsonContent;
  if (isForm) own['Content-Type'] = 'application/x-www-form-urlencoded';

  const unsigned = { headers: own, body: isJson ? given : options.file ? '' : toForm(given) };
  const { headers, body } = getParamsSign(getTempRel(unsigned));
  if (isForm) return { headers, query: '', body: body as string };
  if (!isJson) return { headers, query: body as string, body: options.file ? (given as FormData) : undefined };
  // JSON drops a list's permission, so it goes into the address.
  return { headers, query: Array.isArray(body) ? toForm({ rel: (body as { rel?: string }).rel }) : '', body: JSON.stringify(body) };
}

async function send(verb: Verb, path: string, given: unknown, options: RequestOptions): Promise<unknown> {
  const rights = rightsAsked();
  if (rights) await rights;
  const { token } = appStore.getState().account;
  const { headers, query, body } = prepare(verb, given as object, options);
  const url = config.urls[options.url ?? 'api'] + path.replace(/^\//, '') + (query && `?${query}`);
  if (options.file) {
    const answer = await upload({ method: 'POST', url, headers, body: body as FormData }).catch((error: Error) =>
      Promise.reject(error.message),
    );
    return unwrap(answer, 200, token);
  }
  return inTime(patience, late, async (signal) => {
    const response = await fetch(url, { method: verb, headers, body, signal });
    const isText = /json|text/.test(response.headers.get('Content-Type') ?? '');
    if (options.buffer && response.ok && !isText) return toPictureAddress(response);
    return unwrap(await response.text(), response.status, token, options.nullable);
  }).catch((failure) => {
    const reason = typeof failure === 'string' ? failure : offline;
    if (isUnanswered(reason)) missAnswer();
    throw reason;
  });
}

/**
 * Sends the calls of the API groups to the platform's server and resolves with the data of its answer.
 *
 * A failure rejects with one Chinese text that screens show unchanged. Nothing is sent twice, and nothing is logged.
 */
export const requestClient: Transport = {
  get: (path, params, options) => send('GET', path, params, options),
  post: (path, body, options) => send('POST', path, body, options),
};
