import { type Call, call, prepared } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { Delivery, DeliveryState } from '@/api/records/mom/deliveries';
import type { FormField } from '@/components/form/formField';
import { type Kind, type Tab, tab } from '@/documents/kind';
import { knowing } from '@/documents/knowing';
import { type Operation, operation, type Page } from '@/documents/operation';
import { companyOwner } from '@/documents/owners';
import { prepareCaption } from '../../kit/caption';
import { sendEntered } from '../../kit/inspection/sendEntered';
import { entryIn, InspectorResult, readOf, waitingFor } from './DeliveryBody';
import { type DeliveryEntry, type Reader, readers, withSaved } from './DeliveryEntry';
import { deliveryFacts } from './deliveryFacts';

const list = 'MomOperationDelivery';

/** The values that the sheet takes from the row that opens it, as the server may leave them out. */
const known = [
  'completeInspectionItemId',
  'procedureName',
  'productName',
  'produceNo',
  'productionLineName',
  'sortNo',
  'createDate',
  'checkResult',
  'reviewResult',
] as const;

/** Opens a sheet to be filled in. */
const filling = (name: '检验' | '检阅', tabValue: DeliveryState) =>
  operation<Delivery>({
    point: '修改',
    needed: 'never',
    title: name,
    isFor: (_delivery, { isDetail }) => !isDetail,
    opens: (delivery, { routeParams: { authorityId, pointList } }) => [
      `${list}Detail`,
      { ...delivery, authorityId, pointList, tabValue, name, path: list },
    ],
  });

/** Only a sheet that is being filled in can be sent: any other one would be inspected or reviewed twice. */
const entering = (reader: Reader, texts: { title: string; wait: string }, requestOf: (entry: DeliveryEntry, page: Page) => Call) =>
  operation<Delivery>({
    point: '修改',
    needed: 'never',
    ...texts,
    isFor: (_delivery, page) => page.isDetail && Boolean(entryIn(page, reader)),
    send: (_delivery, _nothing, page) => sendEntered(requestOf(entryIn(page, reader)!, page), page, 'entry'),
  });

const savedOf = ({ id }: Delivery) => call(momProduction.selectCompleteDeliveryInspection, { id });

/** Several inspectors may fill in the same sheet. What others have saved is read before the sheet is sent. */
const inspecting = (texts: { title: string; wait: string }, requestOf: (latest: DeliveryEntry, entry: DeliveryEntry, page: Page) => Call) =>
  entering(readers.inspector, texts, (entry, page) =>
    prepared(async () => requestOf(entry.withOthers(await page.read(savedOf(entry.delivery))), entry, page)),
  );

const save: Operation<Delivery> = {
  ...inspecting({ title: '保存', wait: '正在保存中...' }, (latest) => call(momProduction.saveCompleteDeliveryInspection, latest.save())),
  // Only inspections that measure a time can be saved and continued later.
  isFor: (_delivery, page) => page.isDetail && Boolean(entryIn(page, readers.inspector)?.readings.tables.spans.length),
};

const submit = inspecting({ title: '提交', wait: '正在检验中...' }, (latest, entry, page) => {
  const inspected = latest.inspected();
  if (latest.readings.result === entry.readings.result) return call(momProduction.inspectSubmit, inspected);
  // An inspector must not submit a judgment that they have not seen.
  page.enter?.({ entry: latest });
  throw '其他检验员已更新检验结果，请核对检验判定后再提交';
});

const review = entering(readers.reviewer, { title: '提交', wait: '正在检阅中...' }, (entry) =>
  call(momProduction.reviewSubmit, entry.reviewed()),
);

const search = (): FormField[] => [
  { type: 'input', title: '产品名称', name: 'productName', attr: { placeholder: '请填写' } },
  { type: 'input', title: '工序名称', name: 'procedureName', attr: { placeholder: '请填写' } },
];

const inState = (title: string, completeInspectionState: DeliveryState, more: Partial<Tab<Delivery>>) =>
  tab<Delivery>({
    title,
    value: completeInspectionState,
    search,
    list: call(momProduction.completeDeliveryInspectionPage, { completeInspectionState }),
    detail: (opened) => knowing(opened, known, call(momProduction.getCompleteDeliveryInspectionItem, { id: opened.id })),
    owner: ({ productName, createDate }) => companyOwner(productName, createDate),
    facts: deliveryFacts,
    ...more,
  });

/** Sheets about goods that procedures hand over. An inspector fills in a sheet, and then a reviewer does. */
export const deliveries: Kind<Delivery> = {
  title: '交收检验',
  detailTitle: '交收检验单',
  listRoute: list,
  prepare: prepareCaption,
  stateName: 'completeInspectionState',
  tabs: [
    inState('待检验', 'WAIT_INSPECT', {
      onDetail: {
        complete: (sheets, page) => Promise.all(sheets.map(async (sheet) => withSaved(sheet, await page.read(savedOf(sheet))))),
        Footer: InspectorResult,
      },
      Body: waitingFor(readers.inspector),
      operations: [filling('检验', 'WAIT_INSPECT'), submit, save],
    }),
    inState('待检阅', 'WAIT_REVIEW', { Body: waitingFor(readers.reviewer), operations: [filling('检阅', 'WAIT_REVIEW'), review] }),
    inState('已检阅', 'ALREADY_REVIEW', { Body: readOf(readers.reviewer) }),
  ],
};
