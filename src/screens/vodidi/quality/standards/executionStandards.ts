import { call } from '@/api/endpoint';
import type { ExecutionStandard, StandardEntry, StandardProduct, StandardState } from '@/api/records/quality/executionStandards';
import { vodidiInspection } from '@/api/vodidiInspection';
import { knownName, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { approvalEnum, form } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adding, editing } from '@/documents/usual';

const idsOf = ({ id }: ExecutionStandard) => ({ ids: [id] });
const productsOf = ({ itemList }: ExecutionStandard): StandardProduct[] => itemList ?? [];

// Entering

interface StandardForm {
  product: { value: Chosen<StandardProduct>[] };
  standard: Choice;
}

const offered = { type: 'TECHNOLOGY', status: 'Enable', commodityTypes: ['Routine_Merchandise', 'CUSTOM_GOODS'] };

/** `changed` is the standard that is changed. Its products stay. */
const rows = (changed?: ExecutionStandard): FormField<StandardForm>[] => [
  {
    type: 'select',
    title: '产品信息',
    name: 'product',
    required: true,
    attr: {
      multiple: true,
      showSearchBar: false,
      params: { ...offered },
      list: choices(vodidiInspection.universalGetProductInfoForPageNew, 'productName', 'productId', () =>
        changed ? { filterProductId: productsOf(changed).map(({ productId }) => productId) } : {},
      ),
    },
  },
  { type: 'input', title: '执行标准', name: 'standard', required: true, attr: { placeholder: '请填写', maxLen: 20 } },
];

const entryOf = ({ product, standard }: StandardForm): StandardEntry => ({
  standard: textOf(standard),
  itemList: product.value.map((chosen) => ({ productId: chosen.value, productName: knownName(chosen) })),
});

const add = adding({ ask: () => form('新增', rows()), send: (entered) => call(vodidiInspection.addExecutionStandard, entryOf(entered)) });

/** Submitting and approving need the permission to change, since the page has none for switching. */
const changing = { point: '修改' } as const;

const edit = editing({
  ask: (doc: ExecutionStandard) =>
    form('修改', rows(doc), {
      product: productsOf(doc).map(({ productId, productName }) => ({ label: productName ?? '-', value: productId })),
      standard: doc.standard ?? '',
    }),
  send: ({ id }, entered) => call(vodidiInspection.updateExecutionStandard, { ...entryOf(entered), id }),
});

// What is shown

const search = (status: StandardState): FormField[] => [
  select(
    ...(['产品信息', 'product', 'selectStr'] as const),
    choices(vodidiInspection.getProductInfo, 'productName', 'productId', { status }),
  ),
  periodField,
];

const inState = (title: string, status: StandardState) =>
  tab<ExecutionStandard>({
    title,
    value: status,
    list: call(vodidiInspection.getExecutionStandardPage, { status }),
    complete: withMakers,
    detail: ({ billNo, dispatchNo }) => call(vodidiInspection.getExecutionStandardDetail, { billNo: billNo ?? dispatchNo }),
    search: () => search(status),
    searchNames: { product: 'productId' },
    owner: makerOf,
    facts: (doc) => [
      ['单据号', doc.billNo],
      ['执行标准', doc.standard],
      [
        '产品信息',
        productsOf(doc)
          .map(({ productName }) => productName ?? '-')
          .join('、'),
      ],
    ],

    approvals: ({ billNo }) => ({ billNo, approvalType: 'EXECUTION_STANDARD' }),
  });

/** The standards by which products are made and inspected. */
export const executionStandards = approvedKind({
  title: '执行标准',
  detailTitle: '详情',
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('待审批', 'WAIT_AUDIT'), inState('已生效', 'APPROVED'), inState('已失效', 'INVALID')],
  stateName: 'status',
  states: { waiting: 'WAIT_AUDIT', passed: 'APPROVED', failed: 'INVALID' },
  canReject: true,
  steps: { submit: changing, approve: changing },
  add,
  edit,
  submit: (doc) => call(vodidiInspection.submitExecutionStandard, idsOf(doc)),
  approve: (doc, { result, remark }) =>
    call(vodidiInspection.approveExecutionStandard, { ...idsOf(doc), approvalEnum: approvalEnum[result], approvalRemark: remark }),
});
