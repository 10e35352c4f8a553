import { NavigationContext } from '@react-navigation/native';
import React from 'react';
import { StatusBar, StyleSheet, Text, View, type StatusBarStyle, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, role } from '../theme';
import { Icon } from './Icon';
import { Touch } from './Touch';

export interface HeaderProps {
  title?: string;
  /** Replaces the title. */
  center?: React.ReactNode;
  left?: React.ReactNode;
  right?: React.ReactNode;
  /** Draws the usual back arrow at the left. */
  onBack?: () => void;
  headerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** The title is never cut: the bar grows with it. */
  isWhole?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The style of the area behind the status bar. */
  statusBarStyle?: StyleProp<ViewStyle>;
  barStyle?: StatusBarStyle;
  showStatusBar?: boolean;
}

interface HeaderIconProps {
  name: string;
  /** What the icon does, for screen readers. */
  label: string;
  onPress: () => void;
  color?: string;
}

/** An icon at a side of the header, large enough to hit with a glove. */
export const HeaderIcon = ({ name, label, onPress, color: tint = color.white }: HeaderIconProps): React.ReactNode => (
  <Touch accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.icon}>
    <Icon name={name} style={{ fontSize: 22, color: tint }} />
  </Touch>
);

/** The colour of the phone's status bar. The header that is drawn last sets it, so headers of hidden tabs must not. */
function StatusTexts({ barStyle }: { barStyle: StatusBarStyle }): React.ReactNode {
  const navigation = React.useContext(NavigationContext);
  const listen = React.useCallback(
    (tell: () => void) => {
      const stops = (['focus', 'blur'] as const).map((event) => navigation?.addListener(event, tell));
      return () => stops.forEach((stop) => stop?.());
    },
    [navigation],
  );
  const isInFront = React.useSyncExternalStore(listen, () => navigation?.isFocused() ?? true);
  return isInFront && <StatusBar barStyle={barStyle} translucent backgroundColor="transparent" />;
}

/** The bar at the top of a page: something at the left, the title, something at the right. */
export function Header(props: HeaderProps): React.ReactNode {
  const { title, center, left, right, onBack, headerStyle, titleStyle, style, statusBarStyle } = props;
  const { barStyle = 'light-content', showStatusBar = true, isWhole = false } = props;
  const insets = useSafeAreaInsets();
  const titleColor = StyleSheet.flatten(titleStyle)?.color;
  const back = onBack && (
    <HeaderIcon name="back" label="返回" onPress={onBack} color={typeof titleColor === 'string' ? titleColor : undefined} />
  );
  return (
    <View style={style}>
      <StatusTexts barStyle={barStyle} />
      {showStatusBar && (
        <View style={[styles.statusBar, { height: insets.top }, headerStyle && pickBackground(headerStyle), statusBarStyle]} />
      )}
      <View style={[styles.header, { paddingLeft: insets.left, paddingRight: insets.right }, isWhole && styles.growing, headerStyle]}>
        <View style={styles.side}>{left ?? back}</View>
        <View style={styles.center}>
          {center ?? (
            <Text
              accessibilityRole="header"
              numberOfLines={isWhole ? undefined : 1}
              style={[styles.title, isWhole && styles.whole, titleStyle]}
            >
              {title}
            </Text>
          )}
        </View>
        <View style={[styles.side, styles.right]}>{right}</View>
      </View>
    </View>
  );
}

/** The area behind the status bar continues the header. */
function pickBackground(headerStyle: StyleProp<ViewStyle>): ViewStyle {
  const { backgroundColor } = StyleSheet.flatten(headerStyle);
  return backgroundColor ? { backgroundColor } : {};
}

const styles = StyleSheet.create({
  statusBar: { backgroundColor: role.action },
  header: { height: 48, backgroundColor: role.action, flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  growing: { height: 'auto', minHeight: 48 },
  side: { minWidth: 44, flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 18, fontWeight: '600', color: color.white, textAlign: 'center' },
  whole: { paddingVertical: 8 },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
