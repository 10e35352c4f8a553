import type { DemandState, DemandType, PurchaseDemand, PurchaseDemandEntry } from '@/api/records/purchasing/demands';
import { call } from '@/api/endpoint';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { knownPriceDecimals, unitPriceDecimal } from '@/components/page/companySettings';
import { switchPoints } from '@/components/page/permissions';
import { textOf } from '@/components/form/entries';
import { pathsIn } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';
import { sentLines } from '@/stock/productLabel';
import { orElse } from '../../ordering/orders/orderTabs';
import { demandApproval } from '../../saleProjects/demand/demandOperations';
import { ClassTransferDialog } from './ClassTransferDialog';
import { DemandDialog, type EnteredDemand } from './DemandDialog';
import { attachmentFields, requesterFields } from './demandFields';
import { type DemandHead, demandHeadOf, headBody, quantityText } from './productDemand';
import { ProductTransferDialog } from './ProductTransferDialog';
import { purchaseFacts, PurchaseInfo } from './PurchaseInfo';
import { classTransferBody, productTransferBody } from './transfer';

const orderType = 'Purchase';

// Demands for products

/** A demand for products as the server takes it. Throws what is wrong. */
function productDemandBody({ head, lines }: EnteredDemand, moduleId: number): PurchaseDemandEntry {
  const body = headBody(head, moduleId);
  if (!lines.length) throw '请添加商品后提交';
  return { ...body, demandType: 'Sure_Product', orderDemandItemDTOS: sentLines(lines) };
}

const denied = '没有新增权限';

const addProducts = adding({
  denied,
  ask: () => dialog(DemandDialog, {}),
  send: (entered, { pageId }) => call(vodidiOrder.orderDemandAdd, productDemandBody(entered, pageId)),
});

const editProducts = editing({
  needed: 'never',
  ask: (demand: PurchaseDemand) => dialog(DemandDialog, { demand }),
  send: ({ approveNo, orderDemandId }, entered, { pageId }) =>
    call(vodidiOrder.orderDemandUpdateWait, { ...productDemandBody(entered, pageId), approveNo, orderDemandId }),
});

const transferProducts = operation({
  point: '新增',
  needed: 'never',
  title: '转采购',
  // A colleague may have transferred some of the products: they would be bought twice.
  isVerdict: true,
  ask: (demand: PurchaseDemand, { permissions }) => dialog(ProductTransferDialog, { demand, rel: permissions.perSearchRel }),
  send: (demand, lines) => call(vodidiOrder.odrerDemandTransfer, productTransferBody(demand, lines)),
});

// Demands for a class of goods, for which a product has to be found

interface ClassDemandForm extends DemandHead {
  className?: Choice;
  purpose?: Choice;
  performanceDesc?: Choice;
}

const classFields = (): FormField<ClassDemandForm>[] => [
  ...requesterFields(),
  { ...choiceField('品名', 'className', 'className', choices(product.pageQueryClassSubject, 'className', 'classId')), required: true },
  choiceField('用途', 'purpose', 'purpose', choices(vodidiOrder.getOdrerDemandPurpose, 'purpose', 'purpose')),
  ...(
    [
      ['规格性能描述', 'performanceDesc', 200],
      ['价格描述', 'priceDesc', 50],
    ] as const
  ).map(([title, name, maxLen]) => ({
    ...({ type: 'input', title, name, required: true } as const),
    attr: { placeholder: '请输入', numberOfLines: 2, maxLen },
  })),
  ...attachmentFields,
];

const classDemandBody = ({ className, purpose, performanceDesc, ...head }: ClassDemandForm, moduleId: number): PurchaseDemandEntry => ({
  ...headBody(head, moduleId),
  demandType: 'Not_Sure_Product',
  classId: className?.value,
  className: className?.label,
  purpose: purpose?.label,
  performanceDesc: textOf(performanceDesc),
});

const addClass = adding({
  denied,
  ask: () => form('新增', classFields()),
  send: (values, { pageId }) => call(vodidiOrder.orderDemandAdd, classDemandBody(values, pageId)),
});

const editClass = editing({
  needed: 'never',
  ask: (demand: PurchaseDemand) => {
    const { className, classId, purpose, performanceDesc } = demand;
    return form('修改', classFields(), {
      ...demandHeadOf(demand),
      performanceDesc,
      className: className ? { label: className, value: classId } : undefined,
      purpose: purpose ? { label: purpose, value: purpose } : undefined,
    });
  },
  send: ({ approveNo, orderDemandId }, values, { pageId }) =>
    call(vodidiOrder.orderDemandUpdateWait, { ...classDemandBody(values, pageId), approveNo, orderDemandId }),
});

const transferClass = (isComparison?: boolean): Operation<PurchaseDemand> =>
  operation({
    point: '新增',
    needed: 'never',
    title: isComparison ? '转比价' : '转采购',
    type: isComparison ? 'white' : undefined,
    // A colleague may have found a better price.
    isVerdict: true,
    ask: (demand: PurchaseDemand, { permissions }) => dialog(ClassTransferDialog, { demand, isComparison, rel: permissions.perSearchRel }),
    send: (demand, transfer) => call(vodidiOrder.odrerDemandTransfer, classTransferBody(demand, transfer, knownPriceDecimals())),
  });

// Demands of both sorts

const searchFor = (workflowFlag: DemandState, demandType: DemandType): FormField[] => [
  choiceField(
    '部门名称',
    'department',
    'departmentName',
    choices(vodidiOrder.queryDepartPageDown, 'departmentName', 'departmentId', { orderType, workflowFlag }),
  ),
  {
    ...(demandType === 'Sure_Product'
      ? choiceField(
          '商品信息',
          'productName',
          'productName',
          choices(vodidiOrder.querySureProductDown, 'productName', 'materialId', { orderType, workflowFlag }),
        )
      : choiceField(
          '品名',
          'className',
          'className',
          choices(vodidiOrder.queryClassPageDown, 'className', 'classId', { workflowFlag, demandType }),
        )),
    within: { row: 'department', as: 'departmentId' },
  },
  periodField,
];

const factsOf = (demand: PurchaseDemand): Fact[] => {
  const { approveNo, demandType, className, purpose, performanceDesc, priceDesc } = demand;
  const ofClass: Fact[] = [
    ['品名', className],
    ['用途', purpose],
    ['规格性能描述', performanceDesc],
  ];
  return [['需求单号', approveNo], ...(demandType === 'Sure_Product' ? [] : ofClass), ['价格描述', priceDesc]];
};

/** Where prices were compared, a card says what that has found: supplier, product and price. */
const comparedFacts = (demand: PurchaseDemand): Fact[] => {
  const [found] = demand.orderDemandMerchandiseDTOS ?? [];
  if (!found) return factsOf(demand);
  return [['需求单号', demand.approveNo], ...purchaseFacts(found, demand).slice(0, 3), ['品名', demand.className]];
};

const attachmentFact = ({ orderAccessory, orderAccessoryName }: PurchaseDemand): Fact[] =>
  orderAccessory ? [{ label: '附件', render: () => <AccessoryPreview files={pathsIn(orderAccessory)} name={orderAccessoryName} /> }] : [];

const inState = (title: string, state: DemandState, demandType: DemandType) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.orderDemandPage, { orderType, demandType, workflowFlag: state }),
    detail: ({ approveNo, dispatchNo, tabValue, auditState }) => {
      const asked = { orderType, approveNo: approveNo ?? dispatchNo } as const;
      const inAnyState = call(vodidiOrder.queryOrderDemandDetail, asked);
      // The demand may have moved on since its approval.
      return tabValue || auditState
        ? orElse(call(vodidiOrder.queryOrderDemandDetail, { ...asked, workflowFlag: state }), inAnyState)
        : inAnyState;
    },
    // The server may leave out the type by which it was asked.
    complete: async (demands) => demands.map((demand) => ({ ...demand, demandType: demand.demandType ?? demandType })),
    search: () => searchFor(state, demandType),
    searchNames: { department: 'departmentId', className: 'classId', productName: 'materialId' },
    owner: ({ departmentName, staffName, createDate }) => ({
      person: { staffName: staffName || '-', departmentName, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
    }),
    lines: ({ orderDemandItemDTOS }) =>
      (orderDemandItemDTOS ?? []).map((line) => ({ productName: line.productName ?? '', quantity: quantityText(line) })),
    facts: factsOf,
    onDetail: { Extra: PurchaseInfo, lines: () => [], facts: (demand) => [...factsOf(demand), ...attachmentFact(demand)] },
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: 'PURCHASE_DEMAND_APPROVE' }),
    showsRow: true,
  });

const common = {
  ...demandApproval({ orderType, cancelPoint: switchPoints, needed: 'never' }),
  prepare: ({ permissions }: Page) => unitPriceDecimal(permissions.perSearchRel),
};

const classDemands = approvedKind({
  ...common,
  title: '品名需求',
  subject: { value: 'Not_Sure_Product' },
  tabs: [
    inState('待提交', 'Submit_Wait', 'Not_Sure_Product'),
    inState('待审批', 'Approval_Wait', 'Not_Sure_Product'),
    inState('已审批', 'Approval_Agree', 'Not_Sure_Product'),
    { ...inState('已转比价', 'TRANSFER_PRICE', 'Not_Sure_Product'), facts: comparedFacts },
    inState('已转采购', 'Already_Handle', 'Not_Sure_Product'),
    inState('已失效', 'Already_Fail', 'Not_Sure_Product'),
  ],
  add: addClass,
  edit: editClass,
  operations: ({ cancel }) => ({
    Approval_Agree: [cancel, transferClass(true), transferClass()],
    TRANSFER_PRICE: [cancel, transferClass()],
  }),
});

const productDemands = approvedKind({
  ...common,
  title: '商品需求',
  subject: { value: 'Sure_Product' },
  tabs: [
    inState('待提交', 'Submit_Wait', 'Sure_Product'),
    inState('待审批', 'Approval_Wait', 'Sure_Product'),
    inState('已审批', 'Approval_Agree', 'Sure_Product'),
    inState('已转采购', 'Already_Handle', 'Sure_Product'),
    inState('已失效', 'Already_Fail', 'Sure_Product'),
  ],
  add: addProducts,
  edit: editProducts,
  operations: ({ cancel }) => ({ Approval_Agree: [cancel, transferProducts] }),
});

/** Demands of departments, until purchasing has met them. */
export const purchaseDemands = [classDemands, productDemands];
