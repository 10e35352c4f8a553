/** What an opened notification tells the screen that it leads to. */
export interface JumpParams {
  /** Page of the record's list. */
  modelId?: string | number;
  approvalType?: string;
  /** Route of the record's detail. */
  detailPath?: string;
  /** The fields of the page's menu entry and of the record's business data. */
  [field: string]: unknown;
}

/** What the landing screen of a system gets from an opened notification. */
export interface HandOver {
  pushType: 'alipush';
  /** The route to open; without one it is found by the page and the approval type. */
  pushPath: string;
  pushJumpParams: JumpParams;
}
