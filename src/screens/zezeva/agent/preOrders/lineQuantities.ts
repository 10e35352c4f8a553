import { call } from '@/api/endpoint';
import type { OrderLine } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { sendChange } from '@/documents/sendOnce';
import { withPackings } from '@/orders/goods/packing';
import { minimumFault, orderQuantityFault } from '@/orders/goods/quantityChecks';

const packingsOf = (line: OrderLine) => withPackings(line).packingUnitDTOList ?? [];

/** The unit in which a line is ordered. */
export const unitOf = (line: OrderLine): string => packingsOf(line).at(-1)?.bigUnitName ?? getBaseUnitName(line);

export function lineFault(line: OrderLine, quantity: string): string | undefined {
  const { lowVolume, unitType } = line;
  return (
    minimumFault({ quantity, lowVolume, packings: packingsOf(line), unitType, unitName: getBaseUnitName(line) }) ??
    orderQuantityFault(quantity, unitType)
  );
}

/** Sends a new quantity. False if it was refused: the user has been told. */
export async function changeQuantity(line: OrderLine, quantity: string, { permissions }: Page): Promise<boolean> {
  const fault = lineFault(line, quantity);
  if (fault) {
    unit.Toast.show(fault);
    return false;
  }
  // Waits for the press that has ended the typing, as the wait toast would block it.
  await new Promise((resume) => setTimeout(resume, 200));
  const change = call(vodidiOrder.updateZezevaAgentOrder, { ...line, orderQuantity: Number(quantity) });
  return Boolean(await sendChange({}, change, { permission: permissions.perEditRel, wait: '数据加载中...' }));
}
