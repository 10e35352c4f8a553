import React from 'react';
import type { DispatchRecord, WarehouseStaff } from '@/api/records/receiving/dispatch';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { staffLabel } from '@/vocabulary/staff';
import { addJob, isJob, type Job, positionOf, type PositionNames, type Role, roleNames, workerField } from './roles';
import { LinesForm } from '@/components/form/LinesForm';

interface Props extends Asked<Job[]> {
  /** What the company calls the positions, by the system's names. */
  names?: PositionNames;
  /** Those who were sent to the plan already. */
  sent?: DispatchRecord[];
  /** Whoever was added stays chosen in the form. */
  keepsChoice?: boolean;
  /** Staff are sent by name and number, not by name alone. */
  isNumbered?: boolean;
}

interface JobValues {
  type?: Choice;
  staffName?: Chosen<WarehouseStaff>;
}

/** "派工": who is to move the goods of a plan. */
export class DispatchModal extends React.Component<Props> {
  private lines: LinesForm<Job, JobValues> | null = null;
  private added: JobValues = {};

  private get sent(): Job[] {
    const jobs = (this.props.sent ?? []).filter(isJob);
    return roleNames.flatMap((role) => jobs.filter(({ dispatchType }) => dispatchType === role));
  }

  private positionOf(role: Role): string {
    return positionOf(role, this.props.names ?? {});
  }

  private fields = (_jobs: Job[], { type }: JobValues): FormField<JobValues>[] => {
    const items = roleNames.map((value) => ({ label: this.positionOf(value), value }));
    return [
      { type: 'picker', title: '岗位', name: 'type', required: true, attr: { placeholder: '请选择岗位', items }, empties: ['staffName'] },
      workerField('姓名', type?.value),
    ];
  };

  /** Nobody is chosen while the list is empty: whoever was taken off it would come back with the next press. */
  private valuesFor = (jobs: Job[]): JobValues => {
    const { type, staffName } = this.props.keepsChoice && jobs.length ? this.added : {};
    return { type, staffName };
  };

  private add = ({ type, staffName: person = {} }: JobValues, jobs: Job[], take: (changed: Job[]) => void): void => {
    const { staffId, staffNo } = person;
    const staffName = this.props.isNumbered ? staffLabel(person) : person.staffName;
    const result = addJob(jobs, { dispatchType: type?.value, staffId, staffName, staffNo });
    if (typeof result === 'string') throw result;
    this.added = { type, staffName: person };
    take(result);
  };

  private submit = (): void =>
    this.lines?.submit((jobs) => {
      if (!jobs.length) throw '请添加数据';
      this.props.onSubmit(jobs);
    });

  private columns = (remove: (index: number) => void): TableColumn<Job>[] => [
    { name: '岗位', render: ({ row }) => this.positionOf(row.dispatchType) },
    { name: '姓名', key: 'staffName' },
    { name: '操作', width: 70, render: ({ row, index }) => <DeleteIcon name={row.staffName ?? ''} onPress={() => remove(index)} /> },
  ];

  override render(): React.ReactNode {
    return (
      <KtDialog title="派工" holds={false} onSubmit={this.submit} close={this.props.close}>
        <LinesForm<Job, JobValues>
          ref={(lines) => void (this.lines = lines)}
          fields={this.fields}
          valuesFor={this.valuesFor}
          selected={this.sent}
          add={this.add}
          renderLines={(jobs, remove) => jobs.length > 0 && <KtTable columns={this.columns(remove)} data={jobs} />}
        />
      </KtDialog>
    );
  }
}
