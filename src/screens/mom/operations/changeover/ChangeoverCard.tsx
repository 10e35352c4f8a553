import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Changeover } from '@/api/records/mom/changeovers';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { changeoverTime } from './changeoverTime';

const blocksOf = (done: Changeover): [title: string, name: string | undefined, facts: Fact[]][] => [
  [
    '当前产品信息',
    done.switchAfterProductName,
    [
      ['计划量', withUnitName(done.switchAfterPlanQuantity ?? 0, done.switchAfterUnitName)],
      ['产量', withUnitName(done.switchAfterProductionQuantity ?? 0, done.switchAfterUnitName)],
    ],
  ],
  [
    '换型前产品信息',
    done.productName,
    [
      ['计划量', withUnitName(done.planQuantity ?? 0, done.unitName)],
      ['产量', withUnitName(done.productionQuantity ?? 0, done.unitName)],
    ],
  ],
  [
    '工位信息',
    undefined,
    [
      ['工序名称', `${done.deviceName || '-'}/${done.procedureName || '-'}`],
      ['生产线名称', done.prodLineName],
      ['班组名称', done.groupName],
    ],
  ],
];

/** A finished changeover: the new product, the former product, and the station. */
export const ChangeoverCard = ({ done }: { done: Changeover }): React.ReactNode => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text style={styles.time}>换型时间：{unit.formatDate(done.switchTime, 'YYYY-MM-DD')}</Text>
      <Text style={styles.time}>耗时:{changeoverTime(done.switchCostTime) ?? '-'}</Text>
    </View>
    {blocksOf(done).map(([title, name, facts], index) => (
      <View key={title} style={styles.block}>
        <Text style={styles.title}>{title}</Text>
        {index < 2 && <Text style={styles.name}>{name || '-'}</Text>}
        <KtTextItemList list={facts.map(toRow)} textStyle={styles.fact} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8, padding: 12 },
  time: { fontSize: 14, lineHeight: 20, color: role.ink },
  block: { paddingHorizontal: 12, paddingVertical: 8, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  title: { fontSize: 12, lineHeight: 18, color: role.quiet },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  fact: { fontSize: 14, lineHeight: 20 },
});
