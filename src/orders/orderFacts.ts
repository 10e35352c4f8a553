import type { Consignment, Order } from '@/api/records/ordering/orders';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { getPayTerm, getSastus, logisticsCompanyMap } from '@/vocabulary/orders';
import { certificateFacts, type OrderAdditions, orderTerms } from './terms/orderTerms';

/** What can still be changed of a consignment. On its details, a press on the fact does it. */
export interface ConsignmentChanges {
  driver: Operation<Consignment>;
  sender?: Operation<Consignment>;
  receiver?: Operation<Consignment>;
  /** What the receiver has signed. */
  certificate?: Operation<Consignment>;
}

const head = (label: string, number: string | undefined, state: string | undefined): Fact[] => [
  { label, value: number, type: 'orderName' },
  ['订单状态', getSastus(state)],
];

const measure = (value: number | undefined, measureUnit: string): string =>
  value === undefined ? '' : `${unit.currency(value, { prefix: '', fixed: 4 })}${measureUnit}`;

const measures = ({ sumVolume, sumWeight }: Order | Consignment): Fact[] => [
  ['体积', measure(sumVolume, 'm³')],
  ['重量', measure(sumWeight, 'kg')],
];

/** What the details of an order say beside its goods. */
export const orderFacts = (order: Order, additions: OrderAdditions, page: Page, isMeasured = true): Fact[] => [
  ...head('订单号', order.orderNo, order.orderStatus),
  ...(isMeasured ? measures(order) : []),
  ...orderTerms(order, additions, page),
  ...certificateFacts(order),
];

/** The vehicle of a consignment, by which people know it. Empty if there is none. */
export function vehicleFacts({ numberPlate, driverName }: Consignment): [label: string, vehicle: string][] {
  const vehicle = unit.getFormatShowName([numberPlate, driverName]);
  return vehicle ? [['车辆', vehicle]] : [];
}

const person = (name = '', phone = ''): string => [name, phone].filter(Boolean).join(' ');
const place = (name?: string, phone?: string, address?: string): string => [person(name, phone), address].filter(Boolean).join('\n');

/** What the details of a consignment say: its number, who carries it, and from where to where. */
export function consignmentFacts(
  [label, number]: readonly [string, string?],
  consignment: Consignment,
  changes: ConsignmentChanges,
  page: Page,
) {
  const { orderStatus, logisticsCompanyType = '', numberPlate, driverName, driverPhone, payTerm, orderRemarks } = consignment;
  const { senderName, senderPhone, senderAddress, recipientName, recipientPhone, recipientAddress } = consignment;
  const change = (operation?: Operation<Consignment>) => operation && changedBy(operation, consignment, page);
  const facts: Fact[] = [
    ...head(label, number, orderStatus),
    ['物流类别', logisticsCompanyMap[logisticsCompanyType]],
    { label: '司机信息', value: person(driverName, driverPhone), ...change(changes.driver) },
    ['车辆信息', numberPlate],
    { label: '发货地址', value: place(senderName, senderPhone, senderAddress), ...change(changes.sender) },
    { label: '收货地址', value: place(recipientName, recipientPhone, recipientAddress), ...change(changes.receiver) },
    ...measures(consignment),
    ['付款条件', getPayTerm(payTerm)],
    ['备注', orderRemarks],
    ...certificateFacts(consignment, change(changes.certificate)),
  ];
  return facts;
}
