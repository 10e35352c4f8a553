import { change, group, type Id, json, type PageOf } from './endpoint';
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
  findBlueprintDeliveryPlan: json<DrawingQuery & { status: DrawingPlanState }, PageOf<DrawingPlan>>(),
  findBlueprintDeliveryTask: json<DrawingQuery & { status: DrawingWorkState }, PageOf<DrawingPlan>>(),
  findBlueprintDeliveryConsign: json<DrawingQuery & { status: DrawingConsignState }, PageOf<DrawingPlan>>(),
  findBlueprintReturnTask: json<DrawingQuery & { status: DrawingReturnState }, PageOf<DrawingPlan>>(),
  addBlueprintDeliveryPlan: change<DrawingCall>(),
  // The first two methods only return what has plans, the next two return everything.
  findBlueprintDeliveryPlanLine: json<{ lineName?: string }, PageOf<Line>>(),
  findBlueprintDeliveryPlanProcess: json<{ processName?: string; lineId?: string }, PageOf<Process>>(),
  findBlueprintProcess: json<{ lineId?: Id; processName?: string }, PageOf<Process>>(),
  findBlueprintDrawing: json<{ processId?: Id; drawingName?: string }, PageOf<Drawing>>(),
  findProdFrockDeliveryPlan: json<ToolingQuery & { status: ToolingPlanState }, PageOf<ToolingPlan>>(),
  findProdFrockDeliveryTask: json<ToolingQuery & { status: ToolingWorkState }, PageOf<ToolingWork>>(),
  findProdFrockReturnPlan: json<ToolingQuery & { status: StoreReturnState }, PageOf<ToolingPlan>>(),
  findProdFrockReturnTask: json<ToolingQuery & { status: ToolingWorkState }, PageOf<ToolingWork>>(),
  callProdFrockDeliveryTaskPlan: change<ToolingCall>(),
  callProdFrockDeliveryTaskReturn: change<ToolingReturnCall>(),
  findCirculationPartsDeliveryConsign: json<CirculationQuery & { consignStatus: ConsignState }, PageOf<CirculationTask>>(),
  findCirculationPartsDeliveryPlan: json<CirculationQuery & { deliveryStatus: number }, PageOf<CirculationTask>>(),
  findCirculationPartsDeliveryTask: json<CirculationQuery & { deliveryStatus: number }, PageOf<CirculationTask>>(),
  findCirculationPartsDeliveryPlanLine: json<{ lineName?: string }, PageOf<Line>>(),
  findCirculationPartsDeliveryPlanProduct: json<{ productName?: string }, PageOf<{ productId?: Id; productName?: string }>>(),
  consignBatchCirculationPartsDeliveryTask: change<{ idList: (Id | undefined)[] }>(),
  findProdFrockDeliveryDetailPlan: json<{ id?: Id }, ToolingPlan | undefined>(),
  findProdFrockDeliveryReturnDetailPlan: json<{ id?: Id }, ToolingPlan | undefined>(),
  receiveBlueprintDeliveryPlan: change<{ taskId?: Id }>(),
  returnBlueprintDeliveryCall: change<DrawingReturn>(),
});
