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

type Pages = PageQuery<'pageIndex' | 'pageSize'>;

/** The look-ups of a form in which something is put on a station. */
type LoadingAsked = PageQuery<'pageIndex' | 'pageSize'> & OrderNamed;
type StationsAsked = LoadingAsked & { productId?: string; materialProductId?: string };

export const momScan = group('momScan', {
  selectAlreadyLoading: json<
    LoadingAsked & { departmentId?: string; startDate?: string; endDate?: string },
    Page<LoadingRecord> | undefined
  >(),
  selectCodeAssemblyOutput: json<Pages & LineProcedureSearch, Page<LineProcedureRow> | undefined>(),
  selectCodeAssemblyOutputItem: json<Pages & AssemblyNamed, Page<AssemblyOutput> | undefined>(),
  submitCodeAssemblyRecoil: json<RecoiledMaterial, void>(),
  selectManufactureSn: json<LoadingAsked, Page<{ manufactureSn?: string | null }> | undefined>(),
  selectMaterial: json<LoadingAsked & { productId?: string; productName?: string }, Page<StationProduct> | undefined>(),
  getBatchNo: json<LoadingAsked & { productId?: string; batchNo?: string }, Page<{ batchNo?: string | null }> | undefined>(),
  selectOrderSn: json<LoadingAsked, Page<SourceOrder> | undefined>(),
  selectProdLineName: json<
    LoadingAsked & { prodLineName?: string },
    Page<{ prodLineId?: string; prodLineName?: string | null }> | undefined
  >(),
  reprintCode: json<{ id?: string; prodLineId?: string }, void>(),
  getScanCodeAssemblyItem: json<Pages & AssemblyNamed & { prodLineId: string; productId: string }, Page<AssemblyLine> | undefined>(),
  scanCodeAssemblyOutput: json<AssemblyNamed, void>(),
  scanCodeUnLoading: json<StationLoading, void>(),
  scanCodeWaitRecoil: json<AssemblyNamed & { scanCode: string }, AssemblyMaterial | null | undefined>(),
  scanContainerCodeReport: json<BoxReport, void>(),
  selectScanMaterial: json<OrderNamed & { barcodeNum: string; scanCodeType: ScanCodeType }, StationProduct | undefined>(),
  /** True when that has submitted the whole assembly. */
  submitScanResult: json<AssembledMaterial, boolean | null | undefined>(),
  selectScanUnloadingStation: json<StationsAsked & { stationCode: string }, LoadedStation | undefined>(),
  getSortNo: json<{ scanCodeLoadingId?: string }, string | null | undefined>(),
  selectStation: json<StationsAsked, Page<LoadedStation> | undefined>(),
  selectUnloadingProduct: json<LoadingAsked, StationProduct | undefined>(),
  selectUnloadingStation: json<StationsAsked, Page<LoadedStation> | undefined>(),
  scanCodeLoading: json<StationLoading, void>(),
});
