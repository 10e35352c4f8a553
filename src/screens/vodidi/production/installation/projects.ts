import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { InstallProject, InstallProjectState } from '@/api/records/production/installation';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { type Amount, knownCurrency } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { customerOwner } from '@/documents/owners';
import { adding, editing } from '@/documents/usual';
import { type AcceptanceValues, acceptanceOf, isOutsourced } from './acceptance';
import { billTabs, installRules, submission, verdictBody } from './installBills';
import { ProjectDialog } from './ProjectDialog';
import { installTypeName, orderLabel, projectBody, projectValues } from './projectEntry';
import { ProjectTables } from './ProjectTables';

const idOf = ({ projectManagementId }: InstallProject) => ({ projectManagementId });
const idsOf = ({ projectManagementId }: InstallProject) => ({ projectManagementIdList: [projectManagementId] });

// Entering

const add = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(ProjectDialog, { title: '新增', rel: permissions.perSearchRel }),
  send: (entry) => call(vodidiProduction.projectManagementAdd, projectBody(entry)),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (project: InstallProject, { permissions }) =>
    dialog(ProjectDialog, { title: '修改', rel: permissions.perSearchRel, given: projectValues(project) }),
  send: (project, entry) => call(vodidiProduction.projectManagementEdit, { ...projectBody(entry), ...idOf(project) }),
});

// Accepting the work

const hand = operation({
  point: switchPoints,
  needed: 'never',
  title: '提交验收',
  ask: '您确定提交验收吗?',
  send: (project: InstallProject) => call(vodidiProduction.submitForAcceptance, idOf(project)),
});

function acceptanceRows(project: InstallProject): FormField<AcceptanceValues>[] {
  const yuan = { number: 'byScreen', attr: { placeholder: '请填写', suffix: '元' } } as const;
  const price: FormField<AcceptanceValues> = { type: 'input', title: '订单单价', name: 'revisePrice', isMarked: true, ...yuan };
  const opinion: FormField<AcceptanceValues> = { type: 'input', title: '验收意见', name: 'acceptanceOpinion', attr: { numberOfLines: 2 } };
  if (!isOutsourced(project)) return [price, opinion];
  const costs = choices(account.payTypeListSearchByUnitId, 'payTypeName', 'payTypeName', { unitId: project.outsourceCompanyId ?? '' });
  return [
    price,
    choiceField('费用名称', 'costName', 'payTypeName', costs),
    { type: 'input', title: '结算金额', name: 'settlement', isMarked: true, ...yuan },
    opinion,
  ];
}

const accept = operation({
  point: switchPoints,
  needed: 'never',
  title: '验收',
  ask: (project: InstallProject) => form<AcceptanceValues>('验收', acceptanceRows(project)),
  send: (project, values) => call(vodidiProduction.acceptance, { ...acceptanceOf(project, values), ...idOf(project) }),
});

// What is shown

const stateNames: Partial<Record<InstallProjectState, string>> = {
  WAIT_SUBMIT: '待提交',
  WAIT_APPROVE: '待审批',
  WAIT_START: '待安装',
  INSTALL: '安装中',
  ENDED: '已结束',
  TO_BE_ACCEPTED: '待验收',
  ACCEPTED: '已验收',
  EXPIRED: '已失效',
};

const searchIn = (status: string) => (): FormField[] => {
  const query = () => ({ status: status as InstallProjectState });
  return [
    choiceField(
      '客户名称',
      'customerId',
      'customerName',
      choices(vodidiProduction.customerPullByFielProject, 'customerName', 'customerId', query),
    ),
    choiceField(
      '项目名称',
      'projectName',
      'orderName',
      choices(vodidiProduction.projectPullByFielProject, 'orderName', 'orderName', query),
    ),
    periodField,
  ];
};

const money = (amount: Amount): string | undefined => knownCurrency(amount, { fixed: 2 });

function accepted(project: InstallProject): Fact[] {
  const { revisePrice, costName, settlement, acceptanceOpinion } = project;
  const paid: Fact[] = [
    ['费用名称', costName],
    ['结算金额', money(settlement)],
  ];
  return [['订单单价', money(revisePrice)], ...(isOutsourced(project) ? paid : []), ['验收意见', acceptanceOpinion]];
}

function facts(project: InstallProject): Fact[] {
  const { billNo, projectName, productName, outsourceCompanyName, installStaffList, status } = project;
  const names = (installStaffList ?? []).map(({ staffName }) => staffName).join('、');
  return [
    ['申请单号', billNo],
    ['项目名称', projectName],
    ['项目单号', orderLabel(project)],
    ['产品名称', productName],
    ['安装方式', installTypeName(project)],
    isOutsourced(project) ? ['外包企业', outsourceCompanyName] : ['安装人员', names],
    ...(status === 'ACCEPTED' ? accepted(project) : []),
  ];
}

/** Installations at customers, from the application to the acceptance. */
export const projects = approvedKind({
  ...installRules,
  title: '安装项目管理',
  pageId: 7092,
  tabs: billTabs<InstallProject>(
    {
      approvalType: 'INSTALL_PROJECT',
      list: vodidiProduction.projectManagementPage,
      idOf,
      searchIn,
      facts,
      owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
      onDetail: { Extra: ProjectTables },
    },
    stateNames,
  ),
  stateName: 'status',
  states: { waiting: 'WAIT_APPROVE', passed: 'WAIT_START', failed: 'EXPIRED' },
  steps: { ...installRules.steps, remove: { point: switchPoints } },
  add,
  edit,
  submit: ({ projectManagementId }, { pageId }) => call(vodidiProduction.subjectProjectManagement, submission(projectManagementId, pageId)),
  cancel: (project) => call(vodidiProduction.projectManagementCel, idOf(project)),
  approve: (project, verdict) => call(vodidiProduction.projectManagementApprove, { ...verdictBody(verdict), ...idsOf(project) }),
  remove: (project) => call(vodidiProduction.projectManagementDel, idsOf(project)),
  operations: () => ({ ENDED: [hand], TO_BE_ACCEPTED: [accept] }),
});
