import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { numberMessage } from '@/components/form/entries';
import { donationFields, taxTypeOf } from '@/screens/vodidi/administration/donations/donationForm';
import { costEntry, type CostForm, givenCost, mayCarry } from '@/screens/vodidi/administration/expenses/costForm';
import {
  VodidiControlApprovalCost,
  VodidiControlApprovalCostDetail,
  VodidiControlApprovalPrePay,
  VodidiControlApprovalPrePayDetail,
  VodidiControlApprovalTravelCostDetail,
  VodidiControlCostTransport,
} from '@/screens/vodidi/administration/expenses/expenseScreens';
import { freightEntry, freightFields, type FreightForm } from '@/screens/vodidi/administration/expenses/freightForm';
import { claimFacts } from '@/screens/vodidi/administration/expenses/travelClaims';
import { linkedNumbers } from '@/screens/vodidi/administration/kit/linkedNumbers';
import { givenLinked, linkedEntry } from '@/screens/vodidi/administration/kit/linkedRows';
import { picturesOf } from '@/screens/vodidi/administration/otherMatters/otherMatterForm';
import { VodidiControlApprovalOther } from '@/screens/vodidi/administration/otherMatters/otherMatterScreens';
import { VodidiEmployeeBusinessTrip } from '@/screens/vodidi/people/trips/tripScreens';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import type { Page } from '@/documents/operation';
import { expenseApprovals, expenseLookups } from '../../server/handlers/administration/expenses';
import type { Handlers } from '../../server/handlers/handler';
import { organization } from '../../server/handlers/organization';
import { otherMatters } from '../../server/handlers/administration/otherMatters';
import { signUp } from '../../server/handlers/account/signUp';
import { claimState, travelClaims } from '../../server/handlers/administration/travelClaims';
import { businessTrips } from '../../server/handlers/people/trips';
import { travel } from '../../server/world/ordering/consignments';
import { costs, prepayments } from '../../server/world/administration/expenses';
import { matters } from '../../server/world/administration/otherMatters';
import { claims } from '../../server/world/people/trips';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
const page = { pageId: 8128, isDetail: true } as Page;

/** The requests to the methods of one group. */
let sent: [method: string, body: any][];

function connect(): void {
  sent = [];
  const heard = Object.fromEntries(
    Object.entries(expenseApprovals.vodidiControl).map(([name, answer]) => [
      name,
      (body: never, userName: string) => {
        sent.push([name, body]);
        return (answer as (body: never, userName: string) => unknown)(body, userName);
      },
    ]),
  );
  connectStandIn([{ vodidiControl: heard } as Handlers, expenseLookups, otherMatters, organization, signUp]);
}
beforeEach(connect);
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test.each([
  ['finance', [], true],
  ['sale', ['other'], false],
  ['purchase', ['other'], true],
  ['purchase', ['sale'], false],
  [undefined, ['sale'], false],
])('a department of the kind %s may carry a cost for %j: %s', (property, kinds, isAllowed) => {
  expect(mayCarry(property, kinds)).toBe(isAllowed);
});

test.each([
  [{ otherNo: 'QT1,,QT2' }, ['QT1', 'QT2']],
  [{ otherNo: 'QT1' }, ['QT1']],
  [{ otherNo: '' }, []],
  [{ otherNo: undefined }, []],
])('%j names the documents %j', (record, numbers) => expect(linkedNumbers(record)).toEqual(numbers));

test.each([
  ['采购单号', 'PURCHASE'],
  ['PURCHASE', 'PURCHASE'],
  ['合同单号', '合同单号'],
  [undefined, undefined],
])('documents whose type reads %s stay tied to what is changed', (relationTypeEnum, type) => {
  expect(linkedEntry(givenLinked({ otherNo: 'A1,B2', relationTypeEnum }))).toEqual({ type, otherNo: 'A1,B2' });
});

test.each([
  ['["a.png","",{"url":"b.png"}]', ['a.png', 'b.png']],
  ['a.png', []],
  [undefined, []],
])('of the pictures %s those that can be shown are %j', (imageUrl, paths) => expect(picturesOf({ imageUrl })).toEqual(paths));

test.each(['After_Tax', '税后扣除'])('%s is the tax treatment of a sponsorship', (taxType) => {
  expect(taxTypeOf({ taxType })).toMatchObject({ value: 'After_Tax', subjectId: 621 });
});

test.each([
  ['Quantity_Unit', '数量请输入大于0的整数'],
  ['Weight_Unit', undefined],
])('half of what is counted by %s is given away or not', (unitType, fault) => {
  expect(numberMessage(donationFields({ unitType }), { sellNum: { value: '0.5' } })).toBe(fault);
});

test.each([
  ['Wait_Audit', { travelCostError: '正常' }, ['报销申请单号', '关联出差单号']],
  ['Wait_Audit', {}, ['报销申请单号', '关联出差单号', '异常信息']],
  ['Already_Ratify', {}, ['报销申请单号', '关联出差单号', '关联业务单号', '金额', '已报销金额']],
  ['Already_Account', {}, ['报销申请单号', '关联出差单号', '关联业务单号', '金额', '已立账金额']],
  ['Already_Expense', {}, ['报销申请单号', '关联出差单号', '关联业务单号', '金额']],
  ['all', {}, ['报销申请单号', '关联出差单号', '关联业务单号', '金额', '已立账金额', '已付款金额']],
] as const)('the details of a claim in %s with %j', (state, claim, labels) => {
  const facts = claimFacts(state)({ id: '1', ...claim }, page);
  expect(facts.map((fact) => (Array.isArray(fact) ? fact[0] : fact.label))).toEqual(labels);
});

test.each([
  ['住宿费超出标准 126.00元', ['报销申请单号', '出差时间', '异常信息']],
  ['正常', ['报销申请单号', '出差时间']],
  // Nobody has checked it, or the list doesn't say.
  [undefined, ['报销申请单号', '出差时间']],
])('whoever decides on claims in their list reads what the check has found: %s', (travelCostError, labels) => {
  const facts = claimFacts('Wait_Audit')({ id: '1', travelCostError }, { ...page, isDetail: false });
  expect(facts.map((fact) => (Array.isArray(fact) ? fact[0] : fact.label))).toEqual(labels);
});

describe('what a carrier charges', () => {
  const document = {
    label: 'TY1',
    value: 'TY1',
    driverName: '雷师傅',
    driverPhone: '137',
    numberPlate: '沪A1',
    numberPlateId: '4',
    supplierEnterpriseId: 'S',
    supplierEnterpriseName: '供应商',
    customerEnterpriseId: 'C',
    customerEnterpriseName: '客户',
  };
  const form = (transportType: FreightForm['transportType']['value']): FreightForm => ({
    unitName: { label: '顺达', value: 9, rate: 9 },
    transportType: { value: transportType },
    deliveryApplyNo: document,
    numberPlate: { driverName: '郝师傅', plateNumber: '沪B2' },
    money: { value: '12.34' },
  });

  test.each([
    ['PURCHASETRANSPORT', { customerId: 'S', driverName: '雷师傅', numberPlate: '沪A1', numberPlateId: '4' }],
    ['SALETRANSPORT', { customerId: 'C', driverName: '雷师傅', driverPhone: '137' }],
    ['REMOTETRANSFER', { customerId: '1001', driverName: '郝师傅', numberPlate: '沪B2' }],
  ] as const)('for a %s names who drove, and for whom', (transportType, entry) => {
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { cid: '1001', cname: '本公司' } });
    expect(freightEntry(form(transportType), page)).toMatchObject({ ...entry, moduleId: 8128 });
  });

  test.each(['0', '0.00', '1.234', '123456789012'])('is refused as "%s"', (money) => {
    expect(
      numberMessage(
        freightFields(async () => undefined),
        { money: { value: money } },
      ),
    ).toBe('运费请输入数字（大于0，可保留2位小数）');
  });
});

test('who has advanced the money may be known by name alone', () => {
  const cost = { customerId: '5', customerName: '青禾', costName: '办公费', costDepartId: '7', costDepartName: '财务部', money: 12 };
  const given = givenCost({ ...cost, id: '1', advanceStaffName: '王芳' }) as CostForm;
  expect(costEntry(given, page)).toMatchObject({ customerId: '5', advanceStaffId: '', advanceStaffName: '王芳' });
});

/** Searches for an entry of a row in the open form, and chooses it. */
async function choose(row: RegExp, entry: string): Promise<void> {
  await press(row);
  fireEvent.changeText((await screen.findAllByLabelText('搜索')).at(-1)!, entry.slice(0, 3));
  await pick(entry);
}

test('the document by which goods move says who drives', async () => {
  const { deliveryApplyNo, driverName } = travel().find(({ orderType }) => orderType === 'Purchase')!;
  open(VodidiControlCostTransport, everything);
  await press('新增');
  await press(/^运输类型/);
  await pick('采购运输');
  await press(/^运输单号/);
  await pick(deliveryApplyNo);
  await screen.findByText(new RegExp(`^${driverName} `));
});

test('a cost is booked under the subject of its own name, not under that of the one before', async () => {
  open(VodidiControlApprovalCost, everything);
  await press('新增');
  await choose(/^往来单位/, '杭州青禾建材有限公司');
  await choose(/^费用类别/, '办公费');
  await choose(/^部门名称/, '财务部');
  await waitFor(() => expect(screen.queryByText('数据加载中...')).toBeNull());
  // This type of expense has no subject yet, and the department stays.
  await choose(/^费用类别/, '工程款');
  await waitFor(() => expect(screen.queryByText('数据加载中...')).toBeNull());
  await type('价税合计额', '120');
  await tap('确定');
  await screen.findByText('操作成功');
  const [, entry] = sent.find(([name]) => name === 'costApprovalSubmitInsert')!;
  expect(entry).toMatchObject({ costName: '工程款', costDepartName: '财务部', money: '120' });
  expect(entry.subjectName).toBe('');
});

test('another counterparty is paid its own amount and currency, and who comes back what was entered', async () => {
  open(VodidiControlApprovalPrePay, everything);
  await press('新增');
  await choose(/^往来单位/, '金象颜料(G)');
  await press('货币 泰铢');
  await tap('美元');
  await type('金额', '500');
  await choose(/^往来单位/, '樱川工具(G)');
  await screen.findByLabelText('货币 日元');
  expect(screen.queryByDisplayValue('500')).toBeNull();
  await choose(/^往来单位/, '金象颜料(G)');
  await waitFor(() => expect(screen.queryByText('正在加载中...')).toBeNull());
  await screen.findByLabelText('货币 美元');
  await screen.findByDisplayValue('500');
  await choose(/^往来单位/, '杭州青禾建材有限公司');
  await waitFor(() => expect(screen.queryByLabelText(/^货币/)).toBeNull());
  expect(screen.queryByDisplayValue('500')).toBeNull();
  // Both are paid in yuan.
  await type('金额', '60');
  await choose(/^往来单位/, '苏州石桥五金有限公司');
  await waitFor(() => expect(screen.queryByText('正在加载中...')).toBeNull());
  await screen.findByDisplayValue('60');
  await choose(/^往来单位/, '樱川工具(G)');
  await screen.findByLabelText('货币 日元');
  expect(screen.queryByDisplayValue('60')).toBeNull();
});

test('whoever approves a prepayment reads for which order it is', async () => {
  const { id, otherNo } = prepayments.find(({ status, createUser }) => status === 'Wait_Audit' && createUser === 'baijie')!;
  open(VodidiControlApprovalPrePay, { ...everything, tabIndex: 'Wait_Audit' });
  await tap('审批', 1);
  await screen.findByText(new RegExp(`^白洁 .* ${otherNo} `));
  screen.unmount();
  open(VodidiControlApprovalPrePayDetail, { ...everything, id, tabValue: 'Wait_Audit' });
  await tap('审批');
  await screen.findByText(new RegExp(`^白洁 .* ${otherNo} `));
});

test('whoever is paid instead of a partner abroad is paid in yuan', async () => {
  const prepayment = prepayments.find(({ status, currencyUnit }) => status === 'ALREADY_REJECT' && currencyUnit)!;
  open(VodidiControlApprovalPrePayDetail, { ...everything, id: prepayment.id, tabValue: 'WAIT_SUBMIT' });
  await tap('修改');
  await choose(/^往来单位/, '杭州青禾建材有限公司');
  await waitFor(() => expect(screen.queryByLabelText(/^货币/)).toBeNull());
  await press(/^付款类别/);
  await tap('费用');
  await choose(/^费用类别/, '办公费');
  await type('金额', '0');
  await tap('确定');
  await screen.findByText('金额请输入数字（大于0，可保留2位小数）');
  await type('金额', '360');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(prepayment).toMatchObject({ money: '360', currencyId: '', currencyUnit: '' });
});

test.each([
  ['待提交', 'costApprovalSubmitCancel'],
  ['待审批', 'costApprovalCancel'],
])('a cost under %s is cancelled by %s', async (tabIndex, method) => {
  open(VodidiControlApprovalCost, { ...everything, tabIndex });
  await tap('取消');
  await tap('确认');
  await waitFor(() => expect(sent.map(([name]) => name)).toContain(method));
});

test('whoever decides on a cost reads who has advanced the money: others may have entered it', async () => {
  const { dispatchNo } = Object.assign(
    costs.find(({ status }) => status === 'Wait_Audit')!,
    { advanceStaffName: '韩磊' },
  );
  open(VodidiControlApprovalCost, { ...everything, tabIndex: '待审批' });
  await tap('审批');
  await screen.findByText(new RegExp(`${dispatchNo} 韩磊 `));
});

test('a cost with wrong travel costs is not approved', async () => {
  const wrong = costs.find(({ travelCostError }) => travelCostError)!;
  open(VodidiControlApprovalCostDetail, { ...everything, id: wrong.id, tabValue: 'Wait_Audit' });
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await screen.findByText(wrong.travelCostError!);
  expect(sent.map(([name]) => name)).not.toContain('costApproval');
});

test('an approval opens a cost that was agreed to with all that has become of it', async () => {
  const { dispatchNo } = costs.find(({ status }) => status === 'Already_Ratify')!;
  open(VodidiControlApprovalCostDetail, { ...everything, dispatchNo, _sourceType: 'approval', auditState: 'Already_Ratify' });
  await screen.findByText('已立账金额');
  await screen.findByText('已付款金额');
});

test('whoever decides on a request reads its page first, and can come back to it; without one nothing is decided beforehand', async () => {
  const waiting = matters.filter(({ workflowFlag }) => workflowFlag === 'Approval_Wait');
  open(VodidiControlApprovalOther, { ...everything, tabIndex: 1 });
  await tap('审批');
  await waitFor(() => expect(screen.getAllByText('查看')).toHaveLength(3));
  await tap('审批', -1);
  await screen.findByText('同意');
  await type('审批意见', '仅限一天');
  await tap('返回');
  await tap('审批', -1);
  await screen.findByDisplayValue('仅限一天');
  await tap('返回');
  await tap('取消', -1);
  await tap('确认');
  await tap('审批', 1);
  await tap('确定');
  await screen.findByText('请填写审批结果');
  expect(matters.filter(({ workflowFlag }) => workflowFlag === 'Approval_Wait')).toHaveLength(waiting.length);
});

test('a claim that was sent back is with its author again, and waits for another decision once it is changed', async () => {
  connectStandIn([businessTrips]);
  const claim = claims.find(({ status, isAudit }) => status === 'NOTREIMBURSED' && isAudit !== false)!;
  const { billId, billNo, businessTripWipeList } = claim;
  travelClaims.vodidiControl.travelCostBatchApproval({ ids: [billId], auditState: 'ALREADY_REJECT', approvalRemark: '' }, 'shenguoping');
  open(VodidiEmployeeBusinessTrip, { ...everything, pointList: pointsOf(['报销', '取消']), tabIndex: '报销申请' });
  await screen.findByText('已驳回');
  await screen.findAllByRole('button', { name: '修改', disabled: false });
  businessTrips.vodidiHuman.businessTripWipeUpdate({
    billId,
    billNo,
    businessTripDeteilIdList: [],
    businessTripWipeList,
    businessTripAttrList: [],
  });
  expect(claimState(claim)).toBe('Wait_Audit');
});

test('whoever decides on a claim sees for what it is, and the sum', async () => {
  connectStandIn([travelClaims, businessTrips, organization]);
  const claim = claims.find(({ status, businessTripWipeList }) => status === 'NOTREIMBURSED' && businessTripWipeList?.length)!;
  open(VodidiControlApprovalTravelCostDetail, { ...everything, dispatchNo: claim.billNo, _sourceType: 'approval' });
  await screen.findByText(claim.businessTripWipeList![0]!.consumptionLocationName!, { exact: false });
  expect(screen.getByText(/^合计：/)).toHaveTextContent(`合计：${unit.currency(claim.reimbursementMoney, { format: true })}`);
});
