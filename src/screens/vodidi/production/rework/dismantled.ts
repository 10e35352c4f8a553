import type { Dismantled, DismantlingProduct, DismantlingTask } from '@/api/records/production/rework';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import { quantityFault } from '@/vocabulary/quantities';
import { sentGoods, type WorkLine } from './workGoods';

export interface DismantledHead {
  scrap?: Choice;
  left?: Choice;
  produceNum?: Choice;
}

export interface DismantledEntry extends Entered<DismantledHead, WorkLine> {
  /** What is taken apart, as colleagues have left it. Without it, the next scrap. */
  scrap?: DismantlingProduct;
}

/** The quantity that has left the warehouse and isn't taken apart yet. */
export const leftOf = ({ receiveNum, produceNum }: DismantlingProduct): number => unit.math.subtract(receiveNum, produceNum);

/** The next scrap: the first that isn't finished and has left the warehouse. Throws why there is none. */
export function nextScrap({ product }: DismantlingTask): DismantlingProduct {
  const unfinished = (product ?? []).filter(({ planNum, produceNum }) => unit.math.subtract(planNum, produceNum) > 0);
  if (!unfinished.length) throw '可拆解量为0';
  const next = unfinished.find((line) => leftOf(line) > 0);
  if (!next) throw '未出库';
  return next;
}

/** One step of the dismantling, as it is sent. Throws what is wrong with it. */
export function dismantledBody(task: DismantlingTask, { head, lines, scrap = nextScrap(task) }: DismantledEntry): Dismantled {
  const produceNum = textOf(head.produceNum);
  if (!lines.length) throw '请先添加已拆解货品信息';
  if (!produceNum) throw '拆解量不能为空';
  const left = leftOf(scrap);
  const fault = quantityFault(produceNum, scrap.unitType, '', { wholes: [left] });
  if (fault) throw fault;
  if (unit.math.subtract(produceNum, left) > 0) throw `拆解量不能大于${left}`;
  const { dismantlingManufactureId: manufactureId, dismantlingProductId } = scrap;
  return {
    dismantlingId: task.dismantlingId,
    manufactureId,
    dismantlingProductId,
    produceNum,
    isContinue: false,
    dtos: lines.map((line) => ({ ...sentGoods(line), productId: line.productId })),
  };
}
