import { suppliers } from '../../world/partners';
import { paymentOf } from '../../world/marketing/policies';
import { papers, supplierFiles } from '../../world/purchasing/files';
import { sellersFor, tradingCompany } from '../../world/zezeva/accounts';
import { applyForBloc, approveBloc, blocPurchases, findBloc } from '../../world/purchasing/bloc';
import { addToCart, cartEntry, carts, changeCart, findCart, takeFromCart } from '../../world/purchasing/cart';
import { activityOrdersOf, findActivity, orderActivity, slotsOf } from '../../world/purchasing/limited';
import { placeOrder } from '../../world/ordering/orders';
import { sellersOf } from '../../world/equipment/craftPurchases';
import { agreeOnSubcontract, changeSubcontract, subcontract } from '../../world/purchasing/subcontract';
import { changeDiscount, enterDiscount, quantityDiscounts, stateOf } from '../../world/purchasing/quantityDiscounts';
import { priceOrder } from '../../world/ordering/pricing';
import { collection, isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const files = collection(supplierFiles, 'id');

/** The suppliers of products, their payment terms and their data. */
export const purchasing = {
  account: {
    getChildCompany: ({ connectionFlag: asked }) =>
      search(suppliers, { connectionFlag: asked }).map(({ companyId, companyName, shortname, relationId, connectionFlag, zezevaFlag }) => ({
        companyId,
        companyName,
        shortname,
        relationId,
        connectionFlag,
        isZezeva: zezevaFlag,
      })),
  },
  vodidiInspection: {
    listSupplierFilePage: (body) => page(search(supplierFiles, body).filter(isWithin(body)), body),
    listFileName: ({ fileName, ...body }) => page(search(supplierFiles, { ...body, name: fileName }), body),
    getFactoryIPString: ({ certificateId }) => papers[certificateId],
    updateSupplierFile: files.change,
    deleteSupplierFile: files.remove('ids'),
  },
  vodidiOrder: {
    pageQueryBlocPurchaseInfo: (body) =>
      page(
        search(blocPurchases, body).filter(({ modifyDate }) => isWithin(body)({ createDate: modifyDate })),
        body,
      ),
    queryBlocPurchaseInfoByApplyNo: ({ applyNo }) => findBloc(applyNo),
    addOrderBlocPurchase: ({ detailDTOList }, userName) => void applyForBloc(detailDTOList, userName),
    updateOrderBlocPurchase: ({ applyNo, detailDTOList }) => void Object.assign(findBloc(applyNo, 'Wait_Approval'), { detailDTOList }),
    approvalOrderBlocPurchase: ({ applyNoList, approvalResult, approvalRemark }, userName) =>
      applyNoList.forEach((applyNo) => approveBloc(applyNo, approvalResult, userName, approvalRemark)),
    cancelOrderBlocPurchase: ({ applyNo, blocPurchaseStatus }) =>
      void (findBloc(applyNo, blocPurchaseStatus).blocPurchaseStatus = 'Already_Fail'),
    deleteOrderBlocPurchase: ({ applyNoList }) =>
      applyNoList.forEach((applyNo) => void blocPurchases.splice(blocPurchases.indexOf(findBloc(applyNo, 'Already_Fail')), 1)),
    getPurchasePreOrderForPage: ({ supplierName, ...body }) =>
      page(search(carts.filter(isWithin(body)).map(cartEntry), { supplierName }), body),
    addPurchasePreOrder: addToCart,
    updatePurchasePreOrder: changeCart,
    batchSubmitPurchasePreOrder: ({ orderDTOS }, createUser) =>
      orderDTOS.forEach(({ applicationNo, ...order }) => {
        // The request lacks vouchers and remarks, so they are taken from the cart.
        placeOrder({ ...findCart(applicationNo).body, ...order }, 'Purchase', { createUser });
        takeFromCart(applicationNo);
      }),
    orderProcessAddition: (body) => priceOrder(body, 'Purchase', 'worked'),
    orderProcessCreate: (body, userName) => void subcontract(body, userName),
    orderProcessUpdate: changeSubcontract,
    updatePurchaseProcessPaymentMethod: agreeOnSubcontract,
    getSupPageDown: (body) => page(unique(search(supplierFiles, body), 'supplierId'), body),
  },
  vodidiPurchase: {
    getSupplierList: (_body, userName) => sellersFor(userName).map(({ companyId: supplierId }) => ({ supplierId, taxRate: 13 })),
    getActivityGoods: ({ type }) => slotsOf(type),
    killGetInfo: ({ secKillPolicyNo }, userName) => findActivity(secKillPolicyNo, tradingCompany(userName)),
    purchaseGetInfo: ({ policyNo }, userName) => findActivity(policyNo, tradingCompany(userName)),
    getPurchaseOrderList: (body, userName) => page(activityOrdersOf(tradingCompany(userName), body.supplierId), body),
    addActivityOrder: orderActivity,
  },
  vodidiSale: {
    getCompanyInfoSupplierByClass: ({ classId: _class, ...body }) => page(search(suppliers, body), body),
    quantityDiscountPage: ({ status, productName = '', supplierName, ...body }) =>
      page(
        search(quantityDiscounts, { supplierName })
          .filter((discount) => stateOf(discount) === status)
          .filter(({ productSelectDTOList }) =>
            [...(productSelectDTOList ?? []), { productName: '' }].some((product) => product.productName?.includes(productName)),
          ),
        body,
      ),
    quantityDiscountSave: enterDiscount,
    quantityDiscountUpdate: changeDiscount,
    quantityDiscountDelete: collection(quantityDiscounts, 'id').remove('ids'),
    queryPaydInfo: ({ supplierCompanyId }) => suppliers.filter(({ companyId }) => companyId === String(supplierCompanyId)).map(paymentOf),
  },
  product: {
    // The third supplier is blocked for purchases.
    getNoLinkSupplierByProduct: ({ productId, ...body }) =>
      page(
        search(sellersOf(productId), body).map(({ companyId, companyName, relationId, zezevaFlag }, index) => ({
          companyId,
          companyName,
          relationId,
          isZezeva: zezevaFlag,
          useTypeEnum: index === 2 ? 'FORBIDDEN' : 'ENABLE',
        })),
        body,
      ),
  },
} satisfies Handlers;
