import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { GrantLine, SubsidyEntry } from '@/api/records/people/pay';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { agreementEntry, type AgreementForm, dayAfter, renewal } from '@/screens/vodidi/people/employment/agreementEntry';
import {
  VodidiEmployeeBorrow,
  VodidiEmployeeProbation,
  VodidiEmployeeResign,
  VodidiEmployeeResignationDetail,
} from '@/screens/vodidi/people/employment/employmentScreens';
import { markOf, scoresOf } from '@/screens/vodidi/people/employment/marks';
import { paidMoney } from '@/screens/vodidi/people/pay/amounts';
import { deductionEntry, deductionTypes, type DeductionForm } from '@/screens/vodidi/people/pay/deductionEntry';
import { addGrant, type GrantForm, sentLines } from '@/screens/vodidi/people/pay/grantLines';
import { VodidiSalaryAssessDetail, VodidiSalaryPay, VodidiSalarySubsidy } from '@/screens/vodidi/people/pay/payScreens';
import { addSubsidy, type SubsidyForm } from '@/screens/vodidi/people/pay/subsidyEntry';
import { isNumber } from '@/vocabulary/quantities';
import { approvals } from '../../server/handlers/people/approvals';
import { employment } from '../../server/handlers/people/employment';
import { organization } from '../../server/handlers/organization';
import { pay } from '../../server/handlers/people/pay';
import { probations, resignationRecords, resignations } from '../../server/world/people/employment';
import { assessments } from '../../server/world/people/pay';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

describe('a labour contract', () => {
  const endTime = Date.parse('2026-03-31T23:59:59');
  const renewed = (first: string, last = '2029-03-31') =>
    outcome(() => renewal({ startDate: { value: first }, endDate: { value: last } }, { agreementId: '1', endTime }));

  test.each([
    ['2026-03-31', '续签时间要大于上次合同的终止时间'],
    ['2026-04-01', { staDate: '2026-04-01 00:00:00', endDate: '2029-03-31 23:59:59' }],
    ['2026-04-02', '续签日期的开始时间不能与上次合同日期的结束时间有间隔'],
    ['2029-04-01', '有效期的结束日期不能早于开始日期'],
  ])('that ends on 31 March and is renewed from %s', (first, expected) => expect(renewed(first)).toEqual(expected));

  test('goes on the day after it has ended', () => expect(dayAfter(endTime)).toBe('2026-04-01'));

  const signed = (day: string, more: Partial<AgreementForm> = {}) =>
    outcome(() =>
      agreementEntry({ startDate: { value: '2026-01-01' }, endDate: { value: '2026-12-31' }, signTime: { value: day }, ...more }, 1527),
    );

  test('is signed on its last day at the latest', () => {
    expect(signed('2027-01-01')).toBe('请选择有效期结束前日期');
    expect(signed('2026-12-31')).toMatchObject({ signTime: '2026-12-31', pageId: 1527 });
  });

  test('is a copy or comes from a template, and holds nothing of the other', () => {
    const both = {
      template: { label: '固定期限劳动合同 V2', value: '41', contractName: '固定期限劳动合同', version: 'V2' },
      versionNumber: { value: 'V1' },
      file: ['a.pdf'],
    };
    const copy = signed('2026-01-01', { ...both, sourceType: { value: 'LOCAL_UPLOAD' } });
    expect(copy).toMatchObject({ sourceType: 0, agreementImg: 'a.pdf', version: 'V1' });
    expect(copy).not.toHaveProperty('templateId');
    const made = signed('2026-01-01', { ...both, sourceType: { value: 'TEMPLATE' } });
    expect(made).toMatchObject({ sourceType: 1, templateId: '41', contractName: '固定期限劳动合同', version: 'V2' });
    expect(made).not.toHaveProperty('agreementImg');
  });
});

test.each([
  ['0', false],
  ['0.00', false],
  ['', false],
  ['1,280', false],
  ['12.5', true],
  ['12.345', false],
  ['12345678.90', true],
  ['123456789.00', false],
])('an amount of "%s"', (value, isTaken) => expect(isNumber(value, paidMoney)).toBe(isTaken));

test.each([
  ['academic_diplomas', '48', { money: '400', timeLimit: '48' }],
  ['academic_diplomas', '49', '期限最多48个月'],
  ['academic_diplomas', '一年', '期限最多48个月'],
  ['vocational_qualification', '本', { money: '400', timeLimit: '本' }],
])('continuing education of the type %s for "%s"', (educationType, timeLimit, expected) => {
  const form: DeductionForm = { educationType: { value: educationType }, timeLimit: { value: timeLimit }, money: { value: '400' } };
  const entry = outcome(() => deductionEntry(deductionTypes.继续教育, form, 1));
  if (typeof expected === 'string') expect(entry).toBe(expected);
  else expect(entry).toMatchObject(expected);
});

test('marks are within their standard, and all there once they are submitted', () => {
  const standards = [
    { standardId: '1', standardName: '业绩', fullScore: 40 },
    { standardId: '2', standardName: '考勤', fullScore: 10 },
  ];
  expect(markOf(standards[0]!, '38.5')).toBe(38.5);
  for (const text of ['41', '4O', '-1']) expect(outcome(() => markOf(standards[0]!, text))).toBe('业绩：请填写0到40的分数');
  expect(scoresOf(standards, { 1: 0 }, false)).toEqual([{ standardId: '1', score: 0 }]);
  expect(outcome(() => scoresOf(standards, { 1: 0 }, true))).toBe('请填写评分：考勤');
});

test('a department gets more of what it has already, and the server only what it does not know', () => {
  const entered = (departmentId: string, count: string): GrantForm => ({
    departmentName: { label: '仓储部', value: [{ label: '仓储部', value: departmentId }] },
    product: { value: '7', productId: '7', productName: '滚筒刷', unitType: 'Quantity_Unit', unitName: '把' },
    planCount: { value: count },
  });
  const saved: GrantLine = {
    staffWealProductId: '1',
    departmentId: '504',
    productId: '7',
    planCount: 2,
    brandName: '石匠',
    unitName: '把',
  };
  expect(outcome(() => addGrant([saved], entered('504', '1.5')))).toBe('数量：大于零11位以下的正整数');
  const lines = addGrant(addGrant([saved], entered('504', '3')), entered('505', '4'));
  expect(sentLines(lines)).toEqual([
    expect.not.objectContaining({ brandName: '石匠' }),
    expect.objectContaining({ departmentId: '505', planCount: 4, unitConversionJson: '' }),
  ]);
  expect(sentLines(lines)[0]).toMatchObject({ staffWealProductId: '1', planCount: 5 });
});

test('somebody gets each type of subsidy once', () => {
  const entered = (staffId: string, type: string): SubsidyForm => ({
    staffName: { value: staffId, staffName: '韩磊' },
    type: { value: type },
    money: { value: '300' },
    departmentName: { label: '仓储部', value: '504' },
  });
  const lines: SubsidyEntry[] = addSubsidy([], entered('1', 'meals'));
  expect(lines).toMatchObject([{ departmentId: '504', departmentName: '仓储部', money: '300' }]);
  expect(addSubsidy(lines, entered('1', 'meals'))).toBe(lines);
  expect(addSubsidy(lines, entered('1', 'traffic'))).toHaveLength(2);
});

describe('on the screens', () => {
  const page = (...points: string[]) => ({ authorityId: 7, pointList: pointsOf(['查询', ...points]) });
  beforeEach(() => connectStandIn([employment, pay, approvals, organization], 'chenjing'));
  afterEach(() => {
    Layer.closeAll();
    Toast.hide();
  });

  test('somebody who leaves hands the work over, and is done with once something was ticked', async () => {
    const leaving = resignationRecords.about('wangfang', 'RATIFY', 1);
    resignations.unshift(leaving);
    open(VodidiEmployeeResign, { ...page('交接'), tabIndex: 'RATIFY' });
    await tap('交接');
    await press('交接人 请选择');
    await pick(/^王芳/);
    await tap('确定');
    expect(await screen.findByText('交接人不能是离职员工本人')).toBeTruthy();
    await press(/^交接人 王芳/);
    await pick(/^陈静/);
    await tap('确定');
    await waitFor(() => expect(leaving.handoverStaffName).toBe('陈静'));
    screen.unmount();

    const leadsTo = open(VodidiEmployeeResignationDetail, { ...page('办理'), resignId: leaving.resignId, tabValue: 'CONDUCT' });
    await tap('办理');
    expect(await screen.findByText('请先选择一个办理项目')).toBeTruthy();
    fireEvent.press((await screen.findAllByRole('checkbox'))[0]!);
    await tap('办理');
    // All items are sent in one request.
    await screen.findByText(/还有3项未勾选/);
    await tap('确认');
    await waitFor(() => expect(leadsTo.mock.lastCall?.[0]).toBe('VodidiEmployeeResignation'));
    expect(leaving.isHandled).toBe(true);
  });

  test('the marks of somebody who has submitted theirs meanwhile are not taken for those of the department', async () => {
    const probation = probations.find(({ status }) => status === 'SELF_REVIEW')!;
    open(VodidiEmployeeProbation, { ...page('自评'), tabIndex: 'SELF_REVIEW' });
    await tap('自评');
    for (const { standardName } of probation.standardList!) await type(`${standardName}评分`, '8');
    probation.status = 'MARK';
    await tap('提交');
    expect(await screen.findByText('单据已有变化，请核对后再处理')).toBeTruthy();
    expect(probation.status).toBe('MARK');
  });

  /** Whether each button of this name is enabled, from the top card to the bottom one. */
  const buttons = (name: string): boolean[] =>
    screen.getAllByRole('button', { name }).map(({ props }) => !(props['accessibilityState'] as { disabled?: boolean }).disabled);

  test('only what is marked can be cancelled once it was lent', async () => {
    open(VodidiEmployeeBorrow, { ...page('取消'), tabIndex: 'RATIFY' });
    await waitFor(() => expect(screen.getAllByText('瓷砖切割刀')).toHaveLength(2));
    expect(buttons('取消')).toEqual([true]);
  });

  test('while a subsidy is approved, it says itself who may decide', async () => {
    open(VodidiSalarySubsidy, { ...page(), tabIndex: 'CONDUCT' });
    await screen.findAllByText('审批');
    expect(buttons('审批')).toEqual([true, false]);
  });

  test('a task leads to an assessment of whatever subject', async () => {
    const { billNo } = assessments.find(({ examineType, status }) => examineType === 'DEPARTMENT' && status === 'CONDUCT')!;
    open(VodidiSalaryAssessDetail, { ...page('审批'), dispatchNo: billNo, approvalType: 'ExamineApproval', _sourceType: 'workTasks' });
    expect(await screen.findByText(billNo)).toBeTruthy();
    expect(buttons('审批')).toEqual([true]);
  });
});

test('wages are found by the number that only their payment says', async () => {
  connectStandIn([pay, organization]);
  const navigate = open(VodidiSalaryPay, { pointList: pointsOf(['查询']) });
  await tap(/^GZ\d/);
  await waitFor(() => expect(navigate).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ billNo: expect.any(String) })));
});
