import type { IncomingMessage, ServerResponse } from 'node:http';
import { buffer } from 'node:stream/consumers';

/** Turns parameters into a record. A name that occurs several times becomes a list. */
function toRecord(parameters: URLSearchParams): Record<string, unknown> {
  const entries = [...new Set(parameters.keys())].map((name) => {
    const values = parameters.getAll(name);
    return [name, values.length > 1 ? values : values[0]];
  });
  return Object.fromEntries(entries);
}

/** The data of a request, from its address and its body. */
export interface Received {
  /** The path without parameters. */
  path: string;
  query: Record<string, any>;
  /** A record of a form or of JSON, a JSON list, or the parts of a multipart form. */
  body: any;
  isJson: boolean;
}

export async function receive(request: IncomingMessage): Promise<Received> {
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
  const query = toRecord(searchParams);
  const type = request.headers['content-type'] ?? '';
  const content = await buffer(request);
  const isJson = type.includes('json');
  const read = async (): Promise<unknown> => {
    if (isJson) return JSON.parse(content.toString() || '{}');
    if (type.includes('urlencoded')) return toRecord(new URLSearchParams(content.toString()));
    return type.includes('multipart') ? new Response(content, { headers: { 'content-type': type } }).formData() : {};
  };
  return { path: decodeURIComponent(pathname), query, body: await read(), isJson };
}

export const tokenOf = ({ headers }: IncomingMessage): string => headers.authorization?.replace('Bearer ', '') ?? '';

/** The answer to a request whose session has ended. Undefined if the session is valid. */
export function endOf(session?: { isReplaced: boolean }): { code: string; msg: string } | undefined {
  if (!session) return { code: '401', msg: '登录已过期，请重新登录' };
  return session.isReplaced ? { code: '402', msg: '您的账号已在其他设备登录' } : undefined;
}

export function sendJson(response: ServerResponse, answer: unknown): void {
  response.setHeader('content-type', 'application/json; charset=utf-8');
  response.end(JSON.stringify(answer));
}
