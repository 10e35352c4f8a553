import type { ToolScrap } from '@/api/records/equipment/tools';
import { leftOf, newReceipt, newScrap, toolReceipts, tools, toolScraps } from '../../world/equipment/handTools';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { collection, search, unique } from '../collection';
import { type Body, entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

const states = { entered: 'WAIT_SUBMIT', waiting: 'WAIT_APPROVED', passed: 'APPROVED', failed: 'EXPIRED' };
const receipts = approvedBills({
  rows: toolReceipts,
  id: 'toolReceiveId',
  billNo: 'receiveNo',
  state: 'status',
  states,
  kind: { type: 'TOOL_RECEIVE', name: '工具领用', path: 'VodidiToolReceive' },
});
const scraps = approvedBills({
  rows: toolScraps,
  id: 'toolScrapId',
  billNo: 'scrapNo',
  state: 'status',
  states,
  kind: { type: 'TOOL_SCRAP', name: '工具报废', path: 'VodidiToolScrap' },
});
const next = { Agree: 'APPROVED', Refuse: 'EXPIRED', ALREADY_REJECT: 'ALREADY_REJECT' };

/** The tools that a department has received, and not written off completely. */
const held = ({ departmentId, ...asked }: Body) =>
  search(toolReceipts, { ...asked, departmentId }).filter((receipt) => receipt.status === 'APPROVED' && leftOf(receipt) > 0);

/** Refuses to write off more tools than the department has. */
function checked(body: Body): Body {
  const receipt = toolReceipts.find(({ receiveNo, status }) => receiveNo === body['receiveNo'] && status === 'APPROVED');
  if (!receipt || body['quantity'] > leftOf(receipt, body['toolScrapId'])) refuse('数量不能大于领用库存数量');
  return entryOf(body);
}

const withLeft = (scrap: ToolScrap): ToolScrap => {
  const receipt = toolReceipts.find(({ receiveNo }) => receiveNo === scrap.receiveNo);
  return { ...scrap, scrapableQuantity: receipt ? leftOf(receipt, scrap.toolScrapId) : 0 };
};

/** Tools that departments receive and write off. */
export const handTools = {
  vodidiProduction: {
    toolPull: collection(tools, 'toolId').list(),
    toolReceivePage: billList(toolReceipts),
    toolReceiveAdd: (body, userName) => receipts.add(newReceipt(entryOf(body), userName)),
    toolReceiveEdit: (body) =>
      receipts.change({ ...entryOf(body), unitName: tools.find(({ toolId }) => toolId === body.toolId)?.unitName }),
    toolReceiveSubmit: ({ ids }) => receipts.submit(ids),
    toolReceiveApprove: ({ ids, approvalOperate, approvalRemark }, userName) =>
      receipts.decide(ids, next[approvalOperate], userName, approvalRemark),
    toolReceiveCancel: ({ ids }) => {
      const numbers = ids.map((id) => receipts.find(id).receiveNo);
      if (toolScraps.some(({ receiveNo = '', status }) => numbers.includes(receiveNo) && status !== 'EXPIRED'))
        refuse('该领用单已有报废，不能取消');
      receipts.revoke(ids);
    },
    toolReceiveDelete: ({ ids }) => receipts.remove(ids),

    toolStockToolPull: ({ departmentId, toolName, ...asked }) =>
      page(
        unique(held({ departmentId, toolName }), 'toolId').map(({ toolId, toolName: name, unitName }) => ({
          toolId,
          toolName: name,
          unitName,
        })),
        asked,
      ),
    toolReceiveSnPull: ({ departmentId, toolId, receiveNo, ...asked }) =>
      page(
        held({ departmentId, toolId, receiveNo }).map((receipt) => ({ receiveNo: receipt.receiveNo, scrapableQuantity: leftOf(receipt) })),
        asked,
      ),
    toolScrapPage: (asked) => {
      const found = billList(toolScraps)(asked);
      const rows = found.itemList.map(withLeft);
      return { ...found, itemList: rows, records: rows };
    },
    toolScrapAdd: (body, userName) => scraps.add(newScrap(checked(body), userName)),
    toolScrapEdit: (body) => scraps.change(checked(body)),
    toolScrapSubmit: ({ ids }) => scraps.submit(ids),
    toolScrapApprove: ({ ids, approvalOperate, approvalRemark }, userName) =>
      scraps.decide(ids, next[approvalOperate], userName, approvalRemark),
    toolScrapCancel: ({ ids }) => scraps.revoke(ids),
    toolScrapDelete: ({ ids }) => scraps.remove(ids),
  },
} satisfies Handlers;
