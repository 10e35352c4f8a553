import React from 'react';
import type { OfferedProduct } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import type { ReformSetting, ReformState } from '@/api/records/afterSale/reformSettings';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { approvedKind } from '@/documents/approvedKind';
import { approvalEnum, dialog } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adding, editing } from '@/documents/usual';
import { periodField } from '@/components/form/periodField';
import { getDistinctProductName } from '@/core/productTexts';
import { ReformDialog } from './ReformDialog';
import { reformBody, toReform } from './reformProducts';
import { ReformTables } from './ReformTables';

const idsOf = ({ id }: ReformSetting) => ({ ids: [id] });

const add = adding({
  ask: () => dialog(ReformDialog, {}),
  send: (reform) => call(vodidiProduction.saveReformAttribute, reformBody(reform)),
});

/** Submitting and approving need the permission to change, since the page has none for switching. */
const changing = { point: '修改' } as const;

const edit = editing({
  ask: (setting: ReformSetting) => dialog(ReformDialog, { given: toReform(setting) }),
  send: ({ id }, reform) => call(vodidiProduction.updateReformAttribute, { ...reformBody(reform), id }),
});

const search: FormField[] = [{ type: 'input', title: '产品名称', name: 'productName' }, periodField];

const namesOf = (products: OfferedProduct[]): string => products.map(getDistinctProductName).join('、');

const inState = (title: string, state: ReformState) =>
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
    onDetail: { Extra: ({ doc }) => <ReformTables reform={toReform(doc)} />, facts: ({ billNo }) => [['设置单号', billNo]] },
    approvals: ({ billNo }) => ({ billNo, approvalType: 'PRODUCT_REFORM_ATTRIBUTE' }),
    showsRow: true,
  });

/** The products that can be made into others. */
export const reformSettings = approvedKind({
  title: '可改制产品设置',
  detailTitle: '详情',
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('待审批', 'WAIT_AUDIT'), inState('已生效', 'APPROVED'), inState('已失效', 'INVALID')],
  stateName: 'status',
  states: { entered: ['WAIT_SUBMIT'], waiting: 'WAIT_AUDIT', passed: 'APPROVED', failed: 'INVALID' },
  canReject: true,
  steps: { submit: { ...changing, ask: '您确认要提交吗?' }, cancel: changing, approve: changing },
  add,
  edit,
  submit: (setting) => call(vodidiProduction.submitReformAttribute, idsOf(setting)),
  cancel: (setting) => call(vodidiProduction.cancelReformAttribute, idsOf(setting)),
  approve: (setting, { result, remark }) =>
    call(vodidiProduction.approveReformAttribute, { ...idsOf(setting), approvalEnum: approvalEnum[result], approvalRemark: remark }),
  remove: (setting) => call(vodidiProduction.deleteReformAttribute, idsOf(setting)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});
