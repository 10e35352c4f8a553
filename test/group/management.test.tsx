import { memberCompanies } from '@/screens/group/kit/groupLists';
import { screen, waitFor } from '@testing-library/react-native';
import type { ApprovalRequest } from '@/api/records/group/approvalRequests';
import type { GroupPurchaseLine } from '@/api/records/group/groupPurchases';
import type { ManagerSale } from '@/api/records/group/managerSales';
import { offeredFirst } from '@/components/form/lookup';
import { Toast } from '@/core/overlay/Toast';
import { toRow } from '@/documents/facts';
import { moneyFacts, sumOf } from '@/screens/group/approvals/approvalRequests';
import { GroupGmPaymentApproval, GroupGmPurchaseApprovalDetail } from '@/screens/group/approvals/approvalScreens';
import { addLine, changeQuantity as changePurchased, entryOf as purchaseOf } from '@/screens/group/purchase/purchaseLines';
import { GroupPurchase } from '@/screens/group/purchase/purchaseScreens';
import { addProduct, changeQuantity, checkDays, entryOf, linesOf, payInfoOf } from '@/screens/group/sales/saleLines';
import { GroupManagerSale, GroupManagerSaleDetail } from '@/screens/group/sales/saleScreens';
import { packingChoices } from '@/orders/goods/packing';
import { groupManagement } from '../../server/handlers/group/management';
import { independentOrders } from '../../server/handlers/saleProjects/independent';
import { organization } from '../../server/handlers/organization';
import { approvalRequests } from '../../server/world/group/approvals';
import { groupPurchases } from '../../server/world/group/purchase';
import { managerSales } from '../../server/world/group/sales';
import { closeKeyboard, connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

/** The server decides who buys and sells, so the page has no further permissions. */
const opened = { authorityId: 7, pointList: pointsOf(['查询']) };
const tables = [groupManagement, independentOrders, organization];
const value = (entered: unknown) => ({ value: entered });
afterEach(() => Toast.hide());

test.each([
  ['2', '', '货到付款时间不能为空'],
  ['2', '0', '货到付款时间格式不正确'],
  ['2', '3.5', '货到付款时间格式不正确'],
  ['2', '366', '货到付款时间为大于0的正整数且不能大于365天'],
  ['2', '365', undefined],
  ['1', '', undefined],
])('a sale on term %s within "%s" days: %s', (payTerm, days, fault) => {
  const check = (): void => checkDays({ payTerm: value(payTerm), maxPayDayAfterReceipt: value(days) });
  if (fault) expect(check).toThrow(fault);
  else expect(check).not.toThrow();
});

test('a product that is sold already gets more of it, at the new price', () => {
  const entered = { product: { productId: '7', unitType: 'Quantity_Unit' }, price: value('8.5'), orderNum: value('3') };
  const lines = addProduct([{ materialId: '7', orderQuantity: 2, unitPrice: 9 }], entered);
  expect(lines).toEqual([{ materialId: '7', orderQuantity: 5, unitPrice: '8.5' }]);
  expect(() => addProduct(lines, { ...entered, price: value('12.34567') })).toThrow('单价格式不正确');
  expect(() => addProduct(lines, { ...entered, orderNum: value('2.5') })).toThrow('采购量为0以上11位以下的正整数');
});

test('goods of a saved sale may be measured, as it does not say how', () => {
  const [line] = linesOf({ productEntities: [{ productId: '1', purchaseQuantity: 2.5, unitPrice: 4 }] });
  expect(entryOf([line!], {}).productEntities).toMatchObject([{ purchaseQuantity: 2.5 }]);
  expect(changeQuantity(line!, '3.25').orderQuantity).toBe(3.25);
  expect(() => changeQuantity(line!, '2.12345')).toThrow('采购量>0且最大保留4位小数的值');
});

describe('when a sale is paid', () => {
  const sale: ManagerSale = { id: '5', productEntities: [{ unitPrice: 10, purchaseQuantity: 30 }] };
  const terms = (payType: string, amounts: number[], days?: string) => ({
    values: { payType: value(payType), days: value(days) },
    instalments: amounts.map((payMoney, index) => ({ payNumber: index + 1, payTime: `2030-01-0${index + 1}`, payMoney })),
  });

  test('is sent with every payment', () =>
    expect(payInfoOf(sale, terms('PERIODPAYMONEY', [100, 200]))).toEqual({
      id: '5',
      payTerm: '4',
      firstPayTime: '2030-01-01 00:00:00',
      firstPayMoney: 100,
      secondPayTime: '2030-01-02 00:00:00',
      secondPayMoney: 200,
    }));

  test('in two parts leaves no third one', () =>
    expect(payInfoOf({ ...sale, thirdPayTime: '2030-01-03', thirdPayMoney: 50 }, terms('PERIODPAYMONEY', [100, 200]))).toMatchObject({
      secondPayMoney: 200,
      thirdPayTime: '',
      thirdPayMoney: '',
    }));

  test('has to add up', () => expect(() => payInfoOf(sale, terms('PERIODPAYMONEY', [100, 199]))).toThrow('分期付款总金额不等于出售金额'));

  test('is never a part of a cent', () => {
    const terms = { values: { payType: value('PERIODPAYMONEY') }, instalments: [{ payNumber: 1, payMoney: 3.09 }] };
    expect(payInfoOf({ productEntities: [{ unitPrice: 1.2345, purchaseQuantity: 2.5 }] }, terms).firstPayMoney).toBe(3.09);
  });

  test('keeps the days', () =>
    expect(payInfoOf(sale, terms('GOODSPAYMONEY', [], '30'))).toEqual({ id: '5', payTerm: '2', maxPayDayAfterReceipt: '30' }));
});

describe('a purchase in packs', () => {
  const pack = { packageValue: 10, smallUnitName: '把', bigUnitName: '盒', childList: [{ packageValue: 12, bigUnitName: '箱' }] };
  const packings = packingChoices([pack]);
  const product = { productId: '7', unitType: 'Quantity_Unit' };
  const chain = { value: [packings[0]!, packings[0]!.children![0]!] };
  const buy = (lines: GroupPurchaseLine[], orderNum: string, packageName?: typeof chain): GroupPurchaseLine[] =>
    addLine(lines, { product, packageName, orderNum: value(orderNum), price: value('1.5'), facts: { packings } });

  test('counts base units, too', () => {
    const [line] = buy([], '3', chain);
    expect(line).toMatchObject({ packagingQuantity: 3, purchaseQuantity: 360 });
    expect(changePurchased(line!, '2')).toMatchObject({ packagingQuantity: 2, purchaseQuantity: 240 });
    expect(() => changePurchased(line!, '两箱')).toThrow('采购量为0以上11位以下的正整数');
  });

  test('stands apart from the same goods without packs', () => {
    const lines = buy(buy(buy([], '3', chain), '5'), '1', chain);
    expect(lines.map(({ purchaseQuantity }) => purchaseQuantity)).toEqual([480, 5]);
    expect(purchaseOf({}, lines).productReqDTOList).toBe(lines);
  });
});

test.each([
  ['PENDING_APPROVAL', 'A1', '申请单号', 'A1'],
  ['EFFECTIVE', 'A1', '批准单号', 'A1'],
  ['INVALID', undefined, '申请单号', 'B1'],
] as const)('a request in %s that was numbered %s shows its %s', (status, applyNo, label, number) => {
  expect(toRow(moneyFacts({ applyNo, billNo: 'B1' }, status)[0]!)).toMatchObject({ label, value: number });
});

test.each([
  [0, '¥0.00'],
  [undefined, undefined],
])('a request for %s yuan is not taken for another sum: %s', (applyMoney, value) => {
  expect(moneyFacts({ applyMoney }, 'PENDING_APPROVAL')[2]).toEqual(['金额', value]);
});

test.each([
  ['a sale', GroupManagerSale, 'vodidiSale', 'getCompanyInfoAll'],
  ['a purchase', GroupPurchase, 'product', 'getNoLinkSupplierForCentralized'],
])('%s is not changed while nobody knows the relation to its partner', async (_name, Screen, group, method) => {
  connectStandIn([{ [group]: { [method]: () => Promise.reject('服务器开小差了') } } as never, ...tables], 'chenjing');
  open(Screen, opened);
  await tap('修改');
  await screen.findByText('服务器开小差了');
  expect(screen.queryByText('确定')).toBeNull();
});

test('what goods come to is only said where there are some, and all have a price', () => {
  const goods: ApprovalRequest['productInfoDTOS'] = [{ businessDealPrice: '2.5', businessQuantity: 4 }];
  expect(sumOf({ productInfoDTOS: goods })).toContain('总额：¥10.00');
  expect(sumOf({ productInfoDTOS: [...goods, { businessQuantity: 1 }] })).toContain('总额：--');
  expect(sumOf({ productInfoDTOS: [] })).toBeUndefined();
});

test('companies are looked for among those of the group, as the server counts its pages', async () => {
  const selectCompanyName = jest.fn(groupManagement.groupGm.selectCompanyName);
  connectStandIn([{ groupGm: { selectCompanyName } }]);
  const permission = { check: true, rel: '7,1' };
  expect(await offeredFirst(memberCompanies, permission, { childrenCompanyName: '筑和' })).toHaveLength(4);
  const asked = { approvalStatus: 'EFFECTIVE', current: 1, size: 20, childrenCompanyName: '筑和', rel: '7,1' };
  expect(selectCompanyName.mock.calls[0]![0]).toEqual(asked);
});

test('requests are found by their company', async () => {
  connectStandIn(tables);
  open(GroupGmPaymentApproval, opened);
  await screen.findByText('共有6条业务信息');
  await press('搜索');
  await press(/^公司名称/);
  await pick('杭州筑和贸易有限公司');
  await tap('确定');
  await screen.findByText('共有1条业务信息');
});

test('a request without goods still says whose it is', async () => {
  connectStandIn(tables);
  const request = approvalRequests.find(
    ({ approvalCategory, productInfoDTOS }) => approvalCategory === 'PURCHASE_APPROVAL' && !productInfoDTOS,
  )!;
  open(GroupGmPurchaseApprovalDetail, { ...opened, ...request, tabValue: request.status });
  await screen.findByText(`单据号:${request.billNo}`);
  expect(screen.getByText(request.childrenCompanyName!)).toBeTruthy();
});

describe('a sale', () => {
  const check = jest.fn(groupManagement.vodidiOrder.addGroupOrderCheck);
  beforeEach(() => {
    check.mockClear();
    connectStandIn([{ vodidiOrder: { addGroupOrderCheck: check } }, ...tables], 'chenjing');
  });

  test('of somebody else can be approved, but neither changed nor cancelled', async () => {
    open(GroupManagerSale, opened);
    await screen.findByText('共有3条业务信息');
    const isOpen = (name: string): boolean => !screen.getAllByRole('button', { name }).at(-1)!.props.accessibilityState?.disabled;
    expect(['取消', '修改', '审批'].map(isOpen)).toEqual([false, false, true]);
  });

  test('is priced again without the line that was taken out, and keeps a customer who has another name by now', async () => {
    const sale = managerSales.find(({ payCategory }) => payCategory === 'Installment')!;
    sale.customerName = '春晖老店';
    open(GroupManagerSale, opened);
    await tap('修改', 1);
    await press('删除内墙乳胶漆');
    await waitFor(() => expect(check).toHaveBeenCalledTimes(1));
    expect(check.mock.calls[0]![0]).toMatchObject({ customerId: sale.relationId, orderMerchandiseDTO: [{ materialId: '7005' }] });
    await tap('确定');
    await screen.findByText('操作成功');
    expect(sale).toMatchObject({ customerName: '春晖老店', relationId: sale.relationId, productEntities: [{ productId: '7005' }] });
  });

  test('is not agreed to before its instalments are defined', async () => {
    connectStandIn(tables, 'shenguoping');
    const sale = managerSales.find(({ payCategory }) => payCategory === 'Installment')!;
    open(GroupManagerSaleDetail, { ...opened, id: sale.id, tabValue: sale.status });
    await screen.findByText('分期付款（待定义）');
    const agree = async (): Promise<void> => {
      await tap('审批');
      await tap('审批结果');
      await pick('同意');
      await tap('确定');
    };
    await agree();
    await screen.findByText('请先定义完整的付款条件');
    expect(sale.status).toBe('PENDING_APPROVAL');
    // Meanwhile the author defines the payment terms.
    Object.assign(sale, { firstPayTime: '2026-12-25', firstPayMoney: 300 });
    await tap('确定');
    await screen.findByText('单据已有变化，请核对后再处理');
    await agree();
    await waitFor(() => expect(sale.status).toBe('EFFECTIVE'));
  });
});

test('a purchase whose goods were all taken out can be for another company', async () => {
  connectStandIn(tables);
  open(GroupPurchase, opened);
  await screen.findByText('共有2条业务信息');
  await tap('修改', 1);
  await press('删除滚筒刷');
  await press(/^成员单位/);
  await pick('杭州筑和贸易有限公司');
  await screen.findByText('请选择供应商名称');
  await tap('返回');
  await tap('确认');
});

test('a purchase is changed in packs, and keeps the supplier', async () => {
  connectStandIn(tables);
  const [purchase] = groupPurchases;
  open(GroupPurchase, opened);
  await tap('修改');
  await screen.findByText('添加');
  const [quantity] = await screen.findAllByLabelText('内墙乳胶漆采购量');
  expect(quantity!.props.value).toBe('8');
  await press('删除内墙乳胶漆', 1);
  await type('内墙乳胶漆采购量', '9');
  closeKeyboard();
  await tap('确定');
  await screen.findByText('操作成功');
  expect(purchase).toMatchObject({
    suppierId: '2003',
    relationId: '3003',
    prductionList: [{ packagingQuantity: 9, purchaseQuantity: 180 }],
  });
});
