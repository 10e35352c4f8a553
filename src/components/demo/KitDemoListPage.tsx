/*
 * Shows sample products page by page, with a sheet to search them. `ListLoader` keeps the rows
 * outside React and redraws the page through its callback. The header's icon opens the sheet
 * through a ref; on confirming, the sheet's values are turned into parameters with the same
 * `fields` and start a new search. The rows come from the samples, while the choices of the
 * product field come from `vodidiOrder`.
 */
import React from 'react';
import { View } from 'react-native';
import type { SoldProduct } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Header, HeaderIcon } from '../base/Header';
import { KtProductItem } from '../card/KtProductItem';
import { KtSearchDialog } from '../form/KtSearchDialog';
import { choices } from '../form/lookup';
import { BusinessRecordList } from '../list/BusinessRecordList';
import { ListLoader } from '../list/ListLoader';
import { searchParams } from '../list/searchParams';
import { role } from '../theme';
import { departments, productPage, products } from './samples';
import type { FormField } from '../form/formField';

/**
 * Leaves out empty parts, so that no mark stands twice or at an end: "A", "" and "B" with "-" give
 * "A-B". A zero is left out, too.
 */
const joined = (parts: unknown[], mark: string): string => parts.filter(Boolean).join(mark);

/**
 * Class, brand and details are parted by slashes, the details among themselves by blanks. A
 * product with the class "螺丝", no brand, the model "M8" and the unit "盒" becomes "螺丝 / M8 盒".
 */
function nameOf(product: SoldProduct): string {
  const { stardName, modelName, gradeName, colorName, packageValueList, unitName, smallestUnitName } = product;
  // The first of the three that is not empty stands for the unit; the later ones are ignored.
  const unit = [packageValueList, unitName, smallestUnitName].find((each) => each?.length);
  return joined([product.className, product.brandName, joined([stardName, modelName, gradeName, colorName, unit], ' ')], ' / ');
}

/**
 * The ids are joined because the material alone is not enough: the same material in two units
 * gives two different choices.
 */
const soldProducts = choices(vodidiOrder.queryMerchandiseInfoUseQueryLike, nameOf, ({ materialId, unitId, smallestUnitId }) =>
  joined([materialId, unitId, smallestUnitId], '-'),
);

/**
 * Used twice, by the sheet to draw the inputs and by `searchParams` to read their values, so both
 * have to get this same list.
 */
const fields: FormField[] = [
  { type: 'cascader', title: '部门', name: 'department', attr: { data: departments, changeOnSelect: true } },
  { type: 'select', title: '商品', name: 'product', attr: { list: soldProducts, searchName: 'productName' } },
  { type: 'daterange', title: '日期', name: 'date', showTime: true },
  { type: 'picker', title: '类别', name: 'kind', attr: { items: ['标准件', '定制件'].map((name) => ({ label: name, value: name })) } },
  { type: 'month', title: '月份', name: 'month', attr: { format: 'YYYY年MM月' } },
  { type: 'date', title: '到货日', name: 'day', attr: { format: 'YYYY年MM月DD日' } },
  { type: 'city', title: '地区', name: 'city' },
];

/** A paged list with a search sheet. */
export class KitDemoListPage extends React.Component<{ onClose: () => void }> {
  /**
   * Null until the sheet is mounted, hence the optional call in the header.
   */
  private search: KtSearchDialog | null = null;
  private list = new ListLoader<(typeof products)[0]>({ load: productPage }, () => this.forceUpdate());

  /**
   * The loader does not start on being created; this asks for the first rows.
   */
  override componentDidMount(): void {
    void this.list.reload();
  }

  /**
   * The loader's callback redraws this component, so the loader is stopped when the component
   * goes.
   */
  override componentWillUnmount(): void {
    this.list.stop();
  }

  override render(): React.ReactNode {
    return (
      <View style={{ flex: 1, backgroundColor: role.page }}>
        <Header
          title="列表演示"
          onBack={this.props.onClose}
          right={<HeaderIcon name="search" label="搜索" onPress={() => this.search?.show()} />}
        />
        <BusinessRecordList
          list={this.list}
          renderItem={({ item }) => <KtProductItem data={item} style={{ marginBottom: 8, backgroundColor: role.surface }} />}
        />
        <KtSearchDialog
          ref={(dialog) => void (this.search = dialog)}
          list={fields}
          ok={(values) => void this.list.search(searchParams(values, fields))}
        />
      </View>
    );
  }
}
