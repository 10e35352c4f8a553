import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { staffLabel } from '@/vocabulary/staff';
import { documentUpload } from '../../ordering/kit/dialogs/UploadFile';
import type { DemandHead } from './productDemand';

/** For which department something is needed, and who says so. Another department has other people. */
export const requesterFields = (rel: PermissionRecord): FormField<DemandHead>[] => [
  {
    ...choiceField(
      '部门名称',
      'departmentName',
      'departmentName',
      choices(vodidiHuman.selectAllMainDepartment, 'departmentName', 'departmentId', () => withRel({}, rel)),
    ),
    required: true,
  },
  {
    ...choiceField(
      '需求人',
      'staffName',
      'staffName',
      choices(vodidiHuman.getAllStaffByDepartmentId, staffLabel, 'staffId', () => withRel({}, rel)),
    ),
    required: true,
    within: { row: 'departmentName', as: 'departmentId' },
  },
];

export const attachmentFields: FormField<DemandHead>[] = [
  { type: 'upload', title: '附件', name: 'file', attr: documentUpload },
  { type: 'input', title: '附件标题', name: 'orderAccessoryName', attr: { placeholder: '请输入', maxLen: 50 } },
];
