import type { WrittenDate } from '@/core/unit/dates';
import type { Supplier } from '@/api/records/zezeva/supplierAccounts';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { type Amount, knownCurrency } from '@/core/unit/money';
import { customerOwner } from '@/documents/owners';

export const bySupplier = (): FormField[] => [
  choiceField('供应商名称', 'supplierId', 'supplierName', choices(vodidiPurchase.selectSupplierList, 'supplierName', 'supplierId')),
  periodField,
];

export const supplierOwner = ({ supplierName, createDate }: Supplier & { createDate?: WrittenDate }) =>
  customerOwner(supplierName, createDate);

/** An amount as text. "--" if it is unknown, which is not 0. */
export const amountText = (amount: Amount): string => knownCurrency(amount, { format: true }) ?? '--';
