import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import type { ApprovalStep } from '@/api/vodidiControl';
import { color, role } from '../theme';
import { KtTextList } from './KtTextList';

/** How the server writes the state of a step, in either of its two ways. */
const states: Record<string, { text: string; tint: string }> = {
  WAIT_AUDIT: { text: '待审批', tint: color.menuBg3 },
  WAIT_UP_AUDIT: { text: '待上级审批', tint: color.menuBg3 },
  ALREADY_RATIFY: { text: '已同意', tint: role.action },
  ALREADY_FAIL: { text: '不同意', tint: role.danger },
  ALREADY_REJECT: { text: '已驳回', tint: role.danger },
};

interface Props {
  /** The server may send null for some steps. */
  list?: (ApprovalStep | null)[];
  /** The record; its creation starts the line. */
  row?: { createDate?: WrittenDate };
  style?: StyleProp<ViewStyle>;
}

const time = (value?: WrittenDate): string => unit.formatDate(value, 'YYYY-MM-DD HH:mm');

/** The approval course of a record, from its creation on. */
export function KtApprovalLine({ list: given = [], row, style }: Props): React.ReactNode {
  const list = given.flatMap((step) => step ?? []);
  if (!list.length) return null;
  const created = time(row?.createDate);
  // A record that was made from an approved document, such as an issue of goods, is newer than the approval.
  const hasStart = created && !list.some(({ auditTime }) => auditTime && time(auditTime) < created);
  const start = hasStart ? [{ name: '创建单据', time: created, text: '', tint: role.action, remark: '' }] : [];
  const steps = list.map(({ staffName, departmentName, auditTime, auditState, approvalRemark: remark }) => {
    const state = states[String(auditState).toUpperCase()] ?? { text: auditState, tint: role.quiet };
    return { name: unit.getFormatShowName([staffName, departmentName]), time: time(auditTime), remark, ...state };
  });
  return (
    <KtTextList title="审批流程" style={style}>
      <View style={styles.steps}>
        {[...start, ...steps].map((step, index, all) => (
          <View key={index} style={styles.step}>
            <View style={styles.rail}>
              <View style={[styles.dot, { backgroundColor: step.tint }]} />
              {index < all.length - 1 && <View style={styles.line} />}
            </View>
            <View style={styles.content}>
              <Text style={styles.name}>
                {step.name} <Text style={styles.state}>{step.text}</Text>
              </Text>
              <Text style={styles.time}>{step.time}</Text>
              {Boolean(step.remark) && <Text style={styles.name}>{step.remark}</Text>}
            </View>
          </View>
        ))}
      </View>
    </KtTextList>
  );
}

const styles = StyleSheet.create({
  steps: { paddingHorizontal: 12, paddingTop: 12 },
  step: { flexDirection: 'row', minHeight: 52 },
  rail: { width: 20, alignItems: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5, marginTop: 5 },
  line: { flex: 1, width: 1, backgroundColor: role.line, marginVertical: 4 },
  content: { flex: 1, marginLeft: 8, paddingBottom: 12 },
  name: { fontSize: 14, lineHeight: 20, color: role.ink },
  state: { color: role.quiet },
  time: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
