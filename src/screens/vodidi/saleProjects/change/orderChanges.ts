import type { Staff } from '@/api/records/people/staff';
import { accountHelpers } from '@/api/accountHelpers';
import { call } from '@/api/endpoint';
import type { ChangeState, ChangeSubject, OrderChange } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { tellUnread } from '@/core/overlay/unread';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { type Drawing, type Kind, type Tab, tab } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { withSecrecy } from '@/orders/secrecy';
import { ChangedDates, ChangedProducts, ChangedTerms } from './ChangedLines';
import { cardFacts, orderFacts, termFacts } from './changeFacts';
import { changeCustomers } from './changedOrder';
import { type Entry, entering } from './changeOperations';
import { deliveryBody, givenDates } from './deliveryChange';
import { DeliveryChangeDialog } from './DeliveryChangeDialog';
import { givenProducts, productBody } from './productChange';
import { ProductChangeDialog } from './ProductChangeDialog';
import { givenTerms, termBody } from './termChange';
import { TermChangeDialog } from './TermChangeDialog';

type Row = OrderChange & { staff?: Staff };

/** The settings in which the requests of each subject differ. */
interface Subject<Entered, Given> extends Entry<Entered, Given> {
  value: ChangeSubject;
  title: string;
  approvalType: string;
  facts: NonNullable<Drawing<OrderChange>['facts']>;
  detailFacts: typeof termFacts;
  Extra: typeof ChangedTerms;
}

const search = (): FormField[] => [
  choiceField('客户名称', 'customerId', 'customerName', changeCustomers(), { placeholder: '请选择客户名称' }),
  { type: 'input', title: '订单号', name: 'orderNo' },
  periodField,
];

/** Adds to requests who has made them. If that cannot be read, they are shown without. */
const withAuthors = (changes: Row[]): Promise<Row[]> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- the authors are only shown.
  accountHelpers.account.selectMyUserByUserId(changes).catch((message: unknown) => {
    tellUnread(message);
    return changes;
  });

function changeKind<Entered, Given>(differences: Subject<Entered, Given>): Kind {
  const { value: subject, title, approvalType, facts, detailFacts, Extra } = differences;
  // Requests about the terms of an order name no type.
  const typed = subject === 'Order_Change' ? {} : { changeType: subject };
  const inState = (name: string, state: ChangeState): Tab<any> =>
    tab<Row>({
      title: name,
      value: state,
      list: call(vodidiOrder.getOrderChangeDetailForPage, { approvalEnum: state, ...typed }),
      search,
      // A row of the approval centre may be older than the decision: `_status` was read when it was pressed.
      detail: ({ dispatchNo, businessNo, tabValue, _status, auditState }) =>
        call(vodidiOrder.getOrderChangeDetailByNo, {
          businessNo: dispatchNo ?? businessNo,
          approvalEnum: tabValue ?? _status ?? auditState,
          ...typed,
        }),
      approvals: ({ businessNo }) => ({ billNo: businessNo, approvalType }),
      facts,
      onDetail: { complete: withAuthors, owner: makerOf, headFacts: detailFacts, facts: () => [], Extra },
    });
  const numbers = ({ businessNo }: Row) => ({ businessNos: [businessNo], ...typed });
  const kind = approvedKind({
    title,
    // Terms and products are approved alike: only the request itself tells what it is about.
    subject: { value: subject, approvalType, has: ({ changeType }: Row) => changeType === subject },
    tabs: [
      inState('待提交', 'Wait_Submit'),
      inState('待审批', 'Wait_Audit'),
      inState('已批准', 'Already_Ratify'),
      inState('已失效', 'Already_Fail'),
    ],
    stateName: 'tabValue',
    states: { entered: ['Wait_Submit'], waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
    canReject: true,
    steps: { submit: { ask: '您确认要提交吗？' }, remove: onceSigned },
    ...entering(differences),
    submit: (change, { pageId }) => call(vodidiOrder.submitOrderChangeDetail, { ...numbers(change), moduleId: pageId }),
    cancel: ({ businessNo }) => call(vodidiOrder.cancelOrderChangeDetail, { businessNo, ...typed }),
    approve: ({ businessNo }, { result, remark }) =>
      call(vodidiOrder.batchApprovalOrderChange, { auditState: result, approvalNos: [businessNo], approvalRemark: remark, ...typed }),
    remove: (change) => call(vodidiOrder.deleteOrderChangeDetail, numbers(change)),
  });
  return withSecrecy(kind);
}

/** Requests for a new quantity or price of a line, or for new terms of payment. */
export const termChanges = changeKind({
  value: 'Order_Change',
  title: '订单变更',
  approvalType: 'Order_Info_Change_Approval',
  facts: cardFacts,
  detailFacts: termFacts,
  Extra: ChangedTerms,
  Dialog: TermChangeDialog,
  given: givenTerms,
  toBody: termBody,
});

/** Requests to add products to an order, or to cancel some. */
export const productChanges = changeKind({
  value: 'Product_Change',
  title: '商品变更',
  approvalType: 'Order_Info_Change_Approval',
  facts: orderFacts,
  detailFacts: orderFacts,
  Extra: ChangedProducts,
  Dialog: ProductChangeDialog,
  given: givenProducts,
  toBody: productBody,
});

/** Requests for new delivery dates. */
export const deliveryChanges = changeKind({
  value: 'Delivery_Change',
  title: '交期变更',
  approvalType: 'ORDER_DELIVERY_TIME_CHANGE',
  facts: cardFacts,
  detailFacts: orderFacts,
  Extra: ChangedDates,
  Dialog: DeliveryChangeDialog,
  given: givenDates,
  toBody: deliveryBody,
});
