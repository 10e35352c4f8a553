import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

/** A schedule waits to be dispatched. A dispatched schedule is a manufacture order. */
export type TaskState = 'WAITING_SCHEDULING' | 'SCHEDULED' | 'PRODUCTION' | 'CLOSED';

/** The categories by which production is scheduled. */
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

/** A material of which a product is made. */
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
  /** "STOCK": the product is made for the warehouse, not for an order. */
  orderType?: string;
  orderSn?: string;
  /** The wanted quantity. */
  planQuantity?: Amount;
  /** For a schedule, the quantity that was dispatched so far. For an order, its own quantity. */
  scheduleQuantity?: Amount;
  productionQuantity?: Amount;
  storageQuantity?: Amount;
  /** The class of lines that can make the product. `groupId` is the team that usually makes it. */
  scheduleClassifyId?: Id;
  groupId?: Id;
  groupName?: string;
  productionLineName?: string;
  /** Whether the order is closed with the quantity that the line could make. */
  capacityFlag?: boolean;
  materials?: TaskMaterial[];
}

export type TaskRole = 'FORKLIFT' | 'MAINTAIN' | 'STORAGE' | 'QUALITY_CONTROL';

/** The staff who work on an order, and those who receive its goods. */
interface TaskStaff {
  /** "WAREHOUSE": the warehouse that receives the goods. */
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
  /** If true, a schedule behind the order was only dispatched in part. */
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
  /** The product, the device and the numbers of the pieces: only for work that is scheduled by hours. */
  dischargeItemId?: Id;
  scheduleClassifyId?: Id;
  equipmentId?: Id;
  equipmentName?: string;
  equipmentNo?: string;
  productSerialNumberList?: string[];
  dispatchs?: TaskStaff[];

  items?: TaskLine[];
  /** The lines before production has begun. Afterwards, they are in `schedulingInformationDtoList`. */
  itemList?: TaskLine[];
  schedulingInformationDtoList?: TaskLine[];
  /** The lines, if a schedule is listed as an order. */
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

/** Assigns a schedule, or a part of it, to a line and a team. */
export interface TaskDispatch extends Placed {
  dischargeId?: Id;
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
  dischargeItemInfoList: { dischargeItemId?: Id; actualScheduleQuantity: number }[];
  dispatchs: { staffId?: Id; staffName?: string; type: TaskRole }[];
}

/** Assigns a schedule of special primary products, with one entry for each line, team and shift. */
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

/** Searches the staff for a kind of work: by its name, or by the position of the staff who are there on a day. */
export type DutyQuery = { positionName: string; dateTime: string } | { manufactureDispatchType: TaskRole };

/** Whether there is enough material to make a product. */
export interface MaterialSituation {
  /** "COMPLETE", or what is missing. */
  situationEnum?: 'COMPLETE' | 'SHORT' | 'UNKNOWN';
  resultDtoList?: { productName?: string; completeNum?: Amount; shortNum?: Amount }[];
}
