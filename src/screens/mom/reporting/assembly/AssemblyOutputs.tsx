import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import { momScan } from '@/api/momScan';
import type { AssemblyOutput } from '@/api/records/mom/assembly';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { Icon } from '@/components/base/Icon';
import { Lines } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import { KtDialog } from '@/components/form/KtDialog';
import { role } from '@/components/theme';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { enteredFor, sendChange } from '@/documents/sendOnce';
import { orderCaption } from '../../kit/caption';
import { FactsCard } from '../../kit/FactsCard';
import { lineNameOf, procedureOf, shiftOf, stationOf } from '../../kit/rows';

interface Props extends Asked<void> {
  row: LineProcedureRow;
  page: Page;
  outputs: AssemblyOutput[];
  /** Reads them again, as they are now. */
  readOutputs: () => Promise<AssemblyOutput[]>;
}

/** What was put together so far. Each code can be printed again. */
export function AssemblyOutputs({ row, page, outputs, readOutputs, close }: Props): React.ReactNode {
  const [now, setNow] = React.useState(outputs);

  const print = (output: AssemblyOutput): void => {
    const reprint = call(momScan.reprintCode, { id: output.id, prodLineId: row.prodLineId });
    void sendChange(enteredFor(output), reprint, { permission: page.permissions.perSearchRel, wait: '正在加载中...', done: '操作成功' });
  };

  const drawOutput = (output: AssemblyOutput): React.ReactNode => (
    <FactsCard
      facts={[
        ['产品信息', output.productName],
        ['产品序列号', output.sortNo],
        ['工序名称', procedureOf(row)],
        ['设备名称', stationOf(row)],
        [orderCaption(), output.manufactureSn],
        ['生产线名称', lineNameOf(row)],
        ['班次时间', shiftOf(row)],
        ['报产时间', unit.formatDate(output.operateDate, 'YYYY.MM.DD HH:mm')],
      ]}
    >
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`打印${output.sortNo ?? ''}`}
        onPress={() => print(output)}
        style={styles.print}
      >
        <Icon name="print" style={styles.icon} />
        <Text style={styles.count}>{now.find(({ id }) => isSame(id, output.id))?.printCount || 0}</Text>
      </Touch>
    </FactsCard>
  );

  return (
    <KtDialog title="装配量详情" holds={false} showButton={false} close={close}>
      <ReadLeft read={readOutputs} onRead={setNow} />
      {/* The rows stay the same objects: what was sent for each is remembered by them. */}
      <Lines lines={outputs} draw={drawOutput} />
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  print: { width: 64, alignItems: 'center', justifyContent: 'center', gap: 4 },
  icon: { fontSize: 24, color: role.action },
  count: { fontSize: 14, fontWeight: '600', color: role.ink },
});
