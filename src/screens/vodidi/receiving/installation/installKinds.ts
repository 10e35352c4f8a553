import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import type { InstallItem, InstallRecord } from './installRecords';
import { pickingSearch, requisitionSearch } from './installSearch';

export type InstallAction = 'outbound' | 'sendBack' | 'delete' | 'submit' | 'edit' | 'cancel' | 'approve' | 'close';

/** A button of a record. Its title is also the permission point that it needs. */
export interface InstallButton {
  title: string;
  action: InstallAction;
  type?: 'white';
  /** Asked before it is done. */
  question?: string;
}

type Call = (params: Params) => Promise<unknown>;
type Fact = [label: string, ...fields: (keyof InstallRecord & string)[]];

/** What stands under one tab, and what can be done there. */
export interface InstallTab {
  /** Title and value. */
  title: string;
  list: Call;
  filter: Params;
  detail: Call;
  /** Which of the record's fields name it to `detail`. */
  detailIds: (keyof InstallRecord & string)[];
  facts: Fact[];
  buttons: InstallButton[];
  /** Counts under each product line of the detail. */
  counts?: [label: string, field: keyof InstallItem & string][];
}

export interface InstallKind {
  title: string;
  planType: string;
  sourceType: string;
  /** What the issue calls name the source type. */
  detailSource: Params;
  hasSubstitutes: boolean;
  tabs: InstallTab[];
  search: (tab: InstallTab) => FormField[];
}

const outbound: InstallButton = { title: '出库', action: 'outbound' };
const sendBack: InstallButton = { title: '退回', action: 'sendBack' };
const remove: InstallButton = { title: '删除', action: 'delete', question: '你确认要删除吗?' };
const cancel: InstallButton = { title: '取消', action: 'cancel', type: 'white', question: '你确认要取消吗?' };

const project: Fact = ['项目名称', 'projectName'];
const projectFacts: Fact[] = [['项目单号', 'projectNo'], ['订单号', 'orderNo'], project];

const pickingIssue = {
  list: vodidiStorage.getOutListInstallStockoutPicking,
  detail: vodidiStorage.storageOutListDetail,
  detailIds: ['storageOutId', 'outType', 'planType'] as const,
};

/** Production orders pick their installation material. */
export const picking: InstallKind = {
  title: '安装领料',
  planType: 'PRODUCTION_ORDER',
  sourceType: 'INSTALL_PICKING',
  detailSource: { sourceTypeProject: 'INSTALL_PICKING' },
  hasSubstitutes: true,
  search: pickingSearch,
  tabs: [
    {
      title: '计划',
      list: vodidiStorage.listSceneInstallPickingPage,
      filter: {},
      detail: vodidiStorage.selectStorageProjectReceiveOutPlanItem,
      detailIds: ['storageOutPlanId'],
      facts: projectFacts,
      buttons: [outbound],
    },
    {
      ...pickingIssue,
      detailIds: [...pickingIssue.detailIds],
      title: '已出库',
      filter: { outType: 'OUT_OF_STORAGE' },
      facts: [['领料单号', 'sourceFromNumber'], ...projectFacts],
      buttons: [sendBack],
    },
    {
      ...pickingIssue,
      detailIds: [...pickingIssue.detailIds],
      title: '已退回',
      filter: { outType: 'RETURNED' },
      facts: [['出库单号', 'sourceFromNumber'], ...projectFacts],
      buttons: [],
    },
    {
      ...pickingIssue,
      detailIds: [...pickingIssue.detailIds],
      title: '已结案',
      filter: { outType: 'CASE_CLOSED' },
      facts: [['制令单号', 'makeName'], ['订单号', 'orderNo'], project],
      buttons: [],
    },
    {
      ...pickingIssue,
      detailIds: [...pickingIssue.detailIds],
      title: '已失效',
      filter: { outType: 'DEFUNCT' },
      facts: projectFacts,
      buttons: [remove],
    },
  ],
};

const plan = (title: string, planStatus: string, buttons: InstallButton[], more: Partial<InstallTab> = {}): InstallTab => ({
  title,
  list: vodidiStorage.listSceneInstallUsePage,
  filter: { planStatus },
  detail: vodidiStorage.selectSceneInstallUseItem,
  detailIds: ['storageOutPlanId', 'billNo'],
  facts: [
    ['项目名称', 'sourceRelationOrderSn', 'projectName'],
    ['订单号', 'sourceFromNumber'],
  ],
  buttons,
  ...more,
});

const issue = (title: string, outType: string, buttons: InstallButton[], more: Pick<InstallTab, 'facts' | 'counts'>): InstallTab => ({
  title,
  list: vodidiStorage.storageOutList,
  filter: { outType },
  detail: vodidiStorage.storageOutListDetail,
  detailIds: ['storageOutId', 'planType'],
  buttons,
  ...more,
});

/** Goods are asked for out of the installation stock of a customer's project. */
export const requisition: InstallKind = {
  title: '安装领用',
  planType: 'USE',
  sourceType: 'INSTALL_REQUISITION',
  detailSource: { sourceType: 'INSTALL_REQUISITION' },
  hasSubstitutes: false,
  search: requisitionSearch,
  tabs: [
    plan('待提交', 'WAIT_SUBMIT', [{ title: '提交', action: 'submit' }, { title: '修改', action: 'edit', type: 'white' }, cancel]),
    plan('审批中', 'WAIT_AUDIT', [{ title: '审批', action: 'approve' }, cancel]),
    plan('待出库', 'WAIT_RELEASE', [outbound, { title: '结案', action: 'close', question: '你确认要结案吗?' }], {
      counts: [
        ['计划量', 'planCount'],
        ['退回量', 'untreadCount'],
      ],
    }),
    issue('已出库', 'OUT_OF_STORAGE', [sendBack], {
      facts: [['领用单号', 'installUseNo'], project, ['订单号', 'sourceFromNumber']],
      counts: [['仓库名称', 'warehouseName']],
    }),
    issue('已退回', 'RETURNED', [], {
      facts: [['入库单号', 'billNo'], ['订单号', 'projectNo'], project],
      counts: [['仓库名称', 'warehouseName']],
    }),
    issue('已结案', 'CASE_CLOSED', [], {
      facts: [['领用单号', 'installUseNo'], ['订单号', 'sourceFromNumber'], project],
      counts: [
        ['计划量', 'outPlanCount'],
        ['退回量', 'untreadCount'],
      ],
    }),
    plan('已失效', 'INVALID', [remove], {
      facts: [
        ['领用单号', 'billNo'],
        ['订单号', 'sourceFromNumber'],
        ['项目名称', 'sourceRelationOrderSn', 'projectName'],
      ],
    }),
  ],
};

export const findTab = ({ tabs }: InstallKind, title: unknown): InstallTab | undefined => tabs.find((tab) => tab.title === title);

/** The record's facts with a dash for what it does not say. */
export const factsOf = ({ facts }: InstallTab, record: InstallRecord): { label: string; value: string }[] =>
  facts.map(([label, ...fields]) => ({ label, value: String(fields.map((field) => record[field]).find(Boolean) ?? '-') }));
