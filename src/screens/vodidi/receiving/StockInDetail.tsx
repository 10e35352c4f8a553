import React from 'react';
import { RefreshControl, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import type { ProductLine } from '@/components/card/KtProductItem';
import { KtProductList } from '@/components/card/KtProductList';
import { color, surface } from '@/components/theme';
import { documentText, stockInLine, totalText } from './stockInLines';
import { itemsOf, type StockInPlan } from './stockInRecords';
import type { StockInSource, StockInTab } from './stockInTabs';

interface Props extends React.PropsWithChildren {
  /** Nothing before it has been loaded. */
  plan?: StockInPlan;
  source: StockInSource;
  tab: StockInTab;
  buttons: ButtonProps[];
  refreshing: boolean;
  renderRight?: (line: ProductLine, index: number) => React.ReactNode;
  /** Which of the items are ticked. */
  onCheck: (checks: boolean[]) => void;
  onRefresh: () => void;
  onBack: () => void;
}

/** One stock-in document. Its lines can be ticked when something can be done with them. Children stand between head and goods. */
export class StockInDetail extends React.Component<Props> {
  private renderPlan(plan: StockInPlan): React.ReactNode {
    const { source, tab, buttons, renderRight, onCheck, children } = this.props;
    const lines = itemsOf(plan).map((item) => ({
      ...stockInLine(item, plan, tab, source, tab.detailQuantityOf),
      expandList: tab.countsOf?.(item),
    }));
    return (
      <>
        <KtDetailHeader staff={source.personOf(plan)} textList={tab.factsOf?.(plan)} />
        {children}
        <KtProductList
          title={{ left: documentText(plan, tab), right: source.remarkOf?.(plan, tab) }}
          list={lines}
          showCheck={buttons.length > 0}
          onChange={(changed) => onCheck(changed.map(({ check }) => Boolean(check)))}
          ProRightComponent={renderRight}
        />
        <Text style={styles.total}>{totalText(plan, tab, tab.detailQuantityOf)}</Text>
      </>
    );
  }

  override render(): React.ReactNode {
    const { plan, buttons, refreshing, onRefresh, onBack } = this.props;
    return (
      <View style={styles.page}>
        <Header title="详情" onBack={onBack} />
        <ScrollView
          style={styles.page}
          refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} colors={[color.main]} tintColor={color.main} />}
        >
          {plan && this.renderPlan(plan)}
        </ScrollView>
        {plan && <KtDetailButton list={buttons} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.page },
  total: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: 14,
    textAlign: 'right',
    color: color.black2,
    backgroundColor: color.white,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: surface.line,
  },
});
