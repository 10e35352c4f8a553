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

/** What tells one kind of traded orders from another, beside what tells any orders. */
export interface TradedOrders extends Omit<Trade, 'own'> {
  title: string;
  detailTitle?: string;
  add?: Kind['add'];
  /** Which field holds the other side's company. */
  companyId: (isConsigned: boolean) => keyof Doc;
  /** Reads an order. `query` is that of its list; without a `state` it may be in any. */
  order: (query: OrderQuery, orderNo: string | undefined, state: OrderState | '') => Call<PageAnswer<TradedOrder>>;
  /** What its list is asked for otherwise than sums and details. */
  listedBy?: Partial<OrderQuery>;
  /** As what its consignments are read. */
  consignedAs?: OrderType;
  /** Under what the course of an approval is found, where the order doesn't say it. Without it nobody follows one. */
  approvalType?: string;
  /** Under which tab orders stand whose state has none. */
  standsUnder?: Partial<Record<string, OrderState>>;
  search?: (isConsigned: boolean) => Pick<Tab<Doc>, 'search' | 'searchNames'>;
}

/** The states whose documents are consignments or returns instead of orders. */
export const consigned = [...consignmentStates, 'RETURN_ORDER_STATUS'] as OrderState[];

const inAnyState = { orderStatus: '', orderStatusArray: undefined, pendingFlag: undefined } as const;

/** The other side under its full name, as far as anybody knows it. */
function partnerOf({ partner }: TradedOrders, doc: Doc): [label: string, name?: string] {
  const [label, name] = partner(doc);
  return [label, doc.companyInfo?.companyName || name];
}

/** A consignment may hold goods of several orders. */
const orderNumbers = (doc: Doc): string =>
  [...new Set([doc.orderNo, ...linesOf(doc).map(({ orderNo }) => orderNo)].filter(Boolean))].join('、');

/** The screens of the orders of a trading account, or of those for which somebody acts as agent. */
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
      // Nobody follows the steps of an order whose goods have left, or whose other side is unknown.
      approvals: ({ orderNo, orderStatus = '', approvalType: type = approvalType, companyInfo }) =>
        type && companyInfo?.companyName && !consignmentStates.includes(orderStatus) ? { billNo: orderNo, approvalType: type } : undefined,
      ...(isSent
        ? {
            figure: undefined,
            total: (count, _figure, _isSearched, page, [first]) =>
              foundText('条业务信息', count, first?.statisticsOrderInfoVO?.sumBusinessMoney, page),
          }
        : {
            list: call(vodidiOrder.getSaleOrderInfo, { ...query, ...listedBy }),
            ...sumOfOrders(query, state === 'all', { method: vodidiOrder.getSumOrderInfo, gap: '' }),
          }),
      onDetail: {
        headFacts: given.others,
        // Where the lines of a consignment name their orders themselves, it stands there under its own number.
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
