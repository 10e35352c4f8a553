import React from 'react';
import type { ServiceItem } from '@/api/maintenance';
import { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { ItemLines, type ItemLinesForm } from './ItemLines';

interface Props extends Asked<ServiceItem[]> {
  /** What the order has already. */
  others: ServiceItem[];
  rel: PermissionRecord;
}

/** Projects that turn out to be needed while the work runs. */
export function ItemsDialog({ others, rel, onSubmit, close }: Props): React.ReactNode {
  const lines = React.useRef<ItemLinesForm>(null);
  const hand = (items: ServiceItem[]): void => {
    if (!items.length) throw '请添加维修项目';
    onSubmit(items);
  };
  return (
    <KtDialog opened title="新增维修项目" close={close} onSubmit={() => lines.current?.submit(hand)}>
      <ItemLines ref={lines} others={others} rel={rel} />
    </KtDialog>
  );
}
