import { call, pagedAs, type Params } from '@/api/endpoint';
import type { PackState, SortedPack } from '@/api/records/production/sorting';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices, offeredIn } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { shownQuantity } from '@/vocabulary/quantities';
import { lineField } from '../kit/lineFields';
import { traitsOf } from './fedGoods';

const pulled = (title: string, name: string, searchName: string, load: ChoiceLoader): FormField => ({
  type: 'select',
  title,
  name,
  attr: {
    searchName,
    list: pagedAs(load, async (params: Params) => {
      const { rows, page, pages, total } = readPage(await load(params));
      return { itemList: rows.filter(({ value }) => value !== undefined), currentPage: page, totalPage: pages, totalNum: total };
    }),
  },
});

/** The search fields for sorting tasks and packs. */
export const productRow = (status: string): FormField =>
  pulled(
    '产品信息',
    'product',
    'productName',
    choices(
      vodidiProduction.productPull,
      (product) => product?.productName,
      (product) => product?.productId,
      { status },
    ),
  );

export const customerRow = (name: string, status: string): FormField =>
  pulled(
    '客户名称',
    name,
    'customerName',
    choices(
      vodidiProduction.customerPull,
      (customer) => customer?.customerName,
      (customer) => customer?.customerId,
      { status },
    ),
  );

const minute = (date: SortedPack['createDate']): string => unit.formatDate(date, 'YYYY-MM-DD HH:mm');

function facts({ packName, taskNo, productionLineName, customerName, createDate, shipmentSn, shipmentDate }: SortedPack): Fact[] {
  return [
    ['包装单位', packName],
    ['分拣任务', taskNo],
    ['生产线', productionLineName],
    ['客户名称', customerName],
    ['包装时间', minute(createDate)],
    ...(shipmentSn
      ? ([
          ['出货单号', shipmentSn],
          ['出货时间', minute(shipmentDate)],
        ] satisfies Fact[])
      : []),
  ];
}

/** A tab with packs in one state. `own` has the settings in which the lists of packs differ. */
export const packsIn = (status: PackState, own: Partial<Tab<SortedPack>> & Pick<Tab<SortedPack>, 'title'>) =>
  tab<SortedPack>({
    list: call(vodidiProduction.querySoringPackDetail, { status }),
    detail: noDetail,
    searchNames: { prodLineId: 'productionLineId' },
    search: () => [lineField('prodLineId', {}), customerRow('customerId', status), periodField],
    paging: { pageSize: 10 },
    total: (count) => `共有${count}条信息`,
    caption: ({ barcodeNum }) => ({ left: `包装条码：${barcodeNum ?? '-'}` }),
    lines: ({ productName, quantity, unitName, ...pack }) => [
      {
        productName: productName || '--',
        productExtendList: traitsOf(pack),
        quantity: shownQuantity(quantity, unitName),
        quantityLabel: '',
      },
    ],
    facts,
    ...own,
  });

/** Packs of sorted goods, and those that have left. */
export const packRecords: Kind<SortedPack> = {
  title: '分拣包装记录',
  tabs: [
    packsIn('PACK_COMPLETE_DETAIL', { title: '已包装', value: 'PACK_COMPLETE_DETAIL' }),
    packsIn('PACK_COMPLETE_DETAIL_SHIPMENT', {
      title: '已出货',
      value: 'PACK_COMPLETE_DETAIL_SHIPMENT',
      searchNames: { product: 'productId' },
      search: () => [
        offeredIn('已出货', productRow('PACK_COMPLETE_DETAIL_SHIPMENT')),
        customerRow('customerId', 'PACK_COMPLETE_DETAIL_SHIPMENT'),
        periodField,
      ],
    }),
  ],
};
