import type { InstallItem, InstallSource, Issue, Requisition } from '@/api/records/receiving/installation';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import { choices } from '@/components/form/lookup';
import { ungranted } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { approvalOperate, askedUnder, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { adding, closing, editing } from '@/documents/usual';
import { countsOf, customer, issueLine, planLine, stillOpen, total } from './installLines';
import { requisitionSearch } from './installSearch';
import { productLabel } from '@/stock/productLabel';
import { issue, takeBack } from './outOperations';
import { RequisitionDialog } from './RequisitionDialog';
import { requisitionBody } from './requisitionLines';

const source: InstallSource = { planType: 'USE', sourceType: 'INSTALL_REQUISITION' };
const wait = '正在加载中...';

const itemsOf = ({ storageOutPlanItemList }: Requisition) => storageOutPlanItemList ?? [];

const add = adding({
  needed: 'never',
  wait,
  ask: () => askedUnder(ungranted, dialog(RequisitionDialog, { title: '新增' })),
  send: (entry, { pageId }) => call(vodidiStorage.saveSceneInstallRequisition, requisitionBody(entry, pageId)),
});

const edit = editing({
  type: 'white',
  wait,
  ask: (requisition: Requisition) => askedUnder(ungranted, dialog(RequisitionDialog, { title: '修改', requisition })),
  send: ({ storageOutPlanId }, entry, { pageId }) =>
    call(vodidiStorage.updateSceneInstallRequisition, { ...requisitionBody(entry, pageId), storageOutPlanId }),
});

const close = operation({
  ...closing,
  ask: '你确认要结案吗?',
  wait,
  send: ({ storageOutPlanId }: Requisition) =>
    call(vodidiStorage.storageOutClosedAll, { commodityQuantity: 1, planType: 'USE', storageOutPlanId }),
});

const shared = { owner: customer, total, showsRow: true };
const approvalType = 'STORAGE_AND_TRANSPORTATION_USE';

const plans = (
  title: string,
  planStatus: string,
  { toLine = planLine, hasNumber = false }: { toLine?: (item: InstallItem) => ProductLine; hasNumber?: boolean } = {},
) =>
  tab({
    ...shared,
    title,
    value: planStatus,
    holds: planStatus === 'WAIT_SUBMIT' ? ['WAIT_SUBMIT', 'ALREADY_REJECT'] : undefined,
    list: call(vodidiStorage.listSceneInstallUsePage, { ...source, planStatus }),
    detail: ({ storageOutPlanId, billNo, dispatchNo }) =>
      call(vodidiStorage.selectSceneInstallUseItem, { storageOutPlanId, billNo: billNo ?? dispatchNo }),
    search: requisitionSearch(
      choices(vodidiStorage.listSceneInstallUseByProduct, productLabel, 'sourceProductId', { ...source, planStatus }),
    ),
    lines: (requisition) => itemsOf(requisition).map(toLine),
    facts: ({ billNo, sourceRelationOrderSn, projectName, sourceFromNumber }) => {
      const project: Fact = ['项目名称', sourceRelationOrderSn || projectName];
      const order: Fact = ['订单号', sourceFromNumber];
      return hasNumber ? [['领用单号', billNo], order, project] : [project, order];
    },
    // A requisition that has not been submitted has no approval yet, unless its approver has sent it back.
    approvals: (requisition, { _sourceType, dispatchNo }) =>
      planStatus === 'WAIT_SUBMIT' && requisition.planStatus !== 'ALREADY_REJECT'
        ? undefined
        : { billNo: _sourceType === 'approval' ? dispatchNo : requisition.billNo, approvalType },
  });

const issues = (
  title: string,
  outType: Issue['outType'],
  toLine: (item: InstallItem) => ProductLine,
  facts: (made: Issue) => Fact[],
  operations: Operation<Issue>[] = [],
) =>
  tab({
    ...shared,
    title,
    holds: [],
    list: call(vodidiStorage.storageOutList, { ...source, outType }),
    detail: ({ storageOutId, planType }) =>
      call(vodidiStorage.storageOutListDetail, { storageOutId, planType, sourceType: source.sourceType }),
    search: requisitionSearch(
      choices(vodidiStorage.selectStorageOutGoodsNames, productLabel, 'sourceProductId', {
        planType: 'USE',
        documentState: outType,
        sourceTypeProject: 'INSTALL_REQUISITION',
      }),
    ),
    lines: ({ storageOutItemList }) => (storageOutItemList ?? []).map(toLine),
    facts,
    approvals: ({ billNo, sourceFromNumber }) => ({ billNo: outType === 'CASE_CLOSED' ? sourceFromNumber : billNo, approvalType }),
    operations,
  });

const planned = (item: InstallItem): ProductLine => ({
  ...planLine(item),
  expandList: countsOf({ 计划量: item.planCount, 退回量: item.untreadCount, ...stillOpen(item) }),
});
const closed = (item: InstallItem): ProductLine => ({
  ...issueLine(item),
  expandList: countsOf({ 计划量: item.outPlanCount, 退回量: item.untreadCount }),
});
const stored = (item: InstallItem): ProductLine => ({ ...issueLine(item), expandList: countsOf({ 仓库名称: item.warehouseName ?? '' }) });
/** What is out, with what has come back of it. */
const issued = (item: InstallItem): ProductLine => ({
  ...issueLine(item),
  expandList: countsOf({ 仓库名称: item.warehouseName ?? '', ...(Number(item.untreadCount) > 0 && { 退回量: item.untreadCount }) }),
});

/** Goods are asked for out of the installation stock of a customer's project. */
export const requisition = approvedKind({
  title: '安装领用',
  paging: { pageSize: 10 },
  tabs: [
    plans('待提交', 'WAIT_SUBMIT'),
    plans('审批中', 'WAIT_AUDIT'),
    plans('待出库', 'WAIT_RELEASE', { toLine: planned }),
    issues(
      '已出库',
      'OUT_OF_STORAGE',
      issued,
      ({ installUseNo, projectName, sourceFromNumber }) => [
        ['领用单号', installUseNo],
        ['项目名称', projectName],
        ['订单号', sourceFromNumber],
      ],
      [takeBack(source)],
    ),
    issues('已退回', 'RETURNED', stored, ({ billNo, projectNo, projectName }) => [
      ['入库单号', billNo],
      ['订单号', projectNo],
      ['项目名称', projectName],
    ]),
    issues('已结案', 'CASE_CLOSED', closed, ({ installUseNo, sourceFromNumber, projectName }) => [
      ['领用单号', installUseNo],
      ['订单号', sourceFromNumber],
      ['项目名称', projectName],
    ]),
    plans('已失效', 'INVALID', { hasNumber: true }),
  ],
  stateName: 'planStatus',
  states: { waiting: 'WAIT_AUDIT', passed: 'WAIT_RELEASE', failed: 'INVALID' },
  canReject: true,
  steps: { all: { wait }, submit: { ask: undefined }, cancel: { ask: '你确认要取消吗?' }, remove: { ask: '你确认要删除吗?' } },
  add,
  edit,
  submit: ({ installId }, { pageId }) => call(vodidiStorage.updateSceneInstallUseBySubmit, { ids: [installId], moduleId: pageId || '' }),
  cancel: ({ storageOutPlanId }) => call(vodidiStorage.updateSceneInstallUseByCancel, { storageOutPlanId }),
  approve: ({ storageOutPlanId }, { result, remark }, { pageId }) =>
    call(vodidiStorage.updateSceneInstallUseByApproval, {
      ids: [storageOutPlanId],
      moduleId: pageId || '',
      approvalOperate: approvalOperate[result],
      approvalRemark: remark,
    }),
  remove: ({ installId }) => call(vodidiStorage.deleteInstallPickingByIds, { ids: [installId] }),
  operations: () => ({ WAIT_RELEASE: [issue(source, itemsOf), close] }),
});
