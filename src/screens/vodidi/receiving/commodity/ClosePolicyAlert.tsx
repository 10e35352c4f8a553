import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { Alert } from '@/components/overlay/alert';
import { role } from '@/components/theme';

/** What becomes of planned goods that were not received. */
export type ClosePolicy = 'BY_ACTUAL' | 'UNLOADING_AMOUNT';

const policies: { label: string; value: ClosePolicy }[] = [
  { label: '按实际量入库', value: 'BY_ACTUAL' },
  { label: '未入库量入库后做盘亏', value: 'UNLOADING_AMOUNT' },
];

interface Props {
  /** What has not been received. */
  open?: string;
  /** Only the first policy can be chosen. */
  disabled?: boolean;
  onSubmit: (policy: ClosePolicy) => void;
  onClose?: () => void;
  /** Runs after either button. */
  cancel?: (policy: ClosePolicy) => void;
}

interface State {
  /** The policy that was tapped last. It counts even if its tick was removed. */
  policy: ClosePolicy;
  isTicked: boolean;
}

/** Asks how to close a plan of which something has not been received. */
export class ClosePolicyAlert extends React.Component<Props, State> {
  override state: State = { policy: 'BY_ACTUAL', isTicked: true };

  private choose = (tapped: ClosePolicy): void =>
    this.setState(({ policy, isTicked }) => ({ policy: tapped, isTicked: tapped !== policy || !isTicked }));

  override render(): React.ReactNode {
    const { open, disabled, onSubmit, onClose, cancel } = this.props;
    const { policy, isTicked } = this.state;
    return (
      <Alert
        title="您确认已完成结案了吗？"
        options={[
          { text: '取消', onPress: onClose },
          { text: '确定', onPress: () => onSubmit(policy) },
        ]}
        cancel={() => cancel?.(policy)}
      >
        {Boolean(open) && <Text style={styles.text}>未入库：{open}</Text>}
        {policies.map(({ label, value }, index) => {
          const checked = isTicked && value === policy;
          const isDisabled = disabled && index > 0;
          return (
            <Touch
              key={value}
              accessibilityRole="radio"
              accessibilityState={{ checked, disabled: isDisabled }}
              disabled={isDisabled}
              onPress={() => this.choose(value)}
              style={[styles.policy, isDisabled && styles.disabled]}
            >
              <Tick isChosen={checked} />
              <Text style={[styles.text, isDisabled && styles.quiet]}>{label}</Text>
            </Touch>
          );
        })}
      </Alert>
    );
  }
}

const styles = StyleSheet.create({
  policy: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 8, borderRadius: 6 },
  disabled: { backgroundColor: role.line },
  quiet: { color: role.quiet },
  text: { fontSize: 16, color: role.ink },
});
