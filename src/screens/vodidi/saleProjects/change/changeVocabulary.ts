import type { ChangeType } from '@/api/records/saleProjects/orderChanges';
import { labelOf } from '@/components/form/entries';
import { orderStates, termsByName } from '@/vocabulary/orders';

/** Which of an order's terms can be another one. */
export const changeTypes: readonly { value: ChangeType; label: string }[] = [
  { value: 'Quantity_Change', label: '数量' },
  { value: 'Price_Change', label: '单价' },
  { value: 'Payment_Change', label: '付款条件' },
  { value: 'Design_Change', label: '设计变更' },
];

export const getType = (code?: string): string => labelOf(changeTypes, code);

export const getPaymentTerms = (code?: string): string => labelOf(termsByName, code);

/** How much of a line stands in a state. */
export const stateText = (state = '', quantity: unknown, unitName?: string): string =>
  `${(orderStates as Record<string, string>)[state] ?? ''}: ${String(quantity ?? '')} ${unitName ?? ''}`;
