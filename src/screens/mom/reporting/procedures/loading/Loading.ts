import type { ClassifiedCode, FedMaterial, LoadingBody, ScannedMaterial, UsedBox } from '@/api/records/mom/loadings';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { type Amount, math } from '@/core/unit/money';
import type { Entered } from '@/documents/sendOnce';
import { readSortNo } from '@/vocabulary/manufacturing';
import { isOneByOne } from '@/screens/mom/kit/rows';
import { measured } from '../measured';
import { named } from '../ProcedureReport';
import { type BoxLine, type ChosenBox, quantityFrom, withLines } from './boxes';

/** A material, with the quantity of its code that goes into the procedure. */
export interface Fed extends ScannedMaterial {
  inputQuantity: number;
  /** The trait, as the user has typed it. */
  sizeInput?: string;
  /** The numbers of the pieces that go in, if they have numbers. */
  pieces?: string[];
}

/** A material with the whole quantity that has gone in. */
export interface Total extends ScannedMaterial {
  inputQuantity: Amount;
  sizeInput?: string;
}

export const isPieces = ({ codeType }: ScannedMaterial): boolean => codeType === 'PROCESS_SEMI_PRODUCT' || codeType === 'PROCEDURE';

/** The name of a material's class: materials of one class are shown as one. */
export const nameOfClass = ({ classifyProductName, materialProductName }: ScannedMaterial): string =>
  classifyProductName || materialProductName || '--';

/** The name of a scanned material, which may be one of several in its class. */
export const materialName = ({ classifyProductName, materialProductName }: ScannedMaterial): string =>
  materialProductName || classifyProductName || '--';

function quantityOf(text: string): number {
  if (!text) throw '不能为空';
  return measured(text);
}

/** Materials of one class and size are one row, with the sum of what has gone in. */
export function mergeMaterials(rows: Total[]): Total[] {
  const merged = new Map<string, Total>();
  for (const row of rows) {
    const key = `${row.classifyProductId || row.materialProductId || ''}&&${row.sizeInput || row.size || ''}`;
    const first = merged.get(key);
    if (first) first.inputQuantity = math.add(first.inputQuantity ?? first.inventory, row.inputQuantity);
    else merged.set(key, { ...row });
  }
  return [...merged.values()].map((row) => ({ ...row, inputQuantity: row.inputQuantity ?? row.inventory }));
}

const texts = [
  ...(['barcodeNum', 'materialProductId', 'materialProductName', 'materialGoodsId', 'materialGoodsName', 'sourceFromSn'] as const),
  ...(['supplierId', 'supplierName', 'subjectId', 'subjectName', 'sourceSn', 'batchNo', 'sortNo'] as const),
  ...(['classifyProductId', 'classifyProductName'] as const),
];

/**
 * What a user is about to feed into a procedure. It is kept after a refusal, even if the page is closed, until the server accepts it. Each
 * procedure has its own.
 */
export class Loading {
  /** The materials that the procedure was fed with before. */
  earlier: ScannedMaterial[] = [];
  fed: Fed[] = [];
  boxes: ChosenBox[] = [];
  /** The server's answers about the scanned codes. */
  readonly found = new Map<string, ClassifiedCode>();
  readonly entered: Entered = {};
  /** The last submission was refused, or not answered. */
  hasFailed = false;

  constructor(public row: LineProcedureRow) {}

  private ofCode = ({ materialProductId, barcodeNum }: ScannedMaterial): Fed[] =>
    this.fed.filter((each) => each.materialProductId === materialProductId && each.barcodeNum === barcodeNum);

  private find = (material: ScannedMaterial, sizeInput = ''): Fed | undefined =>
    this.ofCode(material).find((each) => (each.sizeInput ?? '') === sizeInput);

  latestOf = (material: ScannedMaterial): Fed | undefined => this.ofCode(material).at(-1);

  /** The quantity that is left of a code. */
  left = (material: ScannedMaterial): number =>
    math.subtract(material.quantity, ...this.ofCode(material).map(({ inputQuantity }) => inputQuantity));

  /** The chosen pieces of a code. */
  piecesOf = (material: ScannedMaterial): string[] => this.find(material)?.pieces ?? [];

  /** Adds an entry, or replaces the known one. An entry without any quantity left is removed. */
  private put(entry: Fed, known?: Fed): void {
    const fed = known ? this.fed.map((each) => (each === known ? entry : each)) : [...this.fed, entry];
    this.fed = fed.filter(({ inputQuantity }) => inputQuantity > 0);
    this.forgetDoubt();
  }

  feed(material: ScannedMaterial, text: string, sizeInput?: string): void {
    const quantity = quantityOf(text);
    if (quantity > this.left(material)) throw '不能超出剩余量';
    const known = this.find(material, sizeInput);
    this.put({ ...material, sizeInput, inputQuantity: math.add(known?.inputQuantity, quantity) }, known);
  }

  /** Takes back a quantity that was not submitted yet. */
  recoil(material: ScannedMaterial, text: string, sizeInput?: string): void {
    const quantity = quantityOf(text);
    const known = this.find(material, sizeInput);
    if (!known) throw '只能反冲未提交的投料量';
    if (quantity > known.inputQuantity) throw '不能超出投料量';
    this.put({ ...known, inputQuantity: math.subtract(known.inputQuantity, quantity) }, known);
  }

  feedPieces(material: ScannedMaterial, numbers: string[]): void {
    if (!numbers.length) throw '序列号不能为空';
    const pieces = [...new Set([...this.piecesOf(material), ...numbers])];
    this.put({ ...material, pieces, inputQuantity: pieces.length }, this.find(material));
  }

  recoilPieces(material: ScannedMaterial, numbers: string[]): void {
    if (!numbers.length) throw '序列号不能为空';
    const known = this.find(material);
    if (!known) throw '只能反冲未提交的投料量';
    const pieces = this.piecesOf(material).filter((number) => !numbers.includes(number));
    this.put({ ...known, pieces, inputQuantity: pieces.length }, known);
  }

  /** Adds what was taken out of a box, or gives it back. */
  putBoxes(lines: BoxLine[], mode: 'scan' | 'recoil'): void {
    this.boxes = withLines(this.boxes, lines, mode);
    this.forgetDoubt();
  }

  /** All materials with the quantities that have gone in, also earlier. Pieces from a former procedure don't count as materials. */
  get totals(): Total[] {
    const counted = this.fed.filter(({ codeType }) => !isOneByOne(this.row) || codeType !== 'PROCEDURE');
    return mergeMaterials([...this.earlier.map((each) => ({ ...each, inputQuantity: each.quantity })), ...counted]);
  }

  /** Whether the typed trait differs from those of all codes of the same product. */
  private hasNewTrait = ({ customAttribute, materialProductId, sizeInput }: Fed): boolean =>
    Boolean(customAttribute) &&
    !this.fed.some((each) => each.materialProductId === materialProductId && (each.customValve ?? '') === (sizeInput ?? ''));

  private toFed = (entry: Fed): FedMaterial => {
    const { inputQuantity, codeType, traceabilityMaterialMessage, entrustedBarCodeMessage, pieces } = entry;
    const common = {
      ...Object.fromEntries(texts.map((name) => [name, entry[name] ?? ''])),
      quantity: inputQuantity,
      codeType: codeType ?? 'PRODUCT',
      traceabilityMaterialMessage,
      entrustedBarCodeMessage,
      ...(pieces && { sortNoList: pieces, tabulationSortNoList: (this.row.sortNo ?? []).map((text) => readSortNo(text).serialNo) }),
    };
    if (isOneByOne(this.row)) return common;
    const { customAttribute, customValve, sizeInput, remainingQuantity, originalUnit } = entry;
    const { unitName, baseUnitName, originalQuantity, convertRatio, standardQuantity } = entry;
    return {
      ...common,
      customAttribute: customAttribute ?? '',
      customValve: sizeInput || customValve,
      changeState: this.hasNewTrait(entry) ? 'YES' : 'NO',
      remainingQuantity: remainingQuantity ?? '0',
      unitName,
      baseUnitName,
      originalUnit: originalUnit ?? '',
      originalQuantity,
      convertRatio,
      standardQuantity,
    };
  };

  /** Everything that is submitted. Throws if it is empty. */
  get body(): LoadingBody {
    const materials = this.fed.map(this.toFed);
    const boxes = this.boxes.filter(quantityFrom).map(({ content, quantity }): UsedBox => ({ ...content, usedQuantity: quantity }));
    if (!materials.length && !boxes.length) throw '本次原料上料量或周转箱信息不能都为空';
    const body = { firstProcedure: this.row.firstProcedure, ...named(this.row), prodScanCodeMaterialProductDtoList: materials };
    return isOneByOne(this.row) ? body : { ...body, prodContainerScanCodeDtoList: boxes, qualifiedState: 'YES' };
  }

  private get codes(): string[] {
    return [...this.fed.map(({ barcodeNum }) => barcodeNum ?? ''), ...this.boxes.map(({ content }) => String(content.id))];
  }

  /** After a lost answer, only what was submitted is in doubt, and nothing that is added later. */
  fail(): void {
    this.hasFailed = true;
    if (this.entered.isInDoubt && typeof this.entered.isInDoubt !== 'object') this.entered.isInDoubt = this.codes;
  }

  /** Removes an entry that can't be submitted: it was booked although its answer was lost, or a colleague has used it up. */
  remove(entry: Fed | ChosenBox): void {
    this.fed = this.fed.filter((each) => each !== entry);
    this.boxes = this.boxes.filter((each) => each !== entry);
    this.forgetDoubt();
  }

  /** The doubt after a lost answer ends with the last entry that it is about. */
  private forgetDoubt(): void {
    const { codes, entered } = this;
    if (typeof entered.isInDoubt === 'object' && !entered.isInDoubt.some((code) => codes.includes(code))) entered.isInDoubt = false;
    if (!codes.length) this.hasFailed = false;
  }

  /** Empties the loading after the server has accepted it. */
  empty(): void {
    this.hasFailed = false;
    this.earlier = [];
    this.fed = [];
    this.boxes = [];
    this.found.clear();
  }
}
