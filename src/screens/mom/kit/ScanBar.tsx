import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { role } from '@/components/theme';
import type { Page } from '@/documents/operation';

interface Props {
  /** Whether what is complete is submitted by itself. Without it there is no such choice. */
  isAutomatic?: boolean;
  onAutomatic?: (isAutomatic: boolean) => void;
  onSubmit: () => void;
  onCancel: () => void;
}

/** Lists on which what is complete is submitted by itself: whoever has chosen that has so for the next row, too. */
const automatic = new WeakSet<Page>();

export function useAutomatic(page: Page): Pick<Props, 'isAutomatic' | 'onAutomatic'> {
  const [isAutomatic, draw] = React.useState(automatic.has(page));
  const onAutomatic = (isChosen: boolean): void => {
    if (isChosen) automatic.add(page);
    else automatic.delete(page);
    draw(isChosen);
  };
  return { isAutomatic, onAutomatic };
}

/** Below what was scanned. */
export const ScanBar = ({ isAutomatic, onAutomatic, onSubmit, onCancel }: Props): React.ReactNode => (
  <View style={styles.bar}>
    {onAutomatic && (
      <Touch
        accessibilityRole="checkbox"
        accessibilityState={{ checked: isAutomatic }}
        onPress={() => onAutomatic(!isAutomatic)}
        style={styles.choice}
      >
        <Tick isChosen={isAutomatic} />
        <Text style={styles.text}>自动提交</Text>
      </Touch>
    )}
    <KtDetailButton
      list={[
        { title: '取消', type: 'white', onPress: onCancel },
        { title: '提交', onPress: onSubmit },
      ]}
    />
  </View>
);

const styles = StyleSheet.create({
  bar: { backgroundColor: role.surface },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, alignSelf: 'flex-start' },
  text: { fontSize: 16, color: role.ink },
});
