import { call } from '@/api/endpoint';
import type { LocalTransfer, LocalTransferItem, LocalTransferState } from '@/api/records/issuing/localTransfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { approvalOperate } from '@/documents/ask';
import { type Tab, tab } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { productLabel } from '@/stock/productLabel';
import { stockTypeName } from '../stockTypes';
import { shownProduct } from '../transferForm/shownProduct';
import { add, closeCase, edit, idOf, itemsOf, move, needed } from './operations';
import { shownQuantity } from '@/vocabulary/quantities';

interface State {
  title: string;
  value: LocalTransferState;
  /** How much of a line counts in this state. */
  quantityOf: (item: LocalTransferItem) => Amount;
  /** Further figures of a line on a detail. */
  countsOf?: (item: LocalTransferItem) => ProductLine['expandList'];
}

const planned = ({ planQuantity }: LocalTransferItem): Amount => planQuantity;
const moved = ({ transferQuantity }: LocalTransferItem): Amount => transferQuantity;
const movedCount = (item: LocalTransferItem) => ({ label: '已移库量', value: shownQuantity(moved(item)) });

const shownLine = (item: LocalTransferItem, quantity: Amount): ProductLine => ({
  ...shownProduct(item),
  quantity: shownQuantity(quantity, getUnitName(item)),
  statusText: stockTypeName(item.stockType),
});

const searchFor = (warehouseTransferType: LocalTransferState) => (): FormField[] => {
  const query = () => ({ warehouseTransferType });
  const warehouses = choices(vodidiStorage.warehouseTransferWarehouseList, 'warehouseName', 'warehouseId', query);
  const products = choices(vodidiStorage.warehouseTransferProductList, productLabel, 'sourceProductId', query);
  return [select('仓库名称', 'warehouseId', 'warehouseName', warehouses), select('商品名称', 'sourceProductId', 'productName', products)];
};

const inState = ({ title, value, quantityOf, countsOf }: State): Tab<LocalTransfer> =>
  tab<LocalTransfer>({
    title,
    value,
    list: call(vodidiStorage.warehouseTransferListSearch, { status: value }),
    detail: ({ warehouseTransferId, dispatchNo }) =>
      call(vodidiStorage.warehouseTransferDetail, { warehouseTransferId, warehouseTransferSn: dispatchNo }),
    search: searchFor(value),
    owner: makerOf,
    caption: ({ warehouseTransferSn }) => ({ left: `移库单号：${warehouseTransferSn ?? ''}` }),
    lines: (transfer) =>
      itemsOf(transfer).map((item) => ({
        ...shownLine(item, quantityOf(item)),
        // A plan of which a part has moved would look untouched.
        ...(value === 'APPROVED' && Number(moved(item)) > 0 && { expandList: [movedCount(item)] }),
      })),
    facts: ({ warehouseOutName, warehouseInputName }) => [
      ['移出仓', warehouseOutName],
      ['移入仓', warehouseInputName],
    ],
    onDetail: {
      lines: (transfer) => itemsOf(transfer).map((item) => ({ ...shownLine(item, quantityOf(item)), expandList: countsOf?.(item) })),
    },
    approvals: ({ warehouseTransferSn }) => ({ billNo: warehouseTransferSn, approvalType: 'LOCAL_TRANSFER_APPROVAL' }),
  });

const namesOf = (workers: { staffName?: string }[]): string => workers.map(({ staffName }) => staffName).join(',') || '-';

/** From where and to where goods have moved, and who moved them. */
export function courseOf({ warehouseOutName, warehouseInputName, batch, dispatches = [] }: LocalTransferItem): ProductLine['expandList'] {
  const loaders = dispatches.filter(({ type }) => type === 'LOADER');
  return [
    { label: '移出库位', value: warehouseOutName },
    { label: '移入库位', value: warehouseInputName },
    { label: '批号', value: batch || '-' },
    { label: '叉车工', value: namesOf(dispatches.filter((worker) => !loaders.includes(worker))) },
    ...(loaders.length ? [{ label: '装卸工', value: namesOf(loaders) }] : []),
  ];
}

/** Each move of a plan's goods is a record of its own. */
const moves: Tab<LocalTransfer> = {
  ...inState({ title: '已移库', value: 'MOVE', quantityOf: moved, countsOf: courseOf }),
  list: call(vodidiStorage.warehouseTransferAlreadyList, {}),
  detail: ({ warehouseTransferMoveId }) => call(vodidiStorage.warehouseTransferAlreadyDetail, { warehouseTransferMoveId }),
  approvals: undefined,
  operations: [],
};

/** Goods that move between the company's own warehouses and locations, without being shipped. */
export const transferLocal = approvedKind({
  title: '本仓移库',
  detailTitle: '本仓移库详情',
  tabs: [
    inState({ title: '待审批', value: 'PENDING', quantityOf: planned }),
    inState({
      title: '待移库',
      value: 'APPROVED',
      quantityOf: planned,
      countsOf: (item) => [movedCount(item), { label: '剩余量', value: shownQuantity(item.remainingQuantity) }],
    }),
    moves,
    inState({
      title: '已结案',
      value: 'CLOSING_CASE',
      quantityOf: moved,
      countsOf: ({ planQuantity }) => [{ label: '计划量', value: shownQuantity(planQuantity) }],
    }),
    inState({ title: '已失效', value: 'EXPIRED', quantityOf: ({ expiredQuantity }) => expiredQuantity }),
  ],
  stateName: 'status',
  states: { waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  steps: { ...bySwitch, all: { needed } },
  add,
  cancel: (transfer) => call(vodidiStorage.warehouseTransferCancel, idOf(transfer)),
  approve: ({ warehouseTransferId }, { result, remark }) =>
    call(vodidiStorage.warehouseTransferReview, {
      warehouseTransferIds: [warehouseTransferId],
      review: approvalOperate[result],
      approvalRemark: remark,
    }),
  remove: (transfer) => call(vodidiStorage.warehouseTransferDelete, idOf(transfer)),
  operations: ({ cancel, approve }) => ({ PENDING: [cancel, edit, approve], APPROVED: [move, closeCase] }),
});
