import React from 'react';
import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField, staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange, GivenValues } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import type { Asked } from '@/documents/ask';
import { daysText } from '../schedule/schedules';
import type { RestForm } from './restEntry';

interface Props extends Asked<RestForm> {
  title: string;
  /** The days are the user's own: nobody is chosen. */
  isOwn: boolean;
  given?: GivenValues<RestForm>;
  /** How many days somebody can take. */
  daysFor: (staffId: string) => Promise<number | undefined>;
}

const dayLength = 24 * 3600 * 1000;

const personFields = (): FormField<RestForm>[] => [
  departmentField('部门', 'departmentName', call(vodidiHuman.getDepartmentListByOrganizationStructure, {})),
  staffField('员工姓名', 'staffName', { department: 'departmentName', from: call(vodidiHuman.getStaffListInDepartment, {}) }),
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

/** Asks which days somebody takes off in return for overtime. */
export function RestDialog({ title, isOwn, given, daysFor, onSubmit, close }: Props): React.ReactNode {
  const dialog = React.useRef<KtDialog<RestForm>>(null);
  const [fields] = React.useState(() => [...(isOwn ? [] : personFields()), ...dayFields()]);
  const asked = React.useRef<unknown>(undefined);

  const change = ({ item, itemValues }: FormChange<RestForm>): void => {
    if (item.name !== 'departmentName' && item.name !== 'staffName') return;
    const staffId: string | undefined = itemValues.staffName?.value;
    asked.current = staffId;
    if (!staffId) return;
    void waitFor('正在加载中...', async () => {
      const availableDays = await daysFor(staffId);
      // By now somebody else may be chosen.
      if (asked.current === staffId) dialog.current?.setRelationValues({ availableDays });
    });
  };

  return <KtDialog<RestForm> ref={dialog} title={title} list={fields} values={given} onChange={change} onSubmit={onSubmit} close={close} />;
}
