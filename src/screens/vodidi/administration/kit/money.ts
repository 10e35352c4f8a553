import type { TypedNumber } from '@/components/form/formField';

/** Yuan and fen, as long as the server takes them. */
export const money: TypedNumber = { decimals: 2, from0: true, length: 11, fault: '非法金额，保留两位小数' };

/** What is to be paid: nothing is no amount. */
export const payment = (noun: string): TypedNumber => ({ decimals: 2, length: 11, fault: `${noun}请输入数字（大于0，可保留2位小数）` });
