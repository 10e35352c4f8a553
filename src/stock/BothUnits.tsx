import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { StockInItem } from '@/api/records/receiving/stockIn';
import { role } from '@/components/theme';
import type { Amount } from '@/core/unit/money';
import { quantityText } from './stockInLines';
import { shownQuantity, timesText } from '@/vocabulary/quantities';

type QuantityOf = (item: StockInItem) => Amount;

/** The quantity of goods that are counted in a second unit, too. That of other goods is drawn as usual. */
export function inBothUnits(item: StockInItem = {}, quantityOf: QuantityOf, convertedOf: QuantityOf): React.ReactNode {
  if (!item.convertPlanNum) return undefined;
  return (
    <>
      <Text style={styles.quantity}>{timesText(quantityText(item, quantityOf))}</Text>
      <Text style={styles.converted}>{timesText(shownQuantity(convertedOf(item), item.convertUnitName))}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  quantity: { fontSize: 16, lineHeight: 20, fontWeight: '600', color: role.ink },
  converted: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
