import type { ServerResponse } from 'node:http';
import { systemList } from '@/core/systemList';
import { type PartnerRecord, suppliers } from './world/partners';
import type { World } from './worlds';

const escaped = (text: string | null): string => (text ?? '').replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const style = `
  body { margin: 0; padding: 20px; font: 15px/1.6 sans-serif; color: #212133; background: #f4f6f8; overflow-wrap: anywhere }
  h1 { font-size: 20px } p { color: #666 }
  button { display: block; width: 100%; margin: 10px 0; padding: 14px; border: 0; border-radius: 10px; font-size: 16px; text-align: left; background: #fff }
  table { width: 100%; border-collapse: collapse; background: #fff } td { border: 1px solid #e9ecef; padding: 8px }
  img { max-width: 100% }`;

/** A button that posts a message to the application: see `PageMessage` there. */
const button = (text: string, message: object): string =>
  `<button onclick='window.ReactNativeWebView.postMessage(${JSON.stringify(JSON.stringify(message))})'>${text}</button>`;
const back = button('返回', { type: 'back' });

type Draw = (parameters: URLSearchParams, world: World) => [title: string, body: string];

const systems = [...systemList.slice(1), { id: 7, name: '岚信' }];

/** Shows the systems that the application's session holds. */
const switchPage: Draw = () => [
  '切换系统',
  systems.map(({ id, name }) => `<div id="s${id}" hidden>${button(name, { type: 'switchSystem', sysId: id })}</div>`).join('') +
    back +
    `<script>
      const show = () => (window.ktSession?.userInfo.sysId ?? []).forEach((id) => (document.getElementById('s' + id).hidden = false));
      addEventListener('ktSession', show);
      show();
    </script>`,
];

const assistantPage: Draw = () => [
  'AI 助手',
  `<p>本周销售额环比增长 12%，抛光砖与乳胶漆贡献最大；安装材料仓有 6 种物料低于安全库存。</p>${button('复制这段话', { type: 'copy', text: '本周销售额环比增长 12%' })}`,
];

const goods = [
  ['品名', '规格', '数量', '单价'],
  ['抛光砖', '600×600', '400片', '18.50'],
  ['内墙乳胶漆', '20kg', '12桶', '256.00'],
  ['不锈钢合页', '4寸', '200件', '6.80'],
];
const tableOf = (rows: string[][]): string =>
  `<table>${rows.map((row) => `<tr>${row.map((cell) => `<td>${cell}</td>`).join('')}</tr>`).join('')}</table>`;

/** The balances of the customers for whom the company's staff trade. */
const balances =
  (title: string, column: string, amountOf: (company: PartnerRecord, world: World) => number): Draw =>
  (_parameters, world) => {
    const amounts = suppliers.map((company) => [company.shortname, amountOf(company, world)] as const).filter(([, amount]) => amount);
    return [title, tableOf([['授权客户', column], ...amounts.map(([name, amount]) => [name, amount.toFixed(2)])]) + back];
  };

const nameOf = (url: string | null): string => escaped(url?.split('/').at(-1) ?? '');

const pages: Record<string, Draw | undefined> = {
  switch: switchPage,
  ai: assistantPage,
  drawing: (parameters) => [`图纸 ${nameOf(parameters.get('url'))}`, '<img alt="图纸" src="/files/stored/sample.png">'],
  document: (parameters) => [nameOf(parameters.get('url')), tableOf(goods)],
  AvailableAccounts: balances('可用账款', '可用金额（元）', (company, { availableOf }) => availableOf(company)),
  CutOffManager: balances('割账管理', '待割账金额（元）', ({ cutBill }) => cutBill),
  download: () => ['下载 Lumora', '<p>演示平台没有安装包可以下载。</p>'],
};

/** Answers with a page of the platform's web application. Only those that the client opens exist. */
export function answerPage({ pathname, searchParams }: URL, response: ServerResponse, world: World): void {
  const kind = searchParams.get('page') ?? searchParams.get('type') ?? (searchParams.get('path') ?? pathname).split('/').at(-1)!;
  const [title, body] = pages[kind]?.(searchParams, world) ?? [
    '网页版功能',
    `<p>${escaped(searchParams.get('path') ?? pathname)}</p>${back}`,
  ];
  response.setHeader('content-type', 'text/html; charset=utf-8');
  response.end(
    `<!doctype html><html lang="zh-CN"><meta name="viewport" content="width=device-width"><title>${title}</title><style>${style}</style><h1>${title}</h1>${body}</html>`,
  );
}
