import { craftProducts, craftPurchases, newPurchase } from '../../world/equipment/craftPurchases';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { collection } from '../collection';
import { entryOf, type Handlers, refuse } from '../handler';

const course = approvedBills({
  rows: craftPurchases,
  id: 'businessNo',
  billNo: 'businessNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
  kind: { type: 'CRAFT_EQUIP_PURCHASE', name: '工艺装备申购', path: 'VodidiCraftEquipPurchase' },
});

/** Requests to buy equipment for production. */
export const craftEquipment = {
  vodidiOrder: {
    craftEquipPurchasePage: billList(craftPurchases),
    craftEquipProductPage: collection(craftProducts, 'productId').list(),
    addCraftEquipPurchase: (body, userName) => {
      const purchase = newPurchase(entryOf(body), userName);
      course.add(purchase);
      course.submit(purchase.businessNo);
    },
    updateCraftEquipPurchase: (body) => {
      const purchase = course.find(body.businessNo);
      if (purchase.status !== 'Wait_Audit') refuse('单据状态已变更，请刷新后重试');
      Object.assign(
        purchase,
        craftProducts.find(({ productId }) => productId === body.productId),
        entryOf(body),
      );
    },
    approvalCraftEquipPurchase: ({ businessNoList, auditStateEnum, approvalRemark }, userName) =>
      course.decide(businessNoList, auditStateEnum, userName, approvalRemark),
    cancelCraftEquipPurchase: ({ businessNo }) => course.revoke(businessNo),
    deleteCraftEquipPurchase: ({ businessNo }) => course.remove(businessNo),
  },
  product: { getRateByClassId: ({ classIds }) => classIds.map((classId) => ({ rate: String(classId) === '512' ? 9 : 13 })) },
} satisfies Handlers;
