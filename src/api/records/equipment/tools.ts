import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { MadeBill } from './bill';

export type ToolBillState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_APPROVED' | 'APPROVED' | 'EXPIRED';

export interface HandTool {
  toolId?: Id;
  toolName?: string;
  unitName?: string;
}

interface ToolPlace {
  departmentId?: Id;
  departmentName?: string;
}

export interface ToolReceiptEntry extends ToolPlace, Pick<HandTool, 'toolId' | 'toolName'> {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  planQuantity?: Amount;
}

/** A department's request for a tool, which one of its employees gets. */
export interface ToolReceipt extends ToolReceiptEntry, HandTool, MadeBill {
  toolReceiveId?: Id;
  receiveNo?: string;
  status?: ToolBillState;
}

/** How much a department still has of a tool that it was given. */
export interface HeldTool {
  receiveNo?: string;
  scrapableQuantity?: Amount;
}

export interface ToolScrapEntry extends ToolPlace, Pick<HandTool, 'toolId' | 'toolName'> {
  receiveNo?: string;
  quantity?: Amount;
}

/** A request to scrap a tool that a department was given. */
export interface ToolScrap extends ToolScrapEntry, HeldTool, HandTool, MadeBill {
  toolScrapId?: Id;
  scrapNo?: string;
  status?: ToolBillState;
}
