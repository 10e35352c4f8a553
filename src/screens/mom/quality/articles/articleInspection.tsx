import React from 'react';
import { call } from '@/api/endpoint';
import { momQuality } from '@/api/momQuality';
import type { NumberedItem } from '@/api/records/mom/inspections';
import type { ArticleInspection } from '@/api/records/mom/processInspections';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { filePaths } from '@/components/form/uploads';
import type { Question } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { companyOwner } from '@/documents/owners';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { InspectionSheet } from '../../kit/inspection/InspectionSheet';
import { ItemTables } from '../../kit/inspection/ItemTables';
import { verdictOf } from '../../kit/inspection/judging';
import { numberedItems, numberedReading } from '../../kit/inspection/numbered';
import { judgmentRow, pictureRow } from '../../kit/inspection/records';
import { type Inspected, TestModal } from '../../kit/inspection/TestModal';
import { lineSearch } from '../../kit/search';

/** The people who made and inspected the piece, and the pictures. */
interface Entered {
  billNo?: undefined;
  staffName?: undefined;
  inspectionStaffName?: undefined;
  pictures?: string[];
}

const people = [
  ['检验单号', 'billNo'],
  ['操作员', 'staffName'],
  ['检验员', 'inspectionStaffName'],
] as const;

const peopleFields = people.map(([title, name]): FormField<Entered> => ({ type: 'text', title, name }));

const pictures: FormField<Entered> = { type: 'upload', title: '图片', name: 'pictures', attr: { fileType: 'image', num: 3 } };

/** The finished sheet, with its pictures. */
type Answer = Pick<Inspected<Entered>, 'values'> & { sheet: InspectionSheet };

const inspect = (type?: string): Operation<ArticleInspection> =>
  operation({
    point: '修改',
    needed: 'never',
    title: '检验',
    overwrites: true,
    // A failed piece stops its station until a good one was inspected.
    isFor: ({ inspectionResult }: ArticleInspection) => inspectionResult !== 'QUALIFIED',
    ask: async (row: ArticleInspection, page: Page): Promise<Question<Answer>> => {
      const { prodLineNodeId, productionLineId, productId, procedureName } = row;
      const asked = { prodLineNodeId, productionLineId, productId, procedureName, ...(type && { type }) };
      const items = await page.read(call(momQuality.getHeadTailInspectionProjectPage, asked));
      const sheet = new InspectionSheet(inspectionRules.article, items ?? []);
      return ({ onSubmit, close }) => (
        <TestModal<Entered>
          sheet={sheet}
          close={close}
          above={peopleFields}
          below={[pictures]}
          values={Object.fromEntries(people.map(([, name]) => [name, row[name] || '-']))}
          onSubmit={({ values }) => onSubmit({ sheet, values })}
        />
      );
    },
    send: (row, { sheet, values }: Answer) =>
      call(momQuality.addHeadTailInspection, {
        ...row,
        ...(type && { type }),
        inspectionResult: verdictOf(sheet.result),
        items: numberedItems(sheet),
        picList: filePaths(values.pictures),
      }),
  });

/** A finished inspection. */
function ArticleRecord({ row, items, paths }: { row: ArticleInspection; items: NumberedItem[]; paths: string[] }): React.ReactNode {
  const [sheet] = React.useState(() => new InspectionSheet(inspectionRules.article, items, { given: numberedReading }));
  return (
    <>
      <KtTextList
        list={[...people.map(([label, name]) => ({ label, value: row[name] })), ...judgmentRow(row.inspectionResult), ...pictureRow(paths)]}
      />
      <ItemTables sheet={sheet} />
    </>
  );
}

const view = operation({
  point: '查询',
  needed: 'never',
  title: '查看详细',
  type: 'white',
  changesNothing: true,
  isFor: ({ inspectionResult }: ArticleInspection) => Boolean(inspectionResult),
  ask: async (row: ArticleInspection, page) => {
    const { items, picList } = (await page.read(call(momQuality.getHeadTailInspectionRecord, { id: row.id }))) ?? {};
    const paths = (picList ?? []).flatMap((path) => path || []);
    return ({ close }) => (
      <KtDialog title="查看详细" holds={false} showButton={false} close={close}>
        <ArticleRecord row={row} items={items ?? []} paths={paths} />
      </KtDialog>
    );
  },
});

const ofType = (title: string, type?: 'FIRST' | 'LAST') =>
  tab<ArticleInspection>({
    title,
    value: type ?? 'CHECK_OUT',
    detail: noDetail,
    search: lineSearch,
    searchNames: { prodLineId: 'productionLineId' },
    list: call(momQuality.getHeadTailInspectionPage, { ...(type && { type }) }),
    owner: ({ procedureName, createDate }) => companyOwner(procedureName, createDate, 'YYYY.MM.DD HH:mm'),
    facts: (row) => [
      ['产品名称', row.productName],
      ['生产线名称', row.productionLineName],
      ['工位', row.prodLineNodeName],
      ['操作员', row.staffName],
      ...(row.inspectionStaffName ? [['检验员', row.inspectionStaffName] as Fact] : []),
      ...judgmentRow(row.inspectionResult),
    ],
    operations: [inspect(type), view],
  });

/** The first and the last piece that a procedure makes. */
export const articleInspections: Kind<ArticleInspection> = {
  title: '首末件检验',
  tabs: [ofType('首件', 'FIRST'), ofType('末件', 'LAST'), ofType('全部')],
};
