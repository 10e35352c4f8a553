import React from 'react';
import type { InstallStock } from '@/api/records/receiving/installation';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtProductItem } from '@/components/card/KtProductItem';
import { ListPage } from '@/components/list/ListPage';
import { role } from '@/components/theme';
import { pagedAs } from '@/api/endpoint';
import { installedName } from './installLines';
import { pickingSearch } from './installSearch';
import { shownQuantity } from '@/vocabulary/quantities';

/** What the warehouse holds for the customers' installation projects. */
export default class VodidiInstallStock extends ListPage<InstallStock> {
  override searchList = pickingSearch();
  list = this.createList({
    load: pagedAs(vodidiStorage.listInstallStockByProduct, async (params) => vodidiStorage.listInstallStockByProduct(params)),
  });

  renderItem({ item }: { item: InstallStock }): React.ReactElement {
    const { customerName, projectName, stockQuantity, unitName } = item;
    const line = {
      ...item,
      className: installedName(item),
      sizeName: item.dimension,
      quantity: shownQuantity(stockQuantity, unitName),
      quantityLabel: '库存 ',
      expandList: [
        { label: '客户', value: customerName ?? '-' },
        { label: '项目', value: projectName ?? '-' },
      ],
    };
    return <KtProductItem data={line} style={{ marginBottom: 8, backgroundColor: role.surface }} />;
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <Header
          title="安装库存"
          onBack={this.props.navigation.goBack}
          right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        />
        {super.renderContent()}
      </>
    );
  }
}
