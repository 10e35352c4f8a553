import { isYes } from '@/core/flags';
import React from 'react';
import { call } from '@/api/endpoint';
import type { OtherMatter, OtherMatterState } from '@/api/records/administration/otherMatters';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { UploadPicker } from '@/components/form/UploadPicker';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { approval, dialog, form } from '@/documents/ask';
import { type Fact, ownIn, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { TemplatePage, TemplateVerdict } from '@/documents/TemplatePage';
import { adding, editing } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { givenMatter, otherMatterEntry, otherMatterFields, type OtherMatterForm, picturesOf } from './otherMatterForm';

/** Everybody can enter a request. The server decides on all else. */
const entering = { point: '查询', needed: 'never' } as const;

// Entering

const add = adding({
  ...entering,
  title: '新增',
  ask: () => form<OtherMatterForm>('新增', otherMatterFields()),
  send: (values, page) => call(vodidiPersonal.addOtherData, otherMatterEntry(values, page)),
});

const edit = editing({
  ...entering,
  title: '修改',
  type: 'white',
  ask: (matter: OtherMatter) => form<OtherMatterForm>('修改', otherMatterFields(), givenMatter(matter)),
  send: ({ id }, values, page) => call(vodidiPersonal.updateApproval, { ...otherMatterEntry(values, page), id }),
});

// The page for a template

const hasPage = ({ enableTemplate }: OtherMatter): boolean => enableTemplate === 'TAKE_EFFECT';

async function pageOf({ id }: OtherMatter, { read }: Page): Promise<string> {
  const path = await read(call(vodidiPersonal.viewApplication, { id }));
  if (!path) throw '模版不存在,请刷新列表';
  return unit.getUploadUrl(path);
}

const view = operation({
  ...entering,
  title: '查看',
  type: 'white',
  changesNothing: true,
  isFor: hasPage,
  ask: async (matter: OtherMatter, page) => dialog(TemplatePage, { url: await pageOf(matter, page) }),
});

// What is shown

function facts(matter: OtherMatter, { isDetail }: Page): Fact[] {
  const { approveNo, title, content, approvalUser, approvalUserNo, enableTemplate } = matter;
  const pictures = picturesOf(matter);
  return [
    { label: '申请单号', value: approveNo, type: 'orderName' },
    ['标题', title],
    ['审批人', staffLabel({ staffName: approvalUser, staffNo: approvalUserNo })],
    ...(isDetail
      ? ([
          ['内容', content],
          ['页面模板', enableTemplate === 'TAKE_EFFECT' ? '启用' : '停用'],
          ...(pictures.length ? [{ label: '图片', render: () => <UploadPicker disabled list={pictures} previewWidth={56} /> }] : []),
        ] satisfies Fact[])
      : []),
  ];
}

/** Reads a request by its number. Documents that are linked to it open it with the tab in which it is listed. */
const readMatter = ({ approveNo, dispatchNo, checkedTab }: OtherMatter & RouteParams & { checkedTab?: OtherMatterState }) => ({
  method: async (asked: { businessNo?: string }) => {
    const matter = await vodidiPersonal.getOtherApprovalByBusinessNo(asked);
    return matter && { ...matter, workflowFlag: matter.workflowFlag ?? checkedTab };
  },
  body: { businessNo: approveNo ?? dispatchNo },
});

const inState = (title: string, workflowFlag: OtherMatterState) =>
  tab<OtherMatter>({
    title,
    value: workflowFlag,
    list: (page) => call(ownIn(page, vodidiPersonal.listOtherApproval), { workflowFlag, moduleState: 'admin_center' }),
    search: () => [{ type: 'input', title: '申请单号', name: 'approveNo' }, { type: 'input', title: '标题', name: 'title' }, periodField],
    complete: withMakers,
    detail: readMatter,
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: 'AdminCenterOtherApproval' }),
    owner: makerOf,
    facts,
  });

/** Requests of the staff that a colleague has to approve. Costs, prepayments and purchases can be linked to them. */
export const otherMatters = approvedKind({
  title: '其他事务',
  pageId: 2918,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Approval_Wait'),
    inState('已批准', 'Approval_Agree'),
    inState('已失效', 'Approval_Refuse'),
  ],
  stateName: 'workflowFlag',
  states: { waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Approval_Refuse' },
  add,
  edit,
  steps: {
    all: { point: switchPoints, needed: 'never' },
    cancel: { allows: ({ canCel }: OtherMatter) => isYes(canCel) },
    approve: {
      ask: async (matter: OtherMatter, page: Page) =>
        hasPage(matter)
          ? dialog(TemplateVerdict, { canReject: true, url: await pageOf(matter, page) })
          : approval({ canReject: true, missing: '请填写审批结果' }),
    },
    remove: { type: 'white' },
  },
  submit: ({ id }, { pageId }) => call(vodidiPersonal.updateBatchSubmit, { ids: [id], moduleId: pageId }),
  cancel: ({ id, approveNo, workflowFlag }) => call(vodidiPersonal.cancel, { id, approveNo, workflowFlag }),
  approve: ({ id }, { next, remark }) => call(vodidiPersonal.approveList, [{ id, workflowFlag: next, approveExplain: remark }]),
  remove: ({ id }) => call(vodidiPersonal.deleteApproval, { id, deleteFlag: 'INVALID' }),
  operations: ({ submit, cancel, approve, remove }) => ({
    WAIT_SUBMIT: [remove, edit, submit],
    ALREADY_REJECT: [remove, edit, submit],
    Approval_Wait: [cancel, edit, view, approve],
    Approval_Agree: [view],
  }),
});
