import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmMarket } from '@/api/crmMarket';
import { pagedAs } from '@/api/endpoint';
import type { PromotedOrder, PromotionFigure } from '@/api/records/crm/markets';
import { Header } from '@/components/base/Header';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { afterSecrecy, yuanOn } from '@/orders/secrecy';
import { PlaceMark } from '../../customers/kit/PlaceMark';
import { ofActivities, promotionTitle } from './policyAnalysis';

/** The orders of one customer because of a policy, or of all customers because of an activity. */
export class CrmMarketPolicyAnalysisDetail extends ListPage<PromotedOrder> {
  private opened: PromotionFigure & { tabValue?: string } = this.routeParams;
  private isActivity = this.opened.tabValue === ofActivities;
  secrecyFlag?: boolean;
  private enrich = (orders: PromotedOrder[]): Promise<PromotedOrder[]> => afterSecrecy(orders, this);

  list = this.isActivity
    ? this.createList({
        load: pagedAs(crmMarket.getActivityAnalysisPageListDetails, async (page) =>
          crmMarket.getActivityAnalysisPageListDetails({ ...page, marketActivityId: this.opened.marketActivityId ?? '' }),
        ),
        enrich: this.enrich,
      })
    : this.createList({
        load: pagedAs(crmMarket.getPolicyCompeteAnalysisToCrmDetails, async (page) => {
          const { basePolicyId = '', customerId = '', tabValue: integer = '' } = this.opened;
          return crmMarket.getPolicyCompeteAnalysisToCrmDetails({ ...page, basePolicyId, customerId, integer });
        }),
        enrich: this.enrich,
      });

  renderItem({ item }: { item: PromotedOrder }): React.ReactElement {
    const { orderNo, customerName, createDate, saleMoney, discountMoney } = item;
    const money = yuanOn(this);
    const facts: Fact[] = [
      ['订单编号', orderNo],
      ['客户名称', customerName],
      ['下单时间', unit.formatDate(createDate, 'YYYY.MM.DD HH:mm')],
      ['成交金额', money(saleMoney)],
      ['优惠金额', money(discountMoney)],
    ];
    return <KtTextItemList list={facts.map(toRow)} style={styles.row} textStyle={styles.fact} />;
  }

  override listProps(): KtDataListProps<PromotedOrder> {
    const figure = this.list.rows[0] ?? this.opened;
    const card = (
      <View style={styles.card}>
        <Text style={styles.title}>{promotionTitle(figure, this.opened.tabValue)}</Text>
        <PlaceMark place={figure.rank} />
      </View>
    );
    return { ...super.listProps(), headerTotal: '', HeaderComponent: card };
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <Header title="详情" onBack={this.props.navigation.goBack} />
        {super.renderContent()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, backgroundColor: role.surface },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  row: { marginTop: 1, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: role.surface },
  fact: { fontSize: 14, lineHeight: 20 },
});
