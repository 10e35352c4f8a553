import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import { getUnitName } from '@/core/productTexts';
import type { TaskState } from '@/api/records/production/tasks';
import type { TypedLine } from './dispatch';
import { dispatchedFact, formatItem, quantityOf } from './taskLines';

interface Props {
  lines: TypedLine[];
  /** Which of a product's quantities stands beside the one that is typed. */
  state: TaskState;
  title: string;
  noun: string;
  onChange: (lines: TypedLine[]) => void;
}

/** The products of a task, each with a quantity to be typed. What is wrong with one is said once all are confirmed. */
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
