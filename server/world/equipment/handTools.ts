/*
 * Holds a small list of tools and two arrays of bills about them: receipts and the scrappings that
 * refer to them. New bills of both kinds get an id from one counter and their number, date and
 * decision from `madeBill`. The sample receipts are built first, because the sample scrappings are
 * written from three approved ones. A scrapping is tied to its receipt by `receiveNo` alone, and
 * `leftOf` uses this link to work out how many tools remain.
 */
import type { HandTool, ToolBillState, ToolReceipt, ToolReceiptEntry, ToolScrap, ToolScrapEntry } from '@/api/records/equipment/tools';
import { madeBill } from './madeBills';
import { idsAfter } from '../record';
import { departmentAt, findStaff } from '../staff';

/** Tools that departments receive and write off. */

interface Course {
  status: ToolBillState;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

export type StoredReceipt = ToolReceipt & Course & { toolReceiveId: string; receiveNo: string };
export type StoredScrap = ToolScrap & Course & { toolScrapId: string; scrapNo: string };

export const tools: (HandTool & { toolId: string })[] = [
  { toolId: '8701', toolName: '扭力扳手 10-60N·m', unitName: '把' },
  { toolId: '8702', toolName: '数显游标卡尺 0-150mm', unitName: '把' },
  { toolId: '8703', toolName: '手持式红外测温仪（-50～1600℃，带激光定位与数据存储）', unitName: '台' },
  { toolId: '8704', toolName: '内六角扳手', unitName: '套' },
  // The unit of this tool is unknown.
  { toolId: '8705', toolName: '黄油枪', unitName: undefined },
];

const nextId = idsAfter(79_000);

/**
 * States that are not listed give undefined, so `madeBill` leaves those bills undecided.
 */
const verdicts: Partial<Record<ToolBillState, 'Already_Ratify' | 'Already_Fail'>> = { APPROVED: 'Already_Ratify', EXPIRED: 'Already_Fail' };

/**
 * The id is compared as a string, so 8701 and '8701' find the same tool. An unknown id gives
 * undefined, just like a tool without a unit.
 */
const unitOf = (toolId: unknown) => tools.find((tool) => tool.toolId === String(toolId))?.unitName;

/**
 * The unit is looked up from the tool id and set last, so a unit in the entry has no effect.
 */
export function newReceipt(entry: ToolReceiptEntry, createUser: string, days = 0, status: ToolBillState = 'WAIT_SUBMIT'): StoredReceipt {
  const toolReceiveId = nextId();
  const { billNo: receiveNo, ...made } = madeBill('GJLY', toolReceiveId, createUser, days, verdicts[status]);
  return { ...entry, ...made, toolReceiveId, receiveNo, status, unitName: unitOf(entry.toolId) };
}

export function newScrap(entry: ToolScrapEntry, createUser: string, days = 0, status: ToolBillState = 'WAIT_SUBMIT'): StoredScrap {
  const toolScrapId = nextId();
  const { billNo: scrapNo, ...made } = madeBill('GJBF', toolScrapId, createUser, days, verdicts[status]);
  return { ...entry, ...made, toolScrapId, scrapNo, status, unitName: unitOf(entry.toolId) };
}

/**
 * `tool` is a position in `tools`, not a tool id: 2 means tool 8703. `userName` is the person who
 * receives the tool and must be known to `findStaff`, otherwise the destructuring throws. The
 * author of the bill is a fixed user.
 */
const seed = (userName: string, tool: number, planQuantity: number, status: ToolBillState, days: number): StoredReceipt => {
  const { staffId, staffName, staffNo, teamId } = findStaff(userName)!;
  const { departmentId, departmentName } = departmentAt(teamId);
  const { toolId, toolName } = tools[tool]!;
  const entry = { staffId, staffName, staffNo, departmentId, departmentName, toolId, toolName, planQuantity };
  return newReceipt(entry, 'cuiyongsheng', days, status);
};

export const toolReceipts: StoredReceipt[] = [
  seed('zhongjianhua', 0, 2, 'WAIT_SUBMIT', 0),
  seed('tanqiming', 2, 1, 'ALREADY_REJECT', 4),
  seed('yuanliqun', 1, 3, 'WAIT_APPROVED', 1),
  // A record that another user has to approve
  { ...seed('chengxiaolong', 4, 1, 'WAIT_APPROVED', 2), isStart: false, isAudit: false },
  // Departments with one tool from one request, and with several tools
  seed('chengxiaolong', 0, 5, 'APPROVED', 20),
  seed('zhongjianhua', 3, 4, 'APPROVED', 26),
  seed('tanqiming', 1, 6, 'APPROVED', 30),
  seed('tanqiming', 1, 2, 'APPROVED', 12),
  // The platform leaves out empty fields.
  {
    ...seed('yuanliqun', 4, 1, 'EXPIRED', 33),
    staffName: undefined,
    staffNo: undefined,
    departmentName: undefined,
    planQuantity: undefined,
  },
];

/**
 * Copies `receiveNo` from the receipt, without which `leftOf` would not count the scrapping.
 */
const write = (receipt: StoredReceipt, quantity: number, status: ToolBillState, days: number): StoredScrap => {
  const { receiveNo, toolId, toolName, departmentId, departmentName } = receipt;
  return newScrap({ receiveNo, toolId, toolName, departmentId, departmentName, quantity }, 'cuiyongsheng', days, status);
};

/**
 * Takes the first three approved receipts in array order, with quantities 5, 4 and 6; the fourth,
 * with 2, is ignored. Adding or moving an approved receipt above them changes which receipts the
 * scrappings below belong to.
 */
const [single, sets, gauges] = toolReceipts.filter(({ status }) => status === 'APPROVED') as [StoredReceipt, StoredReceipt, StoredReceipt];

/**
 * With these records `leftOf` gives 5 - 1 = 4 for `single`, as its expired scrapping of 2 does not
 * count. For `sets` it gives 4 - 1 - 1 = 2, because a rejected scrapping still holds its quantity,
 * and for `gauges` 6 - 2 - 1 = 3.
 */
export const toolScraps: StoredScrap[] = [
  write(single, 1, 'WAIT_SUBMIT', 0),
  write(sets, 1, 'ALREADY_REJECT', 3),
  write(gauges, 2, 'WAIT_APPROVED', 1),
  { ...write(sets, 1, 'WAIT_APPROVED', 2), isStart: false, isAudit: false },
  write(gauges, 1, 'APPROVED', 9),
  write(single, 2, 'EXPIRED', 15),
];

/** The quantity of received tools that is left. When a scrapping is changed, its own quantity is not subtracted. */
export const leftOf = ({ receiveNo, planQuantity }: Pick<ToolReceipt, 'receiveNo' | 'planQuantity'>, changed?: unknown): number =>
  toolScraps
    .filter((scrap) => scrap.receiveNo === receiveNo && scrap.status !== 'EXPIRED' && scrap.toolScrapId !== String(changed))
    .reduce((left, { quantity }) => left - Number(quantity), Number(planQuantity));
