import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { type Call, call, type Change, type Endpoint, type Id, type PageOf } from '@/api/endpoint';
import type { RequestVerdict } from '@/api/records/people/leave';
import type { Participant, Training, TrainingQuery, TrainingState } from '@/api/records/people/training';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffChoice, staffField } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import { periodField } from '@/components/form/periodField';
import type { Point } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type BodyProps, type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation } from '@/documents/operation';
import { isGranted, run } from '@/documents/run';
import { adding, deleting, editing } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { stateFact } from '../kit/staffRecords';
import { MarkDialog, MarksDialog } from './MarkDialog';
import { TrainingBody } from './TrainingBody';
import { type EnteredTraining, TrainingDialog } from './TrainingDialog';
import { type Mark, type MarkForm, markOf, percentage, points, type ScoreRule } from './trainingRules';

/** The settings in which trainings for research and trainings of the staff differ. */
interface Sort {
  title: string;
  isResearch: boolean;
  approvalType: string;
  list: Endpoint<TrainingQuery, PageOf<Training>>;
  read: Endpoint<{ sqBillNo?: string; status?: TrainingState }, Training | undefined>;
  idOf: (training: Training) => Id | undefined;
  participantsOf: (training: Training) => Participant[] | undefined;
  /** Saves a training. A new one has no id. */
  save: (entered: EnteredTraining, id: Id | undefined, pageId: number) => Call;
  /** The permission under which a change is sent. The button needs the usual one. */
  editPoint: Point;
  submit: Change<{ ids: (Id | undefined)[]; pageId: number }>;
  /** The server's number of the page, if the route doesn't name it. */
  pageId: number;
  approve: Change<RequestVerdict>;
  finish: Change<{ ids: (Id | undefined)[] }>;
  /** Reads the people who can be assessed. */
  toAssess: (id: Id | undefined) => Call<Participant[] | undefined>;
  scores: ScoreRule;
  assess: (marks: Mark[], id: Id | undefined) => Call;
  assessOne: (mark: Mark, id: Id | undefined) => Call;
  removeParticipant?: (participant: Participant) => Call;
}

const planOf = ({ head }: EnteredTraining) => {
  const { trainingProjectsName: project, principalName: principal, staDate, endDate, trainingAddress } = head;
  return {
    principalId: principal?.value,
    principalName: principal?.staffName,
    principalNo: principal?.staffNo,
    departmentId: principal?.departmentId,
    departmentName: principal?.departmentName,
    staDate: staDate?.value,
    endDate: endDate?.value,
    trainingAddress: textOf(trainingAddress),
    trainingProjectsId: project?.value,
    trainingProjectsName: project?.label,
  };
};

/** The first values of the dialog. */
const givenOf = (training: Training, participants: Participant[]) => ({
  head: {
    staDate: training.staDate,
    endDate: training.endDate,
    trainingAddress: training.trainingAddress,
    projectNo: training.projectNo,
    trainingProjectsName: namedChoice(training.trainingProjectsName, training.trainingProjectsId),
    principalName: staffChoice({
      staffId: training.principalId,
      staffName: training.principalName,
      staffNo: training.principalNo,
      departmentId: training.departmentId,
      departmentName: training.departmentName,
    }),
  },
  lines: participants,
});

const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');

const tabs: [title: string, value: TrainingState | 'total'][] = [
  ['全部', 'total'],
  ['待提交', 'WAIT_SUBMIT'],
  ['审批中', 'CONDUCT'],
  ['已生效', 'RATIFY'],
  ['已结束', 'FINISH'],
  ['已失效', 'ABATE'],
];

function trainingKind(sort: Sort): Kind<Training> {
  const { title, isResearch, approvalType, list, read, idOf, save, editPoint, submit, approve, finish, scores, removeParticipant } = sort;
  const participantsOf = (training: Training): Participant[] => sort.participantsOf(training) ?? [];

  const add = adding({
    ask: () => dialog(TrainingDialog, { title: '新增', isResearch }),
    send: (entered: EnteredTraining, { pageId }) => save(entered, undefined, pageId),
  });

  const edit = editing({
    point: editPoint,
    buttonPoint: '修改',
    title: '修改',
    ask: (training: Training) => dialog(TrainingDialog, { title: '修改', isResearch, given: givenOf(training, participantsOf(training)) }),
    send: (training, entered: EnteredTraining, { pageId }) => save(entered, idOf(training), pageId),
  });

  const assess = operation({
    point: '考核',
    ask: (training: Training) => dialog(MarksDialog, { from: sort.toAssess(idOf(training)), scores }),
    send: (training, marks: Mark[]) => sort.assess(marks, idOf(training)),
  });

  /** Changes the assessment of the participant who is ticked on the details. */
  const assessAgain: Operation<Training> = operation({
    point: '考核',
    title: '修改考核',
    type: 'white',
    stays: true,
    isFor: (_training, { isDetail }) => isDetail,
    ask: (training: Training, page) => {
      const [participant] = page.chosen(participantsOf(training));
      if (!participant) throw '请先勾选要修改的考核';
      return dialog(MarkDialog, { participant });
    },
    send: (training, entered: MarkForm, page) =>
      sort.assessOne(markOf(page.chosen(participantsOf(training))[0]!, entered, scores), idOf(training)),
  });

  const end = operation({
    point: '结束',
    type: 'white',
    ask: '您确认要结束吗?',
    send: (training: Training) => call(finish, { ids: [idOf(training)] }),
  });

  const remove: Operation<Participant> | undefined = removeParticipant && { ...deleting, stays: true, send: removeParticipant };

  function Body(props: BodyProps<Training>): React.ReactNode {
    const { doc, page } = props;
    const isEntered = doc.status === 'WAIT_SUBMIT' || doc.status === 'ALREADY_REJECT';
    return (
      <TrainingBody
        {...props}
        participants={participantsOf(doc)}
        isApproved={doc.status === 'RATIFY' || doc.status === 'FINISH'}
        onRemove={remove && isEntered && isGranted(remove, page) ? (participant) => void run(remove, participant, page) : undefined}
      />
    );
  }

  const facts = (training: Training): Fact[] => [
    ['申请单号', training.sqBillNo],
    stateFact(training.status),
    ['培训项目', training.trainingProjectsName],
    ['负责人', staffLabel({ staffName: training.principalName, staffNo: training.principalNo })],
    ['培训日期', [training.staDate, training.endDate].map(day).filter(Boolean).join('～')],
    ['培训地址', training.trainingAddress],
    ...(isResearch ? [['项目编号', training.projectNo] satisfies Fact] : []),
    ['参培人数', participantsOf(training).length ? `${participantsOf(training).length}人` : ''],
  ];

  return approvedKind<Training, 'status', TrainingState>({
    title,
    pageId: sort.pageId,
    add,
    edit,
    tabs: tabs.map(([name, value]) => {
      const state = value === 'total' ? {} : { status: value };
      return tab<Training>({
        title: name,
        value,
        list: call(list, state),
        complete: withMakers,
        search: () => [staffField('负责人', 'principalId', { from: call(vodidiHuman.staffListSearchByNameAdd, {}) }), periodField],
        detail: ({ sqBillNo, dispatchNo, tabValue }) =>
          call(read, { sqBillNo: dispatchNo ?? sqBillNo ?? '', ...(tabValue && tabValue !== 'total' && { status: tabValue }) }),
        approvals: ({ sqBillNo }) => ({ billNo: sqBillNo, approvalType }),
        owner: makerOf,
        facts,
        picksLines: true,
        Body,
      });
    }),
    stateName: 'status',
    states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
    canReject: true,
    submit: (training, { pageId }) => call(submit, { ids: [idOf(training)], pageId }),
    approve: (training, { next, remark }) => call(approve, { ids: [idOf(training)!], status: next as never, approvalRemark: remark }),
    operations: () => ({ RATIFY: [end, assessAgain, assess], FINISH: [assessAgain, assess] }),
  });
}

const staffMark = ({ participant: { trainingStaffId }, status, score }: Mark, staffTrainingId: Id | undefined) => ({
  score,
  status,
  staffTrainingId,
  trainingStaffId,
});

export const staffTrainings = trainingKind({
  title: '员工培训',
  isResearch: false,
  approvalType: 'StaffTraining',
  pageId: 1204,
  list: vodidiHuman.staffTrainingList,
  read: vodidiHuman.getStaffTrainingBySqBillNo,
  idOf: ({ staffTrainingId }) => staffTrainingId,
  participantsOf: ({ trainingStaffList }) => trainingStaffList,
  save: (entered, staffTrainingId, pageId) => {
    const body = { ...planOf(entered), trainingStaffList: entered.lines, pageId };
    return staffTrainingId ? call(vodidiHuman.staffTrainingUpdate, { ...body, staffTrainingId }) : call(vodidiHuman.staffTrainingAdd, body);
  },
  editPoint: '结束',
  submit: vodidiHuman.staffTrainingBatchSubmit,
  approve: vodidiHuman.staffTrainingGeneralApproval,
  finish: vodidiHuman.staffBatchFinish,
  toAssess: (staffTrainingId) => call(vodidiHuman.staffTrainingCheckName, { staffTrainingId }),
  scores: points,
  assess: (marks, id) => call(vodidiHuman.staffTrainingAssess, { trainingStaffList: marks.map((mark) => staffMark(mark, id)) }),
  assessOne: (mark, id) => call(vodidiHuman.staffTrainingAssessById, staffMark(mark, id)),
});

const researchMark = ({ participant: { researchTrainingStaffId }, status, score }: Mark, researchTrainingId: Id | undefined) => ({
  score: status === 'ATTEND' ? Number(score) : null,
  status,
  researchTrainingId,
  researchTrainingStaffId,
});

export const researchTrainings = trainingKind({
  title: '研发培训',
  isResearch: true,
  approvalType: 'ResearchTraining',
  pageId: 8341,
  list: vodidiHuman.researchTrainingList,
  read: vodidiHuman.getResearchTrainingBySqBillNo,
  idOf: ({ researchTrainingId }) => researchTrainingId,
  participantsOf: ({ researchTrainingStaffList }) => researchTrainingStaffList,
  save: (entered, researchTrainingId, pageId) => {
    const projectNo = textOf(entered.head.projectNo);
    const body = { ...planOf(entered), researchTrainingStaffList: entered.lines, ...(projectNo && { projectNo }) };
    return researchTrainingId
      ? call(vodidiHuman.researchTrainingUpdate, { ...body, researchTrainingId, pageId })
      : call(vodidiHuman.researchTrainingAdd, body);
  },
  editPoint: '修改',
  submit: vodidiHuman.researchTrainingSubmit,
  approve: vodidiHuman.researchTrainingBatchApprove,
  finish: vodidiHuman.batchFinish,
  toAssess: (researchTrainingId) => call(vodidiHuman.getRightResearchTrainingStaffNotAssessList, { researchTrainingId }),
  scores: percentage,
  assess: (marks, id) =>
    call(vodidiHuman.researchTrainingAssess, { researchTrainingStaffList: marks.map((mark) => researchMark(mark, id)) }),
  assessOne: (mark, id) => call(vodidiHuman.researchTrainingAssessById, researchMark(mark, id)),
  removeParticipant: ({ researchTrainingStaffId }) => call(vodidiHuman.researchTrainingStaffDelete, { researchTrainingStaffId }),
});
