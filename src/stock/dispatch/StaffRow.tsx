import React from 'react';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { ChoiceRow } from '../outbound/ChoiceRow';
import { LinesForm } from '@/components/form/LinesForm';
import {
  addHelper,
  type FullText,
  type Helper,
  positionOf,
  type PositionNames,
  type Role,
  roleNames,
  roles,
  serial,
  workerField,
} from './roles';

interface Props {
  role: Role;
  /** What the company calls the position. */
  title: string;
  /** The dialog's title, if it isn't called after the position. */
  dialogTitle?: string;
  helpers: Helper[];
  fullText?: FullText;
  onChange: (helpers: Helper[]) => void;
}

interface StaffValues {
  staffName?: Choice;
}

/** Asks who of one position helps. */
function StaffDialog({
  role,
  title,
  dialogTitle = `选择${roles[role].position}`,
  helpers,
  fullText,
  onChange,
  close,
}: Props & { close: () => void }): React.ReactNode {
  const form = React.useRef<LinesForm<Helper, StaffValues>>(null);

  const add = ({ staffName = {} }: StaffValues, working: Helper[], take: (changed: Helper[]) => void): void => {
    const result = addHelper(role, working, { label: staffName.label ?? '', value: staffName.value }, fullText);
    if (typeof result === 'string') throw result;
    take(result);
  };
  const submit = (): void =>
    form.current?.submit((chosen) => {
      onChange(chosen);
      close();
    });
  const columns = (remove: (index: number) => void): TableColumn<Helper>[] => [
    { name: '序号', width: 60, render: ({ index }) => serial(index) },
    { name: '姓名', key: 'label' },
    { name: '操作', width: 70, render: ({ row, index }) => <DeleteIcon name={row.label} onPress={() => remove(index)} /> },
  ];
  return (
    <KtDialog title={dialogTitle} holds={false} onSubmit={submit} close={close}>
      <LinesForm<Helper, StaffValues>
        ref={form}
        fields={[workerField(title, role)]}
        selected={helpers}
        add={add}
        renderLines={(working, remove) => working.length > 0 && <KtTable columns={columns(remove)} data={working} />}
      />
    </KtDialog>
  );
}

/** The row of a stock-in that says who of one position helps, and the dialog behind it. */
function StaffRow(props: Props): React.ReactNode {
  const [isOpen, setOpen] = React.useState(false);
  const names = props.helpers.map(({ label }) => label).join('、');
  return (
    <>
      <ChoiceRow title={props.title} state={props.helpers.length ? '已添加' : '去添加'} entered={names} onPress={() => setOpen(true)} />
      {isOpen && <StaffDialog {...props} close={() => setOpen(false)} />}
    </>
  );
}

interface RowsProps<Person extends Helper> {
  /** What the company calls the positions, by the system's names. */
  names?: PositionNames;
  dialogTitle?: string;
  helpers: Record<Role, Person[]>;
  /** The refusal of one helper too many, where it has words of its own. */
  fullText?: FullText;
  onChange: (helpers: Record<Role, Person[]>) => void;
}

/** A row for each position. */
export const StaffRows = <Person extends Helper>({
  names = {},
  dialogTitle,
  helpers,
  fullText,
  onChange,
}: RowsProps<Person>): React.ReactNode =>
  roleNames.map((role) => (
    <StaffRow
      key={role}
      role={role}
      title={positionOf(role, names)}
      dialogTitle={dialogTitle}
      helpers={helpers[role]}
      fullText={fullText}
      onChange={(chosen) => onChange({ ...helpers, [role]: chosen })}
    />
  ));
