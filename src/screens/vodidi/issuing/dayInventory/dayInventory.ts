import type { CountState, DayInventory } from '@/api/records/issuing/dayInventory';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { labelOf } from '@/components/form/entries';
import type { ProductLine } from '@/components/card/KtProductItem';
import { choices, select } from '@/components/form/lookup';
import type { RouteParams } from '@/components/page/pageProps';
import { switchPoints, withRel } from '@/components/page/permissions';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { approvalState } from '@/documents/approvalState';
import { approval, dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { productLabel } from '../../receiving/installation/installSearch';
import { stockTypeName } from '../stockTypes';
import { CountDialog } from './CountDialog';
import { categories, toCountEntry } from './countForm';

/** Stock-takes can be opened without the points of their page, from a work task for example. Then the server decides. */
const needed = 'listed';
const isSilent = true;
const approvalType = 'WarehouseInventory';

const add = operation({
  point: '新增',
  ask: (_nothing: undefined, page) => dialog(CountDialog, { page }),
  send: (_nothing, values) => call(vodidiStorage.inventoryCountDayAdd, toCountEntry(values)),
});

const submit = operation({
  ...submitting,
  needed,
  isSilent,
  ask: '您确定提交吗?',
  send: ({ id }: DayInventory, _answer, { pageId }) => call(vodidiStorage.inventoryCountDaySubmit, { ids: [id], moduleId: pageId }),
});

const approve = operation({
  ...approving,
  point: switchPoints,
  title: '审批',
  needed,
  isSilent,
  ask: async ({ inventoryCategory, inventorySn }: DayInventory, { read }) => {
    // Others may have taken since what is to be written off.
    const exceeding = inventoryCategory === 'LOSS' && (await read(call(vodidiStorage.selectProductStockByBillNoList, [inventorySn])));
    const numbers = Object.keys(exceeding || {});
    if (numbers.length) throw `单号为：${numbers.join(',')} 的盘亏量不可大于可用库存`;
    return approval();
  },
  send: ({ inventorySn }, { result, remark }) =>
    call(vodidiStorage.generalBatchApprovalNew, {
      approvalCenterDtos: [{ dispatchNo: inventorySn, auditState: result, approvalRemark: remark, approvalType }],
    }),
});

const cancel = operation({
  ...cancelling,
  point: switchPoints,
  title: '取消',
  needed,
  isSilent,
  send: ({ inventoryCloseId }: DayInventory) => call(vodidiStorage.inventoryCloseToExpire, { inventoryCloseIds: inventoryCloseId }),
});

const remove = operation({
  ...deleting,
  needed,
  isSilent,
  send: ({ inventoryCloseId }: DayInventory) => call(vodidiStorage.deleteDayInventory, { inventoryCloseIds: inventoryCloseId }),
});

const shownLine = (line: DayInventory): ProductLine => ({
  className: line.productName || line.className,
  stardName: line.specificationName || line.stardName,
  picture: unit.getUploadUrl(line.productImg || line.pic),
  colorName: [line.colorName, stockTypeName(line.stockType)].filter(Boolean).join(' '),
  quantity: `${line.inventoryNum ?? 0}${getUnitName(line)}`,
  sizeName: line.dimension,
  materialName: line.material,
  productExtendList: [line.diameterRangeStr ?? '', line.lengthRangeStr ?? ''],
  ...(line.inventoryCategory !== 'LOSS' && { price: line.unitPrice || '0' }),
  ...(line.batch && { expandList: [{ label: '批号', value: line.batch }] }),
});

const inState = (title: string, inventoryStatusEnum: CountState, operations?: Operation<DayInventory>[]) =>
  tab<DayInventory>({
    title,
    value: inventoryStatusEnum,
    list: call(vodidiStorage.inventoryCountDayList, { inventoryStatusEnum }),
    detail: ({ id, dispatchNo }) => call(vodidiStorage.inventoryCountDayDetail, { id, inventorySn: dispatchNo }),
    search: ({ permissions }) => {
      const query = () => withRel({ inventoryStatusEnum }, permissions.perSearchRel);
      const products = choices(vodidiStorage.getProductSelectHavePanDian, productLabel, 'sourceProductId', query);
      return [select('商品信息', 'sourceProductId', 'productName', products)];
    },
    owner: makerOf,
    caption: ({ inventorySn, inventoryCategory }) => ({
      left: `盘点单号：${inventorySn ?? ''}`,
      right: labelOf(categories, inventoryCategory),
    }),
    lines: (record) => [shownLine(record)],
    facts: ({ warehouseName }) => [['仓库库位', warehouseName]],
    approvals: ({ inventorySn }) => ({ billNo: inventorySn, approvalType }),
    operations,
  });

/** Where a stock-take stands. An approval in which the user's part is done names its state. */
export function stateOf({ status }: DayInventory, route: RouteParams & Pick<DayInventory, 'status'>): CountState | undefined {
  const isWaiting = !status || status === 'UN_APPROVAL';
  const isDone = route._sourceType === 'approval' && !['Wait_Audit', 'Already_Fail', undefined].includes(route.auditState);
  if (isWaiting && isDone && route.status) return route.status;
  return approvalState({ waiting: 'UN_APPROVAL', passed: 'APPROVAL', failed: 'EXPIRE' }, status, route);
}

/** Goods of which more or less was found than the books say. */
export const dayInventory: Kind<DayInventory> = {
  title: '日常盘点',
  detailTitle: '日常盘点详情',
  stateOf,
  add,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT', [submit, cancel]),
    inState('待审批', 'UN_APPROVAL', [approve, cancel]),
    inState('已通过', 'APPROVAL'),
    inState('已失效', 'EXPIRE', [remove]),
  ],
};
