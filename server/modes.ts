import type { ServerResponse } from 'node:http';
import { sendJson } from './request';

/** How a world's API answers, as a test has asked for. */
export interface Mode {
  mode: 'ordinary' | 'empty' | 'failing' | 'sparse' | 'nameless' | 'html' | 'cut';
  /** Milliseconds before each answer. */
  delay?: number;
  /** Only these, as "group.method"; otherwise all but those that open a session. */
  methods?: string[];
}

const opening = ['account.login', 'account.loginSwitch', 'account.getUserAuthorityById', 'vodidiHuman.selectStaffInfoByToken'];
const ordinary: Mode = { mode: 'ordinary' };

export const modeFor = (mode: Mode, name: string): Mode => ((mode.methods?.includes(name) ?? !opening.includes(name)) ? mode : ordinary);

/** Lists and pages without any rows; instead of everything else, nothing. */
function emptied(answer: unknown): unknown {
  if (Array.isArray(answer)) return [];
  const { records, itemList } = (answer ?? {}) as { records?: unknown; itemList?: unknown };
  if (!records && !itemList) return undefined;
  return { itemList: [], records: [], currentPage: 1, current: 1, totalPage: 0, pages: 0, totalNum: 0, total: 0 };
}

/** Every second field is missing, and in the next record of a list the others. */
function thinned(answer: unknown, start = 0): unknown {
  if (Array.isArray(answer)) return answer.map((row, index) => thinned(row, start + index));
  if (typeof answer !== 'object' || answer === null) return answer;
  const isPage = 'records' in answer || 'itemList' in answer;
  const fields = Object.entries(answer).filter((_field, index) => isPage || (index + start) % 2 === 0);
  return Object.fromEntries(fields.map(([name, value]) => [name, thinned(value, start)]));
}

/** What programs read, by the names of its fields. */
const codes = /(id|ids|no|sn|code|status|state|type|enum|category|flag|path|url|token|term)$/i;

/** Texts that people read are null: names, dates, remarks. Ids, states and paths stay. */
function nameless(answer: unknown): unknown {
  if (Array.isArray(answer)) return answer.map(nameless);
  if (typeof answer !== 'object' || answer === null) return answer;
  return Object.fromEntries(
    Object.entries(answer).map(([name, value]) => [name, typeof value === 'string' && !codes.test(name) ? null : nameless(value)]),
  );
}

/** Nothing is carried out. */
export const isSpoilt = (mode: Mode['mode']): boolean => mode === 'failing' || mode === 'html';

const succeeded = (data: unknown) => ({ code: '0', msg: '操作成功', data });

/** Ways to send what a handler has answered. */
export const senders: Record<Mode['mode'], (response: ServerResponse, answer: unknown) => void> = {
  ordinary: (response, answer) => sendJson(response, succeeded(answer)),
  empty: (response, answer) => sendJson(response, succeeded(emptied(answer))),
  sparse: (response, answer) => sendJson(response, succeeded(thinned(answer))),
  nameless: (response, answer) => sendJson(response, succeeded(nameless(answer))),
  failing: (response) => sendJson(response, { code: '500', msg: '服务器开小差了，请稍后再试' }),
  html: (response) => void response.setHeader('content-type', 'text/html').end('<html><body>502 Bad Gateway</body></html>'),
  cut(response, answer) {
    const text = JSON.stringify(succeeded(answer));
    response.setHeader('content-length', Buffer.byteLength(text));
    response.write(text.slice(0, text.length / 2), () => response.destroy());
  },
};
