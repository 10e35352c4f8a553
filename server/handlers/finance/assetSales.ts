/*
 * Sells fixed assets in steps: a free asset is put on sale, an application with customer and price
 * is added and submitted, and after approval the sale is closed. Payment terms, deposit and taxes
 * can be set only while the sale waits for approval. The payment condition and the deposit are
 * held twice, on the sale and in its `sellInfo`, so methods that change them write both. Two ids
 * lead back to a sale: the one inside `sellInfo` belongs to the application, the one on the sale
 * to its deposit.
 */
import { dateTime } from '../../world/dates';
import { changeAsset } from '../../world/finance/assets';
import { freeAssets } from '../../world/finance/freeAssets';
import { applicationOf, putOnSale, sales, saleTypeOf, type StoredSale } from '../../world/finance/assetSales';
import { approvedBills } from '../approvedBills';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';
import { depositWithin } from '../../world/deposits';
import { noAssetPayments } from '../../world/leftOut';

const course = approvedBills({
  rows: sales,
  id: 'sellId',
  billNo: 'applyNo',
  state: 'assetsSellStatus',
  states: { entered: 'CLEAR', waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
  kind: { type: 'FIXED_ASSETS_SALE', name: '资产出售', path: 'VodidiAssetsSale' },
});

/**
 * `customerName` is looked for in `sellInfo`, so sales without an application drop out once it is
 * given.
 */
const salesFor = ({ customerName = '', ...asked }: Body) =>
  search(sales, asked)
    .filter(isWithin(asked))
    .filter(({ sellInfo }) => !customerName || sellInfo?.customerName?.includes(customerName));

function saleIn({ sellId }: Body, state: string): StoredSale {
  const sale = course.find(sellId);
  return sale.assetsSellStatus === state ? sale : refuse('单据状态已变更，请刷新后重试');
}

/** Finds the sale of an application that waits for approval. */
function saleWith(sellInfoId: unknown): StoredSale & Required<Pick<StoredSale, 'sellInfo'>> {
  const sale = sales.find(({ sellInfo }) => String(sellInfo?.sellInfoId) === String(sellInfoId)) ?? refuse('出售信息不存在');
  return saleIn(sale, 'WAIT') as StoredSale & Required<Pick<StoredSale, 'sellInfo'>>;
}

/** Sets the payment terms. They can be added only once, and changed afterwards. */
const settle =
  (isThere: boolean) =>
  ({ payCondition, goodsPayMoney, periodPayMoney, ...asked }: Body): void => {
    const sale = saleIn(asked, 'WAIT');
    if (Boolean(sale.payStatus) !== isThere) refuse(isThere ? '付款条件不存在' : '付款条件已存在');
    Object.assign(sale, { payCondition, payStatus: 'WAIT' });
    // The order matters: the old application, then the defaults, then the new amounts over both.
    sale.sellInfo = { ...sale.sellInfo, ...noAssetPayments, payCondition, ...goodsPayMoney, ...periodPayMoney, payStatus: 'WAIT' };
  };

/** Saves the deposit in the sale and in its application. */
function keepDeposit(sale: StoredSale, deposit: unknown): void {
  // If `depositWithin` throws, neither copy has changed yet.
  sale.deposit = depositWithin(sale.sellInfo?.sellPrice, deposit);
  sale.sellInfo = { ...sale.sellInfo, deposit: sale.deposit };
}

const tax =
  (isThere: boolean) =>
  ({ taxDTOS, sellInfoId }: Body): void => {
    const sale = saleWith(sellInfoId);
    // An empty list counts as no taxes, so after `updateTax` saves one, `addTax` is accepted
    // again.
    if (Boolean(sale.taxDTOS?.length) !== isThere) refuse(isThere ? '税费不存在' : '税费已存在');
    sale.taxDTOS = taxDTOS;
  };

/** Sales of fixed assets. */
export const assetSales = {
  vodidiFixedAssets: {
    assets: {
      findCanSellAssets: ({ sellType, ...asked }: Body) =>
        page(
          search(freeAssets(), asked).filter(({ assetsCategory }) => saleTypeOf(assetsCategory) === sellType),
          asked,
        ),
    },
    assetSale: {
      find: (asked: Body) => page(salesFor(asked), asked),
      findAssetsName: (asked: Body) => page(salesFor(asked), asked),
      // Gives one entry per sale, so names can repeat, and a sale without an application gives
      // null.
      findCustomerName: (asked: Body) =>
        page(
          salesFor(asked).map(({ sellInfo }) => (sellInfo ? { customerName: sellInfo.customerName } : null)),
          asked,
        ),
      add: ({ fixedId }, userName) => {
        // Looked up at the moment of the request, so an asset that is no longer free is refused.
        const asset = freeAssets().find((row) => row.fixedId === String(fixedId)) ?? refuse('该资产已出售、出租或投资，请重新选择');
        course.add(putOnSale(asset, userName));
      },
      cancel: (asked) => {
        if (course.find(asked['sellId']).assetsSellStatus === 'SELL') refuse('资产已出售，不能取消');
        course.revoke(asked['sellId']);
      },
      deleteById: ({ sellId }) => course.remove(sellId),
      addSell: ({ sellId, ...body }) => {
        // The application is stored before submitting, as `saleWith` finds a waiting sale by it.
        saleIn({ sellId }, 'CLEAR').sellInfo = applicationOf(body);
        course.submit([sellId]);
      },
      updateSell: ({ sellInfoId, ...body }) => {
        const sale = saleWith(sellInfoId);
        // Only a check: the stored deposit has to fit the new price before anything is changed.
        depositWithin(body['sellPrice'], sale.deposit);
        // Instalments are dropped when the price changes.
        const isOpen = sale.sellInfo?.payCondition === 'PERIODPAYMONEY' && Number(sale.sellInfo.sellPrice) !== Number(body['sellPrice']);
        const payCondition = isOpen ? undefined : sale.sellInfo?.payCondition;
        // `payCondition` comes last so that neither spread can bring back a dropped one: with
        // instalments, a price going from 8000 to 9000 clears it, while the same price or another
        // condition keeps it.
        sale.sellInfo = { ...sale.sellInfo, ...applicationOf(body, String(sellInfoId)), payCondition };
        sale.payCondition = payCondition;
      },
      approve: ({ sellId, status, approvalRemark }, userName) => course.decide(sellId, status, userName, approvalRemark),
      addPayCondition: settle(false),
      updatePayCondition: settle(true),
      addDeposit: ({ deposit, sellInfoId }) => {
        const sale = saleWith(sellInfoId);
        if (sale.deposit) refuse('订金已存在');
        keepDeposit(sale, deposit);
        sale.sellInfoId = `9${sale.sellId}`;
      },
      updateDeposit: ({ deposit, sellInfoId }) => {
        // Searches by the id that `addDeposit` sets on the sale, unlike `saleWith`, which goes by
        // the application's id.
        const sale = sales.find((row) => String(row.sellInfoId) === String(sellInfoId)) ?? refuse('订金不存在');
        keepDeposit(saleIn(sale, 'WAIT'), deposit);
      },
      addTax: tax(false),
      updateTax: tax(true),
      sell: ({ sellId, contractNo }) => {
        const sale = saleIn({ sellId }, 'APPROVE');
        Object.assign(sale, { assetsSellStatus: 'SELL', contractNo });
        // The asset gets `SELLED`, a different value from the sale's `SELL`.
        changeAsset(sale.fixedId, { useStatus: 'SELLED', customerName: sale.sellInfo?.customerName, businessTime: dateTime() });
      },
    },
  },
} satisfies Handlers;
