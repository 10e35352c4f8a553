import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';

/** The search fields for inspections. */
export const searchRows =
  (title = '商品名称') =>
  (): FormField[] => [{ type: 'input', title, name: 'productName' }, periodField];
