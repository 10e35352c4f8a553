import type { CalledTool, ToolingLine, ToolingPlan, ToolingReturnLine } from '@/api/records/les/tooling';
import { unit } from '@/core/unit';
import { withUnitName } from '@/vocabulary/quantities';
import type { CallLine } from '../kit/callLines';

/** A tool in the dialog that calls for it, with the highest quantity that can be called. */
export type ToolLine = ToolingLine & CallLine & { left: number };

/** The planned quantity that was neither delivered nor is on its way, to 4 decimals. Quantities that were only called are included. */
export const remaining = ({ planQuantity, finishDeliveryQuantity, deliveryDoingQuantity }: ToolingLine): number =>
  Number(unit.math.subtract(unit.math.subtract(planQuantity ?? 0, finishDeliveryQuantity ?? 0), deliveryDoingQuantity ?? 0).toFixed(4));

/** The lines that can still be called. More tools may have come than were planned. */
export const openLines = (lines: ToolingLine[]): ToolLine[] =>
  lines
    .filter((line) => remaining(line) > 0)
    .map((line) => {
      const { frockProductName: productName, baseUnitName: unitName, pendingDeliveryQuantity: waiting } = line;
      const left = remaining(line);
      // A called quantity is offered again, so the note must tell the user that it was called already.
      const note = waiting && { note: `已呼叫待配送${withUnitName(waiting, unitName)}` };
      return { ...line, left, productName, unitName, num: String(left), ...note };
    });

/** The ticked lines that can still be called. Throws if there are none. */
export function callable(ticked: ToolingLine[]): ToolLine[] {
  if (!ticked.length) throw '请选择！';
  const open = openLines(ticked);
  if (!open.length) throw '剩余计划量量为0！';
  return open;
}

/** How much was called altogether. */
export const calledQuantity = ({ finishDeliveryQuantity, deliveryDoingQuantity, pendingDeliveryQuantity }: ToolingLine): number =>
  unit.math.add(finishDeliveryQuantity, deliveryDoingQuantity, pendingDeliveryQuantity);

export const calledTool = (line: ToolingLine | ToolingReturnLine, callDeliveryQuantity: number): CalledTool => ({
  id: line.id,
  frockProductId: line.frockProductId,
  frockProductName: line.frockProductName,
  unitName: line.baseUnitName,
  unitType: line.unitType,
  callDeliveryQuantity,
});

export const returnLines = ({ prodFrockDeliveryReturnPlanDetailEntities }: ToolingPlan): ToolingReturnLine[] =>
  prodFrockDeliveryReturnPlanDetailEntities ?? [];
