import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { Alert } from '@/components/overlay/alert';
import { Layer } from '@/core/overlay/Layer';
import { role } from '@/components/theme';
import { policyMap } from '@/vocabulary/orders';

interface Props {
  /** Gets the chosen policy once the alert closes. */
  cancel: (policy: string) => void;
}

const kinds = ['Tying', 'Quantity'];

/** Asks under which of two policies a product is bought, since it cannot have both. */
export class PolicyChoiceAlert extends React.Component<Props, { policy: string }> {
  override state = { policy: kinds[0]! };

  override render(): React.ReactNode {
    const { policy } = this.state;
    return (
      <Alert title="当前有两个政策，请选择" options={[{ text: '确定' }]} cancel={() => this.props.cancel(policy)}>
        {kinds.map((kind) => (
          <Touch
            key={kind}
            accessibilityRole="radio"
            aria-checked={kind === policy}
            onPress={() => this.setState({ policy: kind })}
            style={styles.row}
          >
            <Tick isChosen={kind === policy} />
            <Text style={styles.text}>{policyMap[kind]}</Text>
          </Touch>
        ))}
      </Alert>
    );
  }
}

/** Resolves with the chosen policy, or with undefined if the user goes back. */
export const choosePolicy = (): Promise<string | undefined> =>
  new Promise((resolve) => {
    const choose = (policy: string): void => {
      resolve(policy);
      layer.close();
    };
    const layer = Layer.show(() => <PolicyChoiceAlert cancel={choose} />, { onClose: () => resolve(undefined) });
  });

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 46, gap: 10 },
  text: { fontSize: 16, color: role.ink },
});
