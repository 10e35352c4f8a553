import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { StockOutItem } from '@/api/records/issuing/stockOut';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Amount, isKnown, reckoned } from '@/core/unit/money';
import { itemsOf } from '../stockOutLines';
import type { StockOutTab } from '../stockOutTabs';
import { shownQuantity } from '@/vocabulary/quantities';

const { add, subtract, multiply, round } = unit.math;

type QuantityOf = (item: StockOutItem) => Amount;

/** How much of a line counts, also in its second unit. The units are only written if the material has two. */
const counted = (quantityOf: QuantityOf, convertedOf: QuantityOf): Pick<StockOutTab, 'quantityOf' | 'lineOf' | 'lineRight'> => ({
  quantityOf,
  lineOf: (item) => ({ quantity: shownQuantity(quantityOf(item)) }),
  lineRight: (doc, index) => {
    const item = itemsOf(doc)[index];
    if (!item?.convertRatio) return undefined;
    return (
      <>
        <Text style={styles.converted}>{shownQuantity(convertedOf(item), item.convertUnitName)}</Text>
        <Text style={styles.quantity}>{shownQuantity(quantityOf(item), item.unitName)}</Text>
      </>
    );
  },
});

/** Issued material is shown in the unit of its plan, whatever unit it left in. */
export const issuedInPlanUnit = ({ outPlanCount, swapScale }: StockOutItem): number | undefined =>
  reckoned((count, scale) => round(multiply(count, scale), 6), outPlanCount, swapScale ?? 1);

export const quantities = {
  planned: counted(
    ({ planCount }) => planCount,
    ({ convertPlanNum }) => convertPlanNum,
  ),
  issued: counted(issuedInPlanUnit, ({ convertOutPlanCount }) => convertOutPlanCount),
  returned: counted(
    ({ untreadCount }) => untreadCount,
    ({ convertUntreadCount }) => convertUntreadCount,
  ),
  lapsed: counted(
    ({ outPlanCount }) => outPlanCount,
    ({ convertOutPlanCount }) => convertOutPlanCount,
  ),
};

/** The quantity that is still to leave. Below 0 if production took more than was planned. */
export const openQuantity = ({ planCount, outPlanCount, untreadCount, wasteCount }: StockOutItem): number =>
  subtract(add(planCount, untreadCount, wasteCount), outPlanCount);

const openCount = (label: string, isExceeded: boolean) => (item: StockOutItem) => {
  if (![item.planCount, item.outPlanCount, item.untreadCount].every(isKnown)) return { label, value: '-' };
  const open = openQuantity(item);
  if (open < 0 !== isExceeded) return { label, value: '0' };
  if (!item.convertRatio) return { label, value: String(open) };
  const { convertPlanNum, convertOutPlanCount, convertUntreadCount } = item;
  const converted = reckoned(
    (planned, returned, issued) => subtract(add(planned, returned), issued),
    convertPlanNum,
    convertUntreadCount,
    convertOutPlanCount,
  );
  return {
    label,
    value: (
      <Text>
        {`${shownQuantity(converted)}/`}
        <Text style={styles.open}>{open}</Text>
      </Text>
    ),
  };
};

/** Counts under the lines of a plan: what is still to leave, and what has left beyond the plan. */
export const stillOpen = openCount('待出库量', false);
export const openCounts = [stillOpen, openCount('超领量', true)];

const styles = StyleSheet.create({
  converted: { fontSize: 12, lineHeight: 18, color: role.quiet },
  quantity: { fontSize: 16, lineHeight: 20, fontWeight: '600', color: role.ink },
  open: { fontWeight: '600', color: role.ink },
});
