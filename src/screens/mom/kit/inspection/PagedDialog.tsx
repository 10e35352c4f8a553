import React from 'react';
import type { Call, Params } from '@/api/endpoint';
import { HeaderIcon } from '@/components/base/Header';
import type { FormField } from '@/components/form/formField';
import { KtSearchDialog } from '@/components/form/KtSearchDialog';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import type { PageAnswer } from '@/components/list/readPage';
import { type SearchNames, searchParams } from '@/components/list/searchParams';
import { Layer } from '@/core/overlay/Layer';
import { tellUnread } from '@/core/overlay/unread';
import type { Page } from '@/documents/operation';
import { KtPageDialogFlatList } from '@/orders/goods/dialogs/KtPageDialogFlatList';

export interface PagedDialogProps<Row> {
  title: string;
  page: Page;
  list: Call<PageAnswer<Row>>;
  renderItem: (row: Row) => React.ReactElement;
  search?: FormField[];
  searchNames?: SearchNames;
  /** Gets all loaded rows each time that more have come. */
  onRows?: (rows: Row[]) => void;
}

/** A list that lies over its screen. */
class PagedDialog<Row> extends React.Component<PagedDialogProps<Row> & { close: () => void }> {
  private sheet: KtSearchDialog | null = null;

  private list = new ListLoader<Row>(
    {
      load: (params: Params) => this.props.page.read({ ...this.props.list, body: { ...this.props.list.body, ...params } }),
      method: () => this.props.list.method,
      onError: tellUnread,
    },
    () => {
      if (this.list.phase === 'after') this.props.onRows?.(this.list.rows);
      this.forceUpdate();
    },
  );

  override componentDidMount(): void {
    void this.list.reload();
  }

  override componentWillUnmount(): void {
    this.list.stop();
  }

  private refresh = (): void => {
    this.sheet?.clearSearch();
    void this.list.refresh();
  };

  override render(): React.ReactNode {
    const { title, search, searchNames, renderItem, close } = this.props;
    return (
      <KtPageDialogFlatList
        title={title}
        holds={false}
        close={close}
        right={search && <HeaderIcon name="search" label="搜索" onPress={() => this.sheet?.show()} />}
      >
        <KtDataList
          data={this.list.rows}
          {...this.list.paging}
          onRefresh={this.refresh}
          onShowAll={this.list.showsFinds ? this.refresh : undefined}
          renderItem={({ item }) => renderItem(item)}
        />
        {search && (
          <KtSearchDialog
            ref={(sheet) => void (this.sheet = sheet)}
            list={search}
            ok={(values) => void this.list.search(searchParams(values, search, searchNames))}
          />
        )}
      </KtPageDialogFlatList>
    );
  }
}

export function showPaged<Row>(props: PagedDialogProps<Row>): void {
  const layer = Layer.show(() => <PagedDialog {...props} close={() => layer.close()} />);
}
