import { change, group, type Id, json, type Page } from './endpoint';
import type { CirculationQuery, CirculationTask, ConsignState } from './records/les/circulation';
import type {
  Drawing,
  DrawingCall,
  DrawingConsignState,
  DrawingPlan,
  DrawingPlanState,
  DrawingQuery,
  DrawingReturn,
  DrawingReturnState,
  DrawingWorkState,
} from './records/les/drawings';
import type {
  StoreReturnState,
  ToolingCall,
  ToolingPlan,
  ToolingPlanState,
  ToolingQuery,
  ToolingReturnCall,
  ToolingWork,
  ToolingWorkState,
} from './records/les/tooling';

interface Line {
  lineId?: Id;
  lineName?: string;
}

interface Process {
  processId?: Id;
  processName?: string;
}

export const lesWarehouse = group('lesWarehouse', {
  findBlueprintDeliveryPlan: json<DrawingQuery & { status: DrawingPlanState }, Page<DrawingPlan>>(),
  findBlueprintDeliveryTask: json<DrawingQuery & { status: DrawingWorkState }, Page<DrawingPlan>>(),
  findBlueprintDeliveryConsign: json<DrawingQuery & { status: DrawingConsignState }, Page<DrawingPlan>>(),
  findBlueprintReturnTask: json<DrawingQuery & { status: DrawingReturnState }, Page<DrawingPlan>>(),
  addBlueprintDeliveryPlan: change<DrawingCall>(),
  // These two know what there are plans for, the next two everything.
  findBlueprintDeliveryPlanLine: json<{ lineName?: string }, Page<Line>>(),
  findBlueprintDeliveryPlanProcess: json<{ processName?: string; lineId?: string }, Page<Process>>(),
  findBlueprintProcess: json<{ lineId?: Id; processName?: string }, Page<Process>>(),
  findBlueprintDrawing: json<{ processId?: Id; drawingName?: string }, Page<Drawing>>(),
  findProdFrockDeliveryPlan: json<ToolingQuery & { status: ToolingPlanState }, Page<ToolingPlan>>(),
  findProdFrockDeliveryTask: json<ToolingQuery & { status: ToolingWorkState }, Page<ToolingWork>>(),
  findProdFrockReturnPlan: json<ToolingQuery & { status: StoreReturnState }, Page<ToolingPlan>>(),
  findProdFrockReturnTask: json<ToolingQuery & { status: ToolingWorkState }, Page<ToolingWork>>(),
  callProdFrockDeliveryTaskPlan: change<ToolingCall>(),
  callProdFrockDeliveryTaskReturn: change<ToolingReturnCall>(),
  findCirculationPartsDeliveryConsign: json<CirculationQuery & { consignStatus: ConsignState }, Page<CirculationTask>>(),
  findCirculationPartsDeliveryPlan: json<CirculationQuery & { deliveryStatus: number }, Page<CirculationTask>>(),
  findCirculationPartsDeliveryTask: json<CirculationQuery & { deliveryStatus: number }, Page<CirculationTask>>(),
  findCirculationPartsDeliveryPlanLine: json<{ lineName?: string }, Page<Line>>(),
  findCirculationPartsDeliveryPlanProduct: json<{ productName?: string }, Page<{ productId?: Id; productName?: string }>>(),
  consignBatchCirculationPartsDeliveryTask: change<{ idList: (Id | undefined)[] }>(),
  findProdFrockDeliveryDetailPlan: json<{ id?: Id }, ToolingPlan | undefined>(),
  findProdFrockDeliveryReturnDetailPlan: json<{ id?: Id }, ToolingPlan | undefined>(),
  receiveBlueprintDeliveryPlan: change<{ taskId?: Id }>(),
  returnBlueprintDeliveryCall: change<DrawingReturn>(),
});
