import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import type { ProductLine } from '@/components/card/KtProductItem';
import { KtProductList } from '@/components/card/KtProductList';
import { KtUserCard } from '@/components/card/KtUserCard';
import { color, surface } from '@/components/theme';
import { documentText, stockInLine, totalText } from './stockInLines';
import { itemsOf, type StockInPlan } from './stockInRecords';
import type { StockInSource, StockInTab } from './stockInTabs';

interface Props {
  plan: StockInPlan;
  source: StockInSource;
  tab: StockInTab;
  buttonsOf: (plan: StockInPlan) => ButtonProps[];
  /** Takes the place of a line's quantity. */
  renderRight?: (line: ProductLine, index: number) => React.ReactNode;
  onOpen: (plan: StockInPlan) => void;
}

/** A stock-in document in its list: whose it is, its goods with their total, and what can be done with it. */
export class StockInCard extends React.PureComponent<Props> {
  override render(): React.ReactNode {
    const { plan, source, tab, buttonsOf, renderRight, onOpen } = this.props;
    const document = documentText(plan, tab);
    const buttons = buttonsOf(plan);
    return (
      <View style={styles.card}>
        <Pressable accessibilityRole="button" accessibilityLabel={`查看${document}`} onPress={() => onOpen(plan)}>
          <KtUserCard user={source.personOf(plan)} />
          <KtProductList
            title={{ left: document, right: source.remarkOf?.(plan, tab) }}
            list={itemsOf(plan).map((item) => stockInLine(item, plan, tab, source))}
            ProRightComponent={renderRight}
          />
          <Text style={styles.total}>{totalText(plan, tab)}</Text>
        </Pressable>
        {buttons.length > 0 && <KtButtonGroup list={buttons} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 10, marginTop: 10, borderRadius: 12, overflow: 'hidden', backgroundColor: color.white },
  total: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    fontSize: 14,
    textAlign: 'right',
    color: color.black2,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: surface.line,
  },
});
