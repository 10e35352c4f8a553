import { act, screen } from '@testing-library/react-native';
import type { GoodsResult } from '@/api/records/quality/goodsInspections';
import { Toast } from '@/core/overlay/Toast';
import {
  VodidiQualityDismantledInspection,
  VodidiQualityFirstInspection,
  VodidiQualityNonconformingReview,
  VodidiQualityPurchaseInspection,
  VodidiQualityPurchaseInspectionDetail,
  VodidiQualityReturnInspection,
} from '@/screens/vodidi/quality/inspectionScreens';
import { exchanges } from '../../server/handlers/issuing/exchange';
import { inspections } from '../../server/handlers/quality/goods';
import { inspectionStandards } from '../../server/handlers/quality/inspectionStandards';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { articlePlans } from '../../server/world/quality/articles';
import { decideReview, inspectedGoods, inspectGoods, reviews, waitingGoods } from '../../server/world/quality/goods';
import { documents, receive } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

const page = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除']) };

beforeAll(() => connectStandIn([inspections, inspectionStandards, receiving, exchanges, organization], 'weizihan'));
afterEach(() => Toast.hide());

/** Finds a document by which a product can be received: an inspection, or a plan of its own. */
const receivable = (wanted: 'inspection' | 'plan', productId: string, inboundCategory: string) =>
  documents.find(
    ({ kind, isInspect, inboundCategory: category, items }) =>
      category === inboundCategory && kind === wanted && isInspect !== false && items.some((item) => item['productId'] === productId),
  );

test('a delivery of several products is inspected line by line, and what is good may come in', async () => {
  open(VodidiQualityPurchaseInspection, page);
  await tap('检验', -1);
  await press(/^检验商品/);
  await tap(/ 仿古砖 /, -1);
  // This product has only measured items.
  await screen.findByText('定量检验');
  expect(screen.queryByText('定性检验')).toBeNull();
  await type('尺寸 长度  600±0.8mm', '600.8');
  await type('宽度  600±0.8mm', '599.2');
  await type('检验量', '91');
  await tap('确定');
  await screen.findByText('检验量不能大于待检验量');
  await type('检验量', '40');
  // The user chooses other goods by mistake. They have their own readings, and those of the first goods are kept.
  await press(/^检验商品/);
  await tap(/ 抛光砖 /, -1);
  await screen.findByText('定性检验');
  expect(screen.getByLabelText('检验量')).toHaveProp('value', '');
  await press(/^检验商品/);
  await tap(/ 仿古砖 /, -1);
  await press(/^批次号/);
  await pick('M1208');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(receivable('inspection', '7002', 'COMMODITY_STORAGE')?.items).toMatchObject([
    { canInboundQuantity: 40, stockTypeMean: '合格品', batch: 'M1208' },
  ]);
  expect(waitingGoods('purchase').at(-1)?.items).toMatchObject([{ productId: '7001' }, { productId: '7002', pendingQuantity: 50 }]);
});

test('details want exactly one line', async () => {
  const [waiting] = waitingGoods('purchase').slice(-1);
  open(VodidiQualityPurchaseInspectionDetail, { ...page, ...waiting, tabValue: '0' });
  await tap('检验');
  await screen.findByText('请先选择检验商品');
});

test.each([
  ['HANDLE_NO', { sourceFromId: '', businessDetailNo: '滚筒刷' }, /^车牌号/],
  ['CLOSED', { businessDetailNo: 'number' }, /^检验员/],
])('a task in %s opens the goods as far as they are', async (tabValue, named, fact) => {
  const [inspected] = inspectedGoods.filter(({ source, approvalType }) => source === 'purchase' && approvalType === 'FAIlLED');
  const [waiting] = waitingGoods('purchase');
  const task =
    tabValue === 'CLOSED'
      ? { dispatchNo: inspected!.businessNo, sourceFromId: inspected!.purchaseId, businessDetailNo: inspected!.productInspectionSn }
      : { ...named, dispatchNo: waiting!.businessNo, sourceFromId: waiting!.purchaseId };
  open(VodidiQualityPurchaseInspectionDetail, {
    ...page,
    ...task,
    tabValue,
    _sourceType: 'workTasks',
    approvalType: 'COMMODITY_INSPECTION',
  });
  await screen.findByText(fact);
});

test('returned goods fail, and are reviewed in parts', async () => {
  open(VodidiQualityReturnInspection, page);
  await tap('检验');
  await press('外观 合格');
  await tap('不合格', -1);
  await type('检验量', '1');
  await tap('确定');
  // The inspector must see a bad result before it is sent.
  await screen.findByText('检验结果不合格，请核对检验判定后再确认');
  await tap('确定');
  await screen.findByText('操作成功');
  const [inspected] = inspectedGoods;
  expect(inspected).toMatchObject({ testedEnum: 'WASTE', approvalType: 'FAIlLED', itemBOList: [{ project: '外观' }] });
  screen.unmount();
  act(() => Toast.hide());

  open(VodidiQualityNonconformingReview, { ...page, subject: 'SALES_RETURN' });
  await tap('审批');
  await press(/^审批意见/);
  await tap('报废');
  await type('处理量', '2');
  await tap('确定');
  await screen.findByText('处理量不能大于1把');
  await type('处理量', '1');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(reviews[0]).toMatchObject({ status: 'APPROVED', opinion: 'SCRAP', processedVolume: 1 });
  expect(inspected).toMatchObject({ approvalType: 'UNQUALIFIRD_APPROVE', approvalList: [{ operation: '报废', quantity: 1 }] });
});

test('what was left of dismantled goods goes on to the warehouse once it was inspected', async () => {
  expect(receivable('plan', '7212', 'DISMANTLING')?.items[0]).toMatchObject({ planQuantity: 90 });
  open(VodidiQualityDismantledInspection, page);
  await tap('检验');
  await press(/^检验商品/);
  await tap(/角码/, -1);
  for (const [label, reading] of [
    ['尺寸 长度  600±0.8mm', '600'],
    ['宽度  600±0.8mm', '600'],
    ['厚度  0.8±0.1mm', '0.8'],
    ['单件重量 ≥0.1kg', '1'],
  ] as const) {
    await screen.findByLabelText(label);
    await type(label, reading);
  }
  await type('检验量', '40');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(receivable('plan', '7212', 'DISMANTLING')).toMatchObject({ kind: 'plan', status: 'ARRIVED', items: [{ planQuantity: 40 }] });
});

test('an article that failed waits with the new ones, and passes later', async () => {
  const [, sizes] = articlePlans;
  open(VodidiQualityFirstInspection, page);
  const inspect = async (length: string): Promise<void> => {
    await tap('检验', 1);
    await screen.findByText('定量检验');
    await type('尺寸 长度  600±0.8mm', length);
    await type('宽度  600±0.8mm', '600');
    await tap('确定');
    if (length === '601') {
      await screen.findByText('检验结果不合格，请核对检验判定后再确认');
      await tap('确定');
    }
    await screen.findByText('操作成功');
    act(() => Toast.hide());
  };
  await inspect('601');
  expect(sizes).toMatchObject({ status: 'TESTING', firstTestDetailEntityList: [{ result: '601', colour: 'colorText' }, { colour: '' }] });
  await inspect('600');
  expect(sizes).toMatchObject({ status: 'TESTED' });
});

test('what failed comes in only once a review lets it, and what that sends back stands among the returned goods', () => {
  const waiting = waitingGoods('purchase').find(({ items }) => items?.some(({ productId }) => productId === '7002'))!;
  const line = waiting.items!.find(({ productId }) => productId === '7002')!;
  const { storageInputPlanId, items } = documents.find(
    (document) => document.kind === 'plan' && document.items.some((item) => item['storageInputPlanItemId'] === line.productsItemId),
  )!;
  const planned = items.find((item) => item['storageInputPlanItemId'] === line.productsItemId)!;
  const before = planned['noInboundQuantity'];
  inspectGoods('purchase', { ...waiting, ...line, testQuantity: 30, judgment: 'WASTE', itemList: [{}] } as GoodsResult, 'weizihan');
  expect(planned['noInboundQuantity']).toBe(before - 30);
  const entry = { storageInputPlanItemId: line.productsItemId, warehouseId: '8001010101' };
  const receiveAll = (qualifiedQuantity: number) =>
    outcome(() => void receive({ inboundCategory: 'COMMODITY_STORAGE', storageInputPlanId, items: [{ ...entry, qualifiedQuantity }] }));
  expect(receiveAll(before)).toMatch(`入库量不能大于${before - 30}`);
  const { id } = reviews[0]!;
  decideReview({ id, opinion: 'RETURN', processedVolume: 10 });
  expect(documents[0]).toMatchObject({ kind: 'return', status: 'RETURNED', items: [{ productId: '7002', returnQuantity: 10 }] });
  decideReview({ id, opinion: 'QUALIFIED', processedVolume: 20 });
  expect(receiveAll(before - 10)).toBeUndefined();
});

test('own goods come in once they were inspected, as what they were found to be, and until their plan is closed', () => {
  const waiting = waitingGoods('product').find(({ items }) => items?.some(({ productId }) => productId === '7002'))!;
  const line = waiting.items!.find(({ productId }) => productId === '7002')!;
  const storageInputPlanItemId = line.productsItemId;
  const isOfLine = (item: object): boolean => 'storageInputPlanItemId' in item && item.storageInputPlanItemId === storageInputPlanItemId;
  const plan = documents.find(({ kind, items }) => kind === 'plan' && items.some(isOfLine))!;
  const planned = plan.items.find(isOfLine)!;
  const take = (entry: object): unknown =>
    outcome(
      () =>
        void receive({
          inboundCategory: 'PRODUCTION_WAREHOUSING',
          storageInputPlanId: plan['storageInputPlanId'],
          items: [{ storageInputPlanItemId, warehouseId: '8001010101', ...entry }],
        }),
    );
  const made = planned['noInboundQuantity'] - planned['pendingQuantity'];
  expect(take({ qualifiedQuantity: made + 1 })).toMatch(`入库量不能大于${made}`);

  inspectGoods('product', { ...waiting, ...line, testQuantity: 30, judgment: 'WASTE', itemList: [{}] } as GoodsResult, 'weizihan');
  decideReview({ id: reviews[0]!.id, opinion: 'DEFECTIVE_PRODUCT', processedVolume: 30 });
  const inspected = () =>
    documents.filter(({ kind, isInspect }) => kind === 'inspection' && isInspect).flatMap(({ items }) => items.filter(isOfLine));
  expect(inspected()).toMatchObject([{ stockTypeMean: '次品', defectiveQuantity: 30, qualifiedQuantity: 0 }]);
  expect(take({ defectiveQuantity: 20 })).toBeUndefined();
  expect(inspected()).toMatchObject([{ defectiveQuantity: 10 }]);

  receiving.vodidiStorage.warehousingPlanClosing(plan);
  expect(inspected()).toEqual([]);
  expect(take({ defectiveQuantity: 10 })).toBe('入库计划已结案');
});
