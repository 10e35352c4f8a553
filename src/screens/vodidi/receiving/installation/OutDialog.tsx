import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { LineInput } from '@/components/base/LineInput';
import { Touch } from '@/components/base/Touch';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { KtDialog } from '@/components/form/KtDialog';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { type OutLine, unitOf } from './outLines';

interface Props extends Asked<OutLine[]> {
  title: '出库' | '退回';
  lines: OutLine[];
  /** Reads the lines again, with what is left of them now. */
  readLines: () => Promise<OutLine[]>;
}

const entryOf = ({ checkedIndex, productInfoNum }: OutLine): unknown => [checkedIndex, productInfoNum];

/** How much of each line is issued, or taken back. Another product of its class may take a line's place. */
export class OutDialog extends React.Component<Props, { lines: OutLine[] }> {
  override state = { lines: this.props.lines };

  private edit(index: number, change: Partial<OutLine>): void {
    this.setState(({ lines }) => ({ lines: lines.map((line, place) => (place === index ? { ...line, ...change } : line)) }));
  }

  /** Says how much is left of each line. Entered quantities stay. */
  private update = (now: OutLine[]): void => {
    const isSame = ({ item }: OutLine, other: OutLine): boolean =>
      item.storageOutPlanItemId === other.item.storageOutPlanItemId && item.storageOutItemId === other.item.storageOutItemId;
    this.setState(({ lines }) => ({
      lines: lines.map((line) => ({ ...line, sy_planCount: now.find((other) => isSame(line, other))?.sy_planCount ?? line.sy_planCount })),
    }));
  };

  private renderPicker = ({ list, checkedIndex }: OutLine, index: number): void => {
    const items = list
      .map(({ productInfo }, place) => ({ label: productInfo, value: place }))
      .filter(({ value }) => value !== checkedIndex);
    showPicker({ items, placeholder: '更换货品', onSubmit: ({ value }) => this.edit(index, { checkedIndex: value }) });
  };

  private columns: TableColumn<OutLine>[] = [
    {
      name: '货品信息',
      align: 'left',
      render: ({ row, index }) => (
        <Touch
          accessibilityRole="button"
          accessibilityLabel="更换货品"
          disabled={row.list.length < 2}
          onPress={() => this.renderPicker(row, index)}
        >
          <Text style={styles.text}>{row.list[row.checkedIndex]?.productInfo}</Text>
          {row.list.length > 1 && <Text style={styles.link}>更换货品</Text>}
        </Touch>
      ),
    },
    {
      name: `${this.props.title}量`,
      width: 100,
      render: ({ row, index }) => (
        <LineInput
          accessibilityLabel={`${row.list[row.checkedIndex]?.productInfo ?? ''} ${this.props.title}量`}
          keyboardType="decimal-pad"
          selectTextOnFocus
          value={row.productInfoNum}
          onEnter={(productInfoNum) => this.edit(index, { productInfoNum })}
          isBoxed
        />
      ),
    },
    { name: '可操作量', width: 76, render: ({ row }) => `${row.sy_planCount}${unitOf(row.item)}` },
  ];

  override render(): React.ReactNode {
    const { title, readLines, onSubmit, close } = this.props;
    const { lines } = this.state;
    const isChanged = !unit.isEqual(lines.map(entryOf), this.props.lines.map(entryOf));
    return (
      <KtDialog title={title} holds={isChanged} close={close} onSubmit={() => onSubmit(lines)}>
        <ReadLeft read={readLines} onRead={this.update} />
        <KtPolicyTable columns={this.columns} data={lines} />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  link: { fontSize: 12, lineHeight: 20, color: role.action },
});
