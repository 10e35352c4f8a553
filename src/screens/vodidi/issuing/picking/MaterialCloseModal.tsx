import React from 'react';
import { reckoned } from '@/core/unit/money';
import { StyleSheet, Text, View } from 'react-native';
import { LineInput } from '@/components/base/LineInput';
import { Lines, type Place } from '@/components/base/Lines';
import { KtProductItem } from '@/components/card/KtProductItem';
import { KtDialog } from '@/components/form/KtDialog';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { stockOutLine } from '../stockOutLines';
import { type ClosingRow, type Figure, leastOffcut, leavesOffcut, lossOf } from './closing';
import { shownQuantity } from '@/vocabulary/quantities';
import { unit } from '@/core/unit';

interface Props extends Asked<ClosingRow[]> {
  rows: ClosingRow[];
  isProject: boolean;
}

type Entry = 'scrapCount' | 'otherCount';

/** "结案": how much of each material comes back as offcuts, and how much was lost. */
export class MaterialCloseModal extends React.Component<Props, { rows: ClosingRow[] }> {
  override state = { rows: this.props.rows };

  private enter(place: number, entry: Entry, text: string): void {
    this.setState(({ rows }) => ({ rows: rows.map((row, index) => (index === place ? { ...row, [entry]: text.trim() } : row)) }));
  }

  private renderEntry(title: string, entry: Entry, row: ClosingRow, place: number, placeholder?: string): React.ReactNode {
    return (
      <View style={styles.entry}>
        <Text style={styles.title}>{title}</Text>
        <LineInput
          accessibilityLabel={`${row.lines[0]?.productName ?? ''}${title}`}
          keyboardType="numeric"
          value={row[entry]}
          placeholder={placeholder}
          onEnter={(text) => this.enter(place, entry, text)}
          isBoxed
        />
      </View>
    );
  }

  private renderRow = (row: ClosingRow, { index: place }: Place): React.ReactNode => {
    const [line = {}] = row.lines;
    const { convertRatio, convertUnitName, unitName } = line;
    /** The quantity in both units, if the material has two. */
    const closeNum = (label: string, figure: Figure, convertedFigure: Figure) => {
      const total = (name: Figure) => reckoned(unit.math.add, ...row.lines.map((planned) => planned[name]));
      const converted = convertRatio ? `${shownQuantity(total(convertedFigure), convertUnitName)} ` : '';
      return { label, value: `${converted}${shownQuantity(total(figure), unitName)}` };
    };
    const least = leastOffcut(row);
    const expandList = [
      closeNum('计划量', 'planCount', 'convertPlanNum'),
      closeNum('出库量', 'outPlanCount', 'convertOutPlanCount'),
      closeNum('退回量', 'untreadCount', 'convertUntreadCount'),
      { label: '损耗量', value: `${lossOf(row)}${unitName ?? ''}` },
    ];
    return (
      <View style={styles.row}>
        <KtProductItem data={{ ...stockOutLine(line, ''), quantity: '', expandList }} />
        {leavesOffcut(row) && this.renderEntry('边角料', 'scrapCount', row, place, least ? `≥${least}` : undefined)}
        {this.props.isProject && this.renderEntry('其它废品', 'otherCount', row, place)}
      </View>
    );
  };

  override render(): React.ReactNode {
    const { onSubmit, close } = this.props;
    return (
      <KtDialog title="结案" holds={this.state.rows !== this.props.rows} onSubmit={() => onSubmit(this.state.rows)} close={close}>
        <Lines lines={this.state.rows} draw={this.renderRow} />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  row: { marginTop: 8, paddingBottom: 8, backgroundColor: role.surface },
  entry: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 12, paddingHorizontal: 16, paddingVertical: 4 },
  title: { fontSize: 14, color: role.ink },
});
