import { common } from '@/api/common';
import { user } from '@/core/user';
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

const askPage = ({ approvalType, billNo }: BusinessMessage) =>
  common.getPageConfigByBusType({ terminal: 'ALL', busType: approvalType, businessNo: billNo, approvalType });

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
  const { pageConfig, busData } = (await askPage(message).catch(() => undefined)) ?? {};
  if (!pageConfig?.url || !busData?.status) return inState('Wait_Audit');

  // Two kinds of records have a detail, or a state, of their own.
  const isAgency = pageConfig.busType === 'AgencyCompanyApproval';
  const isValid = pageConfig.pageName === 'VodidiSalePolicySeckillGroupDetail' && !['WAIT_AUDIT', 'ALREADY_FAIL'].includes(busData.status);
  return {
    ...entry,
    ...(isAgency && { detailPath: 'VodidiSalaryWithholdAgentDetail' }),
    ...busData,
    ...inState(isValid ? 'ALREADY_VALID' : busData.status),
  };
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
