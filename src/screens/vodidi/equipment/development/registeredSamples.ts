import { call } from '@/api/endpoint';
import type { RegisteredSample, RegisteredSampleEntry } from '@/api/records/equipment/samples';
import { vodidiControl } from '@/api/vodidiControl';
import { knownText, textOf } from '@/components/form/entries';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getUnitName } from '@/core/productTexts';
import { approvedKind } from '@/documents/approvedKind';
import { approvalOperate, form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { stateTabs } from '../kit/stateTabs';
import { customerField, productField, quantityField, sampleQuantity, sampleSearch, type SampleValues, wordField } from './sampleFields';
import { sampleSteps } from './steps';

interface RegisterValues extends SampleValues {
  projectName?: Choice;
  researchType?: Choice;
  sampleType?: Choice;
}

const idsOf = ({ sampleId }: RegisteredSample, { pageId }: Page) => ({ ids: [sampleId], moduleId: pageId });

// Entering

const rows =
  () =>
  (held: RegisterValues): FormField<RegisterValues>[] => [
    { type: 'input', title: '项目名称', name: 'projectName', required: true, attr: { maxLen: 50 } },
    wordField('研发类型', 'researchType', ['自主研发', '合作研发', '客户定制']),
    wordField('样品类型', 'sampleType', ['新品样品', '改良样品', '展示样品']),
    customerField(),
    productField(),
    quantityField(held),
  ];

function entryOf(values: RegisterValues): RegisteredSampleEntry {
  const { projectName, researchType, sampleType, customerName: customer, productName: product } = values;
  return {
    projectName: textOf(projectName),
    researchType: textOf(researchType),
    sampleType: textOf(sampleType),
    customerId: customer?.value,
    customerName: customer?.label,
    customerSocialCode: customer?.customerSocialCode ?? '',
    productId: product?.value,
    productName: product?.label,
    unitId: product?.unitId ?? '',
    unitName: getUnitName(product),
    unitType: product?.unitType ?? '',
    sampleQuantity: sampleQuantity(values),
  };
}

const valuesOf = (sample: RegisteredSample): GivenValues<RegisterValues> => {
  const { customerId, customerName, customerSocialCode, productId, productName, unitId, unitName, unitType } = sample;
  return {
    projectName: sample.projectName,
    researchType: knownText(sample.researchType),
    sampleType: knownText(sample.sampleType),
    customerName: customerName ? { label: customerName, value: customerId, customerSocialCode } : undefined,
    productName: productName ? { label: productName, value: productId, unitId, unitName, unitType } : undefined,
    sampleQuantity: sample.sampleQuantity,
  };
};

const add = adding({
  needed: 'never',
  ask: () => form<RegisterValues>('新增', rows()),
  send: (values, { pageId }) => call(vodidiControl.saveSamples, { ...entryOf(values), moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (sample: RegisteredSample) => form<RegisterValues>('修改', rows(), valuesOf(sample)),
  send: ({ sampleId }, values, { pageId }) => call(vodidiControl.updateSamples, { ...entryOf(values), moduleId: pageId, sampleId }),
});

const cardFacts = ({ sampleNo, projectName, productName, sampleQuantity: quantity, unitName }: RegisteredSample): Fact[] => [
  ['样品单号', sampleNo],
  ['项目名称', projectName],
  ['产品信息', productName],
  ['样品量', withUnitName(quantity, unitName)],
];

const detailFacts = ({ customerName, researchType, sampleType }: RegisteredSample): Fact[] => [
  ['客户名称', customerName],
  ['研发类型', researchType],
  ['样品类型', sampleType],
];

/** The samples that the company has. */
export const registeredSamples = approvedKind({
  title: '样品登记',
  pageId: 7761,
  detailTitle: '详情',
  canReject: true,
  steps: sampleSteps,
  tabs: stateTabs({
    states: { 待提交: 'WAIT_SUBMIT', 待审批: 'WAIT_AUDIT', 已通过: 'APPROVED', 已失效: 'INVALID' },
    approvalType: 'SAMPLE_REGISTER',
    list: vodidiControl.listSamplesPage,
    id: 'sampleId',
    number: 'sampleNo',
    search: sampleSearch,
    facts: (doc, { isDetail }) => [...cardFacts(doc), ...(isDetail ? detailFacts(doc) : [])],
  }),
  stateName: 'status',
  states: { waiting: 'WAIT_AUDIT', above: 'WAIT_AUDIT', passed: 'APPROVED', failed: 'INVALID' },
  add,
  edit,
  submit: (sample, page) => call(vodidiControl.updateBatchSubmitBySampleManager, idsOf(sample, page)),
  cancel: ({ sampleId }, { pageId }) => call(vodidiControl.updateSamplesByInvalid, { sampleId, moduleId: pageId }),
  approve: (sample, { result, remark }, page) =>
    call(vodidiControl.updateBatchApprovalSamples, {
      ...idsOf(sample, page),
      approvalOperate: approvalOperate[result],
      approvalRemark: remark,
    }),
  remove: (sample, page) => call(vodidiControl.deleteBatchSamples, idsOf(sample, page)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});
