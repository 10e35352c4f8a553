import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { Toast } from '@/core/overlay/Toast';
import type { AmountChart } from '@/screens/vodidi/ordering/commercial/AmountChart';
import { AmountTrendChart } from '@/screens/vodidi/ordering/commercial/AmountTrendChart';
import { CommercialStatsList } from '@/screens/vodidi/ordering/commercial/CommercialStatsList';
import { commercial } from '../../server/handlers/ordering/commercial';
import { comeBack, connectStandIn, open, tap } from '../standIn';

// Notes the drawn chart. `mockPulled` is the part that the user has moved into view.
const mockDrawn = jest.fn();
let mockPulled: object | undefined;
jest.mock('@/components/viewer/ChartView', () => ({
  ChartView: class extends jest.requireActual('react').Component {
    get window() {
      return mockPulled ?? mockDrawn.mock.lastCall[0].dataZoom[0];
    }
    render() {
      mockDrawn(this.props.option);
      return jest.requireActual('react').createElement('Text', {}, 'chart');
    }
  },
}));

afterEach(() => Toast.hide());

test('amounts that nobody could read are unknown, not zero, and known ones outlive a failure', async () => {
  const queryDailyAmounts = jest.fn().mockRejectedValue('服务器开小差了');
  connectStandIn([{ vodidiCommercial: { queryDailyAmounts } }]);
  const chart = React.createRef<AmountChart>();
  render(<AmountTrendChart ref={chart} />);
  expect(screen.getAllByText('--')).toHaveLength(3);
  await screen.findByText('加载失败，请下拉重试');
  expect(screen.getAllByText('--')).toHaveLength(3);

  queryDailyAmounts.mockResolvedValueOnce([{ orderDate: '2026-12-01', orderMoney: 1200, orderSendMoney: 800, paymentMoney: 0 }]);
  await act(async () => chart.current?.reload());
  await screen.findByText('1,200.00');
  await act(async () => chart.current?.reload());
  expect(queryDailyAmounts).toHaveBeenCalledTimes(3);
  expect(screen.getByText('1,200.00')).toBeTruthy();
});

test('days that were pulled into view stay there when earlier ones come, and the sums are those of the last days', async () => {
  connectStandIn([commercial]);
  const view = (): object => mockDrawn.mock.lastCall[0].dataZoom[0];
  const days = (): number => mockDrawn.mock.lastCall[0].xAxis.data.length;
  render(<AmountTrendChart />);
  const chart = await screen.findByText('chart');
  const first = days();
  const sums = (): unknown[] => screen.getAllByText(/~|\.\d\d$/).map(({ props }) => props.children);
  const before = sums();
  expect(view()).toMatchObject({ endValue: first - 1 });
  mockPulled = { startValue: 0, endValue: 8 };
  fireEvent(chart, 'touchStart', { nativeEvent: { pageX: 10 } });
  await act(async () => fireEvent(chart, 'touchEnd', { nativeEvent: { pageX: 90 } }));
  expect(days()).toBeGreaterThan(first);
  expect(sums()).toEqual(before);
  expect(view()).toMatchObject({ startValue: days() - first, endValue: days() - first + 8 });
});

test('another period is that of the customer and the goods that were searched for', async () => {
  const queryCustomerOrderList = jest.fn(commercial.vodidiCommercial.queryCustomerOrderList);
  connectStandIn([{ vodidiCommercial: { queryCustomerOrderList } }, commercial]);
  const list = React.createRef<CommercialStatsList>();
  open((props: object) => <CommercialStatsList {...(props as any)} ref={list} tabValue="0" />);
  await screen.findByText('本月');
  const date = { startTime: '2026-01-01 00:00:00', endTime: '2026-01-31 23:59:59' };
  await act(async () => list.current!.getSearch({ customerName: { value: '2103' }, product: { value: '7001' }, date }));
  expect(queryCustomerOrderList.mock.lastCall![0]).toMatchObject({ customerIds: ['2103'], productIds: ['7001'], ...date });
  // No period stands for the days that were searched for.
  expect(screen.queryByRole('tab', { selected: true })).toBeNull();
  await tap('本月');
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('本月');
  const asked = queryCustomerOrderList.mock.lastCall![0];
  expect(asked).toMatchObject({ customerIds: ['2103'], productIds: ['7001'] });
  expect(asked).not.toMatchObject(date);
  jest.useFakeTimers({ now: new Date('2031-05-06T08:00:00'), advanceTimers: true });
  await tap('本日');
  expect(queryCustomerOrderList.mock.lastCall![0]).toMatchObject({ startTime: '2031-05-06 00:00:00' });
  jest.useRealTimers();
});

test('whoever looks for a customer looks through the whole month, and is back at their own period afterwards', async () => {
  const queryCustomerSendList = jest.fn(commercial.vodidiCommercial.queryCustomerSendList);
  connectStandIn([{ vodidiCommercial: { queryCustomerSendList } }, commercial]);
  jest.useFakeTimers({ now: new Date('2031-05-14T08:00:00'), advanceTimers: true });
  const list = React.createRef<CommercialStatsList>();
  open((props: object) => <CommercialStatsList {...(props as any)} ref={list} tabValue="1" />);
  const shown = () => [screen.getByRole('tab', { selected: true }), queryCustomerSendList.mock.lastCall![0]] as const;
  await tap('本周');
  await act(async () => list.current!.getSearch({ customerName: { value: '2107' } }));
  const [found, asked] = shown();
  expect(found).toHaveTextContent('本月');
  expect(asked).toMatchObject({ customerIds: ['2107'], startTime: '2031-05-01 00:00:00', endTime: '2031-05-31 23:59:59' });
  await tap(/点击显示全部/);
  const [own, everything] = shown();
  expect(own).toHaveTextContent('本周');
  expect(everything).toMatchObject({ startTime: '2031-05-12 00:00:00' });
  expect(everything).not.toHaveProperty('customerIds');
  jest.useRealTimers();
});

test('a list is not searched any more once all customers are chosen again', async () => {
  connectStandIn([commercial]);
  const list = React.createRef<CommercialStatsList>();
  open((props: object) => <CommercialStatsList {...(props as any)} ref={list} tabValue="0" />);
  await screen.findByText('本月');
  await act(async () => list.current!.getSearch({ customerName: { value: '2103' } }));
  await screen.findByText(/已按条件搜索/);
  await act(async () => list.current!.getSearch({ customerName: { value: '' } }));
  expect(screen.queryByText(/已按条件搜索/)).toBeNull();
});

test('the sum is that of the last search, even if an earlier one is answered last', async () => {
  const answers: ((totalMoney: number) => void)[] = [];
  const queryCustomerOrderList = () => new Promise((resolve) => void answers.push((totalMoney) => resolve({ itemList: [], totalMoney })));
  connectStandIn([{ vodidiCommercial: { queryCustomerOrderList } } as never]);
  const list = React.createRef<CommercialStatsList>();
  open((props: object) => <CommercialStatsList {...(props as any)} ref={list} tabValue="0" />);
  await screen.findByText('本月');
  await act(async () => list.current!.getSearch({ customerName: { value: '2103' } }));
  await act(async () => list.current!.getSearch({ customerName: { value: '2104' } }));
  await waitFor(() => expect(answers).toHaveLength(3));
  await act(async () => answers[2]!(40));
  await act(async () => answers[1]!(700));
  expect(screen.getByText('¥40.00')).toBeTruthy();
});

test('another period can be chosen while the figures are read again', async () => {
  const queryCustomerOrderList = jest.fn(() => new Promise(() => {}));
  connectStandIn([{ vodidiCommercial: { queryCustomerOrderList } } as never]);
  open((props: object) => <CommercialStatsList {...(props as any)} tabValue="0" />);
  await tap('本月');
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('本月');
  expect(queryCustomerOrderList).toHaveBeenCalledTimes(2);
});

test('the next morning, the figures of the day are those of the new one', async () => {
  const queryCustomerOrderList = jest.fn(commercial.vodidiCommercial.queryCustomerOrderList);
  connectStandIn([{ vodidiCommercial: { queryCustomerOrderList } }, commercial]);
  jest.useFakeTimers({ now: new Date('2031-05-06T18:00:00'), advanceTimers: true });
  open((props: object) => <CommercialStatsList {...(props as any)} tabValue="0" />);
  await tap('本日');
  const turnTo = (state: AppStateStatus): void =>
    (AppState.addEventListener as jest.Mock).mock.calls.forEach(([, listener]) => listener(state));
  await act(async () => turnTo('background'));
  jest.setSystemTime(new Date('2031-05-07T08:00:00'));
  await act(async () => turnTo('active'));
  expect(queryCustomerOrderList.mock.lastCall![0]).toMatchObject({ startTime: '2031-05-07 00:00:00', endTime: '2031-05-07 23:59:59' });
  jest.useRealTimers();
});

test('whoever comes back to the main tab after a while sees the figures of now', async () => {
  const queryCustomerOrderList = jest.fn(commercial.vodidiCommercial.queryCustomerOrderList);
  connectStandIn([{ vodidiCommercial: { queryCustomerOrderList } }, commercial]);
  const list = React.createRef<CommercialStatsList>();
  open((props: object) => <CommercialStatsList {...(props as any)} ref={list} tabValue="0" />);
  await screen.findByText(/^共有/);
  const choose = (): Promise<void> => act(async () => list.current!._onUpdate());
  await choose();
  expect(queryCustomerOrderList).toHaveBeenCalledTimes(1);
  const now = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(now + 60_000);
  await choose();
  jest.mocked(Date.now).mockRestore();
  expect(queryCustomerOrderList).toHaveBeenCalledTimes(2);
});

test('whoever looks at the figures every few minutes sees those of now', async () => {
  const queryCustomerOrderList = jest.fn(commercial.vodidiCommercial.queryCustomerOrderList);
  connectStandIn([{ vodidiCommercial: { queryCustomerOrderList } }, commercial]);
  open((props: object) => <CommercialStatsList {...(props as any)} tabValue="0" />);
  await screen.findByText(/^共有/);
  await comeBack(1);
  expect(queryCustomerOrderList).toHaveBeenCalledTimes(1);
  for (const minutes of [2, 2, 2]) await comeBack(minutes);
  expect(queryCustomerOrderList).toHaveBeenCalledTimes(2);
});
