import { screen, waitFor } from '@testing-library/react-native';
import type { GroupDistribution, PlanLine, SupplierLine } from '@/api/records/group/distributions';
import { Toast } from '@/core/overlay/Toast';
import {
  addSupplier,
  checkProduct,
  entryOf,
  membersOf,
  type PlannedLine,
  suppliersOf,
  type SupplierValues,
} from '@/screens/group/distribution/distributionLines';
import { submittedTogether } from '@/screens/group/distribution/distributionOperations';
import { GroupCentralizedDistributeDetail } from '@/screens/group/distribution/distributionScreens';
import { termsBody } from '@/screens/group/distribution/TermsDialog';
import { packingChoices } from '@/orders/goods/packing';
import { craftEquipment } from '../../server/handlers/equipment/craftPurchases';
import { groupDistributions } from '../../server/handlers/group/distribution';
import { ordering } from '../../server/handlers/ordering/entry';
import { organization } from '../../server/handlers/organization';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import {
  changeDistribution,
  decideOnDistribution,
  distribute,
  distributions,
  openPlans,
  receivedBy,
} from '../../server/world/group/distribution';
import { findOrder } from '../../server/world/ordering/orders';
import { applyForBloc, approveBloc } from '../../server/world/purchasing/bloc';
import { connectStandIn, open, pick, pointsOf, press, readRefusal, tap, type } from '../standIn';

const tables = [groupDistributions, craftEquipment, ordering, organization, purchasing];
/** The server decides who distributes, so the page has no further permissions. */
const pointList = pointsOf(['查询']);
afterEach(() => Toast.hide());

const tiles: PlanLine = {
  id: '1',
  productId: '7001',
  unitType: 'Quantity_Unit',
  unitName: '片',
  planQuantity: 100,
  distributionQuantity: 30,
};
const ofUnit = (childrenCompanyId: string, line: PlanLine): PlannedLine => ({
  ...line,
  childrenCompanyId,
  childrenCompanyName: childrenCompanyId,
});

describe('lines of plans', () => {
  const lines = [
    ofUnit('A', tiles),
    ofUnit('B', { ...tiles, id: '2' }),
    ofUnit('A', { ...tiles, id: '3', planQuantity: 50, distributionQuantity: undefined }),
  ];

  test('each company wants what nobody delivers yet, and gets its own lines', () => {
    const members = membersOf(lines);
    expect(members.map(({ value, planQuantity }) => [value, planQuantity])).toEqual([
      ['A', 120],
      ['B', 70],
    ]);
    expect(entryOf(lines, members[0], [])).toMatchObject({ childrenCompanyId: 'A', planItemIdList: ['1', '3'], planQuantity: 120 });
  });

  test('products are distributed one by one', () =>
    expect(() => checkProduct([tiles, { ...tiles, productId: '7002' }])).toThrow('不同商品不能同时进行分配'));
});

describe('a supplier', () => {
  const values: SupplierValues = {
    supplier: { label: '青禾建材', value: '2001' },
    price: { value: '18.5' },
    orderNum: { value: '10' },
    payType: { value: 'CashShip' },
  };
  const packings = packingChoices([{ packageValue: 4, smallUnitName: '片', bigUnitName: '箱' }]);
  const add = (given: Partial<SupplierValues> = {}, product = tiles, lines: SupplierLine[] = [], free = 70) =>
    addSupplier(lines, { ...values, ...given }, { product, offer: { packings }, free });
  const inBoxes = (count: string): Partial<SupplierValues> => ({ orderNum: { value: count }, packing: { value: packings } });

  test.each<[string, Partial<SupplierValues>, Partial<PlanLine>]>([
    ['采购量为0以上11位以下的正整数', { orderNum: { value: '1.5' } }, {}],
    ['采购量为0以上11位以下的正整数', { orderNum: { value: '1.5' } }, { unitType: undefined }],
    ['采购量>0且最大保留4位小数的值', { orderNum: { value: '0.00001' } }, { unitType: 'Weight_Unit' }],
    ['货到付款时间请填写整数天数', { payType: { value: 'CashOnDelivery' }, days: { value: '三十' } }, {}],
    ['采购量不能超过未分配的70片', { orderNum: { value: '71' } }, {}],
    ['采购量不能超过未分配的70片', inBoxes('19'), {}],
  ])('%s: %j', (fault, given, product) => expect(() => add(given, { ...tiles, ...product })).toThrow(fault));

  test('packs are counted beside what they hold, and the last one may hold too much', () =>
    expect(add(inBoxes('18'))).toMatchObject([
      { packagingQuantity: '18', planQuantity: 72, packageName: '箱', packageValueList: '4片/箱' },
    ]));

  test('no pack is bought of which nothing is wanted', () =>
    expect(() => add(inBoxes('18'), tiles, [], 68)).toThrow('采购量不能超过未分配的68片'));

  test('stands there once for each way in which it is paid', () => {
    const lines = add();
    expect(add({}, tiles, lines)).toBe(lines);
    const later = add({ payType: { value: 'CashOnDelivery' }, days: { value: '30' } }, tiles, lines);
    expect(later[1]).toMatchObject({ days: '30', maxPayDayAfterReceipt: '30' });
  });

  test('keeps its packs when a distribution is changed', () => {
    const [bought] = add(inBoxes('18'));
    const { packingUnitDTOList } = bought!;
    const given = [{ packingUnitDTOList }, { packingUnitDTOList: JSON.parse(packingUnitDTOList!) }, { packagingQuantity: undefined }];
    const lines = suppliersOf({ distributionPlanItemEntityList: given.map((more) => ({ ...tiles, packagingQuantity: 18, ...more })) });
    expect(lines.map((line) => [line.packagingQuantity, line.packageName, line.packingUnitDTOList])).toEqual([
      [18, '箱', packingUnitDTOList],
      [18, '箱', packingUnitDTOList],
      [100, '片', ''],
    ]);
  });
});

describe('distributions are submitted together', () => {
  const made = (id: string, more: Partial<GroupDistribution> = {}): GroupDistribution => ({
    id,
    childrenCompanyId: 'A',
    suppierId: 'S',
    payCategory: 'CashShip',
    operateFlag: true,
    distributionPlanItemEntityList: [tiles, tiles],
    ...more,
  });
  const [one, two] = [made('1'), made('2')];

  test('each once, however many of its lines are ticked', () =>
    expect(submittedTogether([one, one, two].map((doc, index) => ({ doc, place: index % 2 })))).toEqual([one, two]));

  test.each([
    ['请至少选择一条记录', []],
    ['同一成员单位、同一供应商、同一商品、同一付款条件才能合并提交', [one, made('2', { payCategory: 'CashPay' })]],
    ['您不能提交申请单F2', [one, made('2', { operateFlag: undefined, billNo: 'F2' })]],
  ])('%s', (fault, docs) => expect(() => submittedTogether(docs.map((doc) => ({ doc, place: 0 })))).toThrow(fault));
});

test('instalments are sent with their times', () => {
  const first = { payType: { value: 'PERIODPAYMONEY' }, dateFirst: { value: '2026-01-05' }, priceFirst: { value: '10' } };
  const second = { dateSecond: { value: '2026-02-05' }, priceSecond: { value: '5.00' } };
  expect(termsBody({ id: '7' }, { ...first, ...second })).toEqual({
    id: '7',
    payCategory: 'Installment',
    maxPayDayAfterReceipt: '',
    firstPayTime: '2026-01-05 00:00:00',
    firstPayMoney: '10',
    secondPayTime: '2026-02-05 00:00:00',
    secondPayMoney: '5.00',
  });
  const inThree = { id: '7', thirdPayTime: '2026-03-05', thirdPayMoney: 5 };
  expect(termsBody(inThree, { ...first, ...second })).toMatchObject({ thirdPayTime: '', thirdPayMoney: '' });
  expect(() => termsBody({}, { payType: { value: 'PERIODPAYMONEY' } })).toThrow('请先定义完整的付款条件');
});

test('what is changed is paid by new instalments, and nobody buys what others have bought', () => {
  const paid = distributions.find(({ payCategory, childrenCompanyId }) => payCategory === 'Installment' && childrenCompanyId === '1002')!;
  Object.assign(paid, { status: 'PENDING_SUBMIT', firstPayTime: '2026-01-05', firstPayMoney: 10 });
  const change = (planQuantity: number) => {
    const suppliers = suppliersOf(paid).map((line) => ({ ...line, planQuantity, packagingQuantity: planQuantity }));
    changeDistribution({ id: paid.id, planItemIdList: [], planQuantity: 0, distributionPurchaseItemDTOS: suppliers }, 'chenjing');
  };
  expect(() => change(100_000)).toThrow('采购量超过可分配数量');
  expect(paid.covered).not.toEqual([]);
  change(Number(paid.distributionPlanItemEntityList![0]!.planQuantity));
  expect(paid.firstPayMoney).toBe(10);
  change(10);
  expect(paid).toMatchObject({ totalMoney: 185, firstPayTime: undefined, firstPayMoney: undefined });
});

test('whoever comes second sees how much is left, and keeps the lines', async () => {
  connectStandIn(tables, 'chenjing');
  const plan = openPlans().find(({ childrenCompanyId }) => childrenCompanyId === '1012')!;
  const [line] = plan.distributionPlanItemEntityList;
  open(GroupCentralizedDistributeDetail, { id: plan.id, tabValue: 'TO_BE_ALLOCATED', pointList });
  await tap('分配');
  await screen.findByLabelText('成员单位 无锡筑和门窗有限公司');
  await tap('供应商');
  await pick(/石桥五金/);
  await waitFor(() => expect(screen.queryByText('数据加载中...')).toBeNull());
  await type('单价', '30');
  await type('采购量', '3');
  await tap('付款条件');
  await pick('有款下单');
  await tap('添加');
  const supplier = { suppierId: '2001', payCategory: 'CashPay', planQuantity: 100, packagingQuantity: 100, unitPrice: 30 };
  const { childrenCompanyId } = plan;
  distribute({ childrenCompanyId, planItemIdList: [line!.id], planQuantity: 240, distributionPurchaseItemDTOS: [supplier] }, 'shenguoping');
  await tap('确定');
  await screen.findByText('采购量超过可分配数量，请刷新后重试');
  await waitFor(() => expect(screen.getByLabelText('可分配数量').props.value).toBe('80'));
  screen.getByText('3箱');
  await tap('返回');
  await tap('确认');
});

test('after a change whose answer was lost, as much can be distributed as before', async () => {
  const { groupGm } = groupDistributions;
  jest
    .spyOn(groupGm, 'updatePurchaseDistributionPlan')
    .mockImplementationOnce(({ distributionPurchaseItemDTOS: [line], ...entry }, userName) => {
      changeDistribution({ ...entry, distributionPurchaseItemDTOS: [{ ...line, planQuantity: 4, packagingQuantity: 4 }] }, userName);
      throw '网络连接失败，请检查网络后重试';
    });
  connectStandIn(tables, 'chenjing');
  const plan = openPlans().find(({ childrenCompanyId }) => childrenCompanyId === '1012')!;
  const [{ id, productId }] = plan.distributionPlanItemEntityList as [PlanLine];
  const supplier = { productId, suppierId: '2001', payCategory: 'CashPay', planQuantity: 20, packagingQuantity: 20, unitPrice: 30 };
  const { childrenCompanyId } = plan;
  distribute({ childrenCompanyId, planItemIdList: [id], planQuantity: 80, distributionPurchaseItemDTOS: [supplier] }, 'chenjing');
  open(GroupCentralizedDistributeDetail, { id: distributions[0]!.id, tabValue: 'PENDING_SUBMIT', pointList });
  await tap('修改');
  const { value } = (await screen.findByLabelText('可分配数量')).props;
  await tap('确定');
  await screen.findByText(/^没有收到服务器的回复/);
  await readRefusal();
  expect(screen.getByLabelText('可分配数量').props.value).toBe(value);
  await tap('返回');
});

test('a plan is distributed, paid, approved and reaches its company', async () => {
  connectStandIn(tables, 'chenjing');
  const plan = openPlans().find(({ childrenCompanyId }) => childrenCompanyId === '1002')!;
  open(GroupCentralizedDistributeDetail, { ...plan, tabValue: 'TO_BE_ALLOCATED', pointList });
  await press(/瓷砖切割刀/);
  await tap('分配');
  await tap('供应商');
  await pick(/石桥五金/);
  await waitFor(() => expect(screen.queryByText('数据加载中...')).toBeNull());
  await type('单价', '30');
  await type('采购量', '20');
  await tap('付款条件');
  await pick('有款下单');
  await tap('确定');
  await waitFor(() => expect(distributions[0]).toMatchObject({ payCategory: 'CashPay', totalMoney: 600, status: 'PENDING_SUBMIT' }));
  screen.unmount();

  const [made] = distributions;
  open(GroupCentralizedDistributeDetail, { id: made!.id, tabValue: 'PENDING_SUBMIT', pointList });
  await tap('提交');
  await tap('确认');
  await waitFor(() => expect(made!.status).toBe('PENDING_APPROVAL'));
  screen.unmount();

  connectStandIn(tables, 'shenguoping');
  open(GroupCentralizedDistributeDetail, { id: made!.id, tabValue: 'PENDING_APPROVAL', pointList });
  await tap('审批');
  await tap('审批结果');
  await pick('同意');
  await tap('确定');
  await waitFor(() => expect(receivedBy('1002')).toMatchObject([{ id: made!.id, totalMoney: 600 }]));
});

test('each company wants what its own people have applied for', () => {
  const { applyNo = '' } = applyForBloc([{ productId: '7001', planPurchaseQuantity: '30' }], 'chenjing_hz');
  approveBloc(applyNo, true, 'shenguoping', '');
  expect(openPlans().find(({ billNo }) => billNo === applyNo)).toMatchObject({ childrenCompanyId: '1002' });
});

test('what the group buys for the own company is an order of it', () => {
  const bought = distributions.find(({ childrenCompanyId, status }) => childrenCompanyId === '1001' && status === 'PENDING_APPROVAL')!;
  decideOnDistribution(bought.id, true, 'shenguoping');
  expect(findOrder({ orderNo: bought.orderNo })).toMatchObject({
    orderStatus: 'ACCEPT_ORDER_STATUS',
    supplierEnterpriseId: bought.suppierId,
    payTerm: 'Installment',
    orderDealTotalPrice: bought.totalMoney,
    orderMerchandiseDTO: [{ materialId: '7001', businessQuantity: 400 }],
  });
});
