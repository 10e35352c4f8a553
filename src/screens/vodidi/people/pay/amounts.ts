import type { TypedNumber } from '@/components/form/formField';

/** The rule for an amount that is paid or deducted. */
export const paidMoney: TypedNumber = { decimals: 2, length: 11, fault: '金额为0-11位(且保留两位小数)' };
