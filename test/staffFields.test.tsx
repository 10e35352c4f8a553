import { screen } from '@testing-library/react-native';
import React from 'react';
import type { Call } from '@/api/endpoint';
import { departmentField, departmentTreeField, makingDepartments, staffField } from '@/components/business/staffFields';
import { lastLevel } from '@/components/form/entries';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { readPage } from '@/components/list/readPage';
import { Toast } from '@/core/overlay/Toast';
import { withDepartment } from '@/documents/withDepartment';
import { organization } from '../server/handlers/organization';
import { connectStandIn, open, press, tap } from './standIn';

const submit = jest.fn<void, [FormValues]>();

beforeEach(() => {
  submit.mockClear();
  connectStandIn([organization]);
});
afterEach(() => Toast.hide());

const enter = (list: FormField[]) => open(() => <KtDialog list={list} onSubmit={submit} close={() => {}} />);

test('people are chosen once their department is, and anew after another one', async () => {
  enter([departmentField('部门', 'department'), staffField('员工姓名', 'staff', { department: 'department' })]);
  expect(await screen.findByText('请先选择部门')).toBeTruthy();
  expect(screen.getByLabelText(/^员工姓名/)).toBeDisabled();
  await press(/^部门/);
  await tap('采购部');
  await press(/^员工姓名/);
  expect(await screen.findByText('林建军 ZH0013')).toBeTruthy();
  expect(screen.queryByText(/王芳/)).toBeNull();
  await tap('林建军 ZH0013');
  await press(/^部门/);
  await tap('仓储部');
  await tap('确定');
  expect(await screen.findByText('“员工姓名”不能为空！')).toBeTruthy();
  await press(/^员工姓名/);
  await tap(/^周建国/);
  await tap('确定');
  expect(submit.mock.calls[0]![0]).toMatchObject({ department: { departmentName: '仓储部' }, staff: { staffName: '周建国' } });
});

test('of a department in the tree its last level counts, for its people too', async () => {
  const list = [departmentTreeField('部门', 'department'), staffField('参加员工', 'staff', { department: 'department', multiple: true })];
  enter(list);
  await press(/^部门/);
  for (const level of ['生产部', '一车间', '甲班']) await tap(level);
  await press(/^参加员工/);
  await tap(/^于洪波/);
  expect(screen.queryByText(/^蔡美玲/)).toBeNull();
  await tap('确定(1)');
  await tap('确定');
  const { department, staff } = submit.mock.calls[0]![0];
  expect(lastLevel(department)).toMatchObject({ label: '甲班', isTeam: true, departmentProperty: 'product' });
  expect(staff?.value).toMatchObject([{ staffName: '于洪波' }]);
});

test('manufacturing chooses among its departments, without their teams', async () => {
  enter([departmentTreeField('部门名称', 'department', makingDepartments)]);
  await press(/^部门名称/);
  await tap('生产部');
  expect(await screen.findByText('一车间')).toBeTruthy();
  expect(screen.queryByText('返修组')).toBeNull();
  expect(screen.queryByText('销售部')).toBeNull();
});

test('a code fills in a row whose picker can be opened, too', async () => {
  const onScan = jest.fn();
  const list = [{ label: '一号工位', value: 1 }];
  enter([{ type: 'select', title: '工位', name: 'station', onScan, attr: { list } }]);
  await press('扫码填写工位');
  expect(onScan).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('一号工位')).toBeNull();
  await press('工位 请选择');
  expect(await screen.findByText('一号工位')).toBeTruthy();
});

test.each(['getAllStaffByDepartmentId', 'staffListSearchByName'] as const)('a department that only %s tells is found', async (telling) => {
  const complete = organization.vodidiHuman.staffListSearchByName;
  const { staffId, staffName } = readPage(complete({ staffName: '林建军' })).rows[0]!;
  const person = { staffId, staffName };
  const withoutDepartment = () => ({ itemList: [person] });
  connectStandIn([
    { vodidiHuman: { getAllStaffByDepartmentId: withoutDepartment, staffListSearchByName: withoutDepartment, [telling]: complete } },
  ]);
  const found = await withDepartment(person, async <Answer,>({ method, body }: Call<Answer>): Promise<Answer> => method(body));
  expect(found).toMatchObject({ staffName: '林建军', departmentName: '采购部', departmentId: expect.anything() });
});
