import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CalledTool, ToolingPlan, ToolingWork } from '@/api/records/les/tooling';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import type { FormField } from '@/components/form/formField';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { withUnitName } from '@/vocabulary/quantities';
import { headed } from '../kit/linesBody';
import { urgencies } from '../kit/urgency';

export const toolingSearch: FormField[] = [
  { type: 'input', title: '计划单号', name: 'planNo' },
  { type: 'input', title: '生产线', name: 'productionLineName' },
];

export const timeOf = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD HH:mm');

/** The people who are responsible for a plan. The details show the first one, and a press shows all. */
export function staffFact(plan: ToolingPlan, { isDetail, routeParams }: Page): Fact {
  const label = '员工姓名';
  // The details may leave out the people, but the list has them.
  const people = plan.prodFrockDeliveryPlanStaffEntityList ?? (routeParams as ToolingPlan).prodFrockDeliveryPlanStaffEntityList;
  const names = (people ?? []).map(({ staffName, staffNo }) => `${staffName ?? ''}${staffNo ?? ''}`);
  if (!isDetail || names.length < 2) return [label, names.join('、')];
  const all = names.map((text) => ({ text }));
  const renderTextComponent = (text: string): React.ReactNode => <Text style={styles.name}>{text}</Text>;
  return { label, render: () => <View style={styles.staff}>{RenderTextTips(names[0], all, { renderTextComponent })}</View> };
}

/** A tool with its quantity, as cards show it. */
export const toolAmount = (name?: string, quantity?: number, unitName?: string): string =>
  `${name || '-'} ${withUnitName(quantity, unitName) ?? '-'}`;

const calledAmount = ({ frockProductName, callDeliveryQuantity, unitName }: CalledTool): string =>
  toolAmount(frockProductName, callDeliveryQuantity, unitName);

/** Tools that are being delivered or returned. */
export const workDrawing = {
  owner: ({ productionLineName, taskNo }: ToolingWork) => headed(productionLineName, '任务单号', taskNo),
  facts: ({ planNo, urgent, requiredArrivalDuration, createDate, prodFrockDeliveryTaskDetailEntities }: ToolingWork): Fact[] => [
    ['计划单号', planNo],
    ...(urgent ? [['紧急程度', urgencies[urgent]] satisfies Fact] : []),
    ...(requiredArrivalDuration ? [['要求到达时间', `${requiredArrivalDuration}分钟`] satisfies Fact] : []),
    ['呼叫时间', timeOf(createDate)],
    ['工装工具', (prodFrockDeliveryTaskDetailEntities ?? []).map(calledAmount).join('、')],
  ],
};

const styles = StyleSheet.create({
  // The name is as high as a finger. The negative margin keeps it beside its label.
  staff: { marginVertical: -12 },
  name: { fontSize: 14, lineHeight: 20, color: role.ink },
});
