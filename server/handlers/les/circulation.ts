import type { TakeOver } from '@/api/records/les/circulation';
import { type PartState, parts, type StoredPart } from '../../world/les/circulation';
import { findStaff } from '../../world/staff';
import { search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const done: PartState[] = ['HANDED_OVER', 'RECEIVED', 'CLOSED'];
const planned: PartState[][] = [['READY'], ['CALLED', 'TAKEN', 'ON_ITS_WAY'], done];
const worked: PartState[][] = [['CALLED'], ['TAKEN'], ['ON_ITS_WAY'], done];
const consigned = { PENDING_CONSIGN: ['ON_ITS_WAY'], FINISH_CONSIGN: ['HANDED_OVER', 'RECEIVED'], FINISHED: ['CLOSED'] } as const;
const takenOver = { WAIT_RECEIVE: 'HANDED_OVER', ALREADY_RECEIVE: 'RECEIVED', ALREADY_CLOSED: 'CLOSED' } as const;

const listed = (states: readonly PartState[] = [], asked: Body) =>
  page(
    search(parts, asked).filter(({ state }) => states.includes(state)),
    asked,
  );

const takeOverOf = (part: StoredPart): TakeOver => ({
  takeOverId: part.taskId,
  takeOverNo: part.taskNo,
  deliveryName: part.deliveryName,
  createDate: part.createDate,
  productionLineId: part.lineId,
  productionLineName: part.lineName,
  productName: part.circulationPartsProductName,
  processName: part.processName,
  nextProcessName: part.nextProcessName,
  quantity: part.quantity,
  unitName: part.unitName,
});

/** Changes the state of all parts. If one of them is in another state, none is changed. */
function move(ids: unknown[], from: PartState, next: Partial<StoredPart>): void {
  if (!ids.length) refuse('请选择流转件');
  const moved = ids.map((id) => parts.find(({ taskId, state }) => taskId === String(id) && state === from) ?? refuse('流转件状态已变化'));
  for (const part of moved) Object.assign(part, next);
}

/** Parts that are moved from one process to the next. */
export const circulation = {
  lesWarehouse: {
    findCirculationPartsDeliveryPlan: ({ deliveryStatus, ...asked }) => listed(planned[deliveryStatus], asked),
    findCirculationPartsDeliveryTask: ({ deliveryStatus, ...asked }) => listed(worked[deliveryStatus], asked),
    findCirculationPartsDeliveryConsign: ({ consignStatus, ...asked }) => listed(consigned[consignStatus], asked),
    findCirculationPartsDeliveryPlanLine: (asked) => page(unique(search(parts, asked), 'lineId'), asked),
    findCirculationPartsDeliveryPlanProduct: ({ productName, ...asked }) =>
      page(
        unique(search(parts, { circulationPartsProductName: productName }), 'circulationPartsProductId').map((part) => ({
          productId: part.circulationPartsProductId,
          productName: part.circulationPartsProductName,
        })),
        asked,
      ),
    consignBatchCirculationPartsDeliveryTask: ({ idList }, userName) =>
      move(idList, 'ON_ITS_WAY', { state: 'HANDED_OVER', deliveryName: findStaff(userName)?.staffName }),
  },
  lesTake: {
    listTakeOverPage: ({ takeOverState, ...asked }) =>
      page(search(parts.filter(({ state }) => state === takenOver[takeOverState]).map(takeOverOf), asked), asked),
    listTakeOverDeliveryName: (asked) =>
      page(
        unique(search(parts, asked), 'deliveryName').filter(({ deliveryName }) => deliveryName),
        asked,
      ),
    updateTakeOverFunction: ({ ids }) => move(ids, 'HANDED_OVER', { state: 'RECEIVED' }),
  },
} satisfies Handlers;
