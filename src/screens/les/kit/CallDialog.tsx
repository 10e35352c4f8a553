import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { LineInput } from '@/components/base/LineInput';
import { Lines } from '@/components/base/Lines';
import { KtDialog } from '@/components/form/KtDialog';
import { role } from '@/components/theme';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import type { CallLine } from './callLines';
import { type Haste, hasteFields } from './urgency';

export interface Called<Line> {
  lines: Line[];
  haste: Haste;
}

interface Props<Line> extends Asked<Called<Line>> {
  title: string;
  lines: Line[];
  /** Reads the lines again, of which colleagues may have called or taken a part. */
  readLines: () => Promise<Line[]>;
  /** By what a line is found again. */
  id: keyof Line;
  /** The first values of the rows for the urgency. Without them, the dialog doesn't ask for it. */
  haste?: Haste;
}

interface State<Line> {
  lines: Line[];
  /** The lines as they were read last. */
  read: Line[];
}

/** Asks how much of the given lines is called or taken. Lines can be left out. The caller of this dialog checks the quantities. */
export class CallDialog<Line extends CallLine> extends React.Component<Props<Line>, State<Line>> {
  override state = { lines: this.props.lines, read: this.props.lines };

  /** Typed quantities stay, untouched ones are what is left by now. Lines of which nothing can be called any more go. */
  private update = (now: Line[]): void =>
    this.setState(({ lines, read }) => ({
      read: now,
      lines: lines.flatMap((line) => {
        const [before, left] = [read, now].map((all) => all.find((each) => isSame(each[this.props.id], line[this.props.id])));
        return left ? [line.num === before?.num ? left : { ...left, num: line.num }] : [];
      }),
    }));

  private replace = (line: Line, by: Line[]): void =>
    this.setState(({ lines }) => ({ lines: lines.flatMap((each) => (each === line ? by : [each])) }));

  private renderLine = (line: Line): React.ReactNode => {
    const name = line.productName || '-';
    return (
      <View style={styles.line}>
        <View style={styles.what}>
          <Text style={styles.name}>{name}</Text>
          {line.note && <Text style={styles.note}>{line.note}</Text>}
        </View>
        <LineInput
          isBoxed
          accessibilityLabel={`${name}数量`}
          placeholder="请填写"
          keyboardType="numeric"
          maxLength={12}
          selectTextOnFocus
          value={line.num}
          onEnter={(text) => this.replace(line, [{ ...line, num: text.trim() }])}
        />
        <Text style={styles.unit}>{line.unitName}</Text>
        <DeleteIcon name={name} onPress={() => this.replace(line, [])} style={styles.bin} />
      </View>
    );
  };

  override render(): React.ReactNode {
    const { title, haste, readLines, onSubmit, close } = this.props;
    const { lines, read } = this.state;
    return (
      <KtDialog<Haste>
        title={title}
        holds={() => !unit.isEqual(lines, read)}
        list={haste && hasteFields}
        values={haste}
        onSubmit={(entered) => onSubmit({ lines: this.state.lines, haste: entered })}
        close={close}
      >
        <ReadLeft read={readLines} onRead={this.update} />
        <View style={styles.head}>
          <Text style={styles.heading}>物料信息</Text>
          <Text style={styles.heading}>数量</Text>
        </View>
        <Lines lines={lines} draw={this.renderLine} />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 12, paddingVertical: 8 },
  heading: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.quiet },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  what: { flex: 1 },
  note: { fontSize: 12, lineHeight: 18, color: role.danger },
  name: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  unit: { minWidth: 28, fontSize: 14, color: role.quiet },
  // The area to press is larger than the icon, which ends where the text does.
  bin: { alignItems: 'center', marginRight: -12 },
});
