import React from 'react';
import { type CommercialCustomer, vodidiCommercial } from '@/api/vodidiCommercial';
import { KtComCard } from '@/components/card/KtComCard';
import type { FormField } from '@/components/form/formField';
import { createTabScreen } from '@/components/list/createTabScreen';
import { ListPage } from '@/components/list/ListPage';
import { unit } from '@/core/unit';

const tabs = [
  { title: '合作客户', value: 'HAS_COOPERATION' },
  { title: '线索客户', value: 'CLUE' },
];

class CustomerList extends ListPage<CommercialCustomer> {
  override searchList: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }];

  list = this.createList({ load: vodidiCommercial.queryCustomerList, params: () => ({ customerType: this.props.tabValue }) });

  override headerTotal(total: number): string {
    return `共有${total}个客户信息`;
  }

  renderItem({ item }: { item: CommercialCustomer }): React.ReactElement {
    const { customerName, companyLogoUrl, phone, createDate } = item;
    const date = createDate && unit.formatDate(createDate, 'YYYY-MM-DD');
    return <KtComCard com={{ name: customerName, avatar: companyLogoUrl, date, tel: phone }} style={{ marginBottom: 1 }} />;
  }
}

export default createTabScreen({ title: '客户', tabs, Tab: CustomerList, back: false });
