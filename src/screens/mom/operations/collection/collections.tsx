import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { momProduction } from '@/api/momProduction';
import { call, prepared } from '@/api/endpoint';
import type { CollectedItem, Collection, CollectState } from '@/api/records/mom/collections';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import type { Entered } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { readPage } from '@/components/list/readPage';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { dialog, type Question } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import { type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, cancelling, deleting, editing } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { NumberedQuantity } from '../../kit/NumberedQuantity';
import { ReviewResults } from '../../kit/ReviewResults';
import { changedCollection, collectionBody, type CollectHead, numbersOf } from './collected';
import { CollectionDialog } from './CollectionDialog';

/** Whether a review has decided about any pieces of a box. */
const isDecided = ({ qualityRejectsApprovalCirculationDtoList: results }: Collection): boolean => Boolean(results?.length);

/** What is wrong with the pieces, and at the right how many and which they are. */
const found = (item: CollectedItem, unitName?: string) => ({
  label: '数量/序列号',
  render: () => (
    <View style={styles.found}>
      <Text style={styles.judgment}>{item.selfInspectionJudgment || '-'}</Text>
      <NumberedQuantity quantity={item.collectQuantity} unitName={unitName} numbers={numbersOf(item)} />
    </View>
  ),
});

/** Who has made the pieces of a box, and where. */
const CollectedItems = ({ doc }: { doc: Collection }): React.ReactNode => {
  const items: CollectedItem[] = doc.prodRejectsCollectItemDtoList?.length ? doc.prodRejectsCollectItemDtoList : [doc];
  return items.map((item, index) => (
    <KtTextItemList
      key={index}
      style={[styles.item, index > 0 && styles.next]}
      textStyle={styles.text}
      list={[
        toRow(['生产班组', item.groupName]),
        toRow(['工序名称', unit.getFormatShowName([item.equiName, item.procedureName, item.procedureNo])]),
        toRow(['员工姓名', staffLabel(item)]),
        found(item, doc.baseUnitName),
      ]}
    />
  ));
};

const Results = ({ doc, page }: { doc: Collection; page: Page }): React.ReactNode => (
  <ReviewResults
    results={doc.qualityRejectsApprovalCirculationDtoList ?? []}
    onOpen={(result) => page.openRoute('MomProductionUnqualifiedCollectDetail', { ...result, path: 'MomProductionUnqualifiedCollect' })}
  />
);

/** The pieces of a box that is reviewed entry by entry, with the results so far. */
const CollectedAndDecided = (props: { doc: Collection; page: Page }): React.ReactNode => (
  <>
    <CollectedItems {...props} />
    {isDecided(props.doc) && <Results {...props} />}
  </>
);

const add = adding({
  point: '查询',
  needed: 'never',
  title: '新增',
  ask: (page) => dialog(CollectionDialog, { page }),
  send: (entered) => call(momProduction.saveRejectsCollect, collectionBody(entered)),
});

/** The box as it is now. A change sends all its pieces, also those that colleagues have added since the list was read. */
async function readLatest(shown: Collection, page: Page): Promise<Collection> {
  const asked = { collectState: 'WAIT_APPROVE', productId: shown.productId, pageIndex: 1, pageSize: 100 } as const;
  const { rows } = readPage(await page.read(call(momProduction.selectRejectsCollect, asked)));
  return rows.find(({ id }) => id === shown.id) ?? shown;
}

interface Changed {
  entered: Entered<CollectHead, CollectedItem>;
  /** The box as it was when its form opened. */
  before: Collection;
}

const change = editing({
  needed: 'never',
  isFor: (collection: Collection) => !isDecided(collection),
  // `ask` reads the latest box itself.
  ofWhole: false,
  ask: async (shown: Collection, page): Promise<Question<Changed>> => {
    const before = await readLatest(shown, page);
    return (asked) => (
      <CollectionDialog {...asked} page={page} collection={before} onSubmit={(entered) => asked.onSubmit({ entered, before })} />
    );
  },
  send: (_shown, { entered, before }: Changed, page) =>
    prepared(async () => call(momProduction.updateRejectsCollect, changedCollection(before, entered, await readLatest(before, page)))),
});

const cancel = operation({
  ...cancelling,
  point: '修改',
  needed: 'never',
  title: '取消',
  isFor: (collection: Collection) => !isDecided(collection),
  send: ({ id }: Collection) => call(momProduction.cancelRejectsCollect, { id }),
});

const remove = operation({ ...deleting, needed: 'never', send: ({ id }: Collection) => call(momProduction.removeRejectsCollect, { id }) });

const collectionSearch = (collectState: CollectState) => () => [
  choiceField(
    '加工件信息',
    'product',
    'productName',
    choices(momProduction.selectProductName, 'productName', 'productId', { collectState }),
    { placeholder: '请选择加工件信息' },
  ),
  periodField,
];

const inState = (title: string, value: CollectState, more: Pick<Tab<Collection>, 'CardExtra' | 'operations'>): Tab<Collection> =>
  tab<Collection>({
    title,
    value,
    detail: noDetail,
    ...more,
    list: call(momProduction.selectRejectsCollect, { collectState: value }),
    search: collectionSearch(value),
    searchNames: { product: 'productId' },
    caption: ({ productName }) => ({ left: productName || '-' }),
    facts: ({ collectSn }) => [['周转箱编号', collectSn]],
  });

/** Defective pieces that lines collect in boxes, and what their review has decided. */
export const collections: Kind<Collection> = {
  title: '不合格品收集',
  add,
  tabs: [
    inState('待审理', 'WAIT_APPROVE', { CardExtra: CollectedAndDecided, operations: [cancel, change] }),
    inState('已审理', 'ALREADY_APPROVE', { CardExtra: Results }),
    inState('已失效', 'EXPIRED', { CardExtra: CollectedItems, operations: [remove] }),
  ],
};

const styles = StyleSheet.create({
  item: { marginHorizontal: 12, paddingBottom: 8 },
  next: { paddingTop: 8, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  text: { fontSize: 14, lineHeight: 20 },
  found: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  judgment: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
});
