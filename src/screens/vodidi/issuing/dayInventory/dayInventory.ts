import type { CountState, DayInventory } from '@/api/records/issuing/dayInventory';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { labelOf } from '@/components/form/entries';
import type { ProductLine } from '@/components/card/KtProductItem';
import { choices, select } from '@/components/form/lookup';
import { switchPoints } from '@/components/page/permissions';
import { getUnitName, variantOf } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { aboutOf } from '@/documents/about';
import { approvedKind } from '@/documents/approvedKind';
import { type Approval, approval, askedAbout, dialog, type Question } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding } from '@/documents/usual';
import { productLabel } from '@/stock/productLabel';
import { stockTypeName } from '../stockTypes';
import { CountDialog } from './CountDialog';
import { categories, toCountEntry } from './countForm';
import { shownQuantity } from '@/vocabulary/quantities';

const approvalType = 'WarehouseInventory';

const add = adding({
  needed: 'never',
  ask: (page) => dialog(CountDialog, { page }),
  send: (values) => call(vodidiStorage.inventoryCountDayAdd, toCountEntry(values)),
});

/** Missing goods can only be written off while they are in stock: somebody may have taken them since they were counted. */
async function askForVerdict(record: DayInventory, page: Page): Promise<Question<Approval>> {
  const { inventoryCategory, inventorySn, inventoryNum } = record;
  const exceeding = inventoryCategory === 'LOSS' && (await page.read(call(vodidiStorage.selectProductStockByBillNoList, [inventorySn])));
  const numbers = Object.keys(exceeding || {});
  if (numbers.length) throw `单号为：${numbers.join(',')} 的盘亏量不可大于可用库存`;
  const { document, goods } = aboutOf(record, page);
  const difference = `${labelOf(categories, inventoryCategory)}${shownQuantity(inventoryNum, getUnitName(record))}`;
  return askedAbout({ document, goods: `${goods} ${difference}` }, approval());
}

const shownLine = (line: DayInventory): ProductLine => ({
  ...variantOf(line),
  className: line.productName || line.className,
  stardName: line.specificationName || line.stardName,
  picture: unit.getUploadUrl(line.productImg || line.pic),
  colorName: [line.colorName, stockTypeName(line.stockType)].filter(Boolean).join(' '),
  quantity: shownQuantity(line.inventoryNum, getUnitName(line)),
  sizeName: line.dimension,
  materialName: line.material,
  productExtendList: [line.diameterRangeStr ?? '', line.lengthRangeStr ?? ''],
  ...(line.inventoryCategory !== 'LOSS' && { price: line.unitPrice ?? '-' }),
  ...(line.batch && { expandList: [{ label: '批号', value: line.batch }] }),
});

const inState = (title: string, inventoryStatusEnum: CountState) =>
  tab<DayInventory>({
    title,
    value: inventoryStatusEnum,
    list: call(vodidiStorage.inventoryCountDayList, { inventoryStatusEnum }),
    detail: ({ id, dispatchNo }) => call(vodidiStorage.inventoryCountDayDetail, { id, inventorySn: dispatchNo }),
    search: () => {
      const query = () => ({ inventoryStatusEnum });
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
  });

/** Goods of which more or less was found than the books say. */
export const dayInventory = approvedKind({
  title: '日常盘点',
  detailTitle: '日常盘点详情',
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('待审批', 'UN_APPROVAL'), inState('已通过', 'APPROVAL'), inState('已失效', 'EXPIRE')],
  stateName: 'status',
  states: { waiting: 'UN_APPROVAL', passed: 'APPROVAL', failed: 'EXPIRE' },
  steps: {
    all: { needed: 'never', isSilent: true },
    cancel: { point: switchPoints },
    approve: { point: switchPoints, ask: askForVerdict },
  },
  add,
  submit: ({ id }, { pageId }) => call(vodidiStorage.inventoryCountDaySubmit, { ids: [id], moduleId: pageId }),
  cancel: ({ inventoryCloseId }) => call(vodidiStorage.inventoryCloseToExpire, { inventoryCloseIds: inventoryCloseId }),
  approve: ({ inventorySn }, { result, remark }) =>
    call(vodidiStorage.generalBatchApprovalNew, {
      approvalCenterDtos: [{ dispatchNo: inventorySn, auditState: result, approvalRemark: remark, approvalType }],
    }),
  remove: ({ inventoryCloseId }) => call(vodidiStorage.deleteDayInventory, { inventoryCloseIds: inventoryCloseId }),
});
