/*
 * Checks equipment maintenance at two levels. The earlier tests call the functions that turn form
 * entries into request bodies, or records into shown text, and compare the results directly. Later
 * ones open a whole screen, work it by its Chinese titles and then look at the screen or at the
 * arrays of the server's world. The handlers are connected once and nothing here resets those
 * arrays, so a record that one test changes stays changed for the tests after it.
 */
import { numberMessage, textChoice } from '@/components/form/entries';
import { screen, waitFor } from '@testing-library/react-native';
import type { Repair, Upkeep } from '@/api/records/equipment/maintenance';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { moneyField, shortListField } from '@/screens/vodidi/equipment/maintenance/devices';
import {
  VodidiDeviceMaintenanceMaintainDetail,
  VodidiDeviceMaintenanceRepairDetail,
  VodidiDeviceMaintenanceTask,
  VodidiDeviceMaintenanceUse,
} from '@/screens/vodidi/equipment/maintenance/maintenanceScreens';
import { shownLine } from '@/screens/vodidi/equipment/maintenance/materialUse';
import { handlingBody, repairBody, repairFields } from '@/screens/vodidi/equipment/maintenance/repairEntry';
import { numberFact, resultBody } from '@/screens/vodidi/equipment/maintenance/repairs';
import { irregularBody, outsourcedBody } from '@/screens/vodidi/equipment/maintenance/upkeepEntry';
import { deviceUpkeep } from '../../server/handlers/equipment/maintenance';
import { maintainedAssets, materialUses, regularUpkeep, repairs } from '../../server/world/equipment/maintenance';
import { ledgerAssets, startAsset } from '../../server/world/finance/assets';
import { devicesInUse } from '../../server/world/production/lines';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([deviceUpkeep, { vodidiControl: { auditStaffSearch: () => [] } }], 'shenguoping'));
// Layers and toasts are closed through shared objects, not through the screen under test. A 操作成功
// left over from one test could otherwise satisfy the wait of the next.
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };

// Each row holds the shown tab, the repair, and the label and number expected. Under '-1' the
// label speaks of a report but the number is repairNo, and it stays undefined rather than falling
// back to applyNo. Under CANCEL the repair itself decides: INSIDE_REPAIR gives applyNo, OUT_REPAIR
// gives repairNo, and a record with just a reportNo gives that.
test.each<[Parameters<typeof numberFact>[1], Repair, string, string | undefined]>([
  ['REPORT', { applyNo: 'A' }, '报修单号', 'A'],
  ['-1', { applyNo: 'A', repairNo: 'W' }, '报修单号', 'W'],
  ['-1', { applyNo: 'A' }, '报修单号', undefined],
  ['PENDING', { applyNo: 'A', repairNo: 'W' }, '申请单号', 'A'],
  ['CANCEL', { applyNo: 'A', repairWays: 'INSIDE_REPAIR' }, '申请单号', 'A'],
  ['CANCEL', { applyNo: 'A', repairNo: 'W', repairWays: 'OUT_REPAIR' }, '单据号', 'W'],
  ['CANCEL', { reportNo: 'B' }, '报修单号', 'B'],
  ['UNDERWAY', { applyNo: 'A', repairNo: 'W' }, '维修单号', 'W'],
])('under %s, %j is known by its %s', (shown, repair, label, number) => {
  expect(numberFact(repair, shown)).toEqual([label, number]);
});

test('a repair by others needs a budget that is an amount', () => {
  const body = (budget: string) => repairBody('OUT_REPAIR', { budget: textChoice(budget) }, 7).repair.budgetAmount;
  // The amount is sent as the text that was typed: '12.30' keeps its last zero and isn't turned
  // into a number.
  expect(['12', '12.3', '0.5', '12.30'].map(body)).toEqual(['12', '12.3', '0.5', '12.30']);
  const rows = repairFields('OUT_REPAIR');
  // Zero in either spelling, a third decimal and a unit behind the number all get the same
  // message, so the form has one rule for them.
  for (const budget of ['0', '0.00', '12.345', '12元'])
    expect(numberMessage(rows, { budget: textChoice(budget) })).toBe('预算请输入最多保留两位小数的正数');
});

test('what it has cost in the end is written without leading zeros', () => {
  const faultOf = (cost: string) => numberMessage([moneyField('维修费用', 'cost')], { cost: textChoice(cost) });
  // The filter keeps the costs without a fault, so one comparison covers both sides: the two
  // expected texts pass and the other five are refused. '01' fails for its leading zero, while
  // '0.01' may begin with one.
  expect(['0.01', '1.5', '0', '0.00', '01', '1.555', '1a5'].filter((cost) => !faultOf(cost))).toEqual(['0.01', '1.5']);
});

test('a report becomes a repair once it is known what is done and when, or nothing at all', () => {
  const project = { value: [{ label: '更换轴承', value: 1 }] };
  const date = { startTime: '2026-12-28', endTime: '2026-12-29' };
  const handled = (dealWay: string, entered: object) => handlingBody({ repairId: '5' }, { dealWay: textChoice(dealWay), ...entered }, 7);
  // With '0' the project and the dates are dropped although they were entered: the record list is
  // empty and no start date is in the body.
  expect(handled('0', { project, date })).toEqual({ repairId: '5', pageId: 7, handleFlag: false, arrRepairRecord: [] });
  // With '1' both entries are required, and each is left out once to see its own message. When
  // both are there, startTime becomes repairStartDate.
  expect(() => handled('1', { date })).toThrow('维修项目不能为空');
  expect(() => handled('1', { project })).toThrow('计划维修时间不能为空');
  expect(handled('1', { project, date })).toMatchObject({ handleFlag: true, repairStartDate: '2026-12-28' });
});

test('what is taken out of a result is taken from the repair', () => {
  const repair: Repair = { repairId: '5', repairHitchReason: '轴承磨损', repairHitchCode: 'GZ-101', repairHitchReasonDescription: '缺油' };
  const nothing = { repairHitchReason: '', repairHitchCode: '', repairHitchReasonDescription: '' };
  // A field that the repair had and the form no longer has must be sent as an empty string. If it
  // were merely left out, the body wouldn't say that it was cleared.
  expect(resultBody(repair, {})).toEqual({ repairId: '5', ...nothing });
  // Fields that were empty before aren't mentioned at all.
  expect(resultBody({ repairId: '5' }, {})).toEqual({ repairId: '5' });
});

test('a look-up that gives all at once is asked for no page, and searched by what its choices say', async () => {
  const asked = jest.fn(async () => ({ itemList: [{ label: '球磨机 QM-01' }, { label: '辊道窑 GY-01' }] }));
  const list = shortListField('设备名称', 'assetName', asked).attr!.list as (params: object) => Promise<unknown>;
  // The typed 'gy' finds 'GY-01', so case doesn't matter. The filter runs over the labels after
  // the answer has come, which is why typed, current and size are missing from the request checked
  // next.
  await expect(list({ productionLineId: '3', typed: 'gy', current: 1, size: 20 })).resolves.toEqual([{ label: '辊道窑 GY-01' }]);
  expect(asked).toHaveBeenCalledWith({ productionLineId: '3' });
});

describe('changed upkeep', () => {
  // Record and project ids differ on purpose: project '2' has the record '20', so a mix-up of the
  // two shows in the results.
  const projects = ['1', '2', '3'].map((id) => ({ maintainRecordId: `${id}0`, maintainProjectId: id, maintainContent: `第${id}项` }));
  const sent = ({ arrMaintainRecord }: Upkeep) => arrMaintainRecord?.map(({ maintainProjectId }) => maintainProjectId);

  test('keeps the projects that its form does not show, unless they are of another device', () => {
    const upkeep = { equipmentNo: 'A', arrMaintainProject: projects };
    const change = (device: string, project: string) =>
      irregularBody({ assetName: textChoice(device), maintainProject: { label: '', value: project } }, upkeep);
    // The form holds one project, which stands for the first of the list. '4' therefore takes the
    // place of '1', and '2' and '3' follow unchanged.
    expect(sent(change('A', '4'))).toEqual(['4', '2', '3']);
    // Projects belong to a device, so with device 'B' the two hidden ones are dropped.
    expect(sent(change('B', '4'))).toEqual(['4']);
    // '2' is already among the hidden projects that would be kept, and choosing it again throws
    // instead of sending it twice.
    expect(() => change('A', '2')).toThrow('该保养项目已存在');
  });

  test('by others goes on in the same records', () => {
    const chosen = { maintainProject: { value: [{ value: '2' }, { value: 5 }] } };
    const body = outsourcedBody(chosen, { arrMaintainRecord: projects });
    expect(body.budgetAmount).toBe('0');
    // Project '2' finds its old record '20' and goes on in it. 5 has no record yet and so no id,
    // and the projects that weren't chosen are gone.
    expect(body.arrMaintainRecord?.map(({ maintainRecordId }) => maintainRecordId)).toEqual(['20', undefined]);
  });
});

test('goods show what was planned until they can be fetched', () => {
  const line = { planNum: 6, receiveNum: 4, unitName: '把' };
  // The same line has 6 planned and 4 received. WAIT shows the plan, CLOSE what was received, each
  // with the unit directly behind the number.
  expect(shownLine(line, 'WAIT').quantity).toBe('6把');
  expect(shownLine(line, 'CLOSE').quantity).toBe('4把');
});

test('a requisition whose head stands apart is changed as it is', async () => {
  const [use] = materialUses;
  // A deep copy is needed because the record may be changed in place. A plain reference would be
  // compared with itself at the end and could never differ.
  const before = structuredClone(use);
  open(VodidiDeviceMaintenanceUse, everything);
  await screen.findByText('一车间月度保养');
  await tap('修改');
  await tap('确定');
  await screen.findByText('操作成功');
  const { departmentId, staffId, remark } = before!;
  // Nothing was entered between 修改 and 确定, so the head must come back as it was, and the lines
  // with their amounts, including the fraction 2.5.
  expect(use).toMatchObject({ departmentId, staffId, remark, goodsInfoList: [{ planNum: 2.5 }, { planNum: 3 }] });
});

test('a task does not end before all its projects are complete', async () => {
  open(VodidiDeviceMaintenanceTask, everything);
  await tap('进行中');
  await tap('结束');
  await press(/^维修方法/);
  await pick('整体更换轴承座');
  await press(/^维修人/);
  await tap('钟建华 ZH0053', -1);
  await tap(/^确定\(1\)/);
  await tap('确定', -1);
  // One project got a method and a person, another didn't. The message names the one that still
  // lacks a method, and the task isn't ended.
  await screen.findByText(/^“更换液压管路.*的维修方法/);
  // The count runs over the whole shared array, so it depends on what the earlier tests left
  // there.
  expect(repairs.filter(({ repairStatus, repairWays }) => repairStatus === 'UNDERWAY' && repairWays === 'INSIDE_REPAIR')).toHaveLength(1);
});

test('a report is handled where it was opened for that', async () => {
  const { repairId } = repairs.find(({ repairStatus }) => repairStatus === 'REPORT')!;
  open(VodidiDeviceMaintenanceRepairDetail, { ...everything, repairId, tabValue: '-1' });
  // Waiting for 处理 first makes the next check meaningful: before the record is loaded, 取消 would be
  // missing anyway.
  await screen.findByText('处理');
  expect(screen.queryByText('取消')).toBeNull();
});

test('whoever needs no repair is not asked for one', async () => {
  const { repairId } = repairs.find(({ repairStatus }) => repairStatus === 'REPORT')!;
  open(VodidiDeviceMaintenanceRepairDetail, { ...everything, repairId, tabValue: '-1' });
  await tap('处理');
  // The field has to be seen once before the choice, or its absence at the end would prove nothing
  // about 无需维修.
  await screen.findByText('维修项目');
  await press(/^处理方式/);
  await tap('无需维修');
  await waitFor(() => expect(screen.queryByText('维修项目')).toBeNull());
});

test('a report of a device that stands on no line can be changed', async () => {
  const report = repairs.find(({ repairStatus, lineId }) => repairStatus === 'REPORT' && !lineId)!;
  open(VodidiDeviceMaintenanceRepairDetail, { ...everything, repairId: report.repairId, tabValue: 'REPORT' });
  await tap('修改');
  await type('故障描述', '货叉不能升起');
  await tap('确定', -1);
  // The report is the stored object itself, so the saved text shows up in it. Its device number
  // has to survive although there is no line to go with it.
  await waitFor(() => expect(report).toMatchObject({ errorInfo: '货叉不能升起', equipmentNo: 'CCH-01' }));
});

test('a repair that was sent back is no report', async () => {
  const { applyNo } = repairs.find(({ repairStatus }) => repairStatus === 'ALREADY_REJECT')!;
  // This one is opened by applyNo instead of repairId, and its number is labelled as that of a
  // request, not of a report.
  open(VodidiDeviceMaintenanceRepairDetail, { ...everything, applyNo, tabValue: 'WAIT_SUBMIT' });
  await screen.findByText('提交');
  await screen.findByText('申请单号');
});

test.each([
  ['manufacturing has made', '系统数据不能驳回', (repair: Repair) => repair._isFromMes],
  ['is settled', '已决算不能驳回', (repair: Repair) => repair.repairStatus === 'SETTLE_PENDING'],
])('what %s is not sent back', async (_case, fault, isMeant) => {
  const repair = repairs.find(isMeant)!;
  // The status is copied as a string before the screen opens, so the last line compares with the
  // old value even if the record is changed in place.
  const { repairStatus, applyNo } = repair;
  open(VodidiDeviceMaintenanceRepairDetail, { ...everything, dispatchNo: applyNo, _sourceType: 'approval', auditState: 'Wait_Audit' });
  await tap('审批');
  await press(/^审批结果/);
  await tap('驳回');
  await tap('确定', -1);
  await screen.findByText(fault);
  expect(repair.repairStatus).toBe(repairStatus);
});

test('what has ended is reviewed once, from the list of what waits for that', async () => {
  const upkeep = regularUpkeep.find(({ maintainRegularStatus }) => maintainRegularStatus === 'FINISH')!;
  const { maintainInsideId } = upkeep;
  open(VodidiDeviceMaintenanceMaintainDetail, { ...everything, maintainInsideId, tabValue: 'REVIEW', subject: 'REGULAR' });
  // getByText fails on two matches as it does on none, so this waits for exactly one 检阅.
  await waitFor(() => expect(screen.getByText('检阅')).toBeTruthy());
  await screen.findByText('滤网已破损，下次带新件');
});

test('a machine that was put into service can be maintained, and belong to a line', () => {
  const { fixedId, assetsNo } = ledgerAssets().find(({ useStatus }) => useStatus === 'WAITUSE')!;
  // Both lists are asked anew on each call, because starting the asset has to change their
  // answers. The pair reads: can be maintained, can belong to a line.
  const known = () => [maintainedAssets(), devicesInUse()].map((rows) => rows.some((row) => row.assetsNo === assetsNo));
  expect(known()).toEqual([false, false]);
  startAsset({ fixedId, depreciationTerm: 120, remainsRate: 0.05, departmentId: '506', departmentName: '生产部' });
  expect(known()).toEqual([true, true]);
});
