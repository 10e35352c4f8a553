import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { textChoice } from '@/components/form/entries';
import { act, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import type { VisitDetail } from '@/api/records/crm/visits';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { locationServices } from '@/core/services/locationServices';
import { appStore } from '@/core/store/appStore';
import { phoneText } from '@/screens/crm/customers/kit/CustomerCard';
import { saleManagers } from '@/screens/crm/customers/kit/saleManager';
import {
  CrmBusinessTripTaskApplyVisit,
  CrmBusinessTripTaskApplyVisitDetail,
  CrmBusinessTripTaskApplyVisitTypeList,
  CrmCommonCustomerTab,
} from '@/screens/crm/customers/screens';
import { outVisitOf } from '@/screens/crm/customers/visits/outVisit';
import { personOf, sections, withEntry, wordChoice, wordOf } from '@/screens/crm/customers/visits/recordEntries';
import { reportOf, timesOf } from '@/screens/crm/customers/visits/reports';
import { crmCustomers } from '../../server/handlers/crm/customers';
import { crmVisits } from '../../server/handlers/crm/visits';
import type { Handlers } from '../../server/handlers/handler';
import { organization } from '../../server/handlers/organization';
import { addVisit, signVisit, writeRecord } from '../../server/world/crm/visits';
import { findStaff } from '../../server/world/staff';
import { connectStandIn, open, pick, press, tap, type } from '../standIn';

const sent = jest.fn();
const asked = jest.fn();
const { crmCustomerVisit: methods, vodidiOrder: orderMethods } = crmVisits;
const rankProducts = jest.fn(orderMethods.querySaleOrderInfoForCrm);
const watched = {
  crmCustomerVisit: {
    addCustomerVisitSign: (body, userName) => (sent(body), methods.addCustomerVisitSign(body, userName)),
    updateVisitResult: (body, userName) => (sent(body), methods.updateVisitResult(body, userName)),
    getCustomerVisitTask: (body) => (asked(body), methods.getCustomerVisitTask(body)),
    getCustomerVisitTaskClose: (body) => (asked(body), methods.getCustomerVisitTaskClose(body)),
    getVisitTaskCloseById: (body) => (asked(body), methods.getVisitTaskCloseById(body)),
  },
  vodidiOrder: { querySaleOrderInfoForCrm: (body) => rankProducts(body) },
} satisfies Handlers;

const here = { latitude: 31.29, longitude: 121.16, province: '上海市', city: '上海市', district: '嘉定区', poiName: '物流园' };
const locate = jest.spyOn(locationServices.location, 'onceLocation');

beforeAll(() => {
  connectStandIn([watched, crmVisits, crmCustomers, organization], 'chenjing');
  appStore.dispatch({ type: 'SET_STAFFINFO', info: findStaff('chenjing')! });
});
beforeEach(() => {
  sent.mockClear();
  asked.mockClear();
});
afterEach(() => Toast.hide());

it.each([
  ['the day once', '2026.12.24', '09:05 ~ 10:30', '2026-12-24 09:05', '2026-12-24 10:30'],
  ['a hyphen', '2026-12-24', '9:05-10:30', '2026-12-24 09:05', '2026-12-24 10:30'],
  ['a day with each time', '2026-12-24', '2026-12-24 23:00 ~ 2026-12-25 01:00', '2026-12-24 23:00', '2026-12-25 01:00'],
  ['no such time', '2026-12-24', '24:00 ~ 10:60', undefined, undefined],
  ['no such day', '2026-02-30', '09:00 ~ 10:00', undefined, undefined],
  ['neither', undefined, undefined, undefined, undefined],
])('reads the times of a record with %s', (_what, dataStr, timeStr, timeStart, timeEnd) => {
  expect(timesOf({ dataStr, timeStr })).toEqual({ timeStart, timeEnd });
});

it('sends times that were both given, and refuses an end before the start', () => {
  const said = { interviewee: textChoice('沈立'), info: textChoice('好') };
  expect(reportOf({ ...said, timeStart: textChoice('2026-12-24 09:00') }).timeStr).toBe('');
  const until = (end: string) =>
    reportOf({ ...said, timeStart: textChoice('2026-12-24 09:00'), timeEnd: textChoice(`2026-12-24 ${end}`) }).timeStr;
  expect(until('09:00')).toBe('2026-12-24 09:00 ~ 2026-12-24 09:00');
  expect(() => until('08:59')).toThrow('结束时间');
});

it.each([
  ['2026-12-24 11:00', '09:30 ~ 11:00'],
  ['2026-12-25 08:00', '2026-12-24 09:30 ~ 2026-12-25 08:00'],
])('names the day of times until %s only where it is not that of the record', (end, timeStr) => {
  const [dataStr, timeStart, timeEnd] = ['2026-12-24', '2026-12-24 09:30', end].map(textChoice);
  const report = reportOf({ dataStr, timeStart, timeEnd });
  expect(report.timeStr).toBe(timeStr);
  expect(timesOf(report)).toEqual({ timeStart: '2026-12-24 09:30', timeEnd: end });
});

describe('entries of a detailed record', () => {
  const [contacts, participants] = sections as [(typeof sections)[0], (typeof sections)[0]];
  const person = { staffName: '沈立', job: '经理', phone: '0571-88886666' };

  it.each([
    [{}, '姓名不能为空'],
    [{ staffName: textChoice('沈立') }, '职务不能为空'],
    [{ staffName: textChoice('沈立'), job: textChoice('经理'), phone: textChoice('12345') }, '请输入正确的手机号'],
  ])('refuses %j', (values, refusal) => expect(() => personOf(values)).toThrow(refusal));

  it('are not repeated in a section', () => {
    const entries: VisitDetail[] = withEntry([], contacts, person);
    expect(() => withEntry(entries, contacts, { ...person })).toThrow('重复添加');
    expect(withEntry(withEntry(entries, contacts, { ...person, phone: '13800000000' }), participants, person)).toHaveLength(3);
  });

  it.each([
    ['例行回访', ['例行回访', '']],
    ['陪同验厂', ['其他', '陪同验厂']],
    ['', ['', '']],
  ])('keep the word %s', (text, stored) => {
    expect(wordOf(['例行回访'], textChoice(text))).toEqual(stored);
    expect(wordChoice(...(stored as [string, string]))?.label ?? '').toBe(text);
  });
});

it('sends the ids of a customer that was chosen, and none of one that was typed', () => {
  const values = { phone: textChoice('0571-88886666'), address: { value: [{ label: '浙江省', value: '330000' }] } };
  const known = { ...textChoice('北岸'), companyId: '2102', crmCompanyId: '72102' };
  expect(outVisitOf({ ...values, customerName: known })).toMatchObject({
    visitAddType: 'SELECT',
    customerId: '2102',
    crmCompanyId: '72102',
  });
  expect(outVisitOf({ ...values, customerName: textChoice('新店') })).not.toHaveProperty('customerId');
  expect(() => outVisitOf({ ...values, phone: textChoice('12345') })).toThrow('请输入正确的电话格式');
});

it.each([
  ['13800002101', '138 0000 2101'],
  ['0571-88886666', '0571-88886666'],
  [13800002101, '138 0000 2101'],
  [undefined, ''],
])('shows the telephone %s whole', (phone, shown) => expect(phoneText(phone)).toBe(shown));

describe('sale supervisors', () => {
  const [gone, there] = [
    { saleSupervisor: '方志远', staffStatusEnum: 'DIMISSION' as const },
    { saleSupervisor: '王芳', staffStatusEnum: 'INCUMBENCY' as const, trackDeadline: 'null' },
  ];
  it.each([
    ['in post', { list: [gone, there] }, '王芳', ['王芳']],
    ['that have all left', { list: [gone, gone] }, '__', []],
    ['of any time', { list: [gone, there], hasFormer: true }, '方志远', ['方志远', '王芳']],
    ['with their deadline', { list: [there], hasDeadline: true }, '王芳跟踪不限', ['王芳跟踪不限']],
  ])('%s', (_which, options, shown, names) => expect(saleManagers(options)).toEqual({ shown, names }));
});

it('signs out where the user is now, and not at all without a position', async () => {
  const denied = '没有定位权限，请在系统设置中允许定位';
  locate.mockRejectedValueOnce(new Error(denied)).mockRejectedValueOnce(new Error('timeout'));
  locate.mockResolvedValue({ ...here, platform: '', deviceName: '' } as never);
  open(CrmBusinessTripTaskApplyVisit);
  await tap('签离');
  await tap('确认');
  await screen.findByText(denied);
  await tap('签离');
  await tap('确认');
  await screen.findByText('获取定位信息失败');
  expect(sent).not.toHaveBeenCalled();
  await tap('签离');
  await tap('确认');
  await waitFor(() => expect(screen.queryByText('签离')).toBeNull());
  expect(sent).toHaveBeenCalledTimes(1);
  expect(sent.mock.calls[0][0]).toMatchObject({ sign: 'SIGN_OUT', outArea: '嘉定区', outAddressDetail: '物流园', outLongitude: 121.16 });
  expect(sent.mock.calls[0][0].id).toBeTruthy();
});

it.each(['adds one', 'may have added one, without an answer'])('shows the visit of a message alone, until somebody %s', async (which) => {
  const isLost = which !== 'adds one';
  if (isLost) jest.spyOn(methods, 'addVisitOut').mockRejectedValueOnce('网络连接失败，请检查网络后重试' as never);
  open(CrmBusinessTripTaskApplyVisit, { _getList_id: '8164', customerId: '2104', tabValue: 'UNDERWAY', navTabValue: 1 });
  await screen.findByText('共有1条业务信息');
  expect(asked).toHaveBeenLastCalledWith(expect.objectContaining({ id: '8164', sign: 1, businessStatus: 'UNDERWAY' }));
  await tap('待拜访');
  await screen.findByText('暂无数据');
  await press('新增');
  await tap('客户名称');
  await pick('杭州绿洲置业有限公司');
  await screen.findByDisplayValue(/古墩路/);
  await type('受访人', '汤伟');
  await type('联系电话', '0571-88886666');
  await type('拜访目的', '送样');
  await tap('确定');
  if (isLost) {
    await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
    await tap('返回');
    await tap('确认');
  }
  await waitFor(() => expect(screen.queryByLabelText('拜访目的')).toBeNull());
  asked.mockClear();
  await tap('进行中');
  await waitFor(() => expect(asked).toHaveBeenCalled());
  expect(asked.mock.calls.flat()).toEqual([expect.not.objectContaining({ id: expect.anything() })]);
  await tap('已完成');
  await screen.findByText('按客户搜索');
  await waitFor(() => expect(asked).toHaveBeenCalledTimes(2));
  expect(asked.mock.lastCall[0]).toMatchObject({ responsibleType: 'CUSTOMER' });
  expect(asked.mock.lastCall[0].customerId).toBeUndefined();
});

it('shows visits that are over under their customers, also where the server says who was there', async () => {
  const navigate = open(CrmBusinessTripTaskApplyVisit, { tabValue: 'FINISH' });
  await tap('杭州绿洲置业有限公司');
  const group = { customerId: '2104', staffId: expect.anything(), responsibleType: 'CUSTOMER' };
  expect(navigate).toHaveBeenCalledWith('CrmBusinessTripTaskApplyVisitTypeList', expect.objectContaining(group));
});

it('finds others than those of the message that opened it', async () => {
  open(CrmBusinessTripTaskApplyVisit, {
    _getList_id: '8103',
    customerId: '2103',
    customerName: '上海江湾酒店有限公司',
    tabValue: 'FINISH',
  });
  await screen.findByText('上海江湾酒店有限公司');
  expect(screen.queryByText('上海春晖装饰有限公司')).toBeNull();
  await type('请输入公司名称', '春晖');
  await screen.findByText('上海春晖装饰有限公司');
  act(() => void screen.UNSAFE_getAllByType(KtHeaderMenu).at(-1)!.props.onPress({ value: 'EMPLOYEE' }, 1));
  await screen.findAllByText('赵明轩');
  expect(screen.queryByText('陈静')).toBeNull();
  await type('请输入员工姓名', '陈静');
  await screen.findAllByText('陈静');
});

it('keeps what was typed about a customer of whom it is not known', async () => {
  open(CrmBusinessTripTaskApplyVisit, { navTabValue: 1 });
  await press('新增');
  await screen.findByLabelText('联系电话');
  await type('联系电话', '0571-88886666');
  await tap('客户名称');
  await pick('杭州绿洲置业有限公司');
  await screen.findByDisplayValue(/古墩路/);
  expect(screen.getByLabelText('联系电话').props.value).toBe('0571-88886666');
  // The typed address is not kept for another customer.
  await type('详细地址', '后门三号楼');
  await tap('客户名称');
  await pick('宁波北岸商行有限公司');
  await screen.findByDisplayValue(/金达路/);
  await tap('返回');
});

it('gives up the days that were chosen with a pull, on the bar as well', async () => {
  open(CrmBusinessTripTaskApplyVisitTypeList, { responsibleType: 'CUSTOMER', customerId: '2101' });
  await press('选择起始时间');
  await tap('24', 0);
  await tap('确定');
  await screen.findByText(/ 至 /);
  expect(asked.mock.lastCall[0].startTime).toMatch(/ 00:00:00$/);
  await act(async () => screen.UNSAFE_getByType(FlatList).props.refreshControl.props.onRefresh());
  await screen.findByText('请选择起始时间');
  expect(asked.mock.lastCall[0]).not.toHaveProperty('startTime');
});

describe('the records of a visit', () => {
  const visit = { id: '8104', staffId: '601', staffName: '陈静', name: '查看拜访记录', tabValue: 'FINISH' };

  it('are changed by those who were there', async () => {
    open(CrmBusinessTripTaskApplyVisitDetail, { ...visit, staffId: '602' });
    await tap('修改');
    await screen.findByText('不属于本账号拜访任务');
  });

  it('are written by those who were there', async () => {
    open(CrmBusinessTripTaskApplyVisitTypeList, { responsibleType: 'EMPLOYEE', staffId: '603' });
    await tap('填写拜访记录');
    await screen.findByText('不属于本账号拜访任务');
  });

  it.each([
    [
      'chosen among the people of a customer',
      { responsibleType: 'CUSTOMER', customerId: '2101' },
      () => tap('姓名', -1).then(() => pick('柳青')),
    ],
    [
      'typed where only the name of the customer is known',
      { responsibleType: 'EMPLOYEE', staffId: '601' },
      async () => type('姓名', '柳青'),
    ],
  ])('say who was met: %s', async (_how, group, enterName) => {
    open(CrmBusinessTripTaskApplyVisitTypeList, group);
    await tap('填写拜访记录');
    await press('添加对接人信息');
    await screen.findByLabelText('职务');
    await enterName();
    await type('职务', '经理');
    await type('电话', '0571-88886666');
    await tap('提交');
    await waitFor(() => expect(screen.queryByLabelText('职务')).toBeNull());
    await screen.findByText('柳青');
    Layer.closeAll();
  });

  it('keep their times when something else is changed', async () => {
    open(CrmBusinessTripTaskApplyVisitDetail, visit);
    await tap('修改');
    await screen.findByLabelText('受访人');
    await type('受访人', '沈立');
    await tap('确定');
    await screen.findByText('修改成功');
    expect(sent.mock.lastCall[0]).toMatchObject({ interviewee: '沈立', visitId: '8104' });
    expect(sent.mock.lastCall[0].timeStr).toBe('09:30 ~ 11:00');
  });

  it('keep a result, which the server would not hear of being taken back', async () => {
    open(CrmBusinessTripTaskApplyVisitDetail, visit);
    await tap('修改');
    await tap('达成结果');
    await screen.findByText('未达成');
    expect(screen.queryByText(/^清除/)).toBeNull();
    await tap('取消');
    await tap('返回');
  });

  it('are not given up by a habitual press', async () => {
    open(CrmBusinessTripTaskApplyVisitDetail, { ...visit, id: '8101', customerId: '2101' });
    await tap('修改');
    await screen.findByLabelText('记录编号');
    await type('记录编号', 'BF1');
    await tap('返回');
    await screen.findByText('您还没有保存，确认保存吗?');
    await tap('取消');
    await screen.findByText('填写的内容还没有保存，确认放弃吗？');
    await tap('取消');
    await screen.findByDisplayValue('BF1');
    await tap('返回');
    await tap('取消');
    await tap('确认');
    await waitFor(() => expect(screen.queryByLabelText('记录编号')).toBeNull());
    expect(sent).not.toHaveBeenCalled();
  });

  it('name nobody with the telephone of somebody else', async () => {
    open(CrmBusinessTripTaskApplyVisitDetail, { ...visit, id: '8101', customerId: '2101' });
    await tap('修改');
    await press('添加对接人信息');
    await tap('姓名', -1);
    await pick('柳青');
    await screen.findByDisplayValue('13800002101');
    await tap('姓名', -1);
    await pick('前台');
    await screen.findByDisplayValue('行政');
    expect(screen.queryByDisplayValue('13800002101')).toBeNull();
    await type('职务', '值班经理');
    await tap('姓名', -1);
    await pick('柳青');
    await screen.findByDisplayValue('13800002101');
    expect(screen.getByLabelText('职务').props.value).toBe('采购经理');
  });
});

it('moves on the visit that is going on, and none of those before it', async () => {
  open(CrmCommonCustomerTab, { companyId: '2102', crmCompanyId: '72102', companyName: '北岸', tabIndex: 'visits' });
  await screen.findByText('签到');
  expect(screen.getAllByText('章国荣').length).toBeGreaterThan(1);
  expect(screen.getAllByText(/^签[到离]$/)).toHaveLength(1);
});

it('lets somebody leave who has written the result already', async () => {
  signVisit({ visitId: '8162', sign: 'SIGN_IN' }, 'chenjing');
  writeRecord({ visitId: '8162', result: 'ALL_CONCLUDE' }, 'chenjing');
  open(CrmCommonCustomerTab, { companyId: '2102', tabIndex: 'visits' });
  await screen.findByText('签离');
  expect(screen.queryByText('填写结果')).toBeNull();
});

it('lets somebody leave whose colleague visits the same customer', async () => {
  addVisit({ customerId: '2110', sign: 'SIGN_OUT' }, 'chenjing');
  addVisit({ customerId: '2110' }, 'sunjiayi');
  addVisit({ customerId: '2110', createUser: 'somebody-who-has-left' }, 'sunjiayi');
  open(CrmCommonCustomerTab, { companyId: '2110', tabIndex: 'visits' });
  await screen.findByText('签离');
  screen.getByText('孙佳怡');
});

it('shows no money of orders as long as nobody knows whether it is secret', async () => {
  open(CrmCommonCustomerTab, { companyId: '2102', tabIndex: 'orders' });
  await screen.findByText(/^订单号/);
  expect(screen.queryByText(/¥/)).toBeNull();
});

it('shows no figures of one time under another, and asks for missing ones with the next look', async () => {
  open(CrmCommonCustomerTab, { companyId: '2102', tabIndex: 'orders' });
  await screen.findByText(/^订单号/);
  rankProducts.mockImplementationOnce(() => {
    throw '网络异常';
  });
  await tap('三十天内');
  await screen.findByText('网络异常');
  expect(screen.queryByText(/^订单号/)).toBeNull();
  await tap('详情');
  await tap('订单');
  await screen.findByText(/^总额/);
});
