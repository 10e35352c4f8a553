import {
  approveForkliftOrder,
  cancelForkliftOrder,
  deliverForklifts,
  forkliftOrders,
  forklifts as owned,
  models,
  placeForkliftOrder,
  priceLines,
  sellers,
  toForkliftOrder,
  giveForklift,
} from '../../world/issuing/forklift';
import { depositWithin } from '../../world/deposits';
import { changeAsset } from '../../world/finance/assets';
import { deliverEquipment, equipmentOrders } from '../../world/finance/equipmentOrders';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** Whether an order fits the request. */
const matches =
  ({ orderCategory, orderNo, orderStatus, orderStatusArray, startTime, endTime, supplierEnterpriseId, merchandiseCode }: Body) =>
  (order: Body): boolean =>
    (!orderCategory || order['orderCategory'] === orderCategory) &&
    (!orderNo || order['orderNo'] === orderNo) &&
    (orderStatusArray ?? [orderStatus ?? order['orderStatus']]).includes(order['orderStatus']) &&
    isWithin({ startTime, endTime })(order) &&
    (!supplierEnterpriseId || order['supplierEnterpriseId'] === supplierEnterpriseId) &&
    (!merchandiseCode || (order['orderMerchandiseDTO'] ?? []).some((line: Body) => line['materialCode'] === merchandiseCode));

/** Orders for fixed assets: forklifts or equipment. The request names the category. */
export const forkliftOrdersFor = (body: Body): Body[] => [...deliverForklifts(), ...deliverEquipment()].filter(matches(body));

/** The suppliers of forklifts. */
export const forkliftSellers = ({ shortname, ...body }: Body) => page(search(sellers, { shortname }), body);

/** The suppliers of the orders that fit the request. */
export function forkliftSuppliers({ companyName, shortname, ...body }: Body) {
  const suppliers = forkliftOrdersFor(body)
    .filter(({ supplierName }) => supplierName)
    .map(({ supplierName, supplierEnterpriseId }) => ({
      companyName: supplierName,
      shortname: supplierName,
      companyId: supplierEnterpriseId,
    }));
  return page(search(unique(suppliers, 'companyName'), { companyName, shortname }), body);
}

/** Finds an order that still waits for its approval. */
export function waiting(orderNo: unknown): Body {
  const order = [...forkliftOrders, ...equipmentOrders].find((row) => row['orderNo'] === orderNo) ?? refuse('采购申请不存在');
  if (order['orderStatus'] !== 'PENDING_REVIEW_ORDER_STATUS') throw '采购申请已经审批过了';
  return order;
}

/** Forklifts in a state, searched for by period, name and supplier. */
function forkliftsIn({ useStatus, startTime, endTime, providerName, assetsName, assetsNo }: Body): Body[] {
  deliverForklifts();
  return search(owned, { useStatus, providerName, assetsName, assetsNo }).filter(isWithin({ startTime, endTime }));
}

const start = ({ fixedIdList, fixedId, ...place }: Body): void =>
  [fixedIdList ?? fixedId].flat().forEach((id) => giveForklift(id, { ...place, useStatus: 'USING' }));

/** Refuses an order without calculated amounts. */
const withAmounts = (body: Body): Body =>
  (body['orderMerchandiseDTO'] as Body[]).every(({ finalDealTotalPrice }) => finalDealTotalPrice) ? body : refuse('商品金额不能为空');

/** Forklifts, which belong to the fixed assets. */
export const forklifts = {
  vodidiOrder: {
    getOrderInfoByParamFork: forkliftOrdersFor,
    addForkliftPurchaseOrder: ({ orderMerchandiseDTO }: Body) => ({ orderMerchandiseDTO: priceLines(orderMerchandiseDTO) }),
    createForkliftPurchaseOrder: (body: Body, userName: string) => void placeForkliftOrder(withAmounts(body), userName),
    updateForkliftPurchaseOrder: (body: Body) => {
      // The payment terms are replaced by those in the request.
      Object.assign(waiting(body['orderNo']), toForkliftOrder(withAmounts(body)), body['paymentTerms']);
    },
    fixedAssetsForkliftApprovalOrder: ({ orderDTOList, ...verdict }: Body, userName: string) =>
      (orderDTOList as Body[]).forEach(({ orderNo }) => approveForkliftOrder(waiting(orderNo), userName, verdict)),
    orderMerchandiseCancelNoApproval: ({ orderNoList }: Body) => (orderNoList as unknown[]).map(waiting).forEach(cancelForkliftOrder),
    definitePayWayInDevice: ({ orderNo, paymentTerms }: Body) => void Object.assign(waiting(orderNo), paymentTerms),
    addMoneyInDevice: ({ orderNo, orderDeposit }: Body) => {
      const order = waiting(orderNo);
      order['earnestMoney'] = depositWithin(order['orderDealTotalPrice'], orderDeposit);
    },
    connectProjectInDevice: ({ orderNo, itemNumber }: Body) => void Object.assign(waiting(orderNo), { itemNumber }),
  },
  product: {
    getDeviceNoPurchase: ({ subjectId, productName, ...body }: Body) =>
      page(
        search(models, { productName }).filter((model) => String(model['subjectId']).startsWith(subjectId)),
        body,
      ),
  },
  vodidiFixedAssets: {
    assets: {
      findAssetsInfo: (body: Body) => page(forkliftsIn(body), body),
      findAssetsInfoDetail: ({ fixedId }: Body) => owned.find((row) => row['fixedId'] === String(fixedId)),
      findAssetsInfoPullDown: (body: Body) => page(forkliftsIn(body), body),
      useAssets: start,
      useAssetsList: start,
      // This method is also used for all other assets.
      move: ({ fixedId, ...place }: Body) => changeAsset(fixedId, place),
    },
  },
} satisfies Handlers;
