import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Person } from '@/api/yavelFriend';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { listRow, role } from '@/components/theme';
import { personName, portrait } from './people';

interface Props {
  person: Person;
  /** Whether the person is ticked. If undefined, the row can't be ticked. */
  checked?: boolean;
  right?: React.ReactNode;
  onPress?: () => void;
}

/** A person in a list. */
export function PersonRow({ person, checked, right, onPress }: Props): React.ReactNode {
  const name = personName(person);
  const canCheck = checked !== undefined;
  return (
    <Touch
      accessibilityRole={canCheck ? 'checkbox' : 'button'}
      aria-checked={checked}
      accessibilityLabel={name}
      disabled={!onPress}
      onPress={onPress}
      style={styles.row}
    >
      {canCheck && <Tick isChosen={checked} />}
      <UserAvatar url={portrait(person.headPortrait)} title={name} width={36} height={36} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {Boolean(person.companyName) && (
          <Text numberOfLines={1} style={styles.company}>
            {person.companyName}
          </Text>
        )}
      </View>
      {right}
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { ...listRow, minHeight: 56 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, color: role.ink },
  company: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
