import { momCommon } from '@/api/momCommon';
import { type Call, call, pagedAs } from '@/api/endpoint';
import type { ShelfItem, ShelfPlace, ShelfSearch } from '@/api/records/mom/shelves';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import type { PageAnswer } from '@/components/list/readPage';
import { dialog, form, type Question } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { LeftDialog } from '@/documents/LeftDialog';
import { operation, type Page } from '@/documents/operation';
import { onceScanned } from '@/documents/scan';
import { free } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { orderCaption, prepareCaption } from '../../kit/caption';
import { lineField, lineSearch } from '../../kit/search';
import { nextProcedureText, placeText, transferred, type TransferForm, workTransfer } from './shelving';

/** The settings in which the shelves of products and those of half-finished goods differ. */
interface Shelves {
  title: string;
  list: (asked: ShelfSearch, status: string) => Call<PageAnswer<ShelfItem>>;
  putAway: (item: ShelfItem, place: ShelfPlace) => Call;
  /** How much of an item lies on its shelf. */
  shelved: (item: ShelfItem) => ShelfItem['quantity'];
  facts: (item: ShelfItem) => Fact[];
  /** Rows of a transfer below its quantity. */
  target?: (page: Page) => FormField<TransferForm>[];
  transferOut: (item: ShelfItem, values: TransferForm) => Call;
}

/** The place is confirmed before the goods go there. */
const confirmPlace =
  (place: ShelfPlace): Question<ShelfPlace> =>
  ({ onSubmit, close }) =>
    form('请确认上架信息', [
      { type: 'text', title: '货架名称', name: 'shelvesName', value: place.shelvesName ?? '-' },
      { type: 'text', title: '库位', name: 'warehouseLocation', value: placeText(place) },
    ])({ onSubmit: () => onSubmit(place), close });

function shelvesOf({ title, list, putAway, shelved, facts, target, transferOut }: Shelves): Kind<ShelfItem> {
  const up = operation({
    ...free,
    title: '上架',
    ask: (_item: ShelfItem, page) =>
      onceScanned(async (barcodeKey) => {
        const place = await page.read(call(vodidiBarcode.scanShelvesBarcode, { barcodeKey }));
        if (!place?.sourceId) throw '没有找到该条码的货架';
        return place;
      }, confirmPlace),
    send: putAway,
  });
  const out = operation({
    ...free,
    title: '转出',
    ask: (item: ShelfItem, page) =>
      dialog(LeftDialog<TransferForm, ShelfItem>, {
        title: '请确认数量信息',
        left: item,
        readAgain: page.reader?.(item),
        fields: ({ unitName }) => [
          { type: 'input', title: '数量', name: 'quantity', isMarked: true, number: 'byScreen', attr: { suffix: unitName ?? '' } },
          ...(target?.(page) ?? []),
        ],
        proposed: (left) => ({ quantity: shelved(left) ?? '' }),
      }),
    send: (_item, { left, ...values }) => transferOut(left, values),
  });
  const inState = (name: string, value: string, onShelf: boolean) =>
    tab<ShelfItem>({
      title: name,
      value,
      detail: noDetail,
      search: lineSearch,
      list: {
        method: pagedAs(
          list({}, value).method,
          ({ departmentId, prodLineId, ...asked }: { departmentId?: string; prodLineId?: string }) => {
            const { method, body } = list(
              { ...(departmentId && { departmentId: [departmentId] }), ...(prodLineId && { prodLineIdList: [prodLineId] }) },
              value,
            );
            return method({ ...asked, ...body });
          },
        ),
        body: {},
      },
      total: (count) => `共有${count}条信息`,
      caption: ({ productName }) => ({ left: productName || '-' }),
      facts: (item) => [
        [orderCaption(), item.manufactureSn],
        ['生产线名称', item.prodLineName],
        ...(onShelf ? facts(item) : [['待上架量', withUnitName(item.waitPutawayQuantity ?? 0, item.unitName)] as Fact]),
      ],
      operations: [onShelf ? out : up],
    });
  return {
    title,
    prepare: prepareCaption,
    paging: { pageSize: 10, dropsRows: true },
    tabs: [inState('待上架', 'WAIT_PUTAWAY', false), inState('已上架', 'ALREADY_PUTAWAY', true)],
  };
}

export const productShelves = shelvesOf({
  title: '产品货架',
  list: (asked, selectStatus) => call(momCommon.pageListShelvesManage, { ...asked, selectStatus }),
  putAway: ({ id, waitPutawayQuantity }, place) =>
    call(momCommon.putawayShelvesManage, {
      id,
      shelvesId: place.sourceId,
      shelvesName: place.shelvesName,
      warehouseLocation: placeText(place),
      quantity: waitPutawayQuantity || '0',
    }),
  shelved: ({ putawayQuantity }) => putawayQuantity,
  facts: ({ putawayQuantity, quantity, unitName }) => [
    ['已上架量', withUnitName(putawayQuantity ?? 0, unitName)],
    ['当前存量', withUnitName(quantity, unitName)],
  ],
  transferOut: (item, values) =>
    call(momCommon.transferOutShelvesManage, { id: item.id, quantity: transferred(item, values, item.quantity) }),
});

export const workShelves = shelvesOf({
  title: '在制品货架',
  list: (asked, status) => call(momCommon.pageListProdwork, { ...asked, status }),
  putAway: ({ id, waitPutawayQuantity }, place) =>
    call(momCommon.putawayProdwork, {
      id,
      workShopShelvesItemId: place.sourceId,
      shelvesName: place.shelvesName,
      warehouseLocation: placeText(place),
      quantity: waitPutawayQuantity || '0',
    }),
  shelved: ({ waitPutawayQuantity }) => waitPutawayQuantity,
  facts: ({ procedureName, shelvesName, warehouseLocation, waitPutawayQuantity, unitName }) => [
    ['工序名称', procedureName],
    ['货架名称', shelvesName],
    ['库位', warehouseLocation],
    ['待转出量', withUnitName(waitPutawayQuantity ?? 0, unitName)],
  ],
  target: () => {
    const procedures = choices(momCommon.selectNextProcedure, nextProcedureText, 'id');
    return [
      lineField('下一生产线', 'prodLineId'),
      {
        ...choiceField('下一工序', 'procedureName', 'procedureName', procedures),
        within: { row: 'prodLineId', as: 'prodLineId', isNeeded: true },
      },
    ];
  },
  transferOut: (item, values) => call(momCommon.transferOutProdwork, workTransfer(item, values)),
});
