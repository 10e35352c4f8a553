import { call } from '@/api/endpoint';
import type { Restock, RestockType } from '@/api/records/specialSales/restocks';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownPriceDecimals, unitPriceDecimal } from '@/components/page/companySettings';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Kind, tab, type Tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { formatItem } from '@/orders/goods/orderLines';
import { orderSearch } from '@/orders/orderSearch';
import { allWarehouses } from '@/stock/placing/warehouseLookups';
import { RestockDialog } from './RestockDialog';
import { restockBody } from './restockEntry';

const restock = operation({
  point: '新增',
  title: '补货',
  stays: true,
  ask: async (goods: Restock, { permissions: { perSearchRel: rel } }) =>
    dialog(RestockDialog, { goods, warehouses: await allWarehouses({}, [], rel), rel }),
  send: (goods, entered) => call(vodidiOrder.restock, restockBody(goods, entered, knownPriceDecimals())),
});

const inUnit = (quantity: Restock['lackQuantity'], { unitName }: Restock): string =>
  (quantity ?? '') === '' ? '' : `${quantity}${unitName ?? ''}`;

/** A line of goods. Only those that were bought already have a price. */
const lineOf = (row: Restock, type: RestockType): ProductLine => ({
  ...formatItem(row),
  smallUnitName: row.unitName ?? '',
  unitPriceDecimal: knownPriceDecimals(),
  price: row.unitPrice,
  quantity: inUnit(type === 'restock' ? row.lackQuantity : row.businessQuantity, row),
  disPrice: type === 'restock' ? undefined : (row.dealPrice ?? ''),
});

const { search } = orderSearch('Purchase', false);

function rowsOf(title: string, type: RestockType, own: Partial<Tab<Restock>>): Tab<any> {
  return tab<Restock>({
    title,
    value: type,
    list: call(vodidiOrder.restockPage, { type }),
    detail: ({ id }) => call(vodidiOrder.restockDetail, { id, type }),
    search: (page) => search(page).filter(({ name }) => name === 'product'),
    searchNames: { product: 'productId' },
    lines: (row) => [lineOf(row, type)],
    ...own,
  });
}

/** Goods that a warehouse lacks, and purchases that have filled it up again. */
export const restocks: Kind<Restock> = {
  title: '补货入仓',
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  // Goods that were bought change to the other tab, as records.
  stateName: 'tabValue',
  tabs: [
    rowsOf('待补货', 'restock', { operations: [restock] }),
    rowsOf('已补货', 'record', {
      sum: ({ dealPrice, businessQuantity }) => {
        const total = unit.math.multiply(dealPrice, businessQuantity);
        return total ? `总额：${unit.currency(total, { format: true })}` : undefined;
      },
      facts: ({ supplierName, warehouseName }) => [
        ['供应商', supplierName],
        ['仓库库位', warehouseName],
      ],
    }),
  ],
};
