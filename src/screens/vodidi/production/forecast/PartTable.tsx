import React from 'react';
import type { ForecastPart } from '@/api/records/production/forecasts';
import { LinesTable } from '@/components/form/LinesTable';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props {
  title?: string;
  parts: ForecastPart[];
  /** Removes a part. Undefined if none can be removed. */
  onRemove?: (index: number) => void;
}

/** The parts that a forecast needs, with their quantities. */
export const PartTable = ({ title, parts, onRemove }: Props): React.ReactNode => (
  <LinesTable
    title={title}
    columns={[
      { name: '通用件名称', align: 'left', render: ({ row }) => ` ${row.semiProductName ?? '-'}` },
      { name: '单位产品用量', width: 108, render: ({ row }) => `${row.unitProductUsage ?? ''}${row.dosageUnit ?? ''}` },
      { name: '排产量', width: 80, render: ({ row }) => shownQuantity(row.scheduleQuantity, row.dosageUnit) },
    ]}
    lines={parts}
    onRemove={onRemove}
  />
);
