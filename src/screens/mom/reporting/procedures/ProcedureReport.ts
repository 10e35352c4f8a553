import { isYes } from '@/core/flags';
import { type Call, call, type Change, type PageOf, pagedAs } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momProduction } from '@/api/momProduction';
import type { ProcedureTooling } from '@/api/records/mom/inspections';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type {
  CheckItem,
  ImportedComponent,
  NamedProcedure,
  Printer,
  ProcedureReportBody,
  ProductAsked,
} from '@/api/records/mom/procedureReports';
import { knownText, textChoice } from '@/components/form/entries';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { withRel } from '@/components/page/permissions';
import type { Page as Screen } from '@/documents/operation';
import { productQualities, type ProductQuality, readSortNo } from '@/vocabulary/manufacturing';
import { checkedProcedure } from '../../kit/preCheck';
import { isByHours, isOneByOne, orderOf } from '../../kit/rows';
import { withWaiting } from '../../kit/withWaiting';
import type { ImportGroup } from './imported';

/** The names under which requests take the procedure of a row. */
export const named = ({ lineManufactureOrderId, procedureAttributeId, lineSchedulingId }: LineProcedureRow): NamedProcedure => ({
  manufactureOrderId: lineManufactureOrderId ?? '',
  procedureAttributeId,
  lineSchedulingId,
});

/** What was made: the part of the body in which reports of a procedure differ. */
export type Made = Partial<ProcedureReportBody>;

const bodyOf = (row: LineProcedureRow, made: Made): ProcedureReportBody => ({
  ...named(row),
  orderSn: row.orderSn,
  waitProductionQuantity: row.waitProductionQuantity,
  batchNo: '',
  sortNoList: [],
  qualifiedQuantity: 0,
  defectiveQuantity: 0,
  scrapQuantity: 0,
  ...made,
});

/** A quantity under the name of its quality. */
export const quantityOf = (quality: string, quantity: number): Made =>
  quality === '不合格品' ? { defectiveQuantity: quantity } : { qualifiedQuantity: quantity };

/** The report of the next piece of a procedure, without a question. Throws if there is none. */
export function onePiece(row: LineProcedureRow, quality: ProductQuality): ProcedureReportBody {
  const isDone = (row.waitProductionQuantity ?? 0) <= 0;
  if (isDone && row.techType === 'DISPERSED' && !isYes(row.firstProcedure) && !isByHours(row)) throw '离散待加工量必须大于0';
  const { serialNo, batchNo } = readSortNo(row.sortNo?.[0]);
  return bodyOf(row, { batchNo, sortNoList: serialNo ? [serialNo] : [], ...quantityOf(quality, 1) });
}

/** The method for a row's report. Pieces that go one by one have their own, even if hours are reported. */
export function methodOf(row: LineProcedureRow): Change<ProcedureReportBody> {
  if (isOneByOne(row)) return momProduction.scanCodeAccumulate;
  return isByHours(row) ? momProduction.reportWorkHour : momProduction.reportProcedure;
}

const distinct = (texts: (string | undefined)[]): string[] => [...new Set(texts)].filter((text): text is string => Boolean(text));

/** The report of one procedure while it is being made: who has made the pieces, the choices of its fields, and its request. */
export class ProcedureReport {
  /** The people who have made the pieces. */
  staffIds: string[] = [];

  constructor(
    public row: LineProcedureRow,
    readonly page: Screen,
  ) {}

  readWaiting = async (): Promise<void> => void (this.row = await withWaiting(this.row, this.page));

  /** What reads the whole row again: colleagues may report some of its pieces meanwhile. Undefined if it isn't a row of the page. */
  reader(): (() => Promise<LineProcedureRow>) | undefined {
    const read = this.page.reader?.(this.row);
    return read && (async () => (this.row = await read()));
  }

  /** The items to check before the procedure begins. */
  checkItems = async (): Promise<CheckItem[]> => {
    const { waitProductionQuantity, productionQuantity } = this.row;
    const body = { ...checkedProcedure(this.row), waitWorkQuantity: waitProductionQuantity, productionQuantity };
    const answer = await this.page.read(call(momCommon.beforeProcessInspectList, body));
    return answer?.beforeProcessInfos ?? [];
  };

  printers = async (): Promise<Printer[]> =>
    (await this.page.read(call(momCommon.getPrintDeviceList, { techProcedureAttributeId: this.row.procedureAttributeId }))) ?? [];

  /** The tools of the procedure, with the numbers of their pieces. */
  toolings = async (): Promise<ProcedureTooling[]> => {
    const { prodLineId, productId, procedureAttributeId: processId } = this.row;
    const asked = { prodLineId, productId, processId, type: 'PROCESS' } as const;
    return (await this.page.read(call(momProduction.selectProcedureReportTooling, asked))) ?? [];
  };

  /** The components of a piece from an imported order. */
  components = async (productSortNo: string): Promise<ImportedComponent[]> =>
    (await this.page.read(call(momProduction.selectProdImportMaterial, { ...named(this.row), productSortNo }))) ?? [];

  /** The product, as the look-ups of batches and circulating pieces take it. */
  private get product(): ProductAsked {
    const { orderSn, manufactureSn, productId } = this.row;
    return { orderSn: orderSn ?? '', manufactureSn: manufactureSn ?? '', productId: productId ?? '' };
  }

  /** The batches of the product. Empty if the row doesn't say whether its procedure is the first. */
  batches: ChoiceLoader = pagedAs(momProduction.selectBatchNo, async (asked) => {
    if (this.row.firstProcedure === undefined) return [];
    const load = choices(momProduction.selectBatchNo, 'batchNo', 'batchNo', () => withRel(this.product, this.page.permissions.perAddRel));
    const answer = (await load(asked)) as PageOf<Choice>;
    return { ...answer, itemList: answer.itemList?.filter(({ value }) => value) };
  });

  /** The numbers of the pieces to make. With a `batch`: its numbers, or the numbers without a batch if it has none. */
  serials = async (batch?: string): Promise<string[]> => {
    const circulating = isOneByOne(this.row) ? await this.circulating() : [];
    if (circulating.length) return circulating;
    const numbers = (this.row.sortNo ?? []).map(readSortNo);
    const of = (wanted: string): string[] => distinct(numbers.filter(({ batchNo }) => batchNo === wanted).map(({ serialNo }) => serialNo));
    if (!batch) return distinct(numbers.map(({ serialNo }) => serialNo));
    return of(batch).length ? of(batch) : of('');
  };

  /** If the user has chosen no batch, the pieces' own batch is reported, provided that all of them have the same. */
  withBatch = (made: Made): Made => {
    const known = (this.row.sortNo ?? []).map(readSortNo);
    const batches = new Set(made.sortNoList?.map((number) => known.find(({ serialNo }) => serialNo === number)?.batchNo));
    return { ...made, batchNo: made.batchNo || (batches.size === 1 && [...batches][0]) || '' };
  };

  private async askCirculation() {
    const { goodsId, procedureAttributeId, firstProcedure } = this.row;
    const body = { ...this.product, goodsId, manufactureOrderId: orderOf(this.row), procedureAttributeId, firstProcedure };
    return momProduction.getCirculateSortNo(withRel(body, this.page.permissions.perAddRel));
  }

  private circulating = async (): Promise<string[]> => distinct((await this.askCirculation())?.sortNoList ?? []);

  /** The number of the next package. */
  nextPackage = async (): Promise<string> => (await this.askCirculation())?.circulateSn ?? '';

  /** The imported pieces of the first product, or of the package with this code. At first, all of them are chosen. */
  importGroup = async (code?: string): Promise<ImportGroup> => {
    const { prodLineId = '', departmentId = '', productionLineName, transferPackageUnit } = this.row;
    const place = { prodLineId, departmentId, prodLineName: productionLineName ?? '' };
    const page = { pageIndex: 1, pageSize: 1000 };
    const asked = { ...page, ...place, ...this.product, type: 'FIRST_PRODUCT', ...(code && { circulateSn: code }) } as const;
    const answer = await this.page.read(call(momProduction.getImportMachiningSort, asked));
    const offered = distinct(readPage(answer).rows.map(({ sortNo }) => sortNo));
    const entry = { quality: textChoice(productQualities[0]), packageName: knownText(transferPackageUnit) };
    return { circulateSn: answer?.circulateSn ?? code ?? '', offered, chosen: offered, entry };
  };

  /** The units in which the product can be packed. */
  packageNames: ChoiceLoader = pagedAs(momCommon.getProcedureReportPackageName, (asked) => {
    const { lineManufactureOrderId: manufactureOrderId = '', procedureAttributeId, productId } = this.row;
    const more = () => withRel({ manufactureOrderId, procedureAttributeId, productId }, this.page.permissions.perAddRel);
    const load = choices(momCommon.getProcedureReportPackageName, 'packageUnitName', 'packageUnitName', more);
    return load({ packageUnitName: '', ...asked });
  });

  request(made: Made): Call {
    return call(methodOf(this.row), bodyOf(this.row, { ...(this.staffIds.length && { replaceStaffIds: this.staffIds }), ...made }));
  }
}
