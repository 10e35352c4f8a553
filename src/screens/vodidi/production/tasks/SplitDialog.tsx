import React from 'react';
import type { ProductionTask } from '@/api/records/production/tasks';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { ReadLeft, withLeft } from '@/documents/changes';
import type { SplitValues, TypedLine } from './dispatch';
import { linesOf } from './taskLines';
import { TypedLines } from './TypedLines';

interface Props extends Asked<SplitValues> {
  task: ProductionTask;
  /** Reads the task again, since colleagues may have moved a part of it. */
  readTask: () => Promise<ProductionTask>;
}

/** Asks how much of an order is made on another day. */
export function SplitDialog({ task, readTask, onSubmit, close }: Props): React.ReactNode {
  const [lines, setLines] = React.useState<TypedLine[]>(() => linesOf(task).map((line) => ({ ...line, text: '' })));
  const update = (now: ProductionTask): void =>
    setLines((held) => withLeft(held, linesOf(now), () => ({ scheduleQuantity: 0 }), 'manufactureItemId'));
  return (
    <KtDialog<{ time?: Choice }>
      title="拆单"
      holds={false}
      list={[{ type: 'date', title: '调至生产日期', name: 'time', isMarked: true }]}
      onSubmit={({ time }) => onSubmit({ time, lines })}
      close={close}
    >
      <ReadLeft read={readTask} onRead={update} />
      <TypedLines lines={lines} state="SCHEDULED" title="排产量" noun="拆单量" onChange={setLines} />
    </KtDialog>
  );
}
