/*
 * Serves lists and details of tooling plans and their delivery and return tasks. The reads call
 * tooling() anew for each request, and plans pass through shown on their way out. Requests about
 * returns name states in their own terms, which storeStates turns into plan states before the
 * lookup. The two calls that change a plan go straight to callTools and callBack.
 */
import type { StoreReturnState, ToolingPlan, ToolingPlanState } from '@/api/records/les/tooling';
import { callBack, callTools, returnsOf, tooling } from '../../world/les/tooling';
import { search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

type Plan = ReturnType<typeof tooling>['plans'][number];

/**
 * An empty list of lines goes out as undefined, which is why code that reads this field again has
 * to allow for a missing list.
 */
const shown = ({ lines, ...plan }: Plan) => ({ ...plan, prodFrockDeliveryPlanDetailEntities: lines.length ? lines : undefined });

/**
 * The status comes after the spread so that it wins over a status in the request. The search runs
 * before shown, so it compares stored fields and not the client's names.
 */
const plansIn = (status: ToolingPlanState, asked: Body) => search(tooling().plans, { ...asked, status }).map(shown);

const one =
  (...states: ToolingPlanState[]) =>
  ({ id }: Body) => {
    // The id may arrive as a number, so it is compared as text. A plan that has meanwhile moved to
    // a state outside the given ones is refused just like an unknown id.
    const plan = tooling().plans.find((each) => each.id === String(id) && states.includes(each.status));
    return shown(plan ?? refuse('配送计划不存在或状态已变化'));
  };

/** The state of a plan for each state of a return. Tools that are in use count as not returned yet. */
const storeStates: Record<StoreReturnState, ToolingPlanState> = {
  PENGING_START: 'DELIVERY_DOING',
  PENDING_RETURN: 'PENGING_START_RETURN',
  RETURN_DOING: 'RETURN_DOING',
  RETURN_FINISHED: 'RETURN_FINISHED',
};

/** Tools and fixtures that are delivered to production and returned. */
export const toolingHandlers = {
  lesWarehouse: {
    // Only the details of a plan contain the tools to be returned.
    findProdFrockDeliveryPlan: ({ status, ...asked }) =>
      page(
        plansIn(status, asked).map(({ prodFrockDeliveryReturnPlanDetailEntities: _lines, ...plan }) => plan),
        asked,
      ),
    findProdFrockReturnPlan: ({ status, ...asked }) => {
      // A return state PENGING_START, for example, looks up the plans in DELIVERY_DOING.
      const plans = plansIn(storeStates[status], asked);
      // Plans in the three later states go out as they are stored. For tools still in use, the
      // lines to return are worked out from the delivered lines.
      if (status !== 'PENGING_START') return page(plans, asked);
      const toReturn = ({ prodFrockDeliveryPlanDetailEntities: lines }: ToolingPlan) => returnsOf(lines ?? []);
      return page(
        plans.map((plan) => ({ ...plan, prodFrockDeliveryReturnPlanDetailEntities: toReturn(plan) })),
        asked,
      );
    },
    findProdFrockDeliveryTask: (asked) => page(search(tooling().deliveries, asked), asked),
    findProdFrockReturnTask: (asked) => page(search(tooling().returns, asked), asked),
    findProdFrockDeliveryDetailPlan: one('PENGING_START', 'DELIVERY_DOING'),
    findProdFrockDeliveryReturnDetailPlan: one('PENGING_START_RETURN', 'RETURN_DOING', 'RETURN_FINISHED'),
    callProdFrockDeliveryTaskPlan: callTools,
    callProdFrockDeliveryTaskReturn: callBack,
  },
} satisfies Handlers;
