import { byIndex, change, group, json, type PageOf } from './endpoint';
import type { LineProcedureRow, LineProcedureSearch } from './records/mom/lineProcedures';
import type {
  AssembledMaterial,
  AssemblyLine,
  AssemblyMaterial,
  AssemblyNamed,
  AssemblyOutput,
  RecoiledMaterial,
} from './records/mom/assembly';
import type {
  LoadedStation,
  LoadingRecord,
  OrderNamed,
  ScanCodeType,
  SourceOrder,
  StationLoading,
  StationProduct,
} from './records/mom/stationLoading';
import type { BoxReport } from './records/mom/loadings';

/** Searches for the choices of the form in which material is put on a station. */
type LoadingAsked = OrderNamed;
type StationsAsked = LoadingAsked & { productId?: string; materialProductId?: string };

export const momScan = group('momScan', {
  selectAlreadyLoading: byIndex<
    LoadingAsked & { departmentId?: string; startDate?: string; endDate?: string },
    PageOf<LoadingRecord> | undefined
  >(),
  selectCodeAssemblyOutput: byIndex<LineProcedureSearch, PageOf<LineProcedureRow> | undefined>(),
  selectCodeAssemblyOutputItem: byIndex<AssemblyNamed, PageOf<AssemblyOutput> | undefined>(),
  submitCodeAssemblyRecoil: change<RecoiledMaterial>(),
  selectManufactureSn: byIndex<LoadingAsked, PageOf<{ manufactureSn?: string }> | undefined>(),
  selectMaterial: byIndex<LoadingAsked & { productId?: string; productName?: string }, PageOf<StationProduct> | undefined>(),
  getBatchNo: byIndex<LoadingAsked & { productId?: string; batchNo?: string }, PageOf<{ batchNo?: string }> | undefined>(),
  selectOrderSn: byIndex<LoadingAsked, PageOf<SourceOrder> | undefined>(),
  selectProdLineName: byIndex<
    LoadingAsked & { prodLineName?: string },
    PageOf<{ prodLineId?: string; prodLineName?: string }> | undefined
  >(),
  reprintCode: change<{ id?: string; prodLineId?: string }>(),
  getScanCodeAssemblyItem: byIndex<AssemblyNamed & { prodLineId: string; productId: string }, PageOf<AssemblyLine> | undefined>(),
  scanCodeAssemblyOutput: change<AssemblyNamed>(),
  scanCodeUnLoading: change<StationLoading>(),
  scanCodeWaitRecoil: json<AssemblyNamed & { scanCode: string }, AssemblyMaterial | undefined>(),
  scanContainerCodeReport: change<BoxReport>(),
  selectScanMaterial: json<OrderNamed & { barcodeNum: string; scanCodeType: ScanCodeType }, StationProduct | undefined>(),
  /** Returns true if this scan has submitted the whole assembly. */
  submitScanResult: change<AssembledMaterial, boolean | undefined>(),
  selectScanUnloadingStation: json<StationsAsked & { stationCode: string }, LoadedStation | undefined>(),
  getSortNo: json<{ scanCodeLoadingId?: string }, string | undefined>(),
  selectStation: byIndex<StationsAsked, PageOf<LoadedStation> | undefined>(),
  selectUnloadingProduct: byIndex<LoadingAsked, StationProduct | undefined>(),
  selectUnloadingStation: byIndex<StationsAsked, PageOf<LoadedStation> | undefined>(),
  scanCodeLoading: change<StationLoading>(),
});
