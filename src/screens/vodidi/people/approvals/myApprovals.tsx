import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call, type Endpoint } from '@/api/endpoint';
import { type ApprovalRow, type ApprovalView, vodidiControl } from '@/api/vodidiControl';
import { Header } from '@/components/base/Header';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { PhaseView } from '@/components/list/PhaseView';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { type Kind, noDetail, type Owner, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { approvalTarget } from '@/documents/opening/approvalTarget';
import { listOf } from '@/documents/screens';
import { staffLabel } from '@/vocabulary/staff';

type Row = ApprovalRow & Parameters<typeof makerOf>[0];

const auditStates: Record<string, string | undefined> = {
  Wait_Audit: '待审批',
  Wait_Up_Audit: '待上级审批',
  Already_Ratify: '已批准',
  Already_Fail: '已失效',
};
const stateOf = ({ auditState = '' }: Row): string | undefined => auditStates[auditState];

const approversOf = ({ auditSeeDtoList }: Row): string => (auditSeeDtoList ?? []).map(({ staffName }) => staffName ?? '').join('、');

const title = '我的审批';

/** All applications of the user, of any type. Requests that have lists of their own are left out. */
export const myApplications: Kind<Row> = {
  title: '我的全部申请',
  tabs: [
    tab<Row>({
      title: '我的全部申请',
      list: call(vodidiControl.approvalForPersonageSearch, {
        type: 'Initiated',
        outApprovalTypes: ['StaffVacationApproval', 'EmployeeLeave', 'OverTime', 'NotTreatyPurchase', 'BusinessTrip', 'CostApproval'],
      }),
      search: () => [periodField],
      Head: () => <Text style={styles.hint}>请假、加班、调休、出差和非合同采购，请在各自的列表中查看</Text>,
      total: (count) => `共有${count}条业务信息`,
      detail: noDetail,
      opens: (row) => approvalTarget(row, 'VodidiDailyApplyList'),
      caption: (row) => ({ left: row.approvalTypeName ?? '', right: stateOf(row) }),
      facts: (row) => [
        ['业务单号', row.dispatchNo],
        ['审批人', approversOf(row)],
        ['申请时间', unit.formatDate(row.dispatchDate, 'YYYY.MM.DD HH:mm')],
      ],
    }),
  ],
};

const bySystem = ['系统', 'system'];

function applicantOf({ staff, createUser, createDate, dispatchDate }: Row): Owner {
  const staffName = bySystem.includes(createUser ?? '') ? '系统' : staff?.staffName || appStore.getState().account.userInfo.cname;
  return makerOf({ staff: { ...staff, staffName }, createDate: createDate || dispatchDate });
}

const approvalsIn = (name: string, view: ApprovalView, list: Endpoint<any, unknown>): Tab<Row> =>
  tab<Row>({
    title: name,
    value: view,
    list: { method: list as Endpoint<object, { itemList?: Row[] }>, body: {} },
    complete: withMakers,
    search: () => [
      choiceField('申请人', 'staffName', 'staffName', choices(vodidiControl.applicantSearch, staffLabel, 'staffId', { type: view }), {
        placeholder: '请选择申请人',
      }),
      periodField,
    ],
    searchNames: { staffName: 'staffId' },
    total: (count) => `共有${count}条信息`,
    detail: noDetail,
    opens: (row) => approvalTarget(row, 'VodidiDailyApprovalList'),
    owner: applicantOf,
    caption: (row) => ({
      left: `${row.status === 'Already_Ratify' ? '批准单号' : '申请单号'}：${row.dispatchNo ?? ''}`,
      right: stateOf(row),
    }),
    facts: (row) => [
      ['业务类型', row.approvalTypeName],
      ['审批人', approversOf(row)],
    ],
  });

const history: ApprovalView = 'ApprovaledHistory';

const tabs = [
  approvalsIn('待我审批', 'PersonalWaitAudit', vodidiControl.approvalForWaitAuditSearch),
  approvalsIn('分支待审批', 'BranchWaitAudit', vodidiControl.approvalForWaitAuditOtherSearch),
  approvalsIn('审批历史', history, vodidiControl.approvalForHistorySearch),
];

// Whoever has looked somebody up in the history still sees all that waits.
const Approvals = listOf({ title, tabs, searchesTabsApart: true });

/** The approvals that wait for the user, and those that they have decided on. The server tells with which tab to begin. */
export function VodidiDailyApprovalList(props: PageProps): React.ReactNode {
  const { navigation, route } = props;
  const [view, begin] = React.useState(route.params?.tabIndex);
  React.useEffect(() => {
    const beginAt = (asked?: string): void => begin((now) => now ?? (tabs.some(({ value }) => value === asked) ? asked : history));
    vodidiControl.approvalSearchChoose({}).then(
      (answer) => beginAt(answer?.approvalEnum),
      () => beginAt(),
    );
  }, []);
  if (view !== undefined) return <Approvals {...props} route={{ ...route, params: { ...route.params, tabIndex: view } }} />;
  return (
    <View style={styles.page}>
      <Header title={title} onBack={() => navigation.goBack()} />
      <PhaseView phase="before" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  hint: { paddingHorizontal: 12, paddingTop: 8, fontSize: 14, lineHeight: 20, color: role.quiet },
});
