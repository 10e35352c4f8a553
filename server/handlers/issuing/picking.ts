import { closeMaterial, plannedQuantities } from '../../world/issuing/picking';
import { findPlan, findRecord, records } from '../../world/issuing/stockOut';
import type { Body, Handlers } from '../handler';

/** Material that production takes out of the warehouses. */
export const material = {
  vodidiStorage: {
    storageMoveOutPlanListDetail: ({ storageOutPlanId }: Body) => findPlan(storageOutPlanId),
    // Work tasks name the plan of a record.
    storageMoveOutListDetail: ({ storageOutId, storageOutPlanId }: Body) =>
      storageOutId ? findRecord(storageOutId) : records.find((record) => record['storageOutPlanId'] === String(storageOutPlanId)),
    storageOutClosedProductBatch: closeMaterial,
  },
  momProduction: { getOutMomPlanQuantity: plannedQuantities },
} satisfies Handlers;
