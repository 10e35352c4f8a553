import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { momProduction } from '@/api/momProduction';
import { type Call, call } from '@/api/endpoint';
import type { FeedingLine, FeedingRecord, FeedingState } from '@/api/records/mom/feeding';
import type { RouteParams } from '@/components/page/pageProps';
import { switchPoints } from '@/components/page/permissions';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { onceScanned } from '@/documents/scan';
import { withUnitName } from '@/vocabulary/quantities';
import { orderCaption, prepareCaption } from '../../kit/caption';
import { lineSearch } from '../../kit/search';
import { type Fed, FeedDialog } from './FeedDialog';
import { feedByHand, feedFromPack, lackOf, lineOf } from './feeds';

/** Records that were started on this phone. The details that the server sends may not show the start yet. */
const begun = new Set<string | undefined>();

function stateOf({ id, feedingState, tabValue }: FeedingRecord): FeedingState | undefined {
  const state = feedingState || tabValue;
  return state === 'TO_BEGIN' && begun.has(id) ? 'TO_BE_FED' : state;
}

const start = operation({
  point: switchPoints,
  needed: 'never',
  title: '开始',
  ask: '您确定开始了吗',
  stays: true,
  send: ({ id }: FeedingRecord) => {
    const { method, body } = call(momProduction.startFeedingManagement, { id });
    const begin = async (asked: object): Promise<void> => {
      await method(asked);
      begun.add(id);
    };
    return { method: begin, body };
  },
});

const close = operation({
  point: switchPoints,
  needed: 'never',
  title: '结案',
  ask: '您确定要结案吗',
  send: ({ id }: FeedingRecord) => call(momProduction.closeFeedingManagement, { id }),
});

const sendFed = (_shown: FeedingRecord, { record, pack, quantity }: Fed): Call =>
  call(
    momProduction.feedingByManual,
    pack ? feedFromPack(lineOf(record), pack, quantity, record) : feedByHand(lineOf(record), quantity, record),
  );

const feed = operation({
  point: switchPoints,
  needed: 'never',
  title: '投料',
  wait: '正在加载中...',
  stays: true,
  ask: (record: FeedingRecord, page) => {
    const readSource = async () => ({ record: await page.read(recordOf(record)) });
    return dialog(FeedDialog, { title: '投料', source: { record }, readSource });
  },
  send: sendFed,
});

/** Feeds material from a pack, whose code is scanned. */
const feedByScan = operation({
  point: switchPoints,
  needed: 'never',
  title: '扫码投料',
  type: 'white',
  wait: '正在加载中...',
  stays: true,
  isFor: (_record: FeedingRecord, { isDetail }) => isDetail,
  // `ask` reads the record itself, once the code is scanned.
  ofWhole: false,
  ask: (shown: FeedingRecord, page) =>
    onceScanned(
      async (barcodeNum) => {
        const readSource = async () => {
          const [record, pack = {}] = await Promise.all([
            page.read(recordOf(shown)),
            page.read(call(momProduction.getMaterialByBarcodeCode, { barcodeNum })),
          ]);
          return { record, pack: { ...pack, barcodeNum } };
        };
        const source = await readSource();
        if (!(Number(source.pack.quantity) > 0)) throw '物料剩余量为空';
        return { source, readSource };
      },
      (found) => dialog(FeedDialog, { title: '扫码投料', ...found }),
      '正在加载中...',
    ),
  send: sendFed,
});

const operations: Partial<Record<string, Operation<FeedingRecord>[]>> = {
  TO_BEGIN: [start],
  TO_BE_FED: [feed, feedByScan],
  HAS_FED: [close],
};

const dayOf = (time: WrittenDate | undefined, clock: string): string | undefined =>
  time ? `${unit.formatDate(time, 'YYYY-MM-DD')} ${clock}` : undefined;

/** What was used of a row's material. Before the start there is no record, only the order. */
function recordOf(row: FeedingRecord & RouteParams): Call<FeedingRecord> {
  const { feedingManagementItemId, materialId, prodLineId, groupId, feedingManagementIdList, feedingManagementItemIdList } = row;
  const isWaiting = stateOf(row) === 'TO_BEGIN';
  const method = isWaiting ? momProduction.getFeedingManagementOrderPage : momProduction.getFeedingManagementRecordPage;
  return {
    method: async (asked) => {
      const record = await method(asked);
      // Material is fed into the row: the row's id counts, not the record's.
      return { ...row, ...record, id: row.id || record?.id, feedingState: record?.tabValue || row.feedingState || row.tabValue };
    },
    body: {
      feedingManagementItemId,
      materialId,
      prodLineId,
      groupId,
      startWorkTime: dayOf(row.startWorkTime, '00:00:00'),
      endWorkTime: dayOf(row.endWorkTime, '23:59:59'),
      ...(!isWaiting && { feedingManagementIdList, feedingManagementItemIdList }),
    },
  };
}

/** What was used for each order, all of it in the record's unit. */
function Materials({ doc }: { doc: FeedingRecord }): React.ReactNode {
  const amount = (name: string, of: (line: FeedingLine) => string | number | undefined): TableColumn<FeedingLine> => ({
    name,
    width: 76,
    render: ({ row }) => withUnitName(of(row), row.unitName ?? doc.unitName),
  });
  const columns: TableColumn<FeedingLine>[] = [
    { name: '原料名称', key: 'materialName' },
    amount('计划用量', ({ planUse }) => planUse),
    amount('实际量', ({ alreadyUse }) => alreadyUse),
    amount('亏耗量', lackOf),
  ];
  return <KtTable columns={columns} data={doc.feedingManagementItemDtoList ?? []} />;
}

const headFacts = (row: FeedingRecord): Fact[] => [
  [orderCaption(), row.manufactureSn],
  ['订单号', row.orderSn],
  ['生产线名称', row.prodLineName],
  ['班组名称', row.groupName],
];

const inState = (title: string, value: FeedingState): Tab<FeedingRecord> =>
  tab<FeedingRecord>({
    title,
    value,
    search: lineSearch,
    list: call(momProduction.getFeedingManagementPage, { feedingState: value }),
    // A row may have no state of its own. Then the tab's state counts.
    complete: async (rows) => rows.map((row) => ({ ...row, feedingState: row.tabValue || value })),
    detail: recordOf,
    caption: ({ materialName }) => ({ left: materialName || '-' }),
    facts: (row) => [
      ['产品名称', row.productName],
      ...headFacts(row),
      ['计划用量', withUnitName(row.planUse, row.unitName)],
      ['实际量', withUnitName(row.alreadyUse ?? 0, row.unitName)],
    ],
    onDetail: {
      complete: undefined,
      owner: ({ materialName, productName }) => ({ company: { name: materialName, date: productName ?? '' } }),
      headFacts,
      Extra: Materials,
      facts: () => [],
    },
    operations: (row) => operations[stateOf(row) ?? ''] ?? [],
  });

/** Raw materials that teams feed into production, against what was planned. */
export const feeding: Kind<FeedingRecord> = {
  title: '投料管理',
  detailTitle: '投料记录',
  prepare: prepareCaption,
  tabs: [inState('待开始', 'TO_BEGIN'), inState('进行中', 'TO_BE_FED'), inState('已结案', 'CLOSED')],
};
