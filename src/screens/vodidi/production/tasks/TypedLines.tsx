import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import { getUnitName } from '@/core/productTexts';
import type { TaskState } from '@/api/records/production/tasks';
import type { TypedLine } from './dispatch';
import { dispatchedFact, formatItem, quantityOf } from './taskLines';

interface Props {
  lines: TypedLine[];
  /** The state of the task, which decides on the quantity that is shown beside the typed one. */
  state: TaskState;
  title: string;
  noun: string;
  onChange: (lines: TypedLine[]) => void;
}

/** The products of a task with fields for their quantities. Faults are told when all are confirmed. */
export const TypedLines = ({ lines, state, title, noun, onChange }: Props): React.ReactNode => (
  <QuantityLines
    lines={lines}
    noun={noun}
    canRemove={false}
    show={(line) => ({
      ...formatItem(line, state),
      expandList: [
        { label: title, value: quantityOf(line, state) },
        ...dispatchedFact(line, state),
        { label: '客户名称', value: line.customerName || '-' },
      ],
    })}
    unitOf={getUnitName}
    textOf={({ text }) => text}
    enter={(line, text) => ({ ...line, text })}
    onChange={onChange}
  />
);
