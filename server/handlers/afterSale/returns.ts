import type { ReturnEntry, ReturnQuery } from '@/api/records/afterSale/returns';
import { ownCompany } from '../../world/companies';
import { approveReturn, currentReturns, moveReturn, toRecord } from '../../world/afterSale/returnCourse';
import { travel } from '../../world/ordering/consignments';
import { addReturn, changeReturn, findReturn, type ReturnContent } from '../../world/afterSale/returns';
import { isWithin, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const contentOf = (entry: ReturnEntry): ReturnContent => {
  const { orderType, purchaseEnterpriseId, saleEnterpriseId, orderNo, returnOfGoodsType, invoiceNo, invoiceStatus } = entry;
  const { complaintItem, issueDescription, issuePic } = entry;
  return {
    orderType,
    partnerId: purchaseEnterpriseId ?? saleEnterpriseId,
    orderNo,
    method: returnOfGoodsType ?? 'Return_Goods',
    invoiceNo,
    invoiceStatus,
    ...(complaintItem !== undefined && { complaintItem, issueDescription, issuePic }),
    lines: entry.returnOfGoodsBillDetailDTOList.map(({ materialCode, returnPrice, plannedReturnQuantity }) => ({
      materialCode,
      price: returnPrice,
      quantity: plannedReturnQuantity,
    })),
  };
};

const matching = ({ orderType, returnGoodsWorkflowFlag: state, purchaseEnterpriseId, materialId, startTime, endTime }: ReturnQuery) =>
  currentReturns()
    .filter((each) => each.orderType === orderType && each.state === state && isWithin({ startTime, endTime })(each))
    .filter(({ partnerId }) => !purchaseEnterpriseId || partnerId === String(purchaseEnterpriseId))
    .filter(({ lines }) => !materialId || lines.some(({ product }) => product['materialId'] === String(materialId)))
    .map(toRecord);

const approve: NonNullable<NonNullable<Handlers['vodidiOrder']>['returnGoodsApproval']> = (body, userName) =>
  body.returnOfGoodsBillBOList.forEach(({ returnOfGoodsBillNo }) =>
    approveReturn(returnOfGoodsBillNo, userName, body.approvalEnum, body.approvalRemark),
  );

/** Goods that go back to suppliers, or come back from customers. */
export const returns = {
  vodidiOrder: {
    pageQueryReturnGoods: (body) => page(matching(body), body),
    queryReturnGoodsDetail: ({ returnOfGoodsBillNo: returnNo }) => {
      currentReturns();
      return toRecord(findReturn({ returnNo }));
    },
    queryCorrespondStatusCustomerInfo: ({ customerName = '', ...body }) =>
      page(
        unique(
          matching(body).map(({ customer, supplierName, purchaseEnterpriseId, saleEnterpriseId }) => ({
            purchaseEnterpriseId: purchaseEnterpriseId ?? saleEnterpriseId,
            purchaseEnterpriseName: customer ?? supplierName ?? '',
          })),
          'purchaseEnterpriseId',
        ).filter((partner) => partner.purchaseEnterpriseName.includes(customerName)),
        body,
      ),
    queryCorrespondStatusGoodsInfo: ({ condition = '', ...body }) =>
      page(
        unique(
          matching(body).flatMap(({ returnOfGoodsBillDetailDTOList }) => returnOfGoodsBillDetailDTOList ?? []),
          'materialId',
        ).filter(({ productName }) => productName?.includes(condition)),
        body,
      ),
    returnExchangeGoodsAdd: (body, userName) => void addReturn(contentOf(body), userName),
    returnExchangeGoodsUpdate: (body) => changeReturn(body.id, contentOf(body)),
    returnGoodsApproval: approve,
    returnGoodsApprovalPurchase: approve,
    updateReturnGoods: ({ returnGoodsId, returnGoodsWorkflowFlag }) => moveReturn(returnGoodsId, returnGoodsWorkflowFlag),
    updateReturnGoodsInvoiceOnNumber: ({ returnGoodsId }) => void (findReturn({ id: returnGoodsId }).invoiceNo = undefined),
  },
  vodidiStorage: {
    // The company's purchases that have arrived but are not in stock yet. Trading accounts have no warehouse here.
    getNoClosedOrderByPurchaseNo: ({ purchaseNo }) =>
      travel().filter(
        ({ purchaseEnterpriseId, orderStatus, orderMerchandiseDTOS }) =>
          purchaseEnterpriseId === ownCompany &&
          orderStatus === 'THE_ARRIVAL_ORDER_STATUS' &&
          orderMerchandiseDTOS.some(({ orderNo }) => orderNo === purchaseNo),
      ),
  },
} satisfies Handlers;
