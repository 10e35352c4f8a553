import React from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, type ButtonProps } from '../base/Button';
import { AroundDialog, unlessRefused } from '../overlay/aroundDialog';
import { useIsWaiting } from '../overlay/ToastLoading';
import { role } from '../theme';

export interface BarButton extends ButtonProps {
  /** Leaves the dialog like the arrow in its header, which asks before anything is lost. Takes no `onPress`. */
  goesBack?: boolean;
}

interface Props {
  /** From left to right; an empty record keeps a button's place free. */
  list?: BarButton[];
  style?: StyleProp<ViewStyle>;
}

/** Four buttons of four characters share a small phone's width; what does not fit goes to a further row. */
const widthOf = ({ title = '' }: ButtonProps): number => Math.max(74, 14 * title.length + 18);

/** The bar at the bottom of a detail or a dialog. The pressed button has a spinner while the wait toast is shown. */
export function KtDetailButton({ list = [], style }: Props): React.ReactNode {
  const insets = useSafeAreaInsets();
  const isWaiting = useIsWaiting();
  const [pressed, setPressed] = React.useState<string>();
  const dialog = React.useContext(AroundDialog);
  const latest = React.useRef(list);
  React.useLayoutEffect(() => void (latest.current = list));
  if (!list.length) return null;
  return (
    <View style={[styles.bar, { paddingBottom: 8 + insets.bottom }, style]}>
      {list.map(({ goesBack, ...button }, index) =>
        button.title || button.children ? (
          <Button
            key={index}
            font={list.length > 2 ? 14 : 16}
            isTight
            isSending={isWaiting && pressed === button.title}
            {...button}
            onPress={() => {
              setPressed(button.title);
              if (goesBack) dialog?.goBack();
              else unlessRefused(dialog, () => latest.current[index]?.onPress?.());
            }}
            style={[styles.button, { flexBasis: widthOf(button) }, button.style]}
          />
        ) : (
          <View key={index} style={styles.button} />
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    paddingTop: 8,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderTopWidth: 1,
    borderColor: role.line,
  },
  button: { flexGrow: 1, flexBasis: 74 },
});
