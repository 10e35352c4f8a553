/*
 * Describes requests for development work as one kind of document: its tabs, its search, the facts
 * shown and the call behind each step. The dialog returns a draft, which improvementBody checks
 * and converts before anything is sent. Most steps name a request by its approval number, but
 * changing it and fetching its document go by id. Once a request is approved it is treated as a
 * project and shows another number.
 */
import React from 'react';
import { View } from 'react-native';
import { call } from '@/api/endpoint';
import type { Improvement, ImprovementState } from '@/api/records/saleProjects/improvements';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { OfficeFilePage } from '@/components/viewer/OfficeFilePage';
import { unit } from '@/core/unit';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { approvalEnum, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, closing, editing } from '@/documents/usual';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { ImprovementDialog } from './ImprovementDialog';
import { improvementBody, itemsOn, priorities } from './improvementForm';

/**
 * Wraps the number in a list, as the calls for submitting, cancelling, approving, closing and
 * removing share this form.
 */
const numbersOf = ({ approveNo }: Improvement) => ({ approveNos: [approveNo] });

const add = adding({ ask: () => dialog(ImprovementDialog, {}), send: (draft) => call(vodidiSale.improveSaveData, improvementBody(draft)) });

const edit = editing({
  point: '编辑',
  title: '修改',
  type: 'white',
  ask: (request: Improvement) => dialog(ImprovementDialog, { request }),
  // The request goes into improvementBody as well, so that a date nobody changed is sent back in
  // the server's own notation and not with the dashes of the form. The id is added because the
  // body has none.
  send: (request, draft) => call(vodidiSale.improveUpdateById, { ...improvementBody(draft, request), id: request.id }),
});

/**
 * The question replaces whatever the usual closing brings, because it comes after the spread.
 */
const close = operation({
  ...closing,
  ask: '您确认要结案吗？',
  send: (request: Improvement) => call(vodidiSale.improveBatchClose, numbersOf(request)),
});

/** Shows the request as a document. */
const view = operation({
  point: '查询',
  title: '查看',
  type: 'white',
  changesNothing: true,
  // Uses the path that came with the request and asks the server for one only if that is missing
  // or empty. If there is still none, the message is thrown and no viewer opens. Otherwise the
  // result is a function that draws the viewer, closed through what it is given.
  ask: async ({ id, wordPath }: Improvement, page) => {
    const path = wordPath || (await page.read(call(vodidiSale.improveDocument, { id })));
    if (!path) throw '暂无可查看的文件';
    return (asked) => <OfficeFilePage url={unit.getUploadUrl(path)} title="查看" onClose={asked.close} />;
  },
});

const search: FormField[] = [
  { type: 'input', title: '项目名称', name: 'projectName' },
  { type: 'input', title: '对接人', name: 'managerName' },
  { type: 'picker', title: '需求优先级', name: 'priority', attr: { items: priorities, showAll: true } },
];

/**
 * Files are items of the annex_note topic that have a url; an item without one could not be
 * previewed.
 */
const attachmentsOf = ({ itemDTOS }: Improvement): Fact => {
  const attachments = itemsOn(itemDTOS ?? [], 'annex_note').filter(({ url }) => url);
  // Without files the fact keeps its label and gets an empty value, so there is no empty view to
  // draw.
  if (!attachments.length) return { label: '附件', value: '' };
  const render = (): React.ReactNode => (
    <View>
      {attachments.map(({ url, attachment }, index) => (
        <AccessoryPreview key={index} files={[url ?? '']} name={attachment} />
      ))}
    </View>
  );
  return { label: '附件', render };
};

const inState = (title: string, state: ImprovementState) => {
  // Approved and closed requests are the two states that show the project number; the others show
  // the approval number.
  const isProject = state === 'APPROVED_AUDIT' || state === 'CLOSED';
  // Kept as a function of its own because the rows use it as it is, while the detail page adds the
  // attachments.
  const facts = ({ approveNo, projectNo, projectName, managerName, priority }: Improvement): Fact[] => [
    isProject ? ['项目单号', projectNo] : ['申请单号', approveNo],
    ['项目名称', projectName],
    ['对接人', managerName],
    ['需求优先级', priority],
  ];
  return tab({
    title,
    value: state,
    list: call(vodidiSale.improvePage, { tabValue: state }),
    // A record without approveNo is looked up by its dispatchNo; the id is sent in either case.
    detail: ({ id, approveNo, dispatchNo }) => call(vodidiSale.improveDetail, { id, approveNo: approveNo ?? dispatchNo }),
    search: () => search,
    owner: ({ customerName }) => ({ company: { name: customerName } }),
    facts,
    onDetail: { facts: (request) => [...facts(request), attachmentsOf(request)] },
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: 'SALE_IMPROVE_APPROVE' }),
    showsRow: true,
  });
};

/** Development work that customers ask for. */
export const improvements = approvedKind({
  title: '改进需求',
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'Submit_Wait'),
    inState('待审批', 'WAIT_AUDIT'),
    inState('已通过', 'APPROVED_AUDIT'),
    inState('已结案', 'CLOSED'),
    inState('已失效', 'INVALID_AUDIT'),
  ],
  stateName: 'tabValue',
  states: { entered: ['Submit_Wait'], waiting: 'WAIT_AUDIT', passed: 'APPROVED_AUDIT', failed: 'INVALID_AUDIT' },
  canReject: true,
  steps: { submit: { ask: '您确认要提交吗？' }, remove: onceSigned },
  add,
  edit,
  // Submitting is the one step that also needs the id of the page, sent as moduleId.
  submit: (request, { pageId }) => call(vodidiSale.improveSubmit, { ...numbersOf(request), moduleId: pageId }),
  cancel: (request) => call(vodidiSale.improveBatchCancel, numbersOf(request)),
  approve: (request, { result, remark }) =>
    call(vodidiSale.improveApprove, { ...numbersOf(request), approvalEnum: approvalEnum[result], approvalRemark: remark }),
  remove: (request) => call(vodidiSale.improveBatchDelete, numbersOf(request)),
  // Viewing is possible while a request waits, after approval and after closing. For closed
  // requests a copy of view without its type is used, so the shared operation keeps its white look
  // in the other two states.
  operations: ({ cancel, approve }) => ({
    WAIT_AUDIT: [cancel, view, approve],
    APPROVED_AUDIT: [view, close],
    CLOSED: [{ ...view, type: undefined }],
  }),
});
