import type { FormField } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { payConditionPicker, payWayPicker, termsPicker } from '../kit/tradeLookups';
import { byInstalments, dateFault, instalmentFields, type InstalmentValues } from './instalments';
import type { TradeHead } from './tradeLines';

/** Tells the user what is wrong with the dates, and empties a wrong one. */
function checkDates(held: InstalmentValues): InstalmentValues | undefined {
  const fault = dateFault(held);
  if (fault) unit.Toast.show(fault.message);
  return fault?.refused && { [fault.refused]: undefined };
}

/** The rows for the terms of the trade and of the payment. */
export const termsFields = ({ payCondition }: TradeHead): FormField<TradeHead>[] => [
  { type: 'select', title: '交易条件', name: 'tradeWay', required: true, attr: termsPicker() },
  { type: 'select', title: '付款方式', name: 'payWay', required: true, attr: payWayPicker() },
  { type: 'select', title: '付款条件', name: 'payCondition', required: true, attr: payConditionPicker() },
  ...(payCondition?.paymentTypeName === byInstalments
    ? instalmentFields().map((row) => (row.type === 'date' ? { ...row, follow: checkDates } : row))
    : []),
];
