import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { Probation, ProbationConclusion, ProbationForm } from '@/api/records/people/employment';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Operation, operation, type Page } from '@/documents/operation';
import { approving } from '@/documents/usual';
import { recordTabs } from '../kit/staffRecords';
import { ApplicationForm } from './ApplicationForm';
import { conclusions } from './conclusions';
import type { Marks } from './marks';
import { ScoreDialog } from './ScoreDialog';

const formOf = async ({ probationId }: Probation, { read }: Page): Promise<ProbationForm> =>
  (await read(call(vodidiHuman.exprotProbationApplyFormById, { probationId }))) ?? {};

const summaryRow: FormField<{ summary: Choice }> = {
  type: 'input',
  title: '试用期工作总结',
  name: 'summary',
  required: true,
  attr: { placeholder: '', numberOfLines: 5, maxLen: 1e3, flexDirection: 'column' },
};

const apply = operation({
  point: '转正申请',
  stays: true,
  ask: () => form<{ summary: Choice }>('转正申请', [summaryRow]),
  send: ({ probationId }: Probation, { summary }, { pageId }) =>
    call(vodidiHuman.probationApply, { probationId, summary: summary.value, pageId }),
});

/**
 * Asks for marks: those of the employee themselves, or those of the department. Only the state of the probation tells the server whose
 * they are, so nothing is sent once that has changed.
 */
const marking = (point: '自评' | '评分', own: 'selfScore' | 'score') =>
  operation({
    point,
    stays: true,
    isVerdict: true,
    ask: async (probation: Probation, page) => {
      const standards = (await formOf(probation, page)).standardList ?? [];
      const given: Marks = Object.fromEntries(standards.map((standard) => [standard.standardId, standard[own]]));
      return dialog(ScoreDialog, { standards, given });
    },
    send: ({ probationId }, marks) => call(vodidiHuman.saveProbationScore, { probationId, ...marks }),
  });

interface ReviewForm {
  conclusion?: { value: ProbationConclusion };
  explanation: Choice;
}

const reviewRow = (title: string): FormField<ReviewForm> => ({
  type: 'input',
  title,
  name: 'explanation',
  required: true,
  attr: { placeholder: '', numberOfLines: 3, maxLen: 50 },
});

const lastReview: FormField<ReviewForm>[] = [
  { type: 'picker', title: '评审意见', name: 'conclusion', required: true, attr: { items: conclusions } },
  reviewRow('说明'),
];

const review = operation({
  ...approving,
  ask: ({ isLastReview }: Probation) => form<ReviewForm>('审批', isYes(isLastReview) ? lastReview : [reviewRow('评审意见')]),
  send: ({ probationId }, { explanation, conclusion }) =>
    call(vodidiHuman.probationReview, { probationId, explanation: explanation.value, conclusion: conclusion?.value }),
});

const look: Operation<Probation> = {
  point: '查看',
  type: 'white',
  changesNothing: true,
  ask: async (probation, page) => dialog(ApplicationForm, { application: await formOf(probation, page) }),
};

const between = (from: Probation['startDate'], to: Probation['endDate']): string =>
  [from, to]
    .map((date) => unit.formatDate(date, 'YYYY.MM.DD'))
    .filter(Boolean)
    .join('～');

/** The end of a probation: the employee applies, is marked and reviewed. */
export const probations = approvedKind({
  title: '转正管理',
  tabs: recordTabs<Probation, 'probationId'>({
    list: vodidiHuman.probationList,
    id: 'probationId',
    approvalType: 'ProbationApproval',
    tabs: {
      全部: 'total',
      待申请: 'WAIT_SUBMIT',
      待自评: 'SELF_REVIEW',
      待评分: 'MARK',
      评审中: 'CONDUCT',
      已转正: 'ADOPT',
      已失效: 'ABATE',
    },
    facts: ({ positionName, startDate, endDate }) => [
      ['岗位', positionName],
      ['试用期', between(startDate, endDate)],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE', entered: [] },
  remove: ({ probationId }) => call(vodidiHuman.probationDelete, { probationId }),
  operations: ({ remove }) => ({
    WAIT_SUBMIT: [apply],
    SELF_REVIEW: [look, marking('自评', 'selfScore')],
    MARK: [look, marking('评分', 'score')],
    CONDUCT: [look, review],
    ADOPT: [look],
    ABATE: [look, remove],
  }),
});
