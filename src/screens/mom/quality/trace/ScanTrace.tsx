import { useIsFocused } from '@react-navigation/native';
import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { ScannedTrace, Trace, TraceCode } from '@/api/records/mom/traces';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { Alert } from '@/components/overlay/alert';
import { waitFor } from '@/components/overlay/waitFor';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { role, textOn } from '@/components/theme';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { ask, form } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { CodeField } from '@/components/scanner/CodeField';
import { orderCaption } from '../../kit/caption';
import { type BoxForm, boxFields } from './boxForm';
import { TraceBar, TraceView } from './TraceView';

interface Scanned {
  barcodeNum: string;
  /** The trace as the server has sent it, also if the user has opened a material. */
  trace: Trace;
  /** Closes the product, so that the next code can be scanned. */
  drop: () => void;
}

const bind = operation<Scanned>({
  point: '新增',
  needed: 'never',
  title: '确定',
  wait: '正在加载中...',
  done: '操作成功!',
  stays: true,
  ask:
    ({ drop }) =>
    ({ onSubmit, close }) => (
      <Alert
        content="您确认要新增吗"
        options={[
          { text: '取消', onPress: drop },
          { text: '确认', onPress: () => onSubmit(undefined) },
        ]}
        cancel={close}
      />
    ),
  send: ({ barcodeNum, trace, drop }) => {
    const { method, body } = call(momCommon.traceabilitySaveProductTraceability, { ...trace, barcodeNum });
    return { method: async (asked) => method(asked).then(drop), body };
  },
});

const Prompt = ({ isActive, onRead }: { isActive: boolean; onRead: (code: string) => void }): React.ReactNode => (
  <>
    <CodeField isActive={isActive} onRead={onRead} />
    <View style={styles.prompt}>
      <Touch
        accessibilityRole="button"
        accessibilityLabel="扫码"
        onPress={() => void scannerLayer.showScanner(({ barcodeNum }) => onRead(barcodeNum))}
        style={styles.button}
      >
        <Icon name="scan" style={styles.icon} />
        <Text style={styles.title}>扫码</Text>
      </Touch>
      <Text style={styles.hint}>请扫描产品或周转箱的条码</Text>
    </View>
  </>
);

/** Shows what a scanned product was made of, and ties its code to that production. */
export function ScanTrace({ page, isActive }: { page: Page; isActive: boolean }): React.ReactNode {
  const [scanned, show] = React.useState<Scanned>();
  const isFocused = useIsFocused();

  const find = async (code: TraceCode): Promise<ScannedTrace> => {
    const trace = await page.read(call(momCommon.traceabilityScanCodeTraceability, code));
    if (!trace) throw '未找到该条码的溯源信息';
    return trace;
  };
  const take = (barcodeNum: string, trace: Trace): void => show({ barcodeNum, trace, drop: () => show(undefined) });

  const askForProduct = (scanCode: string, { containerProductDtoList }: ScannedTrace): Promise<boolean> => {
    const question = form<BoxForm>('周转箱信息', boxFields(containerProductDtoList ?? [], orderCaption()));
    return ask(question, ({ productId, manufactureSn, orderSn }) =>
      waitFor('正在加载中...', async () => {
        const chosen = { productId: productId.value, manufactureSn: manufactureSn.value, orderSn: orderSn?.value };
        take(scanCode, await find({ ...chosen, scanCode }));
        unit.Toast.show('操作成功');
      }),
    );
  };

  /** Only one code at a time: the next one would replace the product or the box that the user is looking at. */
  const scan = (typed: string): void =>
    void unlessBusy(page, () =>
      waitFor('正在加载中...', async () => {
        const scanCode = typed.trim();
        const trace = await find({ scanCode });
        if (trace.containerState) return () => askForProduct(scanCode, trace);
        return take(scanCode, trace);
      }),
    );

  if (!scanned) return <Prompt isActive={isActive && isFocused} onRead={scan} />;
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.page}>
        <TraceView
          trace={scanned.trace}
          code={scanned.barcodeNum}
          canOpen={({ productTraceabilityBomItemDtoList: materials }) => Boolean(materials?.length)}
          open={async (material) => material}
        />
      </ScrollView>
      <TraceBar buttons={buttonsOf([bind], scanned, page)} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  prompt: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, padding: 24 },
  button: {
    width: 160,
    height: 160,
    borderRadius: 80,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: role.action,
  },
  icon: { fontSize: 64, color: textOn(role.action) },
  title: { fontSize: 18, lineHeight: 24, fontWeight: 'bold', color: textOn(role.action) },
  hint: { fontSize: 16, lineHeight: 22, textAlign: 'center', color: role.quiet },
});
