import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { ClassifiedCode } from '@/api/records/mom/loadings';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { CodeField } from '@/components/scanner/CodeField';
import { ScanPageDialog } from '@/screens/mom/kit/ScanPageDialog';
import { useCodes } from '@/screens/mom/kit/useCodes';
import type { ProcedureReport } from '../ProcedureReport';
import { classify } from './classify';

export interface ScannedBox {
  code: string;
  found: ClassifiedCode;
}

/** Asks for the code of a turnover box. */
export function BoxScan({ report, onSubmit, close }: Asked<ScannedBox> & { report: ProcedureReport }): React.ReactNode {
  /** A box was found: a code that a reader scans after that is ignored. */
  const isFound = React.useRef(false);
  const codes = useCodes(async (code) => {
    if (isFound.current) return;
    const [found] = await Promise.all([classify(report, code), report.readWaiting()]);
    if (found.appProdScanCodeLoadingScanCodeDto) throw '该条码不是周转箱';
    if (!found.prodContainerScanCodeDtoList?.length) throw '周转箱的货品信息不能为空';
    isFound.current = true;
    onSubmit({ code, found });
  });
  return (
    <ScanPageDialog title="周转箱信息" holds={false} iconList={['scan']} onPress={codes.openCamera} showButton={false} close={close}>
      <CodeField isActive onRead={codes.take} />
      <Text style={styles.hint}>请扫描周转箱的条码</Text>
    </ScanPageDialog>
  );
}

const styles = StyleSheet.create({ hint: { padding: 24, fontSize: 16, lineHeight: 22, textAlign: 'center', color: role.quiet } });
