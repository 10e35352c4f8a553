import { screen, waitFor } from '@testing-library/react-native';
import type { AccessorySale } from '@/api/records/afterSale/afterSale';
import { FormEntries } from '@/components/form/FormEntries';
import type { FormField } from '@/components/form/formField';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { VodidiSaleAfterAccessoryDetail, VodidiSaleAfterService } from '@/screens/vodidi/afterSale/afterSaleScreens';
import { checkPlan, givenPlan, listedPlan, namedPlan } from '@/screens/vodidi/afterSale/kit/instalments';
import { addPart, partFields, type PartForm } from '@/screens/vodidi/afterSale/kit/spareParts';
import { videoFault } from '@/screens/vodidi/afterSale/promoVideos/videoEntry';
import { addStaff, dispatchBody } from '@/screens/vodidi/afterSale/maintenance/dispatch';
import { afterSale } from '../../server/handlers/afterSale/afterSale';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { page as paged } from '../../server/handlers/page';
import { saleDemands } from '../../server/handlers/saleProjects/demand';
import { saleProjects } from '../../server/handlers/saleProjects/project';
import { accessorySales, repairs } from '../../server/world/afterSale/afterSale';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const names = ['查询', '新增', '修改', '删除', '提交', '停启用', '审批', '取消', '分期付款'];
const page = { authorityId: 206, pointList: pointsOf(names) };

beforeAll(() => connectStandIn([afterSale, orderOperations, organization, saleDemands, saleProjects], 'wangfang'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const knife = { value: '7004', label: '切割刀' };
const add = (unitPrice: string, orderQuantity: string, unitType?: string) =>
  addPart(
    [{ materialId: '7004', unitPrice: '36.5' }],
    { productName: { ...knife, unitType }, unitPrice: { value: unitPrice }, orderQuantity: { value: orderQuantity } },
    () => ({}),
  );

test.each([
  ['', '1', undefined, '请填写单价'],
  ['01', '1', undefined, '单价格式不正确'],
  ['1.00001', '1', undefined, '单价格式不正确'],
  ['123456789012', '1', undefined, '单价格式不正确'],
  ['5', '1.5', undefined, '下单量为0以上11位以下的正整数'],
  ['5', '1.55555', 'Weight_Unit', '下单量>0且最大保留4位小数的值'],
  ['36.5', '1', undefined, '请勿重复添加'],
])('a part for %s, %s of it, is refused', (price, quantity, unitType, fault) =>
  expect(() => add(price, quantity, unitType)).toThrow(fault),
);

test('a part can be free, and the same one have another price', () => {
  expect(add('0', '2').at(-1)).toMatchObject({ unitPrice: '0', businessDealTotalPrice: '0.00' });
  expect(add('0.1', '0.3', 'Weight_Unit').at(-1)).toMatchObject({ businessDealTotalPrice: '0.03' });
});

test('another part does not take the price of the last one', () => {
  const entries: FormEntries<PartForm> = new FormEntries<PartForm>({ rows: (held) => partFields(held), draw: () => undefined });
  const [part, price] = entries.rows as [FormField<PartForm>, FormField<PartForm>];
  entries.choose(part, knife);
  entries.type(price, '36');
  entries.enter();
  entries.choose(part, { value: '7005', label: '滚筒刷' });
  expect(entries.values).toMatchObject({ productName: { value: '7005' }, unitPrice: undefined });
});

test('somebody goes once for each department', () => {
  const one = addStaff([], { departmentName: { value: 1 }, staffName: { value: 7, label: '谭启明 ZH0054', staffName: '谭启明' } });
  expect(one[0]?.staffName).toBe('谭启明');
  expect(() => addStaff(one, { departmentName: { value: 1 }, staffName: { value: 7 } })).toThrow('请勿重复添加');
  expect(addStaff(one, { departmentName: { value: 2 }, staffName: { value: 7 } })).toHaveLength(2);
});

const [person, part] = [{ staffId: '7' }, { materialId: '1', unitName: '把' }];
const date = { startTime: '2026-12-24', endTime: '2026-12-25' };
const term = { value: '4' };

test.each([
  [[], { date }, [], '请先添加派工信息'],
  [[person], {}, [], '请选择计划服务时间'],
  [[person], { date }, [part], '请选择付款条件'],
  [[person], { date, payTerm: term }, [], '请添加零配件信息'],
])('a dispatch that lacks something is refused (%#)', (people, plan, parts, fault) =>
  expect(() => dispatchBody(people, plan, parts)).toThrow(fault),
);

test('people may go without parts', () =>
  expect(dispatchBody([person], { date }, [])).toMatchObject({ startDate: '2026-12-24', paymentTerms: { payTerm: null } }));

const sold = (amounts: string[], plan: Partial<AccessorySale>): AccessorySale => ({
  payTerm: '4',
  itemDTOS: amounts.map((businessDealTotalPrice) => ({ businessDealTotalPrice })),
  ...plan,
});
const payments = (...amounts: number[]) =>
  amounts.map((payMoney, index) => ({ payNumber: index + 1, payTime: `2027-0${index + 1}-01`, payMoney }));

test.each([
  ['is missing', sold(['300'], { paymentTerms: { payTerm: '4' } }), '分期付款必须填写完整'],
  ['was made for other goods', sold(['300'], { paymentTerms: { payDetailList: payments(100, 150) } }), '分期付款总金额不等于出售金额'],
  ['comes as a list', sold(['300.3'], { paymentTerms: { payDetailList: payments(100.1, 200.2) } }), undefined],
  ['has names', sold(['300.3'], { paymentTerms: namedPlan.toTerms(payments(100.1, 200.2)) }), undefined],
  ['stands on the sale itself', sold(['300.3'], namedPlan.toTerms(payments(100.1, 200.2)) as AccessorySale), undefined],
  ['pays for parts of a cent', sold(['161.1111', '0.0044'], { paymentTerms: listedPlan.toTerms(payments(100, 61.12)) }), undefined],
])('a sale whose plan %s', (_case, sale, fault) => {
  if (fault) expect(() => checkPlan(sale)).toThrow(fault);
  else expect(() => checkPlan(sale)).not.toThrow();
});

test.each([
  ['other goods', payments(100, 150), [100, 200]],
  ['more payments than are allowed here', payments(100, 50, 50, 100), [100, 50, 150]],
])('a plan that was made for %s begins with what is left for its last payment', (_case, payDetailList, amounts) => {
  const { paymentTerms } = givenPlan(sold(['300'], { paymentTerms: { payDetailList } }), 3);
  expect(paymentTerms?.payDetailList?.map(({ payMoney }) => payMoney)).toEqual(amounts);
  expect(paymentTerms?.payDetailList?.at(-1)?.payTime).toBe(payDetailList.at(-1)?.payTime);
});

test.each([
  ['a.webm', 1, '仅支持MP4视屏上传'],
  ['a.mp4.exe', 200 * 1024 ** 2, '仅支持MP4视屏上传'],
  ['a.MP4', 100 * 1024 ** 2, '视频大小过大,仅支持100M以内'],
  ['a.mp4', 100 * 1024 ** 2 - 1, undefined],
])('the video %s of %i bytes', (name, size, fault) => expect(videoFault({ name, size })).toBe(fault));

test('a sale that was written under one menu has its approver and its instalments under the other', async () => {
  accessorySales.splice(0);
  open(VodidiSaleAfterService, { ...page, subject: 'AFTER_SALE_ACCESSORIES' });
  await press('新增');
  expect(await screen.findByLabelText('维修单号 请选择')).toBeDisabled();
  await press('客户名称 请选择');
  await tap('上海江湾酒店有限公司');
  await press('维修单号 请选择');
  await tap(/^SX/, -1);
  await press('零配件 请选择');
  await tap('石匠 瓷砖切割刀');
  await type('单价', '150.15');
  await type('数量', '2');
  // The payment terms can be chosen while a line is half entered.
  await press('付款条件 请选择');
  await tap('分期付款');
  await tap('确定', -1);
  await waitFor(() => expect(accessorySales[0]).toMatchObject({ businessStatus: 'Wait_Submit', payTerm: '4', sourceProductId: '7005' }));

  const [sale] = accessorySales;
  afterSale.vodidiOrder.payUpdateAfterSale({
    approveNo: sale!.approveNo,
    paymentTerms: { payTerm: '4', ...listedPlan.toTerms(payments(100.1, 100.1, 50, 50.1)) },
  });
  afterSale.vodidiOrder.submit({ ids: [sale!.id], moduleId: 1 });
  screen.unmount();
  open(VodidiSaleAfterAccessoryDetail, { ...page, dispatchNo: sale!.approveNo, auditState: 'Wait_Audit', _sourceType: 'approval' });
  expect(await screen.findByText('审批')).toBeEnabled();
  expect(screen.queryByText('定义分期')).toBeNull();
});

/** Opens the list with the sale of one brush. Its customer is missing, or known by name alone. */
function openSaleOfBrush(payTerm: string, purchaseEnterpriseName = ''): void {
  accessorySales.splice(0);
  afterSale.vodidiOrder.saveAfterSaleAfterSale({
    purchaseEnterpriseName,
    maintenanceNo: '',
    sourceProductName: '',
    payTerm,
    itemDTOS: [{ materialId: '7005', productName: '滚筒刷', unitPrice: '15', orderQuantity: '1', businessDealTotalPrice: '15.00' }],
  });
  open(VodidiSaleAfterService, { ...page, subject: 'AFTER_SALE_ACCESSORIES' });
}

test('a sale that is paid by instalments is not submitted without its plan', async () => {
  openSaleOfBrush('4');
  await tap('提交');
  await tap('确认');
  await screen.findByText('分期付款必须填写完整');
  expect(accessorySales[0]!.businessStatus).toBe('Wait_Submit');
});

test.each(['', '宁波北岸商行有限公司'])('a sale can be given the customer and the repair that it does not say (%#)', async (name) => {
  openSaleOfBrush('0', name);
  await tap('修改');
  await press(`客户名称 ${name || '请选择'}`);
  await tap('上海江湾酒店有限公司');
  await press('维修单号 请选择');
  await tap(/^SX/, -1);
  await tap('确定', -1);
  await waitFor(() => expect(accessorySales[0]).toMatchObject({ purchaseEnterpriseName: '上海江湾酒店有限公司', sourceProductId: '7005' }));
});

test('the list says who comes for a repair, and when', async () => {
  const { startDate, endDate } = repairs.find(({ maintenanceDispatchList: people }) => people?.[0]?.staffName === '谭启明')!;
  open(VodidiSaleAfterService, page);
  await tap('已派工');
  await screen.findByText('谭启明');
  screen.getByText(`${String(startDate)} ~ ${String(endDate)}`);
});

test('a report that was sent back is cancelled as what its tab lists', async () => {
  const maintenanceCancel = jest.fn();
  const maintenancePage = (asked: object) => paged([{ id: '1', approveNo: 'SX1', businessStatus: 'ALREADY_REJECT' as never }], asked);
  connectStandIn([{ vodidiOrder: { maintenancePage, maintenanceCancel } }, afterSale], 'wangfang');
  open(VodidiSaleAfterService, { ...page, tabValue: 'Wait_Edit' });
  await tap('待修改');
  await tap('取消', -1);
  await tap('确认');
  await waitFor(() =>
    expect(maintenanceCancel.mock.lastCall).toMatchObject([{ approveNo: 'SX1', businessStatus: 'Wait_Edit' }, 'wangfang']),
  );
});
