import { call } from '@/api/endpoint';
import type { OffcutReform, OffcutState } from '@/api/records/production/reforms';
import { vodidiProduction } from '@/api/vodidiProduction';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind, confirmedBySwitch } from '@/documents/approvedKind';
import { approvalResult, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { shownQuantity } from '@/vocabulary/quantities';
import { askForLine, day, dispatchBody, type DispatchedWork, placeFacts } from './lineDispatch';
import { offcutBody, OffcutDialog } from './OffcutDialog';

const idsOf = ({ offcutProductReformId }: OffcutReform) => ({ offcutProductReformIdList: [offcutProductReformId] });

// Operations

const add = adding({
  needed: 'never',
  ask: () => dialog(OffcutDialog, {}),
  send: (values, { pageId }) => call(vodidiProduction.offcutProductAdd, { ...offcutBody(values), moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  ask: (reform: OffcutReform) => dialog(OffcutDialog, { reform }),
  send: ({ offcutProductReformId }, values, { pageId }) =>
    call(vodidiProduction.offcutProductEdit, { ...offcutBody(values), offcutProductReformId, moduleId: pageId }),
});

const workOf = (reform: OffcutReform): DispatchedWork => {
  const { classifyId, planReformQuantity, schedulingQuantity, unitName, unitType } = reform;
  const { reformProductId: productId, reformGoodsId, reformSubjectId, bindingStock } = reform;
  const place = { goodsId: reformGoodsId, subjectId: reformSubjectId };
  return {
    classifyId,
    quantity: planReformQuantity,
    dispatched: schedulingQuantity,
    unitName,
    unitType,
    goods: [{ ...place, productId, bindingStock }],
  };
};

const dispatch = operation({
  point: switchPoints,
  needed: 'never',
  title: '派工',
  stays: true,
  isSilent: true,
  ask: (reform: OffcutReform, page) => askForLine(reform, workOf, page),
  send: (reform, values) =>
    call(vodidiProduction.dispatchWorkOffcutProduct, {
      ...dispatchBody(values.left, values),
      offcutProductReformId: reform.offcutProductReformId,
    }),
});

const close = operation({
  point: switchPoints,
  needed: 'never',
  title: '结案',
  ask: '您确定结案吗？',
  done: '结案成功',
  send: (reform: OffcutReform) => call(vodidiProduction.closedOffcutProduct, idsOf(reform)),
});

// What is shown

const approvedStates: unknown[] = ['WAIT_DISPATCH', 'DISPATCHED', 'CLOSED'];

function facts(reform: OffcutReform, { isDetail }: Page): Fact[] {
  const { status, applySn, approvalSn, offcutProductName, planReformQuantity, unitName } = reform;
  const { reformProductName, planStorageQuantity, reformUnitName, dispatchDate } = reform;
  const shown: Fact[] = [
    approvedStates.includes(status) ? ['批准单号', approvalSn] : ['申请单号', applySn],
    ['边角料名称', offcutProductName],
    ['改制量', shownQuantity(planReformQuantity, ` ${unitName ?? ''}`)],
  ];
  if (!isDetail) return shown;
  return [
    ...shown,
    ['改制后产品信息', reformProductName],
    ['改制后计划入库量', shownQuantity(planStorageQuantity, ` ${reformUnitName ?? ''}`)],
    ...(status === 'DISPATCHED' || status === 'CLOSED' ? [['派工时间', day(dispatchDate)] satisfies Fact, ...placeFacts(reform)] : []),
  ];
}

const search = () => [
  select('边角料名称', 'offcutProductId', 'productName', choices(vodidiProduction.offcutProductPull, 'productName', 'productId')),
  periodField,
];

const inState = (title: string, status: OffcutState) =>
  tab<OffcutReform>({
    title,
    value: status,
    list: call(vodidiProduction.offcutProductPage, { status }),
    detail: ({ offcutProductReformId, dispatchNo }) =>
      call(vodidiProduction.offcutProductDetail, offcutProductReformId ? { offcutProductReformId } : { applySn: dispatchNo }),
    approvals: ({ applySn }) => ({ billNo: applySn, approvalType: 'OFFCUT_PRODUCT_REFORM' }),
    search,
    facts,
  });

/** Offcuts from which a product is made. */
export const offcuts = approvedKind({
  title: '边角料改制',
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'WAIT_APPROVAL'),
    inState('待派工', 'WAIT_DISPATCH'),
    inState('已派工', 'DISPATCHED'),
    inState('已结案', 'CLOSED'),
    inState('已失效', 'EXPIRED'),
  ],
  stateName: 'status',
  states: { waiting: 'WAIT_APPROVAL', passed: 'WAIT_DISPATCH', failed: 'EXPIRED' },
  canReject: true,
  add,
  edit,
  steps: {
    ...confirmedBySwitch,
    all: { needed: 'never' },
    submit: { ...confirmedBySwitch.submit, done: '提交成功' },
    approve: { ...confirmedBySwitch.approve, done: '审批成功' },
    remove: { done: '删除成功' },
  },
  submit: (reform, { pageId }) => call(vodidiProduction.submitOffcutProduct, { ...idsOf(reform), moduleId: pageId }),
  cancel: (reform) => call(vodidiProduction.cancelOffcutProduct, idsOf(reform)),
  approve: (reform, { result, remark }, { pageId }) =>
    call(vodidiProduction.approveOffcutProduct, {
      ...idsOf(reform),
      approvalResult: approvalResult[result],
      approvalRemark: remark,
      moduleId: pageId,
    }),
  remove: (reform) => call(vodidiProduction.delOffcutProduct, idsOf(reform)),
  operations: () => ({ WAIT_DISPATCH: [dispatch], DISPATCHED: [close] }),
});
