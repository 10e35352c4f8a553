import { call } from '@/api/endpoint';
import type { PurchasedCategory, PurchasedOrder, PurchasedQuery } from '@/api/records/administration/purchases';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices, offeredIn } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { getUnitName } from '@/core/productTexts';
import { yuan } from '@/core/unit/money';
import { type Fact, firstOf, ownIn, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { getisPayed } from '@/vocabulary/orders';
import { shownQuantity } from '@/vocabulary/quantities';
import { orderedLine } from '../../finance/assets/kit/assetPurchase';
import { sumText } from './purchaseLines';
import { paymentText } from './purchaseTerms';

interface Purchased {
  category: PurchasedCategory;
  /** The type under which the request's approval is found. */
  approvalType: string;
  /** Further facts on the details. */
  facts?: (order: PurchasedOrder, page: Page) => Fact[];
  fixed?: 0;
}

/** The orders that were made from approved requests, once their goods are in stock. */
export function purchasedOrders({ category, approvalType, facts = () => [], fixed }: Purchased) {
  const inStock = { orderType: 'Purchase', orderStatus: 'STORAGE_ORDER_STATUS' } as const satisfies Partial<PurchasedQuery>;

  /** Adds the number of its request to an order. If that isn't known, the order is shown without its approval. */
  const withRequest = async (orders: PurchasedOrder[], page: Page): Promise<PurchasedOrder[]> => {
    const [order] = await withMakers(orders);
    if (!order || order.dispatchNo) return orders;
    const asked = call(vodidiControl.dispatchNoByCorrelationOrderNo, { orderNo: order.orderNo });
    // oxlint-disable-next-line local/unknown-is-not-none -- the approval is only shown.
    const dispatchNo = await page.read(asked).catch(() => undefined);
    return [{ ...order, dispatchNo }];
  };

  return (title: string, value: string, more: Pick<PurchasedQuery, 'paymentStatus'> = {}) => {
    const query = { ...inStock, orderCategory: category, ...more };
    const search = (page: Page): FormField[] => {
      return [
        periodField,
        offeredIn(
          title,
          choiceField(
            '供应商',
            'supplier',
            'companyName',
            choices(ownIn(page, vodidiOrder.getCustomerOrSupplierInfo), 'companyName', 'companyId', query),
          ),
        ),
        offeredIn(
          title,
          choiceField(
            '商品类别',
            'classId',
            'className',
            choices(ownIn(page, vodidiOrder.getMerchandiseInfo), 'className', 'classId', query),
          ),
        ),
      ];
    };
    return tab<PurchasedOrder>({
      title,
      value,
      // Orders don't have the state of their request.
      holds: [],
      search,
      searchNames: { date: ['startTime', 'endTime'], supplier: 'supplierEnterpriseId' },
      list: (page) => call(ownIn(page, vodidiOrder.getOrderInfoByParam), query),
      complete: withMakers,
      detail: ({ orderNo }) => firstOf(call(vodidiOrder.getOrderInfoByParam, { ...inStock, orderNo })),
      approvals: ({ dispatchNo }) => ({ billNo: dispatchNo, approvalType }),
      owner: makerOf,
      headFacts: ({ orderNo, supplierName }) => [{ label: '采购单号', value: orderNo, type: 'orderName' }, ['供应商名称', supplierName]],
      lines: ({ orderMerchandiseDTO }) =>
        (orderMerchandiseDTO ?? []).map((line) => ({
          ...orderedLine(line),
          unitPriceDecimal: knownPriceDecimals(),
          quantity: shownQuantity(line.businessQuantity, getUnitName(line)),
        })),
      sum: ({ orderMerchandiseDTO }) =>
        sumText(
          (orderMerchandiseDTO ?? []).map((line) => ({ quantity: line.businessQuantity, price: line.businessDealPrice })),
          fixed,
        ),
      onDetail: {
        complete: withRequest,
        facts: (order, page) => [
          ['付款条件', paymentText(order)],
          ['支付状态', getisPayed(order.isPayed)],
          ['进项税额', yuan(order.tax)],
          ...facts(order, page),
        ],
      },
    });
  };
}
