import React from 'react';
import { Animated, PanResponder, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { color, role } from '../theme';

export interface GesturesModalProps extends React.PropsWithChildren {
  icon?: string;
  iconFont?: number;
  iconStyle?: StyleProp<TextStyle>;
  mainBgColor?: string;
  mainborderColor?: string;
  accessibilityLabel?: string;
  onPress?: () => void;
  /** Draws the content in place of the round button. */
  renderContent?: () => React.ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A round button that floats above the screen and follows the finger. */
export class GesturesModal extends React.Component<GesturesModalProps> {
  private place = new Animated.ValueXY();
  private finger = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, move) => Math.abs(move.dx) + Math.abs(move.dy) > 4,
    onPanResponderGrant: () => this.place.extractOffset(),
    onPanResponderMove: Animated.event([null, { dx: this.place.x, dy: this.place.y }], { useNativeDriver: false }),
  });

  private renderButton(): React.ReactNode {
    const { icon = 'menuNewadd', iconFont = 24, iconStyle, mainBgColor, mainborderColor } = this.props;
    const look = { backgroundColor: mainBgColor ?? color.white, borderColor: mainborderColor ?? '#ececec' };
    return (
      <Touch
        accessibilityRole="button"
        accessibilityLabel={this.props.accessibilityLabel}
        onPress={this.props.onPress}
        style={[styles.button, look]}
      >
        <Icon name={icon} style={[{ fontSize: iconFont, color: role.action }, iconStyle]} />
      </Touch>
    );
  }

  override render(): React.ReactNode {
    const { renderContent, style, children } = this.props;
    return (
      <Animated.View {...this.finger.panHandlers} style={[styles.floating, style, { transform: this.place.getTranslateTransform() }]}>
        {renderContent?.() ?? this.renderButton()}
        {children}
      </Animated.View>
    );
  }
}

const styles = StyleSheet.create({
  floating: { position: 'absolute', right: 30, bottom: 80 },
  button: {
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.15)',
  },
});
