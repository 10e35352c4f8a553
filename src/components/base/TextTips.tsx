import React from 'react';
import { StyleSheet, Text, type TextProps, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Layer } from '@/core/overlay/Layer';
import { color, role } from '../theme';
import { Touch } from './Touch';
import type { Box, Placement } from './placeBubble';
import { TipBubble } from './TipBubble';

export interface TextTipsProps extends Pick<TextProps, 'numberOfLines' | 'ellipsizeMode'> {
  value?: string;
  textStyle?: StyleProp<TextStyle>;
  /** Draws the text in place of `value`. */
  ValueComponent?: () => React.ReactNode;
  /** Draws the content of the bubble. Default: the whole text. */
  TipsComponent?: () => React.ReactNode;
  /** Colour of the bubble. Plain text in it contrasts with it. */
  tipsColor?: string;
  pressType?: 'onPress' | 'onLongPress';
  placement?: Placement;
  tipsWidth?: number;
  /** Moves the bubble inwards from the edge at which it hangs. */
  offset?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The bubble's width for `TipsComponent`: enough for a small table. With a plain text, it is as wide as the text. */
const contentWidth = 280;

const isWhite = (tint: string): boolean => ['#fff', '#ffffff', 'white'].includes(tint.toLowerCase());

/** A text that is shown in full in a bubble when it is pressed. */
export class TextTips extends React.Component<TextTipsProps> {
  private anchor = React.createRef<View>();

  /** Not `measureInWindow`: Android's window begins below the status bar, the bubble's layer at the screen's edge. */
  textPress = (): void => this.anchor.current?.measure((_x, _y, width, height, x, y) => this.show({ x, y, width, height }));

  private show(anchor: Box): void {
    const { TipsComponent, value, tipsColor = '#fff', placement = 'bottom-start', offset, tipsWidth } = this.props;
    const width = tipsWidth ?? (TipsComponent && contentWidth);
    const layer = Layer.show(() => (
      <TipBubble color={tipsColor} anchor={anchor} placement={placement} offset={offset} width={width} onClose={() => layer.close()}>
        {TipsComponent?.() ?? <Text style={[styles.text, isWhite(tipsColor) && styles.darkText]}>{value}</Text>}
      </TipBubble>
    ));
  }

  override render(): React.ReactNode {
    const { value, textStyle, ValueComponent, numberOfLines, ellipsizeMode = 'tail', pressType = 'onPress', disabled, style } = this.props;
    return (
      <Touch
        ref={this.anchor}
        accessibilityRole="button"
        accessibilityHint="查看全部"
        disabled={disabled}
        {...{ [pressType]: this.textPress }}
        style={style}
      >
        {ValueComponent?.() ?? (
          <Text numberOfLines={numberOfLines} ellipsizeMode={ellipsizeMode} style={[styles.value, textStyle]}>
            {value}
          </Text>
        )}
      </Touch>
    );
  }
}

const styles = StyleSheet.create({
  value: { fontSize: 14, lineHeight: 20, color: role.quiet },
  text: { fontSize: 14, lineHeight: 21, color: color.white },
  darkText: { color: role.ink },
});
