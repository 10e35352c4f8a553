/*
 * Runs the development screens of the equipment area against server handlers from this repository,
 * and checks the rules behind their forms. The first group calls these rules directly. The others
 * mostly open a screen, work it by its visible Chinese labels, and then look both at the screen
 * and at the arrays in server/world. Those arrays are shared state: nothing here restores them, so
 * a record that one test adds or approves is still there for the tests after it. Records are
 * therefore looked up by their status when a test starts, not by a fixed number.
 */
import { screen, waitFor } from '@testing-library/react-native';
import type { Reviewer } from '@/api/records/equipment/changes';
import { vodidiProduction } from '@/api/vodidiProduction';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { deviationBody, standardBefore, standardsAfter } from '@/screens/vodidi/equipment/development/deviationLines';
import {
  VodidiTechnologyChangeReview,
  VodidiTechnologyChangeReviewDetail,
  VodidiTechnologyCustomerSample,
  VodidiTechnologyDeviationChange,
  VodidiTechnologyProductChange,
  VodidiTechnologyRequisition,
  VodidiTechnologySamplePicking,
  VodidiTechnologySampleRegister,
} from '@/screens/vodidi/equipment/development/developmentScreens';
import { addMaterial, pickingEntry } from '@/screens/vodidi/equipment/development/pickingLines';
import { addReviewer, ranked } from '@/screens/vodidi/equipment/development/ReviewDialog';
import { addProduct } from '@/screens/vodidi/equipment/development/requisitionLines';
import { development } from '../../server/handlers/equipment/development';
import { organization } from '../../server/handlers/organization';
import { productionTasks } from '../../server/handlers/production/tasks';
import { research } from '../../server/handlers/equipment/research';
import {
  designedProducts,
  deviatingProducts,
  deviations,
  partsOf,
  productChanges,
  reviews,
} from '../../server/world/equipment/development';
import { customerSamples, pickings, registeredSamples, requisitions } from '../../server/world/equipment/research';
import { plans } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([development, research, productionTasks, organization]));
// A toast that outlived its test could answer a later search by text, such as the one for 操作成功,
// before anything has happened.
afterEach(() => Toast.hide());

/**
 * Tests spread this and override a part of it: tabIndex to open another tab, or pointList to take
 * rights away.
 */
const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

/**
 * Works on whichever screen was opened last, which must already show a document that waits for
 * approval. It ends with the last tap and does not look at the outcome, so callers wait for the
 * new status themselves.
 */
const approve = async (): Promise<void> => {
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
};

// Rules

const planned = {
  missing: '计划量不能为空！ ',
  counted: '计划量大于零11位以下的正整数',
  measured: '计划量大于零11位以下的数字(最多4位小数) ',
};
/**
 * Samples take six decimals where research takes four, so 0.000001 passes here and fails there.
 * The texts are compared exactly, which makes the blanks at the end of two of those above part of
 * the expectation.
 */
const picked = { counted: '数量大于零11位以下的正整数', measured: '数量大于零11位以下的数字(最多6位小数)' };

// Each row gives a unit type, a typed quantity, and the message expected from either rule, where
// undefined means that the line is accepted. 123456789012 has twelve digits, one more than the
// messages allow.
test.each([
  ['Quantity_Unit', '12', undefined, undefined],
  ['Quantity_Unit', '1.5', planned.counted, picked.counted],
  ['Weight_Unit', '0.0001', undefined, undefined],
  ['Weight_Unit', '0.000001', planned.measured, undefined],
  ['Weight_Unit', '0.0000001', planned.measured, picked.measured],
  // A product without a unit type counts as measured, not as counted.
  [undefined, '1.5', undefined, undefined],
  [undefined, '0', planned.measured, picked.measured],
  [undefined, '123456789012', planned.measured, picked.measured],
  [undefined, '', planned.missing, '数量不能为空！'],
])('%s %s: for research %s, for samples %s', (unitType, value, ofResearch, ofSamples) => {
  // Hands back the thrown value itself. As toBe compares it with a string, the rules have to throw
  // the bare text, not an Error around it, and a text that merely contains the expected one fails.
  const faultOf = (add: () => unknown): unknown => {
    try {
      add();
      return undefined;
    } catch (fault) {
      return fault;
    }
  };
  expect(faultOf(() => addProduct([], { productName: { value: '1', unitType }, planQuantity: { value } }))).toBe(ofResearch);
  expect(faultOf(() => addMaterial([], { material: { value: '1', unitType }, number: { value } }))).toBe(ofSamples);
});

test('an indicator tells what was right before a change, and what can be after it', () => {
  // The text of what was right before keeps the values as stored, with the gap and the repetition.
  // The choices for afterwards drop both, so four values become A and B.
  const chosen = { inspectIndicatorType: '定性', standardValueList: ['A', '', 'A', 'B'] };
  expect([standardBefore(chosen), standardsAfter(chosen)]).toEqual(['A,,A,B', ['A', 'B']]);
  // Two keys differ by a single letter: inspectIndicatorType tells the kind, inspectIndicatorTye
  // holds the sign that goes before the value. The missing unit must not show up as text, hence
  // ≤0.5.
  const measured = { inspectIndicatorType: '定量', inspectIndicatorTye: '≤', standardValues: '0.5', unit: undefined };
  expect([standardBefore(measured), standardsAfter(measured)]).toEqual(['≤0.5', []]);
});

test('a material of a stored picking that lacks its type is counted', () => {
  // This is the opposite of adding a material by hand, where a missing unit type is treated as
  // measured. A missing quantity becomes the text 0.
  const { lines } = pickingEntry({ sampleNo: 'YP1', useItemList: [{ productId: '1', productName: '釉料', planQuantity: undefined }] });
  expect(lines).toEqual([expect.objectContaining({ unitType: 'Quantity_Unit', planQuantity: '0' })]);
});

// Changes

test('a deviation is for the customer that was chosen, of whom its product may say nothing', () => {
  const head = { customerId: { label: '甲公司', value: '1' }, productId: { label: '砖', value: '7', bomId: '9' } };
  expect(deviationBody({ head, lines: [] })).toMatchObject({ customerId: '1', customerName: '甲公司', productId: '7' });
});

test('the type of a difference stays as it was chosen, whichever order is chosen after it', async () => {
  // Several products can share an order, so the numbers are made distinct first. Two different
  // orders are needed, or the second choice would change nothing and prove nothing.
  const [source, other] = [...new Set(deviatingProducts().map(({ orderSn }) => orderSn!))];
  open(VodidiTechnologyDeviationChange, everything);
  await press('新增');
  await press(/^变更类型/);
  await tap('供应商变更');
  for (const order of [source!, other!]) {
    // Matched by its beginning, because the label ends in the chosen order from the second round
    // on.
    await press(/^订单号/);
    await pick(order);
    await screen.findByRole('button', { name: '变更类型 供应商变更' });
  }
  // The form was never confirmed, so it is still open and would be in the way of the next test.
  Layer.closeAll();
});

test('an approved deviation replaces the material of its order, until it is cancelled', async () => {
  const count = deviations.length;
  // The picks below rely on this choice: the product has to be 7001, and its first part the glaze
  // 釉料 that gets replaced.
  const source = deviatingProducts().find(({ bomId, productId }) => productId === '7001' && partsOf(bomId)[0]?.productName === '釉料')!;
  open(VodidiTechnologyDeviationChange, everything);
  await press('新增');
  await press('订单号 请选择');
  await pick(source.orderSn!);
  await press('制令单号 请选择');
  await pick(source.manufactureSn!);
  await press('产品信息 请选择');
  await pick('抛光砖 600×600');
  await press('变更前物料 请选择');
  await pick('釉料');
  await type('变更前用量', '90');
  await press('变更后物料 请选择');
  await pick('哑光釉');
  // Zero is refused and the form stays open with its other entries, so only the quantity is typed
  // again.
  await type('变更后用量', '0');
  await tap('确定');
  await screen.findByText('变更后用量大于零11位以下的数字(四位小数)');
  await type('变更后用量', '88.5');
  await tap('确定');
  await waitFor(() => expect(deviations).toHaveLength(count + 1));
  // A new deviation goes to the front of the list.
  const deviation = deviations[0]!;
  const materials = async () => {
    const { productId, orderSn } = deviation;
    const found = await vodidiProduction.getMaterialCompleteSituation({ productId, orderSn: orderSn!, planQuantity: 1 });
    return found?.resultDtoList?.map(({ productName }) => productName);
  };
  // Saving alone changes nothing: until the approval, the order still asks for the old material.
  expect(await materials()).toEqual(['釉料']);
  await screen.findByText(deviation.billNo);
  await approve();
  await waitFor(async () => expect(await materials()).toEqual(['哑光釉']));

  open(VodidiTechnologyDeviationChange, { ...everything, tabIndex: 'APPROVED' });
  await screen.findByText(deviation.consentNo!);
  await tap('取消');
  await tap('确认');
  await waitFor(async () => expect(await materials()).toEqual(['釉料']));
});

test('a product has its new revision once the change was published, and its drawings outlast a correction', async () => {
  // The same object is read again after each step, so these checks hold only while the handlers
  // change the record in place.
  const change = productChanges.find(({ status }) => status === 'PENDING')!;
  const drawings = { twoDimensionalPlan: 'sample.pdf', threeDimensionalDrawing: 'sample-2.png', schematicDiagram: 'sample.png' };
  const revision = () => designedProducts().find(({ productId }) => productId === change.productId)?.revisionNo;
  open(VodidiTechnologyProductChange, everything);
  await tap('修改');
  await type('新版本号', 'B7');
  await tap('确定');
  await waitFor(() => expect(change).toMatchObject({ revisionNo: 'B7', oldRevisionNo: 'A2', ...drawings }));
  await screen.findByText('A2 → B7');
  expect(screen.queryByText('发布')).toBeNull();
  await approve();
  await waitFor(() => expect(change.status).toBe('APPROVED'));
  // Approval is not enough. The product keeps A2 until the change is published from the approved
  // tab.
  expect(revision()).toBe('A2');
  open(VodidiTechnologyProductChange, { ...everything, tabIndex: 'APPROVED' });
  await screen.findByText(change.billNo);
  await tap('发布');
  await tap('确认');
  await waitFor(() => expect(revision()).toBe('B7'));
});

test('each department reviews once, and the first one that is left is the main one', () => {
  const add = (lines: Reviewer[], department?: string, leader?: string, removed?: Reviewer[][]) =>
    addReviewer(lines, { departmentId: { value: department }, staffId: { value: leader } }, removed);
  const lines = add(add([], '1', '11'), '2', '21');
  expect(() => add(lines)).toThrow('评审部门不能为空');
  expect(() => add(lines, '3')).toThrow('负责人不能为空');
  // The department alone decides, so a different leader does not make the line acceptable.
  expect(() => add(lines, '2', '22')).toThrow(' 一个主要部门只能添加一位领导');
  // Without the first line, department 2 moves to the front and becomes the main one, and 3
  // follows as an ordinary one.
  expect(ranked(add(lines, '3', '31').slice(1)).map(({ departmentId, isMain }) => [departmentId, isMain])).toEqual([
    ['2', 'YES'],
    ['3', 'NO'],
  ]);
  // The leader of a line that was taken out is corrected. Whoever enters the same one again wants it to be the last.
  const leadersAfter = (leader: string) => add(lines.slice(1), '1', leader, [lines]).map(({ staffId }) => staffId);
  // Department 1 was first with leader 11. Leader 12 counts as a correction and gets that place
  // back, giving 12, 21. Leader 11 again counts as a new entry and goes to the end, giving 21, 11.
  expect([leadersAfter('12'), leadersAfter('11')]).toEqual([
    ['12', '21'],
    ['21', '11'],
  ]);
});

test('a review that is changed keeps its main department, wherever that stands', async () => {
  const review = reviews.find(({ status }) => status === 'WAIT_SUBMIT')!;
  const main = () => review.productChangeApproveStaffDtoList!.filter(({ isMain }) => isMain === 'YES').map(({ staffNo }) => staffNo);
  const before = main();
  open(VodidiTechnologyChangeReview, everything);
  await tap('修改');
  await tap('确定');
  // The main department should be the same before and after, so waiting for it would succeed at
  // once. The message is what shows that the server has answered.
  await screen.findByText('操作成功');
  expect(main()).toEqual(before);
});

test('an approval opens the review of its own kind', async () => {
  const review = reviews.find(({ status, productDesignType }) => status === 'PENDING' && productDesignType === 'TECHNOLOGY')!;
  // The screen is given no record, just the number of the document in dispatchNo and its kind in
  // approvalType.
  const approval = { _sourceType: 'approval', approvalType: 'PROCESS_CHANGE_REVIEW', auditState: 'Wait_Audit', dispatchNo: review.billNo };
  open(VodidiTechnologyChangeReviewDetail, { ...everything, ...approval });
  await screen.findByText(review.billNo);
  await approve();
  await waitFor(() => expect(review.status).toBe('APPROVED'));
});

// Samples and research

test('a registered sample is approved, and the warehouse issues its materials', async () => {
  open(VodidiTechnologySampleRegister, everything);
  await press('新增');
  await type('项目名称', '岩板台面');
  await press('研发类型 请选择');
  await tap('自主研发', -1);
  await press('样品类型 请选择');
  await tap('新品样品', -1);
  await press('客户名称 请选择');
  await pick(/春晖装饰/);
  await press('产品信息 请选择');
  await pick('仿古砖 800×800');
  await type('样品量', '1.5');
  await tap('确定');
  await screen.findByText('样品量大于零11位以下的正整数');
  await type('样品量', '2');
  await tap('确定');
  await screen.findByText('岩板台面');
  const sample = registeredSamples[0]!;
  // Neither the unit nor the social code was typed. They come with the chosen product and
  // customer.
  expect(sample).toMatchObject({ sampleQuantity: '2', unitName: '片', customerSocialCode: expect.stringMatching(/^91/) });
  await tap('提交');
  await tap('确认');
  open(VodidiTechnologySampleRegister, { ...everything, tabIndex: 'WAIT_AUDIT' });
  await screen.findByText('岩板台面');
  await approve();
  await waitFor(() => expect(sample.status).toBe('APPROVED'));

  // The sample had to be approved first, as this form now picks it by its number.
  open(VodidiTechnologySamplePicking, everything);
  await press('新增');
  await press('样品单号 请选择');
  await pick(sample.sampleNo);
  await press('产品信息 请选择');
  await pick('仿古砖 800×800');
  await press('原料信息 请选择');
  await pick('内墙乳胶漆');
  await type('数量', '0.25');
  await tap('确定');
  await screen.findByText(sample.sampleNo);
  const picking = pickings[0]!;
  await tap('提交');
  await tap('确认');
  open(VodidiTechnologySamplePicking, { ...everything, tabIndex: 'PENDING' });
  await screen.findByText(picking.billNo);
  await approve();
  // Looked up anew on each try, because the plan appears only after the approval. Its count is the
  // number 0.25, though the form took text.
  const plan = () => plans.find((each) => each['sourceFromNumber'] === picking.billNo);
  await waitFor(() => expect(plan()?.storageOutPlanItemList).toEqual([expect.objectContaining({ planCount: 0.25 })]));
});

test('another sample takes back its product, and the material that was begun for it', async () => {
  // At least two approved samples are needed. After the reversal, the one that the test before
  // puts at the front of the list comes last.
  const [first, second] = registeredSamples.filter(({ status }) => status === 'APPROVED').toReversed();
  open(VodidiTechnologySamplePicking, everything);
  await press('新增');
  await press('样品单号 请选择');
  await pick(first!.sampleNo);
  await press('产品信息 请选择');
  await pick(first!.productName!);
  await press('原料信息 请选择');
  await pick('滚筒刷');
  await press(`样品单号 ${first!.sampleNo}`);
  await pick(second!.sampleNo);
  // Both fields ask for a choice again, since what was picked belonged to the first sample.
  expect(screen.getByLabelText('产品信息 请选择')).toBeTruthy();
  expect(screen.getByLabelText('原料信息 请选择')).toBeTruthy();
  await tap('返回');
});

test('a corrected requisition keeps its project, and its old lines keep their ids', async () => {
  const requisition = requisitions.find(({ status }) => status === 'WAIT_SUBMIT')!;
  const [before] = requisition.itemList!;
  open(VodidiTechnologyRequisition, everything);
  await tap('修改');
  await press('商品信息 请选择');
  await pick('仿古砖 800×800');
  await type('计划量', '3');
  await tap('确定');
  await waitFor(() => expect(requisition.itemList).toHaveLength(3));
  // The old line differs only in its quantity, which comes back as a number, while the added line
  // keeps the typed text 3.
  expect(requisition.itemList![0]).toEqual({ ...before, planQuantity: Number(before!.planQuantity) });
  expect(requisition.itemList![2]).toMatchObject({
    sourceProductId: '7002',
    goodsName: '仿古砖 800×800',
    unitName: '片',
    planQuantity: '3',
  });
  expect(requisition.researchProjectId).toBeTruthy();
});

test('another product takes back the drawings of an application, which can be changed while it waits', async () => {
  const application = customerSamples.find(({ status }) => status === 'WAIT_AUDIT')!;
  open(VodidiTechnologyCustomerSample, { ...everything, tabIndex: 'WAIT_AUDIT' });
  await tap('修改');
  expect(await screen.findByText('片')).toBeTruthy();
  await press('产品信息 仿古砖 800×800');
  await pick('内墙乳胶漆');
  expect(await screen.findByText('千克')).toBeTruthy();
  await type('样品量', '0.5');
  await tap('确定');
  await waitFor(() => expect(application).toMatchObject({ productId: '7003', samplePlanNum: '0.5', unitName: '千克' }));
  // These four described the former product, so they are emptied and not carried over to the new
  // one. The status does not move.
  expect(application).toMatchObject({ bomId: '', bomVersion: '', drawing: '', mapNumber: '', status: 'WAIT_AUDIT' });
});

test('a quantity that nobody knows is not 0', async () => {
  expect(customerSamples.find(({ status }) => status === 'INVALID')).toMatchObject({ samplePlanNum: undefined, unitName: '片' });
  open(VodidiTechnologyCustomerSample, { ...everything, tabIndex: 'INVALID' });
  // Waits until the list is there, because an empty screen would also pass the check below.
  await screen.findByText('删除');
  expect(screen.queryByText(/片$/)).toBeNull();
});

test('whoever may only search can still move documents on, if the server lets them', async () => {
  // The right to search is the only one left, yet the button to submit must still be offered.
  open(VodidiTechnologyRequisition, { ...everything, pointList: pointsOf(['查询']) });
  await tap('提交');
  await tap('确认');
  await screen.findByText('操作成功');
});
