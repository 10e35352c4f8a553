import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import type { ProductLine } from '@/components/card/KtProductItem';
import { KtProductList } from '@/components/card/KtProductList';
import { DetailView } from '@/components/page/DetailView';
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
      <DetailView {...{ refreshing, onRefresh, onBack }} buttons={plan && buttons}>
        {plan && this.renderPlan(plan)}
      </DetailView>
    );
  }
}

const styles = StyleSheet.create({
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
