import React from 'react';
import type { CartEntry, CartLine } from '@/api/records/purchasing/carts';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { countOf, readPage } from '@/components/list/readPage';
import { Alert } from '@/components/overlay/alert';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { user } from '@/core/user';
import { atOnce, type Question } from '@/documents/ask';
import { documentsChanged } from '@/documents/changes';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { gone } from '@/documents/OpenedDocument';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { entry as orderForm } from '@/orders/orderOperations';
import { shownQuantity } from '@/vocabulary/quantities';
import { cartCoupons, cartLines, cartOrder, formOrder } from './cartOrder';
import { CartOrderForm } from './CartOrderForm';

const add = adding({ needed: 'never', ask: (page) => orderForm(CartOrderForm, page) });

const edit = editing({ needed: 'never', ask: (entry: CartEntry, page) => orderForm(CartOrderForm, page, formOrder(entry)) });

/** The state of orders that nobody has placed yet. */
const waiting = { preOrderStatus: 'SUBMIT' } as const;

/** The pages whose permissions are needed for an order from the cart. */
function orderPages(): { purchasePageId: number; salePageId: number } {
  const { authorityId: purchasePageId } = user.getPointRelPath('VodidiPurchaseDomestic');
  if (!purchasePageId) throw '账号暂无国内采购访问权限，请到电脑端授权！';
  const { authorityId: salePageId } = user.getPointRelPath('VodidiSaleOrder');
  if (!salePageId) throw '账号暂无销售订单访问权限，请到电脑端授权！';
  return { purchasePageId, salePageId };
}

/** The vouchers that an order could still use, as a text. Undefined if there are none, or if the user has chosen some already. */
async function unused(entry: CartEntry, page: Page): Promise<string | undefined> {
  const first = { currentPage: 1, pageSize: 20 };
  const { businessNo } = entry;
  const [order, coupons, packets] = await Promise.all([
    page.read(call(vodidiOrder.pusrchaseUpdateSearch, { businessNo, orderType: 'Purchase' })),
    page.read(call(vodidiOrder.getOrderCouponForPage, { ...first, ...cartCoupons(entry) })),
    page.read(call(vodidiOrder.getPolicyRedPackPage, { ...first, enterpriseId: entry.supplierId, promoPolicyGetDTOS: [] })),
  ]);
  if (order?.policyCouponInfoDTOList?.length || order?.promoPolicyGetDTOS?.length) return undefined;
  const couponCount = readPage(coupons).rows[0]?.enableQuantity ?? 0;
  if (couponCount) return `${couponCount}张抵扣券`;
  const packetCount = countOf(packets);
  return packetCount ? `${packetCount}个红包` : undefined;
}

/** Compares an entry with the cart as it is now: if a colleague has changed or placed it, the user has to look at it again. */
async function checkListed(entry: CartEntry, page: Page): Promise<void> {
  const { rows, pages } = readPage(
    await page.read(call(vodidiOrder.getPurchasePreOrderForPage, { ...waiting, currentPage: 1, pageSize: 200 })),
  );
  const now = rows.find(({ businessNo }) => businessNo === entry.businessNo);
  const ordered = (each: CartEntry) => cartOrder(each, orderPages());
  const isSame = now ? unit.isEqual(ordered(now), ordered(entry)) : pages > 1;
  if (isSame) return;
  documentsChanged();
  throw now ? '购物车内容已更新，请确认后重新提交' : gone;
}

const place = operation({
  point: '新增',
  needed: 'never',
  title: '提交订单',
  // `ofWhole` isn't needed: only what the user has read is placed.
  ofWhole: false,
  ask: async (entry: CartEntry, page): Promise<Question<void>> => {
    orderPages();
    const [vouchers] = await Promise.all([unused(entry, page), checkListed(entry, page)]);
    if (!vouchers) return atOnce;
    const { authorityId, pointList = [] } = page.routeParams;
    const choose = (): void =>
      page.openRoute('VodidiPurchaseDomesticCart', { ...entry, authorityId, pointList, path: 'VodidiPurchaseDomesticCartList' });
    return ({ onSubmit, close }) => (
      <Alert
        content={`您有${vouchers}未使用，确认要提交吗？`}
        options={[
          { text: '否', onPress: choose },
          { text: '是', onPress: () => onSubmit() },
        ]}
        cancel={close}
      />
    );
  },
  wait: '购物车提交中...',
  send: (entry) => call(vodidiOrder.batchSubmitPurchasePreOrder, { orderDTOS: [cartOrder(entry, orderPages())] }),
});

/** What a unit costs where policies make it cheaper, as for tied products: another warehouse only adds to it. The total is in cents. */
function dealPriceOf({ unitPrice = 0, dealTotalPrice, businessQuantity }: CartLine): number | undefined {
  if (!Number(dealTotalPrice) || !Number(businessQuantity)) return undefined;
  const isReduced = unit.math.multiply(unitPrice, businessQuantity!) - Number(dealTotalPrice) >= 0.01;
  return isReduced ? unit.math.divide(dealTotalPrice!, businessQuantity!) : undefined;
}

const toLine = (line: CartLine): ProductLine => ({
  productName: line.productName ?? line.className ?? '',
  brandName: line.brandName ?? '',
  packageValueList: line.packageRelationName,
  picture: unit.getUploadUrl(line.picturePath),
  price: line.unitPrice,
  disPrice: dealPriceOf(line),
  quantity: shownQuantity(line.businessQuantity ?? line.orderQuantity, getBaseUnitName(line)),
});

const search: FormField[] = [{ type: 'input', title: '供应商名称', name: 'supplierName' }, periodField];

const quantityOf = (entry: CartEntry): number =>
  unit.math.add(0, ...cartLines(entry).map(({ businessQuantity, orderQuantity }) => businessQuantity ?? orderQuantity ?? 0));

/** Orders to suppliers that nobody has placed yet. */
export const cart: Kind<CartEntry> = {
  title: '购物车',
  add,
  tabs: [
    tab({
      title: '全部',
      list: call(vodidiOrder.getPurchasePreOrderForPage, waiting),
      detail: noDetail,
      search: () => search,
      caption: ({ supplierName }) => ({ left: `供应商名称：${supplierName ?? ''}` }),
      lines: (entry) => cartLines(entry).map(toLine),
      sum: (entry) => `共${unit.currency(quantityOf(entry), { prefix: '' })}件商品 总额：${knownCurrency(entry.dealTotalPrice) ?? '--'}`,
      operations: [edit, place],
    }),
  ],
};
