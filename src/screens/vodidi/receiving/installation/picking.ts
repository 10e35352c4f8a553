import type { InstallItem, InstallSource, Issue, PickingPlan } from '@/api/records/receiving/installation';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { deleting } from '@/documents/usual';
import { countsOf, customer, issueLine, pickingListOf, planLine, total } from './installLines';
import { pickingSearch } from './installSearch';
import { issue, substitutesOf, takeBack } from './outOperations';

const asked: InstallSource = { planType: 'PRODUCTION_ORDER', sourceTypeProject: 'INSTALL_PICKING' };
const source: InstallSource = { ...asked, sourceType: 'INSTALL_PICKING' };

const itemsOf = (plan: PickingPlan) => pickingListOf(plan).storageOutPlanItemList ?? [];

const projectFacts = ({ projectNo, orderNo, projectName }: PickingPlan | Issue): Fact[] => [
  ['项目单号', projectNo],
  ['订单号', orderNo],
  ['项目名称', projectName],
];

const remove = operation({
  ...deleting,
  ask: '你确认要删除吗?',
  send: ({ storageOutId }: Issue) => call(vodidiStorage.deleteDefunct, { ids: [storageOutId] }),
});

const shared = { owner: customer, search: pickingSearch, total, showsRow: true };

/** An issued line, with what has come back of it: it looks as if all were still out otherwise. */
const issuedLine = (item: InstallItem) => ({
  ...issueLine(item),
  expandList: countsOf(Number(item.untreadCount) > 0 ? { 退回量: item.untreadCount } : {}),
});

const issues = (title: string, outType: Issue['outType'], facts: (made: Issue) => Fact[], operations?: Operation<Issue>[]) =>
  tab({
    ...shared,
    title,
    list: call(vodidiStorage.getOutListInstallStockoutPicking, { ...asked, outType }),
    detail: ({ storageOutId }) => call(vodidiStorage.storageOutListDetail, { ...asked, storageOutId, outType }),
    lines: ({ storageOutItemList }) => (storageOutItemList ?? []).map(outType === 'OUT_OF_STORAGE' ? issuedLine : issueLine),
    facts,
    operations,
  });

/** Production orders pick their installation material. */
export const picking: Kind = {
  title: '安装领料',
  paging: { pageSize: 10 },
  tabs: [
    tab({
      ...shared,
      title: '计划',
      list: call(vodidiStorage.listSceneInstallPickingPage, asked),
      detail: ({ storageOutPlanId }) => call(vodidiStorage.selectStorageProjectReceiveOutPlanItem, { storageOutPlanId }),
      lines: (plan) => itemsOf(plan).map(planLine),
      facts: projectFacts,
      operations: [issue(source, itemsOf, substitutesOf)],
    }),
    issues('已出库', 'OUT_OF_STORAGE', (made) => [['领料单号', made.sourceFromNumber], ...projectFacts(made)], [takeBack(source)]),
    issues('已退回', 'RETURNED', (returned) => [['出库单号', returned.sourceFromNumber], ...projectFacts(returned)]),
    issues('已结案', 'CASE_CLOSED', ({ makeName, orderNo, projectName }) => [
      ['制令单号', makeName],
      ['订单号', orderNo],
      ['项目名称', projectName],
    ]),
    issues('已失效', 'DEFUNCT', projectFacts, [remove]),
  ],
};
