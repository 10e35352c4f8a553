import React from 'react';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import { pagedAs } from '@/api/endpoint';
import type { LoyaltyRank } from '@/api/records/crm/loyalty';
import { Header, HeaderIcon } from '@/components/base/Header';
import type { FormField } from '@/components/form/formField';
import { ListPage } from '@/components/list/ListPage';
import type { Fact } from '@/documents/kind';
import { amountOf } from '../kit/amount';
import { RankedCard } from '../kit/RankedCard';

/** The customers, the most loyal first, with the figures behind their places. */
export class CrmLoyaltyDataAnalysis extends ListPage<LoyaltyRank> {
  override searchList: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }];
  list = this.createList({
    load: pagedAs(crmSatisfaction.getLoyaltyRankPage, async (params) => crmSatisfaction.getLoyaltyRankPage(params)),
  });

  renderItem({ item }: { item: LoyaltyRank }): React.ReactElement {
    const { rank, customerName, loyaltyScore, orderTimes, orderAmount } = item;
    const facts: Fact[] = [
      ['忠诚度分值', loyaltyScore],
      ['下单次数', orderTimes],
      ['成交金额', amountOf(orderAmount)],
    ];
    return <RankedCard place={rank} name={customerName} facts={facts} />;
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <Header
          title="忠诚度数据分析"
          onBack={this.props.navigation.goBack}
          right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        />
        {super.renderContent()}
      </>
    );
  }
}
