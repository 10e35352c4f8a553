import { closeMaterial, plannedQuantities } from '../../world/issuing/picking';
import { findPlan, findRecord, records } from '../../world/issuing/stockOut';
import type { Body, Handlers } from '../handler';

/** Materials that production collects from the warehouses. */
export const material = {
  vodidiStorage: {
    storageMoveOutPlanListDetail: ({ storageOutPlanId }: Body) => findPlan(storageOutPlanId),
    // Work tasks have the id of the plan instead of the record.
    storageMoveOutListDetail: ({ storageOutId, storageOutPlanId }: Body) =>
      storageOutId ? findRecord(storageOutId) : records.find((record) => record['storageOutPlanId'] === String(storageOutPlanId)),
    storageOutClosedProductBatch: closeMaterial,
  },
  momProduction: { getOutMomPlanQuantity: plannedQuantities },
} satisfies Handlers;
