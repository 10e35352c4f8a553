import React from 'react';
import type { PageAnswer } from '@/components/list/readPage';
import { ListPage } from '@/components/list/ListPage';
import { InstallCard } from './InstallCard';
import { findTab, type InstallKind } from './installKinds';
import { InstallOperations } from './InstallOperations';
import type { InstallRecord } from './installRecords';

/** One state of pickings or requisitions. */
export class InstallList extends ListPage<InstallRecord, { kind: InstallKind }> {
  private kind = this.props.kind;
  private tab = findTab(this.kind, this.props.tabValue) ?? this.kind.tabs[0]!;
  private operations: InstallOperations | null = null;

  override searchList = this.kind.search(this.tab);

  list = this.createList({
    load: async (params) => (await this.tab.list(params)) as PageAnswer<InstallRecord>,
    pageSize: 10,
    params: () => {
      const { planType, sourceType, detailSource } = this.kind;
      return { planType, sourceType, ...detailSource, ...this.tab.filter };
    },
  });

  override headerTotal(total: number): string {
    return `当前共有${total}条信息`;
  }

  override showAdd(): void {
    if (this.getBtnRelTips('新增')) this.operations?.showAddModal();
  }

  renderItem({ item }: { item: InstallRecord }): React.ReactElement {
    const buttons = this.operations?.buttonsOf(this.tab.buttons, item) ?? [];
    return <InstallCard record={item} tab={this.tab} buttons={buttons} onPress={() => this.openDetail(item, this.tab.title)} />;
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <InstallOperations
          ref={(operations) => void (this.operations = operations)}
          kind={this.kind}
          page={this.routeParams}
          onDone={() => void this.list.reload()}
        />
        {super.renderContent()}
      </>
    );
  }
}
