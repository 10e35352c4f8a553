import '../../world/specialSales/configured';
import { travel } from '../../world/ordering/consignments';
import { specialOrders as stored } from '../../world/ordering/orders';
import { asSpecial } from '../../world/specialSales/consignments';
import { readSpecial, settleDeposit, settleTerms, submitSpecial } from '../../world/specialSales/specialOrders';
import { unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { consignmentOf, matches, toReader } from '../ordering/orders';
import { page } from '../page';

/** The orders and consignments that fit the request. */
const found = (asked: Body): Body[] => [...stored, ...travel()].filter(matches(asked));

export const customers = ({ condition = '', ...asked }: Body) =>
  page(
    unique(found(asked), 'purchaseEnterpriseId')
      .map(({ purchaseEnterpriseId, purchaseEnterpriseName }) => ({ companyId: purchaseEnterpriseId, companyName: purchaseEnterpriseName }))
      .filter(({ companyName }) => companyName?.includes(condition)),
    asked,
  );

const products = ({ condition = '', ...asked }: Body) =>
  page(
    unique(
      found(asked).flatMap(({ orderMerchandiseDTO, orderMerchandiseDTOS }) => (orderMerchandiseDTO ?? orderMerchandiseDTOS) as Body[]),
      'materialId',
    )
      .map(({ materialId, materialCode, productName }) => ({ materialId, materialCode, productName }))
      .filter(({ productName }) => productName.includes(condition)),
    asked,
  );

/** Finds an order, as its list shows it to the current user. */
export function readAsListed(asked: Body): Body | undefined {
  const order = readSpecial(asked);
  return order && toReader(order);
}

/** Sales orders for goods that are made or assembled for a customer. */
export const specialOrders = {
  vodidiOrder: {
    queryConfiguredOrderByNo: readAsListed,
    getCustomConsignmentNoteDetail: ({ deliveryApplyNo }) => asSpecial(consignmentOf([], deliveryApplyNo)),
    pageQueryConfiguredOrderPurchaser: customers,
    pageQueryConfiguredOrderMerchandise: products,
    queryPurchaserDown: customers,
    queryMerchandiseDown: products,

    submitConfiguredOrder: submitSpecial,
    seniorSubmit: submitSpecial,
    updateOrderPayment: settleTerms,
    seniorUpdateOrderPayment: settleTerms,
    openCustomOrderSetDeposit: settleDeposit,
  },
} satisfies Handlers;
