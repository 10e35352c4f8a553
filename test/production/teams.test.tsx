import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { addMaterial, receiptBody, toEntry } from '@/screens/vodidi/production/teams/receipt';
import { VodidiProdTeamReceive, VodidiProdTeamReceiveDetail, VodidiProdTeamRollCall } from '@/screens/vodidi/production/teams/teamScreens';
import { approvals } from '../../server/handlers/people/approvals';
import { organization } from '../../server/handlers/organization';
import { teams } from '../../server/handlers/production/teams';
import { plans } from '../../server/world/issuing/stockOut';
import { rollCalls, teamReceipts } from '../../server/world/production/teams';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const page = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

beforeAll(() => connectStandIn([teams, organization, approvals], 'dongweidong'));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const brush = { value: 5, productId: '5', unitType: 'Quantity_Unit' };

test.each([
  [{}, '2', '辅料信息不能为空'],
  [brush, '', '班次用量不能为空'],
  [brush, '1.5', '大于零11位以下的正整数'],
  [{ ...brush, unitType: undefined }, '0', '大于零11位以下的数字(四位小数)'],
])('material %j, %s of it, is refused', (product, quantity, fault) =>
  expect(() => addMaterial([], { product, planNum: { value: quantity } })).toThrow(fault),
);

test('the same material grows', () => {
  const paint = { value: 3, productId: '3' };
  const once = addMaterial([{ productId: '5', quantity: 1 }], { product: paint, planNum: { value: '0.1' } });
  expect(addMaterial(once, { product: { ...paint, productId: '3' as never }, planNum: { value: '0.2' } })).toEqual([
    { productId: '5', quantity: 1 },
    { productId: '3', quantity: 0.3 },
  ]);
});

test.each([
  ['below a department', { departmentId: '50601', departmentName: '一车间', groupId: '5060101', groupName: '甲班' }],
  ['that is a department itself', { departmentId: '506', departmentName: '生产部', groupId: '506', groupName: '生产部' }],
  ['whose name the server leaves out', { departmentId: '50601', departmentName: '一车间', groupId: '5060101' }],
  ['with its id alone', { departmentId: '50601', groupId: '5060101' }],
])('a receipt that is changed keeps its team %s', (_case, team) => {
  const lineDTOList = [{ prodLineId: '1', prodLineName: '一号线', classifyId: '501' }];
  const receipt = { ...team, lineDTOList, productDTOList: [{ productId: '5', quantity: 1 }] };
  const { head, lines } = toEntry(receipt);
  const held = { sourceNum: { value: head.sourceNum }, department: { value: head.department } };
  expect(receiptBody({ head: held, lines }, receipt)).toEqual(receipt);
});

test('other lines take back the team and the material; once there is a material, they stand', async () => {
  open(VodidiProdTeamReceive, page);
  await press('新增');
  const chooseLine = async (name: string): Promise<void> => {
    await press(/^领用产线/);
    await tap(name, -1);
    await tap(/^确定/, -1);
  };
  const chooseTeam = async (): Promise<void> => {
    await press('领用班组 请选择');
    for (const name of ['生产部', '一车间', '甲班']) await tap(name, -1);
  };
  const chooseMaterial = async (): Promise<void> => {
    await press('辅料信息 请选择');
    await tap('石匠 瓷砖切割刀 把');
  };
  await chooseLine('一号线');
  await chooseMaterial();
  await type('班次用量', '2');
  await tap('确定', -1);
  await screen.findByText('请选择班组名称');
  await chooseTeam();
  await chooseLine('二号线');
  await screen.findByLabelText('领用班组 请选择');
  await screen.findByLabelText('辅料信息 请选择');
  await chooseTeam();
  await chooseMaterial();
  await type('班次用量', '2');
  await tap('添加');
  await waitFor(() => expect(screen.getByLabelText(/^领用产线/)).toBeDisabled());
  expect(screen.getByLabelText(/^领用班组/)).toBeDisabled();
  await tap('确定', -1);
  await waitFor(() =>
    expect(teamReceipts[0]).toMatchObject({ status: 'WAIT_SUBMIT', groupName: '甲班', departmentName: '一车间', lineDTOList: [{}, {}] }),
  );
});

test('a receipt that is approved from a notice waits in the warehouse', async () => {
  const { billNo } = teamReceipts.find(({ status, isAudit }) => status === 'WAIT_APPROVE' && isAudit !== false)!;
  open(VodidiProdTeamReceiveDetail, { ...page, dispatchNo: billNo, auditState: 'Wait_Audit', _sourceType: 'approval' });
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await waitFor(() => expect(plans[0]).toMatchObject({ planType: 'USE', sourceFromNumber: billNo, staffName: '乙班' }));
});

test('who has not come to the shift is taken off the list', async () => {
  open(VodidiProdTeamRollCall, page);
  await tap('点名', 0);
  await screen.findByText('该班组没有人员');
  await tap('点名', 1);
  await press(/^到岗人员 2人/);
  const [first] = await screen.findAllByRole('checkbox');
  fireEvent.press(first!);
  await tap(/^确定/, -1);
  await press(/^到岗人员 1人/);
  await tap(/^确定/, -1);
  await tap('确定', -1);
  await waitFor(() =>
    expect(rollCalls.find(({ groupName }) => groupName === '甲班')).toMatchObject({ presentList: [{ staffName: '蒋春生' }] }),
  );
});
