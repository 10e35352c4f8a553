/*
 * Makes the applications for the use of a seal, along with the lists of seals and purposes. An
 * application passes through sealOf, which puts the given fields over a sample contract, lets
 * sealRecord create the record and then adds the second number if its state calls for one.
 */
import type { SealUse } from '@/api/records/administration/seals';
import { adminRecords } from './adminRecords';
import { billNumber } from '../dates';

/** The company's seals. */
export const sealTypes = [
  '公司公章',
  '合同专用章',
  '财务专用章',
  '法定代表人名章',
  '发票专用章',
  '青石建材（上海）供应链管理有限公司投标专用章',
];
export const purposes = ['签订合同', '投标文件', '银行业务', '证明开具', '对外函件', '其他'];

/**
 * The settings tell adminRecords which fields of SealUse serve as id, number and state.
 */
export const sealRecord = adminRecords<SealUse>(
  { prefix: 'GZSQ', id: 'sealApprovalId', billNo: 'sqBillNo', state: 'approvalState' },
  81_000,
);

/** The number that an application gets when it is approved. */
export const numberOf = ({ sealApprovalId }: SealUse): string => billNumber('GZSY', String(sealApprovalId).slice(-4));

type Own = Partial<SealUse> & { isStart?: boolean; isAudit?: boolean; deleteSign?: boolean };

const sealOf = (createUser: string, approvalState: SealUse['approvalState'], days: number, types: string[], own: Own = {}) => {
  const named = {
    useInfo: '签订合同',
    useExplain: '与客户签订年度供货框架合同，一式四份',
    fileUrl: 'sample.pdf',
    fileName: '年度供货框架合同.pdf',
  };
  // The given fields come last, so they replace the samples. An explicit undefined counts too: it
  // is how a seed drops its file.
  const seal = sealRecord(
    { sealApprovalTypeList: types.map((sealType) => ({ sealType })), ...named, approvalState, ...own },
    createUser,
    days,
  );
  // Only these two states get the number. An invalid application has none, even if it is older
  // than the approved ones.
  const isNumbered = approvalState === 'Already_Audit' || approvalState === 'Use';
  // The number is added afterwards because it is made from the last four digits of the record's
  // sealApprovalId, which isn't among the fields passed in above.
  return Object.assign(seal, { gzsyBillNo: isNumbered ? numberOf(seal) : undefined });
};

export const seals = [
  sealOf('wangfang', 'WAIT_SUBMIT', 0, ['公司公章']),
  sealOf('zhoujianguo', 'ALREADY_REJECT', 3, ['公司公章', '法定代表人名章']),
  sealOf('wangfang', 'Wait_Audit', 1, ['合同专用章', '公司公章'], { fileUrl: 'sample.png', fileName: '投标函.png', useInfo: '投标文件' }),
  // A record that another user has to approve
  sealOf('linjianjun', 'Wait_Audit', 1, ['财务专用章'], { isStart: false, isAudit: false }),
  sealOf('zhaomingxuan', 'Wait_Up_Audit', 2, [sealTypes.at(-1)!], { isAudit: false, fileUrl: undefined, fileName: undefined }),
  sealOf('wangfang', 'Already_Audit', 4, ['公司公章']),
  sealOf('zhoujianguo', 'Use', 12, ['发票专用章'], { fileUrl: undefined, fileName: '纸质材料', useExplain: undefined }),
  sealOf('linjianjun', 'Invalid', 20, ['公司公章']),
  sealOf('wangfang', 'Invalid', 25, [], { deleteSign: false, sealApprovalTypeList: undefined }),
];
