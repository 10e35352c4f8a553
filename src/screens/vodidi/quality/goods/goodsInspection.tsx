import React from 'react';
import { call, type Call, type Change, type Endpoint, type PageOf } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type {
  GoodsInspection,
  GoodsResult,
  InspectedLine,
  InspectedQuery,
  ReviewedQuantity,
  WaitingQuery,
} from '@/api/records/quality/goodsInspections';
import type { InspectionItem } from '@/api/records/quality/inspectionItems';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { type Choice, type ChoiceLoader, matching } from '@/components/picker/choice';
import type { RouteParams } from '@/components/page/pageProps';
import { getProductShowName, getDistinctProductName, getUnitName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { dialog } from '@/documents/ask';
import { type BodyProps, type Fact, type Kind, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { batchesOf } from '../../receiving/production/productionPlacing';
import { stockInLine } from '@/stock/stockInLines';
import { type Inspection, InspectionDialog, type ToInspect } from '../entry/InspectionDialog';
import type { InspectionRules } from '../entry/InspectionDraft';
import { InspectedBody } from '../entry/InspectedBody';
import { findItems } from '../entry/standardItems';
import { searchRows } from '../entry/searchRows';
import { withUnit } from '../entry/withUnit';

/** A work task also names the document from which the goods come. */
type Named = GoodsInspection & RouteParams & { businessDetailNo?: string };

/** The settings for each source of inspected goods. */
export interface GoodsSource {
  title: string;
  rules: InspectionRules;
  /** The list and the detail of goods that wait, and those of inspected goods in one state of approval. */
  waiting: [list: Call<PageOf<GoodsInspection>>, detail: Endpoint<WaitingQuery, GoodsInspection | undefined>];
  inspected: [
    list: (approvalTypeEnum?: string) => Call<PageOf<GoodsInspection>>,
    detail: Endpoint<InspectedQuery, GoodsInspection | undefined>,
  ];
  /** The tabs of inspected goods, with the server's name for the state of the approval. */
  tabs: [title: string, approvalType?: string][];
  /** Reads the items by which a line is inspected. */
  standard: (line: InspectedLine) => Call<InspectionItem[]>;
  save: Change<GoodsResult>;
  /** The quantity of a line that waits for inspection. */
  waitingOf?: (line: InspectedLine) => Amount;
  /** The quantity of a line on the card of waiting goods, and the document from which it comes. */
  quantityOf: (line: InspectedLine) => Amount;
  billOf?: (line: InspectedLine) => string;
  factsOf: (doc: GoodsInspection, state: 'waiting' | 'inspected' | 'approved') => Fact[];
  resultOf: (doc: GoodsInspection) => string;
  /** The tabs that work tasks open, by the state in the task. */
  taskTabs?: Record<string, string | undefined>;
}

const openQuantity = ({ pendingQuantity }: InspectedLine): Amount => pendingQuantity;

const linesOf = ({ items }: GoodsInspection): InspectedLine[] => items ?? [];

/** A row for each number. Only the first has the title. */
export const numberFacts = (name: string, numbers?: (string | null)[] | null): Fact[] =>
  (numbers ?? []).map((number, index) => [index ? ' ' : name, number]);

const batchesFor =
  ({ productId }: InspectedLine, page: Page): ChoiceLoader =>
  async (params) => {
    const products = await page.read(call(momCommon.selectBatchNoByProductIdList, { productIdList: [productId] }));
    return matching(batchesOf(products, productId), params['batchNo']);
  };

const idsOf = ({ purchaseId, refundId }: GoodsInspection): WaitingQuery => ({ purchaseId, refundId });

async function toInspect(source: GoodsSource, doc: GoodsInspection, line: InspectedLine, page: Page, name?: string): Promise<ToInspect> {
  const { waitingOf = openQuantity, waiting } = source;
  const { unitType, batchNo, productsItemId } = line;
  const readWaiting = async (): Promise<Amount> => {
    const now = await page.read(call(waiting[1], idsOf(doc)));
    const left = now?.items?.find((each) => isSame(each.productsItemId, productsItemId));
    return left ? waitingOf(left) : now && 0;
  };
  const goods = { name, waiting: waitingOf(line), readWaiting, unitType, unitName: getUnitName(line), batchNo };
  return { items: await findItems(page, source.standard(line)), goods: { ...goods, batches: batchesFor(line, page) } };
}

/** The field for the line that is inspected, since a card may have several: the same goods, too, for other orders. */
function lineField(lines: InspectedLine[], { billOf }: GoodsSource): FormField {
  const items = lines.map((line, value) => ({
    label: getProductShowName([getDistinctProductName(line), line.batchNo, billOf?.(line)]),
    value,
  }));
  return { type: 'picker', title: '检验商品', name: 'line', required: true, attr: { items, placeholder: '请选择检验商品' } };
}

const inspectOf = (source: GoodsSource) =>
  operation<GoodsInspection, Inspection>({
    point: '新增',
    needed: 'never',
    title: '检验',
    isFor: ({ testEnum, testStatus }) => (testEnum ?? 'HANDLE_NO') === 'HANDLE_NO' && (testStatus ?? 'UNCLOSED') === 'UNCLOSED',
    ask: async (doc, page) => {
      const { rules } = source;
      const lines = page.chosen(linesOf(doc));
      const [line] = lines;
      if (!line) throw '请先选择检验商品';
      if (page.isDetail && lines.length > 1) throw '不支持多个商品同时检验';
      if (lines.length === 1)
        return dialog(InspectionDialog, { rules, given: await toInspect(source, doc, line, page, getDistinctProductName(line)) });
      const find = ({ line: chosen }: Record<string, Choice | undefined>) => chosen && toInspect(source, doc, lines[chosen.value]!, page);
      return dialog(InspectionDialog, { rules, choice: { rows: [lineField(lines, source)], find } });
    },
    send: (doc, { chosen, judgment, readings, quantity, batchNo }, page) => {
      const { productsItemId, productId } = page.chosen(linesOf(doc))[chosen['line']?.value ?? 0]!;
      const goods = { ...idsOf(doc), productsItemId, productId };
      return call(source.save, { ...goods, testQuantity: quantity, batchNo, judgment, itemList: readings });
    },
  });

const reviewColumns: TableColumn<ReviewedQuantity>[] = [
  { name: '审批意见', key: 'operation' },
  { name: '处理量', key: 'quantity' },
];

/** The inspected quantity with its unit. */
export const inspectedQuantity = ({ testQuantity, items }: GoodsInspection): string => withUnit(testQuantity, items?.[0]);

function ReviewedBody(props: BodyProps<GoodsInspection>): React.ReactNode {
  const { items, approvalList } = props.doc;
  const reviews = (approvalList ?? [])
    .flatMap((review) => review ?? [])
    .map(({ operation: opinion, quantity }) => ({ operation: opinion, quantity: withUnit(quantity, items?.[0]) }));
  return (
    <>
      <InspectedBody {...props} />
      {reviews.length > 0 && (
        <KtTextList title="审批结果">
          <KtPolicyTable columns={reviewColumns} data={reviews} />
        </KtTextList>
      )}
    </>
  );
}

const search = searchRows();

const when = ({ createDate }: GoodsInspection): string => unit.formatDate(createDate, 'YYYY-MM-DD HH:mm');

/** Goods of one source: those that wait for inspection, and the results of the others. */
export function goodsInspectionOf(source: GoodsSource): Kind<GoodsInspection> {
  const { title, waiting, inspected, tabs, waitingOf = openQuantity, quantityOf, billOf, factsOf, resultOf, taskTabs } = source;
  const taskQuery = ({ dispatchNo: businessNo, sourceFromId: purchaseId }: Named) => ({ businessNo, purchaseId });
  const isTask = ({ _sourceType }: RouteParams): boolean => _sourceType === 'workTasks';
  const waitingLine = (line: InspectedLine): ProductLine => {
    const isBegun = Number(waitingOf(line)) !== Number(quantityOf(line));
    const left = { label: '待检验量', value: `${waitingOf(line) ?? '--'}${getUnitName(line)}` };
    return { ...stockInLine(line, quantityOf), billNo: billOf?.(line), expandList: isBegun ? [left] : [] };
  };
  const inspectedLine = (line: InspectedLine): ProductLine => ({
    ...stockInLine(line, ({ testRandomQuantity }: InspectedLine) => testRandomQuantity),
    expandList: line.batchNo ? [{ label: '批次号', value: line.batchNo }] : [],
  });
  return {
    title,
    detailTitle: '详情',
    tabs: [
      tab<GoodsInspection>({
        title: '待检验',
        value: '0',
        search,
        list: waiting[0],
        detail: (named: Named) => call(waiting[1], isTask(named) ? taskQuery(named) : idsOf(named)),
        caption: (doc) => ({ left: when(doc) }),
        lines: (doc) => linesOf(doc).map(waitingLine),
        facts: (doc) => factsOf(doc, 'waiting'),
        picksLines: (doc) => linesOf(doc).map((_line, _index, lines) => lines.length === 1),
        operations: [inspectOf(source)],
      }),
      ...tabs.map(([name, approvalType], index) =>
        tab<GoodsInspection>({
          title: name,
          value: String(index + 1),
          search,
          list: inspected[0](approvalType),
          detail: (named: Named) =>
            call(
              inspected[1],
              isTask(named)
                ? { ...taskQuery(named), returnOrderSn: named.businessDetailNo }
                : { approvalTypeEnum: approvalType && (named.approvalType ?? approvalType), inspectionSn: named.productInspectionSn },
            ),
          caption: (doc) => ({ left: `检验单号: ${doc.productInspectionSn ?? ''}`, right: resultOf(doc) }),
          lines: (doc) => linesOf(doc).map(inspectedLine),
          facts: (doc) => factsOf(doc, index ? 'approved' : 'inspected'),
          Body: ReviewedBody,
        }),
      ),
    ],
    tabOf: (_doc, route, usual) => (isTask(route) ? taskTabs?.[route.tabValue ?? ''] : undefined) ?? usual,
  };
}
