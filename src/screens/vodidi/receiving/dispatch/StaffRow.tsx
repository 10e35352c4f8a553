import React from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { PermissionRecord } from '@/components/page/permissions';
import { surface } from '@/components/theme';
import { unit } from '@/core/unit';
import { ChoiceRow } from '../kit/ChoiceRow';
import { addHelper, type Helper, type Role, roleNames, roles, serial, staffField } from './roles';

interface Props {
  role: Role;
  /** What the company calls the position. */
  title: string;
  rel: PermissionRecord;
  helpers: Helper[];
  onChange: (helpers: Helper[]) => void;
}

/** The row of a stock-in that says who of one position helps, and the dialog behind it. */
class StaffRow extends React.Component<Props, { working: Helper[] }> {
  override state = { working: [] as Helper[] };
  private dialog: KtDialog | null = null;
  private form: KtDialogPageList | null = null;

  private show = (): void => this.setState({ working: this.props.helpers }, () => this.dialog?.show());

  private add = ({ staffName }: FormValues): void => {
    const { label, value } = staffName;
    const result = addHelper(this.props.role, this.state.working, { label, value });
    if (typeof result === 'string') unit.Toast.show(result);
    else this.setState({ working: result }, () => this.form?.setValues());
  };

  private remove = (removed: Helper): void => this.setState(({ working }) => ({ working: working.filter((helper) => helper !== removed) }));

  private submit = (): void => this.props.onChange(this.state.working);

  private columns: TableColumn<Helper>[] = [
    { name: '序号', width: 60, render: ({ index }) => serial(index) },
    { name: '姓名', key: 'label' },
    {
      name: '操作',
      width: 70,
      render: ({ row }) => <DeleteIcon name={row.label} onPress={() => this.remove(row)} />,
    },
  ];

  override render(): React.ReactNode {
    const { role, title, rel, helpers } = this.props;
    const { working } = this.state;
    return (
      <>
        <ChoiceRow title={title} state={helpers.length ? '已添加' : '去添加'} onPress={this.show} />
        <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={`选择${roles[role].position}`} autoClose onSubmit={this.submit}>
          <KtDialogPageList ref={(form) => void (this.form = form)} list={[{ ...staffField(title, role, rel), required: true }]} />
          <KtAddBtn onPress={() => this.form?.onSubmit(this.add)} />
          {working.length > 0 && <KtTable columns={this.columns} data={working} />}
        </KtDialog>
      </>
    );
  }
}

interface RowsProps<Person extends Helper> {
  /** What the company calls the positions, by the system's names. */
  names?: Record<string, string>;
  rel: PermissionRecord;
  helpers: Record<Role, Person[]>;
  onChange: (helpers: Record<Role, Person[]>) => void;
}

/** A row for each position. */
export const StaffRows = <Person extends Helper>({ names = {}, rel, helpers, onChange }: RowsProps<Person>): React.ReactNode =>
  roleNames.map((role) => (
    <StaffRow
      key={role}
      role={role}
      title={names[roles[role].position] ?? roles[role].position}
      rel={rel}
      helpers={helpers[role]}
      onChange={(chosen) => onChange({ ...helpers, [role]: chosen })}
    />
  ));

export const DeleteIcon = ({ name = '', onPress }: { name?: string; onPress: () => void }): React.ReactNode => (
  <Pressable accessibilityRole="button" accessibilityLabel={`删除${name}`} hitSlop={12} onPress={onPress}>
    <Icon name="del" style={styles.delete} />
  </Pressable>
);

const styles = StyleSheet.create({
  delete: { fontSize: 20, color: surface.danger },
});
