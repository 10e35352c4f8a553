import fs from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import path from 'node:path';

const types: Record<string, string> = {
  css: 'text/css; charset=utf-8',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  html: 'text/html; charset=utf-8',
  ico: 'image/x-icon',
  jpg: 'image/jpeg',
  js: 'text/javascript; charset=utf-8',
  json: 'application/json; charset=utf-8',
  pdf: 'application/pdf',
  png: 'image/png',
  svg: 'image/svg+xml',
  ttf: 'font/ttf',
  wasm: 'application/wasm',
  wav: 'audio/wav',
  webm: 'video/webm',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
};

export const extensionOf = (name: string): string => path.extname(name).slice(1).toLowerCase();

export interface File {
  type: string;
  bytes: Uint8Array;
}

/** Sends a file, or the part of it that a video player asks for. */
export function sendBytes({ headers }: IncomingMessage, response: ServerResponse, { type, bytes }: File): void {
  const [, first = '', last = ''] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? [];
  response.setHeader('content-type', type);
  response.setHeader('accept-ranges', 'bytes');
  if (!first || Number(first) >= bytes.length) return void response.end(bytes);
  const end = Math.min(Number(last || bytes.length), bytes.length - 1);
  response.writeHead(206, { 'content-range': `bytes ${first}-${end}/${bytes.length}` }).end(bytes.subarray(Number(first), end + 1));
}

/** A file in `folder`. Undefined if it doesn't exist. */
export function readFile(folder: string, name: string): File | undefined {
  const file = path.join(folder, name);
  if (!file.startsWith(folder + path.sep) || !fs.statSync(file, { throwIfNoEntry: false })?.isFile()) return undefined;
  return { type: types[extensionOf(file)] ?? 'application/octet-stream', bytes: fs.readFileSync(file) };
}
