import { screen, waitFor } from '@testing-library/react-native';
import type { Trip } from '@/api/records/people/trips';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { detailOf } from '@/documents/screens';
import { addClaimLine, type ClaimForm, completeLines, travelCosts } from '@/screens/vodidi/people/trips/claims';
import { addLeg, type LegForm } from '@/screens/vodidi/people/trips/legs';
import { claimFacts, ownLabel } from '@/screens/vodidi/people/trips/tripFacts';
import { askedState, ownTrips, staffTrips } from '@/screens/vodidi/people/trips/trips';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

afterEach(() => Toast.hide());

describe('the legs of a trip', () => {
  const region = (...names: string[]) => ({ value: names.map((name, index) => ({ name, adCode: `3${index}` })) });
  const leg = (startTime: string, endTime: string, own: Partial<LegForm> = {}): LegForm => ({
    travelType: { value: 'DOMESTIC' },
    date: { startTime, endTime },
    startCity: region('浙江省', '宁波市'),
    endCity: region('上海市'),
    reason: { value: ' 回访 ' },
    ...own,
  });
  const first = addLeg([], leg('2024-03-01', '2024-03-03'));

  test('say where they lead in names and codes, and abroad as it was typed', () => {
    const abroad = leg('2024-04-01', '2024-04-02', {
      travelType: { value: 'ABROAD' },
      startCity: { value: '上海' },
      endCity: { value: '米兰' },
    });
    expect(addLeg(first, abroad)).toMatchObject([
      { staCity: '浙江省 宁波市', staCityCode: '30,31', endCity: '上海市', endCityCode: '30', purpose: '回访' },
      { travelType: 'ABROAD', staCity: '上海', staCityCode: '', endCity: '米兰', endCityCode: '' },
    ]);
  });

  test.each([
    ['2024-03-03', '2024-03-05', true],
    ['2024-02-27', '2024-03-01', true],
    ['2024-03-02', '2024-03-04', false],
    ['2024-02-27', '2024-03-09', false],
  ])('from %s to %s: may follow one from 03-01 to 03-03: %s', (from, to, isAccepted) => {
    const add = (): unknown => addLeg(first, leg(from, to));
    if (isAccepted) expect(add()).toHaveLength(2);
    else expect(add).toThrow('出差时间出现交集');
  });

  test('need their type', () => {
    expect(() => addLeg([], leg('2024-03-01', '2024-03-03', { travelType: undefined }))).toThrow('出差类型不能为空');
  });
});

describe('what is claimed for a trip', () => {
  const items = travelCosts([
    {
      label: '差旅费',
      value: '1',
      children: [
        { label: '住宿费', value: '11' },
        { label: '会务费', value: '12' },
        { label: '餐费', value: '13' },
      ],
    },
    { label: '业务招待费', value: '2' },
    { label: '办公费', value: '3' },
  ]);
  const paid = (number: string, money: string, unitId = '7'): ClaimForm => ({
    costName: { label: '住宿费', value: 'accommodation' },
    unitName: { label: '悦来酒店', value: unitId, rate: 6, invoiceType: 'Special' },
    number: { value: number },
    money: { value: money },
  });
  const lines = addClaimLine([], paid('2', '12345678.90'), items);

  test.each([
    ['0', '1', '发票数量为非法字符'],
    ['01', '1', '发票数量为非法字符'],
    ['1.5', '1', '发票数量为非法字符'],
    ['123456789012', '1', '不能大于11位'],
    ['1', '0.00', '金额为非法金额'],
    ['1', '12.345', '金额为非法金额'],
    ['1', '123456789.01', '不能大于11位'],
    ['1', '1', '已存在'],
  ])('%s invoices for %s are refused: %s', (number, money, refusal) => {
    expect(() => addClaimLine(lines, paid(number, money), items)).toThrow(refusal);
  });

  test('has a line for each known cost, once', () => {
    const both = addClaimLine(lines, paid('1', '1', '8'), items);
    const complete = completeLines(both, items);
    expect(complete.map(({ itemId, money }) => [itemId, money])).toEqual([
      ['11', '12345678.90'],
      ['11', '1'],
      ['13', '0'],
      ['2', '0'],
    ]);
    expect(completeLines(complete, items)).toEqual(complete);
  });
});

test.each([
  [{ _sourceType: 'approval', auditState: 'Wait_Audit', status: 'CONDUCT' }, 'TWAIT_AUDIT'],
  [{ _sourceType: 'approval', auditState: 'Already_Fail', status: 'ABATE' }, 'ALREADY_FAIL'],
  [{ _sourceType: 'approval', auditState: 'Wait_Up_Audit', status: 'CONDUCT' }, 'CONDUCT'],
  [{ _sourceType: 'approval', auditState: 'Already_Ratify' }, ''],
  [{ _sourceType: 'workTasks', tabValue: 'CLOSING', status: 'X' }, 'CLOSING'],
  // The trip was changed here, so it may be in any state now.
  [{ _sourceType: 'approval', status: 'CONDUCT' }, undefined],
])('a trip opened with %j is asked for in the state %s', (route, state) => {
  expect(askedState(route)).toBe(state);
});

test.each([
  ['ABATE', { billNo: 'BX1' }, '报销单号'],
  ['ABATE', { billNo: 'XX1' }, '申请单号'],
  ['NOTREIMBURSED', { status: 'NOTREIMBURSED' }, '报销申请单号'],
  ['NOTREIMBURSED', { status: 'RATIFY' }, '报销单号'],
  // The list's record lacks the state that was asked for.
  ['NOTREIMBURSED', {}, '报销申请单号'],
] as const)('in %s the number of %j is called %s', (tab, trip, label) => {
  expect(ownLabel(tab, trip)).toBe(label);
});

test.each(['ABATE2', 'WIPEABATE'] as const)('a claim under 报销失效 (%s) does not read as approved', (tab) => {
  expect(claimFacts(tab, ownLabel)({ billNo: 'BX1', status: 'ABATE' })).toContainEqual(['状态', '已失效']);
});

describe('on the details', () => {
  const legs = [
    { businessTripDeteilId: '1', businessTripId: '9', staDate: '2024-03-01', endDate: '2024-03-02' },
    { businessTripDeteilId: '2', businessTripId: '9', staDate: '2024-03-04', endDate: '2024-03-05' },
  ];
  const asked = jest.fn();
  const show = (trip: Trip, kind = ownTrips, params: object = {}): void => {
    asked.mockClear();
    const cancelling = ['cancelByDeteilIds', 'generalCancel', 'updateStatusBusinessTrip', 'businessTripApproval'];
    const answers = Object.fromEntries(
      cancelling.map((method) => [method, ({ rel: _rel, ...body }: { rel?: string }) => void asked(method, body)]),
    );
    connectStandIn([{ vodidiHuman: { ...answers, getBusinessTripListBySqBillNo: () => trip } }]);
    open(detailOf(kind), { billNo: 'CH1', tabValue: trip.status, ...params });
  };
  const isOffered = (name: string): boolean => Boolean(screen.queryByRole('button', { name, disabled: false }));

  test('nothing can be claimed without a leg', async () => {
    show({ status: 'CLOSING', billNo: 'CH1', businessTripDeteilList: [legs[0]!, { ...legs[1], billBxNo: 'BX1' }] });
    // The other leg is already claimed.
    await waitFor(() => expect(screen.getAllByRole('checkbox')).toHaveLength(1));
    expect(isOffered('报销')).toBe(true);
    await press(/^选择/);
    expect(isOffered('报销')).toBe(false);
  });

  test('what can be claimed is asked for by the department, also if nobody knew whose trip it is when it was shown', async () => {
    const costs = jest.fn(() => ({ itemList: [] }));
    const people = jest
      .fn()
      .mockRejectedValueOnce('服务器开小差了')
      .mockResolvedValue([{ userAccountName: 'wangfang', departmentId: '502' }]);
    const trip = { status: 'CLOSING', billNo: 'CH1', createUser: 'wangfang', businessTripDeteilList: legs };
    const answers = { getBusinessTripListBySqBillNo: () => ({ ...trip }), selectMyUserByUserName: people };
    connectStandIn([{ vodidiHuman: answers, vodidiControl: { getTravelCostbyDepart: costs } }] as never);
    open(detailOf(ownTrips), { billNo: 'CH1', tabValue: 'CLOSING' });
    await tap('报销');
    await waitFor(() => expect(costs).toHaveBeenCalledWith(expect.objectContaining({ depart: '502' }), expect.anything()));
  });

  test.each([
    ['the traveller', 'ZH1', true],
    ['somebody who has approved it', 'ZH2', false],
    ['an account that is nobody of the staff', undefined, false],
  ])('of a trip that a message has led to, %s can claim costs: %s', async (_who, staffNo, canClaim) => {
    appStore.dispatch({ type: 'SET_STAFFINFO', info: { staffNo } });
    const message = { _sourceType: 'approval', auditState: 'CLOSING' };
    show({ status: 'CLOSING', billNo: 'CH1', staffNo: 'ZH1', businessTripDeteilList: legs }, ownTrips, message);
    await screen.findByText(/^行程/);
    expect([isOffered('报销'), screen.queryAllByRole('checkbox').length > 0]).toEqual([canClaim, canClaim]);
  });

  test('single legs can be cancelled', async () => {
    show({ status: 'RATIFY', billNo: 'CH1', businessTripDeteilList: legs });
    await screen.findByText('取消行程');
    expect(isOffered('取消行程')).toBe(false);
    await press(/^选择/, 1);
    await tap('取消行程');
    await tap('确认');
    expect(asked).toHaveBeenCalledWith('cancelByDeteilIds', { businessTripId: '9', deteilIds: '2' });
  });

  test.each([
    ['WAIT_SUBMIT', 'generalCancel', { businessTripId: '9' }],
    ['ALREADY_REJECT', 'updateStatusBusinessTrip', { billNo: 'CH1' }],
    ['TWAIT_AUDIT', 'generalCancel', { businessTripId: '9' }],
    ['RATIFY', 'businessTripApproval', { businessTripIdList: ['9'], status: 'PENDING' }],
  ] as const)('one in %s is cancelled by %s', async (status, method, body) => {
    show({ status, businessTripId: '9', billNo: 'CH1', businessTripDeteilList: legs }, staffTrips, { pointList: pointsOf(['取消']) });
    await tap('取消');
    await tap('确认');
    expect(asked).toHaveBeenCalledWith(method, body);
  });
});
