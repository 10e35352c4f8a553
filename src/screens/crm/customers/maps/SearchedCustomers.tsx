import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { pagedAs } from '@/api/endpoint';
import type { CommonCustomer } from '@/api/records/crm/customerRecords';
import { SearchBar } from '@/components/base/SearchBar';
import { ListPage } from '@/components/list/ListPage';
import { unit } from '@/core/unit';
import { CustomerRow } from '../customerLists/CustomerRow';

interface Props {
  /** The screen that a press on a customer opens. Throws if it can't be opened. */
  opens: (customer: CommonCustomer) => [route: string, params: object];
}

/** All customers, with a search bar. */
export class SearchedCustomers extends ListPage<CommonCustomer, Props> {
  /** Counts how often the list was pulled down. Each pull ends the search and empties the bar. */
  private pulls = 0;

  list = this.createList({
    load: pagedAs(crmCustomerVisit.getCustomerInfo, (asked) =>
      crmCustomerVisit.getCustomerInfo({ ...asked, customerQueryType: 'HAS_COOPERATION' }),
    ),
  });

  private search = (name: string): void => {
    const customerName = name.trim();
    void this.list.search(customerName ? { customerName } : {});
  };

  override onRefresh = (): void => {
    this.pulls += 1;
    void this.list.refresh();
  };

  private open = (customer: CommonCustomer): void => {
    const { authorityId, pointList } = this.routeParams;
    try {
      const [route, params] = this.props.opens(customer);
      this.openRoute(route, { authorityId, pointList, ...params });
    } catch (reason) {
      unit.Toast.show(reason);
    }
  };

  override headerTotal(total: number): string {
    return `共有${total}个客户`;
  }

  renderItem({ item }: { item: CommonCustomer }): React.ReactElement {
    return <CustomerRow customer={item} hasSales onPress={this.open} />;
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <SearchBar key={this.pulls} placeholder="客户名称" onSearch={this.search} style={{ paddingTop: 8 }} />
        {super.renderContent()}
      </>
    );
  }
}
