import React from 'react';
import { Text } from 'react-native';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { behindWait } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Asked } from '@/documents/ask';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { type Entered, sendOnce, tell } from '@/documents/sendOnce';
import { CodeField } from '@/components/scanner/CodeField';
import { ScanBar, useAutomatic } from '../../kit/ScanBar';
import { ScanPageDialog } from '../../kit/ScanPageDialog';
import { useCodes } from '../../kit/useCodes';
import { type CountedPackage, countPackage, fillsPackage, packageReport } from './packageScan';

interface Props extends Asked<void> {
  row: LineProcedureRow;
  page: Page;
}

const columns: TableColumn<CountedPackage>[] = [
  { name: '序号', width: 48, render: ({ index }) => index + 1 },
  { name: '包装信息', render: ({ row }) => <Text numberOfLines={3}>{row.productName || '-'}</Text> },
  { name: '作业量', width: 96, render: ({ row }) => `${row.count || 0}/${row.quantity || 0}` },
];

/** Packages whose codes are scanned, once for every unit that is packed. */
export function PackageDialog({ row, page, onSubmit, close }: Props): React.ReactNode {
  const [entries, draw] = React.useState<CountedPackage[]>([]);
  /** Several codes may have been read before the next drawing. */
  const held = React.useRef(entries);
  const automatic = useAutomatic(page);
  const entered = React.useRef<Entered>({});

  const hold = (changed: CountedPackage[]): void => {
    held.current = changed;
    draw(changed);
  };

  /** The packer's reports and the automatic ones are one: after a lost answer, neither may send the same packages unasked. */
  const report = async (): Promise<boolean> => {
    const body = packageReport(row, held.current);
    try {
      return await sendOnce(entered.current, () => behindWait('正在提交中...', () => page.read(call(momProduction.scanPageReport, body))));
    } catch (refusal) {
      documentsChanged();
      throw refusal;
    }
  };

  /** The page stays open for the next package. */
  const reportFull = async (): Promise<void> => {
    if (!(await report())) return;
    hold([]);
    unit.Toast.show('操作成功');
    documentsChanged();
  };

  const codes = useCodes(async (scanCode, mode) => {
    const { lineManufactureOrderId: manufactureOrderId, procedureAttributeId } = row;
    const found = await page.read(call(momProduction.scanPageCode, { scanCode, procedureAttributeId, manufactureOrderId }));
    if (!found) return;
    const before = held.current;
    hold(countPackage(before, found, mode));
    if (mode === 'scan' && automatic.isChosen && fillsPackage(before, held.current, found)) await reportFull();
  });

  const submit = (): void =>
    void unlessBusy(held, async () => {
      if (await report()) onSubmit();
    }).catch(tell);

  return (
    <ScanPageDialog
      title="包装码报产"
      holds={entries.length > 0}
      iconList={['recoil', 'scan']}
      onPress={codes.openCamera}
      BottomComponent={<ScanBar choice={automatic} onSubmit={submit} />}
      close={close}
    >
      <CodeField isActive onRead={codes.take} />
      <KtTable columns={columns} data={entries} />
    </ScanPageDialog>
  );
}
