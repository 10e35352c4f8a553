import type { BoxContent, BoxReport, ClassifiedCode, LoadingBody, ReadCode, ScannedMaterial, UsedBox } from '@/api/records/mom/loadings';
import { math } from '@/core/unit/money';
import { assemble, componentsOf, offer } from './assembly';
import { load } from './loadings';
import { findPack, type Pack, takeFrom } from './materialPacks';
import { findProcedure, procedures, report, type StoredProcedure } from './production';
import { refuse } from '../record';

/**
 * Materials that can be loaded into procedures: packs of raw material, and the content of turnover boxes ("HZ01").
 */

const ground: ScannedMaterial = { classifyProductId: '8900', classifyProductName: '坯体原料' };

/** Further data that a material's code gives. */
const traits: Record<string, ScannedMaterial | undefined> = {
  8901: ground,
  8902: ground,
  8904: { customAttribute: '色号', customValve: 'A12', convertRatio: 25, originalUnit: '桶' },
  8951: { codeType: 'PROCESS_SEMI_PRODUCT' },
  8952: { codeType: 'PROCEDURE', batchNo: undefined, supplierName: undefined },
};

const scanned = ({ barcodeNum, materialId, materialName, quantity, unitName, packagingCode, sortNoList }: Pack): ScannedMaterial => ({
  barcodeNum,
  quantity,
  sortNoList,
  baseUnitName: unitName,
  unitName: packagingCode,
  materialProductId: materialId,
  materialProductName: materialName,
  materialGoodsId: materialId,
  materialGoodsName: materialName,
  batchNo: 'B1130',
  supplierName: '佛山市陶源原料有限公司',
  ...traits[materialId],
});

interface Box {
  code: string;
  /** Undefined if the box has no record of its own. */
  id?: string;
  contents: (BoxContent & { collectQuantity: number })[];
}

const tiles = { collectProcedureProductName: '抛光砖坯 600×600', orderSn: 'XS2607001', procedureName: '压制成型' };

const boxes: Box[] = [
  {
    code: 'HZ01',
    id: '9701',
    contents: [
      { id: '9711', ...tiles, collectQuantity: 12, unitType: 'Quantity_Unit', batchNo: 'B1201' },
      { id: '9712', collectProcedureProductName: '釉浆', orderSn: undefined, collectQuantity: 3.5, collectUnitName: 'Weight_Unit' },
    ],
  },
  {
    code: 'HZ02',
    contents: [{ id: '9721', ...tiles, collectQuantity: 6, unitType: undefined, collectUnitName: 'Quantity_Unit', batchNo: undefined }],
  },
  { code: 'HZ03', id: '9703', contents: [] },
];

/** The materials that were loaded into a procedure before. */
const earlierOf = ({ prodScanCodeMaterialDtoList }: StoredProcedure): ScannedMaterial[] =>
  (prodScanCodeMaterialDtoList ?? []).map(({ productId = '', productName, theoryRemainingQuantity, baseUnitName, customValve }) => ({
    ...traits[productId],
    materialProductId: productId,
    materialProductName: productName,
    quantity: theoryRemainingQuantity,
    baseUnitName,
    size: customValve,
  }));

/** Adds a scanned component to the assembly. */
function relate(code: string, procedure: StoredProcedure): ClassifiedCode {
  const { procedureAttributeId, productId, productName } = procedure;
  const { productAssemblyQuantity, ...component } = offer(code, procedureAttributeId);
  const quantity = String(productAssemblyQuantity);
  assemble({ ...component, scanCode: code, procedureAttributeId, productAssemblyQuantity: quantity, autoSubmitState: 'NO' }, '');
  const components = componentsOf(procedureAttributeId).map(({ assemblyQuantity: relNum, planQuantity, ...each }) => ({
    productId: each.productId,
    productName: each.productName,
    relNum,
    productPlanQuantity: planQuantity,
  }));
  const main = { productId, productName, productPlanQuantity: 1, scanCodeMaterial: 'MAIN_CODE_MATERIAL' };
  return {
    scanCodeAssemblyProductDto: components.find((each) => each.productId === component.productId),
    scanCodeAssemblyProductDtoList: [main, ...components],
  };
}

/** The meaning of a code for a procedure that is being reported. */
export function loadingScan({ scanCode, procedureAttributeId }: ReadCode): ClassifiedCode {
  const procedure = findProcedure(procedureAttributeId);
  if (procedure.loadingReportType === 'SCAN_CODE_ASSEMBLY') return relate(scanCode, procedure);
  const box = boxes.find(({ code }) => code === scanCode);
  if (box) {
    const { waitProductionQuantity, productName } = procedure;
    const own = { id: box.id, collectProcedureProductName: productName, orderSn: procedure.orderSn, waitProductionQuantity };
    return {
      prodContainerScanCodeDto: box.id ? { ...own, unitType: 'Quantity_Unit', procedureAttributeId } : undefined,
      prodContainerScanCodeDtoList: box.contents
        .filter(({ collectQuantity }) => collectQuantity > 0)
        .map((content) => ({ ...content, procedureAttributeId })),
    };
  }
  const found = findPack(scanCode) ?? refuse('条码不存在');
  if (!found.quantity) refuse('该条码已用完');
  return { appProdScanCodeLoadingScanCodeDto: scanned(found), appProdScanCodeLoadingScanCodeDtoList: earlierOf(procedure) };
}

const contentOf = ({ id }: UsedBox) => boxes.flatMap(({ contents }) => contents).find((each) => each.id === id) ?? refuse('周转箱不存在');

/** What was loaded by the code of a rest is no longer left where the rest was. */
function takeFromRest({ barcodeNum, quantity: left }: Pack): void {
  for (const each of procedures)
    each.prodScanCodeMaterialDtoList = each.prodScanCodeMaterialDtoList?.flatMap((material) => {
      if (material.newLoadingBarcodeNum !== barcodeNum) return material;
      return left ? { ...material, remainingQuantity: left, theoryRemainingQuantity: left } : [];
    });
}

/** Loads materials and the content of boxes. If one of them is refused, nothing is loaded. */
export function feed(fed: LoadingBody, userName: string): void {
  const procedure = findProcedure(fed.procedureAttributeId);
  const used = (fed.prodContainerScanCodeDtoList ?? []).map((box) => ({ content: contentOf(box), quantity: Number(box.usedQuantity) }));
  const loaded = fed.prodScanCodeMaterialProductDtoList.map((entry) => ({
    entry,
    from: findPack(entry.barcodeNum) ?? refuse('条码不存在'),
  }));
  if (!used.length && !loaded.length) refuse('请先扫描原料');
  for (const { entry, from } of loaded) if (entry.quantity > from.quantity) refuse(`${from.materialName}余量不足`);
  for (const { content, quantity } of used) if (quantity > content.collectQuantity) refuse('周转箱余量不足');
  // The pieces from a box are finished by this procedure, so they are reported at once.
  if (procedure.loadingReportType === 'SCAN_CONTAINER_CODE' && used.length)
    report(procedure, { qualifiedQuantity: math.add(...used.map(({ quantity }) => quantity)) }, userName);

  for (const { entry, from } of loaded) {
    const { quantity, sortNoList } = entry;
    takeFrom(from.barcodeNum, quantity, sortNoList);
    takeFromRest(from);
    (procedure.prodScanCodeMaterialDtoList ??= []).push({
      productId: from.materialId,
      productName: from.materialName,
      baseUnitName: from.unitName,
      remainingQuantity: quantity,
      theoryRemainingQuantity: quantity,
      customValve: entry.customValve,
      loadingBarcodeNum: from.barcodeNum,
      codeEffectiveState: 'YES',
    });
  }
  for (const { content, quantity } of used) content.collectQuantity = math.subtract(content.collectQuantity, quantity);
  load(
    procedure,
    [
      ...loaded.map(({ entry, from }) => ({
        materialProductName: from.materialName,
        barcodeNum: from.barcodeNum,
        quantity: entry.quantity,
        baseUnitName: from.unitName,
        batchNo: entry.batchNo,
        sortNo: entry.sortNoList?.join('、'),
      })),
      ...used.map(({ content, quantity }) => ({
        materialProductName: content.collectProcedureProductName,
        quantity,
        batchNo: content.batchNo,
        barcodeNum: boxes.find(({ contents }) => contents.includes(content))?.code,
      })),
    ],
    userName,
  );
}

/** Reports the pieces that were made from a box. */
export function reportBox({ id, procedureAttributeId, usedQuantity, qualifiedState }: BoxReport, userName: string): void {
  const box = boxes.find((each) => each.id === id || each.contents.some((content) => content.id === id)) ?? refuse('周转箱不存在');
  const procedure = findProcedure(procedureAttributeId);
  const quantity = Number(usedQuantity);
  report(procedure, qualifiedState === 'YES' ? { qualifiedQuantity: quantity } : { defectiveQuantity: quantity }, userName);
  load(
    procedure,
    [{ materialProductName: procedure.productName, barcodeNum: box.code, quantity, baseUnitName: procedure.unitName }],
    userName,
  );
}
