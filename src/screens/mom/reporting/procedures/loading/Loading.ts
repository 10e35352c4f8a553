import type { ClassifiedCode, FedMaterial, LoadingBody, ScannedMaterial, UsedBox } from '@/api/records/mom/loadings';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { type Amount, math } from '@/core/unit/money';
import type { Entered } from '@/documents/sendOnce';
import { readSortNo } from '@/vocabulary/manufacturing';
import { isOneByOne } from '@/screens/mom/kit/rows';
import { measured } from '../measured';
import { named } from '../ProcedureReport';
import { type ChosenBox, quantityFrom } from './boxes';

/** A material with what of its code goes into the procedure. */
export interface Fed extends ScannedMaterial {
  inputQuantity: number;
  /** The trait as it was typed. */
  sizeInput?: string;
  /** The pieces that go in, where each has a number. */
  pieces?: string[];
}

/** What of a material has gone in altogether. */
export interface Total extends ScannedMaterial {
  inputQuantity: Amount;
  sizeInput?: string;
}

export const isPieces = ({ codeType }: ScannedMaterial): boolean => codeType === 'PROCESS_SEMI_PRODUCT' || codeType === 'PROCEDURE';

/** Materials of one class are shown as one. */
export const nameOfClass = ({ classifyProductName, materialProductName }: ScannedMaterial): string =>
  classifyProductName || materialProductName || '--';

/** What was scanned, and may be one of several in its class. */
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
 * What somebody is about to feed into a procedure. It outlives its page, so that a refusal costs nothing; but neither being accepted
 * nor another procedure.
 */
export class Loading {
  /** What the procedure was fed with before. */
  earlier: ScannedMaterial[] = [];
  fed: Fed[] = [];
  boxes: ChosenBox[] = [];
  /** What the server has said of the codes from which that comes. */
  readonly found = new Map<string, ClassifiedCode>();
  readonly entered: Entered = {};
  /** What was sent last was refused, or not answered. */
  hasFailed = false;

  constructor(public row: LineProcedureRow) {}

  private ofCode = ({ materialProductId, barcodeNum }: ScannedMaterial): Fed[] =>
    this.fed.filter((each) => each.materialProductId === materialProductId && each.barcodeNum === barcodeNum);

  private find = (material: ScannedMaterial, sizeInput = ''): Fed | undefined =>
    this.ofCode(material).find((each) => (each.sizeInput ?? '') === sizeInput);

  latestOf = (material: ScannedMaterial): Fed | undefined => this.ofCode(material).at(-1);

  /** What a code still holds. */
  left = (material: ScannedMaterial): number =>
    math.subtract(material.quantity, ...this.ofCode(material).map(({ inputQuantity }) => inputQuantity));

  /** The pieces of a code that have been chosen. */
  piecesOf = (material: ScannedMaterial): string[] => this.find(material)?.pieces ?? [];

  /** What was taken back altogether is no part of it any more. */
  private put(entry: Fed, known?: Fed): void {
    const fed = known ? this.fed.map((each) => (each === known ? entry : each)) : [...this.fed, entry];
    this.fed = fed.filter(({ inputQuantity }) => inputQuantity > 0);
  }

  feed(material: ScannedMaterial, text: string, sizeInput?: string): void {
    const quantity = quantityOf(text);
    if (quantity > this.left(material)) throw '不能超出剩余量';
    const known = this.find(material, sizeInput);
    this.put({ ...material, sizeInput, inputQuantity: math.add(known?.inputQuantity, quantity) }, known);
  }

  /** Takes back what was not submitted yet. */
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

  /** Each material with all that has gone in, also earlier. What a procedure has made is no material of the next one. */
  get totals(): Total[] {
    const counted = this.fed.filter(({ codeType }) => !isOneByOne(this.row) || codeType !== 'PROCEDURE');
    return mergeMaterials([...this.earlier.map((each) => ({ ...each, inputQuantity: each.quantity })), ...counted]);
  }

  /** The trait differs from what the codes of the same product say. */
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

  /** All that is submitted. Throws when that is nothing. */
  get body(): LoadingBody {
    const materials = this.fed.map(this.toFed);
    const boxes = this.boxes.filter(quantityFrom).map(({ content, quantity }): UsedBox => ({ ...content, usedQuantity: quantity }));
    if (!materials.length && !boxes.length) throw '本次原料上料量或周转箱信息不能都为空';
    const body = { firstProcedure: this.row.firstProcedure, ...named(this.row), prodScanCodeMaterialProductDtoList: materials };
    return isOneByOne(this.row) ? body : { ...body, prodContainerScanCodeDtoList: boxes, qualifiedState: 'YES' };
  }

  /** What was booked after all, though its answer was lost, is no part of what is submitted next; nor is what a colleague has used up. */
  remove(entry: Fed | ChosenBox): void {
    this.fed = this.fed.filter((each) => each !== entry);
    this.boxes = this.boxes.filter((each) => each !== entry);
    if (!this.fed.length && !this.boxes.length) this.entered.isInDoubt = this.hasFailed = false;
  }

  /** All of it was accepted. */
  empty(): void {
    this.hasFailed = false;
    this.earlier = [];
    this.fed = [];
    this.boxes = [];
    this.found.clear();
  }
}
