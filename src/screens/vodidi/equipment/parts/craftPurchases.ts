import { call, prepared } from '@/api/endpoint';
import { product as productApi } from '@/api/product';
import type { CraftPurchase, CraftPurchaseEntry } from '@/api/records/equipment/craftPurchases';
import { vodidiOrder } from '@/api/vodidiOrder';
import { textOf } from '@/components/form/entries';
import { isSame } from '@/core/trees';
import { isOnlyNamed } from '@/documents/standing';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { fitsQuantity, isCounted, withUnitName } from '@/vocabulary/quantities';
import { byName, stateTabs } from '../kit/stateTabs';
import { CraftPurchaseDialog, type CraftPurchaseValues, craftLabel } from './CraftPurchaseDialog';

const numberOf = ({ businessNo }: CraftPurchase) => ({ businessNo });

/** The purchase as the server takes it, without the tax. Throws what is wrong. */
export function purchaseBody({ productName, supplierName, price, quantity }: CraftPurchaseValues): CraftPurchaseEntry {
  const [unitPrice, count] = [textOf(price), textOf(quantity)];
  if (!fitsQuantity(count, productName?.unitType))
    throw isCounted(productName?.unitType) ? '数量单位只能输入正整数' : '非数量单位可保留4位小数';
  return {
    productId: productName?.value,
    productName: productName?.label,
    supplierId: supplierName?.value,
    supplierName: supplierName?.label,
    relationId: supplierName?.relationId ? Number(supplierName.relationId) : undefined,
    unitPrice: Number(unitPrice),
    quantity: Number(count),
    unitId: productName?.unitId,
    unitName: productName?.unitName,
    purchaseType: 'CRAFT_EQUIP',
  };
}

/** Reads the tax rate, which depends on the kind of product and on the supplier. */
async function taxRateOf({ productName, supplierName }: CraftPurchaseValues, page: Page) {
  const asked = { classIds: [productName?.classId ?? ''], supplierCompanyId: supplierName?.value };
  const rates = await page.read(call(productApi.getRateByClassId, asked));
  const rate = rates?.[0]?.rate;
  return rate == null ? undefined : Number(rate);
}

const usual = { wait: '正在申请中...' };

const add = adding({
  ...usual,
  needed: 'never',
  title: '申请',
  ask: () => dialog(CraftPurchaseDialog, {}),
  send: (values, page) => {
    const body = { ...purchaseBody(values), moduleId: page.pageId };
    return prepared(async () => call(vodidiOrder.addCraftEquipPurchase, { ...body, taxRate: await taxRateOf(values, page) }));
  },
});

const edit = editing({
  ...usual,
  ask: (purchase: CraftPurchase) => dialog(CraftPurchaseDialog, { purchase }),
  send: (purchase, values, page) => {
    const body = { ...purchaseBody(values), moduleId: page.pageId };
    const isTaxedAlike = isSame(purchase.productId, body.productId) && isSame(purchase.supplierId, body.supplierId);
    return prepared(async () => {
      const taxRate = isTaxedAlike ? purchase.taxRate : await taxRateOf(values, page);
      return call(vodidiOrder.updateCraftEquipPurchase, { ...body, ...numberOf(purchase), taxRate });
    });
  },
});

/** Requests to buy tools, gauges and fixtures for production. */
export const craftPurchases = approvedKind({
  title: '工艺装备申购',
  detailTitle: '详情',
  tabs: stateTabs({
    states: { 待审批: 'Wait_Audit', 已通过: 'Already_Ratify', 未通过: 'Already_Fail' },
    list: vodidiOrder.craftEquipPurchasePage,
    id: 'businessNo',
    number: 'businessNo',
    approvalType: 'CRAFT_EQUIP_PURCHASE',
    search: byName('供应商名称', 'supplierName'),
    facts: (purchase) => [
      ['申购单号', purchase.businessNo],
      ['产品信息', craftLabel(purchase)],
      ['供应商名称', purchase.supplierName],
      ['单价', withUnitName(purchase.unitPrice, '元')],
      ['数量', withUnitName(purchase.quantity, purchase.unitName)],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'Wait_Audit', above: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail', entered: [] },
  steps: {
    ...bySwitch,
    approve: { ...bySwitch.approve, needed: 'never', isFor: (_purchase, { routeParams }) => isOnlyNamed(routeParams) },
  },
  add,
  cancel: (purchase) => call(vodidiOrder.cancelCraftEquipPurchase, numberOf(purchase)),
  approve: ({ businessNo }, { next, remark }) =>
    call(vodidiOrder.approvalCraftEquipPurchase, {
      businessNoList: [businessNo],
      auditStateEnum: next as 'Already_Ratify' | 'Already_Fail',
      approvalRemark: remark,
    }),
  remove: (purchase) => call(vodidiOrder.deleteCraftEquipPurchase, numberOf(purchase)),
  operations: ({ cancel, approve }) => ({ Wait_Audit: [cancel, edit, approve], Already_Ratify: [cancel] }),
});
