import React from 'react';
import type { ReworkRepair } from '@/api/records/afterSale/repairs';
import type { DepartmentNode } from '@/api/records/people/departments';
import { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { dispatchFields, type DispatchValues } from './dispatch';

interface Props extends Asked<DispatchValues> {
  /** The departments that make things, with their groups. */
  tree: DepartmentNode[];
  repair: ReworkRepair;
  rel: PermissionRecord;
}

/** Says which group repairs the goods, when, and who receives them. */
export function DispatchDialog({ tree, repair, rel, onSubmit, close }: Props): React.ReactNode {
  const [values, setValues] = React.useState<DispatchValues>({});
  return (
    <KtDialog<DispatchValues>
      opened
      title="派工"
      list={dispatchFields(tree, repair, values, rel)}
      onChange={({ itemValues }) => setValues(itemValues)}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
