import type { ChangeType } from '@/api/records/saleProjects/orderChanges';
import { labelOf } from '@/components/form/entries';
import { orderStates, termsByName } from '@/vocabulary/orders';

/** The terms of an order that can be changed. */
export const changeTypes: readonly { value: ChangeType; label: string }[] = [
  { value: 'Quantity_Change', label: '数量' },
  { value: 'Price_Change', label: '单价' },
  { value: 'Payment_Change', label: '付款条件' },
  { value: 'Design_Change', label: '设计变更' },
];

export const getType = (code?: string): string => labelOf(changeTypes, code);

export const getPaymentTerms = (code?: string): string => labelOf(termsByName, code);

/** A state of a line, with the quantity in that state. */
export const stateText = (state = '', quantity: unknown, unitName?: string): string =>
  `${(orderStates as Record<string, string>)[state] ?? ''}: ${String(quantity ?? '')} ${unitName ?? ''}`;
