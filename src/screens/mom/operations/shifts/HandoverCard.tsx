import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Handover } from '@/api/records/mom/lineShifts';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { UserInfoCard } from '@/components/card/UserInfoCard';
import { type OneTick, useTick } from '@/components/list/oneTick';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { shiftOf } from '../../kit/rows';

const factsOf = (handover: Handover): Fact[] => [
  ['交班班组', handover.groupName],
  ['班次时间', shiftOf(handover)],
  ['接班班组', handover.nextGroupName],
  ...(handover.handoverDate
    ? ([
        ['其他信息', handover.otherInfo],
        ['交接人', handover.handoverStaffName],
        ['交接时间', unit.formatDate(handover.handoverDate, 'YYYY.MM.DD HH:mm')],
      ] satisfies Fact[])
    : []),
];

/** A line with the shifts that hand it over. */
export const HandoverRow = ({ handover }: { handover: Handover }): React.ReactNode => (
  <UserInfoCard
    data={{ name: handover.productionLineName || '-', list: factsOf(handover).map(toRow) }}
    avatar={{ url: handover.prodLineImgUrl, defaultAvatar: pictures.defaultProduct, width: 55, height: 55 }}
    style={styles.row}
  />
);

/** A handover in a list. A press ticks it. */
export function HandoverChoice({ handover, ticks }: { handover: Handover; ticks: OneTick<Handover> }): React.ReactNode {
  const [isTicked, press] = useTick(ticks, handover);
  return (
    <Touch
      accessibilityRole="radio"
      accessibilityState={{ checked: isTicked }}
      accessibilityLabel={`选择${handover.productionLineName ?? ''}`}
      onPress={press}
      style={[styles.card, styles.choice, isTicked && styles.chosen]}
    >
      <Tick isChosen={isTicked} />
      <HandoverRow handover={handover} />
    </Touch>
  );
}

export const HandoverCard = ({ handover }: { handover: Handover }): React.ReactNode => (
  <View style={styles.card}>
    <HandoverRow handover={handover} />
  </View>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, padding: 12, borderRadius: 12, backgroundColor: role.surface },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  chosen: { backgroundColor: role.chosen },
  row: { flex: 1, alignItems: 'flex-start', paddingHorizontal: 0, paddingVertical: 0 },
});
