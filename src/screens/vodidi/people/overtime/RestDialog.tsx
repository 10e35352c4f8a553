import React from 'react';
import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { daysText } from '../schedule/schedules';
import type { RestForm } from './restEntry';

interface Props extends Asked<RestForm> {
  title: string;
  /** The days off are for the user, so that nobody has to be chosen. */
  isOwn: boolean;
  given?: GivenValues<RestForm>;
  /** Reads how many days a person can take off. */
  daysFor: (staffId: string) => Promise<number | undefined>;
}

const dayLength = 24 * 3600 * 1000;

const personFields = (daysFor: Props['daysFor']): FormField<RestForm>[] => [
  departmentField('部门', 'departmentName', call(vodidiHuman.getDepartmentListByOrganizationStructure, {})),
  {
    ...staffField('员工姓名', 'staffName', { department: 'departmentName', from: call(vodidiHuman.getStaffListInDepartment, {}) }),
    follow: async ({ staffName }) => (staffName?.value ? { availableDays: await daysFor(staffName.value) } : undefined),
  },
];

const dayFields = (): FormField<RestForm>[] => [
  {
    type: 'input',
    title: '可调休天数',
    name: 'availableDays',
    required: true,
    attr: { readOnly: true, suffix: '天', placeholder: '' },
    within: { row: 'staffName', as: 'staffId' },
  },
  {
    type: 'daterange',
    title: '调休日期',
    name: 'date',
    isMarked: true,
    attr: { multiple: true, placeholder: '请选择调休日期', minDate: new Date(Date.now() + dayLength), format: daysText },
  },
];

/** Asks for days off in return for overtime. */
export function RestDialog({ title, isOwn, given, daysFor, onSubmit, close }: Props): React.ReactNode {
  const [fields] = React.useState(() => [...(isOwn ? [] : personFields(daysFor)), ...dayFields()]);
  return <KtDialog<RestForm> title={title} list={fields} values={given} onSubmit={onSubmit} close={close} />;
}
