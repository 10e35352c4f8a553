import { call } from '@/api/endpoint';
import type { DesignedProduct, ProductChange, ProductChangeEntry } from '@/api/records/equipment/changes';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { labelOf, namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { filePaths } from '@/components/form/uploads';
import { getBtnBusAuth, switchPoints } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { approvalResult, form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { fileFact } from '../../people/kit/fileFact';
import { byName, stateTabs } from '../kit/stateTabs';
import { changeSteps } from './steps';

interface ChangeValues {
  productId?: Chosen<DesignedProduct>;
  revisionNo?: Choice;
  productChangeType?: Choice;
  changeName?: Choice;
  changeContent?: Choice;
  changeReason?: Choice;
  twoDimensionalPlan?: UploadEntry[];
  threeDimensionalDrawing?: UploadEntry[];
  schematicDiagram?: UploadEntry[];
}

const changeTypes = [
  { label: '产品设计变更', value: 'PRODUCT_DESIGN' },
  { label: '产品工艺变更', value: 'PRODUCT_PROCESS' },
];

const idsOf = ({ id }: ProductChange) => ({ idList: [id] });

// Entering

const drawing = (title: string, name: keyof ChangeValues): FormField<ChangeValues> => ({
  type: 'upload',
  title,
  name,
  attr: { fileType: 'all', num: 1 },
});

const rows = (): FormField<ChangeValues>[] => [
  {
    ...select('产品信息', 'productId', 'productName', choices(vodidiTechnology.selectProductChangeProduct, 'productName', 'productId')),
    isMarked: true,
    // Version and drawings belong to the product.
    empties: ['revisionNo', 'twoDimensionalPlan', 'threeDimensionalDrawing', 'schematicDiagram'],
  },
  { type: 'input', title: '新版本号', name: 'revisionNo', attr: { maxLen: 20 } },
  { type: 'picker', title: '变更类型', name: 'productChangeType', attr: { items: changeTypes, canClear: true } },
  { type: 'input', title: '变更名称', name: 'changeName', attr: { maxLen: 50 } },
  { type: 'input', title: '变更内容', name: 'changeContent', attr: { numberOfLines: 3, maxLen: 200 } },
  { type: 'input', title: '变更原因', name: 'changeReason', attr: { numberOfLines: 3, maxLen: 200 } },
  drawing('二维图纸', 'twoDimensionalPlan'),
  drawing('三维图纸', 'threeDimensionalDrawing'),
  drawing('示意图', 'schematicDiagram'),
];

/** The change as the server takes it. Empty fields are sent, too, so that old values are deleted. */
function changeEntry(values: ChangeValues): ProductChangeEntry {
  const { productId: product, revisionNo, productChangeType, changeName, changeContent, changeReason } = values;
  if (!product?.value) throw '产品信息不能为空！ ';
  const path = (files?: UploadEntry[]): string => filePaths(files)[0] ?? '';
  return {
    productId: product.value,
    productName: product.productName ?? '',
    productCode: product.productCode ?? '',
    oldRevisionNo: product.revisionNo ?? '',
    revisionNo: textOf(revisionNo),
    productChangeType: productChangeType?.value ?? '',
    productDesignType: 'DESIGN',
    changeName: textOf(changeName),
    changeContent: textOf(changeContent),
    changeReason: textOf(changeReason),
    twoDimensionalPlan: path(values.twoDimensionalPlan),
    threeDimensionalDrawing: path(values.threeDimensionalDrawing),
    schematicDiagram: path(values.schematicDiagram),
  };
}

const changeValues = (change: ProductChange): GivenValues<ChangeValues> => {
  const { productId, productName, productCode, oldRevisionNo, revisionNo, productChangeType } = change;
  const files = (path?: string): string[] => (path ? [path] : []);
  return {
    productId: namedChoice(productName, productId, { productId, productName, productCode, revisionNo: oldRevisionNo }),
    revisionNo,
    productChangeType,
    changeName: change.changeName,
    changeContent: change.changeContent,
    changeReason: change.changeReason,
    twoDimensionalPlan: files(change.twoDimensionalPlan),
    threeDimensionalDrawing: files(change.threeDimensionalDrawing),
    schematicDiagram: files(change.schematicDiagram),
  };
};

const add = adding({
  needed: 'never',
  ask: () => form<ChangeValues>('新增', rows()),
  send: (values) => call(vodidiTechnology.saveProductChange, changeEntry(values)),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  allows: (change: ProductChange) => !getBtnBusAuth(change).editDisabled,
  ask: (change) => form<ChangeValues>('修改', rows(), changeValues(change)),
  send: ({ id }, values) => call(vodidiTechnology.updateProductChange, { ...changeEntry(values), id }),
});

const publish = operation({
  point: switchPoints,
  needed: 'never',
  title: '发布',
  ask: '您确认要发布了吗?',
  done: '发布成功',
  send: (change: ProductChange) => call(vodidiTechnology.publishProductChange, idsOf(change)),
});

const cardFacts = ({ billNo, productName, oldRevisionNo, revisionNo, changeName }: ProductChange): Fact[] => [
  ['申请单号', billNo],
  ['产品信息', productName],
  ['版本号', `${oldRevisionNo || '-'} → ${revisionNo || '-'}`],
  ['变更名称', changeName],
];

const detailFacts = ({ productCode, productChangeType, changeContent, changeReason, ...drawings }: ProductChange): Fact[] => [
  ['产品编码', productCode],
  ['变更类型', labelOf(changeTypes, productChangeType)],
  ['变更内容', changeContent],
  ['变更原因', changeReason],
  fileFact('二维图纸', drawings.twoDimensionalPlan),
  fileFact('三维图纸', drawings.threeDimensionalDrawing),
  fileFact('示意图', drawings.schematicDiagram),
];

/** New revisions of products. They are submitted at once, and become valid when they are published. */
export const productChanges = approvedKind({
  title: '产品变更',
  detailTitle: '详情',
  steps: changeSteps,
  tabs: stateTabs({
    states: { 待审批: 'PENDING', 待发布: 'APPROVED', 已发布: 'PUBLISHED', 已失效: 'EXPIRED' },
    approvalType: 'PRODUCT_CHANGE',
    list: vodidiTechnology.selectProductChange,
    id: 'id',
    number: 'billNo',
    search: byName('产品信息', 'productName'),
    facts: (doc, { isDetail }) => [...cardFacts(doc), ...(isDetail ? detailFacts(doc) : [])],
  }),
  stateName: 'status',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED', entered: [] },
  add,
  edit,
  cancel: ({ id }) => call(vodidiTechnology.cancelProductChange, { id }),
  approve: (change, { result, remark }) =>
    call(vodidiTechnology.approveProductChange, { ...idsOf(change), approvalJudge: approvalResult[result], approvalRemark: remark }),
  remove: (change) => call(vodidiTechnology.deleteProductChange, idsOf(change)),
  operations: ({ cancel, approve }) => ({ PENDING: [cancel, edit, approve], APPROVED: [cancel, publish] }),
});
