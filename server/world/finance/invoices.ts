import type { Invoice, InvoiceBill, InvoicedGoods, InvoiceExpress, InvoiceSource } from '@/api/records/finance/invoices';
import { math } from '@/core/unit/money';
import { companies } from '../companies';
import { type Consignment, isDelivered, travel } from '../ordering/consignments';
import { billNumber, daysAgo } from '../dates';
import { goods } from '../goods';
import { customers, findPartner, type PartnerRecord, suppliers } from '../partners';

type Side = InvoiceSource['businessType'];

interface StoredLine extends InvoicedGoods {
  lineId: string;
}

interface Owned {
  side: Side;
  /** The id of the company that owns the bill. If undefined, it is the own one. */
  ownerId?: string;
}

export type StoredBill = InvoiceBill & Owned & { lines: StoredLine[]; shopIds: string[] };
export type StoredInvoice = Invoice &
  Owned & {
    /** Whether the buyer has checked the invoice. */
    invoiceCheckStatus: 'NoInvoiceCheck' | 'InvoiceCheck';
    invoiceNo: string;
    lines: StoredLine[];
    express?: InvoiceExpress;
  };

const own = companies[0]!;
const sum = (amounts: number[]): number => math.add(...amounts);

/** Some goods at their usual prices. `serial` chooses them. The first line also has the totals. */
function linesFor(serial: number, count: number, isInvoiced: boolean): StoredLine[] {
  const lines = Array.from({ length: count }, (_, index) => {
    const { productName, baseUnitName, unitPrice } = goods[(3 * serial + index) % goods.length]!;
    const quantity = 10 + 5 * ((serial + index) % 7);
    const money = Number(math.multiply(unitPrice, quantity).toFixed(2));
    return { productName, unitName: baseUnitName, shopPrice: unitPrice, quantity, money };
  });
  const sums = { sumShopNum: sum(lines.map(({ quantity }) => quantity)), sumMoney: sum(lines.map(({ money }) => money)) };
  return lines.map(({ quantity, money, ...line }, index) => ({
    lineId: `${isInvoiced ? 'I' : 'W'}${serial}-${index}`,
    ...line,
    ...(isInvoiced ? { invoiceNum: quantity, invoiceMoney: money } : { noInvoiceNum: quantity, noInvoiceMoney: money }),
    ...(index === 0 && sums),
  }));
}

function partiesOf(side: Side, serial: number) {
  const seller = suppliers[serial % suppliers.length]!;
  const buyer = side === 'AGENT' ? customers[(5 * serial) % customers.length]! : own;
  return { sellerName: seller.companyName, buyerName: buyer.companyName };
}

function bill(side: Side, serial: number): StoredBill {
  const date = daysAgo(serial + 1);
  // Bill 2 has as many lines as a form allows, and bill 5 has none.
  const lines = serial === 2 ? linesFor(serial, 300, false) : serial === 5 ? [] : linesFor(serial, 1 + (serial % 4), false);
  const named = lines.map((line) => ({ ...line, lineId: side + line.lineId }));
  if (serial === 1) Object.assign(named[0]!, { unitName: undefined });
  return {
    side,
    id: `${side === 'AGENT' ? 72 : 71}${String(serial).padStart(2, '0')}`,
    billNo: billNumber('KP', serial + 1, date),
    ...partiesOf(side, serial),
    createDate: date.getTime(),
    noInvoiceMoney: lines[0]?.sumMoney ?? 0,
    lines: named,
    shopIds: named.map(({ lineId }) => lineId),
  };
}

/** A made-up tax number from the partner's phone number. */
export const taxNumberOf = ({ phone }: PartnerRecord): string => `9131${phone}MA1`;

const kinds = { electronic: '增值税电子普通发票', paper: '增值税专用发票（纸质）' };

interface Special {
  kind: keyof typeof kinds;
  localUrl?: string;
  express?: InvoiceExpress;
}

const toBuilding = { consigneeMessage: '上海市嘉定区安亭镇米泉路118号 财务部 周敏 13800001122' };
const byCodes = { pkProvinece: '310000', pkMarket: '310100', pkRegion: '310114', detailedAddress: '安亭镇米泉路118号' };
const courier = { courierName: '迅达快递', courierNumber: 'XD7300518264' };

/** The special data of the first invoices, in this order. Later invoices repeat them. */
const specials: Special[] = [
  { kind: 'electronic', localUrl: 'invoices/electronic.pdf' },
  { kind: 'electronic', localUrl: 'invoices/SCAN.PDF' },
  { kind: 'electronic', localUrl: undefined },
  { kind: 'paper', localUrl: 'invoices/scan.jpg', express: { status: 'SEND', ...toBuilding, ...courier } },
  { kind: 'paper', express: { status: 'RECEIPT', ...byCodes, ...courier } },
  { kind: 'paper', express: { status: 'WAIT_COLLECT', ...toBuilding, ...courier } },
  // An invoice without a courier
  { kind: 'paper', express: { status: 'WAIT_RECEIPT', ...byCodes, pkRegion: '999999', courierName: undefined, courierNumber: undefined } },
  { kind: 'paper', express: { status: 'LOST', ...toBuilding, ...courier } },
  // An invoice that was collected in person
  { kind: 'paper' },
];

/** The steps of a delivery, in their order. */
const stages = ['WAIT_RECEIPT', 'WAIT_COLLECT', 'SEND', 'RECEIPT'];

function timesOf({ status }: InvoiceExpress, days: number): InvoiceExpress {
  const done = stages.indexOf(status ?? '');
  const after = (stage: number, time: string) => (done >= stage ? daysAgo(days - stage, time).getTime() : undefined);
  return {
    createDate: daysAgo(days).getTime(),
    collectTime: after(1, '15:20'),
    sendTime: after(2, '20:05'),
    receiveTime: after(3, '10:48'),
  };
}

function invoice(side: Side, serial: number): StoredInvoice {
  const { kind, localUrl, express } = specials[serial % specials.length]!;
  const days = 4 + 2 * serial;
  const parties = partiesOf(side, serial + 3);
  const lines = linesFor(serial, 1 + (serial % 5), true);
  const money = Number(lines[0]!.sumMoney);
  const seller = suppliers[(serial + 3) % suppliers.length]!;
  return {
    side,
    id: `${side === 'AGENT' ? 74 : 73}${String(serial).padStart(2, '0')}`,
    ...parties,
    createDate: daysAgo(days).getTime(),
    invoiceTypeStr: kinds[kind],
    sellerNumber: taxNumberOf(seller),
    sellerAddress: seller.address,
    buyerNumber: side === 'PURCHASE' ? own.socalCode : undefined,
    taxPersonTypeStr: '一般纳税人',
    invoiceNumber: `0310024${kind === 'paper' ? '1' : '0'}04`,
    invoiceNo: String((side === 'AGENT' ? 55_206_000 : 48_115_000) + 37 * serial),
    localUrl,
    money,
    taxMoney: Number((money - money / 1.13).toFixed(2)),
    expressStatus: express?.status ?? '',
    invoiceCheckStatus: serial % 3 ? 'InvoiceCheck' : 'NoInvoiceCheck',
    lines,
    express: express && { ...express, ...timesOf(express, days) },
  };
}

const sides: Side[] = ['PURCHASE', 'AGENT'];
const make = <Row>(create: (side: Side, serial: number) => Row, count: number): Row[] =>
  sides.flatMap((side) => Array.from({ length: count }, (_, serial) => create(side, serial)));

const firstBills = make(bill, 24);
/** Invoices that the company has written for old orders of a customer with a trading account. */
const toCustomer = [45, 46, 47].map((serial): StoredInvoice => ({
  ...invoice('PURCHASE', serial),
  ownerId: '2101',
  sellerName: own.companyName,
  sellerNumber: own.socalCode,
  sellerAddress: own.address,
}));
export const invoices = [...make(invoice, 45), ...toCustomer];

const nameOf = (companyId: string): string => (findPartner(companyId) ?? own).companyName;

/** A bill for a delivered consignment, as its buyer or agent gets it. */
function arrivalBill(side: Side, consignment: Consignment): StoredBill {
  const { orderConsignmentBillId: id, supplierEnterpriseId, purchaseEnterpriseId, agentCompanyId, createDate } = consignment;
  const lines = consignment.orderMerchandiseDTOS.map((line): StoredLine => {
    const { productName, smallestUnitName: unitName, dealPrice, businessQuantity, dealTotalPrice: noInvoiceMoney } = line;
    const lineId = `${side}${line['orderConsignmentBillId']}`;
    return { lineId, productName, unitName, shopPrice: dealPrice, noInvoiceNum: businessQuantity, noInvoiceMoney };
  });
  const noInvoiceMoney = sum(lines.map((line) => Number(line.noInvoiceMoney)));
  Object.assign(lines[0]!, { sumShopNum: sum(lines.map((line) => Number(line.noInvoiceNum))), sumMoney: noInvoiceMoney });
  return {
    side,
    id: `${side}${id}`,
    billNo: billNumber('KP', id, new Date(createDate)),
    createDate,
    noInvoiceMoney,
    sellerName: nameOf(supplierEnterpriseId),
    buyerName: nameOf(purchaseEnterpriseId),
    lines,
    shopIds: lines.map(({ lineId }) => lineId),
    ownerId: side === 'PURCHASE' ? purchaseEnterpriseId : agentCompanyId,
  };
}

/** All bills that wait for an invoice, the newest first. Delivered consignments are among them. */
export function waitingBills(): StoredBill[] {
  const bills = travel()
    .filter(isDelivered)
    .flatMap((consignment) => [
      arrivalBill('PURCHASE', consignment),
      ...(consignment['agentCompanyId'] ? [arrivalBill('AGENT', consignment)] : []),
    ]);
  return [...firstBills, ...bills].sort((one, other) => Number(other.createDate) - Number(one.createDate));
}
