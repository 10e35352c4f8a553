import React from 'react';
import type { DispatchType } from '@/api/records/receiving/dispatch';
import type { StockInDocument } from '@/api/records/receiving/stockIn';
import { staffLabel } from '@/vocabulary/staff';
import { DispatchInfo } from '@/stock/dispatch/DispatchInfo';

/** The people of one role, by name and number. Drivers and loaders without a name are named by their number alone. */
function people({ dispatchs }: StockInDocument, role: DispatchType): string {
  const isMover = role === 'FORKLIFT' || role === 'LOADER';
  return (dispatchs ?? [])
    .filter(({ dispatchType, staffName }) => dispatchType === role && (staffName || isMover))
    .map(staffLabel)
    .join(' ');
}

const block = (doc: StockInDocument, movers: { label: string; value: string }[]): React.ReactNode => (
  <DispatchInfo
    title="仓库与人员"
    list={[
      { label: '仓', value: doc.inputWarehouseName ?? '' },
      ...movers,
      { label: '品', value: people(doc, 'QUALITY_CONTROL') },
      { label: '保', value: people(doc, 'STORAGE') },
    ]}
  />
);

/** Where a document's goods go, and who works on them, by the letters of warehouse and roles. */
export const Entrance = ({ doc }: { doc: StockInDocument }): React.ReactNode =>
  block(doc, [
    { label: '叉', value: people(doc, 'FORKLIFT') },
    { label: '装', value: people(doc, 'LOADER') },
  ]);

/** Nobody moves the goods of a plan that has expired. */
export const ExpiredEntrance = ({ doc }: { doc: StockInDocument }): React.ReactNode => block(doc, []);
