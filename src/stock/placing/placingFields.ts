import type { StockInItem } from '@/api/records/receiving/stockIn';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PlacingValues } from './placing';

export const locationField = (data: Choice[]): FormField<PlacingValues> => ({
  type: 'cascader',
  title: '库位',
  name: 'location',
  required: true,
  attr: { placeholder: '请选择库位', data },
});

export const quantityField = ({ unitName }: StockInItem): FormField<PlacingValues> => ({
  type: 'input',
  title: '入库量',
  name: 'number',
  required: true,
  number: 'byScreen',
  attr: { suffix: unitName ?? '' },
});
