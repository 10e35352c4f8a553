import { act, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Toast } from '@/core/overlay/Toast';
import type { AmountChart } from '@/screens/vodidi/ordering/commercial/AmountChart';
import { AmountTrendChart } from '@/screens/vodidi/ordering/commercial/AmountTrendChart';
import { connectStandIn } from '../standIn';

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
