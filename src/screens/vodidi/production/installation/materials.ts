import type {
  InstallBom,
  InstallBomEntry,
  InstallBomLine,
  Installer,
  InstallMaterial,
  InstallReceipt,
  InstallReceiptEntry,
  InstallReceiptLine,
  ReceiptSite,
  SiteChoice,
} from '@/api/records/production/installation';
import { staffChoice } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { getBaseUnitName, getUnitName, withUnit } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { quantityFault } from '@/vocabulary/quantities';
import { productLabel } from '@/stock/productLabel';
import { installerOf } from './installers';
import { siteChoice, siteId, siteLabel, siteOf } from './installBills';

/** A material with its quantity, while it is entered. */
export type MaterialLine = InstallMaterial & { quantity?: number | string };

export interface MaterialValues {
  material?: Chosen<InstallMaterial>;
  planNum?: Choice;
}

/** What is wrong with a quantity, which is called by its material and its `noun`: each material has one. */
export const faultOf = (line: MaterialLine, noun: string): string | undefined =>
  quantityFault(String(line.quantity ?? ''), line.unitType, `${productLabel(line)}${noun}：`);

/** The lines with one more. If the material is listed already, its quantity grows. Throws what is wrong, with the names in `words`. */
export function addMaterial(lines: MaterialLine[], { material, planNum }: MaterialValues, words: Record<'material' | 'quantity', string>) {
  if (!material?.value) throw `${words.material}不能为空`;
  const text = textOf(planNum);
  if (!text) throw `${words.quantity}不能为空`;
  const { label: _label, value: productId, ...record } = material;
  const line: MaterialLine = { ...record, productId, quantity: text };
  const fault = faultOf(line, words.quantity);
  if (fault) throw fault;
  const same = lines.find((each) => String(each.productId) === String(productId));
  if (!same) return [...lines, { ...line, quantity: Number(text) }];
  return lines.map((each) => (each === same ? { ...each, quantity: unit.math.add(each.quantity ?? 0, text) } : each));
}

/** The quantity of a line. Throws if there is none, since that doesn't mean 0. */
function quantityOf({ quantity }: MaterialLine): number {
  if (quantity === undefined || quantity === null || quantity === '') throw '数量不能为空';
  return Number(quantity);
}

// Lists of materials

export interface BomHead {
  sourceNum?: Chosen<SiteChoice>;
  productName?: Chosen<InstallMaterial>;
}

/** The name of a material in the picker. Records keep it. */
export const materialLabel = (material: InstallMaterial): string =>
  withUnit(productLabel(material), { baseUnitName: material.baseUnitName });

const bomLine = (material: MaterialLine): InstallBomLine => ({
  productId: material.productId,
  productName: materialLabel(material),
  dosage: quantityOf(material),
  dosageUnitId: material.unitId ?? material.baseUnitId ?? '',
  dosageUnitName: getUnitName(material),
  dosageUnitType: material.unitType ?? '',
});

export const bomBody = ({ head: { sourceNum, productName: product }, lines }: Entered<BomHead, MaterialLine>): InstallBomEntry => ({
  ...siteOf(sourceNum),
  productId: product?.value,
  productName: product?.label,
  installBomItemList: lines.map(bomLine),
});

export const materialOf = ({
  productId,
  productName,
  dosage,
  dosageUnitId,
  dosageUnitName,
  dosageUnitType,
}: InstallBomLine): MaterialLine => ({
  productId,
  productName,
  quantity: dosage,
  unitId: dosageUnitId,
  unitName: dosageUnitName,
  unitType: dosageUnitType,
});

export const bomEntry = (bom: InstallBom): Entered<BomHead, MaterialLine> => ({
  head: { sourceNum: siteChoice(bom), productName: { productId: bom.productId, label: bom.productName ?? '', value: bom.productId } },
  lines: (bom.installBomItemList ?? []).map(materialOf),
});

// Receipts

export interface ReceiptHead {
  projectNo?: Chosen<ReceiptSite>;
  staffName?: Chosen<Installer & Pick<InstallReceipt, 'departmentId' | 'departmentName'>>;
}

export const receiptSiteLabel = ({ projectBatch: payBatch, ...site }: ReceiptSite): string => siteLabel({ ...site, payBatch });
export const receiptSiteId = ({ projectBatch: payBatch, ...site }: ReceiptSite): string => siteId({ ...site, payBatch });

const receiptLine = ({ quantity, ...material }: MaterialLine): InstallReceiptLine => ({
  ...material,
  planQuantity: quantityOf({ quantity }),
  unitId: material.unitId ?? material.baseUnitId ?? '',
  unitName: material.unitName ?? getBaseUnitName(material),
  picturePath: material.picturePath ?? material.pic1 ?? '',
});

export function receiptBody({ head: { projectNo, staffName }, lines }: Entered<ReceiptHead, MaterialLine>): InstallReceiptEntry {
  const { projectName, projectNo: number, projectBatch } = projectNo ?? {};
  const { departmentId, departmentName } = staffName ?? {};
  return {
    projectName,
    projectNo: number,
    projectBatch,
    ...installerOf(staffName ?? {}),
    departmentId,
    departmentName,
    productList: lines.map(receiptLine),
  };
}

/** The receipt that is changed, as its dialog holds it. Only `site` tells whether the project has a list of materials. */
export function receiptEntry(receipt: InstallReceipt, site?: ReceiptSite): Entered<ReceiptHead, MaterialLine> {
  const { projectName, projectNo, projectBatch, departmentId, departmentName, productList } = receipt;
  const own: ReceiptSite = { projectName, projectNo, projectBatch, installBomExists: site?.installBomExists };
  return {
    head: {
      projectNo: { ...own, label: receiptSiteLabel(own), value: receiptSiteId(own) },
      staffName: staffChoice({ ...installerOf(receipt), departmentId, departmentName }),
    },
    lines: (productList ?? []).map(({ planQuantity, ...material }) => ({ ...material, quantity: planQuantity })),
  };
}
