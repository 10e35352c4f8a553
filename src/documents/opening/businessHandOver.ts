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
async function approvalParams(message: BusinessMessage): Promise<JumpParams> {
  const { modelId, approvalType, billNo } = message;
  const inState = (status: string): JumpParams => ({
    ...empty,
    modelId,
    approvalType,
    dispatchNo: billNo,
    _sourceType: 'approval',
    auditState: status,
    _status: status,
  });
  const entry = user.getAuthByPageId(modelId);
  if (!entry.authorityId) return inState('Wait_Audit');
  const found = await findRecord(approvalType, billNo).catch(() => undefined);
  if (!found?.pageConfig.url || !found.busData.status) return inState('Wait_Audit');
  const { busData, status, ownDetail = entry.detailPath } = found;
  return { ...entry, detailPath: ownDetail, ...busData, ...inState(status!) };
}

const paramsOf: Record<string, ((message: BusinessMessage) => JumpParams | Promise<JumpParams>) | undefined> = {
  APPROVE: approvalParams,
  CHECK_IN: () => ({ ...empty, approvalType: 'CHECK_IN' }),
  NOTICE: ({ modelId }) => ({ ...empty, _sourceType: 'approval', modelId, approvalType: 'CRM_CUSTOMER_CLUE_TRACKING' }),
};

/** Leads to the record that the message names, or only to the system's landing screen. */
export async function businessHandOver(pushMessageType = '', message: BusinessMessage = {}): Promise<HandOver> {
  return { pushType: 'alipush', pushPath: '', pushJumpParams: (await paramsOf[pushMessageType]?.(message)) ?? empty };
}
