import React from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { color, role } from '../theme';

interface Props extends React.PropsWithChildren {
  /** The row closes afterwards, unless this returns false. */
  onDelete: () => void | Promise<boolean>;
  /** False while the finger pulls the row, so that the list stays where it is. */
  allowScroll?: (allowed: boolean) => void;
}

const width = 75;
/** Only one row is open at a time. */
let opened: SwipeRow | undefined;

/** A row of a list that can be pulled to the left to be deleted. */
export class SwipeRow extends React.Component<Props> {
  private place = new Animated.Value(0);
  private start = 0;

  private finger = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > 8 && Math.abs(dx) > 2 * Math.abs(dy),
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: () => {
      if (opened !== this) opened?.close();
      this.start = opened === this ? -width : 0;
      this.props.allowScroll?.(false);
    },
    onPanResponderMove: (_event, { dx }) => this.place.setValue(Math.min(0, Math.max(-width, this.start + dx))),
    onPanResponderRelease: (_event, { dx }) => this.settle(this.start + dx < -width / 2),
    onPanResponderTerminate: () => this.settle(false),
  });

  override componentWillUnmount(): void {
    if (opened === this) opened = undefined;
  }

  private settle(isOpen: boolean): void {
    this.props.allowScroll?.(true);
    if (isOpen) opened = this;
    else if (opened === this) opened = undefined;
    Animated.timing(this.place, { toValue: isOpen ? -width : 0, duration: 160, useNativeDriver: false }).start();
  }

  close = (): void => this.settle(false);

  private delete = async (): Promise<void> => {
    if ((await this.props.onDelete()) !== false) this.close();
  };

  override render(): React.ReactNode {
    return (
      <View style={styles.row}>
        <Touch accessibilityRole="button" accessibilityLabel="删除" onPress={() => void this.delete()} style={styles.delete}>
          <Icon name="del" style={styles.icon} />
        </Touch>
        {/* A touch on an open row only closes it. */}
        <Animated.View
          {...this.finger.panHandlers}
          onStartShouldSetResponderCapture={() => opened === this && (this.close(), true)}
          accessibilityActions={[{ name: 'delete', label: '删除' }]}
          onAccessibilityAction={() => void this.delete()}
          style={{ transform: [{ translateX: this.place }] }}
        >
          {this.props.children}
        </Animated.View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  delete: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: 0,
    width,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: role.danger,
  },
  icon: { fontSize: 24, color: color.white },
});
