import type { OtherContract, OtherContractEntry } from '@/api/records/administration/contracts';
import type { IssuedCode } from '@/api/records/saleProjects/contracts';
import { namedChoice, textOf } from '@/components/form/entries';
import type { UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { daysOf, type Period } from '../../people/employment/agreementEntry';

/** The values of a contract's form. */
export interface OtherContractForm extends Period {
  contractName?: Choice;
  contractCode?: Choice;
  versionNumber?: Choice;
  transactionsType?: Choice;
  /** The other party of the contract. */
  transactions?: Choice;
  contractMoney?: Choice;
  contractCurrency?: Choice;
  signingDate?: Choice;
  signingAddress?: Choice;
  upload?: UploadEntry[];
}

/** The numbers that the company's rules give to a contract. */
export type ContractCodes = Record<'contractCode' | 'versionNumber', IssuedCode>;

/** The server has a longer name for the company's own currency. */
const [yuan, renminbi] = ['元', '人民币'];
export const currencyName = (stored?: string): string => (stored === renminbi ? yuan : (stored ?? ''));

/** A contract as the server takes it. Throws what is wrong with it. */
export function contractEntry(values: OtherContractForm, codes: ContractCodes, moduleId: number): OtherContractEntry {
  const contractMoney = textOf(values.contractMoney);
  const [first, last] = daysOf(values);
  const signingDate = textOf(values.signingDate);
  if (signingDate > last) throw '请选择有效期结束前日期';
  const { transactionsType, transactions, contractCurrency, upload } = values;
  // A number only counts as used if it was given by a rule.
  const rule = Object.values(codes).find(({ serialNumber, codeRuleId }) => serialNumber && codeRuleId);
  return {
    contractName: textOf(values.contractName),
    contractCode: textOf(values.contractCode),
    versionNumber: textOf(values.versionNumber),
    transactionsType: transactionsType?.value,
    transactionsId: transactions?.value,
    transactionsName: transactions?.label,
    contractMoney,
    contractCurrency: contractCurrency?.value === yuan ? renminbi : contractCurrency?.value,
    contractStartTime: `${first} 00:00:00`,
    contractEndTime: `${last} 23:59:59`,
    signingDate,
    signingAddress: textOf(values.signingAddress),
    contractUrl: filePaths(upload)[0] ?? '',
    sourceType: 'LOCAL_UPLOAD',
    moduleId,
    ...(rule && { codeRuleDTO: { codeRuleId: rule.codeRuleId, currentPlaces: rule.currentPlaces } }),
  };
}

export function contractForm(contract: OtherContract): GivenValues<OtherContractForm> {
  const { contractName, transactionsType, transactionsId, transactionsName, contractMoney, contractCurrency, signingAddress } = contract;
  return {
    contractName,
    transactionsType,
    contractMoney,
    signingAddress,
    transactions: namedChoice(transactionsName, transactionsId),
    contractCurrency: currencyName(contractCurrency),
    startDate: unit.formatDate(contract.contractStartTime),
    endDate: unit.formatDate(contract.contractEndTime),
    signingDate: unit.formatDate(contract.signingDate),
    upload: contract.contractUrl ? [contract.contractUrl] : [],
  };
}
