import type { BoxedProduct, ScannedTrace, Trace, TracedMaterial } from '@/api/records/mom/traces';
import { dateTime, daysAgo } from '../dates';
import { lineSchedulings, piecesOf, procedures, type StoredProcedure } from './production';
import { at, idsAfter, refuse } from '../record';

/** The origin of pieces. A piece is known once its code was scanned and bound. */

const nextId = idsAfter(18_900);

const material = (productName: string | undefined, materialProductNature: string, parts: TracedMaterial[] = []): TracedMaterial => ({
  id: nextId(),
  productName,
  materialProductNature,
  ...(parts.length && { existItemFlag: true, productTraceabilityBomItemDtoList: parts }),
});

/** Materials with three levels. */
const tileMaterials = (): TracedMaterial[] => [
  material('瓷砖坯体', '自制件', [
    material('球磨粉料', '自制件', [material('高岭土', '外购件'), material('钾长石', '外购件'), material('石英砂', '外购件')]),
    material('坯体增强剂', '外购件'),
  ]),
  material('哑光釉料', '自制件', [material('熔块', '外购件'), material('色料 A12', '外购件')]),
  // For some materials, only the type is known.
  material(undefined, '包装材料'),
];

const customers = ['上海春晖装饰有限公司', '杭州青禾建材有限公司', undefined];

export interface StoredTrace extends Trace {
  id: string;
}

function traceOf(procedure: StoredProcedure, place = 0): StoredTrace {
  const { manufactureOrderId, lineSchedulingId, orderSn, manufactureSn, productId, productName, startWorkTime, endWorkTime } = procedure;
  const groupName = lineSchedulings.find((each) => each.lineSchedulingId === lineSchedulingId)?.groupName;
  return {
    id: nextId(),
    manufactureOrderId,
    lineSchedulingId,
    orderSn,
    manufactureSn,
    productId,
    productName,
    groupName,
    startWorkTime,
    endWorkTime,
    customerName: orderSn ? at(customers, place) : undefined,
    productTraceabilityBomItemDtoList: productName?.includes('砖') ? tileMaterials() : [],
    techProductProcedurePicDtoList: place % 2 ? [] : [{ procedureName: '压制成型', picUrlList: ['procedures/1.png', 'procedures/2.png'] }],
  };
}

/** The traced pieces, the newest first. */
export const traces: StoredTrace[] = Array.from({ length: 48 }, (_, place) => {
  const day = 1 + Math.floor(place / 2);
  const [startWorkTime, endWorkTime] = place % 2 ? ['20:00', '08:00'] : ['08:00', '20:00'];
  return {
    ...traceOf(at(procedures, place * 5), place),
    startWorkTime: dateTime(daysAgo(day, startWorkTime)),
    endWorkTime: dateTime(daysAgo(place % 2 ? day - 1 : day, endWorkTime)),
  };
});

const bound = new Set<string>();

/** The products in turnover boxes, by the code of the box. */
const boxes: Record<string, BoxedProduct[] | undefined> = {
  HZ3001: ['7002', '7104', '7004'].flatMap((productId) => {
    const made = procedures.filter((each) => each.productId === productId);
    return [...new Map(made.map((each) => [`${each.manufactureSn}${each.orderSn}`, each])).values()].map(
      ({ productName, manufactureSn, orderSn }) => ({ collectProductId: productId, productName, manufactureSn, orderSn }),
    );
  }),
};

export function scanTrace(code: string, chosen: { productId?: string; manufactureSn?: string; orderSn?: string }): ScannedTrace {
  if (bound.has(code)) refuse('该条码已绑定溯源信息');
  const box = boxes[code];
  if (box && !chosen.productId) return { containerState: 'YES', containerProductDtoList: box };
  // The code of a piece is its number, perhaps followed by the batch.
  const [number] = code.split('&&');
  const fits = ({ productId, manufactureSn, orderSn }: StoredProcedure): boolean =>
    box
      ? productId === chosen.productId && manufactureSn === chosen.manufactureSn && (!chosen.orderSn || orderSn === chosen.orderSn)
      : piecesOf(productId, 999).includes(number!);
  const procedure = procedures.find(fits) ?? refuse('未找到该条码的溯源信息');
  return traceOf(procedure);
}

export function bindTrace(code: string, trace: Trace): void {
  if (bound.has(code)) refuse('该条码已绑定溯源信息');
  bound.add(code);
  traces.unshift({ ...trace, id: trace.id ?? nextId() });
}

const withoutParts = ({ productTraceabilityBomItemDtoList: _parts, ...row }: TracedMaterial): TracedMaterial => row;

function findMaterial(materials: TracedMaterial[] | undefined, id: string): TracedMaterial | undefined {
  for (const each of materials ?? []) {
    const found = each.id === id ? each : findMaterial(each.productTraceabilityBomItemDtoList, id);
    if (found) return found;
  }
  return undefined;
}

/** The materials of a product, or those of one material. Only one level is given. */
export function contentsOf(id: unknown, parentId?: string) {
  const trace = traces.find((each) => each.id === id) ?? refuse('该溯源信息不存在');
  const holder = parentId ? (findMaterial(trace.productTraceabilityBomItemDtoList, parentId) ?? refuse('该物料不存在')) : trace;
  return {
    productTraceabilityBomItemDtoList: holder.productTraceabilityBomItemDtoList?.map(withoutParts),
    techProductProcedurePicDtoList: parentId ? [] : trace.techProductProcedurePicDtoList,
  };
}
