import React from 'react';
import { call } from '@/api/endpoint';
import type { CountedProduct } from '@/api/records/issuing/dayInventory';
import { product } from '@/api/product';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { productLabel } from '@/stock/productLabel';
import { getCanInventoryLossBatchStock } from '@/stock/outbound/stockLookups';
import { toLocations } from '@/stock/placing/warehouseLookups';
import { stockTypeName } from '../stockTypes';
import { categories, countFields, type CountValues, sortingOfClass, sortingOfStock } from './countForm';

interface Props extends Asked<CountValues> {
  page: Page;
}

const pathOf = ({ warehouseName }: CountValues): Choice[] => warehouseName?.value ?? [];

const isLoss = ({ inventoryCategory }: CountValues): boolean => inventoryCategory?.value === 'LOSS';

/** The choice that is missing before a product can be chosen. */
function missing(held: CountValues): string | undefined {
  if (!pathOf(held).length) return '请先选择仓库信息';
  return held.inventoryCategory ? undefined : '请先选择盘点类型';
}

/** Reads how the product is sorted. A surplus may be of any kind that its class knows; missing goods were of a kind in stock. */
async function readSorting(held: CountValues, { read }: Page) {
  const { classId, goodsId, sourceProductId, productId } = held.productName ?? {};
  if (!isLoss(held)) return sortingOfClass((await read(call(product.classLevelAttrList, { classId: classId ?? goodsId ?? '' }))) ?? {});
  const query = { souceProductId: sourceProductId ?? productId, warehouseId: pathOf(held).at(-1)?.value } as const;
  return sortingOfStock((await read(call(vodidiStorage.getGradeViewBoByParam, { ...query, updateType: 'USABLE_STOCK' }))) ?? []);
}

async function readBatches(held: CountValues, { permissions }: Page): Promise<Pick<CountValues, 'batches'> | undefined> {
  const { productName = {}, classAttr } = held;
  if (!isLoss(held)) return undefined;
  const { sourceProductId, stockType } = productName;
  const asked = {
    sourceProductId,
    warehouseId: pathOf(held).at(-1)?.value,
    gradeProductId: (classAttr ?? productName).gradeProductId || 0,
    stockType: stockType || 'QUALIFIED',
    updateType: 'USABLE_STOCK',
  };
  const query = { moduleEnum: 'STOCK_TAKING', batchStockParam: [asked] };
  return { batches: await getCanInventoryLossBatchStock(query, permissions.perSearchRel) };
}

/** Records a product that was found in surplus at a location, or short. */
export function CountDialog({ page, onSubmit, close }: Props): React.ReactNode {
  const readWarehouses = async (): Promise<Choice[]> =>
    toLocations((await page.read(call(vodidiStorage.getTestStockStoreNameAdd, {}))) ?? []);

  /** Good and defective pieces of a product are counted separately. */
  const productsOf = (held: CountValues): ChoiceLoader =>
    choices(
      vodidiStorage.inventoryWarehouseProductsPage,
      (row: CountedProduct) => `${productLabel(row)} ${stockTypeName(row.stockType)}`,
      (row: CountedProduct) => `${row.sourceProductId ?? ''}${row.stockType ?? ''}`,
      { warehouseId: pathOf(held).at(-1)?.value, warehouseTopId: pathOf(held)[0]?.value, inventoryCategory: held.inventoryCategory?.value },
    );

  const fields = (held: CountValues): FormField<CountValues>[] => [
    {
      type: 'cascader',
      title: '仓库库位',
      name: 'warehouseName',
      required: true,
      attr: { placeholder: '请选择仓库库位', data: readWarehouses },
      empties: ['productName'],
    },
    {
      type: 'picker',
      title: '盘点类型',
      name: 'inventoryCategory',
      required: true,
      attr: { placeholder: '请选择盘点类型', items: categories },
      empties: ['productName'],
    },
    {
      ...select('商品信息', 'productName', 'productName', productsOf(held), { refusal: () => missing(held) }),
      required: true,
      empties: ['price', 'number', 'lengthRange', 'diameterRange', 'classAttr', 'batchNo'],
      follow: async (chosen) => {
        if (!chosen.productName?.value) return undefined;
        const sorting = await readSorting(chosen, page);
        // If the product has grades, its batches depend on the grade, and are read later.
        return { sorting, ...(!sorting.grades.length && (await readBatches(chosen, page))) };
      },
    },
    ...countFields(held, async (chosen) => (chosen.classAttr ? readBatches(chosen, page) : undefined)),
  ];

  return <KtDialog<CountValues> title="新增" list={fields} onSubmit={onSubmit} close={close} />;
}
