import type { Participant } from '@/api/records/people/training';
import { involve } from '../../world/approvals';
import {
  participantsFor,
  researchTrainings,
  staffTrainings,
  type StoredTraining,
  trainingOf,
  trainingProjects,
  type TrainingSort,
} from '../../world/people/training';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { stateOf } from './hrLists';
import { page } from '../page';

const names = {
  staff: {
    kind: { type: 'StaffTraining', name: '员工培训', path: 'VodidiTrainingStaff' },
    id: 'staffTrainingId',
    list: 'trainingStaffList',
    participant: 'trainingStaffId',
  },
  research: {
    kind: { type: 'ResearchTraining', name: '研发培训', path: 'VodidiTrainingResearch' },
    id: 'researchTrainingId',
    list: 'researchTrainingStaffList',
    participant: 'researchTrainingStaffId',
  },
} as const;

/** The methods that both sorts of trainings share. */
function trainings(sort: TrainingSort, rows: StoredTraining[]) {
  const { kind, id, list, participant } = names[sort];
  const course = approvedBills({
    rows,
    id,
    billNo: 'sqBillNo',
    state: 'status',
    states: { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
    kind,
  });
  const participantsOf = (trainingId: unknown): Participant[] => course.find(trainingId)[list] ?? [];
  const matching = (people: Participant[], { staffName }: Body): Participant[] => search(people, { staffName });
  const mark = ({ [id]: trainingId, [participant]: participantId, status, score }: Body): void => {
    const { status: state } = course.find(trainingId);
    if (state !== 'RATIFY' && state !== 'FINISH') refuse('单据状态已变更，请刷新后重试');
    const found =
      participantsOf(trainingId).find((each) => String(each[participant]) === String(participantId)) ?? refuse('参培员工不存在');
    Object.assign(found, { status, score: score === '' ? undefined : score });
  };
  return {
    list: (asked: Body) => page(search(rows.filter(isWithin(asked)), { ...asked, status: stateOf(asked) }), asked),
    read: ({ sqBillNo, status }: Body) => search(rows, { status: stateOf({ status }) }).find((row) => row.sqBillNo === sqBillNo),
    add: ({ pageId: _pageId, [list]: people, ...plan }: Body, userName: string): void =>
      course.add({ ...trainingOf(sort, userName, 'WAIT_SUBMIT', 0, people, { projectNo: undefined, ...plan }) }),
    // A project's number that was taken out isn't sent.
    update: ({ pageId: _pageId, [list]: people, ...plan }: Body): void =>
      course.change({ projectNo: undefined, ...plan, [list]: participantsFor(sort, people) }),
    submit: ({ ids }: Body): void => course.submit(ids),
    approve: ({ ids, status, approvalRemark }: Body, userName: string): void => {
      course.decide(ids, status, userName, approvalRemark);
      if (status !== 'RATIFY') return;
      for (const training of ids.map(course.find)) involve(training.sqBillNo, '邀请', training[list] ?? []);
    },
    finish: ({ ids }: Body): void => {
      for (const training of ids.map(course.find)) {
        if (training.status !== 'RATIFY') refuse('单据状态已变更，请刷新后重试');
        training.status = 'FINISH';
      }
    },
    participants: (asked: Body) => matching(participantsOf(asked[id]), asked),
    notAssessed: (asked: Body) =>
      matching(
        participantsOf(asked[id]).filter(({ status }) => !status),
        asked,
      ),
    assess: (body: Body): void => body[list].forEach(mark),
    assessOne: mark,
    removeParticipant: (asked: Body): void => {
      const people = rows
        .map((row) => row[list] ?? [])
        .find((all) => all.some((each) => String(each[participant]) === String(asked[participant])));
      if (!people) refuse('参培员工不存在');
      if (people.length === 1) refuse('至少保留一名参培员工');
      people.splice(
        people.findIndex((each) => String(each[participant]) === String(asked[participant])),
        1,
      );
    },
  };
}

const ofStaff = trainings('staff', staffTrainings);
const forResearch = trainings('research', researchTrainings);

export const training = {
  vodidiHuman: {
    trainingProjectListSearchByCompanyIdAndStatus: (asked) => page(search(trainingProjects, asked), asked),

    staffTrainingList: ofStaff.list,
    getStaffTrainingBySqBillNo: ofStaff.read,
    staffTrainingAdd: ofStaff.add,
    staffTrainingUpdate: ofStaff.update,
    staffTrainingBatchSubmit: ofStaff.submit,
    staffTrainingGeneralApproval: ofStaff.approve,
    staffBatchFinish: ofStaff.finish,
    staffTrainingCheckName: ofStaff.participants,
    staffTrainingAssess: ofStaff.assess,
    staffTrainingAssessById: ofStaff.assessOne,

    researchTrainingList: forResearch.list,
    getResearchTrainingBySqBillNo: forResearch.read,
    researchTrainingAdd: forResearch.add,
    researchTrainingUpdate: forResearch.update,
    researchTrainingSubmit: forResearch.submit,
    researchTrainingBatchApprove: forResearch.approve,
    batchFinish: forResearch.finish,
    getRightResearchTrainingStaffNotAssessList: forResearch.notAssessed,
    researchTrainingAssess: forResearch.assess,
    researchTrainingAssessById: forResearch.assessOne,
    researchTrainingStaffDelete: forResearch.removeParticipant,
  },
} satisfies Handlers;
