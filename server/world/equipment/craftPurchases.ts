import type { CraftProduct, CraftPurchase, CraftPurchaseState } from '@/api/records/equipment/craftPurchases';
import { madeBill } from './madeBills';
import { findPartner, type PartnerRecord, suppliers } from '../partners';
import { idsAfter } from '../record';

export interface StoredPurchase extends CraftPurchase {
  businessNo: string;
  status: CraftPurchaseState;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

/** Equipment for production, with the ids of its suppliers. */
const offered: [product: CraftProduct & { productId: string }, supplierIds: string[]][] = [
  [{ productId: '8501', brandName: '石匠', goodsName: '压砖模具', dimension: '600×600', unitId: '14', unitName: '套' }, ['2028']],
  [{ productId: '8502', goodsName: '磨边定位夹具', modelName: 'JJ-02', unitId: '17', unitName: '副' }, ['2016', '2028', '2025']],
  // Nobody sells this product any more.
  [{ productId: '8503', goodsName: '平整度检具', specificationName: '1200', unitId: '18', unitName: '件' }, []],
  [{ productId: '8504', goodsName: '模具脱模油', unitId: '12', unitName: '千克', unitType: 'Weight_Unit' }, ['2018', '2019']],
  // The unit type of this product is unknown.
  [{ productId: '8505', productName: '球磨机衬板更换专用吊装工具（含吊带、卸扣与限位块）', unitName: '套', unitType: undefined }, ['2016']],
];

export const craftProducts: CraftProduct[] = offered.map(([product]) => ({
  classId: product.unitType === 'Weight_Unit' ? '512' : '511',
  unitType: 'Quantity_Unit',
  productName: product.goodsName,
  ...product,
}));

/** The suppliers of a product. All suppliers sell products that are not process equipment. */
export function sellersOf(productId: unknown): PartnerRecord[] {
  const [, ids] = offered.find(([product]) => product.productId === String(productId)) ?? [];
  return ids ? suppliers.filter(({ companyId }) => ids.includes(companyId)) : suppliers;
}

const nextId = idsAfter(75_500);

/** Makes a request, which waits for its approval from the start. */
export function newPurchase(entry: CraftPurchase, createUser: string, days = 0, status: CraftPurchaseState = 'Wait_Audit'): StoredPurchase {
  const verdict = status === 'Already_Ratify' || status === 'Already_Fail' ? status : undefined;
  const { billNo: businessNo, ...made } = madeBill('GYSG', nextId(), createUser, days, verdict);
  const product = craftProducts.find((each) => each.productId === String(entry.productId));
  return { ...product, ...entry, ...made, businessNo, status };
}

const seed = (place: number, companyId: string, unitPrice: number, quantity: number, status: CraftPurchaseState, days: number) => {
  const { companyName: supplierName, relationId } = findPartner(companyId)!;
  const entry = { ...craftProducts[place], supplierId: companyId, supplierName, relationId, unitPrice, quantity, taxRate: 13 };
  return newPurchase(entry, days % 2 ? 'cuiyongsheng' : 'dongweidong', days, status);
};

export const craftPurchases: StoredPurchase[] = [
  seed(0, '2028', 12_800, 2, 'Wait_Audit', 0),
  seed(3, '2018', 36.25, 12.5, 'Wait_Audit', 1),
  // A record that another user has to approve
  { ...seed(1, '2016', 860, 4, 'Wait_Audit', 2), isStart: false, isAudit: false },
  seed(4, '2016', 2350, 1, 'Already_Ratify', 7),
  seed(1, '2025', 990, 10, 'Already_Fail', 14),
  // The platform leaves out empty fields.
  { ...seed(2, '2016', 0, 0, 'Already_Fail', 30), supplierName: undefined, unitPrice: undefined, quantity: undefined },
];
