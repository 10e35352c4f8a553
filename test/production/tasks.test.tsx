import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ProductionTask, TaskLine, TaskState } from '@/api/records/production/tasks';
import { vodidiProduction } from '@/api/vodidiProduction';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import { listOf } from '@/documents/screens';
import { closingBody } from '@/screens/vodidi/production/tasks/closing';
import {
  addSpecial,
  dispatchedItems,
  removeSpecial,
  specialRows,
  splitBody,
  type SpecialValues,
} from '@/screens/vodidi/production/tasks/dispatch';
import { type Subject, subjects } from '@/screens/vodidi/production/tasks/subjects';
import { formatItem, progressFacts, restOf, textsOf } from '@/screens/vodidi/production/tasks/taskLines';
import { detailOfTask, dispatching, products } from '@/screens/vodidi/production/tasks/taskScreen';
import { dispatchedTasks, productTasks } from '@/screens/vodidi/production/tasks/tasks';
import { MaterialTip } from '@/screens/vodidi/production/tasks/taskTips';
import { organization } from '../../server/handlers/organization';
import { productionLineHandlers } from '../../server/handlers/production/lines';
import { productionTasks } from '../../server/handlers/production/tasks';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { repairs } from '../../server/handlers/afterSale/repairs';
import { openSchedules, orders } from '../../server/world/production/tasks';
import { documents } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const subjectOf = (value: Subject['value']): Subject => subjects.find((subject) => subject.value === value)!;
const thrownBy = (rule: () => unknown): unknown => {
  try {
    return rule();
  } catch (reason) {
    return reason;
  }
};
const choice = (value: string, label = value) => ({ value, label });

describe('quantities that are dispatched', () => {
  const pieces: TaskLine = { dischargeItemId: '1', unitType: 'Quantity_Unit', planQuantity: 10, scheduleQuantity: 4 };
  const measured: TaskLine = { dischargeItemId: '2', unitType: 'Weight_Unit', planQuantity: 0.3, scheduleQuantity: 0.1 };
  const typed = (line: TaskLine, ...texts: string[]) => texts.map((text) => ({ ...line, text }));
  const sent = (id: string, quantity: number) => ({ dischargeItemId: id, actualScheduleQuantity: quantity });

  test.each<[string, ReturnType<typeof typed>, unknown]>([
    ['up to what is left', typed(pieces, '6'), [sent('1', 6)]],
    ['more than that', typed(pieces, '7'), '排产量不能大于6'],
    ['a part of a piece', typed(pieces, '2.5'), '排产量只能填写整数'],
    ['what is left of fractions', typed(measured, String(restOf(measured))), [sent('2', 0.2)]],
    ['too many decimals', typed(measured, '0.12345'), '排产量小数点后面最多四位小数'],
    ['one left empty', [...typed(pieces, ''), ...typed(measured, '0.1')], [sent('2', 0.1)]],
    ['one wrong among others', [...typed(pieces, '3'), ...typed(measured, '1,2')], '排产量只能输入数字'],
    ['none', typed(pieces, '', '0'), '排产量不能为空'],
  ])('item by item: %s', (_name, lines, result) => expect(thrownBy(() => dispatchedItems(lines, true))).toEqual(result));

  test('a whole order can be made in other quantities', () => {
    expect(dispatchedItems([...typed(pieces, '12'), ...typed(measured, '')], false)).toEqual([sent('1', 12), sent('2', 0)]);
    const fault = (line: TaskLine, text: string) => thrownBy(() => dispatchedItems(typed(line, text), false));
    expect(fault(pieces, '-3')).toBe('排产量只能输入数字');
    expect(fault(pieces, '2.5')).toBe('排产量只能填写整数');
    expect(fault(measured, '6901234567892')).toBe('请填写正确格式的排产量');
  });
});

describe('a schedule for several lines', () => {
  const lines = (...texts: string[]) => texts.map((text, index) => ({ dischargeItemId: String(index), text }));
  const to = (shift: string): SpecialValues => ({
    group: choice('7', '甲班'),
    productLine: choice('3', '一号线'),
    scheduling: { ...choice(shift), startTime: '08:00', endTime: '16:00' },
  });
  const add = (before: ReturnType<typeof addSpecial>, shift: string, ...texts: string[]) =>
    addSpecial(before, { dischargeId: '9' }, to(shift), lines(...texts));

  test.each([
    ['请填写完整排产量', ['5', ' ']],
    ['请填写正确格式的排产量', ['0']],
    ['请填写正确格式的排产量', ['007']],
    ['请填写正确格式的排产量', ['123456789012']],
  ])('%s', (fault, texts) => expect(thrownBy(() => add([], 'early', ...texts))).toBe(fault));

  test('what goes to one shift is added up, and a row that was taken off is not sent', () => {
    const entries = add(add(add([], 'early', '5', '1'), 'early', '3', '1'), 'late', '5', '1');
    const quantities = entries.map(({ productionPlanDtoList }) => productionPlanDtoList.map(({ scheduleQuantity }) => scheduleQuantity));
    expect(quantities).toEqual([
      [8, 2],
      [5, 1],
    ]);
    const [first, second] = specialRows(entries);
    const left = removeSpecial(entries, first!);
    expect(left[0]!.productionPlanDtoList).toEqual([second!.plan]);
    expect(removeSpecial(left, specialRows(left)[0]!)).toEqual([entries[1]]);
  });
});

test.each<[string, string | undefined, string[], unknown]>([
  ['needs a day before anything else', undefined, ['x'], '请选择调至生产日期'],
  ['needs every quantity', '2026-03-09', ['', '1'], '拆单量不能为空'],
  ['takes no more than there is', '2026-03-09', ['11'], '拆单量不能大于排产量'],
  ['takes numbers alone', '2026-03-09', ['5片'], '拆单量只能输入数字'],
  ['takes whole pieces', '2026-03-09', ['2.5'], '拆单量只能填写整数'],
  [
    'can take all',
    '2026-03-09',
    ['10'],
    { manufactureId: '7', splitOrderDate: '2026-03-09', items: [{ manufactureItemId: '0', splitOrderNum: 10 }] },
  ],
])('a part that is moved to another day %s', (_name, day, texts, result) => {
  const lines = texts.map((text, index) => ({ manufactureItemId: String(index), unitType: 'Quantity_Unit', scheduleQuantity: '10', text }));
  expect(thrownBy(() => splitBody({ manufactureId: '7' }, { time: day ? choice(day) : undefined, lines }))).toEqual(result);
});

describe('one task is read', () => {
  const nameOf = (method: unknown) => Object.entries(vodidiProduction).find(([, each]) => each === method)?.[0];
  const task = { _sourceType: 'workTasks', sourceFromId: '5' };
  const special = { schedulingInformationDtoList: [{ productId: '11' }, { productId: null }, { productId: '12' }] };
  test.each<[typeof products, Subject['value'], TaskState, object, string, object]>([
    [dispatching, 'OTHER', 'WAITING_SCHEDULING', { dischargeId: '1' }, 'undeliveredById', { dischargeId: '1' }],
    [
      products,
      'TEXTILE',
      'CLOSED',
      { manufactureId: '2', searchData: { productId: '3' } },
      'manufactureById',
      { manufactureId: '2', productId: '3' },
    ],
    [
      ...([dispatching, 'SPECIAL_PRIMARY_PRODUCT', 'SCHEDULED', { manufactureId: '2', ...special }] as const),
      ...(['selectSpecialAlreadyDispatchDetailed', { manufactureId: '2', productId: '11,12' }] as const),
    ],
    [dispatching, 'SCHEDULE_BY_HOURS', 'SCHEDULED', { manufactureId: '2' }, 'getHourSchedulingDischargeItem', { manufactureId: '2' }],
    [
      ...([products, 'SCHEDULE_BY_HOURS', 'SCHEDULED', { manufactureId: '2' }] as const),
      ...(['getHourSchedulingManufactureItem', { manufactureId: '2', status: 'SCHEDULED' }] as const),
    ],
    // A work task uses the same field for a schedule as for an order.
    [dispatching, 'NATURAL_FIXED', 'WAITING_SCHEDULING', task, 'getHourSchedulingDischargeItem', { dischargeId: '5' }],
    [
      ...([dispatching, 'NATURAL_FIXED', 'SCHEDULED', task] as const),
      ...(['getHourSchedulingManufactureItem', { manufactureId: '5', status: 'SCHEDULED' }] as const),
    ],
  ])('%#', (screenRules, subject, state, named, method, body) => {
    const asked = detailOfTask(screenRules, subjectOf(subject), state, named);
    expect([nameOf(asked.method), asked.body]).toEqual([method, body]);
  });
});

test('a night shift ends on the day after', () => {
  const night = { ...choice('8103'), currentShift: '夜班', startTime: '23:30', endTime: '07:30' };
  const values = { time: choice('2026-02-28 10:05'), group: choice('7', '乙班'), scheduling: night };
  const order: ProductionTask = { manufactureId: '1', schedulingId: '8101' };
  const dated = { manufactureId: '1', prodSchedulingDate: '2026-02-28 10:05:00', scheduleId: '8101' };
  expect(closingBody(order, subjectOf('OTHER'), values)).toEqual(dated);
  expect(closingBody(order, subjectOf('PROJECT_ORDER'), values)).toEqual({
    ...dated,
    groupId: '7',
    groupName: '乙班',
    schedulingId: '8103',
    schedulingName: '夜班',
    startWorkTime: '2026-02-28 23:30',
    endWorkTime: '2026-03-01 07:30',
  });
});

test('what is said of a product', () => {
  expect(formatItem({ orderType: 'STOCK' }, 'SCHEDULED').billNo).toBe('备货单号： ');
  const facts = (line: TaskLine, state: TaskState) => progressFacts(line, {}, state).map(({ label, value }) => `${label} ${value}`);
  expect(facts({ scheduleQuantity: 3, productionQuantity: 2, storageQuantity: 1 }, 'PRODUCTION')).toEqual(
    expect.arrayContaining(['完成率 66.67%', '剩余量 2.00']),
  );
  expect(facts({ scheduleQuantity: 0 }, 'PRODUCTION')).toContain('完成率 0.00%');
  const made = subjectOf('SPECIAL_PRIMARY_PRODUCT');
  expect(textsOf({ planNum: 8 }, 'SCHEDULED', made, false)).toHaveLength(3);
  expect(textsOf({ planNum: 8 }, 'SCHEDULED', made, true).at(-1)).toEqual(['原材料计划加工量', '8']);
});

test.each([
  [
    '抛光砖（缺料）',
    [
      { needNum: '9', stockNum: '9' },
      { needNum: '10', stockNum: '9' },
    ],
  ],
  ['抛光砖', [{ needNum: '9', stockNum: '10' }]],
  ['抛光砖', []],
])('%s stands where %j are its materials', (text, materials) => {
  render(<MaterialTip text="抛光砖" line={{ materials }} />);
  expect(screen.getByText(text)).toBeTruthy();
});

describe('from a schedule to the warehouse', () => {
  const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除']) };
  const sent = jest.fn();
  const watched = {
    vodidiProduction: Object.fromEntries(
      (
        [
          'manufactureDispatch',
          'specialProductDispatchNew',
          'startUp',
          'hourSchedulingManufactureBootUpBatch',
          'hourSchedulingAdjust',
          'hoursSchdulingManufactureClosed',
        ] as const
      ).map((name) => [
        name,
        (body: any) => {
          sent(name, body);
          return productionTasks.vodidiProduction[name](body);
        },
      ]),
    ),
  };
  beforeEach(() => {
    sent.mockClear();
    connectStandIn([watched, productionTasks, productionLineHandlers, repairs, receiving, organization], 'dongweidong');
  });
  afterEach(() => Toast.hide());
  const choose = async (row: string, entry: string): Promise<void> => {
    await press(new RegExp(`^${row} `));
    await tap(entry, -1);
  };

  test('a line that cannot make the goods is refused, until another one is chosen', async () => {
    open(listOf(dispatchedTasks), { ...everything, subject: 'PROJECT_ORDER' });
    await tap('派工');
    await choose('生产线', '二号线');
    await screen.findByText('该生产线未设置仿古砖 800×800的产能');
    await choose('班组', '乙班');
    await choose('班次', '23:30~07:30');
    await choose('产品入仓', '成品仓');
    await tap('确定');
    expect(sent).not.toHaveBeenCalled();
    await choose('生产线', '一号线');
    // The team of the other line is gone.
    await press('班组 请选择');
    await tap('甲班', -1);
    await choose('班次', '08:00~16:00');
    await type('抛光砖 600×600排产量', '1300');
    await tap('确定');
    await screen.findByText('操作成功');
    expect(sent.mock.calls[0]![1]).toMatchObject({
      productionLineName: '一号线',
      groupName: '甲班',
      schedulingName: '早班',
      inputWarehouseName: '成品仓',
      dischargeItemInfoList: [{ actualScheduleQuantity: 1300 }, { actualScheduleQuantity: 300 }],
    });
  });

  test('a line can be checked again when the server did not answer', async () => {
    const check = jest.fn().mockRejectedValueOnce('网络异常');
    connectStandIn(
      [
        { vodidiProduction: { checkSettingByLineId: check } },
        watched,
        productionTasks,
        productionLineHandlers,
        repairs,
        receiving,
        organization,
      ],
      'dongweidong',
    );
    open(listOf(dispatchedTasks), { ...everything, subject: 'PRODUCTION_PLAN_ORDER' });
    await tap('派工');
    await choose('生产线', '一号线');
    await screen.findByText('网络异常');
    await choose('班组', '甲班');
    await choose('班次', '08:00~16:00');
    await choose('产品入仓', '成品仓');
    await tap('确定');
    await screen.findByText('操作成功');
    expect(check).toHaveBeenCalledTimes(2);
  });

  test('what a colleague has dispatched since the list was read is not dispatched twice', async () => {
    const schedule = openSchedules().find(({ subject }) => subject === 'NATURAL_FIXED')!;
    const { items } = schedule;
    const [line, ...others] = items;
    open(listOf(dispatchedTasks), { ...everything, subject: 'NATURAL_FIXED' });
    await screen.findAllByText('派工');
    const { planQuantity, scheduleQuantity } = line!;
    Object.assign(line!, { scheduleQuantity: Number(planQuantity) - 7 });
    await tap('派工');
    expect(await screen.findByLabelText(/^抛光砖 600×600排产量/)).toHaveProp('value', '7');
    // The quantity decreases while the form is open, and the server refuses more than the rest.
    Object.assign(line!, { scheduleQuantity: Number(planQuantity) - 4 });
    await act(async () => documentsChanged());
    await waitFor(() => expect(screen.getByLabelText(/^抛光砖 600×600排产量/)).toHaveProp('value', '4'));
    schedule.items = others;
    await act(async () => documentsChanged());
    await waitFor(() => expect(screen.getByLabelText(/^抛光砖 600×600排产量/)).toHaveProp('value', '0'));
    await press('返回', -1);
    schedule.items = items;
    Object.assign(line!, { scheduleQuantity });
  });

  test.each([
    ['a colleague has given some of it to a line', 'NATURAL', { scheduleQuantity: 500 }, [/^同事刚修改过此单据/, '操作成功'], 700],
    ['its materials were used for something else', 'APPOINT', { materials: [] }, ['操作成功'], 1200],
  ] as const)('how much is given to a line once %s', async (_case, subject, change, told, quantity) => {
    const [line] = openSchedules().find((schedule) => schedule.subject === subject)!.items;
    open(listOf(dispatchedTasks), { ...everything, subject });
    await tap('派工', 0);
    await choose('生产线', '一号线');
    await choose('班组', '甲班');
    await choose('班次', '08:00~16:00');
    await choose('产品入仓', '成品仓');
    Object.assign(line!, change);
    for (const text of told) {
      expect(sent).not.toHaveBeenCalled();
      await tap('确定');
      await screen.findByText(text);
    }
    expect(sent.mock.lastCall![1].dischargeItemInfoList[0]).toMatchObject({ actualScheduleQuantity: quantity });
  });

  test('what a colleague has moved to another day is not offered to be split', async () => {
    const order = orders.find(({ subject, status }) => subject === 'NATURAL_FIXED' && status === 'SCHEDULED')!;
    const { items } = order;
    open(listOf(dispatchedTasks), { ...everything, subject: 'NATURAL_FIXED' });
    await tap('已排产');
    await tap('拆单', 0);
    await screen.findByText('调至生产日期');
    order.items = [{ ...items[0]!, scheduleQuantity: 3 }];
    await act(async () => documentsChanged());
    await screen.findByText('排产量：3片');
    // The other product was moved altogether.
    screen.getByText('排产量：0片');
    await press('返回', -1);
    order.items = items;
  });

  describe('what is dispatched to several lines', () => {
    const begin = async () => {
      open(listOf(dispatchedTasks), { ...everything, subject: 'SPECIAL_PRIMARY_PRODUCT' });
      await tap('派工', 1);
      await press('部门 请选择');
      await tap('生产部', -1);
      await tap('返修组');
      await choose('班次', '08:00~16:00');
      await choose('生产线', '装配线');
      await type('欧松板 15mm排产量', '10');
      await tap('添加');
    };
    const confirm = async (answer: string) => {
      await tap('确定');
      await tap(answer, -1);
      await screen.findByText('操作成功');
      return sent.mock.calls[0]![1].itemList;
    };
    const entry = (schedulingName: string, scheduleQuantity: number) =>
      expect.objectContaining({ schedulingName, productionPlanDtoList: [expect.objectContaining({ scheduleQuantity })] });

    test.each([
      ['不添加', ['08:00~16:00']],
      ['添加', ['08:00~16:00', '16:00~23:30']],
    ])('whether another shift alone gets the last quantities, too, is asked: %s', async (answer, shifts) => {
      await begin();
      await press(/^班次 /);
      await tap('16:00~23:30', -1);
      expect(await confirm(answer)).toEqual(shifts.map((shift) => entry(shift, 10)));
    });

    test.each([
      ['替换', 8],
      ['累加', 18],
    ])('a corrected quantity is not added once more unseen: %s', async (answer, quantity) => {
      await begin();
      await type('欧松板 15mm排产量', '8');
      expect(await confirm(answer)).toEqual([entry('08:00~16:00', quantity)]);
    });

    test('what a colleague has given out meanwhile is told once, before it is made twice', async () => {
      const lines = openSchedules().flatMap(({ subject, items }) => (subject === 'SPECIAL_PRIMARY_PRODUCT' ? items : []));
      const line = lines.find(({ productName }) => productName === '欧松板 15mm')!;
      const { scheduleQuantity } = line;
      await begin();
      Object.assign(line, { scheduleQuantity: 20 });
      await tap('确定');
      await screen.findByText(/^同事刚修改过此单据/);
      expect(sent).not.toHaveBeenCalled();
      await tap('确定');
      await screen.findByText('操作成功');
      Object.assign(line, { scheduleQuantity });
    });
  });

  test('several lines get no more than a colleague has left', async () => {
    const isMade = ({ productName }: { productName?: string }) => productName === '欧松板 15mm';
    const line = openSchedules().flatMap(({ subject, items }) => (subject === 'SPECIAL_PRIMARY_PRODUCT' ? items.filter(isMade) : []))[0]!;
    const { planQuantity, scheduleQuantity } = line;
    open(listOf(dispatchedTasks), { ...everything, subject: 'SPECIAL_PRIMARY_PRODUCT' });
    await tap('派工', 1);
    await screen.findByLabelText('欧松板 15mm排产量');
    Object.assign(line, { scheduleQuantity: Number(planQuantity) - 4 });
    await act(async () => documentsChanged());
    // The quantity is shown on the card, and in the dialog above it.
    await waitFor(() => expect(screen.getAllByText(new RegExp(`${Number(planQuantity) - 4}张`))).toHaveLength(2));
    await press('返回', -1);
    Object.assign(line, { scheduleQuantity });
  });

  test('of special products only those are dispatched of which something is left', async () => {
    const { items } = openSchedules().find(({ subject, items: lines }) => subject === 'SPECIAL_PRIMARY_PRODUCT' && lines.length === 2)!;
    const [, line] = items;
    const { planQuantity, scheduleQuantity } = line!;
    Object.assign(line!, { scheduleQuantity: planQuantity });
    open(listOf(dispatchedTasks), { ...everything, subject: 'SPECIAL_PRIMARY_PRODUCT' });
    await tap('派工', 0);
    await screen.findByLabelText(/^多层实木板 18mm排产量/);
    expect(screen.queryByLabelText(/^生态板 17mm排产量/)).toBeNull();
    await press('返回', -1);
    Object.assign(line!, { scheduleQuantity });
    await act(async () => documentsChanged());
    await tap('派工', 0);
    await screen.findByLabelText(/^生态板 17mm排产量/);
    // A colleague dispatches the rest of it meanwhile.
    Object.assign(line!, { scheduleQuantity: planQuantity });
    await act(async () => documentsChanged());
    await waitFor(() => expect(screen.queryByLabelText(/^生态板 17mm排产量/)).toBeNull());
    await press('返回', -1);
    Object.assign(line!, { scheduleQuantity });
  });

  test('an order of a plan is started as one', async () => {
    open(listOf(dispatchedTasks), { ...everything, subject: 'PROJECT_ORDER', tabIndex: '已排产' });
    await tap('开机');
    await tap('确认');
    await screen.findByText('操作成功');
    expect(sent).toHaveBeenCalledWith('startUp', expect.anything());
  });

  test('what is done is closed without a date', async () => {
    open(listOf(productTasks), { ...everything, subject: 'SCHEDULE_BY_HOURS', tabIndex: '生产中' });
    await tap('结案');
    await screen.findByText('还有1个商品未全部入库');
    await tap('确认');
    await screen.findByText('操作成功');
    expect(sent).toHaveBeenCalledWith('hoursSchdulingManufactureClosed', expect.objectContaining({ schedulingId: '8101' }));
  });

  test('nobody closes an order before it is known with what it ends', async () => {
    open(listOf(dispatchedTasks), { ...everything, tabIndex: '生产中' });
    jest.spyOn(vodidiProduction, 'manufactureClosedCheck').mockRejectedValueOnce('网络繁忙');
    await tap('结案');
    await screen.findByText('网络繁忙');
    expect(screen.queryByText(/^您确定要进行生产结案/)).toBeNull();
  });

  test('an order by hours is adjusted from where it was left', async () => {
    open(listOf(productTasks), { ...everything, subject: 'SCHEDULE_BY_HOURS', tabIndex: '已排产' });
    const adjust = async (change?: () => Promise<void>, place = 0) => {
      await tap('多选');
      const boxes = await screen.findAllByRole('checkbox');
      await press(boxes[place]!.props['accessibilityLabel']);
      await tap('调整', -1);
      await screen.findByLabelText(/^设备 /);
      await change?.();
      sent.mockClear();
      await tap('确定', -1);
      await screen.findByText('操作成功');
      act(() => Toast.hide());
      return sent.mock.lastCall![1];
    };
    const chosen = await adjust(async () => {
      await press(/^设备 /);
      fireEvent.press((await screen.findAllByRole('radio'))[0]!);
      await press(/^产品序列号 /);
      fireEvent.press((await screen.findAllByRole('checkbox')).at(-1)!);
      await tap(/^确定/, -1);
    });
    expect(chosen).toMatchObject({ equipmentId: expect.anything(), productSerialNumberList: [expect.stringMatching(/^SN/)] });
    expect(await adjust()).toEqual(chosen);
    const [, second] = orders.find(({ subject, items }) => subject === 'SCHEDULE_BY_HOURS' && items.length === 2)!.items;
    const other = await adjust(async () => {
      await press(/^产品 /);
      fireEvent.press((await screen.findAllByRole('radio')).at(-1)!);
    }, 2);
    expect(other).toMatchObject({ dischargeItemId: second!.dischargeItemId });
  });

  test('orders by hours are started together; their goods are expected in the warehouse', async () => {
    open(listOf(productTasks), { ...everything, subject: 'SCHEDULE_BY_HOURS', tabIndex: '已排产' });
    await tap('多选');
    await tap('开机', -1);
    await screen.findByText('请至少选择一个商品信息');
    const boxes = await screen.findAllByRole('checkbox');
    for (const place of [0, 2]) await press(boxes[place]!.props['accessibilityLabel']);
    await tap('调整', -1);
    await screen.findByText('只能选择一个商品信息');
    const expected = documents.length;
    await tap('开机', -1);
    await tap('确认');
    await screen.findByText('操作成功');
    // The second order has two products.
    expect(sent.mock.calls[0]![1].manufactureItemIdList).toHaveLength(3);
    expect(documents).toHaveLength(expected + 2);
    await waitFor(() => expect(screen.queryAllByText('抛光砖')).toHaveLength(0));
  });
});
