import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

/** A schedule waits to be dispatched. What was dispatched is a manufacture order. */
export type TaskState = 'WAITING_SCHEDULING' | 'SCHEDULED' | 'PRODUCTION' | 'CLOSED';

/** By what production is scheduled. */
export type TaskSubject =
  | 'NATURAL_FIXED'
  | 'OTHER'
  | 'SPECIAL_PRIMARY_PRODUCT'
  | 'SCHEDULE_BY_HOURS'
  | 'PROJECT_ORDER'
  | 'PRODUCTION_PLAN_ORDER'
  | 'APPOINT'
  | 'NATURAL'
  | 'PRIMARY_GOODS'
  | 'TEXTILE';

/** What a product is made of. */
export interface TaskMaterial {
  productName?: Text;
  needNum?: Amount;
  stockNum?: Amount;
}

/** A product of a schedule, or of a manufacture order. */
export interface TaskLine extends ProductNames {
  dischargeItemId?: Id;
  manufactureItemId?: Id;
  productId?: Id | null;
  goodsId?: Id;
  productName?: Text;
  unionProductName?: Text;
  productImg?: Text;
  packageName?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  unitType?: string;
  customerId?: Id;
  customerName?: Text;
  /** "STOCK": it is made for the warehouse, not for an order. */
  orderType?: Text;
  orderSn?: Text;
  /** What is wanted. */
  planQuantity?: Amount;
  /** Of a schedule what was dispatched so far, of an order what it is about. */
  scheduleQuantity?: Amount;
  productionQuantity?: Amount;
  storageQuantity?: Amount;
  /** The class of lines that can make it, and the team that usually does. */
  scheduleClassifyId?: Id;
  groupId?: Id;
  groupName?: Text;
  productionLineName?: Text;
  /** It is closed by what the line can make. */
  capacityFlag?: boolean | null;
  materials?: TaskMaterial[] | null;
}

export type TaskRole = 'FORKLIFT' | 'MAINTAIN' | 'STORAGE' | 'QUALITY_CONTROL';

/** Who works on an order, and who receives its goods. */
interface TaskStaff {
  /** "WAREHOUSE": the warehouse that takes them in. */
  type?: TaskRole | 'WAREHOUSE';
  typeMean?: Text;
  staffName?: Text;
}

/** A schedule (`dischargeId`) or a manufacture order (`manufactureId`). */
export interface ProductionTask {
  dischargeId?: Id;
  dischargeSn?: Text;
  manufactureId?: Id;
  manufactureSn?: Text;
  status?: TaskState;
  /** The schedule was confirmed. */
  confirmFlag?: boolean | null;
  /** A schedule behind the order was not dispatched as a whole. */
  invalid?: boolean | null;
  orderDate?: Text;
  businessTime?: Text;
  schedulingUnit?: Text;
  specialProductName?: Text;
  totalSpecialDemandNum?: Amount;
  planNum?: Amount;
  annex?: Text;

  productionLineId?: Id;
  productionLineName?: Text;
  groupId?: Id;
  groupName?: Text;
  schedulingId?: Id;
  schedulingName?: Text;
  schedulingStartTime?: Text;
  schedulingEndTime?: Text;
  startWorkTime?: Text;
  endWorkTime?: Text;
  inputWarehouseName?: Text;
  /** Of what is scheduled by hours: on which device it is made, and the numbers of its pieces. */
  equipmentId?: Id | null;
  equipmentName?: Text;
  equipmentNo?: Text;
  productSerialNumberList?: string[] | null;
  dispatchs?: TaskStaff[] | null;

  items?: TaskLine[] | null;
  /** The same while production has not begun, and afterwards. */
  itemList?: TaskLine[] | null;
  schedulingInformationDtoList?: TaskLine[] | null;
}

export interface TaskQuery {
  schedulingSubject: TaskSubject;
  status: TaskState;
}

interface Shifted {
  groupId?: Id;
  groupName?: string;
  schedulingId?: Id;
  schedulingName?: string;
  startWorkTime?: string;
  endWorkTime?: string;
}

interface Placed extends Shifted {
  productionLineId?: Id;
  productionLineName?: string;
}

/** Gives a schedule, or a part of it, to a line and a team. */
export interface TaskDispatch extends Placed {
  dischargeId?: Id;
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
  dischargeItemInfoList: { dischargeItemId?: Id; actualScheduleQuantity: number }[];
  dispatchs: { staffId?: Id; staffName?: Text; type: TaskRole }[];
}

/** The same for special primary products: one entry for each line, team and shift. */
export interface SpecialDispatch extends Placed {
  dischargeId?: Id;
  productionPlanDtoList: { dischargeItemId?: Id; scheduleQuantity: number }[];
}

export interface TaskSplit {
  manufactureId?: Id;
  splitOrderDate?: string;
  items: { manufactureItemId?: Id; splitOrderNum: number }[];
}

export interface TaskClosing extends Shifted {
  manufactureId?: Id;
  prodSchedulingDate?: string;
  scheduleId?: Id;
}

export interface TaskAdjustment extends Placed {
  dischargeId?: Id;
  dischargeItemId?: Id;
  equipmentId?: Id;
  equipmentName?: Text;
  equipmentNo?: Text;
  orderDate?: string;
  productSerialNumberList: unknown[];
}

/** Whether there is enough to make a product of. */
export interface MaterialSituation {
  /** "COMPLETE", or what is missing. */
  situationEnum?: 'COMPLETE' | 'SHORT' | 'UNKNOWN';
  resultDtoList?: { productName?: Text; completeNum?: Amount; shortNum?: Amount }[] | null;
}
