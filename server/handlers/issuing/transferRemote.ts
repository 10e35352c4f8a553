import type { RemoteTransfer, RemoteTransferState } from '@/api/records/issuing/remoteTransfers';
import { askFor, decide, requireAsked } from '../../world/approvals';
import { goods, namesOf } from '../../world/goods';
import {
  availableIn,
  changeVehicle,
  createItem,
  createTransfer,
  currentTransfers,
  expire,
  findTransfer,
  gradesOf,
  relocations,
  release,
  remoteTransfers as transfers,
  sendMaterial,
  type StoredRelocation,
  type StoredTransfer,
  transfersIn,
  warehousesFor,
} from '../../world/issuing/transferRemote';
import { checkFreight } from '../../world/record';
import { unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const holds = ({ items }: StoredTransfer, productId: unknown): boolean =>
  !productId || items.some(({ sourceProductId }) => sourceProductId === String(productId));

const transfersUnder = (status?: RemoteTransferState): StoredTransfer[] =>
  currentTransfers().filter((transfer) => !status || transfer.status === status);

function relocationsIn(state?: RemoteTransferState): StoredRelocation[] {
  currentTransfers();
  return relocations.filter(({ relocationState }) => !state || relocationState === state);
}

/** A transfer without the warehouse's plan, which screens don't get. */
const shown = ({ plan: _plan, ...transfer }: StoredTransfer): RemoteTransfer => transfer;
const shownRelocation = (relocation: StoredRelocation) => ({ ...relocation, transfer: shown(relocation.transfer) });

/** The goods that can leave a warehouse: good and defective ones, unless the request names one kind. */
function movableGoods({ warehouseIdOut, selectName = '', sourceProductId, stockType, ...body }: Body) {
  const rows = goods.flatMap((product) => {
    const { productId, productName, baseUnitName: unitName, unitType, pic1: productImg, classId: goodsId } = product;
    const available = availableIn(warehouseIdOut, productId, { stockType });
    const isMeant = productName.includes(selectName) && (!sourceProductId || productId === String(sourceProductId));
    const isThere = available !== 0 || (!stockType && availableIn(warehouseIdOut, productId, { stockType: 'DEFECTIVE' }) > 0);
    if (!isMeant || !isThere) return [];
    return [
      {
        ...namesOf(product),
        productId,
        sourceProductId: productId,
        goodsId,
        unitName,
        unitType,
        productImg,
        stockType: stockType ?? 'QUALIFIED',
        available,
        stock: available,
      },
    ];
  });
  return page(rows, body);
}

const linesOf = (items: Body[]) =>
  items.map(({ sourceProductId, planQuantity, gradeProductId }) => {
    const grade = gradesOf(sourceProductId).find((entry) => entry.gradeProductId === String(gradeProductId));
    return createItem(String(sourceProductId), Number(planQuantity), grade);
  });

const change = ({ remoteTransferId, ...body }: Body): void => {
  checkFreight(body);
  const { rel: _rel, moduleId: _moduleId, updateType: _type, ...fields } = body;
  changeVehicle(Object.assign(findTransfer(remoteTransferId), fields));
};

function dropLine(remoteTransferItemId: unknown): void {
  const transfer = [...transfers, ...relocations.map((relocation) => relocation.transfer)].find(({ items }) =>
    items.some((item) => item.remoteTransferItemId === String(remoteTransferItemId)),
  );
  if (!transfer || transfer.items.length < 2) throw '至少保留一个商品';
  transfer.items = transfer.items.filter((item) => item.remoteTransferItemId !== String(remoteTransferItemId));
}

/** Goods that move between warehouses. */
export const remoteTransfers = {
  vodidiStorage: {
    // Choices for all kinds of transfers
    warehouseAllListSearchOutAndInput: (body: Body) => page(warehousesFor(body), body),
    stockAllProductListSwap: movableGoods,
    getSwapGradeProductAndQuantity: ({ warehouseOutTopId, productId }) =>
      gradesOf(productId).map((grade) => ({
        ...grade,
        qualifiedStock: availableIn(warehouseOutTopId, String(productId), grade),
        defectiveStock: availableIn(warehouseOutTopId, String(productId), { ...grade, stockType: 'DEFECTIVE' }),
      })),
    getSwapQuantityByGradeProductId: ({ warehouseOutTopId, sourceProductIds, stockType }) =>
      Object.fromEntries(
        sourceProductIds.flatMap((id): [string, number][] => {
          const grades = gradesOf(id);
          if (!grades.length) return [[String(id), availableIn(warehouseOutTopId, String(id), { stockType })]];
          return grades.map(({ gradeProductId }) => [
            `${gradeProductId}_${id}`,
            availableIn(warehouseOutTopId, String(id), { stockType, gradeProductId }),
          ]);
        }),
      ),

    // Between warehouses
    remoteTransferListSearch: ({ status, warehouseOutId, productId, startTime, endTime, ...body }: Body) =>
      page(
        transfersUnder(status)
          .filter(
            (transfer) =>
              (!warehouseOutId || String(transfer.warehouseOutId) === String(warehouseOutId)) &&
              holds(transfer, productId) &&
              (!startTime || transfer.businessTime! >= startTime) &&
              (!endTime || transfer.businessTime! <= endTime),
          )
          .map(shown),
        body,
      ),
    remoteTransferListSearchWarehouse: ({ remoteTransferStatusEnum, warehouseName = '', ...body }: Body) =>
      page(
        unique(
          transfersUnder(remoteTransferStatusEnum).map(({ warehouseOutId: warehouseId, warehouseOutName }) => ({
            warehouseId,
            warehouseName: warehouseOutName,
          })),
          'warehouseId',
        ).filter((warehouse) => warehouse.warehouseName?.includes(warehouseName)),
        body,
      ),
    selectProductByRemoteTransfer: ({ type, selectName = '', ...body }: Body) =>
      page(
        unique(
          transfersUnder(type).flatMap(({ items }) => items),
          'sourceProductId',
        ).filter(({ productName }) => productName?.includes(selectName)),
        body,
      ),
    storageTransferDetail: (body: Body) => shown(findTransfer(body['remoteId'] ?? body['remoteTransferSn'])),
    remoteTransferAdd: ({ items, SourceRemoteType: sourceRemoteType, rel: _rel, ...way }: Body, userName: string) =>
      void transfers.unshift(createTransfer('WAIT_SUBMIT', linesOf(items), { ...way, sourceRemoteType, createUser: userName })),
    remoteTransferUpdate: ({ items, ...way }: Body) => {
      transfersIn(way['remoteTransferId'], 'WAIT_SUBMIT');
      change({ ...way, items: linesOf(items) });
    },
    remoteTransferSubmit: ({ ids }: Body) =>
      transfersIn(ids, 'WAIT_SUBMIT').forEach((transfer) => {
        transfer.status = 'PENDING';
        askFor(transfer.remoteTransferSn);
      }),
    remoteTransferCancel: ({ remoteTransferId }: Body) => transfersIn(remoteTransferId, 'WAIT_SUBMIT', 'PENDING').forEach(expire),
    remoteTransferReview: ({ remoteTransferIds, review, approvalRemark }: Body, userName: string) =>
      transfersIn(remoteTransferIds, 'PENDING')
        .map(requireAsked)
        .forEach((transfer) => {
          const result = { Agree: 'Already_Ratify', Refuse: 'Already_Fail' }[review as string] ?? 'ALREADY_REJECT';
          decide(transfer.remoteTransferSn, userName, result, new Date(), approvalRemark);
          if (review === 'Agree') release(transfer);
          else if (review === 'Refuse') expire(transfer);
          else transfer.status = 'WAIT_SUBMIT';
        }),
    remoteTransferRemove: ({ remoteTransferItemId }) => dropLine(remoteTransferItemId),
    addLogisticsForRemoteTransfer: change,
    remoteTransferAddSender: change,
    remoteTransferAddReceiver: change,
    remoteTransferUpdateSender: change,

    // For installations
    listInstallRelocationPage: ({ relocationState, productId, ...body }: Body) =>
      page(
        relocationsIn(relocationState)
          .filter(({ transfer }) => holds(transfer, productId))
          .map(shownRelocation),
        body,
      ),
    listInstallProductNamePage: ({ relocationState, selectName = '', ...body }: Body) =>
      page(
        unique(
          relocationsIn(relocationState).flatMap(({ transfer }) => transfer.items),
          'sourceProductId',
        ).filter(({ productName }) => productName?.includes(selectName)),
        body,
      ),
    transferItemById: ({ remoteTransferSn }) => {
      const found = relocationsIn().find(({ transfer }) => transfer.remoteTransferSn === remoteTransferSn);
      return found && shownRelocation(found);
    },
    removeTransferItemById: ({ remoteTransferItemId }) => dropLine(remoteTransferItemId),
    saveTransferItemList: ({ remoteTransferId, items }: Body) => {
      const added = linesOf(items).map((item) => ({ ...item, productNature: 'INSTALL_AUXILIARY' }));
      findTransfer(remoteTransferId).items.push(...added);
    },
    saveDeliveryApplicationAddress: ({ remoteTransferId, storageRemoteTransferItemList, rel: _rel, ...logistics }: Body) =>
      sendMaterial(findTransfer(remoteTransferId), storageRemoteTransferItemList, logistics),
  },
  account: { getUserInfoWhitChildchildId: ({ companyId }) => (companyId ? { companyId } : {}) },
} satisfies Handlers;
