import React from 'react';
import { call } from '@/api/endpoint';
import type { CountedProduct } from '@/api/records/issuing/dayInventory';
import { product } from '@/api/product';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { productLabel } from '@/stock/productLabel';
import type { BatchStock } from '@/stock/outbound/stock';
import { getCanInventoryLossBatchStock } from '@/stock/outbound/stockLookups';
import { toLocations } from '@/stock/placing/warehouseLookups';
import { stockTypeName } from '../stockTypes';
import { categories, countFields, type CountValues, dependents, type Sorting, sortingOfClass, sortingOfStock, unsorted } from './countForm';

interface Props extends Asked<CountValues> {
  page: Page;
}

interface State {
  values: CountValues;
  sorting: Sorting;
}

const pathOf = ({ warehouseName }: CountValues): Choice[] => warehouseName?.value ?? [];

/** Records a product that was found in surplus at a location, or short. */
export class CountDialog extends React.Component<Props, State> {
  override state: State = { values: {}, sorting: unsorted };
  private dialog: KtDialog<CountValues> | null = null;

  private readWarehouses = async (): Promise<Choice[]> =>
    toLocations((await this.props.page.read(call(vodidiStorage.getTestStockStoreNameAdd, {}))) ?? []);

  /** What has to be chosen before a product can be. */
  private missing = (): string | undefined => {
    const { values } = this.state;
    if (!pathOf(values).length) return '请先选择仓库信息';
    return values.inventoryCategory ? undefined : '请先选择盘点类型';
  };

  private productQuery = () => {
    const { values } = this.state;
    const path = pathOf(values);
    const query = { warehouseId: path.at(-1)?.value, warehouseTopId: path[0]?.value, inventoryCategory: values.inventoryCategory?.value };
    return withRel(query, this.props.page.permissions.perSearchRel);
  };

  /** Good and defective ones of a product are counted apart. */
  private products = choices(
    vodidiStorage.inventoryWarehouseProductsPage,
    (row: CountedProduct) => `${productLabel(row)} ${stockTypeName(row.stockType)}`,
    (row: CountedProduct) => `${row.sourceProductId ?? ''}${row.stockType ?? ''}`,
    () => this.productQuery(),
  );

  private goods = select('商品信息', 'productName', 'productName', this.products);

  private firstFields: FormField<CountValues>[] = [
    {
      type: 'cascader',
      title: '仓库库位',
      name: 'warehouseName',
      required: true,
      attr: { placeholder: '请选择仓库库位', data: this.readWarehouses },
    },
    {
      type: 'picker',
      title: '盘点类型',
      name: 'inventoryCategory',
      required: true,
      attr: { placeholder: '请选择盘点类型', items: categories },
    },
    { ...this.goods, required: true, attr: { ...this.goods.attr, refusal: this.missing } },
  ];

  /** A surplus may be of any kind that its class knows; what is missing was one of those in stock. */
  private async readSorting({ productName = {}, inventoryCategory, ...values }: CountValues): Promise<Sorting> {
    const { read } = this.props.page;
    const { classId, goodsId, sourceProductId, productId } = productName;
    if (inventoryCategory?.value !== 'LOSS') {
      return sortingOfClass((await read(call(product.classLevelAttrList, { classId: classId ?? goodsId ?? '' }))) ?? {});
    }
    const query = { souceProductId: sourceProductId ?? productId, warehouseId: pathOf(values).at(-1)?.value } as const;
    return sortingOfStock((await read(call(vodidiStorage.getGradeViewBoByParam, { ...query, updateType: 'USABLE_STOCK' }))) ?? []);
  }

  private readBatches({ productName = {}, classAttr, ...values }: CountValues): Promise<BatchStock[]> {
    const { sourceProductId, stockType } = productName;
    const asked = {
      sourceProductId,
      warehouseId: pathOf(values).at(-1)?.value,
      gradeProductId: (classAttr ?? productName).gradeProductId || 0,
      stockType: stockType || 'QUALIFIED',
      updateType: 'USABLE_STOCK',
    };
    return getCanInventoryLossBatchStock(
      { moduleEnum: 'STOCK_TAKING', batchStockParam: [asked] },
      this.props.page.permissions.perSearchRel,
    );
  }

  private change = async ({ item: { name }, itemValues }: FormChange<CountValues>): Promise<void> => {
    const cleared = dependents[name] ?? [];
    const values: CountValues = { ...itemValues, ...Object.fromEntries(cleared.map((dependent) => [dependent, undefined])) };
    if (cleared.length) this.dialog?.clearValues([...cleared]);
    let { sorting } = this.state;
    if (cleared.includes('classAttr')) sorting = unsorted;
    this.setState({ values, sorting });
    if (!values.productName || (name !== 'productName' && name !== 'classAttr')) return;
    const isLoss = values.inventoryCategory?.value === 'LOSS';
    const isFound = await waitFor('正在加载中...', async () => {
      if (name === 'productName') sorting = await this.readSorting(values);
      // Which batches there are depends on the grade, where there are some.
      const canChoose = isLoss && (name === 'classAttr' || !sorting.grades.length);
      this.setState({ sorting });
      if (canChoose) this.setState({ sorting: { ...sorting, batches: await this.readBatches(values) } });
    });
    if (isFound || !isLoss) return;
    // Goods of another grade or batch would be written off.
    this.dialog?.clearValues([name]);
    this.setState({ values: { ...values, [name]: undefined } });
  };

  override render(): React.ReactNode {
    const { onSubmit, close } = this.props;
    const { values, sorting } = this.state;
    return (
      <KtDialog<CountValues>
        ref={(dialog) => void (this.dialog = dialog)}
        title="新增"
        list={[...this.firstFields, ...countFields(values, sorting)]}
        onChange={(change) => void this.change(change)}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
