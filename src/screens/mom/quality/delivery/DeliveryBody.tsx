import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Delivery, DeliverySheet } from '@/api/records/mom/deliveries';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { toRow } from '@/documents/facts';
import type { BodyProps, Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { ItemTables } from '../../kit/inspection/ItemTables';
import { pathsIn, pictureRow } from '../../kit/inspection/records';
import { ResultLine } from '../../kit/inspection/ResultLine';
import { ToolingRow } from '../../kit/inspection/ToolingInfoItem';
import { CoverFields } from './CoverFields';
import { DeliveryEntry, type Reader, readers, type ReviewForm, storedSheet } from './DeliveryEntry';
import { deliveryFacts } from './deliveryFacts';

type Props = BodyProps<Delivery>;

/** What an inspector or a reviewer has entered so far. Undefined if the sheet can only be read. */
export function entryIn({ entered }: Page, reader: Reader): DeliveryEntry | undefined {
  const { entry } = (entered ?? {}) as { entry?: DeliveryEntry };
  return entry?.reader === reader ? entry : undefined;
}

/** Whether the sheet is opened to be filled in. For a review, only the button for reviewing does so. */
const isToFill = (reader: Reader, { routeParams }: Page): boolean => {
  const { status, name } = routeParams as { status?: string; name?: string };
  return status !== 'view' && (reader === readers.inspector || name === '检阅');
};

const reviewFields: FormField<ReviewForm>[] = [
  { type: 'input', title: '检阅说明', name: 'unqualifiedExplain', attr: { numberOfLines: 3, maxLen: 200, placeholder: '请填写' } },
  { type: 'upload', title: '上传图片', name: 'unqualifiedPicture', attr: { fileType: 'image', num: 3 } },
];

const Facts = ({ doc }: Pick<Props, 'doc'>): React.ReactNode => (
  <KtTextList title="交收信息" list={[['产品名称', doc.productName] as Fact, ...deliveryFacts(doc)].map(toRow)} />
);

const Toolings = ({ qualityCompleteDeliveryInspectionToolingDtoList: toolings }: DeliverySheet): React.ReactNode =>
  toolings?.length ? (
    <View style={styles.toolings}>
      <ToolingRow value={toolings} />
    </View>
  ) : null;

const noItems = <KtListEmptyView desc="暂无检验项目" />;

const filledBy = (reader: Reader) =>
  function EnteredDelivery({ doc, page }: Props): React.ReactNode {
    const [{ entry, shown }, begin] = React.useState(() => ({ entry: new DeliveryEntry(doc, reader), shown: doc }));
    // A sheet that was read again replaces the shown one, unless entries would be lost.
    if (shown !== doc && !entry.isChanged) begin({ entry: new DeliveryEntry(doc, reader), shown: doc });
    // Before the sheet was sent, the entries of other inspectors were added to it.
    const latest = entryIn(page, reader);
    if (latest?.before === entry) begin({ entry: latest, shown: doc });
    const change = React.useCallback(() => page.enter?.({ entry }), [page, entry]);
    React.useEffect(change, [change]);
    const follow = (enter: () => void): void => {
      enter();
      change();
    };
    return (
      <>
        <UnsavedPage holds={() => Boolean(entryIn(page, reader)?.isChanged)} />
        <Facts doc={doc} />
        <CoverFields fields={entry.covers} onEnter={(place, text) => follow(() => entry.enterCover(place, text))} />
        <Toolings {...doc} />
        {entry.readings.readings.length ? <ItemTables sheet={entry.readings} onChange={change} /> : noItems}
        {reader === readers.reviewer && (
          <KtDialogPageList<ReviewForm> list={reviewFields} onChange={({ itemValues }) => follow(() => entry.explain(itemValues))} />
        )}
      </>
    );
  };

/** The findings of an inspector or a reviewer, to be read only. */
export const readOf = (reader: Reader) =>
  function StoredDelivery({ doc }: Props): React.ReactNode {
    const { deliveryInspectionItemDtoList: items, unqualifiedExplain, unqualifiedPicture } = doc;
    const sheet = React.useMemo(() => storedSheet(items, reader), [items]);
    return (
      <>
        <Facts doc={doc} />
        <CoverFields fields={doc.inspectionCoverFieldDtoList ?? []} />
        <Toolings {...doc} />
        {sheet.readings.length ? <ItemTables sheet={sheet} /> : noItems}
        {reader === readers.reviewer && (
          <KtTextList title="检阅" list={[toRow(['检阅说明', unqualifiedExplain]), ...pictureRow(pathsIn(unqualifiedPicture))]} />
        )}
      </>
    );
  };

/** A sheet that waits for an inspector or for a reviewer. Whoever only looks at it sees what the inspector has found so far. */
export function waitingFor(reader: Reader) {
  const Filled = filledBy(reader);
  const Read = readOf(readers.inspector);
  return (props: Props): React.ReactNode => (isToFill(reader, props.page) ? <Filled {...props} /> : <Read {...props} />);
}

export const InspectorResult = ({ page }: { page: Page }): React.ReactNode => (
  <ResultLine result={entryIn(page, readers.inspector)?.readings.result} />
);

const styles = StyleSheet.create({ toolings: { marginBottom: 8 } });
