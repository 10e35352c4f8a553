import { fireEvent, screen } from '@testing-library/react-native';
import React from 'react';
import type { PolicyParty, PolicyProduct, SalePolicy } from '@/api/records/marketing/salePolicies';
import { Toast } from '@/core/overlay/Toast';
import { groupsOf } from '@/screens/vodidi/marketing/groups/saleGroups';
import { addStep, fullDiscountBody, toFullDiscount } from '@/screens/vodidi/marketing/policies/fullDiscount';
import { FullDiscountDialog } from '@/screens/vodidi/marketing/policies/FullDiscountDialog';
import { checkCustomers } from '@/screens/vodidi/marketing/policies/policyEntry';
import {
  VodidiSalePolicyCommission,
  VodidiSalePolicyFullDiscount,
  VodidiSalePolicyFullDiscountDetail,
} from '@/screens/vodidi/marketing/policies/policyScreens';
import { addChosen, parties, products } from '@/screens/vodidi/marketing/policies/sides';
import { policyStates } from '@/vocabulary/policies';
import { organization } from '../../server/handlers/organization';
import { salePolicies } from '../../server/handlers/marketing/policies';
import { page as paged } from '../../server/handlers/page';
import { connectStandIn, open, pick, pointsOf, press, tap } from '../standIn';
import { customers } from '../../server/world/partners';
import { salePolicies as policies } from '../../server/world/marketing/policies';

afterEach(() => Toast.hide());

const badMoney = '金额保留两位小数且小于11位数(保留两位小数)';
const full = Array.from({ length: 10 }, (_step, index) => `${index + 1},${(99 - index) / 100}`);

test.each<[string, string[], string, string, string]>([
  ['the first', [], '1000', '95', '1000,0.95'],
  ['more for less', ['1000,0.95'], '2000', '90', '2000,0.9'],
  ['a small amount, and no discount', [], '0.5', '100', '0.5,1'],
  ['the largest amount', [], '9999999999.99', '0.5', '9999999999.99,0.005'],
  ['nothing', [], '0.00', '95', badMoney],
  ['an amount of eleven digits', [], '10000000000', '95', badMoney],
  ['an eleventh', full, '2000', '50', '满折最多添加10条数据'],
  ['an eleventh with a wrong amount', full, '0', '50', badMoney],
  ['the same amount', ['1000,0.95'], '1000', '90', '下单金额递增,折扣递减'],
  ['the same rate', ['1000,0.95'], '9000', '95', '下单金额递增,折扣递减'],
])('steps of a full discount: %s', (_case, steps, money, rate, outcome) => {
  const add = () => addStep(steps, { money: { value: money }, rate: { value: rate } });
  if (/^[\d.,]+$/.test(outcome)) expect(add()).toEqual([...steps, outcome]);
  else expect(add).toThrow(outcome);
});

test('a step that was taken out of the ladder can be entered again', () => {
  const steps = ['1000,0.95', '3000,0.85'];
  expect(addStep(steps, { money: { value: '2000' }, rate: { value: '90' } })).toEqual(['1000,0.95', '2000,0.9', '3000,0.85']);
  expect(() => addStep(steps, { money: { value: '2000' }, rate: { value: '80' } })).toThrow('下单金额递增,折扣递减');
});

const tile: PolicyProduct = { productId: '7001' };
const group: PolicyProduct = { productGroupId: '67006', productGroupName: '瓷砖系列' };
const aGroup = { label: '瓷砖系列', value: '67006', groupId: '67006', groupName: '瓷砖系列' };

test.each<[string, PolicyProduct[], string | undefined, unknown, PolicyProduct[] | string]>([
  ['the same once more', [tile], '1', { value: [tile, { productId: '7002' }] }, [tile, { productId: '7002' }]],
  ['a group in the place of products', [tile], '0', aGroup, [group]],
  ['products beside a group', [group], '1', { value: [tile] }, '商品群主只能添加一个'],
  ['none', [], '1', { value: [] }, '请选择类型和商品'],
  ['no kind', [], undefined, aGroup, '请选择类型和商品'],
])('for what a policy holds: %s', (_case, lines, kind, chosen, outcome) => {
  const add = () => addChosen(products, lines, { kind: { value: kind }, chosen: chosen as object });
  if (typeof outcome === 'string') expect(add).toThrow(outcome);
  else expect(add()).toEqual(outcome);
});

test.each<[string, SalePolicy, string, PolicyParty[]]>([
  ['a group, as long as nobody has decided', { customerInfoId: '9', companyId: '8' }, '6', [{ customerInfoId: '9' }]],
  ['a customer afterwards', { customerInfoId: '9', companyId: '8' }, '3', [{ customerInfoId: '9', companyId: '8', isCustomer: true }]],
  ['everybody', { customerInfoId: '-1' }, '3', []],
  [
    'several customers',
    { companyInfoDtos: [{ customerId: '9', companyId: '8', companyName: 'A' }] },
    '6',
    [{ customerInfoId: '9', customerInfoName: 'A', companyId: '8', isCustomer: true }],
  ],
])('for whom a full discount holds: %s', (_case, policy, state, customers) => {
  const given = toFullDiscount({ ...policy, productList: [{ productId: '-1' }] }, state);
  expect(given).toEqual({ steps: [], products: [], customers });
  const isGroup = customers.some(parties.isGroup);
  expect(fullDiscountBody(given).customerDTOList).toHaveLength(customers.length);
  expect(Object.keys(fullDiscountBody(given).customerDTOList?.[0] ?? {}).includes('customerGroupId')).toBe(isGroup);
});

test.each([undefined, '-1'])('a full discount keeps its customers when it is changed, also where its details say %s', async (said) => {
  const policy = policies.find(({ policyType, companyInfoDtos }) => policyType === 'Full_Discount' && companyInfoDtos)!;
  const { companyInfoDtos, ...unsaid } = Object.assign(policy, { authorizationStatus: policyStates.Full_Discount.draft });
  const queryBasePolicyPage = (asked: object) => paged([policy], asked);
  const queryBasePolicyDetail = () => ({ ...unsaid, customerInfoId: said });
  connectStandIn([{ vodidiSale: { queryBasePolicyPage, queryBasePolicyDetail } }, salePolicies, organization]);
  open(VodidiSalePolicyFullDiscount, { authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('修改');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(policy.companyInfoDtos).toEqual(companyInfoDtos);
});

test.each([
  ['公司', 'A公司、B公司、C公司等5家'],
  ['地建筑装饰工程集团有限公司', 'A地建筑装饰工程集团有限公司等5家'],
])('a card names the first customers of a policy, and its details all of them: "%s"', async (company, shown) => {
  const names = ['A', 'B', 'C', 'D', 'E'].map((letter) => letter + company);
  const companyInfoDtos = names.map((companyName, index) => ({ customerId: String(index), companyName }));
  const policy: SalePolicy = { policyId: '5', authorizationStatus: policyStates.Full_Discount.draft, companyInfoDtos };
  connectStandIn([{ vodidiSale: { queryBasePolicyPage: (asked: object) => paged([policy], asked), queryBasePolicyDetail: () => policy } }]);
  open(VodidiSalePolicyFullDiscount);
  await screen.findByText(shown);
  open(VodidiSalePolicyFullDiscountDetail, { ...policy, tabValue: policy.authorizationStatus });
  await screen.findByText(names.join('、'));
});

test('a full discount is not changed where nobody knows any more for whom it holds', () => {
  const row: SalePolicy = { policyId: '5', companyInfoDtos: [{ customerId: '9' }] };
  const forAll: SalePolicy = { policyId: '5', customerInfoId: '-1' };
  expect(() => checkCustomers(forAll, { isDetail: true, routeParams: {} })).not.toThrow();
  expect(() => checkCustomers({ policyId: '5' }, { isDetail: true, routeParams: {} })).toThrow('没有读到适用的客户');
  expect(() => checkCustomers(forAll, { isDetail: true, routeParams: row as object })).toThrow('没有读到适用的客户');
});

test('no condition of a search changes which groups are listed', async () => {
  const list = jest.fn();
  const { method } = groupsOf({ list: list as any, asked: { groupCategory: 'Merchandise' } }, 'ENABLE');
  await method({ pageIndex: 1, pageSize: 20, rel: '7,1', groupId: '5', groupCategory: 'Customer' });
  const groupDTO = { groupId: '5', groupCategory: 'Merchandise', pageTabQueryType: 'ENABLE' };
  expect(list).toHaveBeenCalledWith({ pageIndex: 1, pageSize: 20, rel: '7,1', groupDTO });
});

function openCommissions(): void {
  connectStandIn([salePolicies, organization]);
  open(VodidiSalePolicyCommission, { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改']) });
}

test('a commission goes to the receiver who was chosen', async () => {
  openCommissions();
  await tap('修改', -1);
  await tap('北岸商行', -1);
  await pick('绿洲置业');
  await tap('确定');
  await screen.findByText('操作成功');
  const { companyId } = customers.find(({ shortname }) => shortname === '绿洲置业')!;
  expect(policies.filter(({ profitCustomerId }) => profitCustomerId === companyId)).toHaveLength(1);
});

test('a commission keeps the rate that was typed before its customer, and asks for another one with the next', async () => {
  openCommissions();
  await press('新增');
  fireEvent.changeText(await screen.findByLabelText('佣金比例'), '2.5');
  await press('客户名称 请选择');
  await pick('春晖装饰');
  await press('商品类型 请选择');
  await pick('商品群组');
  expect(screen.getByLabelText('佣金比例').props.value).toBe('2.5');
  await press('客户名称 春晖装饰');
  await pick('华东装饰公司（群组）');
  expect(screen.getByLabelText('佣金比例').props.value).toBe('');
  expect(screen.getByLabelText('商品类型 请选择')).toBeTruthy();
  expect(screen.getByText('请先选择商品类型')).toBeTruthy();
  await press('返回', -1);
});

test('a commission is judged by the products of the group that was chosen last, however late they come', async () => {
  openCommissions();
  const { vodidiOrder: orders, vodidiSale: sales } = salePolicies as Record<string, Record<string, any>>;
  const [look, change] = [orders!['productListForSelectorSearchById'], sales!['basePolicyModify']];
  const late: (() => void)[] = [];
  orders!['productListForSelectorSearchById'] = (body: unknown) => new Promise((resolve) => late.push(() => resolve(look(body))));
  const sent = jest.fn(change);
  sales!['basePolicyModify'] = sent;

  await screen.findByText('江湾酒店');
  await tap('修改', -1);
  await screen.findByText('有效期');
  for (const [chosen, next] of [
    ['酒店专供', '瓷砖系列'],
    ['瓷砖系列', '新品（筹备中）'],
  ] as const) {
    await tap(chosen, -1);
    await tap(next, -1);
  }
  // The answer for the earlier group comes late, and has products.
  late[0]!();
  fireEvent.press(screen.getByText('确定'));
  late[1]!();
  await screen.findByText('群组商品为空');
  expect(sent).not.toHaveBeenCalled();
  expect(screen.getByText('新品（筹备中）')).toBeTruthy();
});

test('a kind of products without any is refused, and holds for all again once it was taken back', async () => {
  const onSubmit = jest.fn();
  open(() => <FullDiscountDialog onSubmit={onSubmit} close={jest.fn()} />);
  fireEvent.changeText(await screen.findByLabelText('下单金额'), '1000');
  fireEvent.changeText(screen.getByLabelText('折扣率'), '95');
  await press('商品类型 请选择');
  await pick('商品群组');
  for (let presses = 0; presses < 2; presses++) await tap('确定');
  await screen.findByText('请选择类型和商品');
  await press('商品类型 商品群组');
  await tap(/^清除所选/);
  await tap('确定');
  expect(onSubmit.mock.calls).toEqual([[{ steps: ['1000,0.95'], products: [], customers: [] }]]);
});

test('a policy whose only customer was removed holds for all only once the kind was taken back, too', async () => {
  const onSubmit = jest.fn();
  const given = { steps: ['1000,0.95'], products: [], customers: [{ customerInfoId: '1', customerInfoName: '绿洲', isCustomer: true }] };
  open(() => <FullDiscountDialog given={given} onSubmit={onSubmit} close={jest.fn()} />);
  await screen.findByText('绿洲');
  fireEvent.press(screen.getAllByLabelText('删除第1行').at(-1)!);
  await tap('确定');
  await screen.findByText('请选择类型和客户');
  expect(onSubmit).not.toHaveBeenCalled();
  await press('客户类型 客户');
  await tap(/^清除所选/);
  await tap('确定');
  expect(onSubmit.mock.calls).toEqual([[{ ...given, customers: [] }]]);
});
