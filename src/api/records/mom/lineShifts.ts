/** A line in a shift, which is started and stopped. */
export interface LineStart {
  id?: string;
  prodLineName?: string | null;
  groupName?: string | null;
  startWorkTime?: string | null;
  endWorkTime?: string | null;
  /** When, and by whom, it was started or stopped last. */
  operateDate?: string | null;
  staffName?: string | null;
}

/** Something that has gone wrong on a line. */
export interface LineFault {
  id?: string;
  prodLineName?: string | null;
  deviceName?: string | null;
  faultType?: string | null;
  faultDesc?: string | null;
  staffName?: string | null;
  createDate?: string | null;
}

export type HandoverState = 'PENDING' | 'APPROVED' | 'HANDOVER' | 'EXPIRED';

/** One shift hands a line over to the next. */
export interface Handover {
  id?: string;
  lineSchedulingId?: string;
  productionLineName?: string | null;
  /** Stored path. */
  prodLineImgUrl?: string | null;
  groupName?: string | null;
  startWorkTime?: string | null;
  endWorkTime?: string | null;
  nextGroupName?: string | null;
  otherInfo?: string | null;
  handoverStaffName?: string | null;
  handoverDate?: string | null;
}

export interface SceneCall {
  id?: string;
  callerName?: string | null;
  createDate?: string | null;
  callTypeName?: string | null;
  emergencyDegree?: string | null;
  /** The caller's shift. */
  startWorkTime?: string | null;
  endWorkTime?: string | null;
  description?: string | null;
  handleStatus?: string | null;
  /** Stored paths. */
  picture1?: string | null;
  picture2?: string | null;
  handleResult?: string | null;
  handleMode?: string | null;
}

/** An order that is to be made on another line than planned. */
export interface LineDispatch {
  id?: string;
  prodLineName?: string | null;
  manufactureSn?: string | null;
  orderSn?: string | null;
  productName?: string | null;
  planQuantity?: number | string | null;
  unitName?: string | null;
  dispatchProdLineName?: string | null;
  groupName?: string | null;
  staffName?: string | null;
  createDate?: string | null;
}

/** A product of an order, as a line makes it today. */
export interface ScheduledItem {
  productId?: string;
  productName?: string | null;
  prodLineSchedulingId?: string;
}
