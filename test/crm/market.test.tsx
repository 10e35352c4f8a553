import { numberMessage, textChoice } from '@/components/form/entries';
import { act, screen, waitFor } from '@testing-library/react-native';
import { connectApi } from '@/api/endpoint';
import type { Portrait } from '@/api/records/crm/behaviour';
import type { GeographicMarket } from '@/api/records/crm/markets';
import { mapWebService } from '@/core/services/mapWebService';
import { detailOf, listOf } from '@/documents/screens';
import { advertisingExpenses, expenseRows } from '@/screens/crm/market/advertising/advertisingExpenses';
import { paymentsOf, stepsOf } from '@/screens/crm/market/advertising/ExpenseBody';
import { expenseOf, expenseValues } from '@/screens/crm/market/advertising/expenseEntry';
import { CrmAnalysisBehaviorStaffPortrait, neighbour } from '@/screens/crm/market/behaviour/CrmAnalysisBehaviorStaffPortrait';
import { radarOf } from '@/screens/crm/market/behaviour/portrait';
import { preferences } from '@/screens/crm/market/behaviour/preferences';
import { geographicMarkets } from '@/screens/crm/market/geography/geographicMarkets';
import { marketOf, marketValues, nowhere, placeOf } from '@/screens/crm/market/geography/markets';
import { CrmMarketPolicyAnalysisDetail } from '@/screens/crm/market/policies/CrmMarketPolicyAnalysisDetail';
import { promotionTitle } from '@/screens/crm/market/policies/policyAnalysis';
import { CrmSatisfactionExpectationStatistics } from '@/screens/crm/market/screens';
import { crmCustomers } from '../../server/handlers/crm/customers';
import { crmMarketFigures } from '../../server/handlers/crm/behaviour';
import { crmMarketRecords } from '../../server/handlers/crm/market';
import { readAs } from '../../server/world/approvals';
import { expenses, expensesFor, geographicMarkets as storedMarkets, grumbles, preferences as stored } from '../../server/world/crm/market';
import { connectStandIn, open, outcome, pick, press, tap, type } from '../standIn';

const tables = [crmCustomers, crmMarketFigures, crmMarketRecords];

describe('a customer’s portrait', () => {
  const usual = { value: 3, maxValue: 9, minValue: 2 };
  const portrait: Portrait = {
    creditType: { value: -3, minValue: -8 },
    orderSize: usual,
    brandValue: usual,
    comprehensiveValue: usual,
    rfmValue: usual,
    priceSensitivity: usual,
  };

  it.each<[string, Portrait, number, object]>([
    ['credit, which ends at 0', {}, 0, { max: 0, min: -8 }],
    ['credit that nobody has lost', { creditType: { value: 0, minValue: 0 } }, 0, { max: 0, min: -1 }],
    ['a usual range', {}, 1, { max: 9, min: 2 }],
    ['one value for all', { orderSize: { value: 4, maxValue: 4, minValue: 4 } }, 1, { max: 4, min: '' }],
    ['no range', { orderSize: { value: 4 } }, 1, { max: 1, min: '' }],
  ])('has an axis for %s', (_name, own, place, expected) => {
    expect(radarOf({ ...portrait, ...own })?.indicator[place]).toMatchObject(expected);
  });

  it('is not drawn with five axes', () => expect(radarOf({ ...portrait, rfmValue: undefined })).toBeUndefined());
});

describe('the people of customers', () => {
  const listed = [{ value: '1' }, { value: '2' }, { value: '3' }];

  it.each([
    ['1', -1, '3'],
    ['2', 1, '3'],
    ['3', 1, '1'],
    ['9', 1, undefined],
    [undefined, 1, undefined],
  ] as const)('from customer %s by %s to %s', (companyId, step, expected) => {
    expect(neighbour(listed, { companyId }, step)?.value).toBe(expected);
  });

  it('are those of the customer who was asked for last', async () => {
    const answers: ((portrait: object) => void)[] = [];
    const customers = { records: ['甲公司', '乙公司'].map((companyName, index) => ({ companyId: index + 1, companyName })) };
    const answer = async (path: string): Promise<unknown> =>
      path.includes('getCustomerList') ? customers : new Promise((resolve) => answers.push(resolve));
    connectApi({ get: answer, post: answer });
    open(CrmAnalysisBehaviorStaffPortrait);
    for (const name of ['甲公司', '乙公司']) {
      await press('选择客户');
      await pick(name);
    }
    const [first, second] = answers;
    await act(async () => second?.({ companyId: '2', companyName: '乙公司' }));
    await act(async () => first?.({ companyId: '1', companyName: '甲公司' }));
    expect(screen.getByText('乙公司')).toBeTruthy();
    expect(screen.queryByText('甲公司')).toBeNull();
  });
});

it('changes nothing of a preference that is saved as it was', async () => {
  connectStandIn(tables);
  const before = structuredClone(stored[1]!);
  open(listOf(preferences));
  await tap('修改', 1);
  await tap('确定');
  await screen.findByText('操作成功');
  const texts = (of = before) => of.customerPreferencesList?.map((each) => each.preferences);
  expect(texts(stored[1])).toEqual(texts());
});

describe('where a market lies', () => {
  const market: GeographicMarket = {
    province: '浙江省',
    provinceCode: '330000',
    city: '宁波市',
    cityCode: '330200',
    district: undefined,
    districtCode: '',
    fullAddress: '金达路',
    geographicIndustryRelationDTOS: [{ industrySubdivisionId: '1802345678901234567', industryName: '五金零售' }],
    latitude: 29.8,
    longitude: 121.5,
  };
  const elsewhere = { latitude: 30.1, longitude: 120.2 };

  it.each([
    ['stays when only its name changes', { marketName: textChoice('新名') }, [], { latitude: 29.8, longitude: 121.5 }],
    ['follows its address', { address: textChoice('古墩路') }, [{ name: '', location: '120.2,30.1' }], elsewhere],
    ['is not known when no map has it', { address: textChoice('无此路') }, [], nowhere],
  ])('%s', async (_name, changed, found, expected) => {
    jest.spyOn(mapWebService, 'placeText').mockResolvedValue(found);
    const values = marketValues(market);
    expect(values.region?.value).toHaveLength(2);
    expect(marketOf(values)).toMatchObject({ geographicIndustryRelationDTOS: market.geographicIndustryRelationDTOS });
    expect(await placeOf(marketOf({ ...values, ...changed }), market)).toEqual(expected);
  });

  it('is saved as unknown when the map does not answer, and the user is told', async () => {
    connectStandIn(tables);
    jest.spyOn(mapWebService, 'placeText').mockRejectedValue(new Error('late'));
    open(listOf(geographicMarkets));
    await tap('修改');
    await type('详细地址', '无此路');
    await tap('确定');
    await screen.findByText('操作成功 获取定位信息失败');
    expect(storedMarkets[0]).toMatchObject({ fullAddress: '无此路', ...nowhere });
  });
});

describe('what advertising costs', () => {
  it.each([
    [{ money: '100', onePayTime: '2027/01/04 10:00', onePayMoney: '100' }, 'kept'],
    [{ money: '0.3', onePayTime: 'a', onePayMoney: '0.1', twoPayTime: 'b', twoPayMoney: '0.2' }, 'kept'],
    [{ money: '100', onePayTime: 'a', onePayMoney: '60', threePayTime: 'b', threePayMoney: '60' }, '付款金额合计不能大于金额'],
    [{ money: '1a' }, '金额请输入数字（大于0，可保留2位小数）'],
    [{ money: '100', twoPayMoney: '60' }, '第二次付款时间不能为空'],
    [{ money: '100', twoPayTime: 'a' }, '第二次付款金额不能为空'],
  ])('%j: %s', (values, expected) => {
    const entries = Object.fromEntries(Object.entries(values).map(([name, value]) => [name, textChoice(value)]));
    expect(numberMessage(expenseRows(), entries) ?? outcome(() => expenseOf(entries) && 'kept')).toBe(expected);
  });

  it('can be changed although the server holds a payment of 0', () => {
    const { money, ...values } = expenseValues({ money: 100, onePayTime: 0, onePayMoney: 100, twoPayMoney: 0 });
    expect([money, values.onePayMoney, values.twoPayMoney]).toEqual([100, 100, '']);
  });

  it('leaves the cell of a payment of 0 empty', () => {
    expect(paymentsOf({ onePayMoney: 1234.5, twoPayMoney: 0 }).map(({ money }) => money)).toEqual(['1,234.50元', '', '']);
  });

  it.each([
    ['沈国平', 'WAIT_APPROVAL', '沈国平', 'Wait_Audit'],
    ['沈国平', 'APPROVED', '沈国平', 'Wait_Audit'],
    ['沈国平', 'APPROVAL', '沈国平', 'Already_Ratify'],
    ['沈国平', 'DISABLED', '沈国平', 'Already_Fail'],
    [undefined, 'APPROVAL', '暂时无人', ''],
  ])('is decided by %s under %s', (approvalStaff, state, staffName, auditState) => {
    expect(stepsOf({ approvalStaff }, state)[0]).toMatchObject({ staffName, auditState });
  });

  it.each([
    ['WAIT_APPROVAL', 1],
    [undefined, 0],
  ])('can be decided on when it was opened under %s: %s', async (tabValue, count) => {
    connectStandIn(tables);
    const { id, applyNo } = expenses.find(({ status }) => status === 'WAIT_APPROVAL')!;
    open(detailOf(advertisingExpenses), { id, tabValue });
    await screen.findByText(applyNo);
    expect(screen.queryAllByText('审批')).toHaveLength(count);
  });

  it('is over on its detail, too, once it was cancelled there', async () => {
    connectStandIn(tables);
    const { id, applyNo } = expenses.find(({ status }) => status === 'WAIT_APPROVAL')!;
    open(detailOf(advertisingExpenses), { id, tabValue: 'WAIT_APPROVAL' });
    await screen.findByText(applyNo);
    await tap('取消');
    await tap('确认');
    await waitFor(() => expect(screen.queryByText('审批')).toBeNull());
    screen.getByText(/不同意/);
  });
});

test.each([
  ['secret', true, '***'],
  ['known', false, /^\d+\.\d\d元$/],
])('what the orders of a policy cost is %s', async (_name, isSecret, amount) => {
  connectStandIn([...tables, { vodidiSale: { checkUserSecrecy: () => isSecret } }]);
  open(CrmMarketPolicyAnalysisDetail, crmMarketRecords.crmMarket.getPolicyCompeteAnalysisToCrm({ integer: '1' }).records![0]);
  await screen.findAllByText(amount);
  expect(screen.queryAllByText(/元$/)).toHaveLength(isSecret ? 0 : screen.getAllByText(amount).length);
});

test('what costs a lot waits for the general manager once a leader has agreed to it', () => {
  const { approvalCost, getSupervise } = crmMarketRecords.crmMarket;
  const states = ['WAIT_APPROVAL', 'APPROVED', 'APPROVAL'] as const;
  const { applyNo } = expenses.find(({ status, money }) => status === 'WAIT_APPROVAL' && Number(money) > 5e4)!;
  const agree = (userName: string): void =>
    approvalCost(
      { approvals: [{ approvalNo: applyNo, auditStateEnum: 'Already_Ratify', approvalTypeEnum: 'CrmAdvertisingPublicityApproval' }] },
      userName,
    );
  const stateFor = (userName: string): string | undefined =>
    states.find((status) =>
      getSupervise({ status, currentPage: 1, pageSize: 100 }, userName).records?.some((expense) => expense.applyNo === applyNo),
    );
  agree('wangfang');
  expect(['wangfang', 'shenguoping'].map(stateFor)).toEqual(['APPROVED', 'WAIT_APPROVAL']);
  const shown = readAs('shenguoping', () => expensesFor('shenguoping').find((expense) => expense.applyNo === applyNo));
  expect(shown?.isAudit).toBe(true);
  expect(outcome(() => agree('wangfang'))).toBe('单据状态已变更，请刷新后重试');
  agree('shenguoping');
  expect(['wangfang', 'shenguoping'].map(stateFor)).toEqual(['APPROVAL', 'APPROVAL']);
});

it('answers a complaint once, and the form says which', async () => {
  connectStandIn(tables);
  const complaint = grumbles[0]!;
  open(CrmSatisfactionExpectationStatistics);
  await press('答复');
  await screen.findByText(`上海春晖装饰有限公司 ${complaint.content}`);
  complaint.contentList = [{ content: '明天上门换货' }];
  await type('回复内容', '打九折，不换货');
  await tap('确定');
  await screen.findByText('单据已有变化，请核对后再处理');
  await screen.findByText(/明天上门换货/);
  expect(screen.queryByText(/打九折/)).toBeNull();
});

it.each([
  [{ policyType: 'Buy_Gifts' }, '1', '买赠商品'],
  [{ policyType: 'Check_In', activityName: '工程节' }, '1', '-'],
  [{ policyType: 'Buy_Gifts', activityName: '工程节' }, '3', '工程节'],
])('%j under %s is called %s', (figure, tabValue, expected) => expect(promotionTitle(figure, tabValue)).toBe(expected));
