import { call } from '@/api/endpoint';
import type { DeliveryTest, DeliveryTestState } from '@/api/records/quality/deliveryTests';
import type { WarehouseStaff } from '@/api/records/receiving/dispatch';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiInspection } from '@/api/vodidiInspection';
import { staffField } from '@/components/business/staffFields';
import type { ProductLine } from '@/components/card/KtProductItem';
import { labelOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { switchPoints } from '@/components/page/permissions';
import { variantOf } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { InspectedBody } from '../entry/InspectedBody';
import { inspectionRules } from '../entry/InspectionDraft';
import { withUnit } from '../entry/withUnit';
import { sampleBody, type SampleForm, sampleRows, sampleValues } from './sampleEntry';
import { inspect, sampleItems, sampleResults } from './sampleInspection';

// Operations

/** The permission to switch is needed both to submit samples and to have them inspected. */
const moving = { point: switchPoints, stays: true } as const;

const add = adding({
  ...moving,
  needed: 'never',
  title: '新增',
  ask: (page) => form('新增', sampleRows(page)),
  send: (entered) => call(vodidiInspection.addDeliveryTest, sampleBody(entered)),
});

const edit = editing({
  ...moving,
  title: '修改',
  ask: async (sample: DeliveryTest, page) => {
    const values = await sampleValues(page, sample);
    return form<SampleForm>('修改', sampleRows(page, values), values);
  },
  send: ({ id }, entered) => call(vodidiInspection.updateDeliveryTest, { ...sampleBody(entered), id }),
});

interface HandOver {
  testStaff: Chosen<WarehouseStaff>;
}

const handOver = operation({
  point: switchPoints,
  title: '送检',
  ask: ({ status }: DeliveryTest) => {
    const from = call(vodidiHuman.getStaffListByDepartmentPropertyEnum, { status, departmentPropertyEnum: 'other' });
    return form<HandOver>('送检', [staffField('检验员', 'testStaff', { from })]);
  },
  send: ({ id }, { testStaff: { staffId, staffName, staffNo } }) =>
    call(vodidiInspection.deliveryTest, { id, testStaffId: staffId, testStaffName: staffName, testStaffNo: staffNo }),
});

const takeReadings = operation({
  ...moving,
  title: '检验',
  ask: async (sample: DeliveryTest, page) => inspect(page, sample, await sampleItems(page, sample)),
  send: sampleResults,
});

// What is shown

const { judgments } = inspectionRules.sample;

/** The product of a sample with the submitted quantity, or after the inspection with the inspected one. */
function sampleLine(sample: DeliveryTest): ProductLine {
  const { status, manufactureNo, planNum, testNum, productImg, pic, pic1 } = sample;
  const picture = productImg || pic || pic1;
  return {
    billNo: manufactureNo ? `制令单号：${manufactureNo}` : '',
    ...variantOf(sample),
    productName: sample.productName,
    picture: picture ? unit.getUploadUrl(picture) : undefined,
    sizeName: sample.dimension || sample.regularSizeValue,
    materialName: sample.material || sample.materialName,
    quantity: withUnit(status === 'TESTED' ? testNum : planNum, sample),
  };
}

function sampleFacts(sample: DeliveryTest): Fact[] {
  const { status, barcodeNum, orderNo, batchNo, groupName, planNum, testStaffName, judgment } = sample;
  const isTested = status === 'TESTED';
  return [
    ['样品条码', barcodeNum],
    ['客户订单号', orderNo],
    ['批次号', batchNo],
    ['生产班组', groupName],
    // The submitted quantity is a fact here, since the product shows the inspected one.
    ...(isTested ? [['送检量', withUnit(planNum, sample)] as Fact] : []),
    ...(status === 'PENDING_TESTED' ? [] : [['检验员', testStaffName] as Fact]),
    ...(isTested ? [['检验判定', labelOf(judgments, judgment)] as Fact] : []),
  ];
}

const search = (status: DeliveryTestState) => (): FormField[] => [
  select(
    ...(['产品信息', 'productId', 'productName'] as const),
    choices(vodidiInspection.findDeliveryTestListProduct, 'productName', 'productId', { status }),
  ),
];

/** A tab with samples in one state, for both lists. */
export const samplesIn = (title: string, status: DeliveryTestState, own: Partial<Tab<DeliveryTest>> = {}) =>
  tab<DeliveryTest>({
    title,
    value: status,
    list: call(vodidiInspection.getDeliveryTestPage, { status }),
    detail: ({ id }) => call(vodidiInspection.getDeliveryTestDetail, { id }),
    search: search(status),
    lines: (sample) => [sampleLine(sample)],
    facts: sampleFacts,
    Body: InspectedBody,
    ...own,
  });

/** Samples that production submits for inspection. */
export const samples: Kind<DeliveryTest> = {
  title: '送检',
  detailTitle: '详情',
  add,
  tabs: [
    samplesIn('待送检', 'PENDING_TESTED', { operations: [edit, handOver] }),
    samplesIn('待检验', 'TESTING', { operations: [takeReadings] }),
    samplesIn('已检验', 'TESTED'),
  ],
  stateName: 'status',
};
