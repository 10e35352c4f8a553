import React from 'react';
import { accountHelpers } from '@/api/accountHelpers';
import { type Call, call, type Endpoint } from '@/api/endpoint';
import type { SpecialConsignment, SpecialOrder, SpecialOrderNumber, SpecialQuery } from '@/api/records/specialSales/specialOrders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import type { PageAnswer } from '@/components/list/readPage';
import { choiceField } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import type { RouteParams } from '@/components/page/pageProps';
import { withRel } from '@/components/page/permissions';
import { type BodyProps, type Fact, firstOf, type Kind, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { partnerOwner } from '@/documents/owners';
import { managersCell } from '@/orders/managers';
import { OrderCard } from '@/orders/OrderCard';
import { vehicleFacts } from '@/orders/orderFacts';
import { byCode } from '@/orders/orderSearch';
import { sumOfOrders } from '@/orders/orderSums';
import { withSecrecy } from '@/orders/secrecy';
import { orElse, tabOfRoute } from '../../ordering/orders/orderTabs';
import { ConsignmentBody } from './ConsignmentBody';
import { type ConsignmentChanges, type OrderChanges, orderFacts } from './specialFacts';
import { cardLines, detailLines, linesInStates, sumText } from './specialLines';
import { isConsigned, queryOf, shipped, type StateTab, tabOf } from './stateTabs';

/** A look-up of the search. `query` is that of the tab's list. */
export type LookUp = (query: () => SpecialQuery & { rel?: string }) => ChoiceLoader;

interface Partner {
  title: string;
  /** The search field in which the server expects the company. */
  searchName: string;
  /** The name of the company on cards. */
  fact: (doc: SpecialOrder | SpecialConsignment) => [label: string, name?: string];
}

const customer: Partner = { title: '客户名称', searchName: 'customerEnterpriseId', fact: ({ supplierName }) => ['客户名称', supplierName] };

/** The settings in which the kinds of special orders differ. */
export interface SpecialOrders {
  title: string;
  pageId?: number;
  /** The query that finds the orders of this kind. Without an `orderType` they are sales. */
  query: Partial<SpecialQuery> & { orderCategory: string };
  /** Set if several kinds share a screen. */
  subject?: Kind['subject'];
  add?: Kind['add'];
  tabs: readonly StateTab[];
  /** The company with which the orders are placed. Undefined if that is a customer. */
  partner?: Partner;
  customers: LookUp;
  products: LookUp;
  /** The list also shows the total price of its orders. */
  isSummed?: boolean;
  /** Reads an order. */
  order: Endpoint<SpecialOrderNumber, SpecialOrder | PageAnswer<SpecialOrder>>;
  /** The field in which a consignment names its customer's company. */
  companyOfConsignment?: 'customerEnterpriseId' | 'purchaseEnterpriseId';
  /** The type under which an order's approval is found, if the order doesn't name one. */
  approvalType: string;
  /** The changes on the details. A kind without them sets the facts of its details in `own`. */
  changes?: Partial<OrderChanges> & ConsignmentChanges;
  /** The first facts on an order's details. */
  facts?: (order: SpecialOrder) => Fact[];
  /** Settings that replace the usual ones of a tab. */
  own?: (state: StateTab) => Partial<Tab<any>>;
  /** Query fields for a single document that differ from those of the list. */
  detailQuery?: (state: StateTab) => Partial<SpecialQuery>;
}

type Named = RouteParams & { orderNo?: string; deliveryApplyNo?: string; returnApplyNo?: string };

/** The search fields of orders and consignments. */
const searchOf =
  ({ customers, products, partner = customer }: SpecialOrders, state: StateTab, query: SpecialQuery) =>
  ({ permissions: { perSearchRel } }: Page): FormField[] => {
    const asked = () => withRel(query, perSearchRel);
    const field = (title: string, name: string, list: ChoiceLoader): FormField =>
      choiceField(title, name, 'condition', list, { placeholder: `请选择${title}` });
    return [
      field(partner.title, 'customer', customers(asked)),
      field('商品信息', 'product', isConsigned(state) ? byCode(products(asked)) : products(asked)),
      periodField,
    ];
  };

/** The settings that orders and consignments share. */
function shared(state: StateTab, { partner = customer }: SpecialOrders) {
  const [label, name] = state.number;
  const numberOf = (doc: SpecialOrder & SpecialConsignment): string => doc[name] ?? doc.deliveryApplyNo ?? '';
  return {
    title: state.title,
    value: state.value,
    holds: [queryOf(state).orderStatus ?? ''],
    operations: state.operations,
    searchNames: {
      date: ['startTime', 'endTime'],
      customer: partner.searchName,
      product: isConsigned(state) ? 'merchandiseCode' : 'materialId',
    } as const,
    Card: OrderCard,
    owner: (doc: SpecialOrder | SpecialConsignment) => partnerOwner(doc.companyInfo?.companyName || doc.customerName, doc),
    lines: (doc: SpecialOrder | SpecialConsignment) => cardLines(doc, state),
    sum: sumText,
    facts: (doc: SpecialOrder | SpecialConsignment): [string, string?][] => [
      [label, numberOf(doc)],
      partner.fact(doc),
      ...vehicleFacts(doc),
    ],
    onDetail: {
      caption: (doc: SpecialOrder | SpecialConsignment) => ({ left: `${label}：${numberOf(doc)}`, right: managersCell(doc) }),
      lines: (doc: SpecialOrder | SpecialConsignment) => detailLines(doc, state),
    },
  };
}

/** The screens of a kind of special orders: a tab for each state. */
export function specialKind(kind: SpecialOrders): Kind {
  const { title, subject, add, query, tabs, isSummed, approvalType, companyOfConsignment = 'customerEnterpriseId', changes } = kind;
  const asked = (state: StateTab): SpecialQuery => ({ orderType: 'Sale', pendingFlag: true, ...query, ...queryOf(state) });
  const single = (state: StateTab) => ({ ...asked(state), ...kind.detailQuery?.(state) });
  const approvals = (doc: SpecialOrder & SpecialConsignment) => ({
    billNo: doc.orderNo ?? doc.deliveryApplyNo,
    approvalType: doc.approvalType ?? approvalType,
  });

  const consignments = (state: StateTab) => {
    const own = kind.own?.(state) ?? {};
    const { onDetail, ...drawing } = shared(state, kind);
    return tab<SpecialConsignment>({
      ...drawing,
      search: searchOf(kind, state, asked(state)),
      list: call(vodidiOrder.queryConsignmentNoteInfoPage, asked(state)),
      ...(isSummed && sumOfOrders(asked(state), false)),
      // Returned goods may be known by the number of their return alone.
      detail: ({ deliveryApplyNo, returnApplyNo, dispatchNo, businessNo }: Named) =>
        call(vodidiOrder.getCustomConsignmentNoteDetail, {
          ...single(state),
          deliveryApplyNo: deliveryApplyNo ?? returnApplyNo ?? dispatchNo ?? businessNo,
        }),
      approvals,
      Body: changes && ((props: BodyProps<SpecialConsignment>) => React.createElement(ConsignmentBody, { ...props, changes })),
      ...own,
      onDetail: { ...onDetail, complete: (docs) => accountHelpers.getCompanyListByIds(docs, companyOfConsignment), ...own.onDetail },
    });
  };

  /** Reads an order as it was approved, whatever its state is now. */
  const approved = (businessNo: string | undefined, type = approvalType) =>
    firstOf(call(vodidiOrder.queryBusinessDetailByNo, { approvalType: type, businessNo }) as Call<SpecialOrder | undefined>, {
      businessNo: ['orderNo'],
    });

  const readOrder = (state: StateTab, { orderNo, dispatchNo, businessNo, approvalType: type }: Named) => {
    const number = orderNo ?? dispatchNo ?? businessNo;
    return orElse(firstOf<SpecialOrder>(call(kind.order, { ...single(state), orderNo: number })), approved(number, type));
  };

  const orders = (state: StateTab, only: Partial<Tab<SpecialOrder>> = {}) => {
    const own = kind.own?.(state) ?? {};
    const { onDetail, ...drawing } = shared(state, kind);
    return tab<SpecialOrder>({
      ...drawing,
      search: searchOf(kind, state, asked(state)),
      list: call(vodidiOrder.getSaleOrderInfo, asked(state)),
      ...(isSummed && sumOfOrders(asked(state), false)),
      detail: (named: Named) => readOrder(state, named),
      approvals,
      ...own,
      ...only,
      onDetail: {
        ...onDetail,
        complete: (docs) => accountHelpers.getCompanyListByIds(docs, 'purchaseEnterpriseId'),
        facts: changes && ((order, page) => [...(kind.facts?.(order) ?? []), ...orderFacts(order, changes, page)]),
        ...own.onDetail,
        ...only.onDetail,
      },
    });
  };

  /** Shows an order to its approver as it was approved. Since then, its lines may have got different states. */
  const all: StateTab = { title: '全部', value: 'all', number: tabs[0]!.number, line: tabs[0]!.line };
  const anyState = orders(all, {
    isUnlisted: true,
    detail: (named: Named) => {
      const { _sourceType, approvalType: type, orderNo, dispatchNo = orderNo } = named;
      return _sourceType === 'approval' ? approved(dispatchNo, type) : readOrder(all, named);
    },
    onDetail: { lines: (order) => linesInStates(order, all) },
  });

  /** If a work task only says that its order is approved, its goods have left. */
  const anyConsignment: StateTab = { title: '托运单', value: '', number: ['托运单号', 'deliveryApplyNo'] };
  const hasLeft = tabs.find(({ query: asks }) => asks?.orderStatusArray === shipped) ?? anyConsignment;

  const made: Kind = {
    title,
    pageId: kind.pageId,
    subject,
    add,
    tabCount: 4,
    tabs: [
      ...tabs.map((state) => (isConsigned(state) ? consignments(state) : orders(state))),
      anyState,
      { ...consignments(anyConsignment), isUnlisted: true },
    ],
    prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
    stateName: 'orderStatus',
    tabOf(doc: Partial<SpecialOrder & SpecialConsignment>, route: RouteParams) {
      const named = tabOfRoute(route);
      if (doc.orderStatus && named !== all.value) {
        // Two tabs can share a state, and the order doesn't always tell them apart.
        const opened = tabs.filter(({ value }) => value === named);
        return (tabOf(opened, doc) ?? tabOf(tabs, doc))?.value ?? all.value;
      }
      const known = (tabs.find(({ value }) => value === named) ?? tabOf(tabs, { orderStatus: named }))?.value ?? named;
      if (known || route._sourceType !== 'workTasks') return known;
      return route.auditState ? hasLeft.value : all.value;
    },
  };
  return query.orderType === 'Purchase' ? made : withSecrecy(made);
}
