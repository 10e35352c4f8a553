import type { TypedNumber } from '@/components/form/formField';

/** An amount with at most two decimals, and no more digits than the server takes. */
export const money: TypedNumber = { decimals: 2, from0: true, length: 11, fault: '非法金额，保留两位小数' };

/** An amount that has to be paid, which cannot be 0. */
export const payment = (noun: string): TypedNumber => ({ decimals: 2, length: 11, fault: `${noun}请输入数字（大于0，可保留2位小数）` });
