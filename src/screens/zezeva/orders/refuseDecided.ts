import { call } from '@/api/endpoint';
import type { AgentOrderIds } from '@/api/records/ordering/agentOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';

/** Somebody may have decided on an order meanwhile. Then it cannot be changed any more, and isn't opened. */
export async function refuseDecided(ids: AgentOrderIds, page: Page): Promise<void> {
  try {
    await page.read(call(vodidiOrder.updateVerify, ids));
  } catch (refusal) {
    documentsChanged();
    throw refusal;
  }
}
