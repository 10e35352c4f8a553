/*
 * Draws a posted invoice's courier above a vertical timeline of its way. `stepsOf` supplies four
 * steps, newest first, and marks the present one; the component only lays them out and colours
 * that one. A connecting line is drawn under a step while `index < length - 1`, so four steps get
 * lines at indexes 0, 1 and 2 and none below the oldest. The `mark` characters double as React
 * keys, so two steps must not share one.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { InvoiceExpress } from '@/api/records/finance/invoices';
import { role } from '@/components/theme';
import { stepsOf } from './express';

/** The courier of a paper invoice, and its progress. */
export const ExpressBody = ({ doc }: { doc: InvoiceExpress }): React.ReactNode => (
  <>
    <View style={styles.block}>
      <Text style={styles.courier}>快递公司: {doc.courierName}</Text>
      <Text style={styles.courier}>快递单号: {doc.courierNumber}</Text>
    </View>
    <View style={styles.block}>
      {stepsOf(doc).map(({ mark, title, subtitle, time, isCurrent }, index, { length }) => (
        <View key={mark} style={styles.step}>
          <View style={styles.rail}>
            <View style={[styles.mark, isCurrent && styles.currentMark]}>
              <Text style={[styles.character, isCurrent && styles.currentCharacter]}>{mark}</Text>
            </View>
            {index < length - 1 && <View style={styles.line} />}
          </View>
          <View style={styles.texts}>
            <Text style={[styles.title, isCurrent && styles.current]}>{title}</Text>
            {subtitle && <Text style={[styles.subtitle, isCurrent && styles.current]}>{subtitle}</Text>}
            <Text style={styles.time}>{time}</Text>
          </View>
        </View>
      ))}
    </View>
  </>
);

/**
 * `line` grows into the height that the 32-point mark leaves free in the rail. A step without a
 * subtitle needs 4 + 24 + 18 + 16 = 62 points, so `minHeight` lifts it to 72 and the line gets 72
 * - 32 - 8 = 32.
 */
const styles = StyleSheet.create({
  block: { marginBottom: 8, padding: 12, backgroundColor: role.surface },
  courier: { fontSize: 14, lineHeight: 24, color: role.ink },
  step: { flexDirection: 'row', gap: 12, minHeight: 72 },
  rail: { alignItems: 'center' },
  mark: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center', backgroundColor: role.line },
  currentMark: { backgroundColor: role.action },
  character: { fontSize: 14, color: role.quiet },
  currentCharacter: { color: role.surface },
  line: { flex: 1, width: 1, marginVertical: 4, backgroundColor: role.edge },
  texts: { flex: 1, paddingTop: 4, paddingBottom: 16 },
  title: { fontSize: 16, lineHeight: 24, color: role.ink },
  current: { fontWeight: '600', color: role.action },
  subtitle: { fontSize: 14, lineHeight: 20, color: role.ink },
  time: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
