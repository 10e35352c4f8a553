/*
 * Checks land fees, letting, intangible assets and work on buildings, first as plain rules and
 * then through the screens. The rules take form entries, mostly built with textChoice, and either
 * return a body or lines to send or throw the message meant for the user. The screen tests follow
 * one record through several screens and sometimes call handlers or change world records in
 * between, to bring about a state that the next screen must show. Their steps therefore depend on
 * their order.
 */
import { numberMessage, textChoice } from '@/components/form/entries';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Land, LandFee } from '@/api/records/administration/land';
import type { Upkeep } from '@/api/records/administration/upkeep';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { math } from '@/core/unit/money';
import { boughtBody } from '@/screens/vodidi/administration/intangibles/purchases';
import { amountText, payStateText } from '@/screens/vodidi/administration/intangibles/payments';
import { boughtSubjects } from '@/screens/vodidi/administration/intangibles/subjects';
import { addFee, certificateBody, landBody, paymentBody } from '@/screens/vodidi/administration/property/landFees';
import { addMaterial, changeQuantity } from '@/screens/vodidi/administration/property/materialLines';
import { rentTerms } from '@/screens/vodidi/administration/property/rentTerm';
import { dispatchedTo, upkeepBody, upkeepRows, upkeepFacts } from '@/screens/vodidi/administration/property/upkeep';
import {
  VodidiControlLandPurchase,
  VodidiControlMaintenanceReceive,
  VodidiControlPropertyMaintenance,
  VodidiControlPropertyMaintenanceDetail,
  VodidiControlPropertyRentSale,
  VodidiControlIntangibleRegisterDetail,
} from '@/screens/vodidi/administration/screens';
import { VodidiDailyApprovalPayList } from '@/screens/vodidi/people/screens';
import { intangibles } from '../../server/handlers/administration/intangibles';
import { land } from '../../server/handlers/administration/land';
import { organization } from '../../server/handlers/organization';
import { rents, sales } from '../../server/world/administration/land';
import { spendings } from '../../server/handlers/people/spendings';
import { upkeep } from '../../server/handlers/administration/upkeep';
import { registrations } from '../../server/world/administration/intangibles';
import { currentUpkeeps, requisitions, upkeeps } from '../../server/world/administration/upkeep';
import { issue, plans } from '../../server/world/issuing/stockOut';
import { stocks } from '../../server/world/stock';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

/**
 * Gives back the thrown value itself, so a comparison with toBe demands exactly that message and
 * not an Error around it. A rule that accepts its input yields undefined, which is why accepted
 * cases in the tables below list undefined as their fault.
 */
const refusalOf = (rule: () => unknown): unknown => {
  try {
    rule();
    return undefined;
  } catch (fault) {
    return fault;
  }
};

// Land

const plot = { acreage: textChoice('10'), landSaleFees: textChoice('1000') };
const authority = { label: '税务局', value: '1', rate: undefined };
/**
 * The two bases differ in what typea means: with this one it is a percentage of the price, with
 * byArea an amount for each square metre.
 */
const byPrice = { label: '土地出让金', value: 'Custom', parentId: '1' };
const byArea = { label: '土地面积', value: 'System', parentId: '2' };
const deedTax = { label: '契税', value: 7, propertyId: '7' };
/**
 * The defaults make a deed tax on the price; a case replaces just what it is about.
 */
const fee = (typea: string, useInfo: object = byPrice, productInfo: object = deedTax) => ({
  productInfo,
  useInfo,
  typea: textChoice(typea),
  typeTwo: authority,
});

test('a fee is a part of the price of land, or so much for each square metre, and follows both', () => {
  // On this plot 3% of 1000 gives 30.00, and 2.5 for each of 10 square metres gives 25.00. The
  // second category was typed and not picked, so it has no propertyId and counts as manual.
  const fees = addFee(addFee([], fee('3'), plot), fee('2.5', byArea, textChoice('登记费')), plot);
  expect(fees).toMatchObject([
    { taxName: '契税', showMoney: '30.00', taxManual: false, receiptStandard: '土地出让金金额3%', addTaxRate: 0 },
    { taxName: '登记费', showMoney: '25.00', taxManual: true, propertyId: '', receiptStandard: '2.5元/平方米' },
  ]);
  // The lines remember how they were calculated, so a new price and area give 2000 × 3% = 60 and
  // 20 × 2.5 = 50.
  const changed = landBody({ acreage: textChoice('20'), landSaleFees: textChoice('2000') }, fees, 5);
  expect(changed.modal.map(({ money }) => money)).toEqual([60, 50]);
  // The amount from which this tax was calculated is unknown.
  expect(landBody(plot, [owed('契税', 100)], 5).modal).toEqual([owed('契税', 100)]);
});

test.each([
  ['a part above 100', fee('100.5'), '税费标准0-100的数字(两位小数)'],
  ['no part', fee('0'), '税费标准0-100的数字(两位小数)'],
  ['a text', fee('3元', byArea), '税费标准为大于0的浮点型'],
  ['a category twice', fee('2', byPrice, deedTax), '税费类别不能重复添加'],
  ['one that was typed this time', fee('2', byPrice, textChoice('契税')), '税费类别不能重复添加'],
])('a fee is refused: %s', (_case, entered, fault) => {
  // The inner call has already entered 契税 at 3%. The last two cases therefore meet a category that
  // is taken, once picked from the list and once typed by name, and both are refused.
  expect(refusalOf(() => addFee(addFee([], fee('3'), plot), entered, plot))).toBe(fault);
});

/**
 * A test above uses this too, which works because test bodies run after the whole module was
 * evaluated. The record below calls it while the module loads, so it has to stay above that one.
 */
const owed = (taxName: string, money: number, moneyPay = 0) => ({ taxName, money, moneyPay }) as LandFee;
/**
 * The sums agree with the fees: 100 + 200 + 300 = 600 owed and 100 + 50 = 150 paid. 契税 is settled,
 * 印花税 has 150 left and 登记费 is untouched.
 */
const bought: Land = {
  landId: '1',
  moneySum: 600,
  moneyPay: 150,
  residualAcreage: 20,
  status: 'Already_Audit',
  modal: [owed('契税', 100, 100), owed('印花税', 200, 50), owed('登记费', 300)],
};

test('a payment names all open fees, with an amount for those that are paid now', () => {
  // The number in name0 and name1 counts open fees, not places in modal: 契税 is paid up and
  // skipped, so name0 is 印花税 and name1 is 登记费.
  const body = paymentBody(bought, { landName: textChoice('北区'), name0: undefined, name1: textChoice('12.3') });
  expect(body).toMatchObject({ landName: '北区', moneySumPay: 12.3, state: 'Already_Audit' });
  // A fee left blank keeps what was paid on it before, here 50, while moneySumPay counts just the
  // 12.3 entered now.
  expect(body.modal.map(({ taxName, moneyPay }) => [taxName, moneyPay])).toEqual([
    ['印花税', 50],
    ['登记费', 12.3],
  ]);
});

test.each([
  [{ name0: textChoice('0') }, '请至少填写一种税种'],
  [{ name0: textChoice('0'), name1: textChoice('12.345') }, '登记费：非法金额，保留两位小数'],
  [{ name0: textChoice('150.01') }, '提交金额不能大于剩余总金额:150!'],
])('payments are refused: %j', (values, fault) => {
  // A zero counts as not filled in: alone it leaves nothing to pay, and beside another amount it
  // is passed over, so the fault names 登记费. The last case is one cent above the 150 still open on
  // 印花税.
  expect(refusalOf(() => paymentBody(bought, values))).toBe(fault);
});

test.each([
  ['21', '最大面积:20!', 20],
  ['20', undefined, 20],
  // The remaining area is unknown.
  ['21', undefined, undefined],
])('%s square metres are certified: %s', (area, fault, residualAcreage) => {
  const certificate = { landNumber: textChoice('TD1'), area: textChoice(area), revocationPeriod: textChoice('600') };
  // The limit is inclusive, so 20 of 20 square metres pass. Without a known remainder there is
  // nothing to compare with, and 21 pass as well.
  expect(refusalOf(() => certificateBody({ ...bought, residualAcreage }, certificate))).toBe(fault);
});

// Letting

test.each([
  ['2030-01-15', '2030-04-14', '3', undefined],
  ['2030-01-15', '2030-04-14', '2', '租期必须为交租周期的倍数'],
  ['2030-01-15', '2030-04-14', '6', '租期必须为交租周期的倍数'],
  ['2030-01-15', '2030-04-14', '', '交租周期不能为空'],
  ['2030-01-15', '2030-02-15', '1', '租期开始、结束日期必须为整月'],
  // In a shorter month the lease ends earlier.
  ['2030-01-31', '2030-02-27', '1', undefined],
  ['2030-04-14', '2030-01-15', '1', '租期开始、结束日期必须为整月'],
  ['2020-01-15', '2020-02-14', '1', '租期结束日期要大于当天'],
  ['', '', '1', '租期不能为空'],
])('property is let from %s to %s, paid every %s months: %s', (start, end, rentCycle, fault) => {
  // A lease ends on the day before the one it began on: 15 January to 14 April is three whole
  // months, which a cycle of 3 divides but 2 and 6 do not. From 31 January one month would reach
  // 28 February, so it ends on the 27th. The end is also compared with today, so accepted cases
  // need dates that lie ahead.
  expect(refusalOf(() => rentTerms({ start: textChoice(start), end: textChoice(end), rentCycle: textChoice(rentCycle) }))).toBe(fault);
});

// Intangible assets

const period = { start: textChoice('2026-01-01'), end: textChoice('2036-01-01') };
const days = { registerStartTime: '2026-01-01', registerEndTime: '2036-01-01' };
// Every case gets the same entries, and the subject picks from them. The number 18 goes out as
// propertyRightNo for a brand and is dropped for goodwill; software sends its periods and an empty
// contractNo in place of the two dates.
test.each([
  ['Brand', { propertyRightId: '1', propertyRightNo: '18', ...days }],
  ['Goodwill', { propertyRightId: '1', ...days }],
  ['Software', { propertyRightId: '1', type: 'Software', periods: '36', contractNo: '' }],
])('what is said of a bought %s', (subject, body) => {
  const bySubject = boughtSubjects.find((each) => each.value === subject)!;
  // The comparison is with the whole body, so an entry that does not belong to the subject fails
  // the test if it is sent along.
  expect(boughtBody(bySubject, { propertyRightId: '1' }, { inventoryNum: textChoice('18'), periods: textChoice('36'), ...period })).toEqual(
    body,
  );
});

test.each([
  [{ payState: '已交费', moneySum: 1000, moneyPayment: 400 }, '待交费/已交费', '600.00元 / 400.00元'],
  [{ payState: '已交费', moneySum: 1000, moneyPayment: 1000 }, '已交费', '1000.00元'],
  [{ payState: '待交费', moneySum: 1000 }, '已审批/待交费', '1000.00元'],
  [{}, '', undefined],
])('%j is paid: %s', (payment, state, amount) => {
  // A part payment shows what is left before what was paid: 1000 - 400 = 600 and 400. Once nothing
  // is left, a single amount remains. Without a state or a sum the results are an empty text and
  // undefined.
  expect([payStateText(payment), amountText(payment)]).toEqual([state, amount]);
});

// Work on buildings

test('of a building with a blank in its name the whole name is sent', () => {
  // The label joins name and number with blanks, so cutting it at the first blank would leave 办公楼.
  // The body has to take assetName and assetNo instead.
  const entered = { assetsName: { label: '办公楼 东翼 BDC3', assetName: '办公楼 东翼', assetNo: 'BDC3' }, budget: textChoice('12.5') };
  expect(upkeepBody('INSIDE', entered, 3)).toMatchObject({ assetsName: '办公楼 东翼', assetsNo: 'BDC3' });
  expect(upkeepBody('INSIDE', entered, 3)).not.toHaveProperty('implementUnit');
});

test.each(['12.345', '012', '', '123456789.12'])('a budget of "%s" is refused', (budget) => {
  // The cases are three decimals, a leading zero, no entry and nine digits before the point. One
  // message answers them all, the empty entry included.
  expect(numberMessage(upkeepRows('INSIDE'), { budget: textChoice(budget) })).toBe('非法金额，保留两位小数');
});

test('one to three people are sent', () => {
  const workers = ['甲', '乙', '丙', '丁'].map((label, place) => ({ label, value: place, departmentId: '9' }));
  // Takes the first so many of four workers, so 0 and 4 lie just outside the permitted range and 3
  // is its upper end.
  const send = (count: number) => dispatchedTo({ maintenanceId: '4' }, { staffName: { value: workers.slice(0, count) } });
  expect(refusalOf(() => send(0))).toBe('维保工不能为空');
  expect(refusalOf(() => send(4))).toBe('最多只能勾选3个维保工');
  expect(send(3).map(({ employeeName }) => employeeName)).toEqual(['甲', '乙', '丙']);
});

test.each<[Upkeep['maintenanceWays'], string, string, string, number]>([
  ['INSIDE', 'UNDERWAY', '维保单号', '支出', 7],
  ['INSIDE', 'APPROVE', '维保单号', '预算', 6],
  ['OUT', 'SETTLEMENT', '维保单号', '决算', 9],
  ['OUT', 'WAIT', '申请单号', '预算', 8],
  ['OUT', 'CANCEL', '单据号', '预算', 8],
])('the details of work (%s, %s) begin with its %s and end with its %s', (maintenanceWays, state, first, last, count) => {
  // A fact is either a pair that begins with its label or an object with a label, so both forms
  // are read. The count catches a row that appears or vanishes between the first and the last.
  const labels = upkeepFacts({ maintenanceWays }, state, { isDetail: true }).map((fact) => (Array.isArray(fact) ? fact[0] : fact.label));
  expect([labels[0], labels.at(-1), labels.length]).toEqual([first, last, count]);
});

test('material that is asked for twice is one line, whose quantity can be typed over', () => {
  const brush = { productId: '7', value: '7', unitType: 'Quantity_Unit', className: '刷' };
  const once = addMaterial([], { product: brush, planNum: textChoice('2') });
  // The rest of the list must be empty: the second request has to raise the existing line to 2 + 3
  // = 5 and not add one of its own.
  const [line, ...others] = addMaterial(once, { product: brush, planNum: textChoice('3') });
  expect([line?.planNum, others]).toEqual([5, []]);
  expect(refusalOf(() => addMaterial([], { product: brush, planNum: textChoice('1.5') }))).toBe('数量：大于零11位以下的正整数');
  // Two checks follow one another here. Text that is no number gets its own message, while 0 and
  // 2.5 are numbers and fail as quantities.
  expect(refusalOf(() => changeQuantity(line!, '5把'))).toBe('计划量只能输入数字');
  for (const none of ['0', '2.5']) expect(refusalOf(() => changeQuantity(line!, none))).toBe('数量：大于零11位以下的正整数');
  // A quantity typed over replaces the old one and stays text, with the blank around it removed;
  // adding up, as above, gives a number.
  expect(changeQuantity(line!, ' 4').planNum).toBe('4');
});

// The screens

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用', '审批']) };

// Hooks at this level apply to the whole file, also to the tests of plain rules declared further
// up.
beforeEach(() => connectStandIn([land, upkeep, intangibles, spendings, organization]));
// Some tests end with a form or a message still showing, which the next test could otherwise find
// by its text.
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test('a building is let to one party at a time, and to nobody once it is sold', async () => {
  const letOut = rents.find(({ status }) => status === 'Already_Rent')!;
  // Puts the lease that still waits to be confirmed on the building that is already let, which is
  // the conflict this test needs.
  Object.assign(
    rents.find(({ status }) => status === 'Already_Audit')!,
    { assetNo: letOut.assetNo },
  );
  open(VodidiControlPropertyRentSale, { ...everything, tabIndex: '待出租' });
  // Both attempts use the same open screen; between them just the world changes, and with it the
  // answer.
  const confirm = async (outcome: string): Promise<void> => {
    await tap('确认出租');
    await tap('确认');
    await screen.findByText(outcome);
  };
  await confirm('该不动产已出租，请先收回');
  Object.assign(
    sales.find(({ status }) => status === 'Already_Sale')!,
    { assetNo: letOut.assetNo },
  );
  // The building is still let at this point, so this answer also shows that a sale is reported
  // ahead of a running lease.
  await confirm('该不动产已出售');
});

test('land is certified once its payment was approved, and what was typed outlasts the refusal before', async () => {
  open(VodidiControlLandPurchase, { ...everything, tabIndex: '已审批' });
  await tap('申请付款');
  await screen.findByDisplayValue('开发区A-12地块');
  // The placeholder is part of the check: the field is found only if the form has worked out 2500
  // as the amount left.
  fireEvent.changeText(screen.getByPlaceholderText('剩余金额2500元'), '500');
  await tap('确定');
  await screen.findByText('操作成功');

  // Used twice, for the refusal and for the success. The second time the form is opened anew, so
  // the fields are filled in again.
  const certify = async (): Promise<void> => {
    await tap('办证');
    fireEvent.changeText(await screen.findByPlaceholderText('请填写资产编号'), 'TD0099');
    fireEvent.changeText(screen.getByPlaceholderText('请填写摊销期限'), '600');
    await tap('确定');
  };
  // getAllByText throws while there is no match, so waitFor tries again both then and while there
  // is just one.
  await waitFor(() => expect(screen.getAllByText('办证').length).toBeGreaterThan(1));
  await certify();
  await screen.findByText('有未完成的付款单，无法办证!');
  // getByDisplayValue throws if nothing matches, so this line alone proves that the refused form
  // is still open with its entry.
  screen.getByDisplayValue('TD0099');
  Layer.closeAll();

  screen.unmount();
  // The payment is approved on another screen, which reads the same world. That is what lifts the
  // refusal when the land is opened again below.
  open(VodidiDailyApprovalPayList, everything);
  await screen.findByText(/土地税费/);
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await screen.findByText('操作成功');

  screen.unmount();
  open(VodidiControlLandPurchase, { ...everything, tabIndex: '已审批' });
  await certify();
  await screen.findByText('操作成功');
});

test('work is dispatched, draws material, and shows what that has cost', async () => {
  open(VodidiControlPropertyMaintenance, { ...everything, tabIndex: '待派工' });
  await tap('派工');
  await press(/^维保工/);
  await tap('王芳 ZH0004');
  await tap(/^确定/, -1);
  await tap('确定', -1);
  await screen.findByText('操作成功');
  // The record is looked up by its content because the screen took the work to dispatch from its
  // list; the number is needed in the steps that follow.
  const work = upkeeps.find(({ maintenanceContent }) => maintenanceContent === '车间地坪修补')!;
  expect(work.status).toBe('UNDERWAY');

  screen.unmount();
  open(VodidiControlMaintenanceReceive, everything);
  await press('新增');
  await press(/^维保单号/);
  await pick(work.voucherNo!);
  await press(/^货品信息/);
  fireEvent.changeText(await screen.findByPlaceholderText('搜索'), '滚筒刷');
  await pick(/滚筒刷/);
  await type('数量', '4');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  // The requisition just made is expected at the head of the list. Its planNum is still the text
  // that was typed.
  const [requisition] = requisitions;
  expect(requisition).toMatchObject({ comeNo: work.voucherNo, goodsList: [{ productName: '滚筒刷', planNum: '4', unitName: '把' }] });

  // Submitting and approving are done by calling the handlers directly, the approval in the name
  // of another user. The plan for the store exists only after that, and it is found through the
  // number of the requisition.
  upkeep.vodidiControl.receiveSubmit({ ids: [requisition!.receiveId], moduleId: 7 });
  upkeep.vodidiControl.waitSuperiorBatch({ ids: [requisition!.receiveId], flag: 1, pageId: 7, approvalRemark: '' }, 'shenguoping');
  const plan = plans.find(({ sourceFromNumber }) => sourceFromNumber === requisition!.billNo)!;
  const [item] = plan.storageOutPlanItemList;
  const stock = stocks.find(({ productId }) => productId === '7005')!;
  // The order of the spreads matters: fields of the stock replace those of the plan item, and the
  // batch and count set last replace both. Three of the four pieces asked for are issued, so the
  // 45.00元 shown below come to 15 for each issued piece.
  issue({ storageOutPlanId: plan.storageOutPlanId, storageOutItemList: [{ ...item, ...stock, batchNo: stock.batch, outPlanCount: 3 }] });

  screen.unmount();
  open(VodidiControlPropertyMaintenanceDetail, { ...everything, maintenanceId: work.maintenanceId, subject: 'INSIDE' });
  await screen.findByText('支出');
  screen.getByText('45.00元');
  // The search compares by identity, so currentUpkeeps must hand back the very record from upkeeps
  // and not a copy of it.
  expect(math.add(currentUpkeeps().find((each) => each === work)!.receiveExpense)).toBe(45);
});

test('what another company does keeps its tax rate: where nobody knows it, the company is chosen again', async () => {
  const work = upkeeps.find(({ maintenanceWays, status }) => maintenanceWays === 'OUT' && status === 'WAIT_SUBMIT')!;
  // Opens the work for correction and confirms it without touching a field, so what is sent comes
  // from the record alone.
  const correct = async (): Promise<void> => {
    open(VodidiControlPropertyMaintenanceDetail, { ...everything, maintenanceId: work.maintenanceId, subject: 'OUT' });
    await tap('修改');
    await tap('确定', -1);
  };
  await correct();
  await screen.findByText('操作成功');
  expect(work.taxRate).toBe(6);
  screen.unmount();
  // Takes the rate away from the record that was just saved. The same untouched form must now be
  // refused, since it has no rate to pass on.
  work.taxRate = undefined;
  await correct();
  await screen.findByText('请重新选择“维保单位”！');
});

test('a patent that an approval names is shown as one', async () => {
  const patent = registrations.find(({ type: subject, state }) => subject === 'Patent' && state === 'Wait_Audit')!;
  // An approval gives the subject as _type and the number as dispatchNo, not the subject and id
  // that a list would pass.
  const named = { dispatchNo: patent.billNo, _type: 'Patent', _sourceType: 'approval', auditState: 'Wait_Audit' };
  open(VodidiControlIntangibleRegisterDetail, { ...everything, ...named });
  await screen.findByText('专利机构');
  // Asking for disabled: false makes the search wait until the button can be pressed, not merely
  // until it is drawn.
  await screen.findByRole('button', { name: '审批', disabled: false });
});
