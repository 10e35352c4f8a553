import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { textChoice, textOf } from '@/components/form/entries';
import type { UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { filePaths } from '@/components/form/uploads';
import { PickerSheet } from '@/components/picker/PickerSheet';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { FactsCard } from '@/screens/mom/kit/FactsCard';
import type { ProcedureReport } from '../ProcedureReport';
import { batchField, numberField, pictureField } from '../steps/fields';
import { type BoxLine, tickedLines } from './boxes';

const results = ['合格', '不合格'].map(textChoice);

export interface BoxAnswer {
  lines: BoxLine[];
  isFaulty: boolean;
  pictures: string[];
}

interface LineProps {
  report: ProcedureReport;
  isRecoil?: boolean;
  line: BoxLine;
  onChange: (changed: Partial<BoxLine>) => void;
}

/** An item in a box, and how much of it is used. */
function Line({ report, isRecoil, line, onChange }: LineProps): React.ReactNode {
  const { content, quantity, canTick, isTicked = false } = line;
  const name = content.collectProcedureProductName || '-';
  return (
    <View style={styles.line}>
      <FactsCard
        facts={[
          ['货品名称', name],
          ['订单号', content.orderSn],
          ['工序名称', content.procedureName],
          ...(canTick ? [] : [['数量', quantity] as [string, string], ['批号', content.batchNo] as [string, string]]),
        ]}
      >
        {canTick && (
          <Touch
            accessibilityRole="checkbox"
            accessibilityLabel={`选择${name}`}
            aria-checked={isTicked}
            onPress={() => onChange({ isTicked: !isTicked })}
            style={styles.tick}
          >
            <Tick isChosen={isTicked} />
          </Touch>
        )}
      </FactsCard>
      {canTick && (
        <KtDialogPageList<{ inputNumber?: Choice; batchNo?: Choice }>
          list={[numberField(isRecoil ? '反冲量' : '使用量', 'inputNumber'), batchField(report)]}
          itemValue={{ inputNumber: quantity, batchNo: content.batchNo }}
          onChange={({ itemValues: { inputNumber, batchNo } }) =>
            onChange({ quantity: textOf(inputNumber), content: { ...content, batchNo: textOf(batchNo) } })
          }
        />
      )}
    </View>
  );
}

interface Props extends Asked<BoxAnswer> {
  report: ProcedureReport;
  lines: BoxLine[];
  /** The box itself is reported: one line, with its quality. */
  isReported?: boolean;
  /** The quantities are given back. */
  isRecoil?: boolean;
}

/** Asks how much of a turnover box is used. */
export function BoxesDialog({ report, lines: found, isReported = false, isRecoil, onSubmit, close }: Props): React.ReactNode {
  const [lines, setLines] = React.useState(found);
  const [result, setResult] = React.useState('合格');
  const [pictures, setPictures] = React.useState<UploadEntry[]>([]);
  const isFaulty = result === '不合格';

  const change = (place: number, changed: Partial<BoxLine>): void =>
    setLines((all) =>
      all.map((line, index) => {
        if (index === place) return { ...line, ...changed };
        return isReported && changed.isTicked ? { ...line, isTicked: false } : line;
      }),
    );

  const chooseResult = (): void => {
    const sheet = Layer.show(() => (
      <PickerSheet
        items={results}
        value={result}
        placeholder="检验结果"
        onSubmit={({ value }) => setResult(value)}
        onClose={() => sheet.close()}
      />
    ));
  };

  const submit = (): void => {
    try {
      onSubmit({ lines: tickedLines(lines), isFaulty, pictures: filePaths(pictures) });
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  const bottom = (
    <View style={styles.bar}>
      {isReported && (
        <Touch accessibilityRole="button" accessibilityLabel={`检验结果 ${result}`} onPress={chooseResult} style={styles.result}>
          <Text style={[styles.text, isFaulty && styles.faulty]}>{result}</Text>
        </Touch>
      )}
      <KtDetailButton
        list={[
          { title: '取消', type: 'white', goesBack: true },
          { title: '提交', onPress: submit },
        ]}
        style={styles.buttons}
      />
    </View>
  );
  return (
    <KtDialog title="周转箱信息" holds={lines !== found} close={close} BottomComponent={bottom}>
      {lines.map((line, place) => (
        <Line key={place} report={report} isRecoil={isRecoil} line={line} onChange={(changed) => change(place, changed)} />
      ))}
      {isReported && (
        <KtDialogPageList<{ image?: UploadEntry[] }>
          list={[pictureField]}
          onChange={({ itemValues }) => setPictures(itemValues.image ?? [])}
        />
      )}
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  line: { marginBottom: 8 },
  tick: { width: 56, alignItems: 'center', justifyContent: 'center' },
  bar: { flexDirection: 'row', backgroundColor: role.surface, borderTopWidth: 1, borderColor: role.line },
  result: { minWidth: 88, paddingHorizontal: 16, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, fontWeight: '600', color: role.action },
  faulty: { color: role.danger },
  buttons: { flex: 1, borderTopWidth: 0 },
});
