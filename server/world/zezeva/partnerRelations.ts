import { findPartner, type PartnerRecord } from '../partners';

/** Sales between partners, and the ids of these relations. */

/** The customers of each partner for which the company acts as an agent. */
const customersOf: Record<string, string[]> = { 2001: ['2101', '2102', '2110', '2104', '2107', '2108'], 2003: ['2106'] };

const known = (ids: string[]): PartnerRecord[] => ids.map((id) => findPartner(id)!);
/** The partners for which the company acts as an agent. */
export const principals = known(Object.keys(customersOf));
/** The customers of such a partner. */
export const buyersFrom = (seller: unknown): PartnerRecord[] => known(customersOf[String(seller)] ?? []);
export const sellersTo = (buyer: unknown): PartnerRecord[] =>
  principals.filter(({ companyId }) => customersOf[companyId]?.includes(String(buyer)));

type Connection = Pick<PartnerRecord, 'connectionFlag' | 'zezevaFlag'>;

/** Special connections of buyers: one has no connected system, and one has a trading account. */
const connections: Record<string, Connection> = {
  2107: { connectionFlag: 'no_connect', zezevaFlag: false },
  2108: { connectionFlag: 'connect', zezevaFlag: true },
};
export const connectionOf = ({ companyId }: PartnerRecord): Connection =>
  connections[companyId] ?? { connectionFlag: 'connect', zezevaFlag: false };
/** Whether prices are agreed on with this buyer. The seller's policies don't count then. */
export const agreesOnPrices = ({ companyId }: PartnerRecord): boolean => companyId in connections;

/** The id of the relation between two partners, as orders use it. */
export const relationOf = (seller: Pick<PartnerRecord, 'companyId'>, buyer: PartnerRecord): string =>
  `${seller.companyId}-${buyer.companyId}`;
/** Whether a relation is between two partners. The company's own relations are plain numbers. */
export const isBetweenPartners = (relation: unknown): boolean => String(relation).includes('-');

/** The seller in a relation. It works for both kinds of relations. */
export const sellerIn = (relation: unknown): string => String(relation).split('-')[0]!;

export function partiesOf(relation: unknown): { seller: PartnerRecord; buyer: PartnerRecord } {
  const [seller, buyer] = String(relation).split('-').map(findPartner);
  if (!seller || !buyer) throw '往来单位不存在';
  return { seller, buyer };
}
