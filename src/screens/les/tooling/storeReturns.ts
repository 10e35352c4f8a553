import { call } from '@/api/endpoint';
import { lesWarehouse } from '@/api/lesWarehouse';
import type { StoreReturnState, ToolingPlan, ToolingWork, ToolingWorkState } from '@/api/records/les/tooling';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { returnLines } from './toolCalls';
import { planDrawing } from './toolingPlans';
import { toolAmount, toolingSearch, workDrawing } from './toolingFacts';

const plansIn = (title: string, status: StoreReturnState) =>
  tab<ToolingPlan>({
    title,
    value: status,
    ...planDrawing,
    list: call(lesWarehouse.findProdFrockReturnPlan, { status }),
    detail: noDetail,
    search: () => toolingSearch,
    facts: (plan) => [
      [
        '工装工具',
        returnLines(plan)
          .map((line) => toolAmount(line.frockProductName, line.deliveryQuantity, line.baseUnitName))
          .join('、'),
      ],
    ],
  });

/** Tools that production returns to the store. */
export const storeReturnPlans: Kind<ToolingPlan> = {
  title: '退库计划',
  tabs: [
    plansIn('待退库', 'PENGING_START'),
    plansIn('待退回', 'PENDING_RETURN'),
    plansIn('退回中', 'RETURN_DOING'),
    plansIn('已退回', 'RETURN_FINISHED'),
  ],
};

const workIn = (title: string, status: ToolingWorkState) =>
  tab<ToolingWork>({
    title,
    value: status,
    ...workDrawing,
    list: call(lesWarehouse.findProdFrockReturnTask, { status }),
    detail: noDetail,
    search: () => toolingSearch,
  });

export const storeReturnWork: Kind<ToolingWork> = {
  title: '退库作业',
  tabs: [
    workIn('呼叫中', 'PENDING_DELIVERY'),
    workIn('已接单', 'RECEIVE_ORDER'),
    workIn('退库中', 'DELIVERY_DOING'),
    workIn('已退库', 'FINISH_DELIVERY'),
  ],
};
