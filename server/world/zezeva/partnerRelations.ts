import { findPartner, type PartnerRecord } from '../partners';

/** Which partners sell to others without the own company, and what such relations are called. */

/** Partners for which the own company finds customers: each with those. */
const customersOf: Record<string, string[]> = { 2001: ['2101', '2102', '2110', '2104', '2107', '2108'], 2003: ['2106'] };

const known = (ids: string[]): PartnerRecord[] => ids.map((id) => findPartner(id)!);
/** Whose goods the own company may sell. */
export const principals = known(Object.keys(customersOf));
/** To whom such a partner sells. */
export const buyersFrom = (seller: unknown): PartnerRecord[] => known(customersOf[String(seller)] ?? []);
export const sellersTo = (buyer: unknown): PartnerRecord[] =>
  principals.filter(({ companyId }) => customersOf[companyId]?.includes(String(buyer)));

type Connection = Pick<PartnerRecord, 'connectionFlag' | 'zezevaFlag'>;

/** One buyer trades by an own account, another one's system is not connected. */
const connections: Record<string, Connection> = {
  2107: { connectionFlag: 'no_connect', zezevaFlag: false },
  2108: { connectionFlag: 'connect', zezevaFlag: true },
};
export const connectionOf = ({ companyId }: PartnerRecord): Connection =>
  connections[companyId] ?? { connectionFlag: 'connect', zezevaFlag: false };
/** With both, prices are agreed on: their sellers' policies do not count. */
export const agreesOnPrices = ({ companyId }: PartnerRecord): boolean => companyId in connections;

/** What orders call the relation between two partners. */
export const relationOf = (seller: Pick<PartnerRecord, 'companyId'>, buyer: PartnerRecord): string =>
  `${seller.companyId}-${buyer.companyId}`;
/** The own company's relations are plain numbers. */
export const isBetweenPartners = (relation: unknown): boolean => String(relation).includes('-');

/** Who sells, whether a relation means one partner or two. */
export const sellerIn = (relation: unknown): string => String(relation).split('-')[0]!;

export function partiesOf(relation: unknown): { seller: PartnerRecord; buyer: PartnerRecord } {
  const [seller, buyer] = String(relation).split('-').map(findPartner);
  if (!seller || !buyer) throw '往来单位不存在';
  return { seller, buyer };
}
