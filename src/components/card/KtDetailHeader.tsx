import React from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { color } from '../theme';
import { type CardCompany, KtComCard } from './KtComCard';
import { KtTextItems, type TextRow } from './KtTextItem';
import { type CardPerson, KtUserCard } from './KtUserCard';

interface Staff extends CardPerson {
  user?: CardPerson;
  com?: CardCompany;
  center?: React.ReactNode;
  right?: React.ReactNode;
  showRight?: boolean;
}

interface Props {
  /** A person (`user`) or a company (`com`) with its drawings; without either the record itself is the person. */
  staff?: Staff;
  textList?: TextRow[];
  type?: 'company' | 'user';
  style?: StyleProp<ViewStyle>;
  backgroundColor?: string;
  ListComponent?: () => React.ReactNode;
}

/** The card at the top of a detail: whose record it is, and its main facts. */
export function KtDetailHeader({
  staff = {},
  textList = [],
  type,
  style,
  backgroundColor = color.white,
  ListComponent,
}: Props): React.ReactNode {
  const { user, com, center, right, showRight } = staff;
  const drawings = { center, right, showRight, isWhole: true, style: { backgroundColor } };
  return (
    <View style={[styles.header, { backgroundColor }, style]}>
      {type === 'company' ? (
        <KtComCard com={com ?? (staff as CardCompany)} {...drawings} />
      ) : (
        <KtUserCard user={user ?? staff} {...drawings} />
      )}
      <KtTextItems rows={textList} />
      {ListComponent?.()}
    </View>
  );
}

const styles = StyleSheet.create({ header: { marginBottom: 8 } });
