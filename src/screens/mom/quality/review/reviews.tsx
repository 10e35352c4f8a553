import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { momQuality } from '@/api/momQuality';
import type { CirculationEntry } from '@/api/records/mom/collections';
import type { Circulation, Review, ReviewedItem, ReviewSource } from '@/api/records/mom/reviews';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { OneTick } from '@/components/list/oneTick';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { dialog, form, type Question } from '@/documents/ask';
import { documentsChanged } from '@/documents/changes';
import { type Fact, type Kind, noDetail, type Owner, type Tab, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { changed } from '@/documents/OpenedDocument';
import { companyOwner } from '@/documents/owners';
import { run } from '@/documents/run';
import { onceScanned } from '@/documents/scan';
import { adding, free } from '@/documents/usual';
import { approvalResultName } from '@/vocabulary/manufacturing';
import { withUnitName } from '@/vocabulary/quantities';
import { NumberedQuantity } from '../../kit/NumberedQuantity';
import { ReviewResults } from '../../kit/ReviewResults';
import { procedureOf, shiftOf } from '../../kit/rows';
import { BoxDialog } from './BoxDialog';
import { BoxItems } from './BoxItems';
import { circulationFields, type CirculationForm, circulationOf, numbersOf } from './circulation';
import { ReasonsDialog } from './ReasonsDialog';
import { SheetDialog } from './SheetDialog';
import { isByQuantity } from './sheetApproval';

const isBox = ({ inspectionTypeEnum }: Review): boolean => inspectionTypeEnum === 'REJECTS_COLLECT';

// Operations

/** Asks for the review of inspected pieces, item by item. */
async function bySheet(review: Review, page: Page, isReadOnly = false) {
  const { id } = review;
  const [sheet, course] = await Promise.all([
    page.read(call(momQuality.selectApproval, { id, pageIndex: 1, pageSize: 200 })),
    isByQuantity(review) ? page.read(call(momQuality.approvalProcess, { id })) : undefined,
  ]);
  const quantities = course?.approvalProcessListDtoList?.at(-1)?.qualityRejectsApprovalResultDtoList ?? [];
  return dialog(SheetDialog, { review, sheet: sheet ?? {}, quantities, page, isReadOnly });
}

const byReasons = (review: Review, page: Page) => dialog(ReasonsDialog, { review, page });

const byQuantities = async (review: Review, page: Page) =>
  dialog(ReasonsDialog, {
    review,
    page,
    reported: (await page.read(call(momQuality.getApprovalRejectsQuantity, { id: review.id }))) ?? {},
  });

/** The dialogs for reported pieces, which have no inspection. All other pieces have one. */
const reported: Partial<Record<ReviewSource, typeof byReasons | typeof byQuantities>> = {
  MAIN_ORDER_TIP: byReasons,
  DISPERSED_NO_SELF_INSPECTION: byReasons,
  PROCESS_ORDER_TIP: byQuantities,
};

const approve = operation({
  point: '查询',
  needed: 'never',
  title: '审批',
  isVerdict: true,
  allows: ({ processBomAddEnum }: Review) => processBomAddEnum !== 'NOT_ADD',
  ask: (review, page) => (reported[review.inspectionTypeEnum!] ?? bySheet)(review, page),
  send: (_review, approval) => call(momQuality.approvalRejects, approval),
});

const look = operation({
  point: '查询',
  needed: 'never',
  changesNothing: true,
  ask: (review: Review, page) => bySheet(review, page, true),
});

const ticks = new OneTick<ReviewedItem>();

const itemsOf = ({ qualityRejectsApprovalCollectItemDtoList: items }: Review): ReviewedItem[] => items ?? [];

const findBox = (page: Page) => (collectSn: string) => page.read(call(momQuality.scanCode, { collectSn }));

/** Asks for the review of a box, or of some of its entries. */
const byBox = (review: Review, page: Page, items = itemsOf(review)) =>
  dialog(BoxDialog, { review, items, readItems: async () => itemsOf((await findBox(page)(review.collectSn ?? '')) ?? {}), page });

const reviewBox = operation({
  ...free,
  title: '审理',
  // `ask` reads the box itself. Reading the whole list again would remove the tick if the box has changed.
  ofWhole: false,
  ask: async (shown: Review, page) => {
    // A list that was just read again may not be drawn yet: until then the ticked entry is that of the last one.
    const ticked = itemsOf(shown).find(({ id }) => ticks.item && id === ticks.item.id);
    // Pieces may have been added to the box since the list was read.
    const review = (shown.collectSn && (await findBox(page)(shown.collectSn))) || shown;
    const items = itemsOf(review).filter(({ id }) => !ticked || id === ticked.id);
    // If a colleague has reviewed the ticked entry meanwhile, it is gone. No other entry may take its place, even if it looks the same.
    if (!items.length) {
      documentsChanged();
      throw changed;
    }
    return byBox(review, page, items);
  },
  send: (_review, approval) => call(momQuality.rejectCollectApproval, approval),
});

const scanBox = adding({
  ...free,
  title: '扫码',
  ask: (page) => onceScanned(findBox(page), (review) => byBox(review ?? {}, page), '正在加载中...'),
  send: (approval) => call(momQuality.rejectCollectApproval, approval),
});

const passOn = operation({
  ...free,
  title: '流转',
  ask: (entry: Circulation): Question<CirculationForm> => form('流转', circulationFields(entry)),
  send: (entry, values) => call(momQuality.rejectApprovalCirculation, circulationOf(entry, values)),
});

// What is shown

const timeFormat = 'YYYY.MM.DD HH:mm';

const openResult = (page: Page, id?: string) => (result: CirculationEntry) =>
  page.openRoute('MomQualityDefectiveDetail', { ...result, id, path: 'MomQualityDefective' });

const ownerOf = (review: Review, date?: WrittenDate): Owner =>
  isBox(review)
    ? companyOwner(review.productName, date, timeFormat)
    : { person: { staffName: review.staffName || '-', date: unit.formatDate(date, timeFormat) } };

/** The quantity of the pieces, with their numbers. */
const countFact = (label: string, quantity: string | number | undefined, entry: Pick<Review, 'baseUnitName' | 'sortNo'>): Fact => ({
  label,
  render: () => <NumberedQuantity quantity={quantity} unitName={entry.baseUnitName} numbers={numbersOf(entry)} />,
});

const placeFacts = (review: Review): Fact[] => [
  ['产品名称', review.productName],
  ...(procedureOf(review) ? [['工序名称', procedureOf(review)] as Fact] : []),
  ['生产班组', review.groupName],
  countFact('不合格量', review.qualityRejectsQuantity, review),
];

/** The review's position. If `canLook`, the inspection can be opened from there. */
const positionFact = (review: Review, page: Page, canLook: boolean): Fact => ({
  label: '岗位名称',
  render: () => (
    <View style={styles.position}>
      <Text style={styles.text}>{review.positionName || '-'}</Text>
      {canLook && (
        <Touch accessibilityRole="button" accessibilityLabel="查看审批" onPress={() => void run(look, review, page)} style={styles.look}>
          <Icon name="menu-viewing" style={styles.icon} />
        </Touch>
      )}
    </View>
  ),
});

const search = (approvalStatus: string) => (): FormField[] => [
  periodField,
  { type: 'input', title: '工序名称', name: 'procedureName', attr: { placeholder: '请输入' } },
  choiceField(
    '产品名称',
    'productName',
    'procedureProductName',
    choices(momQuality.selectProductName, 'procedureProductName', 'procedureProductId', { approvalStatus }),
  ),
];

const listed = (title: string, value: string) => ({
  title,
  value,
  detail: noDetail,
  search: search(value),
  searchNames: { productName: ['procedureProductName', 'procedureProductId'] as const },
});

const waiting = tab<Review>({
  ...listed('待审批', 'WAIT_APPROVAL'),
  list: call(momQuality.selectRejectsApproval, { approvalStatus: 'WAIT_APPROVAL', otherState: 'NO' }),
  owner: (review) => ownerOf(review, review.createDate),
  headFacts: (review, page) =>
    isBox(review)
      ? [
          ['周转箱编号', review.collectSn],
          ['数量', withUnitName(review.qualityRejectsQuantity, review.baseUnitName)],
        ]
      : [positionFact(review, page, false), ['作业时间', shiftOf(review)]],
  facts: (review) => (isBox(review) ? [] : placeFacts(review)),
  CardExtra: ({ doc }) => isBox(doc) && <BoxItems review={doc} ticks={ticks} />,
  operations: (review) => [isBox(review) ? reviewBox : approve],
});

const decided = tab<Review>({
  ...listed('已审批', 'APPROVED'),
  list: call(momQuality.selectRejectsApproval, { otherState: 'YES' }),
  owner: (review) => ownerOf(review, review.approvalDate),
  headFacts: (review, page) =>
    isBox(review)
      ? [
          ['不合格品审理单号', review.reviewSheetNo],
          ['数量', withUnitName(review.qualityRejectsQuantity, review.baseUnitName)],
        ]
      : [positionFact(review, page, !reported[review.inspectionTypeEnum!]), ['作业时间', shiftOf(review)]],
  facts: (review) => (isBox(review) ? [] : placeFacts(review)),
  CardExtra: ({ doc, page }) => {
    const results = doc.qualityRejectsApprovalCirculationDtoList ?? [];
    return (
      results.length > 0 && (
        <>
          <Text style={styles.caption}>审理结果：</Text>
          <ReviewResults results={results} onOpen={openResult(page, doc.id)} />
        </>
      )
    );
  },
});

const inCirculation = (title: string, value: string, more: Pick<Tab<Circulation>, 'facts' | 'CardExtra' | 'operations'>): Tab<any> =>
  tab<Circulation>({
    ...listed(title, value),
    list: call(momQuality.getRejectApprovalCirculation, { circulationState: value }),
    owner: ({ productName, createDate }) => companyOwner(productName, createDate, timeFormat),
    headFacts: (entry) => [
      ['不合格品审理单号', entry.reviewSheetNo],
      countFact('数量', entry.approveQuantity, { ...entry, baseUnitName: entry.baseUnitName || '单位' }),
    ],
    ...more,
  });

const madeBy = (entry: Circulation): Fact[] => [
  ['工序名称', procedureOf(entry)],
  ['员工姓名', entry.staffName],
];

/** Bad pieces. A reviewer decides about them, then they are passed on. */
export const reviews: Kind = {
  title: '不合格品审理',
  others: [{ ...scanBox, icon: 'scan' }],
  tabs: [
    waiting,
    decided,
    inCirculation('待流转', 'WAIT_CIRCULATION', {
      facts: (entry) => [['审理结果', approvalResultName(entry.rejectsApprovalResult)], ['生产班组', entry.groupName], ...madeBy(entry)],
      operations: [passOn],
    }),
    inCirculation('已流转', 'ALREADY_CIRCULATION', {
      facts: (entry) => [['生产线名称', entry.prodLineName], ['订单编号', entry.orderSn], ...madeBy(entry)],
      CardExtra: ({ doc, page }) => (
        <ReviewResults results={[{ ...doc, approveQuantity: doc.circulationQuantity }]} onOpen={openResult(page, doc.id)} />
      ),
    }),
  ],
};

const styles = StyleSheet.create({
  position: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  look: { marginVertical: -12 },
  icon: { fontSize: 22, color: role.action },
  caption: { paddingHorizontal: 12, fontSize: 14, lineHeight: 20, color: role.quiet },
});
