import type { TypedNumber } from '@/components/form/formField';

/** Tools come whole. */
export const pieces: TypedNumber = { decimals: 0, length: 11, fault: '数量为非零正整数' };
