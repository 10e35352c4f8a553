import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { SecrecyExemption } from '@/api/records/issuing/storageRules';
import { Toast } from '@/core/overlay/Toast';
import { standingOf } from '@/documents/standing';
import { VodidiStorageSecrecyRule, VodidiStorageShelfRule } from '@/screens/vodidi/issuing/rules/ruleScreens';
import { addExempt, afterTick, isUnchanged, nobody, secrecyBody, toSecrecy } from '@/screens/vodidi/issuing/rules/secrecy';
import { shelfRule } from '@/screens/vodidi/issuing/rules/shelfRule';
import { storageAddress } from '@/orders/shipping/addressForms';
import { shelfRules, storageRules } from '../../server/handlers/issuing/rules';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { organization } from '../../server/handlers/organization';
import { vehicleSales } from '../../server/handlers/issuing/vehicleSale';
import { findStaff } from '../../server/world/staff';
import { connectStandIn, open, pick, pointsOf, press, tap } from '../standIn';

afterEach(() => Toast.hide());

const li = { label: '李 1', value: '1', staffId: '1', staffNo: '1', staffName: '李' };
const wu = { label: '吴 2', value: '2', staffId: '2', staffNo: '2', staffName: '吴' };
const scope = { value: 'SALES_ORDER' };

test('only those whom its rule exempts see who receives sold goods', () => {
  const { selectStorageOutPlanPage } = stockOut.vodidiStorage;
  const receivers = () =>
    selectStorageOutPlanPage({ planType: 'SALES_ORDER' }, 'fengli').itemList.flatMap(({ receiverName }) => receiverName ?? []);
  expect(receivers()).toEqual([]);
  const { staffId } = findStaff('fengli')!;
  const rule = { idList: ['2'], dataType: 'CUSTOMER_RECEIVING_INFORMATION' };
  storageRules.vodidiStorage.updateRule({ ...rule, storageSecrecyItems: [{ secrecy: 'SALES_ORDER', staffId }] });
  expect(receivers().length).toBeGreaterThan(0);
  storageRules.vodidiStorage.updateRule({ ...rule, storageSecrecyItems: [{ secrecy: 'SALES_ORDER' }] });
});

test('nobody and somebody exclude each other', () => {
  expect(afterTick([li, wu, nobody], nobody)).toEqual([nobody]);
  expect(afterTick([nobody, li], li)).toEqual([li]);
  expect(afterTick([li, wu], wu)).toEqual([li, wu]);
});

test('a person is exempt once, and not everybody is', () => {
  const exempt = addExempt({ exempt: [], secrecy: scope, staff: { value: [li] } });
  const both = addExempt({ exempt, secrecy: scope, staff: { value: [li, wu] } });
  expect(both.map(({ staffName }) => staffName)).toEqual(['李', '吴']);
  expect(() => secrecyBody({ exempt: both }, 2)).toThrow('无需保密人员不能全部添加');
  expect(() => secrecyBody({ exempt: [] }, 2)).toThrow('请添加数据');
  expect(secrecyBody({ exempt: [], secrecy: scope, staff: { value: [nobody] } }, 2).storageSecrecyItems).toEqual([
    { secrecy: 'SALES_ORDER' },
  ]);
});

test.each<[string, SecrecyExemption[]]>([
  ['without people', [{ secrecy: 'SALES_ORDER', staffId: undefined, staffName: undefined }]],
  ['with people', [{ secrecy: 'SALES_ORDER', staffId: '1', staffNo: '1', staffName: '李' }]],
  ['with somebody who has no number', [{ secrecy: 'SALES_ORDER', staffId: '2', staffNo: undefined, staffName: '吴' }]],
])('a rule %s that was only looked at is unchanged', (_case, itemDTOList) => {
  const rule = { dataType: 'CUSTOMER_RECEIVING_INFORMATION' as const, itemDTOList };
  expect(isUnchanged(rule, secrecyBody(toSecrecy(rule), 50))).toBe(true);
});

test.each([
  [{ status: 'EXPIRED' as const }, { _sourceType: 'approval', auditState: 'Wait_Audit' }, 'EXPIRED'],
  [{}, { _sourceType: 'approval', auditState: 'Wait_Up_Audit' }, 'PENDING'],
  [{}, { _sourceType: 'workTasks', auditState: 'Already_Fail' }, 'EXPIRED'],
  [{}, { tabValue: 'APPROVED', auditState: 'Already_Fail' }, 'APPROVED'],
])('a rule %j opened with %j stands under %s', (rule, route, state) => {
  expect(standingOf({ kind: shelfRule, route }, rule).tab.value).toBe(state);
});

test.each([
  ['is still the same person', '周建国', '616'],
  ['is somebody else', '吴晓梅', ''],
])('an address whose contact %s', (_case, contactName, linkmanId) => {
  expect(storageAddress({ staffId: '616', staffName: '周建国', contactName }, 'OBTAIN')).toMatchObject({ linkmanId, longitude: '' });
});

const points = pointsOf(['查询', '新增']);
const choose = async (field: RegExp, entry: string): Promise<void> => {
  await press(field);
  await pick(entry);
};

test('a shelf that was named before its number came keeps its name', async () => {
  let answer = (_code: string): void => undefined;
  const findWarehouseCode = () => new Promise<string>((resolve) => void (answer = resolve));
  connectStandIn([{ vodidiStorage: { findWarehouseCode } }, storageRules, vehicleSales]);
  open(VodidiStorageShelfRule, { authorityId: 1, pointList: points });
  await press('新增');
  await choose(/^仓库 /, '成品仓');
  fireEvent.changeText(screen.getByLabelText('货架名称'), '门边');
  await act(async () => answer('HJ8001-09'));
  expect(screen.getByLabelText('货架名称').props['value']).toBe('门边');
  await tap('返回');
  await tap('确认');
});

test('another warehouse has other areas and shelves; a category stands once', async () => {
  connectStandIn([storageRules, vehicleSales]);
  open(VodidiStorageShelfRule, { authorityId: 1, pointList: points });
  await press('新增');
  await choose(/^仓库 /, '成品仓');
  await choose(/^库区 /, 'B区');
  await choose(/^仓库 /, '安装材料仓');
  await waitFor(() => expect(screen.getByLabelText('货架名称').props['value']).toBe('HJ8003-01'));
  expect(screen.getByLabelText(/^库区 请选择/)).toBeTruthy();
  await choose(/^库区 /, 'C区');
  await choose(/^上架品类 /, '涂料');
  await tap('添加');
  await choose(/^上架品类 /, '涂料');
  await tap('添加');
  await screen.findByText('该品类已存在');
  await choose(/^上架品类 /, '瓷砖');
  await tap('确定');
  await waitFor(() =>
    expect(shelfRules[0]).toMatchObject({
      shelfName: 'HJ8003-01',
      storageAreaName: 'C区',
      storShelAttGoodEntityList: [{ goodsName: '涂料' }, { goodsName: '瓷砖' }],
    }),
  );
});

test('who is exempt from a rule can be exchanged, and the scope that is left for the next person is no question', async () => {
  const updateRule = jest.fn();
  connectStandIn([{ vodidiStorage: { updateRule } }, storageRules, organization]);
  open(VodidiStorageSecrecyRule, { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改']) });
  await tap('修改', 0);
  await press(/^删除/, 0);
  await press(/^无需保密人员 /);
  await tap(/^陈静/);
  await tap('确定(1)');
  await tap('添加');
  await tap('确定', -1);
  await waitFor(() => expect(updateRule).toHaveBeenCalled());
  const { storageSecrecyItems } = updateRule.mock.lastCall![0];
  expect(storageSecrecyItems.map(({ staffName }: SecrecyExemption) => staffName)).toEqual(['吴晓梅', '郑海', '陈静']);
});
