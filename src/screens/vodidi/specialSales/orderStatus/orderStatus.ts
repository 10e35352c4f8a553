import type { CompanyInfo } from '@/api/records/account/companyRecord';
import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { OrderStatus, OrderStatusFlag } from '@/api/records/specialSales/orderStatus';
import type { OrderType } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { confirmation } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { orderSearch } from '@/orders/orderSearch';

type Row = OrderStatus & { companyInfo?: CompanyInfo };

const orderType = 'ORDER_STATUS';

const quantities = {
  planQuantity: '计划量',
  acceptQuantity: '受订量',
  waitMadeQuantity: '待制量',
  makingQuantity: '在制量',
  inStockQuantity: '在库量',
  deliveryQuantity: '已交付量',
  receiptQuantity: '已入库量',
  unreceivedQuantity: '未入库量',
  failureQuantity: '失效量',
} as const;

type Quantity = keyof typeof quantities;

interface Side {
  title: string;
  orderType: OrderType;
  /** The quantities on cards, on details of open lines, and on details of ended lines. */
  listed: Quantity[];
  open: Quantity[];
  ended: Quantity[];
  /** The quantities that keep a line from being ended, unless they are 0. */
  pending: Quantity[];
  flags: { open: OrderStatusFlag; ended: OrderStatusFlag };
}

const sides = {
  SaleOrderStatus: {
    title: '销售订单状态',
    orderType: 'Sale',
    listed: ['deliveryQuantity'],
    open: ['planQuantity', 'acceptQuantity', 'waitMadeQuantity', 'makingQuantity', 'inStockQuantity', 'deliveryQuantity'],
    ended: ['planQuantity', 'deliveryQuantity', 'failureQuantity'],
    pending: ['waitMadeQuantity', 'makingQuantity', 'inStockQuantity'],
    flags: { open: 'SALE_OPEN', ended: 'SALE_ENDED' },
  },
  PurchaseOrderStatus: {
    title: '采购订单状态',
    orderType: 'Purchase',
    listed: ['receiptQuantity'],
    open: ['planQuantity', 'receiptQuantity', 'unreceivedQuantity'],
    ended: ['planQuantity', 'receiptQuantity', 'unreceivedQuantity', 'failureQuantity'],
    pending: [],
    flags: { open: 'PURCHASE_OPEN', ended: 'PURCHASE_ENDED' },
  },
} satisfies Record<string, Side>;

const factsOf =
  (shown: Quantity[]) =>
  (row: Row): Fact[] => [
    ['订单号', row.orderNo],
    ['商品信息', row.productName],
    ...shown.map((name): Fact => [quantities[name], row[name]]),
  ];

/** The progress of ordered goods, product by product: of sales or of purchases. */
export function orderStatus(page: keyof typeof sides): Kind<Row> {
  const side: Side = sides[page];
  const { search } = orderSearch(side.orderType, false);

  const end = operation({
    point: '修改',
    title: '结案',
    // Production may have begun since the list was read.
    ofWhole: true,
    allows: (row) => side.pending.every((name) => !Number(row[name])),
    // A card only says how much of a purchase has come in, which may be all of it or a part.
    ask: ({ unreceivedQuantity }: Row) => {
      const isOpen = side.open.includes('unreceivedQuantity') && Number(unreceivedQuantity) > 0;
      return confirmation(`您确定结案吗?${isOpen ? `\n${quantities.unreceivedQuantity}：${unreceivedQuantity}` : ''}`);
    },
    send: ({ orderNo, productId }: Row) => call(vodidiOrder.closeOrderMerchandise, { orderType, orderNo, productId }),
  });

  const lines = (title: string, state: 'open' | 'ended') => {
    const query = { orderType, flag: side.flags[state] } as const;
    const withCompanies = (rows: Row[]) => accountHelpers.getCompanyListByIds(rows, 'customerId');
    return tab({
      title,
      value: state,
      list: call(vodidiOrder.pageQueryOrderStatusManage, query),
      complete: withCompanies,
      detail: ({ orderNo, productId }) => call(vodidiOrder.queryOrderStatusManageDetail, { ...query, orderNo, productId }),
      search,
      searchNames: { date: ['startTime', 'endTime'], customer: 'customerId', product: 'productId' },
      owner: ({ companyInfo }: Row) => ({
        company: { name: companyInfo?.companyName, avatar: companyInfo?.logoUrl, tel: companyInfo?.phone },
      }),
      facts: factsOf(side.listed),
      onDetail: { headFacts: factsOf(side[state]), facts: () => [] },
      operations: state === 'open' ? [end] : [],
    });
  };

  return { title: side.title, searchesTabsApart: true, tabs: [lines('待结案', 'open'), lines('已结案', 'ended')] };
}
