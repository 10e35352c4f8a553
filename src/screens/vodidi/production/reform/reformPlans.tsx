import React from 'react';
import { call } from '@/api/endpoint';
import type { ReformPlan, ReformPlanState } from '@/api/records/production/reforms';
import { vodidiProduction } from '@/api/vodidiProduction';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind, confirmedBySwitch } from '@/documents/approvedKind';
import { approvalResult, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { shownQuantity } from '@/vocabulary/quantities';
import { askForLine, day, dispatchBody, type DispatchedWork, placeFacts } from './lineDispatch';
import { materialsOf } from './planLines';
import { AgedTable, MaterialTable } from './PlanTables';
import { ReformPlanDialog } from './ReformPlanDialog';

// Operations

const add = adding({
  needed: 'never',
  ask: () => dialog(ReformPlanDialog, {}),
  send: (entry, { pageId }) => call(vodidiProduction.reformplanAdd, { ...entry, moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (plan: ReformPlan) => dialog(ReformPlanDialog, { plan }),
  send: ({ orderProductReformPlanId }, entry, { pageId }) =>
    call(vodidiProduction.reformPlanEdit, { ...entry, orderProductReformPlanId, moduleId: pageId }),
});

const workOf = (plan: ReformPlan): DispatchedWork => {
  const { classifyAttributeId: classifyId, quantity, schedulingQuantity: dispatched, unitName, unitType, classId, subjectId } = plan;
  const place = { goodsId: classId, subjectId };
  const goods = (plan.itemList ?? []).map(({ productId, bindingStock }) => ({ ...place, productId, bindingStock }));
  return { classifyId, quantity, dispatched, unitName, unitType, goods };
};

const dispatch = operation({
  point: switchPoints,
  needed: 'never',
  title: '派工',
  stays: true,
  isSilent: true,
  ask: (plan: ReformPlan, page) => askForLine(plan, workOf, page),
  send: (plan, values) =>
    call(vodidiProduction.dispatch, {
      ...dispatchBody(values.left, values),
      orderProductReformPlanId: plan.orderProductReformPlanId,
      unitId: plan.unitId ?? '',
      unitName: plan.unitName ?? '',
    }),
});

const close = operation({
  point: switchPoints,
  needed: 'never',
  title: '结案',
  ask: '您确定结案吗',
  send: ({ orderProductReformId }: ReformPlan) => call(vodidiProduction.reformClosed, { orderProductReformId }),
});

// What is shown

/** The number of a plan, which depends on its state. */
function numberFact({ status, applyNo, billNo, billType, reformSn }: ReformPlan): Fact {
  if (status === 'WAIT_SUBMIT' || status === 'PENDING_APPROVAL') return ['申请单号', billNo];
  if (status === 'WAIT_DISPATCHED') return [billType === 'PDD' ? '排单号' : '批准单号', billNo];
  return status === 'DISPATCHED' || status === 'CLOSED_CASE' ? ['改制单号', reformSn] : ['申请单号', applyNo];
}

function detailFacts(plan: ReformPlan): Fact[] {
  const { status, orderSn, orderDate, customerName, productName, unitName, quantity, inputQuantity, dispatchDate } = plan;
  const counted = (amount: typeof quantity): string => shownQuantity(amount, unitName);
  const isDispatched = status === 'DISPATCHED' || status === 'CLOSED_CASE';
  const dispatched: Fact[] = [
    ['排单量', counted(quantity)],
    ['入库量', counted(inputQuantity)],
    ['派工时间', day(dispatchDate)],
  ];
  return [
    numberFact(plan),
    ['订单号', orderSn],
    ['订单时间', day(orderDate)],
    ['客户名称', customerName],
    ['产品信息', productName],
    ['改制入库量', counted(quantity)],
    ['排单时间', day(plan.schedulingDate)],
    ['交期时间', day(plan.planDeliveryDate)],
    ...(isDispatched ? dispatched : []),
    // Line and team are also shown if a part of the plan was dispatched before.
    ...(isDispatched || plan.prodLineName ? placeFacts(plan) : []),
  ];
}

const search = () => [
  select('产品信息', 'productId', 'productName', choices(vodidiProduction.outGetProductByType, 'productName', 'productId')),
  periodField,
];

const inState = (title: string, status: ReformPlanState) =>
  tab<ReformPlan>({
    title,
    value: status,
    list: call(vodidiProduction.reformPlanPage, { status }),
    detail: ({ orderProductReformPlanId, dispatchNo }) =>
      call(vodidiProduction.reformPlanDetail, orderProductReformPlanId ? { orderProductReformPlanId } : { billNo: dispatchNo }),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'PRODUCT_REFORM_PLAN' }),
    search,
    facts: (plan) => [numberFact(plan), ['客户名称', plan.customerName], ['产品信息', plan.productName]],
    onDetail: {
      facts: detailFacts,
      Extra: ({ doc }) => (
        <>
          <AgedTable lines={doc.itemList ?? []} />
          <MaterialTable lines={materialsOf(doc)} />
        </>
      ),
    },
  });

/** Old stock from which another product is made. */
export const reformPlans = approvedKind({
  title: '产品改制计划',
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'PENDING_APPROVAL'),
    inState('待派工', 'WAIT_DISPATCHED'),
    inState('已派工', 'DISPATCHED'),
    inState('已结案', 'CLOSED_CASE'),
    { ...inState('已失效', 'ALREADY_FAIL'), isUnlisted: true },
  ],
  stateName: 'status',
  states: { waiting: 'PENDING_APPROVAL', passed: 'WAIT_DISPATCHED', failed: 'ALREADY_FAIL' },
  canReject: true,
  add,
  edit,
  steps: { ...confirmedBySwitch, all: { needed: 'never' } },
  submit: ({ orderProductReformPlanId }, { pageId }) =>
    call(vodidiProduction.planSubmit, { idList: [orderProductReformPlanId], moduleId: pageId }),
  cancel: ({ orderProductReformPlanId }) => call(vodidiProduction.planCancel, { idList: [orderProductReformPlanId] }),
  approve: ({ orderProductReformPlanId }, { result, remark }) =>
    call(vodidiProduction.planApprove, {
      approvalResult: approvalResult[result],
      approvalRemark: remark,
      orderProductReformPlanIdList: [orderProductReformPlanId],
    }),
  operations: () => ({ WAIT_DISPATCHED: [dispatch], DISPATCHED: [close] }),
});
