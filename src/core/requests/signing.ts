import { md5Encode } from '../unit/ciphers';

/** The content type that marks a body as JSON, to the letter. */
export const jsonContent = 'application/json;charset=UTF-8';

/** What the request client is about to send. A form-encoded body is a text, a JSON body a record or a list. */
interface Request {
  headers: Record<string, string>;
  body?: unknown;
}

export const getTimestamp = (): string => String(Date.now());

/** A parameter as the signed text shows it. */
function toText(value: unknown): string {
  if (Array.isArray(value)) return value.map(toText).join(',');
  if (value === null || value === undefined) return '';
  return typeof value === 'string' ? value : JSON.stringify(value);
}

/** The JSON of values that count as missing. */
const absent = [undefined, '""', 'null', '[]', '{}'];

/** The canonical text of parameters: sorted pairs, without missing values and without the permission `rel`. */
function toSignedText(params: Record<string, unknown>): string {
  const names = Object.keys(params).filter((name) => name !== 'rel' && !absent.includes(JSON.stringify(params[name])));
  return names
    .sort()
    .map((name) => `${name}=${toText(params[name])}`)
    .join('&');
}

/** The signature of a text, or of parameters. */
export function getSign(content: string | Record<string, unknown>, timestamp: string): string {
  const text = typeof content === 'string' ? content : toSignedText(content);
  return md5Encode(timestamp + md5Encode(timestamp + text));
}

/** A name that occurs several times stands for a list. */
function parseForm(text: string): Record<string, unknown> {
  const pairs = new URLSearchParams(text);
  return Object.fromEntries(
    [...new Set(pairs.keys())].map((name) => {
      const values = pairs.getAll(name);
      return [name, values.length > 1 ? values : values[0]];
    }),
  );
}

/** The permission `rel` is never signed. JSON drops the `rel` of a list by itself. */
const toSignedJson = (body: unknown): string => JSON.stringify(Array.isArray(body) ? body : { ...(body as object), rel: undefined });

/** Adds the headers that prove to the server that the application made this request. */
export function getParamsSign<R extends Request>(request: R): R {
  const { headers, body = {} } = request;
  const timestamp = getTimestamp();
  const isJson = headers['Content-Type'] === jsonContent;
  const parameters = () => (typeof body === 'string' ? parseForm(body) : (body as Record<string, unknown>));
  const sign = getSign(isJson ? toSignedJson(body) : parameters(), timestamp);
  return { ...request, headers: { ...headers, sign, t: `${timestamp}-${isJson ? 1 : 0}` } };
}
