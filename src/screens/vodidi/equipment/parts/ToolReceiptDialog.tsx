import React from 'react';
import type { HandTool, ToolReceipt } from '@/api/records/equipment/tools';
import { vodidiProduction } from '@/api/vodidiProduction';
import { departmentTreeField, staffChoice, staffField } from '@/components/business/staffFields';
import { namedChoice, textChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { pieces } from '../kit/pieces';

export interface ToolReceiptValues {
  depart?: Choice;
  productName?: Chosen<HandTool>;
  quantity?: Choice;
  staffName?: Choice & Partial<ReturnType<typeof staffChoice<ToolReceipt>>>;
}

interface Props extends Asked<ToolReceiptValues> {
  /** The request that is changed. */
  receipt?: ToolReceipt;
}

const entered = ({
  departmentId,
  departmentName,
  toolId,
  toolName,
  unitName,
  planQuantity,
  ...person
}: ToolReceipt): ToolReceiptValues => ({
  depart: namedChoice(departmentName, departmentId),
  productName: toolName ? { label: toolName, value: toolId, unitName } : undefined,
  quantity: textChoice(String(planQuantity ?? '')),
  staffName: person.staffId ? staffChoice(person) : undefined,
});

const rows = ({ productName: tool }: ToolReceiptValues): FormField<ToolReceiptValues>[] => [
  departmentTreeField('领用部门', 'depart'),
  {
    ...choiceField('工具名称', 'productName', 'toolName', choices(vodidiProduction.toolPull, 'toolName', 'toolId')),
    required: true,
    empties: ['quantity'],
  },
  { type: 'input', title: '计划量', name: 'quantity', required: true, number: pieces, attr: { suffix: tool?.unitName ?? '' } },
  staffField('领用人', 'staffName', { department: 'depart' }),
];

/** Asks for a tool, its quantity, and the department that gets it. */
export const ToolReceiptDialog = ({ receipt, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog<ToolReceiptValues>
    title={receipt ? '修改' : '申请'}
    list={(held) => rows(held)}
    values={receipt && entered(receipt)}
    onSubmit={onSubmit}
    close={close}
  />
);
