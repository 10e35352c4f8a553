import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import type { InstallTask, InstallTaskState } from '@/api/records/production/installation';
import { vodidiProduction } from '@/api/vodidiProduction';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { customerOwner } from '@/documents/owners';
import { staffLabel } from '@/vocabulary/staff';
import { shownQuantity } from '@/vocabulary/quantities';
import { TableBlock } from './TableBlock';

// Operations

const start = operation({
  point: '开始',
  ask: '你确认要开始吗?',
  send: ({ id }: InstallTask) => call(vodidiProduction.startByInstDispatch, { id }),
});

interface ReportValues {
  reportTime?: Choice;
  reportInstallation?: Choice;
}

const reportRows: FormField<ReportValues>[] = [
  { type: 'date', title: '报告时间', name: 'reportTime', required: true },
  {
    type: 'input',
    title: '安装进度',
    name: 'reportInstallation',
    required: true,
    number: { decimals: 2, most: 100, fault: '安装进度为大于0且不超过100的数字(最多2位小数)' },
    attr: { placeholder: '已完成的百分比', suffix: '%' },
  },
];

const report = operation({
  point: '报告进度',
  ask: () => form<ReportValues>('报告进度', reportRows, { reportTime: new Date() }),
  send: ({ id }: InstallTask, { reportTime, reportInstallation }) =>
    call(vodidiProduction.reportByInstDispatch, { id, reportTime: reportTime?.value, reportInstallation: textOf(reportInstallation) }),
});

// What is shown

const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD');
const period = ({ constructionStartTime, constructionEndTime }: InstallTask): string =>
  [constructionStartTime, constructionEndTime].map(day).filter(Boolean).join('~');

const progress = ({ rackMountingSetInfo }: InstallTask): string =>
  `${Math.max(0, ...(rackMountingSetInfo ?? []).map(({ reportInstallation }) => Number(reportInstallation) || 0))}%`;

/** The first of several texts. A press shows all. */
function several(label: string, texts: string[]): Fact {
  if (texts.length < 2) return [label, texts[0]];
  const rows = texts.map((text) => ({ text }));
  const renderTextComponent = (first: string) => <Text style={styles.link}>{first}</Text>;
  return { label, render: () => RenderTextTips(texts[0], rows, { placement: 'top-end', renderTextComponent }) };
}

const componentsOf = ({ productInfo }: InstallTask): string[] =>
  (productInfo ?? []).map(({ rackMountingSetName, number }) => `${rackMountingSetName ?? ''}   ${shownQuantity(number)}`);

const workers = '员工姓名/外包企业名称';

function headFacts(task: InstallTask): Fact[] {
  const { installType, outsourceCompanyName, staffInfo } = task;
  return [
    ['制令单号', task.manufactureSn],
    ['订单号', task.orderSn],
    ['项目名称', task.programName],
    several('产品信息', componentsOf(task)),
    ['项目负责人', task.projectLeaderName],
    ['任务周期', period(task)],
    installType === 'OUTSOURCE_INSTALL' ? [workers, outsourceCompanyName] : several(workers, (staffInfo ?? []).map(staffLabel)),
    ['任务名称', task.taskName],
  ];
}

const lateness = ({ lateTime }: InstallTask): Fact => ['逾期信息', lateTime === null || lateTime === '' ? '' : `${lateTime ?? 0}天`];

const Components = ({ doc: { productInfo } }: { doc: InstallTask }): React.ReactNode => (
  <TableBlock
    title="安装组件名称"
    columns={[
      { name: '安装组件名称', key: 'rackMountingSetName' },
      { name: '数量', width: 64, key: 'number' },
      { name: '所属产品', key: 'affirmedProducts' },
    ]}
    rows={productInfo}
  />
);

const ComponentsAndProgress = ({ doc }: { doc: InstallTask }): React.ReactNode => (
  <>
    <Components doc={doc} />
    <TableBlock
      title="安装进度"
      columns={[
        { name: '报告时间', render: ({ row }) => day(row.reportTime) },
        { name: '进度', render: ({ row }) => `${row.reportInstallation ?? 0}%` },
      ]}
      rows={doc.rackMountingSetInfo}
    />
  </>
);

const searchIn = (dispatcherState: InstallTaskState) => (): FormField[] => {
  const names = choices(vodidiProduction.queryListProjectListByInstDispatch, 'programName', 'programName', { dispatcherState });
  return [
    choiceField('项目名称', 'programName', 'programName', names, { placeholder: '请选择' }),
    { type: 'daterange', title: '时间', name: 'date', showTime: true },
  ];
};

const inState = (title: string, state: InstallTaskState, operations: (typeof start)[]) => {
  const hasBegun = state !== 'WAIT_START';
  return tab<InstallTask>({
    title,
    value: state,
    list: call(vodidiProduction.queryListByInstDispatch, { dispatcherState: state }),
    detail: ({ id }) => call(vodidiProduction.queryItemByInstDispatch, { id }),
    search: searchIn(state),
    owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
    facts: (task) => [
      ['任务名称', task.taskName],
      ['项目名称', task.programName],
      ['任务周期', period(task)],
      ...(hasBegun ? ([['安装进度', progress(task)]] satisfies Fact[]) : []),
    ],
    onDetail: {
      headFacts: (task) => (hasBegun ? [...headFacts(task), lateness(task)] : headFacts(task)),
      facts: () => [],
      Extra: hasBegun ? ComponentsAndProgress : Components,
    },
    operations,
  });
};

/** Dispatched work on installations, and its progress. */
export const tasks: Kind<InstallTask> = {
  title: '安装任务进度',
  detailTitle: '详情',
  paging: { pageSize: 10 },
  tabs: [inState('待开始', 'WAIT_START', [start]), inState('安装中', 'INSTALL', [report]), inState('已结束', 'END', [])],
};

const styles = StyleSheet.create({ link: { fontSize: 14, lineHeight: 20, color: role.action } });
