import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { role } from '@/components/theme';
import type { Page } from '@/documents/operation';

/** Something that is ticked before submitting. */
interface ScanChoice {
  title: string;
  isChosen: boolean;
  choose: (isChosen: boolean) => void;
}

interface Props {
  choice?: ScanChoice;
  onSubmit: () => void;
}

/** Lists whose complete entries are submitted automatically. The user's choice also holds for the next row. */
const automatic = new WeakSet<Page>();

export function useAutomatic(page: Page): ScanChoice {
  const [isChosen, draw] = React.useState(automatic.has(page));
  const choose = (isAutomatic: boolean): void => {
    if (isAutomatic) automatic.add(page);
    else automatic.delete(page);
    draw(isAutomatic);
  };
  return { title: '自动提交', isChosen, choose };
}

/** The bar below the scanned codes. */
export const ScanBar = ({ choice, onSubmit }: Props): React.ReactNode => (
  <View style={styles.bar}>
    {choice && (
      <Touch
        accessibilityRole="checkbox"
        aria-checked={choice.isChosen}
        onPress={() => choice.choose(!choice.isChosen)}
        style={styles.choice}
      >
        <Tick isChosen={choice.isChosen} />
        <Text style={styles.text}>{choice.title}</Text>
      </Touch>
    )}
    <KtDetailButton
      list={[
        { title: '取消', type: 'white', goesBack: true },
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
