import { call, type PageOf, pagedAs } from '@/api/endpoint';
import type { NamedStaff } from '@/api/records/people/hrRecord';
import type { Assessment, AssessmentEntry, AssessmentType } from '@/api/records/people/pay';
import type { StaffRecord } from '@/api/records/people/staff';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffChoice } from '@/components/business/staffFields';
import { labelOf, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact, Kind } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { anybodyField, approvalTabs, namedStaff, recordTabs } from '../kit/staffRecords';
import { paidMoney } from './amounts';

const types: { label: string; value: AssessmentType }[] = [
  { label: '负考核', value: 'NEGATIVE_EXAMINATION' },
  { label: '奖励', value: 'REAWARD' },
];

interface AssessmentForm {
  staffName?: Chosen<NamedStaff>;
  type: { value: AssessmentType };
  price: Choice;
}

/** The type of assessments that name a person. All others are for the department that enters them. */
const ofPeople = 'MANPOWER';

/** The people who were assessed, each only once. */
const assessedPeople = pagedAs(vodidiHuman.examineNameListSearch, async (asked: object): Promise<PageOf<StaffRecord>> => {
  const answer = await vodidiHuman.examineNameListSearch(asked);
  return { ...answer, itemList: unit.objectArrayReduce(readPage(answer).rows, 'staffId') };
});

function assessmentsOf(title: string, examineType: string): Kind<Assessment> {
  const isOfPeople = examineType === ofPeople;
  const rows = (): FormField<AssessmentForm>[] => [
    ...(isOfPeople ? [anybodyField('staffName')] : []),
    { type: 'picker', title: isOfPeople ? '费用类别' : '类别', name: 'type', required: true, attr: { items: types } },
    { type: 'input', title: '考核金额', name: 'price', required: true, number: paidMoney, attr: { suffix: '元' } },
  ];
  const entryOf = ({ staffName, type, price }: AssessmentForm, pageId: number): AssessmentEntry => ({
    ...(isOfPeople && namedStaff(staffName)),
    examineType,
    type: type.value,
    price: textOf(price),
    pageId,
  });
  return approvedKind({
    title,
    subject: { value: examineType, has: (assessment: Assessment) => assessment.examineType === examineType },
    tabs: recordTabs<Assessment, 'examineId'>({
      list: vodidiHuman.examineList,
      asked: { examineType },
      id: 'examineId',
      approvalType: 'ExamineApproval',
      tabs: approvalTabs('ADOPT'),
      isOfMaker: !isOfPeople,
      staff: (status) => ({ method: assessedPeople, body: { examineType, status } }),
      facts: ({ type, price }, { isDetail }) => [
        ...(isDetail ? [['考核类型', title] satisfies Fact] : []),
        ['类别', labelOf(types, type)],
        ['考核金额', yuan(price)],
      ],
    }),
    stateName: 'status',
    states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
    canReject: true,
    add: adding({
      ask: () => form<AssessmentForm>('新增', rows()),
      send: (values, { pageId }) => call(vodidiHuman.examineAdd, entryOf(values, pageId)),
    }),
    edit: editing({
      ask: (assessment: Assessment) =>
        form<AssessmentForm>('修改', rows(), { staffName: staffChoice(assessment), type: assessment.type, price: assessment.price }),
      send: ({ examineId }, values, { pageId }) => call(vodidiHuman.examineUpdate, { ...entryOf(values, pageId), examineId }),
    }),
    submit: ({ examineId }, { pageId }) => call(vodidiHuman.examineBatchSubmit, { ids: [examineId], pageId }),
    cancel: ({ examineId }) => call(vodidiHuman.examineGeneralCancel, { examineId }),
    approve: ({ examineId }, { next, remark }) =>
      call(vodidiHuman.examineUpdateStatus, { ids: [examineId], status: next, approvalRemark: remark }),
    remove: ({ examineId }) => call(vodidiHuman.examineDelete, { examineId }),
  });
}

/** Rewards and penalties. */
export const assessments = [assessmentsOf('人员考核', ofPeople), assessmentsOf('部门考核', 'DEPARTMENT')];
