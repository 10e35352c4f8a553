import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Layer } from '@/core/overlay/Layer';
import { TextTips } from '../base/TextTips';
import { Tick } from '../base/Tick';
import { Touch } from '../base/Touch';
import { KtDialog } from '../form/KtDialog';
import { role } from '../theme';
import type { ProductLine } from './KtProductItem';
import { KtProductList } from './KtProductList';
import { KtTextItems, type TextRow } from './KtTextItem';

/** A sum that shows its parts when it is pressed. The first part, the budget, stands out. */
export function sumRow(label: string, total: string | undefined, parts: { label: string; value?: string }[]): TextRow {
  if (!parts.length) return { label, value: total };
  const tips = (): React.ReactNode =>
    parts.map((part, index) => (
      <Text key={part.label} style={[styles.tip, index === 0 && styles.budget]}>
        {part.label}：{part.value ?? '-'}
      </Text>
    ));
  return {
    label,
    render: () => <TextTips value={total ?? '-'} numberOfLines={1} placement="top-end" textStyle={styles.link} TipsComponent={tips} />,
  };
}

interface Props {
  /** Number of the part. */
  number?: string;
  isChosen: boolean;
  /** Without it, the part cannot be chosen. */
  onChoose?: () => void;
  rows: TextRow[];
  equipment: ProductLine[];
  /** Says how many pieces of equipment there are. */
  isCounted: boolean;
}

/** Shows all equipment in a dialog. */
function showEquipment(equipment: ProductLine[]): void {
  const layer = Layer.show(() => (
    <KtDialog title="设备详情" holds={false} showButton={false} close={() => layer.close()}>
      <KtProductList list={equipment} />
    </KtDialog>
  ));
}

/** A part of a project: its number, its facts and its equipment. A press on the number chooses the part. */
export function KtPartCard({ number, isChosen, onChoose, rows, equipment, isCounted }: Props): React.ReactNode {
  const title = (
    <>
      {onChoose && <Tick isChosen={isChosen} />}
      <Text style={styles.label}>子项目单号</Text>
      <Text numberOfLines={1} style={styles.number}>
        {number}
      </Text>
    </>
  );
  const list = <KtProductList list={equipment} style={styles.clear} />;
  return (
    <View style={styles.card}>
      {onChoose ? (
        <Touch
          accessibilityRole="radio"
          aria-checked={isChosen}
          accessibilityLabel={`子项目单号${number ?? ''}`}
          onPress={onChoose}
          style={styles.title}
        >
          {title}
        </Touch>
      ) : (
        <View style={styles.title}>{title}</View>
      )}
      <KtTextItems rows={rows} />
      {equipment.length > 1 ? (
        <Touch accessibilityRole="button" accessibilityLabel="查看设备" onPress={() => showEquipment(equipment)}>
          {list}
        </Touch>
      ) : (
        equipment.length > 0 && list
      )}
      {isCounted && equipment.length > 0 && (
        <Text style={styles.count}>
          共<Text style={styles.figure}>{equipment.length}</Text>个设备
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 8, backgroundColor: role.surface },
  title: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  label: { fontSize: 14, color: role.quiet },
  number: { flex: 1, fontSize: 14, fontWeight: '600', color: role.ink },
  link: { color: role.action },
  tip: { fontSize: 14, lineHeight: 24, color: role.ink },
  budget: { color: role.amount },
  /** The background of a pressed list has to show through. */
  // oxlint-disable-next-line react-native/no-color-literals -- no colour at all.
  clear: { backgroundColor: 'transparent' },
  count: { paddingHorizontal: 12, paddingBottom: 8, fontSize: 14, lineHeight: 20, textAlign: 'right', color: role.quiet },
  figure: { fontWeight: '600', color: role.ink },
});
