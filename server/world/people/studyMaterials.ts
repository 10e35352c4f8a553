/*
 * Builds the list of study materials in memory, with dates counted back from the day on which the
 * module loads. Each entry starts in materialOf, which draws an id and derives the request number,
 * the date and the course type from its arguments. Entries that were already judged go through
 * decided, which also records the verdict under the request number, so loading the module writes
 * to the approvals as well.
 */
import type { CourseKind } from '@/api/records/people/study';
import type { MaterialState, StudyMaterial } from '@/api/records/people/studyMaterials';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';

/**
 * approveNo is the number of the request and exists from the start. The inherited approvalNo stays
 * undefined until the material is approved.
 */
export interface StoredMaterial extends StudyMaterial {
  profileStatus: MaterialState;
  approveNo: string;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

const nextId = idsAfter(8800);

/** The type of course, by the file's extension. */
export const kindOf = (filePath = ''): CourseKind => (/\.mp4$/i.test(filePath) ? 'VIDEO' : 'DOCUMENT');

/**
 * The fields in own are spread last, so they replace derived values, and a key that is present
 * with undefined clears one. That is how the old manual loses its materialType.
 */
export function materialOf(
  userName: string,
  fileName: string,
  filePath: string,
  own: Partial<StoredMaterial> = {},
  days = 0,
): StoredMaterial {
  const id = nextId();
  return {
    id,
    fileName,
    filePath,
    createUser: userName,
    profileStatus: 'WAIT_SUBMIT',
    approvalNo: undefined,
    coverPath: '',
    uploadFileSize: 140188,
    approveNo: billNumber('ZLSQ', id, daysAgo(days)),
    createDate: dateTime(daysAgo(days)),
    materialType: kindOf(filePath),
    ...own,
  };
}

/** The number that a material gets when it is approved. */
export const approvalNumber = ({ id }: Pick<StudyMaterial, 'id'>, days = 0): string => billNumber('ZL', id, daysAgo(days));

/**
 * The number in approvalNo depends on the verdict, not on profileStatus, so a material in
 * UNDERCARRIAGE has one too.
 */
function decided(profileStatus: MaterialState, verdict: string, ...given: Parameters<typeof materialOf>): StoredMaterial {
  const material = { ...materialOf(...given), profileStatus };
  // given[4] is the days argument of materialOf. The verdict falls one day after the creation: 20
  // days ago gives 19, and a missing value gives 0, which is today.
  const days = (given[4] ?? 1) - 1;
  decide(material.approveNo, approver, verdict, daysAgo(days));
  return verdict === 'Already_Ratify' ? { ...material, approvalNo: approvalNumber(material, days) } : material;
}

export const materials: StoredMaterial[] = [
  materialOf('wangfang', '门店陈列标准', 'study/display.pdf'),
  materialOf('zhoujianguo', '装车加固示范', 'study/fastening.mp4', { coverPath: 'sample-2.png' }, 1),
  decided(
    'ALREADY_REJECT',
    'ALREADY_REJECT',
    'wangfang',
    '2026年秋季新品卖点与竞品对比说明（含经销商常见问题解答）',
    'study/sales.PPTX',
    {},
    4,
  ),
  { ...materialOf('yuhongbo', '窑炉点检步骤', 'study/kiln.docx', {}, 1), profileStatus: 'WAIT_AUDIT' },
  { ...materialOf('wangfang', '客户接待礼仪', 'study/guests.mp4', { coverPath: 'sample.png' }, 2), profileStatus: 'WAIT_AUDIT' },
  // A record that another user has to approve
  {
    ...materialOf('zhoujianguo', '盘点表填写说明', 'study/count.xlsx', {}, 2),
    profileStatus: 'WAIT_AUDIT',
    isStart: false,
    isAudit: false,
  },
  decided('LISTED', 'Already_Ratify', 'zhoujianguo', '仓库安全操作规程', 'study/safety.pdf', {}, 20),
  // A material without an author or a description
  decided(
    'LISTED',
    'Already_Ratify',
    '',
    '旧版操作手册',
    'study/manual.doc',
    { materialType: undefined, uploadFileSize: undefined, coverPath: undefined },
    90,
  ),
  decided('UNDERCARRIAGE', 'Already_Ratify', 'wangfang', '2025年价格政策解读', 'study/prices.pdf', {}, 200),
  decided('ALREADY_FAIL', 'Already_Fail', 'wangfang', '展会布置录像', 'study/fair.mp4', {}, 30),
  { ...decided('ALREADY_FAIL', 'Already_Fail', 'yuhongbo', '釉料配方', 'study/glaze.pdf', {}, 35), deleteSign: false },
];
