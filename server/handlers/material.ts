/*
 * Gives the details of plans and records for material leaving the warehouses, and passes closing
 * and planned quantities on to the world module. A record is found by its own id or, without one,
 * as the first record of the given plan.
 */
import { closeMaterial, plannedQuantities } from '../world/material';
import { findPlan, findRecord, records } from '../world/stockOut';
import type { Body, Handlers } from './handler';
import { alternatives } from './stockOut';

/** Material that production takes out of the warehouses. */
export const material = {
  vodidiStorage: {
    storageMoveOutPlanListDetail: ({ storageOutPlanId }: Body) => findPlan(storageOutPlanId),
    // Work tasks name the plan of a record.
    storageMoveOutListDetail: ({ storageOutId, storageOutPlanId }: Body) =>
      storageOutId ? findRecord(storageOutId) : records.find((record) => record['storageOutPlanId'] === String(storageOutPlanId)),
    // The body is reduced to its classification, the one value that alternatives is given here.
    productClassifyListHaveIndefiniteInfo: ({ classification }: Body) => alternatives(classification),
    storageOutClosedProductBatch: closeMaterial,
  },
  momProduction: { getOutMomPlanQuantity: plannedQuantities },
} satisfies Handlers;
