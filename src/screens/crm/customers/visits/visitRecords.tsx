import { dateText } from '@/core/unit/dates';
import { isNo } from '@/core/flags';
import React from 'react';
import { answered, call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { SignRecord, VisitRecord } from '@/api/records/crm/visits';
import { periodField } from '@/components/form/periodField';
import { UploadPicker } from '@/components/form/UploadPicker';
import type { PageAnswer } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { DocumentCard } from '@/documents/DocumentCard';
import { asListed, type CardProps, type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { changeRecord, readRecord, visitOf } from './recording';
import { resultText } from './reports';
import { visitorName } from './visits';
import { VisitRecordView } from './VisitRecordView';

const view = operation({
  point: '查询',
  needed: 'never',
  changesNothing: true,
  ask: async (record: VisitRecord, page) => dialog(VisitRecordView, { record: await readRecord(record, page) }),
});

/** A simple record is shown completely. A press opens a detailed one, unless the server has locked it. */
function RecordCard(props: CardProps<VisitRecord>): React.ReactNode {
  const { doc, page } = props;
  const canOpen = doc.templateType === 'DETAILED' && !isNo(doc.updateFlag);
  const shown = canOpen ? props.tab : { ...props.tab, detail: noDetail };
  return <DocumentCard {...props} tab={shown} onOpen={() => void run(view, doc, page)} />;
}

function recordFacts(record: VisitRecord, page: Page): Fact[] {
  const { templateType, recordNumber, interviewee, result, time, dataStr, timeStr, info } = record;
  const isDetailed = templateType === 'DETAILED';
  return [
    isDetailed ? ['记录编号', recordNumber] : ['受访人', interviewee],
    ['拜访人', visitorName(visitOf(page))],
    ['达成结果', resultText(result)],
    ['创建日期', unit.formatDate(time, 'YYYY.MM.DD')],
    ['拜访日期', isDetailed ? dateText(dataStr) : unit.formatDate(dataStr, 'YYYY.MM.DD')],
    ['拜访时间', timeStr],
    ...(isDetailed ? [] : [['详细内容', info] as Fact]),
  ];
}

/** The records of one visit. */
export const visitRecords: Kind = {
  title: '查看拜访记录',
  tabs: [
    tab({
      title: '拜访记录',
      value: 'FINISH',
      list: (page: Page) => call(crmCustomerVisit.getVisitResult, { projectId: visitOf(page).id }),
      search: () => [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField],
      searchNames: { customerName: 'name' },
      detail: asListed,
      facts: recordFacts,
      operations: [changeRecord],
      Card: RecordCard,
    }),
  ],
};

const placeOf = (...names: (string | undefined)[]): string => [...new Set(names.filter(Boolean))].join(' ');

const momentOf = (time: SignRecord['signInTime']): string => (time ? unit.formatDate(time, 'YYYY.MM.DD HH:mm') : '');

/** The pictures that were taken on arrival, if there are any. */
export function photoFacts({ photo }: Pick<SignRecord, 'photo'>): Fact[] {
  const photos = (photo ?? '').split(';').filter(Boolean);
  return photos.length ? [{ label: '签到照片', render: () => <UploadPicker disabled list={photos} previewWidth={72} /> }] : [];
}

const signFacts = (sign: SignRecord): Fact[] => [
  ['签到时间', momentOf(sign.signInTime)],
  ['签到地点', placeOf(sign.inProvince, sign.inCity, sign.inArea, sign.inAddressDetail)],
  ...photoFacts(sign),
  ['签离时间', momentOf(sign.signOutTime)],
  ['签离地点', placeOf(sign.outProvince, sign.outCity, sign.outArea, sign.outAddressDetail)],
];

/** When and where the visitor signed in and out. A visit without a signature has nothing to show. */
export const visitSigns: Kind = {
  title: '签到记录',
  detailTitle: '签到记录',
  tabs: [
    tab({
      title: '签到记录',
      list: answered<PageAnswer<SignRecord>>([]),
      detail: ({ id }) => ({ method: async (asked) => (await crmCustomerVisit.getCustomerVisitSign(asked)) ?? {}, body: { id } }),
      facts: signFacts,
    }),
  ],
};
