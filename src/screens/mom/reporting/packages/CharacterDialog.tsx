import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { useIsWaiting } from '@/components/overlay/ToastLoading';
import { unit } from '@/core/unit';
import { math } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { withUnitName } from '@/vocabulary/quantities';
import { CodeField } from '@/components/scanner/CodeField';
import { FactsCard } from '../../kit/FactsCard';
import { ScanBar } from '../../kit/ScanBar';
import { ScanPageDialog } from '../../kit/ScanPageDialog';
import { useCodes } from '../../kit/useCodes';
import { useReports } from '../../kit/useReports';
import { withWaiting } from '../../kit/withWaiting';
import { characterReport, holdPiece, type PackageEnds } from './characterScan';

interface Props extends Asked<void> {
  row: LineProcedureRow;
  page: Page;
}

interface Values {
  quantity?: Choice;
}

const time = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD HH:mm');

/** Reports a package by the codes of its first and its last piece. */
export function CharacterDialog({ row, page, onSubmit, close }: Props): React.ReactNode {
  const [ends, draw] = React.useState<PackageEnds>({});
  const held = React.useRef(ends);
  const form = React.useRef<KtDialogPageList<Values>>(null);
  const { first, last } = ends;
  const [waitProductionQuantity = 0, setWaiting] = React.useState(row.waitProductionQuantity);
  const send = useReports(page, row);
  const isWaiting = useIsWaiting();

  const hold = (changed: PackageEnds): void => {
    held.current = changed;
    draw(changed);
    form.current?.replace({ quantity: changed.last?.quantity || '' });
  };

  const codes = useCodes(async (scanCode, mode) => {
    const { first: begin, last: end } = held.current;
    // The server doesn't know a piece any more that a colleague has packed meanwhile. Here it can be taken back all the same.
    if (mode === 'recoil' && [begin?.firstCode, end?.finalCode].includes(scanCode)) return hold({});
    const asked = {
      scanCode,
      procedureAttributeId: row.procedureAttributeId,
      manufactureOrderId: row.lineManufactureOrderId,
      firstCodeState: !held.current.first?.productId,
    };
    const found = await page.read(call(momProduction.scanCharacterPageCode, asked));
    if (!found) return;
    hold(holdPiece(held.current, found, mode));
  });

  const beginAnew = (reported: string): void => {
    hold({});
    setWaiting((waiting) => math.subtract(waiting, reported));
  };

  const known = { ...row, waitProductionQuantity };

  const submit = (): void =>
    codes.submit(async () => {
      const quantity = textOf(form.current?.values.quantity);
      // More pieces may wait than when the list was read.
      const latest = Number(quantity) > waitProductionQuantity ? await withWaiting(known, page) : known;
      setWaiting(latest.waitProductionQuantity);
      const report = characterReport(latest, held.current, quantity);
      if (!(await send('正在加载中...', call(momProduction.scanCharacterPageReport, report)))) return;
      codes.goOn({ onSubmit, beginAnew: () => beginAnew(quantity) });
    });

  const fields: FormField<Values>[] = [
    {
      type: 'input',
      title: '包装量',
      name: 'quantity',
      isMarked: true,
      number: 'byScreen',
      attr: { placeholder: '请输入包装量', suffix: last?.unitName ?? row.unitName ?? '' },
    },
  ];

  return (
    <ScanPageDialog
      title="字符码包装报产"
      holds={Boolean(first ?? last)}
      iconList={['recoil', 'scan']}
      onPress={codes.openCamera}
      BottomComponent={<ScanBar onSubmit={submit} />}
      close={close}
    >
      <CodeField isActive isSole={isWaiting} onRead={codes.take} />
      <ReadLeft read={() => withWaiting(known, page)} onRead={(now) => setWaiting(now.waitProductionQuantity)} />
      <FactsCard
        facts={[
          ['产品信息', last?.productName ?? row.productName],
          ['待包装量', withUnitName(waitProductionQuantity, row.unitName)],
          ['首件码', first?.firstCode ?? '请扫首件码'],
          ['首件时间', time(first?.firstCodeDate)],
          ['末件码', last?.finalCode ?? '请扫末件码'],
          ['末件时间', time(last?.finalCodeDate)],
        ]}
      />
      <KtDialogPageList<Values> ref={form} list={fields} />
    </ScanPageDialog>
  );
}
