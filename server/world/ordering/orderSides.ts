import { ownCompany } from '../companies';
import { orders, partnerOrders, type StoredOrder } from './orders';
import { agencyCategory } from './partnerOrders';
import { findPartner, type PartnerRecord } from '../partners';
import type { Body } from '../record';
import { shortname, tradingPartner } from '../zezeva/accounts';

/** An order is one record for its seller, its buyer and whoever acts between them. Each sees it from an own side. */

/** An order or a consignment as a partner sees it; nothing where it is none of its business. */
function fromSideOf<Row extends Body>({ companyId }: PartnerRecord, row: Row): Row[] {
  const { supplierEnterpriseId: seller, purchaseEnterpriseId: buyer, orderStatus } = row;
  // Its agent decides first.
  if (orderStatus === 'AGENT_APPROVAL_STATUS' || ![seller, buyer].includes(companyId)) return [];
  const isSale = seller === companyId;
  const other = isSale ? buyer : seller;
  return [
    {
      ...row,
      orderType: isSale ? 'Sale' : 'Purchase',
      orderCategory: 'OrderCategory_Normal_Order',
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

/** Orders or consignments as somebody's company sees them, as far as they are its business. */
export function seenBy<Row extends Body>(userName: string, rows: Row[]): Row[] {
  const partner = tradingPartner(userName);
  return partner ? rows.flatMap((row) => fromSideOf(partner, row)) : rows;
}

/** Which of them a list is about. An agent's own stand only where they are asked for. */
export function listedFor<Row extends Body>(userName: string, rows: Row[], { orderType, orderCategory }: Body): Row[] {
  if (tradingPartner(userName)) return seenBy(userName, rows);
  const isAgent = orderType === 'Purchase' && orderCategory === agencyCategory;
  return rows.filter((row) => (isAgent ? row['agentCompanyId'] === ownCompany : !isOfPartnersAlone(row)));
}

/** What somebody's company has ordered from its suppliers. */
export const purchasesOf = (userName: string): StoredOrder[] =>
  listedFor(userName, [...orders, ...partnerOrders], { orderType: 'Purchase' })
    .filter(({ orderType }) => orderType === 'Purchase')
    .map((order) => ({ ...order, supplierId: order['supplierEnterpriseId'] }));
