import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import type { CardPerson } from '@/components/card/KtUserCard';
import { role } from '@/components/theme';

interface Props {
  /** `time`: the shift. */
  user: CardPerson & { time?: string };
  /** Whether earlier inspections can be opened. */
  showRight?: boolean;
  onPress?: () => void;
}

/** Who inspects, and in which shift. */
export function DetailHeader({ user, showRight = false, onPress }: Props): React.ReactNode {
  const center = (
    <View>
      <Text style={styles.name}>{user.staffName}</Text>
      {[user.positionName, user.time].map((text, index) => (
        <Text key={index} style={styles.text}>
          {text}
        </Text>
      ))}
    </View>
  );
  const right = showRight && (
    <Touch accessibilityRole="button" accessibilityLabel="检验记录" onPress={onPress} style={styles.icon}>
      <Icon name="menu-viewing" style={{ fontSize: 24, color: role.action }} />
    </Touch>
  );
  return <KtDetailHeader staff={{ user, center, right, showRight }} />;
}

const styles = StyleSheet.create({
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
  icon: { alignItems: 'center', justifyContent: 'center' },
});
