import { accountHelpers } from '@/api/accountHelpers';
import { type Call, call } from '@/api/endpoint';
import type { Order, OrderType } from '@/api/records/ordering/orders';
import type { OrderQuery } from '@/api/records/ordering/shipping';
import type { TradedConsignment, TradedOrder } from '@/api/records/zezeva/tradedOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { PageAnswer } from '@/components/list/readPage';
import { unitPriceDecimal } from '@/components/page/companySettings';
import type { RouteParams } from '@/components/page/pageProps';
import { firstOf, type Kind, type Tab } from '@/documents/kind';
import { consignmentStates, type OrderState } from '@/vocabulary/orders';
import { managersCell } from '@/orders/managers';
import { linesOf } from '@/orders/orderGoods';
import { foundText, sumOfOrders } from '@/orders/orderSums';
import { orderKind, orElse, type Trade } from '../../vodidi/ordering/orders/orderTabs';

type Doc = TradedOrder & TradedConsignment;

/** The settings in which kinds of traded orders differ, besides those of all orders. */
export interface TradedOrders extends Omit<Trade, 'own'> {
  title: string;
  detailTitle?: string;
  add?: Kind['add'];
  /** The field with the id of the other company. */
  companyId: (isConsigned: boolean) => keyof Doc;
  /** Reads an order. `query` is that of its list. Without a `state`, the order may be in any state. */
  order: (query: OrderQuery, orderNo: string | undefined, state: OrderState | '') => Call<PageAnswer<TradedOrder>>;
  /** Conditions that only the list needs, not its sums or details. */
  listedBy?: Partial<OrderQuery>;
  /** States without a tab whose orders stand under 全部. Its sums leave them out. */
  alsoListed?: readonly OrderState[];
  /** The type under which the consignments are read. */
  consignedAs?: OrderType;
  /** The type under which an order's approval is found, if the order has none. Buyers have no type: the approval is the seller's own matter. */
  approvalType?: string;
  /** The tabs for orders in states without a tab of their own. */
  standsUnder?: Partial<Record<string, OrderState>>;
  search?: (isConsigned: boolean) => Pick<Tab<Doc>, 'search' | 'searchNames'>;
}

/** The states whose documents are consignments or returns instead of orders. */
export const consigned = [...consignmentStates, 'RETURN_ORDER_STATUS'] as OrderState[];

const inAnyState = { orderStatus: '', orderStatusArray: undefined, pendingFlag: undefined } as const;

/** The other company with its full name, if that is known. */
function partnerOf({ partner }: TradedOrders, doc: Doc): [label: string, name?: string] {
  const [label, name] = partner(doc);
  return [label, doc.companyInfo?.companyName || name];
}

/** The numbers of a consignment's orders, as it may hold goods of several ones. */
const orderNumbers = (doc: Doc): string =>
  [...new Set([doc.orderNo, ...linesOf(doc).map(({ orderNo }) => orderNo)].filter(Boolean))].join('、');

/** The screens for the orders of a trading account or of an agent. */
export function tradedKind(given: TradedOrders): Kind {
  const {
    title,
    detailTitle,
    add,
    order,
    companyId,
    approvalType,
    standsUnder = {},
    consignedAs = given.orderType,
    search,
    listedBy,
    alsoListed,
  } = given;

  const own = (state: OrderState | 'all', query: OrderQuery): Partial<Tab<Doc>> => {
    const isSent = state !== 'all' && consigned.includes(state);
    const complete = (docs: Doc[]) => accountHelpers.getCompanyListByIds(docs, companyId(isSent));
    return {
      ...search?.(isSent),
      complete,
      detail: ({ orderConsignmentBillId = '', dispatchNo, orderNo = dispatchNo }) =>
        isSent
          ? firstOf(call(vodidiOrder.purchaseGetOrderConsignment, { orderConsignmentBillId, orderType: consignedAs, orderStatus: state }))
          : orElse(firstOf(order(query, orderNo, state === 'all' ? '' : state)), firstOf(order({ ...query, ...inAnyState }, orderNo, ''))),
      // The approval isn't shown once the goods have left, or if the other company is unknown.
      approvals: ({ orderNo, orderStatus = '', approvalType: type, companyInfo }) =>
        approvalType && companyInfo?.companyName && !consignmentStates.includes(orderStatus)
          ? { billNo: orderNo, approvalType: type || approvalType }
          : undefined,
      ...(isSent
        ? {
            figure: undefined,
            total: (count, _figure, _isSearched, page, [first]) =>
              foundText('条业务信息', count, first?.statisticsOrderInfoVO?.sumBusinessMoney, page),
          }
        : {
            list: call(vodidiOrder.getSaleOrderInfo, {
              ...query,
              ...listedBy,
              ...(state === 'all' && alsoListed && { orderStatusArray: [...(query.orderStatusArray ?? []), ...alsoListed] }),
            }),
            ...sumOfOrders(query, state === 'all', { method: vodidiOrder.getSumOrderInfo, gap: '' }),
          }),
      onDetail: {
        headFacts: given.others,
        // If the lines of a consignment show the numbers of their orders, its head shows the consignment's own number.
        caption: (doc) => ({
          left: isSent && !given.consignedLine ? `托运单号：${doc.deliveryApplyNo ?? ''}` : `订单号：${orderNumbers(doc)}`,
          right: managersCell(doc),
        }),
      },
    };
  };

  const isMeasured = ({ packingConfirm }: Order): boolean => packingConfirm === 'Indefinite_Packing';
  const kind = orderKind({ ...given, partner: (doc) => partnerOf(given, doc), own, isMeasured });
  return {
    ...kind,
    title,
    detailTitle,
    add,
    tabOf(doc: Doc, route: RouteParams) {
      const state = kind.tabOf(doc, route) ?? '';
      return standsUnder[state] ?? state;
    },
    prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  };
}
