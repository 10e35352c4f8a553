import { isYes } from '@/core/flags';
import React from 'react';
import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momScan } from '@/api/momScan';
import type { AssemblyMaterial } from '@/api/records/mom/assembly';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { AboveBar } from '@/components/base/SafeBottom';
import { KtDataList } from '@/components/list/KtDataList';
import { behindWait } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { type Asked, ask, dialog } from '@/documents/ask';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { type Entered, sendOnce, tell } from '@/documents/sendOnce';
import { CodeField } from '@/components/scanner/CodeField';
import { ScanBar, useAutomatic } from '../../kit/ScanBar';
import { ScanPageDialog } from '../../kit/ScanPageDialog';
import { type ScanMode, useCodes } from '../../kit/useCodes';
import { useReports } from '../../kit/useReports';
import { assembled, assemblyOf, assemblyScan, checkComplete, type MaterialEntry, onLine, recoiled } from './assemblyRules';
import { AssemblyWork } from './AssemblyWork';
import { ComponentLine, ComponentsHead } from './ComponentLine';
import { MaterialDialog } from './MaterialDialog';

interface Props extends Asked<void> {
  row: LineProcedureRow;
  page: Page;
}

/** Components are scanned into a product until each has reached its planned quantity. */
export function AssemblyDialog({ row, page, onSubmit, close }: Props): React.ReactNode {
  const [, redraw] = React.useReducer((count: number) => count + 1, 0);
  const [work] = React.useState(() => new AssemblyWork(row, page, redraw));
  React.useEffect(() => {
    work.open();
    return work.close;
  }, [work]);
  const automatic = useAutomatic(page);
  const send = useReports(page, row);
  const { rows, total, paging } = work.lines;

  /** Asks how much of a material goes in, or comes out. True if the server has then submitted the complete assembly. */
  const enter = async (material: AssemblyMaterial, scanCode: string, mode: ScanMode): Promise<boolean> => {
    const entered: Entered = {};
    let isComplete = false;
    let { told } = work;
    const put = async (entry: MaterialEntry): Promise<void> => {
      const body = assembled(row, material, entry, scanCode, automatic.isChosen);
      isComplete = isYes(await page.read(call(momScan.submitScanResult, body)));
    };
    const takeBack = (entry: MaterialEntry): Promise<void> =>
      page.read(call(momScan.submitCodeAssemblyRecoil, recoiled(row, material, entry, scanCode)));
    const move = (entry: MaterialEntry): Promise<boolean> => {
      ({ told } = work);
      return sendOnce(entered, () => behindWait('正在加载中...', async () => (mode === 'scan' ? put : takeBack)(entry))).catch(tell);
    };
    const isDone = await ask(dialog(MaterialDialog, { row, material, mode }), move);
    if (isDone || entered.isInDoubt) work.changed(told);
    return isComplete;
  };

  /** Codes that were scanned meanwhile belong to the next assembly. */
  const beginAnew = (): void => void work.lines.reload();

  const codes = useCodes(async (scanCode, mode, all) => {
    const material = await page.read(
      mode === 'scan'
        ? call(momCommon.scanClassifyCode, assemblyScan(row, scanCode))
        : call(momScan.scanCodeWaitRecoil, { ...onLine(row), scanCode }),
    );
    if (!material) return;
    void all.whileAsking(enter(material, scanCode, mode)).then((isComplete) => {
      if (!isComplete) return;
      unit.Toast.show('自动提交成功');
      documentsChanged();
      if (all.hasMore) beginAnew();
      else close();
    });
  });

  const submit = (): void =>
    codes.submit(async () => {
      checkComplete(rows, total);
      const isSent = await send('正在加载中...', call(momScan.scanCodeAssemblyOutput, assemblyOf(row))).catch((refusal: unknown) => {
        // The assembly may have been submitted all the same, or by a colleague. Then the next assembly begins, which is empty.
        void work.lines.readAgain();
        throw refusal;
      });
      if (isSent) codes.goOn({ onSubmit, beginAnew });
    });

  return (
    <ScanPageDialog
      holds={false}
      isPaged
      title="扫码装配"
      iconList={['recoil', 'scan']}
      onPress={codes.openCamera}
      BottomComponent={<ScanBar choice={automatic} onSubmit={submit} />}
      close={close}
    >
      <CodeField isActive={!codes.isAsking} onRead={codes.take} />
      <ComponentsHead />
      <AboveBar>
        <KtDataList
          data={rows}
          renderItem={({ item: { productName, assemblyQuantity, planQuantity }, index }) => (
            <ComponentLine index={index} name={productName} done={assemblyQuantity} planned={planQuantity} />
          )}
          onRefresh={() => void work.lines.refresh()}
          {...paging}
        />
      </AboveBar>
    </ScanPageDialog>
  );
}
