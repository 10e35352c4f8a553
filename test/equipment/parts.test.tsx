/*
 * Follows tools, craft equipment and spare parts from their forms to the stored records. Screens
 * are filled in as a user would do it, then the first entries of the world's arrays are compared.
 * Where a document must already be submitted or approved, the handlers are called directly,
 * without a screen. Two tests call purchaseBody and addPart alone, for their limits on numbers.
 * The arrays live on from test to test, so a position such as craftPurchases[1] means whatever the
 * earlier tests have left there.
 */
import { textChoice } from '@/components/form/entries';
import { screen, waitFor } from '@testing-library/react-native';
import { product } from '@/api/product';
import { Toast } from '@/core/overlay/Toast';
import { purchaseBody } from '@/screens/vodidi/equipment/parts/craftPurchases';
import { addPart } from '@/screens/vodidi/equipment/parts/PartsDialog';
import {
  VodidiCraftEquipPurchase,
  VodidiCraftEquipPurchaseDetail,
  VodidiDevicePartsReceive,
  VodidiDevicePartsReceiveDetail,
  VodidiToolReceive,
  VodidiToolScrap,
} from '@/screens/vodidi/equipment/parts/partsScreens';
import { craftEquipment } from '../../server/handlers/equipment/craftPurchases';
import { handTools } from '../../server/handlers/equipment/handTools';
import { organization } from '../../server/handlers/organization';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { partsRequisitions } from '../../server/handlers/equipment/spareParts';
import { craftPurchases } from '../../server/world/equipment/craftPurchases';
import { regularUpkeep, type StoredUpkeep } from '../../server/world/equipment/maintenance';
import { toolReceipts, toolScraps } from '../../server/world/equipment/handTools';
import { requisitions } from '../../server/world/equipment/spareParts';
import { issue, plans, type StockOutPlan } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([handTools, craftEquipment, partsRequisitions, purchasing, organization]));
afterEach(() => Toast.hide());

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '取消', '审批', '停启用']) };

test('a department writes off no more tools than it was given', async () => {
  open(VodidiToolReceive, everything);
  await press('新增');
  await press(/^领用部门/);
  await tap('技术部');
  await press(/^工具名称/);
  await pick('内六角扳手');
  // '03' is refused for its leading zero, although its value would do. The same form then accepts
  // '3' and stores it as a number.
  await type('计划量', '03');
  await press(/^领用人/);
  await tap(/^汪洋/);
  await tap('确定');
  await screen.findByText('数量为非零正整数');
  await type('计划量', '3');
  await tap('确定');
  await waitFor(() => expect(toolReceipts[0]).toMatchObject({ toolName: '内六角扳手', planQuantity: 3, departmentName: '技术部' }));
  // The number is kept to recognize this request on the scrap screen, which has to find it by
  // itself.
  const { receiveNo, toolReceiveId } = toolReceipts[0]!;
  // Submitting comes before approving. Both go straight to the handlers, so that the department
  // has its three tools when the second screen opens.
  handTools.vodidiProduction.toolReceiveSubmit({ ids: [toolReceiveId], moduleId: 7 });
  handTools.vodidiProduction.toolReceiveApprove({ ids: [toolReceiveId], approvalOperate: 'Agree', approvalRemark: '' }, 'shenguoping');
  screen.unmount();

  open(VodidiToolScrap, everything);
  await press('新增');
  await press(/^部门名称/);
  await tap('技术部');
  // The department has one tool, from one request.
  await screen.findByText(receiveNo);
  // Three tools were given out: 4 is one too many, while 3, the whole stock, is still allowed.
  await type('报废数量', '4');
  await tap('确定');
  await screen.findByText('数量不能大于领用库存数量');
  await type('报废数量', '3');
  await tap('确定');
  await waitFor(() => expect(toolScraps[0]).toMatchObject({ receiveNo, quantity: 3 }));
  // When the document is changed, its own quantity is still available.
  await tap('修改');
  // All three are written off by now. The 2 can pass just because the document's own 3 count as
  // available again.
  await type('报废数量', '2');
  await tap('确定');
  await waitFor(() => expect(toolScraps[0]).toMatchObject({ quantity: 2 }));
});

test('where a department has several tools, or none, nothing is chosen for it', async () => {
  open(VodidiToolScrap, everything);
  await press('新增');
  await press(/^部门名称/);
  await tap('设备部', -1);
  await press(/^工具名称/);
  await tap(/^数显游标卡尺/, -1);
  await press(/^领用单号/);
  // This department has two requests for the same tool, so both are offered as radios. In the test
  // before, the single request was filled in without a press.
  expect(await screen.findAllByRole('radio')).toHaveLength(2);
  await press('返回', -1);
  await press(/^部门名称/);
  await tap('总经办');
  await press(/^工具名称/);
  // With no tools at all the list says so, instead of offering those of the department chosen
  // before.
  await screen.findByText('该部门没有领用的工具');
  await press('返回', -1);
  await tap('返回');
});

test.each<[string | undefined, string, string, string | undefined]>([
  // A bar code that was scanned into the field
  ['数量单位只能输入正整数', '12.5', '690123456789', 'Quantity_Unit'],
  ['数量单位只能输入正整数', '12.5', '2.5', 'Quantity_Unit'],
  ['非数量单位可保留4位小数', '12.5', '0', undefined],
  [undefined, '12345678.12', '2.5', undefined],
])('a purchase is refused with "%s"', (fault, price, quantity, unitType) => {
  // Rows with a fault must throw it. The same quantity '2.5' is refused for Quantity_Unit and
  // accepted without a unit type, where the limit is four decimals. The last row also shows that
  // the price text becomes the number 12345678.12 without losing its cents.
  const enter = () => purchaseBody({ productName: { value: 1, unitType }, price: textChoice(price), quantity: textChoice(quantity) });
  if (fault) expect(enter).toThrow(fault);
  else expect(enter()).toMatchObject({ unitPrice: 12345678.12, quantity: 2.5 });
});

/** Chooses a product that several suppliers sell, and one of them. */
async function chooseOil(): Promise<void> {
  // The product has to come first, since the suppliers on offer depend on it.
  await press(/^产品信息/);
  await pick('模具脱模油');
  await press(/^供应商名称/);
  await pick('南京瑞丰化工有限公司');
}

test('a changed purchase keeps its relation, and its tax until another product is chosen', async () => {
  const [purchase, other] = craftPurchases;
  // Both purchases start with a rate of 6, while the look-up gives 9. The stored rate therefore
  // tells whether it was kept or fetched again.
  for (const each of [purchase, other]) Object.assign(each!, { taxRate: 6 });
  open(VodidiCraftEquipPurchase, everything);
  await tap('修改');
  await type('数量', '5');
  await tap('确定');
  // A new quantity alone leaves the rate at 6 and the relation at 3028.
  await waitFor(() => expect(purchase).toMatchObject({ quantity: 5, taxRate: 6, relationId: 3028 }));
  await tap('修改');
  await press(/^产品信息/);
  await pick('平整度检具 1200');
  // Nobody sells this product.
  await screen.findByText('该产品没有可选的供应商');
  await chooseOil();
  // The price and the quantity of the other product are gone.
  await type('单价', '36');
  await type('数量', '2');
  await tap('确定');
  // Another product brings its own relation and the rate 9.
  await waitFor(() => expect(purchase).toMatchObject({ productId: '8504', unitPrice: 36, taxRate: 9, relationId: 3019 }));
  // In the second purchase the product isn't touched. Choosing a supplier is enough to replace the
  // rate 6 by 9 and to end with relation 3019.
  await tap('修改', 1);
  await press(/^供应商名称/);
  await pick('南京瑞丰化工有限公司');
  await type('单价', '35');
  await tap('确定');
  await waitFor(() => expect(other).toMatchObject({ taxRate: 9, relationId: 3019 }));
});

test('nothing is bought while nobody knows how it is taxed', async () => {
  // The count is taken before the failure, to show afterwards that no record was added.
  const count = craftPurchases.length;
  open(VodidiCraftEquipPurchase, everything);
  await press('新增');
  await chooseOil();
  await type('单价', '3');
  await type('数量', '2');
  // Just the next call is rejected; after that the spy calls the real function again. The second
  // 确定 therefore succeeds with the entries that are still in the form.
  jest.spyOn(product, 'getRateByClassId').mockRejectedValueOnce('网络繁忙');
  await tap('确定');
  await screen.findByText('网络繁忙');
  expect(craftPurchases).toHaveLength(count);
  await tap('确定');
  await waitFor(() => expect(craftPurchases[0]).toMatchObject({ quantity: 2, taxRate: 9 }));
});

test('only who comes from a list of approvals decides on a purchase', async () => {
  const { businessNo } = craftPurchases[1]!;
  open(VodidiCraftEquipPurchaseDetail, { ...everything, businessNo });
  await screen.findByText('修改');
  // 修改 has appeared by now, so the record is loaded and 审批 is missing for good, not just late.
  expect(screen.queryByText('审批')).toBeNull();
  screen.unmount();
  // The same number now arrives as dispatchNo, along with the source and the state of the
  // approval. These make 审批 appear.
  open(VodidiCraftEquipPurchaseDetail, { ...everything, dispatchNo: businessNo, _sourceType: 'approval', auditState: 'Wait_Audit' });
  await tap('审批');
  await tap('审批结果');
  // The choices are open here, and refusing isn't one of them: this kind of purchase can just be
  // agreed to.
  expect(screen.queryByText('驳回')).toBeNull();
  await tap('同意');
  await tap('确定');
  await waitFor(() => expect(craftPurchases[1]).toMatchObject({ status: 'Already_Ratify' }));
});

test('a part that is there already grows', () => {
  const part = { value: 1, productId: '1', productName: '液压油', unitType: 'Weight_Unit' };
  const lines = addPart(addPart([], { part, quantity: textChoice('0.1') }), { part, quantity: textChoice('0.2') });
  // Adding 0.1 and 0.2 as plain numbers gives 0.30000000000000004, which would fail here. The sum
  // has to be exactly 0.3, on one line for the product.
  expect(lines).toMatchObject([{ productId: '1', quantity: 0.3 }]);
  // The unit decides what is allowed: a weight may be 0.1, but half a piece is refused.
  expect(() => addPart([], { part: { ...part, unitType: 'Quantity_Unit' }, quantity: textChoice('0.5') })).toThrow(
    '大于零11位以下的正整数',
  );
});

test('parts are requested for a repair or upkeep whose work is not over', async () => {
  // The second upkeep is skipped. The first is finished by hand in the world, the third stays open
  // for the request.
  const [done, , upkeep] = regularUpkeep as [StoredUpkeep, StoredUpkeep, StoredUpkeep];
  done.maintainRegularStatus = 'FINISH';
  open(VodidiDevicePartsReceive, everything);
  await press('新增');
  await press(/^维保单号/);
  // The open upkeep must be listed before the finished one is looked for, or an empty list would
  // pass as well.
  await screen.findByText(new RegExp(upkeep.maintainNo!));
  expect(screen.queryByText(new RegExp(done.maintainNo!))).toBeNull();
  await pick(`${upkeep.maintainNo} ${upkeep.equipmentName}`);
  await press(/^备件名称/);
  await pick('轴承 6205');
  await type('领用数量', '2');
  await tap('确定');
  // The request keeps the upkeep's number under another name, comeNo, and takes over its device
  // and department.
  const { maintainNo: comeNo, equipmentNo, departmentName } = upkeep;
  await waitFor(() => expect(requisitions[0]).toMatchObject({ comeNo, equipmentNo, departmentName, status: 'WAIT_SUBMIT' }));

  const { submitPartsManagerReceive, approvalPartsManagerReceive } = partsRequisitions.vodidiProduction;
  const ids = [requisitions[0]!.id];
  submitPartsManagerReceive({ ids, moduleId: 7 });
  approvalPartsManagerReceive({ ids, approvalOperate: 'Agree', approvalRemark: '' }, 'shenguoping');
  // After the approval, the stock-out plans begin with one for the requested part and amount.
  const [{ storageOutPlanId, storageOutPlanItemList }] = plans as [StockOutPlan];
  expect(storageOutPlanItemList).toMatchObject([{ goodsName: '轴承', planCount: 2 }]);
  const { storageOutPlanItemId } = storageOutPlanItemList[0]!;
  // Both pieces leave the stock. From then on the request can't be cancelled, although that is
  // called on the handler directly.
  issue({ storageOutPlanId, storageOutItemList: [{ storageOutPlanItemId, placeId: '8001010101', outPlanCount: 2 }] });
  expect(() => partsRequisitions.vodidiProduction.cancelPartsManagerReceive({ ids })).toThrow('材料已出库，不能取消');
});

test('requisitions of manufacturing execution are neither changed nor sent back here', async () => {
  const own = requisitions.find(({ receiveType, status }) => receiveType === 'MOM_TYPE' && status === 'PENDING')!;
  open(VodidiDevicePartsReceiveDetail, { ...everything, id: own.id });
  await tap('审批');
  await tap('审批结果');
  await tap('驳回');
  await tap('确定');
  await screen.findByText('系统数据不能驳回');
  expect(own.status).toBe('PENDING');
  screen.unmount();
  open(VodidiDevicePartsReceive, everything);
  await screen.findAllByText('修改');
  // The list has loaded by now. Exactly one 修改 is disabled, so the others stay usable.
  expect(screen.getAllByRole('button', { name: '修改', disabled: true })).toHaveLength(1);
});
