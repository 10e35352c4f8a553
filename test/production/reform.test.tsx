import { textChoice } from '@/components/form/entries';
import { act, screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import { dispatchBody, type DispatchedWork, undispatched } from '@/screens/vodidi/production/reform/lineDispatch';
import { offcutBody } from '@/screens/vodidi/production/reform/OffcutDialog';
import { addAged, addMaterial, planBody } from '@/screens/vodidi/production/reform/planLines';
import { VodidiProdReformPlan, VodidiProdReformPlanDetail } from '@/screens/vodidi/production/reform/reformScreens';
import { enteredName } from '@/stock/productLabel';
import { orderSettings } from '../../server/handlers/afterSale/orderSettings';
import { organization } from '../../server/handlers/organization';
import { productionLineHandlers } from '../../server/handlers/production/lines';
import { productReforms } from '../../server/handlers/production/reform';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { reformPlans } from '../../server/world/production/reform';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([productReforms, productionLineHandlers, organization, orderSettings, receiving]));
afterEach(() => Toast.hide());

const counted = { unitType: 'Quantity_Unit', baseUnitName: '片' };
const tile = { label: '仿古砖', value: '2', stockQuantity: 50, ...counted };

test.each<[string, string, object, object]>([
  ['no product', '可改制产品信息不能为空', { restructureProductName: undefined }, {}],
  ['no quantity', '改制量不能为空', { number: undefined }, {}],
  [
    'another unit, whatever else is wrong',
    '不同单位 不能改制',
    { restructureProductName: { ...tile, baseUnitName: '千克' } },
    { quantity: textChoice('1.5') },
  ],
  ['half a tile made', '改制入库量大于零11位以下的正整数', {}, { quantity: textChoice('1.5') }],
  ['no days', '超限期间请输入正整数', { days: textChoice('0') }, {}],
  ['half a tile used', '改制量大于零11位以下的正整数', { number: textChoice('1.5') }, {}],
  ['more than there is', '改制量不能大于超期库存量', { number: textChoice('51') }, {}],
])('a product is not reformed with %s', (_case, fault, values, head) => {
  const entered = { days: textChoice('30'), restructureProductName: tile, number: textChoice('50'), ...values };
  expect(() => addAged([], entered, { productName: { value: '1', ...counted }, quantity: textChoice('10'), ...head })).toThrow(fault);
});

test('a product and a raw material stand there once', () => {
  const head = { productName: { value: '1', ...counted }, quantity: textChoice('10') };
  const lines = addAged([], { days: textChoice('30'), restructureProductName: tile, number: textChoice('50') }, head);
  expect(lines).toMatchObject([{ productId: '2', productName: '仿古砖', quantity: '50', warehouseTime: '30', unitName: '片' }]);
  expect(() => addAged(lines, { days: textChoice('60'), restructureProductName: tile, number: textChoice('1') }, head)).toThrow(
    '可改制产品不能重复添加',
  );
  const paint = { label: '乳胶漆', productName: '乳胶漆', colorName: '浅灰', value: '3' };
  const materials = addMaterial([], { productName3: paint, number3: textChoice('2.5') });
  expect(materials.map(enteredName)).toEqual(['乳胶漆 浅灰']);
  expect(planBody(head, lines, materials).materialList).toEqual([{ productId: '3', productName: '乳胶漆', quantity: '2.5', unitName: '' }]);
  expect(() => addMaterial(materials, { productName3: { value: '3' }, number3: textChoice('1') })).toThrow('原材料信息不能重复添加');
});

test('only of an offcut that was just chosen is it known how much there is', () => {
  const values = (stockQuantity?: number) => ({
    offcutProductId: { label: '边角料', value: '1', stockQuantity },
    planReformQuantity: textChoice('301'),
    reformProductId: { label: '仿古砖', value: '2' },
    planStorageQuantity: textChoice('10'),
  });
  expect(offcutBody(values())).toMatchObject({ planReformQuantity: '301' });
  expect(() => offcutBody(values(300))).toThrow('改制量不能大于库存量');
});

const work: DispatchedWork = { quantity: 0.3, dispatched: 0.1, unitName: '千克', goods: [] };
const now = new Date('2026-12-24T10:00:00');

test('what is left is subtracted exactly, and a night shift ends on the next day', () => {
  expect(undispatched(work)).toBe(0.2);
  const workShiftTime = { value: '1', shiftTimeId: '1', startTime: '23:30', endTime: '07:30' };
  const body = dispatchBody(work, { dispatchDate: textChoice('2026-12-28'), workShiftTime, productNumber: textChoice('0.2') }, now);
  expect(body).toMatchObject({
    dispatchDate: '2026-12-28',
    startWorkTime: '2026-12-24 23:30',
    endWorkTime: '2026-12-25 07:30',
    groupId: '',
  });
});

test.each([
  ['派工时间不能为空', undefined, '1', 'Weight_Unit'],
  ['派工量大于零11位以下的数字(四位小数)', textChoice('2026-12-28'), '12元', 'Weight_Unit'],
  ['派工量大于零11位以下的数字(四位小数)', textChoice('2026-12-28'), '0', 'Weight_Unit'],
  ['派工量大于零11位以下的数字(四位小数)', textChoice('2026-12-28'), '6901234567892', 'Weight_Unit'],
  ['派工量大于零11位以下的正整数', textChoice('2026-12-28'), '2.5', 'Quantity_Unit'],
  ['派工量不能大于剩余量0.2千克', textChoice('2026-12-28'), '0.3', 'Weight_Unit'],
])('no line is given that: %s', (fault, dispatchDate, quantity, unitType) => {
  expect(() => dispatchBody({ ...work, unitType }, { dispatchDate, productNumber: textChoice(quantity) }, now)).toThrow(fault);
});

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

test('a plan offers what the settings allow, once its days are known', async () => {
  open(VodidiProdReformPlan, everything);
  await press('新增');
  await press(/^产品信息/);
  await tap('抛光砖 600×600', -1);
  await type('改制入库量', '20');
  await press(/^可改制产品/);
  await screen.findByText('库龄超期天数请输入正整数');
  await type('库龄超期天数', '30');
  await press(/^可改制产品/);
  expect(screen.queryByText('木纹砖 150×900')).toBeNull();
  await tap('仿古砖 800×800');
  await tap('确定');
  await waitFor(() => expect(reformPlans[0]).toMatchObject({ quantity: '20', itemList: [{ productId: '7002', quantity: '918' }] }));
});

test('a line without teams can be given work', async () => {
  const plan = reformPlans.find(({ status, schedulingQuantity }) => status === 'WAIT_DISPATCHED' && !schedulingQuantity)!;
  open(VodidiProdReformPlanDetail, { ...everything, orderProductReformPlanId: plan.orderProductReformPlanId });
  await tap('派工');
  await press(/^派工时间/);
  await tap('确定', -1);
  await press(/^入库仓库/);
  await tap('成品仓', -1);
  await tap('确定');
  await waitFor(() => expect(plan).toMatchObject({ status: 'DISPATCHED', groupName: '' }));
});

test('a plan of which a part was dispatched is given the rest, and closed', async () => {
  const plan = reformPlans.find(({ schedulingQuantity }) => schedulingQuantity === 4)!;
  const { orderProductReformPlanId } = plan;
  open(VodidiProdReformPlanDetail, { ...everything, orderProductReformPlanId });
  await tap('派工');
  expect(await screen.findByDisplayValue('6')).toBeTruthy();
  // A colleague is faster.
  plan.schedulingQuantity = 8;
  await act(async () => documentsChanged());
  expect(await screen.findByDisplayValue('2')).toBeTruthy();
  await press(/^生产线/);
  await tap('二号线');
  await press(/^班组/);
  await tap('乙班');
  await press(/^班次/);
  await tap('08:00~16:00');
  await press(/^入库仓库/);
  await tap('成品仓', -1);
  await tap('确定');
  await screen.findByText('派工时间不能为空');
  await press(/^派工时间/);
  await tap('确定', -1);
  await tap('确定');
  await waitFor(() => expect(plan).toMatchObject({ status: 'DISPATCHED', schedulingQuantity: 10, prodLineName: '二号线' }));
  await tap('结案');
  await tap('确认');
  await waitFor(() => expect(plan.status).toBe('CLOSED_CASE'));
});
