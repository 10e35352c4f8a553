import { fireEvent, screen } from '@testing-library/react-native';
import type { CollarUse, CollarUseLine } from '@/api/records/receiving/collarUse';
import { Toast } from '@/core/overlay/Toast';
import { standingOf } from '@/documents/standing';
import { collarUse as kind } from '@/screens/vodidi/receiving/collarUse/collarUse';
import { addCollarUseLine } from '@/screens/vodidi/receiving/collarUse/collarUseLines';
import VodidiStorageCollarUse from '@/screens/vodidi/receiving/collarUse/VodidiStorageCollarUse';
import VodidiStorageCollarUseDetail from '@/screens/vodidi/receiving/collarUse/VodidiStorageCollarUseDetail';
import { collarUse, requisitions } from '../../server/handlers/receiving/collarUse';
import { organization } from '../../server/handlers/organization';
import { connectStandIn, open, press, tap } from '../standIn';

beforeAll(() => connectStandIn([collarUse, organization]));
afterEach(() => Toast.hide());

test.each<[string, CollarUse, object, string | undefined]>([
  ['from its list', {}, { tabValue: 'WAIT_SUBMIT' }, 'WAIT_SUBMIT'],
  ['that has moved on since', { status: 'TWAIT_AUDIT' }, { tabValue: 'WAIT_SUBMIT' }, 'TWAIT_AUDIT'],
  ['that waits for its approver', {}, { _sourceType: 'approval', auditState: 'Wait_Audit' }, 'TWAIT_AUDIT'],
  ['that others still have to approve', { status: 'TWAIT_AUDIT' }, { _sourceType: 'approval', auditState: 'Wait_Up_Audit' }, 'TWAIT_AUDIT'],
  ['that somebody else has refused', { status: 'ALREADY_FAIL' }, { _sourceType: 'approval', auditState: 'Already_Ratify' }, 'ALREADY_FAIL'],
  ['from the work tasks', {}, { _sourceType: 'workTasks', auditState: 'Already_Ratify' }, 'ALREADY_RATIFY'],
  ['approved since the notice came', { status: 'ALREADY_RATIFY' }, { _sourceType: 'approval', auditState: 'Wait_Audit' }, 'ALREADY_RATIFY'],
])('a requisition %s opens in its state', (_case, requisition, route, state) => {
  expect(standingOf({ kind, route }, requisition).tab.value).toBe(state);
});

test('a product stands in one line, for one use', () => {
  const add = (lines: CollarUseLine[], planNum: string, type = 'OFFICE', unitType = 'Quantity_Unit') =>
    addCollarUseLine(lines, {
      product: { value: '1', productName: '切割刀', unitType },
      type: { value: type },
      planNum: { value: planNum },
    });
  const lines = add([], '2');
  expect(add(lines, '3')).toEqual([expect.objectContaining({ productId: '1', productName: '切割刀', type: 'OFFICE', planQuantity: 5 })]);
  expect(() => add(lines, '3', 'OTHER')).toThrow('物料信息已存在类型');
  expect(() => add([], '1.5')).toThrow('数量：大于零11位以下的正整数');
  expect(add([], '1.5', 'OFFICE', 'Weight_Unit')).toHaveLength(1);
});

test('a requisition that was refused stands under 未通过', async () => {
  const { billNo, staffName } = requisitions.find(({ status }) => status === 'TWAIT_AUDIT')!;
  open(VodidiStorageCollarUseDetail, { _sourceType: 'approval', auditState: 'Wait_Audit', dispatchNo: billNo });
  await tap('审批');
  await tap('审批结果');
  await tap('不同意');
  await tap('确定');
  await screen.findByText('操作成功');
  open(VodidiStorageCollarUse, { tabIndex: '未通过' });
  await screen.findByText(staffName);
});

test('what was entered counts without being added, and the details stay to show it', async () => {
  open(VodidiStorageCollarUseDetail, { collarUseId: '1', path: 'VodidiStorageCollarUse' });
  await tap('修改');
  await press('货品信息 请选择');
  await tap(/内墙乳胶漆/);
  await press(/^领用类型/);
  await tap('办公领用');
  fireEvent.changeText(screen.getByLabelText('领用数量'), '5.25');
  await tap('确定');
  await screen.findByText('x5.25千克');
});
