import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SubProject } from '@/api/records/specialSales/maintenance';
import { TextTips } from '@/components/base/TextTips';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextItems, type TextRow } from '@/components/card/KtTextItem';
import { KtDialog } from '@/components/form/KtDialog';
import { color, role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { equipmentLine, partFacts, type Spending, spendingOf } from './subProjects';

interface Props {
  part: SubProject;
  /** The title of the tab under which its project is shown. */
  tabTitle: string;
  /** The one that is to be started or ended. */
  isChosen: boolean;
  /** Nothing can be done with it without this. */
  onChoose?: () => void;
  /** Says how many pieces of equipment there are. */
  isCounted: boolean;
}

function spendingRow({ label, total, parts }: Spending): TextRow {
  if (!parts.length) return { label, value: total };
  const tips = (): React.ReactNode =>
    parts.map((part, index) => (
      <Text key={part.label} style={[styles.tip, index === 0 && styles.budget]}>
        {part.label}：{part.value}
      </Text>
    ));
  return {
    label,
    render: () => <TextTips value={total} numberOfLines={1} placement="top-end" textStyle={styles.link} TipsComponent={tips} />,
  };
}

/** Equipment in full, where there is more than fits beside the rest. */
function showEquipment(items: SubProject['itemDtoList']): void {
  const layer = Layer.show(() => (
    <KtDialog opened title="设备详情" showButton={false} close={() => layer.close()}>
      <KtProductList list={(items ?? []).map(equipmentLine)} />
    </KtDialog>
  ));
}

/** A part of a project: its number, which chooses it, when, by whom and for how much it is carried out, and its equipment. */
export function SubProjectCard({ part, tabTitle, isChosen, onChoose, isCounted }: Props): React.ReactNode {
  const items = part.itemDtoList ?? [];
  const spending = spendingOf(part, tabTitle);
  const title = (
    <>
      {onChoose && <Tick isChosen={isChosen} />}
      <Text style={styles.label}>子项目单号</Text>
      <Text numberOfLines={1} style={styles.number}>
        {part.sonProjectNo}
      </Text>
    </>
  );
  const list = <KtProductList list={items.map(equipmentLine)} style={styles.clear} />;
  return (
    <View style={styles.card}>
      {onChoose ? (
        <Touch
          accessibilityRole="radio"
          aria-checked={isChosen}
          accessibilityLabel={`子项目单号${part.sonProjectNo ?? ''}`}
          onPress={onChoose}
          style={styles.title}
        >
          {title}
        </Touch>
      ) : (
        <View style={styles.title}>{title}</View>
      )}
      <KtTextItems rows={[...partFacts(part, tabTitle), ...(spending ? [spendingRow(spending)] : [])]} />
      {items.length > 1 ? (
        <Touch accessibilityRole="button" accessibilityLabel="查看设备" onPress={() => showEquipment(items)}>
          {list}
        </Touch>
      ) : (
        items.length > 0 && list
      )}
      {isCounted && items.length > 0 && (
        <Text style={styles.count}>
          共<Text style={styles.figure}>{items.length}</Text>个设备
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
  budget: { color: color.main2 },
  /** The ground of a pressed list shines through. */
  // oxlint-disable-next-line react-native/no-color-literals -- no colour at all.
  clear: { backgroundColor: 'transparent' },
  count: { paddingHorizontal: 12, paddingBottom: 8, fontSize: 14, lineHeight: 20, textAlign: 'right', color: role.quiet },
  figure: { fontWeight: '600', color: role.ink },
});
