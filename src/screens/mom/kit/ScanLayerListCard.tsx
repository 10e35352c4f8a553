import React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { OverlayPortal } from '@/components/overlay/OverlayPortal';
import { role } from '@/components/theme';
import { BackKey } from '@/core/overlay/BackKey';

interface Props {
  renderHeaderView?: () => React.ReactNode;
  renderBodyView?: () => React.ReactNode;
}

/** A low card over the foot of the screen, opened and closed by its handle: the work above it stays in sight. */
export class ScanLayerListCard extends React.Component<Props, { isShown: boolean }> {
  override state = { isShown: false };

  show = (): void => this.setState({ isShown: true });

  close = (): void => this.setState({ isShown: false });

  override render(): React.ReactNode {
    if (!this.state.isShown) return null;
    return (
      <OverlayPortal>
        <BackKey onBack={this.close} />
        <View style={styles.shade}>
          <Touch accessibilityLabel="关闭" style={StyleSheet.absoluteFill} onPress={this.close} />
          <View style={styles.card}>
            {this.props.renderHeaderView?.()}
            <ScrollView style={styles.body}>{this.props.renderBodyView?.()}</ScrollView>
          </View>
          <SafeBottom />
        </View>
      </OverlayPortal>
    );
  }
}

const styles = StyleSheet.create({
  shade: { flex: 1, justifyContent: 'flex-end', backgroundColor: role.shade },
  card: { margin: 6, borderRadius: 6, backgroundColor: role.surface },
  body: { minHeight: 110, maxHeight: 123 },
});
