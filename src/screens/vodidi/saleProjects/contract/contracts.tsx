import React from 'react';
import type { Contract, ContractType } from '@/api/records/saleProjects/contracts';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { getFileName } from '@/core/fileKinds';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { renewing } from '../../administration/documents/nextCode';
import { ContractDialog } from './ContractDialog';
import { contractBody, orderNumbersOf } from './contractForm';

/** The settings in which contracts with customers and those with suppliers differ. */
interface Settings {
  title: string;
  type: ContractType;
  /** What the other company is called, and which companies can be chosen. */
  partner: string;
  partners: () => ChoiceLoader;
}

const factsOf = ({ contractNo, contractName, version, signedDate }: Contract): Fact[] => [
  ['合同编号', contractNo],
  ['合同名称', contractName],
  ['版本号', version],
  ['签订日期', unit.formatDate(signedDate)],
];

const documentOf = ({ wordPath }: Contract): Fact =>
  wordPath
    ? { label: '合同文件', render: () => <AccessoryPreview files={[wordPath]} name={getFileName(wordPath)} /> }
    : { label: '合同文件', value: '--' };

/** Signed contracts, and the orders that they are about. */
export function contractsOf({ title, type, partner, partners }: Settings): Kind<Contract> {
  const enter = { partner, partners };

  const add = adding({
    needed: 'never',
    ask: ({ permissions }) => dialog(ContractDialog, { ...enter, rel: permissions.perSearchRel }),
    send: ({ values, renew }) => renewing(call(vodidiOrder.addContractMain, contractBody(type, values)), renew),
  });

  const edit = editing({
    needed: 'never',
    ask: (contract: Contract, { permissions }) => dialog(ContractDialog, { ...enter, contract, rel: permissions.perSearchRel }),
    send: (contract, { values }) =>
      call(vodidiOrder.updateContractMain, { ...contractBody(type, values, contract), contractId: contract.contractId }),
  });

  const search: FormField[] = [
    { type: 'input', title: '合同名称', name: 'contractName' },
    { type: 'input', title: '合同编号', name: 'contractNo' },
    { type: 'input', title: `${partner}名称`, name: 'customerName' },
  ];

  return {
    title,
    detailTitle: '详情',
    add,
    tabs: [
      tab({
        title: '全部',
        list: call(vodidiOrder.queryContractMainPage, { contractTypeEnum: type }),
        detail: ({ contractId, contractNo }) => call(vodidiOrder.queryContractMain, { contractId, contractNo }),
        search: () => search,
        owner: ({ customerName }) => ({ company: { name: customerName } }),
        facts: factsOf,
        onDetail: {
          facts: (contract) => [
            ...factsOf(contract),
            ['签订地点', contract.signedAt],
            ['订单单号', orderNumbersOf(contract).join('\n')],
            documentOf(contract),
          ],
        },
        showsRow: true,
        operations: [edit],
      }),
    ],
  };
}
