import React from 'react';
import { call } from '@/api/endpoint';
import type { DocumentFamily, DocumentState, ManagedDocument } from '@/api/records/administration/documents';
import { vodidiControl } from '@/api/vodidiControl';
import { KtTextList } from '@/components/card/KtTextList';
import { labelOf } from '@/components/form/entries';
import { periodField } from '@/components/form/periodField';
import { waitFor } from '@/components/overlay/waitFor';
import { switchPoints, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { approvedKind } from '@/documents/approvedKind';
import { type Approval, atOnceVerdict, dialog } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { PreviewOrDownloadFile } from '@/components/viewer/attachments';
import { adminRules } from '../kit/adminRules';
import { namesFact } from '../kit/namesFact';
import { DocumentDialog } from './DocumentDialog';
import { levels, sources, uploaded } from './documentEntry';
import { renewing } from './nextCode';
import { publishing, releaseStates, releaseTabs } from './publishing';

// What is shown

/** Opens the file of a document. The server tells its path, since colleagues may have changed the file. */
const openFile = ({ managementId }: ManagedDocument, { permissions }: Page): Promise<boolean> =>
  waitFor('正在加载中...', async () => {
    const path = await vodidiControl.updateDocumentUrlById(withRel({ managementId }, permissions.perSwitchRel));
    if (!path) throw '该文件没有附件';
    return () => PreviewOrDownloadFile(unit.getUploadUrl(path));
  });

function facts(noun: string, document: ManagedDocument, page: Page): Fact[] {
  const { documentName, documentType, documentCode, versionNumber, confidentialityLevel, sourceType, billNo } = document;
  const { publisherName: staffName, publisherNo: staffNo, stationList } = document;
  const named: Fact[] = [
    [`${noun}名称`, documentName],
    [`${noun}编号`, documentCode],
    ['版本号', versionNumber],
    [`${noun}类型`, documentType],
  ];
  if (!page.isDetail) return named;
  const stations = stationList ?? [];
  return [
    ['申请单号', billNo],
    ...named,
    ['保密级别', labelOf(levels, confidentialityLevel)],
    ['发布人', staffLabel({ staffName, staffNo })],
    namesFact(
      '适用部门',
      stations.map(({ deptName }) => deptName),
      page,
    ),
    namesFact(
      '适用岗位',
      stations.map(({ deptName, stationName }) => [deptName, stationName].filter(Boolean).join(' ')),
      page,
    ),
    [`${noun}来源`, labelOf(sources, sourceType)],
    ...(sourceType === uploaded
      ? [{ label: `${noun}附件`, value: '查看', color: role.action, onPress: () => void openFile(document, page) }]
      : []),
  ];
}

/** The differences between a change and the published document, or else the author's description of them. */
function Changes({ doc: { differenceList, modifyContent } }: { doc: ManagedDocument }): React.ReactNode {
  const rows = (differenceList ?? []).map(({ position, differenceTypeName, content }) => ({
    // The server calls the first place "null".
    label: (position ?? '').replaceAll('null', '1'),
    value: [differenceTypeName, content].filter(Boolean).join(' '),
  }));
  if (rows.length) return <KtTextList title="修改内容" list={rows} />;
  return modifyContent ? <KtTextList list={[{ label: '修改内容', value: modifyContent }]} /> : null;
}

// Operations

const verdict = atOnceVerdict<Approval>({ result: 'Already_Ratify', remark: '' }, { result: 'Already_Fail', remark: '' });

const idsOf = ({ managementId }: ManagedDocument) => ({ ids: [managementId] });

const publish = operation({
  ...publishing,
  // The server expects this permission, while the button needs the one to change documents.
  point: switchPoints,
  buttonPoint: publishing.point,
  send: (document: ManagedDocument) => call(vodidiControl.updateDocumentRelease, idsOf(document)),
});

/** The tabs of changes. They are like those of new documents, but the states have other names. */
const changeTabs: Record<string, DocumentState> = {
  待提交: 'CHANGE_WAIT_EDIT',
  待审批: 'CHANGE_WAIT_AUDIT',
  待发布: 'CHANGE_WAIT_RELEASE',
  已变更: 'CHANGE_ALREADY_AUDIT',
  已失效: 'CHANGE_INVALID',
};
const changeStates = {
  waiting: 'CHANGE_WAIT_AUDIT',
  passed: 'CHANGE_WAIT_RELEASE',
  failed: 'CHANGE_INVALID',
  entered: ['CHANGE_WAIT_EDIT'],
} as const;

const isOfChange = ({ documentStatus = 'WAIT_SUBMIT' }: ManagedDocument): boolean => documentStatus.startsWith('CHANGE_');

/** New documents of a family, or changes of those that are published. */
function documentKind(noun: string, family: DocumentFamily, isChange: boolean): Kind<ManagedDocument> {
  const approvalType = `DOCUMENT_${family}_MANAGEMENT_APPROVAL`;

  const inState = ([title, documentStatus]: [string, DocumentState]) =>
    tab<ManagedDocument>({
      title,
      value: documentStatus,
      list: call(vodidiControl.listDocumentManagementPage, { managementType: family, documentStatus }),
      complete: withMakers,
      search: () => [
        { type: 'input', title: `${noun}名称`, name: 'documentName' },
        { type: 'input', title: `${noun}编号`, name: 'documentCode' },
        periodField,
      ],
      detail: ({ managementId, sourceFromId }) =>
        call(vodidiControl.getDocumentManagementById, { managementId: managementId ?? sourceFromId }),
      approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType }),
      owner: makerOf,
      facts: (document, page) => facts(noun, document, page),
      onDetail: { ...(isChange && { Extra: Changes }) },
    });

  const asked = { family, noun, isChange };
  return approvedKind({
    ...adminRules,
    title: isChange ? `${noun}变更` : noun,
    detailTitle: isChange ? `${noun}变更` : noun,
    subject: {
      value: isChange ? `${family}_CHANGE` : family,
      approvalType,
      has: (document) => document.managementType === family && isOfChange(document) === isChange,
    },
    tabs: Object.entries(isChange ? changeTabs : releaseTabs).map(inState),
    stateName: 'documentStatus',
    states: isChange ? changeStates : releaseStates,
    steps: { ...adminRules.steps, approve: { point: switchPoints, ask: () => verdict } },
    add: adding({
      needed: 'never',
      ask: ({ permissions }) => dialog(DocumentDialog, { ...asked, rel: permissions.perSearchRel }),
      send: ({ values, renew }, { pageId }) => renewing(call(vodidiControl.saveDocumentManagement, { ...values, moduleId: pageId }), renew),
    }),
    edit: editing({
      ask: (corrected: ManagedDocument, { permissions }) => dialog(DocumentDialog, { ...asked, corrected, rel: permissions.perSearchRel }),
      send: ({ managementId }, { values, renew }, { pageId }) =>
        renewing(call(vodidiControl.updateDocumentManagement, { ...values, managementId, moduleId: pageId }), renew),
    }),
    submit: (document, { pageId }) => call(vodidiControl.updateDocumentManagementSubmit, { ...idsOf(document), moduleId: pageId }),
    cancel: ({ managementId }) => call(vodidiControl.updateDocumentManagementByStatus, { managementId }),
    approve: (document, { result }) =>
      call(vodidiControl.updateBatchApprovalDocument, {
        approvalOperate: result === 'Already_Ratify' ? 'Agree' : 'Refuse',
        ...idsOf(document),
      }),
    remove: (document) => call(vodidiControl.updateBatchDeleteDocument, idsOf(document)),
    operations: ({ cancel }) => ({ WAIT_RELEASE: [cancel, publish], CHANGE_WAIT_RELEASE: [cancel, publish] }),
  });
}

/** The company's documents: files and regulations. */
export const documents = [
  documentKind('文件', 'FILE', false),
  documentKind('文件', 'FILE', true),
  documentKind('制度', 'SYSTEM', false),
  documentKind('制度', 'SYSTEM', true),
];
