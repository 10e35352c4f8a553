/*
 * Keeps the company's shareholders, profit distributions, reserves, investments in other companies
 * and changes of its own equity. documentsOf builds one maker for each kind of document; the maker
 * numbers a document, dates it and files a decision if its state calls for one. The first
 * documents are made through these makers when the module loads, in states from draft to finished.
 * The makers record documents only: giveShares and invest are what change the holdings, and
 * partsOf splits an amount by the current shares.
 */
import type {
  AssetInvestment,
  CapitalDocument,
  CashBonus,
  CashInvestment,
  ContributedGoods,
  CustomerInvestment,
  EnlargedCapital,
  EquityChange,
  GoodsContribution,
  InvestmentReduction,
  OffsetLoss,
  ReserveProvision,
  Shareholder,
  ShareholderPart,
} from '@/api/records/finance/capital';
import { math } from '@/core/unit/money';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { fixedAssets } from './assets';
import { goods } from '../goods';
import { idsAfter } from '../record';

/** The server's flags for who may change or approve a document. */
interface Flags {
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

/**
 * A row of any kind plus the fields that each document has, whatever the name of its own id.
 */
export type Stored<Row> = Row & Flags & { billNo: string; createUser: string };

const clerk = 'baijie';

/**
 * The kinds keep their state in differently named fields, so all values of a document are searched
 * for known state words. A failed state wins over an approved one. Waiting, rejected and draft
 * states give undefined.
 */
const verdictIn = (states: unknown[]): string | undefined => {
  if (states.some((state) => ['Invalid', 'ALREADY_FAIL', 'Already_Fail'].includes(String(state)))) return 'Already_Fail';
  return states.some((state) => ['Already_Audit', 'Complete', 'ALREADY_RATIFY', 'Already_Ratify'].includes(String(state)))
    ? 'Already_Ratify'
    : undefined;
};

/** Makes the documents of one kind, with an id, a number, an author and a date. */
export function documentsOf<Row extends CapitalDocument>(prefix: string, id: keyof Row & string, lastId: number) {
  // The counter belongs to the maker, so call documentsOf once for each kind. A second maker with
  // the same start would count separately and could repeat ids.
  const nextId = idsAfter(lastId);
  return (own: Partial<Row> & Flags, days = 0, createUser = clerk): Stored<Row> => {
    const newId = nextId();
    const billNo = billNumber(prefix, newId.slice(-4), daysAgo(days));
    // Only the given fields are searched, so a state has to be passed when the document is made
    // for its decision to be filed.
    const verdict = verdictIn(Object.values(own));
    // The decision is filed under the bill number and dated one day after the document: one from 9
    // days ago was decided 8 days ago. Only a failure has a remark.
    if (verdict) decide(billNo, approver, verdict, daysAgo(days - 1), verdict === 'Already_Fail' ? '金额需重新核对' : '');
    // The new id is stored both as id and under the kind's own name. The given fields come last
    // and can replace id, while the bill number still follows the counter.
    return {
      id: newId,
      [id]: newId,
      billNo,
      createUser,
      createDate: dateTime(days ? daysAgo(days) : new Date()),
      ...own,
    } as unknown as Stored<Row>;
  };
}

// Shareholders

export const shareholders: (Shareholder & { stockCount: number; isPerson?: boolean })[] = [
  { stockId: '9101', stockName: '沈国平', stockCount: 4_200_000, isPerson: true },
  { stockId: '9102', stockName: '上海筑和投资管理合伙企业（有限合伙）', stockCount: 3_000_000 },
  { stockId: '9103', stockName: '余红波', stockCount: 1_500_000, isPerson: true },
  { stockId: '9104', stockName: '宁波东海产业基金', stockCount: 800_000 },
  { stockId: '9105', stockName: '陈静', stockCount: 500_000, isPerson: true },
].map((holder) => ({ ...holder, stockAccountTitle: `股本-${holder.stockName}`, stockAccount: `4001${holder.stockId}` }));

/** Everybody who can hold shares. Some have none yet. */
export const contributors = [
  ...shareholders.map(({ stockName, stockId }) => ({ label: stockName!, value: stockId! })),
  { label: '杭州启明创业投资有限公司', value: '9106' },
];

/** Gives shares to somebody. A negative number takes them away. */
export function giveShares(stockId: unknown, stockName: unknown, count: number): void {
  // The count is changed in the shared list, so the next partsOf already uses it. A new holder
  // gets no isPerson flag, and thus no tax is withheld from their part.
  const holder = shareholders.find((each) => each.stockId === String(stockId));
  if (holder) holder.stockCount += count;
  else shareholders.push({ stockId: String(stockId), stockName: String(stockName), stockCount: count });
}

const withheld = 0.2;

/** Each shareholder's part of an amount. For persons, income tax is withheld. */
export function partsOf(amount: number): Required<ShareholderPart>[] {
  // The total is taken from the present holders at each call. With the first 10,000,000 shares,
  // holder 9101 has 42 percent: of 500,000 that is 210,000, less 42,000 of tax, which leaves
  // 168,000.
  const all = shareholders.reduce((sum, { stockCount }) => sum + stockCount, 0);
  return shareholders.map(({ stockName = '', stockCount, isPerson }) => {
    // Each part is rounded to cents by itself, so the parts can differ slightly from the full
    // amount in sum.
    const part = Number(((amount * stockCount) / all).toFixed(2));
    const companyTaxation = isPerson ? Number((part * withheld).toFixed(2)) : 0;
    return { shareholderName: stockName, companyTaxation, shareholderMoney: math.subtract(part, companyTaxation) };
  });
}

/**
 * Adds up the rounded parts rather than the amount, so that the totals agree with the list shown
 * for each shareholder. For 500,000 and the first shares, the tax is 62,000 and 438,000 is paid
 * out.
 */
export const sumsOf = (amount: number) => ({
  taxationSum: math.add(...partsOf(amount).map(({ companyTaxation }) => companyTaxation)),
  actualMoney: math.add(...partsOf(amount).map(({ shareholderMoney }) => shareholderMoney)),
});

// Profit and reserves

/** The present amounts in the books, in yuan. */
export const books = { profit: 2_860_000.5, loss: 300_000, legal: 420_000, arbitrary: 180_000 };

export const newBonus = documentsOf<CashBonus>('LRFP', 'cashBonusId', 8800);

/**
 * The amount that can be distributed is a fixed figure equal to the first books.profit; it doesn't
 * follow later changes of the books.
 */
const bonus = (type: CashBonus['type'], state: CashBonus['state'], money: number, days: number, own: Flags = {}) =>
  newBonus({ type, state, propertyId: '61', canAllotMoney: 2860000.5, thisAllotMoney: money, ...own }, days);

/**
 * Both types get the same eight documents. Already_Audit and Complete lead to an approval on
 * record, Invalid leads to a refusal, and the other states have no decision.
 */
export const bonuses = (['CashBonus', 'ProfitToShares'] as const).flatMap((type) => [
  bonus(type, 'WAIT_SUBMIT', 500_000, 1),
  bonus(type, 'ALREADY_REJECT', 2_500_000, 4),
  bonus(type, 'Wait_Audit', 120_000.5, 2),
  // A record that another user has to approve
  bonus(type, 'Wait_Audit', 80_000, 3, { isAudit: false, isStart: false }),
  bonus(type, 'Already_Audit', 300_000, 9),
  bonus(type, 'Complete', 1_000_000, 370),
  bonus(type, 'Invalid', 9_000, 40),
  bonus(type, 'Invalid', 7_000, 45, { deleteSign: false }),
]);

export const newProvision = documentsOf<ReserveProvision>('YYGJ', 'surplusReservesId', 8850);
/**
 * A provision looks its ratio up by its type, so the keys must match the values of
 * surplusReservesType.
 */
export const provisionRatios = { Legal: 0.1, Arbitrarily: 0.05 } as const;

/**
 * The index sets the state, the amount and the age together. Index 3 is Complete, with 550,000
 * from 11 days ago.
 */
export const provisions = (['Legal', 'Arbitrarily'] as const).flatMap((surplusReservesType) =>
  (['WAIT_SUBMIT', 'Wait_Audit', 'Already_Audit', 'Complete', 'Invalid'] as const).map((state, index) =>
    newProvision(
      {
        state,
        surplusReservesType,
        propertyId: '62',
        provisionRatio: provisionRatios[surplusReservesType],
        noAllotMoney: 4e5 + 5e4 * index,
      },
      2 + 3 * index,
    ),
  ),
);

export const newLossOffset = documentsOf<OffsetLoss>('MBKS', 'offsetLossId', 8900);
export const newCapitalIncrease = documentsOf<EnlargedCapital>('ZZZB', 'enlargeCapitalId', 8950);

/**
 * The position of a state also sets the amounts and the ages below, so reordering the states
 * changes those too.
 */
const reserveStates = ['WAIT_SUBMIT', 'Wait_Audit', 'Already_Audit', 'Complete', 'Invalid'] as const;
/**
 * Index 3 gives 21,501.5 from 7 days ago.
 */
export const lossOffsets = reserveStates.map((state, index) =>
  newLossOffset({ state, money: 20_000 + 500.5 * index, moneyLoss: 300_000 }, 1 + 2 * index),
);
export const capitalIncreases = reserveStates.map((state, index) =>
  newCapitalIncrease({ state, moneyPay: 50_000 + 1_000 * index, moneyOne: 1 }, 1 + 2 * index),
);

// Investments in other companies

export const investableUnits = ['苏州联创新材料有限公司', '嘉兴绿建装配科技有限公司', '南通海恒物流有限公司'].map((unitName, index) => ({
  unitId: String(9201 + index),
  unitName,
  contactsType: 'Foreign_Investment',
}));

/** The company's shares in other companies. */
export const investments: (CustomerInvestment & { validMoney: number; validNumber: number })[] = investableUnits
  .slice(0, 2)
  .map(({ unitId, unitName }, index) => ({
    customerId: unitId,
    customerName: unitName,
    validMoney: 8e5 + 2e5 * index,
    validNumber: 4e5 + 1e5 * index,
  }));

/** Invests in another company. A negative amount reduces the investment. */
export function invest({ customerId, customerName }: CustomerInvestment, money: number, shares: number): void {
  // A known company is updated in place and stays in the list even if its amount falls to zero. An
  // unknown one is added with the given amounts, as happens on a first investment in the third of
  // the investable units.
  const found = investments.find((each) => each.customerId === String(customerId));
  if (found) Object.assign(found, { validMoney: math.add(found.validMoney, money), validNumber: found.validNumber + shares });
  else investments.push({ customerId: String(customerId), customerName, validMoney: money, validNumber: shares });
}

export const newCashInvestment = documentsOf<CashInvestment>('XJTZ', 'investmentCashId', 9300);
export const newReduction = documentsOf<InvestmentReduction>('TZJZ', 'investmentReductionId', 9350);

/**
 * Only the approved courses have isDone, because only they still have to be carried out or have
 * been.
 */
const courses = [
  { verifyStatus: 'WAIT_SUBMIT' },
  { verifyStatus: 'ALREADY_REJECT' },
  { verifyStatus: 'WAIT_AUDIT' },
  { verifyStatus: 'ALREADY_RATIFY', isDone: false },
  { verifyStatus: 'ALREADY_RATIFY', isDone: true },
  { verifyStatus: 'ALREADY_FAIL' },
] as const;

/**
 * Goes round the investments when the index passes their number. With two of them, index 3 takes
 * the second, with 107,501.5 in money and 53,000 shares.
 */
const stakeIn = (index: number) => {
  const { customerId, customerName } = investments[index % investments.length]!;
  return { customerId, customerName, money: 100_000 + 2_500.5 * index, stockAmount: 50_000 + 1_000 * index };
};

/**
 * The status of the investment is set only where isDone exists; the other documents don't have the
 * field at all. The test asks for the key, since isDone may be false.
 */
export const cashInvestments = courses.map(({ verifyStatus, ...more }, index) =>
  newCashInvestment(
    {
      ...stakeIn(index),
      verifyStatus,
      ...('isDone' in more && { investmentStatus: more.isDone ? 'ALREADY_INVESTMENT' : 'WAIT_INVESTMENT' }),
    },
    1 + 3 * index,
  ),
);
/**
 * The index is shifted by one, so that the reductions start with the second company and have other
 * amounts than the investments.
 */
export const reductions = courses.map(({ verifyStatus, ...more }, index) =>
  newReduction(
    {
      ...stakeIn(index + 1),
      verifyStatus,
      ...('isDone' in more && { reductionStatus: more.isDone ? 'ALREADY_REDUCTION' : 'WAIT_REDUCTION' }),
    },
    2 + 3 * index,
  ),
);

export const newAside = documentsOf<AssetInvestment>('ZCQL', 'investmentAssetsCleanId', 9450);
export const newApplication = documentsOf<AssetInvestment>('ZCTZ', 'investmentFixedAssetsId', 9500);

const aside = (name: string, days: number, investmentStatus: AssetInvestment['investmentStatus'] = 'WAIT_INVESTMENT') => {
  // The name must match a ledger asset exactly, or this throws while the module loads.
  const { fixedId, assetsCategory, netValue } = fixedAssets.find(({ assetsName }) => assetsName === name)!;
  const fixedAssetsType = assetsCategory === 'HOUSE' ? ('REAL_ESTATE' as const) : ('MOVABLE_PROPERTY' as const);
  // The book value is the net value at this moment and doesn't follow the ledger later. A house of
  // 4,200,000 after 72 of 240 months is set aside at 3,003,000.
  return newAside({ fixedAssetsId: fixedId, fixedAssetsName: name, fixedAssetsType, investmentStatus, bookMoney: Number(netValue) }, days);
};

/** Assets that can be invested in other companies. Those in an open application are blocked. */
export const asides = [
  aside('全自动裁板锯', 1),
  aside('安亭旧厂房', 80, 'ALREADY_INVESTMENT'),
  ...['压合机', '喷涂流水线', '高位货架', '空压机组', '检测台'].map((name, index) => aside(name, 5 + index)),
];

/**
 * The place is a position in asides, so inserting an aside before others shifts the applications
 * to different assets.
 */
const application = (place: number, own: Partial<AssetInvestment> & Flags, days: number) => {
  const { investmentAssetsCleanId, fixedAssetsId, fixedAssetsName, fixedAssetsType, bookMoney } = asides[place]!;
  // The place also picks the company, going round the three units: place 5 takes the third one.
  const { unitId: customerId, unitName: customerName } = investableUnits[place % investableUnits.length]!;
  // The given fields come last, so that an application can replace the two waiting states with
  // finished ones.
  return newApplication(
    {
      investmentAssetsCleanId,
      fixedAssetsId,
      fixedAssetsName,
      fixedAssetsType,
      bookMoney,
      customerId,
      customerName,
      fairMoney: 66000.25,
      stockAmount: 33e3,
      investmentStatus: 'WAIT_INVESTMENT',
      outStockStatus: 'WAIT_OUT_STOCK',
      ...own,
    },
    days,
  );
};

/**
 * The first aside has no application. Place 1 is the aside that is already invested, and its
 * application is finished to match.
 */
export const applications = [
  application(2, { verifyStatus: 'WAIT_AUDIT' }, 1),
  application(3, { verifyStatus: 'WAIT_AUDIT', isAudit: false, isWaitApp: true }, 2),
  application(4, { verifyStatus: 'ALREADY_RATIFY' }, 3),
  // This asset has already left the stock.
  application(5, { verifyStatus: 'ALREADY_RATIFY', outStockStatus: 'ALREADY_OUT_STOCK' }, 4),
  application(1, { verifyStatus: 'ALREADY_RATIFY', outStockStatus: 'ALREADY_OUT_STOCK', investmentStatus: 'ALREADY_INVESTMENT' }, 70),
  application(6, { verifyStatus: 'ALREADY_FAIL' }, 12),
];

// The company's own shares

type Change = EquityChange & Pick<GoodsContribution, keyof GoodsContribution> & { changeType: string };

export const newEquityChange = documentsOf<Change>('GQBD', 'goodsId', 9600);

/**
 * The first entry isn't one of the goods and has goodsRelaId instead of productId. Every second
 * product has no className, so readers must cope with its absence.
 */
export const contributedGoods: ContributedGoods[] = [
  { goodsRelaId: '7701', goodsName: '再生铝锭', baseUnitName: '吨', unitType: 'Weight_Unit', classId: '77' },
  ...goods
    .slice(0, 24)
    .map(({ productId, productName, className, classId, brandName, brandId, baseUnitName, unitType }, index) => ({
      productId,
      classId,
      brandName,
      brandId,
      baseUnitName,
      unitType,
      goodsName: productName,
      className: index % 2 ? undefined : `${className} ${productName}`,
    })),
];

/**
 * Each state uses the shareholder and the contributed goods at the same position, so there must
 * not be more states than either of them.
 */
const equityStates = ['WAIT_SUBMIT', 'ALREADY_REJECT', 'Wait_Audit', 'Already_Ratify', 'Already_Fail'] as const;

/**
 * Makes one document for each type of change and each state. These records leave the shareholders'
 * counts as they are.
 */
export const equityChanges = (['REDUCTION', 'TRANSFER', 'CASH', 'GOODS'] as const).flatMap((changeType) =>
  equityStates.map((exeStatus, index) => {
    const { stockId, stockName } = shareholders[index]!;
    // The next shareholder receives the shares; after the last comes the first. With five holders,
    // giver and receiver differ.
    const other = shareholders[(index + 1) % shareholders.length]!;
    // goodsRelaId falls back on the product's id, which works because productId is unpacked before
    // it. The product's id itself isn't stored in the document.
    const { productId, goodsRelaId = productId, ...contributed } = contributedGoods[index]!;
    // Only a GOODS change replaces id, with 9700 plus the index. Its goodsId and bill number still
    // come from the maker's counter, so the two ids differ there.
    return newEquityChange(
      {
        changeType,
        exeStatus,
        stockId,
        stockName,
        stockCount: 1e4 * (index + 1),
        ...(changeType === 'TRANSFER' && { inStockId: other.stockId, inStockName: other.stockName }),
        ...(changeType === 'CASH' && { money: 25000.5 * (index + 1) }),
        ...(changeType === 'GOODS' && {
          ...contributed,
          goodsRelaId,
          id: String(9700 + index),
          goodsNum: index ? 12 : 2.5,
          fairValue: 48e3,
          shareholderCategory: index % 2 ? 'LEGAL_PERSON' : 'NATURAL_PERSON',
        }),
      },
      1 + 4 * index,
    );
  }),
);
