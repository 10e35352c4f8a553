import type { ReportedItem } from '@/api/records/mom/procedureReports';
import { dateTime, daysAgo } from '../dates';
import { procedures, type StoredProcedure } from './production';
import { findStaff } from '../staff';

/** Materials, components and boxes that were loaded into each procedure. */
const loadings = new Map<string, ReportedItem[]>();

export const loadingsOf = ({ procedureAttributeId }: StoredProcedure): ReportedItem[] => loadings.get(procedureAttributeId) ?? [];

/** Adds items that were loaded into a procedure. */
export function load(procedure: StoredProcedure, items: ReportedItem[], userName: string, date = new Date()): void {
  const staffName = findStaff(userName)?.staffName;
  const entries = items.map((item) => ({ staffName, operateDate: dateTime(date), ...item }));
  loadings.set(procedure.procedureAttributeId, [...entries, ...loadingsOf(procedure)]);
}

/** The materials of the first procedures were loaded yesterday. Some procedures also have a box or a component. */
procedures.forEach((procedure) => {
  const { loadingReportType, prodScanCodeMaterialDtoList, productionQuantity, productName, unitName, productId } = procedure;
  if (!productionQuantity || loadingReportType === 'NULL') return;
  const materials = (prodScanCodeMaterialDtoList ?? []).map((material) => ({
    materialProductName: material.productName,
    barcodeNum: material.loadingBarcodeNum,
    quantity: material.theoryRemainingQuantity,
    baseUnitName: material.baseUnitName,
    batchNo: 'B1130',
  }));
  const box = { materialProductName: productName, barcodeNum: `ZX${productId}`, quantity: productionQuantity, baseUnitName: unitName };
  load(
    procedure,
    materials.length ? materials : [{ ...box, productPlanQuantity: procedure.planQuantity }],
    'chenjing',
    daysAgo(1, '08:20'),
  );
});
