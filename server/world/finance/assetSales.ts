/*
 * Keeps the sales of fixed assets. putOnSale copies the book values of a ledger asset into a new
 * sale in the state CLEAR, and applicationOf later supplies the buyer, the price and the tax. The
 * first sales look up their assets by name, run through both functions and then get their state
 * and a matching decision. The copied values don't follow later changes of the asset.
 */
import type { AssetSale, AssetSaleType, SaleState } from '@/api/records/finance/fixedAssets';
import { math } from '@/core/unit/money';
import { approver, decide, withhold } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { fixedAssets } from './assets';
import { customers } from '../partners';
import { type Body, idsAfter } from '../record';

export type StoredSale = AssetSale & Body & { sellId: string; applyNo: string; assetsSellStatus: SaleState; createUser: string };

const nextId = idsAfter(86_100);

/** The type of sale for a category of assets. */
export const saleTypeOf = (assetsCategory: unknown): AssetSaleType =>
  assetsCategory === 'HOUSE' || assetsCategory === 'TRANSPORT' ? assetsCategory : 'OTHER';

/**
 * The amount to clear is the original value less the depreciation and the reduction. For an asset
 * of 2,400,000 with 1,026,000 written off and a reduction of 50,000, it is 1,324,000. The buyer's
 * data and the taxes stay undefined until an application is made.
 */
export function putOnSale(asset: Body, createUser: string, date = new Date()): StoredSale {
  const sellId = nextId();
  const { fixedId, assetsName, assetsNo, assetsCategory, originValue, accumulatedDepreciation, assetsReduce } = asset;
  return {
    sellId,
    applyNo: billNumber('ZCCS', sellId.slice(-4), date),
    assetsSellStatus: 'CLEAR',
    sellType: saleTypeOf(assetsCategory),
    fixedId,
    assetsName,
    assetsNo,
    assetsCategory,
    originValue,
    accumulatedDepreciation,
    assetsReduce,
    assetsClearAmount: math.subtract(originValue, accumulatedDepreciation, assetsReduce),
    createUser,
    createDate: dateTime(date),
    sellInfo: undefined,
    taxDTOS: undefined,
  };
}

/** The form data of a sale, with the tax that the price includes. */
export function applicationOf({ customerId, customerName, sellPrice, simpleTax, taxRate }: Body, sellInfoId = nextId()): Body {
  // The price includes the tax, so it is divided by one plus the rate: 1,500,000 at 0.09 holds
  // 123,853.21 of tax.
  const tax = Number((Number(sellPrice) - Number(sellPrice) / (1 + Number(taxRate))).toFixed(2));
  // The id is stored under two names. It comes from the same counter as the sales unless the
  // caller passes an existing one, which keeps the id when an application is changed.
  return { sellInfoId, id: sellInfoId, customerId, customerName, sellPrice: Number(sellPrice), simpleTax, taxRate: Number(taxRate), tax };
}

/**
 * The name has to match the beginning of an asset's name in the ledger, or putOnSale fails on
 * undefined. The newest match wins, and two sales may refer to the same asset.
 */
const enter = (name: string, state: SaleState, days: number, sellPrice?: number, info: Body = {}, more: Body = {}): StoredSale => {
  const sale = putOnSale(
    fixedAssets.find(({ assetsName }) => assetsName?.startsWith(name))!,
    'wangfang',
    daysAgo(days, '15:30'),
  );
  const { companyId: customerId, companyName: customerName } = customers[days % customers.length]!;
  const application = { customerId, customerName, sellPrice, simpleTax: '0', taxRate: sale.assetsCategory === 'HOUSE' ? 0.09 : 0.13 };
  // Without a price there is no application yet, so sellInfo stays undefined.
  if (sellPrice) sale.sellInfo = { ...applicationOf(application), ...info };
  // A sale in CLEAR has no decision; its number goes to withhold instead.
  if (state === 'CLEAR') withhold(sale.applyNo);
  if (state === 'APPROVE' || state === 'SELL') decide(sale.applyNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (state === 'CANCEL') decide(sale.applyNo, approver, 'Already_Fail', daysAgo(days - 1), '价格低于评估价');
  // putOnSale has set CLEAR, so the wanted state must come after it.
  return Object.assign(sale, { assetsSellStatus: state }, more);
};

/**
 * The instalments add up to the 1,500,000 of the sale that uses them; its deposit of 50,000 is
 * separate.
 */
const instalments = { payCondition: 'PERIODPAYMONEY', firstDate: inDays(10), firstMoney: 8e5, secondDate: inDays(40), secondMoney: 7e5 };

export const sales: StoredSale[] = [
  enter('滨江路88号', 'CLEAR', 0),
  enter(
    '旧办公楼',
    'WAIT',
    2,
    1_500_000,
    { ...instalments, deposit: 50_000 },
    {
      payCondition: 'PERIODPAYMONEY',
      payStatus: 'WAIT',
      deposit: 5e4,
      sellInfoId: '86001',
      taxDTOS: [
        { taxType: '土地增值税', departmentName: '南京市税务局第二税务分局', taxMoney: 45e3 },
        { taxType: '印花税', departmentName: '南京市税务局第二税务分局', taxMoney: 750.5 },
      ],
    },
  ),
  enter('老仓库', 'APPROVE', 10, 900_000, { payStatus: 'PARTPAY', payCondition: 'HAVEMONEYORDER' }),
  enter('老仓库', 'CANCEL', 70, 600_000),
  enter('厢式货车', 'WAIT', 1, 68_000.5),
  enter('高空作业车', 'CANCEL', 80, 50_000, {}, { deleteSign: false }),
  enter('喷涂机器人', 'CLEAR', 1),
  enter('大班台', 'WAIT', 3, 5200, { depositStatus: 'WAITPAY' }, { isStart: false, isAudit: false }),
  enter('数控车床', 'APPROVE', 15, 96_000, { depositStatus: 'RECEIVED', deposit: 10_000 }),
  enter('旧冲床', 'CANCEL', 40, 32_000),
];
