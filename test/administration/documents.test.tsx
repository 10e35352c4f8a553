import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { NumberingRule } from '@/api/records/administration/codeRules';
import type { OtherContractEntry } from '@/api/records/administration/contracts';
import type { ManagedDocument } from '@/api/records/administration/documents';
import { numberMessage } from '@/components/form/entries';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { contractEntry, contractForm, type OtherContractForm } from '@/screens/vodidi/administration/contracts/contractEntry';
import { VodidiControlContract } from '@/screens/vodidi/administration/contracts/contractScreens';
import { contractRows } from '@/screens/vodidi/administration/contracts/otherContracts';
import { firstVersion, ruleEntry, ruleForm, ruleText } from '@/screens/vodidi/administration/documents/codeRuleEntry';
import { documentEntry, positionChoices } from '@/screens/vodidi/administration/documents/documentEntry';
import {
  VodidiControlDocumentManagement,
  VodidiControlDocumentManagementDetail,
} from '@/screens/vodidi/administration/documents/documentScreens';
import { tickingAll } from '@/screens/vodidi/administration/documents/tickingAll';
import { contracts } from '../../server/handlers/saleProjects/contract';
import { managedDocuments } from '../../server/handlers/administration/documents';
import { organization } from '../../server/handlers/organization';
import { countOn, issueCode } from '../../server/world/administration/codeRules';
import { documentChanges, documentRecord, managedDocuments as documents } from '../../server/world/administration/documents';
import { connectStandIn, open, pick, pointsOf, press, tap } from '../standIn';

const opened = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '停启用']) };
afterEach(() => Toast.hide());

// Numbers

const segment = (segmentsType: string, segmentsName: string) => ({ segmentsType, segmentsName });

test.each<[NumberingRule, string]>([
  [
    {
      codeSegmentsList: [
        segment('PREFIX', 'HT'),
        segment('FIXED_LETTER', 'A'),
        segment('TIME_FIELD', 'YEAR_MONTH'),
        segment('DRAFTING_PERSON_PINYIN', '启用'),
      ],
      suffixPlaces: 4,
    },
    'HT-A-年月-起草人拼音字段-4位',
  ],
  [{ codeSegmentsList: [segment('PREFIX', 'HT'), segment('FIXED_LETTER', ''), segment('DRAFTING_PERSON_PINYIN', '不启用')] }, 'HT'],
  [{ codeSegmentsList: [segment('TIME_FIELD', 'YEAR')], suffixPlaces: 0 }, 'YEAR'],
  [{ codeSegmentsList: undefined }, ''],
])('the rule %j reads %s', (rule, text) => expect(ruleText(rule)).toBe(text));

test.each(['PREFIX', 'FIXED_TEXT', ''])(
  'a rule that is opened and saved again stays as it was, its prefix being called %j',
  (segmentsType) => {
    const rule = ruleEntry(
      'CONTRACT_NUMBER',
      { contractType: { value: 'OTHER' }, fileName: { value: '采购' }, prefix: { value: 'HT' }, draftUser: { value: '不启用' } },
      9,
      { codeSegmentsList: [{ segmentsNumber: 1, segmentsType }] },
    );
    const entries = Object.entries(ruleForm('CONTRACT_NUMBER', rule)).map(([name, value]) => [
      name,
      Array.isArray(value) ? value : { value },
    ]);
    expect(ruleEntry('CONTRACT_NUMBER', Object.fromEntries(entries), 9, rule)).toEqual(rule);
    expect(ruleText(rule)).toBe('HT');
    expect(firstVersion({ codeSegmentsList: [segment('START_LETTER', 'V')], suffixPlaces: 1, suffixDecimalPlaces: 1 })).toBe('V1.0');
  },
);

// Contracts

const contract = (own: { [name in keyof OtherContractForm]?: unknown } = {}) => {
  const values = { contractMoney: '1', startDate: '2026-01-01', endDate: '2026-12-31', signingDate: '2026-01-01', ...own };
  const entries = Object.entries(values).map(([name, value]) => [name, { value }]);
  const issued = { contractCode: {}, versionNumber: { serialNumber: 'V2', codeRuleId: '5', currentPlaces: 2 } };
  return contractEntry(Object.fromEntries(entries) as OtherContractForm, issued, 9);
};

test.each([
  [{ signingDate: '2026-12-31' }, undefined],
  [{ signingDate: '2027-01-01' }, '请选择有效期结束前日期'],
  [{ endDate: '2025-12-31' }, '有效期的结束日期不能早于开始日期'],
])('a contract with %j is refused: %s', (own, fault) => {
  if (fault) expect(() => contract(own)).toThrow(fault);
  else expect(contract(own)).toMatchObject({ codeRuleDTO: { codeRuleId: '5', currentPlaces: 2 } });
});

test.each([
  ['0', undefined],
  ['1234567.89', undefined],
  ['12345678.90', '最多10位整数（保留2位小数）'],
  ['12.345', '最多10位整数（保留2位小数）'],
])('a contract over %s: %s', (value, fault) =>
  expect(numberMessage(contractRows({ contractCode: {}, versionNumber: {} }, false), { contractMoney: { value } })).toBe(fault),
);

test('the company’s own currency has another name at the server, there and back', () => {
  expect(contract({ contractCurrency: '元' }).contractCurrency).toBe('人民币');
  expect(contract({ contractCurrency: '美元' }).contractCurrency).toBe('美元');
  expect(contractForm({ contractCurrency: '人民币' }).contractCurrency).toBe('元');
});

test('a number that somebody else has taken meanwhile gives way to the next one', async () => {
  const sent = jest.fn();
  const updateContract = (body: OtherContractEntry): void => {
    sent(body.contractCode);
    if (sent.mock.calls.length > 1) return;
    countOn([body.codeRuleDTO]);
    throw '合同编号已存在，请修改后提交';
  };
  connectStandIn([{ vodidiControl: { updateContract } }, managedDocuments, contracts, organization]);
  open(VodidiControlContract, opened);
  // The contract was sent back before it had a number.
  await tap('修改', -1);
  await tap('确定');
  await screen.findByText('合同编号已存在，请修改后提交');
  await tap('确定');
  await screen.findByText('操作成功');
  const [[taken], [next]] = sent.mock.calls as [[string], [string]];
  expect(Number(next.slice(-4))).toBe(Number(taken.slice(-4)) + 1);
});

test('a corrected contract never keeps its old version, also while the next one can’t be read', async () => {
  const getFileCodeByCodeType = () => Promise.reject('网络连接失败');
  connectStandIn([{ vodidiControl: { getFileCodeByCodeType } }, managedDocuments, contracts, organization]);
  open(VodidiControlContract, opened);
  await tap('修改', -1);
  expect((await screen.findByLabelText(/^版本号/)).props['value']).toBeFalsy();
  await tap('返回');
});

test('a file that was removed from a contract is gone when the contract is next changed', async () => {
  connectStandIn([managedDocuments, contracts, organization]);
  open(VodidiControlContract, opened);
  await tap('修改');
  await press('删除文件');
  await tap('确定');
  await screen.findByText('操作成功');
  await tap('修改');
  await screen.findByLabelText(/^合同文件/);
  expect(screen.queryByLabelText('删除文件')).toBeNull();
  await tap('返回');
});

// Documents

test('of the rules only those go along whose numbers the record newly has', () => {
  const rule = { codeRuleId: '1', currentPlaces: 3 };
  const rulesOf = (documentCode: string, versionNumber: string, corrected?: ManagedDocument) => {
    const values = {
      documentCode: { value: documentCode },
      documentCodeIssued: { ...rule, serialNumber: 'A3' },
      versionNumber: { value: versionNumber },
      versionNumberIssued: { ...rule, codeRuleId: '2', serialNumber: 'V2' },
    };
    const { codeRuleList } = documentEntry(values, { family: 'FILE', isChange: false, corrected });
    return codeRuleList.map(({ codeRuleId }) => codeRuleId);
  };
  expect(rulesOf('A3', 'V2')).toEqual(['2', '1']);
  expect(rulesOf('A3', 'V2', { documentCode: 'A3', versionNumber: 'V1' })).toEqual(['2']);
  // The user has typed over the number.
  expect(rulesOf('B7', 'V2')).toEqual(['2']);
});

test('a position is offered once for each department that has it', () => {
  const positionVOList = [
    { positionId: '1', positionName: '文员' },
    { positionId: '1', positionName: '文员' },
  ];
  const found = positionChoices([
    { departmentId: '5', departmentName: '销售部', positionVOList },
    { departmentId: '6', departmentName: '采购部', positionVOList },
    { departmentId: '7', departmentName: '财务部', positionVOList: undefined },
  ]);
  expect(found.map(({ label, value }) => [label, value])).toEqual([
    ['销售部 文员', '5,1'],
    ['采购部 文员', '6,1'],
  ]);
});

test('全部 ticks what was loaded so far, page by page, and takes that back', async () => {
  const { list, afterTick } = tickingAll(async ({ current }) => ({
    itemList: [{ value: String(current) }],
    currentPage: current,
    totalPage: 2,
  }));
  const load = async (current: number) => ((await (list as any)({ current })) as { itemList: { value: string }[] }).itemList;
  const [all] = await load(1);
  expect(await load(2)).toEqual([{ value: '2' }]);
  const other = { value: '9' };
  const ticked = afterTick!([other, all!], all!);
  expect(ticked).toEqual([other, { value: '1' }, { value: '2' }]);
  expect(afterTick!([...ticked, all!], all!)).toEqual([other]);
});

const valueOf = (label: string): unknown => screen.getByLabelText(label).props['value'];

test('type and publisher give a document its numbers; another type takes them back, until the first one returns', async () => {
  connectStandIn([managedDocuments, contracts, organization]);
  open(VodidiControlDocumentManagement, opened);
  await press('新增');
  await tap('文件类型');
  await pick('作业指导书');
  await waitFor(() => expect(valueOf('版本号')).toBe('V1.0'));
  await tap('发布人');
  await pick('王芳 ZH0004');
  await waitFor(() => expect(valueOf('文件编号')).toMatch(/^QS-WJ-\d{6}-WANG-0013$/));
  // There is no rule for drawings, so their numbers are typed.
  await tap('文件类型');
  await pick('图纸');
  await waitFor(() => expect(valueOf('版本号')).toBe(''));
  expect(valueOf('文件编号')).toBe('');
  expect(screen.queryByText('王芳 ZH0004')).toBeNull();
  await tap('文件类型');
  await pick('作业指导书');
  await waitFor(() => expect([valueOf('版本号'), valueOf('文件编号')]).toEqual(['V1.0', expect.stringMatching(/WANG-0013$/)]));
  expect(screen.getByLabelText('版本号').props['editable']).toBe(false);
  await tap('文件类型');
  await pick('图纸');
  await waitFor(() => fireEvent.changeText(screen.getByLabelText('版本号'), 'A0'));
  expect(valueOf('版本号')).toBe('A0');
  await tap('返回');
  await tap('确认');
});

test('two colleagues never give the same number to two documents: the later one gets the next number', async () => {
  connectStandIn([managedDocuments, contracts, organization]);
  open(VodidiControlDocumentManagement, opened);
  await tap('修改');
  await tap('发布人');
  await pick('王芳 ZH0004');
  const asked = { codeType: 'DOCUMENT_CODE', codeCategory: 'FILE', codeCategoryName: '质量记录', publisherName: '王芳' } as const;
  const { serialNumber, ...rule } = issueCode(asked)!;
  await waitFor(() => expect(valueOf('文件编号')).toBe(serialNumber));
  documents.push(documentRecord({ managementType: 'FILE', documentCode: serialNumber }, 'chenjing'));
  countOn([rule]);
  await tap('确定');
  await screen.findByText('文档编号已存在，请修改后提交');
  const next = issueCode(asked)!.serialNumber;
  await waitFor(() => expect(valueOf('文件编号')).toBe(next));
  await tap('确定');
  await screen.findByText('操作成功');
  expect(documents.filter(({ documentCode }) => documentCode === serialNumber || documentCode === next)).toHaveLength(2);
});

test('a change says on which page it differs, also where the server has counted that from nothing', async () => {
  connectStandIn([managedDocuments, contracts, organization]);
  const { managementId } = documentChanges.find(({ differenceList }) => differenceList)!;
  open(VodidiControlDocumentManagementDetail, { ...opened, managementId, subject: 'FILE_CHANGE' });
  await screen.findByText('第1页 第3行');
});

test('a change that an approval opens has its own steps, and replaces the document once it is published', async () => {
  connectStandIn([managedDocuments, contracts, organization]);
  const change = documentChanges.find(({ documentStatus }) => documentStatus === 'CHANGE_WAIT_RELEASE')!;
  const original = documents.find(({ managementId }) => managementId === change.oldId)!;
  expect(original.versionNumber).toBe('V1.0');
  open(VodidiControlDocumentManagementDetail, {
    ...opened,
    managementId: change.managementId,
    _sourceType: 'approval',
    auditState: 'Already_Ratify',
    approvalType: 'DOCUMENT_FILE_MANAGEMENT_APPROVAL',
  });
  await screen.findByText('文件变更');
  await tap('发布');
  await tap('确认');
  await screen.findByText('操作成功');
  expect(original).toMatchObject({ versionNumber: 'V1.1', documentStatus: 'ALREADY_RELEASE' });
  expect(change.documentStatus).toBe('CHANGE_ALREADY_AUDIT');
});

test('a contract can be entered without the staff record after which it would be numbered', async () => {
  const selectStaffInfoByToken = () => Promise.reject('网络连接失败');
  connectStandIn([{ vodidiHuman: { selectStaffInfoByToken } }, managedDocuments, contracts, organization]);
  appStore.dispatch({ type: 'SET_STAFFINFO', info: {} });
  open(VodidiControlContract, opened);
  await press('新增');
  expect((await screen.findByLabelText(/^合同编号/)).props['value']).toBeFalsy();
  await tap('取消');
});
