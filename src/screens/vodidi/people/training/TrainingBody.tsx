import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Participant, Training } from '@/api/records/people/training';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { Icon } from '@/components/base/Icon';
import { Lines } from '@/components/base/Lines';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import { KtTextItems } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import type { TableColumn } from '@/components/card/KtTable';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { BodyProps } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { staffLabel } from '@/vocabulary/staff';
import { participantColumns } from './participants';
import { attendanceText, scoreText } from './trainingRules';

interface CardProps {
  participant: Participant;
  index: number;
  isTicked: boolean;
  onTick: (index: number) => void;
}

/** The assessment of a participant. There may be hundreds, so a tick only draws its own card again. */
const MarkCard = React.memo(function MarkCard({ participant, index, isTicked, onTick }: CardProps): React.ReactNode {
  const title = `考核信息${unit.serialNumber(index + 1, { bits: 2 })}`;
  return (
    <View style={styles.card}>
      <Touch
        accessibilityRole="checkbox"
        aria-checked={isTicked}
        accessibilityLabel={`${title} ${staffLabel(participant)}`}
        onPress={() => onTick(index)}
        style={styles.head}
      >
        <Tick isChosen={isTicked} />
        <Text style={styles.title}>{title}</Text>
      </Touch>
      <KtTextItems
        rows={[
          { label: '部门', value: participant.departmentName ?? '' },
          { label: '员工姓名', value: staffLabel(participant) },
          { label: '状态', value: attendanceText(participant) },
          { label: '成绩', value: scoreText(participant) },
        ]}
      />
    </View>
  );
});

interface Props extends BodyProps<Training> {
  participants: Participant[];
  /** The training is approved, so that its participants can be assessed. */
  isApproved: boolean;
  /** Removes a participant. Undefined if that isn't possible. */
  onRemove?: (participant: Participant) => void;
}

/** The details of a training: its facts, its participants and their assessments. */
export function TrainingBody({ doc, tab, page, steps, ticks, onTick, participants, isApproved, onRemove }: Props): React.ReactNode {
  const owner = makerOf(doc);
  // The last participant cannot be removed.
  const canRemove = participants.length > 1;
  const bin: TableColumn<Participant> = {
    width: 56,
    render: ({ row }) =>
      canRemove ? (
        <DeleteIcon name={row.staffName} onPress={() => onRemove?.(row)} style={styles.bin} />
      ) : (
        <Icon name="del" style={styles.noBin} />
      ),
  };
  const press = (index: number): void => {
    if (ticks.some((isTicked, place) => isTicked && place !== index)) unit.Toast.show('单次只能修改一个考核');
    else onTick(participants.map((_participant, place) => place === index && !ticks[index]));
  };
  const latest = React.useRef(press);
  React.useLayoutEffect(() => void (latest.current = press));
  const [tick] = React.useState(() => (index: number) => latest.current(index));
  return (
    <>
      {'person' in owner && <KtDetailHeader staff={{ user: owner.person }} />}
      <KtTextList title="培训信息" list={tab.facts?.(doc, page).map(toRow)} />
      {isApproved ? (
        <Lines
          lines={participants}
          draw={(participant, { index }) => (
            <MarkCard participant={participant} index={index} isTicked={Boolean(ticks[index])} onTick={tick} />
          )}
        />
      ) : (
        <KtTextList title="参培员工">
          <KtPolicyTable columns={onRemove ? [...participantColumns, bin] : participantColumns} data={participants} />
        </KtTextList>
      )}
      <KtApprovalLine list={steps} row={{ createDate: doc.createDate }} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 8, backgroundColor: role.surface },
  head: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  bin: { alignItems: 'center', justifyContent: 'center' },
  noBin: { fontSize: 20, color: role.edge },
});
