/*
 * Keeps requests for extra material in one shared array and carries approved quantities over to
 * the demand plans. requestMaterial adds the units, stores the request as waiting and passes its
 * id to the approvals; storing alone leaves the plan as it is, and count is what changes it.
 * Loading the module seeds samples for two targets, so the demand plans have to be ready before
 * that.
 */
import type { DeliveryTarget } from '@/api/records/les/plans';
import type { ReplenishRequest, RequestBody, RequestState } from '@/api/records/les/requests';
import { askFor, tellAsked } from '../approvals';
import { dateTime, daysAgo } from '../dates';
import { demandPlans, materialsOf, replenish, stateOf } from './plans';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/** Requests of production for more material than planned. */

export interface StoredRequest extends ReplenishRequest {
  replenishMaterialId: string;
  status: RequestState;
  createUser: string;
  isAudit?: boolean;
}

const nextId = idsAfter(6900);

/** Adds the units of the materials, which clients don't send. */
export function withUnits<Body extends RequestBody>(body: Body): Body {
  const known = materialsOf(body.type, body.manufactureSn);
  const unitOf = (id: unknown): string | undefined => known.find(({ materialId }) => materialId === id)?.unitName;
  // A material that isn't among the known ones gets undefined, and as unitName follows the spread,
  // this also replaces a unit that was sent along. A body without items keeps none.
  const items = body.replenishMaterialItems?.map((item) => ({ ...item, unitName: unitOf(item.materialId) }));
  return { ...body, replenishMaterialItems: items };
}

export const requests: StoredRequest[] = [];

export function requestMaterial(body: RequestBody, createUser: string, date = new Date()): StoredRequest {
  const replenishMaterialId = nextId();
  const request: StoredRequest = {
    ...withUnits(body),
    replenishMaterialId,
    status: 'WAIT_AUDIT',
    createDate: dateTime(date),
    createUser,
    createUserName: findStaff(createUser)?.staffName,
  };
  requests.unshift(tellAsked(request, replenishMaterialId));
  askFor(replenishMaterialId);
  return request;
}

/** Adds the quantities of an approved request to the plan, or subtracts them if it was cancelled afterwards. */
export function count({ type, manufactureSn, replenishMaterialItems }: StoredRequest, sign: 1 | -1): void {
  for (const { materialId, replenishQuantity } of replenishMaterialItems ?? []) {
    // Number also accepts a quantity given as text. A quantity of 12 with sign -1 passes -12,
    // which undoes an earlier 12.
    replenish(type, manufactureSn, materialId, sign * Number(replenishQuantity));
  }
}

function seed(type: DeliveryTarget): void {
  const running = demandPlans(type).filter((plan) => stateOf(plan) === 'CONDUCT');
  const states: RequestState[] = ['WAIT_AUDIT', 'WAIT_AUDIT', 'ALREADY_RATIFY', 'ALREADY_FAIL'];
  // Runs backwards because new requests go to the front: index 3, three days old, is stored first,
  // and today's ends up before the others of its target.
  for (const [index, status] of [...states.entries()].reverse()) {
    // Without running plans the remainder is NaN and the lookup gives undefined, so nothing is
    // seeded. With three plans, index 3 wraps round to the first.
    const plan = running[index % running.length];
    if (!plan) return;
    const { manufactureSn, productionLineId, productionLineName, processId, processName, demandPlanItem } = plan;
    const request = requestMaterial(
      {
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
      },
      'yuanliqun',
      daysAgo(index),
    );
    Object.assign(request, { status, approvalRemark: status === 'ALREADY_FAIL' ? '请先核对线边库存' : undefined });
    // Waiting and rejected requests must not change the plan, so count runs for this state alone.
    if (status === 'ALREADY_RATIFY') count(request, 1);
  }
}

seed('PRODUCTION_LINE');
seed('PROCESSES');
