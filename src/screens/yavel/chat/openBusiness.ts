import { templateTypes } from '@/chat/chatTypes';
import type { Template } from '@/chat/records';
import { waitFor } from '@/components/overlay/waitFor';
import { user } from '@/core/user';
import { alipushJumpDetail } from '@/documents/opening/alipushJumpDetail';
import { approvalParams, businessHandOver } from '@/documents/opening/businessHandOver';

type Navigate = (route: string, params?: object) => void;

/** The page of the record that a card is about. Undefined if the user has no page of that name. */
export const pageOf = ({ menuName = '' }: Template) => user.getAuthByName(menuName);

async function openApproval(item: Template, navigate: Navigate): Promise<void> {
  const page = pageOf(item);
  if (!page) return;
  const message = { modelId: page.authorityId, billNo: item.billNo };
  await waitFor('数据加载中...', async () => {
    const { detailPath = page.detailPath, ...found } = await approvalParams(message, page);
    return () => navigate(detailPath, { ...page, ...found });
  });
}

const clockNotice = 447;
export const approvalNotice = 449;

/** What the cards of each business type open. */
const openers: Record<number, ((item: Template, navigate: Navigate) => unknown) | undefined> = {
  [templateTypes.APPROVAL]: openApproval,
  [approvalNotice]: openApproval,
  [templateTypes.RED_ENVELOPE]: (item, navigate) => navigate('YavelRedEnvelopeDetail', { item }),
  [clockNotice]: async (_item, navigate) => alipushJumpDetail(navigate, await businessHandOver('CHECK_IN')),
};

export const openBusiness = (busType: number, item: Template, navigate: Navigate): void => void openers[busType]?.(item, navigate);
