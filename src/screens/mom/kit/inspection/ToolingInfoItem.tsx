import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { UsedTooling } from '@/api/records/mom/inspections';
import { TextButton } from '@/components/base/TextButton';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import type { ControlProps, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { ask, type Asked, dialog } from '@/documents/ask';
import { isUsed } from './toolings';

interface Settings {
  /** Tools without a number can be ticked, too. */
  hasUnnumbered?: boolean;
}

interface DialogProps extends Asked<UsedTooling[]>, Settings {
  toolings: UsedTooling[];
  readonly?: boolean;
}

function ToolingInfoDialog({ toolings, readonly = false, hasUnnumbered = false, onSubmit, close }: DialogProps): React.ReactNode {
  const [pieces, setPieces] = React.useState(toolings);
  const turn = (piece: UsedTooling): void =>
    setPieces(pieces.map((each) => (each === piece ? { ...each, usedState: isUsed(each) ? 'TO_BE_USED' : 'USED' } : each)));
  const renderPiece = (piece: UsedTooling, index: number): React.ReactNode =>
    (piece.toolingNo || hasUnnumbered) && (
      <Touch
        key={index}
        accessibilityRole="checkbox"
        accessibilityLabel={`${piece.toolingName ?? ''} ${piece.toolingNo ?? ''}`.trim()}
        aria-checked={isUsed(piece)}
        disabled={readonly}
        onPress={() => turn(piece)}
        style={[styles.piece, isUsed(piece) && styles.used]}
      >
        <Tick isChosen={isUsed(piece)} />
        <Text style={styles.number}>{piece.toolingNo || '已使用'}</Text>
      </Touch>
    );
  return (
    <KtDialog title="工装信息" holds={pieces !== toolings} showButton={!readonly} close={close} onSubmit={() => onSubmit(pieces)}>
      {!pieces.length && <KtListEmptyView />}
      {unit.setGroup(pieces, 'toolingName').map(({ toolingName, data }, index) => (
        <View key={index} style={styles.tooling}>
          <Text style={styles.name}>{toolingName || '-'}</Text>
          <View style={styles.pieces}>{data.map(renderPiece)}</View>
        </View>
      ))}
    </KtDialog>
  );
}

interface Props extends Settings {
  /** All pieces of the procedure's tools. */
  value: UsedTooling[];
  /** Gets all pieces, with those marked that were used. Without it, the pieces can only be looked at. */
  onChange?: (toolings: UsedTooling[]) => void;
}

/** Tells whether tools were used, and opens the dialog that lists them. */
export function ToolingInfoItem({ value, onChange, ...settings }: Props): React.ReactNode {
  const take = async (pieces: UsedTooling[]): Promise<boolean> => {
    onChange?.(pieces);
    return true;
  };
  const open = (): void => void ask(dialog(ToolingInfoDialog, { toolings: value, readonly: !onChange, ...settings }), take);
  return (
    <View style={styles.right}>
      <TextButton title={value.some(isUsed) ? '已添加>' : '查看>'} accessibilityLabel="工装信息" onPress={open} />
    </View>
  );
}

/** The tools with their caption, to be looked at only. */
export const ToolingRow = ({ value }: Pick<Props, 'value'>): React.ReactNode => (
  <View style={styles.row}>
    <Text style={styles.caption}>工装信息</Text>
    <ToolingInfoItem value={value} />
  </View>
);

/** The tools as the row of a form. The row's value must hold all pieces. */
export const toolingField = (name: string, settings: Settings = {}): FormField => ({
  type: 'control',
  title: '工装信息',
  name,
  attr: {
    Control: ({ entry = [], onAnswer }: ControlProps<UsedTooling[]>) => <ToolingInfoItem {...settings} value={entry} onChange={onAnswer} />,
  },
});

const styles = StyleSheet.create({
  tooling: { marginBottom: 8, padding: 12, gap: 8, backgroundColor: role.surface },
  name: { fontSize: 16, fontWeight: '600', color: role.ink },
  pieces: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  piece: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: role.edge,
  },
  used: { borderColor: role.action, backgroundColor: role.chosen },
  number: { fontSize: 16, color: role.ink },
  right: { alignItems: 'flex-end' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingLeft: 12,
    backgroundColor: role.surface,
  },
  caption: { fontSize: 14, color: role.quiet },
});
