import { group, json, type Page, type PageQuery } from './endpoint';
import type { LineProcedureRow, LineProcedureSearch } from './records/mom/lineProcedures';
import type {
  AssembledMaterial,
  AssemblyLine,
  AssemblyMaterial,
  AssemblyNamed,
  AssemblyOutput,
  RecoiledMaterial,
} from './records/mom/assembly';

type Pages = PageQuery<'pageIndex' | 'pageSize'>;

export const momScan = group('momScan', {
  selectAlreadyLoading: json(),
  selectCodeAssemblyOutput: json<Pages & LineProcedureSearch, Page<LineProcedureRow> | undefined>(),
  selectCodeAssemblyOutputItem: json<Pages & AssemblyNamed, Page<AssemblyOutput> | undefined>(),
  submitCodeAssemblyRecoil: json<RecoiledMaterial, void>(),
  selectManufactureSn: json(),
  selectMaterial: json(),
  getBatchNo: json(),
  selectOrderSn: json(),
  selectProdLineName: json(),
  reprintCode: json<{ id?: string; prodLineId?: string }, void>(),
  getScanCodeAssemblyItem: json<Pages & AssemblyNamed & { prodLineId: string; productId: string }, Page<AssemblyLine> | undefined>(),
  scanCodeAssemblyOutput: json<AssemblyNamed, void>(),
  scanCodeUnLoading: json(),
  scanCodeWaitRecoil: json<AssemblyNamed & { scanCode: string }, AssemblyMaterial | null | undefined>(),
  scanContainerCodeReport: json(),
  selectScanMaterial: json(),
  /** True when that has submitted the whole assembly. */
  submitScanResult: json<AssembledMaterial, boolean | null | undefined>(),
  selectScanUnloadingStation: json(),
  getSortNo: json(),
  selectStation: json(),
  selectUnloadingProduct: json(),
  selectUnloadingStation: json(),
});
