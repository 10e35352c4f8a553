import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { role } from '../theme';

export interface TotalsProps extends React.PropsWithChildren {
  /** False: the bar draws nothing. */
  showTotal?: boolean;
  total?: number | string;
  /** False: the amount stands as it was given. */
  totalFormat?: boolean;
  totalQuantity?: number | string;
  formatQuantity?: (quantity: number | string) => string;
  title?: string;
  style?: StyleProp<ViewStyle>;
}

export const formatQuantity = (quantity: number | string): string => `共${quantity}件商品`;

const quantityOf = ({ totalQuantity, formatQuantity: format = formatQuantity }: TotalsProps): string =>
  Number(totalQuantity) === 0 || totalQuantity === undefined ? '' : format(totalQuantity);

const amountOf = ({ total = 0, totalFormat = true }: TotalsProps): string =>
  totalFormat ? unit.currency(total, { fixed: 2, format: true }) : String(total);

/** The totals under a list of products: the children at the left, the quantity and the amount. */
export function KtProductListBottom(props: TotalsProps): React.ReactNode {
  const { showTotal = true, children, style } = props;
  if (!showTotal) return null;
  const amount = (
    <Text>
      总额：<Text style={styles.amount}>{amountOf(props)}</Text>
    </Text>
  );
  return (
    <View style={[styles.bar, styles.spread, style]}>
      {children ?? <Text style={styles.text}>{quantityOf(props)}</Text>}
      <Text style={styles.text}>
        {Boolean(children) && `${quantityOf(props)} `}
        {amount}
      </Text>
    </View>
  );
}

/** One line at the right: quantity, title and amount. */
export function KtProductListBottomOrder(props: TotalsProps): React.ReactNode {
  const { showTotal = true, title = '金额', style } = props;
  if (!showTotal) return null;
  return (
    <View style={[styles.bar, style]}>
      <Text style={styles.text}>
        {quantityOf(props)} {title}：<Text style={styles.amount}>{amountOf(props)}</Text>
      </Text>
    </View>
  );
}

/** One line at the right with the quantity alone. */
export function KtProductListBottomQuantity(props: TotalsProps): React.ReactNode {
  const { showTotal = true, style } = props;
  if (!showTotal) return null;
  return (
    <View style={[styles.bar, style]}>
      <Text style={styles.text}>{quantityOf(props)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: 12,
    backgroundColor: role.surface,
  },
  spread: { justifyContent: 'space-between' },
  text: { fontSize: 14, color: role.quiet },
  amount: { fontSize: 18, fontWeight: '600', color: role.amount },
});
