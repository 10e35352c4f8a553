import React from 'react';
import { call } from '@/api/endpoint';
import type { DepartmentNode } from '@/api/records/people/departments';
import { vodidiHuman } from '@/api/vodidiHuman';
import { KtDialog, type KtDialogProps } from '@/components/form/KtDialog';
import { isSame } from '@/core/trees';
import { type Asked, dialog, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { dispatchFields, type DispatchValues, groupsOf, type PositionNames, positionNames, type Work } from './dispatch';

interface Props extends Asked<DispatchValues> {
  /** The production departments with their teams. */
  tree: DepartmentNode[];
  work: Work;
  names: PositionNames;
}

/** Asks for the team that does the work, the day, and the people who receive the goods. */
export function DispatchDialog({ tree, work, names, onSubmit, close }: Props): React.ReactNode {
  const form = React.useRef<KtDialog<DispatchValues>>(null);
  const [values, setValues] = React.useState<DispatchValues>({});
  const change: KtDialogProps<DispatchValues>['onChange'] = ({ item, itemValues }) => {
    const { department } = itemValues;
    const [group] = item.name === 'department' ? groupsOf(tree, department, work.isOwnGroup) : [];
    const isItself = group && isSame(group.value, department?.value?.at(-1)?.value);
    if (isItself) form.current?.set({ group });
    setValues(isItself ? { ...itemValues, group } : itemValues);
  };
  return (
    <KtDialog<DispatchValues>
      ref={form}
      title="派工"
      list={dispatchFields(tree, work, names, values)}
      onChange={change}
      onSubmit={onSubmit}
      close={close}
    />
  );
}

/** Reads the departments and the names of positions, and asks for the dispatch. */
export async function askDispatch(work: Work, page: Page): Promise<Question<DispatchValues>> {
  const [tree, names] = await Promise.all([
    page.read(call(vodidiHuman.selectDepartmentListByType, { departmentPropertyEnum: 'product' })),
    positionNames(work.duties, page),
  ]);
  return dialog(DispatchDialog, { tree: tree ?? [], work, names: names ?? {} });
}
