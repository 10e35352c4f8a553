import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** A line in a shift, which is started and stopped. */
export interface LineStart {
  id?: string;
  prodLineName?: string;
  groupName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  /** When, and by whom, it was started or stopped last. */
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

/** One shift hands a line over to the next. */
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
  /** The caller's shift. */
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

/** An order that is to be made on another line than planned. */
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

/** A product of an order, as a line makes it today. */
export interface ScheduledItem {
  productId?: string;
  productName?: string;
  prodLineSchedulingId?: string;
}
