import React from 'react';
import { type Call, call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { CheckItem } from '@/api/records/mom/inspections';
import type { ProcedureDefect, ReworkResult } from '@/api/records/mom/rework';
import type { FormField } from '@/components/form/formField';
import { type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { withUnitName } from '@/vocabulary/quantities';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { InspectionSheet, type Reading } from '../../kit/inspection/InspectionSheet';
import { type Inspected, TestModal } from '../../kit/inspection/TestModal';

/** A reading as the server keeps it: the item with its new value and verdict. Empty ones are left out. */
function entryOf({ item, value, flag }: Reading): CheckItem {
  const { selfResult: _earlier, ...rest } = item;
  return { ...rest, ...(value && { inspectionValue: value }), ...(flag && { selfResult: flag }) };
}

/**
 * The sheet of reworked goods, with the readings that were saved before. A reading is found by its place, or else by its number: the
 * n-th reading of an item is the n-th one that was saved for that item.
 */
export const reworkSheet = (items: CheckItem[], saved: CheckItem[] = []): InspectionSheet =>
  new InspectionSheet(inspectionRules.rework, items, {
    given: ({ id, inspectionDetailId }, nth, place) => {
      const inPlace = saved[place]?.id === id ? saved[place] : undefined;
      const own = inPlace ?? saved.filter((each) => inspectionDetailId && each.inspectionDetailId === inspectionDetailId)[nth];
      return own && { value: own.inspectionValue ?? '' };
    },
  });

/** The rows that tell which piece is inspected: several pieces of one product may wait. */
const pieceRows = ({ defectiveProductName, procedureName, sortNo, dispatchQuantity, unitName }: ProcedureDefect): FormField[] => [
  { type: 'text', title: '产品名称', name: 'product', value: defectiveProductName || '-' },
  { type: 'text', title: '工序名称', name: 'procedure', value: procedureName || '-' },
  ...(sortNo ? [{ type: 'text', title: '序列号', name: 'sortNo', value: sortNo } as const] : []),
  { type: 'text', title: '待返工量', name: 'waiting', value: withUnitName(dispatchQuantity ?? 0, unitName) },
];

/** The inspection that a worker makes after reworking goods of an inspected procedure. */
export async function reworkTest(row: ProcedureDefect, items: CheckItem[], page: Page): Promise<Question<Inspected>> {
  const saved = await page.read(call(momProduction.selectProdSelfInspectionItem, { id: row.id }));
  const below = pieceRows(row);
  const sheet = reworkSheet(items, saved?.prodSelfInspectionItemDtoList);
  return (asked) => <TestModal title="返工" sheet={sheet} below={below} canSave {...asked} />;
}

export function inspectedRework(row: ProcedureDefect, { result, readings }: Inspected): ReworkResult {
  return {
    ...row,
    defectiveReworkQuantity: row.defectiveReworkQuantity || 1,
    rejectsEnum: result === '合格' ? 'QUALITY_PRODUCT' : 'REJECTS_PRODUCT',
    prodSelfInspectionItemDtoList: readings.map(entryOf),
  };
}

/** Submits the inspection, or keeps it for later. */
export const reworkCall = (row: ProcedureDefect, inspected: Inspected): Call =>
  inspected.isUnfinished
    ? call(momProduction.saveProdSelfInspectionItem, { id: row.id, prodSelfInspectionItemDtoList: inspected.readings.map(entryOf) })
    : call(momProduction.defectiveDeal, inspectedRework(row, inspected));
