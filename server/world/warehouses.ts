import { goods } from './goods';

/** A warehouse, or an area, a shelf or a location in it. */
export interface Warehouse {
  warehouseId: string;
  warehouseName: string;
  type: 'GENERAL_WAREHOUSE' | 'AUTOMATIC_WAREHOUSE' | 'FIXED_ASSETS' | 'DEFECTIVE';
  status: 'ENABLE';
  level: number;
  /** Whether the warehouse is being counted. No goods can be issued then. */
  isLock?: boolean;
  /** The goods that a warehouse accepts: classes, or products in automatic warehouses. */
  warehouseSets: { storageCategoryId: string }[];
  /** The classes of goods for the shelves of an area. */
  classIds?: string[];
  childrenWarehouse: Warehouse[];
}

const levels = [['A区', 'B区', 'C区'], ['01架', '02架', '03架', '04架'], '01位 02位 03位 04位 05位 06位'.split(' ')];

function typeOf(warehouseName: string): Warehouse['type'] {
  if (warehouseName.includes('立体')) return 'AUTOMATIC_WAREHOUSE';
  if (warehouseName.includes('不良品')) return 'DEFECTIVE';
  return warehouseName.includes('固定资产') ? 'FIXED_ASSETS' : 'GENERAL_WAREHOUSE';
}

/** The number of levels in warehouses that have fewer than the others. */
const sizes: Record<string, number | undefined> = { 8008: 0, 8009: 1 };

/** Makes a warehouse with its places. Their ids begin with that of the warehouse: 8001, 800101, 80010102. */
function create(id: string, warehouseName: string, classes: string[] = [], level = 1): Warehouse {
  const type = typeOf(warehouseName);
  const products = goods.filter(({ classId }) => classes.includes(classId)).map(({ productId }) => productId);
  return {
    warehouseId: id,
    warehouseName,
    type,
    status: 'ENABLE',
    level,
    ...(id === '8002010201' && { isLock: true }),
    warehouseSets: (type === 'AUTOMATIC_WAREHOUSE' ? products : classes).map((storageCategoryId) => ({ storageCategoryId })),
    ...(id === '800102' && { classIds: ['501'] }),
    childrenWarehouse: (levels[level - 1] ?? [])
      .slice(0, sizes[id.slice(0, 4)])
      .map((name, index) => create(`${id}0${index + 1}`, name, [], level + 1)),
  };
}

const everything = [...new Set(goods.map(({ classId }) => classId))];

export const warehouses: Warehouse[] = [
  create('8001', '成品仓', everything),
  // This warehouse has no settings, so it accepts all goods.
  create('8002', '原材料仓'),
  create('8003', '安装材料仓', everything),
  create('8004', '立体仓', ['501', '504']),
  create('8005', '退货仓', everything),
  create('8006', '不良品仓', everything),
  create('8007', '固定资产仓', ['503']),
  create('8008', '临时仓', everything),
  create('8009', '样品仓', everything),
];

/** Warehouses elsewhere, with goods of customers. */
export const offSiteWarehouses: Warehouse[] = [create('8101', '华东中转仓', everything), create('8102', '华南中转仓', everything)];
