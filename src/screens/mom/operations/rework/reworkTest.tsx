import React from 'react';
import { type Call, call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { CheckItem } from '@/api/records/mom/inspections';
import type { ProcedureDefect, ReworkResult } from '@/api/records/mom/rework';
import { type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { InspectionSheet, type Reading, savedIn } from '../../kit/inspection/InspectionSheet';
import { type Inspected, TestModal } from '../../kit/inspection/TestModal';

/** How the server keeps a reading: its item, with what was found now. What was not entered is left out. */
function entryOf({ item, value, flag }: Reading): CheckItem {
  const { selfResult: _earlier, ...rest } = item;
  return { ...rest, ...(value && { inspectionValue: value }), ...(flag && { selfResult: flag }) };
}

/** The sheet of reworked goods, with what was saved of it before. */
export const reworkSheet = (items: CheckItem[], saved?: CheckItem[] | null): InspectionSheet =>
  new InspectionSheet(inspectionRules.rework, items, {
    given: savedIn(saved, inspectionRules.rework.idOf, ({ inspectionValue }) => ({ value: inspectionValue ?? '' })),
  });

/** Whoever has reworked goods of an inspected procedure inspects them first. */
export async function reworkTest({ id }: ProcedureDefect, items: CheckItem[], page: Page): Promise<Question<Inspected>> {
  const saved = await page.read(call(momProduction.selectProdSelfInspectionItem, { id }));
  const sheet = reworkSheet(items, saved?.prodSelfInspectionItemDtoList);
  return (asked) => <TestModal title="返工" sheet={sheet} canSave {...asked} />;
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
