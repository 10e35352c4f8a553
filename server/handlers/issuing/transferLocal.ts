import type { LocalTransfer, LocalTransferItem, LocalTransferState, TransferPlace } from '@/api/records/issuing/localTransfers';
import { decide, requireAsked } from '../../world/approvals';
import { changeState, findPlan, move, moves, plan, planLine, plans } from '../../world/issuing/transferLocal';
import { findWarehouse, holding, placesIn, stocksOf } from '../../world/stock';
import type { Warehouse } from '../../world/warehouses';
import { isWithin, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const inState = (status?: LocalTransferState): LocalTransfer[] =>
  status === 'MOVE' ? moves : plans.filter((plan) => plan.status === status);

/** Whether a transfer fits the search. */
const isSearched = (
  { warehouseTransferSn = '', warehouseOutId, warehouseInputId, items }: LocalTransfer,
  { warehouseTransferSn: number = '', warehouseId, sourceProductId }: Body,
): boolean =>
  warehouseTransferSn.includes(number) &&
  (!warehouseId || [warehouseOutId, warehouseInputId].includes(String(warehouseId))) &&
  (!sourceProductId || (items ?? []).some((item) => item.sourceProductId === String(sourceProductId)));

const listed = (status: LocalTransferState | undefined, body: Body) =>
  page(
    inState(status).filter((transfer) => isSearched(transfer, body)),
    body,
  );

const linesOf = (items: LocalTransfer['items']): LocalTransferItem[] =>
  (items ?? []).map(({ sourceProductId, planQuantity, stockType, gradeProductId }) =>
    planLine(String(sourceProductId), Number(planQuantity), { stockType: stockType || 'QUALIFIED', gradeProductId }),
  );

/** A location that can't be used, as it is being rebuilt. */
const locked = '8002010106';

type Tree = Pick<Warehouse, 'warehouseId' | 'warehouseName'> & { stock?: number; children?: Tree[]; childrenWarehouse?: Tree[] };

const toPlaces = (nodes: Tree[]): TransferPlace[] =>
  nodes.map(({ warehouseId, warehouseName, stock, children, childrenWarehouse = children ?? [] }) => ({
    label: warehouseName,
    value: warehouseId,
    stock,
    disabled: warehouseId === locked,
    children: toPlaces(childrenWarehouse),
  }));

const below = (id: unknown): Warehouse[] => findWarehouse(id)?.childrenWarehouse ?? [];

/** Goods that move between the company's own warehouses. */
export const localTransfers = {
  vodidiStorage: {
    warehouseTransferListSearch: ({ status, ...body }) => listed(status, body),
    warehouseTransferAlreadyList: ({ inputWay, ...body }) =>
      page(
        moves.filter((entry) => (!inputWay || entry.inputWay === inputWay) && isSearched(entry, body) && isWithin(body)(entry)),
        body,
      ),
    warehouseTransferDetail: ({ warehouseTransferId, warehouseTransferSn }) => findPlan(warehouseTransferId, warehouseTransferSn),
    warehouseTransferAlreadyDetail: ({ warehouseTransferMoveId }) =>
      moves.find((entry) => entry.warehouseTransferMoveId === String(warehouseTransferMoveId)),
    warehouseTransferWarehouseList: ({ warehouseTransferType, warehouseName = '', ...body }: Body) => {
      const ids = new Set(inState(warehouseTransferType).flatMap((plan) => [plan.warehouseOutId, plan.warehouseInputId]));
      const found = [...ids].flatMap((id) => findWarehouse(id) ?? []);
      return page(
        found.filter((warehouse) => warehouse.warehouseName.includes(warehouseName)),
        body,
      );
    },
    warehouseTransferProductList: ({ warehouseTransferType, productName = '', ...body }: Body) => {
      const items = inState(warehouseTransferType).flatMap((plan): LocalTransferItem[] => plan.items ?? []);
      return page(
        unique(items, 'sourceProductId').filter((item) => item.productName?.includes(productName)),
        body,
      );
    },
    warehouseTransferAdd: ({ warehouseOutId, warehouseInputId, items }, userName) =>
      void plan(userName, warehouseOutId, warehouseInputId, linesOf(items)),
    warehouseTransferUpdate: ({ warehouseTransferId, items, ...way }) => {
      if (findPlan(warehouseTransferId).status !== 'PENDING') throw '单据不存在或已被处理';
      const found = plans.find((entry) => entry.warehouseTransferId === String(warehouseTransferId));
      Object.assign(found!, way, { items: linesOf(items) });
    },
    warehouseTransferReview: ({ warehouseTransferIds, review, approvalRemark }, userName) =>
      warehouseTransferIds.forEach((id) => {
        requireAsked(findPlan(id));
        changeState(id, 'PENDING', review === 'Agree' ? 'APPROVED' : 'EXPIRED');
        const result = review === 'Agree' ? 'Already_Ratify' : 'Already_Fail';
        decide(findPlan(id).warehouseTransferSn!, userName, result, new Date(), approvalRemark);
      }),
    warehouseTransferCancel: ({ warehouseTransferId }) => changeState(warehouseTransferId, 'PENDING', 'EXPIRED'),
    warehouseTransferClosing: ({ warehouseTransferId }) => changeState(warehouseTransferId, 'APPROVED', 'CLOSING_CASE'),
    warehouseTransferDelete: ({ warehouseTransferId }) => {
      if (findPlan(warehouseTransferId).status !== 'EXPIRED') throw '单据不存在或已被处理';
      plans.splice(
        plans.findIndex((plan) => plan.warehouseTransferId === String(warehouseTransferId)),
        1,
      );
    },
    warehouseTransferMove: move,
    getWarehouseStockOverLoad: ({ warehouseTopId, localMoveWarehouseItems }) =>
      localMoveWarehouseItems.map(({ sourceProductId, stockType }) => ({
        sourceProductId,
        stockType,
        children: toPlaces(holding(placesIn(warehouseTopId), [String(sourceProductId)], stocksOf(stockType))),
      })),
    getChildrenWarehouseNoParent: ({ warehouseTopId }) => toPlaces(below(warehouseTopId)),
  },
} satisfies Handlers;
