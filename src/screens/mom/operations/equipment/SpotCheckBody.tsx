import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SpotCheckItem } from '@/api/records/mom/equipment';
import { KtTextList } from '@/components/card/KtTextList';
import type { TextRow } from '@/components/card/KtTextItem';
import { colorUtils } from '@/components/colorUtils';
import type { DateRange, FormField } from '@/components/form/formField';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { periodField } from '@/components/form/periodField';
import { UploadPicker } from '@/components/form/UploadPicker';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { BodyProps, Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { checkResults, deviceLabel, storedPaths } from './fields';
import { type CheckForm, classOf, itemsOf, type OpenCheck, placeFacts, progressOf } from './spotCheckItems';

type Props = BodyProps<OpenCheck>;

/** The device, its shift, and which of its classes is open. */
function Facts({ doc }: Pick<Props, 'doc'>): React.ReactNode {
  const opened = classOf(doc) ?? {};
  const facts: Fact[] = [
    ['设备名称', deviceLabel(doc)],
    ...placeFacts(doc),
    ['点检项目', opened.className],
    ['已点检次数', progressOf(opened)],
  ];
  return <KtTextList title="点检信息" list={facts.map(toRow)} />;
}

function Content({ project }: SpotCheckItem): React.ReactNode {
  const [color] = React.useState(colorUtils.getRandAvatarColor);
  return (
    <View style={styles.content}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={styles.project}>{project || '-'}</Text>
    </View>
  );
}

const Contents = ({ items = [] }: OpenCheck): React.ReactNode => (
  <KtTextList title="点检内容">
    {items.map((item, index) => (
      <Content key={item.id ?? index} {...item} />
    ))}
    {!items.length && <PhaseView phase="after" isSmall />}
  </KtTextList>
);

const resultFields = ({ inspectionState }: CheckForm): FormField<CheckForm>[] => [
  { type: 'picker', title: '点检结果', name: 'inspectionState', required: true, attr: { items: checkResults } },
  {
    type: 'input',
    title: '异常说明',
    name: 'spotCheckResult',
    isMarked: inspectionState?.value === 'ABNORMAL',
    attr: { numberOfLines: 3, maxLen: 200, placeholder: '请填写' },
  },
  { type: 'upload', title: '上传图片', name: 'pictureUrl', attr: { fileType: 'image', num: 3 } },
];

/** The entered result of a check. Undefined before anything was entered. */
export const resultIn = ({ entered }: Page): CheckForm | undefined => (entered as { result?: CheckForm } | undefined)?.result;

/** The items to check, and one result for all of them. */
export function CheckBody({ doc, page }: Props): React.ReactNode {
  const [entered, enter] = React.useState<CheckForm>({ inspectionState: checkResults[0] });
  const change = ({ itemValues }: FormChange<CheckForm>): void => {
    enter(itemValues);
    page.enter?.({ result: itemValues });
  };
  return (
    <>
      <UnsavedPage holds={() => Boolean(resultIn(page))} />
      <Facts doc={doc} />
      <Contents {...doc} />
      {Boolean(doc.items?.length) && <KtDialogPageList<CheckForm> list={resultFields(entered)} itemValue={entered} onChange={change} />}
    </>
  );
}

/** The items that nobody has checked in time. */
export const MissedBody = ({ doc }: Props): React.ReactNode => (
  <>
    <Facts doc={doc} />
    <Contents {...doc} />
  </>
);

function rowsOf(item: SpotCheckItem): TextRow[] {
  const { inspectionState, spotCheckResult } = item;
  const pictures = storedPaths(item.pictureUrl);
  const withPictures = (label: string, text: string): TextRow => ({
    label,
    render: () => (
      <View style={styles.told}>
        <Text style={styles.text}>{text}</Text>
        {pictures.length > 0 && <UploadPicker disabled list={pictures} />}
      </View>
    ),
  });
  return [
    { label: '时间:', value: unit.formatDate(item.checkTime, 'YYYY.MM.DD HH:mm') },
    { label: '点检单号:', value: item.spotCheckNo },
    { label: '点检人:', value: item.checkName },
    { label: '点检项目:', value: item.className },
    { label: '点检内容:', value: item.project },
    inspectionState === 'NORMAL' ? withPictures('点检结果:', '正常') : { label: '点检结果:', value: '异常' },
    ...(inspectionState === 'ABNORMAL' ? [withPictures('异常说明:', spotCheckResult || '-')] : []),
  ];
}

interface Found {
  items: SpotCheckItem[];
  phase: ListPhase;
}

/** The items that were checked. They can be filtered by time. */
export function CheckedBody({ doc, page }: Props): React.ReactNode {
  const [range, narrow] = React.useState<DateRange>();
  const [found, show] = React.useState<Found>();
  const { items, phase } = (range && found) ?? { items: doc.items ?? [], phase: 'after' };
  const change = ({ itemValues: { date } }: FormChange<{ date?: DateRange }>): void => {
    narrow(date);
    show({ items: [], phase: 'before' });
  };
  // Pulling the detail down also reads these items again.
  React.useEffect(() => {
    if (!range) return;
    let isLatest = true;
    const read = async (): Promise<void> => {
      try {
        const narrowed = await page.read(itemsOf(doc, 'END', range));
        if (isLatest) show({ items: narrowed, phase: 'after' });
      } catch (reason) {
        if (!isLatest) return;
        tellUnread(reason);
        show({ items: [], phase: 'error' });
      }
    };
    void read();
    return () => void (isLatest = false);
  }, [doc, page, range]);
  return (
    <>
      <Facts doc={doc} />
      <KtDialogPageList<{ date?: DateRange }> list={[periodField]} onChange={change} style={styles.range} />
      {items.map((item, index) => (
        <KtTextList key={item.id ?? index} list={rowsOf(item)} />
      ))}
      {!items.length && <PhaseView phase={phase} />}
    </>
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  dot: { width: 8, height: 8, borderRadius: 4, marginTop: 6 },
  project: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  told: { gap: 8 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  range: { marginBottom: 8 },
});
