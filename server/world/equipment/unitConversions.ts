/*
 * Holds units of measure, products and unit conversions in memory as lists built when the module
 * loads. The units are parsed from a compact text table, and the products are derived from the
 * goods. newConversion turns an entry into a stored record with a number, an author and a state,
 * and the first records are made through it too.
 */
import type { ConversionState, ConvertedProduct, MeasureUnit, UnitConversion } from '@/api/records/equipment/unitConversions';
import { goods } from '../goods';
import { madeBill } from './madeBills';
import { idsAfter } from '../record';

export interface StoredConversion extends UnitConversion {
  applyNo: string;
  status: ConversionState;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

/** "name id" of each unit, by unit type. */
const names = {
  Quantity_Unit: '片 11, 把 13, 箱 14, 托 15, 座 17, 台 18, 套 19, 间 20',
  Weight_Unit: '千克 12, 吨 16',
  Length_Unit: '米 21, 毫米 22',
  Area_Unit: '㎡ 31',
};

/**
 * Under Quantity_Unit, '托 15' becomes unitId '15', unitName '托' and unitType 'Quantity_Unit'. A
 * unit name must therefore not contain a space or a comma.
 */
export const units: (MeasureUnit & { unitId: string })[] = Object.entries(names).flatMap(([unitType, all]) =>
  all.split(', ').map((each) => {
    const [unitName, unitId = ''] = each.split(' ');
    return { unitId, unitName, unitType };
  }),
);

export const convertedProducts: ConvertedProduct[] = goods.map(({ productId, productName, baseUnitName, weight }) => ({
  productId,
  productName,
  unitName: baseUnitName,
  materialSrc: 'SELF_MADE',
  weightUnitId: '12',
  weightUnitName: '千克',
  weightValue: weight,
  supplierId: undefined,
  supplierName: undefined,
  supplierShortName: undefined,
}));

const nextId = idsAfter(77_000);

/**
 * Fields made by madeBill win over fields of the same name in the entry, and its bill number is
 * stored as applyNo. Only Valid and Invalid pass on a verdict; the other states pass undefined.
 */
export function newConversion(
  entry: UnitConversion,
  createUser: string,
  days = 0,
  status: ConversionState = 'Wait_Edit',
): StoredConversion {
  const verdict = status === 'Valid' ? 'Already_Ratify' : status === 'Invalid' ? 'Already_Fail' : undefined;
  const { billNo: applyNo, ...made } = madeBill('DWZH', nextId(), createUser, days, verdict);
  return { ...entry, ...made, applyNo, status };
}

const seed = (
  productId: string,
  unitId: string,
  replaceValue: number,
  status: ConversionState,
  days: number,
  more: UnitConversion = {},
) => {
  // The unit must be listed in units, or this line throws. An unknown product only leaves its
  // fields out.
  const { unitName: replaceUnitName, unitType: replaceUnitType } = units.find((each) => each.unitId === unitId)!;
  const product = convertedProducts.find((each) => each.productId === productId);
  // The extra fields come last, so that a seed can blank a product's field with undefined.
  const entry = { ...product, replaceUnitId: unitId, replaceUnitName, replaceUnitType, replaceValue, ...more };
  return newConversion(entry, 'fanxiaowen', days, status);
};

export const conversions: StoredConversion[] = [
  seed('7001', '31', 0.36, 'Wait_Edit', 0),
  seed('7002', '12', 14.2, 'ALREADY_REJECT', 3),
  seed('7001', '12', 7.8, 'Wait_Valid', 1),
  // A record that another user has to approve
  { ...seed('7005', '12', 0.2, 'Wait_Valid', 2), isStart: false, isAudit: false },
  seed('7002', '31', 0.64, 'Valid', 12),
  seed('7004', '12', 0.4, 'Invalid', 25, { deleteSign: true }),
  // A conversion that can't be deleted, and has few data
  seed('7003', '16', 0.001, 'Invalid', 40, { deleteSign: false, productName: undefined, unitName: undefined, replaceValue: undefined }),
];
