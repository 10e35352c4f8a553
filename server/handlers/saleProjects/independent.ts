import type { IndependentQuery } from '@/api/records/saleProjects/independentOrders';
import { goods } from '../../world/goods';
import { grades, isGraded } from '../../world/saleProjects/grades';
import {
  applyFor,
  changeApplication,
  decideOn,
  defineTerms,
  independentOrders as stored,
  seenBy,
  submitApplication,
} from '../../world/saleProjects/independent';
import { findOrder, openOrder, removeOrder } from '../../world/ordering/orders';
import { customers, findPartner } from '../../world/partners';
import { priceOrder } from '../../world/ordering/pricing';
import { isSpecial } from '../../world/specialSales/consignments';
import { agreeOnTerms } from '../../world/specialSales/specialOrders';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';
import { lastPrice, productRow } from '../ordering/entry';

/** The orders that fit the request, as the user sees them. */
function matching(asked: Body, userName: string): Body[] {
  const { pageType, orderStatus, orderStatusArray = [orderStatus], customerEnterpriseId, staffNameCondition } = asked;
  return stored()
    .map(seenBy(userName))
    .filter(
      (order) =>
        order['pageType'] === pageType &&
        orderStatusArray.includes(order['orderStatus']) &&
        (!customerEnterpriseId || order['purchaseEnterpriseId'] === customerEnterpriseId) &&
        (!staffNameCondition || (order['staffDTOS'] as Body[]).some(({ staffName }) => staffName === staffNameCondition)),
    )
    .filter(isWithin(asked));
}

const named = (businessNo: unknown, userName: string): Body[] =>
  stored()
    .filter(({ orderNo, sourceBillNo }) => orderNo === businessNo || sourceBillNo === businessNo)
    .map(seenBy(userName));

const price = (body: Body) => priceOrder(body, 'Sale', 'typed');

/** Whether a product is sold loose, without a fixed packing. */
const isLoose = (productId: unknown): boolean => String(productId) === '7400';
const loose = { packingId: '9400', packingConfirm: 'Indefinite_Packing', packingName: '散装' };

/** Sales orders with typed prices. Some have graded goods. */
export const independentOrders = {
  product: {
    pageQueryAutonomousOrderProduct: ({ condition = '', type, ...body }) =>
      page(
        goods
          .filter(({ isForbidden, classId }) => !isForbidden && (type !== 'TECHNOLOGY' || isGraded(classId)))
          .filter(({ productName, productCode }) => `${productName}${productCode}`.includes(condition))
          .map(productRow(body)),
        body,
      ),
    getFreedomProductUnit: ({ productId }) =>
      isLoose(productId) ? [loose] : goods.find((each) => each.productId === String(productId))?.packings,
    pageQueryListLevel: (body) => page(search(grades, body), body),
  },
  vodidiSale: {
    getCompanyInfoAll: ({ condition = '', ...body }) =>
      page(
        customers
          .filter(({ companyName, shortname }) => `${companyName} ${shortname}`.includes(condition))
          .map(({ companyId, companyName, shortname, relationId, connectionFlag, zezevaFlag, resourceType }) => ({
            companyId,
            companyName,
            shortname,
            relationId,
            connectionFlag,
            zezevaFlag,
            resourceType,
          })),
        body,
      ),
  },
  vodidiOrder: {
    addAutonomousPricingOrder: price,
    addAutonomousPricingOrderAgent: price,
    queryProductLaseDealPrice: lastPrice,
    createAutonomousPricingOrderPlus: (body, createUser) => void applyFor('GENERAL_ORDER', body, { createUser }),
    createOrderGrade: (body, createUser) => void applyFor('GRADE_GROUP', body, { createUser }),
    updateAutonomousPricingOrderPlus: changeApplication,
    updateOrderGrade: changeApplication,
    updateSearch: openOrder,

    getAutoOrderInfo: (body, userName) => {
      const found = matching(body, userName);
      const sumBusinessMoney = found.reduce((sum, { orderDealTotalPrice }) => sum + Number(orderDealTotalPrice), 0);
      return page(
        found.map((order, index) => ({ ...order, ...(index === 0 && { statisticsOrderInfoVO: { sumBusinessMoney } }) })),
        body,
      );
    },
    getAutoCustomerOrSupplier: ({ condition = '', ...body }: IndependentQuery & Body, userName) =>
      page(
        unique(matching(body, userName), 'purchaseEnterpriseId')
          .map(({ purchaseEnterpriseId }) => findPartner(purchaseEnterpriseId)!)
          .filter(({ shortname }) => shortname.includes(condition))
          .map(({ companyId, shortname }) => ({ companyId, shortname })),
        body,
      ),
    queryAutoStaffByUserId: ({ condition = '', ...body }: IndependentQuery & Body, userName) =>
      page(
        unique(
          matching(body, userName).flatMap(({ staffDTOS }) => staffDTOS as { staffName: string }[]),
          'staffName',
        ).filter(({ staffName }) => staffName.includes(condition)),
        body,
      ),
    queryAutoPriceAll: ({ businessNo }, userName) => page(named(businessNo, userName), {}),
    queryBusinessDetailByNo: ({ businessNo }, userName) => named(businessNo, userName)[0] ?? findOrder({ orderNo: businessNo }),

    submitAutoOrder: ({ orderDTOList }) => orderDTOList.forEach(submitApplication),
    autoPriceOrderPayKindVerification: (body) => (isSpecial(findOrder(body) ?? {}) ? agreeOnTerms(body) : defineTerms(body)),
    autoPriceApprovalOrderPlus: ({ orderDTOList, approvalEnum, approvalRemark }, userName) =>
      orderDTOList.forEach((order) => decideOn(order, userName, approvalEnum, approvalRemark)),
    orderInvalid: ({ orderNoList }) => orderNoList.forEach((orderNo) => removeOrder({ orderNo })),
  },
} satisfies Handlers;
