import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Drawing } from '@/api/records/les/drawings';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import type { Asked } from '@/documents/ask';

interface Props extends Asked<Drawing[]> {
  title: string;
  drawings: Drawing[];
  /** Some of them can be ticked. Otherwise it is about all. */
  picks?: boolean;
}

interface BoxProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
}

const Box = ({ label, isChosen, onPress }: BoxProps): React.ReactNode => (
  <Touch accessibilityRole="checkbox" aria-checked={isChosen} accessibilityLabel={label} onPress={onPress} style={styles.box}>
    <Tick isChosen={isChosen} />
  </Touch>
);

/** Shows the drawings of a plan, and answers with those that are ticked. */
export function DrawingsDialog({ title, drawings, picks, onSubmit, close }: Props): React.ReactNode {
  const [ticked, tick] = React.useState<Drawing[]>([]);
  const isAll = drawings.length > 0 && ticked.length === drawings.length;
  const boxes: TableColumn<Drawing> = {
    width: 56,
    renderHeader: () => <Box label="全选" isChosen={isAll} onPress={() => tick(isAll ? [] : drawings)} />,
    render: ({ row }) => {
      const isChosen = ticked.includes(row);
      const press = (): void => tick(drawings.filter((each) => (each === row ? !isChosen : ticked.includes(each))));
      return <Box label={`选择${row.drawingName ?? ''}`} isChosen={isChosen} onPress={press} />;
    },
  };
  return (
    <KtDialog title={title} onSubmit={() => onSubmit(ticked)} close={close}>
      <View style={styles.table}>
        <KtTable<Drawing>
          columns={[
            ...(picks ? [boxes] : []),
            { name: '序号', width: 64, render: ({ index }) => index + 1 },
            { name: '文件图纸名称', align: 'left', render: ({ row }) => row.drawingName || '-' },
          ]}
          data={drawings}
        />
        {!drawings.length && <KtListEmptyView desc="没有文件图纸" />}
      </View>
    </KtDialog>
  );
}

const styles = StyleSheet.create({ table: { marginTop: 8 }, box: { alignItems: 'center', justifyContent: 'center' } });
