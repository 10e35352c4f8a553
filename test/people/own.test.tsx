import React from 'react';
import { render, screen, waitFor } from '@testing-library/react-native';
import { MyUserCard } from '@/components/business/MyUserCard';
import { ImageLayer } from '@/components/picker/ImageLayer';
import { Toast } from '@/core/overlay/Toast';
import { uploadService } from '@/core/services/uploadService';
import { maskedIdentity, maskedPhone } from '@/screens/vodidi/people/own/masks';
import { departmentsIn } from '@/screens/vodidi/people/own/ownDepartments';
import { VodidiUserMaterial } from '@/screens/vodidi/people/own/ownScreens';
import { vodidiHuman } from '@/api/vodidiHuman';
import { organization } from '../../server/handlers/organization';
import { own } from '../../server/handlers/people/own';
import { pay } from '../../server/handlers/people/pay';
import { connectStandIn, open, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

test.each([
  [maskedPhone, '13812345678', '138****5678'],
  [maskedPhone, '021-59561234', '021-59561234'],
  [maskedPhone, '5956123', '5956123'],
  [maskedIdentity, '31011419880315002X', '310114****002X'],
  [maskedIdentity, 'E12345678', 'E12345678'],
])('%p shows %s as %s', (mask, text, shown) => expect(mask(text)).toBe(shown));

test('each own department counts those who work in none below it', async () => {
  const department = (departmentId: string, count?: number) => ({ departmentId, departmentName: departmentId, count });
  const below: Record<string, object[]> = { 销售部: [department('零售组', 4), department('工程组', 5)], 质检部: [department('来料组')] };
  const getMyDepartmentInfoList = ({ departmentId = '' }) => below[departmentId] ?? [department('销售部', 12), department('质检部', 4)];
  connectStandIn([{ vodidiHuman: { getMyDepartmentInfoList } } as never]);
  const counts = async (id?: string) =>
    (await departmentsIn(id)).map(({ departmentName, type: kind, count }) => [departmentName, kind, count]);
  expect(await counts()).toEqual([
    ['销售部', 'local', 3],
    ['质检部', 'local', 4],
    ['零售组', undefined, 4],
    ['工程组', undefined, 5],
    ['来料组', undefined, undefined],
  ]);
  expect(await counts('质检部')).toEqual([['来料组', undefined, undefined]]);
});

test('a telephone that is none is refused, and another one is sent with the whole record', async () => {
  const update = jest.fn();
  connectStandIn([{ vodidiHuman: { staffUpdate: update } }, organization], 'wangfang');
  open(VodidiUserMaterial);
  await tap('联系方式');
  await type('联系方式', '1234');
  await tap('确定');
  await screen.findByText('联系方式格式有误');
  expect(update).not.toHaveBeenCalled();
  await type('联系方式', '021-59561234');
  await tap('确定');
  await waitFor(() => expect(update).toHaveBeenCalledTimes(1));
  expect(update).toHaveBeenCalledWith(expect.objectContaining({ staffName: '王芳', marry: '已婚', phone: '021-59561234' }), 'wangfang');
});

test('what has changed in a record since it was shown stays when another part of it is changed', async () => {
  const update = jest.fn();
  const staff = { staffName: '王芳', departmentName: '销售部', marry: '未婚' };
  connectStandIn([{ vodidiHuman: { staffUpdate: update, selectStaffInfoByToken: () => ({ staff: { ...staff } }) } }]);
  open(VodidiUserMaterial);
  await tap('联系方式');
  staff.departmentName = '采购部';
  await type('联系方式', '13900138111');
  await tap('确定');
  await waitFor(() => expect(update).toHaveBeenCalledWith({ ...staff, phone: '13900138111' }, expect.anything()));
});

test('a new picture is sent with what the company knows by then', async () => {
  const update = jest.fn();
  const staff = { staffId: '603', staffName: '王芳', phone: '13900138111' };
  connectStandIn([{ account: { myDetails: () => ({ ...staff }) }, vodidiHuman: { staffUpdate: update } }] as never);
  jest.spyOn(ImageLayer, 'show').mockImplementation((_options, take) => take({ name: 'a.png', path: 'a.png' } as never));
  jest.spyOn(uploadService, 'uploadFile').mockResolvedValue({ url: 'stored.png' } as never);
  const card = React.createRef<MyUserCard>();
  render(<MyUserCard ref={card} />);
  await React.act(async () => card.current?.getUserInfo());
  staff.phone = '13811112222';
  await press('更换头像');
  await waitFor(() => expect(update).toHaveBeenCalledWith({ ...staff, picture: 'stored.png' }, expect.anything()));
});

test('a penalty stands among the own ones of whoever it is for once it was approved', async () => {
  connectStandIn([own, pay], 'caogang');
  const amounts = async () => (await vodidiHuman.getMyExamineList({}))?.records?.map(({ price }) => price);
  expect(await amounts()).toEqual([]);
  pay.vodidiHuman.examineUpdateStatus({ ids: ['8802'], status: 'ADOPT', approvalRemark: '' }, 'fuxiaohong');
  expect(await amounts()).toEqual([50]);
});
