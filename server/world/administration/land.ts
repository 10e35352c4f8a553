/*
 * Keeps buildings, plots of land, leases and sales in lists in memory, and runs the payment of the
 * fees on land. An amount is booked as soon as it is requested: payLand adds it to the fee and
 * files one request per fee. currentLands takes refused amounts back before it returns the plots,
 * so reads should go through it. The totals of a plot derive from its fees and have to be worked
 * out again after each change to them. The other three kinds have just their lists and enter
 * functions here.
 */
import type { Land, LandFee, LandPayment, TaxObject } from '@/api/records/administration/land';
import type { ImmovableAsset, RealEstate, Rent, Sale } from '@/api/records/administration/realEstate';
import { math } from '@/core/unit/money';
import { inDays } from '../dates';
import { type Owned, ownedRecords, Payments } from './ownedRecords';
import { customers } from '../partners';

/** Land and buildings that the company buys, registers, leases out and sells. */

// The register of fixed assets

export const immovableAssets: ImmovableAsset[] = [
  { assetName: '一号厂房', assetNo: 'BDC0001' },
  { assetName: '二号厂房', assetNo: 'BDC0002' },
  { assetName: '办公楼 东翼', assetNo: 'BDC0003' },
  { assetName: '沿街商铺（含地下仓库及两个装卸车位）', assetNo: 'BDC0004' },
  { assetName: '员工宿舍', assetNo: 'BDC0005' },
];
/**
 * The names depend on the order of the list above; moving an entry would attach the records below
 * to another building.
 */
const [workshop, secondWorkshop, office, shop, dormitory] = immovableAssets;

const entered = ownedRecords<RealEstate>('BD', 'immovablesId', 62_100, 'immovableStatus');
export const enterRealEstate = entered.enter;
export const realEstates: Owned<RealEstate>[] = [
  entered.made('wangfang', 'WAIT_SUBMIT', 0, { ...dormitory, contractNo: 'FW-2026-018', area: 860 }),
  entered.made('wangfang', 'ALREADY_REJECT', 3, { ...office, contractNo: 'FW-2026-011', area: 1240.5 }),
  entered.made('wangfang', 'Wait_Audit', 1, { ...shop, contractNo: 'FW-2026-016', area: 320 }),
  entered.made('baijie', 'Already_Audit', 200, { ...workshop, contractNo: 'FW-2025-003', area: 12_800 }),
  // This building has no papers.
  entered.made('baijie', 'Already_Audit', 900, { ...secondWorkshop, contractNo: undefined, area: undefined }),
  entered.made('baijie', 'Invalid', 30, { ...workshop, contractNo: 'FW-2026-001', area: 12_800 }),
];

// Purchases of land

export const taxCategories = ['契税', '印花税', '耕地占用税', '土地登记费', '基础设施配套费'].map((taxName, index) => ({
  propertyId: String(62001 + index),
  taxName,
}));
export const taxObjects: TaxObject[] = [
  { reckonObjectName: 'Custom', typeName: '土地出让金', parentId: '1' },
  { reckonObjectName: 'System', typeName: '土地面积', parentId: '2' },
];

/**
 * The amount is passed in and not calculated, so it has to agree with the standard and the plot it
 * is used for.
 */
const fee = (place: number, standard: number, money: number, moneyPay = 0): LandFee => {
  const { propertyId, taxName } = taxCategories[place]!;
  // A standard below 10 is a percentage of the land price, and a higher one is a price per square
  // metre. For the usual plot, 3% of 5,000,000 gives 150,000, and 20 times 3000 square metres
  // gives 60,000.
  const isPart = standard < 10;
  const type = isPart ? 'Custom' : 'System';
  return {
    taxManual: false,
    propertyId,
    taxName,
    parentId: isPart ? '1' : '2',
    receiptStandardNumber: standard,
    receiptStandard: isPart ? `土地出让金金额${standard}%` : `${standard}元/平方米`,
    businessId: '9713',
    businessName: '税务局',
    businessType: 'GOVERNMENT',
    contactsType: 'GOVERNMENT',
    addTaxRate: 0,
    type,
    reckonObjectName: type,
    typeName: isPart ? '土地出让金' : '土地面积',
    money,
    showMoney: money.toFixed(2),
    moneyPay,
  };
};

/**
 * Call this after any change to a fee, as the plot stores both totals. The partly paid plot below
 * gets 212,500 in fees, of which 151,000 is paid.
 */
const sums = (modal: LandFee[]): Pick<Land, 'moneySum' | 'moneyPay'> => ({
  moneySum: math.add(...modal.map(({ money }) => money)),
  moneyPay: math.add(...modal.map(({ moneyPay }) => moneyPay)),
});

/** Land with the values that follow from its fees and its area. */
export const reckonedLand = (own: Partial<Land>): Partial<Land> => ({
  ...own,
  ...sums(own.modal ?? []),
  residualAcreage: own.residualAcreage ?? own.acreage,
});

const plots = ownedRecords<Land>('TD', 'landId', 62_300);
export const enterLand = plots.enter;
/**
 * This is a function so that each plot gets fee objects of its own. payLand changes them in place,
 * and with a shared list a payment for one plot would show up on the others.
 */
const usualFees = (): LandFee[] => [fee(0, 3, 150_000), fee(1, 0.05, 2500), fee(4, 20, 60_000)];
/**
 * own comes last, so a given modal replaces the usual fees as a whole instead of being merged with
 * them.
 */
const plot = (own: Partial<Land> = {}): Partial<Land> =>
  reckonedLand({ acreage: 3000, landSaleFees: 5_000_000, landName: '', modal: usualFees(), ...own });
export const lands: Owned<Land>[] = [
  plots.made('wangfang', 'WAIT_SUBMIT', 0, plot()),
  plots.made('wangfang', 'ALREADY_REJECT', 4, plot({ modal: [fee(0, 3, 150_000)] })),
  plots.made('wangfang', 'Wait_Audit', 1, plot()),
  { ...plots.made('baijie', 'Wait_Audit', 2, plot()), isStart: false, isAudit: false },
  plots.made('wangfang', 'Already_Audit', 10, plot({ landName: '开发区A-12地块' })),
  // One fee is paid, another one partly. Half of the area has a certificate.
  plots.made('baijie', 'Already_Audit', 60, {
    ...plot({ landName: '北区工业用地', modal: [fee(0, 3, 150_000, 150_000), fee(1, 0.05, 2500, 1000), fee(4, 20, 60_000)] }),
    residualAcreage: 1500,
  }),
  plots.made('baijie', 'Certificate', 500, {
    ...plot({ landName: '老厂区', modal: [fee(0, 3, 15e4, 15e4)] }),
    residualAcreage: 0,
    assetsCode: 'TD0001',
    landTerm: 600,
  }),
  // The server leaves out empty fields.
  plots.made('baijie', 'Invalid', 40, { acreage: undefined, landSaleFees: undefined, modal: undefined }),
];

/**
 * The requests are kept per landId, so a plot can be asked for its open payments alone. Each
 * request carries a map from fee key to amount.
 */
const payments = new Map<unknown, Payments<Map<unknown, number>>>();
/**
 * The name stands in for a missing or empty propertyId. Keys must differ within a plot, or two
 * fees would share one amount.
 */
const keyOf = ({ propertyId, taxName }: LandFee): unknown => propertyId || taxName;

/** The plots of land. Fees whose payment was refused are open again. */
export function currentLands(): Owned<Land>[] {
  for (const land of lands) {
    payments.get(land.landId)?.settle((amounts, isPaid) => {
      // A paid request needs no change, since payLand has already booked its amount.
      if (isPaid) return;
      // The map holds just the refused fee. For the other fees get returns undefined, which
      // math.subtract has to take as nothing.
      for (const owed of land.modal ?? []) owed.moneyPay = math.subtract(owed.moneyPay, amounts.get(keyOf(owed)));
      Object.assign(land, sums(land.modal ?? []));
    });
  }
  return lands;
}

/**
 * A plot without any request so far has no entry and counts as having nothing open.
 */
export const hasOpenPayment = ({ landId }: Land): boolean => Boolean(payments.get(landId)?.isOpen);

/**
 * Asks for the payment of some fees. For each fee the client sends an amount: the new one, or for unchanged fees that of the last
 * request.
 */
export function payLand(land: Land, { modal, landName, moneySumPay }: LandPayment, userName: string): void {
  const amounts = new Map<unknown, number>();
  // The part of the requested total that no fee has claimed yet. Say fee A has 1000 booked, and
  // the client sends 1000 for A and 500 for B. With a total of 500, B comes first as the changed
  // fee and uses it up, so A is skipped. With a total of 1500, A is meant as well and gets another
  // 1000.
  let rest = moneySumPay;
  const isChanged = (paid: LandFee): boolean =>
    Number(paid.moneyPay ?? 0) !== Number(land.modal?.find((owed) => keyOf(owed) === keyOf(paid))?.moneyPay ?? 0);
  // A new amount may equal the last one, so the total shows which fees are meant.
  for (const paid of modal.toSorted((one, other) => Number(isChanged(other)) - Number(isChanged(one)))) {
    const amount = Number(paid.moneyPay ?? 0);
    if (!amount || amount > rest) continue;
    amounts.set(keyOf(paid), amount);
    rest = math.subtract(rest, amount);
  }
  // Amounts are added to what is booked: 1000 and a new 500 make 1500. This must come after the
  // sorting above, which compares against the old amounts.
  for (const owed of land.modal ?? []) owed.moneyPay = math.add(owed.moneyPay, amounts.get(keyOf(owed)));
  Object.assign(land, sums(land.modal ?? []), { landName });
  // The existing object is used again, because replacing it would lose requests that are still
  // undecided.
  const applied = payments.get(land.landId) ?? new Payments();
  payments.set(land.landId, applied);
  for (const owed of modal) {
    const money = amounts.get(keyOf(owed));
    if (!money) continue;
    // The fees may have different payees.
    const { businessId: customerId, businessName: customerName, taxName } = owed;
    // Each fee gets its own request and its own map, so a refusal takes back that fee and leaves
    // the others booked.
    applied.apply(
      new Map([[keyOf(owed), money]]),
      { customerId, customerName, money, remark: `${landName}土地税费：${taxName}` },
      userName,
    );
  }
}

// Leasing out and selling

const deal = (asset: ImmovableAsset | undefined, place: number) => ({
  ...asset,
  customerId: customers[place]!.companyId,
  customerName: customers[place]!.shortname,
});

/** The last day of a lease for whole years. */
function lastDay(rentStartTime: string, years: number): string {
  // Noon keeps the date clear of clock changes around midnight.
  const end = new Date(`${rentStartTime}T12:00:00`);
  // Year, month and day are set in one call, so no invalid date arises in between. Day 0 rolls
  // back to the month before: one year from 2026-03-01 ends on 2027-02-28.
  end.setFullYear(end.getFullYear() + years, end.getMonth(), end.getDate() - 1);
  // The Swedish locale writes dates as year-month-day in local time, whereas toISOString would
  // convert to UTC and could shift the day.
  return end.toLocaleDateString('sv');
}

/**
 * The deposit is a fixed amount and does not follow a changed monthly rent, so own has to give
 * both where they differ.
 */
const term = (since: number, years: number, own: Partial<Rent> = {}): Partial<Rent> => ({
  rentStartTime: inDays(since),
  rentEndTime: lastDay(inDays(since), years),
  monthMoney: 18e3,
  depositMoney: 36e3,
  rentCycle: 3,
  ...own,
});

const lettings = ownedRecords<Rent>('CZ', 'rentId', 62_500);
export const enterRent = lettings.enter;
/**
 * The lease that was taken back began 590 days ago for two years, so it ended 20 days ago, well
 * before its last day.
 */
export const rents: Owned<Rent>[] = [
  lettings.made('wangfang', 'WAIT_SUBMIT', 0, { ...deal(shop, 0), ...term(10, 1) }),
  lettings.made('wangfang', 'ALREADY_REJECT', 3, { ...deal(shop, 1), ...term(10, 1) }),
  lettings.made('wangfang', 'Wait_Audit', 1, { ...deal(office, 1), ...term(5, 2) }),
  lettings.made('wangfang', 'Already_Audit', 6, {
    ...deal(dormitory, 2),
    ...term(1, 1, { monthMoney: undefined, depositMoney: undefined }),
  }),
  lettings.made('baijie', 'Already_Rent', 200, { ...deal(secondWorkshop, 0), ...term(-190, 2) }),
  lettings.made('baijie', 'Take_Back', 600, { ...deal(shop, 2), ...term(-590, 2), takeBackTime: inDays(-20), surplusMoney: 12_000 }),
  lettings.made('baijie', 'Invalid', 50, { ...deal(office, 0), ...term(-40, 1) }),
];

const sellings = ownedRecords<Sale>('CS', 'saleId', 62_700);
export const enterSale = sellings.enter;
/**
 * The building that is already sold has no entry in immovableAssets, so its name is written out
 * and its number is left undefined.
 */
export const sales: Owned<Sale>[] = [
  sellings.made('wangfang', 'WAIT_SUBMIT', 0, { ...deal(dormitory, 0), saleMoney: 4_200_000 }),
  sellings.made('wangfang', 'Wait_Audit', 2, { ...deal(shop, 1), saleMoney: 6_800_000 }),
  sellings.made('baijie', 'Already_Audit', 8, { ...deal(office, 2), saleMoney: 15_000_000 }),
  sellings.made('baijie', 'Already_Sale', 300, { assetName: '老仓库', assetNo: undefined, customerName: undefined, saleMoney: 980_000 }),
  { ...sellings.made('baijie', 'Invalid', 70, { ...deal(dormitory, 1), saleMoney: 3_900_000 }), deleteSign: false },
];
