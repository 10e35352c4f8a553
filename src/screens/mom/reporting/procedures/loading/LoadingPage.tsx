import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { ClassifiedCode, ScannedMaterial } from '@/api/records/mom/loadings';
import { TextButton } from '@/components/base/TextButton';
import { role } from '@/components/theme';
import { removing } from '@/core/overlay/OverlayHost';
import { type Asked, askFor, dialog, type Question } from '@/documents/ask';
import { tell } from '@/documents/sendOnce';
import { withUnitName } from '@/vocabulary/quantities';
import { CodeField } from '@/components/scanner/CodeField';
import { isOneByOne } from '@/screens/mom/kit/rows';
import { ScanBar } from '@/screens/mom/kit/ScanBar';
import { ScanPageDialog } from '@/screens/mom/kit/ScanPageDialog';
import { type ScanMode, useCodes } from '@/screens/mom/kit/useCodes';
import { useReports } from '@/screens/mom/kit/useReports';
import type { ProcedureReport } from '../ProcedureReport';
import { BoxesDialog } from './BoxesDialog';
import { linesToFeed, linesToRecoil } from './boxes';
import { classify } from './classify';
import { nameOfClass, isPieces, type Loading, materialName } from './Loading';
import { PiecesDialog } from './PiecesDialog';
import { QuantityDialog } from './QuantityDialog';

interface Props extends Asked<void> {
  report: ProcedureReport;
  loading: Loading;
}

/** A dialog, and the function that takes its answer. That function throws what is wrong with the answer. */
interface Step<Answer = any> {
  question: Question<Answer>;
  take: (answer: Answer) => void;
}

const step = <Answer,>(question: Question<Answer>, take: (answer: Answer) => void): Step<Answer> => ({ question, take });

function stepOfMaterial(loading: Loading, material: ScannedMaterial, mode: ScanMode): Step {
  const isFed = mode === 'scan';
  const known = loading.latestOf(material);
  if (!isFed && !known) throw '只能反冲未提交的投料量';
  if (isPieces(material)) {
    const chosen = loading.piecesOf(material);
    const all = (material.sortNoList ?? []).filter((number): number is string => Boolean(number));
    const offered = isFed ? all.filter((number) => !chosen.includes(number)) : chosen;
    return step(dialog(PiecesDialog, { material, offered }), (numbers) =>
      isFed ? loading.feedPieces(material, numbers) : loading.recoilPieces(material, numbers),
    );
  }
  return step(dialog(QuantityDialog, { material, mode, left: loading.left(material), size: known?.sizeInput }), ({ quantity, size }) =>
    isFed ? loading.feed(material, quantity, size) : loading.recoil(material, quantity, size),
  );
}

/** The dialog for a scanned code. Throws if the code is neither a material nor a box. */
function stepOf(report: ProcedureReport, loading: Loading, found: ClassifiedCode, code: string, mode: ScanMode): Step {
  const { appProdScanCodeLoadingScanCodeDto: material, appProdScanCodeLoadingScanCodeDtoList: earlier } = found;
  if (material) {
    loading.earlier = earlier ?? [];
    return stepOfMaterial(loading, { ...material, barcodeNum: material.barcodeNum || code }, mode);
  }
  const contents = found.prodContainerScanCodeDtoList ?? [];
  if (!contents.length) throw '该条码不是原料或周转箱';
  const lines = (mode === 'scan' ? linesToFeed : linesToRecoil)(contents, loading.boxes);
  return step(dialog(BoxesDialog, { report, lines, isRecoil: mode === 'recoil' }), (answer) => loading.putBoxes(answer.lines, mode));
}

interface RowProps {
  name: string;
  label?: string;
  quantity: string | undefined;
  onRemove?: () => void;
}

const Row = ({ name, label, quantity, onRemove }: RowProps): React.ReactNode => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text style={styles.text}>{name}</Text>
      {Boolean(label) && <Text style={styles.label}>{label}</Text>}
    </View>
    <Text style={styles.quantity}>{quantity}</Text>
    {onRemove && <TextButton title="移除" accessibilityLabel={`移除 ${name}`} onPress={removing(onRemove)} />}
  </View>
);

/** Raw materials and turnover boxes are scanned into a procedure, and submitted together. */
export function LoadingPage({ report, loading, onSubmit, close }: Props): React.ReactNode {
  const { row, page } = report;
  const isSingle = isOneByOne(row);
  const { totals, fed, boxes } = loading;
  const [, redraw] = React.useReducer((count: number) => count + 1, 0);
  /** Removes an entry by hand. Its pack may be empty by now and thrown away, so that its code can't be scanned any more. */
  const removal = (entry: Parameters<Loading['remove']>[0]) =>
    loading.hasFailed
      ? () => {
          loading.remove(entry);
          redraw();
        }
      : undefined;
  const send = useReports(page, row, loading.entered);
  // Tells the list to be drawn again once this page is closed, so that it knows what the loading still holds.
  React.useEffect(() => () => page.enter?.({}), [page]);

  const codes = useCodes(async (code, mode, all) => {
    // After a lost answer, the server may not know the code any more. An entry on this page can be taken back all the same.
    const found = (mode === 'recoil' && loading.found.get(code)) || (await classify(report, code));
    const { question, take } = stepOf(report, loading, found, code, mode);
    const hold = (answer: unknown): void => {
      take(answer);
      loading.found.set(code, found);
    };
    return () => void all.whileAsking(askFor(question, hold));
  });

  /** The page also closes after a refusal. When it is opened again, it still holds what was scanned. */
  const submit = (): void =>
    codes.submit(async () => {
      const sent = send('正在加载中...', call(momCommon.scanCodeLoadingSubmit, loading.body));
      const isSent = await sent.catch((refusal: unknown) => {
        loading.fail();
        tell(refusal);
        if (!codes.hasMore) close();
      });
      if (!isSent) return;
      loading.empty();
      codes.goOn({ onSubmit });
    });

  return (
    <ScanPageDialog
      title="扫码上料"
      holds={false}
      iconList={isSingle ? [] : ['recoil', 'scan']}
      onPress={codes.openCamera}
      BottomComponent={<ScanBar onSubmit={submit} />}
      close={close}
    >
      <View style={styles.codes}>
        <View style={styles.texts}>
          <CodeField isActive={!codes.isAsking} onRead={codes.take} />
        </View>
        {isSingle && fed.length > 0 && <TextButton title="反冲" onPress={() => codes.openCamera('recoil')} />}
        {isSingle && <TextButton title="扫码" onPress={() => codes.openCamera('scan')} />}
      </View>
      <Text style={styles.head}>产品信息:{row.productName || row.outputProductName || ''}</Text>
      {fed.length + boxes.length > 0 && (
        <Text style={styles.head}>本次上料{loading.entered.isInDoubt && '（上次提交没有收到回复，已经成功的请移除）'}</Text>
      )}
      {fed.map((entry, index) => (
        <Row
          key={index}
          name={materialName(entry)}
          label={[entry.barcodeNum, entry.sizeInput, entry.pieces?.join('、')].filter(Boolean).join(' ')}
          quantity={withUnitName(entry.inputQuantity, entry.baseUnitName)}
          onRemove={removal(entry)}
        />
      ))}
      {boxes.map((box) => (
        <Row
          key={box.content.id}
          name={box.content.collectProcedureProductName || '-'}
          label={['周转箱', box.content.orderSn, box.content.batchNo].filter(Boolean).join(' ')}
          quantity={box.quantity}
          onRemove={removal(box)}
        />
      ))}
      {totals.length > 0 && <Text style={styles.head}>累计上料</Text>}
      {totals.map((total, index) => (
        <Row
          key={index}
          name={nameOfClass(total)}
          label={total.sizeInput || total.size || undefined}
          quantity={withUnitName(total.inputQuantity ?? 0, total.baseUnitName)}
        />
      ))}
    </ScanPageDialog>
  );
}

const styles = StyleSheet.create({
  codes: { flexDirection: 'row', alignItems: 'center' },
  head: { paddingHorizontal: 12, paddingVertical: 8, fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.quiet },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  texts: { flex: 1 },
  text: { fontSize: 16, lineHeight: 22, color: role.ink },
  label: { fontSize: 14, lineHeight: 20, color: role.quiet },
  quantity: { fontSize: 16, fontWeight: '600', color: role.ink },
});
