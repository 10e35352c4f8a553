import type { IncomingMessage, ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { getSign } from '@/core/requests/signing';
import { methodAt, pathIn } from './groups';
import { isSpoilt, modeFor, senders } from './modes';
import { endOf, type Received, receive, sendJson, tokenOf } from './request';
import type { Fault, World } from './worlds';

/** Methods that can be called before signing in. */
const openToAll = new Set(
  [
    ['account', 'getCaptcha checkPicCode sendMessage login loginSwitch registration checkUserExist checkSMSCode'],
    ['account', 'getUserInfoByAccountBo getUserAccountListByMobile updatePassWordForget'],
    ['common', 'getAppUpdate getSysTime'],
    ['yavelAccount', 'getCaptcha sendMessage login registerUser queryUserById'],
  ].flatMap(([group, methods]) => methods!.split(' ').map((method) => `${group}.${method}`)),
);

class Refusal extends Error {
  constructor(
    readonly code: string,
    text: string,
  ) {
    super(text);
  }
}

/** Checks the signature of a request. It never covers the permission `rel`, which stands in the address if the body is a list. */
function checkSign(request: IncomingMessage, { query, body, isJson }: Received): void {
  const [timestamp = '', flag] = String(request.headers['t']).split('-');
  const isForm = request.headers['content-type']?.includes('urlencoded');
  const content = isJson ? JSON.stringify(Array.isArray(body) ? body : { ...body, rel: undefined }) : isForm ? body : query;
  if (flag !== (isJson ? '1' : '0') || request.headers['sign'] !== getSign(content, timestamp)) throw new Refusal('403', '请求签名错误');
}

/** The login name of the user who sends a request. */
function userOf(request: IncomingMessage, world: World, name: string): string {
  const session = world.findSession(tokenOf(request));
  const end = endOf(session);
  if (!end) return session!.userName;
  if (openToAll.has(name)) return '';
  throw new Refusal(end.code, end.msg);
}

async function answerCall(request: IncomingMessage, received: Received, world: World, name: string): Promise<unknown> {
  const { path, query, body } = received;
  checkSign(request, received);
  if (!body.rel && !query['rel']) throw new Refusal('403', '缺少权限参数rel');
  const userName = userOf(request, world, name);
  const handler = world.handlers.get(pathIn(path));
  if (!handler) throw new Refusal('404', `演示平台还没有实现接口${name}`);
  const { rel: _rel, ...parameters } = { ...query, ...body };
  return handler(Array.isArray(body) || body instanceof FormData ? body : parameters, userName, Number(request.headers['sysid']));
}

/** A text that a handler throws is the server's refusal. Everything else is a fault of the handler. */
function toRefusal(failure: unknown): Refusal {
  if (failure instanceof Refusal) return failure;
  return typeof failure === 'string' ? new Refusal('1', failure) : new Refusal('500', `演示平台出错：${String(failure)}`);
}

const reasons: Record<string, Fault['reason'] | undefined> = { 404: 'unknown', 500: 'broken' };

/** Tells the user why the request was refused, and the developer which method is missing or broken. */
function sendRefusal(response: ServerResponse, world: World, method: string, failure: unknown): void {
  const { code, message: text } = toRefusal(failure);
  const reason = reasons[code] ?? 'refused';
  world.faults.push({ method, reason, text });
  if (reason === 'unknown') console.warn(text);
  if (reason === 'broken') console.error(method, failure);
  sendJson(response, { code, msg: text });
}

/** Answers a call of the client's API groups. */
export async function answerApi(request: IncomingMessage, response: ServerResponse, world: World): Promise<void> {
  const received = await receive(request);
  const name = methodAt(received.path) ?? received.path;
  const { mode, delay = 0 } = modeFor(world.mode, name);
  await wait(delay);
  try {
    const answer = isSpoilt(mode) ? undefined : await answerCall(request, received, world, name);
    if (answer instanceof Uint8Array) response.setHeader('content-type', 'image/png').end(answer);
    else senders[mode](response, answer, received);
  } catch (failure) {
    sendRefusal(response, world, name, failure);
  }
}
