/*
 * Describes purchases from suppliers without a contract as one approved kind: tabs of requests,
 * tabs of the resulting orders, and the calls that change a request. The dialog yields lines and
 * form values, which purchaseEntry turns into the record that is sent, for a new request as well
 * as for a changed one. Before a change, the stored request goes the other way through
 * fromRequested, givenLinked and givenTerms, so a field has to be handled in both directions to
 * survive editing. Details are read by readPurchase, which picks its call by where the user came
 * from.
 */
import React from 'react';
import { account, type ChildCompany } from '@/api/account';
import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { NonContractEntry, NonContractPurchase, RequestState } from '@/api/records/administration/purchases';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { namedBill } from '@/components/business/linkedBills';
import { knownName } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices, unpaged } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { readPage } from '@/components/list/readPage';
import { isSame } from '@/core/trees';
import { unitPriceDecimal } from '@/components/page/companySettings';
import type { RouteParams } from '@/components/page/pageProps';
import { isOnlyNamed } from '@/documents/standing';
import { approvedKind } from '@/documents/approvedKind';
import { ask, dialog } from '@/documents/ask';
import { type Fact, ownIn, tab } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { partnerName } from '@/vocabulary/partners';
import { submittedBySwitch } from '../kit/adminRules';
import { innerPage } from '../kit/innerPage';
import { givenLinked, linkedEntry } from '../kit/linkedRows';
import { LinkedNumbers, linkedNumbers } from '../kit/linkedNumbers';
import { LinkedDocument } from './LinkedDocument';
import { type Purchase, PurchaseDialog, unconnected } from './PurchaseDialog';
import { purchasedOrders } from './purchasedOrders';
import { fromRequested, requestedLine, sumText, toRequested } from './purchaseLines';
import { givenTerms, termsFacts, termsOf } from './purchaseTerms';
import { isUnsubmitted, requestState, stateText } from '../kit/requestStates';

const category = 'OrderCategory_No_Contract_Order';
/**
 * Reading a request, its approvals and its orders all use this value, so a change here reaches all
 * three.
 */
const approvalType = 'NotTreatyPurchase';

// Entering

/** The purchase as it is sent. Throws what is missing. */
export function purchaseEntry({ lines, values }: Purchase, pageId: number): NonContractEntry {
  const { supplier, type, paymentState } = values;
  const { type: relationTypeEnum, otherNo } = linkedEntry(values);
  // Without a chosen type no number is demanded here. The thrown value is the text itself, not an
  // Error.
  if (type?.value && !otherNo) throw '请选择关联业务单号';
  // Building the record also checks it, since termsOf throws for a missing payer or a wrong number
  // of days. The condition is sent by its value, or as '' if none is chosen, and termsOf adds only
  // the fields of that condition: '2' brings maxPayDayAfterReceipt, '1' the advanceStaff fields,
  // '3' nothing.
  return {
    pageId,
    customerId: supplier?.companyId,
    customerName: knownName(supplier),
    relationId: supplier?.relationId ?? supplier?.value,
    connectionFlag: supplier?.connectionFlag,
    relationTypeEnum,
    otherNo,
    paymentState: paymentState?.value ?? '',
    ...termsOf(values),
    notTreatyShopList: lines.map(toRequested),
  };
}

/** Whether the company wants each purchase to be linked to another document. */
const askRelated = async ({ read }: Page) => Boolean(await read(call(vodidiControl.checkIsRelated, {})));

const add = adding({
  needed: 'never',
  // Whether a link is wanted has to be known before the dialog is made, so this read comes first.
  ask: async (page) => dialog(PurchaseDialog, { category, rel: page.permissions.perSearchRel, isRelated: await askRelated(page) }),
  send: (entered, { pageId }) => call(vodidiControl.notTreatyPurchaseSubmitInsert, purchaseEntry(entered, pageId)),
});

const edit = editing({
  ask: async (purchase: NonContractPurchase, page) => {
    const { relationId } = purchase;
    // Neither read needs the other, so they run together. If one fails, the dialog isn't opened.
    const [isRelated, suppliers] = await Promise.all([askRelated(page), page.read(call(account.getChildCompany, unconnected))]);
    // The products of a supplier are found by fields that a request doesn't keep.
    const known: ChildCompany = readPage(suppliers).rows.find((supplier) => isSame(supplier.relationId, relationId)) ?? {};
    // What the purchase itself holds wins. The supplier's record only fills in fields that are
    // undefined, and it is an empty object if the supplier isn't found.
    const { customerId: companyId = known.companyId, customerName = partnerName(known) } = purchase;
    const { connectionFlag = known.connectionFlag } = purchase;
    // The purchase isn't asked for this flag: it comes from the supplier's record, or is false
    // without one.
    const { isZezeva = false } = known;
    // The relation is given both as value and as relationId, so purchaseEntry sends back the same
    // one if the supplier isn't changed. Quantities are turned into packs: a shopNum of 24 with a
    // packing factor of 12 is shown as 2.
    return dialog(PurchaseDialog, {
      category,
      rel: page.permissions.perSearchRel,
      isRelated,
      given: {
        lines: (purchase.notTreatyShopList ?? []).map(fromRequested),
        values: {
          supplier: { label: customerName || '-', value: relationId, companyId, relationId, connectionFlag, isZezeva },
          ...givenLinked(purchase),
          ...givenTerms(purchase.paymentState || purchase.payTerm, purchase),
        },
      },
    });
  },
  send: ({ id }, entered, { pageId }) => call(vodidiControl.notTreatyPurchaseSubmitUpdate, { ...purchaseEntry(entered, pageId), id }),
});

// What is shown

const withRequesters = (rows: NonContractPurchase[]): Promise<NonContractPurchase[]> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- the people are only shown.
  accountHelpers.account.getUserByStaffId(rows).catch(() => rows);

/**
 * A type that namedBill doesn't know is shown as its raw value.
 */
function linkFact(purchase: Pick<NonContractPurchase, 'relationTypeEnum' | 'otherNo'>, page: Page): Fact {
  const type = namedBill(purchase.relationTypeEnum)?.label ?? purchase.relationTypeEnum;
  // The linked document is only looked at, so the handler makes no call and just answers true.
  const show = (number: string) => void ask(dialog(LinkedDocument, { type: type ?? '', number, page }), async () => true);
  return { label: '关联业务单号', render: () => <LinkedNumbers type={type} numbers={linkedNumbers(purchase)} show={show} /> };
}

/** The search fields. The server only offers suppliers and classes of the requests in the tab. */
const searchIn =
  (state?: RequestState) =>
  (page: Page): FormField[] => {
    // Undefined in the tab of all requests, where the choices aren't narrowed to a state.
    const query = state && { auditState: state };
    const suppliers = state ? vodidiControl.notTreatyCustomerSearch : vodidiControl.allCustomerSearch;
    const classes = state ? vodidiControl.classSearch : vodidiControl.allClassSearch;
    const departments = unpaged(
      choices(vodidiHuman.selectDepartmentListByOrganizationStructure, 'departmentName', 'departmentId'),
      'departmentName',
    );
    return [
      periodField,
      choiceField('供应商', 'customerId', 'customerName', choices(innerPage(ownIn(page, suppliers)), 'customerName', 'customerId', query)),
      choiceField('商品类别', 'classId', 'className', choices(innerPage(ownIn(page, classes)), 'lable', 'value', query)),
      choiceField('部门', 'departmentId', 'departmentName', departments),
    ];
  };

interface Named extends RouteParams {
  /** The number in a notice. */
  dispatchno?: string;
  orderNo?: string;
  /** The search values of the list. */
  searchData?: { classId?: string };
}

/** Reads a request. After the user has decided on it, it is found whatever its state is. */
export function readPurchase(named: Named) {
  // The number goes by a different name depending on the route: dispatchNo comes first, then
  // orderNo, then dispatchno. The route's approvalType is renamed so that it doesn't hide the
  // constant used in the second call.
  const { dispatchNo = named.orderNo ?? named.dispatchno ?? '', approvalType: type, auditState, tabValue, searchData } = named;
  // The state in the route counts only if the request is merely named there. Otherwise the tab
  // gives the state below.
  const decided = isOnlyNamed(named) ? auditState : undefined;
  // Coming from an approval with 'Already_Ratify', the request is read by its number and the
  // route's approval type, without a state. With 'Wait_Audit' it goes on to the call below, with
  // that state as stateEnum.
  if (named._sourceType === 'approval' && decided && !['Wait_Audit', 'Already_Fail'].includes(decided))
    return call(vodidiControl.searchApprovalDetails, { approvalType: type, dispatchNo });
  return call(vodidiControl.searchApprovalDetailsById, {
    dispatchNo,
    stateEnum: decided ?? tabValue,
    approvalType,
    classId: searchData?.classId,
  });
}

/**
 * Missing goods count as an empty list, for which sumText gives no text.
 */
const goodsOf = ({ notTreatyShopList }: NonContractPurchase) => notTreatyShopList ?? [];

/**
 * Makes a tab of requests. Without a state it is the tab of all of them: nothing is filtered, and
 * each row shows its own state. The title is also what `holds` compares with, so rewording a title
 * changes more than the label.
 */
const inState = (title: string, value: string, state?: RequestState) =>
  tab<NonContractPurchase>({
    title,
    value,
    // The requests have the title of the tab as their state.
    holds: state && [title],
    search: searchIn(state),
    // Spreading an undefined state adds nothing, so auditState is then absent from the query.
    list: (page) => call(ownIn(page, vodidiControl.notTreatyPurchaseList), { ...(state && { auditState: state }) }),
    complete: withRequesters,
    detail: readPurchase,
    approvals: ({ dispatchNo }) => ({ billNo: dispatchNo, approvalType }),
    owner: makerOf,
    headFacts: ({ dispatchNo, customerName }) => [{ label: '申请单号', value: dispatchNo, type: 'orderName' }, ['供应商', customerName]],
    lines: (purchase) => goodsOf(purchase).map(requestedLine),
    // Adds up quantities and line totals: 3 at 10 and 2 at 5.5 give 5 units and 41.
    sum: (purchase) => sumText(goodsOf(purchase).map(({ shopNum, singleShopPrice }) => ({ quantity: shopNum, price: singleShopPrice }))),
    facts: ({ auditState }) => (state ? [] : [['状态', stateText(auditState)]]),
    onDetail: {
      // The detail shows the state in every tab. The condition comes from payTerm if paymentState
      // is empty, the same choice as in editing, so that both show the same terms.
      facts: (purchase, page) => [
        ['状态', stateText(purchase.auditState)],
        ...termsFacts(purchase.paymentState || purchase.payTerm, purchase),
        linkFact(purchase, page),
      ],
    },
  });

/**
 * Orders show the same linked document as the requests.
 */
const ordersIn = purchasedOrders({ category, approvalType, facts: (order, page) => [linkFact(order, page)] });

/** Purchases from suppliers without a contract and without a connection, and the orders that are made from them. */
export const nonContractPurchases = approvedKind({
  title: '非合同采购',
  tabs: [
    inState('全部', 'total'),
    inState('待提交', 'WAIT_SUBMIT', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit', 'Wait_Audit'),
    inState('已批准', 'Already_Ratify', 'Already_Ratify'),
    ordersIn('已入库', 'warehouse'),
    ordersIn('已付款', 'paid', { paymentStatus: 'Paid' }),
    inState('已失效', 'Already_Fail', 'Already_Fail'),
  ],
  prepare: ({ permissions }) => unitPriceDecimal(permissions.perSearchRel),
  stateName: 'auditState',
  // The state passes through requestState here and in cancel, so both judge a request alike.
  stateOf: ({ auditState }) => requestState(auditState),
  states: { waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
  ...submittedBySwitch,
  add,
  edit,
  submit: ({ id }) => call(vodidiControl.notTreatyPurchaseSubmit, { id }),
  // An unsubmitted request has its own call. Any other one is cancelled by setting its state to
  // 'Already_Fail', and its billNo is used if dispatchNo is empty.
  cancel: ({ id, auditState, dispatchNo, billNo = '' }) =>
    isUnsubmitted(requestState(auditState))
      ? call(vodidiControl.notTreatyPurchaseSubmitCancel, { id, billNo: dispatchNo ?? '' })
      : call(vodidiControl.notTreatyPurchaseCancel, { auditState: 'Already_Fail', id, billNo: dispatchNo || billNo }),
  // The call takes a list, so a single decision is sent as a list of one. `next` is the state that
  // the request gets.
  approve: ({ id }, { next, remark }) =>
    call(vodidiControl.notTreatyBatchApproval, { auditState: next, ids: [id], approvalRemark: remark }),
  remove: ({ id }) => call(vodidiControl.notTreatyPurchaseDelete, { id }),
});
