/*
 * Collects the staff for a plan in a dialog: a position and a person are chosen, and the add
 * button turns the pair into a job in the table below. `showModal` puts the plan and its earlier
 * records into state before the dialog opens. `change` keeps `role` in step with the chosen
 * position, and `fields` builds the staff row from it. Submitting passes the jobs and the plan to
 * `onOk` and leaves the dialog open.
 */
import React from 'react';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { addJob, isJob, type Job, type Role, roleNames, roles, staffField } from '../dispatch/roles';
import { DeleteIcon } from '../dispatch/StaffRow';
import type { DispatchRecord } from './dispatchApi';

interface Props<Plan> {
  rel: PermissionRecord;
  /** Gets those who are to work on the plan. The screen closes the dialog once the server has them. */
  onOk: (jobs: Job[], plan: Plan) => void;
  close?: () => void;
}

interface State<Plan> {
  plan?: Plan;
  jobs: Job[];
  /** Whose position the person is chosen by. */
  role?: Role;
}

/** "派工": who is to move the goods of a plan. */
export class DispatchModal<Plan = unknown> extends React.Component<Props<Plan>, State<Plan>> {
  override state: State<Plan> = { jobs: [] };
  private dialog: KtDialog | null = null;
  private form: KtDialogPageList | null = null;

  /** Opens with those who were sent to the plan already. */
  showModal = (plan: Plan, records: DispatchRecord[] = []): void => {
    const sent = records.filter(isJob);
    // Groups the jobs in the order of `roleNames`. If that order is LOADER, STORAGE, the records
    // STORAGE 1, LOADER 1, STORAGE 2 become LOADER 1, STORAGE 1, STORAGE 2.
    const jobs = roleNames.flatMap((role) => sent.filter(({ dispatchType }) => dispatchType === role));
    // The dialog opens in the callback, when the new plan and jobs are already in state. Resetting
    // `role` keeps a position from an earlier opening out of the staff row.
    this.setState({ plan, jobs, role: undefined }, () => this.dialog?.show());
  };

  closeModal = (): void => this.dialog?.close();

  private get fields(): FormField[] {
    const { role } = this.state;
    const items = roleNames.map((value) => ({ label: roles[value].position, value }));
    return [
      { type: 'picker', title: '岗位', name: 'type', required: true, attr: { placeholder: '请选择岗位', items } },
      { ...staffField('姓名', role, this.props.rel), required: true },
    ];
  }

  private change = ({ item }: FormChange): void => {
    if (item.name !== 'type') return;
    // A person chosen under the former position must not be added under the new one.
    this.form?.clearValues(['staffName']);
    this.setState({ role: item['type']?.value });
  };

  private add = ({ type, staffName: person }: FormValues): void => {
    const { staffId, staffName, staffNo } = person;
    // The result is either a text that says why the person cannot be added, or the new list. After
    // a refusal the entry stays in the form; after a success the form and `role` are cleared for
    // the next one.
    const result = addJob(this.state.jobs, { dispatchType: type.value, staffId, staffName, staffNo });
    if (typeof result === 'string') unit.Toast.show(result);
    else this.setState({ jobs: result, role: undefined }, () => this.form?.setValues());
  };

  /**
   * Compares by identity, so another job with equal values would stay.
   */
  private remove = (removed: Job): void => this.setState(({ jobs }) => ({ jobs: jobs.filter((job) => job !== removed) }));

  private submit = (): void => {
    const { plan, jobs } = this.state;
    // An empty list is never handed on, even if the user has removed everybody who was sent
    // before.
    if (jobs.length) this.props.onOk(jobs, plan as Plan);
    else unit.Toast.show('请添加数据');
  };

  private columns: TableColumn<Job>[] = [
    { name: '岗位', render: ({ row }) => roles[row.dispatchType].position },
    { name: '姓名', key: 'staffName' },
    {
      name: '操作',
      width: 70,
      render: ({ row }) => <DeleteIcon name={row.staffName} onPress={() => this.remove(row)} />,
    },
  ];

  override render(): React.ReactNode {
    const { jobs } = this.state;
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title="派工" onSubmit={this.submit} close={this.props.close}>
        <KtDialogPageList ref={(form) => void (this.form = form)} list={this.fields} onChange={this.change} />
        <KtAddBtn onPress={() => this.form?.onSubmit(this.add)} />
        {jobs.length > 0 && <KtTable columns={this.columns} data={jobs} />}
      </KtDialog>
    );
  }
}
