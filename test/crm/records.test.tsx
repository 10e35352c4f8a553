import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { CrmProjectCustomer } from '@/api/records/crm/projects';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { loadRegions } from '@/core/regions';
import { locationServices } from '@/core/services/locationServices';
import { mapWebService, type Poi } from '@/core/services/mapWebService';
import { citiesIn, regionQuery } from '@/screens/crm/customers/customerLists/regionQuery';
import { CrmNearbyCustomerMap, VodidiNearbyCustomer } from '@/screens/crm/customers/maps/mapScreens';
import { measured, placeGiven, placesOf, readableZoom } from '@/screens/crm/customers/maps/nearby';
import { addCustomer, type EnteredProject, projectEntry } from '@/screens/crm/customers/projects/projectEntry';
import { customerEntry, type CustomerValues } from '@/screens/crm/customers/records/customerEntry';
import { CrmCustomerBasicInfo, CrmEnterpriseCustomer, CrmEnterpriseCustomerDetail } from '@/screens/crm/customers/records/recordScreens';
import { periodWith } from '@/screens/crm/customers/salePlans/planPeriods';
import { crmCustomers } from '../../server/handlers/crm/customers';
import { crmRecords } from '../../server/handlers/crm/records';
import { page as pageOf } from '../../server/handlers/page';
import { addCustomer as addPartner } from '../../server/world/partners';
import { comeBack, connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([crmCustomers, crmRecords], 'chenjing'));
afterEach(() => {
  Toast.hide();
  act(() => Layer.closeAll());
  jest.restoreAllMocks();
});

const page = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改']) };
const entry = (value: unknown, label = String(value)) => ({ label, value });

test.each([
  ['year', '2026-05-20', '2026-01-01 00:00:00', '2026-12-31 23:59:59'],
  ['quarter', '2026-03-31', '2026-01-01 00:00:00', '2026-03-31 23:59:59'],
  ['quarter', '2026-04-01', '2026-04-01 00:00:00', '2026-06-30 23:59:59'],
  ['month', '2028-02', '2028-02-01 00:00:00', '2028-02-29 23:59:59'],
  ['month', '2026-12-31', '2026-12-01 00:00:00', '2026-12-31 23:59:59'],
] as const)('plans of the %s with %s', (length, day, startTime, endTime) => {
  expect(periodWith(length, day)).toEqual({ startTime, endTime });
});

test('a municipality is asked for by its districts, every other province by its cities', async () => {
  await loadRegions();
  const names = (province: string) => citiesIn(province).map(({ label }) => label);
  expect(names('310000')).toContain('嘉定区');
  expect(names('310000')).not.toContain('市辖区');
  // A large municipality has counties as well.
  expect(names('500000')).toEqual(expect.arrayContaining(['万州区', '忠县']));
  expect(names('320000')).toHaveLength(13);
  expect(regionQuery(entry('310000'), entry('310114'))).toEqual({ province: '310000', area: '310114' });
  expect(regionQuery(entry('320000'))).toEqual({ province: '320000', city: null });
  expect(regionQuery()).toEqual({ city: null });
});

describe('a new customer', () => {
  const values: CustomerValues = {
    customerName: entry('新苗装饰'),
    concatPeople: entry('高新'),
    phone: entry('0571-88886666'),
    business: entry('室内装饰'),
    source: entry('EXHIBITION'),
    detailAddress: entry('墨玉南路888号'),
    address: { value: [entry('310000'), entry('310100'), entry('310114')] },
  };

  test('goes without what was not chosen', () => {
    expect(customerEntry(values)).toMatchObject({ market: '', logoUrl: '', saleSupervisorId: '', area: '310114', phone: '0571-88886666' });
    expect(customerEntry(values)).not.toHaveProperty('recommendPerson');
    expect(customerEntry({ ...values, recommendPerson: entry('沈立') })).toHaveProperty('recommendPerson', '沈立');
  });

  test.each([
    [{ phone: entry('8888') }, '请输入正确的电话格式'],
    [{ category: entry('企业客户'), creditCode: entry('123') }, '请输入正确的信用代码'],
  ])('is refused with %j', (wrong, fault) => expect(() => customerEntry({ ...values, ...wrong })).toThrow(fault));

  test('loses its credit code and its type with its category', async () => {
    open(CrmCustomerBasicInfo, page);
    await press('新增');
    await tap('请选择客户类别');
    await pick('企业客户');
    await tap('请选择客户身份');
    await pick('设计院');
    await type('信用代码', '91310114MA1GW00X23');
    await tap('企业客户', -1);
    await pick('个人客户');
    await screen.findByText('请选择客户身份');
    expect(screen.queryByDisplayValue('91310114MA1GW00X23')).toBeNull();
  });
});

test('a company is defined, and a type that stands there already offers its identities', async () => {
  const send = jest.spyOn(crmRecords.crmCustomerVisit, 'updateCrmCompanyByCrmid');
  open(CrmEnterpriseCustomer, page);
  await tap('定义');
  await tap('区域代理', -1);
  await pick('设计院');
  await tap('确定');
  await waitFor(() => expect(send).toHaveBeenCalled());
  expect(send.mock.lastCall![0]).toMatchObject({
    crmCompanyId: '72101',
    crmCustomerType: '工程客户',
    customerIdentityType: '设计院',
    definitionFlag: 'DEFINITION',
  });
  expect(await screen.findAllByText('设计院')).not.toHaveLength(0);
});

test('a company that nobody has defined yet has its stage in its details', async () => {
  const { companyId } = addPartner({ companyName: '新苗装饰', customerType: 'COMPANY_CUSTOMER' } as Parameters<typeof addPartner>[0]);
  open(CrmEnterpriseCustomerDetail, { ...page, companyId });
  expect(await screen.findByText('种子客户')).toBeTruthy();
});

describe('customers on a map', () => {
  const here = { latitude: 23, longitude: 113.1 };

  test('stand together where they are at one place, the nearest first', () => {
    const customers = [
      { shortname: 'far', latitude: 23.1, longitude: '113.1' },
      { shortname: 'one', latitude: '23.01', longitude: '113.1' },
      { shortname: 'lost', latitude: undefined, longitude: undefined },
      { shortname: 'two', latitude: 23.01, longitude: 113.1 },
      { shortname: 'written otherwise', latitude: 23.01, longitude: '113.10' },
    ];
    const names = placesOf(measured(customers, here)).map(({ children }) => children.map(({ shortname }) => shortname));
    expect(names).toEqual([['one', 'two'], ['written otherwise'], ['far']]);
  });

  test.each([
    [{ latitude: '23', longitude: '113.1' }, here],
    [{ location: here }, here],
    [{ latitude: 30, longitude: 120, _type: 'user', location: here }, here],
    [{ latitude: 30, longitude: 120, _type: 'user' }, undefined],
    [{ location: { latitude: 0, longitude: 113.1 } }, undefined],
  ])('opened with %j', (given, place) => expect(placeGiven(given)).toEqual(place));

  test('open from their list, unless nobody knows where one is', async () => {
    const customers = [
      { customerName: '春晖装饰', latitude: undefined },
      { customerName: '江湾酒店', ...here },
    ];
    jest.spyOn(crmRecords.crmCustomerVisit, 'getCustomerInfo').mockReturnValue(pageOf(customers as never[], {}));
    const navigate = open(VodidiNearbyCustomer, page);
    await press('查看春晖装饰');
    await screen.findByText('该客户没有位置信息');
    expect(navigate).not.toHaveBeenCalled();
    await press('查看江湾酒店');
    expect(navigate).toHaveBeenCalledWith('VodidiNearbyCustomerMap', expect.objectContaining(here));
  });

  test('are looked for around the user, then around an address, which a name does not give up', async () => {
    const ask = jest.spyOn(crmRecords.crmCustomerVisit, 'getCustomerInfoMap');
    const asked = () => ask.mock.lastCall?.[0];
    jest.spyOn(locationServices.location, 'getLocation').mockReturnValue();
    // The first location request fails now and then.
    const fix = jest.spyOn(locationServices.location, 'onceLocation').mockRejectedValueOnce('late');
    fix.mockResolvedValueOnce({ latitude: 31.375, longitude: 121.265, platform: 'web', deviceName: '' });
    jest.spyOn(mapWebService, 'placeAround').mockResolvedValue([{ name: '江湾酒店', location: '121.2076,31.3335' } as Poi]);
    open(CrmNearbyCustomerMap, page);
    await waitFor(() => expect(asked()).toMatchObject({ latitude: 31.375, longitude: 121.265, distance: '5' }));
    await press('请输入地址');
    await tap('江湾酒店');
    const there = { latitude: 31.3335, longitude: 121.2076, distance: '5' };
    await waitFor(() => expect(asked()).toMatchObject(there));
    ask.mockRejectedValueOnce('服务器忙' as never);
    fireEvent.changeText(screen.getByPlaceholderText('客户名称'), '江湾');
    await tap('加载失败，点击重试');
    await waitFor(() => expect(asked()).toMatchObject({ ...there, customerName: '江湾' }));
    expect(screen.queryByText('加载失败，点击重试')).toBeNull();
  });

  test.each([
    [20, 0, 12],
    [70, 0, 14],
    [5000, 0, 17],
    // The next step would show an empty map.
    [70, 0.03, 12],
  ])('begin where they can be read: %d of them, the nearest %d degrees away, at zoom %d', (count, nearest, zoom) => {
    const away = (index: number): number => nearest + (index / count) * (0.0449 - nearest);
    const found = Array.from({ length: count }, (_none, index) => ({ latitude: 31.2 + away(index), longitude: 121.4 }));
    expect(readableZoom(placesOf(measured(found, { latitude: 31.2, longitude: 121.4 })), 5000, 12)).toBe(zoom);
  });

  test('are those of where the user is by now, or was if nobody can tell', async () => {
    const ask = jest.spyOn(crmRecords.crmCustomerVisit, 'getCustomerInfoMap');
    jest.spyOn(locationServices.location, 'getLocation').mockReturnValue();
    const fix = jest.spyOn(locationServices.location, 'onceLocation').mockRejectedValue('late');
    for (const latitude of [31.375, 31.29]) fix.mockResolvedValueOnce({ latitude, longitude: 121.265, platform: 'web', deviceName: '' });
    open(CrmNearbyCustomerMap, page);
    await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
    for (const times of [2, 3]) {
      await comeBack(600);
      await waitFor(() => expect(ask).toHaveBeenCalledTimes(times));
    }
    expect(ask.mock.calls.map(([{ latitude }]) => latitude)).toEqual([31.375, 31.29, 31.29]);
  });
});

describe('a project', () => {
  const customer: CrmProjectCustomer = { customerId: '1', customerName: '春晖装饰', customerRole: 'BUYER', staffName: '柳青' };
  const project: EnteredProject = {
    basic: { projectName: entry('展厅改造'), address: { value: [entry('310000', '上海市')] }, detailAddress: entry('墨玉南路888号') },
    demand: {},
    proposal: {},
    customers: [customer],
    products: [{ productId: '7' }],
    place: { latitude: 31, longitude: 121 },
  };

  test.each([
    [{ customers: [] }, '请添加客户信息'],
    [{ products: [] }, '请添加商品信息'],
    [{ proposal: { proposalNameEdit: entry('立项书') } }, '请上传立项书文件'],
  ])('is refused with %j', (missing, fault) => expect(() => projectEntry({ ...project, ...missing })).toThrow(fault));

  test('needs no proposal, and none of its files a name', () => {
    expect(projectEntry(project)).toMatchObject({ province: '上海市', provinceCode: '310000', latitude: 31 });
    expect(projectEntry(project)).not.toHaveProperty('projectProposalList');
    expect(projectEntry({ ...project, proposal: { upload: [{ url: 'a.pdf', filename: '书.pdf' }] } }).projectProposalList).toEqual([
      { proposalAddress: 'a.pdf', proposalName: '书.pdf', proposalNameEdit: '' },
    ]);
  });

  test('loses the proposal that was removed', () => {
    const before = { projectId: '1', projectProposalList: [{ proposalAddress: 'a.pdf' }] };
    expect(projectEntry(project, before).projectProposalList).toEqual([]);
    expect(projectEntry(project, { projectId: '1', projectProposalList: undefined })).not.toHaveProperty('projectProposalList');
  });

  test('has everybody to ask once, as entered last', () => {
    const values = { customerName: entry(1, '春晖装饰'), customerRole: entry('BUYER'), staffPhone: entry('13800002101') };
    const customers = addCustomer([customer], { ...values, staffName: entry('陆萍') });
    expect(customers).toHaveLength(2);
    const corrected = addCustomer(customers, { ...values, staffName: entry('陆萍'), staffPhone: entry('0571-88886666') });
    expect(corrected.map(({ staffPhone }) => staffPhone)).toEqual([undefined, '0571-88886666']);
    // The id may be a text in one place and a number in the other.
    expect(addCustomer([{ ...customer, customerId: '1' }], { ...values, staffName: entry('柳青') })).toHaveLength(1);
    // Records may know a customer by its name alone.
    expect(addCustomer([{ ...customer, customerId: undefined }], { ...values, staffName: entry('柳青') })).toHaveLength(1);
  });
});
