import React from 'react';
import { call } from '@/api/endpoint';
import type { ChangeSubject, OrderChange, OrderChangeEntry } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import { getBtnBusAuth, type PermissionRecord } from '@/components/page/permissions';
import { approval, type Asked, type Question } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';

/** What a dialog gets in which a request is entered. */
export interface EntryProps<Entered, Given> extends Asked<Entered> {
  title: '新增' | '修改';
  /** The opener's permission to search. */
  rel: PermissionRecord;
  /** What a request holds that is there already. */
  given?: Given;
}

/** How requests of a subject are entered. */
export interface Entry<Entered, Given> {
  Dialog: React.ComponentType<EntryProps<Entered, Given>>;
  given: (change: OrderChange, rel: PermissionRecord) => Given | Promise<Given>;
  /** The request for what was entered. Throws what is wrong with it. */
  toBody: (entered: Entered) => OrderChangeEntry;
}

/** Requests about the terms of an order name no type. */
export const typeOf = (subject: ChangeSubject) => (subject === 'Order_Change' ? {} : { changeType: subject });

/** What can be done with the requests of a subject. */
export function changeOperations<Entered, Given>(subject: ChangeSubject, { Dialog, given, toBody }: Entry<Entered, Given>) {
  const enter =
    (props: Pick<EntryProps<Entered, Given>, 'title' | 'rel' | 'given'>): Question<Entered> =>
    (asked) => <Dialog {...props} {...asked} />;
  const numbers = ({ businessNo }: OrderChange) => ({ businessNos: [businessNo], ...typeOf(subject) });
  return {
    add: operation({
      point: '新增',
      ask: (_nothing: undefined, { permissions }) => enter({ title: '新增', rel: permissions.perSearchRel }),
      send: (_nothing, entered) => call(vodidiOrder.addOrderChangeDetail, toBody(entered)),
    }),
    edit: operation({
      point: '修改',
      stays: true,
      ask: async (change: OrderChange, { permissions: { perSearchRel: rel } }) =>
        enter({ title: '修改', rel, given: await given(change, rel) }),
      send: ({ businessNo }, entered) => call(vodidiOrder.updateOrderChangeDetail, { ...toBody(entered), businessNo }),
    }),
    submit: operation({
      ...submitting,
      ask: '您确认要提交吗？',
      send: (change: OrderChange, _answer, { pageId }) =>
        call(vodidiOrder.submitOrderChangeDetail, { ...numbers(change), moduleId: pageId }),
    }),
    cancel: operation({
      ...cancelling,
      allows: (change: OrderChange) => !getBtnBusAuth(change).cancelDisabled,
      send: ({ businessNo }: OrderChange) => call(vodidiOrder.cancelOrderChangeDetail, { businessNo, ...typeOf(subject) }),
    }),
    approve: operation({
      ...approving,
      allows: (change: OrderChange) => !getBtnBusAuth(change).approvalDisabled,
      ask: () => approval({ canReject: true }),
      send: ({ businessNo }, { result, remark }) =>
        call(vodidiOrder.batchApprovalOrderChange, {
          ...{ auditState: result, approvalNos: [businessNo], approvalRemark: remark },
          ...typeOf(subject),
        }),
    }),
    remove: operation({
      ...deleting,
      allows: ({ deleteSign }: OrderChange) => Boolean(deleteSign),
      send: (change) => call(vodidiOrder.deleteOrderChangeDetail, numbers(change)),
    }),
  };
}
