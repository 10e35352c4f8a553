import type { OfferedProduct } from '@/api/records/purchasing/demands';
import type { PolicyEntry } from '@/api/records/marketing/salePolicies';
import { getNumberLabel, rebateOf, type Tier, tiersOf } from '@/screens/vodidi/purchasing/policies/ladder';
import { type PaymentPolicyForm, policyBody, toForm } from '@/screens/vodidi/purchasing/policies/paymentPolicy';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { salePolicies } from '../../server/handlers/marketing/policies';
import { salePolicies as policies } from '../../server/world/marketing/policies';

const tiers = (text: string): Tier[] =>
  text.split(' ').map((tier) => ({ number: tier.split(',')[0]!, discount: tier.split(',')[1] ?? '' }));
const tiles: OfferedProduct = { productId: '1', unitType: 'Quantity_Unit' };
const paint: OfferedProduct = { productId: '2', unitType: 'Weight_Unit' };

test.each<[string, string, OfferedProduct[], string]>([
  ['rising quantities for falling rates', '100,95 200,9.5 ,', [tiles], '100,0.9500;200,0.0950'],
  ['the whole price', '1,100', [tiles], '1,1.0000'],
  ['no empty tiers', ', , 300,85', [tiles], '300,0.8500'],
  ['none', ', , ,', [tiles], '首档数量、折扣不能为空'],
  ['half a tier', '100,95 200, ,', [tiles], '二档数量、折扣不能为空'],
  ['the last fault, by its place among the complete ones', ', 0,90 1.5,80', [tiles], '二档数量为0以上11位以下的正整数'],
  ['parts of measured goods', '0.5,90', [paint], '0.5,0.9000'],
  ['parts that are too small', '0.00005,90', [paint], '首档数量为0以上11位以下的保留4位小数'],
  ['whole numbers where goods differ', '0.5,90', [tiles, paint], '首档数量为0以上11位以下的正整数'],
  ['no rate', '1,0', [tiles], '首档折扣率为大于0小于等于100的数字(最多两位小数)'],
  ['the same quantity', '100,90 100,80', [tiles], '档次数量需要递增填写'],
  ['the same rate', '100,90 200,90', [tiles], '折扣率需要递减填写'],
])('a ladder of quantities: %s', (_case, typed, products, outcome) => {
  const write = () => rebateOf(tiers(typed), products);
  if (/^[\d.,;]+$/.test(outcome)) expect(write()).toBe(outcome);
  else expect(write).toThrow(outcome);
});

test('a stored ladder opens with all its tiers, at least three', () => {
  const rebate = '100,0.9500;200,0.9000;300,0.8500;400,0.8000';
  expect(rebateOf(tiersOf({ rebate }), [tiles])).toBe(rebate);
  expect(tiersOf({ rebate: '100,0.9500' })).toEqual(tiers('100,95 , ,'));
  expect([0, 1, 9].map(getNumberLabel)).toEqual(['首档', '二档', '一零档']);
});

const supplier = { value: '3008', customerInfoId: '3008', customerInfoName: '宏图管业', companyId: '2008', isCustomer: true };

test.each<[string, PaymentPolicyForm, Partial<PolicyEntry>]>([
  [
    'a supplier',
    { customerName: supplier, payment: { value: '0' }, time: { value: '30' } },
    { payTerms: 'CashShip', delayDays: null, isAllCustomer: false, customer: { customerId: '2008', customerName: '宏图管业' } },
  ],
  [
    'a group',
    { customerName: { value: '7', customerInfoId: '7', customerInfoName: '甲' }, payment: { value: '2' }, time: { value: '30' } },
    { payTerms: 'CashOnDelivery', delayDays: 30, customerGroup: { customerGroupId: '7', customerGroupName: '甲' } },
  ],
  ['all', { customerName: { value: '-1' }, payment: { value: '1' } }, { payTerms: 'CashPay', isAllCustomer: true }],
])('how %s is paid', (_case, form, body) => {
  expect(policyBody(form)).toMatchObject(body);
  expect(Object.keys(policyBody(form)).filter((name) => name.startsWith('customer'))).toHaveLength(body.isAllCustomer ? 0 : 1);
  expect(toForm({ payTerms: body.payTerms })).toMatchObject({ payment: form.payment?.value });
});

test('a supplier is paid by the policy that was approved for it, as long as that is in use', () => {
  const { vodidiSale } = salePolicies;
  const usual = () => purchasing.vodidiSale.queryPaydInfo({ supplierCompanyId: '2014', source: 'Purchase' })[0]?.codeListName;
  const agreed = usual();
  const entry = policyBody({ customerName: { ...supplier, companyId: '2014' }, payment: { value: '1' } });
  vodidiSale.basePolicyAdd(entry);
  const { policyId, approveNo } = policies[0]!;
  expect(vodidiSale.isValidAdd(entry)).toBe(true);
  vodidiSale.submitPay({ policyType: 'Payment', approveNos: [approveNo], moduleId: 784, source: 'Purchase' });
  expect(usual()).toBe(agreed);
  vodidiSale.approve({ policyId: [policyId], approvalResult: '0', approvalRemark: '', source: 'Purchase' }, 'wangfang');
  expect(usual()).toBe('有款下单');
  vodidiSale.payUseModifyByIds({ policyPaydCreditDTO: [{ policyId, status: '1' }] });
  expect(usual()).toBe(agreed);
});
