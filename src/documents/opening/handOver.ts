import type { MenuEntry } from '@/core/menus/menu';

/** What the conversation is opened with in which a chat message stands. */
interface ConversationParams {
  id?: string;
  type?: number | '';
  title?: string;
  groupType?: number | '';
  busType?: number | '';
}

/** What an opened notification tells the screen that it leads to. A record's page gets the fields of its menu entry as well. */
export interface JumpParams extends Partial<MenuEntry>, ConversationParams {
  pushType?: 'alipush';
  /** Page of the record's list. */
  modelId?: string | number;
  approvalType?: string;
  /** Route of the record's detail. */
  detailPath?: string;
  /** The record's number. */
  dispatchNo?: string;
  /** "approval" when the record waits for the user. */
  _sourceType?: string;
  /** The record's state, under the names by which different details know it. */
  status?: string;
  auditState?: string;
  _status?: string;
}

/** What the landing screen of a system gets from an opened notification. */
export interface HandOver {
  pushType: 'alipush';
  /** The route to open; without one it is found by the page and the approval type. */
  pushPath: string;
  pushJumpParams: JumpParams;
}
