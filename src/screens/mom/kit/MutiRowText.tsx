import React from 'react';
import { type LayoutChangeEvent, type StyleProp, Text, type TextStyle } from 'react-native';

interface Props extends React.PropsWithChildren {
  numLines?: number;
  /** The text is longer than that. */
  onMutiCallBack?: (numLines: number) => void;
  allowFontScaling?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A text of so many lines at most, which says when that has cut it. */
export function MutiRowText({ numLines, onMutiCallBack, allowFontScaling = false, style, children }: Props): React.ReactNode {
  /** Of all its lines. Until that is known, the text stands there unseen. */
  const [height, setHeight] = React.useState<number>();
  const isMeasured = height !== undefined || !numLines;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent): void => {
    if (!numLines) return;
    if (height === undefined) setHeight(layout.height);
    else if (layout.height < height) onMutiCallBack?.(numLines);
  };
  return (
    <Text
      allowFontScaling={allowFontScaling}
      numberOfLines={isMeasured ? numLines : undefined}
      onLayout={measure}
      style={[style, { opacity: isMeasured ? 1 : 0 }]}
    >
      {children}
    </Text>
  );
}
