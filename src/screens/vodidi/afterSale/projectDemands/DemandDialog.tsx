import React from 'react';
import type { ProjectDemand, ProjectDemandLine } from '@/api/records/afterSale/projectDemands';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import type { Asked } from '@/documents/ask';
import { companyField } from '../../saleProjects/project/choiceFields';

interface Customer {
  customer?: Choice;
}

interface LineForm {
  demandName?: Choice;
  demandDesc?: Choice;
}

export type EnteredDemand = Entered<Customer, ProjectDemandLine>;

interface Props extends Asked<EnteredDemand> {
  /** The demand that is changed. */
  given?: ProjectDemand;
}

const lineFields: FormField<LineForm>[] = [
  { type: 'input', title: '项目需求名称', name: 'demandName', required: true },
  { type: 'input', title: '需求说明', name: 'demandDesc', required: true, attr: { numberOfLines: 3 } },
];

function addLine(lines: ProjectDemandLine[], values: LineForm): ProjectDemandLine[] {
  const demandName = textOf(values.demandName);
  if (lines.some((line) => line.demandName === demandName)) throw '项目需求不能重复添加';
  return [...lines, { demandName, demandDesc: textOf(values.demandDesc) }];
}

/** Asks for a customer, and for the needs of their project. */
export const DemandDialog = ({ given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<Customer, ProjectDemandLine, LineForm>
    title={given ? '修改' : '新增'}
    head={() => [{ ...companyField('customer'), required: true }]}
    fields={() => lineFields}
    add={addLine}
    given={
      given && {
        // A customer without a name couldn't be seen, and has to be chosen again.
        head: { customer: given.customerName ? { label: given.customerName, value: given.customerId } : undefined },
        lines: given.itemDTOS ?? [],
      }
    }
    titleOf={(index) => `项目需求${index + 1}`}
    describe={({ demandName, demandDesc }) => [
      { label: '项目需求名称', value: demandName || '-' },
      { label: '需求说明', value: demandDesc || '-' },
    ]}
    refusal="请添加项目需求"
    onSubmit={onSubmit}
    close={close}
  />
);
