import { events } from '@/core/events';
import { getChatTempType, getChatType, messageTypes, msgProtoList } from './chatTypes';
import type { CipherKey } from './ciphers';
import { bindFrame, chatFrame, heartbeatFrame, openFrame, responseFrame } from './codec';
import { type Frame, getMsgHeader } from './frames';
import { showBaseMsg, showSystemMsg } from './previews';
import { receiveBaseMsg, receiveMsg, receiveTemplateMsg } from './receiveMsg';
import { receiveSysMsg } from './receiveSysMsg';
import type { DecodedMessage, Response } from './records';

function getKey(): CipherKey {
  const { secretKey } = chatMessage;
  if (!secretKey) throw new Error('The chat has no key yet');
  return secretKey;
}

/** Turns messages into frames, frames into messages, and messages into records of the store and texts of a list. */
export const chatMessage = {
  /** The key and type of the cipher for all payloads, from `initYavelData`. */
  secretKey: undefined as CipherKey | undefined,

  getMsgHeader,
  /** Throws a text for the user when the message is too long. */
  sendMessage: (type: number = messageTypes.text, record: object = {}, msgId = ''): Uint8Array => chatFrame(type, record, msgId, getKey()),
  setResponse: (response: Response = {}, msgId = ''): Uint8Array => responseFrame(response, msgId, getKey()),
  userBind: (token: string, chatUserId: string): Uint8Array => bindFrame(token, chatUserId, getKey()),
  heartBeat: (data: string, msgId: string): Uint8Array => heartbeatFrame(data, msgId, getKey()),
  getData: (frame: Frame): DecodedMessage & Response => openFrame(frame, getKey()),

  getChatType,
  getChatTempType,
  getMessageType: (type: number): string | undefined => msgProtoList[type],
  showBaseMsg,
  showSystemMsg,

  receiveMsg,
  receiveBaseMsg,
  receiveTemplateMsg,
  receiveSysMsg,
  freshNewMessage: (payload: object): void => events.post('freshNewMessage', payload),
};
