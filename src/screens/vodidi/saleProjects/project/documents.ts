/*
 * Describes the documents of one project side as a Kind with five tabs, one for each state, all
 * built by inState. The add and edit forms collect a project, a name and one file, and
 * documentEntry flattens these into the record that saving and updating send. Submitting and
 * approving address a document by approveNo, while updating, cancelling and removing use its id.
 */
import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type {
  DocumentApproval,
  DocumentState,
  ProjectApplication,
  ProjectDocument,
  ProjectKind,
} from '@/api/records/saleProjects/saleProjects';
import { vodidiSale } from '@/api/vodidiSale';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { type Approval, form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { fileOf } from './DocumentFile';
import { periodOf } from './facts';
import type { ProjectSide } from './sides';

interface EnteredDocument {
  project?: Chosen<ProjectApplication>;
  docName?: Choice;
  file?: UploadEntry[];
}

const projectLabel = ({ projectName, projectNo }: Pick<ProjectDocument, 'projectName' | 'projectNo'>): string =>
  unit.getFormatShowName([projectName, projectNo]);

/** A document as it is sent: a file with its name and its project. */
export function documentEntry(
  { projectManageType }: ProjectKind,
  { project, docName, file }: EnteredDocument,
): ProjectKind & ProjectDocument {
  // Without a chosen project both lines read from an empty object, so the project's fields become
  // undefined and nothing throws.
  const { projectApplyId, projectNo, projectName, customerId, customerName } = project ?? {};
  const { managerId, managerName, projectStartDate, projectEndDate } = project ?? {};
  // Only the first path is sent, which matches the upload field's limit of one file (num: 1).
  return {
    projectManageType,
    projectApplyId,
    projectNo,
    projectName,
    customerId,
    customerName,
    managerId,
    managerName,
    projectStartDate,
    projectEndDate,
    documentName: docName?.value,
    wordPath: filePaths(file)[0],
  };
}

/**
 * Translates the result of the approval form into the server's words. A failed approval becomes
 * INVALID, the same word as the state of the 已失效 tab, but a rejection is sent as Reject although
 * the state of its tab is ALREADY_REJECT. The Record type makes a result without an entry a
 * compile error.
 */
const verdicts: Record<Approval['result'], DocumentApproval['approvalStatusEnum']> = {
  Already_Ratify: 'APPROVED',
  Already_Fail: 'INVALID',
  ALREADY_REJECT: 'Reject',
};

/**
 * Decides on two operations below: removing a document, and cancelling one that is already
 * approved.
 */
const isOwn = ({ createType }: ProjectDocument): boolean => createType === 'ADD';

function enteringFor({ projectManageType }: ProjectSide) {
  // Offers only projects of this side's type. The value of a choice is projectNo, so edit has to
  // preset the same key.
  const projects = () => choices(vodidiSale.getProjectApplyPage, projectLabel, 'projectNo', { projectManageType });

  const fields = (): FormField<EnteredDocument>[] => [
    { ...choiceField('项目', 'project', 'projectName', projects()), required: true },
    { type: 'input', title: '文档名称', name: 'docName', required: true, attr: { placeholder: '请输入' } },
    { type: 'upload', title: '上传文件', name: 'file', required: true, attr: { fileType: 'all', num: 1 } },
  ];

  const add = adding({
    needed: 'never',
    ask: () => form<EnteredDocument>('新增', fields()),
    send: (entered) => call(vodidiSale.saveDocument, documentEntry({ projectManageType }, entered)),
  });

  const edit = editing({
    needed: 'never',
    type: 'white',
    // The document itself serves as the chosen project, because it carries the project fields that
    // documentEntry reads. If the field is left alone, the same project is sent again. A document
    // without a path starts with an empty upload list instead of an entry without a url.
    ask: (document: ProjectDocument) =>
      form<EnteredDocument>('修改', fields(), {
        project: { ...document, label: projectLabel(document), value: document.projectNo },
        docName: document.documentName,
        file: document.wordPath ? [{ url: document.wordPath }] : [],
      }),
    // documentEntry does not return an id, so the id of the edited document is added here.
    send: ({ id }, entered) => call(vodidiSale.updateDocument, { ...documentEntry({ projectManageType }, entered), id }),
  });

  return { add, edit };
}

/** The documents of projects: the application books, and uploaded files. */
export function documentsOf(side: ProjectSide): Kind {
  const { projectManageType, name, documentPageId } = side;
  const File = fileOf(side);

  // The state does three jobs: it is the tab's value, the filter of its list, and the test for
  // whether there is an approval to show.
  const inState = (title: string, documentStatus: DocumentState) =>
    tab<ProjectDocument>({
      title,
      value: documentStatus,
      list: call(vodidiSale.getDocumentPage, { projectManageType, documentStatus }),
      search: () => [
        { type: 'input', title: '文档名称', name: 'documentName' },
        { type: 'input', title: '项目编号', name: 'projectNo' },
        periodField,
      ],
      // A record may come with only a dispatchNo, which is then sent as approveNo. The id wins if
      // both are there.
      detail: ({ id, dispatchNo }) => call(vodidiSale.getDocumentDetail, id ? { id } : { approveNo: dispatchNo }),
      // A document that has not been submitted has no approval yet.
      approvals: ({ approveNo }) =>
        documentStatus === 'WAIT_SUBMIT' ? undefined : { billNo: approveNo, approvalType: `${projectManageType}_DOCUMENT` },
      owner: ({ customerName, createDate }) => ({ company: { name: customerName, date: unit.formatDate(createDate) } }),
      facts: (document) => [
        ['项目名称', document.projectName],
        ['项目编号', document.projectNo],
        ['项目经理', document.managerName],
        ['项目周期', periodOf(document.projectStartDate, document.projectEndDate)],
      ],
      CardExtra: File,
      onDetail: { Extra: File },
    });
  return approvedKind({
    title: `${name}文档`,
    pageId: documentPageId,
    tabCount: 5,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('已驳回', 'ALREADY_REJECT'),
      inState('待审批', 'WAIT_APPROVAL'),
      inState('已通过', 'APPROVED'),
      inState('已失效', 'INVALID'),
    ],
    stateName: 'documentStatus',
    states: { waiting: 'WAIT_APPROVAL', passed: 'APPROVED', failed: 'INVALID' },
    canReject: true,
    steps: {
      all: { needed: 'never' },
      submit: { point: '修改' },
      cancel: { point: '修改' },
      remove: { allows: (document: ProjectDocument) => isYes(document.deleteSign) && isOwn(document) },
    },
    ...enteringFor(side),
    // The endpoint takes a list of numbers, so the single approveNo is wrapped in an array. The
    // same holds for approve and remove below.
    submit: ({ approveNo }, { pageId }) => call(vodidiSale.documentSubmit, { projectManageType, approveNos: [approveNo], pageId }),
    cancel: ({ id }) => call(vodidiSale.cancelDocument, { id }),
    approve: ({ approveNo }, { result, remark }) =>
      call(vodidiSale.batchApproveDocument, {
        projectManageType,
        approveNos: [approveNo],
        approvalStatusEnum: verdicts[result],
        approvalRemark: remark,
      }),
    remove: ({ id }) => call(vodidiSale.deleteDocument, { ids: [id] }),
    // Keeps the settings of the usual cancel step and replaces only its allows, so an approved
    // document can be cancelled just when its createType is ADD.
    operations: ({ cancel }) => ({ APPROVED: [cancel && { ...cancel, allows: isOwn }] }),
  });
}
