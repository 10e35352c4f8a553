import type { TypedNumber } from '@/components/form/formField';

/** The rule for a number of tools, which is always whole. */
export const pieces: TypedNumber = { decimals: 0, length: 11, fault: '数量为非零正整数' };
