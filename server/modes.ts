import type { ServerResponse } from 'node:http';
import { isFigure } from '@/core/requests/records';
import { type Received, sendJson } from './request';

/** How a world's API answers. Tests choose it. */
export interface Mode {
  mode: 'ordinary' | 'empty' | 'failing' | 'sparse' | 'nameless' | 'foreign' | 'html' | 'cut';
  /** Milliseconds before each answer. */
  delay?: number;
  /** The methods that answer like this, as "group.method". If undefined, all methods except those that open a session. */
  methods?: string[];
}

const opening = ['account.login', 'account.loginSwitch', 'account.getUserAuthorityById', 'vodidiHuman.selectStaffInfoByToken'];
const ordinary: Mode = { mode: 'ordinary' };

export const modeFor = (mode: Mode, name: string): Mode => ((mode.methods?.includes(name) ?? !opening.includes(name)) ? mode : ordinary);

/** Removes all rows from lists and pages. Any other answer becomes undefined. */
function emptied(answer: unknown): unknown {
  if (Array.isArray(answer)) return [];
  const { records, itemList } = (answer ?? {}) as { records?: unknown; itemList?: unknown };
  if (!records && !itemList) return undefined;
  return { itemList: [], records: [], currentPage: 1, current: 1, totalPage: 0, pages: 0, totalNum: 0, total: 0 };
}

/** Removes every second field. The next record of a list lacks the other half. */
function thinned(answer: unknown, start = 0): unknown {
  if (Array.isArray(answer)) return answer.map((row, index) => thinned(row, start + index));
  if (typeof answer !== 'object' || answer === null) return answer;
  const isPage = 'records' in answer || 'itemList' in answer;
  const fields = Object.entries(answer).filter((_field, index) => isPage || (index + start) % 2 === 0);
  return Object.fromEntries(fields.map(([name, value]) => [name, thinned(value, start)]));
}

/** The names of fields that are read by programs. */
const codes = /(id|ids|no|sn|code|status|state|type|enum|category|flag|path|url|token|term)$/i;

/** Replaces texts for people by null: names, dates, remarks. Ids, states and paths stay. */
function nameless(answer: unknown): unknown {
  if (Array.isArray(answer)) return answer.map(nameless);
  if (typeof answer !== 'object' || answer === null) return answer;
  return Object.fromEntries(
    Object.entries(answer).map(([name, value]) => [name, typeof value === 'string' && !codes.test(name) ? null : nameless(value)]),
  );
}

const ids = /(^ids?|Ids?|ID)$/;
const flags = /^(is|has|can)[A-Z]|(Flag|Sign)$/;
const states = /(state|status|satus)$/i;
const totals = ['total', 'totalNum', 'totalNumber'];

type Fields = Record<string, unknown>;
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null && !Array.isArray(value);

/** A number as other servers write it: as a text with decimals. Longer numbers are dates, and stay. */
export const writtenFigure = (name: string, value: unknown): unknown =>
  isFigure(name) && typeof value === 'number' && value < 1e12
    ? value.toFixed(Math.max(2, String(value).split('.')[1]?.length ?? 0))
    : value;

function foreignValue(name: string, value: unknown): unknown {
  if (value === '') return null;
  if (ids.test(name) && typeof value === 'string' && /^[1-9]\d{0,14}$/.test(value)) return Number(value);
  if (flags.test(name) && typeof value === 'boolean') return Number(value);
  return writtenFigure(name, value);
}

/**
 * The same answer as other servers write it: ids as numbers, numbers as texts with decimals, flags as 0 and 1, all columns of a table,
 * null for missing values, and pages without a total.
 */
function foreign(answer: unknown, name = ''): unknown {
  if (Array.isArray(answer)) {
    const columns = Object.fromEntries(answer.filter(isRecord).flatMap((row) => Object.keys(row).map((key) => [key, null])));
    return answer.map((row) => foreign(isRecord(row) ? { ...columns, ...row } : row, name));
  }
  if (!isRecord(answer)) return foreignValue(name, answer);
  const isPage = 'records' in answer || 'itemList' in answer;
  const fields = Object.entries(answer).filter(([key]) => !(isPage && totals.includes(key)));
  return Object.fromEntries(fields.map(([key, value]) => [key, foreign(value ?? null, isPage ? '' : key)]));
}

/** Removes the state from rows if the request asked for it: some servers don't repeat it. */
function withoutState(answer: unknown, body: unknown): unknown {
  const asked = isRecord(body) ? Object.values(body).flat() : [];
  const strip = (rows: unknown): unknown => {
    if (!Array.isArray(rows) || !rows.every(isRecord)) return rows;
    const isTold = (key: string): boolean =>
      !states.test(key) || !asked.includes(rows[0]?.[key]) || rows.some((row) => row[key] !== rows[0]?.[key]);
    return rows.map((row) => Object.fromEntries(Object.entries(row).filter(([key]) => isTold(key))));
  };
  if (!isRecord(answer) || !('records' in answer || 'itemList' in answer)) return answer;
  return { ...answer, records: strip(answer['records']), itemList: strip(answer['itemList']) };
}

/** Whether requests are not carried out in this mode. */
export const isSpoilt = (mode: Mode['mode']): boolean => mode === 'failing' || mode === 'html';

const succeeded = (data: unknown) => ({ code: '0', msg: '操作成功', data });

/** The function that sends a handler's answer in each mode. */
export const senders: Record<Mode['mode'], (response: ServerResponse, answer: unknown, asked: Received) => void> = {
  ordinary: (response, answer) => sendJson(response, succeeded(answer)),
  empty: (response, answer) => sendJson(response, succeeded(emptied(answer))),
  sparse: (response, answer) => sendJson(response, succeeded(thinned(answer))),
  nameless: (response, answer) => sendJson(response, succeeded(nameless(answer))),
  foreign: (response, answer, { body }) => sendJson(response, succeeded(foreign(withoutState(answer, body)))),
  failing: (response) => sendJson(response, { code: '500', msg: '服务器开小差了，请稍后再试' }),
  html: (response) => void response.setHeader('content-type', 'text/html').end('<html><body>502 Bad Gateway</body></html>'),
  cut(response, answer) {
    const text = JSON.stringify(succeeded(answer));
    response.setHeader('content-length', Buffer.byteLength(text));
    response.write(text.slice(0, text.length / 2), () => response.destroy());
  },
};
