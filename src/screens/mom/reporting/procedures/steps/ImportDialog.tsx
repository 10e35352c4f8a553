import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TextButton } from '@/components/base/TextButton';
import type { FormField } from '@/components/form/formField';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { CodeField } from '@/components/scanner/CodeField';
import { role } from '@/components/theme';
import { removing } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import type { Asked, Question } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { ScanBar } from '@/screens/mom/kit/ScanBar';
import { ScanPageDialog } from '@/screens/mom/kit/ScanPageDialog';
import { useCodes } from '@/screens/mom/kit/useCodes';
import { type ImportEntry, type ImportGroup, importedOf, withLeftOf } from '../imported';
import type { ProcedureReport } from '../ProcedureReport';
import type { Request } from '../report';
import { batchField, qualityField } from './fields';
import { choosePrinter } from './printer';
import { SerialSearchDialog } from './SerialSearchDialog';

type GroupValues = ImportEntry & { sortNo?: { label: string; value: string[] } };

const chosenOf = (chosen: string[]): GroupValues['sortNo'] => (chosen.length ? { label: chosen.join('/'), value: chosen } : undefined);

const rowsOf = (report: ProcedureReport, { offered, chosen }: ImportGroup): FormField<GroupValues>[] => [
  {
    type: 'dialog',
    title: '序列号',
    name: 'sortNo',
    required: true,
    attr: {
      dialog: ({ onSubmit, close }) => (
        <SerialSearchDialog offered={offered} chosen={chosen} onSubmit={(numbers) => onSubmit(chosenOf(numbers) ?? {})} close={close} />
      ),
    },
  },
  qualityField,
  report.row.batchSource === 'NONE'
    ? { type: 'input', title: '批号', name: 'batchNo', attr: { placeholder: '请输入', maxLen: 50 } }
    : batchField(report),
  { type: 'select', title: '包装单位', name: 'packageName', attr: { searchName: 'packageUnitName', list: report.packageNames } },
];

interface Props extends Asked<Request> {
  report: ProcedureReport;
  first: ImportGroup;
}

/** Reports pieces that have come in packages with imported numbers. */
function ImportDialog({ report, first, onSubmit, isSending, close }: Props): React.ReactNode {
  const { firstProcedure, loadingReportType } = report.row;
  const [groups, setGroups] = React.useState([first]);
  const [isPrinted, print] = React.useState(false);
  /** Pieces of the first procedure don't come in packages. */
  const hasPackages = !isYes(firstProcedure);
  const canPrint = !(isYes(firstProcedure) && loadingReportType === 'SCAN_CODE_IMPORT_FIRST_NUMBER');

  const change = (place: number, { sortNo, ...entry }: GroupValues): void =>
    setGroups((all) => all.map((group, index) => (index === place ? { ...group, entry, chosen: sortNo?.value ?? [] } : group)));

  /** Adds another package by the code of its circulation. */
  const codes = useCodes(async (code) => {
    if (isSending?.()) return;
    if (groups.some(({ circulateSn }) => circulateSn === code)) return unit.Toast.show('该流转单已在列表中');
    const group = await report.importGroup(code);
    // The code may have been scanned twice.
    setGroups((all) => (all.some(({ circulateSn }) => circulateSn === group.circulateSn) ? all : [...all, group]));
  });

  const readLeft = (): Promise<ImportGroup[]> => Promise.all(groups.map(({ circulateSn }) => report.importGroup(circulateSn)));
  const keepLeft = (left: ImportGroup[]): void => setGroups((all) => all.map((group) => withLeftOf(group, left)));

  const submit = async (): Promise<void> => {
    try {
      const made = importedOf(groups);
      const printer = isPrinted ? await choosePrinter(report) : {};
      if (printer) onSubmit(() => report.request({ ...made, printCirculateState: isPrinted ? 'YES' : 'NO', ...printer }));
    } catch (reason) {
      unit.Toast.show(reason);
    }
  };

  const bottom = (
    <ScanBar choice={canPrint ? { title: '打流转码', isChosen: isPrinted, choose: print } : undefined} onSubmit={() => void submit()} />
  );
  return (
    <ScanPageDialog
      title="工序报产"
      holds={groups.length > 1 || groups[0] !== first}
      iconList={hasPackages ? ['scan'] : []}
      onPress={codes.openCamera}
      BottomComponent={bottom}
      close={close}
    >
      <ReadLeft read={readLeft} onRead={keepLeft} />
      {hasPackages && <CodeField isActive onRead={codes.take} />}
      {groups.map((group, place) => (
        <View key={group.circulateSn} style={styles.group}>
          {Boolean(group.circulateSn) && (
            <View style={styles.head}>
              <Text style={styles.title}>流转单号：{group.circulateSn}</Text>
              {place > 0 && (
                <TextButton
                  title="移除"
                  accessibilityLabel={`移除 ${group.circulateSn}`}
                  onPress={removing(() => setGroups((all) => all.filter((other) => other !== group)))}
                />
              )}
            </View>
          )}
          <KtDialogPageList<GroupValues>
            // Begins anew once colleagues have reported some of the pieces.
            key={group.offered.join()}
            list={rowsOf(report, group)}
            itemValue={{ ...group.entry, sortNo: chosenOf(group.chosen) }}
            onChange={({ itemValues }) => change(place, itemValues)}
          />
        </View>
      ))}
    </ScanPageDialog>
  );
}

export const reportImported = async (report: ProcedureReport): Promise<Question<Request>> => {
  const first = await report.importGroup();
  return (asked) => <ImportDialog report={report} first={first} {...asked} />;
};

const styles = StyleSheet.create({
  group: { marginBottom: 8 },
  head: { flexDirection: 'row', alignItems: 'center', backgroundColor: role.surface },
  title: { flex: 1, padding: 12, fontSize: 14, fontWeight: '600', color: role.ink },
});
