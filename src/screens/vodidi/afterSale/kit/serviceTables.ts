import type { Dispatched, SparePart } from '@/api/records/afterSale/afterSale';
import type { InstallGoods } from '@/api/records/afterSale/installServices';
import type { Employee } from '@/api/records/specialSales/maintenance';
import type { TableCell, TableColumn } from '@/components/card/KtTable';
import { unit } from '@/core/unit';
import { shownQuantity } from '@/vocabulary/quantities';

/** The tables of people and spare parts. */

const place = { name: '序号', render: ({ row, index }: TableCell<object>) => row && unit.serialNumber(index + 1, 2) };

export const partColumns: TableColumn<SparePart>[] = [
  { name: '零配件名称', width: 0.4, key: 'productName' },
  { name: '单价', width: 0.2, render: ({ row }) => `${row.unitPrice ?? ''}元` },
  { name: '数量', width: 0.2, render: ({ row }) => shownQuantity(row.orderQuantity, row.unitName) },
  { name: '金额', width: 0.2, render: ({ row }) => `${row.businessDealTotalPrice ?? ''}元` },
];

export const dispatchedColumns: TableColumn<Dispatched>[] = [
  { ...place, width: 0.2 },
  { name: '部门', width: 0.4, key: 'departmentName' },
  { name: '员工姓名', width: 0.4, key: 'staffName' },
];

export const installedColumns: TableColumn<InstallGoods>[] = [
  { name: '商品信息', width: 0.5, key: 'productName' },
  { name: '数量', width: 0.5, render: ({ row }) => `${row.installAmount ?? ''}${row.unitName ?? ''}` },
];

export const installerColumns: TableColumn<Employee>[] = [
  { ...place, width: 0.5 },
  { name: '员工姓名', width: 0.5, key: 'employeeName' },
];
