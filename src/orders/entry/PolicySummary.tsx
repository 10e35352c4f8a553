/*
 * Turns the policy groups of an order into a titled list of warning rows. Groups without
 * policyShow are dropped, and with none left nothing is rendered. Discount groups list their
 * entries outright, while other groups show one summary row whose link folds their entries in and
 * out. What is unfolded is local state, kept by group type.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { type PolicyGroup, policySummary } from '../goods/policyGroups';

interface Props {
  groups: PolicyGroup[];
}

const Notice = ({ text, children }: React.PropsWithChildren<{ text: string }>): React.ReactNode => (
  <View style={styles.row}>
    <Icon name="warning" style={styles.icon} />
    <Text style={styles.text}>{text}</Text>
    {children}
  </View>
);

/** What the policies bring on this order. */
export function PolicySummary({ groups }: Props): React.ReactNode {
  // Types rather than positions are kept, so a group stays unfolded when the groups are reordered.
  // A type must therefore be unique among the shown groups, as it is also the React key.
  const [unfolded, setUnfolded] = React.useState<string[]>([]);
  const toggle = (type: string): void =>
    setUnfolded(unfolded.includes(type) ? unfolded.filter((other) => other !== type) : [...unfolded, type]);
  const shown = groups.filter(({ policyShow }) => policyShow);
  if (!shown.length) return null;
  return (
    <KtTextList title="优惠政策" style={styles.block}>
      {shown.map((group) => {
        const { type, list } = group;
        // The index keeps keys apart within a group: the second entry of type discount gets
        // discount1.
        const entries = list.map(({ label }, index) => <Notice key={`${type}${index}`} text={label} />);
        if (type === 'discount') return entries;
        const isUnfolded = unfolded.includes(type);
        return (
          <React.Fragment key={type}>
            <Notice text={policySummary(group)}>
              <Touch accessibilityRole="button" accessibilityState={{ expanded: isUnfolded }} onPress={() => toggle(type)}>
                <Text style={styles.link}>查看政策</Text>
              </Touch>
            </Notice>
            {isUnfolded && entries}
          </React.Fragment>
        );
      })}
    </KtTextList>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 8, marginBottom: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 40, paddingHorizontal: 12, paddingVertical: 6 },
  icon: { fontSize: 16, color: role.amount },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  link: { fontSize: 14, color: role.action },
});
