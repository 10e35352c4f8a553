import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import type { LoyaltyRank } from '@/api/records/crm/loyalty';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import type { FormField } from '@/components/form/formField';
import { ListPage } from '@/components/list/ListPage';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { amountOf } from '../kit/amount';
import { byCurrentPage } from '../kit/paging';
import { PlaceMark } from '../kit/PlaceMark';

/** The customers, the most loyal first, with what speaks for it. */
export class CrmLoyaltyDataAnalysis extends ListPage<LoyaltyRank> {
  override searchList: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }];
  list = this.createList({ ...byCurrentPage, load: async (params) => crmSatisfaction.getLoyaltyRankPage(params) });

  renderItem({ item }: { item: LoyaltyRank }): React.ReactElement {
    const { rank, customerName, loyaltyScore, orderTimes, orderAmount } = item;
    const facts: Fact[] = [
      ['忠诚度分值', loyaltyScore],
      ['下单次数', orderTimes],
      ['成交金额', amountOf(orderAmount)],
    ];
    return (
      <View style={styles.row}>
        <View style={styles.head}>
          <PlaceMark place={rank} />
          <Text style={styles.name}>{customerName}</Text>
        </View>
        <KtTextItemList list={facts.map(toRow)} textStyle={styles.fact} />
      </View>
    );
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

const styles = StyleSheet.create({
  row: { marginHorizontal: 8, marginTop: 8, padding: 12, borderRadius: 12, backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  fact: { fontSize: 14, lineHeight: 20 },
});
