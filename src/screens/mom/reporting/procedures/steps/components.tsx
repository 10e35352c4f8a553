import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImportedComponent } from '@/api/records/mom/procedureReports';
import { TextButton } from '@/components/base/TextButton';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { waitToOpen } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { ask, type Asked, dialog } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import type { ProcedureReport } from '../ProcedureReport';

const factsOf = (component: ImportedComponent): Fact[] => [
  ['零组件编号', component.materialProductNo],
  ['版次', component.edition],
  ['数量', component.quantity],
  ['合格证号', component.qualifiedNoList?.join('、')],
  ['零件编号', component.materialSortNo?.join('、')],
];

const ComponentsDialog = ({ components, close }: Asked<void> & { components: ImportedComponent[] }): React.ReactNode => (
  <KtDialog title="零组件信息" holds={false} showButton={false} close={close}>
    {components.map((component, index) => (
      <KtTextList key={index} title={component.materialProductName || '-'} list={factsOf(component).map(toRow)} />
    ))}
    {!components.length && <KtListEmptyView />}
  </KtDialog>
);

/** Only pieces of imported orders have certificates about their components. */
export const hasComponents = ({ row }: ProcedureReport): boolean => row.orderType === 'ZADUR_IMPORT';

/** The row of a form that shows the components. `sortNo` is the chosen piece; without a piece there are no components. */
export const componentsField = (report: ProcedureReport, sortNo: () => string): FormField => {
  const open = async (): Promise<void> => {
    const piece = sortNo();
    try {
      const components = piece ? await waitToOpen('正在加载中...', () => report.components(piece)) : [];
      await ask(dialog(ComponentsDialog, { components }), async () => true);
    } catch (reason) {
      unit.Toast.show(reason);
    }
  };
  const Control = (): React.ReactNode => (
    <View style={styles.right}>
      <TextButton title="查看 >" accessibilityLabel="零组件信息" onPress={() => void open()} />
    </View>
  );
  return { type: 'control', title: '零组件信息', name: 'components', attr: { Control } };
};

const styles = StyleSheet.create({ right: { alignItems: 'flex-end' } });
