import type {
  AssembledMaterial,
  AssemblyLine,
  AssemblyMaterial,
  AssemblyNamed,
  AssemblyScan,
  RecoiledMaterial,
} from '@/api/records/mom/assembly';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { toRecord } from '@/core/requests/records';
import { unit } from '@/core/unit';
import { math } from '@/core/unit/money';
import { readSortNo } from '@/vocabulary/manufacturing';
import { isNumber } from '@/vocabulary/quantities';
import { orderOf } from '../../kit/rows';

export const assemblyOf = (row: LineProcedureRow): AssemblyNamed => ({
  manufactureOrderId: orderOf(row),
  procedureAttributeId: row.procedureAttributeId ?? '',
});

export const onLine = ({ lineManufactureOrderId, procedureAttributeId }: LineProcedureRow): AssemblyNamed => ({
  manufactureOrderId: lineManufactureOrderId,
  procedureAttributeId,
});

export const assemblyScan = (row: LineProcedureRow, scanCode: string): AssemblyScan => {
  const { lineSchedulingId, firstProcedure, loadingReportType, productId, sortNo } = row;
  return {
    ...onLine(row),
    scanCode,
    lineSchedulingId,
    firstProcedure,
    loadingReportType,
    productId,
    mainScanState: 'YES',
    tabulationSortNoList: (sortNo ?? []).map((text) => readSortNo(text).serialNo),
  };
};

const fourDecimals = (value: number): string => unit.currency(value, { prefix: '', fixed: 4 });

/** The entered quantity in the material's own unit, and the quantity that is left. Before an entry, both are the whole quantity. */
export function figuresOf(material: AssemblyMaterial, entered?: string): { converted: string; remaining: string } {
  const { productAssemblyQuantity, convertRatio, originalUnit, baseUnitName } = material;
  const available = productAssemblyQuantity ?? 0;
  const base = baseUnitName ?? '';
  const hasRatio = Boolean(Number(convertRatio));
  if (entered === undefined) {
    const converted = hasRatio ? fourDecimals(math.divide(available, convertRatio)) + (originalUnit ?? '') : `${available}${base}`;
    return { converted, remaining: `${available}${base}` };
  }
  const quantity = isNumber(entered, { decimals: 4 }) ? Number(entered) : 0;
  const left = math.subtract(available, quantity);
  return hasRatio
    ? {
        converted: `${Number(fourDecimals(math.divide(quantity, convertRatio)))}${originalUnit ?? ''}`,
        remaining: fourDecimals(left) + base,
      }
    : { converted: `${quantity}${base}`, remaining: `${left}${base}` };
}

/** The values of the dialog for a scanned material. */
export interface MaterialEntry {
  quantity: string;
  attribute: string;
}

/** Throws what is wrong with an entry. `most` is the highest quantity, and `excess` the message if it is exceeded. */
function check(material: AssemblyMaterial, { quantity, attribute }: MaterialEntry, noun: string, most: number, excess: string): void {
  const { customAttribute, customValve, productName } = material;
  if (!quantity) throw `${noun}不能为空`;
  if (!isNumber(quantity, { decimals: 4, length: 11 })) throw `${noun}大于零11位以下的数字(最多四位小数)`;
  if (customValve && !attribute) throw `${customAttribute ?? ''}不能为空`;
  if (Number(quantity) > most) throw `当前组装商品:${productName ?? ''}${excess}`;
}

const codeOf = ({ scanCode }: AssemblyMaterial, read: string): string => scanCode || read;

/** A scanned material as it is sent. `read` is the scanned code. */
export function assembled(
  row: LineProcedureRow,
  material: AssemblyMaterial,
  entry: MaterialEntry,
  read: string,
  isAutomatic: boolean,
): AssembledMaterial {
  check(material, entry, '装配量', material.productPlanQuantity ?? 0, '超出计划量!');
  return {
    ...material,
    ...assemblyOf(row),
    scanCode: codeOf(material, read),
    ...(material.customValve && { customValve: entry.attribute }),
    productAssemblyQuantity: entry.quantity,
    autoSubmitState: isAutomatic ? 'YES' : 'NO',
  };
}

/** A material that is taken back, as it is sent. */
export function recoiled(row: LineProcedureRow, material: AssemblyMaterial, entry: MaterialEntry, read: string): RecoiledMaterial {
  check(material, entry, '反冲量', material.productAssemblyQuantity ?? 0, '可反冲量不足!');
  return { ...assemblyOf(row), scanCode: codeOf(material, read), productId: material.productId, productAssemblyQuantity: entry.quantity };
}

/** Throws if the assembly isn't complete. `total` is the number of its components. */
export function checkComplete(lines: AssemblyLine[], total: number): void {
  if (!lines.length) throw '装配信息为空';
  if (lines.length < total) throw '请下拉加载并检查完所有装配信息才可以提交';
  if (lines.some(({ assemblyQuantity, planQuantity }) => (assemblyQuantity ?? 0) !== (planQuantity ?? 0)))
    throw '全部扫完装配信息的作业量才可以提交';
}

/** The lines after a live message. A message that is unreadable, or about something else, changes nothing. */
export function withMessage(lines: AssemblyLine[], body: string): AssemblyLine[] {
  let data: { productId?: unknown; productAssemblyQuantity?: number } | undefined;
  try {
    ({ data } = (toRecord(JSON.parse(body)) ?? {}) as { data?: typeof data });
  } catch {
    return lines;
  }
  if (!lines.some(({ productId }) => productId !== undefined && productId === data?.productId)) return lines;
  return lines.map((line) => (line.productId === data!.productId ? { ...line, assemblyQuantity: data!.productAssemblyQuantity } : line));
}
