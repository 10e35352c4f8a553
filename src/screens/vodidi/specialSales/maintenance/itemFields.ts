import type { ServiceItem } from '@/api/records/specialSales/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { type ItemForm, priceOf } from './orderEntry';

/** The fields for a project of a maintenance order. */
export const itemFields = (): FormField<ItemForm>[] => [
  {
    type: 'select',
    title: '维修项目',
    name: 'project',
    required: true,
    attr: {
      placeholder: '请选择或输入维修项目',
      searchName: 'strValue',
      showAdd: true,
      list: choices(vodidiOrder.projectDropDownList, 'strValue', 'strValue', { billType: 1 }),
    },
    empties: ['price'],
  },
  {
    type: 'input',
    title: '价格',
    name: 'price',
    required: true,
    number: { decimals: 2, from0: true, length: 11, fault: '价格格式不正确,请保留2位小数' },
    attr: { suffix: '元' },
  },
];

export const itemColumns: TableColumn<ServiceItem>[] = [
  { name: '维修项目', key: 'project' },
  { name: '价格(元)', render: ({ row }) => unit.currency(priceOf(row), { prefix: '', format: true }) },
];
