import React from 'react';
import { KtTable, type TableCell } from '@/components/card/KtTable';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/frame/core/unit';
import type { StockInPlan } from '../stockInRecords';
import { addJob, dispatchedTo, isJob, type Job, type Role, roleNames, roles, staffField } from './roles';
import { DeleteIcon } from './StaffRow';

interface Props {
  rel: PermissionRecord;
  /** The permission to read who works on a plan, where it is another. */
  dispatchRel?: PermissionRecord;
  onSubmit: (plan: StockInPlan, jobs: Job[]) => void;
}

interface State {
  plan: StockInPlan;
  jobs: Job[];
  /** Whose position the person is chosen by. */
  role?: Role;
}

/** "派工": who is to work on a plan that has arrived. */
export class DispatchDialog extends React.Component<Props, State> {
  override state: State = { plan: {}, jobs: [] };
  private dialog: KtDialog | null = null;
  private form: KtDialogPageList | null = null;

  show = async (plan: StockInPlan): Promise<void> => {
    const { rel, dispatchRel = rel } = this.props;
    let jobs: Job[] = [];
    await waitFor('正在加载中...', async () => {
      const records = (await dispatchedTo(plan.storageInputPlanId, dispatchRel)).filter(isJob);
      jobs = roleNames.flatMap((role) => records.filter(({ dispatchType }) => dispatchType === role));
    });
    this.setState({ plan, jobs, role: undefined }, () => this.dialog?.show());
  };

  close = (): void => this.dialog?.close();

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
    this.form?.clearValues(['staffName']);
    this.setState({ role: item['type']?.value });
  };

  private add = ({ type, staffName: person }: FormValues): void => {
    const { staffId, staffName, staffNo } = person;
    const result = addJob(this.state.jobs, { dispatchType: type.value, staffId, staffName, staffNo });
    if (typeof result === 'string') unit.Toast.show(result);
    else this.setState({ jobs: result, role: undefined }, () => this.form?.setValues());
  };

  private remove = (removed: Job): void => this.setState(({ jobs }) => ({ jobs: jobs.filter((job) => job !== removed) }));

  private submit = (): void => {
    const { plan, jobs } = this.state;
    if (jobs.length) this.props.onSubmit(plan, jobs);
    else unit.Toast.show('请添加数据');
  };

  private columns = [
    { name: '岗位', render: ({ row }: TableCell<Job>) => roles[row.dispatchType].position },
    { name: '姓名', key: 'staffName' },
    {
      name: '操作',
      width: 70,
      render: ({ row }: TableCell<Job>) => <DeleteIcon name={row.staffName} onPress={() => this.remove(row)} />,
    },
  ];

  override render(): React.ReactNode {
    const { jobs } = this.state;
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title="派工" onSubmit={this.submit}>
        <KtDialogPageList ref={(form) => void (this.form = form)} list={this.fields} onChange={this.change} />
        <KtAddBtn onPress={() => this.form?.onSubmit(this.add)} />
        {jobs.length > 0 && <KtTable columns={this.columns} data={jobs} />}
      </KtDialog>
    );
  }
}
