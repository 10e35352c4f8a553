import { fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { appStore } from '@/core/store/appStore';
import type { StaffInfo } from '@/core/store/records';
import {
  VodidiDailyApprovalPayList,
  VodidiDailyApprovalPurchaseList,
  VodidiDailyApprovalRepunchList,
  VodidiDailyPurchaseList,
} from '@/screens/vodidi/people/approvals/approvalScreens';
import { spendings } from '../../server/handlers/people/spendings';
import { staffReviews } from '../../server/handlers/people/staffReviews';
import { paymentRequests, purchaseRequests } from '../../server/world/people/spendings';
import { findStaff } from '../../server/world/staff';
import { connectStandIn, open, pointsOf } from '../standIn';

const page = { authorityId: 9, pointList: pointsOf(['查询', '审批']) };

test.each([
  ['采购申请', VodidiDailyPurchaseList, {}, purchaseRequests],
  ['付款申请', VodidiDailyApprovalPayList, { _sourceType: 'mySelf' }, paymentRequests],
])('%s: holds only what the user has asked for, and others decide on it', async (_name, List, opened, requests) => {
  connectStandIn([spendings]);
  appStore.dispatch({ type: 'SET_STAFFINFO', info: findStaff('wangfang') as StaffInfo });
  const waiting = requests.filter(({ status }) => status === 'Wait_Audit');
  const own = waiting.filter(({ createUser }) => createUser === 'wangfang');
  expect(own.length).toBeLessThan(waiting.length);
  open(List, { ...page, ...opened });
  await screen.findByText(own[0]!.billNo);
  expect(screen.getAllByText(/^(CG|FK)SQ/)).toHaveLength(own.length);
  expect(screen.queryByText('审批')).toBeNull();
});

test('nobody sees the requests of others as their own because their staff record could not be had', async () => {
  const person = findStaff('wangfang')!;
  const record = jest.fn().mockRejectedValueOnce('网络连接失败').mockResolvedValueOnce({ staff: person });
  const asked = jest.fn(spendings.vodidiControl.purchaseApprovalList);
  connectStandIn([{ vodidiHuman: { selectStaffInfoByToken: record }, vodidiControl: { purchaseApprovalList: asked } } as never, spendings]);
  appStore.dispatch({ type: 'SET_STAFFINFO', info: {} });
  open(VodidiDailyPurchaseList, page);
  await screen.findByText(/^加载失败/);
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  await screen.findAllByText(/^CGSQ/);
  expect(asked.mock.calls.map(([body]) => body['staffId'])).toEqual([person.staffId]);
});

test.each([
  ['a purchase', VodidiDailyApprovalPurchaseList, '查询', true],
  ['a forgotten punch', VodidiDailyApprovalRepunchList, '查询', true],
  ['a payment', VodidiDailyApprovalPayList, '查询', false],
  ['a payment', VodidiDailyApprovalPayList, '停启用', true],
])('on %s decides whoever is asked, unless the page has to permit it: %s with %s', async (_name, List, point, isOpen) => {
  connectStandIn([spendings, staffReviews]);
  open(List, { authorityId: 9, pointList: pointsOf([point]) });
  await screen.findAllByText('审批');
  expect(screen.queryAllByRole('button', { name: '审批', disabled: false }).length > 0).toBe(isOpen);
});
