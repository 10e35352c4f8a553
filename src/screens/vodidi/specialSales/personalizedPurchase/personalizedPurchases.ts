import type { CustomPurchaseLine } from '@/api/records/specialSales/customPurchases';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getDistinctProductName } from '@/core/productTexts';
import type { Kind } from '@/documents/kind';
import { depart } from '@/orders/orderOperations';
import { putInStock } from '../../ordering/orders/purchaseOrders';
import { partnersOfCustomOrders, productsByUnit } from '../kit/lookUps';
import { andLeave } from '@/orders/specialOperations';
import { madeToSize } from '../kit/specialLines';
import { type SpecialOrders, specialKind } from '../kit/specialOrders';
import { inState, isConsigned, type StateTab, tabsFromMaking } from '../kit/stateTabs';
import { ownDetails } from './purchaseFacts';
import { add, approve, cancel, edit, orderCategory, ship, transfer } from './purchaseOperations';

const madeLine = (line: CustomPurchaseLine): ProductLine => ({ ...madeToSize(line), price: line.standardUnitPrice });

interface Subject extends Pick<SpecialOrders, 'title' | 'add'> {
  value: string;
  /** The server's number for this subject. */
  customOrderType: number;
  /** Operations of orders that wait for approval, of accepted ones, and of those whose goods wait for their vehicle. */
  waiting: StateTab['operations'];
  accepted: StateTab['operations'];
  leaving?: StateTab['operations'];
}

function purchaseKind({ title, add, value, customOrderType, waiting, accepted, leaving }: Subject): Kind {
  const kind = specialKind({
    title,
    add,
    subject: { value },
    query: { orderType: 'Purchase', orderCategory, customOrderType },
    tabs: [
      inState('PENDING_REVIEW_ORDER_STATUS', waiting),
      inState('ACCEPT_ORDER_STATUS', accepted),
      ...tabsFromMaking(ship, leaving),
      inState('INVALID_ORDER_STATUS'),
    ].map((state) => ({ ...state, line: madeLine })),
    partner: {
      title: '供应商名称',
      searchName: 'supplierEnterpriseId',
      fact: ({ supplierName, customerName }) => (supplierName ? ['供应商名称', supplierName] : ['客户名称', customerName]),
    },
    customers: partnersOfCustomOrders,
    products: productsByUnit(getDistinctProductName),
    order: vodidiOrder.getSaleOrderInfo,
    detailQuery: (state) => ({ pendingFlag: 'true', ...(!isConsigned(state) && { currentPage: 1, pageSize: 1 }) }),
    approvalType: 'CustomPurchanse',
    own: ownDetails,
  });
  return {
    ...kind,
    listRoute: 'VodidiPurchasePersonalized',
    // A work task only tells that an order is approved, and not its present state.
    tabOf: (doc, route, usual) =>
      !doc.orderStatus && route._sourceType === 'workTasks' && ['Already_Ratify', 'Wait_Up_Audit'].includes(route.auditState ?? '')
        ? 'ACCEPT_ORDER_STATUS'
        : kind.tabOf?.(doc, route, usual),
  };
}

/** Purchases for sales orders. The tab 受订 has sales orders whose goods nobody has bought yet. */
const forSales = purchaseKind({
  title: '销售来单',
  value: 'salesOrder',
  customOrderType: 2,
  // An order can be changed here to add its instalments, which "转单" leaves out.
  waiting: [edit, approve],
  accepted: [transfer],
});

/** Orders that the buyer places without a sales order. */
const own = purchaseKind({
  title: '采购下单',
  value: 'purchaseOrder',
  customOrderType: 3,
  add,
  waiting: [cancel, edit, approve],
  accepted: [andLeave(putInStock)],
  leaving: [andLeave(depart)],
});

export const personalizedPurchases = [forSales, own];
