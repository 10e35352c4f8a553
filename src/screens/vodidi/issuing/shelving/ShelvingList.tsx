import React from 'react';
import { StyleSheet, View } from 'react-native';
import { pagedAs } from '@/api/endpoint';
import type { ShelfGoods, ShelfStatus } from '@/api/records/issuing/shelving';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtProductItem } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choices, offeredIn, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { putAway } from './putAway';
import { shownQuantity } from '@/vocabulary/quantities';

const operations: Partial<Record<ShelfStatus, (typeof putAway)[]>> = { PendingListing: [putAway] };

/** Goods that are to be put on shelves, or stand there. */
export class ShelvingList extends ListPage<ShelfGoods> implements Page {
  readonly isDetail = false;
  private readAt = documentsVersion();
  private status: ShelfStatus = this.props.tabValue;

  override list = this.createList({
    load: pagedAs(vodidiStorage.listShelGoodsPage, async (params) =>
      vodidiStorage.listShelGoodsPage({ shelfStatus: this.status, ...params }),
    ),
  });

  private emptyText = this.status === 'AlreadyListed' ? '当前暂无数据,请扫码查询' : '';
  override searchNames = { product: 'productId' };
  override searchList: FormField[] = [this.goodsField(), periodField];

  private goodsField(): FormField {
    const { status: shelfStatus } = this;
    const names = choices(vodidiStorage.listShelGoodsNamePage, 'productName', 'productId', { shelfStatus });
    const field = select('货品信息', 'product', 'productName', names);
    return offeredIn(shelfStatus === 'AlreadyListed' ? '已上架' : '待上架', { ...field, attr: { ...field.attr, placeholder: '请选择' } });
  }

  /** Searches for the goods whose code the user scans, in place of any other search. Pulling the list down shows all goods again. */
  scan = (): void =>
    void scannerLayer.showScanner(({ barcodeNum }) => {
      this.searchDialogRef?.clearSearch();
      void this.list.search({ barcodeNum });
    });

  /** Does nothing: `ReadAgain` reads the list again after a change. */
  override _onUpdate = (): void => {};

  /** Reads the list again. If all scanned goods are on their shelves by now, it shows all goods again. */
  protected override async readAgain(): Promise<void> {
    this.readAt = documentsVersion();
    const hadGoods = this.list.rows.length > 0;
    await this.list.readAgain();
    const { searchParams, phase, rows } = this.list;
    if (hadGoods && searchParams['barcodeNum'] && phase === 'after' && !rows.length) await this.list.refresh();
  }

  reader = (goods: ShelfGoods) => async (): Promise<ShelfGoods> => {
    await this.readAgain();
    return this.list.rows.find(({ shelfGoodsId }) => shelfGoodsId === goods.shelfGoodsId) ?? goods;
  };

  override listProps(): KtDataListProps<ShelfGoods> {
    return { ...super.listProps(), emptyText: this.emptyText };
  }

  override renderItem({ item }: { item: ShelfGoods }): React.ReactElement {
    const { productName, goodsName, productImg, count, unitName, warehouseName, placeName, batchNo, createDate } = item;
    const line = {
      ...item,
      className: productName || goodsName,
      picture: unit.getUploadUrl(productImg),
      quantity: shownQuantity(count, unitName),
      expandList: [
        { label: '仓库', value: warehouseName || '-' },
        { label: '库位', value: placeName || '-' },
        { label: '批号', value: batchNo || '-' },
        { label: '时间', value: createDate ? unit.formatDate(createDate, 'YYYY-MM-DD') : '-' },
      ],
    };
    const buttons = buttonsOf(operations[this.status] ?? [], item, this);
    return (
      <View style={styles.card}>
        <KtProductItem data={line} />
        {buttons.length > 0 && <KtButtonGroup list={buttons} />}
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        {super.renderContent()}
        <ReadAgain isActive={this.props.isActive} readAt={() => this.readAt} onOutdated={() => void this.readAgain()} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, paddingTop: 4, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
});
