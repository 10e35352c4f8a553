import { act, screen, waitFor } from '@testing-library/react-native';
import type { Call } from '@/api/endpoint';
import { ChartView } from '@/components/viewer/ChartView';
import { areaChart } from '@/screens/crm/market/charts/areas';
import type { Read } from '@/screens/crm/market/charts/chart';
import { CrmRepairStatisticsChart } from '@/screens/crm/market/charts/chartScreens';
import { pastYear } from '@/screens/crm/market/charts/complaints';
import { keyCells, monthLabel, shareCells, sliceOf } from '@/screens/crm/market/charts/figures';
import { searched, turnoverTrend } from '@/screens/crm/market/charts/monthly';
import { slicesOf } from '@/screens/crm/market/charts/surveys';
import {
  CrmAnalysisCustomerCost,
  CrmAnalysisCustomerCostDetail,
  CrmComplaintStatistics,
  CrmMarketPromotionParticipation,
  CrmRepairStatistics,
} from '@/screens/crm/market/statistics/statisticsScreens';
import { customerCosts } from '@/screens/crm/market/statistics/values';
import { crmMarketLists } from '../../server/handlers/crm/statistics';
import { comeBack, connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const everything = { authorityId: 7, pointList: pointsOf(['查询']) };

const read: Read = async <Answer,>({ method, body }: Call<Answer>) => method(body);

const slices = (...values: number[]) => values.map((value, index) => ({ name: String(index + 1), value }));

describe('figures below a chart', () => {
  it.each([
    ['2024-01-01', '2024年1月'],
    ['2024-11-01', '11月'],
    [undefined, ''],
  ])('name the month of %s: %s', (day, expected) => {
    expect(monthLabel(day)).toBe(expected);
  });

  it.each([
    [[9, undefined, '10.5', undefined, 2], '10.5 0 4.20 21'],
    [[], '0 0 0.00 0'],
  ])('of %j: %s', (values, expected) => {
    const cells = keyCells(['最高', '最低', '平均', '总'], values);
    expect(cells.map(({ value }) => value).join(' ')).toBe(expected);
  });

  it.each([
    [slices(1, 1, 2), '1 25.00%, 2 25.00%, 3 50.00%'],
    [slices(0, 0), '1 0.00%, 2 0.00%'],
    [slices(0.5, 1.5), '1 25.00%, 2 75.00%'],
    [slices(30, 20, 10, 10, 10, 10, 10), '1 30.00%, 2 20.00%, 3 10.00%, 4 10.00%, 5 10.00%, 其他 20.00%'],
  ])('share a ring among %j', (ring, expected) => {
    const cells = shareCells(ring);
    expect(cells.map(({ name, value }) => `${name} ${value}`).join(', ')).toBe(expected);
  });

  it.each([
    ['of its own slice', ['瓷砖', '其他'], '其他', 1, 1],
    ['of one of two without a name', ['', ''], '', 1, 1],
    ['of a slice that stands elsewhere', ['瓷砖', '其他', '涂料'], '其他', 2, 1],
    ['of several', ['瓷砖', '涂料', '五金'], '其他', 2, -1],
  ])('have the colour %s', (_which, names, name, place, expected) => {
    const ring = names.map((each) => ({ name: each, value: 1 }));
    expect(sliceOf(ring, name, place)).toBe(expected);
  });

  it('sum up whom a survey has named after the first eight', () => {
    const shares = Array.from({ length: 11 }, (_share, index) => ({ surveyTargetName: `${index}`, rate: index < 8 ? 11 : 4.1 }));
    expect(slicesOf(shares.slice(0, 8))).toHaveLength(8);
    expect(slicesOf(shares)).toHaveLength(9);
    expect(slicesOf(shares).at(-1)).toEqual({ name: '其他', value: '12.30' });
  });
});

describe('the time of a chart', () => {
  it('is whole months, whichever days were chosen', () => {
    const date = { startTime: '2023-11-20 00:00:00', endTime: '2024-02-03 23:59:59' };
    expect(searched({ date })).toMatchObject({ window: '2023-11~2024-02', months: { startMonth: '2023-11-01', endMonth: '2024-02-29' } });
    expect(searched({}).months).toEqual({});
  });

  it.each([
    ['2024-05-31', '2023-5-01 00:00:00', '2024-5-31 23:59:59', '2023.5~2024.5'],
    ['2024-02-29', '2023-2-01 00:00:00', '2024-2-29 23:59:59', '2023.2~2024.2'],
  ])('is the year before %s', (today, startMonth, endMonth, text) => {
    expect(pastYear(new Date(`${today}T12:00`))).toEqual({ months: { startMonth, endMonth }, text });
  });
});

describe('a chart', () => {
  const search = async (kind: string): Promise<void> => {
    await press('搜索');
    await press(/^类别/);
    await pick(kind);
    await tap('确定');
  };

  it('says what its figures are of, whichever answer comes last', async () => {
    const late: ((rows: object[]) => void)[] = [];
    const getRepairListForChart = jest.fn(() => new Promise<object[]>((answer) => late.push(answer)));
    const getRepairClassNameForPieChart = jest
      .fn()
      .mockRejectedValueOnce('服务器忙')
      .mockResolvedValue([{ className: '瓷砖', repairTimes: 3 }]);
    connectStandIn([{ vodidiOrder: { getRepairListForChart, getRepairClassNameForPieChart } } as object]);
    open(CrmRepairStatisticsChart, everything);
    await waitFor(() => expect(late).toHaveLength(1));
    late[0]!([{ monthStr: '2026-05-01', repairTimes: 31 }]);
    expect(await screen.findAllByText('31')).toHaveLength(3);

    await search('环状图');
    expect(await screen.findByText('服务器忙')).toBeTruthy();
    expect(screen.getByText('柱状图')).toBeTruthy();

    await search('柱状图');
    await search('环状图');
    expect(await screen.findByText('瓷砖')).toBeTruthy();
    await act(async () => late[1]!([{ monthStr: '2026-05-01', repairTimes: 99 }]));
    expect(screen.getByText('瓷砖')).toBeTruthy();

    getRepairClassNameForPieChart.mockResolvedValue([{ className: '涂料', repairTimes: 1 }]);
    await comeBack(600);
    expect(await screen.findByText('涂料')).toBeTruthy();
  });

  it('keeps what was moved into view when it is read again', async () => {
    const months = Array.from({ length: 13 }, () => ({ monthStr: '2026-01-01' }));
    connectStandIn([{ vodidiOrder: { getRepairListForChart: () => months } } as object]);
    open(CrmRepairStatisticsChart, everything);
    const view = (): object => screen.UNSAFE_getByType(ChartView).props.option['dataZoom'][0];
    await waitFor(() => expect(view()).toMatchObject({ startValue: 0, endValue: 9 }));
    const moved = { startValue: 3, endValue: 12 };
    const look = jest.spyOn(ChartView.prototype, 'window', 'get').mockReturnValue(moved);
    await comeBack(600);
    expect(view()).toMatchObject(moved);
    look.mockRestore();
  });

  it('of sales tells this month from that of the last year', async () => {
    const objectList = ['2025-12-01', '2026-01-01', '2026-12-01'].map((monthTime) => ({ monthTime }));
    connectStandIn([{ crmCustomerVisit: { getCompanyClassSalesByCondition: () => ({ objectList }) } } as object]);
    const drawing = await turnoverTrend.read(searched({}), read);
    expect(drawing).toMatchObject({ bars: [{ name: '25年12月' }, { name: '1月' }, { name: '26年12月' }] });
  });

  it('of sales by category begins with the largest one', async () => {
    const objectList = [2, 10, 7].map((classRealitySales) => ({ classRealitySales }));
    connectStandIn([{ crmCustomerVisit: { getCustomerClassSalesByCustomer: () => ({ objectList }) } } as object]);
    const drawing = await turnoverTrend.read(searched({ type: { value: 'PieChart' } }), read);
    expect(drawing).toMatchObject({ slices: [{ value: 10 }, { value: 7 }, { value: 2 }] });
  });

  it('keeps each region with its own amount, also beside one that nobody knows', async () => {
    connectStandIn([
      {
        common: {
          getAllLocationList: () => [{ adCode: '330100', name: '杭州市' }],
          getProvinceList: () => [{ provinceCode: '330', provinceName: '浙江省' }],
        },
        vodidiOrder: {
          getSaleOrderByArea: () => ({
            objectList: [
              { province: '990000', money: 1 },
              { province: '330000', money: 2 },
              { province: '330000', city: '330100', money: 3 },
            ],
          }),
        },
      } as object,
    ]);
    const drawing = await areaChart.read(areaChart.first(), read);
    expect(drawing).toMatchObject({
      bars: [
        { name: '未知地区', value: 1 },
        { name: '浙江省', value: 2 },
        { name: '杭州市', value: 3 },
      ],
    });
  });
});

it.each([
  ['repairs', CrmRepairStatistics],
  ['complaints', CrmComplaintStatistics],
  ['promoted orders', CrmMarketPromotionParticipation],
])('finds the %s of customers by a part of their names', async (_what, Screen) => {
  connectStandIn([crmMarketLists]);
  open(Screen, everything);
  expect(await screen.findByText(/^共有\d\d条/)).toBeTruthy();
  await press('搜索');
  await type(/^客户名称/, '东方');
  await tap('确定');
  expect(await screen.findByText('共有1条信息')).toBeTruthy();
  expect(screen.getByText('南京东方装潢有限公司')).toBeTruthy();
});

it('opens what a customer has cost in the time that was searched for', async () => {
  connectStandIn([crmMarketLists]);
  const navigate = open(CrmAnalysisCustomerCost, everything);
  await press(/^查看/);
  const [route, params] = navigate.mock.lastCall as [string, { customerId: string; customerName: string }];
  expect([route, params]).toMatchObject(['CrmAnalysisCustomerCostDetail', { tabValue: '0', ranking: 1 }]);
  screen.unmount();

  const [summary] = customerCosts.tabs;
  const listed = { searchParams: { startTime: '2026-01-01 00:00:00', endTime: '2026-03-31 23:59:59' } };
  const [, opened] = await summary!.opens!(params, { listed, routeParams: everything } as never);
  expect(summary!.detail(opened as never).body).toMatchObject({ customerId: params.customerId, size: 2000, ...listed.searchParams });
  open(CrmAnalysisCustomerCostDetail, opened as object);
  expect(await screen.findByText('期间：2026-01-01~2026-03-31')).toBeTruthy();
  expect(screen.getByText(params.customerName)).toBeTruthy();
});
