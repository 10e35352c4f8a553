import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { addNetworkStateListener } from 'expo-network';
import { RefreshControl, Text } from 'react-native';
import { common } from '@/api/common';
import { App } from '@/core/App';
import { answered } from '@/api/endpoint';
import type { Authority } from '@/core/store/records';
import { Toast } from '@/core/overlay/Toast';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import type { DateRange, FormField, FormValues } from '@/components/form/formField';
import { TabSearch } from '@/components/list/TabSearch';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { appStore } from '@/core/store/appStore';
import { Layer } from '@/core/overlay/Layer';
import { aboutOf } from '@/documents/about';
import { confirmation, form } from '@/documents/ask';
import { CallList } from '@/documents/CallList';
import { documentsChanged, documentsVersion } from '@/documents/changes';
import { DocumentCard } from '@/documents/DocumentCard';
import { type Drawing, noDetail, type Tab, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { alipushJumpDetail } from '@/documents/opening/alipushJumpDetail';
import { businessHandOver } from '@/documents/opening/businessHandOver';
import { detailOf, listOf } from '@/documents/screens';
import { adding, approving, editing, submitting } from '@/documents/usual';
import { OrderCard } from '@/orders/OrderCard';
import {
  VodidiInstallPicking,
  VodidiInstallRequisition,
  VodidiInstallRequisitionDetail,
} from '@/screens/vodidi/receiving/installation/installScreens';
import { approvals } from '../server/handlers/people/approvals';
import { stockOut } from '../server/handlers/issuing/stockOut';
import { installation } from '../server/handlers/receiving/installation';
import { comeBack, connectStandIn, open, pointsOf, press, tap, type } from './standIn';

/** The permissions of a page that was opened from its menu entry. */
const points = (...names: string[]) => ({ authorityId: 7, pointList: pointsOf(names) });
const allPoints = points('查询', '新增', '修改', '删除', '提交', '审批', '取消', '出库', '退回', '结案');

/** Counts the calls of a method, and can refuse them. */
function watch(handlers: Record<string, any>, method: string, refusal?: string): jest.Mock {
  const answer = handlers[method];
  const sent = jest.fn((...given: unknown[]) => {
    if (refusal && sent.mock.calls.length === 1) throw refusal;
    return answer(...given);
  });
  handlers[method] = sent;
  return sent;
}

const { vodidiStorage: answers } = installation;
const count = (documents: number): Promise<unknown> => screen.findByText(`当前共有${documents}条信息`);

beforeAll(() => connectStandIn([approvals, installation, stockOut]));
afterEach(() => Toast.hide());

test('what is moved on stands in the neighbouring tab, also when that was looked at before', async () => {
  open(VodidiInstallRequisition, allPoints);
  await count(1);
  await tap('审批中');
  // Both tabs hold one document.
  await waitFor(() => expect(screen.getAllByText('当前共有1条信息')).toHaveLength(2));
  await tap('待提交');
  const sent = watch(answers, 'updateSceneInstallUseBySubmit');
  const [submit] = await screen.findAllByText('提交');
  fireEvent.press(submit!);
  fireEvent.press(submit!);
  await screen.findByText('操作成功');
  await count(0);
  await tap('审批中');
  await count(2);
  expect(sent).toHaveBeenCalledTimes(1);
  expect(sent.mock.calls[0]).toMatchObject([{ rel: '7,16' }, expect.anything()]);
});

test('a company without a name reads "-"', async () => {
  const nameless = tab<object>({ title: '全部', list: answered([{}]), detail: noDetail, owner: () => ({ company: { name: undefined } }) });
  open(listOf({ title: '客户', tabs: [nameless] }));
  expect(await screen.findAllByText('-')).not.toHaveLength(0);
});

test('a refused dialog stays with what was typed, and is sent again when it is confirmed again', async () => {
  open(VodidiInstallPicking, allPoints);
  const sent = watch(stockOut.vodidiStorage, 'storageOutAll', '库存正在盘点');
  await tap('出库');
  const [quantity] = await screen.findAllByLabelText(/出库量$/);
  fireEvent.changeText(quantity!, '99999');
  await tap('确定');
  await screen.findByText(/^出库量不能超过/);
  expect(sent).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getAllByLabelText(/出库量$/)[0]!, '3');
  await tap('确定');
  await screen.findByText('库存正在盘点');
  expect(screen.getByDisplayValue('3')).toBeTruthy();
  await tap('确定');
  await screen.findByText('操作成功');
  expect(screen.queryByDisplayValue('3')).toBeNull();
  expect(sent).toHaveBeenCalledTimes(2);
});

test('no message of the last step stands above a question, or above what is on its way', async () => {
  let end = (): void => {};
  const method = () => new Promise<void>((resolve) => void (end = resolve));
  const begin = operation<object>({ point: '修改', title: '开始', ask: '您确定要开始吗?', send: () => ({ method, body: {} }) });
  const all = tab<object>({ title: '全部', list: answered([{}]), detail: noDetail, operations: [begin] });
  open(listOf({ title: '任务', tabs: [all] }), allPoints);
  act(() => Toast.show('操作成功'));
  await tap('开始');
  await screen.findByText('您确定要开始吗?');
  expect(screen.queryByText('操作成功')).toBeNull();
  act(() => Toast.show('库存不足'));
  await tap('确认');
  await screen.findByText('正在提交中...');
  expect(screen.queryByText('库存不足')).toBeNull();
  await act(async () => end());
});

test('without the permission a button does nothing, and says so to the one who adds', async () => {
  const sent = jest.fn();
  const list = tab<object>({
    title: '单据',
    list: { method: async () => [{}], body: {} },
    detail: noDetail,
    facts: () => [],
    operations: [operation({ point: '审批', ask: '您确认要审批吗?', send: sent })],
  });
  open(listOf({ title: '单据', tabs: [list], add: adding({ send: sent }) }), points('查询'));
  await tap('审批');
  await press('新增');
  await screen.findByText('您没有新增权限，请联系管理员');
  expect(screen.queryByText('您确认要审批吗?')).toBeNull();
  expect(sent).not.toHaveBeenCalled();
});

test('a notice opens what waits for approval, and the way back leads to a list with its permissions', async () => {
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf(menuTables, ['VodidiInstallRequisition']) });
  const { getPageConfigByBusType } = approvals.common;
  jest.spyOn(common, 'getPageConfigByBusType').mockImplementation(async (body) => getPageConfigByBusType(body!));
  const { itemList } = approvals.vodidiControl.approvalForWaitAuditSearch({ pageIndex: 1, pageSize: 100 });
  const { moduleId: modelId, ...bill } = itemList.find(({ approvalTypeName }) => approvalTypeName === '安装领用')!;
  const openNotice = async (billNo: string): Promise<jest.Mock> => {
    const handOver = await businessHandOver('APPROVE', { ...bill, modelId, billNo });
    let leadsTo = jest.fn();
    alipushJumpDetail((_route, params) => void (leadsTo = open(VodidiInstallRequisitionDetail, params)), handOver);
    return leadsTo;
  };

  const leadsTo = await openNotice(bill.dispatchNo!);
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await waitFor(() => expect(leadsTo).toHaveBeenCalled());
  const [route, { authorityId, pointList }] = leadsTo.mock.lastCall!;
  expect([route, authorityId]).toEqual(['VodidiInstallRequisition', modelId]);
  expect(pointList.map(({ authorityName }: Authority) => authorityName)).toContain('出库');

  await openNotice('AL0');
  await screen.findByText('单据不存在或已被处理');
});

test.each([
  ['stands', { planStatus: 'WAIT_AUDIT' }, false],
  ['stood before a colleague was faster', { planStatus: 'WAIT_SUBMIT' }, true],
  ['stands, by the name that approvals have for it', { planStatus: 'Wait_Audit', _sourceType: 'approval' }, false],
])(
  'after a look at a document, the list is read again only where it is out of date: it shows where that %s',
  async (_where, listed, isOutdated) => {
    const plan = answers.listSceneInstallUsePage({ planStatus: 'WAIT_AUDIT' }).records[0]!;
    const before = documentsVersion();
    open(VodidiInstallRequisitionDetail, { ...allPoints, ...plan, tabValue: listed.planStatus, ...listed });
    await screen.findByText(plan.projectName);
    expect(documentsVersion() > before).toBe(isOutdated);
  },
);

test.each([
  ['has moved on shows what can be done by now', 'WAIT_AUDIT', '取消', 'updateSceneInstallUseByCancel', ['删除']],
  ['is gone can only be read', 'INVALID', '删除', 'deleteInstallPickingByIds', []],
] as const)('after a refusal a document that %s', async (_what, planStatus, button, method, left) => {
  const answer: (body: any) => void = answers[method];
  const asked = jest.spyOn(answers, method).mockImplementation((body: any) => {
    answer(body);
    throw '已被他人处理';
  });
  const plan = answers.listSceneInstallUsePage({ planStatus }).records[0]!;
  open(VodidiInstallRequisitionDetail, { ...allPoints, ...plan, tabValue: planStatus });
  await tap(button);
  await tap('确认');
  const shown = () => ['提交', '审批', '取消', '删除'].filter((title) => screen.queryByText(title));
  await waitFor(() => expect(shown()).toEqual(left));
  expect(screen.getByText(plan.projectName)).toBeTruthy();
  expect(asked).toHaveBeenCalledTimes(1);
});

test('what could not be read after a lost answer is read again once its dialog is closed', async () => {
  const lost = '网络连接失败，请检查网络后重试';
  open(VodidiInstallPicking, allPoints);
  watch(stockOut.vodidiStorage, 'storageOutAll', lost);
  await tap('出库');
  fireEvent.changeText((await screen.findAllByLabelText(/出库量$/))[0]!, '1');
  const read = watch(answers, 'listSceneInstallPickingPage', lost);
  await tap('确定');
  await waitFor(() => expect(read).toHaveBeenCalledTimes(1));
  await press('返回', -1);
  await tap('确认');
  await waitFor(() => expect(read).toHaveBeenCalledTimes(2));
});

test('a list that could not be read is read again once the device is connected, also while the user looks at it', async () => {
  const read = watch(answers, 'listSceneInstallPickingPage', '网络连接失败，请检查网络后重试');
  open(VodidiInstallPicking, allPoints);
  await screen.findByText('网络连接失败，请检查网络后重试');
  const [[tellOfNetwork]] = (addNetworkStateListener as jest.Mock).mock.calls;
  const connect = (type: string): void => act(() => void tellOfNetwork({ type, isConnected: type !== 'NONE' }));
  for (const type of ['NONE', 'WIFI']) connect(type);
  expect((await screen.findAllByText('出库')).length).toBeGreaterThan(0);
  connect('CELLULAR');
  expect(read).toHaveBeenCalledTimes(2);
});

test('a list that stands there is read again once the user comes back after a while, however often they have looked at it', async () => {
  const list = jest.fn().mockResolvedValue([{ id: '1' }]);
  open(listOf({ title: '单据', tabs: [tab<object>({ title: '全部', list: { method: list, body: {} }, detail: noDetail })] }));
  await waitFor(() => expect(list).toHaveBeenCalledTimes(1));
  await comeBack(1);
  expect(list).toHaveBeenCalledTimes(1);
  for (const minutes of [2, 2, 2]) await comeBack(minutes);
  expect(list).toHaveBeenCalledTimes(2);
  await comeBack(900);
  expect(list).toHaveBeenCalledTimes(3);
});

test('a tab that is chosen again after a while shows what colleagues have done meanwhile, but not after a glance at another one', async () => {
  const list = jest.fn().mockResolvedValue([{ id: '1' }]);
  const tabs = ['待审批', '历史'].map((title) => tab<object>({ title, list: { method: list, body: { title } }, detail: noDetail }));
  open(listOf({ title: '单据', tabs }));
  const readings = () => list.mock.calls.filter(([{ title }]) => title === '待审批').length;
  const { now } = Date;
  for (const [seconds, expected] of [
    [5, 1],
    [60, 2],
  ] as const) {
    await tap('历史');
    Date.now = () => now() + seconds * 1000;
    await tap('待审批');
    await waitFor(() => expect(readings()).toBe(expected));
  }
  Date.now = now;
});

test('whoever has scrolled when the connection was lost goes on from there once it is back', async () => {
  const asked: unknown[] = [];
  const listed = tab<{ name: string }>({
    title: '全部',
    list: {
      method: async ({ current }: { current?: number }) => {
        asked.push(current);
        if (asked.length === 2) throw '网络连接失败，请检查网络后重试';
        return { current, pages: 2, total: 2, records: [{ name: `第${current}页` }] };
      },
      body: {},
    },
    detail: noDetail,
    facts: ({ name }) => [['名称', name]],
  });
  open(listOf({ title: '单据', tabs: [listed] }), allPoints);
  fireEvent(await screen.findByText('第1页'), 'endReached');
  await waitFor(() => expect(asked).toHaveLength(2));
  const [[tellOfNetwork]] = (addNetworkStateListener as jest.Mock).mock.calls;
  for (const type of ['UNKNOWN', 'WIFI']) act(() => void tellOfNetwork({ type, isConnected: type === 'WIFI' }));
  await screen.findByText('第2页');
  expect(asked).toEqual([1, 2, 2]);
});

test.each([
  ['that was told', false, false],
  ['that alone tells of itself', true, false],
  ['whose answer was lost', false, true],
])('a new row %s is not hidden by an earlier search', async (_case, isSilent, isLost) => {
  const rows: { name: string }[] = [{ name: '甲' }];
  const listed = tab<{ name: string }>({
    title: '全部',
    list: { method: async ({ name = '' }) => ({ itemList: rows.filter((row) => row.name.includes(name)) }), body: {} },
    detail: noDetail,
    search: () => [{ type: 'input', title: '名称', name: 'name' }],
    facts: ({ name }) => [['名称', name]],
  });
  const method = async (): Promise<void> => {
    rows.push({ name: '乙' });
    if (isLost) throw '网络连接失败，请检查网络后重试';
  };
  const add = operation({ point: '新增', isSilent, send: () => ({ method, body: {} }) });
  open(listOf({ title: '单据', tabs: [listed], add }), allPoints);
  await press('搜索');
  await type('名称', '甲');
  await tap('确定');
  await press('新增');
  await screen.findByText('乙');
});

test('whoever searches while a list of calls reads itself sees at once what was found', async () => {
  const timers = jest.spyOn(globalThis, 'setInterval').mockClear();
  let isSlow = false;
  const method = ({ name = '乙' }): Promise<{ itemList: { name?: string }[] }> =>
    isSlow && name === '乙' ? new Promise(() => {}) : Promise.resolve({ itemList: [{ name }] });
  const listed = tab<{ name?: string }>({
    title: '呼叫中',
    list: { method, body: {} },
    detail: noDetail,
    search: () => [{ type: 'input', title: '名称', name: 'name' }],
    facts: ({ name }) => [['名称', name]],
  });
  open(listOf({ title: '呼叫', tabs: [listed] }, CallList), allPoints);
  await screen.findByText('乙');
  isSlow = true;
  act(() => timers.mock.calls.forEach(([look, time]) => time === 60_000 && look()));
  await press('搜索');
  await type('名称', '甲');
  await tap('确定');
  await act(async () => {});
  expect(screen.queryByText('乙')).toBeNull();
});

test('a search whose conditions were all taken back is none', async () => {
  const listed = tab<{ name: string }>({
    title: '全部',
    list: { method: async () => ({ itemList: [{ name: '甲' }] }), body: {} },
    detail: noDetail,
    search: () => [{ type: 'input', title: '名称', name: 'name' }],
    total: (count, _figure, isSearched) => (isSearched ? `找到${count}条` : '今天的单据'),
    facts: ({ name }) => [['名称', name]],
  });
  open(listOf({ title: '单据', tabs: [listed] }), allPoints);
  for (const [text, head] of [
    ['甲', '找到1条'],
    ['', '今天的单据'],
  ] as const) {
    await press('搜索');
    await type('名称', text);
    await tap('确定');
    await screen.findByText(head);
  }
});

test('what is chosen stays so wherever it is listed again, whatever is searched for meanwhile', async () => {
  const rows = ['甲', '乙', '丙'].map((id) => ({ id }));
  const list = async ({ id = '' }) => rows.filter((row) => row.id.includes(id)).map((row) => ({ ...row }));
  const send = jest.fn(async () => {});
  const waiting = tab<{ id: string }>({
    title: '待交付',
    list: { method: list, body: {} },
    detail: noDetail,
    search: () => [{ type: 'input', title: '编号', name: 'id' }],
    facts: ({ id }) => [['编号', id]],
    batch: { title: '交付', isOpen: true, operation: { point: '出库', title: '交付', send: () => ({ method: send, body: {} }) } },
  });
  open(listOf({ title: '单据', tabs: [waiting] }), allPoints);
  await press(/^选择/, 1);
  await press('搜索');
  await type('编号', '丙');
  await tap('确定');
  await waitFor(() => expect(screen.queryByText('乙')).toBeNull());
  // Nothing that can be seen is chosen.
  expect(screen.getByRole('button', { name: '交付' })).toBeDisabled();
  await press(/^选择/);
  await tap('交付(1)');
  await waitFor(() => expect(send).toHaveBeenCalled());
  await tap(/已按条件搜索/);
  await screen.findByText('乙');
  expect(screen.getAllByRole('checkbox').map(({ props }) => props.accessibilityState.checked)).toEqual([false, true, false]);
  expect(screen.getByRole('button', { name: '交付(1)' })).toBeEnabled();
});

describe('a search', () => {
  const rows = ['甲', '乙'].map((name) => ({ name }));
  let isDown = false;

  const openList = (): void => {
    const approve = operation<{ name: string }>({
      point: '审批',
      send: (doc) => ({ method: async () => void rows.splice(rows.indexOf(doc as (typeof rows)[0]), 1), body: {} }),
    });
    const waiting = tab<{ name: string }>({
      title: '待审批',
      list: {
        method: async ({ name = '' }: { name?: string }) => {
          if (isDown) throw '网络异常';
          return { itemList: rows.filter((row) => row.name.includes(name)) };
        },
        body: {},
      },
      detail: noDetail,
      search: () => [{ type: 'input', title: '名称', name: 'name' }],
      facts: ({ name }) => [['名称', name]],
      operations: [approve],
    });
    open(listOf({ title: '单据', tabs: [waiting] }), allPoints);
  };

  const searchFor = async (name: string): Promise<void> => {
    await press('搜索');
    await type('名称', name);
    await tap('确定');
    await waitFor(() => expect(screen.queryByText('乙')).toBeNull());
  };

  test('says what it is for, and a press shows everything again', async () => {
    openList();
    await screen.findByText('乙');
    expect(screen.queryByText(/已按条件搜索/)).toBeNull();
    await searchFor('甲');
    expect(screen.getByText('条件：甲')).toBeTruthy();
    await tap('已按条件搜索，点击显示全部');
    await screen.findByText('乙');
    expect(screen.queryByText(/已按条件搜索|条件：/)).toBeNull();
  });

  test('that could not be read is tried again by a pull, not given up', async () => {
    openList();
    await screen.findByText('乙');
    isDown = true;
    await searchFor('甲');
    await screen.findByText('加载失败，请下拉重试');
    isDown = false;
    fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
    await screen.findByText('甲');
    expect(screen.queryByText('乙')).toBeNull();
  });

  test('stays once all that it has found is dealt with: what others have to do is not shown instead', async () => {
    openList();
    await searchFor('甲');
    await tap('审批');
    await waitFor(() => expect(screen.queryByText('甲')).toBeNull());
    expect(screen.queryByText('乙')).toBeNull();
    await tap('已按条件搜索，点击显示全部');
    await screen.findByText('乙');
  });
});

test('a search for a customer goes along from tab to tab, until it is ended in one of them', async () => {
  const inTab = (title: string, goods: string, names: string[]) =>
    tab<{ customer: string; goods: string }>({
      title,
      value: title,
      list: {
        method: async ({ customer = '', product = '' }: { customer?: string; product?: string }) =>
          ['和顺', '锦绣']
            .map((name) => ({ customer: name, goods }))
            .filter((row) => row.customer.includes(customer) && row.goods.includes(product)),
        body: {},
      },
      detail: noDetail,
      search: () => names.map((name) => ({ type: 'input', title: name === 'customer' ? '客户名称' : '商品', name })),
      facts: (row) => [['订单', `${row.customer}的${row.goods}`]],
    });
  const tabs = [
    inTab('待发', '砖', ['customer', 'product']),
    inTab('费用', '运费', ['product']),
    inTab('在途', '漆', ['customer', 'product']),
  ];
  open(listOf({ title: '订单', tabs }), allPoints);
  await press('搜索');
  await type('客户名称', '和顺');
  await type('商品', '砖');
  await tap('确定');
  await screen.findByText('条件：和顺、砖');
  await tap('费用');
  await screen.findByText('锦绣的运费');
  await tap('在途');
  await screen.findByText('条件：和顺');
  expect(screen.getByText('和顺的漆')).toBeTruthy();
  expect(screen.queryByText('锦绣的漆')).toBeNull();
  // The first tab, behind this one, has such a line, too.
  await tap('已按条件搜索，点击显示全部', 1);
  await screen.findByText('锦绣的漆');
  await tap('待发');
  await screen.findByText('锦绣的砖');
});

test('days are searched for in one tab after the other together with a customer, not alone: other work waits there', () => {
  const searchList: FormField[] = [
    { type: 'input', title: '客户名称', name: 'customer' },
    { type: 'daterange', title: '起止时间', name: 'days' },
  ];
  const search = new TabSearch();
  const show = (searchedBy: FormValues): FormValues | undefined => search.take({ searchList, searchNames: {}, searchedBy });
  const days: DateRange = { startTime: '2026-12-01', endTime: '2026-12-31' };
  const december = { days };
  show(december);
  expect([show({}), show(december)]).toEqual([undefined, undefined]);
  const ofCustomer = { ...december, customer: { value: '和顺' } };
  show(ofCustomer);
  expect(show({})).toEqual(ofCustomer);
  show(ofCustomer);
  // A tab that can't be searched for the customer has days of its own, and hands on those of the customer.
  search.take({ searchList: searchList.slice(1), searchNames: {}, searchedBy: {} });
  expect(show(ofCustomer)).toBeUndefined();
});

test('a form and a question say which document they are about, and nothing for a new one', async () => {
  const changeNothing = { method: async () => {}, body: {} };
  const ask = () => form('审批意见', [{ type: 'input', title: '意见', name: 'remark' }]);
  const payment = tab<{ billNo: string }>({
    title: '待审批',
    list: { method: async () => [{ billNo: 'FK1' }, { billNo: 'FK2' }], body: {} },
    detail: noDetail,
    owner: () => ({ company: { name: '青禾建材' } }),
    facts: ({ billNo }) => [
      ['单据号', billNo],
      ['状态', '待审批'],
      ['账期', '30天'],
      ['已付', '5.00元'],
      ['金额', '2501.00元'],
    ],
    operations: [
      operation({ point: '审批', ask: (_payment: object) => ask(), send: () => changeNothing }),
      operation({ point: '删除', ask: '您确认删除吗？', send: () => changeNothing }),
    ],
  });
  const add = operation({ point: '新增', ask, send: () => changeNothing });
  open(listOf({ title: '付款', tabs: [payment], add }), allPoints);
  await tap('审批', 1);
  await screen.findByText('青禾建材 FK2 金额 2501.00元');
  await tap('返回');
  await tap('删除');
  await screen.findByText('青禾建材 FK1 金额 2501.00元');
  await tap('取消');
  await press('新增');
  await screen.findByText('审批意见');
  expect(screen.queryByText(/FK.*金额/)).toBeNull();
  await tap('返回');
});

test('a question says what it is about as it was read for it', async () => {
  const read = jest.fn(async () => ({ received: 20 })).mockResolvedValueOnce({ received: 0 });
  const waiting = tab<{ received: number }>({
    title: '待收款',
    list: answered([]),
    detail: () => ({ method: read, body: {} }),
    owner: () => ({ company: { name: '青禾建材' } }),
    sum: ({ received }) => `总额：¥${received}.00`,
    facts: ({ received }) => [['已收货', `${received}件`]],
    operations: [
      operation({
        point: '提交',
        ask: async ({ received }: { received: number }) => {
          await screen.findByText(`${received}件`);
          return confirmation('您确认要提交吗?');
        },
      }),
    ],
  });
  open(detailOf({ title: '单据', tabs: [waiting] }), points('提交'));
  const button = await screen.findByRole('button', { name: '提交' });
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
  fireEvent.press(button);
  await screen.findByText('青禾建材 总额：¥20.00');
  jest.mocked(Date.now).mockRestore();
  await tap('取消');
});

test.each<[string, Drawing<object> & { onDetail?: Drawing<object> }, string]>([
  ['a place whose name begins with a figure', { owner: () => ({ company: { name: '5号工位' } }), facts: () => [['数量', 3]] }, '5号工位'],
  ['nothing unknown', { caption: () => ({ left: '排单号：-' }), lines: () => [{ productName: '-' }], facts: () => [['备注', '']] }, ''],
  ['the total before what was paid of it', { sum: () => '共2件商品  总额：¥72.00', facts: () => [['已收款', '¥0.00']] }, '总额：¥72.00'],
  ['no price that is secret', { sum: () => '总额：***', facts: () => [['单价', '***']] }, ''],
  [
    'who has made it, though the list of their own documents leaves that out',
    { onDetail: { owner: () => ({ person: { staffName: '王芳', staffNo: 'ZH0004' } }) } },
    '王芳 ZH0004',
  ],
  [
    'what a cost comes to, not what was allowed',
    {
      facts: () => [
        ['标准金额', '350.00元'],
        ['实际金额', '420.00元'],
      ],
    },
    '实际金额 420.00元',
  ],
  [
    'somebody once who stands there twice',
    { owner: () => ({ person: { staffName: '王芳', staffNo: 'ZH0004' } }), facts: () => [['垫付款人', '王芳']] },
    '王芳 ZH0004',
  ],
  [
    'a company once that a fact names in short',
    { owner: () => ({ company: { name: '合肥鼎盛工程有限公司' } }), facts: () => [['客户名称', '鼎盛工程']] },
    '合肥鼎盛工程有限公司',
  ],
  ['an amount in another currency', { facts: () => [['金额', '5200.00美元']] }, '金额 5200.00美元'],
  [
    'an amount with the mark of another country',
    {
      facts: () => [
        ['金额', 'JP¥30,500.00'],
        ['合约收回时间', '2027-03-01'],
      ],
    },
    '金额 JP¥30,500.00',
  ],
  ['no day on which something was done before', { facts: () => [['上次维保时间', '2026-07-04']] }, ''],
  ['the day, where nothing is to be paid', { facts: () => [['休假日期', '2027.01.04、2027.01.05']] }, '休假日期 2027.01.04、2027.01.05'],
  ['the number on its details', { caption: () => ({ left: '单号：CJ1' }), onDetail: { caption: () => ({ left: '单号：CK1' }) } }, 'CK1'],
  ['the number on its card if its details have none', { caption: () => ({ left: '单号：CJ1' }), onDetail: { caption: () => ({}) } }, 'CJ1'],
  ['for which order its goods are', { lines: () => [{ billNo: '制令单号: ZL1' }] }, 'ZL1'],
  ['no order where there are several', { lines: () => [{ billNo: '制令单号: ZL1' }, { billNo: '制令单号: ZL2' }] }, ''],
  ['in which machine a part is', { owner: () => ({ company: { name: '主轴承', date: '球磨机 QM-01' } }) }, '主轴承 球磨机 QM-01'],
  ['goods that only its details show', { onDetail: { lines: () => [{ productName: '轴承' }] } }, '轴承'],
  ['goods once that a fact names', { facts: () => [['商品', '轴承、皮带']], lines: () => [{ productName: '皮带' }] }, '轴承、皮带'],
  ['no long reason as the fourth name', { facts: () => ['甲', '乙', '丙', '丁'.repeat(24)].map((text) => ['说明', text]) }, '甲 乙 丙'],
  ['no goods where only some are ticked', { lines: () => [{ productName: '釉面砖' }, { productName: '滚筒刷' }] }, ''],
])('of a document a form tells %s', (_what, drawing, told) => {
  const page = { tab: { title: '全部', ...drawing }, isDetail: true, chosen: (lines: object[]) => lines.slice(0, 1) };
  const { document, goods } = aboutOf({}, page as unknown as Page);
  expect(document + goods).toBe(told);
});

test.each([
  ['told', false],
  ['left for the new row to tell', true],
])(
  'a success that is %s reads as one although the list cannot be read again, and what is refused next still shows',
  async (_case, isSilent) => {
    let isDone = false;
    const list = async (): Promise<object[]> => {
      if (isDone) throw '服务器开小差了，请稍后再试';
      return [{}];
    };
    const method = async (): Promise<void> => {
      if (isDone) throw '金额不足';
      isDone = true;
    };
    const all = tab<object>({ title: '全部', list: { method: list, body: {} }, detail: noDetail, facts: () => [['金额', '5']] });
    open(
      listOf({ title: '充值', tabs: [all], add: operation({ point: '新增', isSilent, send: () => ({ method, body: {} }) }) }),
      allPoints,
    );
    await screen.findByText('5');
    await press('新增');
    await screen.findByText(/^加载失败/);
    expect(screen.getByText('操作成功')).toBeTruthy();
    await press('新增');
    await screen.findByText('金额不足');
  },
);

test('what is changed does not open above another page to which a notice has led meanwhile', async () => {
  let route = { key: 'list' };
  App.navigator = { getCurrentRoute: () => route } as never;
  let arrive = (_doc: object): void => undefined;
  const read = new Promise<object>((resolve) => void (arrive = resolve));
  const all = tab<{ name: string }>({
    title: '全部',
    list: answered([{ name: '甲' }]),
    detail: () => ({ method: () => read as never, body: {} }),
    facts: ({ name }) => [['名称', name]],
    operations: [editing({ ask: ({ name }: { name: string }) => confirmation(`要修改${name}吗？`) })],
  });
  open(listOf({ title: '单据', tabs: [all] }), allPoints);
  await tap('修改');
  await screen.findByText('正在加载中...');
  route = { key: 'notice' };
  arrive({ name: '甲' });
  await waitFor(() => expect(screen.queryByText('正在加载中...')).toBeNull());
  expect(screen.queryByText('要修改甲吗？')).toBeNull();
});

test('a list that is slow to read again keeps its cards, and whoever presses one at once goes on as soon as it was read', async () => {
  const { listSceneInstallPickingPage: list } = answers;
  open(VodidiInstallPicking, allPoints);
  const { length } = await screen.findAllByText('出库');
  let arrive = (): void => undefined;
  const slow = new Promise<void>((resolve) => void (arrive = resolve));
  Object.assign(answers, { listSceneInstallPickingPage: (body: any) => slow.then(() => list(body)) });
  await tap('出库', 0);
  fireEvent.changeText((await screen.findAllByLabelText(/出库量$/))[0]!, '1');
  await tap('确定');
  await screen.findByText('操作成功');
  await screen.findByLabelText('正在更新');
  expect(screen.getAllByText('出库')).toHaveLength(length);
  await tap('出库', 0);
  await screen.findByText('正在加载中...');
  arrive();
  expect(await screen.findAllByLabelText(/出库量$/)).not.toHaveLength(0);
  expect(screen.queryByLabelText('正在更新')).toBeNull();
  await tap('返回', -1);
});

test.each([
  ['a document that was made before its approval begins its course', '2026-12-20 08:00', 1],
  ['goods that were issued after the approval were not submitted then', '2026-12-24 03:30', 0],
])('%s', (_what, createDate, starts) => {
  render(<KtApprovalLine list={[{ auditState: 'Already_Ratify', auditTime: '2026-12-20 08:20' }]} row={{ createDate }} />);
  expect(screen.queryAllByText(/创建单据/)).toHaveLength(starts);
});

test('an approval without one of its steps, or without a state, shows all others', () => {
  render(
    <KtApprovalLine list={[null, { staffName: '赵经理', auditState: undefined }, { staffName: '钱总监', auditState: 'Wait_Audit' }]} />,
  );
  expect(screen.getByText(/赵经理/)).toBeTruthy();
  expect(screen.getByText('待审批')).toBeTruthy();
});

test('a figure under earlier conditions, which comes last, does not stand above what is listed by then', async () => {
  const answers: ((sum: number) => void)[] = [];
  const listed = tab<object>({
    title: '全部',
    list: answered({ itemList: [] }),
    detail: noDetail,
    figure: () => new Promise<number>((resolve) => answers.push(resolve)),
    Head: ({ figure, onNarrow }) => <Text onPress={() => onNarrow({ month: 2 })}>{`合计${figure ?? ''}`}</Text>,
  });
  open(listOf({ title: '单据', tabs: [listed] }), allPoints);
  await tap('合计');
  const [first, second] = answers;
  await act(async () => second!(2));
  await act(async () => first!(1));
  await screen.findByText('合计2');
});

test('a sum that could not be had for a search is not that of the last one', async () => {
  const listed = tab<object, number>({
    title: '全部',
    list: answered({ itemList: [{}] }),
    detail: noDetail,
    search: () => [{ type: 'input', title: '名称', name: 'name' }],
    figure: async (_page, conditions) => {
      if (Object.keys(conditions).length) throw '网络连接失败，请检查网络后重试';
      return 900;
    },
    Head: ({ figure }) => <Text>{`总额为${figure ?? '--'}`}</Text>,
    total: (count, sum) => `共${count}条，总额${sum}`,
  });
  open(listOf({ title: '单据', tabs: [listed] }), allPoints);
  await screen.findByText('共1条，总额900');
  await screen.findByText('总额为900');
  await press('搜索');
  await type('名称', '甲');
  await tap('确定');
  await screen.findByText('总额为--');
  expect(screen.queryByText(/总额900/)).toBeNull();
});

test('a figure that could not be had is asked for again with the next reading', async () => {
  const answers = [async () => 1, () => Promise.reject('网络连接失败，请检查网络后重试'), async () => 8];
  const listed = tab<object, number>({
    title: '全部',
    list: answered({ itemList: [{}] }),
    detail: noDetail,
    figure: () => answers.shift()!(),
    total: (_count, sum) => `今天有${sum}个`,
  });
  open(listOf({ title: '单据', tabs: [listed] }), allPoints);
  await screen.findByText('今天有1个');
  await act(async () => documentsChanged());
  await act(async () => documentsChanged(true));
  await screen.findByText('今天有8个');
});

const openLongDocument = (more: Partial<Tab<any>> = {}) =>
  open(
    listOf({
      title: '单据',
      tabs: [
        tab<any>({
          title: '全部',
          list: answered({ itemList: [{}] }),
          detail: () => answered({}),
          lines: () => Array.from({ length: 7 }, (_line, index) => ({ productName: `瓷砖${index}` })),
          ...more,
        }),
      ],
    }),
    allPoints,
  );

test.each<[string, number, Partial<Tab<any>>]>([
  ['the first lines of a long document, whose detail has the others', 5, {}],
  ['all lines, if there is no detail', 7, { detail: noDetail }],
  ['all lines, if they can be ticked', 7, { batch: { title: '分配', ofLines: true, operation: { ...submitting, title: '分配' } } }],
])('a card shows %s', async (_what, shown, more) => {
  openLongDocument(more);
  expect(await screen.findAllByText(/^瓷砖/)).toHaveLength(shown);
  expect(screen.queryAllByText('还有2项，点击查看全部')).toHaveLength(7 - shown && 1);
});

test.each([DocumentCard, OrderCard])('a card shows more lines once a search has found it, perhaps by one of them', async (Card) => {
  openLongDocument({ Card, search: () => [{ type: 'input', title: '名称', name: 'name' }] });
  await screen.findByText('还有2项，点击查看全部');
  await press('搜索');
  await type('名称', '瓷砖6');
  await tap('确定');
  await screen.findByText('瓷砖6');
});

test('a detail shows what was read last, also when an earlier answer comes after it', async () => {
  const answers: ((doc: object) => void)[] = [];
  const read = tab<{ state?: string }>({
    title: '全部',
    list: answered({ itemList: [] }),
    detail: () => ({ method: () => new Promise((resolve) => answers.push(resolve)), body: {} }),
    facts: ({ state }) => [['状态', state]],
  });
  open(detailOf({ title: '单据', tabs: [read] }));
  await act(async () => documentsChanged());
  const [first, second] = answers;
  await act(async () => second!({ state: '已审批' }));
  await act(async () => first!({ state: '待审批' }));
  await screen.findByText('已审批');
});

describe.each([
  ['a detail', detailOf, '单据不存在或已被处理'],
  ['a card that says all', listOf, '单据已有变化，请核对后再处理'],
] as const)('who goes on with %s after a while reads', (_where, drawn, gone) => {
  test.each([
    ['what a colleague has left of it', async () => ({ left: 2 }), '还有2件'],
    ['that it is gone', async () => undefined, gone],
    ['what stands there, without a network', () => Promise.reject('网络连接失败，请检查网络后重试'), '还有5件'],
    ['what stands there, where no answer comes', () => new Promise<undefined>(() => {}), '还有5件'],
  ])('%s', async (_what, later: () => Promise<{ left?: number } | undefined>, told) => {
    const read = jest.fn(later).mockResolvedValueOnce({ left: 5 });
    const take = operation({ point: '出库', ask: ({ left }: { left?: number }) => confirmation(`还有${left}件`) });
    const waiting = tab<{ id?: string; left?: number }>({
      title: '待出库',
      list: { method: async () => [await read()].flatMap((doc) => (doc ? [{ id: '1', ...doc }] : [])), body: {} },
      detail: drawn === listOf ? noDetail : () => ({ method: read, body: {} }),
      facts: () => [],
      operations: [take],
    });
    open(drawn({ title: '单据', tabs: [waiting] }), points('出库'));
    const button = await screen.findByRole('button', { name: '出库' });
    const now = Date.now();
    jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
    fireEvent.press(button);
    await screen.findByText(told);
    jest.mocked(Date.now).mockRestore();
    Layer.closeAll();
  });
});

test('who decides on a detail where no answer comes waits for one alone', async () => {
  const read = jest.fn(() => new Promise<object>(() => {})).mockResolvedValueOnce({ no: 'A1' });
  const waiting = tab<{ no?: string }>({
    title: '待审批',
    list: answered([]),
    detail: () => ({ method: read, body: {} }),
    facts: () => [],
    operations: [operation({ ...approving, ask: ({ no }: { no?: string }) => confirmation(`同意${no}吗？`) })],
  });
  open(detailOf({ title: '单据', tabs: [waiting] }), points('审批'));
  const button = await screen.findByRole('button', { name: '审批' });
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
  fireEvent.press(button);
  await screen.findByText('同意A1吗？');
  jest.mocked(Date.now).mockRestore();
  expect(read).toHaveBeenCalledTimes(2);
});

test('after a while a card that has a number, but no id, is still the one that was pressed', async () => {
  const waiting = tab<{ billNo: string }>({
    title: '待出库',
    list: { method: async () => ['甲', '乙'].map((billNo) => ({ billNo, supplierId: '2001' })), body: {} },
    detail: noDetail,
    facts: () => [],
    operations: [operation({ point: '出库', ask: ({ billNo }: { billNo: string }) => confirmation(`要出库${billNo}吗？`) })],
  });
  open(listOf({ title: '单据', tabs: [waiting] }), points('出库'));
  const buttons = await screen.findAllByRole('button', { name: '出库' });
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
  fireEvent.press(buttons[1]!);
  await screen.findByText('要出库乙吗？');
  jest.mocked(Date.now).mockRestore();
});

interface Named {
  name?: string;
}

const withName = (name: string) => async (docs: Named[]) => docs.map((doc) => ({ ...doc, name }));

test.each<[string, Tab<Named>['onDetail'], string]>([
  ['has what its tab adds', { headFacts: () => [] }, '王芳'],
  ['has what it names itself', { complete: withName('李娜') }, '李娜'],
  ['has nothing added where it says so', { complete: undefined }, '-'],
])('a detail %s', async (_what, onDetail, shown) => {
  const read = tab<Named>({
    title: '全部',
    list: answered({ itemList: [] }),
    detail: () => answered({}),
    complete: withName('王芳'),
    facts: ({ name }) => [['制单人', name]],
    onDetail,
  });
  open(detailOf({ title: '单据', tabs: [read] }), allPoints);
  await screen.findByText(shown);
});

test.each([
  ['has the number that its route brings', { authorityId: 7 }, 7],
  ['has that of its kind where the route brings none', {}, 1978],
])('a page %s', async (_what, route, pageId) => {
  const sent = jest.fn();
  const submit = operation({
    ...submitting,
    needed: 'never',
    send: (_doc: Named, _answer, page) => ({ method: async (body) => void sent(body), body: { pageId: page.pageId } }),
  });
  const read = tab<Named>({ title: '全部', list: answered({ itemList: [{}] }), detail: noDetail, operations: [submit] });
  open(listOf({ title: '单据', pageId: 1978, tabs: [read] }), route);
  await tap('提交');
  await waitFor(() => expect(sent).toHaveBeenCalledWith({ pageId }));
});

test('a record that does not tell its id is moved on by the one that its task names', async () => {
  const sent = jest.fn();
  const start = operation<{ orderId?: string }>({
    ...submitting,
    send: ({ orderId }) => ({ method: async (body) => void sent(body), body: { orderId } }),
  });
  const read = tab<{ orderId?: string }>({
    title: '全部',
    list: answered({ itemList: [] }),
    detail: ({ sourceFromId: orderId }: { sourceFromId?: string }) => ({ method: async () => ({}), body: { orderId } }),
    facts: () => [],
    operations: [start],
  });
  open(detailOf({ title: '单据', tabs: [read] }), { ...allPoints, _sourceType: 'workTasks', sourceFromId: '5214' });
  await tap('提交');
  await waitFor(() => expect(sent).toHaveBeenCalledWith(expect.objectContaining({ orderId: '5214' })));
});
