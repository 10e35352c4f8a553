import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momScan } from '@/api/momScan';
import type { AssemblyLine, AssemblyMaterial } from '@/api/records/mom/assembly';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { AboveBar } from '@/components/base/SafeBottom';
import { KtDataList } from '@/components/list/KtDataList';
import { behindWait } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Asked, ask, dialog } from '@/documents/ask';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { type Entered, sendOnce } from '@/documents/sendOnce';
import { CodeField } from '../../../vodidi/scanning/work/CodeField';
import { ScanBar, useAutomatic } from '../../kit/ScanBar';
import { ScanPageDialog } from '../../kit/ScanPageDialog';
import { type ScanMode, useCodes } from '../../kit/useCodes';
import { assembled, assemblyScan, checkComplete, type MaterialEntry, onLine, recoiled } from './assemblyRules';
import { AssemblyWork } from './AssemblyWork';
import { MaterialDialog } from './MaterialDialog';

interface Props extends Asked<void> {
  row: LineProcedureRow;
  page: Page;
}

const Line = ({ item: { productName, assemblyQuantity, planQuantity }, index }: { item: AssemblyLine; index: number }) => (
  <View style={styles.row}>
    <Text style={[styles.place, styles.text]}>{unit.serialNumber(index + 1)}</Text>
    <Text style={[styles.name, styles.text]}>{productName || '-'}</Text>
    <Text style={[styles.count, styles.text]}>
      {assemblyQuantity ?? 0}/{planQuantity ?? 0}
    </Text>
  </View>
);

/** Components are scanned into a product until each has reached its plan. */
export function AssemblyDialog({ row, page, onSubmit, close }: Props): React.ReactNode {
  const [, redraw] = React.useReducer((count: number) => count + 1, 0);
  const [work] = React.useState(() => new AssemblyWork(row, page, redraw));
  React.useEffect(() => {
    work.open();
    return work.close;
  }, [work]);
  const automatic = useAutomatic(page);
  /** The dialog of a material is open: further codes mean nothing to it. */
  const [isAsking, draw] = React.useState(false);
  const asking = React.useRef(false);
  const setAsking = (isOpen: boolean): void => {
    asking.current = isOpen;
    draw(isOpen);
  };
  const { rows, total, paging } = work.lines;

  /** Has the user say how much of a material goes in, or comes out. True once the server has submitted the whole assembly with it. */
  const enter = async (material: AssemblyMaterial, scanCode: string, mode: ScanMode): Promise<boolean> => {
    const entered: Entered = {};
    let isComplete = false;
    const put = async (entry: MaterialEntry): Promise<void> => {
      const body = assembled(row, material, entry, scanCode, Boolean(automatic.isAutomatic));
      isComplete = (await page.read(call(momScan.submitScanResult, body))) === true;
    };
    const takeBack = (entry: MaterialEntry): Promise<void> =>
      page.read(call(momScan.submitCodeAssemblyRecoil, recoiled(row, material, entry, scanCode)));
    const send = (entry: MaterialEntry): Promise<boolean> =>
      sendOnce(entered, () => behindWait('正在加载中...', async () => (mode === 'scan' ? put : takeBack)(entry))).catch((reason) => {
        unit.Toast.show(reason);
        return false;
      });
    if (await ask(dialog(MaterialDialog, { row, material, mode }), send)) work.changed();
    return isComplete;
  };

  const codes = useCodes(async (scanCode, mode) => {
    if (asking.current) return;
    const material = await page.read(
      mode === 'scan'
        ? call(momCommon.scanClassifyCode, assemblyScan(row, scanCode))
        : call(momScan.scanCodeWaitRecoil, { ...onLine(row), scanCode }),
    );
    if (!material) return;
    setAsking(true);
    void enter(material, scanCode, mode).then((isComplete) => {
      setAsking(false);
      if (!isComplete) return;
      unit.Toast.show('自动提交成功');
      documentsChanged();
      close();
    });
  });

  const submit = (): void => {
    try {
      checkComplete(rows, total);
      onSubmit();
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  return (
    <ScanPageDialog
      opened
      isPaged
      title="扫码装配"
      iconList={['recoil', 'scan']}
      onPress={codes.openCamera}
      BottomComponent={<ScanBar {...automatic} onSubmit={submit} onCancel={close} />}
      close={close}
    >
      <CodeField isActive={!isAsking} onRead={codes.take} />
      <View style={[styles.row, styles.head]}>
        <Text style={[styles.place, styles.heading]}>序号</Text>
        <Text style={[styles.name, styles.heading]}>装配信息</Text>
        <Text style={[styles.count, styles.heading]}>作业量</Text>
      </View>
      <AboveBar>
        <KtDataList data={rows} renderItem={Line} onRefresh={() => void work.lines.refresh()} {...paging} />
      </AboveBar>
    </ScanPageDialog>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  head: { backgroundColor: role.page },
  place: { width: 40 },
  name: { flex: 1 },
  count: { width: 96, textAlign: 'right', fontWeight: '600' },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  heading: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.quiet },
});
