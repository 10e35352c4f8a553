/*
 * Tests the lists of materials, the processing fees and the unit conversions. providedBy and
 * conversionBody are called directly for their rules, while the screens run against connected
 * handlers and change the shared world. Several tests follow one record through its states, from
 * submitted to approved or from stopped to deleted, so the order of the taps is the order that the
 * states require. What a user may press is set by the pointList given to each screen.
 */
import { textChoice } from '@/components/form/entries';
import { screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import type { ConversionValues } from '@/screens/vodidi/equipment/technology/ConversionDialog';
import { providedBy } from '@/screens/vodidi/equipment/technology/processBoms';
import {
  VodidiTechnologyBom,
  VodidiTechnologyProcessBom,
  VodidiTechnologyProcessingFee,
  VodidiTechnologyUnitConvert,
} from '@/screens/vodidi/equipment/technology/technologyScreens';
import { conversionBody } from '@/screens/vodidi/equipment/technology/unitConversions';
import { drawingSync } from '../../server/handlers/equipment/drawingSync';
import { entrustingCompanies } from '../../server/handlers/specialSales/fiduciary';
import { materialBoms } from '../../server/handlers/equipment/materialBoms';
import { organization } from '../../server/handlers/organization';
import { processingFees } from '../../server/handlers/specialSales/processingFees';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { unitConversions } from '../../server/handlers/equipment/unitConversions';
import { processBoms, productionBoms } from '../../server/world/equipment/materialBoms';
import { specialOrders } from '../../server/world/ordering/orders';
import { conversions } from '../../server/world/equipment/unitConversions';
import { connectStandIn, open, pointsOf, tap } from '../standIn';

beforeAll(() => connectStandIn([materialBoms, drawingSync, unitConversions, processingFees, purchasing, organization]));
afterEach(() => Toast.hide());

test('a supplier gets what was chosen; who provides the rest, the list of materials says', () => {
  const materials = [
    { productId: '1', materialProvideWay: 'SUPPLIERPROVIDE' },
    { productId: '2', materialProvideWay: undefined },
    { productId: '3', materialProvideWay: 'SUPPLIERPROVIDE' },
  ];
  // The two chosen materials become OURPROVIDE, and the second stays undefined. The result follows
  // the order of the list, 1, 2, 3, not that of the choice, 3, 1.
  expect(providedBy(materials, [{ productId: '3' }, { productId: '1' }])).toEqual([
    { productId: '1', materialProvideWay: 'OURPROVIDE' },
    { productId: '2', materialProvideWay: undefined },
    { productId: '3', materialProvideWay: 'OURPROVIDE' },
  ]);
  // A material that is no longer in the list isn't left out silently.
  expect(() => providedBy(materials, [{ productId: '3' }, { productId: '9' }])).toThrow('请重新选择');
});

const granted = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

test('a supplier is offered to orders once its list was approved, and its materials stay its own when that is changed', async () => {
  const [list] = processBoms;
  // The companies are asked for anew on each call, so the same function shows the state before and
  // after the approval.
  const isOffered = () => entrustingCompanies({ processType: 'ENTRUST' }).itemList.some(({ companyId }) => companyId === list!.customerId);
  // Copied deeply, as saving may change the list in place and the comparison would then see one
  // object twice.
  const before = structuredClone(list!.items);
  open(VodidiTechnologyProcessBom, granted);
  await tap('修改');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(list!.items).toEqual(before);
  // Saving isn't enough: the supplier must still be missing here, or its presence after the
  // approval would prove nothing.
  expect(isOffered()).toBe(false);
  await tap('提交');
  await tap('确认');
  // A submitted list is found under another tab, so the test has to switch before it can approve.
  await tap('待审批');
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await waitFor(() => expect(isOffered()).toBe(true));
});

test('an order for work that was approved stands among the fees', async () => {
  const order = specialOrders.find(
    ({ orderCategory, orderStatus }) => orderCategory === 'Subcontract_Order' && orderStatus === 'ACCEPT_ORDER_STATUS',
  )!;
  open(VodidiTechnologyProcessingFee, granted);
  // The accepted order was never entered as a fee, yet its number has to appear in this list.
  await screen.findByText(`订单号：${order.orderNo}`);
});

/**
 * A valid conversion, from which each case below spoils something. Its ratio is '234567.8901',
 * eleven characters with the point, and the same text with one more digit in front is refused.
 */
const conversion: ConversionValues = {
  productId: { value: 1, unitName: '片' },
  leftType: textChoice('Weight_Unit'),
  rightValue: { ...textChoice('千克'), unitId: '12', unitName: '千克' },
  replaceValue: textChoice('1234567.8901'.slice(1)),
};

// The values are laid over the valid conversion, and an explicit undefined removes an entry. The
// first row lacks both product and type but expects the message for the product, so that is
// checked first. The ratios fail as zero, for five decimals, for one digit too many and for the
// exponent.
test.each<[string, ConversionValues]>([
  ['产品信息不能为空！ ', { productId: undefined, leftType: undefined }],
  ['转换单位类型不能为空！ ', { leftType: undefined }],
  ['转换单位单位不能为空！ ', { rightValue: undefined }],
  ['转换比例不能为空！ ', { replaceValue: undefined }],
  ...['0', '1.23456', '1234567.8901', '1e3'].map((ratio): [string, ConversionValues] => [
    '转换比例大于零11位以下的数字(最多4位小数) ',
    { replaceValue: textChoice(ratio) },
  ]),
])('a conversion is refused: %s', (fault, values) => {
  expect(() => conversionBody({ ...conversion, ...values })).toThrow(fault);
  // The unspoiled conversion has to pass, which shows that the fault came from the changed entry.
  // The ratio is sent as text.
  expect(conversionBody(conversion).unitConvertSaveDtoList).toMatchObject([{ replaceUnitName: '千克', replaceValue: '234567.8901' }]);
});

/**
 * False for a button that is disabled as well as for one that isn't there.
 */
const isPressable = (name: string): boolean => screen.queryAllByRole('button', { name, disabled: false }).length > 0;

test.each([
  [['取消'], ['停启用', '取消']],
  [['提交'], ['停启用', '提交']],
  // In other lists, the permission 停启用 also allows these operations.
  [[], ['停启用']],
])('of a conversion only %j is offered to who may %j', async (offered, points) => {
  open(VodidiTechnologyUnitConvert, { authorityId: 7, pointList: pointsOf(['查询', ...points]) });
  // The record must be on the screen first, since before that no button is pressable and the empty
  // case would pass too early.
  await screen.findByText(conversions[0]!.applyNo);
  expect(['取消', '修改', '提交'].filter(isPressable)).toEqual(offered);
});

test('a list of materials is stopped by who may also start one, and deleted then', async () => {
  const { bomNo } = productionBoms.find(({ status }) => status === 'EFFECTIVE')!;
  open(VodidiTechnologyBom, { authorityId: 7, pointList: pointsOf(['查询', '停用']), tabIndex: '已生效' });
  await screen.findByText(bomNo);
  // 停用 alone isn't enough. The button works below, where 启用 is granted too.
  expect(isPressable('停用')).toBe(false);
  screen.unmount();
  open(VodidiTechnologyBom, { authorityId: 7, pointList: pointsOf(['查询', '删除', '停用', '启用']), tabIndex: '已生效' });
  await tap('停用');
  await tap('确认');
  // The list is looked up again by its number, so the check holds even if the record was replaced.
  await waitFor(() => expect(productionBoms.find((bom) => bom.bomNo === bomNo)).toMatchObject({ status: 'EXPIRED' }));
  // A stopped list moves to this tab, and it is deleted from there.
  await tap('已失效');
  await screen.findByText(bomNo);
  await tap('删除');
  await tap('确认');
  await screen.findByText('删除成功');
});
