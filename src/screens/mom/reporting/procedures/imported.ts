import type { ImportedPieces } from '@/api/records/mom/procedureReports';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { Made } from './ProcedureReport';

/** What the user enters about the pieces of a package. */
export interface ImportEntry {
  quality?: Choice;
  batchNo?: Choice;
  packageName?: Choice;
}

/** The pieces that have come in one package, as the user reports them. */
export interface ImportGroup {
  /** The number of the package. Empty for a first procedure. */
  circulateSn: string;
  offered: string[];
  chosen: string[];
  entry: ImportEntry;
}

/** A package as it is by now, without the pieces that colleagues have reported. `left` are all packages as they are. */
export function withLeftOf(group: ImportGroup, left: ImportGroup[]): ImportGroup {
  const offered = left.find(({ circulateSn }) => circulateSn === group.circulateSn)?.offered;
  if (!offered || unit.isEqual(offered, group.offered)) return group;
  return { ...group, offered, chosen: group.chosen.filter((number) => offered.includes(number)) };
}

const toPieces = ({ circulateSn, chosen, entry }: ImportGroup): ImportedPieces => ({
  circulateSn,
  sortNoList: chosen,
  batchNo: textOf(entry.batchNo),
  packageName: textOf(entry.packageName),
  qualifiedState: textOf(entry.quality) === '不合格品' ? 'NO' : 'YES',
});

/** All groups as one report. Throws if no piece was chosen. */
export function importedOf(groups: ImportGroup[]): Made {
  const importList = groups.filter(({ chosen }) => chosen.length).map(toPieces);
  if (!importList.length) throw '请选择序列号';
  const count = (state: ImportedPieces['qualifiedState']): number =>
    importList.filter(({ qualifiedState }) => qualifiedState === state).reduce((sum, { sortNoList }) => sum + sortNoList.length, 0);
  return {
    importList,
    sortNoList: importList.flatMap(({ sortNoList }) => sortNoList),
    batchNo: importList[0]!.batchNo,
    qualifiedQuantity: count('YES'),
    defectiveQuantity: count('NO'),
  };
}
