import { isUnanswered } from '@/core/requests/requestClient';
import { user } from '@/core/user';
import { findRecord } from './findRecord';
import type { HandOver, JumpParams } from './handOver';

/** The business part of a notification. */
export interface BusinessMessage {
  modelId?: string | number;
  approvalType?: string;
  billNo?: string;
}

const empty: JumpParams = {
  pushType: 'alipush',
  modelId: '',
  approvalType: '',
  dispatchNo: '',
  _sourceType: '',
  auditState: '',
  _status: '',
};

/** A record that waits for the user's approval. Its state may have changed since, so the server is asked. */
export async function approvalParams(message: BusinessMessage, entry = user.getAuthByPageId(message.modelId)): Promise<JumpParams> {
  const { modelId, approvalType, billNo } = message;
  const inState = (status: string, type = approvalType): JumpParams => ({
    ...empty,
    modelId,
    approvalType: type,
    dispatchNo: billNo,
    _sourceType: 'approval',
    auditState: status,
    _status: status,
  });
  if (!entry.authorityId) return inState('Wait_Audit');
  const found = await findRecord(approvalType, billNo).catch((reason: unknown) => {
    // By its number alone many a record isn't found: it would read as decided.
    if (isUnanswered(reason)) throw reason;
    return undefined;
  });
  if (!found?.pageConfig.url || !found.busData.status) return inState('Wait_Audit');
  const { pageConfig, busData, status, ownDetail = entry.detailPath } = found;
  return { ...entry, detailPath: ownDetail, ...busData, ...inState(status!, approvalType ?? pageConfig.busType) };
}

const paramsOf: Record<string, ((message: BusinessMessage) => JumpParams | Promise<JumpParams>) | undefined> = {
  APPROVE: (message) => approvalParams(message),
  CHECK_IN: () => ({ ...empty, approvalType: 'CHECK_IN' }),
  NOTICE: ({ modelId }) => ({ ...empty, _sourceType: 'approval', modelId, approvalType: 'CRM_CUSTOMER_CLUE_TRACKING' }),
};

/** Leads to the record that the message names, or only to the system's landing screen. */
export async function businessHandOver(pushMessageType = '', message: BusinessMessage = {}): Promise<HandOver> {
  return { pushType: 'alipush', pushPath: '', pushJumpParams: (await paramsOf[pushMessageType]?.(message)) ?? empty };
}
