import { vodidiPurchase } from '@/api/vodidiPurchase';
import { vodidiSale } from '@/api/vodidiSale';
import { pagedAs, type Params } from '@/api/endpoint';
import { readPage } from '@/components/list/readPage';
import { isYes } from '@/core/flags';
import { tellUnread } from '@/core/overlay/unread';
import { isSame } from '@/core/trees';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import type { Warehouse, WithRel } from '@/orders/entry/orderSide';
import { type MallRecord, type MallSupplier, partnerOfMall } from './mallRecord';

/** A page of the suppliers whose system is connected to the company's. */
export const getConnectSupplier = pagedAs(vodidiPurchase.purchaseAuthorizeCompanyInfoFilter, async (params: Params) => {
  const answer = await vodidiPurchase.purchaseAuthorizeCompanyInfoFilter({ connectionFlag: 'connect', ...params });
  const { rows, pages, total } = readPage(answer);
  const itemList = rows.map((row): MallSupplier => ({
    accountType: row.accountType,
    companyId: row.companyId,
    companyLogoUrl: row.companyLogoUrl,
    companyName: row.companyName ?? row.shortname,
    connectionFlag: row.connectionFlag,
    supplierCompanyId: row.supplierCompanyId ?? row.relationId,
    taxRate: row.taxRate,
  }));
  return { itemList, totalPage: pages, totalNum: total };
});

/** The warehouse that was chosen before, if it can still be chosen. On a new visit, the first one. */
function warehouseFor({ warehouseId }: MallSupplier, warehouses: Warehouse[]): Pick<MallSupplier, 'warehouseId' | 'warehouseName'> {
  const chosen = warehouseId === undefined ? warehouses[0] : warehouses.find(({ value }) => isSame(value, warehouseId));
  return { warehouseId: chosen?.value, warehouseName: chosen?.warehouseName ?? chosen?.label };
}

/** Returns undefined if a request fails: the shop can be shown without its answer. */
async function orUnknown<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
  try {
    return await request;
  } catch (message) {
    tellUnread(message);
    return undefined;
  }
}

/** Reads the terms that are agreed with a supplier. Without a warehouse nothing can be bought. Terms that cannot be read are left out. */
export async function loadTerms(com: MallSupplier, withRel: WithRel): Promise<{ warehouses: Warehouse[]; record: MallRecord }> {
  const side = purchaseSide(withRel);
  const partner = partnerOfMall(com);
  const [warehouses, kind, signInTrue] = await Promise.all([
    side.warehouses(partner),
    orUnknown(side.paymentKind(partner)),
    orUnknown(vodidiSale.userSignInCheck(withRel({ supplierId: com.companyId })).then(isYes)),
  ]);
  const { codeListId, codeListName, limitMoney } = kind ?? {};
  const supplier = { ...com, ...warehouseFor(com, warehouses), codeListId, codeListName, limitMoney };
  return { warehouses, record: { com: supplier, payTermFlag: kind && codeListId !== undefined, signInTrue } };
}

/** The query fields for the warehouse whose products are read. */
export const warehouseQuery = ({ companyId, warehouseId = '0' }: MallSupplier): Params =>
  isSame(warehouseId, '0')
    ? { enterpriseId: companyId, warehouseType: 'LOCAL_WAREHOUSE' }
    : { enterpriseId: companyId, warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId };
