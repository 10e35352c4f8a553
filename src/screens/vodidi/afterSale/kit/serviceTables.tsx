import type { Dispatched, SparePart } from '@/api/afterSale';
import type { TableColumn } from '@/components/card/KtTable';
import { unit } from '@/core/unit';

/** Who comes, and with what. */

const place: TableColumn = { name: '序号', width: 0.2, render: ({ row, index }) => row && unit.serialNumber(index + 1, 2) };

export const partColumns: TableColumn<SparePart>[] = [
  { name: '零配件名称', width: 0.4, key: 'productName' },
  { name: '单价', width: 0.2, render: ({ row }) => `${row.unitPrice ?? ''}元` },
  { name: '数量', width: 0.2, render: ({ row }) => `${row.orderQuantity ?? ''}${row.unitName ?? ''}` },
  { name: '金额', width: 0.2, render: ({ row }) => `${row.businessDealTotalPrice ?? ''}元` },
];

export const dispatchedColumns: TableColumn<Dispatched>[] = [
  place,
  { name: '部门', width: 0.4, key: 'departmentName' },
  { name: '员工姓名', width: 0.4, key: 'staffName' },
];
