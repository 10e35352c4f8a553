import { math } from '@/core/unit/money';
import { billNumber, daysAgo } from '../dates';
import { namesOf, findGoods } from '../goods';
import { findWarehouse, grades } from '../stock';

/**
 * Labels on goods, packs and containers. All pages that scan or move goods use these labels, so they agree on each place. The codes
 * name the goods, so that developers can type or print them: "BX7001-1" is the first box of product 7001.
 */

export interface LabelledGoods {
  productId: string;
  num: number;
  batch: string;
  /** The location of the goods. Undefined before their arrival and after their issue. */
  placeId?: string;
  /** The plan's line by which the goods will be received. */
  storageInputPlanItemId?: string;
  gradeProductId?: string;
  /** The measured diameter, if it differs from that of the grade. */
  diameterRangeStr?: string;
  /** The order with which the goods arrived. */
  sourceFromSN?: string;
  /** Whether the goods were not inspected yet. */
  isUntested?: boolean;
}

export interface Label {
  code: string;
  codeType: 'PRODUCT' | 'PACK';
  goods: LabelledGoods[];
  /** The code of the pallet under the box. The pallet's label contains the goods of all its boxes. */
  pallet?: string;
}

const labels = new Map<string, Label>();

export const findLabel = (code: unknown): Label | undefined => labels.get(String(code).trim());

export function addLabel(label: Label): Label {
  labels.set(label.code, label);
  return label;
}

/** The boxes on a pallet. */
export const boxesOn = (code: string): Label[] => [...labels.values()].filter(({ pallet }) => pallet === code);

/** Refuses codes that contain both a pallet and one of its boxes, since the same goods would be moved twice. */
export function refuseTwice(codes: string[]): void {
  if (codes.some((code) => codes.includes(findLabel(code)?.pallet ?? ''))) throw '托盘上的货品不能重复提交';
}

/** Updates the content of a pallet from its boxes. An empty pallet is removed. */
function recount(code: string): void {
  const pallet = labels.get(code);
  const left = boxesOn(code).flatMap(({ goods }) => goods);
  if (pallet && left[0]) pallet.goods = [{ ...left[0], num: math.add(...left.map(({ num }) => num)) }];
  else labels.delete(code);
}

/** Changes the place of the goods with these codes. With a product, only that part of a pack is moved. */
export function moveLabels(codes: unknown[], place: Pick<LabelledGoods, 'placeId' | 'storageInputPlanItemId'>, productId?: string): void {
  for (const code of new Set(codes.map(String))) {
    const label = labels.get(code);
    const { pallet } = label ?? {};
    // A box that is moved alone leaves its pallet.
    if (label && pallet && !codes.includes(pallet)) {
      label.pallet = undefined;
      recount(pallet);
    }
    for (const each of label ? [label, ...boxesOn(code)] : []) {
      each.goods = each.goods.map((goods) =>
        productId && goods.productId !== productId ? goods : { ...goods, placeId: undefined, storageInputPlanItemId: undefined, ...place },
      );
    }
  }
}

/** Takes one unit from a pack. */
export function openPack(code: string): void {
  const label = labels.get(code);
  if (!label) return;
  label.goods = label.goods.map((goods) => (goods.num > 1 ? { ...goods, num: goods.num - 1 } : { ...goods, placeId: undefined }));
  if (label.pallet) recount(label.pallet);
}

/** The warehouse, area and location of a place. The name of the location includes the shelf. */
export function placeFacts(placeId = '') {
  const [top, area, ...rest] = [4, 6, 8, 10].filter((end) => end <= placeId.length).map((end) => placeNamed(placeId.slice(0, end)));
  const location = rest.map(({ name }) => name).join(' ');
  return {
    warehouseTopId: top?.id,
    warehouseTopName: top?.name,
    midWarehouseId: area?.id,
    midWarehouseName: area?.name,
    warehouseId: placeId || undefined,
    placeId: placeId || undefined,
    warehouseName: location || area?.name || top?.name,
  };
}

function placeNamed(id: string): { id: string; name?: string } {
  let nodes = [findWarehouse(id.slice(0, 4))];
  for (let end = 6; end <= id.length; end += 2)
    nodes = (nodes[0]?.childrenWarehouse ?? []).filter(({ warehouseId }) => warehouseId === id.slice(0, end));
  return { id, name: nodes[0]?.warehouseName };
}

/** The data of goods after their code was scanned. */
export function labelled({ productId, num, batch, placeId, gradeProductId, diameterRangeStr, sourceFromSN }: LabelledGoods) {
  const goods = findGoods(productId)!;
  const grade = grades.find((entry) => entry.gradeProductId === gradeProductId);
  return {
    ...namesOf(goods),
    productId,
    sourceProductId: productId,
    goodsId: goods.classId,
    classId: goods.classId,
    productImg: goods.pic1,
    unitName: goods.baseUnitName,
    unitType: goods.unitType,
    num,
    batch,
    batchNo: batch,
    sourceFromSN,
    gradeProductId,
    diameterRangeStr: diameterRangeStr ?? grade?.diameterRangeStr,
    lengthRangeStr: grade?.lengthRangeStr,
    ...placeFacts(placeId),
  };
}

const [shelfA, shelfB, raw] = ['8001010101', '8001020304', '8002010201'];

/** Labels on goods in the warehouses: product, quantity, place, batch, and the number of boxes. */
const stored: [
  productId: string,
  num: number,
  placeId: string | undefined,
  batch: string,
  count: number,
  more?: Partial<LabelledGoods>,
  letters?: string,
][] = [
  ['7001', 12, shelfA, 'B1201', 8],
  ['7002', 6, shelfA, 'B1201', 6],
  // The same product is in two warehouses.
  ['7004', 2, shelfA, '', 4],
  ['7005', 5, raw, '', 4],
  ['7104', 40, shelfB, 'B1203', 4, { sourceFromSN: billNumber('CG', 4, daysAgo(23)) }],
  ['7402', 100, shelfB, 'B1203', 4, { sourceFromSN: billNumber('CG', 17, daysAgo(18)) }],
  // Weighed goods, with a fraction as quantity
  ['7503', 0.1, shelfA, 'B1201', 3],
  ['7003', 0.2, shelfB, 'B1203', 3],
  ['7305', 10, shelfA, 'B1201', 3, { gradeProductId: '9701' }],
  // One grade with two ranges of diameter
  ['7305', 5, shelfA, 'B1201', 2, { gradeProductId: '9701', diameterRangeStr: '24mm~28mm' }, 'GX'],
  // Goods for dismantling
  ['7212', 6, shelfA, 'B1201', 2],
  // Defective goods, in their own warehouse
  ['7001', 6, '8006010101', 'B1202', 2, {}, 'CP'],
  ['7600', 4, shelfA, 'B1201', 2, { isUntested: true }],
  // Goods that were not received by scanning
  ['7601', 1, undefined, '', 2],
];

for (const [productId, num, placeId, batch, count, more, letters = 'BX'] of stored) {
  for (let index = 1; index <= count; index += 1) {
    addLabel({ code: `${letters}${productId}-${index}`, codeType: 'PRODUCT', goods: [{ productId, num, batch, placeId, ...more }] });
  }
}

// A pack with several products
addLabel({
  code: 'PK-MIX',
  codeType: 'PACK',
  goods: [
    { productId: '7001', num: 6, batch: 'B1202', placeId: shelfA },
    { productId: '7002', num: 3, batch: 'B1202', placeId: shelfA },
  ],
});

// A pallet with three boxes
const boxes = [1, 2, 3].map((index) =>
  addLabel({
    code: `TP7001-${index}`,
    codeType: 'PRODUCT',
    pallet: 'TP7001',
    goods: [{ productId: '7001', num: 12, batch: 'B1203', placeId: shelfB }],
  }),
);
addLabel({ code: 'TP7001', codeType: 'PACK', goods: [{ productId: '7001', num: 12 * boxes.length, batch: 'B1203', placeId: shelfB }] });
