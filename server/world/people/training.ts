/*
 * Builds two parallel lists of trainings, one per sort, from the same set of samples. trainingOf
 * makes a record: it draws the id, derives the bill number, records a verdict where the status
 * implies one, and stores id and participants under the field names of the sort. Because
 * trainingsOf runs once for each sort, the two lists share no records and no ids.
 */
import type { Participant, TrainedStaff, Training, TrainingProject, TrainingState } from '@/api/records/people/training';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/**
 * The position matters: trainingOf takes the first project as its default and a sample below picks
 * index 3. The ids follow the position too, from 8100 to 8104.
 */
export const trainingProjects: TrainingProject[] = [
  '新员工入职培训',
  '叉车安全操作',
  '消防演练',
  '客户沟通与投诉处理',
  '釉料配方与烧成工艺',
].map((trainingProjectsName, index) => ({ trainingProjectsId: String(8100 + index), trainingProjectsName }));

/**
 * id repeats staffTrainingId or researchTrainingId, so code can find a record without knowing its
 * sort.
 */
export type StoredTraining = Training & {
  id: string;
  sqBillNo: string;
  status: TrainingState;
  createUser: string;
  createDate: string;
  isAudit?: boolean;
};

/**
 * Both sorts draw from these two counters, so a staff training and a research training cannot get
 * the same id.
 */
const nextId = idsAfter(8200);
const nextParticipant = idsAfter(8600);

export type TrainingSort = 'staff' | 'research';

/** The participants of a training, with the ids that its sort uses. */
export const participantsFor = (sort: TrainingSort, people: readonly (TrainedStaff & Partial<Participant>)[]): Participant[] =>
  people.map(({ staffId, staffName, staffNo, departmentId, departmentName, status, score }) => ({
    staffId,
    staffName,
    staffNo,
    departmentId,
    departmentName,
    status,
    score,
    [sort === 'staff' ? 'trainingStaffId' : 'researchTrainingStaffId']: nextParticipant(),
  }));

/**
 * Used as the principal of each training, whoever created it. It has to be found before the lists
 * below are built, since trainingOf reads its fields.
 */
const principal = findStaff('fuxiaohong')!;

export function trainingOf(
  sort: TrainingSort,
  userName: string,
  status: TrainingState,
  days: number,
  people: readonly (TrainedStaff & Partial<Participant>)[],
  own: Partial<StoredTraining> = {},
): StoredTraining {
  const id = nextId();
  const sqBillNo = billNumber(sort === 'staff' ? 'YGPX' : 'YFPX', id, daysAgo(days));
  // RATIFY and FINISH both imply an earlier approval and ABATE a failed one. The other states
  // record no verdict. A training made 30 days ago is decided 29 days ago.
  const isPassed = status === 'RATIFY' || status === 'FINISH';
  if (isPassed || status === 'ABATE') decide(sqBillNo, approver, isPassed ? 'Already_Ratify' : 'Already_Fail', daysAgo(days - 1));
  const [project] = trainingProjects;
  const participants = participantsFor(sort, people);
  // The dates shift with the age of the record: days 4 starts tomorrow and ends the day after,
  // days 20 started 15 days ago. own comes last and can replace or clear any of these fields, such
  // as projectNo.
  return {
    id,
    sqBillNo,
    status,
    createUser: userName,
    createDate: dateTime(daysAgo(days)),
    ...(sort === 'staff'
      ? { staffTrainingId: id, trainingStaffList: participants }
      : { researchTrainingId: id, researchTrainingStaffList: participants, projectNo: 'YF2026-018' }),
    principalId: principal.staffId,
    principalName: principal.staffName,
    principalNo: principal.staffNo,
    departmentId: principal.departmentId,
    departmentName: principal.departmentName,
    ...project,
    staDate: inDays(5 - days),
    endDate: inDays(6 - days),
    trainingAddress: '办公楼三楼培训室',
    ...own,
  };
}

const some = (...userNames: string[]) => userNames.map((userName) => findStaff(userName)!);
/**
 * The score is optional: an absent person has none, while 0 is a real score and must not be
 * treated as missing.
 */
const assessed = (userName: string, status: Participant['status'], score?: number) => ({ ...findStaff(userName)!, status, score });

const trainingsOf = (sort: TrainingSort): StoredTraining[] => [
  trainingOf(sort, 'fuxiaohong', 'WAIT_SUBMIT', 0, some('yuhongbo', 'jiangchunsheng', 'caimeiling')),
  trainingOf(sort, 'fuxiaohong', 'WAIT_SUBMIT', 1, some('yuhongbo'), { projectNo: undefined }),
  trainingOf(sort, 'baijie', 'ALREADY_REJECT', 3, some('sumin', 'weizihan'), {
    ...trainingProjects[3],
    trainingAddress: '总部办公楼二层东侧多功能会议厅（需提前十五分钟到场签到）',
  }),
  trainingOf(sort, 'fuxiaohong', 'CONDUCT', 1, some('zhoujianguo', 'wuxiaomei')),
  trainingOf(sort, 'baijie', 'CONDUCT', 2, some('zhoujianguo'), { isAudit: false }),
  // Some of these were already assessed.
  trainingOf(sort, 'fuxiaohong', 'RATIFY', 4, [
    assessed('wangfang', 'ATTEND', 92.5),
    assessed('zhaomingxuan', 'ABSENCE'),
    ...some('sunjiayi', 'xumengqi'),
  ]),
  trainingOf(sort, 'fuxiaohong', 'FINISH', 20, [assessed('luwenbo', 'ATTEND', 88), assessed('wangyang', 'ATTEND', 0)]),
  trainingOf(sort, 'baijie', 'ABATE', 30, [], { principalName: undefined, trainingProjectsName: undefined, trainingAddress: undefined }),
];

export const staffTrainings = trainingsOf('staff');
export const researchTrainings = trainingsOf('research');
