import { ownCompany } from '../companies';
import { orders, partnerOrders, type StoredOrder } from './orders';
import { agencyCategory } from './partnerOrders';
import { findPartner, type PartnerRecord } from '../partners';
import type { Body } from '../record';
import { isSpecial } from '../specialSales/consignments';
import { shortname, tradingPartner } from '../zezeva/accounts';

/** An order is one record for its seller, its buyer and an agent between them. Each of them sees it as their own sale or purchase. */

/** An order or a consignment as a partner sees it. Empty if the partner isn't involved. */
function fromSideOf<Row extends Body>({ companyId }: PartnerRecord, row: Row): Row[] {
  const { supplierEnterpriseId: seller, purchaseEnterpriseId: buyer, orderStatus } = row;
  // An order is hidden from the others until the agent has approved it.
  if (orderStatus === 'AGENT_APPROVAL_STATUS' || ![seller, buyer].includes(companyId)) return [];
  const isSale = seller === companyId;
  const other = isSale ? buyer : seller;
  return [
    {
      ...row,
      orderType: isSale ? 'Sale' : 'Purchase',
      // A seller's orders are all listed together. A buyer can't change what is made for him in the ordinary form.
      orderCategory: !isSale && isSpecial(row) ? row['orderCategory'] : 'OrderCategory_Normal_Order',
      supplierName: shortname(other),
      supplierEnterpriseShortName: shortname(seller),
      supplierId: isSale ? companyId : `${seller}-${companyId}`,
      customerName: shortname(buyer),
      purchaseEnterpriseShortName: shortname(buyer),
      customerId: buyer,
      customerEnterpriseId: buyer,
    },
  ];
}

const isOfPartnersAlone = ({ supplierEnterpriseId, purchaseEnterpriseId, agentCompanyId }: Body): boolean =>
  Boolean(agentCompanyId) || (findPartner(supplierEnterpriseId) !== undefined && findPartner(purchaseEnterpriseId) !== undefined);

/** The orders or consignments that a user's company is involved in, as it sees them. */
export function seenBy<Row extends Body>(userName: string, rows: Row[]): Row[] {
  const partner = tradingPartner(userName);
  return partner ? rows.flatMap((row) => fromSideOf(partner, row)) : rows;
}

/** The rows for a list. An agent's orders are only included if the request names their category. */
export function listedFor<Row extends Body>(userName: string, rows: Row[], { orderType, orderCategory }: Body): Row[] {
  if (tradingPartner(userName)) return seenBy(userName, rows);
  const isAgent = orderType === 'Purchase' && orderCategory === agencyCategory;
  return rows.filter((row) => (isAgent ? row['agentCompanyId'] === ownCompany : !isOfPartnersAlone(row)));
}

/** The purchase orders of a user's company. */
export const purchasesOf = (userName: string): StoredOrder[] =>
  listedFor(userName, [...orders, ...partnerOrders], { orderType: 'Purchase' })
    .filter(({ orderType }) => orderType === 'Purchase')
    .map((order) => ({ ...order, supplierId: order['supplierEnterpriseId'] }));
