import { msgProtoList, sysMsgProtoList } from './chatTypes';
import { type CipherKey, decodeMap, encodeMap } from './ciphers';
import { buildFrame, type Frame, frameTypes, getMsgHeader } from './frames';
import { decode, encode } from './protocol/protocol';
import type { DecodedMessage, Response } from './records';

/** The first byte of a message frame's payload is its kind. For chat and system messages, the second byte is the type. */
const kinds = { chat: 0, system: 1, signOut: 2 };

function seal(frameType: number, plain: Uint8Array, msgId: string, { key, type }: CipherKey): Uint8Array {
  return buildFrame(frameType, encodeMap[type](plain, key), msgId);
}

function sealMessage(kind: number, type: number, name: string, record: object, msgId: string, key: CipherKey): Uint8Array {
  return seal(frameTypes.message, Uint8Array.from([kind, type, ...encode(name, record)]), msgId, key);
}

function nameOf(list: Record<number, string | undefined>, type: number): string {
  const name = list[type];
  if (!name) throw new Error(`No protocol message for type ${type}`);
  return name;
}

export const chatFrame = (type: number, record: object, msgId: string, key: CipherKey): Uint8Array =>
  sealMessage(kinds.chat, type, nameOf(msgProtoList, type), record, msgId, key);

/** The most bytes that a cipher adds. */
const longestPadding = 16;

/** Throws a text for the user if a message is too long for a frame. Needs no key, since users may write before the server sends one. */
export function checkLength(type: number, record: object): void {
  getMsgHeader(frameTypes.message, encode(nameOf(msgProtoList, type), record).length + 2 + longestPadding);
}

export const systemFrame = (type: number, record: object, msgId: string, key: CipherKey): Uint8Array =>
  sealMessage(kinds.system, type, nameOf(sysMsgProtoList, type), record, msgId, key);

export const signOutFrame = (record: object, key: CipherKey): Uint8Array => sealMessage(kinds.signOut, 0, 'UserSignOut', record, '', key);

export function responseFrame({ data, ...response }: Response, session: string, key: CipherKey): Uint8Array {
  const text = typeof data === 'object' ? JSON.stringify(data) : data;
  const record = { ...response, ...(text !== undefined && { data: new TextEncoder().encode(text) }) };
  return seal(frameTypes.response, encode('Response', record), session, key);
}

export const bindFrame = (token: string, chatUserId: string, key: CipherKey): Uint8Array =>
  seal(frameTypes.bind, encode('UserBind', { token, chatUserId }), '', key);

export const heartbeatFrame = (chatUserId: string, msgId: string, key: CipherKey): Uint8Array =>
  seal(frameTypes.heartbeat, encode('Heartbeat', { chatUserId }), msgId, key);

function openMessage(plain: Uint8Array): DecodedMessage {
  const [kind, type = 0] = plain;
  const body = plain.subarray(2);
  if (kind === kinds.signOut) return decode('UserSignOut', body);
  if (kind === kinds.system) return decode(nameOf(sysMsgProtoList, type), body);
  const message: DecodedMessage = decode(nameOf(msgProtoList, type), body);
  // The type by which the message was decoded counts, not the type in its header.
  return { ...message, commMessage: { ...message.commMessage, chatMsgType: type } };
}

function openResponse(plain: Uint8Array): Response {
  const response = decode('Response', plain);
  const text = new TextDecoder().decode(response['data'] as Uint8Array | undefined);
  return { ...response, data: text.startsWith('{') ? (JSON.parse(text) as Response['data']) : text || undefined };
}

/** Decodes a frame: a message, a response, or what a client tells the server about itself. */
export function openFrame({ type, payload }: Frame, { key, type: cipher }: CipherKey): DecodedMessage & Response {
  const plain = decodeMap[cipher](payload, key);
  switch (type) {
    case frameTypes.message:
      return openMessage(plain);
    case frameTypes.response:
      return openResponse(plain);
    case frameTypes.bind:
      return decode('UserBind', plain);
    case frameTypes.heartbeat:
      return decode('Heartbeat', plain);
    default:
      throw new Error(`Unknown frame type ${type}`);
  }
}
