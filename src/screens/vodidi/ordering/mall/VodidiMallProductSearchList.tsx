import React from 'react';
import { product as productApi } from '@/api/product';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { Header } from '@/components/base/Header';
import { SearchBar } from '@/components/base/SearchBar';
import { ListLoader } from '@/components/list/ListLoader';
import { tellUnread } from '@/core/overlay/unread';
import { pagedAs } from '@/api/endpoint';
import { MallBasePage } from './MallBasePage';
import { MallProductList } from './MallProductList';
import { warehouseQuery } from './mallTerms';

/** Searches all products of the mall's supplier. */
export default class VodidiMallProductSearchList extends MallBasePage {
  private products = new ListLoader<TradedProduct>(
    {
      load: pagedAs(productApi.queryConnectionProductByCondition, (params) =>
        productApi.queryConnectionProductByCondition(this.withRel(params)),
      ),
      params: () => warehouseQuery(this.record.com ?? {}),
      onError: tellUnread,
    },
    () => this.forceUpdate(),
  );

  override async getData(): Promise<void> {
    await super.getData();
    await this.products.readAgain();
  }

  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.products.stop();
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <Header title="搜索商品" onBack={this.props.navigation.goBack} />
        <SearchBar placeholder="商品名称" onSearch={(condition: string) => void this.products.search(condition ? { condition } : {})} />
        <MallProductList
          list={this.products}
          title="搜索结果"
          canBuy={this.record.payTermFlag}
          onRefresh={() => void this.products.reload()}
          onPress={(productInfo) => this.open('VodidiMallProductDetail', { refresh: false, productInfo })}
          onAdd={this.addToCart}
        />
      </>
    );
  }
}
