/*
 * Draws one order as a block: supplier and date, the totals, the order number, then a row per line
 * with price and quantity stepper. It holds no state of its own. Checks and quantities are
 * reported through callbacks together with the line object, and the new figures appear once the
 * owner has updated that line and draws again.
 */
import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { OrderLine } from '@/api/orders';
import { Icon } from '@/components/base/Icon';
import { KtProductItem } from '@/components/card/KtProductItem';
import { KtStepper } from '@/components/card/KtStepper';
import { color, surface } from '@/components/theme';
import { unit } from '@/core/unit';
import { formatItem } from '../kit/orderLines';
import type { OrderToShip } from './shipmentBody';
import { sumOf } from './volumes';

interface Props {
  /**
   * Its lines are read straight from `productList`, which therefore has to be an array, even if an
   * empty one.
   */
  order: OrderToShip;
  /** Lines can be left out of the shipment. */
  showCheck: boolean;
  /** Money as the user may see it. */
  money?: (text: string) => string;
  /**
   * Gets the line without a new value; the owner is the one to flip `check`.
   */
  onCheck: (line: OrderLine) => void;
  /** A quantity is being typed. */
  onType: (line: OrderLine, quantity: number) => void;
  /**
   * ShipmentModal answers this with `computedTotalNum`, which asks the server for the line's
   * volume and weight again.
   */
  onQuantity: (line: OrderLine, quantity: number) => void;
}

/**
 * Borrows the money formatter with an empty prefix, because the number is followed by m³ or kg,
 * and asks for four decimals.
 */
const measure = (value: number): string => unit.currency(value, { prefix: '', fixed: 4 });

/** The lines of one order that is being shipped: how much of each, and what it weighs. */
export function ShipmentLines({ order, showCheck, money = String, onCheck, onType, onQuantity }: Props): React.ReactNode {
  // The totals are formed from the whole `productList`, which is passed to `sumOf` with its
  // unchecked lines. `money` defaults to String, which leaves the price text unchanged.
  const { supplierName, createDate, orderNo, productList } = order;
  return (
    <View style={styles.order}>
      <View style={[styles.row, styles.border]}>
        <Text style={styles.name}>{supplierName}</Text>
        <Text style={styles.text}>{createDate ? unit.formatDate(createDate, 'MM-DD HH:mm') : ''}</Text>
      </View>
      <Text style={styles.sums}>
        总体积：{measure(sumOf(productList, 'shipVolume'))}m³{'　'}总重量：{measure(sumOf(productList, 'shipWeight'))}kg
      </Text>
      <Text style={styles.number}>订单号：{orderNo}</Text>
      {productList.map((line, index) => {
        const { id, check, productName, shipVolume, shipWeight, dealPrice, shipmentsQuantity, businessQuantity } = line;
        // A missing volume or weight reads as 0, for example "0m³". This list is spread after the
        // fields from `formatItem`, so it replaces any `expandList` among them.
        const expandList = [
          { label: '体积', value: `${shipVolume || 0}m³` },
          { label: '重量', value: `${shipWeight || 0}kg` },
        ];
        // The index in the key keeps lines apart that share an id or have none. The stepper's
        // range runs from 0 to `businessQuantity`; a quantity that is missing or not a number
        // gives a maximum of 0. Typed text is turned into a number first: "3" reports 3, while an
        // empty or unreadable text reports 0.
        return (
          <View key={`${id}${index}`} style={[styles.line, styles.border]}>
            {showCheck && (
              <Pressable
                accessibilityRole="checkbox"
                accessibilityState={{ checked: check }}
                accessibilityLabel={`发货 ${productName ?? ''}`}
                hitSlop={12}
                onPress={() => onCheck(line)}
              >
                <Icon name={check ? 'checkbox' : 'uncheckbox'} style={[styles.check, !check && styles.unchecked]} />
              </Pressable>
            )}
            <KtProductItem
              data={{ ...formatItem(line), expandList }}
              style={styles.product}
              right={
                <>
                  <Text style={styles.price}>{money(unit.currency(dealPrice ?? 0))}</Text>
                  <KtStepper
                    value={shipmentsQuantity ?? 0}
                    min={0}
                    max={Number(businessQuantity) || 0}
                    onTextChange={(text) => onType(line, Number(text) || 0)}
                    onChange={(quantity) => onQuantity(line, quantity)}
                  />
                </>
              }
            />
          </View>
        );
      })}
    </View>
  );
}

/**
 * `unchecked` is applied after `check`, so it changes the colour while the icon keeps its size of
 * 22. The flex on `product` gives the item the width that the checkbox leaves, or the whole row
 * without one.
 */
const styles = StyleSheet.create({
  order: { marginTop: 10, backgroundColor: color.white },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16 },
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: surface.line },
  name: { flex: 1, fontSize: 15, fontWeight: '600', color: color.black2 },
  text: { fontSize: 12, color: color.gray3 },
  sums: { paddingHorizontal: 16, paddingTop: 10, fontSize: 13, lineHeight: 20, color: color.gray1 },
  number: { paddingHorizontal: 16, paddingBottom: 8, fontSize: 13, lineHeight: 20, color: color.gray2 },
  line: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12 },
  check: { fontSize: 22, color: color.main },
  unchecked: { color: color.gray },
  product: { flex: 1, paddingLeft: 4 },
  price: { marginBottom: 6, fontSize: 14, fontWeight: '600', color: color.main2 },
});
