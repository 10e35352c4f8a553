import type { Sizes } from '@/api/records/specialSales/customPurchases';
import { createAssortment } from './assortment';
import type { Body } from './record';

/** The goods of the stand-in platform, with prices, packings and discount policies. */

export interface Packing {
  packingId: string;
  /** The number of smaller units in a pack. */
  packageValue: number;
  smallUnitName: string;
  bigUnitName: string;
  packingName: string;
  /** Larger packs that contain this one. */
  childList?: Packing[];
}

/** A packing as a text, such as "4片/箱". */
export const packingText = ({ packageValue, smallUnitName, bigUnitName }: Packing): string =>
  `${packageValue}${smallUnitName}/${bigUnitName}`;

export interface Goods {
  productId: string;
  productCode: string;
  productName: string;
  /** The stored path of the picture. */
  pic1: string;
  classId: string;
  className: string;
  brandId: string;
  brandName: string;
  unitType: 'Quantity_Unit' | 'Weight_Unit';
  baseUnitName: string;
  /** The price of a base unit, including tax. */
  unitPrice: string;
  /** The tax rate in per cent. */
  taxRate: number;
  /** The minimum order, in base units. */
  lowVolume: number;
  /** The stock on the first day. `stockOf` gives the present stock. */
  firstStock: number;
  volume: number;
  weight: number;
  packings: Packing[];
  policies?: {
    /** A discount: from this quantity on, only this part of the price is paid. */
    quantity?: { from: number; rebate: string };
    /** Free products: `free` pieces for each `every` pieces that are bought. */
    gift?: { productId: string; every: number; free: number };
    /** Another product that can be bought with this one at a lower price. */
    tying?: { productId: string; ratio: number; price: string; most: number };
    /** The points for each yuan. */
    points?: number;
    /** The part of the price that is paid back later. */
    cashBack?: string;
  };
  /** The only supplier of this product, if it has just one. */
  supplierId?: string;
  isForbidden?: boolean;
}

const pack = (packingId: string, packageValue: number, smallUnitName: string, bigUnitName: string, childList?: Packing[]): Packing => ({
  packingId,
  packageValue,
  smallUnitName,
  bigUnitName,
  packingName: bigUnitName,
  ...(childList && { childList }),
});

const tiles = {
  classId: '501',
  className: '瓷砖',
  pic1: 'goods/tiles.png',
  brandId: '61',
  brandName: '禾砖',
  unitType: 'Quantity_Unit',
  baseUnitName: '片',
  taxRate: 13,
} as const;
const paint = {
  classId: '502',
  className: '涂料',
  pic1: 'goods/paint.png',
  brandId: '62',
  brandName: '云彩',
  unitType: 'Weight_Unit',
  baseUnitName: '千克',
  taxRate: 13,
} as const;
const tools = {
  classId: '503',
  className: '工具',
  pic1: 'goods/tools.png',
  brandId: '63',
  brandName: '石匠',
  unitType: 'Quantity_Unit',
  baseUnitName: '把',
  taxRate: 9,
} as const;

export const goods: Goods[] = [
  {
    ...tiles,
    productId: '7001',
    productCode: 'CZ-600',
    productName: '抛光砖 600×600',
    unitPrice: '18.5',
    lowVolume: 40,
    firstStock: 12_400,
    volume: 0.0036,
    weight: 7.8,
    packings: [pack('9001', 4, '片', '箱')],
    policies: { quantity: { from: 400, rebate: '0.95' }, points: 1 },
  },
  {
    ...tiles,
    productId: '7002',
    productCode: 'CZ-800',
    productName: '仿古砖 800×800',
    unitPrice: '42',
    lowVolume: 0,
    firstStock: 3_060,
    volume: 0.0067,
    weight: 14.2,
    packings: [pack('9002', 3, '片', '箱'), pack('9003', 90, '片', '托')],
    policies: { gift: { productId: '7004', every: 100, free: 1 }, cashBack: '0.01' },
  },
  {
    ...paint,
    productId: '7003',
    productCode: 'TL-20',
    productName: '内墙乳胶漆',
    unitPrice: '12.8',
    lowVolume: 20,
    firstStock: 5_800,
    volume: 0.0008,
    weight: 1,
    packings: [pack('9004', 20, '千克', '桶')],
    policies: { tying: { productId: '7005', ratio: 0.05, price: '9.9', most: 30 } },
  },
  {
    ...tools,
    productId: '7004',
    productCode: 'GJ-01',
    productName: '瓷砖切割刀',
    unitPrice: '36',
    lowVolume: 0,
    firstStock: 240,
    volume: 0.001,
    weight: 0.4,
    packings: [],
  },
  {
    ...tools,
    productId: '7005',
    productCode: 'GJ-02',
    productName: '滚筒刷',
    unitPrice: '15',
    lowVolume: 0,
    firstStock: 960,
    volume: 0.002,
    weight: 0.2,
    packings: [pack('9005', 10, '把', '盒', [pack('9006', 6, '盒', '箱')])],
  },
  {
    ...tools,
    productId: '7006',
    productCode: 'GJ-03',
    productName: '角磨机（停售）',
    unitPrice: '188',
    lowVolume: 0,
    firstStock: 0,
    volume: 0.006,
    weight: 2.1,
    packings: [],
    isForbidden: true,
  },
  ...createAssortment(pack),
];

const madeLike = (likeId: string, productId: string, own: Partial<Goods>): Goods => {
  const { policies: _policies, ...like } = goods.find((product) => product.productId === likeId)!;
  return { ...like, ...own, productId, productCode: `DZ-${productId}`, packings: [], lowVolume: 0, firstStock: 0 };
};

const firstOfClasses = new Map(goods.toReversed().map((product) => [product.classId, product]));

/** A custom-made product for each class of goods. */
export const describedGoods = [...firstOfClasses.values()].map(({ productId, classId, className }) =>
  madeLike(productId, `78${classId.slice(1)}`, { productName: className }),
);

/** Products that are made for one customer. They are in no catalogue, and have a stock of their own. */
export const madeGoods = [
  madeLike('7701', '7891', { productName: '定制橱柜', baseUnitName: '套' }),
  madeLike('7700', '7892', { productName: '定制木门', baseUnitName: '樘' }),
  madeLike('7506', '7893', { productName: '定制色漆' }),
  ...describedGoods,
];

const spares = {
  classId: '515',
  className: '备件',
  pic1: 'goods/tools.png',
  brandId: '',
  brandName: '',
  unitPrice: '0',
  taxRate: 13,
  lowVolume: 0,
  firstStock: 120,
  volume: 0.001,
  weight: 1,
  packings: [],
};

const spare = (productId: string, productName: string, baseUnitName: string, unitType: Goods['unitType'] = 'Quantity_Unit'): Goods => ({
  ...spares,
  productId,
  productCode: `BJ-${productId}`,
  productName,
  baseUnitName,
  unitType,
});

/** Spare parts for devices. They are in no catalogue. */
export const spareGoods = [
  spare('8601', '轴承 6205', '个'),
  spare('8602', '三角带 B-1600', '条'),
  spare('8603', '液压油 46号', '千克', 'Weight_Unit'),
  spare('8604', '密封圈 Φ60', '个'),
  spare('8605', '压砖机主缸活塞杆组合密封件（进口聚氨酯，含导向环与防尘圈）', '套'),
];

/** The names of goods in stock documents. "抛光砖 600×600" has a size. For other goods, the second part is how they are made. */
export function namesOf({ productName, className, brandName }: Goods) {
  const [goodsName, measure] = productName.split(' ');
  const names = { productName, goodsName, className, brandName, ...(className.endsWith('砖') && { material: '瓷质' }) };
  return /×|mm|寸/.test(measure ?? '') ? { ...names, dimension: measure } : { ...names, specificationName: measure };
}

export const sizeNames = ['customRadius', 'customLength', 'customWidth', 'customHigh', 'customThick'] as const;
export const sizeText = (sizes: Sizes): string => sizeNames.flatMap((name) => sizes[name] || []).join('*');

/** The names of goods in an order. For custom-made goods, only the order's line has the name, size, material and unit. */
export function namesInOrder({
  materialId,
  productName,
  className,
  brandName,
  customDriftSizeTwo,
  customMateriaName: material,
  stardName: specificationName,
  modelName,
  smallestUnitName: unitName,
  ...line
}: Body) {
  const dimension = customDriftSizeTwo || sizeText(line) || undefined;
  const names = namesOf({ ...findGoods(materialId)!, productName, className, brandName });
  return { dimension, ...names, ...(material && { specificationName, modelName, material }), unitName, baseUnitName: unitName };
}

/** A product without its packings and policies, which clients ask for separately. */
export const plainGoods = ({ packings: _packings, policies: _policies, ...product }: Goods) => product;

const allGoods = [...goods, ...madeGoods, ...spareGoods];

export const findGoods = (id: unknown): Goods | undefined => allGoods.find(({ productId }) => productId === String(id));
