import type { DeliveryTarget } from '@/api/records/les/plans';
import type { ReplenishRequest, RequestBody, RequestState } from '@/api/records/les/requests';
import { dateTime, daysAgo } from '../dates';
import { demandPlans, materialsOf, replenish, stateOf } from './plans';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/** Material that production has asked for beyond its plans. */

export interface StoredRequest extends ReplenishRequest {
  replenishMaterialId: string;
  status: RequestState;
}

const nextId = idsAfter(6900);

/** Clients send materials without their units. */
export function withUnits<Body extends RequestBody>(body: Body): Body {
  const known = materialsOf(body.type, body.manufactureSn);
  const unitOf = (id: unknown): string | undefined => known.find(({ materialId }) => materialId === id)?.unitName;
  const items = body.replenishMaterialItems?.map((item) => ({ ...item, unitName: unitOf(item.materialId) }));
  return { ...body, replenishMaterialItems: items };
}

export const newRequest = (body: RequestBody, userName: string, date = new Date()): StoredRequest => ({
  ...body,
  replenishMaterialId: nextId(),
  status: 'WAIT_AUDIT',
  createDate: dateTime(date),
  createUserName: findStaff(userName)?.staffName,
});

/** The plan counts what was approved, and no longer what was cancelled after that. */
export function count({ type, manufactureSn, replenishMaterialItems }: StoredRequest, sign: 1 | -1): void {
  for (const { materialId, replenishQuantity } of replenishMaterialItems ?? []) {
    replenish(type, manufactureSn, materialId, sign * Number(replenishQuantity));
  }
}

export const requests: StoredRequest[] = [];

function seed(type: DeliveryTarget): void {
  const running = demandPlans(type).filter((plan) => stateOf(plan) === 'CONDUCT');
  const states: RequestState[] = ['WAIT_AUDIT', 'WAIT_AUDIT', 'ALREADY_RATIFY', 'ALREADY_FAIL'];
  for (const [index, status] of states.entries()) {
    const plan = running[index % running.length];
    if (!plan) return;
    const { manufactureSn, productionLineId, productionLineName, processId, processName, demandPlanItem } = plan;
    const request = newRequest(
      withUnits({
        type,
        manufactureSn,
        productionLineId,
        productionLineName,
        processId,
        processName,
        urgent: index ? 'URGENT' : 'VERY_URGENT',
        requiredArrivalTimeQuantity: String(15 * (index + 1)),
        replenishMaterialItems: demandPlanItem
          .slice(0, index + 1)
          .map(({ productId, productName, unitType }) => ({
            materialId: productId,
            materialName: productName,
            replenishQuantity: unitType === 'Quantity_Unit' ? 12 : 2.5,
          })),
      }),
      'yuanliqun',
      daysAgo(index),
    );
    requests.push({ ...request, status, approvalRemark: status === 'ALREADY_FAIL' ? '请先核对线边库存' : null });
    if (status === 'ALREADY_RATIFY') count(request, 1);
  }
}

seed('PRODUCTION_LINE');
seed('PROCESSES');
