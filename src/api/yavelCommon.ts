import type { SecretKey } from '@/core/store/records';
import { called, form, group, json } from './endpoint';

/** The server wants a list here, even when there is nothing to report. */
const aList = (ids: unknown[] = []): [unknown[]] => [ids];

export const yavelCommon = group('yavelCommon', {
  getRsaKey: form('/chat/secret/getRsaKey'),
  getMessageSecretKey: json<object, SecretKey>('/chat/secret/getMessageSecretKey'),

  messageRead: json('/chat/message/messageRead'),
  messageRecall: json('chat/message/messageRecall'),
  messageRecallCheck: json('chat/message/messageRecallCheck'),
  pullOfflineMessage: json('/chat/message/pullOfflineMessage'),
  offlineSuccess: called(json('/chat/message/offlineSuccess'), aList),

  queryRedEnvelopeDetail: json('chat/red/envelope/queryRedEnvelopeDetail'),
  sendRedEnvelope: json('chat/red/envelope/sendRedEnvelope'),
  getRedEnvelopeSystemMessage: json('chat/red/envelope/getRedEnvelopeSystemMessage'),
  redEnvelopeOfflineSuccess: json('chat/red/envelope/redEnvelopeOfflineSuccess'),
});
