import React from 'react';
import { Text } from 'react-native';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { tell } from '@/documents/sendOnce';
import { CodeField } from '@/components/scanner/CodeField';
import { ScanBar, useAutomatic } from '../../kit/ScanBar';
import { ScanPageDialog } from '../../kit/ScanPageDialog';
import { useCodes } from '../../kit/useCodes';
import { useReports } from '../../kit/useReports';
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

/** Reports packages. The code of a package is scanned once for every unit that is packed. */
export function PackageDialog({ row, page, onSubmit, close }: Props): React.ReactNode {
  const [entries, draw] = React.useState<CountedPackage[]>([]);
  /** The latest packages: several codes may be read before the next drawing. */
  const held = React.useRef(entries);
  const automatic = useAutomatic(page);
  const send = useReports(page, row);

  const hold = (changed: CountedPackage[]): void => {
    held.current = changed;
    draw(changed);
  };

  /** Sends a report, by the packer's button or automatically. */
  const report = (): Promise<boolean> => send('正在提交中...', call(momProduction.scanPageReport, packageReport(row, held.current)));

  const beginAnew = (): void => hold([]);

  const codes = useCodes(async (scanCode, mode, all) => {
    const { lineManufactureOrderId: manufactureOrderId, procedureAttributeId } = row;
    const found = await page.read(call(momProduction.scanPageCode, { scanCode, procedureAttributeId, manufactureOrderId }));
    if (!found) return;
    const before = held.current;
    hold(countPackage(before, found, mode));
    if (mode !== 'scan' || !automatic.isChosen || !fillsPackage(before, held.current, found)) return;
    // The code is counted, whatever becomes of the report.
    const isSent = await report().catch(tell);
    if (isSent) all.goOn({ beginAnew });
  });

  const submit = (): void =>
    codes.submit(async () => {
      if (await report()) codes.goOn({ onSubmit, beginAnew });
    });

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
