import type { FormField } from '@/components/form/formField';
import type { FormChange, GivenValues } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import { payConditionPicker, payWayPicker, termsPicker } from '../kit/tradeLookups';
import { byInstalments, dateFault, instalmentFields } from './instalments';
import type { TradeHead } from './tradeLines';

/** The rows in which both sides agree on who pays what, and when. */
export const termsFields = ({ payCondition }: TradeHead): FormField<TradeHead>[] => [
  { type: 'select', title: '交易条件', name: 'tradeWay', required: true, attr: termsPicker() },
  { type: 'select', title: '付款方式', name: 'payWay', required: true, attr: payWayPicker() },
  { type: 'select', title: '付款条件', name: 'payCondition', required: true, attr: payConditionPicker() },
  ...(payCondition?.paymentTypeName === byInstalments ? instalmentFields() : []),
];

/** A date that cannot stay is emptied as soon as it was chosen. */
export function checkDates({ item, itemValues }: FormChange<TradeHead>, fill: (values: GivenValues<TradeHead>) => void): void {
  if (!item.name.startsWith('date')) return;
  const fault = dateFault(itemValues);
  if (fault?.refused) fill({ [fault.refused]: undefined });
  if (fault) unit.Toast.show(fault.message);
}
