import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { appStore } from '@/core/store/appStore';
import { newcomers } from '@/screens/crm/customers/statistics/newCustomers';
import { customersOf, planFigures } from '@/screens/crm/customers/statistics/monthSales';
import { CrmStatisticsNewCustomer, CrmStatisticsSaleSecond } from '@/screens/crm/customers/statistics/statisticsScreens';
import { crmLeads } from '../../server/handlers/crm/leads';
import { crmRecords } from '../../server/handlers/crm/records';
import { connectStandIn, open, pointsOf } from '../standIn';

const granted = { authorityId: 7, pointList: pointsOf(['查询']) };

describe('new customers', () => {
  it.each([
    // Friday
    ['2026-12-25', '0 1 2 4'],
    // The week began in the last year.
    ['2027-01-01', '0 1 0 0'],
    // Sunday, the last day of its week
    ['2026-12-27', '0 1 2 4'],
  ])('are counted on %s', (today, expected) => {
    const days = [
      '2026-12-24',
      '2026/12/07 18:00:00',
      new Date('2026-11-30T12:00').getTime(),
      '2026-01-01 00:00:00',
      '2025-12-31 23:59:59',
    ];
    const late = today === '2027-01-01' ? ['2026-12-28 09:00:00'] : [];
    const rows = [...days, ...late].map((createDate) => ({ createDate }));
    const figures = newcomers(rows, new Date(`${today}T12:00`).getTime());
    expect(figures.map(([, figure]) => figure).join(' ')).toBe(expected);
  });

  test('are those of the signed-in user, and what failed is not 0', async () => {
    connectStandIn([crmLeads], 'wangfang');
    appStore.dispatch({ type: 'SET_STAFFINFO', info: { staffId: '603', staffName: '王芳' } });
    const ask = jest.spyOn(crmLeads.crmCustomerVisit, 'getCustomerNotTrackPageList').mockImplementation(() => {
      throw new Error('服务繁忙');
    });
    open(CrmStatisticsNewCustomer, granted);
    // The figures of the leads are there.
    await waitFor(() => expect(screen.getAllByText('--').length).toBe(4));
    ask.mockRestore();
    fireEvent.press(await screen.findByText('加载失败，点击重试'));
    await waitFor(() => expect(screen.queryByText('--')).toBeNull());
    expect(screen.queryByText('加载失败，点击重试')).toBeNull();
  });
});

describe('sales of the month', () => {
  test('have their sums, and the customers behind them', () => {
    const plans = [
      { customerName: '甲', planMoney: 5, realityMoney: 4 },
      { customerName: '乙', planMoney: 3, realityMoney: 0 },
    ];
    const sales = [
      { customerName: '丙', recMoney: 9 },
      { customerName: '甲', recMoney: 4 },
      { customerName: '丁', recMoney: 0 },
      // Another customer of this name
      { customerName: '丙', recMoney: 1.5 },
    ];
    expect(planFigures({ plans }).map(([, figure]) => figure)).toEqual(['8.00', '4.00', '50.00%']);
    expect(planFigures({}).map(([, figure]) => figure)).toEqual([undefined, undefined, undefined]);
    expect(customersOf({ plans, sales }).map(({ customerName, recMoney }) => [customerName, recMoney])).toEqual([
      ['丙', 10.5],
      ['甲', 4],
      ['乙', undefined],
    ]);
  });

  test('are shown as far as they could be read', async () => {
    connectStandIn([crmRecords], 'wangfang');
    const ask = jest.spyOn(crmRecords.crmCustomerVisit, 'getCustomerSalesMonthPlanPage').mockImplementation(() => {
      throw new Error('服务繁忙');
    });
    open(CrmStatisticsSaleSecond, granted);
    const retry = await screen.findByText('加载失败，点击重试');
    expect(screen.getByText('本月计划')).toBeTruthy();
    expect(screen.getAllByText('--').length).toBeGreaterThan(3);
    // The number of customers isn't known yet.
    expect(screen.queryByText(/^共\d+家客户/)).toBeNull();
    ask.mockRestore();
    fireEvent.press(retry);
    expect(await screen.findByText(/^共\d+家客户/)).toBeTruthy();
  });
});
