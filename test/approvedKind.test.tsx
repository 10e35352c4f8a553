import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { answered, type Call, prepared } from '@/api/endpoint';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { endSession } from '@/core/requests/sessionEnd';
import { appStore } from '@/core/store/appStore';
import { approvedKind } from '@/documents/approvedKind';
import { documentsVersion } from '@/documents/changes';
import { atOnce, form } from '@/documents/ask';
import { isOwn, type Tab, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { onceScanned } from '@/documents/scan';
import { detailOf, listOf } from '@/documents/screens';
import { editing } from '@/documents/usual';
import { open, pointsOf, press, tap } from './standIn';

type State = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAITING' | 'PASSED' | 'FAILED';
interface Bill {
  id: number;
  no: string;
  status: State;
  staffId?: number;
  isAudit?: boolean;
  deleteSign?: boolean;
}

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '提交', '审批', '取消']) };
const offline = '网络连接失败，请检查网络后重试';
let bills: Bill[];
/** The requests to the server. */
let asked: unknown[];
/** The failures of the next requests, in their order. */
let failures: string[];

const ask = (what: string, change: (bill: Bill) => void, answer?: object) => (bill: Bill) =>
  ({
    method: async () => {
      asked.push(answer ? [what, answer] : what);
      // If only the answer was lost, the server has done the operation.
      const failure = failures.shift();
      if (!failure || failure === offline) change(bills.find(({ id }) => id === bill.id)!);
      if (failure) throw failure;
    },
    body: {},
  }) satisfies Call;
const moveTo = (status: State) => (bill: Bill) => void (bill.status = status);

const bill = (own: Partial<Tab<Bill>> & Pick<Tab<Bill>, 'title'>) =>
  tab<Bill>({
    list: (page) => answered({ records: bills.filter(({ status }) => [status, 'total'].includes(page.routeParams.tabValue ?? own.value)) }),
    detail: ({ id, tabValue }) => ({
      ...answered(bills.find((each) => each.id === id && (!tabValue || each.status === tabValue))),
      body: { id },
    }),
    facts: ({ no }) => [['单号', no]],
    ...own,
  });

const make = (own: Partial<Parameters<typeof approvedKind<Bill, 'status'>>[0]> = {}) =>
  approvedKind<Bill, 'status'>({
    title: '单据',
    tabs: [
      bill({ title: '全部', value: 'total' }),
      ...(['WAIT_SUBMIT', 'WAITING', 'PASSED', 'FAILED'] as const).map((value) => bill({ title: value, value })),
    ],
    stateName: 'status',
    states: { waiting: 'WAITING', passed: 'PASSED', failed: 'FAILED' },
    canReject: true,
    submit: ask('submit', moveTo('WAITING')),
    cancel: ask('cancel', moveTo('FAILED')),
    approve: (doc, { next, remark }) => ask('approve', moveTo(next), { next, remark })(doc),
    remove: ask('remove', (gone) => void bills.splice(bills.indexOf(gone), 1)),
    ...own,
  });

beforeEach(() => {
  bills = [
    { id: 1, no: 'A1', status: 'WAIT_SUBMIT' },
    { id: 2, no: 'A2', status: 'WAITING' },
    { id: 3, no: 'A3', status: 'WAITING', isAudit: false },
    { id: 4, no: 'A4', status: 'FAILED', deleteSign: false },
    { id: 5, no: 'A5', status: 'PASSED' },
  ];
  asked = [];
  failures = [];
});
afterEach(() => Toast.hide());

/** The buttons from left to right. */
const buttons = (): string[] => screen.queryAllByText(/^(取消|提交|审批|删除)$/).map(({ props }) => props['children']);
const isOffered = (name: string): boolean => Boolean(screen.queryByRole('button', { name, disabled: false }));
const toast = (text: string) => screen.findByText(text);

test.each([
  ['同意', 'PASSED', []],
  ['不同意', 'FAILED', ['删除']],
  // The buttons stand as on the card, whose first button is rightmost.
  ['驳回', 'ALREADY_REJECT', ['提交', '取消']],
] as const)('who decides %s in an approval finds the document under that verdict afterwards', async (result, next, left) => {
  const Detail = detailOf(make());
  open(Detail, { ...everything, id: 2, _sourceType: 'approval', auditState: 'Wait_Audit', tabValue: 'WAITING' });
  await tap('审批');
  await tap('确定');
  await toast('请选择审批结果');
  await tap('审批结果');
  await tap(result);
  await tap('确定');
  await toast('操作成功');
  expect(asked).toEqual([['approve', { next, remark: '' }]]);
  await waitFor(() => expect(buttons()).toEqual(left));
  expect(screen.queryByText('单据不存在或已被处理')).toBeNull();
});

test.each([
  ['Already_Ratify', { passed: 'PASSED' }],
  ['Wait_Up_Audit', { above: 'PASSED', passed: 'FAILED' }],
] as const)('who has decided already (%s) has nothing left to do while others still decide', async (auditState, states) => {
  const Detail = detailOf(
    make({ states: { waiting: 'WAITING', failed: 'FAILED', ...states }, operations: ({ submit }) => ({ PASSED: [submit] }) }),
  );
  open(Detail, { ...everything, id: 2, _sourceType: 'approval', auditState });
  await screen.findByText('A2');
  expect(buttons()).toEqual([]);
});

const approval = { _sourceType: 'approval', auditState: 'Wait_Audit' };
const task = { _sourceType: 'workTasks' };
test.each([
  ['an approval that a colleague has given', 5, approval, true],
  ['an approval that is still theirs', 2, approval, false],
  ['a task to approve what a colleague has approved', 5, task, true],
  ['a task to approve that is still theirs', 2, task, false],
  ['a task that has begun with the approval', 5, { ...task, tabValue: 'PASSED' }, false],
])('whether the list is read again after a look at %s', async (_what, id, route, isOutdated) => {
  const before = documentsVersion();
  open(detailOf(make()), { ...everything, id, ...route });
  await screen.findByText(`A${id}`);
  expect(documentsVersion() > before).toBe(isOutdated);
});

test.each<[string, Partial<Tab<Bill>>]>([
  ['nothing', {}],
  ['only what it draws itself', { Body: () => null }],
  ['its state', { facts: () => [['状态', '已失效']] }],
  ['its state above the goods', { lines: () => [{ productName: '瓷砖' }], caption: () => ({ right: '已失效' }) }],
])('whoever opens the message of a request that was taken back reads once that it is over, if its tab tells %s', async (_what, own) => {
  const tabs = [bill({ title: '待审批', value: 'WAITING' }), bill({ title: '已失效', value: 'FAILED', ...own })];
  open(detailOf(make({ tabs })), { ...everything, id: 4, _sourceType: 'approval', auditState: 'Wait_Audit' });
  await screen.findByText('删除');
  expect(screen.getAllByText('已失效')).toHaveLength(1);
});

test.each(['WAIT_SUBMIT', 'ALREADY_REJECT'])(
  'whoever opens the message of a request that was sent back reads so in the tab %s',
  async (value) => {
    bills = [{ id: 1, no: 'A1', status: 'ALREADY_REJECT' }];
    open(detailOf(make({ tabs: [bill({ title: '单据', value })] })), {
      ...everything,
      id: 1,
      _sourceType: 'approval',
      auditState: 'ALREADY_REJECT',
    });
    expect(await screen.findByText('已驳回')).toBeOnTheScreen();
  },
);

test('a document in a state that has no tab is offered what its own tab offers, on its detail, too', async () => {
  bills = [{ id: 6, no: 'A6', status: 'WAITING_ABOVE' as State }];
  const waiting = bill({ title: 'WAITING', value: 'WAITING', list: answered({ records: bills }), detail: () => answered(bills[0]) });
  const kind = make({ tabs: [bill({ title: 'WAIT_SUBMIT', value: 'WAIT_SUBMIT' }), waiting] });
  const leadsTo = open(listOf(kind), { ...everything, tabIndex: 'WAITING' });
  await press('查看A6');
  expect(buttons()).toEqual(['取消', '审批']);
  open(detailOf(kind), leadsTo.mock.lastCall[1]);
  await waitFor(() => expect(buttons()).toEqual(['审批', '取消']));
});

test.each([
  ['PASSED', ['提交']],
  ['FAILED', ['删除']],
  // A state that this kind doesn't have is ignored.
  ['Already_Ratify', ['提交']],
])('an approval knows where a document stands that does not say so itself: %s', async (_status, offered) => {
  const read = bill({ title: 'PASSED', value: 'PASSED', detail: () => answered({ id: 6, no: 'A6' } as Bill) });
  const tabs = [bill({ title: 'WAITING', value: 'WAITING', detail: read.detail }), read, { ...read, title: 'FAILED', value: 'FAILED' }];
  const kind = make({ tabs, operations: ({ submit }) => ({ PASSED: [submit] }) });
  open(detailOf(kind), { ...everything, id: 6, _sourceType: 'approval', auditState: 'Already_Ratify', _status });
  await waitFor(() => expect(buttons()).toEqual(offered));
});

test.each([
  ['a detail', detailOf, { id: 2, tabValue: 'WAITING' }],
  ['a list', listOf, { tabIndex: 'WAITING' }],
] as const)('what the author changes while the approval is open on %s is not decided on', async (_name, drawn, route) => {
  bills = bills.filter(({ id }) => id === 2);
  open(drawn(make()), { ...everything, ...route });
  await screen.findByText('A2');
  const decide = async (told: string): Promise<void> => {
    await tap('审批结果');
    await tap('同意');
    await tap('确定');
    await toast(told);
  };
  await tap('审批');
  await screen.findByText('审批结果');
  bills = [{ ...bills[0]!, no: 'A2改' }];
  await decide('单据已有变化，请核对后再处理');
  expect(asked).toEqual([]);
  await screen.findByText('A2改');
  await tap('审批');
  await decide('操作成功');
  expect(asked).toHaveLength(1);
});

test.each([
  ['who can sign in above their work', 't1', false],
  ['who is signed out by that', 't2', true],
])('the end of the session while a verdict is entered is no change of the document for a user %s', async (_who, token, isOut) => {
  const expired = '登录已过期，请重新登录';
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { uname: 'wang', token } });
  let read = async (): Promise<Bill> => bills[1]!;
  open(
    detailOf(make({ tabs: [bill({ title: 'WAITING', value: 'WAITING', detail: () => ({ method: () => read(), body: {} }) })] })),
    everything,
  );
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  read = async () => {
    endSession('expired', token);
    if (isOut) appStore.dispatch({ type: 'SET_USERINFO', userInfo: {} });
    throw expired;
  };
  failures = [expired];
  await tap('确定');
  await toast(expired);
  expect(screen.getByText('审批结果')).toBeOnTheScreen();
  Layer.closeAll();
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'new' } });
});

test.each([
  ['a detail', detailOf, { id: 2, tabValue: 'WAITING' }],
  ['a list', listOf, { tabIndex: 'WAITING' }],
] as const)('what was approved while %s showed it as waiting is not cancelled unseen', async (_name, drawn, route) => {
  open(drawn(make()), { ...everything, ...route });
  await tap('取消');
  bills[1] = { ...bills[1]!, status: 'PASSED' };
  await tap('确认');
  await toast('单据已有变化，请核对后再处理');
  expect(asked).toEqual([]);
});

test.each([
  ['a detail', detailOf, { id: 1, tabValue: 'WAIT_SUBMIT' }],
  ['a list', listOf, { tabIndex: 'WAIT_SUBMIT' }],
] as const)(
  'what a colleague changes while a form is open on %s is taken back only after the user was told',
  async (_name, drawn, route) => {
    const edit = editing({
      ask: ({ no }: Bill) => form<{ no: { value: string } }>('修改单据', [{ type: 'input', title: '单号', name: 'no' }], { no }),
      send: (doc, { no }) => ask('edit', (now) => void (bills = [{ ...now, no: no.value }]), { no: no.value })(doc),
    });
    let reading: unknown;
    const entered = bill({ title: 'WAIT_SUBMIT', value: 'WAIT_SUBMIT', complete: async (docs) => (await reading, docs) });
    bills = bills.filter(({ id }) => id === 1);
    open(drawn(make({ edit, tabs: [entered] })), { ...everything, ...route });
    await screen.findByText('A1');
    const change = async (no: string, told: string): Promise<void> => {
      fireEvent.changeText(await screen.findByLabelText('单号'), no);
      await tap('确定');
      await toast(told);
    };
    await tap('修改');
    await screen.findByLabelText('单号');
    bills = [{ ...bills[0]!, no: 'A1改', staffId: 5 }];
    await change('B1', '同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
    expect(asked).toEqual([]);
    reading = new Promise((read) => setTimeout(read, 100));
    await change('B2', '操作成功');
    // Nobody else has changed it since, and the list may not have been read again yet.
    await tap('修改');
    await change('B3', '操作成功');
    expect(asked).toEqual([
      ['edit', { no: 'B2' }],
      ['edit', { no: 'B3' }],
    ]);
  },
);

test.each([
  ['a detail', detailOf, { id: 1, tabValue: 'WAIT_SUBMIT' }],
  ['a list', listOf, { tabIndex: 'WAIT_SUBMIT' }],
] as const)('whoever goes on with %s that was just read again, but is not drawn yet, is not refused', async (_name, drawn, route) => {
  const edit = editing({
    ask: ({ no }: Bill) => form('修改单据', [{ type: 'input', title: '单号', name: 'no' }], { no }),
    send: ask('edit', (now) => void (bills = [{ ...now, no: 'B1' }])),
  });
  let arrive = (): void => undefined;
  const slow = new Promise<void>((resolve) => void (arrive = resolve));
  const complete = async (docs: Bill[]): Promise<Bill[]> => {
    if (asked.length) await slow;
    return structuredClone(docs);
  };
  bills = bills.filter(({ id }) => id === 1);
  open(drawn(make({ edit, tabs: [bill({ title: 'WAIT_SUBMIT', value: 'WAIT_SUBMIT', complete })] })), { ...everything, ...route });
  await tap('修改');
  await tap('确定');
  await toast('操作成功');
  arrive();
  // The answer is there. React draws it later.
  for (let step = 0; step < 30; step += 1) await Promise.resolve();
  fireEvent.press(screen.getByText('修改'));
  expect(await screen.findByLabelText('单号')).toHaveProp('value', 'B1');
  await tap('返回', -1);
});

test('a document whose maker was looked up only the second time has not changed', async () => {
  const names = [undefined, { staffName: '王芳' }];
  const waiting = bill({
    title: 'WAITING',
    value: 'WAITING',
    complete: async (docs) => docs.map((doc) => ({ ...doc, staff: names.length > 1 ? names.shift() : names[0] })),
  });
  bills = bills.filter(({ id }) => id === 2);
  open(listOf(make({ tabs: [waiting] })), everything);
  await tap('取消');
  await tap('确认');
  await toast('操作成功');
  expect(asked).toEqual(['cancel']);
});

test('a document that a new one has pushed onto the next page has not changed', async () => {
  const waiting = bill({
    title: 'WAITING',
    value: 'WAITING',
    list: {
      method: async ({ current = 1 }: { current?: number }) => ({ current, pages: 2, total: 2, records: [bills[current - 1]!] }),
      body: {},
    },
  });
  bills = [bills[1]!, bills[4]!];
  open(listOf(make({ tabs: [waiting] })), { ...everything, tabIndex: 'WAITING' });
  await screen.findByText('A2');
  bills.unshift({ id: 9, no: 'A9', status: 'WAITING' });
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await toast('操作成功');
});

test('nobody decides on a document twice while its list is slow to read again', async () => {
  bills = [bills[1]!];
  // Each answer has new records, and after the verdict there is none.
  const method = async () => (asked.length ? Promise.reject(offline) : { records: bills.map((each) => ({ ...each })) });
  const waiting = bill({ title: 'WAITING', value: 'WAITING', list: { method, body: {} } });
  open(listOf(make({ tabs: [waiting] })), { ...everything, tabIndex: 'WAITING' });
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await toast('操作成功');
  await tap('审批');
  await toast('单据正在更新，请稍候或下拉刷新');
});

describe('whoever goes on at once with a document of a list that is slow to read again', () => {
  let arrive = (): void => undefined;
  const edit = editing({
    ask: ({ no }: Bill) => form('修改单据', [{ type: 'input', title: '单号', name: 'no' }], { no }),
    send: ask('edit', (now) => void (now.staffId = 5)),
  });
  beforeEach(() => {
    const slow = new Promise<void>((resolve) => void (arrive = resolve));
    const read = async () => ({ ...bills[0]! });
    const method = async () => {
      if (asked.length) await slow;
      return { records: [await read()] };
    };
    const all = bill({ title: '全部', value: 'total', list: { method, body: {} }, detail: ({ id }) => ({ method: read, body: { id } }) });
    open(listOf(make({ edit, tabs: [all] })), everything);
  });

  test('is told if it has moved on', async () => {
    await tap('提交');
    await tap('确认');
    await toast('操作成功');
    await tap('修改');
    await screen.findByText('正在加载中...');
    arrive();
    await toast('单据已更新，请核对后再处理');
  });

  test('waits for it, also after having chosen another person', async () => {
    await tap('修改');
    await tap('确定');
    await toast('操作成功');
    await tap('修改');
    await screen.findByText('正在加载中...');
    arrive();
    await screen.findByLabelText('单号');
    await tap('返回', -1);
  });
});

test('whoever goes on at once with a document whose id does not stand in the row itself gets no other one', async () => {
  let arrive = (): void => undefined;
  const slow = new Promise<void>((resolve) => void (arrive = resolve));
  const rows = [1, 2].map((id) => ({ head: { id }, amount: String(id) }));
  const method = async () => {
    if (asked.length) await slow;
    return { records: structuredClone(rows) };
  };
  const edit = editing({
    ask: ({ amount }: (typeof rows)[0]) => form('修改单据', [{ type: 'input', title: '数量', name: 'amount' }], { amount }),
    send: ({ head }) => ({ method: async () => void asked.push((rows[head.id - 1]!.amount = '7')), body: {} }),
  });
  const detail = ({ head }: (typeof rows)[0]) => ({
    method: async () => rows.find((row) => row.head.id === head.id),
    body: { id: head.id },
  });
  const submit = operation({ point: '提交', ask: '确认提交吗', send: () => answered(undefined) });
  const all = tab({ title: '全部', list: { method, body: {} }, detail, facts: () => [], operations: [edit, submit] });
  open(listOf({ title: '单据', tabs: [all] }), everything);
  await tap('修改', -1);
  await tap('确定');
  await toast('操作成功');
  await tap('提交');
  await tap('取消', -1);
  await tap('修改', -1);
  arrive();
  expect(await screen.findByLabelText('数量')).toHaveProp('value', '7');
  await tap('返回', -1);
});

test('what can be done depends on the document, also under 全部', async () => {
  open(listOf(make()), { ...everything, tabIndex: '全部' });
  await screen.findByText('A4');
  const cards = screen.getAllByText(/^(提交|审批|删除)$/).map(({ props }) => props.children);
  expect(cards).toEqual(['提交', '审批', '审批', '删除']);
  // One document is to be approved by somebody else, and the server forbids the deletion.
  expect(screen.getAllByRole('button', { name: '审批', disabled: true })).toHaveLength(1);
  expect(isOffered('删除')).toBe(false);
});

test('a refusal leaves nothing open where nothing was asked', async () => {
  failures = ['打印机未开机'];
  const print = operation({ point: '查询', title: '打印条码', ask: () => atOnce, send: ask('print', () => {}) });
  open(listOf(make({ operations: () => ({ PASSED: [print] }) })), { ...everything, tabIndex: 'PASSED' });
  await tap('打印条码');
  await toast('打印机未开机');
  await tap('打印条码');
  await toast('操作成功');
  expect(asked).toEqual(['print', 'print']);
});

describe('an answer that was lost', () => {
  const add = operation({
    point: '新增',
    ask: () => form<{ no: { value: string } }>('新增单据', [{ type: 'input', title: '单号', name: 'no', required: true }]),
    send: (_nothing: undefined, { no }) => ({ ...ask('add', () => {}, { no: no.value })(bills[0]!) }),
  });

  /** Enters a document, and the answer to it doesn't come. */
  const loseAnswer = async (adding = add): Promise<void> => {
    open(listOf(make({ add: adding })), everything);
    await press('新增');
    fireEvent.changeText(await screen.findByLabelText('单号'), 'B1');
    await tap('确定');
    await toast('没有收到服务器的回复，可能已经成功，请先核对');
  };

  test('leaves what was entered, and is asked about before that is sent again', async () => {
    failures = [offline, offline];
    await loseAnswer();
    for (const times of [1, 2]) {
      await tap('确定');
      await screen.findByText(/^上次提交没有收到回复/);
      expect(asked).toHaveLength(times);
      await tap('取消', -1);
      expect(screen.getByDisplayValue('B1')).toBeTruthy();
      await tap('确定');
      await tap('再次提交');
      await waitFor(() => expect(asked).toHaveLength(times + 1));
    }
    await waitFor(() => expect(screen.queryByDisplayValue('B1')).toBeNull());
  });

  test('is asked about again where the next try was refused: the first one may be the reason', async () => {
    failures = [offline, '单号已存在'];
    await loseAnswer();
    await tap('确定');
    await tap('再次提交');
    await toast('单号已存在');
    fireEvent.changeText(screen.getByLabelText('单号'), 'B2');
    await tap('确定');
    await screen.findByText(/^上次提交没有收到回复/);
    expect(asked).toHaveLength(2);
    await tap('再次提交');
    await toast('操作成功');
  });

  test('is asked about again where the next try could not even be prepared', async () => {
    failures = [offline];
    const first = jest
      .fn(async () => {})
      .mockResolvedValueOnce()
      .mockRejectedValueOnce(offline);
    const careful = operation({ ...add, send: (...given) => prepared(async () => first().then(() => add.send!(...given))) });
    await loseAnswer(careful);
    await tap('确定');
    await tap('再次提交');
    await toast(offline);
    await tap('确定');
    await screen.findByText(/^上次提交没有收到回复/);
    expect(asked).toHaveLength(1);
    await tap('再次提交');
    await toast('操作成功');
  });

  test('is none where only what is asked first had no answer', async () => {
    const failing = [offline];
    const first = async (): Promise<Call> => {
      const failure = failing.pop();
      if (failure) throw failure;
      return ask('feed', () => {})(bills[0]!);
    };
    const feed = operation({ point: '修改', title: '投料', send: () => prepared(first) });
    open(listOf(make({ operations: () => ({ PASSED: [feed] }) })), { ...everything, tabIndex: 'PASSED' });
    await tap('投料');
    await toast(offline);
    await tap('投料');
    await toast('操作成功');
    expect(asked).toEqual(['feed']);
  });

  test('keeps a document from being moved on twice until it has been read again', async () => {
    failures = [offline];
    let isReadable = true;
    const kind = make();
    const [, waiting] = kind.tabs;
    const list = answered({ records: [{ ...bills[0]! }] });
    const unreliable = { ...waiting!, list: { ...list, method: async () => (isReadable ? list.method() : Promise.reject(offline)) } };
    open(listOf({ ...kind, tabs: [unreliable] }), everything);
    await tap('提交');
    isReadable = false;
    await tap('确认');
    await toast('没有收到服务器的回复，可能已经成功，请先核对');
    // Reading the document again fails at once, but doesn't replace this message.
    await expect(screen.findByText(offline, {}, { timeout: 200 })).rejects.toThrow();
    await toast('没有收到服务器的回复，可能已经成功，请先核对');
    await tap('提交');
    await toast('单据正在更新，请稍候或下拉刷新');
    expect(asked).toEqual(['submit']);
  });
});

test('a code is looked up before the dialog about it opens; one that is not known opens none', async () => {
  let read = (_code: string): void => {};
  jest.spyOn(scannerLayer, 'showScanner').mockImplementation((onRead) => {
    read = (barcodeNum) => onRead?.({ type: 'QRCode', barcodeNum });
    return { close: () => {} };
  });
  const feed: Operation<Bill> = operation({
    point: '修改',
    title: '投料',
    ask: () =>
      onceScanned(
        async (code) => (code === 'M1' ? { name: '釉料' } : Promise.reject('条码不存在')),
        ({ name }) => form<{ count: { value: string } }>(name, [{ type: 'input', title: '用量', name: 'count' }]),
      ),
    send: (doc: Bill, { count }) => ask('feed', () => {}, { count: count.value })(doc),
  });
  open(listOf(make({ operations: () => ({ PASSED: [feed] }) })), { ...everything, tabIndex: 'PASSED' });
  await tap('投料');
  read('X');
  await toast('条码不存在');
  expect(screen.queryByText('用量')).toBeNull();
  await tap('投料');
  read('M1');
  fireEvent.changeText(await screen.findByLabelText('用量'), '5');
  await tap('确定');
  await toast('操作成功');
  expect(asked).toEqual([['feed', { count: '5' }]]);
});

test('a button that only opens a screen says nothing, and has nothing read again', async () => {
  const reads = jest.fn(() => ({ records: bills.slice(4) }));
  const look: Operation<Bill> = {
    point: [],
    needed: 'never',
    title: '签到记录',
    opens: ({ id, no }) => {
      if (no === 'A6') throw '不属于本账号拜访任务';
      return ['SignRecord', { id }];
    },
  };
  const list = { method: async () => reads(), body: {} };
  bills.push({ id: 6, no: 'A6', status: 'PASSED' });
  const leadsTo = open(listOf({ title: '任务', tabs: [bill({ title: '已完成', list, operations: [look] })] }), everything);
  await tap('签到记录');
  expect(leadsTo).toHaveBeenCalledWith('SignRecord', { id: 5 });
  await tap('签到记录', 1);
  await toast('不属于本账号拜访任务');
  expect(screen.queryByText('操作成功')).toBeNull();
  expect(reads).toHaveBeenCalledTimes(1);
});

describe('several at once', () => {
  const send = (chosen: unknown) => ({ method: async () => void asked.push(chosen), body: {} });

  test('can be single lines of several documents', async () => {
    const distribute = operation({ point: [], needed: 'never', title: '批量分配', stays: true, send: (lines: unknown[]) => send(lines) });
    const waiting = bill({
      title: '待分配',
      value: 'WAITING',
      lines: ({ no }) => [{ className: `${no}甲` }, { className: `${no}乙` }],
      batch: { title: '分配', ofLines: true, operation: distribute as Operation<any> & { title: string } },
    });
    open(listOf({ title: '集中采购', tabs: [waiting] }), everything);
    await tap('分配');
    for (const line of ['A3乙', 'A2甲', 'A2乙', 'A2甲']) await press(`选择${line}`);
    await tap('批量分配');
    await waitFor(() =>
      expect(asked).toMatchObject([
        [
          { doc: { no: 'A2' }, place: 1 },
          { doc: { no: 'A3' }, place: 1 },
        ],
      ]),
    );
  });

  test('are not chosen without the permission for what follows', async () => {
    const confirm = operation({ point: '停启用', title: '批量确认', send });
    const batch = { title: '确认', operation: confirm as Operation<any> & { title: string } };
    open(listOf({ title: '流转件', tabs: [bill({ title: '待接收', value: 'WAITING', batch })] }), everything);
    expect(await screen.findByRole('button', { name: '确认', disabled: true })).toBeTruthy();
  });

  test('can be chosen from the start', async () => {
    const confirm = operation({ point: [], needed: 'never', title: '确认接收', send: (docs: Bill[]) => send(docs.map(({ no }) => no)) });
    const waiting = bill({
      title: '待接收',
      value: 'WAITING',
      batch: { title: '确认接收', isOpen: true, operation: confirm as Operation<any> & { title: string } },
    });
    open(listOf({ title: '流转件', tabs: [waiting] }), everything);
    await press('选择A3');
    await tap('确认接收(1)');
    await waitFor(() => expect(asked).toEqual([['A3']]));
    // The next documents can be chosen at once.
    await screen.findByLabelText('选择A2');
  });

  test('are sent once, also if a new document has pushed them onto the next page as well', async () => {
    const confirm = operation({ point: [], needed: 'never', title: '确认接收', send: (docs: Bill[]) => send(docs.map(({ no }) => no)) });
    const waiting = bill({
      title: '待接收',
      value: 'WAITING',
      list: answered({ records: [bills[1]!, bills[2]!, { ...bills[1]! }] }),
      batch: { title: '确认接收', isOpen: true, operation: confirm as Operation<any> & { title: string } },
    });
    open(listOf({ title: '流转件', tabs: [waiting] }), everything);
    await screen.findByText('A3');
    for (const row of [0, 1, 2]) await press(/^选择/, row);
    await tap('确认接收(2)');
    await waitFor(() => expect(asked).toEqual([['A2', 'A3']]));
  });
});

test('a list says which tabs have a 新增, where its rows lead, and that only the own documents are wanted', async () => {
  const own = jest.fn(() => answered({ records: bills.slice(0, 1) }));
  const add = operation({ point: '新增', send: (_nothing: undefined) => send });
  const send = answered(undefined);
  const tabs = [bill({ title: '线索', add, list: (page) => (isOwn(page) ? own() : answered({ records: [] })) }), bill({ title: '信息' })];
  const leadsTo = open(listOf({ title: '任务', detailRoute: 'CustomerTab', tabs }), { ...everything, _sourceType: 'mySelf' });
  await press('查看A1');
  expect(leadsTo).toHaveBeenCalledWith('CustomerTab', expect.objectContaining({ no: 'A1', _sourceType: 'mySelf', tabValue: '线索' }));
  expect(screen.getByLabelText('新增')).toBeTruthy();
  await tap('信息');
  await waitFor(() => expect(screen.queryByLabelText('新增')).toBeNull());
});
