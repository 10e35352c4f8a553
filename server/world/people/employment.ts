import type {
  Agreement,
  AgreementTemplate,
  Borrowing,
  LeavingItem,
  Probation,
  ProbationForm,
  ProbationStandard,
  Resignation,
} from '@/api/records/people/employment';
import { withhold } from '../approvals';
import { daysAgo, inDays } from '../dates';
import { recordsOf, type Stored } from './hrRecords';
import { findStaff } from '../staff';

// Probations

export const probationRecords = recordsOf<Probation & ProbationForm>('ZZ', 'probationId', 7500);

const standards: ProbationStandard[] = [
  { standardId: '1', standardName: '工作业绩', explanation: '完成的数量与质量', fullScore: 40 },
  { standardId: '2', standardName: '专业能力', explanation: '能独立完成本岗位工作', fullScore: 30 },
  { standardId: '3', standardName: '团队协作与跨部门沟通', fullScore: 20 },
  { standardId: '4', standardName: '考勤', explanation: undefined, fullScore: 10 },
];

const probationOf = (
  userName: string,
  status: NonNullable<Probation['status']>,
  days: number,
  own: Partial<Probation & ProbationForm> = {},
): Stored<Probation & ProbationForm> => {
  const hasSelf = !['WAIT_SUBMIT', 'SELF_REVIEW'].includes(status);
  const hasMarks = hasSelf && status !== 'MARK';
  return probationRecords.about(userName, status, days, {
    positionName: findStaff(userName)!.positionName,
    startDate: inDays(-90 - days),
    endDate: inDays(10 - days),
    summary: status === 'WAIT_SUBMIT' ? undefined : '三个月来熟悉了产品与流程，已能独立处理日常工作。',
    standardList: standards.map((standard) => ({
      ...standard,
      selfScore: hasSelf ? Math.round(standard.fullScore! * 0.9) : undefined,
      score: hasMarks ? Math.round(standard.fullScore! * 0.85) : undefined,
    })),
    ...own,
  });
};

export const probations = [
  probationOf('jiawentao', 'WAIT_SUBMIT', 1),
  // A probation without dates
  probationOf('chenyu', 'WAIT_SUBMIT', 2, { startDate: undefined, endDate: undefined, positionName: undefined }),
  probationOf('yechangqing', 'SELF_REVIEW', 3),
  probationOf('duqiuju', 'MARK', 4),
  probationOf('mengxiangrui', 'CONDUCT', 5),
  probationOf('xiongziyi', 'CONDUCT', 6, {
    isLastReview: true,
    reviewList: [{ staffName: '邹雅芝', explanation: '服务态度好，建议按期转正', createDate: daysAgo(2).getTime() }],
  }),
  Object.assign(probationOf('dingyiming', 'CONDUCT', 6), { isAudit: false }),
  probationOf('fanxiaowen', 'ADOPT', 30, {
    reviewList: [{ staffName: '沈国平', explanation: '同意转正', conclusion: 'AGREE', createDate: daysAgo(29).getTime() }],
  }),
  probationOf('luguangming', 'ABATE', 60, {
    reviewList: [
      { staffName: '沈国平', explanation: '多次未按规范施工', conclusion: 'SUGGEST_DISMISSAL', createDate: daysAgo(59).getTime() },
    ],
  }),
];
for (const { status, billNo } of probations) if (status === 'SELF_REVIEW' || status === 'MARK') withhold(billNo);

/** The criteria for a new assessment. */
export const freshStandards = (): ProbationStandard[] => standards.map((standard) => ({ ...standard }));

// Resignations. After the handover of the work, the remaining steps are handled.

type StoredResignation = Resignation & { isHandled?: boolean };

export const resignationRecords = recordsOf<StoredResignation>('LZ', 'resignId', 7600);
const resignReport = 'sample.docx';
const { staffId: handoverStaffId, staffName: handoverStaffName } = findStaff('wuxiaomei')!;
const handedOver = { resignReport, handoverStaffId, handoverStaffName };

export const resignations = [
  resignationRecords.about('penglixin', 'WAIT_SUBMIT', 0, { resignReport }),
  resignationRecords.about('hanlei', 'ALREADY_REJECT', 3, { resignReport: undefined }),
  resignationRecords.about('caogang', 'CONDUCT', 1, { resignReport }),
  resignationRecords.about('maqiang', 'CONDUCT', 2, { resignReport, isStart: false, isAudit: false }),
  resignationRecords.about('zengqingfeng', 'RATIFY', 6, { resignReport: 'sample.pdf' }),
  resignationRecords.about('dengxiaojun', 'RATIFY', 10, handedOver),
  resignationRecords.about('fengli', 'RATIFY', 12, { ...handedOver, departmentName: undefined }),
  resignationRecords.about('tianshouxin', 'RATIFY', 40, { ...handedOver, isHandled: true }),
  resignationRecords.about('dingwei', 'ABATE', 50, { resignReport }),
];

export const leavingItems: LeavingItem[] = [
  { itemId: '1', itemName: '工作文件与客户资料交接' },
  { itemId: '2', itemName: '归还电脑、工具和工装' },
  { itemId: '3', itemName: '结清借款与报销' },
  { itemId: '4', itemName: '停用门禁卡、账号和邮箱，并退还宿舍钥匙' },
];

// Borrowed goods

export const borrowingRecords = recordsOf<Borrowing>('JY', 'borrowId', 7700);
const cutter = { productName: '瓷砖切割刀', productCodeStr: 'GJ-01', unitName: '把' };
const paint = { productName: '内墙乳胶漆', productCodeStr: 'TL-20', unitName: '千克' };

export const borrowings = [
  borrowingRecords.about('yaojinlong', 'WAIT_SUBMIT', 0, { ...cutter, number: 2 }),
  borrowingRecords.about('jiangtiezhu', 'ALREADY_REJECT', 4, { ...paint, number: 12.5 }),
  borrowingRecords.about('luguangming', 'CONDUCT', 1, { ...cutter, number: 1 }),
  borrowingRecords.about('renzhiyuan', 'CONDUCT', 2, { ...cutter, number: 3, isStart: false, isAudit: false }),
  borrowingRecords.about('yaojinlong', 'RATIFY', 5, { ...cutter, number: 1, isDefault: true }),
  borrowingRecords.about('yaojinlong', 'RATIFY', 6, { ...cutter, number: 2 }),
  borrowingRecords.about('jiangtiezhu', 'NOTPAID', 15, { ...cutter, number: 1 }),
  // Goods that were issued without a form
  borrowingRecords.about('luguangming', 'NOTPAID', 20, { productName: '激光测距仪', number: undefined }),
  borrowingRecords.about('yaojinlong', 'REVERT', 40, { ...cutter, number: 4 }),
  borrowingRecords.about('jiangtiezhu', 'ABATE', 30, { ...cutter, number: 6 }),
  borrowingRecords.about('jiangtiezhu', 'ABATE', 35, { ...paint, number: 50, deleteSign: false }),
];

// Labour contracts

export const agreementRecords = recordsOf<Agreement>('HT', 'agreementId', 7800);

/** The last moment of a day. */
export const endOfDay = (day: string): number => Date.parse(`${day}T23:59:59`);

const midnight = (day: string): number => Date.parse(`${day}T00:00:00`);

export const agreementTemplates: AgreementTemplate[] = [
  { templateId: '41', contractName: '固定期限劳动合同', version: 'V2.1' },
  { templateId: '42', contractName: '无固定期限劳动合同', version: 'V1.3' },
  { templateId: '43', contractName: '劳务派遣人员用工协议（生产一线岗位）', version: 'V1.0' },
];

let lastAgreement = 116;
export const nextAgreementNo = (): string => `LDHT-${new Date().getFullYear()}-${String(++lastAgreement).padStart(4, '0')}`;

const agreementOf = (userName: string, status: Agreement['status'], days: number, years: [from: number, to: number], own = {}) =>
  agreementRecords.about(userName, status, days, {
    contractNumber: nextAgreementNo(),
    sourceType: 0,
    version: 'V1.0',
    agreementImg: 'sample.pdf',
    signTime: daysAgo(days).getTime(),
    signAddress: '上海市青浦区',
    staTime: midnight(inDays(years[0])),
    endTime: endOfDay(inDays(years[1])),
    ...own,
  });

export const agreements = [
  agreementOf('jiawentao', 'WAIT_SUBMIT', 0, [1, 1096], {
    sourceType: 1,
    templateId: '41',
    contractName: '固定期限劳动合同',
    version: 'V2.1',
  }),
  agreementOf('chenyu', 'ALREADY_REJECT', 3, [1, 731]),
  agreementOf('yechangqing', 'CONDUCT', 1, [1, 1096]),
  agreementOf('duqiuju', 'CONDUCT', 2, [1, 1096], { isStart: false, isAudit: false }),
  // One agreement ends in a few days, and one has no end.
  agreementOf('wuxiaomei', 'ADOPT', 720, [-720, 9]),
  agreementOf('shenguoping', 'ADOPT', 3000, [-3000, 0], { endTime: undefined, contractNumber: undefined, agreementImg: undefined }),
  agreementOf('luoyong', 'ABATE', 40, [-30, 1066]),
];
