import type { DrawingPlan, DrawingPlanState } from '@/api/records/les/drawings';
import { drawingsByNow, drawingsOf, giveBack, planOf, takeOrder } from '../../world/les/drawings';
import { processes } from '../../world/production/processes';
import { findLine, workingLines } from '../../world/production/lines';
import { search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

type Plan = ReturnType<typeof drawingsByNow>['plans'][number];
type Return = ReturnType<typeof drawingsByNow>['returns'][number];

const listed = (plans: (Plan | Return)[], asked: Body) =>
  page(
    search(plans, asked).map(({ drawings, ...plan }): DrawingPlan => ({ ...plan, blueprintDeliveryPlanDrawingEntities: drawings })),
    asked,
  );

const isReturned = ({ blueprintDeliveryPlanId: id }: Plan): boolean => {
  const own = drawingsByNow().returns.filter(({ blueprintDeliveryPlanId }) => blueprintDeliveryPlanId === id);
  return own.length > 0 && own.every(({ status }) => status === 'FINISH_CONSIGN');
};

function plansIn(status: DrawingPlanState): (Plan | Return)[] {
  const { plans } = drawingsByNow();
  const delivered = plans.filter((plan) => plan.status === 'FINISH_DELIVERY');
  const isDone = (plan: Plan): boolean => !plan.drawings.length && isReturned(plan);
  if (status === 'FINISH_RETURN') {
    return delivered.filter(isDone).map((plan) => {
      const own = drawingsByNow().returns.filter((each) => each.blueprintDeliveryPlanId === plan.blueprintDeliveryPlanId);
      return { ...plan, drawings: own.flatMap(({ drawings }) => drawings) };
    });
  }
  if (status === 'FINISH_DELIVERY') return delivered.filter((plan) => !isDone(plan));
  return plans.filter((plan) => (status === 'PENGING_DELIVERY' ? plan.status === 'PENDING_DELIVERY' : /^(REC|DEL)/.test(plan.status)));
}

const whereabouts = {
  PENDING_CONSIGN: () => plansIn('DELIVERY_DOING'),
  FINISH_CONSIGN: () => plansIn('FINISH_DELIVERY').filter(({ drawings }) => drawings.length),
  PENGING_RETURN: () => drawingsByNow().returns.filter(({ status }) => status !== 'FINISH_CONSIGN'),
  FINISH_RETURN: () => drawingsByNow().returns.filter(({ status }) => status === 'FINISH_CONSIGN'),
};

/** Drawings and files that production lines request and return. */
export const drawings = {
  lesWarehouse: {
    findBlueprintDeliveryPlan: ({ status, ...asked }) => listed(plansIn(status), asked),
    findBlueprintDeliveryTask: (asked) => listed(drawingsByNow().plans, asked),
    findBlueprintReturnTask: (asked) => listed(drawingsByNow().returns, asked),
    findBlueprintDeliveryConsign: ({ status, ...asked }) => listed(whereabouts[status](), asked),
    findBlueprintDeliveryPlanLine: (asked) => page(unique(search(drawingsByNow().plans, asked), 'lineId'), asked),
    findBlueprintDeliveryPlanProcess: (asked) => page(unique(search(drawingsByNow().plans, asked), 'processId'), asked),
    findBlueprintProcess: ({ lineId, ...asked }) => page(search(processes(), { ...asked, productionLineId: lineId }), asked),
    findBlueprintDrawing: ({ processId, ...asked }) => page(search(drawingsOf(processId), asked), asked),
    addBlueprintDeliveryPlan: ({ rel: _rel, ...asked }) => {
      findLine(asked.lineId);
      drawingsByNow().plans.unshift(planOf(asked));
    },
    receiveBlueprintDeliveryPlan: ({ taskId }) => takeOrder(taskId),
    returnBlueprintDeliveryCall: giveBack,
  },
  lesNon: {
    // Other people serve the second line.
    selectCanReceivingOrders: ({ productionLineId }) => workingLines()[1]?.productionLineId !== String(productionLineId),
  },
} satisfies Handlers;
