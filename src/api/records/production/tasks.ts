import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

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
  productName?: string;
  needNum?: Amount;
  stockNum?: Amount;
}

/** A product of a schedule, or of a manufacture order. */
export interface TaskLine extends ProductNames {
  dischargeItemId?: Id;
  manufactureItemId?: Id;
  productId?: Id;
  goodsId?: Id;
  productName?: string;
  unionProductName?: string;
  productImg?: string;
  packageName?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  unitType?: string;
  customerId?: Id;
  customerName?: string;
  /** "STOCK": it is made for the warehouse, not for an order. */
  orderType?: string;
  orderSn?: string;
  /** What is wanted. */
  planQuantity?: Amount;
  /** Of a schedule what was dispatched so far, of an order what it is about. */
  scheduleQuantity?: Amount;
  productionQuantity?: Amount;
  storageQuantity?: Amount;
  /** The class of lines that can make it, and the team that usually does. */
  scheduleClassifyId?: Id;
  groupId?: Id;
  groupName?: string;
  productionLineName?: string;
  /** It is closed by what the line can make. */
  capacityFlag?: boolean;
  materials?: TaskMaterial[];
}

export type TaskRole = 'FORKLIFT' | 'MAINTAIN' | 'STORAGE' | 'QUALITY_CONTROL';

/** Who works on an order, and who receives its goods. */
interface TaskStaff {
  /** "WAREHOUSE": the warehouse that takes them in. */
  type?: TaskRole | 'WAREHOUSE';
  typeMean?: string;
  staffName?: string;
}

/** A schedule (`dischargeId`) or a manufacture order (`manufactureId`). */
export interface ProductionTask {
  dischargeId?: Id;
  dischargeSn?: string;
  manufactureId?: Id;
  manufactureSn?: string;
  status?: TaskState;
  /** The schedule was confirmed. */
  confirmFlag?: boolean;
  /** A schedule behind the order was not dispatched as a whole. */
  invalid?: boolean;
  orderDate?: WrittenDate;
  businessTime?: WrittenDate;
  schedulingUnit?: string;
  specialProductName?: string;
  totalSpecialDemandNum?: Amount;
  planNum?: Amount;
  annex?: string;

  productionLineId?: Id;
  productionLineName?: string;
  groupId?: Id;
  groupName?: string;
  schedulingId?: Id;
  schedulingName?: string;
  schedulingStartTime?: string;
  schedulingEndTime?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  inputWarehouseName?: string;
  /** Of what is scheduled by hours: the product, where the task is about one, on which device it is made, and the numbers of its pieces. */
  dischargeItemId?: Id;
  scheduleClassifyId?: Id;
  equipmentId?: Id;
  equipmentName?: string;
  equipmentNo?: string;
  productSerialNumberList?: string[];
  dispatchs?: TaskStaff[];

  items?: TaskLine[];
  /** The same while production has not begun, and afterwards. */
  itemList?: TaskLine[];
  schedulingInformationDtoList?: TaskLine[];
  /** The same where a schedule is listed as an order. */
  orderMerchandiseDTO?: TaskLine[];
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
  dispatchs: { staffId?: Id; staffName?: string; type: TaskRole }[];
}

/** The same for special primary products: one entry for each line, team and shift. */
export interface SpecialDispatch extends Placed {
  dischargeId?: Id;
  productionPlanDtoList: { dischargeItemId?: Id; scheduleQuantity: number }[];
}

export interface TaskSplit {
  manufactureId?: Id;
  splitOrderDate?: WrittenDate;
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
  equipmentName?: string;
  equipmentNo?: string;
  orderDate?: WrittenDate;
  productSerialNumberList: unknown[];
}

/** Who can do a kind of work: by what it is called, or by the position of those who are there on a day. */
export type DutyQuery = { positionName: string; dateTime: string } | { manufactureDispatchType: TaskRole };

/** Whether there is enough to make a product of. */
export interface MaterialSituation {
  /** "COMPLETE", or what is missing. */
  situationEnum?: 'COMPLETE' | 'SHORT' | 'UNKNOWN';
  resultDtoList?: { productName?: string; completeNum?: Amount; shortNum?: Amount }[];
}
