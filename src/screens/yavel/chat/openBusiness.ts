import type { Template } from '@/chat/records';
import { alipushJumpDetail } from '@/documents/opening/alipushJumpDetail';
import { businessHandOver } from '@/documents/opening/businessHandOver';

type Navigate = (route: string, params?: object) => void;

/** Opens what a card is about: a red envelope, the clocking in, or the record that waits for approval. */
export async function openBusiness(item: Template, navigate: Navigate): Promise<void> {
  const { templateMsgType, billNo, approvalType = '', modelId } = item;
  if (templateMsgType === 'RED_ENVELOPE') {
    navigate('YavelRedEnvelopeDetail', { item });
    return;
  }
  const isApproval = Boolean(approvalType) && approvalType !== 'CHECK_IN';
  alipushJumpDetail(navigate, await businessHandOver(isApproval ? 'APPROVE' : 'CHECK_IN', { modelId, approvalType, billNo }));
}
