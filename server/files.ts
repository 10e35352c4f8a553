/*
 * Keeps uploads in memory and serves them together with samples from the disk. POST stores the
 * files of a form for a session, PUT stores one signed body, and other methods look a file up.
 * Uploads share one map whose keys begin with their area, stored or oss, and the area in an
 * address finds them again.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import path from 'node:path';
import { buffer } from 'node:stream/consumers';
import { presignPut } from '@/core/services/presignPut';
import settings from '../settings/dev.json';
import { endOf, receive, sendJson, tokenOf } from './request';
import { extensionOf, type File, readFile, sendBytes } from './sendFile';
import type { World } from './worlds';

const samples = path.join(__dirname, 'files');

/** The files that were uploaded since the start. */
const stored = new Map<string, File>();

/** The sample for each extension. It replaces files that records name but that don't exist. */
const sampleFor: Record<string, string | undefined> = {
  doc: 'sample.docx',
  docx: 'sample.docx',
  jpg: 'sample.png',
  mov: 'sample.webm',
  mp4: 'sample.webm',
  pdf: 'sample.pdf',
  png: 'sample.png',
  xls: 'sample.xlsx',
  xlsx: 'sample.xlsx',
};

/** `area` is the first part of the address: the file service, the object storage, or spoken audio. */
const find = (area: string, name: string): File | undefined =>
  stored.get(`${area}/${name}`) ?? readFile(samples, name) ?? readFile(samples, sampleFor[extensionOf(name)] ?? '');

async function store(request: IncomingMessage, response: ServerResponse, world: World): Promise<void> {
  // What endOf returns for the session is the whole reply, and the form is then not read.
  const end = endOf(world.findSession(tokenOf(request)));
  if (end) return sendJson(response, end);
  const form = (await receive(request)).body as FormData;
  const files = form.getAll('file') as globalThis.File[];
  const urls = await Promise.all(
    files.map(async (file) => {
      // The Swedish locale writes the day as year-month-day. With 4 files stored, a.png becomes
      // 5/a.png below that day. The client gets this name without the area.
      const name = `${new Date().toLocaleDateString('sv')}/${stored.size + 1}/${file.name}`;
      stored.set(`stored/${name}`, { type: file.type, bytes: new Uint8Array(await file.arrayBuffer()) });
      return name;
    }),
  );
  const isPicture = form.get('fileType') === 'image';
  // A picture is its own snapshot, while other files show a sample picture. Only a form with a
  // snapshot field gets these pairs; others get the plain names.
  const fileUrls = urls.map((fileUrl) => ({ fileUrl, snapshotImageUrl: isPicture ? fileUrl : 'sample.png' }));
  sendJson(response, { code: '0', msg: '上传成功', data: form.has('snapshot') ? { fileUrls } : { urls } });
}

/** Whether an upload to the object storage is signed with the application's key. */
function isSigned(name: string, type: string, parameters: URLSearchParams): boolean {
  const { region, secret, dev } = settings.ossSettings;
  // Date can't parse the compact form, so YYYYMMDDTHHMMSSZ becomes YYYY-MM-DDTHH:MM:SSZ. A missing
  // or malformed time gives an invalid date, and the upload counts as unsigned.
  const signedAt = new Date((parameters.get('x-oss-date') ?? '').replace(/(....)(..)(..T..)(..)(..Z)/, '$1-$2-$3:$4:$5'));
  if (Number.isNaN(signedAt.getTime())) return false;
  const bucket = { name: dev.bucket, address: '', region: region.replace('oss-', ''), ...secret };
  // Signs the same name and type again for the time in the address and compares the results. This
  // needs presignPut to put the signature last.
  return presignPut(bucket, name, type, signedAt).endsWith(`x-oss-signature=${parameters.get('x-oss-signature')}`);
}

async function put(request: IncomingMessage, response: ServerResponse, name: string, parameters: URLSearchParams): Promise<void> {
  const type = request.headers['content-type'] ?? '';
  if (!isSigned(name, type, parameters)) return void response.writeHead(403).end('SignatureDoesNotMatch');
  stored.set(`oss/${name}`, { type, bytes: await buffer(request) });
  response.end();
}

/** The file service and the object storage. */
export async function answerFiles(request: IncomingMessage, response: ServerResponse, url: URL, world: World): Promise<void> {
  const { pathname, searchParams } = url;
  // The parts are an empty one, the service, the area and the name: /files/stored/x/5/a.png gives
  // the area stored and the name x/5/a.png.
  const [, , area = '', ...rest] = decodeURIComponent(pathname).split('/');
  const name = rest.join('/');
  if (request.method === 'POST') return store(request, response, world);
  if (request.method === 'PUT') return put(request, response, name, searchParams);
  const file = find(area, name);
  if (file) sendBytes(request, response, file);
  else response.writeHead(404).end();
}
