import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { account } from '@/api/account';
import { call, pagedAs } from '@/api/endpoint';
import type { ContractCompany, OtherContract, OtherContractState } from '@/api/records/administration/contracts';
import type { IssuedCode } from '@/api/records/saleProjects/contracts';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { labelOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { approvedKind } from '@/documents/approvedKind';
import { approvalOperate, type Question } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { documentUpload } from '@/components/form/uploadFields';
import { periodRows } from '../../people/employment/AgreementDialog';
import { fileFact } from '../../people/kit/fileFact';
import { nextCode, type Renewable, renewing } from '../documents/nextCode';
import { deletedBySwitch, submittedBySwitch } from '../kit/adminRules';
import { type ContractCodes, contractEntry, contractForm, currencyName, type OtherContractForm } from './contractEntry';

// Entering

const parties: Choice[] = [
  { label: '内部员工', value: 'INSIDE' },
  { label: '客户/供应商', value: 'COMPANY' },
];

const currencies: Choice[] = ['元', '美元', '欧元', '英镑', '日元', '港元'].map((name) => ({ label: name, value: name }));

/** The possible other parties: the staff, or companies. */
const counterparties = (): ChoiceLoader => {
  const staff = choices(vodidiHuman.staffListSearchByNameAdd, staffLabel, 'staffId');
  const companies = choices(account.getCustomerSupplierByCompanyId, 'companyName', ({ companyId }: ContractCompany) => companyId);
  return pagedAs(staff, ({ kind, name, ...asked }) =>
    kind === 'INSIDE' ? staff({ ...asked, staffName: name }) : companies({ ...asked, companyName: name }),
  );
};

export const contractRows = (codes: ContractCodes, hasNumber: boolean): FormField<OtherContractForm>[] => [
  { type: 'input', title: '合同名称', name: 'contractName', required: true, attr: { maxLen: 50 } },
  {
    type: 'input',
    title: '合同编号',
    name: 'contractCode',
    required: true,
    attr: { maxLen: 50 },
    disabled: hasNumber || Boolean(codes.contractCode.serialNumber),
  },
  {
    type: 'input',
    title: '版本号',
    name: 'versionNumber',
    required: true,
    attr: { maxLen: 20 },
    disabled: Boolean(codes.versionNumber.serialNumber),
  },
  { type: 'picker', title: '往来类型', name: 'transactionsType', required: true, attr: { items: parties } },
  {
    ...choiceField('往来单位', 'transactions', 'name', counterparties()),
    required: true,
    within: { row: 'transactionsType', as: 'kind', isNeeded: true },
  },
  {
    type: 'input',
    title: '合同金额',
    name: 'contractMoney',
    required: true,
    number: { decimals: 2, from0: true, length: 10, fault: '最多10位整数（保留2位小数）' },
  },
  { type: 'picker', title: '货币单位', name: 'contractCurrency', required: true, attr: { items: currencies } },
  ...periodRows(),
  { type: 'date', title: '签订日期', name: 'signingDate', required: true },
  { type: 'input', title: '签订地点', name: 'signingAddress', required: true, attr: { maxLen: 50 } },
  { type: 'upload', title: '合同文件', name: 'upload', attr: documentUpload },
];

interface Entered extends Renewable<OtherContractForm> {
  codes: ContractCodes;
}

const noCode: IssuedCode = {};

/** Asks for a contract. A corrected one gets a new version, but keeps its number. */
async function contractQuestion({ permissions: { perSearchRel: rel } }: Page, contract?: OtherContract): Promise<Question<Entered>> {
  const category = { codeCategory: 'OTHER', codeCategoryName: '其他编码规则' } as const;
  const nextNumber = () => nextCode({ ...category, codeType: 'CONTRACT_NUMBER' }, rel);
  const [contractCode, versionNumber] = await Promise.all([
    contract?.contractCode ? noCode : nextNumber(),
    nextCode({ ...category, codeType: 'CONTRACT_VERSION_NUMBER' }, rel),
  ]);
  const codes = { contractCode, versionNumber };
  const given = {
    ...(contract ? contractForm(contract) : { contractCurrency: '元' }),
    contractCode: contract?.contractCode || contractCode.serialNumber,
    versionNumber: versionNumber.serialNumber,
  };
  let dialog: KtDialog<OtherContractForm> | null = null;
  const renew = async (): Promise<void> => {
    if (!codes.contractCode.serialNumber) return;
    const next = await nextNumber();
    if (!next.serialNumber) return;
    codes.contractCode = next;
    dialog?.set({ contractCode: next.serialNumber });
  };
  return ({ onSubmit, close }) => (
    <KtDialog<OtherContractForm>
      ref={(shown) => void (dialog = shown)}
      title={contract ? '修改' : '新增'}
      list={contractRows(codes, Boolean(contract?.contractCode))}
      values={given}
      onSubmit={(values) => onSubmit({ values, codes, renew })}
      close={close}
    />
  );
}

const add = adding({
  needed: 'never',
  ask: (page) => contractQuestion(page),
  send: ({ values, codes, renew }, { pageId }) => renewing(call(vodidiControl.saveContract, contractEntry(values, codes, pageId)), renew),
});

const edit = editing({
  ask: (contract: OtherContract, page) => contractQuestion(page, contract),
  send: ({ contractId }, { values, codes, renew }, { pageId }) =>
    renewing(call(vodidiControl.updateContract, { ...contractEntry(values, codes, pageId), contractId }), renew),
});

// What is shown

const day = (date?: WrittenDate): string => unit.formatDate(date) || '-';

function facts(contract: OtherContract, { isDetail }: Page): Fact[] {
  const { contractCode, contractName, versionNumber, transactionsType, transactionsName, contractMoney, contractCurrency } = contract;
  const { billNo, contractStartTime, contractEndTime, signingDate, signingAddress, contractUrl } = contract;
  const named: Fact[] = [
    ['合同编号', contractCode],
    ['合同名称', contractName],
    ['往来单位', transactionsName],
    ['合同金额', (contractMoney ?? '') === '' ? '' : `${unit.currency(contractMoney, { prefix: '' })}${currencyName(contractCurrency)}`],
    ['有效期', `${day(contractStartTime)} 至 ${day(contractEndTime)}`],
  ];
  if (!isDetail) return named;
  return [
    ['申请单号', billNo],
    ...named,
    ['版本号', versionNumber],
    ['往来类型', labelOf(parties, transactionsType)],
    ['签订日期', unit.formatDate(signingDate)],
    ['签订地点', signingAddress],
    fileFact('合同文件', contractUrl),
  ];
}

const inState = (title: string, status: OtherContractState) =>
  tab<OtherContract>({
    title,
    value: status,
    list: call(vodidiControl.listContractPage, { status }),
    complete: withMakers,
    search: () => [
      { type: 'input', title: '合同名称', name: 'contractName' },
      { type: 'input', title: '往来单位', name: 'transactionsName' },
      periodField,
    ],
    detail: ({ contractId, dispatchNo }) =>
      firstOf(call(vodidiControl.listContractPage, contractId ? { contractId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType: 'CONTRACT_OTHER_APPROVAL' }),
    owner: makerOf,
    facts,
  });

// Operations

const idsOf = ({ contractId }: OtherContract) => ({ ids: [contractId] });

/** Contracts that are neither about goods nor about work. */
export const otherContracts = approvedKind({
  ...submittedBySwitch,
  steps: { ...submittedBySwitch.steps, ...deletedBySwitch },
  title: '其他合同',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('已生效', 'Already_Audit'),
    inState('已失效', 'Invalid'),
  ],
  stateName: 'status',
  states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid', above: 'Wait_Audit' },
  add,
  edit,
  submit: (contract) => call(vodidiControl.updateContractSubmit, idsOf(contract)),
  cancel: ({ contractId }) => call(vodidiControl.updateContractByState, { contractId }),
  approve: (contract, { result, remark }) =>
    call(vodidiControl.updateBatchApprovalContract, {
      approvalOperate: approvalOperate[result],
      approvalRemark: remark,
      ...idsOf(contract),
    }),
  remove: (contract) => call(vodidiControl.updateBatchDeleteContract, idsOf(contract)),
});
