import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { role } from '../theme';

interface Props {
  /** 0 to 100. */
  percent?: number;
  strokeWidth?: number;
  radius?: number;
  /** False: no number behind the bar. */
  showInfo?: boolean;
  /** The text behind the bar, if it is not `percent`. */
  info?: string;
  /** Texts spread over the bar's width, such as the marks of price tiers. */
  top?: string | string[];
  bottom?: string | string[];
  innerText?: string;
  strokeStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

const Marks = ({ texts, style }: { texts?: string | string[]; style?: StyleProp<TextStyle> }): React.ReactNode =>
  texts?.length ? (
    <View style={styles.marks}>
      {[texts].flat().map((text, index) => (
        <Text key={index} style={[styles.mark, style]}>
          {text}
        </Text>
      ))}
    </View>
  ) : null;

export function KtProgress(props: Props): React.ReactNode {
  const {
    strokeWidth = 8,
    radius = strokeWidth / 2,
    showInfo = true,
    info,
    top,
    bottom,
    innerText,
    strokeStyle,
    titleStyle,
    style,
  } = props;
  const percent = Math.min(100, Math.max(0, Number(props.percent) || 0));
  return (
    <View style={style}>
      <Marks texts={top} style={titleStyle} />
      <View style={styles.line}>
        <View
          accessibilityRole="progressbar"
          accessibilityValue={{ min: 0, max: 100, now: percent }}
          style={[styles.bar, { height: strokeWidth, borderRadius: radius }]}
        >
          <View style={[styles.done, { width: `${percent}%`, borderRadius: radius }, strokeStyle]} />
          {Boolean(innerText) && <Text style={styles.inner}>{innerText}</Text>}
        </View>
        {showInfo && <Text style={[styles.info, titleStyle]}>{info ?? `${percent}%`}</Text>}
      </View>
      <Marks texts={bottom} style={titleStyle} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  bar: { flex: 1, backgroundColor: role.line, overflow: 'hidden', justifyContent: 'center' },
  done: { position: 'absolute', left: 0, top: 0, bottom: 0, backgroundColor: role.action },
  // The text needs a background, since the coloured part of the bar may end behind it.
  inner: {
    alignSelf: 'center',
    paddingHorizontal: 6,
    borderRadius: 8,
    fontSize: 12,
    lineHeight: 16,
    color: role.ink,
    backgroundColor: role.surface,
  },
  info: { marginLeft: 8, fontSize: 12, color: role.quiet },
  marks: { flexDirection: 'row', justifyContent: 'space-between' },
  mark: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
