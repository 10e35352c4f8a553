import type { AiRecord, HistoryQuery, Question } from '@/api/vodidiAi';
import { goods } from '../world/goods';
import { staff } from '../world/staff';
import type { Handlers } from './handler';
import { dateText } from '../chat/messages';
import { idsAfter } from '../world/record';
import { stockOf } from '../world/stock';
import { page } from './page';

/** The AI service: a few agents that know the goods of the stand-in platform. */

const agents = [
  { agentType: 'BASE_AGENT', name: '岚信助手' },
  { agentType: 'ORDER_AGENT', name: '订单助手' },
  { agentType: 'SALE_ASSISTANT', name: '销售助手' },
  { agentType: 'PURCHASE_ASSISTANT', name: '采购助手' },
  { agentType: 'TASK_AGENT', name: '任务助手' },
];

const conversations = new Map<string, AiRecord[]>();
const recordsOf = (sessionId: string): AiRecord[] => {
  const records = conversations.get(sessionId) ?? [];
  conversations.set(sessionId, records);
  return records;
};

const nextId = idsAfter(1000);

function answerTo(question: string): string {
  const found = goods.filter(({ productName, className }) => question.includes(className) || question.includes(productName));
  if (found.length) {
    const lines = found
      .slice(0, 5)
      .map(({ productId, productName, baseUnitName }) => `${productName}：库存${stockOf(productId)}${baseUnitName}`);
    return `查到${found.length}种商品。\n${lines.join('\n')}`;
  }
  if (question.includes('谁') || question.includes('员工')) return `公司现有员工${staff.length}人，可以在通讯录中查找。`;
  return '我可以查询商品和库存，例如“瓷砖还有多少库存”。';
}

/** One table for each class of goods, all with the same columns. */
function stockTables(): string {
  const classes = [...new Set(goods.map(({ className }) => className))].slice(0, 3);
  const tables = classes.map((name) => {
    const rows = goods.filter(({ className }) => className === name).slice(0, 2);
    const cells = rows.map(
      ({ productId, productName, baseUnitName }) => `<tr><td>${productName}</td><td>${stockOf(productId)}${baseUnitName}</td></tr>`,
    );
    return `<table><tr><th>商品</th><th>库存</th></tr>${cells.join('')}</table>`;
  });
  return `<p>各类商品的库存：</p>${tables.join('')}`;
}

function converse({ sessionId, content }: Question, _id = nextId(), text = answerTo(content)): AiRecord {
  const createDate = dateText();
  const answer: AiRecord = { _id, chatObj: 1, createDate, contentStr: text, contentHtml: text };
  recordsOf(sessionId).push({ _id: `${_id}-0`, chatObj: 0, createDate, contentStr: content }, answer);
  return answer;
}

/** The order agent proposes an order. The user places or drops it once. */
function order(question: Question): AiRecord {
  const { sessionId, content } = question;
  const proposal = recordsOf(sessionId).findLast(({ confirmOrderPower }) => confirmOrderPower === 0);
  if (['确认下单', '取消'].includes(content)) {
    if (!proposal) return converse(question, undefined, '没有待确认的订单。');
    Object.assign(proposal, { confirmOrderPower: 1, cancelOrderPower: 1 });
    return converse(question, undefined, content === '取消' ? '订单已取消。' : '已下单。');
  }
  const answer = Object.assign(converse(question), { viewDetailsPower: 0 });
  return /[买订]/.test(content) ? Object.assign(answer, { confirmOrderPower: 0, cancelOrderPower: 0 }) : answer;
}

/** "Up" gives the records before the given one. "Down" gives this record and all later ones. */
function history({ sessionId, direction, orderChatId, size = 10 }: HistoryQuery) {
  const records = recordsOf(sessionId);
  const at = records.findIndex(({ _id }) => _id === orderChatId);
  const rows = direction === 'down' ? records.slice(Math.max(at, 0)) : records.slice(0, at < 0 ? undefined : at).slice(-Number(size));
  return page(rows, { current: 1, size });
}

/** The pieces in which the answer to a question is sent. */
export function aiPieces(msgFlag: string): string[] {
  const answer = [...conversations.values()].flat().find(({ _id }) => _id === msgFlag);
  return answer?.contentStr?.match(/[^]{1,6}/g) ?? [];
}

export const ai = {
  vodidiAi: {
    getAgentRights: () => agents,
    getChatPage: history,
    getBaseChatPage: history,
    chatSearch: ({ msgFlag, ...question }) => void converse(question, msgFlag),
    orderChat: order,
    saleChat: (question) => converse(question, undefined, stockTables()),
    taskChat: (question) => converse(question),
    fileToText: () => ({ context: '瓷砖还有多少库存' }),
    textToVideo: () => 'sample.webm',
  },
} satisfies Handlers;
