import { screen } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { canRenew } from '@/screens/vodidi/administration/insurance/insurance';
import { addAsset, insuranceOf } from '@/screens/vodidi/administration/insurance/insuranceEntry';
import { VodidiControlAssetInsurance, VodidiControlAssetInsuranceDetail } from '@/screens/vodidi/administration/insurance/insuranceScreens';
import { leaseOf, toForm } from '@/screens/vodidi/administration/leaseIn/leaseEntry';
import { VodidiControlLeaseIn } from '@/screens/vodidi/administration/leaseIn/leaseScreens';
import { insurances } from '../../server/handlers/administration/insurance';
import { leases as leaseIn } from '../../server/handlers/administration/leaseIn';
import { organization } from '../../server/handlers/organization';
import { insurances as rows } from '../../server/world/administration/insurance';
import { leases, renew } from '../../server/world/administration/leaseIn';
import { connectStandIn, open, pointsOf, tap, type } from '../standIn';

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test.each([
  [{ optionState: '不可以续约' }, false],
  [{ optionState: 'NO', optionStateName: '不可以续约' }, false],
  [{ optionState: '可以续约', optionStateName: '不可以续约' }, true],
  [{}, true],
])('whether %j can be renewed', (insurance, expected) => expect(canRenew(insurance)).toBe(expected));

test('an asset is insured once', () => {
  const asset = { assetsName: { value: 'A1', assetsNo: 'A1', assetsName: '厂房' } };
  const premium = { money: { value: '1280.5' } };
  const assets = addAsset([], asset);
  expect(addAsset(assets, asset)).toBe(assets);
  // Assets without a number are told apart by their names.
  const unnumbered = ['旧叉车', '旧货架', '旧叉车'].map((assetsName) => ({ assetsName: { value: assetsName, assetsName } }));
  expect(unnumbered.reduce((all, each) => addAsset(all, each), assets)).toHaveLength(3);
  expect(insuranceOf(premium, assets, 7)).toMatchObject({
    insuranceMoney: '1280.5',
    assetsList: [{ assetsInfo: '厂房', assetsCode: 'A1' }],
  });
});

test('a claim names the policy, and what was claimed and paid', async () => {
  connectStandIn([insurances, organization]);
  const { insuranceManageId } = rows.find(({ state }) => state === 'Wait_Compensate')!;
  open(VodidiControlAssetInsuranceDetail, { authorityId: 7, pointList: pointsOf(['修改']), insuranceManageId });
  for (const label of ['索赔单号', '保单号', '索赔额', '已赔额']) await screen.findByText(label); // oxlint-disable-line no-await-in-loop -- one after the other.
  expect(screen.queryByText('续保')).toBeNull();
});

test('nothing is claimed for nothing', async () => {
  connectStandIn([insurances, organization]);
  open(VodidiControlAssetInsurance, { authorityId: 7, pointList: pointsOf(['修改']), tabIndex: 'Already_Insurance' });
  await tap('索赔');
  await screen.findByLabelText('索赔额');
  await type('索赔额', '0');
  await tap('确定');
  await screen.findByText('索赔额请输入数字（大于0，可保留2位小数）');
});

test('what a colleague has renewed meanwhile is not renewed once more', async () => {
  const leaseOtherRenewal = jest.fn();
  connectStandIn([{ vodidiControl: { leaseOtherRenewal } }, leaseIn, organization]);
  open(VodidiControlLeaseIn, { authorityId: 7, pointList: pointsOf(['修改']), tabIndex: 'Rent_In' });
  await tap('续租');
  await type(/租期/, '12');
  for (const lease of leases) renew(lease, '2099-01-01', '12');
  await tap('确定');
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(leaseOtherRenewal).not.toHaveBeenCalled();
});

test('what is rented once has no terms for months', () => {
  const entered = { monthlyRent: { value: '4800' }, cashDeposit: { value: '1' }, tenancyTerm: { value: 'x' } };
  expect(leaseOf({ ...entered, type: { value: 'Single' } }, 7)).not.toHaveProperty('moneyBond');
  expect(leaseOf({ ...entered, type: { value: 'Month' } }, 7)).toHaveProperty('moneyBond', '1');
});

test.each([
  [
    { moneyMonth: 15_000, moneyBond: 30_000, rentCycle: 3, rentTerm: 12 },
    { rentType: 'Month', moneyBond: '30000', rentTerm: '12' },
  ],
  [{ moneyMonth: 4800 }, { rentType: 'Single', moneyMonth: '4800' }],
  // An unknown rent is not sent as 0.
  [{ rentCycle: 3 }, { rentType: 'Month', moneyMonth: undefined, moneyBond: undefined }],
])('a lease that does not say how its rent is paid keeps its terms: %j', (lease, sent) => {
  expect(leaseOf(toForm(lease), 7)).toMatchObject(sent);
});
