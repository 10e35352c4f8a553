import { call } from '@/api/endpoint';
import type { CourseKind } from '@/api/records/people/study';
import type { MaterialState, StudyMaterial, StudyMaterialEntry } from '@/api/records/people/studyMaterials';
import { vodidiControl } from '@/api/vodidiControl';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { pathOf, snapshotOf } from '@/components/form/uploads';
import { switchPoints } from '@/components/page/permissions';
import { extensionOf } from '@/core/fileKinds';
import { unit } from '@/core/unit';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { approvalOperate, form } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { MaterialFile } from './MaterialFile';

/** The server's number of the system to which all materials belong. */
const sysId = '1';

const named = ({ id }: StudyMaterial) => ({ ids: [id], sysId });

// Entering

const kinds: { label: string; value: CourseKind; files: string; extensions: string[] }[] = [
  { label: '文档', value: 'DOCUMENT', files: '文件', extensions: ['doc', 'docx', 'pdf', 'xls', 'xlsx', 'ppt', 'pptx'] },
  { label: '视频', value: 'VIDEO', files: '视频', extensions: ['mp4'] },
];

/** Why a file has the wrong type for this kind of material. */
export function fileFault(path: string, kind?: CourseKind | null): string | undefined {
  const { files, extensions = [] } = kinds.find(({ value }) => value === kind) ?? {};
  if (!files) return '请先选择类型';
  return extensions.includes(extensionOf(path)) ? undefined : `${files}类型,请选择(${extensions.join(',')})格式`;
}

interface MaterialForm {
  fileType?: Choice;
  fileName?: Choice;
  fileUrl?: UploadEntry[];
}

function rowsFor(kind?: CourseKind | null): FormField<MaterialForm>[] {
  let chosen = kind;
  const names = choices(vodidiControl.listProfileNameHistoryPage, 'name', 'name', { needFiltered: true });
  const name = select('资料名称', 'fileName', 'fileName', names);
  return [
    {
      type: 'select',
      title: '类型',
      name: 'fileType',
      required: true,
      attr: { showSearchBar: false, list: kinds },
      onChange: (entry?: Choice) => void (chosen = entry?.value),
    },
    { ...name, required: true, attr: { ...name.attr, placeholder: '请输入或选择', showAdd: true } },
    {
      type: 'upload',
      title: '上传附件',
      name: 'fileUrl',
      required: true,
      attr: {
        fileType: 'all',
        onlyFiles: true,
        num: 1,
        options: { thumbnail: true },

        beforeRead: (file: { name?: string; path: string }) => {
          const fault = fileFault(file.name || file.path, chosen);
          if (fault) unit.Toast.show(fault);
          return !fault;
        },
      },
    },
  ];
}

/** A material as it is sent. An unchanged file keeps its size and its picture. */
export function materialEntry({ fileType, fileName, fileUrl }: MaterialForm, moduleId: number, before?: StudyMaterial): StudyMaterialEntry {
  const [file = ''] = fileUrl ?? [];
  const filePath = pathOf(file);
  const fault = fileFault(filePath, fileType?.value);
  if (fault) throw fault;
  const { size, picture } =
    typeof file === 'string'
      ? { size: before?.uploadFileSize, picture: before?.coverPath }
      : { size: file.size, picture: snapshotOf(file) };
  return { fileName: textOf(fileName), filePath, uploadFileSize: size || '', coverPath: picture ?? '', moduleId, sysId };
}

const add = adding({
  denied: '没有新增权限',
  ask: () => form<MaterialForm>('新增', rowsFor()),
  send: (entered, { pageId }) => call(vodidiControl.saveMyProfile, materialEntry(entered, pageId)),
});

const edit = editing({
  needed: 'never',
  ask: (material: StudyMaterial) =>
    form<MaterialForm>('修改', rowsFor(material.materialType), {
      fileType: material.materialType,
      fileName: material.fileName,
      fileUrl: material.filePath ? [material.filePath] : [],
    }),
  send: (material, entered, { pageId }) =>
    call(vodidiControl.updateMyProfile, { ...materialEntry(entered, pageId, material), id: material.id }),
});

// What is shown

/** The states of approved materials, which have another number. */
const approved: unknown[] = ['LISTED', 'UNDERCARRIAGE'] satisfies MaterialState[];

const facts = ({ profileStatus, approvalNo, approveNo, businessNo, materialType }: StudyMaterial): Fact[] => [
  approved.includes(profileStatus) ? ['批准单号', approvalNo] : ['申请单号', approveNo || businessNo],
  ['类型', labelOf(kinds, materialType)],
];

const inState = (title: string, profileStatus: MaterialState) =>
  tab<StudyMaterial>({
    title,
    value: profileStatus,
    list: call(vodidiControl.listProfileManagePage, { profileStatus }),
    complete: withMakers,
    search: () => [{ type: 'input', title: '资料名称', name: 'fileName' }, periodField],
    detail: ({ approveNo, businessNo, dispatchNo }) =>
      call(vodidiControl.getProfileManageByBillNo, { approveNo: approveNo || businessNo || dispatchNo }),
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: 'PROFILE_APPROVE' }),
    owner: makerOf,
    facts,
    CardExtra: MaterialFile,
    onDetail: { Extra: MaterialFile },
  });

// Operations

const takeOff = operation({
  point: switchPoints,
  title: '下架',
  type: 'white',
  ask: '您确认要下架吗?',
  send: (material: StudyMaterial) => call(vodidiControl.updateUndercarriageMyProfile, named(material)),
});

const list = operation({
  point: switchPoints,
  title: '上架',
  ask: '您确认要上架吗?',
  send: (material: StudyMaterial) => call(vodidiControl.updateListingMyProfile, named(material)),
});

/** Documents and films that the staff share for others to learn from. */
export const studyMaterials = approvedKind({
  title: '学习资料',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('已驳回', 'ALREADY_REJECT'),
    inState('待审批', 'WAIT_AUDIT'),
    inState('已上架', 'LISTED'),
    inState('已下架', 'UNDERCARRIAGE'),
    inState('已失效', 'ALREADY_FAIL'),
  ],
  stateName: 'profileStatus',
  states: { waiting: 'WAIT_AUDIT', passed: 'LISTED', failed: 'ALREADY_FAIL' },
  canReject: true,
  add,
  edit,
  // Whoever has contributed something can also submit it or take it back.
  steps: { ...bySwitch, submit: { ...bySwitch.submit, needed: 'never' }, cancel: { ...bySwitch.cancel, needed: 'never' } },
  submit: (material, { pageId }) => call(vodidiControl.saveMyProfileBatchSubmit, { ...named(material), pageId }),
  cancel: (material) => call(vodidiControl.updateCancelMyProfile, named(material)),
  approve: (material, { result, remark }) =>
    call(vodidiControl.updateBatchApprovalProfile, {
      ...named(material),
      approvalOperate: approvalOperate[result],
      approvalRemark: remark,
    }),
  remove: (material) => call(vodidiControl.deleteMyProfile, named(material)),
  operations: () => ({ LISTED: [takeOff], UNDERCARRIAGE: [list] }),
});
