import { textChoice } from '@/components/form/entries';
import { screen, waitFor } from '@testing-library/react-native';
import type { CustomType } from '@/api/records/specialSales/customOrders';
import type { SpecialOrder } from '@/api/records/specialSales/specialOrders';
import type { Choice } from '@/components/picker/choice';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import type { Page } from '@/documents/operation';
import { policyLabels } from '@/screens/vodidi/specialSales/openCustom/openCustomLines';
import { approvalFault } from '@/screens/vodidi/specialSales/openCustom/openCustomOperations';
import { SpecialEditDelivery } from '@/orders/shipping/SpecialEditDelivery';
import { CustomDraft } from '@/screens/vodidi/specialSales/personalized/CustomDraft';
import { productFields } from '@/screens/vodidi/specialSales/personalized/customFields';
import { VodidiSalePersonalized } from '@/screens/vodidi/specialSales/personalized/personalizedScreens';
import { frame } from '../../server/handlers/frame';
import { customOrders } from '../../server/handlers/specialSales/personalized';
import { ordering } from '../../server/handlers/ordering/entry';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { specialOrders } from '../../server/world/ordering/orders';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const names = ['查询', '新增', '修改', '删除', '提交'];
const page = { authorityId: 207, pointList: pointsOf(names) };

beforeAll(() => connectStandIn([customOrders, ordering, orderOperations, frame], 'wangfang'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test('a changed order keeps its own terms, whose payments are void for another amount, and its site', async () => {
  const order = specialOrders.find(({ payTerm, orderStatus }) => payTerm === 'Installment' && orderStatus === 'Wait_Submit')!;
  const { orderNo, firstPayMoney, secondPayMoney } = order as SpecialOrder;
  const site = { itemNumber: 'XM2026', customizeInstallAddressDTO: { contactPerson: '陆萍' } };
  Object.assign(order, site);
  expect([firstPayMoney, secondPayMoney]).toEqual([100.1, 200.2]);
  open(VodidiSalePersonalized, page);
  await tap('修改');
  await tap('确认');
  await screen.findByDisplayValue('7.15');
  await type('规格', '哑光');
  await type('数量', '8');
  await tap('确定');
  await screen.findByText('请先定义完整的付款条件');

  await tap('返回');
  await tap('确认');
  await tap('修改');
  await tap('确认');
  await screen.findByDisplayValue('7.15');
  await type('规格', '哑光');
  await tap('确定');
  await waitFor(() => expect(order.orderMerchandiseDTO[0]!['stardName']).toBe('哑光'));
  expect(order).toMatchObject({ ...site, orderNo, payTerm: 'Installment', firstPayMoney, secondPayMoney, orderStatus: 'Wait_Submit' });
  screen.unmount();
});

test('other goods are described and priced anew, and a deposit can be corrected and taken back', async () => {
  open(VodidiSalePersonalized, page);
  await press('新增');
  await press(/^客户名称/);
  await pick('春晖装饰');
  await press(/^品名/);
  await pick('定制橱柜');
  await press(/^自定义类型/);
  await pick('一字型');
  await tap('去设置');
  await press(/^生态板/);
  await tap('E0级');
  await press(/^阻尼铰链/);
  await tap('缓冲型');
  await tap('确定', -1);
  await type('型号', 'YZ-32');
  await type('单价', '6850');
  await type('数量', '2');
  for (const deposit of ['10000', '1000']) {
    await tap('定金');
    await type('订金', deposit);
    await tap('确定', -1);
    await screen.findByText(`${deposit}.00元`);
  }
  await screen.findByText('1576.11元');
  await tap('定金');
  await type('订金', '');
  await tap('确定', -1);
  await waitFor(() => expect(screen.queryByText('1000.00元')).toBeNull());
  await press(/^品名/);
  await pick('定制木门');
  for (const row of ['型号', '单价', '数量']) expect(screen.getByLabelText(row)).toHaveProp('value', '');
  expect(screen.queryByText('1576.11元')).toBeNull();
  await press(/^品名/);
  await pick('定制橱柜');
  for (const [row, text] of Object.entries({ 型号: 'YZ-32', 单价: '6850', 数量: '2' }))
    expect(screen.getByLabelText(row)).toHaveProp('value', text);
  await screen.findByText('1576.11元');
  await screen.findByText('去修改');
  screen.unmount();
});

test('terms that were entered for a customer come back with it', async () => {
  const choose = async (customer: string): Promise<void> => {
    await press(/^客户名称/);
    await pick(customer);
  };
  open(VodidiSalePersonalized, page);
  await press('新增');
  await choose('春晖装饰');
  await screen.findByText('有款发货');
  await tap('付款条件');
  await press(/^付款条件/, -1);
  await tap('有款下单', -1);
  await tap('确定', -1);
  await screen.findByText('有款下单');
  await choose('江湾酒店');
  await waitFor(() => expect(screen.queryByText('有款下单')).toBeNull());
  await choose('春晖装饰');
  await screen.findByText('有款下单');
  screen.unmount();
});

test('the address of a consignment is entered under the names of a supplier', () => {
  const consignment = { supplierId: '2106', customerId: '7' };
  const dialog = new SpecialEditDelivery({ consignment, onSubmit: () => {}, close: () => {} });
  const address = { contactName: '李工', phone: '13800138000', province: '上海市', provinceCode: '31' };
  const sent = dialog.getShipParams(address);
  expect(sent).toMatchObject({ deliverName: '李工', supplierId: '2106' });
  expect(sent).not.toHaveProperty('customerId');
});

const cupboard = {
  label: '一字型',
  value: '1',
  sizeType: 'LENGTH_HIGH',
  sizeCustomList: [
    { customSizeTypeEnum: 'LENGTH', customMinSize: 60, customMaxSize: 480 },
    { customSizeTypeEnum: 'HIGH', customMinSize: 30 },
  ],
};
const complete = {
  price: textChoice('12.3456'),
  orderNum: textChoice('3'),
  customLength: textChoice('60'),
  customHigh: textChoice('9999'),
  customTypeName: cupboard,
};

test.each([
  [{}, { payTerm: '1' }, undefined],
  [{}, {}, '请设置付款条件!'],
  [{ price: textChoice('1.23456') }, { payTerm: '1' }, '单价请保留4位小数'],
  [{ price: textChoice('0.00') }, { payTerm: '1' }, '单价应大于0'],
  [{ price: textChoice('1.2345678901234567890') }, { payTerm: '1' }, '单价格式不正确'],
  [{ orderNum: textChoice('1.5') }, { payTerm: '1' }, '数量为0以上11位以下的正整数'],
  [{ orderNum: textChoice('1.5'), className: { unitType: 'Weight_Unit' } }, { payTerm: '1' }, undefined],
  [{ orderNum: textChoice('1.23456'), className: { unitType: 'Weight_Unit' } }, { payTerm: '1' }, '数量>0且最大保留4位小数的值'],
  [{ customLength: textChoice('59') }, { payTerm: '1' }, '长应在60-480之间'],
  [{ customHigh: textChoice('29') }, { payTerm: '1' }, '高应在30以上'],
  [{ customHigh: textChoice('很高') }, { payTerm: '1' }, '高格式不正确'],
  [{}, { payTerm: '4' }, '请先定义完整的付款条件'],
])('a custom-made product with %j under %j: %s', (values, terms, fault) => {
  const draft = new CustomDraft({} as Page);
  Object.assign(draft, { values: { ...complete, ...values }, terms });
  expect(draft.fault()).toBe(fault);
});

test('what a type of products leaves no choice of is not asked for', () => {
  const draft = new CustomDraft({} as Page);
  const asked = (colorCustomList: CustomType['colorCustomList'], options: Choice[]) => {
    draft.values = { ...complete, customTypeName: { ...cupboard, colorCustomList } };
    draft.materials = [{ options }];
    draft.terms = { payTerm: '1' };
    const { required } = productFields(draft, draft['page'], 'cm').find(({ name }) => name === 'colorName')!;
    return [required, draft.fault()];
  };
  expect(asked([], [])).toEqual([false, undefined]);
  expect(asked([{ colorId: '1', colorName: '红' }], [textChoice('E0')])).toEqual([true, '请设置关键原料信息']);
});

const inTwoParts = {
  payTerm: 'Installment',
  firstPayTime: '2027-01-01',
  firstPayMoney: 100.1,
  secondPayTime: '2027-02-01',
  secondPayMoney: 200.2,
} as const;

test.each<[SpecialOrder, string | undefined]>([
  [{ payTerm: 'Installment' }, '请定义分期付款'],
  [{ payTerm: 'Installment', firstPayTime: '2027-01-01', firstPayMoney: 5 }, undefined],
  [{ ...inTwoParts, orderDealTotalPrice: 300.3 }, undefined],
  // The order's total was changed after the instalments were defined.
  [{ ...inTwoParts, orderDealTotalPrice: 500.5 }, '请定义分期付款'],
  [{ payTerm: 'CashShip', orderCategory: 'INVENTORY_SHORTAGE', firstPayMoney: 0 }, '请先修改订单，定义分期付款条件！'],
  [{ payTerm: 'CashShip', orderCategory: 'INVENTORY_SHORTAGE', firstPayMoney: undefined }, undefined],
])('an open custom order %j cannot be approved: %s', (order, fault) => {
  expect(approvalFault(order)).toBe(fault);
});

test('a main line names all its policies, any other line its first', () => {
  const codes = { policyType: ['Base', 'Non'], selectedPolicyList: ['Base_Authorization', 'Base', 'Tying'] };
  expect(policyLabels({ ...codes, isMain: true })).toEqual(['基础政策', '基础政策', '搭售']);
  expect(policyLabels({ policyType: '', selectedPolicyList: ['Tying', 'Base'] })).toEqual(['搭售']);
});
