import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { AgentPreOrder } from '@/api/records/zezeva/agentPreOrders';
import type { OrderLine } from '@/api/records/ordering/orders';
import { Lines } from '@/components/base/Lines';
import { KtProductItem } from '@/components/card/KtProductItem';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { isGranted } from '@/documents/run';
import { productLine } from '@/orders/orderGoods';
import { LineQuantity } from './LineQuantity';

interface Props {
  doc: AgentPreOrder;
  page: Page;
}

interface State {
  lines: OrderLine[];
}

/** The goods of a pre-order. Their quantities can be changed until the pre-order is submitted. */
export class PreOrderLines extends React.Component<Props, State> {
  override state: State = { lines: [] };

  /** The order is read again after each change. Unchanged lines keep their objects, so that only the changed line is drawn again. */
  static getDerivedStateFromProps({ doc }: Props, { lines }: State): State {
    return { lines: (doc.productList ?? []).map((line, index) => (unit.isEqual(line, lines[index]) ? lines[index]! : line)) };
  }

  private get canChange(): boolean {
    const { doc, page } = this.props;
    return doc.orderStatus === 'SUBMIT' && isGranted({ point: '修改' }, page);
  }

  private renderLine = (line: OrderLine): React.ReactNode => {
    const { page } = this.props;
    return <KtProductItem data={productLine(line, page)} right={this.canChange ? <LineQuantity line={line} page={page} /> : undefined} />;
  };

  override render(): React.ReactNode {
    return (
      <View style={styles.lines}>
        <Lines key={String(this.canChange)} lines={this.state.lines} draw={this.renderLine} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ lines: { backgroundColor: role.surface } });
