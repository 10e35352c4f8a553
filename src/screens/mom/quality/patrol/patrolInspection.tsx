import React from 'react';
import { call } from '@/api/endpoint';
import { momQuality } from '@/api/momQuality';
import type { PatrolInspection, PatrolItem, PatrolResult } from '@/api/records/mom/processInspections';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { telling } from '@/components/form/LinesForm';
import { unit } from '@/core/unit';
import type { Question } from '@/documents/ask';
import { type Drawing, type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { InspectionSheet } from '../../kit/inspection/InspectionSheet';
import { isSpan, verdictOf } from '../../kit/inspection/judging';
import { judgmentRow, recordRows, RecordView } from '../../kit/inspection/records';
import { type Inspected, TestModal } from '../../kit/inspection/TestModal';
import { lineField, timeNames, timeSearch } from '../../kit/search';

const itemsOf = async ({ id }: PatrolInspection, page: Page): Promise<PatrolItem[]> =>
  (await page.read(call(momQuality.getPatrolInspectionItem, { id }))) ?? [];

/** Spans are judged in the unit of their standard. */
export const patrolSheet = (items: PatrolItem[]): InspectionSheet =>
  new InspectionSheet(
    inspectionRules.patrol,
    items.map((item) => (isSpan(item) ? { ...item, timeUnit: item.volatilityUnit === 'HOUR' ? 'HOUR' : 'MINUTE' } : item)),
  );

/** The inspection as it is sent, with an entry for each reading. */
export const patrolResult = ({ id }: PatrolInspection, { result, readings }: Pick<Inspected, 'result' | 'readings'>): PatrolResult => ({
  id,
  inspectionResult: verdictOf(result),
  prodPatrolInspectionItemDtoList: readings.map(({ item, value, flag, caption }) => ({
    ...item,
    ...(caption && { inspectCustomDescription: caption }),
    indicators: inspectionRules.patrol.standard(item),
    inspectResult: value,
    inspectionValue: value,
    inspectFlag: flag,
    selfResult: flag,
    inspectionResult: (item as PatrolItem).flag || flag === 'UN_QUALIFIED' ? 'UN_QUALIFIED' : 'QUALIFIED',
  })),
});

const inspect = operation({
  point: '修改',
  needed: 'never',
  title: '检验',
  ask: async (row: PatrolInspection, page): Promise<Question<PatrolResult>> => {
    const sheet = patrolSheet(await itemsOf(row, page));
    return ({ onSubmit, close }) => (
      <TestModal sheet={sheet} close={close} onSubmit={(found) => telling(() => onSubmit(patrolResult(row, found)))} />
    );
  },
  send: (_row, result: PatrolResult) => call(momQuality.saveInspectionResultItem, result),
});

const view = operation({
  point: '查询',
  needed: 'never',
  title: '详细',
  type: 'white',
  changesNothing: true,
  ask: async (row: PatrolInspection, page) => {
    const record = { ...row, inspectionDetail: await itemsOf(row, page), inspectResult: row.inspectionResult };
    return ({ close }) => (
      <KtDialog title="详细" holds={false} showButton={false} close={close}>
        <RecordView record={record} top={recordRows(record, '检验单号')} rules={inspectionRules.patrolRecord} />
      </KtDialog>
    );
  },
});

const drawing: Drawing<PatrolInspection> = {
  caption: ({ productName }) => ({ left: productName || '-' }),
  facts: (row) => [
    ['检验单号', row.billNo],
    ['生产线名称', row.prodLineName],
    ['工序名称', row.procedureName],
    ['检验员', row.staffName],
    ['日期', unit.formatDate(row.createDate, 'YYYY.MM.DD HH:mm')],
    ...judgmentRow(row.inspectionResult),
  ],
};

/** The search by line and time. */
const search = ({ permissions }: Page): FormField[] => [
  { ...lineField('生产线名称', 'produceName', { permission: permissions.perAddRel }), required: true },
  { ...timeSearch, title: '起止时间' },
];

const inState = (title: string, inspectState: 'WAIT_INSPECT' | 'ALREADY_REVIEW', operations: Operation<PatrolInspection>[]) =>
  tab<PatrolInspection>({
    ...drawing,
    title,
    value: inspectState,
    detail: noDetail,
    operations,
    search,
    searchNames: { produceName: 'prodLineId', ...timeNames },
    list: call(momQuality.getPatrolInspectionPage, { inspectState }),
  });

/** Inspections on a patrol through the halls. */
export const patrolInspections: Kind<PatrolInspection> = {
  title: '巡检',
  tabs: [inState('待检验', 'WAIT_INSPECT', [inspect]), inState('已检验', 'ALREADY_REVIEW', [view])],
};
