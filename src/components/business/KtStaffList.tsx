import React from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { type CardPerson, KtUserCard } from '../card/KtUserCard';
import { role } from '../theme';

interface Props {
  list?: CardPerson[];
  style?: StyleProp<ViewStyle>;
}

/** Staff, one card under the other. */
export const KtStaffList = ({ list = [], style }: Props): React.ReactNode => (
  <View style={style}>
    {list.map((user, index) => (
      <KtUserCard key={index} user={user} style={index > 0 && styles.next} />
    ))}
  </View>
);

const styles = StyleSheet.create({ next: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line } });
