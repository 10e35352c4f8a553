/*
 * Describes applications for office supplies as one approved kind, with a tab for each state and
 * two tabs for the orders made from them. Adding and editing share one dialog and officeEntry,
 * which turns the entered lines and values into the record that is sent. Editing first turns the
 * stored application back into form values through fromOfficeGoods and givenTerms. An application
 * is read and approved by its applyNo, but submitted, changed, cancelled and deleted by its id.
 */
import { call } from '@/api/endpoint';
import type { OfficeEntry, OfficeSupplies, RequestState } from '@/api/records/administration/purchases';
import { vodidiControl } from '@/api/vodidiControl';
import { knownName } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adding, editing } from '@/documents/usual';
import { denied } from '../kit/denied';
import { adminRules } from '../kit/adminRules';
import { type Purchase, PurchaseDialog } from './PurchaseDialog';
import { purchasedOrders } from './purchasedOrders';
import { fromOfficeGoods, officeLine, sumText, toOfficeGoods } from './purchaseLines';
import { givenTerms, termsFacts, termsOf } from './purchaseTerms';

const category = 'OrderCategory_Office_Supplies_Order';
/**
 * Sent with the application and its approval, and also used as the approval type of applications
 * and orders, so these have to stay the same.
 */
const businessType = 'Office_Supplies_Purchase';

/** The application as it is sent. Throws what is missing. */
export function officeEntry({ lines, values }: Purchase): OfficeEntry {
  // The checks lie in termsOf: paying in advance by staff needs a person, and a number of days has
  // to be a whole number from 0.
  const { supplier, paymentState } = values;
  return {
    businessType,
    managementType: 'PURCHASE',
    zezevaFlag: false,
    supplierEnterpriseId: supplier?.companyId,
    supplierId: supplier?.relationId ?? supplier?.value,
    supplierName: supplier?.companyName ?? knownName(supplier),
    connectionFlag: supplier?.connectionFlag,
    payTerms: paymentState?.value,
    ...termsOf(values),
    merchandiseList: lines.map(toOfficeGoods),
  };
}

const add = adding({
  denied,
  done: '新增成功',
  ask: ({ permissions }) => dialog(PurchaseDialog, { category, rel: permissions.perSearchRel }),
  send: (entered) => call(vodidiControl.addOfficeSupplies, officeEntry(entered)),
});

const edit = editing({
  done: '修改成功',
  // The stored supplierName is given as companyName as well as label, so officeEntry takes the
  // name from companyName and not from a label that may be '-'. Lines with a dealPrice come back
  // marked as agreed, which lets them keep that price when the lines are priced again.
  ask: (application: OfficeSupplies, { permissions }) => {
    const { supplierEnterpriseId: companyId, supplierId: relationId, supplierName, connectionFlag, zezevaFlag, payTerms } = application;
    const companyName = supplierName;
    return dialog(PurchaseDialog, {
      category,
      rel: permissions.perSearchRel,
      given: {
        lines: (application.merchandiseList ?? []).map(fromOfficeGoods),
        values: {
          supplier: {
            label: companyName || '-',
            value: relationId,
            companyId,
            companyName,
            relationId,
            connectionFlag,
            isZezeva: zezevaFlag ?? false,
          },
          ...givenTerms(payTerms, application),
        },
      },
    });
  },
  // The whole record is sent again, not just what changed, together with the id of the
  // application.
  send: ({ id }, entered) => call(vodidiControl.editOfficeSupplies, { ...officeEntry(entered), id }),
});

const search: FormField[] = [
  { type: 'input', title: '申购单号', name: 'applyNo' },
  { type: 'input', title: '供应商名称', name: 'supplierName' },
  periodField,
];

/**
 * Makes the tab of one state. The state is both the value of the tab and the filter of its list.
 */
const inState = (title: string, businessStatus: RequestState) =>
  tab<OfficeSupplies>({
    title,
    value: businessStatus,
    search: () => search,
    list: call(vodidiControl.listOfficeSupplies, { businessStatus }),
    complete: withMakers,
    // The number may come as dispatchNo instead, which is used if there is no applyNo.
    detail: ({ applyNo, dispatchNo }) => call(vodidiControl.getOfficeSupplies, { applyNo: applyNo ?? dispatchNo }),
    approvals: ({ applyNo }) => ({ billNo: applyNo, approvalType: businessType }),
    owner: makerOf,
    headFacts: ({ applyNo, supplierName }) => [{ label: '申购单号', value: applyNo, type: 'orderName' }, ['供应商名称', supplierName]],
    lines: ({ merchandiseList }) => (merchandiseList ?? []).map(officeLine),
    // The 0 shows the number of units without decimals: 3 at 12 and 2 at 5 give 5 units and a
    // total of 46.
    sum: ({ merchandiseList }) =>
      sumText(
        (merchandiseList ?? []).map(({ orderQuantity, dealPrice }) => ({ quantity: orderQuantity, price: dealPrice })),
        0,
      ),
    onDetail: { facts: (application) => termsFacts(application.payTerms, application) },
  });

/**
 * Orders get the same 0 for `fixed` as the sum of the applications.
 */
const ordersIn = purchasedOrders({ category, approvalType: businessType, fixed: 0 });

/** Applications for office supplies, and the orders that are made from them. */
export const officeSupplies = approvedKind({
  title: '办公用品采购',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('已批准', 'Already_Ratify'),
    ordersIn('已入库', 'warehouse'),
    ordersIn('已付款', 'paid', { paymentStatus: 'Paid' }),
    inState('已失效', 'Already_Fail'),
  ],
  prepare: ({ permissions }) => unitPriceDecimal(permissions.perSearchRel),
  stateName: 'businessStatus',
  states: { waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
  ...adminRules,
  add,
  edit,
  // The call takes a list of ids, and the page is sent as moduleId.
  submit: ({ id }, { pageId }) => call(vodidiControl.submitOfficeSupplies, { ids: [id], moduleId: pageId }),
  cancel: ({ id }) => call(vodidiControl.cancelOfficeSupplies, { id }),
  // Applications are named by applyNo here, not by id. An empty remark is left out of the call
  // instead of being sent as ''.
  approve: ({ applyNo }, { next, remark }) =>
    call(vodidiControl.approveOfficeSupplies, {
      businessType,
      businessStatus: next,
      applyNoList: [applyNo],
      ...(remark && { approvalRemark: remark }),
    }),
  remove: ({ id }) => call(vodidiControl.deleteOfficeSupplies, { id }),
});
