import { call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import { vodidiMrp } from '@/api/vodidiMrp';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choiceField } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import { adding, editing } from '@/documents/usual';
import type { OrderState } from '@/vocabulary/orders';
import { cancelPurchase, consignmentChanges, entry, shipping } from '@/orders/orderOperations';
import { orderSearch } from '@/orders/orderSearch';
import { addDeposit, noteChanges } from '@/orders/terms/orderTerms';
import { ofOneSale } from '@/orders/shipping/shippingRules';
import { andLeave, approvePurchase } from '@/orders/specialOperations';
import { AgentEditDelivery, AgentSendModal } from '../../orders/sendDialogs';
import { refuseDecided } from '../../orders/refuseDecided';
import { consigned, tradedKind } from '../../orders/tradedOrders';
import { AgentOrderForm } from './AgentOrderForm';
import { agentSide, principals } from './agentSide';

const category = 'ORDER_CATEGORY_AGENT_ORDER';
const waiting = 'AGENT_APPROVAL_STATUS';

const add = adding({ needed: 'never', ask: (page) => entry(AgentOrderForm, page) });

const edit = editing({
  needed: 'never',
  ask: async (order: Order, page) => {
    const { orderId, orderNo, agentCompanyId } = order;
    await refuseDecided({ orderId, orderNo, agentCompanyId }, page);
    return entry(AgentOrderForm, page, order);
  },
});

const { ship, batch } = shipping({ Dialog: AgentSendModal, title: '申请发货', wait: '数据加载中...', rules: ofOneSale });
const { driver, address } = consignmentChanges(() => true);

/** An order can be changed until the agent has approved it. */
const open = { needed: 'never', isFor: ({ orderStatus }: Order) => orderStatus === waiting } as const;

const ofAgents = { orderCategory: category };
const undelivered: OrderState[] = [
  waiting,
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  'IN_THE_WAREHOUSE_ORDER_STATUS',
];

/** Orders that the company has placed for customers of other companies, whose goods it may sell. */
export const agentOrders = tradedKind({
  title: '订单管理',
  detailTitle: '订单详情',
  add,
  orderType: 'Purchase',
  category,
  partner: ({ supplierName }) => ['授权客户', supplierName],
  others: ({ customerName }) => [['客户', customerName]],
  companyId: () => 'supplierEnterpriseId',
  states: [...undelivered, ...consigned],
  // Approvals use this one name for all orders that wait.
  standsUnder: { PENDING_REVIEW_ORDER_STATUS: waiting },
  query: {
    all: { orderStatusArray: [...undelivered, 'In_Local_Warehouse'] },
    [waiting]: { pendingFlag: true },
    ...Object.fromEntries(consigned.map((state) => [state, ofAgents])),
  },
  search: (isConsigned) => {
    const { search: general, searchNames } = orderSearch('Purchase', isConsigned);
    return {
      searchNames: { ...searchNames, zezeva: 'supplierEnterpriseId', customer: 'customerEnterpriseId' },
      search: (page) => {
        const searching = <Body extends object>(body: Body): Body => withRel(body, page.permissions.perSearchRel);
        const partners = [
          choiceField('授权客户', 'zezeva', 'resourceName', principals(searching), { placeholder: '请选择授权客户' }),
          choiceField('客户', 'customer', 'shortname', agentSide(searching).partners, { placeholder: '请选择客户' }),
        ];
        return general(page).flatMap((field) => (field.name === 'customer' ? partners : field));
      },
    };
  },
  orders: {
    [waiting]: [andLeave(cancelPurchase), edit, andLeave(approvePurchase(category))],
    IN_THE_WAREHOUSE_ORDER_STATUS: [andLeave(ship)],
    In_Local_Warehouse: [andLeave(ship)],
  },
  consignments: {},
  batch,
  changes: { driver, sender: address('发货地址', AgentEditDelivery) },
  additions: { deposit: addDeposit(open), notes: noteChanges('Purchase', open) },
  dates: vodidiMrp.searchOrderPlanDelivery,
  order: (query, orderNo) => call(vodidiOrder.getOrderDetailInfoByParam, { ...query, orderNo }),
  approvalType: 'Agent_Order_Approval',
});
