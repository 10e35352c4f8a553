import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Call } from '@/api/endpoint';
import type { InspectionRecord, UsedTooling, Verdict } from '@/api/records/mom/inspections';
import { Touch } from '@/components/base/Touch';
import type { TextRow } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import { UploadPicker } from '@/components/form/UploadPicker';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { inspectionRules } from './inspectionRules';
import { type InspectionRules, InspectionSheet } from './InspectionSheet';
import { type Cell, Items } from './Items';
import { ItemTables } from './ItemTables';
import { type PagedDialogProps, showPaged } from './PagedDialog';
import { ToolingRow } from './ToolingInfoItem';

type Rows = [left?: Cell, right?: Cell][];

/** "检验项目：JY2601" with its date. */
export const recordRows = ({ billNo, createDate }: InspectionRecord, title = '检验项目'): Rows => [
  [
    { label: title, value: billNo },
    { value: unit.formatDate(createDate, 'YYYY.MM.DD'), hideSuffix: true, align: 'right' },
  ],
];

/** The judgment of an inspection, if there is one. */
export const judgmentRow = (verdict?: Verdict | null, label = '检验判定'): TextRow[] =>
  verdict ? [{ label, value: verdict === 'QUALIFIED' ? '合格' : '不合格', color: verdict === 'QUALIFIED' ? undefined : role.danger }] : [];

/** Stored paths of pictures: a list, or one text that joins them by "#". A file name may contain a "#", too, but never a "/". */
export const pathsIn = (paths?: string | (string | null)[]): string[] =>
  [paths].flat().flatMap((path) => (path ?? '').split(path?.includes('/') ? /#(?=[^#]*\/)/ : '#').filter(Boolean));

/** Pictures that were taken. */
export const pictureRow = (paths: string[]): TextRow[] =>
  paths.length ? [{ label: '图片', render: () => <UploadPicker title="图片" list={paths} num={paths.length} disabled /> }] : [];

/** The tools that were used. They are only loaded once they can be seen. */
function UsedToolings({ load }: { load: () => Promise<UsedTooling[]> }): React.ReactNode {
  const [toolings, setToolings] = React.useState<UsedTooling[]>([]);
  React.useEffect(() => void load().then(setToolings, tellUnread), [load]);
  return <ToolingRow value={toolings} />;
}

interface RecordProps {
  record: InspectionRecord;
  top: Rows;
  toolings?: () => Promise<UsedTooling[]>;
  /** The rules for the items. Needed if the maker has inspected nothing. */
  rules?: InspectionRules;
}

/** A finished inspection: the readings of each item, and the judgment. */
export function RecordView({ record, top, toolings, rules = inspectionRules.record }: RecordProps): React.ReactNode {
  const { inspectionDetail, inspectResult, approvalInstructions, pic } = record;
  const sheet = React.useMemo(
    () =>
      new InspectionSheet(rules, inspectionDetail ?? [], {
        given: ({ inspectResult: value, inspectFlag }) => ({ value: value ?? '', ...(inspectFlag && { flag: inspectFlag }) }),
      }),
    [inspectionDetail, rules],
  );
  const isGood = inspectResult === 'QUALIFIED';
  const pictures = pathsIn(pic);
  return (
    <View style={styles.record}>
      <Items list={top} />
      <ItemTables sheet={sheet} />
      {toolings && sheet.tables.spans.length > 0 && <UsedToolings load={toolings} />}
      <Text style={styles.judgment}>
        检验判定：<Text style={[styles.result, !isGood && styles.bad]}>{isGood ? '合格' : '不合格'}</Text>
      </Text>
      {!isGood && (
        <KtTextList
          title="不合格说明"
          list={[
            { label: '不合格说明：', value: approvalInstructions },
            { label: '图片：', render: () => <UploadPicker title="图片" list={pictures} num={pictures.length} disabled /> },
          ]}
        />
      )}
    </View>
  );
}

interface RecordsSettings extends Pick<PagedDialogProps<InspectionRecord>, 'page' | 'list'> {
  title?: string;
  /** What stands above the items of a record. */
  topOf?: (record: InspectionRecord) => Rows;
  /** The tools of all records together. */
  toolings?: Call<UsedTooling[] | undefined>;
  rules?: InspectionRules;
}

/** Shows the inspections that were made of something. */
export function showSubRecordItem({ title = '查看详细', topOf = recordRows, toolings, rules, ...paged }: RecordsSettings): void {
  let used: Promise<UsedTooling[]> | undefined;
  const load =
    toolings &&
    (() => (used ??= paged.page.read(toolings).then((found) => (found ?? []).map((tooling) => ({ ...tooling, usedState: 'USED' })))));
  showPaged({ ...paged, title, renderItem: (record) => <RecordView record={record} top={topOf(record)} toolings={load} rules={rules} /> });
}

interface SubItemsSettings<Row> extends Omit<PagedDialogProps<Row>, 'renderItem' | 'title' | 'onRows'> {
  title?: string;
  /** What a card says: its title, and rows in two columns. */
  getItemList: (record: Row) => { name: string; list: Rows };
  onPress: (record: Row, page: Page) => void;
}

/** Lists what was inspected. A press on a card leads to its records. */
export function showSubItemRecords<Row>({ title = '检验记录', getItemList, onPress, ...paged }: SubItemsSettings<Row>): void {
  const renderItem = (record: Row): React.ReactElement => {
    const { name, list } = getItemList(record);
    return (
      <Touch accessibilityRole="button" onPress={() => onPress(record, paged.page)} style={styles.card}>
        <Text style={styles.name}>{name || '-'}</Text>
        <Items list={list} />
      </Touch>
    );
  };
  showPaged({ ...paged, title, renderItem });
}

const styles = StyleSheet.create({
  record: { marginBottom: 12, paddingTop: 8, backgroundColor: role.surface },
  judgment: { padding: 12, fontSize: 14, color: role.quiet },
  result: { fontSize: 16, fontWeight: '600', color: role.ink },
  bad: { color: role.danger },
  card: { marginHorizontal: 12, marginTop: 8, paddingVertical: 8, borderRadius: 12, backgroundColor: role.surface },
  name: { paddingHorizontal: 12, paddingVertical: 4, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
});
