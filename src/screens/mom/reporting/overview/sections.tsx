import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CustomerOrderCounts, ProductionPlan } from '@/api/records/mom/overview';
import { Icon } from '@/components/base/Icon';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import { KtProgress } from '@/components/card/KtProgress';
import { colorUtils } from '@/components/colorUtils';
import { PhaseView } from '@/components/list/PhaseView';
import { color, role } from '@/components/theme';
import { filledPercent, percentOf } from '../monitors/percent';
import { ProgressRing } from '../monitors/rings';
import type { Bar } from './summaries';
import type { Known } from './useAnswers';

interface SectionProps extends React.PropsWithChildren {
  title: string;
  /** Opens the screen with the whole list. */
  onMore?: () => void;
}

export const Section = ({ title, onMore, children }: SectionProps): React.ReactNode => (
  <View style={styles.section}>
    <View style={styles.head}>
      <View style={styles.mark} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {onMore && <TextButton title="更多>" accessibilityLabel={`更多${title}`} onPress={onMore} />}
    </View>
    {children}
  </View>
);

/** Whether a figure is unknown. It must not be shown as 0 then. */
const isUnknown = <Answer,>({ answer, phase }: Known<Answer>): boolean => phase !== 'after' && answer === undefined;

interface CellProps {
  icon: string;
  name: string;
  count: React.ReactNode;
  onPress?: () => void;
}

function Cell({ icon, name, count, onPress }: CellProps): React.ReactNode {
  const content = (
    <>
      <Text style={styles.count}>{count}</Text>
      <View style={styles.caption}>
        <Icon name={icon} style={styles.icon} />
        <Text style={[styles.name, onPress && styles.link]}>{name}</Text>
      </View>
    </>
  );
  if (!onPress) return <View style={styles.cell}>{content}</View>;
  return (
    <Touch accessibilityRole="button" onPress={onPress} style={styles.cell}>
      {content}
    </Touch>
  );
}

const orderCells: [icon: string, name: string, count: keyof CustomerOrderCounts, route?: string][] = [
  ['order-list', '受订', 'alreadyScheduledNum'],
  ['order-list', '7日内未交付', 'sevenDaysNoDelivery', 'MomOverviewOrderSeven'],
  ['order-list', '15日内未交付', 'fifteenDaysNoDelivery', 'MomOverviewOrderFifteen'],
  ['columnar', '本日订单量', 'dayOrderDateNum', 'MomOverviewOrderDay'],
  ['columnar', '本月订单量', 'monthOrderDateNum', 'MomOverviewOrderMonth'],
  ['columnar', '本年订单量', 'yearOrderDateNum'],
];

interface OrdersProps {
  orders: Known<CustomerOrderCounts | undefined>;
  openRoute: (route: string) => void;
}

export const CustomerOrders = ({ orders, openRoute }: OrdersProps): React.ReactNode => (
  <View style={styles.cells}>
    {orderCells.map(([icon, name, count, route]) => (
      <Cell
        key={name}
        icon={icon}
        name={name}
        count={isUnknown(orders) ? '--' : (orders.answer?.[count] ?? 0)}
        onPress={route ? () => openRoute(route) : undefined}
      />
    ))}
  </View>
);

const planCounts: [name: string, count: keyof ProductionPlan][] = [
  ['待制', 'onStandby'],
  ['在制', 'inMarking'],
  ['本月结案', 'theCase'],
];

const planRates: [name: string, rate: keyof ProductionPlan][] = [
  ['本日执行率', 'currentPerformanceRate'],
  ['本月执行率', 'monthlyExecutionRate'],
  ['本年执行率', 'currentYearExecutionRate'],
];

function RateRing({ name, percent }: { name: string; percent?: number }): React.ReactNode {
  const [tint] = React.useState(colorUtils.getRandMomColor);
  return (
    <View style={styles.cell}>
      <ProgressRing
        height={70}
        textFont={12}
        subtextColor={role.ink}
        colorList={[tint, role.line]}
        subtext={percent === undefined ? '--' : `${percent}%`}
        data={[{ value: percent ?? 0 }, { value: 100 - (percent ?? 0) }]}
      />
      <Text style={styles.name}>{name}</Text>
    </View>
  );
}

export const PlanFigures = ({ plan }: { plan: Known<ProductionPlan | undefined> }): React.ReactNode => (
  <View style={styles.cells}>
    {planCounts.map(([name, count]) => (
      <Cell key={name} icon="pack-up" name={name} count={isUnknown(plan) ? '--' : (plan.answer?.[count] ?? 0)} />
    ))}
    {planRates.map(([name, rate]) => (
      <RateRing key={name} name={name} percent={isUnknown(plan) ? undefined : filledPercent(plan.answer?.[rate])} />
    ))}
  </View>
);

/** How much of today's production is done. */
export function DepartmentProgress({ progress }: { progress: Known<number | undefined> }): React.ReactNode {
  const value = percentOf(Number(progress.answer) / 100);
  const filled = Math.min(100, value);
  const name = isUnknown(progress) || value > 0 ? '本日本部门生产进度' : '当前暂无生产任务';
  return (
    <View style={[styles.section, styles.progress]}>
      <ProgressRing
        height={120}
        subtextFont={22}
        subtextColor={role.ink}
        subtext={isUnknown(progress) ? '--' : `${value}%`}
        data={[{ value: filled }, { value: 100 - filled }]}
      />
      <Text style={styles.name}>{isUnknown(progress) && progress.phase === 'error' ? '生产进度加载失败，请下拉重试' : name}</Text>
    </View>
  );
}

export const Bars = ({ bars: { answer = [], phase } }: { bars: Known<Bar[]> }): React.ReactNode =>
  answer.length ? (
    answer.map(({ name, percent, info, note, tint = color.main }, index) => (
      <View key={index} style={styles.bar}>
        <Text style={styles.barName}>{name}</Text>
        <KtProgress strokeWidth={6} percent={percent} info={info} strokeStyle={{ backgroundColor: tint }} />
        {Boolean(note) && <Text style={styles.note}>{note}</Text>}
      </View>
    ))
  ) : (
    <PhaseView isSmall phase={phase} />
  );

const styles = StyleSheet.create({
  section: {
    marginHorizontal: 8,
    marginBottom: 8,
    paddingHorizontal: 12,
    paddingBottom: 12,
    borderRadius: 12,
    backgroundColor: role.surface,
  },
  head: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  mark: { width: 4, height: 16, borderRadius: 2, backgroundColor: role.action },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  progress: { marginTop: 8, paddingTop: 12, alignItems: 'center' },
  cells: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 3}%`, minHeight: 64, alignItems: 'center', justifyContent: 'center', paddingVertical: 4 },
  count: { fontSize: 22, lineHeight: 30, fontWeight: '600', color: role.ink },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { fontSize: 14, color: role.action },
  name: { fontSize: 12, lineHeight: 18, color: role.quiet, textAlign: 'center' },
  link: { color: role.action },
  bar: { marginBottom: 12 },
  barName: { marginBottom: 2, fontSize: 14, lineHeight: 20, color: role.ink },
  note: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
