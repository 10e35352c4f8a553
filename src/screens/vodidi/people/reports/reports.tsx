import React from 'react';
import { call } from '@/api/endpoint';
import type { Report, ReviewState } from '@/api/records/people/reports';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtTextList } from '@/components/card/KtTextList';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { ListRows } from '@/components/list/KtDataList';
import { dialog, form } from '@/documents/ask';
import { type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { buttonsOf, run } from '@/documents/run';
import { free } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { ItemView } from './ItemView';
import { Neighbours } from './Neighbours';
import { ReportCard, reviewStates } from './ReportCard';
import { ReportDialog, type ReportDraft } from './ReportDialog';
import { daily, type ReportType, weekly } from './reportTypes';
import { itemsIn, listsOf, storedLists } from './sections';

const detailRoute = 'VodidiDailyLogReviewDetail';

/** A tab of reports in one state, both for authors and for reviewers, with the details of a report. */
function inState<Doc extends Report>(type: ReportType<Doc>, state: ReviewState, own: Partial<Tab<Doc>> & Pick<Tab<Doc>, 'list'>) {
  const headFacts = (report: Doc): Fact[] => {
    const { reviewStatus, reviewComments } = report;
    return [
      ['汇报日期', type.periodOf(report)?.label],
      ['审阅状态', reviewStatus && reviewStates[reviewStatus]?.title],
      ...(reviewStatus === 'REVIEWED' ? [['审阅意见', reviewComments] satisfies Fact] : []),
    ];
  };
  const Sections = ({ doc }: { doc: Doc }): React.ReactNode =>
    type.sections.map((section) => {
      const items = itemsIn(doc, section);
      return (
        <KtTextList key={section.list} title={section.title} list={items.length ? [] : [{ value: '未填写' }]}>
          {items.map((item, index) => (
            <ItemView key={index} section={section} item={item} />
          ))}
        </KtTextList>
      );
    });
  return tab<Doc>({
    title: reviewStates[state].title,
    value: state,
    complete: withMakers,
    total: (count) => `当前共有${count}条信息`,
    detail: (named) => type.read(named[type.id] as string),
    owner: makerOf,
    caption: (report) => ({ left: type.periodOf(report)?.label }),
    onDetail: { headFacts, Extra: Sections, HeaderRight: (props) => <Neighbours type={type} {...props} /> },
    ...own,
  });
}

// Writing

/** Writes a report, or changes one. */
function writing<Doc extends Report>(type: ReportType<Doc>, title: string) {
  const { sections, offered } = type;
  return operation({
    ...free,
    title,
    isSilent: true,
    ask: (report: Doc | undefined) => {
      const given = report && { period: type.periodOf(report), lists: listsOf(report, sections) };
      return dialog(ReportDialog, { title: `${title}${type.name}`, sections, offered, given });
    },
    send: (report, { period, lists }: ReportDraft) => {
      if (!period?.value && !report) throw '日期不能为空';
      return type.save(period?.value, storedLists(lists, sections), report);
    },
  });
}

/** The user's own reports. Until a report was reviewed, a press changes it. */
function writtenReports<Doc extends Report>(type: ReportType<Doc>): Kind<Doc> {
  const edit = writing(type, '修改');
  const written = (state: ReviewState) =>
    inState(type, state, {
      list: call(type.written, { reviewStatus: state }),
      search: () => [periodField],
      Card: ({ doc, page, onOpen }) => (
        <ReportCard
          report={doc}
          type={type}
          hasWriter={false}
          {...(state === 'PENDING_REVIEW'
            ? { verb: '修改', onPress: () => void run(edit, doc, page) }
            : { verb: '查看', onPress: () => onOpen(doc) })}
        />
      ),
    });
  return {
    title: type.name,
    subject: { value: type.value },
    detailRoute,
    tabs: [written('PENDING_REVIEW'), written('REVIEWED')],
    stateName: 'reviewStatus',
    add: writing(type, '新增'),
  };
}

// Reviewing

interface OpinionForm {
  approve?: Choice;
}

const opinionRows: FormField<OpinionForm>[] = [
  { type: 'input', title: '审阅意见', name: 'approve', attr: { numberOfLines: 3, maxLen: 50 } },
];

/** Reports of others that the user reviews. */
function receivedReports<Doc extends Report>(type: ReportType<Doc>): Kind<Doc> {
  const idOf = (report: Doc) => report[type.id] as string;
  const review = operation({
    ...free,
    title: '审阅',
    stays: true,
    isVerdict: true,
    ask: () => form<OpinionForm>('审阅', opinionRows),
    send: (report: Doc, { approve }) => type.review(idOf(report), textOf(approve)),
  });
  const reviewAll = operation({
    ...free,
    title: '全部审阅',
    icon: 'review-reading',
    isVerdict: true,
    ask: '您确定全部审阅吗',
    wait: '处理中，请稍后...',
    send: (reports: Doc[]) => type.reviewAll(reports.map(idOf)),
  });
  const search = (reviewStatus: ReviewState) => () => [
    choiceField('员工姓名', 'staffName', 'staffName', choices(type.writers, staffLabel, 'staffId', { reviewStatus }), {
      placeholder: '请选择',
    }),
    periodField,
  ];
  const received = (state: ReviewState, more: Partial<Tab<Doc>> = {}) =>
    inState(type, state, {
      list: call(type.received, { reviewStatus: state }),
      search: search(state),
      searchNames: { staffName: 'staffId' },
      Card: function ReceivedReport({ doc, onOpen }) {
        const rows = React.useContext(ListRows) as Doc[];
        return <ReportCard report={doc} type={type} hasWriter verb="查看" onPress={() => onOpen({ ...doc, idList: rows.map(idOf) })} />;
      },
      ...more,
    });
  return {
    title: `${type.name}审阅`,
    detailTitle: `${type.name}详情`,
    subject: { value: type.value },
    tabs: [
      received('PENDING_REVIEW', {
        operations: [review],
        Footer: ({ page, rows }) => <KtDetailButton list={buttonsOf([reviewAll], rows, page)} />,
      }),
      received('REVIEWED'),
    ],
    stateName: 'reviewStatus',
  };
}

export const dailyReports = writtenReports(daily);
export const weeklyReports = writtenReports(weekly);
export const reviews = [receivedReports(daily), receivedReports(weekly)];
