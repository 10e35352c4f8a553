import type { TransferWarehouse } from '@/api/records/issuing/transfers';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Chosen } from '@/components/form/formField';
import { readPage } from '@/components/list/readPage';
import type { Page } from '@/documents/operation';
import type { Places } from './transferLines';

interface Way {
  warehouseOutId?: string;
  warehouseOutName?: string;
  warehouseInputId?: string;
  warehouseInputName?: string;
}

async function readWarehouse(value: Way['warehouseOutId'], label: string, { read }: Page): Promise<Chosen<TransferWarehouse>> {
  const { rows } = readPage(await read(call(vodidiStorage.warehouseAllListSearchOutAndInput, { warehouseName: label })));
  return { ...rows.find(({ warehouseId }) => String(warehouseId) === String(value)), label, value };
}

/** Reads the warehouses of a transfer, which only names them. Their type and nature decide what they take, and from where. */
export async function readPlaces(transfer: Way, page: Page): Promise<Places> {
  const [outStock, inStock] = await Promise.all([
    readWarehouse(transfer.warehouseOutId, transfer.warehouseOutName ?? '', page),
    readWarehouse(transfer.warehouseInputId, transfer.warehouseInputName ?? '', page),
  ]);
  return { outStock, inStock };
}
