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
import { byCode } from '@/orders/orderSearch';
import { sumOfOrders } from '@/orders/orderSums';
import { orElse, tabOfRoute } from '../../ordering/orders/orderTabs';
import { ConsignmentBody } from './ConsignmentBody';
import { type ConsignmentChanges, type OrderChanges, orderFacts } from './specialFacts';
import { cardLines, detailLines, linesInStates, sumText } from './specialLines';
import { isConsigned, queryOf, shipped, type StateTab, tabOf } from './stateTabs';

/** A look-up of the search: `query` is what its tab lists. */
export type LookUp = (query: () => SpecialQuery & { rel?: string }) => ChoiceLoader;

interface Partner {
  title: string;
  /** What the server calls its company in a search. */
  searchName: string;
  /** As cards name it. */
  fact: (doc: SpecialOrder | SpecialConsignment) => [label: string, name?: string];
}

const customer: Partner = { title: '客户名称', searchName: 'customerEnterpriseId', fact: ({ supplierName }) => ['客户名称', supplierName] };

/** What tells one kind of special orders from another. */
export interface SpecialOrders {
  title: string;
  pageId?: number;
  /** Which of all orders they are. Without an `orderType` they are sales. */
  query: Partial<SpecialQuery> & { orderCategory: string };
  /** Of several kinds that share a screen. */
  subject?: Kind['subject'];
  add?: Kind['add'];
  tabs: readonly StateTab[];
  /** With whom they are placed. Without it that is a customer. */
  partner?: Partner;
  customers: LookUp;
  products: LookUp;
  /** The list also says what its orders come to. */
  isSummed?: boolean;
  /** Reads an order. */
  order: Endpoint<SpecialOrderNumber, SpecialOrder | PageAnswer<SpecialOrder>>;
  /** Where a consignment names its customer's company. */
  companyOfConsignment?: 'customerEnterpriseId' | 'purchaseEnterpriseId';
  /** Under what the course of an approval is found, where the order doesn't say it. */
  approvalType: string;
  /** What is changed on the details. A kind without it says in `own` what stands there. */
  changes?: Partial<OrderChanges> & ConsignmentChanges;
  /** What its details say of an order before all else. */
  facts?: (order: SpecialOrder) => Fact[];
  /** What its documents show in another way. */
  own?: (state: StateTab) => Partial<Tab<any>>;
  /** How a document is asked for otherwise than its list. */
  detailQuery?: (state: StateTab) => Partial<SpecialQuery>;
}

type Named = RouteParams & { orderNo?: string; deliveryApplyNo?: string; returnApplyNo?: string };

/** By what these orders are searched, and their consignments. */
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

/** All that orders and consignments have in common. */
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
    facts: (doc: SpecialOrder | SpecialConsignment): [string, string?][] => [[label, numberOf(doc)], partner.fact(doc)],
    onDetail: {
      caption: (doc: SpecialOrder | SpecialConsignment) => ({ left: `${label}：${numberOf(doc)}`, right: managersCell(doc) }),
      lines: (doc: SpecialOrder | SpecialConsignment) => detailLines(doc, state),
      sum: sumText,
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

  /** As it was approved, in whatever state it is by now. */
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

  /** Whoever has decided on an order reads it as it was approved. Its goods may have gone different ways since. */
  const all: StateTab = { title: '全部', value: 'all', number: tabs[0]!.number, line: tabs[0]!.line };
  const anyState = orders(all, {
    isUnlisted: true,
    detail: (named: Named) => {
      const { _sourceType, approvalType: type, orderNo, dispatchNo = orderNo } = named;
      return _sourceType === 'approval' ? approved(dispatchNo, type) : readOrder(all, named);
    },
    onDetail: { lines: (order) => linesInStates(order, all) },
  });

  /** A work task that tells only that its order is approved is about goods that have left. */
  const anyConsignment: StateTab = { title: '托运单', value: '', number: ['托运单号', 'deliveryApplyNo'] };
  const hasLeft = tabs.find(({ query: asks }) => asks?.orderStatusArray === shipped) ?? anyConsignment;

  return {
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
}
