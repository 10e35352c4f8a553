import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** A line in a shift, which can be started and stopped. */
export interface LineStart {
  id?: string;
  prodLineName?: string;
  groupName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  /** When the line was last started or stopped. `staffName` is who did it. */
  operateDate?: WrittenDate;
  staffName?: string;
}

/** Something that has gone wrong on a line. */
export interface LineFault {
  id?: string;
  prodLineName?: string;
  deviceName?: string;
  faultType?: string;
  faultDesc?: string;
  staffName?: string;
  createDate?: WrittenDate;
}

export type HandoverState = 'PENDING' | 'APPROVED' | 'HANDOVER' | 'EXPIRED';

/** The handover of a line from one shift to the next. */
export interface Handover {
  id?: string;
  lineSchedulingId?: string;
  productionLineName?: string;
  /** Stored path. */
  prodLineImgUrl?: string;
  groupName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  nextGroupName?: string;
  otherInfo?: string;
  handoverStaffName?: string;
  handoverDate?: WrittenDate;
}

export interface SceneCall {
  id?: string;
  callerName?: string;
  createDate?: WrittenDate;
  callTypeName?: string;
  emergencyDegree?: string;
  /** The start of the caller's shift. `endWorkTime` is its end. */
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  description?: string;
  handleStatus?: string;
  /** Stored paths. */
  picture1?: string;
  picture2?: string;
  handleResult?: string;
  handleMode?: string;
}

/** An order that should be made on another line than planned. */
export interface LineDispatch {
  id?: string;
  prodLineName?: string;
  manufactureSn?: string;
  orderSn?: string;
  productName?: string;
  planQuantity?: Amount;
  unitName?: string;
  dispatchProdLineName?: string;
  groupName?: string;
  staffName?: string;
  createDate?: WrittenDate;
}

/** A product of an order that a line makes today. */
export interface ScheduledItem {
  productId?: string;
  productName?: string;
  prodLineSchedulingId?: string;
}
