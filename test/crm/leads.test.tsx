import { screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { leadFields, type LeadForm, leadOf } from '@/screens/crm/customers/leads/leadEntry';
import {
  CrmCustomerClue,
  CrmCustomerClueIncentive,
  CrmCustomerClueInfo,
  CrmCustomerClueInfoDetail,
  CrmCustomerClueTracking,
  CrmCustomerTracking,
  CrmCustomerTrackingDetail,
} from '@/screens/crm/customers/screens';
import { CustomerSteps } from '@/screens/crm/customers/tracking/customerSteps';
import { trackingOf } from '@/screens/crm/customers/tracking/tracking';
import { crmCustomers } from '../../server/handlers/crm/customers';
import { crmLeads } from '../../server/handlers/crm/leads';
import { samplesHandedIn } from '../../server/handlers/quality/submissions';
import { organization } from '../../server/handlers/organization';
import { crmCustomers as customers, dueOf, findCrmCustomer, leads } from '../../server/world/crm/customers';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '停启用']) };

beforeEach(() => connectStandIn([crmLeads, crmCustomers, samplesHandedIn, organization]));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

describe('entering a lead', () => {
  const company = { label: '企业客户', value: 'COMPANY_CUSTOMER' };
  const person = { label: '个人客户', value: 'SELF_CUSTOMER' };
  const entered: LeadForm = {
    customerType: company,
    companyName: { value: ' 晴川装饰 ' },
    phone: { value: '0571-88886666' },
    creditCode: { value: '91330100ma2axb7k1q' },
    region: { value: [{ value: '330000' }, { value: '330100' }, { value: '330110' }] },
  };

  test('a landline and a code in small letters are taken', () => {
    expect(leadOf(entered)).toMatchObject({
      companyName: '晴川装饰',
      creditCode: '91330100MA2AXB7K1Q',
      phone: '0571-88886666',
      area: '330110',
    });
  });

  test.each([
    ['a telephone that is none', { phone: { value: '12345' } }, '请输入正确的电话格式'],
    ['a company without its code', { creditCode: undefined }, '请输入正确的统一社会信用代码'],
  ])('%s is refused', (_what, wrong, reason) => {
    expect(() => leadOf({ ...entered, ...wrong })).toThrow(reason);
  });

  test('a person has no credit code', () => {
    expect(leadOf({ ...entered, customerType: person })).not.toHaveProperty('creditCode');
  });

  test.each([
    ['nothing', {}, ['clientType', 'creditCode', 'recommendPerson']],
    ['a company that a customer brought', { customerType: company, source: { value: 'CUSTOMER_INTRODUCTION' } }, []],
    ['a person from a fair', { customerType: person, source: { value: 'EXHIBITION' } }, ['creditCode', 'recommendPerson']],
  ])('%s: what else can be entered', (_what, held, locked) => {
    const rows = leadFields(held);
    expect(rows.filter(({ disabled, waitsFor }) => disabled || waitsFor).map(({ name }) => name)).toEqual(locked);
  });
});

test('a tracking names its pictures in their order, without those that failed', () => {
  const customer = { companyId: '1', saleSupervisor: '王芳', updateDate: '2026-03-05 10:20:00' };
  const image = [{ url: 'a.png' }, { url: '' }, { url: { fileUrl: 'b.png' } }];
  expect(trackingOf(customer, { trackWay: { value: '电话' }, image })).toMatchObject({
    companyId: '1',
    saleSupervisor: '王芳',
    lastClueTime: '2026-03-05',
    clueMethod: '电话',
    uploadUrl: 'a.png,b.png',
  });
  expect(trackingOf(customer, {}).uploadUrl).toBe('');
});

test('a lead that is assigned waits for its first tracking', async () => {
  const { companyName, companyId } = leads.find(({ status }) => status === 'TO_BE_ASSIGNED')!;
  open(CrmCustomerClue, everything);
  await screen.findByText(companyName);
  await tap('分配');
  await press(/^销售主管/);
  await pick(/王芳/);
  await type(/^跟踪期限/, '0');
  await tap('确定', -1);
  await screen.findByText('跟踪期限请输入正整数');
  await type(/^跟踪期限/, '7');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(dueOf(findCrmCustomer(companyId)!)).toBe('WAIT_TRACKED');
});

test('a lead that a colleague assigns meanwhile is not taken from its person', async () => {
  const lead = leads.find(({ status }) => status === 'TO_BE_ASSIGNED')!;
  open(CrmCustomerClue, everything);
  await screen.findByText(lead.companyName);
  await tap('分配', leads.filter(({ status }) => status === 'TO_BE_ASSIGNED').indexOf(lead));
  await press(/^销售主管/);
  await pick(/王芳/);
  lead.status = 'TRACKING';
  await tap('确定', -1);
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(lead.saleSupervisorDTOS ?? []).toEqual([]);
  lead.status = 'TO_BE_ASSIGNED';
});

test('a lead stays with who tracks it when only the days are changed', async () => {
  const lead = leads.find(({ status, saleSupervisorDTOS }) => status === 'TRACKING' && saleSupervisorDTOS?.[0]?.trackDeadline)!;
  const { saleSupervisorId, companyId } = lead;
  open(CrmCustomerClue, { ...everything, tabIndex: 'TRACKING' });
  await screen.findByText(lead.companyName);
  await tap('变更', leads.filter(({ status }) => status === 'TRACKING').indexOf(lead));
  await screen.findByLabelText(/^跟踪期限/);
  await type(/^跟踪期限/, '30');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(findCrmCustomer(companyId)).toMatchObject({ saleSupervisorId, saleSupervisorDTOS: [{ trackDeadline: 30 }] });
});

test('nobody tracks a lead of which nothing is known', async () => {
  connectStandIn([{ crmCustomerVisit: { getClueCustomerPageDetail: () => ({}) } }, crmLeads]);
  open(CrmCustomerClueInfoDetail, { ...everything, crmCompanyId: '1' });
  await screen.findByText('联系方式');
  expect(screen.queryByText('跟踪')).toBeNull();
  screen.unmount();
});

test('a tracking moves a lead to the tab of its next date', async () => {
  const lead = leads.find((each) => each.status === 'TRACKING' && dueOf(each) === 'WAIT_TRACKED')!;
  const count = lead.trackings.length;
  // A home page opens this screen without permissions.
  open(CrmCustomerClueTracking, { tabIndex: '待跟踪' });
  await screen.findByText(lead.companyName);
  await tap('跟踪');
  await press(/^跟踪方式/);
  await pick('电话');
  await press(/^下次跟踪时间/);
  await tap('确定', -1);
  await type(/^跟踪信息/, '约好看样');
  await tap('确定', -1);
  await waitFor(() => expect(screen.queryByText(lead.companyName)).toBeNull());
  expect([lead.trackings.length, dueOf(lead)]).toEqual([count + 1, 'TODAY_TRACK']);
});

describe('the customers of a list, one after the other', () => {
  const rows = (...ids: number[]) => ids.map((id) => ({ companyId: String(id) }));
  const load = jest.fn(async (page: number) => ({ records: rows(page * 10 + 1, page * 10 + 2), current: page, pages: 2 }));
  const walk = async (steps: CustomerSteps, places: 1 | -1): Promise<unknown> => {
    const next = await steps.at(places);
    if (next) steps.index += places;
    return next?.companyId;
  };

  test('after the last one the next page is loaded, until there is none', async () => {
    const steps = new CustomerSteps({ list: rows(11, 12), pages: { pageIndex: 1, totalPage: 2 } }, '12', load);
    expect([steps.hasPrevious, steps.hasNext]).toEqual([true, true]);
    expect(await walk(steps, 1)).toBe('21');
    expect(await walk(steps, 1)).toBe('22');
    expect([steps.hasNext, await walk(steps, 1)]).toEqual([false, undefined]);
    expect(load).toHaveBeenCalledTimes(1);
    steps.restart();
    expect(await walk(steps, -1)).toBe('11');
    expect(steps.hasPrevious).toBe(false);
  });

  test('opened for one customer alone, there is no way on', () => {
    const steps = new CustomerSteps({}, '12', load);
    expect([steps.hasPrevious, steps.hasNext]).toEqual([false, false]);
  });
});

test('arrows lead from the trackings of one customer to those of the next', async () => {
  const navigate = open(CrmCustomerTracking, everything);
  await tap('查看跟踪记录');
  const [, params] = navigate.mock.calls[0];
  screen.unmount();
  open(CrmCustomerTrackingDetail, params);
  await screen.findByText(params.list[0].companyName);
  expect(screen.queryByLabelText('上一个客户')).toBeNull();
  await press('下一个客户');
  await screen.findByText(params.list[1].companyName);
  await press('上一个客户');
  await screen.findByText(params.list[0].companyName);
});

test('a customer is tracked with its terms, though its record does not repeat whose it is', async () => {
  const { companyId, companyName, crmCompanyId } = findCrmCustomer('2102')!;
  open(CrmCustomerTrackingDetail, { companyId, companyName, crmCompanyId, tabValue: 'TODAY_TRACK', ...everything });
  await screen.findByText(/^有款|^货到/);
  await screen.findByText('展会');
});

test.each([
  ['customer', CrmCustomerTracking, customers],
  ['lead', CrmCustomerClueTracking, () => leads.filter(({ status }) => status === 'TRACKING')],
])('whoever tracks a %s reads what a colleague has just agreed with them', async (_who, Screen, tracked) => {
  const { companyName, trackings } = tracked().find((each) => dueOf(each) === 'TODAY_TRACK')!;
  open(Screen, everything);
  await screen.findByText(companyName);
  trackings.unshift({ ...trackings[0], clueResult: '已订五百箱' });
  await tap('跟踪');
  await screen.findByText(/已订五百箱/);
});

test('a part of the leads that a search leaves empty can still be given up', async () => {
  open(CrmCustomerClueInfo, everything);
  await tap('已终止');
  await press('搜索');
  await type('客户名称', '云栖民宿');
  await tap('确定', -1);
  await screen.findByText('暂无数据');
  await tap('已终止');
  await screen.findByText('杭州云栖民宿有限公司');
});

test('several rewards are approved at once, though no menu grants it', async () => {
  open(CrmCustomerClueIncentive);
  await screen.findByText('共有4条业务信息');
  for (const box of screen.getAllByRole('checkbox').slice(0, 2)) await press(box.props.accessibilityLabel); // oxlint-disable-line no-await-in-loop -- one after the other.
  await tap('审批(2)', -1);
  await press(/^审批结果/);
  await pick('同意');
  await tap('确定', -1);
  await screen.findByText('共有2条业务信息');
});
