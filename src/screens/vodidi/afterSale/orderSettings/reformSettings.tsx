import React from 'react';
import type { OfferedProduct } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import type { ReformSetting, ReformState } from '@/api/records/afterSale/reformSettings';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { approval, approvalEnum, dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { periodField } from '@/components/form/periodField';
import { getFullProductName } from '@/core/productTexts';
import { ReformDialog } from './ReformDialog';
import { reformBody, toReform } from './reformProducts';
import { ReformTables } from './ReformTables';

const idsOf = ({ id }: ReformSetting) => ({ ids: [id] });

const add = operation({
  point: '新增',
  ask: (_nothing: undefined, { permissions }) => dialog(ReformDialog, { rel: permissions.perSearchRel }),
  send: (_nothing, reform) => call(vodidiProduction.saveReformAttribute, reformBody(reform)),
});

/** The page grants no more than to search, add, change and delete: whoever may change a setting moves it on. */
const changing = { point: '修改' } as const;

const edit = operation({
  ...changing,
  stays: true,
  ask: (setting: ReformSetting, { permissions }) => dialog(ReformDialog, { given: toReform(setting), rel: permissions.perSearchRel }),
  send: ({ id }, reform) => call(vodidiProduction.updateReformAttribute, { ...reformBody(reform), id }),
});

const cancel = operation({
  ...cancelling,
  ...changing,
  title: '取消',
  send: (setting: ReformSetting) => call(vodidiProduction.cancelReformAttribute, idsOf(setting)),
});

const submit = operation({
  ...submitting,
  ...changing,
  title: '提交',
  ask: '您确认要提交吗?',
  send: (setting: ReformSetting) => call(vodidiProduction.submitReformAttribute, idsOf(setting)),
});

const approve = operation({
  ...approving,
  ...changing,
  title: '审批',
  ask: (_setting: ReformSetting) => approval({ canReject: true }),
  send: (setting, { result, remark }) =>
    call(vodidiProduction.approveReformAttribute, {
      ...idsOf(setting),
      approvalEnum: approvalEnum[result],
      approvalRemark: remark,
    }),
});

const remove = operation({
  ...deleting,
  send: (setting: ReformSetting) => call(vodidiProduction.deleteReformAttribute, idsOf(setting)),
});

const search: FormField[] = [{ type: 'input', title: '产品名称', name: 'productName' }, periodField];

const namesOf = (products: OfferedProduct[]): string => products.map(getFullProductName).join('、');

const inState = (title: string, state: ReformState, operations: Operation<ReformSetting>[]) =>
  tab({
    title,
    value: state,
    list: call(vodidiProduction.pageReformAttribute, { status: state }),
    complete: withMakers,
    detail: ({ billNo, dispatchNo }) => call(vodidiProduction.getByBillNo, { billNo: billNo ?? dispatchNo }),
    search: () => search,
    owner: makerOf,
    facts: (setting) => [
      ['设置单号', setting.billNo],
      ['产品信息', namesOf(toReform(setting).products)],
      ['可改制产品', namesOf(toReform(setting).reformed)],
    ],
    onDetail: {
      complete: withMakers,
      Extra: ({ doc }) => <ReformTables reform={toReform(doc)} />,
      facts: ({ billNo }) => [['设置单号', billNo]],
    },
    // What has not been submitted yet has no course.
    approvals: ({ billNo }) => (state === 'WAIT_SUBMIT' ? undefined : { billNo, approvalType: 'PRODUCT_REFORM_ATTRIBUTE' }),
    showsRow: true,
    operations,
  });

/** Which products may be made into which others. */
export const reformSettings: Kind<ReformSetting> = {
  title: '可改制产品设置',
  detailTitle: '详情',
  add,
  stateOf: ({ status }, { tabValue }) => status ?? tabValue ?? 'WAIT_AUDIT',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT', [cancel, edit, submit]),
    inState('待审批', 'WAIT_AUDIT', [cancel, approve]),
    inState('已生效', 'APPROVED', [cancel]),
    inState('已失效', 'INVALID', [remove]),
  ],
};
