import type { OtherContract, OtherContractState } from '@/api/records/administration/contracts';
import { adminRecords } from './adminRecords';
import { inDays } from '../dates';
import { customers, suppliers } from '../partners';
import { findStaff } from '../staff';

export const otherContractRecord = adminRecords<OtherContract>(
  { prefix: 'QTHT', id: 'contractId', billNo: 'billNo', state: 'status' },
  84_000,
);

const company = (partner: { companyId: string; companyName: string }) => ({
  ...({ transactionsType: 'COMPANY', transactionsId: partner.companyId, transactionsName: partner.companyName } as const),
});
const { staffId, staffName, staffNo } = findStaff('yaojinlong')!;
const member = { transactionsType: 'INSIDE', transactionsId: staffId, transactionsName: `${staffName} ${staffNo}` } as const;

const contractOf = (contractName: string, status: OtherContractState, days: number, own: Partial<OtherContract> = {}) =>
  otherContractRecord(
    {
      contractName,
      status,
      contractCode: `QTHT-${inDays(-days).slice(0, 7).replace('-', '')}-000${(days % 8) + 1}`,
      versionNumber: 'V1.0',
      ...company(suppliers[9]!),
      contractMoney: '36000',
      contractCurrency: '人民币',
      contractStartTime: `${inDays(1 - days)} 00:00:00`,
      contractEndTime: `${inDays(366 - days)} 23:59:59`,
      signingDate: inDays(-days),
      signingAddress: '上海市青浦区',
      contractUrl: 'sample.pdf',
      ...own,
    },
    'wangfang',
    days,
  );

/** Contracts about anything else than goods and employment. */
export const otherContracts = [
  contractOf('厂区绿化养护合同', 'WAIT_SUBMIT', 0),
  // This contract is older than the rules for numbers.
  contractOf('员工宿舍租住协议', 'ALREADY_REJECT', 3, {
    ...member,
    contractCode: undefined,
    contractMoney: '800.5',
    contractUrl: undefined,
  }),
  contractOf('展会场地租赁合同', 'Wait_Audit', 1, { ...company(customers[2]!), contractMoney: '5200', contractCurrency: '美元' }),
  Object.assign(contractOf('保洁服务合同', 'Wait_Audit', 2), { isStart: false, isAudit: false }),
  contractOf('园区物业管理与安全保卫综合服务年度框架合同', 'Already_Audit', 15, { contractMoney: '1280000.5' }),
  contractOf('无偿赞助协议', 'Already_Audit', 40, { contractMoney: 0, signingDate: undefined, signingAddress: undefined }),
  contractOf('饮用水供应合同', 'Invalid', 30),
  contractOf('打印机租赁合同', 'Invalid', 60, {}),
];
Object.assign(otherContracts.at(-1)!, { deleteSign: false });
