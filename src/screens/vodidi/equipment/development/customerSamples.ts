import { call } from '@/api/endpoint';
import type { CustomerSample, CustomerSampleEntry, SampleBom } from '@/api/records/equipment/samples';
import { vodidiControl } from '@/api/vodidiControl';
import { namedChoice, knownText } from '@/components/form/entries';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { getBtnBusAuth, switchPoints } from '@/components/page/permissions';
import { getUnitName } from '@/core/productTexts';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, closing, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { stateTabs } from '../kit/stateTabs';
import { customerField, productField, quantityField, sampleQuantity, sampleSearch, type SampleValues, wordField } from './sampleFields';
import { sampleSteps } from './steps';

interface ApplicationValues extends SampleValues {
  /** The use of the sample. */
  bomType?: Choice;
  productBom?: Chosen<SampleBom>;
  drawing?: Choice;
  mapNumber?: Choice;
}

const idsOf = ({ id }: CustomerSample) => ({ idList: [id] });

// Entering

const rows =
  () =>
  (held: ApplicationValues): FormField<ApplicationValues>[] => {
    const ofProduct = { row: 'productName', as: 'productId', isNeeded: true };
    return [
      customerField(),
      productField(),
      wordField('申请类型', 'bomType', ['新品打样', '来图打样', '改型打样']),
      {
        ...select('BOM版本', 'productBom', 'bomVersion', choices(vodidiControl.listSampleBomPage, 'bomVersion', 'bomVersion')),
        within: ofProduct,
      },
      quantityField(held),
      { ...select('图纸', 'drawing', 'drawing', choices(vodidiControl.listSampleDrawingPage, 'drawing', 'drawing')), within: ofProduct },
      {
        ...select('图号', 'mapNumber', 'mapNumber', choices(vodidiControl.listSampleDrawingPage, 'mapNumber', 'mapNumber')),
        within: ofProduct,
      },
    ];
  };

function entryOf(values: ApplicationValues): CustomerSampleEntry {
  const { customerName: customer, productName: product, bomType, productBom, drawing, mapNumber } = values;
  return {
    customerId: customer?.value,
    customerName: customer?.label,
    productId: product?.value,
    productName: product?.label,
    unitName: getUnitName(product),
    unitType: product?.unitType ?? '',
    applyType: bomType?.value ?? '',
    samplePlanNum: sampleQuantity(values),
    bomId: productBom?.bomId ?? '',
    bomType: productBom?.bomType ?? '',
    bomVersion: productBom?.bomVersion ?? '',
    drawing: drawing?.value ?? '',
    mapNumber: mapNumber?.value ?? '',
  };
}

/** An application as the form holds it. */
const applicationValues = (application: CustomerSample): GivenValues<ApplicationValues> => {
  const { customerId, customerName, productId, productName, bomId, bomType, bomVersion, drawing, mapNumber } = application;
  const unitName = getUnitName(application) || application.productUnit;
  return {
    customerName: namedChoice(customerName, customerId),
    productName: productName
      ? { label: productName, value: productId, unitName, unitType: application.unitType || application.productUnitType }
      : undefined,
    bomType: knownText(application.applyType),
    productBom: bomVersion ? { label: bomVersion, value: bomVersion, bomId, bomType, bomVersion } : undefined,
    sampleQuantity: application.samplePlanNum,
    drawing: knownText(drawing),
    mapNumber: knownText(mapNumber),
  };
};

const add = adding({
  needed: 'never',
  ask: () => form<ApplicationValues>('新增', rows()),
  send: (values, { pageId }) => call(vodidiControl.saveSampleApply, { ...entryOf(values), moduleId: pageId }),
});

/** Changes an application. That is possible even while it waits for approval. */
const edit = editing({
  needed: 'never',
  type: 'white',
  allows: (application: CustomerSample) => application.status !== 'WAIT_AUDIT' || !getBtnBusAuth(application).editDisabled,
  ask: (application) => form<ApplicationValues>('修改', rows(), applicationValues(application)),
  send: (application, values, { pageId }) =>
    call(vodidiControl.updateSampleApply, { ...entryOf(values), moduleId: pageId, id: application.id }),
});

const close = operation({
  ...closing,
  needed: 'never',
  title: '结案',
  point: switchPoints,
  send: (application: CustomerSample) => call(vodidiControl.finishSampleApply, idsOf(application)),
});

const cardFacts = (application: CustomerSample): Fact[] => [
  ['申请单号', application.billNo],
  ['客户名称', application.customerName],
  ['产品信息', application.productName],
  ['样品量', withUnitName(application.samplePlanNum, getUnitName(application) || application.productUnit)],
];

const detailFacts = ({ applyType, bomVersion, drawing, mapNumber }: CustomerSample): Fact[] => [
  ['申请类型', applyType],
  ['BOM版本', bomVersion],
  ['图纸', drawing],
  ['图号', mapNumber],
];

const verdicts = { Already_Ratify: 'PASS_APPROVE', Already_Fail: 'EXPIRE', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

/** Samples of products for which customers have asked. */
export const customerSamples = approvedKind({
  title: '客户样品申请',
  pageId: 6224,
  detailTitle: '详情',
  canReject: true,
  steps: sampleSteps,
  tabs: stateTabs({
    states: { 待提交: 'WAIT_SUBMIT', 待审批: 'WAIT_AUDIT', 已审批: 'ALREADY_AUDIT', 已生效: 'VALID', 已结案: 'FINISH', 已失效: 'INVALID' },
    approvalType: 'CUSTOMER_SAMPLE_APPLY',
    list: vodidiControl.listSampleApplyPage,
    id: 'id',
    number: 'billNo',
    search: sampleSearch,
    facts: (doc, { isDetail }) => [...cardFacts(doc), ...(isDetail ? detailFacts(doc) : [])],
  }),
  stateName: 'status',
  states: { waiting: 'WAIT_AUDIT', above: 'WAIT_AUDIT', passed: 'ALREADY_AUDIT', failed: 'INVALID' },
  add,
  edit,
  submit: (application, { pageId }) => call(vodidiControl.technologyCustomerSampleSubmit, { ...idsOf(application), moduleId: pageId }),
  cancel: (application) => call(vodidiControl.cancelSampleApply, idsOf(application)),
  approve: (application, { result, remark }, { pageId }) =>
    call(vodidiControl.approvalSampleApply, {
      ...idsOf(application),
      moduleId: pageId,
      stateEnum: verdicts[result],
      approvalRemark: remark,
    }),
  remove: (application) => call(vodidiControl.deleteSampleApply, idsOf(application)),
  operations: ({ cancel, approve }) => ({ WAIT_AUDIT: [cancel, edit, approve], ALREADY_AUDIT: [cancel], VALID: [close] }),
});
