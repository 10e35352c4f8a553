import type { DeliveryTarget } from '@/api/records/les/plans';
import type { Material, ReplenishRequest, RequestBody, RequestedMaterial, RequestPlace } from '@/api/records/les/requests';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import { isCounted } from '@/vocabulary/quantities';
import { quantityOf } from '../kit/callLines';
import { type Haste, hasteFault, urgencies } from '../kit/urgency';

/** The values that all materials of a request share. */
export interface RequestHead extends Haste {
  line?: Chosen<RequestPlace>;
  process?: Chosen<RequestPlace>;
  order?: Chosen<RequestPlace>;
}

/** The form for one material. */
export interface MaterialForm {
  material?: Chosen<Material>;
  quantity?: Choice;
}

const mostDigits = 11;
const digitsOf = (quantity: number): number => String(quantity).replace('.', '').length;

/** The materials with a new one added. The same material stays in one line. Throws what is wrong with the new one. */
export function addMaterial(lines: RequestedMaterial[], { material, quantity: typed }: MaterialForm): RequestedMaterial[] {
  const quantity = quantityOf(typed?.value ?? '', material?.unitType);
  if (quantity === undefined || digitsOf(quantity) > mostDigits) {
    throw isCounted(material?.unitType) ? '请输入11位以下的正整数' : '请输入大于零11位以下的数字(四位小数)';
  }
  const materialId = material?.value;
  if (!lines.some((line) => line.materialId === materialId)) {
    return [...lines, { materialId, materialName: material?.label, unitName: material?.unitName, replenishQuantity: String(quantity) }];
  }
  return lines.map((line) =>
    line.materialId === materialId ? { ...line, replenishQuantity: String(unit.math.add(line.replenishQuantity, quantity)) } : line,
  );
}

/** An existing request, as the dialog holds it. */
export const enteredOf = (request: ReplenishRequest): Entered<RequestHead, RequestedMaterial> => {
  const { productionLineId, productionLineName, processId, processName, manufactureSn } = request;
  const { urgent, requiredArrivalTimeQuantity, replenishMaterialItems } = request;
  return {
    head: {
      line: { label: productionLineName ?? '', value: productionLineId },
      process: processId ? { label: processName ?? '', value: processId } : undefined,
      order: { label: manufactureSn ?? '', value: manufactureSn },
      urgent: urgent ? { label: urgencies[urgent], value: urgent } : undefined,
      minutes: { value: String(requiredArrivalTimeQuantity ?? '') },
    },
    lines: (replenishMaterialItems ?? []).map(({ materialId, materialName, unitName, replenishQuantity }) => ({
      materialId,
      materialName,
      unitName,
      replenishQuantity: String(replenishQuantity ?? ''),
    })),
  };
};

/** A request as it is sent. Throws what is wrong with it. */
export function requestOf(type: DeliveryTarget, { head, lines }: Entered<RequestHead, RequestedMaterial>): RequestBody {
  const fault = hasteFault(head) ?? (type === 'PRODUCTION_LINE' && !lines.length ? '请添加物料信息!' : undefined);
  if (fault) throw fault;
  const { line, process, order, urgent, minutes } = head;
  return {
    type,
    manufactureSn: order?.value,
    productionLineId: line?.value,
    productionLineName: line?.label,
    ...(type === 'PROCESSES' && { processId: process?.value, processName: process?.label }),
    urgent: urgent?.value,
    requiredArrivalTimeQuantity: minutes?.value,
    replenishMaterialItems: lines.map(({ unitName: _unit, ...line }) => line),
  };
}
