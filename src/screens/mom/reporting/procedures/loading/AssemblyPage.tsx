import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { momScan } from '@/api/momScan';
import type { RelatedComponent } from '@/api/records/mom/loadings';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { tell } from '@/documents/sendOnce';
import { CodeField } from '@/components/scanner/CodeField';
import { procedureOf, stationOf } from '@/screens/mom/kit/rows';
import { ScanBar, useAutomatic } from '@/screens/mom/kit/ScanBar';
import { ScanPageDialog } from '@/screens/mom/kit/ScanPageDialog';
import { type Codes, useCodes } from '@/screens/mom/kit/useCodes';
import { useReports } from '@/screens/mom/kit/useReports';
import { assemblyOf } from '../../assembly/assemblyRules';
import { ComponentLine, ComponentsHead } from '../../assembly/ComponentLine';
import type { ProcedureReport } from '../ProcedureReport';
import { classify } from './classify';

const doneOf = ({ relNum, productAssemblyQuantity }: RelatedComponent): number => Number(relNum ?? productAssemblyQuantity ?? 0);

const isComplete = (components: RelatedComponent[]): boolean =>
  components.length > 0 && components.every((component) => doneOf(component) >= Number(component.productPlanQuantity ?? 0));

/** Puts a product together: each scanned code is a component. */
export function AssemblyPage({ report, onSubmit, close }: Asked<void> & { report: ProcedureReport }): React.ReactNode {
  /** The components after the last scan, without the one that the main code stands for. */
  const [components, setComponents] = React.useState<RelatedComponent[]>([]);
  const { row, page } = report;
  const automatic = useAutomatic(page);
  const send = useReports(page, row);

  const submitWhole = async (all: Codes): Promise<void> => {
    const isSent = await send('正在加载中...', call(momScan.scanCodeAssemblyOutput, assemblyOf(row)));
    if (isSent) all.goOn({ onSubmit, beginAnew: () => setComponents([]) });
  };

  const codes = useCodes(async (code, _mode, all) => {
    const { scanCodeAssemblyProductDtoList: found } = await classify(report, code);
    if (!found?.length) throw '该条码不是当前装配的零件';
    const others = found.filter(({ scanCodeMaterial }) => scanCodeMaterial !== 'MAIN_CODE_MATERIAL');
    setComponents(others);
    // The code is counted, whatever becomes of the submission.
    if (automatic.isChosen && isComplete(others)) await submitWhole(all).catch(tell);
  });

  /** Before the first scan, the components are unknown, and the server decides whether they are complete. */
  const submit = (): void =>
    codes.submit(async () => {
      if (components.length && !isComplete(components)) throw '全部扫完装配信息的作业量才可以提交';
      await submitWhole(codes);
    });

  const bottom = (
    <View style={styles.bottom}>
      <Text style={styles.fact}>工位信息:{stationOf(row)}</Text>
      <Text style={styles.fact}>工序名称:{procedureOf(row)}</Text>
      <ScanBar choice={automatic} onSubmit={submit} />
    </View>
  );
  return (
    <ScanPageDialog title="扫码装配" holds={false} iconList={['scan']} onPress={codes.openCamera} BottomComponent={bottom} close={close}>
      <CodeField isActive onRead={codes.take} />
      <Text style={styles.fact}>产品信息:{row.productName || row.outputProductName || ''}</Text>
      {components.length > 0 && <ComponentsHead />}
      {components.map((component, index) => (
        <ComponentLine
          key={component.productId ?? index}
          index={index}
          name={component.productName}
          done={doneOf(component)}
          planned={component.productPlanQuantity}
        />
      ))}
    </ScanPageDialog>
  );
}

const styles = StyleSheet.create({
  bottom: { paddingTop: 8, backgroundColor: role.surface },
  fact: { paddingHorizontal: 12, paddingVertical: 4, fontSize: 14, lineHeight: 20, color: role.ink },
});
