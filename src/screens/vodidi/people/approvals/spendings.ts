import { type Call, call, type Change, type Endpoint, type PageOf } from '@/api/endpoint';
import { ofUser } from '@/api/ownStaff';
import type { PaymentRequest, PurchaseRequest, SpendingQuery, SpendingState, SpendingVerdict } from '@/api/records/people/spendings';
import { vodidiControl } from '@/api/vodidiControl';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { PageAnswer } from '@/components/list/readPage';
import { switchPoints } from '@/components/page/permissions';
import { totalLine } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Drawing, firstOf, isOwn, type Kind, ownIn, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Operation } from '@/documents/operation';

interface Spending<Doc> extends Pick<Drawing<Doc>, 'lines'> {
  title: string;
  detailRoute: string;
  approvalType: string;
  /** The titles of the tabs, by state. */
  tabs: Partial<Record<SpendingState, string>>;
  /** Shows only the user's own requests, from wherever the list was opened. Others decide on them. */
  isOwn?: boolean;
  list: Endpoint<SpendingQuery, PageOf<Doc>>;
  decide: Change<SpendingVerdict>;
  /** The permission to decide. */
  deciding: Partial<Pick<Operation<Doc>, 'needed' | 'point'>>;
  search: () => FormField[];
  facts: NonNullable<Drawing<Doc>['facts']>;
}

/** Requests to spend the company's money. They are entered elsewhere, and are only read and decided on here. */
function spending<Doc extends PurchaseRequest | PaymentRequest>(given: Spending<Doc>): Kind<Doc> {
  const { title, detailRoute, approvalType, tabs, isOwn: isAlwaysOwn, list, decide, deciding, search, facts, lines } = given;
  const ask = (query: SpendingQuery): Call<PageOf<Doc>> => ({ method: list, body: query });
  return approvedKind<Doc, 'status', SpendingState>({
    title,
    detailRoute,
    tabs: (Object.entries(tabs) as [SpendingState, string][]).map(([status, name]) =>
      tab<Doc>({
        title: name,
        value: status,
        list: (page) => call(isAlwaysOwn ? ofUser(list) : ownIn(page, list), { status }),
        complete: withMakers,
        search: (page) => [...(isAlwaysOwn || isOwn(page) ? [] : search()), periodField],
        searchNames: { staffName: 'staffId', customer: 'customerId' },
        detail: ({ id, dispatchNo }) => firstOf<Doc>(ask(dispatchNo ? { billNo: dispatchNo } : { id })),
        approvals: ({ billNo }) => ({ billNo, approvalType }),
        owner: makerOf,
        lines,
        sum: ({ money }) => totalLine(money),
        facts: (doc, page) => [['申请单号', doc.billNo], ...facts(doc, page), ['备注', doc.remark]],
      }),
    ),
    stateName: 'status',
    states: { waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
    steps: { approve: { ...deciding, isFor: (_doc, page) => !isAlwaysOwn && !isOwn(page) } },
    approve: ({ id }, { next, remark }) => call(decide, { ids: [id], status: next as SpendingState, approvalRemark: remark }),
  });
}

/** The search field for people who have made a request. */
const applicant = (from: Call<PageAnswer<any>>, placeholder: string): FormField =>
  staffField('员工姓名', 'staffName', { from, placeholder });

const purchases: Spending<PurchaseRequest> = {
  title: '采购审批',
  detailRoute: 'VodidiDailyApprovalPurchaseDetail',
  approvalType: 'PURCHASE_APPROVAL',
  tabs: { Wait_Audit: '待审批', Already_Ratify: '已批准', Already_Fail: '已失效' },
  list: vodidiControl.purchaseApprovalList,
  decide: vodidiControl.purchaseApprovalUpdateStatus,
  deciding: { needed: 'never' },
  search: () => [applicant(call(vodidiControl.purchaseApprovalStaffList, {}), '请选择员工')],
  lines: ({ productList }) =>
    (productList ?? []).map(({ productName, specification, quantity, unitName, price }) => ({
      productName,
      productExtendList: specification ? [specification] : [],
      price,
      quantity: `${quantity ?? '-'}${unitName ?? ''}`,
    })),
  facts: ({ purchaseTypeName }) => [['采购类别', purchaseTypeName]],
};

export const purchaseApprovals = spending(purchases);

/** The user's requests for purchases, with their progress. They are entered on the page for each kind of purchase. */
export const purchaseRequests = spending({ ...purchases, title: '采购申请', detailRoute: 'VodidiDailyPurchaseDetail', isOwn: true });

export const paymentApprovals = spending<PaymentRequest>({
  title: '付款审批',
  detailRoute: 'VodidiDailyApprovalPayDetail',
  approvalType: 'PAY_APPROVAL',
  tabs: { Wait_Audit: '待审批', Already_Ratify: '已批准', Already_Expense: '已付款', Already_Fail: '已失效' },
  list: vodidiControl.paymentApprovalList,
  decide: vodidiControl.paymentApprovalUpdateStatus,
  deciding: { point: switchPoints },
  search: () => [
    choiceField('客户姓名', 'customer', 'customerName', choices(vodidiControl.paymentApprovalCustomerList, 'customerName', 'customerId'), {
      placeholder: '请选择客户姓名',
    }),
    applicant(call(vodidiControl.paymentApprovalStaffList, {}), '请选择员工姓名'),
  ],
  facts: ({ customerName, payTypeName }) => [
    ['客户姓名', customerName],
    ['付款方式', payTypeName],
  ],
});
