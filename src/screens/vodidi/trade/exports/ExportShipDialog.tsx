/*
 * Asks how the goods of an export order are shipped, and answers with the entered costs and the
 * quantities together. The terms of the order decide which cost rows are open. The lines live in
 * useWeighed, apart from the form's own values: typed quantities and what colleagues have left
 * both flow into it, and the totals are taken from it. Submitting joins the two halves into one
 * answer.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ExportDocument } from '@/api/records/trade/exportOrders';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField } from '@/components/form/lookup';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { withUnitName } from '@/vocabulary/quantities';
import { amountField, openCosts } from '../kit/costs';
import { currencies, feeUnits } from '../kit/tradeLookups';
import { OrderNumber } from '../orders/OrderNumber';
import { paidByBuyer, shippedFault } from '../orders/shipping';
import type { ExportShipment, ExportShipmentValues } from './exportLines';
import { ShipNameInput } from './ShipNameInput';
import { WeighedLines } from './WeighedLines';
import { totalsOf, useWeighed, type WeighedLine } from './weighing';

interface Props extends Asked<ExportShipment> {
  /**
   * Its trade terms decide who pays, and it also supplies the currencies, the opening costs and
   * the number shown.
   */
  order: ExportDocument;
  /** The goods that are in stock. */
  given: WeighedLine[];
  /** The same as colleagues have left it. */
  readLines: () => Promise<WeighedLine[]>;
}

/** The fields for the costs of a shipment. There are none for costs that the customer pays. */
function fieldsOf(order: ExportDocument): FormField<ExportShipmentValues>[] {
  // Each flag both disables its rows and lifts their requirement, so that a row nobody can fill in
  // never blocks the dialog. With freight set, the shipping company and the freight are closed,
  // while the forwarder's rows stay open.
  const { freight, insurance } = paidByBuyer(order.transactionTerms);
  const money = currencies(order);
  // The ship row holds name and voyage as one entry; shipNames later asks for each part
  // separately.
  return [
    { type: 'date', title: '船期', name: 'date' },
    { ...choiceField('船公司', 'shipCompany', 'unitName', feeUnits()), disabled: freight },
    { type: 'control', title: '船名/航次', name: 'ship', required: true, attr: { Control: ShipNameInput, isTyped: true } },
    amountField('海运费', 'freight', money, { required: !freight, disabled: freight }),
    choiceField('货代公司', 'forwarder', 'unitName', feeUnits()),
    amountField('货代费', 'forwarding', money),
    { ...choiceField('保险公司', 'safeCompany', 'unitName', feeUnits('insurers')), required: !insurance, disabled: insurance },
    amountField('保险费', 'insurance', money, { required: !insurance, disabled: insurance }),
  ];
}

/** Asks how ordered goods are shipped: the ship, the costs, and the quantities. */
export function ExportShipDialog({ order, given, readLines, onSubmit, close }: Props): React.ReactNode {
  // Typed edits go through change and a fresh reading through update; both end up in the same
  // lines.
  const { lines, change, update, submit } = useWeighed(given);
  // Taken from the current lines, not the given ones, so the totals follow each edit. They are
  // only displayed: exportShipmentEntry works them out again from the submitted lines.
  const { weight, volume } = totalsOf(lines);
  // The form hands over its values first, then submit supplies the lines, and only then is the
  // caller answered.
  return (
    <KtDialog<ExportShipmentValues>
      title="确认发货"
      holds={false}
      list={fieldsOf(order)}
      values={openCosts(order)}
      onSubmit={(values) => void submit((weighed) => onSubmit({ values, lines: weighed }))}
      close={close}
    >
      <ReadLeft read={readLines} onRead={update} />
      <View style={styles.totals}>
        <Text style={styles.text}>总体积: {withUnitName(volume, 'm³') ?? '--'}</Text>
        <Text style={styles.text}>总重量: {withUnitName(weight, 'kg') ?? '--'}</Text>
      </View>
      <OrderNumber billNo={order.billNo} />
      <WeighedLines lines={lines} showsWeight faultOf={shippedFault} onChange={change} />
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  totals: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
  },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
});
