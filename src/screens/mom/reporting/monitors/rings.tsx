import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { color, role } from '@/components/theme';
import { ChartView } from '@/components/viewer/ChartView';

/** The settings of a ring that doesn't react to presses. */
const still = { hoverAnimation: false, silent: true, labelLine: { show: false } };
/** The filled and the empty part of a ring. They have no names, so each part brings its own colour. */
const parts = (filled: number, tints: string[]) =>
  [filled, 100 - filled].map((value, index) => ({ value, itemStyle: { color: tints[index] } }));

interface ProgressRingProps {
  height?: number;
  /** The text in the middle of the ring. */
  subtext?: string;
  data?: { value: number }[];
  subtextColor?: string;
  /** The colours of the parts, in the order of the parts. */
  colorList?: string[];
  textFont?: number;
  subtextFont?: number;
}

/** A ring of two colours around a text, which shows how much is done. */
export function ProgressRing(props: ProgressRingProps): React.ReactNode {
  const { height = 93, subtext = '', data = [], subtextColor = role.action, colorList = [color.main, role.line] } = props;
  const { textFont = 14, subtextFont = 16 } = props;
  const option = {
    tooltip: { trigger: '', formatter: '{b}: {d}%' },
    legend: { orient: 'vertical', left: 'left', show: false },
    title: {
      show: true,
      subtext,
      left: 'center',
      top: 'middle',
      itemGap: 0,
      textStyle: { fontSize: textFont, color: role.action },
      subtextStyle: { fontSize: subtextFont, color: subtextColor },
    },
    avoidLabelOverlap: false,
    series: [
      {
        type: 'pie',
        radius: ['70%', '100%'],
        clockwise: false,
        minAngle: data[0]?.value ? 3 : 0,
        color: colorList,
        data,
        ...still,
        itemStyle: { borderColor: color.white, borderWidth: 0 },
        avoidLabelOverlap: false,
        label: { show: false },
      },
    ],
  };
  return <ChartView width="100%" height={height} option={option} backgroundColor={role.surface} />;
}

interface OeeRingProps {
  height?: number;
  text?: string;
  subtext?: string;
  /** How much of the ring is filled, from 0 to 100. */
  data?: number;
  textFont?: number;
  subtextFont?: number;
}

/** A ring with a fine line inside, around the name of the rate and its value. */
export function OeeRing({ height = 93, text = '', subtext = '', data = 0, textFont = 14, subtextFont = 12 }: OeeRingProps) {
  const label = { fontSize: 12, position: 'center' };
  const [filled, rest] = parts(data, [color.main, role.line]);
  const option = {
    title: {
      show: true,
      text,
      subtext,
      left: 'center',
      top: height < 100 ? '23%' : '31%',
      itemGap: 3,
      textStyle: { fontSize: textFont, color: role.action },
      subtextStyle: { fontSize: subtextFont, color: role.action },
    },
    series: [
      { name: 'Access From', type: 'pie', radius: ['61%', '63%'], label, data: parts(data, [color.main, color.gray3]), ...still },
      { type: 'pie', radius: ['65%', '85%'], label, data: [{ ...filled, selected: true }, rest], ...still },
    ],
  };
  return <ChartView width="100%" height={height} option={option} backgroundColor={role.surface} />;
}

interface TaskRingProps {
  height: number;
  text: string;
  subtext: string;
  textColor?: string;
  subtextColor?: string;
  /** The colours of the two parts. */
  colorList: string[];
  data: { value: number }[];
}

/** A ring around a task's name and how much of it is done. */
export function TaskRing(props: TaskRingProps): React.ReactNode {
  const { height, text, subtext, textColor = role.ink, subtextColor = role.quiet, colorList, data } = props;
  const series = [{ type: 'pie', radius: ['80%', '100%'], clockwise: false, color: colorList, data, label: { show: false }, ...still }];
  return (
    <View style={{ width: '100%', height }}>
      <ChartView width="100%" height={height} option={{ series }} />
      <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.middle]}>
        <Text style={[styles.text, { color: textColor }]}>{text}</Text>
        <Text style={[styles.subtext, { color: subtextColor }]}>{subtext}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
  subtext: { fontSize: 12, lineHeight: 16 },
});
