import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PackRequest } from '@/api/records/production/sorting';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { telling } from '@/components/form/LinesForm';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { type PrinterChoice, printerField } from '@/stock/outbound/printing';
import { type FedRow, leftToPack, packRequest, toPackRow, traitsOf } from './fedGoods';

interface Props extends Asked<PackRequest> {
  taskId: PackRequest['taskId'];
  rows: FedRow[];
  /** The same as colleagues have left them. */
  readRows: () => Promise<FedRow[]>;
  /** The names of the possible packs. */
  packNames: string[];
  printers: PrinterChoice[];
}

interface Values {
  packUnit?: Choice;
  printer?: PrinterChoice;
}

/** Asks for the packed quantity of each product, for the pack, and for the printer of the labels. */
export function PackDialog({ taskId, rows, readRows, packNames, printers, onSubmit, close }: Props): React.ReactNode {
  const form = React.useRef<KtDialogPageList<Values>>(null);
  const [lines, setLines] = React.useState(() => rows.map(toPackRow));
  const [isPrinted, setPrinted] = React.useState(true);
  const [start] = React.useState<Values>({ printer: printers.length === 1 ? printers[0] : undefined });
  const fields: FormField<Values>[] = [
    {
      type: 'picker',
      title: '包装单位',
      name: 'packUnit',
      isMarked: true,
      attr: { placeholder: '请选择包装单位', items: packNames.map((name) => ({ label: name, value: name })) },
    },
    { ...printerField(printers), isMarked: isPrinted },
  ];
  const submit = (): void =>
    telling(() => {
      const { packUnit, printer } = form.current?.values ?? {};
      onSubmit(packRequest(taskId, lines, { packName: packUnit?.value, isPrinted, printerId: printer?.value }));
    });
  const bar = (
    <View>
      <Touch
        accessibilityRole="checkbox"
        accessibilityState={{ checked: isPrinted }}
        accessibilityLabel="打印条码"
        onPress={() => setPrinted(!isPrinted)}
        style={styles.option}
      >
        <Tick isChosen={isPrinted} />
        <Text style={styles.text}>打印条码</Text>
      </Touch>
      <KtDetailButton
        list={[
          { title: '返回', type: 'white', goesBack: true },
          { title: '分拣包装', onPress: submit },
        ]}
      />
    </View>
  );
  return (
    <KtDialog title="包装" holds={false} BottomComponent={bar} close={close}>
      <ReadLeft read={readRows} onRead={(now) => setLines((held) => leftToPack(held, now))} />
      <QuantityLines
        lines={lines}
        noun="包装数量"
        canRemove={false}
        show={(line) => ({ productName: line.productName || '--', productExtendList: [...traitsOf(line), `剩余：${line.rightNumber}`] })}
        textOf={({ numberInput }) => numberInput}
        enter={(line, numberInput) => ({ ...line, numberInput })}
        onChange={setLines}
      />
      <View style={styles.form}>
        <KtDialogPageList<Values> ref={form} list={fields} itemValue={start} />
      </View>
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  form: { marginTop: 8 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  text: { fontSize: 14, color: role.ink },
});
