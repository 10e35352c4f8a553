import { isKnown } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LineOee, LineProgress, LineQuality } from '@/api/records/mom/monitors';
import { TextTips } from '@/components/base/TextTips';
import { KtProgress } from '@/components/card/KtProgress';
import { colorUtils } from '@/components/colorUtils';
import { color, role } from '@/components/theme';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { cappedPercent, donePercent, filledPercent, percentOf } from './percent';
import { OeeRing, ProgressRing, TaskRing } from './rings';
import type { TaskRow } from './taskKinds';

const ringOf = (percent: number) => [{ value: percent }, { value: 100 - percent }];

const Head = ({ name, group }: { name?: string; group?: string }): React.ReactNode => (
  <View style={styles.head}>
    <Text style={styles.name}>{name || '-'}</Text>
    <Text style={styles.group}>{group}</Text>
  </View>
);

const Figure = ({ label, value }: { label: string; value: React.ReactNode }): React.ReactNode => (
  <View style={styles.figure}>
    <Text style={styles.number}>{value}</Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

type Product = NonNullable<LineProgress['productItems']>[number];

function ProductBar({ productName, productionQuantity, planQuantity }: Product): React.ReactNode {
  const [tint] = React.useState(colorUtils.getRandMomColor);
  return (
    <View style={styles.product}>
      <View style={[styles.mark, styles.besideText, { backgroundColor: tint }]} />
      <View style={styles.wide}>
        <Text numberOfLines={2} style={styles.productName}>
          {productName}
        </Text>
        <KtProgress strokeWidth={4} percent={donePercent(productionQuantity, planQuantity)} />
      </View>
    </View>
  );
}

/** The progress of a line with each of its products. */
export function ProgressCard({ doc }: { doc: LineProgress }): React.ReactNode {
  const { prodLineName, groupName, productionSchedule, productItems } = doc;
  const percent = cappedPercent(productionSchedule);
  return (
    <View style={[styles.card, styles.sides]}>
      <View style={styles.side}>
        <ProgressRing height={62} subtextFont={14} subtext={`${percent}%`} subtextColor={role.ink} data={ringOf(percent)} />
        <Text numberOfLines={1} style={styles.lineName}>
          {prodLineName}
        </Text>
        <Text numberOfLines={1} style={styles.label}>
          {groupName}
        </Text>
      </View>
      <View style={styles.wide}>
        {productItems?.map((item, index) => (
          <ProductBar key={index} {...item} />
        ))}
      </View>
    </View>
  );
}

const hours = (time?: number): string => (isKnown(time) ? `${unit.math.add(time)}小时` : '-');

/** The four rings of a line's equipment: the total, and the three rates that it is calculated from. */
export const getOverviewOeeChartOptions = ({ oee, timeRate, performanceRate, qualifiedRate }: LineOee) =>
  (
    [
      ['OEE', oee, 100],
      ['A', timeRate, 65],
      ['P', performanceRate, 65],
      ['Q', qualifiedRate, 65],
    ] as const
  ).map(([text, share, height]) => ({ text, height, subtextFont: 10, subtext: `${percentOf(share)}%`, data: filledPercent(share) }));

export function OeeCard({ doc }: { doc: LineOee }): React.ReactNode {
  const { prodLineName, groupName, planTime, runTime, stopTime } = doc;
  return (
    <View style={styles.card}>
      <Head name={prodLineName} group={groupName} />
      <View style={styles.rings}>
        {getOverviewOeeChartOptions(doc).map((ring) => (
          <View key={ring.text} style={{ flex: ring.height }}>
            <OeeRing {...ring} />
          </View>
        ))}
      </View>
      <View style={styles.figures}>
        <Figure label="计划时间" value={hours(planTime)} />
        <Figure label="运行时间" value={hours(runTime)} />
        <Figure label="停机时间" value={hours(stopTime)} />
      </View>
    </View>
  );
}

export function QualityCard({ doc }: { doc: LineQuality }): React.ReactNode {
  const { prodLineName, groupName, inspectionRate, qualifiedRate } = doc;
  const rings = [
    { subtext: '检验率', percent: cappedPercent(inspectionRate), tint: color.menuBg2 },
    { subtext: '合格率', percent: cappedPercent(qualifiedRate), tint: color.main },
  ];
  return (
    <View style={styles.card}>
      <Head name={prodLineName} group={groupName} />
      <View style={styles.rings}>
        {rings.map(({ subtext, percent, tint }) => (
          <View key={subtext} style={styles.wide}>
            <TaskRing height={83} text={`${percent}%`} subtext={subtext} colorList={[tint, role.line]} data={ringOf(percent)} />
          </View>
        ))}
      </View>
      <View style={styles.figures}>
        <Figure label="生产数量" value={doc.productionQuantity ?? 0} />
        <Figure label="检验数量" value={doc.inspectionQuantity ?? 0} />
        <Figure label="合格数量" value={doc.qualifiedQuantity ?? 0} />
        <Figure label="不合格数量" value={doc.unqualifiedQuantity ?? 0} />
      </View>
    </View>
  );
}

/** The people who are responsible for the tasks. The card shows the first one, and a press shows all. */
function Staff({ names }: { names: string[] }): React.ReactNode {
  if (!names.length) return <View style={styles.wide} />;
  return (
    <TextTips
      value={names[0]}
      numberOfLines={1}
      tipsWidth={120}
      TipsComponent={() =>
        names.map((name, index) => (
          <Text key={index} style={styles.tip}>
            {name}
          </Text>
        ))
      }
      textStyle={styles.person}
      style={styles.staff}
    />
  );
}

export function TasksCard({ doc }: { doc: TaskRow }): React.ReactNode {
  const { name, tint, rate, groupName, staffDtoList, totalNum, alreadyNum, notNum } = doc;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={[styles.mark, { backgroundColor: tint }]} />
        <Staff names={(staffDtoList ?? []).map(staffLabel)} />
        <Text style={styles.group}>{groupName}</Text>
      </View>
      <View style={styles.figures}>
        <View style={styles.wide}>
          <TaskRing height={83} text={`${rate}%`} subtext={name} colorList={[tint, role.line]} data={ringOf(rate)} />
        </View>
        <Figure label="总任务量" value={totalNum} />
        <Figure label="已执行任务" value={alreadyNum} />
        <Figure label="未执行任务" value={notNum} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, padding: 12, borderRadius: 12, backgroundColor: role.surface },
  sides: { flexDirection: 'row', gap: 12 },
  side: { width: 84, alignItems: 'center' },
  wide: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  staff: { flex: 1, justifyContent: 'center' },
  person: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  tip: { fontSize: 12, lineHeight: 22, color: role.ink },
  group: { fontSize: 14, lineHeight: 20, color: role.quiet },
  lineName: { marginTop: 4, fontSize: 14, lineHeight: 20, color: role.ink },
  mark: { width: 4, height: 16, borderRadius: 2 },
  besideText: { marginTop: 2 },
  product: { flexDirection: 'row', gap: 8, marginBottom: 8 },
  productName: { fontSize: 14, lineHeight: 20, color: role.ink },
  rings: { flexDirection: 'row', alignItems: 'center', marginVertical: 8 },
  figures: { flexDirection: 'row', alignItems: 'center' },
  figure: { flex: 1, alignItems: 'center' },
  number: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
  label: { fontSize: 12, lineHeight: 18, color: role.quiet, textAlign: 'center' },
});
