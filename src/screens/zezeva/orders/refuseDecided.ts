import { call } from '@/api/endpoint';
import type { AgentOrderIds } from '@/api/records/ordering/agentOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';

/** Throws if a colleague has decided on the order meanwhile. It can't be changed any more then, so the dialog isn't opened. */
export async function refuseDecided(ids: AgentOrderIds, page: Page): Promise<void> {
  try {
    await page.read(call(vodidiOrder.updateVerify, ids));
  } catch (refusal) {
    documentsChanged();
    throw refusal;
  }
}
