/*
 * Describes customer demands as one kind of document: a tab for each workflow state, what a row
 * and the detail page show, and the operations on a demand. Both adding and editing pass the form
 * through demandBody, so a new form field has to be put there and into the prefilled values of the
 * edit. The rows show the wishes of the customer; the detail page repeats them and appends the
 * decisions. The steps of approval come from demandApproval, and its cancel is combined with
 * handling and closing at the end.
 */
import { yuan } from '@/core/unit/money';
import type { Demand, DemandEntry, DemandProduct, DemandState, DemandTerms } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import type { ProductClass } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Fact, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, closing, editing } from '@/documents/usual';
import { PaymentTerm } from '@/orders/OrderCells';
import { demandApproval } from './demandOperations';
import { handlingBody, schemeOf } from './handling';
import { HandlingDialog } from './HandlingDialog';
import { customerPicker } from '@/orders/tradeFields';
import { shownQuantity } from '@/vocabulary/quantities';

/**
 * The choices hold an id as value and the shown name as label. The two typed texts are read from
 * value alone.
 */
interface DemandForm {
  clientName?: Choice;
  productName?: Chosen<ProductClass>;
  explain?: Choice;
  price?: Choice;
}

/**
 * Restricts which product classes can be chosen. It is spread into a new object for each form, so
 * that the lookup is not handed this shared constant.
 */
const classQuery = { excludeFixedAssets: true, commodityType: 'Routine_Merchandise', level: 'ONE' } as const;

/**
 * A function, so that each opened form gets its own fields and its own lookup of classes. The
 * names have to match the keys that demandBody reads.
 */
const fields = (): FormField<DemandForm>[] => [
  { type: 'select', title: '客户名称', name: 'clientName', required: true, attr: customerPicker('relationId') },
  {
    type: 'select',
    title: '品名',
    name: 'productName',
    required: true,
    attr: {
      placeholder: '请选择品名',
      searchName: 'className',
      list: choices(vodidiOrder.getDealList, 'className', 'classId', { ...classQuery }),
    },
  },
  {
    type: 'input',
    title: '规格型号性能说明',
    name: 'explain',
    required: true,
    attr: { placeholder: '请输入', numberOfLines: 2, maxLen: 200 },
  },
  { type: 'input', title: '客户价格分析', name: 'price', required: true, attr: { placeholder: '请输入', numberOfLines: 2, maxLen: 50 } },
];

/** The server's number of this page, whichever page has opened it. */
const moduleId = 5893;

/**
 * Customer and class may stay undefined here; it is the required fields of the form that ask for
 * them. The texts fall back to '' before String is applied, because String(undefined) would send
 * the word "undefined". The name of the class is sent along with its id, but of the customer only
 * the id.
 */
const demandBody = ({ clientName, productName, explain, price }: DemandForm): DemandEntry => ({
  orderType: 'Sale',
  moduleId,
  relationId: clientName?.value,
  classId: productName?.value,
  className: productName?.label,
  performanceDesc: String(explain?.value ?? ''),
  priceDesc: String(price?.value ?? ''),
});

const add = adding({
  needed: 'never',
  ask: () => form('新增', fields()),
  send: (values) => call(vodidiOrder.orderDemandAdd, demandBody(values)),
});

const edit = editing({
  needed: 'never',
  // A choice is prefilled only if its name is known, since a bare id would leave nothing to show;
  // without the name the required field starts empty and has to be chosen again. The two texts go
  // in as plain strings, although demandBody reads them back as choices.
  ask: ({ purchaseEnterpriseName, relationId, className, classId, performanceDesc, priceDesc }: Demand) =>
    form('修改', fields(), {
      clientName: purchaseEnterpriseName ? { label: purchaseEnterpriseName, value: relationId } : undefined,
      productName: className ? { label: className, value: classId } : undefined,
      explain: performanceDesc,
      price: priceDesc,
    }),
  // The form holds neither number nor id, so both are taken from the demand that was opened and
  // added to the same body that a new demand gets.
  send: ({ approveNo, orderDemandId }, values) =>
    call(vodidiOrder.orderDemandUpdateWait, { ...demandBody(values), approveNo, orderDemandId }),
});

const handle = operation({
  needed: 'never',
  point: '新增',
  title: '需求处理',
  stays: true,
  // The dialog gets the demand together with the search relation from the page's permissions. What
  // it answers reaches send as handling, where handlingBody joins it with the demand.
  ask: (demand: Demand, { permissions }) => dialog(HandlingDialog, { demand, rel: permissions.perSearchRel }),
  send: (demand, handling) => call(vodidiOrder.demandHandle, handlingBody(demand, handling)),
});

/**
 * The usual closing is spread first, so the keys below it win over its own.
 */
const close = operation({
  ...closing,
  needed: 'never',
  point: switchPoints,
  title: '结案',
  ask: '您确认要结案吗？',
  // The endpoint takes a list of ids, so the single demand is wrapped in one.
  send: ({ orderDemandId }: Demand) => call(vodidiOrder.odrerDemandCloseIds, { orderDemandIds: [orderDemandId] }),
});

const search: FormField[] = [
  { type: 'input', title: '客户名称', name: 'purchaseEnterpriseName' },
  { type: 'input', title: '品名', name: 'className' },
  periodField,
];

/**
 * A unit price of 0 becomes undefined, just like a missing one, so the line carries no price
 * instead of a zero.
 */
const toLine = (line: DemandProduct): ProductLine => ({
  productName: getDistinctProductName(line),
  picture: unit.getUploadUrl(line.pic1),
  quantity: shownQuantity(line.orderQuantity, getUnitName(line)),
  price: line.unitPrice || undefined,
});

const wishes = ({ approveNo, className, performanceDesc, priceDesc }: Demand): Fact[] => [
  ['需求单号', approveNo],
  ['品名', className],
  ['规格型号性能说明', performanceDesc],
  ['客户价格分析', priceDesc],
];

/**
 * The payment term is a parameter of its own because the caller has checked that it is filled,
 * which the type of the terms alone does not tell.
 */
const termsFact = (terms: DemandTerms, payTerm: string): Fact => ({
  label: '付款条件',
  // The checked term comes after the spread and so replaces the optional one.
  render: () => <PaymentTerm order={{ ...terms, payTerm }} money={yuan} />,
});

/** The decisions that were made so far. */
const decisions = ({ schemeType, paymentTerms }: Demand): Fact[] => [
  ...(schemeType ? [['处理方案', schemeOf(schemeType)?.label] as Fact] : []),
  ...(paymentTerms?.payTerm ? [termsFact(paymentTerms, paymentTerms.payTerm)] : []),
];

/**
 * The state serves both as the value of the tab and as the filter of its list, so the two cannot
 * drift apart.
 */
const inState = (title: string, state: DemandState) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.orderDemandPage, { orderType: 'Sale', workflowFlag: state }),
    // A record without approveNo is looked up by its dispatchNo. Only null and undefined lead to
    // that; an empty approveNo is sent as it is.
    detail: ({ approveNo, dispatchNo }) =>
      call(vodidiOrder.queryOrderDemandDetail, { orderType: 'Sale', approveNo: approveNo ?? dispatchNo }),
    search: () => search,
    owner: ({ purchaseEnterpriseName, createDate }) => customerOwner(purchaseEnterpriseName, createDate),
    facts: wishes,
    onDetail: {
      // A demand without products may come with no list at all, which counts as an empty one.
      lines: ({ orderDemandMerchandiseDTOS }) => (orderDemandMerchandiseDTOS ?? []).map(toLine),
      facts: (demand) => [...wishes(demand), ...decisions(demand)],
    },
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: 'SALE_DEMAND_APPROVE' }),
    showsRow: true,
  });

/** Products that customers want, until it is decided how they get them. */
export const saleDemands = approvedKind({
  title: '客户需求',
  detailTitle: '客户需求详情',
  tabs: [
    inState('待提交', 'Submit_Wait'),
    inState('待审批', 'Approval_Wait'),
    inState('待处理', 'Approval_Agree'),
    inState('已处理', 'Already_Handle'),
    inState('已结案', 'Already_Close'),
    inState('已失效', 'Already_Fail'),
  ],
  ...demandApproval({ orderType: 'Sale', cancelPoint: '取消', needed: 'never' }),
  add,
  edit,
  // The keys are states from the tabs above. An approved demand can be cancelled or handled, a
  // handled one can be closed, and for the other states nothing is listed here.
  operations: ({ cancel }) => ({ Approval_Agree: [cancel, handle], Already_Handle: [close] }),
});
