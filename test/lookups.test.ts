import { account as accountApi } from '@/api/account';
import { common } from '@/api/common';
import { connectApi, type Endpoint } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { accountHelpers } from '@/api/accountHelpers';
import { billTypeLookup } from '@/api/billTypeLookup';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { linkedBillSettings } from '@/components/business/linkedBills';
import type { ChoiceLoader } from '@/components/picker/choice';
import { appStore } from '@/core/store/appStore';
import { addressParts, loadRegions, regionNames, regionTable } from '@/core/regions';

/** The server's answers by path, and the requests to it. A path without an answer is refused. */
const answers = new Map<string, unknown>();
const asked: unknown[] = [];
const answer = (endpoint: Endpoint<any, any>, reply: unknown) => answers.set(endpoint.path, reply);
const ask = async (path: string, body: unknown) => {
  asked.push(body);
  if (!answers.has(path)) throw '网络异常';
  return answers.get(path);
};
connectApi({ get: ask, post: ask });

beforeEach(() => {
  answers.clear();
  asked.length = 0;
});

describe('companies', () => {
  const { getCompanyListByIds } = accountHelpers.company;

  test('are asked for once each and matched by the exact id', async () => {
    const found = { companyId: 7, companyName: '东方机械' };
    answer(accountApi.getCompanyListByIds, [found, { companyId: '8' }]);
    const rows = [{ customerId: 7 }, { customerId: 8 }, { customerId: null }, { customerId: 7 }];
    expect(await getCompanyListByIds(rows, 'customerId')).toBe(rows);
    expect(rows).toMatchObject([{ companyInfo: found }, { companyInfo: {} }, { companyInfo: {} }, { companyInfo: found }]);
    expect(asked).toEqual([{ companyIdList: [7, 8] }]);
  });

  test('leave the rows alone when the server refuses', async () => {
    expect(await getCompanyListByIds([{ companyId: 7 }])).toEqual([{ companyId: 7 }]);
    expect(await getCompanyListByIds(undefined)).toEqual([]);
  });
});

describe('people', () => {
  const { getUserInfoList, getUserByStaffId, selectMyUserByUserId } = accountHelpers.account;
  const wang = { userAccountName: 'wang', staffId: 'S1', userAccountId: 5, staffName: '王芳', picture: 'a.png', phone: '138' };
  const staff = { staffId: 'S1', staffName: '王芳', avatar: 'a.png', phone: '138', sid: 'wang' };

  test('are found by login name, by staff id and by user id', async () => {
    answer(vodidiHuman.selectMyUserByUserName, [wang]);
    answer(vodidiHuman.selectMyUserByStaffId, [wang]);
    answer(vodidiHuman.selectMyUserByUserId, [wang]);
    expect(await getUserInfoList([{ createUser: 'wang' }, { createUser: 'li' }], '')).toMatchObject([{ staff }, { staff: {} }]);
    expect(await getUserInfoList([{ regUser: 'wang' }], 'regUser')).toMatchObject([{ staff }]);
    expect(await getUserByStaffId([{ staffId: 'S1' }], 'staffId')).toMatchObject([{ staff }]);
    expect(await selectMyUserByUserId([{ userId: '5' }])).toMatchObject([{ staff }]);
    // Nobody is asked for twice within some minutes.
    expect(asked).toEqual([
      { userAccountNames: ['wang', 'li'], flag: true },
      { staffIds: ['S1'], flag: true },
      { userAccountIds: ['5'], flag: true },
    ]);
    // Staff that the record itself names are kept.
    expect(await getUserInfoList([{ staff }])).toEqual([{ staff }]);
  });

  test('are asked for anew by another account: it may know others', async () => {
    answer(vodidiHuman.selectMyUserByUserName, []);
    expect(await getUserInfoList([{ createUser: 'qian' }])).toMatchObject([{ staff: {} }]);
    appStore.dispatch({ type: 'SET_STAFFINFO', info: {} });
    answer(vodidiHuman.selectMyUserByUserName, [{ userAccountName: 'qian', staffName: '钱进' }]);
    expect(await getUserInfoList([{ createUser: 'qian' }])).toMatchObject([{ staff: { staffName: '钱进' } }]);
  });

  test('an empty row comes back without anybody, unless it says who it was, and without a request', async () => {
    expect(await getUserInfoList([{}, undefined, { staff }])).toEqual([{ staff: {} }, { staff: {} }, { staff }]);
    expect(asked).toEqual([]);
  });

  test('a refusal is handed on and changes no row', async () => {
    const rows = [{ createUser: 'zhao' }];
    await expect(getUserInfoList(rows)).rejects.toBe('网络异常');
    expect(rows).toEqual([{ createUser: 'zhao' }]);
  });
});

describe('bill types', () => {
  const sale = { billTypeName: '销售订单' };
  const list = () => [{ no: 'A1', items: [{ from: 'B1' }, { from: 'A1' }] }, { no: 'A1' }, { no: 'C1', items: null }];

  test('reach records and their items', async () => {
    answer(common.selectBillTypeByBillNos, { A1: sale });
    const known = { billNoInfo: { ...sale, billNo: 'A1' } };
    const rows = await billTypeLookup.selectBillTypeByBillNos(list(), { billNo: 'no', listKey: 'items', itemKey: 'from' });
    expect(rows).toMatchObject([{ ...known, items: [{ billNoInfo: { billNo: 'B1' } }, known] }, known, { billNoInfo: { billNo: 'C1' } }]);
    expect(asked).toEqual([{ billNos: ['A1', 'C1', 'B1'] }]);
  });

  test('leave the items alone unless their number is named', async () => {
    answer(common.selectBillTypeByBillNos, {});
    const [first] = await billTypeLookup.selectBillTypeByBillNos(list(), { billNo: 'no', listKey: 'items' });
    expect(first).toEqual({ ...list()[0], billNoInfo: { billNo: 'A1' } });
  });

  test('of one record, and none after a refusal', async () => {
    expect(await billTypeLookup.selectBillTypeByBillNo({ billNo: 'A1' })).toEqual({ billNo: 'A1' });
    expect(await billTypeLookup.selectBillTypeByBillNos(list(), { billNo: 'no' })).toEqual(list());
    answer(common.selectBillTypeByBillNo, sale);
    expect(await billTypeLookup.selectBillTypeByBillNo({ no: 'A1' }, 'no')).toEqual({ no: 'A1', billNoInfo: { ...sale, billNo: 'A1' } });
  });
});

describe('bills to which an approval is tied', () => {
  const offered = (type: string, query: object) => {
    const { list, params } = linkedBillSettings(type, 'S1');
    return (list as ChoiceLoader)({ ...params, ...query });
  };

  test('are offered by their numbers, among those that fit their type', async () => {
    answer(vodidiPersonal.getAllOverLoad, { records: [{ approvalNo: 'QT1' }] });
    expect(await offered('OTHERNO', { current: 2 })).toMatchObject({ itemList: [{ label: 'QT1', value: 'QT1' }] });
    const conditions = { workflowFlag: 'Approval_Agree', moduleState: 'admin_center', filterApprovalUserId: 'S1' };
    expect(asked).toEqual([{ ...conditions, current: 2 }]);
  });

  test('may come as bare numbers', async () => {
    answer(vodidiHuman.getTripBillNoListForPrePayment, ['CC1']);
    expect(await offered('BUSINESSTRIPNO', {})).toMatchObject({ itemList: [{ label: 'CC1', value: 'CC1' }] });
  });
});

test('regions form one tree in the order of their codes', async () => {
  expect(regionNames('330106')).toEqual([]);
  const regions = await loadRegions();
  expect(regions).toBe(regionTable);
  const codes = regions.map(({ adCode }) => adCode);
  expect(codes).toEqual([...new Set(codes)].sort());
  const levels = { COUNTRY: '', PROVINCE: 'COUNTRY', CITY: 'PROVINCE', AREA: 'CITY' };
  const byCode = new Map(regions.map((region) => [region.adCode, region]));
  expect(regions.filter(({ level, parentCode }) => (byCode.get(parentCode)?.level ?? '') !== levels[level])).toEqual([]);
  expect(['110100', '120100', '310100', '500100', '500200'].map((code) => byCode.get(code)?.name)).toEqual([
    ...Array.from({ length: 4 }, () => '市辖区'),
    '县',
  ]);
  expect(regionNames('330106', null, 330000, '330100')).toEqual(['浙江省', '杭州市', '西湖区']);
  expect(regionNames('310000', '310100', '310101')).toEqual(['上海市', '黄浦区']);
  expect(addressParts('上海市', '上海市', '黄浦区', undefined)).toEqual(['上海市', '黄浦区']);
});
