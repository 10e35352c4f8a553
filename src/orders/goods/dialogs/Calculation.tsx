import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TradedProduct, TradePartner } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { HeaderIcon } from '@/components/base/Header';
import type { Choice } from '@/components/picker/choice';
import { role } from '@/components/theme';
import { socket, type StompClient } from '@/core/socket';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import { failureText } from '@/core/unit/texts';

/** A step of the calculation. At 100 it has the date, or tells why there is none. */
export interface CalculationProgress {
  progress: number;
  endDate?: string;
  error?: string;
}

interface Props {
  rel?: string;
  /** The form's values: customer, warehouse, product and quantity. */
  selected: { product?: TradedProduct; customer?: TradePartner; warehouse?: Choice; orderNum?: Choice };
  /** Names the calculation in the server's messages. */
  uuid: string;
  close?: () => void;
  onChange: (progress: CalculationProgress) => void;
}

/** Has the server work out when a product could be delivered, and shows how far it is. Stands in a layer of its owner's. */
export class Calculation extends React.Component<Props, { progress: number }> {
  override state = { progress: 0 };
  private client?: StompClient;
  private isDone = false;

  override componentDidMount(): void {
    this.client = socket.clientSocket();
    this.client.connect({}, this.follow, unit.warn);
    void this.start();
  }

  /** Whoever has closed the calculation waits for no date: one that comes later must not take the place of what they entered. */
  override componentWillUnmount(): void {
    this.isDone = true;
    this.client?.disconnect();
  }

  private follow = (): void => {
    const { uuid } = this.props;
    this.client?.subscribe(socket.deliveryTime({ state: appStore.getState(), uuid }), ({ body }) => {
      const { data } = JSON.parse(body) as { data?: CalculationProgress };
      if (data) this.report(data);
    });
  };

  /** Without live messages the answer to the request ends the calculation. */
  private async start(): Promise<void> {
    const { rel, selected, uuid } = this.props;
    const { product = {}, customer = {}, warehouse, orderNum } = selected;
    try {
      const answer = await vodidiOrder.queryDeliveryTime({
        productId: product.productId,
        supplierId: customer.companyId,
        warehouseId: warehouse?.value,
        quantity: orderNum?.value,
        uuid,
        ...(rel && { rel }),
      });
      if (answer?.deliveryDate) this.report({ progress: 100, endDate: unit.formatDate(answer.deliveryDate, 'YYYY-MM-DD') });
    } catch (message) {
      this.report({ progress: 100, error: failureText(message) });
    }
  }

  private report(step: CalculationProgress): void {
    if (this.isDone) return;
    this.isDone = step.progress >= 100;
    this.setState({ progress: step.progress });
    this.props.onChange(step);
  }

  override render(): React.ReactNode {
    const { progress } = this.state;
    return (
      <View style={styles.shade}>
        <View style={styles.box} accessibilityRole="progressbar" accessibilityValue={{ now: progress, min: 0, max: 100 }}>
          <View style={styles.header}>
            <Text style={styles.title}>交期测算</Text>
            <HeaderIcon name="close" label="关闭" color={role.quiet} onPress={() => this.props.close?.()} />
          </View>
          <View style={styles.track}>
            <View style={[styles.done, { width: `${progress}%` }]} />
          </View>
          <Text style={styles.text}>正在测算，已完成{progress}%</Text>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: role.shade },
  box: { width: 280, padding: 16, borderRadius: 12, backgroundColor: role.surface },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  track: { height: 8, marginVertical: 12, borderRadius: 4, overflow: 'hidden', backgroundColor: role.line },
  done: { height: 8, backgroundColor: role.action },
  text: { fontSize: 14, color: role.quiet, textAlign: 'center' },
});
