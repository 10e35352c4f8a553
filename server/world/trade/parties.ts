import type {
  Country,
  Currency,
  PayCondition,
  PayWay,
  TradeOrderEntry,
  TradeOrderItem,
  TradeParty,
  TradeProduct,
  TradeTerms,
} from '@/api/records/trade/foreignTrade';
import { math } from '@/core/unit/money';
import { findGoods, goods, type Goods } from '../goods';
import { refuse } from '../record';
import { staff } from '../staff';

/** Foreign trading partners, and the terms that can be agreed on with them. */

export const countries: Country[] = '德国 意大利 西班牙 日本 韩国 泰国 越南 澳大利亚 加拿大 巴西 埃及 南非'
  .split(' ')
  .map((areaValue, index) => ({ areaId: String(301 + index), areaValue }));

interface StoredCurrency extends Currency {
  exchangeRate?: number;
}

export const currencies: StoredCurrency[] = [
  { currencyId: '0', currencyUnit: '人民币', currencyMark: '¥', exchangeRate: 1 },
  { currencyId: '1', currencyUnit: '美元', currencyMark: '$', exchangeRate: 7.1235 },
  { currencyId: '2', currencyUnit: '欧元', currencyMark: '€', exchangeRate: 7.852 },
  { currencyId: '3', currencyUnit: '日元', currencyMark: 'JP¥', exchangeRate: 0.0478 },
  // This currency has no exchange rate.
  { currencyId: '4', currencyUnit: '泰铢', currencyMark: '฿' },
];

const [yuan, dollar, euro, yen, baht] = currencies;

/** The trade terms. Names and codes differ: "CFR" has the code "C&F". */
export const tradeTerms: TradeTerms[] = [
  ['CFR', 'C&F'],
  ['FOB', 'FOB'],
  ['CIF', 'CIF'],
  ['EXW', 'EXW'],
].map(([transactionTerms, clinchName], index) => ({ transactionId: '41' + index, transactionTerms, clinchName }));

export const payWays: PayWay[] = ['电汇 T/T', '信用证 L/C', '托收'].map((paymentName, index) => ({ paymentId: '51' + index, paymentName }));

export const payConditions: PayCondition[] = ['见单付款 D/P', '分期付款', '预付全款', '货到付款'].map((paymentTypeName, index) => ({
  paymentTypeId: '61' + index,
  paymentTypeName,
}));

export interface StoredParty extends TradeParty {
  customerId: string;
  customerName: string;
  currencies: StoredCurrency[];
}

export const parties: StoredParty[] = [];
let lastId = 8600;

export function addParty(entry: TradeParty, traded = [yuan!, dollar!, euro!]): StoredParty {
  const { customerName } = entry;
  if (parties.some((party) => party.companyType === entry.companyType && party.customerName === customerName)) throw '该名称已存在';
  const customerId = String(++lastId);
  // In catalogues, partners have another id.
  const party: StoredParty = {
    sourceId: `S${lastId + 400}`,
    status: 'USE',
    ...entry,
    customerId,
    customerName: customerName!,
    currencies: traded,
  };
  parties.unshift(party);
  return party;
}

export function findParty(id: unknown): StoredParty {
  return parties.find(({ customerId }) => customerId === String(id)) ?? refuse('该记录不存在或已被删除');
}

function enter(companyType: TradeParty['companyType'], names: string, country: number, traded: StoredCurrency[], more?: TradeParty): void {
  const [customerName = '', customerEnglishName, contact, englishContact, tel, address] = names.split(', ');
  const person = staff.filter(({ departmentName }) => departmentName === (companyType === 'CUSTOMER' ? '销售部' : '采购部'))[country % 4]!;
  const responsible = {
    businessManId: person.staffId,
    businessManName: person.staffName,
    businessManNumber: person.staffNo,
    department: person.departmentName,
    departmentId: person.departmentId,
  };
  const email = `${englishContact?.split(' ')[0]?.toLowerCase()}@example.com`;
  const party = { companyType, customerName, customerEnglishName, contact, englishContact, tel, email, address, ...countries[country] };
  addParty({ ...party, ...responsible, ...more }, traded);
}

enter('SUPPLIER', '海风石材, Seewind Stein GmbH, 贝克, Anna Becker, +49-30-5550148, 12 Hafenweg', 0, [euro!], { status: 'NOTUSE' });
// A partner with few data
enter('SUPPLIER', '金象颜料, , 颂猜, Somchai P., +66-2-5550173, ', 5, [baht!, dollar!], {
  customerEnglishName: undefined,
  email: undefined,
  areaValue: undefined,
  areaId: undefined,
  address: undefined,
  businessManId: undefined,
  businessManName: undefined,
  businessManNumber: undefined,
  department: undefined,
  departmentId: undefined,
});
enter('SUPPLIER', '樱川工具, Sakuragawa Tools, 小野, Ken Ono, +81-3-55500162, 4-8 Minato', 3, [yen!, dollar!]);
enter('SUPPLIER', '蓝湾瓷砖, Baia Azzurra Ceramiche, 罗西, Marco Rossi, +39-059-5550134, Via del Forno 27', 1, [yuan!, dollar!, euro!]);
enter('CUSTOMER', '沙丘贸易, Dune Trading, 哈桑, Omar Hassan, +20-2-5550119, 9 Nile Road', 10, [dollar!], { status: 'NOTUSE' });
enter('CUSTOMER', "枫叶家居, Maple Lane Homes, 威尔 森, Kate O'Neil-Wilson, (604)5550186, 310 Harbour Street", 8, [dollar!]);
enter('CUSTOMER', '南岸建材, Southbank Building Supplies, 格林, Tom Green, +61-2-55500107, 55 Quay Street', 7, [yuan!, dollar!]);

/** The data of a product in foreign trade, with its usual packing. */
export const toTraded = ({ packings: [packing], ...product }: Goods): TradeProduct => ({
  productId: product.productId,
  productCode: product.productCode,
  productName: product.productName,
  classId: product.classId,
  className: product.className,
  productBrand: product.brandName,
  unitType: product.unitType,
  pic1: product.pic1,
  baseUnitName: product.baseUnitName,
  baseUnitId: product.unitType === 'Weight_Unit' ? '22' : '21',
  ...(packing && { packingId: packing.packingId, packingUnitDTO: packing }),
});

export const tradedGoods = (): TradeProduct[] => goods.filter(({ isForbidden }) => !isForbidden).map(toTraded);

/** The packing of a line as a text, if it has one. */
export const packed = (packing: TradeProduct['packingUnitDTO']) =>
  packing && { packageValueList: `(${packing.packageValue}${packing.smallUnitName}/${packing.packingName})` };

/** Refuses lines whose number of packs doesn't fit the quantity. */
export function checkPacks(items: TradeOrderItem[]): void {
  const isWrong = ({ quantity, baseQuantity, packingUnitDTO }: TradeOrderItem): boolean =>
    math.multiply(quantity, packingUnitDTO?.packageValue || 1) !== baseQuantity;
  if (items.some(isWrong)) refuse('商品数量与包装不符');
}

/** An active trading partner, by its place. */
export const partnerAt = (place: number, type: TradeParty['companyType']): StoredParty =>
  parties.filter(({ companyType, status }) => companyType === type && status === 'USE')[place]!;

/** The goods and terms of an order. */
interface Agreement {
  partner: StoredParty;
  /** The place of the currency in the partner's list. A negative one counts from the end. */
  currency: number;
  terms: string;
  condition?: number;
  /** "product quantity price" of each line, with commas in between. */
  goods: string;
}

/** The form data of an order. */
export function tradeEntry({ partner, currency, terms, condition = 0, goods: bought }: Agreement): TradeOrderEntry {
  const { customerId, customerName, currencies: traded } = partner;
  const { exchangeRate = '', ...money } = traded.at(currency)!;
  return {
    customerId,
    customerName,
    ...money,
    exchangeRate: String(exchangeRate),
    packingUnit: '',
    packingUnitIds: '',
    ...tradeTerms.find(({ transactionTerms }) => transactionTerms === terms),
    ...payWays[0],
    paymentType: payConditions[condition]!.paymentTypeName,
    items: bought.split(', ').map((text) => {
      const [id, quantity, foreignPrice = ''] = text.split(' ');
      const total = math.multiply(quantity, foreignPrice);
      return { ...toTraded(findGoods(id)!), quantity: Number(quantity), baseQuantity: Number(quantity), foreignPrice, total };
    }),
  };
}
