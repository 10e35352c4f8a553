/*
 * Answers a head office's calls about its sales to companies, its purchases and the requests for
 * approval. Lists are searched, limited to a period and paged, while changes act on the stored
 * records in place. A sale can be changed, cancelled or decided on only while it is
 * PENDING_APPROVAL, and its request, found by `billNo`, has to be closed together with it.
 */
import type { RequestQuery } from '@/api/records/group/approvalRequests';
import type { PricedProduct } from '@/api/records/group/managerSales';
import { toPayTerm } from '@/vocabulary/orders';
import { decide, recall, requireAsked } from '../../world/approvals';
import { approvalRequests } from '../../world/group/approvals';
import { changePurchase, enterPurchase, groupPurchases } from '../../world/group/purchase';
import { changeSale, enterSale, findSale, managerSales, soldIn, type StoredSale } from '../../world/group/sales';
import { findMember, memberUnits } from '../../world/group/memberUnits';
import { suppliers } from '../../world/partners';
import { priceOrder } from '../../world/ordering/pricing';
import { isWithin, search, unique } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/** A sale as the user sees it. Only its author may change or cancel it. The client doesn't get `isAudit`. */
const shownTo =
  (userName: string) =>
  ({ createUser, isAudit: _isAudit, ...sale }: StoredSale) => ({ ...sale, ...(createUser === userName && { operateFlag: true }) });

/**
 * Returns the stored sale itself, so what callers assign to it is kept.
 */
function ownSale(id: unknown, userName: string): StoredSale {
  const sale = findSale(id, 'PENDING_APPROVAL');
  return sale.createUser === userName ? sale : refuse('您没有权限操作该单据');
}

/** The head office of a group: its sales and purchases for its companies, and their requests. */
export const groupManagement = {
  groupGm: {
    selectCompanyName: ({ childrenCompanyName, approvalStatus, ...asked }) =>
      page(
        search(memberUnits, { companyName: childrenCompanyName, approvalStatus }).map(({ companyId, companyName }) => ({
          childrenCompanyId: companyId,
          childrenCompanyName: companyName,
        })),
        asked,
      ),

    selectManagerApproval: (asked: RequestQuery) => page(search(approvalRequests, asked).filter(isWithin(asked)), asked),

    selectManagerSale: (asked, userName) => page(search(managerSales, asked).filter(isWithin(asked)).map(shownTo(userName)), asked),
    selectManagerSaleById: ({ id }, userName) => shownTo(userName)(findSale(id)),
    addManagerSale: (entry, userName) => void enterSale(entry, userName),
    updateManagerSale: (entry, userName) => {
      ownSale(entry.id, userName);
      changeSale(entry);
    },
    cancelManagerSale: ({ id }, userName) => {
      const sale = ownSale(id, userName);
      sale.status = 'INVALID';
      // Takes back the request as well, which would otherwise outlive the cancelled sale.
      recall(sale.billNo);
    },
    approvalManagerSale: ({ id, approvalFeedbackStatus, approvalRemark }, userName) => {
      const sale = requireAsked(findSale(id, 'PENDING_APPROVAL'));
      const isAgreed = approvalFeedbackStatus === 'AGREE';
      // Refuses before anything is assigned, so the sale keeps waiting and can be approved once
      // its payment terms are there. A rejection needs no terms.
      if (isAgreed && sale.payCategory === 'Installment' && !sale.firstPayTime) refuse('请先定义完整的付款条件');
      Object.assign(sale, { status: isAgreed ? 'EFFECTIVE' : 'INVALID', approvalRemark });
      // Gives the request the same outcome as the sale: AGREE leads to EFFECTIVE and
      // Already_Ratify, anything else to INVALID and Already_Fail.
      decide(sale.billNo, userName, isAgreed ? 'Already_Ratify' : 'Already_Fail', new Date(), approvalRemark);
    },
    deleteManagerSale: ({ id }) => void managerSales.splice(managerSales.indexOf(findSale(id, 'INVALID')), 1),
    updatePayInfo: ({ id, payTerm, ...terms }, userName) => {
      // `Object.assign` also copies undefined values, so these clear the old terms before the new
      // ones are written. A sale that changes from three payments to one thus keeps no second or
      // third date. An unknown `payTerm` is refused while the arguments are evaluated, before the
      // sale changes.
      const nothing = { firstPayTime: undefined, secondPayTime: undefined, thirdPayTime: undefined, maxPayDayAfterReceipt: undefined };
      Object.assign(ownSale(id, userName), nothing, terms, { payCategory: toPayTerm(payTerm) ?? refuse('付款条件不正确') });
    },

    // The product is taken out of the search because it stands in the lines of a purchase; one
    // matching line is enough.
    selectManagerPurchase: ({ productId, ...asked }) =>
      page(
        search(groupPurchases, asked)
          .filter(isWithin(asked))
          .filter(({ prductionList }) => !productId || prductionList?.some((line) => line.productId === String(productId))),
        asked,
      ),
    addManagerPurchase: (entry) => void enterPurchase(entry),
    updateManagerPurchase: changePurchase,
    // Each product is listed once, however many purchases contain it.
    findProductPage: ({ status, productSelectName, ...asked }) =>
      page(
        search(
          unique(
            search(groupPurchases, { status }).flatMap(({ prductionList }) => prductionList ?? []),
            'productId',
          ),
          { productName: productSelectName },
        ),
        asked,
      ),
  },
  product: {
    getNoLinkSupplierForCentralized: ({ condition, ...asked }) =>
      page(
        search(suppliers, { companyName: condition }).map(({ companyId, companyName, relationId, zezevaFlag }) => ({
          companyId,
          companyName,
          relationId,
          isZezeva: zezevaFlag,
        })),
        asked,
      ),
  },
  vodidiOrder: {
    addGroupOrderCheck: ({ supplierEnterpriseId, customerId, orderMerchandiseDTO }) => {
      if (!findMember(supplierEnterpriseId)) refuse('成员单位不存在');
      const priced = priceOrder({ customerId, orderMerchandiseDTO }, 'Sale', 'typed');
      const lines = priced['orderMerchandiseDTO'] as PricedProduct[];
      // Copies each priced line and replaces its unit with the one that `soldIn` gives for the
      // material.
      return { ...priced, orderMerchandiseDTO: lines.map((line) => ({ ...line, unitName: soldIn(line.materialId) })) };
    },
  },
} satisfies Handlers;
