/*
 * Puts numbered pieces from the reports into packages that leave a procedure. Which pieces still
 * wait is not stored: it is worked out at each call from the reports, less the pieces in packages
 * already sent. A package is sent under a number that was reserved beforehand, and sending it uses
 * the number up. The first reports get their piece numbers on loading, before the sample packages
 * draw on them.
 */
import type { CirculatedPackage, CirculatingPiece, Circulation } from '@/api/records/mom/loadings';
import { findProcedure, isOneByOne, reports } from './production';
import { idsAfter, refuse } from '../record';

/** Pieces that were made one by one, and the packages in which they leave their procedure. */

// Gives numbers to the pieces of the first reports.
reports
  .filter(({ procedure }) => isOneByOne(procedure))
  .forEach((report, index) => (report.sortNoList ??= [1, 2, 3].map((number) => `P${report.productId}-9${index}${number}`)));

const packages = new Map<string, CirculatedPackage[]>();
const nextNumber = idsAfter(168_000);
/** The next package number of each procedure. It stays the same until a package is sent under it. */
const nextNumbers = new Map<string, string>();

export const packagesOf = (procedureAttributeId: unknown): CirculatedPackage[] => packages.get(String(procedureAttributeId)) ?? [];

/**
 * Reserves a number at the first call and repeats it until circulate deletes it, so opening a form
 * twice uses up no second number.
 */
export function nextPackageOf(procedureAttributeId: unknown): string {
  const id = String(procedureAttributeId);
  if (!nextNumbers.has(id)) nextNumbers.set(id, `LZ${nextNumber()}`);
  return nextNumbers.get(id)!;
}

export function waitingPieces(procedureAttributeId: unknown): CirculatingPiece[] {
  const procedure = findProcedure(procedureAttributeId);
  // A package without a list of pieces holds none back.
  const gone = packagesOf(procedureAttributeId).flatMap(
    (each) => each.prodAccumulateWaitCirculateDtoList?.map(({ sortNo }) => sortNo) ?? [],
  );
  return (
    reports
      // Defective pieces are not packed.
      .filter((each) => each.procedure === procedure && each.qualifiedQuantity)
      .flatMap(({ sortNoList, batchNo, operateDate, staffName }) =>
        (sortNoList ?? []).map((sortNo) => ({
          sortNo,
          batchNo,
          businessTime: operateDate,
          staffName,
          procedureName: procedure.procedureName,
          equipName: procedure.deviceName,
          prodLineName: procedure.productionLineName,
          manufactureSn: procedure.manufactureSn,
          orderSn: procedure.orderSn,
        })),
      )
      .filter(({ sortNo }) => !gone.includes(sortNo))
  );
}

export function circulate({ procedureAttributeId, circulateSn, sortNoList }: Circulation): void {
  // Sending the same form twice fails here, because the first sending deleted its number and a new
  // one is reserved now.
  if (circulateSn !== nextPackageOf(procedureAttributeId)) refuse('流转单号已使用，请重新打开');
  const waiting = waitingPieces(procedureAttributeId);
  // One piece that no longer waits refuses the whole package, before anything is saved.
  const chosen = sortNoList.map((number) => waiting.find(({ sortNo }) => sortNo === number) ?? refuse(`${number}已流转`));
  if (!chosen.length) refuse('请选择序列号');
  const entry = { circulateSn, circulateQuantity: chosen.length, prodAccumulateWaitCirculateDtoList: chosen };
  // The newest package goes first. From here on, waitingPieces leaves its pieces out.
  packages.set(procedureAttributeId, [entry, ...packagesOf(procedureAttributeId)]);
  // The number is released last, so it stays valid after a refusal.
  nextNumbers.delete(procedureAttributeId);
}

// One package was sent yesterday, and one was emptied.
const [first] = reports.filter(({ procedure }) => isOneByOne(procedure)).map(({ procedure }) => procedure);
if (first) {
  const { procedureAttributeId } = first;
  const [piece] = waitingPieces(procedureAttributeId);
  packages.set(procedureAttributeId, [
    { circulateSn: `LZ${nextNumber()}`, circulateQuantity: 1, prodAccumulateWaitCirculateDtoList: piece && [piece] },
    { circulateSn: `LZ${nextNumber()}`, circulateQuantity: undefined, prodAccumulateWaitCirculateDtoList: undefined },
  ]);
}
