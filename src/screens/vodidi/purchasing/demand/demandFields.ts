import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { documentUpload } from '@/components/form/uploadFields';
import type { DemandHead } from './productDemand';

/** The fields for the department that needs something, and for the person who asks for it. */
export const requesterFields = (): FormField<DemandHead>[] => [
  departmentField('部门名称', 'departmentName', call(vodidiHuman.selectAllMainDepartment, {})),
  staffField('需求人', 'staffName', { department: 'departmentName' }),
];

export const attachmentFields: FormField<DemandHead>[] = [
  { type: 'upload', title: '附件', name: 'file', attr: documentUpload },
  { type: 'input', title: '附件标题', name: 'orderAccessoryName', attr: { placeholder: '请输入', maxLen: 50 } },
];
