import React from 'react';
import { call } from '@/api/endpoint';
import type { Deviation } from '@/api/records/equipment/changes';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { KtTextList } from '@/components/card/KtTextList';
import { choices, select } from '@/components/form/lookup';
import { approvedKind } from '@/documents/approvedKind';
import { approvalResult, dialog } from '@/documents/ask';
import type { Fact, Tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { adding } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { unit } from '@/core/unit';
import { stateTabs } from '../kit/stateTabs';
import { DeviationDialog } from './DeviationDialog';
import { deviationBody, deviationFacts } from './deviationLines';
import { changeSteps } from './steps';

const add = adding({
  needed: 'never',
  ask: () => dialog(DeviationDialog, {}),
  send: (entered, { pageId }) => call(vodidiTechnology.saveDepartureChange, { ...deviationBody(entered), moduleId: pageId }),
});

const cardFacts = ({ changeState, consentNo, billNo, customerName, productName }: Deviation): Fact[] => [
  changeState === 'APPROVED' ? ['批准单号', consentNo] : ['申请单号', billNo],
  ['客户名称', customerName],
  ['产品信息', productName],
];

const detailFacts = ({ orderSn, manufactureSn }: Deviation): Fact[] => [
  ['订单号', orderSn],
  ['制令单号', manufactureSn],
];

/** Orders that are made of other materials than their products, or inspected in another way. They wait for approval at once. */
export const deviations = approvedKind({
  title: '偏差变更',
  pageId: 6496,
  detailTitle: '详情',
  steps: changeSteps,
  paging: { pageSize: 10 },
  tabs: stateTabs({
    states: { 待审批: 'PENDING', 已批准: 'APPROVED', 已失效: 'EXPIRED' },
    by: 'changeState',
    approvalType: 'DEPARTURE_CHANGE',
    list: vodidiTechnology.selectDepartureChange,
    id: 'id',
    number: 'billNo',
    search: (_page, changeState) => [
      select(
        '产品信息',
        'productId',
        'productName',
        choices(vodidiTechnology.selectDepartureChangeProduct, 'productName', 'productId', { changeState }),
      ),
    ],
    facts: (doc, { isDetail }) => [...cardFacts(doc), ...(isDetail ? detailFacts(doc) : [])],
    owner: ({ staff, createDate }) => ({
      person: { staffName: staffLabel(staff ?? {}) || '-', avatar: staff?.avatar, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
    }),
    onDetail: {
      Extra: ({ doc }) => (
        <>
          {doc.itemList?.map((line, index) => (
            <KtTextList key={index} title={`变更内容${index + 1}`} list={deviationFacts(line)} />
          ))}
        </>
      ),
    },
  }).map((tab): Tab<Deviation> => ({ ...tab, complete: withMakers, total: (count) => `共有${count}条信息` })),
  stateName: 'changeState',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED', entered: [] },
  add,
  cancel: ({ id }) => call(vodidiTechnology.cancelDepartureChange, { id }),
  approve: ({ id }, { result, remark }, { pageId }) =>
    call(vodidiTechnology.approveDepartureChange, {
      idList: [id],
      approvalJudge: approvalResult[result],
      approvalRemark: remark,
      moduleId: pageId,
    }),
  remove: ({ id }) => call(vodidiTechnology.deleteDepartureChange, { idList: [id] }),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});
